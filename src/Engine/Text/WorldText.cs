namespace Engine;

/// Text in the world, read from its node's back (−z); size 1 makes an em of 0.1 m.
public class WorldText : Renderer, ITextBlock, IColored, TextBlock.IFrame
{
    const float EmOfSize = 0.1f;

    readonly TextBlock block;
    readonly UiMesh quads = new();
    Color color = new(1, 1, 1);
    Vector2 box = new(2, 0.5f);
    bool drawn;
    int atlas;

    public WorldText() => block = new(this, EmOfSize) { Size = 1, Align = Align.Center };

    public string Text { get => block.Text; set => block.Text = value; }
    public Font? Font { get => block.Font; set => block.Font = value; }
    public float Size { get => block.Size; set => block.Size = value; }
    public bool AutoSize { get => block.AutoSize; set => block.AutoSize = value; }
    public float MinSize { get => block.MinSize; set => block.MinSize = value; }
    public float MaxSize { get => block.MaxSize; set => block.MaxSize = value; }
    public Wrap Wrap { get => block.Wrap; set => block.Wrap = value; }
    public Overflow Overflow { get => block.Overflow; set => block.Overflow = value; }
    public Align Align { get => block.Align; set => block.Align = value; }
    public Vector4 Margin { get => block.Margin; set => block.Margin = value; }
    public float LineSpacing { get => block.LineSpacing; set => block.LineSpacing = value; }
    public float CharSpacing { get => block.CharSpacing; set => block.CharSpacing = value; }
    public bool Bold { get => block.Bold; set => block.Bold = value; }
    public bool Rich { get => block.Rich; set => block.Rich = value; }
    public TextStyle? Style { get => block.Style; set => block.Style = value; }
    public bool Pending => block.Pending;
    public bool Overflowing => block.Overflowing;
    public int Lines => block.LineCount;
    public IReadOnlyList<Letter> Letters => block.Letters;
    public Vector2 Preferred(string text, float width = float.PositiveInfinity, float height = float.PositiveInfinity) => block.Preferred(text, width);
    public void Rebuild() => block.Rebuild();

    public Color Color { get => color; set { if (color != value) (color, drawn) = (value, false); } }
    public float Alpha { get => color.A; set => Color = color with { A = value }; }

    /// Width and height in metres, around the node.
    public Vector2 Box { get => box; set { if (box != value) { box = value; block.Changed(false); } } }

    /// The letters as quads of the atlas in the node's plane, made anew only after a change.
    internal UiMesh Quads
    {
        get
        {
            if (drawn && !block.Pending && atlas == GlyphAtlas.Shared.Edition) return quads;

            if (block.Pending) block.Rebuild();
            quads.Vertices.Clear();
            quads.Triangles.Clear();
            LetterQuads.Draw(block.Spots, quads, color, Style);
            (drawn, atlas) = (true, GlyphAtlas.Shared.Edition);
            return quads;
        }
    }

    Area TextBlock.IFrame.TextBox => new(-box.X / 2, -box.Y / 2, box.X, box.Y);

    void TextBlock.IFrame.TextChanged(bool measures) => drawn = false;
}
