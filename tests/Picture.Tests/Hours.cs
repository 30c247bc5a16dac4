/*
 * Sets the scene's sun and the static Lighting values from a table keyed by hour. Set overwrites
 * them in place, so they stay until the next call or another writer changes them.
 */
namespace Pennyway.Pictures;

/// <summary>The light of four hours as the shop sets it, for pictures that need no shop.</summary>
static class Hours
{
    static readonly Dictionary<float, (string Sun, float Strength, string Sky, string Equator, string Ground, string Street, string Horizon, float Night, float ShopNight)> all = new()
    {
        [9] = ("#FFE8CF", 0.78f, "#8A98AC", "#ACA195", "#665E57", "#FFF4E8", "#E6F0F4", 0, 0),
        [12.5f] = ("#FFF7EC", 0.82f, "#90A0B2", "#AFAAA2", "#6E675F", "#FFFFFF", "#DDEFFA", 0, 0),
        [16.5f] = ("#FFE4C4", 0.80f, "#9094A6", "#B8A596", "#6A5D51", "#FFE8CC", "#FDE0BC", 0.05f, 0.05f),
        [20.75f] = ("#FFE5C6", 0.78f, "#A89E99", "#BDA894", "#76675C", "#8C8EBE", "#7D6C9F", 1, 1),    // lamps on
    };

    internal static void Set(float hour)
    {
        // Only the four listed hours work; there is no blending between them, and another one,
        // such as 10, throws KeyNotFoundException.
        var light = all[hour];
        // Reuses the first light, so a second call adds no second sun.
        var sun = World.First<Light>() ?? new Node("Sun").Add(new Light());
        (sun.Color, sun.Intensity, Lighting.Sun) = (Color.Hex(light.Sun), light.Strength, sun);
        (Lighting.Sky, Lighting.Equator, Lighting.Ground) = (Color.Hex(light.Sky), Color.Hex(light.Equator), Color.Hex(light.Ground));
        (Lighting.StreetTint, Lighting.Night, Lighting.ShopNight) = (Color.Hex(light.Street), light.Night, light.ShopNight);
        (Lighting.Fog, Lighting.FogColor) = (true, Color.Hex(light.Horizon));
    }
}
