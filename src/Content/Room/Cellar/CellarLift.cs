/*
 * Builds the goods lift as one fixed piece of scenery: the shaft's wall, posts, gates, a hanging
 * lamp and boxes on a deck. Build draws shapes into the Solid layer of one Layers object and adds
 * light through its Glow and Sun, then bakes it all under the given parent. Geo keeps the colour
 * set last, so a shape without a Color call of its own takes the one before it.
 */
namespace Pennyway.Content;

/// <summary>The goods lift below the shop's pile of boxes, around x = 0. It stays where it is; its light falls down the shaft.</summary>
static class CellarLift
{
    static readonly Color steel = Color.Hex("5C999E"), beam = Color.Hex("F59E57"), deck = Color.Hex("EDC285"), boards = Color.Hex("5FA9A2");

    public static Node Build(Node parent, ShopCatalog catalog)
    {
        // The front has the smaller z: posts stand at -0.9, and the deck's middle is (-0.9 - 0.06)
        // / 2 = -0.48.
        const float height = 2.6f, half = 0.5f, front = -0.9f, back = -0.06f, middle = (front + back) / 2;
        var lift = new Node("CellarLift", parent);
        var to = new Layers(catalog);
        var g = to.Solid;
        to.OnFloor(0, middle, 1.45f, 1.3f, 0.85f);

        // the shaft's back is bright above, where the shop is
        g.Fade(0, 0, height / 2, -0.03f, 0.94f, Color.Hex("9A6C52"), Color.Hex("B98560"), 0, 0.1f);
        // Both halves meet at 1.3 with the same colour and the same 0.1, so that no seam shows.
        g.Fade(0, height / 2, height, -0.03f, 0.94f, Color.Hex("B98560"), Color.Hex("FFE9B8"), 0.1f, 0.8f);
        foreach (float side in Sides)
        {
            g.Color(steel).Box(side * half, height / 2, front, 0.075f, height, 0.075f, 0.014f);
            g.Color("F3E2C4").Tube(new(side * 0.4f, 0.1f, middle), new(side * 0.4f, height, middle), 0.014f, 5);
            g.Color("FFC94F").Box(side * half, 0.12f, front - 0.005f, 0.095f, 0.24f, 0.095f, 0.014f);
            g.Color("4F9691").Box(side * 0.47f, height + 0.43f, middle, 0.03f, 0.84f, 0.8f);
        }
        g.Color(beam).Box(0, height - 0.04f, front - 0.02f, 1.16f, 0.14f, 0.09f, 0.018f);
        for (int i = 0; i < 6; i++)
        {
            // Boards 0.155 wide at steps of 0.16 leave gaps of 5 mm, and every second one is a
            // little whiter.
            g.Color(Color.Lerp(boards, Color.White, i % 2 * 0.12f));
            g.Box(-0.4f + i * 0.16f, height + 0.43f, front + 0.04f, 0.155f, 0.84f, 0.03f, 0.006f);
        }

        g.Color(beam).Box(0, height + 0.79f, front, 1.08f, 0.12f, 0.12f, 0.014f);    // the ceiling's joists end on it

        // Five dark strips divide the wall, 0.94 wide, into six planks.
        for (int i = 1; i < 6; i++) g.Color("8F6248").Box(-0.47f + i * 0.157f, height / 2, -0.032f, 0.008f, height, 0.004f);
        foreach (float y in (float[])[0.95f, 1.85f]) g.Color("8C5A3C").Box(0, y, -0.05f, 0.94f, 0.07f, 0.04f, 0.008f);
        Gate(g, -0.44f, front + 0.02f, height - 0.15f);
        Gate(g, 0.44f, front + 0.02f, height - 0.15f);
        g.Color("6B4A3A").Tube(new(0, height - 0.08f, middle), new(0, height - 0.36f, middle), 0.008f, 5);
        g.Shining("FFE9B0", 0.9f, light => light.Ball(new(0, height - 0.42f, middle), new(0.06f), 2));
        to.Glow(new(0, height - 0.42f, middle - 0.06f), new(0.5f, 0, 0), new(0, 0.6f, 0), Ahead, "FFC873", 0.5f, 12);
        foreach (var (x, y, size, turn) in ((float, float, float, float)[])
        [
            (-0.2f, 0.305f, 1, 4), (0.22f, 0.305f, 0.92f, -7), (-0.12f, 0.56f, 0.86f, -5),
        ])
        {
            // Here y is the box's underside: 0.305 is the deck's upper face, 0.28 + 0.05 / 2, so
            // the two must move together.
            Vector3 box = GoodsBox.Size * size, at = new(x, y + box.Y / 2, middle);
            g.Color(GoodsBox.Kraft).Box(at, box, 0.008f, Maths.Euler(0, turn, 0));
            // One per cent higher and deeper than the box, so that the tape stands out from its
            // faces instead of flickering in them.
            g.Color(GoodsBox.Tape).Box(at, box * V(0.16f, 1.01f, 1.01f), 0, Maths.Euler(0, turn, 0));
        }

        g.Color("B3805A").Box(0, 0.16f, middle, 0.74f, 0.2f, 0.62f, 0.012f);
        g.Color(deck).Box(0, 0.28f, middle, 0.92f, 0.05f, 0.82f, 0.014f);

        Color light = new(0.42f, 0.36f, 0.22f, 0), none = new(0, 0, 0, 0);
        // Corners and colours share one order, the upper two first: the light runs out to nothing
        // at 0.4.
        to.Sun.AddShaded(Ahead,
        [
            new(-0.42f, height, front + 0.04f), new(0.42f, height, front + 0.04f),
            new(0.46f, 0.4f, front + 0.04f), new(-0.46f, 0.4f, front + 0.04f),
        ], [light, light, none, none]);
        to.Bake("CellarLift", lift, 100);
        return lift;
    }

    // A folding gate, pushed aside.
    static void Gate(Geo g, float x, float z, float high)
    {
        const float width = 0.1f, low = 0.34f;
        const int steps = 9;
        g.Color("D9A24A");
        foreach (float side in Sides) g.Tube(new(x + side * width / 2, low, z), new(x + side * width / 2, high, z), 0.009f, 4);
        for (int i = 0; i < steps; i++)
        {
            // The end of one step is the start of the next, so the crosses join without gaps.
            float a = low + (high - low) * i / steps, b = low + (high - low) * (i + 1) / steps;
            g.Tube(new(x - width / 2, a, z), new(x + width / 2, b, z), 0.006f, 3);
            g.Tube(new(x + width / 2, a, z), new(x - width / 2, b, z), 0.006f, 3);
        }
    }
}
