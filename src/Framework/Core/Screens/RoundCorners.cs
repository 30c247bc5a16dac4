namespace Tarn;

/// <summary>Keeps a panel's corners round when it is lower than they are high.</summary>
public sealed class RoundCorners : Component
{
    /// <summary>The stock picture that gets round corners; a game's own in its place is left alone.</summary>
    public Sprite? Own;

    Image? image;

    protected override void OnCreated()
    {
        image = Node.Get<Image>();
        OnResized();
    }

    protected override void OnResized()
    {
        if (!image.Alive || !Own.Alive || image.Sprite != Own) return;
        var (shorter, both) = (Math.Min(Rect.Area.Width, Rect.Area.Height), Own.Border.X + Own.Border.Z);
        image.PixelsPerUnit = shorter > 0 ? Math.Max(1, both / shorter) : 1;
    }
}
