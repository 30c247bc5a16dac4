/*
 * Makes the decorations on sale, each under a root node of its own that starts switched off, and
 * lists them in a ShopDecor together with an icon and, for some, the thing whose place they take.
 * Build walks one table: each entry's method draws into fresh Layers, which are baked under the
 * root. The drawing methods work in the scene's own coordinates and know nothing of the roots.
 */
namespace Pennyway.Content;

/// <summary>The six decorations a player can buy. They stand ready and hidden.</summary>
sealed class BoughtDecor(ScenePlot plot) : ScenePart(plot)
{
    /// <summary>
    /// Call this after the other three parts have been built: their nodes are read here and now,
    /// and Forecourt's Geraniums and Bicycle, for instance, are null until its own Build has run.
    /// </summary>
    public void Build(WallDecor wall, GlazedFront front, Forecourt outside)
    {
        var decor = shop.Add(new ShopDecor());
        (string Id, Vector3 At, Action<Layers> Build)[] pieces =
        [
            ("window_flowers", new((FrontFrom + FrontTo) / 2, 0.75f, 0.24f), to =>
            {
                WindowBox(to.Solid, FrontFrom + 0.12f, DoorFrom - 0.1f);
                WindowBox(to.Solid, DoorTo + 0.1f, FrontTo - 0.12f);
            }),
            ("string_lights", new(2.8f, 2.5f, -0.28f), StringLights), ("flower_buckets", new(-4.13f, 0, 0.65f), FlowerBuckets),
            ("rug", new(0.9f, 0, -1.75f), Kilim),
            ("hanging_plants", new(-1.6f, 1.8f, -0.12f), TrailingPots), ("bench", new(-5.25f, 0, 0.55f), to => Bench(to, -5.25f, 0.55f)),
        ];
        foreach (var (id, at, build) in pieces)
        {
            var root = new Node("Decor_" + id, shop) { Position = at };          // where the camera looks for it, and where it grows from
            var layers = new Layers(catalog);
            build(layers);
            // The shapes are drawn at their full coordinates, so Body is set back by what the root
            // was moved. The rug, drawn around (0.9, 0, -1.75), gets a Body at (-0.9, 0, 1.75) and
            // ends up where it was drawn.
            layers.Bake(id, new Node("Body", root) { LocalPosition = -at }, 100);
            root.Active = false;
            // The id also picks the icon and the node that makes way. An id the switch doesn't
            // know falls through to null without a word, so rename it in both places.
            decor.Pieces.Add(new(id, root, catalog.Icon("decor_" + id), id switch
            {
                "rug" => wall.PlainRug,
                "flower_buckets" => outside.Geraniums,
                "hanging_plants" => front.Peppers,
                "bench" => outside.Bicycle,
                _ => null,
            }));
        }
    }

    /// <summary>
    /// Here b has to lie to the right of a, since b - a is the width; the flowers keep 0.05 clear
    /// of either end.
    /// </summary>
    static void WindowBox(Geo g, float a, float b)
    {
        g.Color("B97A48").Box((a + b) / 2, 0.44f, 0.24f, b - a, 0.16f, 0.2f, 0.02f);
        Props.Flowers(g, a + 0.05f, b - 0.05f, 0.55f, 0.24f, 3, 1.1f, 1, through: true);
    }

    // Large amber bulbs in green sockets, on a wire that sags above the shelves: nobody takes them for the paper lanterns on the wall.
    static void StringLights(Layers to)
    {
        const int bulbs = 15, wires = 30, swags = 3;
        const float from = 0.1f;                                          // metres
        const float till = 5.5f;
        const float height = 2.62f;
        const float sag = 0.24f;
        var g = to.Solid;
        // Thirty pieces over three swags make ten to a swag, so the sharp points at 1/3 and 2/3
        // fall on joints. Keep wires a multiple of swags, or a piece cuts the corner.
        for (int i = 0; i < wires; i++) g.Color("4F6A5C").Tube(At((float)i / wires), At((i + 1f) / wires), 0.008f, 4);
        for (int i = 0; i < bulbs; i++)
        {
            // The half step keeps bulbs off the points where the wire is held: with five to a
            // swag, the third (i = 2) is at 2.5 / 15 = 1/6, the lowest point of the first swag.
            var hangs = At((i + 0.5f) / bulbs);
            g.Color("4F6A5C").Tube(hangs, hangs - V(0, 0.045f, 0), 0.02f, 8);
            var bulb = hangs - V(0, 0.1f, 0);
            g.Shining("FFAE4A", 0.35f, light => light.Ball(bulb, new(0.052f, 0.066f, 0.052f), 2));
            // An offset of 0.06 brings the glow just clear of the bulb, whose radius is 0.052.
            to.Glow(bulb - V(0, 0, 0.06f), new(0.24f, 0, 0), new(0, 0.24f, 0), Ahead, "FFA050", 0.3f, 10);
        }

        // The absolute value turns every half wave downwards, so the wire touches its full height
        // at 0, 1/3, 2/3 and 1 and hangs 0.24 lower midway.
        static Vector3 At(float along) => new(from + (till - from) * along, height - sag * Abs(Sin(along * swags * PI)), -0.28f);
    }

