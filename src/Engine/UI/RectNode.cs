namespace Engine;

/// <summary>A node with a rectangle, held by anchors in its parent's rectangle. Sizes are worked out on reading.</summary>
public class RectNode : Node
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchored, sizeDelta = new(100);
    float depth;

    public RectNode(string name, Node? parent = null) : base(name, parent) => QueueLayout();

    /// <summary>Part of the parent's rectangle, 0 to 1: here the lower left corner is held.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    /// <summary>Part of the parent's rectangle, 0 to 1: here the upper right corner is held.</summary>
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point of its own rectangle, 0 to 1, that is placed, turned and scaled around.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>Where the pivot lies, from the anchors.</summary>
    public Vector2 Anchored { get => anchored; set => Set(ref anchored, value); }

    /// <summary>How much larger than the room between the anchors; the plain size when they are one point.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>Where the lower left corner lies, from the lower anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchored - sizeDelta * pivot;
        set
        {
            var by = value - OffsetMin;
            Set(ref sizeDelta, sizeDelta - by);
            Set(ref anchored, anchored + by * (Vector2.One - pivot));
        }
    }

    /// <summary>Where the upper right corner lies, from the upper anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchored + sizeDelta * (Vector2.One - pivot);
        set
        {
            var by = value - OffsetMax;
            Set(ref sizeDelta, sizeDelta + by);
            Set(ref anchored, anchored + by * pivot);
        }
    }

    /// <summary>Its own rectangle around the pivot.</summary>
    public Area Area
    {
        get
        {
            var size = Size;
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Writes its corners in the world, which is the screen: lower left, upper left, upper right, lower right.</summary>
    public void Corners(Span<Vector3> four)
    {
        var (low, high) = (Area.Min, Area.Max);
        ref readonly var place = ref WorldMatrix();
        four[0] = Vector3.Transform(new(low, 0), place);
        four[1] = Vector3.Transform(new(low.X, high.Y, 0), place);
        four[2] = Vector3.Transform(new(high, 0), place);
        four[3] = Vector3.Transform(new(high.X, low.Y, 0), place);
    }

    /// <summary>A screen point in this rectangle's own units; false when the rectangle is scaled to nothing.</summary>
    public bool FromScreen(Vector2 screen, out Vector2 local)
    {
        ref readonly var place = ref WorldMatrix();
        var span = place.M11 * place.M22 - place.M12 * place.M21;
        local = default;
        if (MathF.Abs(span) < 1e-12f) return false;

        var (x, y) = (screen.X - place.M41, screen.Y - place.M42);
        local = new((x * place.M22 - y * place.M21) / span, (y * place.M11 - x * place.M12) / span);
        return true;
    }

    /// <summary>Has its layout run again this frame, because what it holds asks for another size.</summary>
    public void Relayout() => Layout.Mark(this);

    /// <summary>Its width and height; layouts and canvases write them as one change.</summary>
    internal Vector2 Size
    {
        get
        {
            if (Own is { IsRoot: true } canvas) return canvas.Size;
            if (anchorMin == anchorMax || Parent is not RectNode around) return sizeDelta;
            return around.Size * (anchorMax - anchorMin) + sizeDelta;
        }
    }

    // The one component of each sort that shapes what is drawn below, set while it runs.
    internal Canvas? Own;
    internal CanvasGroup? Fade;
    internal ClipMask? Mask;
    internal LayoutGroup? Group;
    internal SizeFitter? Fitter;
    internal Graphic? Face;
    internal Particles? Sparks;

    /// <summary>Whether it waits in `Layout` to be looked at in this frame.</summary>
    internal bool Waiting;

    /// <summary>Whether its layout runs again in this frame.</summary>
    internal bool Unlaid;

    /// <summary>The size its components last heard of, and the one its parent's layout last counted with.</summary>
    internal Vector2 HeardSize = new(float.NaN), CountedSize = new(float.NaN);

    /// <summary>The canvas that draws what is on this node.</summary>
    internal Canvas? Board
    {
        get
        {
            for (Node? above = this; above is not null; above = above.Parent)
                if (above is RectNode { Own: { } canvas }) return canvas;
            return null;
        }
    }

    /// <summary>Where it is in its parent's space, worked out from the anchors; writing it moves the rectangle from them.</summary>
    public override Vector3 LocalPosition
    {
        get => Own is { IsRoot: true } ? new(pivot.X * Screen.Width, pivot.Y * Screen.Height, 0) : new(Hold + anchored, depth);
        set
        {
            if (Dead || value == LocalPosition) return;
            if (depth != value.Z)
            {
                depth = value.Z;
                MarkMoved();
            }
            Anchored = new Vector2(value.X, value.Y) - Hold;
        }
    }

    internal override void OnMoved() => QueueLayout();

    internal override void OnTree()
    {
        Board?.MarkForPainting();
        if (Group is not null) Relayout();
    }

    internal override void OnCopied()
    {
        (Own, Fade, Mask, Group, Fitter, Face, Sparks) = (null, null, null, null, null, null, null);
        HeardSize = CountedSize = new(float.NaN);
        Waiting = Unlaid = false;
        QueueLayout();
    }

    // The anchored point in the parent's units, around the parent's pivot.
    Vector2 Hold
    {
        get
        {
            if (Parent is not RectNode around) return default;
            return around.Size * (anchorMin + (anchorMax - anchorMin) * pivot - around.pivot);
        }
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (Dead || field == value) return;
        field = value;
        MarkMoved();
        QueueLayout();
    }

    void QueueLayout()
    {
        if (Waiting) return;
        Waiting = true;
        Layout.Look(this);
    }
}
