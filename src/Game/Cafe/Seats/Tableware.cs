using static System.MathF;

namespace Pennyway;

/// <summary>What stands and lies on a café table: clean plates, one before a guest, crumbs after one.</summary>
public static class Tableware
{
    public const float PlateScale = 1.2f;
    const float LiesLowerBy = 0.002f;                                     // metres by which a laid plate lies lower than a guest's

    /// <summary>A plate, of few triangles. It has no coarser version: its corners would show from where the café is seen.</summary>
    public static Node Plate(Node parent, ShopCatalog catalog) => Geo.Shared("cafe_plate", parent, g =>
    {
        g.Skin = new(catalog.Toon);
        Plate(g, default, 1);
    });

    static void Plate(Geo g, Vector3 at, float size)
    {
        g.Color("4FAFA6").Lathe(at, [0.086f * size, 0.016f * size, 0.066f * size, 0.0115f * size], 12);
        g.Color("C9ECE4").Lathe(at, [0.0665f * size, 0.0117f * size, 0.05f * size, 0.008f * size, 0, 0.008f * size], 12);
    }

    /// <summary>Lays a place for whoever comes next; a guest's own plate covers it.</summary>
    public static void Laid(Geo g, Vector3 at) => Plate(g, at - new Vector3(0, LiesLowerBy, 0), 0.9f * PlateScale);

    /// <summary>What is left behind on the plate: crumbs, a napkin in a ball.</summary>
    public static Node Mess(Node parent, ShopCatalog catalog) => Geo.Shared("cafe_mess", parent, g =>
    {
        g.Skin = new(catalog.Toon);
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            var (r, far) = (0.009f + 0.003f * (i % 3), 0.014f + 0.009f * i);
            var high = r * 0.6f + (far < 0.06f ? 0.009f : 0.002f);
            g.Color(i % 2 == 0 ? "D9964A" : "F0CE93").Ball(new(cos * far, high, sin * far), new(r, r * 0.7f, r), 0);
        }
        g.Color("FBEFD9").Ball(new(-0.02f, 0.026f, 0.012f), new(0.04f, 0.026f, 0.034f), 1, 0.35f);
        g.Color("F7A3B5").Ball(new(-0.012f, 0.038f, -0.004f), new(0.022f, 0.016f, 0.02f), 1, 0.3f);
    });
}
