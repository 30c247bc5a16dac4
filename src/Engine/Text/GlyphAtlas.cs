namespace Engine;

/// <summary>All letters of all fonts as one picture of distances, so that every text of a canvas shares one batch.
/// 
/// The field: 64 pixels an em, one byte a pixel, row 0 at the bottom. 0.5 lies on the letter's edge,
/// 1 is 8 pixels inside it, 0 is 8 pixels outside. The device keeps it as a single-channel, clamped,
/// bilinear texture without mipmaps: call Paint() before a frame's first draw and upload the rows it names.
/// 
/// How a letter travels: an ordinary quad of four UiVertex, whose Uv carries two whole numbers on top of
/// the place in the atlas.
///     Uv.X = 64 + swell + u      swell 0 to 63: how far the edge moves outwards, in 1/128 of the field
///     Uv.Y = blur + v            blur 0 to 31: how soft the edge is, in 1/64 of the field
/// The Uv.X of pictures stays below 64, so a shader that holds both textures draws pictures and texts in
/// one batch. Outline and drop shadow are quads of their own below the faces, with more swell and another
/// colour; nothing about a style lives in a uniform.
/// 
///     vec2 code = floor(uv);
///     float field = texture(letters, uv - code).r;
///     vec2 texels = fwidth(uv) * 2048.0;                                  // atlas pixels under one screen pixel
///     float soft = max(max(texels.x, texels.y) / 16.0, code.y / 64.0);
///     float alpha = clamp((field - 0.5 + (code.x - 64.0) / 128.0) / soft + 0.5, 0.0, 1.0);</summary>
sealed class GlyphAtlas : Texture
{
    public const int Side = 2048;
    public const int Em = 64;
    public const int Spread = 8;
    public const int Mark = 64;

    public static readonly GlyphAtlas Shared = new();

    readonly List<Cut> waiting = [], placed = [];
    readonly List<Shelf> shelves = [];
    int top = Margin, firstChanged = Side, lastChanged = -1;
    bool full;

    GlyphAtlas() : base(Side, Side)
    {
        Fit(BarSide, BarSide, out var column, out var row);
        Bar = (column, row);
        for (var y = 0; y < BarSide; y++)
        {
            var inside = BarInk / 2f - MathF.Abs(y + 0.5f - BarSide / 2f);
            Field.AsSpan((row + y) * Side + column, BarSide).Fill((byte)Math.Clamp((0.5f + inside / (2 * Spread)) * 255 + 0.5f, 0, 255));
        }
        Touch(row, BarSide);
    }

    /// <summary>The field itself, `Side` bytes a row. Few languages need all of its rows: it grows with the letters.</summary>
    public byte[] Field { get; private set; } = new byte[Side * FewRows];

    /// <summary>A level line, `BarInk` pixels thick, for strokes below and through text.</summary>
    public (int Column, int Row) Bar { get; }

    /// <summary>A number that grows when all letters lose their places, which is rare: quads made before then are void.</summary>
    public int Edition { get; private set; }

    public const int BarSide = 24;
    public const int BarInk = 4;

    // Left free along the sides: a pixel half covered by a quad reads a little beyond it, and must not leave the atlas.
    const int Margin = 8, FewRows = Side / 2;

    /// <summary>Gives the letter its place; it is drawn by the next Paint.
    /// False for letters without ink, and while there is no room.</summary>
    public bool PlaceLetter(Cut cut)
    {
        if (cut.Columns > 0) return true;
        if (cut.Blank || full) return false;

        cut.CellLeft = (int)MathF.Floor(cut.Left * Em) - Spread;
        cut.CellFoot = (int)MathF.Floor(cut.Foot * Em) - Spread;
        var columns = (int)MathF.Ceiling(cut.Right * Em) + Spread - cut.CellLeft;
        var rows = (int)MathF.Ceiling(cut.Top * Em) + Spread - cut.CellFoot;
        if (!Fit(columns, rows, out cut.Column, out cut.Row))
        {
            full = true;
            return false;
        }

        (cut.Columns, cut.Rows) = (columns, rows);
        waiting.Add(cut);
        placed.Add(cut);
        return true;
    }

    /// <summary>Draws the letters that were asked for since the last call; false when the picture is unchanged.</summary>
    public bool Paint(out int firstRow, out int rows)
    {
        for (var i = 0; i < waiting.Count; i++) Paint(waiting[i]);
        waiting.Clear();
        if (full) StartAnew();

        (firstRow, rows) = (firstChanged, lastChanged - firstChanged + 1);
        (firstChanged, lastChanged) = (Side, -1);
        return rows > 0;
    }

    void Paint(Cut cut)
    {
        using var outline = cut.Font!.Outline(cut.Id);
        if (outline == null) return;

        var cell = Field.AsSpan(cut.Row * Side + cut.Column);
        DistanceField.Draw(outline, cut.Font.Seamless, cell, Side, cut.Columns, cut.Rows, cut.CellLeft, cut.CellFoot);
        Touch(cut.Row, cut.Rows);
    }

    // Too many different letters since the start (long lists of Chinese names): all texts ask again for theirs.
    void StartAnew()
    {
        foreach (var cut in placed) cut.Columns = 0;
        placed.Clear();
        shelves.Clear();
        top = Bar.Row + BarSide;
        full = false;
        Edition++;
        List<Label> labels = [];
        World.Gather(labels, inactive: false);
        foreach (var label in labels) label.Redraw();
    }

    // Rows of similar letters, filled from the left.
    bool Fit(int columns, int rows, out int column, out int row)
    {
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (shelf.Rows < rows || shelf.Rows > rows + 8 || shelf.End + columns > Side - Margin) continue;

            (column, row) = (shelf.End, shelf.Row);
            shelves[i] = shelf with { End = shelf.End + columns };
            return true;
        }

        (column, row) = (Margin, top);
        var height = (rows + 3) & ~3;
        if (top + height > Side - Margin) return false;

        shelves.Add(new(top, height, Margin + columns));
        top += height;
        if (top * Side > Field.Length) Field = [.. Field, .. new byte[Field.Length]];
        return true;
    }

    void Touch(int row, int rows)
    {
        firstChanged = Math.Min(firstChanged, row);
        lastChanged = Math.Max(lastChanged, row + rows - 1);
    }

    readonly record struct Shelf(int Row, int Rows, int End);
}
