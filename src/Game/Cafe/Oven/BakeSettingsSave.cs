namespace Pennyway;

/// The player's rules for the oven.
public sealed class BakeSettingsSave
{
    public int version = 1;
    public int threshold;                                                 // units; 0 = automatic
    public bool unshelved;
    public bool off;                                                      // the barista bakes nothing by herself
    public List<BakeRuleSave> products = [];
}
