namespace Pennyway;

/// One piece of a uniform, and the dyes for its two largest colours. `Cells`: how wide the palette's cells count for it.
public readonly struct UniformPart(string? piece, Swatch main = default, Swatch second = default, bool cells = false)
{
    public readonly string? Piece = piece;
    public readonly Swatch Main = main, Second = second;
    public readonly bool Cells = cells;

    public bool Same(in UniformPart other) => (Piece ?? "") == (other.Piece ?? "") && Main == other.Main && Second == other.Second;
}
