namespace Engine;

/// <summary>Something drawn on a canvas: picture, text, or whatever a type of its own draws.</summary>
public abstract class Graphic : Component, IColored
{
    static readonly UiMesh scratch = new();

    Color color = Color.White, tint = Color.White;
    bool stale = true;
    Area drawn;

    public Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            Redraw();
        }
    }

    public float Alpha
    {
        get => color.A;
        set => Color = color with { A = value };
    }

    /// <summary>Whether it catches touches, also when it is transparent.</summary>
    public bool TakesTouches { get; set; } = true;

    /// <summary>Has its mesh made anew before the canvas is drawn next.</summary>
    public void Redraw()
    {
        stale = true;
        if (Awake) Rect.Board?.MarkForPainting();
    }

    /// <summary>Adds its triangles, in the rectangle's own units.
    /// Plain colour fills the rectangle unless a type draws something else.</summary>
    protected virtual void Draw(UiMesh mesh)
    {
        var area = Rect.Area;
        mesh.Quad(area.Min, area.Max, (Color32)color, UiVertex.Plain, UiVertex.Plain);
    }

    /// <summary>Whether a point inside the rectangle belongs to the graphic; what it lets through reaches what lies behind.</summary>
    public virtual bool Hit(Vector2 screen) => true;

    /// <summary>The picture its vertices point into; none for letters and plain colour.</summary>
    internal virtual Texture? Picture => null;

    /// <summary>Multiplies what is drawn: a button's way to show its state.</summary>
    internal Color Tint
    {
        get => tint;
        set
        {
            if (tint == value) return;
            tint = value;
            if (Awake) Rect.Board?.MarkForPainting();
        }
    }

    /// <summary>The next graphic on the same node.</summary>
    internal Graphic? Beside { get; private set; }

    // The finished mesh with all effects, kept until something changes.
    internal UiVertex[] Points = [];
    internal int[] Corners = [];
    internal int PointCount, CornerCount;

    internal bool Covers(Vector2 screen) => Rect.FromScreen(screen, out var local) && Rect.Area.Contains(local) && Hit(screen);

    internal void Refresh()
    {
        var area = Rect.Area;
        if (!stale && drawn == area) return;
        (stale, drawn) = (false, area);

        scratch.Clear();
        Draw(scratch);
        foreach (var component in Node.Components)
            if (component is IMeshEffect effect && component.Running) effect.Apply(scratch);
        Keep(scratch);
    }

    void Keep(UiMesh mesh)
    {
        (PointCount, CornerCount) = (mesh.Vertices.Count, mesh.Triangles.Count);
        var visible = false;
        foreach (var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(mesh.Vertices)) visible |= vertex.Color.A > 0;
        if (!visible) PointCount = CornerCount = 0;

        if (Points.Length < PointCount) Points = new UiVertex[PointCount];
        if (Corners.Length < CornerCount) Corners = new int[CornerCount];
        mesh.Vertices.CopyTo(0, Points, 0, PointCount);
        mesh.Triangles.CopyTo(0, Corners, 0, CornerCount);
    }

    internal override void OnReleased() => (Points, Corners, PointCount, CornerCount) = ([], [], 0, 0);

    internal override void OnAdded()
    {
        Beside = null;
        if (Rect.Face is not { } last) Rect.Face = this;
        else
        {
            while (last.Beside is { } next) last = next;
            last.Beside = this;
        }
        Redraw();
    }

    internal override void OnRemoved()
    {
        if (Rect.Face == this) Rect.Face = Beside;
        else
        {
            for (var other = Rect.Face; other is not null; other = other.Beside)
                if (other.Beside == this) other.Beside = Beside;
        }
        Beside = null;
        Rect.Board?.MarkForPainting();
    }
}
