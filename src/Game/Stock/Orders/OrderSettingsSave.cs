namespace Pennyway;

/// <summary>The player's rules for automatic orders.</summary>
public sealed class OrderSettingsSave : ProductRulesSave<OrderRuleSave>
{
    public int boxes;
}
