/*
 * Builds larger furniture for the hall along the same wall: a sideboard, a bookshelf, flower steps
 * and a dresser. A public method first lays shadows on floor and wall through Layers, then draws
 * the body into `to.Solid` and hands that Geo to private helpers for what stands on it. The
 * helpers take the foot point of their object, so the caller must pass the height of the surface
 * below. Colour, placement and smoothing are state of the shared Geo: a colour lasts until the
 * next one, and the other two have to be put back after use.
 */
namespace Pennyway.Content;

/// <summary>Furniture that neighbours have lent the new shop, so that it is a room from the first morning.
/// Each piece leaves when a shelf comes to its place.</summary>
static class LentProps
{
    const float StandZ = -0.32f;                                          // z of what stands on the floor
    const string Wood = "D9A066";
    const string DarkWood = "B97A48";
    const string Brass = "E0AE4A";
    const string Cream = "FFF3DC";

    /// <summary>A painted sideboard with the counter's flower on its doors; on top the gramophone and a jug of tulips.</summary>
    public static void Sideboard(Layers to, float x, Print tile)
    {
        // Legs fill the space from 0 to `low`, the body from `low` to `high`; the door details are
        // measured from `front`, which is -0.49 here.
        const float half = 0.41f, low = 0.09f, high = 0.6f, depth = 0.34f, front = StandZ - depth / 2;
        to.OnFloor(x, StandZ, 1.02f, 0.56f, 0.7f);
        to.OnWall(x + 0.04f, 0.6f, 1, 1, 0.4f);
        var g = to.Solid;
        g.Color(DarkWood);
        foreach (float side in Sides) g.Tube(new(x + 0.35f * side, 0, front + 0.05f), new(x + 0.33f * side, low, front + 0.06f), 0.02f, 5);
        g.Color("6DB9A0").Box(x, (low + high) / 2, StandZ, 2 * half, high - low, depth, 0.016f);
        // The upper face comes to high + 0.0325, so the gramophone and the jug are placed at high
        // + 0.032.
        g.Color(Wood).Box(x, high + 0.015f, StandZ, 2 * half + 0.05f, 0.035f, depth + 0.04f, 0.012f);
        foreach (float side in Sides)
        {
            g.Color(Cream).Box(x + 0.2f * side, (low + high) / 2, front - 0.004f, 0.35f, 0.41f, 0.012f, 0.006f);
            // The door's face is at front - 0.010, so the picture lies 0.0015 before it.
            g.Picture(x + 0.2f * side, (low + high) / 2, front - 0.0115f, 0.29f, 0.29f, tile);
            g.Color(Brass).Ball(new(x + 0.045f * side, (low + high) / 2, front - 0.018f), new(0.016f), 1);
        }
        Gramophone(g, new(x - 0.17f, high + 0.032f, StandZ));
        Tulips(g, new(x + 0.25f, high + 0.032f, StandZ - 0.02f));
    }

    /// <summary>
    /// `at` is the middle of the box's underside, and the parts are stacked upwards from it.
    /// </summary>
    static void Gramophone(Geo g, Vector3 at)
    {
        g.Color("A5653C").Box(at + V(0, 0.06f, 0), new(0.27f, 0.12f, 0.25f), 0.014f);
        g.Color("5A4650").Lathe(at + V(0, 0.12f, -0.01f), [0.105f, 0, 0.105f, 0.014f, 0, 0.016f], 16);
        g.Color("E4574A").Lathe(at + V(0, 0.135f, -0.01f), [0.035f, 0, 0.035f, 0.004f, 0, 0.004f], 10);
        g.Color(Brass);
        // The arm's last point is also the origin of the horn below; move both together.
        g.Path(0.014f, 6, at + V(0.1f, 0.12f, 0.09f), at + V(0.1f, 0.25f, 0.1f), at + V(0.03f, 0.31f, 0.08f));
        // Tips the horn towards the viewer. The placement lasts to the end of the method, so
        // anything drawn after this line would be tilted too.
        using var horn = g.Placed(at + V(0.03f, 0.31f, 0.08f), new(-62, 0, 16));
        g.Smoothed = true;
        // The profile widens to 0.165 and then runs back inside to radius 0, which gives the bell
        // an inner face and closes its throat.
        g.Color("F2C25C").Lathe(
            [0.016f, 0, 0.03f, 0.09f, 0.06f, 0.17f, 0.125f, 0.235f, 0.165f, 0.25f, 0.12f, 0.228f, 0.05f, 0.16f, 0, 0.06f], 14);
        // The same Geo goes on to draw the tulips and other furniture, which would otherwise be
        // smoothed as well.
        g.Smoothed = false;
    }

