namespace Tarn;

/// <summary>Rewarded adverts, adverts between levels and the banner.</summary>
public interface IAdsService
{
    bool IsInitialized { get; }
    bool IsRewardedReady { get; }
    bool IsShowingFullScreen { get; }

    /// <summary>Plays an advert for a reward; true only when the reward was earned.</summary>
    Task<bool> ShowRewarded(string placement);

    /// <summary>Shows an advert between levels if one may come now; true when one was shown.</summary>
    Task<bool> TryShowInterstitial(string placement);

    void ShowBanner();
    void HideBanner();
    float BannerHeightPixels { get; }
    event Action? BannerChanged;
    event Action<bool>? RewardedAvailabilityChanged;
}
