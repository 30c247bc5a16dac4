/*
 * Builds lamps out of simple solids on a Carpenter. A public method takes the piece and a main
 * colour, sets a paint with In and then adds shapes, and that paint holds until the next In, even
 * across helper calls. Floor, Table and Golden get their cloth from Shade, which hands the piece
 * back for chaining but leaves it in the hem's paint. Light comes from shapes whose In has Shine
 * or Bright as its second argument.
 */
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// <summary>The flat's lamps: what gives light in the evening. Everything in `Shine` glows.</summary>
static class LampPieces
{
    const float Shine = 0.85f;
    const float Bright = 1;

    // A cone of cloth with a hem above and below, and the bulb's warmth in it.
    static Carpenter Shade(this Carpenter piece, float foot, Color paint, float bottom, float top, float high)
    {
        const int sides = 18;
        // Turned reads its numbers as pairs of radius and height, so this is the radius at half
        // height. The factor draws it in: 0.215 and 0.14 give 0.1748 rather than 0.1775, and the
        // cloth curves slightly inward.
        float waist = (bottom + top) / 2 * 0.985f;
        piece.In(Bulb, Bright).Turned(0, foot, 0, 10, 0, 0.03f, bottom * 0.92f, 0.03f);
        piece.In(paint, Shine).Turned(0, foot, 0, sides, bottom, 0, waist, high / 2, top, high);
        // The lid starts on the upper rim and dips to 0.97 of the height, so that the rim stands a
        // little above it.
        piece.In(Pale(paint, 0.5f), Bright).Turned(0, foot, 0, sides, top, high, top * 0.4f, high * 0.97f, 0, high * 0.97f);
        piece.In(Deepen(paint, 0.16f));
        // The hems must follow the cloth. A tenth of the height is a fifth of the way from foot to
        // waist, hence 0.2; 0.93 of the height is 0.86 of the way from waist to top. The extra
        // 0.002 and 0.003 keep them outside the cloth.
        piece.Turned(0, foot, 0, sides, bottom + 0.003f, -0.004f, float.Lerp(bottom, waist, 0.2f) + 0.002f, high * 0.1f);
        return piece.Turned(0, foot, 0, sides, float.Lerp(waist, top, 0.86f) + 0.002f, high * 0.93f, top + 0.003f, high + 0.003f);
    }

    public static void Floor(Carpenter piece, Color main)
    {
        piece.In(Wood).Turned(0, 0, 0, 16, 0.17f, 0, 0.175f, 0.02f, 0.08f, 0.045f, 0.03f, 0.08f);
        piece.In(Pale(Wood, 0.2f)).Rod(0, 0.06f, 0, 0, 1.06f, 0, 0.021f, 8);
        piece.In(Wood).Turned(0, 0.48f, 0, 10, 0.021f, 0, 0.042f, 0.035f, 0.021f, 0.07f);
        // Shade returns in its hem paint, so the cord needs its own. It ends at 0.9, inside the
        // ball below, whose top is at 0.905.
        piece.Shade(1.02f, main, 0.215f, 0.14f, 0.34f).In(Dark).Rod(0.11f, 1.05f, -0.03f, 0.11f, 0.9f, -0.03f, 0.004f, 3);
        piece.In(Beside(main, Coral, Teal)).Ball(0.11f, 0.885f, -0.03f, 0.02f);
    }

    public static void Table(Carpenter piece, Color main)
    {
        piece.In(main).Banded(0, 0, 0, 16, Pale(main, 0.6f), 2, 4,
            0.07f, 0, 0.078f, 0.012f, 0.113f, 0.065f, 0.119f, 0.09f, 0.117f, 0.118f, 0.1f, 0.155f, 0.06f, 0.2f, 0.034f, 0.225f);
        // The post ends at 0.29, just under the glowing disc that Shade lays 0.03 above its foot,
        // at 0.295.
        piece.In(Gold).Post(0, 0.22f, 0, 0.02f, 0.07f, 8).Shade(0.265f, Pale(Bulb, 0.35f), 0.195f, 0.12f, 0.2f);
    }

