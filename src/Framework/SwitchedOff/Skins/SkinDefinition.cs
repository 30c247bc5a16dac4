namespace Tarn;

public enum SkinUnlock { Default, Coins, RewardedAds, Special }

/// <summary>One look that the player can own.</summary>
public sealed class SkinDefinition
{
    readonly int adsRequired = 3;

    public string Id { get; init; } = "skin";
    /// <summary>What kind of skin it is: one of each kind is worn.</summary>
    public string Category { get; init; } = "default";
    public string NameKey { get; init; } = "";
    public Sprite? Icon { get; init; }
    public Color IconTint { get; init; } = Color.White;
    public SkinUnlock Unlock { get; init; } = SkinUnlock.Coins;
    public long Price { get; init; } = 500;
    public int AdsRequired { get => Math.Max(1, adsRequired); init => adsRequired = value; }
    public Material? Material { get; init; }
    public Template? ModelTemplate { get; init; }
    public Color Color { get; init; } = Color.White;
}
