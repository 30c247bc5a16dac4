/*
 * Furnishes the middle of the home storey on a braided rug: a breakfast table for an even number,
 * an armchair with lamp, books and wool for an odd one. Build lays the rug and its floor patch
 * first, then calls Breakfast or Reading. Breakfast places its things directly and mirrors plates
 * and chairs by side. Reading works in two local frames, first the turned armchair's, then the
 * lamp table's, so its numbers are offsets from those places.
 */
namespace Pennyway.Content;

/// <summary>The free middle of the home storey, furnished as if somebody had just left the room.</summary>
static class HomeCorner
{
    /// <summary>
    /// Listed from the edge inwards, as shares of the whole rug, with sizes falling from 1 to 0.36.
    /// The cream wool in every second place separates the colours.
    /// </summary>
    static readonly (float Size, string Wool)[] rug =
    [
        (1, "5F86C4"), (0.92f, "FFF3DC"), (0.8f, "F0A08C"), (0.74f, "FFF3DC"), (0.44f, "F6CDBB"), (0.36f, "FFF3DC"),
    ];

    public static void Build(Layers to, int number)
    {
        BraidedRug.Lay(to.Solid, new(0, 0.004f, 0), new(1.2f, 0.62f), rug);
        to.OnFloor(0, 0, 1.7f, 0.72f, 0.6f, LayerDepth.OnNookRug);
        if (number % 2 == 0) Breakfast(to.Solid);
        else Reading(to);
    }

