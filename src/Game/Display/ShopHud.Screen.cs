namespace Pennyway;

// Fits the display to the screen: the safe area, the layers' zoom, and whether width or height decides the scale.
partial class ShopHud
{
    /// <summary>How large a layer's things are drawn.</summary>
    public const float HudZoom = 0.8f;
    const float NarrowBelow = 1.7677778f;                                 // wide to high, a little under 16 : 9: below it the width counts

    // Drawn smaller than cards and toasts.
    static readonly string[] zoomedLayers = ["Roam", "Shelf", "Till", "Build", "Cellar", "HomeLayer", "Routine"];

    Area fittedArea;
    (int Width, int Height) fittedScreen;
    Vector2 zoomedFor = new(-1);
    int zoomedCount;

    void FitSafeArea()
    {
        var (safe, width, height) = (Screen.Safe, Screen.Width, Screen.Height);
        if (width < 1 || height < 1 || safe == fittedArea && (width, height) == fittedScreen) return;
        (fittedArea, fittedScreen) = (safe, (width, height));
        root.AnchorMin = new(safe.X / width, safe.Y / height);
        root.AnchorMax = new((safe.X + safe.Width) / width, (safe.Y + safe.Height) / height);
        root.OffsetMin = root.OffsetMax = default;
    }

    void FitZoom()
    {
        var size = root.Area.Size;
        int count = root.Children.Count;
        if (size.X <= 0 || size.Y <= 0 || count == zoomedCount && Vector2.DistanceSquared(size, zoomedFor) < 1e-10f) return;
        (zoomedFor, zoomedCount) = (size, count);
        foreach (var child in root.Children)
            if (child is RectNode { Scale.X: > 0 } layer && Zoomed(layer)) Zoom(layer, size);      // a layer of scale 0 waits out of sight
    }

    static bool Zoomed(RectNode layer) => Array.IndexOf(zoomedLayers, layer.Name) >= 0;

    /// <summary>Fits a layer to its parent, with a quarter more room in its own units.</summary>
    public static void Zoom(RectNode layer, Vector2 parentSize)
    {
        UIBuild.Anchor(layer, new(0.5f), default, parentSize / HudZoom);
        layer.Scale = new(HudZoom, HudZoom, 1);
    }

    void FitAspect()
    {
        if (!scaler.Alive || Screen.Height < 1) return;
        float match = (float)Screen.Width / Screen.Height < NarrowBelow ? 0 : 1;
        if (!Maths.Near(scaler.Match, match)) scaler.Match = match;
    }
}
