/*
 * Keeps the wish for a banner apart from its being visible. ShowBanner notes the wish before its
 * tests, so that OnInitialized can call it again once the network is up; the banner is made at the
 * first need and then reused.
 */
namespace Tarn;

// The banner: there as long as it is wanted, the policy allows it and the network has one.
partial class MediationAdsService
{
    const float UsualHeight = 50;                                 // of a banner, in 1/160 inch
    const float UsualDpi = 160;

    IAdBanner? banner;
    bool bannerWanted, bannerVisible;

    public event Action? BannerChanged;

    public float BannerHeightPixels
    {
        get
        {
            if (!bannerVisible || banner == null) return 0;
            // Turns 1/160 inch into pixels: at 320 dpi a banner of unknown height takes 320 * 50 /
            // 160 = 100.
            return (Screen.Dpi > 0 ? Screen.Dpi : UsualDpi) * (banner.Height ?? UsualHeight) / 160;
        }
    }

    public void ShowBanner()
    {
        bannerWanted = true;
        if (!IsInitialized || config.BannerId.Length == 0 || !policy.CanShowBanner) return;
        if (banner != null)
        {
            banner.Show();
            SetBannerVisible(true);
            return;
        }
        banner = network.CreateBanner(config.BannerId, config.BannerPlacement);
        if (banner == null) return;
        banner.Loaded = () => SetBannerVisible(bannerWanted);
        banner.Load();
    }

    public void HideBanner()
    {
        bannerWanted = false;
        SetBannerVisible(false);
    }

    void SetBannerVisible(bool visible)
    {
        // Hide comes before the test for a change, because a banner that loads after HideBanner
        // shows itself while bannerVisible is still false.
        if (!visible) banner?.Hide();
        if (visible == bannerVisible) return;
        bannerVisible = visible;
        BannerChanged?.Invoke();
    }
}
