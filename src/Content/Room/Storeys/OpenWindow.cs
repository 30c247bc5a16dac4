/*
 * Draws a window wall that is looked at from the negative z side. Build fills one Layers with
 * wall, frame, rod and sill, passes that paint through Lamplit and bakes it; the curtains and the
 * cat become nodes of their own, because they move. Sill sets its things out along x, each on a
 * soft shadow, and also lays the shadow for the cat that Build places.
 */
namespace Pennyway.Content;

/// <summary>The big window from close by, wide open: curtains in the draught, and a sill on which somebody sleeps.
/// Its middle is x 0, its sill y 0.</summary>
static class OpenWindow
{
    const float HalfWidth = 1.2f;                                         // metres
    const float Height = 1.32f;
    const float WallBeyond = 3.2f;                                        // that the wall goes on to either side
    const float Lamplight = 0.55f;                                        // from the room behind, once it gets dark outside
    const float RodZ = -0.24f;                                            // the curtains hang before the flowers
    static readonly Vector3 lamp = Vector3.Normalize(new(-0.55f, 0.65f, -0.5f));      // over the left shoulder of whoever looks out

    public static Node Build(Node parent, ShopCatalog catalog)
    {
        var to = new Layers(catalog);
        var g = to.Solid;
        g.Color("F9E3C2");
        // Four panes leave the opening free without overlapping: the outer two run the full
        // height, from -1 to 2.32, and the others fill in only between x -1.2 and 1.2.
        foreach (var (x0, x1, y0, y1) in ((float, float, float, float)[])
        [
            (-HalfWidth - WallBeyond, -HalfWidth, -1, Height + 1), (HalfWidth, HalfWidth + WallBeyond, -1, Height + 1),
            (-HalfWidth, HalfWidth, Height, Height + 1), (-HalfWidth, HalfWidth, -1, 0),
        ])
            g.Pane(x0, x1, y0, y1, 0);
        g.Color("3F8F8B");
        foreach (float side in Sides) g.Box(side * (HalfWidth + 0.02f), Height / 2, 0.03f, 0.11f, Height, 0.18f, 0.015f);
        g.Box(0, Height + 0.03f, 0.03f, 2 * HalfWidth + 0.15f, 0.11f, 0.18f, 0.015f);
        foreach (float side in Sides)                              // the sash it closes with, and a line of light paint
        {
            g.Color("FFF3DC").Box(side * (HalfWidth - 0.04f), Height / 2, 0.045f, 0.012f, Height, 0.07f, 0.004f);
            g.Color("6DB3AA").Box(side * (HalfWidth - 0.037f), Height / 2, -0.045f, 0.008f, Height, 0.016f);
        }
        g.Color("8A6A4C").Tube(new(-HalfWidth - 0.25f, Height + 0.13f, RodZ), new(HalfWidth + 0.25f, Height + 0.13f, RodZ), 0.022f, 8);
        foreach (float side in Sides) g.Color("F2C25C").Ball(side * (HalfWidth + 0.27f), Height + 0.13f, RodZ, 0.04f);
        Sill(to);
        // Comes after Sill and before Bake, as it works on what g already holds.
        Lamplit(g);
        to.Bake("OpenWindow", parent, 1000);

        foreach (float side in Sides)
        {
            // The node sits on the rod and the cloth is drawn downwards from it, so that Sways
            // swings the curtain from where it hangs.
            var curtain = new Node("Curtain", parent) { LocalPosition = new(side * (HalfWidth + 0.03f), Height + 0.13f, RodZ) };
            // The side belongs in the name because the two cloths are mirror images, not one shape
            // used twice.
            Geo.Shared("WindowCurtain" + side, curtain, default, new(catalog.Toon), cloth =>
            {
                cloth.Color("FFEACB");
                cloth.Drape(side * 0.06f, side * -0.56f, -Height - 0.06f, 0.01f, 0, 4, 0.07f, cloth.Skin!, -0.85f,
                    0.42f, stripe: Color.Hex("F4B9A2"));
                // The band that gathers the cloth sits at -0.85, the height also given to Drape;
                // move both together.
                cloth.Color("F0806C").Box(side * -0.07f, -0.85f, -0.03f, 0.27f, 0.05f, 0.1f, 0.012f);
                Lamplit(cloth);
            });
            curtain.Add(new Sways { Degrees = new(2.2f, side * 3, side * 1.2f), Seconds = 4.6f });
        }
        var cat = new Node("Sleeper", parent) { LocalPosition = new(0.62f, 0, 0.02f) };
        Props.NeighboursCat(cat, catalog, 10, close: true, Lamplit);
        cat.Add(new Sways { Swell = 0.035f, Seconds = 3.4f });
        return parent;
    }

