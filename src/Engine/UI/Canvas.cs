namespace Engine;

/// A sheet over the picture on which rectangles are drawn. The outermost one fills the screen;
/// one inside another is redrawn alone and decides about touches for what it holds.
public class Canvas : Component
{
    internal static readonly List<Canvas> All = [];

    int order;
    float match = 0.5f;
    Vector2 reference = new(1920, 1080);

    /// Higher ones are drawn over lower ones; only outermost canvases sort.
    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            Painter.Reorder();
        }
    }

    public bool TakesTouches { get; set; } = true;

    /// The screen size at which one canvas unit is one pixel.
    public Vector2 Reference
    {
        get => reference;
        set { reference = value; Refit(); }
    }

    /// 0: the width decides the scale, 1: the height.
    public float Match
    {
        get => match;
        set { match = value; Refit(); }
    }

    /// Pixels a canvas unit.
    public float Scale
    {
        get
        {
            var root = Root;
            var (wide, high) = (Screen.Width / root.reference.X, Screen.Height / root.reference.Y);
            return MathF.Pow(wide, 1 - root.match) * MathF.Pow(high, root.match);
        }
    }

    /// The outermost canvas.
    public Canvas Root
    {
        get
        {
            var root = this;
            for (var above = Node?.Parent; above is not null; above = above.Parent)
                if (above is RectNode { Own: { } canvas }) root = canvas;
            return root;
        }
    }

    internal bool IsRoot { get; private set; }

    /// The screen in canvas units.
    internal Vector2 Size => new Vector2(Screen.Width, Screen.Height) / Scale;

    /// What it draws has to be made anew.
    internal bool Marked { get; private set; }

    internal readonly Sheet Sheet = new();

    internal void Mark() => Marked = true;

    internal void Painted() => Marked = false;

    /// The pivot stands where it lies on the screen, whatever the node hangs on.
    internal void FindPlace(out Matrix4x4 place)
    {
        place = Matrix4x4.CreateScale(Scale);
        place.M41 = Screen.Width * Rect.Pivot.X;
        place.M42 = Screen.Height * Rect.Pivot.Y;
    }

    /// The window changed its size, or the node hangs elsewhere.
    internal void Refit()
    {
        if (!Awake) return;
        var outermost = Root == this;
        if (outermost != IsRoot)
        {
            IsRoot = outermost;
            Painter.Reorder();
        }
        if (!IsRoot) return;
        Rect.MarkMoved();
        Layout.LookBelow(Rect);
    }

    internal override void Joined()
    {
        Rect.Own = this;
        All.Add(this);
        Mark();
        IsRoot = false;
        Refit();
        Outer?.Mark();
        Painter.Reorder();
    }

    internal override void Left()
    {
        Rect.Own = null;
        IsRoot = false;
        All.Remove(this);
        Outer?.Mark();
        Rect.MarkMoved();
        Painter.Reorder();
    }

    Canvas? Outer => (Node.Parent as RectNode)?.Board;
}
