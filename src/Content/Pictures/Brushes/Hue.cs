using SkiaSharp;

namespace Pennyway.Content;

/// <summary>The interface's colours as the painted pictures use them, and the shades made from them.</summary>
static class Hue
{
    public static readonly SKColor White = SKColors.White;
    public static readonly SKColor Cream = Of((Color32)Palette.Cream), Coral = Of((Color32)Palette.Coral), Mint = Of((Color32)Palette.Mint);
    public static readonly SKColor Mustard = Of((Color32)Palette.Mustard), Lilac = Of((Color32)Palette.Lilac);
    public static readonly SKColor Sky = Of((Color32)Palette.Sky), Orange = Of((Color32)Palette.Orange);

    /// <summary>Soft shadows under everything; the wooden rim of cream plates; dark pills.</summary>
    public static readonly SKColor Dusk = Of("5A3F4E"), Wood = Of("E0BC95"), Dark = Of("54404E");

    public static SKColor Of(string hex) => SKColor.Parse(hex);

    static SKColor Of(Color32 color) => new(color.R, color.G, color.B, color.A);

    public static SKColor Shade(this SKColor color, float by) =>
        new(Byte(color.Red * by), Byte(color.Green * by), Byte(color.Blue * by), color.Alpha);

    public static SKColor Mix(this SKColor color, SKColor other, float part) =>
        new(Mix(color.Red, other.Red, part), Mix(color.Green, other.Green, part), Mix(color.Blue, other.Blue, part),
            Mix(color.Alpha, other.Alpha, part));

    public static SKColor Fade(this SKColor color, float alpha) => color.WithAlpha(Byte(255 * alpha));

    public static bool Dim(this SKColor color) => 0.3f * color.Red + 0.59f * color.Green + 0.11f * color.Blue < 127;

    /// <summary>The darker foot of a coloured disc: same hue, fuller and darker; greys and creams get a warm wooden one.</summary>
    public static SKColor Foot(this SKColor color)
    {
        color.ToHsv(out var hue, out var saturation, out var value);
        return saturation < 20
            ? SKColor.FromHsv(30, Max(saturation, 34), value * 0.8f)
            : SKColor.FromHsv(hue, Min(100, saturation * 1.12f + 6), value * 0.7f);
    }

    static byte Mix(byte from, byte to, float part) => Byte(from + (to - from) * part);

    static byte Byte(float value) => (byte)Math.Clamp(Round(value), 0, 255);
}
