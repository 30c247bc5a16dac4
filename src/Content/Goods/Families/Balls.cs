/*
 * Builds a ball 1 across that rests on zero, as a tilted grid of 12 by 6 faces; a tennis ball then
 * gets a seam drawn outside that tilt, other balls a white cap over the upper pole.
 */
namespace Pennyway.Content;

/// <summary>Models of balls in bright panels.</summary>
static class Balls
{
    public static void Enter() => Goods.Add("ball", (g, good) =>
    {
        string[] paints = good.Motif == "tennis" ? [good.Main] : [good.Main, "wh", good.Second, "wh", "ye", "wh"];
        int sides = 12, rings = 6;
        g.Put(V(0, 0.5f, 0), V(-24, 0, 18), ball =>
        {
            for (int i = 0; i < sides; i++) for (int k = 0; k < rings; k++)
            {
                // Two slices share a panel: i = 5 gives 5 * 6 / 12 = 2, the third paint. The
                // single tennis paint gives index 0 for every slice.
                ball.Color(paints[i * 6 / sides % paints.Length]);
                Vector3 a = At(i, k), b = At(i, k + 1), c = At(i + 1, k + 1), d = At(i + 1, k);
                // At the poles reach is 0, so two of the four corners coincide and a triangle is
                // drawn instead.
                if (k == 0) ball.Poly(b + c, [a, b, c], [a * 2, b * 2, c * 2]);
                else if (k == rings - 1) ball.Poly(a + d, [a, b, d], [a * 2, b * 2, d * 2]);
                else ball.Poly(a + c, [a, b, c, d], [a * 2, b * 2, c * 2, d * 2]);
            }
            if (good.Motif != "tennis") ball.Color("wh").Lathe(V(0, 0.488f, 0), [0.09f, 0, 0, 0.016f], 8);
        });
        if (good.Motif != "tennis") return;

        g.Color(good.Second);                                             // the seam of a tennis ball
        foreach (float side in Sides)
            for (int i = -3; i < 3; i++) g.Tube(Seam(side, i), Seam(side, i + 1), 0.026f, 4);

        static Vector3 Seam(float side, int i)
        {
            float y = i * 0.135f, x = side * (0.13f + y * y * 1.1f);
            // At i = 3, y is 0.405 and x about 0.31, which leaves about -0.01 under the root; Max
            // turns that into 0, where Sqrt would give NaN.
            return V(x, 0.5f + y, -Sqrt(Max(0, 0.25f - x * x - y * y)));
        }

        Vector3 At(int i, int k)
        {
            var (up, reach) = SinCos(((float)k / rings - 0.5f) * PI);
            var (sin, cos) = SinCos((i + 0.5f) * 2 * PI / sides);
            return V(cos * reach, up, sin * reach) * 0.5f;
        }
    });
}
