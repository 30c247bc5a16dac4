namespace Pennyway;

/// <summary>Where a button sold something or put it away, and went:
/// who goes on tapping there means nothing that stands behind it.</summary>
sealed class SpentPlace : Component
{
    const float Pause = 1.2f;                                             // seconds without a tap there, and it is free again

    static readonly Vector2 size = new(420, 170);                         // canvas units around the finger

    float until;

    /// <summary>Covers the place under the finger that has just let go of the button. Other buttons lie above it.</summary>
    public static void Leave(RectNode display)
    {
        if (!Pointer.Released || !display.FromScreen(Pointer.At, out var at)) return;
        var place = UIBuild.Anchor(UIBuild.Rect("SpentPlace", display), default, at - display.Area.Min - size / 2, size);
        place.Index = 0;
        place.Add(new Image { Color = Color.White.With(0) });
        place.Add(new SpentPlace { until = Time.Real + Pause });
    }

    protected override void Step()
    {
        if (Pointer.Pressed && CardKit.ScreenRect((RectNode)Node).Contains(Pointer.At)) until = Time.Real + Pause;
        if (Time.Real >= until) Node.Destroy();
    }
}
