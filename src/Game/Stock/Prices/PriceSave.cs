namespace Pennyway;

/// A shelf price the player has set, in percent of the market price.
public sealed class PriceSave
{
    public string? product;
    public int percent;
}
