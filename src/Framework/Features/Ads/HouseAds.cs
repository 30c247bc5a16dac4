/*
 * Supplies adverts that play inside the game, behind the same interfaces as a network. HouseAds
 * answers its start at once and makes a HouseAd for each unit asked for; Play then runs the advert
 * and turns its outcome into callbacks. Loaded fires inside Load, so the callbacks must be set
 * before Load is called.
 */
namespace Tarn;

/// <summary>The house's own adverts, which need no network and know nothing about the player.</summary>
public sealed class HouseAds : IAdNetwork
{
    /// <summary>The game's own break in place of the stock one; it answers whether the player stayed.</summary>
    public Func<Task<bool>>? Stage { get; set; }

    public bool InGame => true;

    public void SetConsent(bool personalised) { }

    public void Initialize(string appKey, Action<bool> done) => done(true);

    public IAdUnit Create(bool rewarded, string unitId) => new HouseAd(this, rewarded);

    public IAdBanner? CreateBanner(string unitId, BannerPlacement placement) => null;
}

sealed class HouseAd(HouseAds house, bool rewarded) : IAdUnit
{
    public Action? Loaded { get; set; }
    public Action? LoadFailed { get; set; }
    public Action? Displayed { get; set; }
    public Action<string>? DisplayFailed { get; set; }
    public Action? Rewarded { get; set; }
    public Action? Closed { get; set; }

    public bool IsReady { get; private set; }

    public void Load()
    {
        if (IsReady) return;
        IsReady = true;
        Loaded?.Invoke();
    }

    public void Show()
    {
        // Readiness ends before the play begins, so the unit needs another Load before it counts
        // as ready again.
        IsReady = false;
        Play().Forget();
    }

    public void Destroy() => Loaded = null;

    async Task Play()
    {
        try
        {
            // Stage is read at each show, so it may be set late; it replaces the tea break for
            // rewarded units only.
            var watched = rewarded && house.Stage is { } stage ? stage() : HouseAdvert.Show(rewarded);
            Displayed?.Invoke();
            if (await watched) Rewarded?.Invoke();
            Closed?.Invoke();
        }
        catch (Exception fault)
        {
            DisplayFailed?.Invoke(fault.Message);
        }
    }
}
