/*
 * Builds the café's back counter as one mesh out of boxes, tubes, turned profiles and flat walls.
 * Build hands a single Geo to Oven, Counter, Machine, Grinder and Cups in turn; each adds its
 * pieces, then Stand hangs the mesh on the bar's node and two shadows are laid on the floor. The
 * Geo carries state between calls: a colour holds until the next is set, and Smoothed until it is
 * switched back. The wall is near z = 0 and the front lies towards negative z.
 */
namespace Pennyway;

/// <summary>The café's back counter as it stands against the wall: oven without its door, espresso machine, grinder, cups.</summary>
public static class CafeBarModel
{
    /// <summary>
    /// Cafe centres the oven's tap area on this x, so the finger's target moves with the oven. The
    /// coffee machine's target has its own number there and doesn't follow MachineX.
    /// </summary>
    public const float OvenX = -1.6f;                                     // metres
    public const float OvenZ = -0.3f;                                     // metres
    public const float CounterX = -0.55f;                                 // metres
    public const float MachineX = -0.74f;                                 // metres
    /// <summary>
    /// Upper face of the worktop: Counter's slab has its middle at 0.9 and is 0.05 thick, so 0.9 +
    /// 0.025 = 0.925. Cups writes the same height out as a number, so they must change together.
    /// </summary>
    public const float CounterTop = 0.925f;                               // metres
    /// <summary>The height of the lower rack in metres: the tallest pastry stands free under it.</summary>
    public const float LowRack = 1;

    internal static readonly Color Enamel = new(0.98f, 0.9f, 0.76f);
    internal static readonly Color Chrome = new(0.84f, 0.86f, 0.9f);
    internal static readonly Color Brass = new(0.92f, 0.72f, 0.36f);

    static readonly Color cream = new(0.98f, 0.95f, 0.9f);
    static readonly Color mint = new(0.45f, 0.76f, 0.68f);
    static readonly Color copper = new(0.86f, 0.55f, 0.38f);
    static readonly Color walnut = new(0.58f, 0.4f, 0.3f);

    public static void Build(Node bar, ShopCatalog catalog)
    {
        var g = new Geo { Skin = new(catalog.Toon), BevelFloor = 0.005f };
        Oven(g);
        Counter(g);
        Machine(g);
        Grinder(g);
        Cups(g);
        g.Stand("CafeBarMesh", bar);
        catalog.Shadow(bar, new(OvenX, 0.01f, -0.35f), new(1.15f, 0.95f), round: false, 0.8f);
        catalog.Shadow(bar, new(CounterX, 0.01f, -0.31f), new(1.25f, 0.9f), round: false, 0.8f);
    }

