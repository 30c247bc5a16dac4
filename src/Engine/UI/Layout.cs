namespace Engine;

/// <summary>Gives rectangles their place and size from what they hold.
/// Runs by itself once a frame, or at once for callers that must measure now.</summary>
public static class Layout
{
    const int MostRounds = 8; // a size that follows a size that follows a size

    static readonly List<RectNode> looked = new(1024), marked = [], running = [];

    /// <summary>The number of the running pass. One measure of a group counts for a whole pass over one axis; 0: no pass runs.</summary>
    internal static int Pass { get; private set; }

    static int passes;

    /// <summary>Lays out this rectangle and everything below it at once.</summary>
    public static void Now(RectNode rect)
    {
        if (!rect.Alive) return;
        Arrange(rect, vertical: false);
        Arrange(rect, vertical: true);
    }

    /// <summary>Has this frame's layout look at a rectangle that was placed, sized or moved.</summary>
    internal static void Look(RectNode rect) => looked.Add(rect);

    /// <summary>Has the outermost layout that this rectangle has a part in run again.</summary>
    internal static void Mark(RectNode rect)
    {
        while (rect.Parent is RectNode { Group: not null } around) rect = around;
        if (rect.Group is null && rect.Fitter is null || rect.Unlaid) return;
        rect.Unlaid = true;
        marked.Add(rect);
    }

    internal static void Run()
    {
        for (var round = 0; round < MostRounds; round++)
        {
            Hear();
            if (marked.Count == 0) return;

            running.AddRange(marked);
            marked.Clear();
            foreach (var rect in running)
            {
                rect.Unlaid = false;
                if (rect.ActiveInTree) Now(rect);
            }
            running.Clear();
        }
    }

    internal static void Reset()
    {
        looked.Clear();
        marked.Clear();
        running.Clear();
    }

    static void Hear()
    {
        Node? around = null;
        for (var i = 0; i < looked.Count; i++)
        {
            var rect = looked[i];
            rect.Waiting = false;
            if (rect.Dead) continue;

            rect.WorldMatrix();   // from here on the next move is heard again
            if (rect.Own is not null) rect.Own.MarkForPainting();
            else if (around is null || around != rect.Parent)   // siblings come in rows: their canvas is marked already
            {
                rect.Board?.MarkForPainting();
                around = rect.Parent;
            }

            var size = rect.Size;
            if (rect.HeardSize != size)
            {
                rect.HeardSize = size;
                if (rect.Fitter is not null || rect.Group is { } group && group.ArrangedSize != size) Mark(rect);
                foreach (var component in rect.Components)
                    if (component.Kind.HearsSize && component.Running) component.CallResized();
            }
            if (rect.CountedSize != size && rect.Parent is RectNode { Group: not null }) Mark(rect);
        }
        looked.Clear();
    }

    static void Arrange(RectNode rect, bool vertical)
    {
        Pass = ++passes;
        try { Descend(rect, vertical); }
        finally { Pass = 0; }
    }

    static void Descend(RectNode rect, bool vertical)
    {
        if (Fits(rect, vertical)) SetSize(rect, vertical, Preferred(rect, vertical));
        if (rect.Group is { } group)
        {
            group.Arrange(vertical);
            if (vertical) group.ArrangedSize = rect.Size;
        }
        foreach (var child in rect.Children.Span)
            if (child is RectNode { Active: true } inner) Descend(inner, vertical);
    }

    internal static bool Fits(RectNode rect, bool vertical) => rect.Fitter is { } fitter && (vertical ? fitter.Height : fitter.Width);

    internal static float Preferred(RectNode rect, bool vertical)
    {
        var extent = Measure(rect, vertical);
        return MathF.Max(MathF.Max(extent.Min, extent.Preferred), 0);
    }

    /// <summary>How much room an element asks for:
    /// of each value the answer with the highest priority counts, among equals the largest; below 0 means not set.</summary>
    internal static Extent Measure(RectNode rect, bool vertical)
    {
        var (min, preferred, flexible) = (new Best(), new Best(), new Best());
        foreach (var component in rect.Components)
        {
            if (component is not ILayout layout || !component.Running) continue;
            var (extent, priority) = (layout.Measure(vertical), layout.Priority);
            min.Consider(extent.Min, priority);
            preferred.Consider(extent.Preferred, priority);
            flexible.Consider(extent.Flexible, priority);
        }
        return new(min.Value, preferred.Value, flexible.Value);
    }

    struct Best()
    {
        internal float Value = -1;
        int priority = int.MinValue;

        internal void Consider(float value, int from)
        {
            if (value < 0 || from < priority) return;
            Value = from > priority ? value : MathF.Max(Value, value);
            priority = from;
        }
    }

    internal static void SetSize(RectNode rect, bool vertical, float size)
    {
        var around = rect.Parent is RectNode parent ? parent.Size : default;
        var room = around * (rect.AnchorMax - rect.AnchorMin);
        rect.SizeDelta = vertical ? rect.SizeDelta with { Y = size - room.Y } : rect.SizeDelta with { X = size - room.X };
    }
}
