/*
 * Models the set pieces of a tea table by sending coloured primitives to the Geo that the caller
 * hands in. Nothing is kept here between calls, but g carries state: a colour holds for the shapes
 * after it until the next Color, so the order of the statements matters. Cloth works at the
 * counter's own height, TopY, while the other pieces stand on y = 0 around their own origin. The
 * side towards −Z is the front, where the hem, highlights and flowers go. Season picks the cloth's
 * colours and, through Treat, one of four private builders. Lathe profiles are flat lists of
 * radius and height in turn.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>Builds what stands on the counter for a tea with the neighbours. Metres.</summary>
static class TeaThings
{
    /// <summary>The height at which the cloth lies: over belt and boards.</summary>
    public const float TopY = 0.905f;

    // One a season.
    static readonly (string Paint, string Line)[] cloths =
    [
        ("8FD0BC", "FFF6E4"), ("F7C75E", "FFF6E4"), ("E58A5B", "FFEBD0"), ("D9534F", "FFF3E2"),
    ];

    /// <summary>Lays a cloth with small checks, so that the light lies on it.</summary>
    public static void Cloth(Geo g, int season)
    {
        // Season must be 0 to 3: it indexes the array directly, and another value throws.
        var (paint, line) = cloths[season];
        const float width = 2.26f, depth = 0.9f, cell = 0.0565f, drop = 0.13f;
        Color pale = Color.Hex(line), full = Color.Lerp(Color.Hex(paint), pale, 0.3f), half = Color.Lerp(full, pale, 0.55f);
        // Rounding gives whole checks: 2.26 / 0.0565 is 40 across, 0.9 / 0.0565 is 15.93 and
        // becomes 16. The last row thus ends 4 mm beyond the nominal depth, at z = 0.454.
        int across = (int)Round(width / cell), along = (int)Round(depth / cell);
        for (var x = 0; x < across; x++)
            for (var z = 0; z < along; z++)
            {
                float a = -width / 2 + x * cell, b = -depth / 2 + z * cell;
                // Crossing stripes as in gingham: two even stripes give the full colour, two odd
                // ones the pale, and a mixed pair the tone between.
                g.Color((x % 2, z % 2) switch { (0, 0) => full, (1, 1) => pale, _ => half });
                g.Poly(Vector3.UnitY, [new(a, TopY, b), new(a, TopY, b + cell), new(a + cell, TopY, b + cell), new(a + cell, TopY, b)]);
            }
        const float front = -depth / 2;
        for (var x = 0; x < across; x++)
        {
            float a = -width / 2 + x * cell, b = a + cell;
            // Same colours as the row z = 0 above, where only full and half occur, so the stripes
            // run on over the edge.
            g.Color(x % 2 == 0 ? full : half);
            const float hem = TopY - drop;
            // Hangs from the front edge down to 0.775 and leans out by 1 cm on the way.
            g.Poly(-Vector3.UnitZ, [new(a, TopY, front), new(b, TopY, front), new(b, hem, front - 0.01f), new(a, hem, front - 0.01f)]);
        }
    }

    /// <summary>A slender tea glass on its saucer, with sugar and a spoon.</summary>
    public static void Glass(Geo g)
    {
        // Enlarges saucer and glass alike. The sugar and the spoon below are given in final
        // metres, so a change here means placing them anew.
        const float s = 1.5f;
        g.Color("FFFDF7");
        g.Lathe(default, [0.034f * s, 0, 0.066f * s, 0.012f * s, 0.064f * s, 0.015f * s, 0.03f * s, 0.006f * s, 0, 0.006f * s], 36);
        g.Color("F0806C").Lathe(new(0, 0.0005f, 0), [0.056f * s, 0.0108f * s, 0.060f * s, 0.0126f * s], 36);
        Vector3 at = new(0, 0.008f * s, 0);
        // The glass is a stack of bands, each starting at the radius and height where the one
        // below ended. Change such a pair in both places, or a gap opens.
        g.Color("A9351C").Lathe(at, [0, 0, 0.022f * s, 0, 0.030f * s, 0.018f * s, 0.031f * s, 0.030f * s], 32);
        g.Color("C6451F").Lathe(at, [0.031f * s, 0.030f * s, 0.028f * s, 0.044f * s, 0.0215f * s, 0.058f * s], 32);
        g.Color("DE6428").Lathe(at, [0.0215f * s, 0.058f * s, 0.0225f * s, 0.070f * s, 0.027f * s, 0.086f * s], 32);
        // The profile climbs the outside to the lip at 0.108 and comes back down inside to 0.088,
        // which gives the rim its thickness.
        g.Color("FBEFD9").Lathe(at, [0.027f * s, 0.086f * s, 0.032f * s, 0.108f * s, 0.0295f * s, 0.107f * s, 0.025f * s, 0.088f * s], 32);
        // The tea's surface: a flat disc that closes the glass just above the foot of the inner
        // wall.
        g.Color("B8431F").Lathe(at, [0.0255f * s, 0.0885f * s, 0, 0.0885f * s], 32);
        g.Color("FFE3C4");                                                // the lamp in the glass
        ReadOnlySpan<(float R, float Y)> rim =
            [(0.0295f, 0.014f), (0.0318f, 0.028f), (0.0285f, 0.044f), (0.0222f, 0.058f), (0.0232f, 0.070f), (0.0278f, 0.086f)];
        for (var i = 0; i < rim.Length - 1; i++)
        {
            // Six points up the wall make five quads, each between two neighbouring heights and
            // the turns −0.62 and −0.42. The one normal used for them points roughly along the
            // middle turn, −0.52.
            Vector3 a = Of(rim[i], -0.62f), b = Of(rim[i], -0.42f), c = Of(rim[i + 1], -0.42f), d = Of(rim[i + 1], -0.62f);
            g.Poly(new(-0.5f, 0, -0.85f), [a, b, c, d]);
        }
        // Turn 0 looks to −Z and negative turns go to −X. The factor 1.012 holds the strip a
        // little off the wall, so that the two surfaces don't coincide.
        Vector3 Of((float R, float Y) p, float turn) =>
            at + new Vector3(Sin(turn) * p.R * s * 1.012f, p.Y * s, -Cos(turn) * p.R * s * 1.012f);

        g.Color("FFFFFF");                                                // sugar
        g.Box(new(0.07f, 0.022f, -0.035f), new(0.022f, 0.016f, 0.022f), 0.003f, Maths.Euler(0, 24, 0));
        g.Box(new(0.078f, 0.023f, -0.005f), new(0.022f, 0.016f, 0.022f), 0.003f, Maths.Euler(0, -12, 0));
        g.Color("C9CCD6").Tube(new(-0.045f, 0.021f, -0.072f), new(-0.085f, 0.024f, 0.045f), 0.0035f, 6);
        g.Ball(new(-0.043f, 0.021f, -0.08f), new(0.012f, 0.005f, 0.017f), 2);
    }

    /// <summary>A teapot in two: the small one for the tea stands on the large one for the water.</summary>
    public static void Pot(Geo g)
    {
        Color body = Color.Hex("E4574A"), rim = Color.Hex("FFF3DC");
        g.Color(body).Lathe(default, [0, 0, 0.105f, 0, 0.122f, 0.02f, 0.124f, 0.07f, 0.11f, 0.115f, 0.085f, 0.13f], 32);
        g.Color(rim).Lathe(default, [0.085f, 0.13f, 0.088f, 0.136f, 0.08f, 0.14f], 32);
        // Starts at 0.138, 2 mm below the top of the large pot's rim, so no slit shows between the
        // two.
        g.Color(body).Lathe(new(0, 0.138f, 0), [0.07f, 0, 0.086f, 0.02f, 0.084f, 0.055f, 0.062f, 0.085f], 32);
        g.Color(rim).Lathe(new(0, 0.138f, 0), [0.064f, 0.084f, 0.062f, 0.092f, 0.03f, 0.106f, 0, 0.108f], 32);
        g.Color("F4C95F").Ball(new(0, 0.26f, 0), new(0.016f), 2);
        g.Color(body).Tube(new(0.1f, 0.05f, -0.02f), new(0.175f, 0.125f, -0.02f), 0.022f, 10, 0.012f);
        g.Tube(new(0.07f, 0.165f, -0.02f), new(0.125f, 0.205f, -0.02f), 0.015f, 10, 0.009f);
        g.Color("8C5A3C");
        Vector3 last = default;
        for (var i = 0; i <= 8; i++)
        {
            // Half an ellipse, bulging to −X: from y = 0.23 at i = 0 through x = −0.133 at i = 4
            // to y = 0.15 at i = 8. The first round only sets the starting point, so nine points
            // give eight tubes.
            var (sin, cos) = SinCos(PI * i / 8);
            var next = new Vector3(-0.078f - 0.055f * sin, 0.19f + 0.04f * cos, 0);
            if (i > 0) g.Tube(last, next, 0.008f, 6);
            last = next;
        }
        foreach (var turn in (ReadOnlySpan<float>)[-0.5f, 0, 0.5f])       // white flowers on the enamel
        {
            Vector3 at = new(Sin(turn) * 0.124f, 0.055f, -Cos(turn) * 0.124f);
            g.Color("FFF6E4");
            for (var i = 0; i < 5; i++)
            {
                var (sin, cos) = SinCos(i * Tau / 5);
                // Cos(turn) and Sin(turn) span the direction along the pot's wall, at right angles
                // to the way out, so the five petals lie flat on the enamel wherever the flower
                // sits.
                g.Ball(at + new Vector3(0.013f * cos * Cos(turn), 0.013f * sin, 0.013f * cos * Sin(turn)), new(0.008f, 0.008f, 0.004f), 1);
            }
            g.Color("F4C95F").Ball(at * 1.01f, new(0.006f), 1);
        }
    }

    /// <summary>A plate with a treat: strawberries, melon, simit or mandarins.</summary>
    public static void Treat(Geo g, int season)
    {
        g.Color("FFF6E4").Lathe(default, [0.06f, 0, 0.125f, 0.014f, 0.122f, 0.019f, 0.07f, 0.008f, 0, 0.008f], 36);
        g.Color("5FB3AE").Lathe(new(0, 0.0008f, 0), [0.108f, 0.0145f, 0.117f, 0.0172f], 36);
        switch (season)
        {
            case 0: Strawberries(g); break;
            case 1: Melon(g); break;
            case 2: Simit(g); break;
            // Takes season 3 and any other number too, unlike Cloth, which throws outside 0 to 3.
            default: Mandarins(g); break;
        }
    }

    static void Strawberries(Geo g)
    {
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = SinCos(i * Tau / 6);
            // Six berries stand in an oval ring, 60 degrees apart; the seventh, i = 6, ignores the
            // angle and lies on top in the middle.
            Vector3 at = i == 6 ? new(0, 0.062f, 0) : new(0.052f * cos, 0.032f, 0.045f * sin);
            var lean = Maths.Euler(-38, i * 57, 0);
            g.Color(i % 2 == 0 ? "E8433F" : "F25A50").Ball(at, new(0.027f, 0.024f, 0.027f), 2, 0, lean);
            // A narrower ball, shifted along the berry's own axis, makes the tip. The shift has to
            // be turned by lean as well, or the tip would leave the axis.
            g.Ball(at + Vector3.Transform(new(0, -0.014f, 0), lean), new(0.019f, 0.024f, 0.019f), 2, 0, lean);
            g.Color("FFE08A");
            // Seeds are not turned by lean, unlike the leaves: they stay on the side towards −Z,
            // however the berry lies.
            for (var seed = 0; seed < 7; seed++) g.Ball(at + Seed(seed), new(0.0022f, 0.003f, 0.0016f), 0);
            g.Color("6DB35E");
            for (var leaf = 0; leaf < 5; leaf++) g.Ball(at + Vector3.Transform(Leaf(leaf), lean), new(0.009f, 0.003f, 0.009f), 0);
        }

        static Vector3 Seed(int i) =>
            new(0.021f * Sin(i * 0.9f - 2.7f), 0.008f * Sin(i * 2.1f), -0.0245f + 0.008f * Abs(Sin(i * 0.9f - 2.7f)));

        // 1.257 is about a fifth of a full turn, so five leaves close the circle.
        static Vector3 Leaf(int i) => new(0.011f * Cos(i * 1.257f), 0.023f, 0.011f * Sin(i * 1.257f));
    }

    static void Melon(Geo g)
    {
        for (var i = 0; i < 3; i++)
        {
            var turn = Maths.Euler(0, -24 + 24 * i, 0);
            Vector3 at = new(-0.04f + 0.04f * i, 0.014f, 0.02f - 0.02f * i);
            Slice(g, at, turn, 0.072f, 0, "4F9A5C", 0.016f);
            // Each layer is smaller than the last but 1 mm thicker, so its faces stand half a
            // millimetre proud of the one before. With equal thickness they would lie in the same
            // plane and flicker.
            Slice(g, at, turn, 0.064f, 0.001f, "FFF8E8", 0.017f);
            Slice(g, at, turn, 0.058f, 0.0015f, "F0637A", 0.018f);
        }
    }

    static void Slice(Geo g, Vector3 at, Quaternion turn, float radius, float lift, string paint, float thick)
    {
        // Thirteen points bound twelve steps of a half circle. The buffer is made once and
        // refilled for each side, since stackalloc inside the loop would take more stack every
        // round.
        Span<Vector3> rim = stackalloc Vector3[13];
        foreach (var side in Geo.Sides)
        {
            for (var i = 0; i < rim.Length; i++) rim[i] = Rim(SinCos(PI * i / 12), side * thick / 2);
            g.Color(paint).Poly(Vector3.Transform(new(0, 0, side), turn), rim);
        }
        for (var i = 0; i < 12; i++)
        {
            var (a, b) = (SinCos(PI * i / 12), SinCos(PI * (i + 1) / 12));
            var outwards = Vector3.Transform(new(a.Cos, a.Sin, 0), turn);
            // Closes the curved edge between the two faces, in the colour set in the loop above.
            g.Poly(outwards, [Rim(a, -thick / 2), Rim(b, -thick / 2), Rim(b, thick / 2), Rim(a, thick / 2)]);
        }

        // Angles from 0 to half a turn keep the sine positive, so the slice stands on its cut edge
        // with the curve upwards.
        Vector3 Rim((float Sin, float Cos) way, float depth) =>
            at + Vector3.Transform(new(radius * way.Cos, lift + radius * way.Sin, depth), turn);
    }

    static void Simit(Geo g)
    {
        // The third number is the height: the second ring lies partly on the first.
        foreach (var (x, z, y) in (ReadOnlySpan<(float, float, float)>)[(-0.03f, 0.01f, 0.028f), (0.035f, -0.012f, 0.05f)])
            for (var i = 0; i < 14; i++)
            {
                var (sin, cos) = SinCos(i * Tau / 14);
                Vector3 at = new(x + 0.052f * cos, y, z + 0.052f * sin);
                // Neighbours are about 23 mm apart and so merge into a ring. The count is even,
                // which keeps the two browns alternating where the ring closes.
                g.Color(i % 2 == 0 ? "C97B36" : "B86A2A").Ball(at, new(0.021f), 2);
                g.Color("FFF0CF").Ball(at + new Vector3(0.006f * cos, 0.019f, 0.006f * sin - 0.004f), new(0.0045f, 0.003f, 0.0045f), 0);
            }
    }

    static void Mandarins(Geo g)
    {
        Mandarin(-0.05f, 0.045f, 0.01f, 0.042f);
        Mandarin(0.035f, 0.045f, 0.035f, 0.043f);
        Mandarin(0.03f, 0.042f, -0.045f, 0.038f);
        Mandarin(-0.01f, 0.1f, 0.005f, 0.039f);
        var way = Vector3.Normalize(new(0.9f, 0.35f, -0.5f));
        // The leaf springs from the stalk of the top mandarin: 0.1 + 0.87 × 0.039 is about 0.134.
        // Moving that fruit means moving this too. The code counts on g.Skin being set by now, as
        // the ! checks nothing at run time.
        g.Color("5E9B57").Leaf(new(-0.01f, 0.134f, 0.005f), way, Vector3.UnitY, 0.06f, 0.036f, g.Skin!, 0.01f);

        void Mandarin(float x, float y, float z, float size)
        {
            g.Color("F79646").Ball(new(x, y, z), new(size, 0.88f * size, size), 3);
            g.Color("6DB35E").Ball(new(x, y + 0.87f * size, z), new(0.007f, 0.004f, 0.007f), 1);
        }
    }

    /// <summary>The morning's present as a parcel, with a bow.</summary>
    public static void Parcel(Geo g)
    {
        g.Color("7CC4EE").Box(0, 0.06f, 0, 0.17f, 0.12f, 0.15f, 0.008f);
        // The lid spans 0.114 to 0.142, so it overlaps the box by 6 mm.
        g.Color("8FD0F5").Box(0, 0.128f, 0, 0.184f, 0.028f, 0.164f, 0.006f);
        // Both ribbons reach 1.5 mm above the lid and 2 mm beyond its sides; flush with it they
        // would vanish into the paper.
        g.Color("F0637A").Box(0, 0.0725f, 0, 0.026f, 0.142f, 0.168f, 0.002f);
        g.Box(0, 0.0725f, 0, 0.188f, 0.142f, 0.026f, 0.002f);
        foreach (var side in Geo.Sides)
            g.Ball(new(0.034f * side, 0.16f, 0), new(0.036f, 0.018f, 0.02f), 2, 0, Maths.Euler(0, 0, 26 * side));
        g.Color("F78598").Ball(new(0, 0.156f, 0), new(0.014f), 2);
    }

    public static void Lantern(Geo g)
    {
        g.Color("C98F3C").Lathe(default, [0, 0, 0.045f, 0, 0.047f, 0.012f, 0.034f, 0.02f], 24);
        g.Glow = 0.7f;
        g.Color("FFC873").Lathe(default, [0.03f, 0.02f, 0.040f, 0.045f, 0.040f, 0.085f, 0.026f, 0.112f], 24);
        // Glow stays on g like the colour, so without this the cap and the bars would shine too,
        // and whatever is built next.
        g.Glow = 0;
        g.Color("C98F3C").Lathe(default, [0.030f, 0.108f, 0.034f, 0.118f, 0.012f, 0.142f, 0, 0.144f], 24);
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = SinCos(i * Tau / 4 + 0.6f);
            // The bars lean inwards from radius 0.041 to 0.033 as they rise.
            g.Tube(new(0.041f * cos, 0.018f, 0.041f * sin), new(0.033f * cos, 0.114f, 0.033f * sin), 0.003f, 5);
        }
    }

    public static void Flowers(Geo g)
    {
        g.Color("7CC4EE").Lathe(default, [0, 0, 0.032f, 0, 0.04f, 0.03f, 0.03f, 0.07f, 0.026f, 0.09f, 0.032f, 0.1f, 0.024f, 0.098f], 24);
        for (var i = 0; i < 5; i++)
        {
            // 2.4 radians is close to the golden angle, which spreads the stems without two
            // pointing the same way.
            var (sin, cos) = SinCos(i * 2.4f);
            Vector3 bloom = new(0.05f * cos, 0.19f + 0.022f * (i % 3), 0.035f * sin - 0.01f);
            g.Color("6DB35E").Tube(new(0.008f * cos, 0.09f, 0.008f * sin), bloom, 0.0035f, 5);
            // The blooms tilt up and to the front. Their direction is normalised because its
            // length changes with cos.
            g.Color(i % 2 == 0 ? "FFFDF7" : "F7A3B5").Petals(bloom, 0.036f, Vector3.Normalize(new(0.5f * cos, 0.8f, -0.9f)), "FFC83D");
        }
    }
}
