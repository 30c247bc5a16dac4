namespace Tarn;

/// Keeps a panel's corners round when it is lower than they are high.
public sealed class RoundCorners : Component
{
    Image? image;
    Sprite? own;                                                  // a game's own picture is left alone

    protected override void OnCreated()
    {
        image = Node.Get<Image>();
        own = image?.Sprite;
        OnResized();
    }

    protected override void OnResized()
    {
        if (!image.Alive || !own.Alive || image.Sprite != own) return;
        var (shorter, both) = (Math.Min(Rect.Area.Width, Rect.Area.Height), own.Border.X + own.Border.Z);
        image.PixelsPerUnit = shorter > 0 ? Math.Max(1, both / shorter) : 1;
    }
}
