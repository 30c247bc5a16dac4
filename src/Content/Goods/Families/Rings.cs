/*
 * Builds the ring-shaped bakery goods. Enter registers one builder that picks the shape by Motif,
 * with the pretzel for the rest, and draws it inside a Put turned by -Leans about x. The methods
 * therefore model a ring lying flat with its top up, and the turn brings that top to the front.
 */
namespace Pennyway.Content;

/// <summary>Models of simit, doughnuts, pretzels: they lean back on their rims, so that people see a ring and not an edge.</summary>
static class Rings
{
    public static void Enter() => Goods.Add("ring", (g, good) => g.Put(default, V(-good.Leans, 0, 0), ring =>
    {
        switch (good.Motif)
        {
            case "sesame": Simit(ring, good); break;
            case "glaze": Doughnut(ring, good); break;
            default: Pretzel(ring, good); break;
        }
    }));

    // Two strands twisted, full of sesame.
    static void Simit(Geo g, Good good)
    {
        // The tube's thickness is taken off the radius to keep the outer edge near W / 2: a width
        // of 0.2 gives 0.029 and 0.071.
        float thick = good.W * 0.145f, radius = good.W / 2 - thick;
        const int aroundSteps = 16, sides = 6;
        for (int i = 0; i < aroundSteps; i++) for (int k = 0; k < sides; k++)
        {
            var (a, na) = At(i, k);
            var (b, nb) = At(i + 1, k);
            var (c, nc) = At(i + 1, k + 1);
            var (d, nd) = At(i, k + 1);
            g.Color(k % 3 == 0 ? "B87333" : "D8954E").Poly(na + nc, [a, b, c, d], [na, nb, nc, nd]);
        }
        g.Color("FFF3D6");
        for (int i = 0; i < 46; i++)
        {
            // The angle up the tube swings between -0.05 and 1.45, so seeds lie from the outer
            // side to near the top, with none underneath.
            float a = i * 2.4f, up = 0.7f + Sin(i * 7f) * 0.75f;
            var reach = V(Cos(a) * Cos(up), Sin(up), Sin(a) * Cos(up));
            g.Fleck(V(Cos(a) * radius, thick, Sin(a) * radius) + reach * thick * 1.09f, reach, 0.009f, 0.006f, i);
        }

        (Vector3, Vector3) At(int i, int k)
        {
            // A lap twists the six sides three full turns, which makes the two dark stripes wind
            // like strands, while the thickness swells seven times. Both factors must be whole
            // numbers, or the last step would not meet the first.
            float a = i * 2 * PI / aroundSteps, b = k * 2 * PI / sides + a * 3, width = thick * (1 + 0.1f * Sin(a * 7));
            var normal = V(Cos(a) * Cos(b), Sin(b), Sin(a) * Cos(b));
            return (V(Cos(a) * radius, thick, Sin(a) * radius) + normal * width, normal);
        }
    }

    static void Doughnut(Geo g, Good good)
    {
        g.Color("FFFDF7").Top(0, 0.008f, 0, 0.036f, 0.036f);              // paper, or the next one would fill the hole
        g.Color("DCA45C").Torus(V(0, 0.022f, 0), 0.045f, 0.025f, 14, 5, 0.86f);
        g.Color(good.Main).Torus(V(0, 0.029f, 0), 0.045f, 0.0225f, 14, 5, 0.86f);
        string[] paints = ["wh", "ye", "te", "rd"];
        for (int i = 0; i < 20; i++)
        {
            float a = i * 2.4f, up = 0.9f + i % 5 * 0.35f;
            var reach = V(Cos(a) * Cos(up), Sin(up), Sin(a) * Cos(up));
            g.Color(paints[i % 4]);
            // The direction is flattened by the same 0.86 as the glaze, and 0.0232 against its
            // 0.0225 leaves the sprinkles just on top.
            g.Fleck(V(Cos(a) * 0.045f, 0.029f, Sin(a) * 0.045f) + reach * V(1, 0.86f, 1) * 0.0232f, reach, 0.011f, 0.004f, i);
        }
    }

    static void Pretzel(Geo g, Good good)
    {
        ReadOnlySpan<(float X, float Z)> rope =
        [
            (0.034f, 0.052f), (0.012f, 0.018f), (-0.026f, -0.022f), (-0.06f, -0.03f), (-0.078f, 0), (-0.062f, 0.036f),
            (-0.022f, 0.056f), (0.022f, 0.056f), (0.062f, 0.036f), (0.078f, 0), (0.06f, -0.03f), (0.026f, -0.022f),
            (-0.012f, 0.018f), (-0.034f, 0.052f),
        ];
        g.Color("A0602F");
        for (int i = 0; i + 1 < rope.Length; i++)
        {
            // Segment 1 is raised by 0.01 along its whole length, to pass over segment 11 where
            // the ends cross; segment 2 comes down again.
            float lift = i is 1 or 2 ? 0.01f : 0;
            g.Tube(V(rope[i].X, 0.014f + lift, -rope[i].Z), V(rope[i + 1].X, 0.014f + (i is 1 ? lift : 0), -rope[i + 1].Z), 0.0135f, 6);
        }
        g.Color("FFFDF7");
        for (int i = 2; i < rope.Length - 1; i++) foreach (float shift in (float[])[-0.007f, 0.007f])
            g.Fleck(V(rope[i].X + shift, 0.0285f, -rope[i].Z + shift * 0.6f), Up, 0.008f, 0.008f);
    }
}
