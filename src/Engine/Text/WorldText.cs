/*
 * Shows a TextBlock as quads on a node's plane, with itself as the block's frame. Changes to text,
 * box or colour only mark things stale; the work waits until Write draws or Extent asks for
 * bounds. Refresh lays out if needed and bakes letters and colour into the mesh. Write then takes
 * the corners to the world by the node's transform, so moving the node remakes nothing.
 */
namespace Engine;

/// <summary>Text in the world, read from its node's back (−z); size 1 makes an em of 0.1 m.</summary>
public class WorldText : Renderer, ITextBlock, IColored, TextBlock.IFrame
{
    const float EmOfSize = 0.1f;

    readonly TextBlock block;
    readonly UiMesh mesh = new() { Vertices = [], Triangles = [] };
    Color color = Color.White;
    Vector2 box = new(2, 0.5f);
    bool drawn;
    /// <summary>
    /// The atlas edition the mesh was made for; another one means its quads must be remade.
    /// </summary>
    int atlas;

    /// <summary>
    /// The setters here already call OnTextChanged before `block` is assigned, so that method must
    /// not read it.
    /// </summary>
    public WorldText() => block = new(this, EmOfSize) { Size = 1, Align = Align.Center };

    public string Text { get => block.Text; set => block.Text = value; }
    public Font? Font { get => block.Font; set => block.Font = value; }
    public float Size { get => block.Size; set => block.Size = value; }
    public bool AutoSize { get => block.AutoSize; set => block.AutoSize = value; }
    public float MinSize { get => block.MinSize; set => block.MinSize = value; }
    public float MaxSize { get => block.MaxSize; set => block.MaxSize = value; }
    public Wrap Wrap { get => block.Wrap; set => block.Wrap = value; }
    public Align Align { get => block.Align; set => block.Align = value; }
    public float LineSpacing { get => block.LineSpacing; set => block.LineSpacing = value; }
    public bool Bold { get => block.Bold; set => block.Bold = value; }
    public bool Rich { get => block.Rich; set => block.Rich = value; }
    public TextStyle? Style { get => block.Style; set => block.Style = value; }
    public IReadOnlyList<Letter> Letters => block.Letters;
    public Vector2 Preferred(string text, float width = float.PositiveInfinity) => block.Preferred(text, width);
    public void Rebuild() => block.Rebuild();

    /// <summary>
    /// The colour is baked into the vertices, so a change remakes the quads but keeps the layout.
    /// </summary>
    public Color Color { get => color; set { if (color != value) (color, drawn) = (value, false); } }
    public float Alpha { get => color.A; set => Color = color with { A = value }; }

    /// <summary>Width and height in metres, around the node.</summary>
    public Vector2 Box { get => box; set { if (box != value) { box = value; block.QueueLayout(false); } } }

    internal override Bounds Extent
    {
        get
        {
            var (low, high) = Ink();
            return new(new((low + high) / 2, 0), new(high - low, 0));
        }
    }

    internal override void Write(Quads quads, Camera camera)
    {
        var place = Node.ToWorld;
        if (color.A <= 0 || Behind(place, camera)) return;

        // Comes after the early return, so a text that is transparent or seen from behind puts off
        // its layout.
        Refresh();
        var corners = mesh.Vertices;
        quads.Use(null, Materials);
        for (var i = 0; i < corners.Count; i += 4) quads.Add(At(i), At(i + 1), At(i + 2), At(i + 3));

        QuadVertex At(int i) => new(Vector3.Transform(new Vector3(corners[i].At, 0), place), corners[i].Color, corners[i].Uv);
    }

    // Nobody reads mirrored letters.
    static bool Behind(in Matrix4x4 place, Camera camera)
    {
        // The cross product of the node's x and y axes points away from the reader. For an
        // unturned node at the origin it is (0, 0, 1): a camera at z = −5 gives 5 and draws, one
        // at z = 5 gives −5 and does not. Negative scale on one axis turns it round.
        var away = Vector3.Cross(new(place.M11, place.M12, place.M13), new(place.M21, place.M22, place.M23));
        return Vector3.Dot(away, camera.HalfHeight > 0 ? camera.Node.Forward : place.Translation - camera.Node.Position) <= 0;
    }

    // Makes the letters' quads anew after a change, and only then.
    void Refresh()
    {
        if (drawn && !block.Pending && atlas == GlyphAtlas.Shared.Edition) return;

        if (block.Pending) block.Rebuild();
        mesh.Vertices.Clear();
        mesh.Triangles.Clear();
        LetterQuads.Draw(block.Spots, mesh, color, Style);
        (drawn, atlas) = (true, GlyphAtlas.Shared.Edition);
    }

    (Vector2 Low, Vector2 High) Ink()
    {
        if (block.Pending) block.Rebuild();
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly var spot in block.Spots)
        {
            if (spot.Cut.Blank) continue;

            low = Vector2.Min(low, new Vector2(spot.X + spot.Cut.Left * spot.Em, spot.Y + spot.Cut.Foot * spot.Em));
            high = Vector2.Max(high, new Vector2(spot.X + spot.Cut.Right * spot.Em, spot.Y + spot.Cut.Top * spot.Em));
        }
        // With no visible letter the start values stay crossed, and the result is zero.
        return low.X > high.X ? default : (low, high);
    }

    Area TextBlock.IFrame.TextBox => new(-box.X / 2, -box.Y / 2, box.X, box.Y);

    void TextBlock.IFrame.OnTextChanged(bool measures)
    {
        drawn = false;
        Stage.Replace(this);
    }
}