    static void Oven(Geo g)
    {
        const float x = OvenX;
        // Must come first: Hollow buries what lies in front of z = -0.599, and the handles, the
        // coral strip and the knobs added below reach past that plane.
        Hollow(g, x);
        g.Color(mint).Box(x, 0.31f, OvenZ, 0.8f, 0.54f, 0.56f, 0.03f);
        foreach (float side in Geo.Sides)
        {
            g.Color(Color.Lerp(mint, Color.White, 0.35f)).Box(x + side * 0.19f, 0.32f, -0.585f, 0.34f, 0.42f, 0.014f, 0.012f);
            g.Color(Brass).Box(x + side * 0.05f, 0.42f, -0.602f, 0.022f, 0.12f, 0.022f, 0.006f);
            g.Color(ShopPaint.Ink).Box(x + side * 0.34f, 0.02f, -0.5f, 0.08f, 0.05f, 0.08f, 0.01f);
        }
        g.Color(ShopPaint.Coral).Box(x, 1.235f, -0.602f, 0.72f, 0.1f, 0.014f, 0.012f);
        Color[] knobs = [cream, new(1, 0.84f, 0.4f), cream, new(1, 0.84f, 0.4f)];
        for (var i = 0; i < 4; i++)
        {
            var at = x - 0.24f + 0.16f * i;
            g.Color(knobs[i]).Tube(new(at, 1.235f, -0.606f), new(at, 1.235f, -0.64f), 0.033f, 20);
            g.Color(ShopPaint.Ink).Box(new(at, 1.243f, -0.642f), new(0.009f, 0.034f, 0.005f), 0, Maths.Euler(0, 0, i * 32 - 40));
        }
        g.Color(copper).Tube(new(x + 0.18f, 1.3f, -0.14f), new(x + 0.18f, 1.6f, -0.14f), 0.068f, 12);
        g.Color(Color.Lerp(copper, ShopPaint.Ink, 0.25f)).Tube(new(x + 0.18f, 1.4f, -0.14f), new(x + 0.18f, 1.44f, -0.14f), 0.078f, 12);
        // Lathe takes pairs of radius and height above the given point, from the bottom up: radius
        // 0.15 at 0, 0.07 at 0.075, and 0 at 0.09, which closes the cap on its axis.
        g.Color(copper).Lathe(new(x + 0.18f, 1.62f, -0.14f), [0.15f, 0, 0.07f, 0.075f, 0, 0.09f], 12);
        g.Color(Color.Lerp(copper, ShopPaint.Ink, 0.25f)).Tube(new(x + 0.18f, 1.58f, -0.14f), new(x + 0.18f, 1.63f, -0.14f), 0.04f, 6);

        // a tray that has just come out, and the cook's cloth
        g.Color(Chrome).Box(x - 0.17f, 1.335f, -0.36f, 0.42f, 0.022f, 0.3f, 0.008f);
        // i % 3 picks the column and i / 3 the row: bun 4 lies in column 1, row 1, at x - 0.17 and
        // z = -0.30. Their base of 1.345 is a millimetre below the tray's upper face, so no gap
        // shows.
        for (int i = 0; i < 6; i++) Bun(g, new(x - 0.29f + i % 3 * 0.12f, 1.345f, -0.43f + i / 3 * 0.13f));
    }

    // The enamelled body, open at its front: what bakes stands in it, between a warm dark and two racks.
    static void Hollow(Geo g, float x)
    {
        const float front = OvenZ - 0.3f;
        const float backZ = -0.12f;
        const float halfWidth = 0.3f;
        const float low = 0.72f;
        const float high = 1.13f;
        // Half the body's width less its rounding: 0.86 / 2 - 0.075 = 0.355. Likewise foot is 0.95
        // - 0.37 + 0.075 = 0.655 and brow is 0.95 + 0.37 - 0.075 = 1.245. If the body's box
        // changes, these three must follow, or the front frame no longer meets the rounded edges.
        const float bodyEdge = 0.355f;                                    // where the body's edges begin to round
        const float foot = 0.655f;
        const float brow = 1.245f;
        g.Smoothed = true;
        g.Color(Enamel).Box(x, 0.95f, OvenZ, 0.86f, 0.74f, 0.6f, 0.075f);
        g.Smoothed = false;
        // Opens the box at its flat front, whose corners lie at z = -0.6. The walls below have
        // corners on that very plane, so they may only be added afterwards.
        g.Bury(corner => corner.Z < front + 0.001f);

        g.Color(Enamel);
        // Four strips frame the opening. The left and right ones list mirrored corners yet give
        // the same direction, for that vector tells which way a wall faces.
        Wall(-Vector3.UnitZ, At(-bodyEdge, foot), At(-bodyEdge, brow), At(-halfWidth, high), At(-halfWidth, low));
        Wall(-Vector3.UnitZ, At(bodyEdge, foot), At(bodyEdge, brow), At(halfWidth, high), At(halfWidth, low));
        Wall(-Vector3.UnitZ, At(-bodyEdge, brow), At(bodyEdge, brow), At(halfWidth, high), At(-halfWidth, high));
        Wall(-Vector3.UnitZ, At(-bodyEdge, foot), At(bodyEdge, foot), At(halfWidth, low), At(-halfWidth, low));

        g.Color("5A3A34");
        Wall(Vector3.UnitY, At(-halfWidth, low), At(halfWidth, low), At(halfWidth, low, backZ), At(-halfWidth, low, backZ));
        g.Color("2B1F25");
        Wall(-Vector3.UnitY, At(-halfWidth, high), At(halfWidth, high), At(halfWidth, high, backZ), At(-halfWidth, high, backZ));
        g.Color("41292B");
        foreach (var side in Geo.Sides)
            Wall(-side * Vector3.UnitX, At(side * halfWidth, low), At(side * halfWidth, high), At(side * halfWidth, high, backZ),
                At(side * halfWidth, low, backZ));
        g.Fade(x, low, high, backZ, 2 * halfWidth, Color.Hex("7A4630"), Color.Hex("3A262A"), 0.3f);

        g.Color("9A8F96");
        foreach (var y in (ReadOnlySpan<float>)[LowRack, 1.07f]) Rack(g, x, y, halfWidth, front + 0.04f, backZ);

        Vector3 At(float along, float y, float z = front) => new(x + along, y, z);
        void Wall(Vector3 outward, params Span<Vector3> corners) => g.Poly(outward, corners);
    }

