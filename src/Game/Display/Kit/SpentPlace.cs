namespace Pennyway;

/// <summary>Where a button was that sold something, put it away or went by itself:
/// a tap there then means nothing that stands behind it or takes its place.</summary>
sealed class SpentPlace : Component
{
    const float PauseSeconds = 1.2f;                                      // seconds without a tap there, and it is free again
    const float UnnoticedSeconds = 0.9f;                                  // seconds in which a finger goes on to what went by itself

    static readonly Vector2 aroundFinger = new(420, 170);                 // canvas units around the finger

    float until, pause;

    /// <summary>Covers the place under the finger that has just let go of the button. Other buttons lie above it.</summary>
    public static void CoverFinger(RectNode display)
    {
        if (Pointer.Released) CoverAround(display, Pointer.At);
    }

    /// <summary>Covers the place where a finger was busy until just now.</summary>
    public static void CoverAround(RectNode display, Vector2 finger)
    {
        if (!display.FromScreen(finger, out var at)) return;
        Cover(display, at - aroundFinger / 2, aroundFinger, PauseSeconds, again: PauseSeconds).Index = 0;
    }

    /// <summary>Covers where a button of a layer was that went while nobody touched anything: a finger may have been on its way there.
    /// It lies above the `next` layer.</summary>
    public static void CoverButton(RectNode next, Area button)
    {
        if (next.Parent is not RectNode display) return;
        if (display.FromScreen(button.Min, out var low) && display.FromScreen(button.Max, out var high))
            Cover(display, low, high - low, UnnoticedSeconds, again: 0).Index = next.Index + 1;
    }

    // `again`: seconds for which a tap there covers it anew.
    static RectNode Cover(RectNode display, Vector2 corner, Vector2 size, float seconds, float again)
    {
        var place = UIBuild.Anchor(UIBuild.Rect("SpentPlace", display), default, corner - display.Area.Min, size);
        place.Add(new Image { Color = Color.White.With(0) });
        place.Add(new SpentPlace { until = Time.Real + seconds, pause = again });
        return place;
    }

    protected override void Step()
    {
        if (Pointer.Pressed && CardKit.ScreenRect((RectNode)Node).Contains(Pointer.At)) until = MathF.Max(until, Time.Real + pause);
        if (Time.Real >= until) Node.Destroy();
    }
}
