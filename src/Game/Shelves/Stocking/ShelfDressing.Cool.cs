namespace Pennyway;

/// What waits on the stands for sweets and toys, and in the coolers.
static partial class ShelfDressing
{
    const float Foot = 0.003f;                                            // metres: on the runner
    const string Red = "F0637A";
    const string Yellow = "FFC83D";
    const string Mint = "6CC7B2";
    const string Blue = "62B4F0";
    const string Lilac = "C79AF0";
    const string Cream = "FFF3DC";

    static readonly string[] paints = [Red, Yellow, Mint, Blue, Lilac];

    /// The half of something small and round that the player sees.
    static void Front(Geo g, Vector3 at, Vector3 radii, Vector3 towards) => g.Shell(at, radii, Quaternion.Identity, g.Skin!, towards, 9);

    /// Of gumballs, with a ribbon's colour on each lid.
    static void Jars(Geo g)
    {
        foreach (var (x, size, lid) in ((float, float, string)[])[(-0.2f, 1, Red), (0.02f, 1.2f, "3F9C9A"), (0.23f, 0.9f, Yellow)])
        {
            var foot = new Vector3(x, Foot, 0.11f);
            float[] glass = [0.05f, 0, 0.075f, 0.03f, 0.075f, 0.1f, 0.05f, 0.135f];
            float[] cover = [0.058f, 0, 0.058f, 0.022f, 0.014f, 0.03f, 0.014f, 0.045f, 0, 0.05f];
            g.Color("E6F4F6").Lathe(foot, Sized(glass, size), 12);
            g.Color(lid).Lathe(foot + new Vector3(0, 0.133f * size, 0), Sized(cover, size), 10);
            for (var i = 0; i < 11; i++)
            {
                var (row, place) = (i / 4, i % 4);
                var (sin, cos) = MathF.SinCos((place - 1.5f + row % 2 * 0.5f) * 0.52f);
                var ball = foot + size * new Vector3(sin * 0.068f, 0.03f + 0.031f * row, -cos * 0.068f);
                Front(g.Color(paints[(i * 2 + row) % paints.Length]), ball, new(0.018f * size), new(sin, 0, -cos));
            }
        }
    }

    static float[] Sized(float[] outline, float size) => Array.ConvertAll(outline, at => at * size);

    /// In a bowl, beside a card with a heart.
    static void Bonbons(Geo g)
    {
        var foot = new Vector3(-0.12f, Foot, 0.11f);
        g.Color("3F9C9A").Lathe(foot, [0.05f, 0, 0.05f, 0.015f, 0.12f, 0.07f, 0.128f, 0.07f, 0.11f, 0.06f, 0, 0.06f], 14, 1.1f, 0.8f);
        for (var i = 0; i < 9; i++)
        {
            var (x, y) = i switch { < 5 => (i - 2, 0.078f), < 8 => (i - 6, 0.112f), _ => (0, 0.145f) };
            var at = foot + new Vector3(x * 0.048f, y, -0.03f + 0.012f * (i % 2));
            var (sin, cos) = MathF.SinCos(0.5f - i * 1.1f % 1);
            Vector3 along = new(cos, sin, 0), aside = new(-sin, cos, 0);
            Front(g.Color(paints[i % paints.Length]), at, new(0.023f), new(0, 0.4f, -1));
            foreach (var side in Geo.Sides)                               // the wrapper's twisted ends
            {
                var end = at + along * (0.046f * side);
                g.Poly(-Vector3.UnitZ, [at + along * (0.016f * side), end + aside * 0.019f, end - aside * 0.019f]);
            }
        }
        g.At = Matrix4x4.CreateRotationX(0.16f) * Matrix4x4.CreateTranslation(0.19f, Foot + 0.088f, 0.1f);
        g.Color("E4574A").Box(0, 0, 0, 0.2f, 0.17f, 0.014f, 0.005f);
        g.Color(Cream).Box(0, 0, -0.006f, 0.176f, 0.146f, 0.01f, 0.004f);
        g.Color(Red);
        foreach (var side in Geo.Sides)                                   // a heart's halves
        {
            const float z = -0.0125f;
            g.Poly(-Vector3.UnitZ,
                [new(0, -0.05f, z), new(side * 0.052f, 0.006f, z), new(side * 0.05f, 0.032f, z), new(side * 0.028f, 0.044f, z),
                    new(0, 0.024f, z)]);
        }
    }

