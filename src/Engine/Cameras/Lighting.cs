namespace Engine;

/// <summary>The light of the hour. Written every frame, read when a camera draws.</summary>
public static class Lighting
{
    public static Light? Sun { get; set; }
    public static Color Sky { get; set; }
    public static Color Equator { get; set; }
    public static Color Ground { get; set; }
    public static bool Fog { get; set; }
    public static Color FogColor { get; set; }
    public static float FogStart { get; set; }
    public static float FogEnd { get; set; }
    /// <summary>How many metres away the room begins to fade behind the person in a close-up.</summary>
    public static float VeilStart { get; set; }
    /// <summary>How far the room fades behind the person in a close-up, from 0 to 1.</summary>
    public static float Veil { get; set; }
    /// <summary>How dark it is outside: 0 by day, 1 when the street is dark.</summary>
    public static float Night { get; set; }
    /// <summary>How far the shop's own lamps are on.</summary>
    public static float ShopNight { get; set; }
    public static Color StreetTint { get; set; }
    /// <summary>The least glow of a lit window. How much more glow a window has tells when its light comes on.</summary>
    public const float FirstWindow = 4;
    /// <summary>Colour and strength of the sun's patches and beams.</summary>
    public static Color SunLight { get; set; }
    /// <summary>What the eye makes of the hour: a factor on the sun.</summary>
    public static Vector3 SunTone { get; set; }
    /// <summary>What the eye makes of the hour: a factor on the light of the air.</summary>
    public static Vector3 AirTone { get; set; }
    /// <summary>What the eye makes of the hour: a factor on everything in the street.</summary>
    public static Vector3 StreetTone { get; set; }
    /// <summary>What the eye makes of the hour: a factor on the shop's own lamps.</summary>
    public static float LampTone { get; set; }
    /// <summary>What is left of the colours of signs at the room's wall.</summary>
    public static Color Paint { get; set; }

    static Lighting() => Reset();

    /// <summary>The strength of a lit window out in the street.
    /// They come on one by one as it gets dark, from 0, the first, to 1, the last.</summary>
    public static float Window(float turn) => FirstWindow + MathF.Round((0.2f + 0.56f * turn) * 256) / 256;

    /// <summary>How a plain colour looks so many metres away: it steps back with the lit things around it.</summary>
    internal static Color Veiled(Color color, float away)
    {
        float part = Veil * Maths.Smooth((away - VeilStart) / 1.2f);
        return new(Mix(color.R, FogColor.R), Mix(color.G, FogColor.G), Mix(color.B, FogColor.B), color.A);

        float Mix(float own, float air) => MathF.Sqrt(own * own * (1 - part) + air * air * part);     // squares are nearly linear light
    }

    /// <summary>Sets the light of ten in the morning, which stays until somebody says otherwise.</summary>
    internal static void Reset()
    {
        Sun = null;
        Sky = Color.Hex("#8B9AAE");
        Equator = Color.Hex("#ADA497");
        Ground = Color.Hex("#68605A");
        Fog = false;
        FogColor = Color.Hex("#CDE4F3");
        (FogStart, FogEnd) = (16, 70);
        (VeilStart, Veil) = (0, 0);
        Night = ShopNight = 0;
        StreetTint = Color.Hex("#FFF8EF");
        SunLight = new(0.3f, 0.28f, 0.25f, 0.3f);
        SunTone = AirTone = StreetTone = Vector3.One;
        LampTone = 1;
        Paint = Color.White;
    }
}
