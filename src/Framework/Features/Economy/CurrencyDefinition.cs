namespace Tarn;

/// <summary>One kind of money.</summary>
public sealed class CurrencyDefinition
{
    public string Id { get; init; } = "coin";
    public string NameKey { get; init; } = "currency.coin";
    public Sprite? Icon { get; init; }
    public SpriteSheet? SpinSheet { get; init; }                  // a spinning coin; without it the icon flies still
    public long StartAmount { get; init; }                        // granted once a save
}
