namespace Engine;

/// <summary>Text on a canvas, in canvas units.</summary>
public class Label : Graphic, ITextBlock, ILayout, TextBlock.IFrame
{
    readonly TextBlock block;
    Area laid;                                                            // the box that its lines stand in

    public Label()
    {
        block = new(this, 1);
        TakesTouches = false;
    }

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
    public bool Torn => block.Torn;
    public int Lines => block.LineCount;
    public IReadOnlyList<Letter> Letters => block.Letters;
    public Vector2 Preferred(string text, float width = float.PositiveInfinity) => block.Preferred(text, width);

    /// <summary>Lays the text out in its box now, not at the end of the frame.</summary>
    public void Rebuild()
    {
        Lay();
        if (Running) Redraw();
    }

    void Lay()
    {
        laid = Rect.Area;
        block.Rebuild();
    }

    public int Priority { get; set; }

    /// <summary>The room it wants: wide enough for one line; as high as the text is at the width it has.</summary>
    public Extent Measure(bool vertical)
    {
        var margin = Margin;
        if (!vertical) return new(0, block.Preferred(Text, float.PositiveInfinity).X + MathF.Max(0, margin.X) + MathF.Max(0, margin.Z));

        var width = Rect.Area.Width - margin.X - margin.Z;
        return new(0, block.Preferred(Text, width).Y + MathF.Max(0, margin.Y) + MathF.Max(0, margin.W));
    }

    protected override void OnResized() => block.QueueLayout(false);

    protected override void Draw(UiMesh mesh)
    {
        if (block.Pending || laid != Rect.Area) Lay();                    // while it was hidden it heard of no other size
        LetterQuads.Draw(block.Spots, mesh, Color, Style);
    }

    Area TextBlock.IFrame.TextBox => Rect.Area;

    void TextBlock.IFrame.OnTextChanged(bool measures)
    {
        if (!Running) return;

        Redraw();
        if (measures) Rect.Relayout();
    }
}
