namespace Tarn;

/// <summary>How many free coins an advert gives, and how often a day.</summary>
public sealed class CoinShopConfig : FeatureConfig
{
    readonly long freeCoins = 50;
    readonly int freeCoinsPerDay = 5;

    public override string Id => "coin_shop";
    public long FreeCoins { get => Math.Max(0, freeCoins); init => freeCoins = value; }
    public int FreeCoinsPerDay { get => Math.Max(0, freeCoinsPerDay); init => freeCoinsPerDay = value; }
}
