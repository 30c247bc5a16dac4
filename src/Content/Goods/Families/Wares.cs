/*
 * Registers a builder for each kind of "ware" and shapes crockery and glass, mostly by turning
 * profiles of radius and height. Enter gives the table to Goods, and the chosen builder draws into
 * the Geo with the good's Main and Second colours. Handle and Pot are shared parts: Handle draws
 * in the colour last set, so its callers choose one first. Much depends on small differences in
 * radius, as paint, sand and bands must lie just outside the surface they cover. Where a vessel
 * has no modelled floor, its contents close it.
 */
namespace Pennyway.Content;

/// <summary>Models of crockery and glass.</summary>
static class Wares
{
    public static void Enter() => Goods.AddKinds("ware", new()
    {
        ["bowl"] = PetBowl, ["teaset"] = TeaSet, ["mug"] = Mug, ["plates"] = Plates, ["teapot"] = Teapot,
        ["hourglass"] = Hourglass, ["glasses"] = Glasses, ["shakers"] = Shakers, ["pitcher"] = Pitcher, ["tile"] = Painted,
    });

    static void PetBowl(Geo g, Good good)
    {
        // The profile turns inwards at the rim and stops at 0.04, without a floor. The food
        // reaches the inner wall and hides that, and its top is level with the rim at 0.062.
        g.Color(good.Main).Lathe([0.085f, 0, 0.074f, 0.062f, 0.064f, 0.062f, 0.06f, 0.04f], 14);
        g.Color("A9683F").Ball(V(0, 0.046f, 0), V(0.062f, 0.016f, 0.062f), 1, 0.2f);
        // The side narrows by 0.011 over a height of 0.062, which is a slope of about 10 degrees.
        // The paw is tilted by as much to lie along it.
        g.Color("wh").Put(V(0, 0.032f, -0.0795f), V(-10, 0, 0), paw =>
        {
            paw.Spot(0, -0.007f, -0.004f, 0.014f, 0.01f, 10);
            foreach (var (x, y) in new[] { (-0.017f, 0.005f), (-0.006f, 0.012f), (0.006f, 0.012f), (0.017f, 0.005f) })
                paw.Spot(x, y, -0.004f, 0.005f, 0.006f, 8);
        });
    }

    /// <summary>
    /// Runs from the upper joint out, down and back to the lower one. For the mug that is (0.043,
    /// 0.092), (0.077, 0.0856), (0.077, 0.0408) and (0.0387, 0.028). Keep x a little below the
    /// radius of the wall, 0.045 there, so that the ends are sunk in it.
    /// </summary>
    static void Handle(Geo g, float x, float low, float high, float reach, float thick = 0.006f)
    {
        g.Path(thick, 5, V(x, high, 0), V(x + reach, high - (high - low) * 0.1f, 0),
            V(x + reach, low + (high - low) * 0.2f, 0), V(x * 0.9f, low, 0));
    }

    /// <summary>
    /// All measures are multiplied by size, so the pot grows evenly about its foot. The spout
    /// points to negative x and the handle to positive x, both in paint and not in trim.
    /// </summary>
    static void Pot(Geo g, float size, string paint, string trim)
    {
        g.Color(paint).Lathe(size, size, [0.036f, 0, 0.06f, 0.034f, 0.062f, 0.06f, 0.036f, 0.094f], 12);
        g.Color(trim).Lathe(V(0, 0.092f * size, 0), size, size, [0.04f, 0, 0.034f, 0.01f, 0, 0.018f], 12);
        g.Color("gd").Ball(V(0, 0.116f * size, 0), V(0.01f, 0.01f, 0.01f) * size, 0);
        g.Color(paint);
        g.Bent(6, (-0.05f * size, 0.04f * size, 0, 0.014f * size), (-0.084f * size, 0.062f * size, 0, 0.01f * size),
            (-0.098f * size, 0.092f * size, 0, 0.007f * size));
        Handle(g, 0.052f * size, 0.03f * size, 0.082f * size, 0.036f * size, 0.007f * size);
    }

    static void Teapot(Geo g, Good good)
    {
        Pot(g, 1, good.Main, good.Main);
        for (int i = 0; i < 11; i++)
        {
            // The middle dot, i = 5, sits at -90 degrees and the others follow to 120.32 degrees
            // on either side, which leaves part of the round bare. At 0.0625 they lie just outside
            // the pot's widest radius of 0.062, in two heights by turns.
            var way = Circle((i - 5) * 24.064f - 90);
            g.Color(good.Second).Fleck(way * 0.0625f + V(0, 0.047f + i % 2 * 0.012f, 0), way, 0.012f, 0.012f);
        }
    }

