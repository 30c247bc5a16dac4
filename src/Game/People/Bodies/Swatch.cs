namespace Pennyway;

/// <summary>A colour of the characters' palette: a column, and the rows from its dark to its light end.</summary>
public readonly struct Swatch(byte x, byte dark, byte light) : IEquatable<Swatch>
{
    const float Size = 128;

    readonly byte x = x, dark = dark, light = light;
    readonly bool set = true;

    /// <summary>Whether the swatch is a colour at all. The default is none: what it should dye keeps its own.</summary>
    public bool IsSet => set;

    /// <summary>Where the palette has it, from 0 in the shade to 1 in the light.</summary>
    public Vector2 At(float t) => new((x + 0.5f) / Size, (dark + (light - dark) * Math.Clamp(t, 0, 1) + 0.5f) / Size);

    public bool Equals(Swatch other) => x == other.x && dark == other.dark && light == other.light && set == other.set;
    public override bool Equals(object? other) => other is Swatch swatch && Equals(swatch);
    public override int GetHashCode() => x << 16 | (set ? 1 : 0) << 24 | dark << 8 | light;
    public static bool operator ==(Swatch one, Swatch other) => one.Equals(other);
    public static bool operator !=(Swatch one, Swatch other) => !one.Equals(other);

    public static readonly Swatch Green = new(97, 46, 78);
    public static readonly Swatch Red = new(117, 46, 78);
    public static readonly Swatch Teal = new(121, 44, 78);
    public static readonly Swatch SkyBlue = new(77, 42, 78);
    public static readonly Swatch Denim = new(81, 40, 64);
    public static readonly Swatch Ivory = new(117, 4, 38);
    public static readonly Swatch Pearl = new(125, 8, 38);
    public static readonly Swatch Cream = new(113, 4, 38);
    public static readonly Swatch Navy = new(45, 4, 38);
    public static readonly Swatch Gold = new(61, 4, 38);
    public static readonly Swatch Brown = new(77, 4, 38);
    public static readonly Swatch Lilac = new(3, 99, 102);
    public static readonly Swatch Orange = new(69, 42, 78);
    public static readonly Swatch Pink = new(29, 4, 38);
    public static readonly Swatch Blue = new(53, 4, 38);
    public static readonly Swatch Purple = new(37, 4, 38);
    public static readonly Swatch Emerald = new(101, 42, 78);
    public static readonly Swatch Lime = new(109, 42, 78);
    public static readonly Swatch Aqua = new(125, 42, 78);
    public static readonly Swatch Plum = new(73, 42, 78);
    public static readonly Swatch Slate = new(85, 42, 78);
    public static readonly Swatch Black = new(121, 4, 38);
    public static readonly Swatch Sand = new(69, 4, 38);
    public static readonly Swatch Caramel = new(93, 4, 38);
}
