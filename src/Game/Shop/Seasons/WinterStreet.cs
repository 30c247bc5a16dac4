using static System.MathF;

namespace Pennyway;

/// <summary>Snow where it would lie: on the awning, the flower boxes and crates,
/// in a drift along the wall; and the steps of people who have come already.</summary>
static class WinterStreet
{
    const float StreetLeft = -9;                                          // x of the street that the title shows
    const float StreetRight = 13;

    const float LastHeapX = 4.6f;                                         // farther along nobody sees the flower boxes

    static readonly Color snow = Color.Hex("F7FAFF"), shade = Color.Hex("D9E4F6"), step = Color.Hex("BCCBE6");

    public static void Build(Geo g)
    {
        g.Glow = 0.25f;
        Awning(g);
        foreach (var pier in StreetWall.Piers(StreetLeft, StreetRight))
        {
            float a = pier + 0.2f, b = pier + StreetWall.BayWidth;
            if (pier > LastHeapX) break;
            if (b < ShopStyle.FrontStart || a > ShopStyle.FrontEnd) Pillows(g, a + 0.14f, b - 0.2f, 2.4f, 0.26f, 0.055f);
            Pillows(g, pier + 0.62f, pier + 1.36f, 3.455f, 0.31f, 0.055f);
        }
        g.Against(-Vector3.UnitZ, 0.1f);
        g.Against(Vector3.UnitY, 0.7f);                                   // all that is over one's head
        foreach (var x in (ReadOnlySpan<float>)[1.1f, 1.75f, 2.4f]) Cap(g, x - 0.24f, x + 0.24f, 0.72f, 0.36f, 0.07f);
        Drift(g, StreetLeft, ShopStyle.FrontStart);
        Drift(g, StreetRight, ShopStyle.FrontEnd);
        Steps(g, new(6.4f, 0, 1.2f), new(-1.2f, 0, 0.75f), 26);           // beside those to the door
        Steps(g, new(-2.4f, 0, 0.7f), new(-8.6f, 0, 0.95f), 22);
        Paws(g);
        g.Glow = 0;
    }

    // Half of it has slid off the striped cloth.
    static void Awning(Geo g)
    {
        const float from = ShopStyle.FrontStart - 0.16f, to = ShopStyle.FrontEnd + 0.16f, height = 3.03f, drop = 0.29f, near = 0.2f;
        const int pieces = 22;
        for (var i = 0; i < pieces; i++)
        {
            float a = from + (to - from) * i / pieces, b = from + (to - from) * (i + 1) / pieces, endA = Hem(a), endB = Hem(b);
            g.Color(snow).Poly(new(0, 1, drop), [At(a, 0), At(b, 0), At(b, endB), At(a, endA)]);
            var thick = new Vector3(0, 0.04f, 0);
            g.Color(shade).Poly(Vector3.UnitZ, [At(a, endA), At(b, endB), At(b, endB) - thick, At(a, endA) - thick]);
        }
        Pillows(g, from, to, 2.8f, 0.975f, 0.036f);                       // and lies in a rope along its edge

        static float Hem(float x) => 0.36f + 0.1f * Sin(3.1f * x) + 0.06f * Sin(7.3f * x + 1);
        static Vector3 At(float x, float off) => new(x, height - drop * off, near + off);
    }

    // Soft pillows side by side on what is over one's head, as one sees them from the street. `thickness`: metres.
    static void Pillows(Geo g, float from, float to, float height, float z, float thickness)
    {
        const float each = 0.05f;
        const float end = 0.13f;
        var pillow = (to - from) / Round((to - from) / 0.21f);
        ReadOnlySpan<float> round = [115, 65, 20, -25, -75];              // degrees, from behind its top to under its front
        var count = (int)((to - from) / each);
        Span<Vector3> face = stackalloc Vector3[4], facing = stackalloc Vector3[4];
        for (var i = 0; i < count; i++)
            for (var k = 0; k + 1 < round.Length; k++)
            {
                (int Along, int Around)[] corners = [(i, k), (i, k + 1), (i + 1, k + 1), (i + 1, k)];
                foreach (var (n, (along, around)) in corners.Index())
                {
                    var (sin, cos) = SinCos(round[around] * PI / 180);
                    float x = from + (to - from) * along / count, full = thickness * Full(x);
                    (face[n], facing[n]) = (new(x, height + full * sin, z + 1.5f * full * cos), Vector3.Normalize(new(0, sin + 0.8f, cos)));
                }
                g.Color(k < 3 ? snow : shade).Poly(facing[0] + facing[1], face, facing);
            }

        float Full(float x)
        {
            var ends = MathF.Min(1, MathF.Min(x - from, to - x) / end);
            return Sqrt(MathF.Max(0, ends * (2 - ends))) * (0.55f + 0.5f * Abs(Sin((x - from) * PI / pillow)) + 0.12f * Sin(2.7f * x));
        }
    }

