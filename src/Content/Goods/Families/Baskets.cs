/*
 * Builds a picnic basket or, for any other motif, a laundry basket. Both start with Weave, which
 * draws four leaning walls of chequered patches, and then close the top with a slab on which the
 * contents sit. Their heights are constants in each method; only width and depth come from the
 * good.
 */
namespace Pennyway.Content;

/// <summary>Models of woven baskets.</summary>
static class Baskets
{
    public static void Enter() => Goods.Add("basket", (g, good) =>
    {
        if (good.Motif == "picnic") Picnic(g, good);
        else Laundry(g, good);
    });

    /// <summary>
    /// Width and depth are half measures, as the walls stand that far from the middle. Lean is the
    /// share of them kept at the foot: 0.9 makes the foot 90% as wide as the rim.
    /// </summary>
    static void Weave(Geo g, float width, float depth, float high, string light, string dark, int rows, int pieces, float lean = 0.9f)
    {
        for (int side = 0; side < 4; side++)
        {
            bool lengthwise = side % 2 == 0;
            var reach = side switch { 0 => V(0, 0, -1), 1 => V(1, 0, 0), 2 => V(0, 0, 1), _ => V(-1, 0, 0) };
            var along = V(-reach.Z, 0, reach.X);
            float half = lengthwise ? width : depth, away = lengthwise ? depth : width;
            // The short walls get two thirds of the patches, rounded down but at least one: 8
            // pieces give 5, 7 give 4.
            int count = lengthwise ? pieces : Math.Max(pieces * 2 / 3, 1);
            // The wall towards +Z is a single patch, which takes the light colour as i + k is 0.
            if (side == 2) count = 1;
            int layers = side == 2 ? 1 : rows;
            for (int k = 0; k < layers; k++) for (int i = 0; i < count; i++)
            {
                g.Color((i + k) % 2 == 0 ? light : dark);
                float low = (float)k / layers, up = (k + 1f) / layers, from = -1 + 2f * i / count, to = -1 + 2f * (i + 1) / count;
                g.Poly(reach, [At(from, low), At(from, up), At(to, up), At(to, low)]);
            }

            Vector3 At(float part, float part2)
            {
                // The same factor scales the run along the wall and its distance from the middle,
                // so neighbouring walls meet at the corners at any height.
                float grow = lean + (1 - lean) * part2;
                return along * part * half * grow + reach * away * grow + V(0, high * part2, 0);
            }
        }
    }

    static void Picnic(Geo g, Good good)
    {
        float wide = good.W / 2, depth = good.D / 2, high = 0.12f;
        Weave(g, wide * 0.94f, depth * 0.92f, high, good.Main, "BD8B4F", 4, 8);
        g.Color("E8C08A").Box(0, high, 0, good.W * 0.99f, 0.012f, good.D * 0.98f, 0.004f);
        g.Color(good.Second).Box(V(-0.06f, high + 0.01f, 0), V(0.13f, 0.01f, good.D * 0.9f), 0.003f);
        g.Color("wh");
        for (int i = 0; i < 6; i++)
        {
            // Three columns and two rows: i = 4 gives x = -0.07 and z = 0.01. The cloth's top is
            // at high + 0.015, so y keeps the checks just above it.
            float x = i % 3 * 0.042f - 0.112f, z = i / 3 * 0.07f - 0.06f, y = high + 0.0156f;
            g.Lying(y, [x, z, x + 0.022f, z, x + 0.022f, z + 0.034f, x, z + 0.034f]);
        }
        g.Color(good.Second).Poly(Ahead,
            [V(-0.12f, high, -depth - 0.0005f), V(-0.004f, high, -depth - 0.0005f), V(-0.062f, high - 0.06f, -depth * 0.965f)]);
        g.Color("A87440");
        int steps = 8;
        for (int i = 0; i < steps; i++)
        {
            // Each tube ends at the angle where the next begins, so eight of them form a closed
            // arch, highest at high + 0.092.
            float a = PI * i / steps, b = PI * (i + 1) / steps;
            g.Tube(V(-Cos(a) * wide * 0.9f, high + Sin(a) * 0.092f, 0), V(-Cos(b) * wide * 0.9f, high + Sin(b) * 0.092f, 0), 0.007f, 5);
        }
        g.Color("E2AE76");
        g.Put(V(0.06f, high + 0.014f, 0.01f), V(0, 0, -50), bread => bread.Lathe([0.018f, -0.02f, 0.022f, 0.04f, 0, 0.066f], 8));
        g.Color("rd").Egg(0.1f, high + 0.02f, -0.03f, 0.024f, 0.023f, 0.024f, 1);
    }

    static void Laundry(Geo g, Good good)
    {
        float width = good.W / 2, depth = good.D / 2, height = 0.215f;
        Weave(g, width * 0.94f, depth * 0.92f, height, good.Second, "A0DAF7", 6, 7, 0.8f);
        // This slab spans the whole basket, with its top at height + 0.013, so just the upper
        // parts of the washing placed on it show.
        g.Color(good.Main).Box(0, height + 0.004f, 0, good.W * 0.99f, 0.018f, good.D * 0.98f, 0.006f);
        foreach (var (x, z, paint) in new[] { (-0.058f, 0.012f, "co"), (0.05f, 0.01f, "ye"), (-0.004f, -0.034f, "la") })
            g.Color(paint).Ball(V(x, height + 0.016f, z), V(0.066f, 0.038f, 0.05f), 1, 0.25f);
        g.Color("pk").Put(V(0.07f, height - 0.02f, -depth * 0.97f), V(0, 0, 6), sock => sock.Box(0, 0, 0, 0.034f, 0.07f, 0.01f, 0.004f));
    }
}
