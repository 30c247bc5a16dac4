namespace Tarn;

/// Rewarded adverts, adverts between levels and the banner.
public interface IAdsService
{
    bool IsInitialized { get; }
    bool IsRewardedReady { get; }
    bool IsShowingFullScreen { get; }

    /// True only when the reward was earned.
    Task<bool> ShowRewarded(string placement);

    /// True when one was shown.
    Task<bool> TryShowInterstitial(string placement);

    void ShowBanner();
    void HideBanner();
    float BannerHeightPixels { get; }
    event Action? BannerChanged;
    event Action<bool>? RewardedAvailabilityChanged;
}