    static void FlowerBuckets(Layers to)
    {
        foreach (var (x, z, bloom) in ((float, float, string)[])
        [
            (-3.95f, 0.5f, "F0637A"), (-4.32f, 0.56f, "FFFDF7"), (-4.12f, 0.8f, "B39AE6"),
        ])
        {
            to.OnFloor(x, z, 0.42f, 0.4f, 0.6f);
            var g = to.Solid;
            g.Color("A9DACF").Lathe(new(x, 0, z), [0.11f, 0, 0.15f, 0.27f, 0.155f, 0.28f, 0.14f, 0.27f], 12);
            g.Color(new Color(0.42f, 0.66f, 0.38f)).Ball(new(x, 0.32f, z), new(0.17f, 0.1f, 0.16f), 1, 0.3f);
            g.Blooming = true;
            for (int i = 0; i < 9; i++)
            {
                var (sin, cos) = SinCos(i * 2.4f);
                // Steps of 2.4 radians with a square root for the distance spread nine blossoms
                // evenly: the first in the middle, the last 0.14 out and 0.07 lower.
                float reach = 0.14f * Sqrt(i / 8f);
                g.Color(i % 4 == 3 ? "FFD65C" : bloom);
                g.Ball(new(x + cos * reach, 0.45f - reach * 0.5f, z + sin * reach), new(0.045f, 0.045f, 0.045f), 1);
            }
            // The same Geo draws the next bucket, which must not start out as blossom.
            g.Blooming = false;
        }
    }

    static void Kilim(Layers to)
    {
        var g = to.Solid;
        const float x = 0.9f, z = -1.75f;
        to.OnFloor(x, z, 1.62f, 1, 0.4f);
        g.Color("E4574A").Box(x, 0.006f, z, 1.5f, 0.012f, 0.9f, 0.004f);
        // Each sheet lies a little higher than the last, with tops at 0.012, 0.014 and 0.0155 and
        // the diamonds at 0.017 and 0.019, so none sinks into the one below.
        g.Color("34466F").Box(x, 0.0125f, z, 1.34f, 0.003f, 0.76f);
        g.Color("FBEFD9").Box(x, 0.014f, z, 1.24f, 0.003f, 0.66f);
        string[] paints = ["E4574A", "3F7FC8", "F2B441"];
        for (int i = 0; i < 3; i++)
        {
            float at = x - 0.4f + i * 0.4f;
            g.Color(paints[i]).Lying(0.017f, [at - 0.17f, z, at, z + 0.27f, at + 0.17f, z, at, z - 0.27f]);
            g.Color("FBEFD9").Lying(0.019f, [at - 0.07f, z, at, z + 0.11f, at + 0.07f, z, at, z - 0.11f]);
        }
        g.Color("FBEFD9");
        // The fringe starts at 0.745 from the middle and the cloth ends at 0.75, so the threads
        // are tucked in.
        for (int i = 0; i < 12; i++) foreach (float side in Sides)
            g.Box(x + side * 0.78f, 0.006f, z - 0.4f + i * 0.073f, 0.07f, 0.006f, 0.02f);
    }

    static void TrailingPots(Layers to)
    {
        var g = to.Solid;
        // at the outer edges of the panes: the door stays clear
        foreach (var (x, y, bloom) in ((float, float, string)[])[(-3.38f, 1.74f, "F0637A"), (-0.22f, 1.7f, "FFC83D")])
        {
            foreach (float side in Sides)
                g.Color("8C5A3C").Tube(new(x, 2.22f, -0.12f), new(x + side * 0.09f, y + 0.12f, -0.12f), 0.005f, 3);
            WallDecor.Trailing(g, new(x, y, -0.12f), bloom);
        }
    }

    static void Bench(Layers to, float x, float z)
    {
        var g = to.Solid;
        to.OnFloor(x, z, 1.6f, 0.7f, 0.6f);
        g.Color("D9A066");
        // Slats 0.11 deep at steps of 0.13 leave gaps of 0.02.
        for (int i = 0; i < 3; i++) g.Box(x, 0.44f, z - 0.12f + i * 0.13f, 1.3f, 0.035f, 0.11f, 0.01f);
        g.Box(x, 0.72f, z - 0.2f, 1.3f, 0.11f, 0.035f, 0.01f);
        g.Box(x, 0.88f, z - 0.2f, 1.3f, 0.11f, 0.035f, 0.01f);
        g.Color("3F6F73");
        foreach (float side in Sides)
        {
            g.Box(x + side * 0.55f, 0.22f, z + 0.1f, 0.05f, 0.44f, 0.05f);
            g.Box(x + side * 0.55f, 0.47f, z - 0.2f, 0.05f, 0.94f, 0.05f);
        }
        // The seat's top is at 0.4575 and this slab's underside at 0.458, so it rests on the
        // slats; raise both boxes if the seat goes up.
        g.Color("FFFDF7").Box(x + 0.3f, 0.468f, z + 0.02f, 0.26f, 0.02f, 0.2f, 0, 14);
        g.Color("8A8078").Box(x + 0.3f, 0.48f, z + 0.02f, 0.2f, 0.003f, 0.03f, 0, 14);
    }
}
