namespace Pennyway;

/// <summary>The slim mark beside a list that tells how much more there is, and where one is in it.</summary>
public sealed class ScrollMark : Component
{
    const float MarkWidth = 10;                                           // canvas units
    const float LeastHeight = 60;                                         // canvas units, of what moves in it
    static readonly Color track = Color.Hex("C9A27E").With(0.28f);

    /// <summary>The colour of all marks that say there is more.</summary>
    public static readonly Color Thumb = Color.Hex("B98A63").With(0.85f);

    ScrollView view = null!;
    RectNode mark = null!;
    (float Window, float Full, float At) shown;

    /// <summary>Puts a mark into the parent's right margin, as high as the list.</summary>
    public static void Add(RectNode parent, ScrollView view, float right, float bottom, float top)
    {
        var back = UIBuild.Panel("ScrollMark", parent, track, raycast: false);
        (back.Rect.AnchorMin, back.Rect.AnchorMax, back.Rect.Pivot) = (new(1, 0), Vector2.One, new(1, 0.5f));
        (back.Rect.OffsetMin, back.Rect.OffsetMax) = (new(-right - MarkWidth, bottom + 8), new(-right, -top - 8));
        var mark = UIBuild.Panel("Thumb", back.Node, Thumb, raycast: false).Rect;
        back.Node.Add(new CanvasGroup { Alpha = 0 });
        back.Node.Add(new ScrollMark { view = view, mark = mark });
    }

    protected override void Step()
    {
        if (!view.Alive || !view.Content.Alive || !view.Viewport.Alive) return;
        var now = (view.Viewport.Area.Height, view.Content.Area.Height, view.Content.Anchored.Y);
        if (now == shown) return;
        shown = now;
        var (window, full, at) = now;
        bool more = full > window + 4;
        Node.Get<CanvasGroup>()!.Alpha = more ? 1 : 0;
        if (!more) return;
        float room = Rect.Area.Height, height = MathF.Max(LeastHeight, room * window / full);
        var down = Math.Clamp(at / (full - window), 0, 1) * (room - height);
        UIBuild.Anchor(mark, CardKit.TopMiddle, new(0, -down), new(MarkWidth, height));
    }
}
