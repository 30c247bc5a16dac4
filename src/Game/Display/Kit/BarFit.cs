namespace Pennyway;

/// Keeps a bar filled to its share when its size changes.
public sealed class BarFit : Component
{
    protected override void OnResized()
    {
        if (Node.Child("Fill")?.Get<Image>() is { } fill) UIKit.SetBar(fill, fill.Rect.AnchorMax.X);
    }
}
