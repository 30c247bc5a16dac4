/*
 * Enter picks the shape: the board by its motif, the soap by its id, and otherwise a brick dressed
 * as "plain" or with a label and a band. Details lie a millimetre or so proud of the face beneath,
 * so that surfaces do not coincide and flicker.
 */
namespace Pennyway.Content;

/// <summary>Models of butter, soap, rubbers: a soft brick with a paper band. The cutting board is one too.</summary>
static class Blocks
{
    public static void Enter() => Goods.Add("block", (g, good) =>
    {
        if (good.Motif == "board")
        {
            Board(g, good);
            return;
        }
        if (good.Id == "soap_bar")
        {
            Soap(g, good);
            return;
        }
        g.Color(good.Main).Box(0, good.H / 2, 0, good.W, good.H, good.D, 0.012f);
        if (good.Motif == "plain")
        {
            // The sleeve covers the right 60%, from -0.1 W to 0.5 W. The blue band after it runs
            // from -0.15 W to -0.09 W and stands out further, so it hides the sleeve's edge.
            g.Color(good.Second).Box(good.W * 0.2f, good.H / 2, 0, good.W * 0.6f + 0.002f, good.H + 0.002f, good.D + 0.002f, 0.012f);
            g.Color("bl").Box(-good.W * 0.12f, good.H / 2, 0, good.W * 0.06f, good.H + 0.004f, good.D + 0.004f, 0.012f);
            return;
        }
        g.Picture(0, good.H / 2, -good.D / 2 - 0.0006f, good.W - 0.02f, good.H - 0.016f, good.Label);
        // The band is taller than the brick but ends 0.003 behind its front face, so it shows on
        // top without covering the label.
        g.Color(good.Second).Box(0, good.H / 2, 0.001f, good.W * 0.28f, good.H + 0.002f, good.D - 0.004f);
    });

    // On its dish, with bubbles.
    static void Soap(Geo g, Good good)
    {
        g.Color("te").Lathe([0.04f, 0, 0.07f, 0.018f, 0.062f, 0.018f, 0.04f, 0.01f], 14, 1, 0.72f);
        g.Color(good.Main).Put(V(0, 0.036f, 0), V(-22, 0, 0), bar => bar.Box(0, 0, 0, 0.104f, 0.034f, 0.066f, 0.015f));
        // Offset and turn must match those of the bar above; the inlay is centred on the bar's top
        // at 0.017, so half its thickness stands out.
        g.Color("F9C9D6").Put(V(0, 0.036f, 0), V(-22, 0, 0), bar => bar.Box(0, 0.017f, 0, 0.062f, 0.003f, 0.032f, 0.001f));
        g.Color("E3F6FF");
        Bubble(0.04f, 0.066f, -0.01f, 0.016f);
        Bubble(0.058f, 0.046f, -0.022f, 0.011f);
        Bubble(0.02f, 0.078f, 0.004f, 0.01f);
        Bubble(-0.052f, 0.056f, -0.016f, 0.013f);

        void Bubble(float x, float y, float z, float size) => g.Ball(V(x, y, z), V(size, size, size), 1);
    }

    static void Board(Geo g, Good good)
    {
        float width = good.W / 2, height = good.H;
        g.Color(good.Main).Box(0, height * 0.4f, 0, good.W, height * 0.8f, good.D * 0.5f, 0.01f);
        // The grip starts at 0.76 of the height, inside the body that ends at 0.8, and reaches the
        // full height.
        g.Box(0, height * 0.88f, 0, good.W * 0.34f, height * 0.24f, good.D * 0.5f, 0.01f);
        g.Color(good.Second).Spot(0, height * 0.92f, -good.D * 0.25f - 0.001f, 0.018f, 0.018f);
        foreach (float x in (float[])[-0.45f, 0.1f, 0.6f])
            g.Color("E6BC85").Box(V(x * width, height * 0.4f, -good.D * 0.25f), V(0.012f, height * 0.78f, 0.002f));
    }
}
