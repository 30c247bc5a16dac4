namespace Engine;

/// <summary>Places the rectangles directly below its own, in their order. Hidden and ignored ones take no room.</summary>
public abstract class LayoutGroup : Component, ILayout
{
    Vector4 padding;
    Align align = Align.TopLeft;
    Vector2 spacing;
    int priority;
    (int Pass, Extent Extent) wide, high;

    private protected readonly List<RectNode> Members = [];

    /// <summary>Free room inside the edges: left, bottom, right, top.</summary>
    public Vector4 Padding { get => padding; set { padding = value; Relayout(); } }
    public Align Align { get => align; set { align = value; Relayout(); } }
    public Vector2 Spacing { get => spacing; set { spacing = value; Relayout(); } }
    public int Priority { get => priority; set { priority = value; Relayout(); } }

    public Extent Measure(bool vertical)
    {
        ref var known = ref vertical ? ref high : ref wide;
        if (Layout.Pass != 0 && known.Pass == Layout.Pass) return known.Extent;

        Collect();
        var extent = Sum(vertical);
        known = (Layout.Pass, extent);
        return extent;
    }

    /// <summary>The size it was arranged for last.</summary>
    internal Vector2 ArrangedSize = new(float.NaN);

    internal void Arrange(bool vertical)
    {
        var needs = Measure(vertical);
        Collect();
        Arrange(vertical, needs);
        foreach (var member in Members) member.CountedSize = member.Size;
    }

    internal abstract Extent Sum(bool vertical);
    internal abstract void Arrange(bool vertical, Extent needs);

    internal override void OnAdded()
    {
        Rect.Group = this;
        ArrangedSize = new(float.NaN);
        Rect.Relayout();
    }

    internal override void OnRemoved() => Rect.Group = null;

    private protected void Relayout()
    {
        if (Awake) Rect.Relayout();
    }

    private protected float Before(bool vertical) => vertical ? padding.W : padding.X;

    private protected float Around(bool vertical) => vertical ? padding.Y + padding.W : padding.X + padding.Z;

    /// <summary>Where the content begins from the left or upper edge, when it needs less or more than there is.</summary>
    private protected float Start(bool vertical, float needed)
    {
        var size = Rect.Size;
        return Before(vertical) + ((vertical ? size.Y : size.X) - needed - Around(vertical)) * Lean(vertical);
    }

    /// <summary>Where elements go in free room. 0: left or top, 1: right or bottom.</summary>
    private protected float Lean(bool vertical) => vertical
        ? align switch
        {
            Align.TopLeft or Align.Top or Align.TopRight => 0,
            Align.BottomLeft or Align.Bottom or Align.BottomRight => 1,
            _ => 0.5f,
        }
        : align switch
        {
            Align.TopLeft or Align.Left or Align.BottomLeft or Align.BaselineLeft => 0,
            Align.TopRight or Align.Right or Align.BottomRight => 1,
            _ => 0.5f,
        };

    /// <summary>Places and sizes a rectangle along one axis, measured from the parent's left or upper edge.</summary>
    private protected static void Put(RectNode rect, bool vertical, float at, float size)
    {
        var (min, max, delta, anchored) = (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta, rect.Anchored);
        if (vertical)
        {
            (min.Y, max.Y, delta.Y) = (1, 1, size);
            anchored.Y = -at - size * (1 - rect.Pivot.Y);
        }
        else
        {
            (min.X, max.X, delta.X) = (0, 0, size);
            anchored.X = at + size * rect.Pivot.X;
        }
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta, rect.Anchored) = (min, max, delta, anchored);
    }

    void Collect()
    {
        Members.Clear();
        foreach (var child in Node.Children.Span)
            if (child is RectNode { Active: true } rect && !Ignored(rect)) Members.Add(rect);
    }

    static bool Ignored(RectNode rect)
    {
        foreach (var component in rect.Components.Span)
            if (component is LayoutElement { Ignore: true, Enabled: true }) return true;
        return false;
    }
}
