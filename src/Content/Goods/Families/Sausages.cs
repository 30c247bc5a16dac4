/*
 * Builds a salami with a slice before it, or a hoop for the "hoop" Motif. The salami is rolled
 * along x, while the hoop is a chain of tubes between points that At computes, and its ends,
 * string, flecks and tag hang on the same points.
 */
namespace Pennyway.Content;

/// <summary>Models of sausages: salami in its string and a hoop with garlic.</summary>
static class Sausages
{
    public static void Enter() => Goods.Add("sausage", (g, good) =>
    {
        if (good.Motif == "hoop") Hoop(g, good);
        else Salami(g, good);
    });

    // A slice leans on it, or it might be a fish.
    static void Salami(Geo g, Good good)
    {
        g.Color(good.Main).Put(V(0.016f, 0.038f, 0.016f), default, roll =>
        {
            roll.AddRolled([0.036f, -0.08f, 0.038f, 0.05f, 0.028f, 0.07f, 0.008f, 0.08f], 10);
            roll.Color(good.Second);
            // The strings lie at 0.006 to 0.014 and 0.036 to 0.044 along the roll, a little wider
            // than its skin so that they show.
            for (int i = 0; i < 2; i++) roll.AddRolled([0.0392f, 0.006f + i * 0.03f, 0.0392f, 0.014f + i * 0.03f], 10);
        });
        // The slice stands on its rim, as its middle is one radius up, and tips back by 14
        // degrees.
        g.Put(V(-0.048f, 0.046f, -0.034f), V(14, 0, 0), slice =>
        {
            slice.Color("A8343C").Reaching([0.046f, 0, 0.046f, 0.012f], 12);
            slice.Spot(0, 0, -0.0004f, 0.046f, 0.046f, 12);
            slice.Color("EE6F60").Spot(0, 0, -0.001f, 0.038f, 0.038f, 12);
            slice.Color("FFF1E8");
            foreach (var (x, y) in new[] { (-0.014f, 0.014f), (0.017f, 0.01f), (-0.012f, -0.016f), (0.013f, -0.017f) })
                slice.Spot(x, y, -0.0018f, 0.0095f, 0.0095f, 6);
        });
    }

    static void Hoop(Geo g, Good good)
    {
        int steps = 10;
        for (int i = 0; i < steps; i++) g.Color(i % 2 == 0 ? "C24A3C" : "B8433A").Tube(At(i), At(i + 1), 0.019f, 7);
        g.Color(good.Second);
        foreach (int end in (int[])[0, steps]) g.Ball(At(end), V(0.018f, 0.018f, 0.018f), 0);
        g.Color("E8CFA6").Tube(At(0), At(steps), 0.005f, 4);
        g.Color("F2B5AE");
        for (int i = 1; i < steps; i++) g.Fleck(At(i) + V(0, 0.0135f, -0.0145f), V(0, 0.7f, -0.7f), 0.008f, 0.006f, i);
        // With ten steps, point 5 is exactly the lowest, at 0.02 high and z -0.03. An odd number
        // of steps would hang the tag off the middle.
        g.Color("ye").Put(At(steps / 2) + V(0.004f, -0.002f, -0.0205f), V(12, 0, -8), tag =>
        {
            tag.Box(0, 0, 0, 0.034f, 0.026f, 0.003f);
            tag.Color("rd").Spot(0, 0, -0.0022f, 0.008f, 0.008f, 7);
        });

        // a horseshoe that leans back, its ends up
        Vector3 At(int i)
        {
            // The angle runs from 129.6 to 410.4 degrees, so both ends are at about 0.098 and the
            // gap is on top.
            var (sin, cos) = SinCos(PI * 0.72f + i * PI * 1.56f / steps);
            return V(cos * 0.07f, 0.02f + (sin + 1) * 0.044f, sin * 0.03f);
        }
    }
}
