/*
 * Registers the "stick" builder, which draws the stick and, for motifs other than "wheel", a block
 * at its foot, then hands over to one method by motif. Stick and block follow the good's sizes,
 * but the heads use fixed measures, so a good of another height needs its head checked against the
 * stick. Colour stays set on the Geo between calls, so the order of the calls decides the paint.
 */
namespace Pennyway.Content;

/// <summary>Models of things on a stick: lollipops, candyfloss, a pinwheel.</summary>
static class Sticks
{
    public static void Enter() => Goods.Add("stick", (g, good) =>
    {
        g.Color(good.Motif == "wheel" ? "ta" : "wh").Tube(default, V(0, good.H * 0.62f, 0), good.Motif == "wheel" ? 0.005f : 0.0045f, 6);
        if (good.Motif != "wheel") g.Color("mi").Box(0, 0.012f, 0, good.W * 0.96f, 0.024f, good.D * 0.7f, 0.003f); // the block it stands in
        switch (good.Motif)
        {
            case "swirl": Lollipop(g, good); break;
            case "cloud": CottonCandy(g, good); break;
            // Pinwheel takes whatever the cases above do not, so a new motif needs its own case.
            default: Pinwheel(g, good); break;
        }
    });

    static void Lollipop(Geo g, Good good)
    {
        float y = 0.122f, radius = 0.048f;
        g.Color(good.Main);
        // A quarter turn about X lays the lathe's upright axis along the depth, so the disc shows
        // its flat face.
        g.Put(V(0, y, 0), V(90, 0, 0),
            disc => disc.Lathe(radius, 1, [0, -0.012f, 0.8f, -0.011f, 1, -0.004f, 1, 0.004f, 0.8f, 0.011f, 0, 0.012f], 14));
        g.Color(good.Second);
        int arms = g.Coarse ? 3 : 5;
        for (int i = 0; i < arms; i++)
        {
            // Each arm fills half its share of the circle: with five arms the step is 72 degrees
            // and the width 36. The outer piece ends 0.4 radians further round than it starts,
            // which bends the arm.
            float a = i * 2 * PI / arms, width = PI / arms;
            Vector3 A(float turn, float reach) => V(Cos(a + turn) * radius * reach, y + Sin(a + turn) * radius * reach, -0.0126f);
            g.Poly(Ahead, [V(0, y, -0.0126f), A(0.5f, 0.42f), A(0.5f + width, 0.42f)]);
            g.Poly(Ahead, [A(0.5f, 0.42f), A(0.5f + width, 0.42f), A(0.9f + width, 0.8f), A(0.9f, 0.8f)]);
        }
        g.Color("ye").Fleck(V(-0.01f, 0.08f, -0.006f), Ahead, 0.02f, 0.014f, 0.5f);
        g.Fleck(V(0.01f, 0.08f, -0.006f), Ahead, 0.02f, 0.014f, -0.5f);
    }

    static void CottonCandy(Geo g, Good good)
    {
        g.Color("wh").Lathe(V(0, 0.006f, 0), [0.009f, 0, 0.02f, 0.074f], 8);
        g.Color("sk").Lathe([0.013f, 0.04f, 0.0165f, 0.06f], 8);
        g.Color(good.Main).Ball(V(0, 0.118f, 0), V(0.052f, 0.044f, 0.048f), 2, 0.18f);
        g.Color("FFC3D2").Ball(V(0.012f, 0.154f, -0.004f), V(0.034f, 0.03f, 0.034f), 1, 0.18f);
        g.Color("FFD9E3").Ball(V(-0.02f, 0.136f, -0.026f), V(0.026f, 0.022f, 0.02f), 1, 0.18f);
    }

    static void Pinwheel(Geo g, Good good)
    {
        string[] paints = [good.Main, good.Second, "ye", "mi"];
        // The lambda reads i when it runs, so this relies on Put calling it within the same pass;
        // after the loop i is 4, past the end of paints.
        for (int i = 0; i < 4; i++)
            g.Put(V(0, 0.15f, -0.016f), V(0, 0, i * 90 + 12), wing =>
            {
                wing.Color(paints[i]).Poly(Ahead,
                    [V(0, 0, 0), V(0.01f, 0.074f, -0.002f), V(0.062f, 0.058f, -0.016f), V(0.034f, 0.018f, -0.01f)]);
                wing.Color("wh").Poly(Ahead, [V(0, 0, -0.004f), V(0.034f, 0.018f, -0.0112f), V(0.062f, 0.058f, -0.0172f)]);
                wing.Color(paints[i]).Poly(Vector3.UnitZ,
                    [V(0, 0, 0.001f), V(0.01f, 0.074f, 0), V(0.062f, 0.058f, -0.012f), V(0.034f, 0.018f, -0.006f)]);
            });
        g.Color("rd").Egg(0, 0.15f, -0.022f, 0.011f, 0.011f, 0.008f, 1);
    }
}