    static void TeaSet(Geo g, Good good)
    {
        g.Color("mi").Box(0, 0.005f, 0, 0.22f, 0.01f, 0.16f, 0.004f);
        // The tray is 0.01 thick, so pot and cups all stand at that height.
        g.Put(V(-0.034f, 0.01f, 0.026f), default, pot => Pot(pot, 0.82f, good.Main, good.Second));
        foreach (var (x, z, paint) in new[] { (0.07f, 0.026f, "la"), (0.046f, -0.044f, "ye"), (-0.034f, -0.05f, "sk") })
            g.Put(V(x, 0.01f, z), V(0, 20, 0), cup =>
            {
                cup.Color(good.Second).Lathe([0.02f, 0, 0.028f, 0.005f, 0, 0.004f], 8);
                cup.Color(paint).Lathe(V(0, 0.004f, 0), [0.011f, 0, 0.019f, 0.028f], 8);
                // The tea lies 0.003 below the cup's rim and is slightly narrower than the cup
                // there. It hides the inside, which has no wall of its own.
                cup.Color("B8652F").Top(0, 0.029f, 0, 0.0175f, 0.0175f, 8);
            });
    }

    static void Mug(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0.04f, 0, 0.045f, 0.01f, 0.045f, 0.112f, 0.04f, 0.114f, 0.039f, 0.08f], 14);
        // The inner wall goes down only to 0.08, so the drink at 0.096 has to cover the rest.
        g.Color("7A4A3A").Top(0, 0.096f, 0, 0.039f, 0.039f);
        g.Color(good.Main);
        Handle(g, 0.043f, 0.028f, 0.092f, 0.034f, 0.008f);
        // a heart
        g.Color(good.Second).Put(V(0, 0.06f, -0.0458f), default, heart =>
        {
            heart.Spot(-0.009f, 0.006f, 0, 0.011f, 0.011f, 8);
            heart.Spot(0.009f, 0.006f, 0, 0.011f, 0.011f, 8);
            heart.Upright(0, [-0.0185f, 0.001f, 0, -0.021f, 0.0185f, 0.001f, 0, 0.008f]);
        });
    }

    // Stacked, with the top one leaning so that its rim is seen.
    static void Plates(Geo g, Good good)
    {
        for (int i = 0; i < 3; i++)
            g.Color(i == 1 ? "A9D6EE" : good.Main).Lathe(V(0, i * 0.011f, -0.035f), [0.042f, 0, 0.078f, 0.013f, 0.076f, 0.016f], 14);
        g.Color("EAF1F5").Top(0, 0.037f, -0.035f, 0.076f, 0.076f);
        g.Put(V(0, 0.084f, 0.07f), V(-78, 0, 0), plate =>                 // leans behind the others
        {
            plate.Color(good.Main).Lathe([0.05f, 0, 0.086f, 0.009f], 14);
            plate.Color(good.Main).Lathe([0.086f, 0.009f, 0.054f, 0.004f, 0, 0.003f], 14);
            // The painted ring follows the slope of the face about 0.001 above it, so the face
            // doesn't swallow it.
            plate.Color(good.Second).Lathe([0.081f, 0.0092f, 0.071f, 0.0078f], 14);
        });
    }

    static void Hourglass(Geo g, Good good)
    {
        foreach (float y in (float[])[0, 0.174f])
            g.Color(good.Main).Lathe(V(0, y, 0), [0.052f, 0, 0.055f, 0.005f, 0.05f, 0.016f, 0, 0.016f], 12);
        // The glass fills the space between the two ends, from 0.016 to 0.174. The second end
        // piece, the glass and the posts all have to change when the height does.
        g.Color("gl").Lathe(V(0, 0.016f, 0), [0.036f, 0, 0.038f, 0.03f, 0.007f, 0.079f, 0.038f, 0.128f, 0.036f, 0.158f], 10);
        // The sand is turned slightly wider than the glass, 0.0385 against 0.036 at the foot, so
        // it lies over the glass and is seen. The same holds for the upper heap, which keeps this
        // colour.
        g.Color("am").Lathe(V(0, 0.016f, 0), [0.0385f, 0.001f, 0.04f, 0.028f, 0.02f, 0.06f], 10);
        g.Lathe(V(0, 0.016f, 0), [0.009f, 0.08f, 0.03f, 0.114f], 10);
        for (int i = 0; i < 3; i++)
            g.Color(good.Main).Tube(Circle(120 * i + 28.648f, 0.046f, 0.014f), Circle(120 * i + 28.648f, 0.046f, 0.176f), 0.0045f, 4);
    }

    static void Glasses(Geo g, Good good)
    {
        for (int i = 0; i < 3; i++)
            g.Put(V((i - 1) * 0.074f, 0, i % 2 * -0.014f), default, one =>
            {
                one.Color(i % 2 == 0 ? "A6D9EA" : "CFEFF8").Lathe(
                    [0.026f, 0, 0.03f, 0.012f, 0.036f, 0.126f, 0.032f, 0.126f, 0.028f, 0.03f], 10);
                one.Color("5FB2CF").Lathe([0.0265f, 0.001f, 0.0312f, 0.018f], 10);
                one.Color("FFFFFF").Fleck(V(-0.014f, 0.074f, -0.0305f), V(-0.5f, 0, -0.9f), 0.012f, 0.088f);
            });
    }

    // Salt and pepper are seen through the glass.
    static void Shakers(Geo g, Good good)
    {
        foreach (var (x, body) in new[] { (-0.034f, "FFFDF7"), (0.034f, "4A4048") })
        {
            // Contents, glass and cap are turned one on top of the other and meet at 0.056 and
            // 0.076. The contents are the lower wall itself, with nothing drawn around them.
            g.Color(body).Lathe(V(x, 0, 0), [0.028f, 0, 0.031f, 0.01f, 0.029f, 0.056f], 12);
            g.Color("BFE3F0").Lathe(V(x, 0, 0), [0.029f, 0.056f, 0.027f, 0.076f], 12);
            g.Color("C3CAD6").Lathe(V(x, 0, 0), [0.029f, 0.076f, 0.03f, 0.088f, 0.02f, 0.106f, 0, 0.11f], 12);
            g.Color("in");
            // The holes lie on the front slope of the cap, a little outside its surface, with the
            // middle one higher because the cap narrows there.
            for (int i = 0; i < 3; i++) g.Fleck(V(x + (i - 1) * 0.011f, 0.1f + i % 2 * 0.003f, -0.0225f), V(0, 0.8f, -1), 0.007f, 0.007f);
        }
    }

    static void Pitcher(Geo g, Good good)
    {
        g.Color(good.Main).Lathe([0.044f, 0, 0.06f, 0.03f, 0.062f, 0.08f, 0.04f, 0.16f, 0.05f, 0.212f, 0.044f, 0.212f, 0.036f, 0.16f], 12);
        g.Color(good.Second).Lathe([0.0635f, 0.05f, 0.0635f, 0.074f], 12);
        g.Color("ye").Lathe([0.0445f, 0.156f, 0.042f, 0.168f], 12);
        // The lip is made of two triangles, mirrored in z, that share the edge from (-0.078,
        // 0.228) to (-0.04, 0.18). Move a point of that edge in both or the lip splits.
        g.Color(good.Main).Poly(V(-0.4f, 0.4f, -1), [V(-0.046f, 0.21f, -0.02f), V(-0.078f, 0.228f, 0), V(-0.04f, 0.18f, 0)]);
        g.Poly(V(-0.4f, 0.4f, 1), [V(-0.046f, 0.21f, 0.02f), V(-0.078f, 0.228f, 0), V(-0.04f, 0.18f, 0)]);
        g.Color(good.Second);
        Handle(g, 0.045f, 0.07f, 0.19f, 0.052f, 0.009f);
    }

    // Vase and bowl with painted flowers.
    static void Painted(Geo g, Good good)
    {
        bool bowl = good.Id == "iznik_bowl";
        // The height and the radius at which the flowers sit. They are read off the profile of
        // each branch: the vase is 0.066 wide at 0.11, so reach is 0.0665. A new profile needs new
        // values.
        float at, reach;
        if (bowl)
        {
            g.Color(good.Second).Lathe([0.04f, 0, 0.036f, 0.014f], 12);
            g.Color(good.Main).Lathe([0.036f, 0.014f, 0.076f, 0.04f, 0.1f, 0.096f], 14);
            g.Color(good.Second).Lathe([0.1f, 0.096f, 0.1f, 0.1f, 0.094f, 0.1f], 14);
            g.Color("CFE6F2").Lathe([0.094f, 0.1f, 0.062f, 0.05f, 0, 0.04f], 14);
            (at, reach) = (0.066f, 0.089f);
        }
        else
        {
            g.Color(good.Main);
            g.Lathe(
                [
                    0.036f, 0, 0.058f, 0.05f, 0.066f, 0.11f, 0.048f, 0.17f, 0.026f, 0.2f,
                    0.024f, 0.218f, 0.04f, 0.24f, 0.032f, 0.24f, 0.02f, 0.22f,
                ], 12);
            g.Color(good.Second).Lathe([0.0275f, 0.198f, 0.0255f, 0.212f], 12);
            g.Lathe([0.0405f, 0.008f, 0.0465f, 0.022f], 12);
            (at, reach) = (0.11f, 0.0665f);
        }
        for (int i = -2; i <= 2; i++)
        {
            // Five flowers, with the middle one facing the shopper. The step is in radians: 0.5 is
            // about 29 degrees on the bowl, 0.62 about 36 on the vase.
            var (sin, cos) = SinCos(-PI / 2 + i * (bowl ? 0.5f : 0.62f));
            // The bowl widens upwards, so its side faces slightly down, and the flowers with it.
            // The vase's flowers face straight out.
            var way = V(cos, bowl ? -0.4f : 0, sin);
            var middle = V(cos * reach, at, sin * reach) + way * 0.0012f;
            float size = bowl ? 0.011f : 0.013f;
            g.Color(i % 2 == 0 ? "rd" : "te");
            for (int k = 0; k < 4; k++)
                g.Fleck(middle + V(-sin * Cos(k * PI / 2) * size, Sin(k * PI / 2) * size, cos * Cos(k * PI / 2) * size), way,
                    size * 1.2f, size * 1.5f, k * PI / 2 + PI / 2);
            // Set a further 0.0006 out, so that the petals don't cover it.
            g.Color("ye").Fleck(middle + way * 0.0006f, way, size, size);
        }
    }
}
