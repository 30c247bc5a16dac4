namespace Engine;

/// <summary>Questions to the interface as a whole, and its hooks in the frame.</summary>
public static class Ui
{
    static readonly List<Graphic> found = new(64);
    static Component? selected;

    /// <summary>Called after the first layout of a frame: labels fit their texts, then what changed is laid out again.</summary>
    public static Action? Fitting { get; set; }

    /// <summary>Called when all canvases are redrawn and the device is about to show them.</summary>
    public static Action? Rendering { get; set; }

    /// <summary>The button or field that was pressed last.</summary>
    public static Component? Selected
    {
        get => selected.IfAlive;
        set
        {
            if (ReferenceEquals(selected, value)) return;
            var before = selected;
            selected = value;
            Tell(before);
            Tell(value);
        }
    }

    /// <summary>Lists every graphic under the point that takes touches, the uppermost first.</summary>
    public static void At(Vector2 screen, List<Graphic> hits)
    {
        hits.Clear();
        foreach (var canvas in CanvasPainter.Roots) Look(canvas.Rect, canvas.TakesTouches, screen, hits);
        hits.Reverse();
    }

    public static bool Covers(Vector2 screen)
    {
        At(screen, found);
        return found.Count > 0;
    }

    /// <summary>Ends the click under way, which did all it was meant to:
    /// the next one clicks nothing if it comes that soon and in the same place.</summary>
    public static void Settle(float seconds)
    {
        if (Pointer.Released) TouchRoute.Spend(Pointer.At, seconds);
    }

    internal static void Reset()
    {
        Fitting = Rendering = null;
        selected = null;
        found.Clear();
    }

    static void Look(Node node, bool takes, Vector2 screen, List<Graphic> hits)
    {
        if (node is RectNode rect)
        {
            if (rect.Own is { } canvas) takes = canvas.TakesTouches;
            if (rect.Fade is { BlocksTouches: false }) return;
            if (takes)
                for (var face = rect.Face; face is not null; face = face.Beside)
                    if (face.TakesTouches && face.Covers(screen)) hits.Add(face);
            if (rect.Mask is not null && !(rect.FromScreen(screen, out var local) && rect.Area.Contains(local))) return;
        }
        foreach (var child in node.Children.Span)
            if (child.Active) Look(child, takes, screen, hits);
    }

    static void Tell(Component? component)
    {
        if (component is Button button) button.Show();
        if (component is TextField field) field.Show();
    }
}