    /// <summary>
    /// The light a surface keeps goes into its paint's alpha. Facing the lamp squarely gives 0.55 *
    /// 1.35 = 0.74; below a dot product of about 0.13 the floor of 0.7 takes over, so that surfaces
    /// turned away still get 0.385.
    /// </summary>
    static void Lamplit(Geo g) => g.Tinge(static (_, facing, paint) =>
        paint with { A = Bloom.Keep(paint, Lamplight * Max(0.7f, 0.6f + 0.75f * Vector3.Dot(facing, lamp))) });

    // Geraniums, tea, and a simit with one bite left.
    static void Sill(Layers to)
    {
        var g = to.Solid;
        g.Color("E3B27C").Box(0, -0.025f, 0, 2 * HalfWidth + 0.3f, 0.05f, 0.36f, 0.014f);
        g.Color("C58F5A");
        foreach (float z in (float[])[-0.07f, 0.05f]) g.Tile(-HalfWidth, HalfWidth, z, z + 0.006f, 0.001f);
        foreach (var (x, size, bloom) in ((float, float, string)[])
        [
            (-1.02f, 0.95f, "F0637A"), (-0.78f, 0.72f, "FFD65C"), (1.04f, 0.95f, "F0806C"),
        ])
        {
            Under(x, 0.13f * size);
            Props.Pot(g, new(x, 0, -0.005f), size, bloom, close: true);
        }
        Under(-0.44f, 0.1f);
        Props.TeaGlass(g, new(-0.44f, 0, 0));
        Under(-0.2f, 0.13f);
        g.Color("FFFDF7").Lathe(new(-0.2f, 0, 0), [0.05f, 0, 0.098f, 0.014f, 0.092f, 0.017f, 0, 0.008f], 24);
        const float breadThickness = 0.0175f;                             // its thickness
        // One step of Ring is a twelfth of a turn, so nine points 1.15 apart end at 9.2, or 276
        // degrees, and leave the bite open.
        Vector3[] simit = [.. Enumerable.Range(0, 9).Select(i => Ring(i * 1.15f))];
        // The thickness serves as a radius here and in the two balls that close the ends, so the
        // bread is 0.035 across.
        g.Color("D08C45").Bent(breadThickness, 8, breadThickness, simit);
        g.Color("F7DDAE").Ball(simit[0], new(breadThickness), 0);         // where it was bitten off
        g.Ball(simit[^1], new(breadThickness), 0);
        g.Color("FFF0CF");
        // Sesame along the top of the bread; the last seed is at 19.5 * 0.46 = 8.97, short of the
        // bitten end at 9.2.
        for (int i = 0; i < 20; i++) g.Ball(Ring((i + 0.5f) * 0.46f) + V(0, breadThickness, 0), new(0.005f, 0.003f, 0.005f), 0);
        // For the cat: the x must match that of the Sleeper node in Build.
        Under(0.62f, 0.25f);

        void Under(float x, float size) =>
            to.Shadow(new(x, 0.004f, 0), new(size, 0, 0), new(0, 0, size * 0.7f), Up, 0.7f, 12, little: true);
        static Vector3 Ring(float i)
        {
            var (sin, cos) = SinCos(i * PI / 6);
            return new(-0.2f + 0.052f * cos, 0.03f, 0.052f * sin);
        }
    }
}
