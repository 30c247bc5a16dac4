/*
 * Paints the pictures on one wall of a freezer as flat shapes that face -Z. Freezer.Build calls
 * Paint for the front and, under a turned geo.At, for each side, so positions here count from the
 * wall's middle, its foot and the given front. What covers what depends on small steps towards -Z,
 * and these must keep their order.
 */
namespace Pennyway;

/// <summary>What is painted on a freezer's front and sides.</summary>
static class FreezerFront
{
    static readonly Color lollyStick = Color.Hex("#E3B67C");
    static readonly Color[] lollies = [Color.Hex("#F2788C"), Color.Hex("#FAC773"), Color.Hex("#8FD4B5")];

    static readonly Color ice = new(0.74f, 0.89f, 0.97f), frost = new(0.86f, 0.95f, 0.99f), farHills = new(0.46f, 0.75f, 0.97f);

    /// <summary>Paints a band of snowflakes along the front's upper edge, and ice lollies that stand in the snow below.</summary>
    public static void Paint(Geo geo, Color color, float body, float height, float front)
    {
        const float flake = 0.042f, apart = 0.15f, lollyHigh = 0.33f, lollyWide = 0.165f, print = 0.006f;
        var band = height - 0.12f;
        geo.Color(color).Box(new(0, band, front - 0.001f), new(body - 0.05f, 0.11f, 0.008f), 0.003f);
        // Only whole flakes, centred on the wall: a body of 1.94 gets 12, from -0.825 to 0.825,
        // and one under 0.25 gets none.
        var flakes = (int)((body - 0.1f) / apart);
        for (var i = 0; i < flakes; i++) Flake(geo, new((i - (flakes - 1) / 2f) * apart, band, front - 0.005f - print), flake);

        Snow(geo, body - 0.1f, 0.1f, band - 0.08f, front - 0.002f);
        int pictures = Math.Max(2, (int)MathF.Round(2.4f * body));
        for (var i = 0; i < pictures; i++)
        {
            // Outwards from the wall come the sky at 0.002, the hills at 0.004 and 0.005, the
            // lolly at 0.006 and its white streak at 0.007. A smaller print would sink the lollies
            // into the snow.
            Vector3 at = new((i + 0.5f - pictures / 2f) * body / pictures, 0.37f * height, front - print);
            Stick(geo.Color(lollyStick), at, 0.011f, -0.5f * lollyHigh, -0.22f * lollyHigh);
            Lolly(geo.Color(lollies[i % lollies.Length]), at, lollyWide / 2, -0.22f * lollyHigh, 0.5f * lollyHigh);
            Lolly(geo.Color(Color.White), at + new Vector3(-0.024f, 0.01f, -0.001f), 0.007f, -0.02f, 0.3f * lollyHigh);
        }
    }

    // A cold sky over soft hills.
    static void Snow(Geo geo, float width, float foot, float top, float z)
    {
        const int steps = 24;
        float left = -width / 2;
        geo.AddShaded(-Vector3.UnitZ,
            [new(left, foot, z), new(left, top, z), new(-left, top, z), new(-left, foot, z)], [frost, ice, ice, frost]);
        // A ridge strays at most 0.12 from its share of the height, so the far hills keep within
        // 0.38 to 0.62 and the snow within 0.12 to 0.36: blue shows above the white everywhere.
        Range(farHills, 0.5f, 1.7f, 0.002f);
        Range(Color.White, 0.24f, 0, 0.003f);

        void Range(Color color, float height, float shift, float before)
        {
            var front = z - before;
            geo.Color(color);
            for (var i = 0; i < steps; i++)
            {
                // A strip's right edge uses the same sum as the next one's left edge, so the ridge
                // has no gaps.
                float a = left + width * i / steps, b = left + width * (i + 1) / steps;
                geo.Poly(-Vector3.UnitZ, [new(a, foot, front), new(a, Hill(a), front), new(b, Hill(b), front), new(b, foot, front)]);
            }

            float Hill(float x)
            {
                var share = height + 0.08f * MathF.Sin(4.2f * x + shift) + 0.04f * MathF.Sin(9.7f * x + 1 + 2 * shift);
                return foot + (top - foot) * share;
            }
        }
    }

    static void Flake(Geo geo, Vector3 at, float size)
    {
        geo.Color(Color.White);
        // Three bars through the middle, 60 degrees apart, give six arms.
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 3);
            Vector3 along = size * new Vector3(sin, cos, 0), aside = 0.16f * size * new Vector3(cos, -sin, 0);
            geo.Poly(-Vector3.UnitZ, [at - along - aside, at + along - aside, at + along + aside, at - along + aside]);
        }
    }

    static void Stick(Geo geo, Vector3 at, float half, float foot, float top)
    {
        Vector3 left = at - new Vector3(half, 0, 0), right = at + new Vector3(half, 0, 0), low = new(0, foot, 0), high = new(0, top, 0);
        geo.Poly(-Vector3.UnitZ, [left + low, left + high, right + high, right + low]);
    }

    // Straight sides under a round head.
    static void Lolly(Geo geo, Vector3 at, float half, float foot, float head)
    {
        const int steps = 6;
        // The arc takes steps + 1 points, from the left over the top to the right, and the foot
        // two more, 9 in all. The sides are straight only while head - half lies above foot.
        Span<Vector3> outline = stackalloc Vector3[steps + 3];
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / steps);
            outline[i] = at + new Vector3(-half * cos, head - half + half * sin, 0);
        }
        (outline[^2], outline[^1]) = (at + new Vector3(half, foot, 0), at + new Vector3(-half, foot, 0));
        geo.Poly(-Vector3.UnitZ, outline);
    }
}