    static void Tulips(Geo g, Vector3 at)
    {
        string[] blooms = ["F0637A", "FFFDF7", "F0806C", "FFD65C", "F0637A", "F7A3B5", "FFFDF7"];
        g.Color("5F8FC8").Lathe(at, [0.045f, 0, 0.07f, 0.05f, 0.062f, 0.11f, 0.04f, 0.15f, 0.055f, 0.18f], 12);
        // Lies about 0.002 outside the jug's wall.
        g.Color(Cream).Lathe(at, [0.0715f, 0.055f, 0.0665f, 0.095f], 12);
        for (int i = 0; i < blooms.Length; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // The square root together with the 2.4 radian turn spreads the heads evenly over a
            // disc: the first is in the centre, the seventh about 0.093 out.
            float reach = 0.038f * Sqrt(i);
            // Outer heads hang lower, which makes a dome: 0.36 in the centre, about 0.30 at the
            // edge.
            Vector3 head = at + V(cos * reach, 0.36f - reach * 0.6f, sin * reach * 0.7f);
            g.Color("6DB36A").Tube(at + V(0, 0.15f, 0), head, 0.006f, 3);
            g.Color(blooms[i]).Lathe(head, [0, -0.014f, 0.031f, 0.006f, 0.033f, 0.034f, 0.018f, 0.066f, 0, 0.046f], 7);
        }
        g.Color("7DBB6C");
        foreach (float side in Sides)
            g.Leaf(at + V(0, 0.16f, 0), Vector3.Normalize(new(side * 0.8f, 1, -0.3f)), Up, 0.17f, 0.05f, g.Skin!, 0.25f);
    }

