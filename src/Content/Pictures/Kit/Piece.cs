using SkiaSharp;

namespace Pennyway.Content;

/// <summary>One kit piece to paint: the size of its shape without the margin, and how much of it is corner.</summary>
sealed record Piece(string Name, int Width, int Height, int Corner, Action<SKCanvas, SKRect> Paint)
{
    /// <summary>Transparent margin on every side, which holds the shadow.</summary>
    public const int Pad = 40;

    /// <summary>Pixels between two corners. More of them, drawn on a low button, would be squeezed into a dark line.</summary>
    public const int MiddleSize = 4;

    /// <summary>A piece whose corners keep their shape while its middle is stretched.</summary>
    public static Piece Stretched(string name, int corner, Action<SKCanvas, SKRect> paint) =>
        new(name, 2 * corner + MiddleSize, 2 * corner + MiddleSize, corner, paint);

    /// <summary>Whether it is a pill or a disc.</summary>
    public bool Round { get; init; }
    /// <summary>Whether the lower corners are round as well; false where only the upper ones are.</summary>
    public bool Foot { get; init; } = true;
    /// <summary>What keeps its shape at the left and right where there is no corner.</summary>
    public float Ends { get; init; }

    public Picture Picture => new(Name, Width + 2 * Pad, Height + 2 * Pad, canvas => Paint(canvas, SKRect.Create(Pad, Pad, Width, Height)))
    {
        Border =
            Corner == 0 && Ends == 0 ? default : new(Pad + Corner + Ends, Foot ? Pad + Corner : Pad, Pad + Corner + Ends, Pad + Corner),
        PixelsPerUnit = 200,
    };
}