    static void Rack(Geo g, float x, float y, float wide, float front, float back)
    {
        const int bars = 9;
        const float thick = 0.008f;
        var (middle, deep) = ((front + back) / 2, back - front);
        g.Box(x, y, front, 2 * wide, thick, thick);
        // Spreads the nine bars evenly with half a gap at either end: for wide = 0.3 they run from
        // -0.267 over 0 to 0.267, 0.067 apart. They keep the colour that Hollow set.
        for (var i = 0; i < bars; i++) g.Box(x + wide * (2 * i + 1 - bars) / bars, y, middle, thick / 2, thick / 2, deep);
    }

    static void Bun(Geo g, Vector3 at)
    {
        g.Color("DB9148").Ball(at + new Vector3(0, 0.022f, 0), new(0.054f, 0.04f, 0.05f), 2);
        g.Color("F5CF8E").Ball(at + new Vector3(0, 0.046f, -0.012f), new(0.03f, 0.018f, 0.026f), 2);
    }

    static void Counter(Geo g)
    {
        const float x = CounterX;
        g.Color(walnut).Box(x, 0.45f, -0.27f, 0.94f, 0.86f, 0.48f, 0.02f);
        for (int i = 0; i < 3; i++)
        {
            float at = x - 0.3f + 0.3f * i;
            g.Color(cream).Box(at, 0.46f, -0.513f, 0.27f, 0.62f, 0.012f, 0.01f);
            Vitrine.Flower(g, new(at, 0.46f, -0.521f), 0.115f, ShopPaint.Coral);
        }
        g.Color(ShopPaint.Coral).Box(x, 0.85f, -0.515f, 0.96f, 0.05f, 0.016f, 0.006f);
        g.Color("D9A066").Box(x, 0.9f, -0.285f, 1.02f, 0.05f, 0.56f, 0.014f);
    }