    /// <summary>A shelf of books for everybody: take one, bring one back. A cat has the best place.</summary>
    public static void Books(Layers to, float x)
    {
        const float half = 0.39f, height = 0.86f, depth = 0.28f, front = StandZ - depth / 2;
        string[] paints = ["E4574A", "F2B441", "3F9C9A", Cream, "5F8FC8", "F0A08C", "8CC08A", "8C6BB0", "F7C9B0"];
        to.OnFloor(x, StandZ, 0.98f, 0.5f, 0.7f);
        to.OnWall(x + 0.04f, 0.5f, 0.96f, 1, 0.4f);
        var g = to.Solid;
        g.Color(DarkWood).Box(x, height / 2, StandZ + depth / 2 - 0.01f, 2 * half, height, 0.02f);
        g.Color(Wood);
        foreach (float side in Sides) g.Box(x + half * side, height / 2, StandZ, 0.04f, height, depth, 0.01f);
        foreach (float y in (float[])[0.05f, 0.45f]) g.Box(x, y, StandZ, 2 * half - 0.03f, 0.035f, depth - 0.02f);
        g.Box(x, height, StandZ, 2 * half + 0.09f, 0.04f, depth + 0.04f, 0.012f);
        for (int board = 0; board < 2; board++)
        {
            // `foot` is just above the board's upper face (0.0675, then 0.4675). `at` is the left
            // edge of the next book and moves right as the row fills.
            float foot = 0.068f + 0.4f * board, at = x - half + 0.035f;
            // The row ends by the space left and not by a count, so the number of books follows
            // from their thicknesses.
            for (int i = 0; at < x + half - 0.06f; i++)
            {
                // A Hash value of 0.5 gives a book 0.047 thick and, on the next line, 0.26 tall.
                // Even a value of 1 there gives 0.31, which still fits under the board above.
                float chance = Hash(i * 1.7f + 5 * board, 3), thick = 0.034f + 0.026f * chance;
                float tall = 0.21f + 0.1f * Hash(i, board + 7);
                // In place of one upright book, the tenth on the lower board or the sixth on the
                // upper, comes a stack of three.
                if (i == (board == 0 ? 9 : 5))                             // a few lie flat
                {
                    for (int lying = 0; lying < 3; lying++)
                    {
                        g.Color(paints[(lying * 2 + 3 * board + 1) % paints.Length]);
                        // Each lying book is 0.016 narrower than the one below, and they are
                        // turned by -5, 1 and 7 degrees.
                        g.Box(at + 0.095f, foot + 0.022f + 0.044f * lying, front + 0.12f,
                            0.18f - 0.016f * lying, 0.04f, 0.2f, 0, 6 * lying - 5);
                    }
                    // The `continue` skips the advance at the loop's end, so the stack must take
                    // its own space here: 0.205 for books 0.18 wide.
                    at += 0.205f;
                    continue;
                }
                // Steps of two through nine paints give neighbours different colours and use all
                // nine before one returns.
                g.Color(paints[(i * 2 + 5 * board) % paints.Length]);
                // Drawn 0.004 thinner than the space it takes, which leaves a fine gap between
                // books.
                g.Box(at + thick / 2, foot + tall / 2, front + 0.12f, thick - 0.004f, tall, 0.2f);
                // The strip sits half a millimetre deep in the spine and stands out in front of
                // it.
                if (i % 3 == 1) g.Color(Brass).Box(at + thick / 2, foot + tall * 0.76f, front + 0.0185f, thick - 0.008f, 0.016f, 0.004f);
                at += thick;
            }
        }
        g.Color("F0A08C").Box(x + 0.08f, height + 0.035f, StandZ, 0.46f, 0.035f, 0.27f, 0.016f);
        Props.SleepingCat(g, new(x + 0.08f, height + 0.05f, StandZ + 0.01f), 10, coat: "B9B4BC", stripes: "8F8995");
        Props.Pot(g, new(x - 0.29f, height + 0.02f, StandZ), 0.75f, null, "3F9C9A");
    }

    /// <summary>Pots on three steps, as they stand before the neighbours' doors.</summary>
    public static void FlowerSteps(Layers to, float x)
    {
        const float rise = 0.22f, run = 0.17f;
        (string Pot, string Bloom)[] pots =
        [
            ("D9825A", "F0637A"), (Cream, "FFC83D"), ("3F9C9A", "FFFDF7"), ("5F8FC8", "F7A3B5"),
            ("D9825A", "FFFDF7"), ("FFC83D", "E4574A"), ("F0A08C", "B79AE0"), ("3F9C9A", "F0637A"),
        ];
        to.OnFloor(x, StandZ - 0.06f, 1.02f, 0.66f, 0.7f);
        to.OnWall(x + 0.04f, 0.6f, 1, 1, 0.35f);
        var g = to.Solid;
        // `i` runs on across the steps, three pots, three and two, and so uses exactly the eight
        // entries of `pots`. More pots on a step need more entries, or the index runs past the
        // end.
        for (int step = 0, i = 0; step < 3; step++)
        {
            // Steps rise towards the wall: the lowest is at 0.1 and z = -0.52, the highest at 0.54
            // and z = -0.18.
            float top = 0.1f + rise * step, z = StandZ - 0.2f + run * step;
            g.Color(Wood).Box(x, top - 0.018f, z, 0.86f - 0.05f * step, 0.036f, 0.19f, 0.01f);
            g.Color(DarkWood);
            // Centre and height are chosen so that the legs reach from the floor to the board's
            // underside at top - 0.036.
            foreach (float side in Sides) g.Box(x + (0.37f - 0.025f * step) * side, top / 2 - 0.018f, z, 0.035f, top - 0.036f, 0.13f);
            int many = step == 2 ? 2 : 3;
            // Centres the row: offsets of -0.27, 0 and 0.27 for three pots, ±0.135 for two. The
            // `2f` is needed, as integer division would turn 1 / 2 into 0 and push the pair aside.
            for (int k = 0; k < many; k++, i++) Pot(g, new(x + (k - (many - 1) / 2f) * 0.27f, top, z), pots[i].Pot, pots[i].Bloom, i);
        }
    }