    /// Two pots of them.
    static void Lollies(Geo g)
    {
        foreach (var (x, pot, first) in ((float, string, int)[])[(-0.17f, Mint, 0), (0.17f, Yellow, 2)])
        {
            var foot = new Vector3(x, Foot, 0.11f);
            g.Color(pot).Lathe(foot, [0.05f, 0, 0.066f, 0.085f, 0.074f, 0.085f, 0.074f, 0.105f, 0, 0.1f], 10);
            for (var i = 0; i < 3; i++)
            {
                var head = foot + new Vector3((i - 1) * 0.09f, i == 1 ? 0.24f : 0.18f, i == 1 ? 0 : -0.02f);
                g.Color(Cream).Tube(foot + new Vector3((i - 1) * 0.02f, 0.09f, 0), head, 0.005f, 4);
                g.Color(paints[(first + i) % paints.Length]).Tube(head, head - new Vector3(0, 0, 0.014f), 0.05f, 12);
                g.Color(Cream).Tube(head, head - new Vector3(0, 0, 0.018f), 0.036f, 10);
                g.Color(paints[(first + i) % paints.Length]).Tube(head, head - new Vector3(0, 0, 0.022f), 0.021f, 8);
            }
        }
    }

    /// A tower of them, and a ball.
    static void Blocks(Geo g)
    {
        const float edge = 0.08f;
        for (var i = 0; i < 6; i++)
        {
            var (level, place) = i switch { < 3 => (0, i - 1f), < 5 => (1, i - 3.5f), _ => (2, 0) };
            var at = new Vector3(-0.12f + place * 1.12f * edge, Foot + (level + 0.5f) * edge, 0.12f);
            g.Color(paints[i % paints.Length]).Box(at, new(edge), 0.008f, Maths.Euler(0, 9 * (i % 3 - 1), 0));
            g.Color(Cream).Ball(at - new Vector3(0, 0, edge / 2), new(0.022f, 0.022f, 0.008f), 1);
        }
        Ball(g, new(0.19f, Foot, 0.12f), 0.075f);
    }

    static void Ball(Geo g, Vector3 foot, float radius)
    {
        var heart = foot + new Vector3(0, radius, 0);
        g.Color(Red).Ball(heart, new Vector3(radius), 2);
        float[] belt = [0.985f, 0, 1.02f, 0.2f, 0.985f, 0.4f];
        g.Color(Cream).Lathe(heart - new Vector3(0, 0.2f * radius, 0), Sized(belt, radius), 16);
    }

    /// An engine and two wagons.
    static void Train(Geo g)
    {
        for (var i = 0; i < 3; i++)
        {
            var x = -0.21f + 0.21f * i;
            g.Color(paints[i]).Box(x, Foot + 0.065f, 0.12f, 0.17f, 0.055f, 0.1f, 0.01f);
            foreach (var side in Geo.Sides)
            {
                var wheel = x + 0.05f * side;
                g.Color("5A4650").Tube(new(wheel, Foot + 0.027f, 0.19f), new(wheel, Foot + 0.027f, 0.055f), 0.027f, 10);
            }
            if (i > 0) g.Color(paints[i + 2]).Ball(new(x, Foot + 0.1f, 0.12f), new(0.066f, 0.04f, 0.042f), 1, 0.2f);
        }
        g.Color(Blue).Box(-0.16f, Foot + 0.13f, 0.12f, 0.07f, 0.08f, 0.1f, 0.008f);
        g.Color(Yellow).Box(-0.16f, Foot + 0.177f, 0.12f, 0.09f, 0.016f, 0.12f, 0.005f);
        g.Tube(new(-0.26f, Foot + 0.09f, 0.12f), new(-0.26f, Foot + 0.15f, 0.12f), 0.014f, 8, 0.022f);
    }

    /// On a peg, the largest lowest, and two blocks.
    static void Rings(Geo g)
    {
        const float high = 0.042f;
        for (var i = 0; i < 5; i++)
        {
            var radius = 0.1f - 0.014f * i;
            float[] ring = [radius - 0.012f, 0, radius, 0.3f * high, radius, 0.7f * high, radius - 0.012f, high];
            g.Color(paints[(i + 1) % paints.Length]).Lathe(new(0.12f, Foot + high * i, 0.12f), ring, 14);
        }
        g.Color(Red).Ball(0.12f, Foot + 5 * high + 0.016f, 0.12f, 0.026f);
        g.Color(Blue).Box(-0.19f, Foot + 0.04f, 0.12f, 0.08f, 0.08f, 0.08f, 0.008f, 14);
        g.Color(Yellow).Box(-0.09f, Foot + 0.04f, 0.1f, 0.08f, 0.08f, 0.08f, 0.008f, -10);
    }

