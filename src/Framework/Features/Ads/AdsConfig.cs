namespace Tarn;

public enum BannerPlacement { Bottom, Top }

/// <summary>Keys and pacing of adverts.</summary>
public sealed class AdsConfig
{
    public string AppKey { get; init; } = "";
    public string InterstitialId { get; init; } = "";
    public string RewardedId { get; init; } = "";
    public string BannerId { get; init; } = "";

    public int FirstInterstitialLevel { get; init; } = 3;
    /// <summary>Seconds of real time from one interstitial to the next.</summary>
    public float InterstitialCooldown { get; init; } = 45;
    /// <summary>Seconds of real time without an interstitial after a rewarded advert.</summary>
    public float CooldownAfterRewarded { get; init; } = 40;
    /// <summary>Seconds of real time without an interstitial after the launch.</summary>
    public float SessionGracePeriod { get; init; } = 30;
    public bool InterstitialOnLevelComplete { get; init; } = true;
    public bool InterstitialOnRetry { get; init; } = true;

    public bool BannerEnabled { get; init; } = true;
    public BannerPlacement BannerPlacement { get; init; } = BannerPlacement.Bottom;
    public int FirstBannerLevel { get; init; } = 2;

    public bool GdprConsent { get; init; } = true;
    public bool DebugConsentAsEea { get; init; }
    /// <summary>The share of simulated adverts that fail, 0 to 1.</summary>
    public float SimulatedFailureRate { get; init; }

    public bool HasKeys => !string.IsNullOrWhiteSpace(AppKey);
}
