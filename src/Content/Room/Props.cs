/*
 * Models small decorations out of simple shapes. Most methods append to the Geo they are handed
 * and return nothing, so the caller decides when that mesh is finished. A colour set on the Geo
 * holds for the shapes after it, which makes the order of calls matter. ClockHands and
 * NeighboursCat instead hang nodes with components under a given node. TeaGlass builds on Saucer,
 * Pot on Foliage and NeighboursCat on SleepingCat, and `close` switches to finer shapes where a
 * prop offers it.
 */
namespace Pennyway.Content;

/// <summary>Small things that stand, hang and lie about in shop and street.</summary>
static class Props
{
    /// <summary>The greens of leaves, to be used by turns.</summary>
    public static readonly string[] Greens = ["7DBB6C", "5FA35B", "8CC66C"], DarkGreens = ["5FA35B", "4C8F57", "7DBB6C"];

    public static void Peppers(Geo g, float x, float top, float z)
    {
        g.Color("8C5A3C").Tube(new(x, top, z), new(x, top - 0.54f, z), 0.005f, 3);
        // The last pepper hangs 0.08 + 8 * 0.055 = 0.52 below the top, just short of the string's
        // end at 0.54.
        for (int i = 0; i < 9; i++)
        {
            // Even i gives -1 and odd i gives 1, so the peppers lean left and right by turns.
            int side = i % 2 * 2 - 1;
            g.Color(i % 3 == 1 ? "D93F35" : "E4574A");
            var pepper = V(x + side * 0.028f, top - 0.08f - i * 0.055f, z);
            g.Ball(pepper, new(0.022f, 0.045f, 0.022f), 1, 0, Maths.Euler(0, 0, side * 34.4f));
        }
    }

    /// <summary>Hour and minute hand on a dial, by their lengths.
    /// Their own x axes point into the wall, so that they turn the way clocks do.</summary>
    public static void ClockHands(Node dial, ShopCatalog catalog, float hour, float minute)
    {
        var mount = new Node("Mount", dial) { LocalRotation = Maths.Euler(0, -90, 0) };
        var clock = dial.Add(new WallClock { HourHand = Hand(hour, 0.011f), MinuteHand = Hand(minute, 0.008f) });
        // A sixth of an hour is ten minutes, so this is ten past ten. It needs the `6f`: 1 / 6 in
        // whole numbers is 0.
        clock.Set(10 + 1 / 6f);                                           // until the light tells: then clocks smile

        Node Hand(float length, float width) => Geo.Shared($"ClockHand{length}", mount, default, new(catalog.Toon),
            hand => hand.Color("5A4650").Tube(default, new(0, length, 0), width, 4));
    }

    public static void TeaGlass(Geo g, Vector3 at)
    {
        Saucer(g, at);
        // Smoothing belongs to the caller's Geo, so it is remembered here and put back before the
        // flat surface of the tea is drawn.
        var round = g.Smoothed;
        g.Smoothed = true;
        // Lifts the glass onto the saucer, whose hollow is about 0.0095 high at the foot's radius
        // of 0.022. `at` is a copy, so the caller's point stays as it was.
        at.Y += 0.01f;
        g.Color("C4472E").Lathe(at, [0.022f, 0, 0.03f, 0.018f, 0.03f, 0.034f, 0.021f, 0.058f, 0.023f, 0.074f, 0.029f, 0.092f], 24);
        g.Color("FBEFD9").Lathe(at, [0.029f, 0.092f, 0.032f, 0.108f, 0.028f, 0.107f, 0.026f, 0.094f], 24);
        g.Smoothed = round;
        g.Color("A83A22").Lathe(at, [0.026f, 0.094f, 0, 0.094f], 24);
    }

    /// <summary>
    /// The profile is pairs of radius and height: out to the rim at 0.06, 0.012 high, then back to
    /// the middle at only 0.008, which makes a shallow dish.
    /// </summary>
    public static void Saucer(Geo g, Vector3 at) => g.Color("FFFDF7").Lathe(at, [0.03f, 0, 0.06f, 0.012f, 0, 0.008f], 28);

