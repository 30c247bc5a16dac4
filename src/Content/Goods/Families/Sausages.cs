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

    /// Its cut side looks to the front, or it might be a fish.
    static void Salami(Geo g, Good r)
    {
        g.Put(V(0.012f, 0.042f, 0.010f), V(0, -52, 0), roll =>
        {
            roll.Color(r.Main).Reaching([0.042f, -0.066f, 0.042f, 0.056f, 0.030f, 0.076f, 0.010f, 0.084f], 12);
            roll.Color(r.Second);
            for (int i = 0; i < 3; i++) roll.Reaching([0.0432f, -0.034f + i * 0.032f, 0.0432f, -0.027f + i * 0.032f], 12);
            Cut(roll, -0.0665f, 0.040f);
        });
        g.Put(V(-0.062f, 0.030f, -0.034f), V(24, -12, 0), slice =>
        {
            slice.Color(r.Main).Reaching([0.034f, 0, 0.034f, 0.006f], 12);
            Cut(slice, -0.0006f, 0.033f);
        });

        static void Cut(Geo g, float z, float radius)
        {
            g.Color("D9584F").Spot(0, 0, z, radius, radius, 12);
            g.Color("FFE6DE");
            for (int i = 0; i < 7; i++) g.Spot(Cos(i * 2.4f) * radius * (i == 0 ? 0 : 0.62f), Sin(i * 2.4f) * radius * (i == 0 ? 0 : 0.62f), z - 0.0006f, radius * 0.15f, radius * 0.13f, 5);
        }
    }

    static void Hoop(Geo g, Good r)
    {
        int steps = 10;
        for (int i = 0; i < steps; i++) g.Color(i % 2 == 0 ? "C24A3C" : "B8433A").Tube(At(i), At(i + 1), 0.019f, 7);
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