    // A round table laid for two, with the tea already poured.
    static void Breakfast(Geo g)
    {
        // The table's measures: height of the top, how far the cloth hangs down, and the factor
        // that squeezes the round table in z, from 0.43 to about 0.34.
        const float top = 0.498f, falls = 0.19f, depth = 0.78f;
        const int folds = 13, edges = 40;
        g.Color("D9A066").Lathe([0.05f, 0.1f, 0.035f, 0.16f, 0.055f, 0.26f, 0.04f, top], 12);
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = SinCos((i + 0.5f) * PI / 2);
            // Leg turns a distance from the axis and a height into a point in the direction of
            // this round of the loop. The half step puts the legs at 45, 135, 225 and 315 degrees,
            // between the chairs.
            g.Bent(0.036f, 8, 0.026f, Leg(0.02f, 0.17f), Leg(0.15f, 0.13f), Leg(0.25f, 0.03f));

            Vector3 Leg(float far, float height) => new(far * cos, height, far * sin);
        }
        g.Tablecloth(new(0, top, 0), new(0.43f, 0.43f * depth), falls, folds, Color.Hex("FFF7EC"), Color.Hex("7FA3DB"));
        // Lies on the cloth and ends at 0.007 + 0.5005 = 0.5075, so what stands on the table
        // starts at 0.508. It takes the same depth factor as the cloth to stay parallel to its
        // edge.
        g.Color("F0A08C").Lathe(new(0, 0.007f, 0), [0.38f, 0.5f, 0.345f, 0.5005f], edges, 1, depth);
        foreach (float side in Sides)
        {
            Chair(g, side);
            // The plates are mirrored by side, but the food on them keeps its offsets, so both are
            // laid alike, not as mirror images.
            var plate = V(0.27f * side, 0.508f, -0.04f);
            g.Color(side < 0 ? "5F86C4" : "3F9C9A").Lathe(plate, [0.06f, 0, 0.1f, 0.012f, 0.085f, 0.012f], 14);
            g.Color("FFFDF7").Lathe(plate, [0.086f, 0.012f, 0, 0.008f], 14);
            g.Color("DD9146").Ball(plate + V(-0.02f, 0.024f, 0), new(0.045f, 0.022f, 0.035f), 1);
            g.Color(side < 0 ? "E4574A" : "FFD65C").Ball(plate + V(0.04f, 0.022f, -0.01f), new(0.022f), 1);
            Props.TeaGlass(g, new(0.13f * side, 0.508f, -0.17f));
        }
        LivingCorner.Teapot(g, new(0.02f, 0.508f, -0.02f), 1.25f);
        Props.Pot(g, new(-0.05f, 0.508f, 0.19f), 0.85f, "F0637A", "FFF3DC");
    }

    // Turned towards the table from its side.
    static void Chair(Geo g, float side)
    {
        // Positive side is the right-hand chair. Every offset in x is multiplied by it, so the
        // back is always on the side away from the table and leans outwards by 0.05.
        float x = 0.72f * side, back = 0.89f * side;
        g.Color("D9A066");
        foreach (float z in Sides)
        {
            g.Tube(new(x - 0.13f * side, 0, 0.13f * z), new(x - 0.12f * side, 0.3f, 0.12f * z), 0.02f, 6);
            g.Tube(new(back, 0, 0.14f * z), new(back + 0.05f * side, 0.74f, 0.13f * z), 0.022f, 6);
        }
        g.Box(x + 0.02f * side, 0.31f, 0, 0.36f, 0.035f, 0.34f, 0.01f);
        foreach (var y in (float[])[0.5f, 0.68f]) g.Box(back + 0.04f * side, y, 0, 0.025f, 0.07f, 0.28f, 0.008f);
        g.Color(side < 0 ? "F0A08C" : "7FA3DB").Box(x, 0.35f, 0, 0.3f, 0.05f, 0.29f, 0.02f);
    }

    // A deep armchair that the cat has taken; books and wool wait. Its lamp is a low one: nobody behind it loses their head.
    static void Reading(Layers to)
    {
        var g = to.Solid;
        // Turns the armchair as one piece, cat included. The block must close before the table
        // opens its own frame, or the table would be placed relative to the chair.
        using (g.Placed(new(-0.12f, 0, 0.04f), new(0, -16.04f, 0)))
        {
            g.Color("8C5A3C");
            foreach (float side in Sides) g.Tube(new(0.26f * side, 0, -0.2f), new(0.25f * side, 0.09f, -0.19f), 0.024f, 6);
            g.Smoothed = true;
            g.Color("F0A08C").Box(0, 0.17f, 0, 0.62f, 0.17f, 0.5f, 0.05f);
            g.Box(new(0, 0.5f, 0.22f), new(0.66f, 0.6f, 0.15f), 0.07f, Maths.Euler(8, 0, 0));
            foreach (float side in Sides) g.Box(0.33f * side, 0.31f, 0, 0.16f, 0.3f, 0.52f, 0.07f);
            g.Color("F6BBA8").Box(0, 0.28f, -0.03f, 0.5f, 0.1f, 0.44f, 0.045f);
            g.Color("FFF3DC").Box(new(0.06f, 0.56f, 0.12f), new(0.28f, 0.28f, 0.1f), 0.045f, Maths.Euler(12, 0, 12));
            g.Smoothed = false;
            // Height 0.33 is the top of the seat cushion, 0.28 plus half of 0.1.
            Props.SleepingCat(g, new(-0.03f, 0.33f, -0.07f), 14);
        }

        // Holds until the method ends, so whatever g draws from here on is relative to the table;
        // the books at x -1.34 land at -0.72, on the far side of the chair.
        using var table = g.Placed(new(0.62f, 0, 0.02f));
        g.Color("9E6B45").Lathe([0.12f, 0, 0.11f, 0.02f, 0.028f, 0.05f, 0.024f, 0.36f], 12);
        g.Color("D9A066").Lathe([0.21f, 0.36f, 0.225f, 0.375f, 0.215f, 0.395f, 0, 0.395f], 18);
        Vector3 lamp = new(0.02f, 0.395f, 0.06f);
        g.Color("5F86C4").Lathe(lamp, [0.05f, 0, 0.07f, 0.05f, 0.03f, 0.12f, 0.014f, 0.14f], 12);
        g.Shining("FFE9BE", 0.85f, shade => shade.Lathe(lamp + V(0, 0.14f, 0), [0.14f, 0, 0.085f, 0.17f, 0, 0.172f], 14));
        // Glow goes through the layers and not through the placed g, so it needs the full
        // position: 0.62 + 0.02 = 0.64 is the lamp's x. Moving the table means changing this too.
        to.Glow(new(0.64f, 0.62f, -0.08f), new(0.6f, 0, 0), new(0, 0.55f, 0), Ahead, "FFBE68", 0.32f, 12);
        Props.TeaGlass(g, new(-0.1f, 0.395f, -0.1f));
        // Stacked by height, with a different turn for each book. They are 0.04 thick, so the
        // steps in y have to stay close to that.
        foreach (var (y, turn, paint) in ((float, float, string)[])
        [
            (0.03f, 8, "3F9C9A"), (0.075f, -14, "E4574A"), (0.115f, 4, "FFD98A"), (0.15f, 20, "5F86C4"),
        ])
            g.Color(paint).Box(-1.34f, y, -0.06f, 0.25f, 0.04f, 0.18f, 0.005f, turn);
        var basket = V(0.06f, 0, -0.34f);
        g.Color("C99A66").Lathe(basket, [0.1f, 0, 0.14f, 0.08f, 0.15f, 0.16f, 0.12f, 0.16f], 12);
        // Balls with radius 0.065 around a height of 0.17, just over the basket's rim at 0.16, so
        // that about half of each looks out.
        foreach (var (x, z, paint) in ((float, float, string)[])
        [
            (-0.05f, 0.03f, "F7A3B5"), (0.06f, 0.02f, "8ED8B4"), (0, -0.05f, "FFD65C"),
        ])
            g.Color(paint).Ball(basket + V(x, 0.17f, z), new(0.065f), 2);
    }
}
