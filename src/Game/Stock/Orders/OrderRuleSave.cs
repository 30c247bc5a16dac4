namespace Pennyway;

/// <summary>The player's order rule for one product.</summary>
public sealed class OrderRuleSave : IProductRule
{
    public string? product;
    public bool off;
    /// <summary>How many boxes of the product are ordered at once; 0 = no number of its own.</summary>
    public int boxes;

    string? IProductRule.Product { get => product; set => product = value; }
    bool IProductRule.Off { get => off; set => off = value; }
    int IProductRule.Own { get => boxes; set => boxes = value; }
}
