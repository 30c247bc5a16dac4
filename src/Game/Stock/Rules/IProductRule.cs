namespace Pennyway;

/// <summary>A row of the player's rules, as its save keeps it.</summary>
public interface IProductRule
{
    string? Product { get; set; }
    bool Off { get; set; }
    /// <summary>The product's own number; 0: it has none.</summary>
    int Own { get; set; }
}
