/*
 * Keeps a colour as four floats, read from hex text or converted from and to the bytes of
 * `Color32`. Mixing and multiplying work on the stored numbers as they are; only `Linear` undoes
 * the sRGB curve. Channels are clamped only in the cast to `Color32`, so until then they may leave
 * 0 to 1.
 */
using System.Globalization;

namespace Engine;

/// <summary>A colour in sRGB, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);

    /// <summary>Reads a colour such as "#FFC8A2" or "FFC8A2", or one with two more digits of alpha.</summary>
    public static Color Hex(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        // Six or seven digits give alpha 1, a seventh being ignored; fewer than six throw.
        return new(Part(digits), Part(digits[2..]), Part(digits[4..]), digits.Length >= 8 ? Part(digits[6..]) : 1);

        static float Part(ReadOnlySpan<char> digits) =>
            byte.Parse(digits[..2], NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;
    }

    public static Color Lerp(Color from, Color to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);
    }

    public Color With(float alpha) => this with { A = alpha };

    /// <summary>The same colour in linear light; alpha stays.</summary>
    public Color Linear() => new(ToLinear(R), ToLinear(G), ToLinear(B), A);

    public static Color operator *(Color one, Color other) => new(one.R * other.R, one.G * other.G, one.B * other.B, one.A * other.A);
    /// <summary>
    /// Scales alpha along with the rest.
    /// </summary>
    public static Color operator *(Color color, float by) => new(color.R * by, color.G * by, color.B * by, color.A * by);

    public static implicit operator Color(Color32 color) => new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);

    public static explicit operator Color32(Color color) => new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

    static float ToLinear(float value) => value <= 0.04045f ? value / 12.92f : MathF.Pow((value + 0.055f) / 1.055f, 2.4f);

    /// <summary>
    /// The cast cuts off decimals, so adding 0.5 rounds to the nearest: 0.5 becomes 127.5, then
    /// 128.
    /// </summary>
    static byte ToByte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
