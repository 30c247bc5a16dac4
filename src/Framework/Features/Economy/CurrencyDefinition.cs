namespace Tarn;

/// <summary>One kind of money.</summary>
public sealed class CurrencyDefinition
{
    public string Id { get; init; } = "coin";
    public string NameKey { get; init; } = "currency.coin";
    public Sprite? Icon { get; init; }
    /// <summary>A spinning coin; without it the icon flies still.</summary>
    public SpriteSheet? SpinSheet { get; init; }
    /// <summary>What a new save begins with, granted once.</summary>
    public long StartAmount { get; init; }
}