    public static void Arc(Carpenter piece, Color main)
    {
        piece.In(Dark).Turned(0.3f, 0, 0, 18, 0.165f, 0, 0.165f, 0.03f, 0.12f, 0.055f, 0, 0.06f);
        var bend = Row(10, 150f / 9, 75).Select(degrees => V(0.3f, 0.5f, 0) * Dial(degrees, 1, y: 2));
        Vector3[] arm = [new(0.3f, 0.05f, 0), .. bend];
        // The bell is drawn round its own origin and put at the arm's last point, so a change to
        // the bend carries it along. Its top, -0.215 + 0.218, meets that point.
        piece.In(Gold).Bent(0.019f, 7, arm).Put(arm[^1].X, arm[^1].Y, 0, Bell);

        void Bell(Carpenter piece) => piece
            .In(main).Turned(0, -0.215f, 0, 18, 0.215f, 0, 0.205f, 0.07f, 0.15f, 0.15f, 0.06f, 0.205f, 0, 0.218f)
            .In(Pale(main, 0.45f)).Turned(0, -0.215f, 0, 18, 0.217f, -0.006f, 0.217f, 0.024f).In(Gold).Ball(0, 0.012f, 0, 0.03f)
            .In(Bulb, Bright).Turned(0, -0.215f, 0, 16, 0, -0.055f, 0.1f, -0.044f, 0.17f, -0.02f, 0.208f, 0.004f);
    }

    /// <summary>A paper lantern on bamboo rings, open above, where its warmth gets out.</summary>
    public static void Lantern(Carpenter piece, Color main)
    {
        const int rings = 7;
        const float foot = 0.235f, tall = 0.835f;
        var lacquer = Beside(main, Coral, Teal);
        piece.In(Wood);
        for (int i = 0; i < 3; i++) piece.Rod(Circle(90 + 120 * i, 0.17f, 0.003f), Circle(90 + 120 * i, 0.05f, 0.24f), 0.018f, 6, 0.022f);
        piece.In(lacquer).Post(0, 0.205f, 0, 0.1f, 0.045f, 12).Post(0, 1.05f, 0, 0.09f, 0.04f, 12);
        piece.In(Bulb, Shine).Post(0, 1.088f, 0, 0.065f, 0.004f, 12);
        for (int i = 0; i < rings; i++)
        {
            // Band i runs from i/7 to (i + 1)/7 of the height, and off is its distance from the
            // middle, from -6/7 to 6/7. The middle band has off 0 and takes 0.8 of the bulb's
            // colour, the end bands about 0.21.
            float low = i / (float)rings, high = (i + 1f) / rings, off = low + high - 1;
            piece.In(Color.Lerp(Pale(main, 0.3f), Bulb, 0.8f * (1 - off * off)), Shine);              // a flame shows through its paper
            piece.Turned(0, foot, 0, 14, Wide(low), tall * low, Wide(high), tall * high);
            // Hoops cover the seams between bands, six for seven bands; the lower end is already
            // hidden in the lacquered cap.
            if (i == 0) continue;
            float hoop = Wide(low) + 0.003f;
            piece.In(Deepen(main, 0.16f)).Turned(0, foot + tall * low, 0, 14, hoop, -0.004f, hoop, 0.004f);
        }
        for (int i = 0; i < 3; i++)
            piece.Put(0, foot + tall / 2, 0, painted => painted.In(lacquer).Heart(0, 0, -0.2f, -0.218f, 0.13f), yaw: 120 * i);

        static float Wide(float part) => 0.07f + 0.145f * Sqrt(Max(0, 1 - (part * 2 - 1) * (part * 2 - 1)));
    }

    public static void Sconce(Carpenter piece, Color main)
    {
        piece.In(Gold).Plate(0, -0.1f, 0, -0.014f, 0.034f, 0.055f, 14);
        piece.Bent(0.009f, 7, At(-0.105f, -0.01f), At(-0.128f, -0.03f), At(-0.128f, -0.05f), At(-0.1f, -0.065f), At(-0.03f, -0.065f));
        // The socket sits at depth -0.065, where the arm ends; move both together.
        piece.Turned(0, -0.06f, -0.065f, 8, 0.012f, 0, 0.026f, 0.012f, 0.03f, 0.028f);
        piece.In(Bulb, Bright).HalfCone(0, -0.035f, 0.05f, 0.04f, 0.02f, 0.7f, 8);
        piece.In(main, Shine).HalfCone(0, -0.04f, 0.155f, 0.09f, 0.2f, 0.66f);
        piece.In(Pale(main, 0.5f), Bright).HalfCone(0, 0.158f, 0.082f, 0.08f, 0.004f, 0.66f);
        piece.In(Deepen(main, 0.16f)).HalfCone(0, -0.044f, 0.159f, 0.155f, 0.026f, 0.67f)
            .HalfCone(0, 0.136f, 0.097f, 0.093f, 0.025f, 0.67f);

        static Vector3 At(float y, float z) => new(0, y, z);
    }