    // A soft loaf along something, whose rim hangs over in front: lower here, higher there.
    static void Cap(Geo g, float from, float to, float height, float z, float depth)
    {
        const float each = 0.11f, thick = 0.05f;
        var count = Math.Max(4, (int)((to - from) / each));
        ReadOnlySpan<float> off = [-1, 0.1f, 0.7f, 1.05f], up = [0.7f, 1, 0.6f, -0.7f];
        for (var i = 0; i < count; i++)
            for (var row = 0; row < 3; row++)
            {
                var facing = new Vector3(0, 2 - row, 0.4f + row);
                float back = off[row], over = up[row], near = off[row + 1], under = up[row + 1];
                g.Color(row == 2 ? shade : snow);
                g.Poly(facing, [At(i, back, over), At(i, near, under), At(i + 1, near, under), At(i + 1, back, over)]);
            }

        Vector3 At(int i, float away, float rise)
        {
            float x = from + (to - from) * i / count, full = i == 0 || i == count ? 0.25f : 0.85f + 0.3f * Sin(from * 7 + i * 1.3f);
            return new(x, height + thick * full * rise, z + depth * away);
        }
    }

    // Along the wall; it thins out towards the door, where somebody has swept.
    static void Drift(Geo g, float from, float door)
    {
        const float each = 0.3f;
        const float thinsWithin = 1.4f;
        const float wall = 0.1f;
        var pieces = (int)(Abs(door - from) / each);
        for (var i = 0; i < pieces; i++)
        {
            float a = float.Lerp(from, door, (float)i / pieces), b = float.Lerp(from, door, (i + 1f) / pieces);
            g.Color(snow).Poly(new(0, 1, 0.5f), [Top(a), Top(b), Foot(b), Foot(a)]);
        }

        float High(float x) => (0.17f + 0.07f * Sin(1.7f * x) + 0.03f * Sin(5 * x)) * MathF.Min(1, Abs(door - x) / thinsWithin);
        Vector3 Top(float x) => new(x, High(x), wall);
        Vector3 Foot(float x) => new(x, LayerDepth.Snow, 0.2f + 1.6f * High(x));
    }

    /// <summary>Builds the steps in the snow of people who came to the door this morning, as one sees them from inside.</summary>
    public static void ToTheDoor(Geo g)
    {
        Steps(g, new(-1.95f, 0, 0.45f), new(-1.1f, 0, 2.2f), 9);
        Steps(g, new(-8.5f, 0, 1.5f), new(-2.2f, 0, 1.1f), 24);
        Steps(g, new(12, 0, 1.75f), new(-1.4f, 0, 1.5f), 44);
    }

    static void Steps(Geo g, Vector3 from, Vector3 to, int count)
    {
        var way = Vector3.Normalize(to - from);
        Vector3 aside = new(-way.Z, 0, way.X);
        g.Color(step);
        for (var i = 0; i < count; i++)
        {
            var at = Vector3.Lerp(from, to, (i + 0.5f) / count) + aside * ((i % 2 == 0 ? 0.075f : -0.075f) + 0.16f * Sin(i * 0.35f));
            Print(g, at, way * 0.095f, aside * 0.045f);
            Print(g, at - way * 0.12f, way * 0.04f, aside * 0.035f);
        }
    }

    // The cat went to the kerb, thought better of it, and came back.
    static void Paws(Geo g)
    {
        for (var i = 0; i < 26; i++)
        {
            var (sin, cos) = SinCos(0.4f + i * 0.21f);
            Vector3 way = new(-sin, 0, cos * 0.5f), aside = new(-way.Z, 0, way.X);
            var at = new Vector3(2.4f + 1.5f * cos + (i % 2 == 0 ? 0.04f : 0), 0, 1.75f + 0.62f * sin);
            Print(g, at, Vector3.Normalize(way) * 0.04f, Vector3.Normalize(aside) * 0.035f);
        }
    }

    static void Print(Geo g, Vector3 at, Vector3 along, Vector3 aside)
    {
        at.Y = LayerDepth.Snow + 0.0012f;
        Vector3 heel = at - 0.5f * along, ball = at + 0.6f * along;
        g.Poly(Vector3.UnitY, [at - along, heel + aside, ball + aside, at + along, ball - aside, heel - aside]);
    }
}
