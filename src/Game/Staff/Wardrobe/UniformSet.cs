namespace Pennyway;

/// <summary>A uniform that the whole staff can wear.</summary>
public sealed record UniformSet(string Id, string Key, Color Accent, UniformLook Men, UniformLook Women)
{
    public string Name => Tr.Get(Key);
}

/// <summary>What men or women wear in a uniform.</summary>
public sealed class UniformLook
{
    public UniformPart Top { get; init; }
    public UniformPart Bottom { get; init; }
    public UniformPart Hat { get; init; }
    public UniformPart Shoes { get; init; }
    public ApronCut Apron { get; init; }
    public Swatch ApronColor { get; init; }
}

/// <summary>One piece of a uniform, and the dyes for its two largest colours. `Cells`: how wide the palette's cells count for it.</summary>
public readonly struct UniformPart(string? piece, Swatch main = default, Swatch second = default, bool cells = false)
{
    public readonly string? Piece = piece;
    public readonly Swatch Main = main, Second = second;
    public readonly bool Cells = cells;

    public bool Same(in UniformPart other) => (Piece ?? "") == (other.Piece ?? "") && Main == other.Main && Second == other.Second;
}