    /// <summary>A string of lights: two swags of little bulbs.</summary>
    public static void Garland(Carpenter piece, Color main)
    {
        Color[] colors = piece.Tint == "Bright" ? [Coral, Sun, Mint, Sky, Pink, Lilac] : [Bulb, new(1, 0.85f, 0.5f)];
        piece.In(Dark).Bent(0.007f, 4, [.. Row(21, 0.092f).Select(x => V(x, Hang(x), -0.03f))]);
        foreach (float nail in Row(3, 0.92f)) piece.Ball(nail, 0.118f, -0.02f, 0.021f);
        int i = 0;
        // An even count puts the bulbs half a step off the ends, at -0.854 first, and leaves the
        // middle nail free.
        foreach (float x in Row(14, 1.84f / 14))
        {
            piece.In(Dark).Box(x, Hang(x) - 0.034f, -0.03f, 0.024f, 0.03f, 0.024f, 0).In(colors[i++ % colors.Length], Bright);
            // The bulb's top is at Hang(x) - 0.032, 0.002 inside its socket.
            piece.Turned(x, Hang(x) - 0.122f, -0.035f, 7, 0, 0, 0.03f, 0.022f, 0.038f, 0.05f, 0.018f, 0.09f);
        }

        // The sine is zero at -0.92, 0 and 0.92, so the wire is highest at the three nails, 0.115,
        // and sinks to 0.015 at -0.46 and 0.46.
        static float Hang(float x) => 0.115f - 0.1f * Abs(Sin((x + 0.92f) * PI / 0.92f));
    }

    /// <summary>A lamp like a cloud that rains three beads.</summary>
    public static void Cloud(Carpenter piece, Color main)
    {
        piece.In(main).Turned(0, 0, 0, 16, 0.17f, 0, 0.175f, 0.025f, 0.08f, 0.05f, 0.03f, 0.085f);
        piece.In(Cream).Rod(0, 0.07f, 0, 0, 1.06f, 0, 0.02f, 8);
        piece.In(Sun).Turned(0, 0.46f, 0, 10, 0.02f, 0, 0.044f, 0.036f, 0.02f, 0.072f);
        Bead(-0.1f, 0.92f, main);
        Bead(0.01f, 0.87f, Sun);
        Bead(0.11f, 0.92f, main);
        piece.In(new(1, 0.98f, 0.93f), Shine).Ball(0, 1.17f, 0, 0.17f, 0.15f, 0.17f, 2).Ball(-0.115f, 1.12f, 0.01f, 0.105f, 0.1f, 0.13f, 2);
        piece.Ball(0.12f, 1.11f, -0.01f, 0.1f, 0.095f, 0.125f, 2).Ball(0.045f, 1.27f, 0, 0.12f, 0.11f, 0.12f, 2);

        void Bead(float x, float y, Color paint)
        {
            // The thread starts inside the cloud and ends 0.01 below the bead's top, so neither
            // end shows.
            piece.In(Dark).Rod(x, 1.06f, -0.05f, x, y, -0.05f, 0.003f, 3);
            piece.In(paint).Turned(x, y - 0.05f, -0.05f, 7, 0, 0, 0.023f, 0.012f, 0.02f, 0.03f, 0, 0.06f);
        }
    }

    public static void Golden(Carpenter piece, Color main)
    {
        piece.In(Gold).Turned(0, 0, 0, 18, 0.17f, 0, 0.175f, 0.02f, 0.105f, 0.045f, 0.08f, 0.085f, 0.03f, 0.115f);
        piece.Rod(0, 0.1f, 0, 0, 1.1f, 0, 0.019f, 8).Rod(0, 1.36f, 0, 0, 1.42f, 0, 0.01f).Ball(0, 1.44f, 0, 0.026f).In(GoldDeep);
        foreach (float y in (float[])[0.34f, 0.7f]) piece.Turned(0, y, 0, 10, 0.02f, 0, 0.046f, 0.035f, 0.02f, 0.07f);
        piece.Shade(1.04f, new(1, 0.96f, 0.83f), 0.215f, 0.165f, 0.32f);
        // These bands hide Shade's own hems and must stay wider: 0.221 against 0.218 at the foot.
        piece.In(Gold).Turned(0, 1.04f, 0, 18, 0.221f, -0.006f, 0.212f, 0.045f).Turned(0, 1.04f, 0, 18, 0.176f, 0.276f, 0.171f, 0.326f);
        piece.In(GoldDeep);
        for (int i = 0; i < 12; i++) piece.Rod(Circle(30 * i, 0.213f, 1.036f), Circle(30 * i, 0.213f, 0.98f), 0.009f, 4, 0.004f);
    }
}
