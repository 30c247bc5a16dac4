namespace Engine;

public static class Lighting
{
    public static Light? Sun { get; set; } = default!;
    public static Color Sky { get; set; } = default!;
    public static Color Equator { get; set; } = default!;
    public static Color Ground { get; set; } = default!;
    public static bool Fog { get; set; } = default!;
    public static Color FogColor { get; set; } = default!;
    public static float FogStart { get; set; } = default!;
    public static float FogEnd { get; set; } = default!;
    public static float Night { get; set; } = default!;
    public static float ShopNight { get; set; } = default!;
    public static Color StreetTint { get; set; } = default!;
    public static Color SunLight { get; set; } = default!;
}