    static void Machine(Geo g)
    {
        const float x = MachineX;
        // Smoothed is on for the rounded body alone; left on, it would also reach the flat panels
        // and tubes that follow.
        g.Smoothed = true;
        g.Color(ShopPaint.Coral).Box(x, 1.12f, -0.2f, 0.42f, 0.34f, 0.28f, 0.055f);
        g.Smoothed = false;
        g.Color(cream).Box(x, 1.06f, -0.345f, 0.34f, 0.13f, 0.014f, 0.01f);
        g.Color(Brass).Box(x, 1.3f, -0.21f, 0.45f, 0.035f, 0.32f, 0.012f);
        g.Tube(new(x - 0.2f, 1.35f, -0.34f), new(x + 0.2f, 1.35f, -0.34f), 0.011f, 5);
        foreach (float side in Geo.Sides) g.Tube(new(x + side * 0.2f, 1.31f, -0.34f), new(x + side * 0.2f, 1.35f, -0.34f), 0.01f, 4);
        g.Color(Chrome).Box(x, 0.94f, -0.38f, 0.38f, 0.032f, 0.18f, 0.008f);
        g.Color(Color.Lerp(Chrome, ShopPaint.Ink, 0.5f)).Box(x, 0.957f, -0.38f, 0.34f, 0.004f, 0.14f);
        g.Color(Brass).Tube(new(x, 1.2f, -0.34f), new(x, 1.2f, -0.36f), 0.056f, 12);
        g.Color(cream).Tube(new(x, 1.2f, -0.36f), new(x, 1.2f, -0.366f), 0.044f, 12);
        g.Color(ShopPaint.Coral).Box(new(x + 0.01f, 1.208f, -0.369f), new(0.008f, 0.04f, 0.004f), 0, Maths.Euler(0, 0, -35));
        foreach (float side in Geo.Sides)
        {
            float at = x + side * 0.1f;
            g.Color(Chrome).Tube(new(at, 1.07f, -0.37f), new(at, 1.01f, -0.37f), 0.042f, 10);
            g.Color(ShopPaint.Ink).Tube(new(at, 1.03f, -0.39f), new(at + side * 0.015f, 1.02f, -0.53f), 0.016f, 6, 0.021f);
        }
        g.Color(Chrome).Path(0.011f, 5, new(x + 0.2f, 1.17f, -0.3f), new(x + 0.235f, 1.1f, -0.36f), new(x + 0.235f, 0.99f, -0.37f));
        for (var i = 0; i < 4; i++)
        {
            g.Color(i % 2 == 0 ? cream : mint);
            g.Lathe(new(x - 0.14f + 0.093f * i, 1.318f, -0.2f), [0.026f, 0, 0.041f, 0.056f, 0.034f, 0.056f, 0, 0.03f], 10);
        }

        // a cup under the spout, filling
        g.Color(Color.White).Lathe(new(x - 0.1f, 0.958f, -0.38f), [0.024f, 0, 0.036f, 0.045f, 0.031f, 0.045f, 0, 0.036f], 10);
        g.Color("7A4A2E").Tube(new(x - 0.1f, 1.01f, -0.38f), new(x - 0.1f, 0.99f, -0.38f), 0.006f, 4);
    }

    static void Grinder(Geo g)
    {
        // This x and the places in Cups are written out, not taken from CounterX, so they stay
        // behind when the counter is moved.
        const float x = -0.37f;
        const float z = -0.2f;
        g.Color(new Color(0.36f, 0.6f, 0.6f)).Box(x, 1.02f, z, 0.14f, 0.2f, 0.16f, 0.03f);
        g.Color(Brass).Box(x, 0.99f, z - 0.09f, 0.07f, 0.05f, 0.03f, 0.008f);
        g.Color(new Color(0.42f, 0.27f, 0.2f)).Lathe(new(x, 1.12f, z), [0.032f, 0, 0.066f, 0.1f, 0, 0.118f], 10);
        g.Color(new Color(0.8f, 0.88f, 0.92f)).Lathe(new(x, 1.215f, z), [0.07f, 0, 0.082f, 0.03f, 0.072f, 0.04f, 0, 0.045f], 10);
    }

    static void Cups(Geo g)
    {
        for (var i = 0; i < 4; i++)
        {
            g.Color(i switch { 0 => cream, 1 => ShopPaint.Coral, 2 => mint, _ => new(1, 0.84f, 0.4f) });
            // Each cup stands 0.045 above the last but is 0.058 tall, so it sinks 0.013 into the
            // one below. The profile climbs the outside, crosses the rim and goes down inside to
            // the cup's floor at 0.02.
            g.Lathe(new(-0.2f + i % 2 * 0.006f, 0.925f + 0.045f * i, -0.38f), [0.032f, 0, 0.047f, 0.058f, 0.04f, 0.058f, 0, 0.02f], 12);
        }

        // a jar of beans
        g.Color(new Color(0.86f, 0.93f, 0.96f));
        g.Lathe(new(-0.17f, 0.925f, -0.16f), [0.06f, 0, 0.066f, 0.02f, 0.066f, 0.15f, 0.05f, 0.165f], 12);
        // The beans' radius of 0.068 is larger than the jar's 0.066; any smaller, and the jar's
        // wall would lie in front of them.
        g.Color(new Color(0.85f, 0.6f, 0.36f)).Lathe(new(-0.17f, 0.935f, -0.16f), [0.068f, 0.005f, 0.069f, 0.1f], 12);
        g.Color(ShopPaint.Coral);
        g.Lathe(new(-0.17f, 1.088f, -0.16f), [0.058f, 0, 0.058f, 0.03f, 0.018f, 0.036f, 0.018f, 0.05f, 0, 0.054f], 12);
    }
}