    /// <summary>A plant in a pot; with a bloom colour it flowers. `close`: seen from so near that leaves and petals count.</summary>
    public static void Pot(Geo g, Vector3 at, float size, string? bloom = null, string pot = "D9825A", bool close = false)
    {
        g.Color(pot);
        g.Lathe(at, size, size, [0.075f, 0, 0.095f, 0.13f, 0.105f, 0.13f, 0.105f, 0.15f, 0.09f, 0.15f], close ? 20 : 10);
        // The soil starts at radius 0.094, wider than the pot's opening of 0.09, so its edge hides
        // under the rim. Its middle rises to 0.138 + 0.012 = 0.15, level with the rim.
        g.Color("7A5444").Lathe(at with { Y = at.Y + 0.138f * size }, size, size, [0.094f, 0, 0, 0.012f], 10);     // soil
        if (close) Foliage(g, at, size);
        else for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = SinCos(i * 2 * PI / 5);
            // Taken from the plant's place and the leaf's number, so pots in different places
            // differ without a seed being passed in.
            float chance = Hash(at.X * 9 + i, at.Z);
            g.Color(new Color(0.36f + 0.14f * chance, 0.62f + 0.1f * chance, 0.34f));
            g.Ball(at + size * V(cos * 0.075f, 0.2f + 0.05f * chance, sin * 0.07f), size * V(0.085f, 0.085f, 0.08f), 1, 0.25f);
        }
        if (!close)
        {
            g.Color(new Color(0.52f, 0.76f, 0.42f));
            g.Ball(at + V(0, 0.29f * size, 0), size * V(0.09f, 0.08f, 0.09f), 1, 0.25f);
        }
        // Without a bloom colour the loop ends before its first turn.
        for (int i = 0; bloom != null && i < 7; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // The square root spreads the flowers evenly over the disc instead of crowding the
            // middle: i = 0 sits in the centre, i = 6 at 0.09 * size. The farther out, the lower
            // they sit, which rounds the bunch.
            float reach = 0.09f * Sqrt(i / 6f) * size;
            // The sign is taken after g.At is applied, so it depends on where the pot ends up and
            // not on its local z.
            float side = Vector3.Transform(at, g.At).Z > 0 ? 1 : -1;      // the street's look at the street
            var flower = at + V(cos * reach * 1.2f, 0.36f * size - reach * 0.5f, sin * reach + side * 0.035f);
            g.Color(i % 3 == 2 ? "FFFDF7" : bloom);
            if (close) g.Petals(flower, size * 0.05f, new(cos * 0.4f, 0.7f, side), "FFC83D");
            else g.Blossom(flower, size * 0.042f, new(cos * 0.4f, 0.7f, side));
        }
    }

    /// <summary>
    /// Expects a Geo whose Skin is set: the `!` below only quiets the compiler.
    /// </summary>
    static void Foliage(Geo g, Vector3 at, float size)
    {
        g.Color("5E9B57").Ball(at + V(0, 0.21f * size, 0), size * V(0.11f, 0.1f, 0.1f), 3, 0.1f);
        for (int i = 0; i < 26; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // Runs from 0 to exactly 1 over the 26 leaves. The first ones root high and point up
            // (0.9), the last root lower and droop (0.9 - 1.1 = -0.2).
            float low = i / 25f;
            var root = at + size * V(cos * 0.04f, 0.3f - 0.12f * low, sin * 0.04f);
            Vector3 way = Vector3.Normalize(new(cos, 0.9f - 1.1f * low, sin)), up = new(-cos * 0.3f, 1, -sin * 0.3f);
            g.Color(Greens[i % 3]).Leaf(root, way, up, 0.115f * size, 0.08f * size, g.Skin!, 0.02f * size, 0.2f, 5);
        }
    }

    /// <summary>A row of leaves with blooms. `close`: seen from so near that petals count;
    /// `through`: those at the counter see them through a pane.</summary>
    public static void Flowers(Geo g, float a, float b, float y, float z, int seed, float size = 1, int side = -1,
        bool close = false, bool through = false)
    {
        Color leaf = new(0.47f, 0.7f, 0.42f), deep = new(0.28f, 0.52f, 0.32f);
        string[] blooms = ["FF949E", "FFD661", "D6ADFF", "FFFFFF"];
        // One plant about every 0.11 * size: a row of 1 m at size 1 gives 9 + 1 = 10 plants, 0.111
        // apart.
        int count = (int)((b - a) / (0.11f * size)) + 1;
        for (int i = 0; i < count; i++)
        {
            // The Max keeps a row of one plant from dividing by zero; that plant stands at `a`.
            float x = a + (b - a) * i / Math.Max(count - 1, 1), chance = Hash(i + seed, x);
            g.Color(Color.Lerp(leaf, deep, chance));
            g.Ball(new(x, y + chance * 0.02f, z + i % 2 * 0.04f), size * V(0.085f, 0.065f, 0.08f), 1, 0.2f);
            Vector3 bloom = new(x + 0.02f, y + (0.065f + 0.02f * (i % 3)) * size, z + side * 0.055f), facing = new(0, 0.7f, side);
            // `seed` must not be negative, since % keeps the sign and a negative index throws.
            g.Color(blooms[(seed + i) % 4]);
            // Index 1 is the yellow bloom, on which the usual yellow heart would be lost, so it
            // gets a brown one.
            if (close) g.Petals(bloom, size * 0.062f, facing, (seed + i) % 4 == 1 ? "C8643C" : "FFC83D");
            else g.Blossom(bloom, size * 0.046f, facing);
            if (through) g.Petals(bloom - V(0, 0, side * 0.035f), size * 0.055f, new(0, 0, -side), "FFC83D");
        }
    }

    /// <summary>A cat with its eyes shut, which smile from close by.
    /// Only brow and tail are striped: with stripes on its back it would be a loaf of bread.</summary>
    public static void SleepingCat(Geo g, Vector3 at, float yaw, bool close = false, string coat = "EFA968", string stripes = "D3834A")
    {
        int fine = close ? 4 : 2, small = close ? 3 : 1;
        // From here to the end of the method coordinates are the cat's own: the head lies towards
        // -x and the face looks towards -z.
        using var cat = g.Placed(at, new(0, yaw, 0), 1.15f);
        Vector3 head = new(-0.11f, 0.09f, -0.045f);
        g.Color(coat).Ball(new(0.02f, 0.085f, 0.03f), new(0.155f, 0.1f, 0.1f), fine);
        g.Ball(head, new(0.085f, 0.072f, 0.075f), fine);
        if (close) g.Ball(new(0.098f, 0.066f, -0.014f), new(0.076f, 0.068f, 0.07f), small);      // its hip
        foreach (float side in Sides)
        {
            g.Color(coat);
            g.Prism(head.Z - 0.012f, head.Z + 0.022f,
                head.X + side * 0.075f, head.Y + 0.025f, head.X + side * 0.066f, head.Y + 0.115f, head.X + side * 0.018f, head.Y + 0.06f);
            g.Color("F7A3B5");
            // The pink reaches 4 mm farther forward than the ear and ends 1 mm inside it, so it
            // neither floats nor flickers.
            g.Prism(head.Z - 0.016f, head.Z - 0.011f,
                head.X + side * 0.064f, head.Y + 0.045f, head.X + side * 0.06f, head.Y + 0.092f, head.X + side * 0.032f, head.Y + 0.062f);
            g.Color("4A3038");
            if (close) g.Path(0.0028f, 5, Lid(-1), Lid(-0.5f), Lid(0), Lid(0.5f), Lid(1));
            else g.Ball(head + V(side * 0.036f, 0.006f, -0.069f), new(0.0125f, 0.003f, 0.007f));
            g.Color("FFFDF7").Ball(new(-0.09f + side * 0.035f, 0.022f, -0.095f), new(0.026f, 0.022f, 0.04f), small);

            // t runs from -1 to 1 along the lid. The middle is 9 mm higher than the ends, which
            // makes the shut eye smile, and the ends fall back 4 mm to follow the round head.
            Vector3 Lid(float t) =>
                head + V(side * 0.036f + t * 0.0145f, 0.002f + 0.009f * (1 - t * t), -0.0715f + 0.004f * t * t);
        }
        g.Color("FFFDF7").Ball(head + V(0, -0.025f, -0.055f), new(0.042f, 0.028f, 0.03f), small);
        g.Color("E0758A").Ball(head + V(0, -0.013f, -0.086f), new(0.009f, 0.006f, 0.005f), small - 1);
        g.Color(stripes);
        for (int i = -1; i <= 1; i++)
            g.Path(0.006f, 4, Brow(i, -0.9f), Brow(i, -0.45f), Brow(i, 0), Brow(i, 0.45f), Brow(i, i == 0 ? 1 : 0.85f));
        // Up close the tail is 18 balls, striped at i = 3, 8 and 13. From afar 8 tubes do, each
        // reaching 15% into the next so that the bends show no gaps.
        if (close) for (int i = 0; i < 18; i++) g.Color(i % 5 == 3 ? stripes : coat).Ball(Tail(i / 17f), new(0.0215f), 2);
        else for (int i = 0; i < 8; i++) g.Color(i % 2 == 0 ? coat : stripes).Tube(Tail(i / 8f), Tail((i + 1.15f) / 8f), 0.0215f, 8);
        g.Color("FFFDF7").Ball(Tail(1.08f), new(0.0225f), small);

        // Follows the skull from back (negative `down`) to front. Its radii are 3 mm less than the
        // head's, so the stripes lie half sunk in the fur.
        Vector3 Brow(int line, float down) => head + V(line * 0.023f, 0.069f * Cos(down), -0.072f * Sin(down));

        // round the hips to the paws
        static Vector3 Tail(float t)
        {
            // The angle goes from 0.25 to -1.85 as t goes from 0 to 1, which leads from x = 0.18
            // behind the hips to about (0.03, -0.12) before the paws, sinking 18 mm on the way.
            var (sin, cos) = SinCos(0.25f - t * 2.1f);
            return new(0.06f + cos * 0.125f, 0.045f - 0.018f * t, -0.015f + sin * 0.105f);
        }
    }

    /// <summary>A neighbour's cat, asleep where the shop's own can be seen too.</summary>
    public static void NeighboursCat(Node at, ShopCatalog catalog, float yaw, bool close = false, Action<Geo>? light = null)
    {
        // The yaw is part of the name because it is baked into the mesh, not set on the node.
        Node Coat(string name, string coat, string stripes) => Geo.Shared($"{name}{yaw}", at, default, new(catalog.Toon), g =>
        {
            SleepingCat(g, default, yaw, close, coat, stripes);
            light?.Invoke(g);
        });
        var cat = at.Add(new NeighboursCat
        {
            Catalog = catalog, Ginger = Coat("GingerCat", "EFA968", "D3834A"), Grey = Coat("GreyCat", "B9B4BC", "8F8995"),
        });
        cat.Grey.Active = false;
    }

    /// <summary>Little flags on a sagging string.</summary>
    public static void Bunting(Geo g, float a, float b, float y, float sag, float z = -0.06f)
    {
        string[] paints = ["F0806C", "FFD65C", "6DC6A4", "7CC4EE", "F7A3B5"];
        // Rounds down: 1.3 m gives 6 flags. Below 0.2 m there are none, both loops stay idle and
        // only the knobs at the ends are drawn.
        int count = (int)((b - a) / 0.2f);
        g.Color("FFFDF7");
        for (int i = 0; i < count; i++) g.Tube(At(i / (float)count), At((i + 1f) / count), 0.005f, 3);
        g.Color("F2C25C");
        foreach (int end in (int[])[0, 1]) g.Ball(At(end), new(0.02f), 1);
        for (int i = 0; i < count; i++)
        {
            var p = At((i + 0.5f) / count);
            g.Color(paints[i % 5]).Poly(Ahead,
                [p - V(0.08f, 0, 0), p + V(0.08f, 0, 0), p + V(0.01f, -0.17f, -0.015f)]);
        }

        // A parabola: 4 * t * (1 - t) is 0 at both ends and 1 in the middle, so `sag` is the
        // greatest drop.
        Vector3 At(float t) => new(a + (b - a) * t, y - sag * 4 * t * (1 - t), z);
    }

    /// <summary>A framed picture on the wall.</summary>
    public static void Frame(Layers to, float x, float y, float width, float height, Print art, string paint = "D9A066", float tilt = 0)
    {
        to.OnWall(x + 0.03f, y - 0.04f, width * 1.3f, height * 1.25f, 0.5f);
        var g = to.Solid;
        using var middle = g.Placed(new(x, y, 0), new(0, 0, tilt));
        g.Color(paint).Box(0, 0, -0.02f, width, height, 0.035f, 0.012f);
        // The frame's front is at -0.02 - 0.0175 = -0.0375, so the picture lies 1 mm before it. A
        // border of 0.035 stays on each side, hence width and height must exceed 0.07.
        g.Picture(0, 0, -0.0385f, width - 0.07f, height - 0.07f, art);
    }
}