    /// <summary>
    /// The seed turns the ring of blossoms and picks the leaf green, so that neighbouring pots
    /// differ.
    /// </summary>
    static void Pot(Geo g, Vector3 at, string pot, string bloom, int seed)
    {
        g.Color(pot).Lathe(at, [0.06f, 0, 0.078f, 0.1f, 0.088f, 0.1f, 0.088f, 0.125f], 10);
        g.Color(seed % 2 == 0 ? "6DB36A" : "7DBB6C").Ball(at + V(0, 0.175f, 0), new(0.115f, 0.085f, 0.095f), 2, 0.2f);
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f + seed);
            // Grows from about 0.18 to 0.96, with the root keeping the blossoms evenly dense.
            float reach = Sqrt((i + 0.3f) / 9);
            // Inner blossoms point up and outer ones sideways; the -0.35 moves them all towards
            // the viewer.
            Vector3 outward = new(cos * reach, 0.95f - 0.55f * reach, sin * reach * 0.75f - 0.35f);
            g.Color(i % 4 == 3 ? "FFF3DC" : bloom);
            // The componentwise product stretches the direction to roughly the half sizes of the
            // leaf ball, so blossoms sit about its surface. Their faces are tilted further to the
            // viewer.
            g.Blossom(at + V(0, 0.175f, 0) + outward * V(0.112f, 0.095f, 0.1f), 0.036f, outward - V(0, 0, 0.5f));
        }
    }

    /// <summary>Grandmother's dresser, with the good plates and cups.</summary>
    public static void Dresser(Layers to, float x)
    {
        // The dresser is measured forward from `back`, not from StandZ, so that the deep base and
        // the shallow upper part are flush behind.
        const float half = 0.39f, waist = 0.56f, high = 1.42f, depth = 0.36f, upper = 0.2f, back = -0.05f;
        to.OnFloor(x, StandZ + 0.05f, 1, 0.56f, 0.7f);
        to.OnWall(x + 0.05f, high / 2, 1.02f, high * 1.1f, 0.45f);
        var g = to.Solid;
        const float middle = back - depth / 2, front = back - depth, shelf = back - upper / 2;
        g.Color("F4B79E").Box(x, waist / 2 + 0.03f, middle, 2 * half, waist - 0.06f, depth, 0.014f);
        g.Color(Wood).Box(x, 0.035f, middle, 2 * half + 0.04f, 0.07f, depth + 0.03f, 0.01f);
        g.Box(x, waist, middle, 2 * half + 0.06f, 0.04f, depth + 0.04f, 0.012f);
        foreach (float side in Sides)
        {
            g.Color(Cream).Box(x + 0.19f * side, waist / 2 + 0.03f, front - 0.004f, 0.32f, 0.36f, 0.012f, 0.008f);
            g.Color(Brass).Ball(new(x + 0.065f * side, waist / 2 + 0.05f, front - 0.018f), new(0.016f), 1);
            // Moves the origin to the flower's middle, 0.0015 before the door's face, and ends
            // with each door.
            using var tulip = g.Placed(new(x + 0.2f * side, waist / 2 + 0.07f, front - 0.0115f));      // painted on the door
            g.Color("6DB36A");
            foreach (float leaf in Sides) g.Upright(0, [0, -0.13f, 0.055f * leaf, -0.05f, 0.02f * leaf, -0.07f]);
            g.Color("E4574A").Upright(0, [-0.045f, 0.05f, -0.035f, -0.02f, 0, -0.045f, 0.035f, -0.02f, 0.045f, 0.05f, 0, 0.01f]);
            // A further 0.001 forward, to lie over the red petals.
            g.Color("FFC83D").Upright(-0.001f, [-0.016f, 0, 0, 0.06f, 0.016f, 0, 0, -0.03f]);
        }
        g.Color("FBE3CF").Box(x, (waist + high) / 2, back + 0.01f, 2 * half, high - waist, 0.02f);
        g.Color("F4B79E");
        foreach (float side in Sides) g.Box(x + (half - 0.015f) * side, (waist + high) / 2, shelf, 0.035f, high - waist, upper, 0.008f);
        g.Color(Wood).Box(x, 0.99f, shelf, 2 * half - 0.04f, 0.03f, upper);
        g.Box(x, high, shelf, 2 * half + 0.07f, 0.045f, upper + 0.05f, 0.014f);
        string[] rims = ["5F8FC8", "E4574A", "3F9C9A"];
        // 1.005 is the upper face of the middle board: 0.99 plus half its thickness of 0.03.
        for (int i = 0; i < 3; i++) Plate(g, new(x + (i - 1) * 0.23f, 1.005f, shelf), rims[i]);
        // The offset of 1.5 centres four cups, from -0.255 to 0.255, on the worktop's upper face
        // at waist + 0.02.
        for (int i = 0; i < 4; i++) Cup(g, new(x + (i - 1.5f) * 0.17f, waist + 0.02f, shelf - 0.02f), rims[(i + 1) % 3]);
        g.Color("D9825A").Lathe(new(x, high + 0.02f, shelf), [0.07f, 0, 0.12f, 0.05f, 0.13f, 0.09f, 0.12f, 0.09f, 0.05f, 0.02f], 12);
        for (int i = 0; i < 5; i++)
        {
            g.Color(i % 2 == 0 ? "E4574A" : "F2C94C");
            // The middle fruit is raised on top of the others, and odd ones come 0.03 forward, so
            // the row looks like a heap.
            g.Ball(new(x + (i - 2) * 0.045f, high + 0.105f + (i == 2 ? 0.045f : 0), shelf - i % 2 * 0.03f), new(0.045f), 1);
        }
    }

    // Leans on the back wall.
    static void Plate(Geo g, Vector3 foot, string rim)
    {
        const float size = 0.098f;
        // The origin is the plate's centre, so it is lifted by the radius to set the lower edge on
        // the board. At -90 degrees it would stand upright; -78 leans its top back.
        using var plate = g.Placed(foot + V(0, size, 0.02f), new(-78, 0, 0));
        g.Color(rim).Lathe(size, 1, [0.6f, 0, 1, 0.014f, 0.84f, 0.014f], 16);
        g.Color("FFFDF7").Lathe(size, 1, [0.84f, 0.014f, 0.5f, 0.006f, 0, 0.006f], 16);
        // A shallow disc just above the plate's floor of 0.006, so that it is not hidden.
        g.Color(rim).Lathe(size, 1, [0.32f, 0.0075f, 0, 0.0085f], 8);
    }

    static void Cup(Geo g, Vector3 foot, string band)
    {
        g.Color("FFFDF7").Lathe(foot, [0.03f, 0, 0.052f, 0.04f, 0.055f, 0.095f, 0.047f, 0.095f, 0.04f, 0.05f], 12);
        // About 0.002 wider than the cup's wall at the same height.
        g.Color(band).Lathe(foot, [0.0545f, 0.05f, 0.0565f, 0.075f], 12);
        g.Color("FFFDF7");
        // The handle leaves the wall near the rim and bends back to it lower down; its start lies
        // inside the wall, which hides the tube's open end.
        g.Path(0.007f, 4, foot + V(0.05f, 0.08f, -0.01f), foot + V(0.082f, 0.065f, -0.015f),
            foot + V(0.078f, 0.035f, -0.015f), foot + V(0.048f, 0.028f, -0.01f));
    }
}
