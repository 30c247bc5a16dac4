namespace Tarn;

/// <summary>The skins on offer.</summary>
public sealed class SkinShopConfig : FeatureConfig
{
    public override string Id => "skin_shop";
    public IReadOnlyList<SkinDefinition> Skins { get; init; } = [];
    /// <summary>The currency that skins cost; none: the soft one.</summary>
    public CurrencyDefinition? Currency { get; init; }
}
