/*
 * Slides the top or bottom edge of its rect by the height of the advert banner, and again whenever
 * that height changes. Construct and OnEnabled may come in either order: whichever completes the
 * pair starts the following through Follow.
 */
namespace Tarn;

/// <summary>Moves an edge out of the way of the banner.</summary>
public sealed class BannerInset : Component
{
    IAdsService? ads;
    GameConfig? config;
    Tween? change;

    void Construct(IAdsService? adsService, GameConfig gameConfig)
    {
        if (ads != null) ads.BannerChanged -= Apply;
        (ads, config) = (adsService, gameConfig);
        if (Running) Follow();
    }

    public void Apply()
    {
        if (ads == null) return;
        // The banner is measured in pixels, the offsets in canvas units: 150 pixels at scale 3
        // make 50.
        var scale = Node.Above<Canvas>()?.Root is { Scale: > 0 } canvas ? canvas.Scale : 1;
        var inset = ads.BannerHeightPixels / scale;
        var atTop = config?.Ads?.BannerPlacement == BannerPlacement.Top;
        change?.Kill();
        // Starts from the present inset, so a change midway doesn't jump. The top offset is
        // negative inwards, hence the turned sign.
        change = Tween.Value(atTop ? -Rect.OffsetMax.Y : Rect.OffsetMin.Y, inset, 0.25f, value =>
        {
            if (atTop) Rect.OffsetMax = new(Rect.OffsetMax.X, -value);
            else Rect.OffsetMin = new(Rect.OffsetMin.X, value);
        }).Real().With(Node);
    }

    protected override void OnEnabled() => Follow();

    protected override void OnDisabled()
    {
        if (ads != null) ads.BannerChanged -= Apply;
        change?.Kill();
    }

    void Follow()
    {
        if (ads == null) return;
        // Removed first, so repeated calls leave one subscription.
        ads.BannerChanged -= Apply;
        ads.BannerChanged += Apply;
        Apply();
    }
}
