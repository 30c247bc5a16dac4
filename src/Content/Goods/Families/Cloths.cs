/*
 * Draws household cloth goods, each kind by its own method, which AddKinds is given in a table
 * under the family name cloth. Folded, Mitt, Apron and PencilCase use fixed sizes; Cushion takes
 * its width and height from the item. Details are small shapes set slightly in front of the body,
 * towards negative z, so their depths decide what is seen. Color holds for the shapes that follow
 * until it is set again.
 */
namespace Pennyway.Content;

/// <summary>Models of folded towels and blankets, a cushion, an apron and a mitt on their hooks, a pencil case.</summary>
static class Cloths
{
    public static void Enter() => Goods.AddKinds("cloth", new()
    {
        ["fold"] = Folded, ["cushion"] = Cushion, ["mitt"] = Mitt, ["apron"] = Apron, ["zip"] = PencilCase,
    });

    // A bath towel or a blanket over its rail.
    static void Folded(Geo g, Good good)
    {
        g.Color("B5763E").Tube(V(-0.108f, 0.226f, 0), V(0.108f, 0.226f, 0), 0.009f, 8);
        foreach (float side in Sides) g.Tube(V(side * 0.1f, 0, 0), V(side * 0.1f, 0.226f, 0), 0.007f, 6);
        g.Color(good.Main).Box(0, 0.13f, 0, 0.17f, 0.214f, 0.04f, 0.015f);
        g.Color(good.Second);
        // Bands are 0.002 wider and deeper than the cloth, so they show on its faces. An id other
        // than towel gets the check, where the upright bands are 0.001 deeper still, which keeps
        // crossing faces out of one plane.
        if (good.Id == "towel") foreach (var (y, high) in new[] { (0.06f, 0.02f), (0.088f, 0.01f) }) g.Box(0, y, 0, 0.172f, high, 0.042f);
        else
        {
            foreach (float y in (float[])[0.08f, 0.17f]) g.Box(0, y, 0, 0.172f, 0.018f, 0.042f);
            foreach (float x in (float[])[-0.045f, 0.045f]) g.Box(x, 0.13f, 0, 0.018f, 0.212f, 0.043f);
        }
        for (int i = 0; i < 7; i++) g.Box((i - 3) * 0.0245f, 0.014f, -0.01f, 0.013f, 0.028f, 0.006f);
    }

    static void Cushion(Geo g, Good good)
    {
        float width = good.W / 2, height = good.H;
        g.Put(V(0, 0, 0), V(8, 0, 0), pillow =>
        {
            int rings = 4, sides = 16;
            foreach (float side in Sides) for (int k = 0; k < rings; k++) for (int i = 0; i < sides; i++)
            {
                Vector3 a = At(i, k), b = At(i, k + 1), c = At(i + 1, k + 1), d = At(i + 1, k);
                pillow.Color(k == rings - 1 ? good.Second : good.Main);
                // In the innermost ring a and d are both the centre point, so a triangle is drawn
                // instead of a quad with an edge of no length.
                if (k == 0) pillow.Poly(V(0, 0, side), [a, b, c], [Normal(a), Normal(b), Normal(c)]);
                else pillow.Poly(V(0, 0, side), [a, b, c, d], [Normal(a), Normal(b), Normal(c), Normal(d)]);

                Vector3 At(int i, int k)
                {
                    var (sin, cos) = SinCos((i + 0.5f) * 2 * PI / sides);
                    float reach = (float)k / rings;
                    // Dividing by the larger of sine and cosine pushes the circle out to a square,
                    // and the cosine term draws the middles of the edges in by up to 7 per cent
                    // but leaves the diagonals alone. At i = 1, 33.75 degrees, the outer point
                    // lands at about 0.97 of the half width and 0.65 of the half height.
                    float fit = reach / Max(Abs(sin), Abs(cos)) * (1 - 0.07f * Abs(Cos(2 * (i + 0.5f) * 2 * PI / sides)));
                    // The bulge is 0.05 at the centre and falls to zero at the rim, where front
                    // and back meet; otherwise the pillow would stand open along its seam.
                    return V(cos * fit * width, height / 2 + sin * fit * height / 2, side * 0.05f * (1 - reach * reach * reach));
                }
                Vector3 Normal(Vector3 at) => Vector3.Normalize(V(at.X / width * 0.8f, (at.Y - height / 2) / height * 1.6f, side));
            }
            pillow.Color("FFFDF7");
            for (int i = 0; i < 6; i++)                                   // a daisy
                pillow.Put(V(0, height / 2, -0.052f), V(0, 0, i * 60),
                    petal => petal.Spot(0, height * 0.145f, 0, height * 0.075f, height * 0.115f, 7));
            pillow.Color("ye").Spot(0, height / 2, -0.0535f, height * 0.075f, height * 0.075f, 9);
        });
    }

