namespace Pennyway;

/// <summary>A shelf price the player has set, in percent of the market price.</summary>
public sealed class PriceSave
{
    public string? product;
    public int percent;
}
