using SkiaSharp;

namespace Engine;

/// <summary>One letter of one font: its measures in ems and, once drawn, its place in the atlas.</summary>
sealed class Cut(Font? font, ushort id, float advance, SKRect ink)
{
    /// <summary>Stands for a letter that no font has.</summary>
    public static readonly Cut Missing = new(null, 0, 0.55f, SKRect.Empty);

    /// <summary>Stands for line breaks and other marks that take no room.</summary>
    public static readonly Cut Nothing = new(null, 0, 0, SKRect.Empty);

    public readonly Font? Font = font;
    public readonly ushort Id = id;
    public readonly float Advance = advance;

    /// <summary>The ink around the pen's place on the baseline, y up, in ems.</summary>
    public readonly float Left = ink.Left / GlyphAtlas.Em, Right = ink.Right / GlyphAtlas.Em;
    public readonly float Foot = -ink.Bottom / GlyphAtlas.Em, Top = -ink.Top / GlyphAtlas.Em;

    /// <summary>Where it lies in the atlas, in pixels; no width before it is asked for.</summary>
    public int Column, Row, Columns, Rows;

    /// <summary>The atlas cell around the pen's place, in atlas pixels.</summary>
    public int CellLeft, CellFoot;

    public bool Blank => Right <= Left || Top <= Foot;
    public Glyph Glyph => new((Right - Left) * GlyphAtlas.Em, (Top - Foot) * GlyphAtlas.Em, Advance * GlyphAtlas.Em, 1);
}
