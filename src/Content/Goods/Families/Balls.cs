using static System.MathF;
using static Pennyway.Geo;

namespace Pennyway.Content;

/// Balls in bright panels.
static class Balls
{
    public static void Enter() => Goods.Add("ball", (g, r) =>
    {
        string[] paints = r.Motif == "paw" ? [r.Main] : [r.Main, "wh", r.Second, "wh", "ye", "wh"];
        int sides = g.Coarse ? 6 : 12, rings = g.Coarse ? 3 : 6;
        if (g.Coarse)
        {
            for (int i = 0; i < 12; i++)                                  // its panels, as they meet at the top
            {
                var (a, b) = (SinCos(i * PI / 6), SinCos((i + 1) * PI / 6));
                g.Color(paints[i / 2 % paints.Length]).Poly(-Vector3.UnitZ, [V(0.10f, 0.62f, -0.30f), V(a.Sin * 0.5f, 0.5f + a.Cos * 0.5f, -0.2f), V(b.Sin * 0.5f, 0.5f + b.Cos * 0.5f, -0.2f)]);
            }
        }
        else g.Put(V(0, 0.5f, 0), V(-24, 0, 18), ball =>
        {
            for (int i = 0; i < sides; i++) for (int k = 0; k < rings; k++)
            {
                ball.Color(paints[i * 6 / sides % paints.Length]);
                Vector3 a = At(i, k), b = At(i, k + 1), c = At(i + 1, k + 1), d = At(i + 1, k);
                if (k == 0) ball.Poly(b + c, [a, b, c], [a * 2, b * 2, c * 2]);
                else if (k == rings - 1) ball.Poly(a + d, [a, b, d], [a * 2, b * 2, d * 2]);
                else ball.Poly(a + c, [a, b, c, d], [a * 2, b * 2, c * 2, d * 2]);
            }
            if (r.Motif != "paw") ball.Color("wh").Lathe(V(0, 0.488f, 0), [0.09f, 0, 0, 0.016f], 8);
        });
        if (r.Motif != "paw") return;

        g.Color(r.Second);
        if (g.Coarse)
        {
            g.Spot(0, 0.42f, -0.52f, 0.17f, 0.14f);
            foreach (var (x, y) in new[] { (-0.19f, 0.6f), (0f, 0.68f), (0.19f, 0.6f) }) g.Poly(-Vector3.UnitZ, [V(x - 0.07f, y, -0.52f), V(x, y + 0.09f, -0.52f), V(x + 0.07f, y, -0.52f), V(x, y - 0.09f, -0.52f)]);
            return;
        }
        foreach (var (x, y, size) in new[] { (0f, -0.06f, 0.15f), (-0.18f, 0.08f, 0.07f), (-0.065f, 0.18f, 0.075f), (0.065f, 0.18f, 0.075f), (0.18f, 0.08f, 0.07f) })
        {
            var reach = Vector3.Normalize(V(x, y + 0.1f, -Sqrt(0.25f - x * x - y * y)));
            g.Put(V(0, 0.5f, 0) + reach * 0.505f, V(Asin(reach.Y) * 180 / PI, -Atan2(reach.X, -reach.Z) * 180 / PI, 0), pad => pad.Spot(0, 0, 0, size, size, 8));
        }

        Vector3 At(int i, int k)
        {
            var (up, reach) = SinCos(((float)k / rings - 0.5f) * PI);
            var (sin, cos) = SinCos((i + 0.5f) * 2 * PI / sides);
            return V(cos * reach, up, sin * reach) * 0.5f;
        }
    });
}
