namespace Pennyway;

/// <summary>Where a button was that sold something or put it away, or that went by itself:
/// who goes on tapping there means nothing that stands behind it or takes its place.</summary>
sealed class SpentPlace : Component
{
    const float Pause = 1.2f;                                             // seconds without a tap there, and it is free again

    static readonly Vector2 size = new(420, 170);                         // canvas units around the finger

    float until;

    /// <summary>Covers the place under the finger that has just let go of the button. Other buttons lie above it.</summary>
    public static void Leave(RectNode display)
    {
        if (!Pointer.Released || !display.FromScreen(Pointer.At, out var at)) return;
        Cover(display, at - size / 2, size).Index = 0;
    }

    /// <summary>Covers where a button of a layer was that went while nobody touched anything: a finger may have been on its way there.
    /// It lies above the `next` layer.</summary>
    public static void Over(RectNode next, Area button)
    {
        if (next.Parent is not RectNode display) return;
        if (display.FromScreen(button.Min, out var low) && display.FromScreen(button.Max, out var high))
            Cover(display, low, high - low).Index = next.Index + 1;
    }

    static RectNode Cover(RectNode display, Vector2 corner, Vector2 size)
    {
        var place = UIBuild.Anchor(UIBuild.Rect("SpentPlace", display), default, corner - display.Area.Min, size);
        place.Add(new Image { Color = Color.White.With(0) });
        place.Add(new SpentPlace { until = Time.Real + Pause });
        return place;
    }

    protected override void Step()
    {
        if (Pointer.Pressed && CardKit.ScreenRect((RectNode)Node).Contains(Pointer.At)) until = Time.Real + Pause;
        if (Time.Real >= until) Node.Destroy();
    }
}
