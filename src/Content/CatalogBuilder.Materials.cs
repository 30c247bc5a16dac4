/*
 * Makes the materials, shadow textures, floor quad and lettering while the catalogue is being
 * built. AddMaterials runs right after the data files are read and before the studio is made. Both
 * shadows come from Shadow and differ in how they measure the distance from the middle.
 */
namespace Pennyway.Content;

// Adds the paints and panes that everything in the shop shares.
static partial class CatalogBuilder
{
    const int ShadowSize = 64;                                            // pixels

    static void AddMaterials(ShopCatalog catalog)
    {
        catalog.Toon = new("Toon", Look.Toon);
        catalog.Glass = new("Glass", Look.Glass) { Tint = Color.Hex("#D1EBFA") with { A = 0.09f }, TwoSided = true };
        catalog.AuthoredCoolerGlass = new("CoolerGlass", Look.Glass) { Tint = Color.Hex("#D1EBFA") with { A = 0.07f }, TwoSided = true };
        catalog.ShadowRound = Shadow("ShadowRound", (x, y) => Sqrt(x * x + y * y));
        // The fifth powers make a square with rounded corners: (0.5, 0.5) lies 0.57 out here, but
        // 0.71 out in the round shadow.
        catalog.ShadowRect = Shadow("ShadowRect", (x, y) => Pow(Pow(Abs(x), 5) + Pow(Abs(y), 5), 0.2f));
        catalog.FlatQuad = Quad();
        catalog.Font = Assets.Get<Font>("Inter");
        (catalog.Painted, catalog.PaintedPlain) =
            (Lettering.Painted("Painted", dotted: true), Lettering.Painted("PaintedPlain", dotted: false));
        // Letters that the painted faces lack come from Font, so that must be set before this
        // loop.
        foreach (var face in (Font[])[catalog.Painted, catalog.PaintedPlain]) face.Fallbacks.Add(catalog.Font!);
    }

    // Dark as far as the thing itself stands, gone at the rim; `away` measures how far out a point lies.
    static Material Shadow(string name, Func<float, float, float> away)
    {
        var pixels = new Color32[ShadowSize * ShadowSize];
        for (int i = 0; i < pixels.Length; i++)
        {
            float x = (i % ShadowSize + 0.5f) / ShadowSize * 2 - 1, y = (i / ShadowSize + 0.5f) / ShadowSize * 2 - 1;
            // Full up to 0.52 and nothing from 0.98 on; 0.75 gives gone 0.5 and dark 0.35. The
            // outermost pixels lie at least 0.984 out, so the texture's border is clear and shows
            // no edge.
            float gone = Math.Clamp((away(x, y) - 0.52f) / 0.46f, 0, 1), dark = (1 - gone) * (1 - gone) * (1 + 0.8f * gone);
            // White everywhere: just the alpha varies, and Tint gives the colour.
            pixels[i] = new(255, 255, 255, (byte)(dark * 255));
        }
        return new(name, Look.Shade) { Map = new Texture(ShadowSize, ShadowSize, pixels) { Name = name }, Tint = Geo.SoftShade };
    }

    // A square metre of floor.
    static Mesh Quad() => new("FlatQuad")
    {
        Positions = [new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f), new(0.5f, 0, 0.5f), new(0.5f, 0, -0.5f)],
        Normals = [Up, Up, Up, Up],
        Colors = [Color.White, Color.White, Color.White, Color.White],
        Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Triangles = [[0, 1, 2, 0, 2, 3]],
        Bounds = new(default, new(1, 0, 1)),
    };
}
