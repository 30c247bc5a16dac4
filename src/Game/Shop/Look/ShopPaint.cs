namespace Pennyway;

/// <summary>The colours that the shop is built and furnished in.</summary>
public static class ShopPaint
{
    public static readonly Color Cream = new(0.97f, 0.92f, 0.86f);
    public static readonly Color Mint = new(0.74f, 0.88f, 0.81f);
    public static readonly Color Coral = new(0.93f, 0.5f, 0.43f);
    public static readonly Color Teal = new(0.34f, 0.6f, 0.6f);
    public static readonly Color Ink = new(0.33f, 0.31f, 0.36f);
}
