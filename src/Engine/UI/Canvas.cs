namespace Engine;

/// <summary>A sheet over the picture on which rectangles are drawn. The outermost one fills the screen;
/// one inside another is redrawn alone and decides about touches for what it holds.</summary>
public class Canvas : Component
{
    internal static readonly List<Canvas> All = [];

    int order;
    float match = 0.5f, scale = 1;
    Vector2 reference = new(1920, 1080);

    /// <summary>Its place among outermost canvases: higher ones are drawn over lower ones. Inner canvases don't sort.</summary>
    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            CanvasPainter.Reorder();
        }
    }

    public bool TakesTouches { get; set; } = true;

    /// <summary>The screen size at which one canvas unit is one pixel.</summary>
    public Vector2 Reference
    {
        get => reference;
        set
        {
            if (reference == value) return;
            reference = value;
            Refit();
        }
    }

    /// <summary>What decides the scale: the width at 0, the height at 1.</summary>
    public float Match
    {
        get => match;
        set
        {
            if (match == value) return;
            match = value;
            Refit();
        }
    }

    /// <summary>How many pixels a canvas unit has.</summary>
    public float Scale => Root.scale;

    /// <summary>Inside another: how much smaller or larger it is shown, around its own place, while it comes or goes.</summary>
    public float Zoom
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            CanvasPainter.Change();
            if (Film != null) return;
            Film = CanvasFilm.Of(this);
            MarkForPainting();                                            // its picture fades as a whole, not piece by piece
        }
    } = 1;

    /// <summary>A picture of the canvas, from the first zoom on until much of it changes at rest.</summary>
    internal CanvasFilm? Film { get; private set; }

    internal void EndFilm()
    {
        if (Film == null) return;
        Film.End();
        Film = null;
        MarkForPainting();
    }

    /// <summary>The outermost canvas.</summary>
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

    /// <summary>The screen in canvas units.</summary>
    internal Vector2 Size { get; private set; }

    /// <summary>Whether what it draws has to be made anew.</summary>
    internal bool Marked { get; private set; }

    internal readonly Sheet Sheet = new();

    internal void MarkForPainting() => Marked = true;

    internal void ClearMark() => Marked = false;

    /// <summary>Fits it to the screen again, after the window changed its size or the node was hung elsewhere.</summary>
    internal void Refit()
    {
        if (!Awake) return;
        var outermost = Root == this;
        if (outermost != IsRoot)
        {
            IsRoot = Node.Apart = outermost;
            Node.Scale = Vector3.One;
            CanvasPainter.Reorder();
        }
        if (!IsRoot) return;
        Measure();
        Node.Scale = new(Scale, Scale, 1);
        Node.MarkMoved();
    }

    void Measure()
    {
        var pixels = new Vector2(Screen.Width, Screen.Height);
        var by = pixels / reference;
        scale = reference.X > 0 && reference.Y > 0 ? MathF.Pow(by.X, 1 - match) * MathF.Pow(by.Y, match) : 1;
        Size = pixels / scale;
    }

    internal override void OnAdded()
    {
        Rect.Own = this;
        All.Add(this);
        MarkForPainting();
        IsRoot = Node.Apart = false;
        Refit();
        Outer?.MarkForPainting();
        CanvasPainter.Reorder();
    }

    internal override void OnRemoved()
    {
        Rect.Own = null;
        EndFilm();
        if (IsRoot) Node.Scale = Vector3.One;
        IsRoot = Node.Apart = false;
        All.Remove(this);
        Outer?.MarkForPainting();
        Rect.MarkMoved();
        CanvasPainter.Reorder();
    }

    Canvas? Outer => (Node.Parent as RectNode)?.Board;
}
