namespace Tarn;

/// <summary>Rewarded adverts, adverts between levels and the banner.</summary>
public interface IAdsService
{
    bool IsInitialized { get; }
    bool IsRewardedReady { get; }
    bool IsShowingFullScreen { get; }

    /// <summary>True only when the reward was earned.</summary>
    Task<bool> ShowRewarded(string placement);

    /// <summary>True when one was shown.</summary>
    Task<bool> TryShowInterstitial(string placement);

    void ShowBanner();
    void HideBanner();
    float BannerHeightPixels { get; }
    event Action? BannerChanged;
    event Action<bool>? RewardedAvailabilityChanged;
}
