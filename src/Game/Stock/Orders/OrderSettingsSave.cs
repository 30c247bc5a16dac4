namespace Pennyway;

/// The player's rules for automatic orders.
public sealed class OrderSettingsSave : ProductRulesSave<OrderRuleSave>
{
    public int boxes;
}
