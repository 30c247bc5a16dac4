/*
 * Adds the props of festive scenes to a Geo that the caller hands in, each method building one
 * prop around its own origin. A colour set on the Geo holds for the shapes after it until the next
 * one is set, so the order of calls within a method matters. Flat pieces such as the sheet, the
 * bow and the cake's plate face -z, where the viewer is. Some props are built apart but must fit
 * together, and they do so through shared values: cake and flames through the candle places,
 * ribbon and poles through PoleX.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>Builds what stands in the photographs of big days. Metres.</summary>
static class JoyThings
{
    /// <summary>
    /// Also the mark by which DustSheet knows its upper edge, which it lets sag between the pegs.
    /// </summary>
    public const float SheetTop = 1.38f;
    public const float SheetWidth = 3.5f;
    /// <summary>Half of the length of the line from which the dust sheet hangs, in metres.</summary>
    public const float HalfLine = 3.6f;
    /// <summary>
    /// Used by both Poles and Ribbon, so that each half of the ribbon begins at its post.
    /// </summary>
    public const float PoleX = 2.3f;
    public const float BenchHeight = 0.3f;
    public const float RibbonHeight = 0.6f;
    /// <summary>The z of the ribbon, which is cut before everybody.</summary>
    public const float RibbonZ = -0.72f;

    /// <summary>
    /// The x of each candle, for the cake and for its flames; the sign also picks the candle's
    /// colour.
    /// </summary>
    static readonly float[] candles = [-0.13f, 0.13f];

    /// <summary>A dust sheet, pegged to a line like washing and tied up like a present:
    /// of whoever stands behind it one sees but hair and eyes. Its foot is at 0.</summary>
    public static void DustSheet(Geo g)
    {
        // The cloth is 84 columns of about 4 cm. Seven is the number of spans between pegs, so
        // eight pegs are set.
        const int folds = 84, pegs = 7;
        const string cloth = "F6EFE0", lace = "FFFDF7", ribbon = "7CC4EE";
        // Edges of the rows from the hem up. There must be one more height than there are paints,
        // because row i lies between heights i and i + 1.
        ReadOnlySpan<float> heights = [0.06f, 0.09f, 0.18f, 0.205f, 0.42f, 0.64f, 0.76f, 0.96f, 1.16f, SheetTop];
        ReadOnlySpan<string> paints = [lace, "E97A68", lace, cloth, cloth, ribbon, cloth, cloth, cloth];
        g.Smoothed = true;
        for (var row = 0; row < paints.Length; row++)
            for (var x = 0; x < folds; x++)
            {
                // True for the four middle columns, 40 to 43, a band about 17 cm wide that crosses
                // the ribbon row behind the bow.
                var tied = Abs(x + 0.5f - folds / 2f) < 2;                // the ribbon runs down too
                g.Color(tied ? ribbon : paints[row]);
                float low = heights[row], high = heights[row + 1];
                g.Poly(-Vector3.UnitZ, [At(x, high), At(x + 1, high), At(x + 1, low), At(x, low)]);
            }
        for (var i = 0; i <= pegs; i++)
        {
            // Pegs stand every 0.5 m from -1.75 to 1.75, just where the sag of the upper edge is
            // zero.
            var x = (i / (float)pegs - 0.5f) * SheetWidth;
            g.Color("E3A869").Box(new(x, SheetTop + 0.01f, -0.02f), new(0.03f, 0.1f, 0.03f), 0.006f);
        }
        g.Color(lace).Tube(new(-HalfLine, SheetTop + 0.03f, 0), new(HalfLine, SheetTop + 0.03f, 0), 0.008f, 5);
        Bow(g, new(0, 0.7f, -0.09f));

        // A point of the cloth from its column and height alone, so neighbouring patches get the
        // same corners and leave no gaps.
        static Vector3 At(int x, float high)
        {
            var across = x / (float)folds;
            // Two waves of different length make the folds look uneven. They deepen from 0.7 times
            // at the top to about 1.3 at the hem, at most some 7 cm, which stays behind the bow's
            // knot at -0.09.
            var depth = (1.3f - 0.6f * high / SheetTop) * (0.034f * Sin(43 * across + 0.6f * high) + 0.02f * Sin(17 * across - high + 1));
            // The exact comparison works because the top row passes the very constant; a computed
            // height could miss it. The edge drops up to 5 cm between pegs, while the two lowest
            // heights ripple by 12 mm over every four columns.
            if (high == SheetTop) high -= 0.05f * Abs(Sin(PI * pegs * across));
            else if (high < 0.1f) high += 0.012f * Sin(PI * folds * across / 2);
            return new((across - 0.5f) * SheetWidth, high, depth);
        }
    }

    static void Bow(Geo g, Vector3 knot)
    {
        foreach (var side in Geo.Sides)
        {
            var turn = Maths.Euler(0, 0, 18 * side);
            g.Color("5FB0E2").Ball(knot + new Vector3(0.2f * side, 0.06f, 0), new(0.2f, 0.11f, 0.05f), 3, 0, turn);
            g.Color("4A9AD0").Ball(knot + new Vector3(0.22f * side, 0.06f, -0.03f), new(0.11f, 0.05f, 0.03f), 3, 0, turn);
            // Each tail widens from 0.07 at the knot to 0.14 at its end, with a notch cut 0.06 up.
            // The width isn't mirrored with the side, so the corners run the same way round in
            // both tails.
            Vector3 low = knot + new Vector3(0.24f * side, -0.36f, 0), wide = new(0.07f, 0, 0);
            var notch = low + new Vector3(0, 0.06f, 0);
            g.Color("7CC4EE").Poly(-Vector3.UnitZ, [knot - wide / 2, knot + wide / 2, low + wide, notch, low - wide]);
        }
        g.Color("8FD0F5").Ball(knot, new(0.07f, 0.075f, 0.06f), 3);
    }

    /// <summary>The storey's dust sheets, folded and tied: somebody sits on them at once.</summary>
    public static void Sheets(Geo g)
    {
        for (var i = 0; i < 5; i++)
        {
            g.Color(i % 2 == 0 ? "F6EFE0" : "EADFCB");
            // Sines of the index shift and turn the sheets a little, so the pile looks folded by
            // hand yet comes out the same each time. Its top is at 0.29.
            Vector3 at = new(0.012f * Sin(i * 3), 0.03f + 0.058f * i, 0), size = new(0.56f - 0.012f * i, 0.056f, 0.42f);
            g.Box(at, size, 0.024f, Maths.Euler(0, 7 * Sin(i * 2.3f), 0));
        }
        // The band runs just before the front edge and then over the top, at 0.292 to 0.304, where
        // it covers the highest sheet.
        g.Color("7CC4EE").Box(new(0, 0.15f, -0.212f), new(0.05f, 0.29f, 0.012f), 0.004f);
        g.Box(new(0, 0.298f, 0), new(0.05f, 0.012f, 0.43f), 0.004f);
    }

    public static void Bench(Geo g)
    {
        // The seat's upper side is exactly at BenchHeight, and the legs end at its underside, 0.05
        // lower.
        g.Color("D9A066").Box(0, BenchHeight - 0.025f, 0, 4.1f, 0.05f, 0.34f, 0.012f);
        foreach (var x in (ReadOnlySpan<float>)[-1.8f, -0.6f, 0.6f, 1.8f])
            g.Color("B87F4C").Box(x, BenchHeight / 2 - 0.025f, 0, 0.07f, BenchHeight - 0.05f, 0.28f, 0.01f);
    }

    public static void Gift(Geo g)
    {
        g.Color("7CC4EE").Box(0, 0.13f, 0, 0.46f, 0.26f, 0.4f, 0.012f);
        g.Color("8FD0F5").Box(0, 0.275f, 0, 0.49f, 0.05f, 0.43f, 0.012f);
        // Slightly higher and deeper than the lid, by 4 mm on top and 3 mm in front, so the band
        // shows over both box and lid.
        g.Color("F0637A").Box(0, 0.152f, 0, 0.07f, 0.304f, 0.436f, 0.004f);
    }

    /// <summary>A round table under a striped cloth with a waving hem.</summary>
    public static void Table(Geo g)
    {
        const float high = 0.44f, radius = 0.36f;
        const int stripes = 22;
        // The profile is read in pairs of radius and height, turned around the upright axis: a
        // flat foot, then a thin stem.
        g.Color("C98F5E").Lathe(default, [0, 0, 0.2f, 0, 0.2f, 0.03f, 0.04f, 0.05f, 0.04f, 0.4f], 14);
        g.Color("FFF6E4").Lathe(new(0, high - 0.012f, 0), [radius, 0, radius, 0.01f, 0, 0.012f], 44);
        // Two steps make one stripe. The number of stripes must stay even, or two of the same
        // colour would meet where the circle closes.
        for (var i = 0; i < stripes * 2; i++)
        {
            Vector3 a = Hem(i), b = Hem(i + 1);
            g.Color(i / 2 % 2 == 0 ? "F0806C" : "FFF6E4").Poly((a + b) with { Y = 0 }, [a, b, b with { Y = high }, a with { Y = high }]);
        }

        static Vector3 Hem(int i)
        {
            var (sin, cos) = SinCos(i * Tau / (stripes * 2));
            // Every other point stands out 12 mm, which pleats the cloth. Point 44 is even like
            // point 0, so the hem closes.
            var reach = radius + (i % 2 == 0 ? 0.012f : 0);
            return new(reach * cos, 0.2f, reach * sin);
        }
    }

    /// <summary>A cake of two tiers with strawberries, two candles, and a round plate on top for the shop's age.</summary>
    public static void Cake(Geo g)
    {
        const int berries = 12, drops = 18;
        g.Color("FFFDF7").Lathe(default, [0.2f, 0, 0.3f, 0.012f, 0.298f, 0.018f, 0, 0.012f], 40);
        // The lower tier ends at 0.012 + 0.135 = 0.147, where the upper one begins; the upper ends
        // at 0.257. Berries, candles and plate are set by these heights and have to move with
        // them.
        Tier(0.012f, 0.235f, 0.135f, "FFE9D2");
        Tier(0.147f, 0.165f, 0.11f, "FFF6E4");
        for (var i = 0; i < berries; i++)
        {
            var (sin, cos) = SinCos(i * Tau / berries);
            // A ring of radius 0.2 lies on the ledge between the upper tier's 0.165 and the lower
            // one's 0.235.
            g.Color("E8433F").Ball(new(0.2f * cos, 0.168f, 0.2f * sin), new(0.026f, 0.028f, 0.026f), 2);
            g.Color("6DB35E").Ball(new(0.2f * cos, 0.194f, 0.2f * sin), new(0.012f, 0.004f, 0.012f), 1);
        }
        // Candles and the plate's stick begin at 0.25, a little inside the cake, so no gap shows
        // below them.
        foreach (var x in candles) g.Color(x < 0 ? "7CC4EE" : "6DC6A4").Tube(new(x, 0.25f, 0), new(x, 0.37f, 0), 0.011f, 8);
        g.Color("E8A02E").Tube(new(0, 0.25f, 0), new(0, 0.31f, 0), 0.008f, 6);
        Plate(g, 0.088f, "E85D4F", -0.008f);
        // Smaller and 6 mm nearer to the eye, so the red plate behind it remains as a rim 14 mm
        // wide.
        Plate(g, 0.074f, "FFFBF0", -0.014f);

        void Tier(float y, float radius, float height, string cream)
        {
            g.Color(cream).Lathe(new(0, y, 0), [radius, 0, radius, height - 0.03f, radius - 0.014f, height - 0.004f, 0, height], 40);
            g.Color("F7A3B5");
            for (var i = 0; i < drops; i++)
            {
                var (sin, cos) = SinCos(i * Tau / drops);
                // Icing drops sit on the upper edge; their length comes from the index and the
                // tier's y, so they vary around a tier and between tiers.
                g.Ball(new(radius * cos, y + height - 0.03f, radius * sin), new(0.026f, 0.024f + 0.016f * Geo.Hash(i, y), 0.026f), 2);
            }
        }
    }

    // Upright, towards the eye.
    static void Plate(Geo g, float radius, string paint, float z)
    {
        Span<Vector3> rim = stackalloc Vector3[28];
        for (var i = 0; i < rim.Length; i++)
        {
            var (sin, cos) = SinCos(i * Tau / rim.Length);
            // With its middle at 0.345, the larger plate of radius 0.088 just touches the cake's
            // top at 0.257.
            rim[i] = new(radius * cos, 0.345f + radius * sin, z);
        }
        g.Color(paint).Poly(-Vector3.UnitZ, rim);
    }

    /// <summary>
    /// Must be built with the same origin as the cake: the flames begin at 0.372, 2 mm over the
    /// candles' ends. Glow is set back to 0 so that shapes added to the same Geo later don't shine.
    /// </summary>
    public static void Flames(Geo g)
    {
        g.Glow = 1.2f;
        foreach (var x in candles) g.Color("FFC24A").Lathe(new(x, 0.372f, 0), [0, 0, 0.016f, 0.018f, 0.012f, 0.036f, 0, 0.064f], 12);
        g.Glow = 0;
    }

    /// <summary>Half of the ribbon that is cut at an opening: from its post to the middle, with half of a bow.</summary>
    public static void Ribbon(Geo g, float side)
    {
        const int bends = 8;
        for (var i = 0; i < bends; i++)
        {
            Vector3 a = At(i / (float)bends), b = At((i + 1) / (float)bends), height = new(0, 0.09f, 0);
            g.Color(i % 2 == 0 ? "E8433F" : "F05A50");
            // Each piece is laid once for either direction of z, so the ribbon can be seen from
            // before and behind.
            foreach (var face in Geo.Sides) g.Poly(new(0, 0, face), [a, b, b + height, a + height]);
        }
        g.Color("F4C95F").Ball(At(1) + new Vector3(0.05f * side, 0.05f, -0.01f), new(0.09f, 0.06f, 0.02f), 2);

        // The ribbon hangs 0.1 lower in the middle and is level there, so the two halves meet
        // without a kink.
        Vector3 At(float along) => new(-side * PoleX * along, -0.1f * Sin(0.5f * PI * along), 0);
    }

    /// <summary>The poles for a feast in town: the pennants hang between two, and the ribbon between two posts.</summary>
    public static void Poles(Geo g)
    {
        foreach (var x in (ReadOnlySpan<float>)[-PoleX, PoleX])
        {
            // Twelve stripes of 0.2 make a pole 2.4 high, set back behind the ribbon; four make a
            // post of 0.8 in the ribbon's own plane.
            Pole(new(x, 0, 0.6f), 12);
            Pole(new(x, 0, RibbonZ), 4);
        }

        void Pole(Vector3 foot, int stripes)
        {
            const float stripe = 0.2f;
            for (var i = 0; i < stripes; i++)
            {
                Vector3 low = foot + new Vector3(0, stripe * i, 0), high = low + new Vector3(0, stripe, 0);
                g.Color(i % 2 == 0 ? "F0806C" : "FFF6E4").Tube(low, high, 0.03f, 8);
            }
            g.Color("F4C95F").Ball(foot + new Vector3(0, stripe * stripes + 0.03f, 0), new(0.06f), 2);
        }
    }
}