    static void Mitt(Geo g, Good good)
    {
        g.Color(good.Main).Egg(0.008f, 0.156f, 0, 0.058f, 0.072f, 0.026f, 2);
        g.Box(0.008f, 0.092f, 0, 0.1f, 0.096f, 0.046f, 0.016f);
        g.Egg(-0.058f, 0.13f, 0, 0.022f, 0.042f, 0.022f, 1, 30);
        g.Color(good.Second).Box(0.008f, 0.034f, 0, 0.112f, 0.036f, 0.052f, 0.01f);
        g.Path(0.003f, 4, V(0.052f, 0.02f, 0), V(0.07f, 0.006f, 0), V(0.06f, 0.03f, 0));
        foreach (var (x, y) in new[] { (-0.018f, 0.176f), (0.03f, 0.182f), (0.006f, 0.142f), (-0.022f, 0.104f), (0.036f, 0.108f) })
            g.Color(good.Second).Spot(x, y, -0.0272f, 0.008f, 0.008f, 8);
    }

    // A cook's: a spoon looks out of the pocket.
    static void Apron(Geo g, Good good)
    {
        g.Color(good.Main);
        g.Prism(-0.004f, 0.004f,
            -0.074f, 0, 0.074f, 0, 0.076f, 0.124f, 0.044f, 0.15f, 0.038f, 0.2f, -0.038f, 0.2f, -0.044f, 0.15f, -0.076f, 0.124f);
        g.Color(good.Second);
        g.Path(0.005f, 5, V(-0.034f, 0.198f, 0), V(-0.034f, 0.226f, 0), V(0, 0.242f, 0), V(0.034f, 0.226f, 0), V(0.034f, 0.198f, 0));
        // The cutlery stands at z -0.006, between the cloth's front at -0.004 and the pocket's
        // middle at -0.012. Its lower ends, at 0.06, are below the pocket's edge at 0.084 and so
        // look tucked in.
        g.Color("B5763E").Tube(V(0.016f, 0.06f, -0.006f), V(0.024f, 0.128f, -0.006f), 0.006f, 5);
        g.Egg(0.026f, 0.142f, -0.006f, 0.015f, 0.021f, 0.005f, 1, -6);
        g.Color("C3CAD6").Tube(V(-0.022f, 0.06f, -0.006f), V(-0.026f, 0.124f, -0.006f), 0.005f, 5);
        g.Box(-0.027f, 0.134f, -0.006f, 0.026f, 0.034f, 0.004f, 0.001f);
        g.Color(good.Second).Box(0, 0.052f, -0.012f, 0.104f, 0.064f, 0.006f, 0.002f);
        g.Box(0, 0.194f, -0.004f, 0.078f, 0.01f, 0.004f);
    }

    // Half open, with pencils looking out.
    static void PencilCase(Geo g, Good good)
    {
        g.Color(good.Main);
        g.Put(V(0, 0.034f, 0), default,
            bag => bag.AddRolled([0, -0.098f, 0.03f, -0.096f, 0.034f, -0.088f, 0.034f, 0.088f, 0.03f, 0.096f, 0, 0.098f], 12));
        g.Color("FFFDF7").Box(0, 0.052f, -0.026f, 0.176f, 0.011f, 0.006f);
        g.Color(good.Second).Box(-0.076f, 0.044f, -0.036f, 0.013f, 0.024f, 0.006f, 0.002f);
        foreach (var (x, paint, lean) in new[] { (0.012f, "ye", -0.01f), (0.04f, "bl", 0.002f), (0.066f, "gr", 0.014f) })
        {
            // Shafts start at 0.05, inside a bag whose top is at 0.068, so their lower ends stay
            // hidden.
            g.Color(paint).Tube(V(x, 0.05f, 0), V(x + lean, 0.098f, 0), 0.0095f, 6);
            g.Color("F6DFB8").Tube(V(x + lean, 0.098f, 0), V(x + lean * 1.5f, 0.118f, 0), 0.0095f, 6, 0.001f);
        }
    }
}
