namespace Pennyway;

/// A row of the player's rules, as its save keeps it.
public interface IProductRule
{
    string? Product { get; set; }
    bool Off { get; set; }
    /// The product's own number; 0: none.
    int Own { get; set; }
}
