namespace Pennyway;

/// The player's bake rule for one pastry.
public sealed class BakeRuleSave : IProductRule
{
    public string? product;
    public bool off;
    public int threshold;                                                 // units; 0 = none of its own

    string? IProductRule.Product { get => product; set => product = value; }
    bool IProductRule.Off { get => off; set => off = value; }
    int IProductRule.Own { get => threshold; set => threshold = value; }
}
