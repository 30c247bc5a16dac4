namespace Pennyway;

/// The player's rules for automatic orders; 0 means automatic.
public sealed class OrderSettingsSave
{
    public int threshold;                                                 // units
    public int boxes;
    public bool off;                                                      // the staff order nothing by themselves
    public List<OrderRuleSave> products = [];
}