    /// A jug and two glasses on a tray.
    static void Lemonade(Geo g)
    {
        g.Color("E8A05C").Box(0.01f, Foot + 0.006f, 0.16f, 0.4f, 0.012f, 0.17f, 0.004f);
        Vector3 jug = new(-0.07f, Foot + 0.012f, 0.17f);
        g.Color("FFE27A").Lathe(jug, [0.055f, 0, 0.068f, 0.05f, 0.055f, 0.13f], 12);
        g.Color("F4FBFC").Lathe(jug + new Vector3(0, 0.13f, 0), [0.055f, 0, 0.05f, 0.03f, 0.062f, 0.055f, 0, 0.04f], 12);
        Vector3 handleTop = jug + new Vector3(-0.115f, 0.14f, 0), handleFoot = jug + new Vector3(-0.11f, 0.07f, 0);
        g.Path(0.008f, 5, jug + new Vector3(-0.052f, 0.15f, 0), handleTop, handleFoot, jug + new Vector3(-0.064f, 0.05f, 0));
        g.Color(Yellow).Tube(jug + new Vector3(0.012f, 0.068f, -0.05f), jug + new Vector3(0.012f, 0.068f, -0.069f), 0.03f, 10);
        g.Color("FFF8D8").Tube(jug + new Vector3(0.012f, 0.068f, -0.05f), jug + new Vector3(0.012f, 0.068f, -0.071f), 0.022f, 8);
        foreach (var x in (float[])[0.06f, 0.145f])
        {
            g.Color("FFE27A").Lathe(new(x, Foot + 0.012f, 0.14f), [0.026f, 0, 0.032f, 0.06f], 10);
            g.Color("F4FBFC").Lathe(new(x, Foot + 0.072f, 0.14f), [0.032f, 0, 0.034f, 0.02f, 0, 0.008f], 10);
            g.Color(Red).Tube(new(x, Foot + 0.07f, 0.14f), new(x + 0.02f, Foot + 0.14f, 0.14f), 0.004f, 4);
        }
    }

    /// A dairy's can, with daisies in it.
    static void Churn(Geo g)
    {
        var foot = new Vector3(0.08f, Foot, 0.16f);
        float[] can = [0.07f, 0, 0.078f, 0.012f, 0.078f, 0.1f, 0.045f, 0.135f, 0.045f, 0.155f, 0.058f, 0.17f, 0, 0.165f];
        g.Color("F4FBFC").Lathe(foot, can, 14);
        g.Color(Blue).Lathe(foot + new Vector3(0, 0.045f, 0), [0.078f, 0, 0.081f, 0.004f, 0.081f, 0.026f, 0.078f, 0.03f], 14);
        for (var i = 0; i < 5; i++)
        {
            var high = 0.225f - 0.014f * Math.Abs(i - 2) + 0.012f * (i % 2);
            var bloom = foot + new Vector3((i - 2) * 0.036f, high, -0.01f - 0.01f * (i % 2));
            g.Color(Leaf).Tube(foot + new Vector3(0, 0.16f, 0), bloom, 0.004f, 3);
            g.Color(i % 2 == 0 ? "FFFDF7" : Yellow).Blossom(bloom, 0.027f, new(0, 0.3f, -1));
        }
        g.Color("8FD0C0").Box(-0.14f, Foot + 0.02f, 0.16f, 0.2f, 0.036f, 0.16f, 0.012f);
        g.Color(Cream).Box(-0.14f, Foot + 0.056f, 0.16f, 0.19f, 0.034f, 0.155f, 0.012f);
    }

    /// In a bowl.
    static void Lemons(Geo g)
    {
        var foot = new Vector3(-0.02f, Foot, 0.16f);
        g.Color("5F8FC8").Lathe(foot, [0.065f, 0, 0.065f, 0.014f, 0.115f, 0.032f, 0.14f, 0.075f, 0.13f, 0.075f, 0, 0.065f], 16, 1.1f, 0.8f);
        for (var i = 0; i < 6; i++)
        {
            var at = foot + new Vector3((i < 4 ? i - 1.5f : i - 4.5f) * 0.068f, i < 4 ? 0.09f : 0.142f, -0.02f + 0.02f * (i % 2));
            Front(g.Color(i % 3 == 1 ? "F59A3C" : "FFD84A"), at, i % 3 == 1 ? new(0.04f) : new(0.044f, 0.036f, 0.036f), new(0, 0.4f, -1));
        }
        g.Color(Leaf).Ball(foot + new Vector3(0.05f, 0.184f, -0.01f), new(0.032f, 0.009f, 0.016f), 1);
    }
}
