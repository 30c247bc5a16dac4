/*
 * Answers each request for an advert with a task that the test set beforehand, and notes the
 * placements in the order asked.
 */
namespace Pennyway.Tests;

/// <summary>Adverts that end at once, as the test says.</summary>
class Adverts : IAdsService
{
    /// <summary>
    /// Unless the test says otherwise, a rewarded advert ends with true and an interstitial with
    /// false. An unfinished task put here keeps the caller waiting.
    /// </summary>
    public Task<bool> Rewarded = Task.FromResult(true), Interstitial = Task.FromResult(false);
    public readonly List<string> Shown = [];

    public bool IsInitialized => true;
    public bool IsRewardedReady => true;
    public bool IsShowingFullScreen => false;
    public float BannerHeightPixels => 0;
    public event Action? BannerChanged { add { } remove { } }
    public event Action<bool>? RewardedAvailabilityChanged { add { } remove { } }
    public void ShowBanner() { }
    public void HideBanner() { }
    public Task<bool> ShowRewarded(string placement) => Show(placement, Rewarded);
    public Task<bool> TryShowInterstitial(string placement) => Show(placement, Interstitial);

    Task<bool> Show(string placement, Task<bool> answer)
    {
        Shown.Add(placement);
        return answer;
    }
}
