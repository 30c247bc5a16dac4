namespace Pennyway;

/// The player's rules for the oven.
public sealed class BakeSettingsSave : ProductRulesSave<BakeRuleSave>
{
    public int version = 1;
    public bool unshelved;
}
