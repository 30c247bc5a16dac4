namespace Tarn;

/// Keeps a panel's corners round when it is lower than they are high.
public sealed class RoundCorners : Component
{
    Image? image;

    protected override void OnCreated()
    {
        image = Node.Get<Image>();
        OnResized();
    }

    protected override void OnResized()
    {
        if (!image.Alive || image.Sprite == null) return;
        var (shorter, both) = (Math.Min(Rect.Area.Width, Rect.Area.Height), image.Sprite.Border.X + image.Sprite.Border.Z);
        image.PixelsPerUnit = shorter > 0 ? Math.Max(1, both / shorter) : 1;
    }
}
