namespace Pennyway;

/// The player's order rule for one product.
public sealed class OrderRuleSave
{
    public string? product;
    public bool off;
    public int boxes;                                                     // 0 = none of its own
}
