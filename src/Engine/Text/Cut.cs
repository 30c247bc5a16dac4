using SkiaSharp;

namespace Engine;

/// One letter of one font: its measures in ems and, once drawn, its place in the atlas.
sealed class Cut(Font? font, ushort id, float advance, SKRect ink)
{
    /// Stands for a letter that no font has.
    public static readonly Cut Missing = new(null, 0, 0.55f, SKRect.Empty);

    /// Stands for line breaks and other marks that take no room.
    public static readonly Cut Nothing = new(null, 0, 0, SKRect.Empty);

    public readonly Font? Font = font;
    public readonly ushort Id = id;
    public readonly float Advance = advance;

    /// The ink around the pen's place on the baseline, y up, in ems.
    public readonly float Left = ink.Left / GlyphAtlas.Em, Right = ink.Right / GlyphAtlas.Em;
    public readonly float Foot = -ink.Bottom / GlyphAtlas.Em, Top = -ink.Top / GlyphAtlas.Em;

    /// Where it lies in the atlas, in pixels; no width before it is asked for.
    public int Column, Row, Columns, Rows;

    /// The atlas cell around the pen's place, in atlas pixels.
    public int CellLeft, CellFoot;

    public bool Blank => Right <= Left || Top <= Foot;
    public Glyph Glyph => new((Right - Left) * GlyphAtlas.Em, (Top - Foot) * GlyphAtlas.Em, Advance * GlyphAtlas.Em, 1);
}
