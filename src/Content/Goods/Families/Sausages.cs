using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// Salami in its string and a hoop of garlic sausage.
static class Sausages
{
    public static void Enter() => Goods.Add("sausage", (g, r) =>
    {
        if (r.Motif == "hoop") Hoop(g, r);
        else Salami(g, r);
    });

    static void Salami(Geo g, Good r)
    {
        g.Put(V(0, 0.040f, 0), V(0, 0, 0), roll =>
        {
            roll.Color(r.Main).Rolled([0.034f, -0.062f, 0.040f, -0.050f, 0.040f, 0.056f, 0.030f, 0.076f, 0.008f, 0.086f, 0.012f, 0.095f], 12);
            roll.Color("F2B5AE").Put(V(-0.0625f, 0, 0), V(0, 90, 0), cut => cut.Spot(0, 0, 0, 0.034f, 0.034f, 12));
            if (roll.Coarse)
            {
                roll.Color(r.Second);
                foreach (float x in (ReadOnlySpan<float>)[-0.030f, 0, 0.030f]) roll.Poly(-Vector3.UnitZ, [V(x, -0.030f, -0.0415f), V(x, 0.036f, -0.0415f), V(x + 0.007f, 0.036f, -0.0415f), V(x + 0.007f, -0.030f, -0.0415f)]);
                return;
            }
            roll.Color(r.Second);
            for (int i = 0; i < 4; i++) roll.Rolled([0.0412f, -0.036f + i * 0.026f, 0.0412f, -0.031f + i * 0.026f], 12);
        });
        // A few slices lie in front.
        foreach (var (x, turn) in g.Coarse ? new[] { (-0.050f, 0f) } : [(-0.050f, 62f), (-0.020f, 56f)])
            g.Put(V(x, 0.026f, -0.040f), V(turn, 0, 0), slice =>
            {
                slice.Color(r.Main).Reaching([0.028f, 0, 0.028f, 0.006f], 10);
                slice.Color("D9776F").Spot(0, 0, 0, 0.028f, 0.028f);
                slice.Color("F9DAD2");
                for (int i = 0; i < 5; i++) slice.Fleck(V(Cos(i * 2.4f) * 0.016f, Sin(i * 2.4f) * 0.016f, -0.0006f), -Vector3.UnitZ, 0.007f, 0.006f);
            });
    }

    static void Hoop(Geo g, Good r)
    {
        int steps = g.Coarse ? 5 : 10;
        for (int i = 0; i < steps; i++) g.Color(i % 2 == 0 ? "C24A3C" : "B8433A").Tube(At(i), At(i + 1), 0.019f, g.Coarse ? 3 : 7);
        g.Color(r.Second);
        foreach (int end in (ReadOnlySpan<int>)[0, steps]) g.Ball(At(end), V(0.018f, 0.018f, 0.018f), 0);
        g.Color("E8CFA6").Tube(At(0), At(steps), 0.005f, 4);
        g.Color("F2B5AE");
        for (int i = 1; i < steps; i++) g.Fleck(At(i) + V(0, 0.0135f, -0.0145f), V(0, 0.7f, -0.7f), 0.008f, 0.006f, i);
        g.Color("ye").Put(At(steps / 2) + V(0.004f, -0.002f, -0.0205f), V(12, 0, -8), tag =>
        {
            tag.Box(0, 0, 0, 0.034f, 0.026f, 0.003f);
            tag.Color("rd").Spot(0, 0, -0.0022f, 0.008f, 0.008f, 7);
        });

        // a horseshoe that leans back, its ends up
        Vector3 At(int i)
        {
            var (sin, cos) = SinCos(PI * 0.72f + i * PI * 1.56f / steps);
            return V(cos * 0.070f, 0.020f + (sin + 1) * 0.044f, sin * 0.030f);
        }
    }
}
