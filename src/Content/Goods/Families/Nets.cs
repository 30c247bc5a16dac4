/*
 * Registers one builder that chooses by good.Id between a sack, a pouch and, for other ids, a net
 * of marbles, all scaled to the good. Coarse drawing drops small parts from the net and the pouch,
 * while the sack has no simpler version.
 */
namespace Pennyway.Content;

/// <summary>Models of nets and sacks full of round things.</summary>
static class Nets
{
    static readonly string[] marbles = ["sk", "rd", "ye", "gr", "la", "bl", "or"];

    public static void Enter() => Goods.Add("net", (g, good) =>
    {
        switch (good.Id)
        {
            case "potatoes": Potatoes(g, good); break;
            case "choco_coins": Coins(g, good); break;
            default: Marbles(g, good); break;
        }
    });

    static void Marbles(Geo g, Good good)
    {
        float width = good.W / 2, depth = good.D / 2, height = good.H;
        int count = g.Coarse ? 4 : 6;
        for (int i = 0; i < count; i++)
        {
            // The last marble sits on top in the middle and the rest share the circle, hence count
            // - 1. Of six, five stand 72 degrees apart, starting at the front, -90; coarse has
            // three, 120 apart.
            var (sin, cos) = SinCos(i * 2 * PI / (count - 1) - PI / 2);
            bool top = i == count - 1;
            float reach = top ? 0 : 0.52f, size = 0.44f;
            g.Color(marbles[i % marbles.Length]);
            g.Ball(V(cos * width * reach, height * (top ? 0.56f : 0.24f + i % 2 * 0.08f), sin * depth * reach),
                V(width * size, height * 0.24f, depth * size), 1, 0, Maths.Euler(0, 0, i * 21));
        }
        g.Color("wh");
        // Coarse draws no strands, yet the paint set above still serves the neck after the loop.
        for (int i = 0; i < (g.Coarse ? 0 : 6); i++)
        {
            var (sin, cos) = SinCos(i * PI / 3 + PI / 6);
            Vector3 At(float reach, float up) => V(cos * width * reach, height * up, sin * depth * reach);
            g.Path(0.0022f, 3, At(0.7f, 0.03f), At(1.02f, 0.24f), At(0.72f, 0.56f), At(0.12f, 0.76f));
        }
        g.Lathe(V(0, height * 0.74f, 0), width, height, [0.18f, 0, 0.1f, 0.05f, 0.3f, 0.18f], 8);
        if (g.Coarse) return;

        g.Color("wh").Box(V(0, height * 0.68f, -depth * 0.62f), V(width * 0.94f, height * 0.24f, 0.004f));
        // The card is 0.004 thick, so its face is 0.002 out; the picture, at 0.003, stays clear of
        // it.
        g.Picture(0, height * 0.68f, -depth * 0.62f - 0.003f, width * 0.9f, height * 0.22f, good.Label);
    }

    // Its front shows the coins.
    static void Coins(Geo g, Good good)
    {
        float width = good.W / 2, depth = good.D / 2, height = good.H;
        g.Color("C2303C");
        // In these triples of height, width and depth, the pinch at 0.79 is 0.2 by 0.3, which the
        // tie below encloses at 0.25 by 0.4.
        g.Loft(height, width, depth,
            [0, 0.86f, 0.8f, 0.1f, 1, 1, 0.5f, 0.96f, 0.9f, 0.7f, 0.5f, 0.6f, 0.79f, 0.2f, 0.3f, 1, 0.62f, 0.3f], 2.6f, 12, good.Label);
        if (!g.Coarse) g.Color("gd").Box(0, height * 0.79f, 0, width * 0.5f, height * 0.05f, depth * 0.8f);
    }

    // An open sack, heaped.
    static void Potatoes(Geo g, Good good)
    {
        float wide = good.W / 2, high = good.H, deep = good.D / good.W;
        g.Color("F1DDB6").Lathe([wide * 0.8f, 0, wide * 0.96f, high * 0.16f, wide * 0.92f, high * 0.56f], 10, 1, deep);
        // The rim rolls inward and closes at the axis, so the sack has a filled mouth for the
        // potatoes to lie on.
        g.Color("D8B886").Lathe([wide * 0.92f, high * 0.55f, wide, high * 0.61f, wide * 0.9f, high * 0.66f, 0, high * 0.63f], 10, 1, deep);
        Potato(-0.44f, 0.72f, -0.36f, 14, "B58C50");
        Potato(0.42f, 0.74f, -0.34f, -18, "C79F62");
        Potato(0.02f, 0.88f, -0.06f, 8, "DAB67C");

        // deep squeezes where a potato sits, not the potato itself, whose outline scales with wide
        // alone and runs from -0.5 to 0.45 of it.
        void Potato(float x, float y, float z, float turn, string paint) =>
            g.Color(paint).Put(V(x * wide, y * high, z * wide * deep), V(0, turn, turn), one =>
            {
                ReadOnlySpan<float> outline = [0, -0.5f, 0.2f, -0.44f, 0.32f, -0.24f, 0.35f, 0, 0.31f, 0.24f, 0.17f, 0.4f, 0, 0.45f];
                one.AddRolled(Scaled(outline, wide), 7);
                one.Color("6B3F1A").Fleck(V(-wide * 0.16f, wide * 0.1f, -wide * 0.345f), V(-0.1f, 0.2f, -1), wide * 0.16f, wide * 0.1f);
                one.Fleck(V(wide * 0.14f, -wide * 0.06f, -wide * 0.35f), Ahead, wide * 0.14f, wide * 0.09f);
            });
    }
}
