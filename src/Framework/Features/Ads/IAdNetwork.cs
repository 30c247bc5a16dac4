namespace Tarn;

/// <summary>Where adverts come from. Calls back on the main thread, late, twice or never.</summary>
public interface IAdNetwork
{
    /// <summary>Whether its adverts run inside the game and always tell their end; others may vanish untold and are watched.</summary>
    bool InGame { get; }

    void SetConsent(bool personalised);
    void Initialize(string appKey, Action<bool> done);
    IAdUnit Create(bool rewarded, string unitId);

    /// <summary>Makes a banner for the screen's edge; null when the network has none.</summary>
    IAdBanner? CreateBanner(string unitId, BannerPlacement placement);
}

/// <summary>A strip along the screen's edge, which shows as soon as it has loaded.</summary>
public interface IAdBanner
{
    Action? Loaded { get; set; }

    /// <summary>The banner's height in 1/160 inch; null: the network doesn't tell.</summary>
    float? Height { get; }

    void Load();
    void Show();
    void Hide();
    void Destroy();
}

/// <summary>One full-screen advert that is loaded, shown and loaded again.</summary>
public interface IAdUnit
{
    Action? Loaded { get; set; }
    Action? LoadFailed { get; set; }
    Action? Displayed { get; set; }
    Action<string>? DisplayFailed { get; set; }
    Action? Rewarded { get; set; }
    Action? Closed { get; set; }

    bool IsReady { get; }
    void Load();
    void Show();
    void Destroy();
}
