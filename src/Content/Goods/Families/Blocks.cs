namespace Pennyway.Content;

/// <summary>Models of butter, soap, rubbers: a soft brick with a paper band. The cutting board is one too.</summary>
static class Blocks
{
    public static void Enter() => Goods.Add("block", (g, r) =>
    {
        if (r.Motif == "board")
        {
            Board(g, r);
            return;
        }
        if (r.Id == "soap_bar")
        {
            Soap(g, r);
            return;
        }
        g.Color(r.Main).Box(0, r.H / 2, 0, r.W, r.H, r.D, 0.012f);
        if (r.Motif == "plain")
        {
            g.Color(r.Second).Box(r.W * 0.2f, r.H / 2, 0, r.W * 0.6f + 0.002f, r.H + 0.002f, r.D + 0.002f, 0.012f);
            g.Color("bl").Box(-r.W * 0.12f, r.H / 2, 0, r.W * 0.06f, r.H + 0.004f, r.D + 0.004f, 0.012f);
            return;
        }
        g.Picture(0, r.H / 2, -r.D / 2 - 0.0006f, r.W - 0.02f, r.H - 0.016f, r.Label);
        g.Color(r.Second).Box(0, r.H / 2, 0.001f, r.W * 0.28f, r.H + 0.002f, r.D - 0.004f);
    });

    // On its dish, with bubbles.
    static void Soap(Geo g, Good r)
    {
        g.Color("te").Lathe([0.04f, 0, 0.07f, 0.018f, 0.062f, 0.018f, 0.04f, 0.01f], 14, 1, 0.72f);
        g.Color(r.Main).Put(V(0, 0.036f, 0), V(-22, 0, 0), bar => bar.Box(0, 0, 0, 0.104f, 0.034f, 0.066f, 0.015f));
        g.Color("F9C9D6").Put(V(0, 0.036f, 0), V(-22, 0, 0), bar => bar.Box(0, 0.017f, 0, 0.062f, 0.003f, 0.032f, 0.001f));
        g.Color("E3F6FF");
        Bubble(0.04f, 0.066f, -0.01f, 0.016f);
        Bubble(0.058f, 0.046f, -0.022f, 0.011f);
        Bubble(0.02f, 0.078f, 0.004f, 0.01f);
        Bubble(-0.052f, 0.056f, -0.016f, 0.013f);

        void Bubble(float x, float y, float z, float size) => g.Ball(V(x, y, z), V(size, size, size), 1);
    }

    static void Board(Geo g, Good r)
    {
        float width = r.W / 2, height = r.H;
        g.Color(r.Main).Box(0, height * 0.4f, 0, r.W, height * 0.8f, r.D * 0.5f, 0.01f);
        g.Box(0, height * 0.88f, 0, r.W * 0.34f, height * 0.24f, r.D * 0.5f, 0.01f);
        g.Color(r.Second).Spot(0, height * 0.92f, -r.D * 0.25f - 0.001f, 0.018f, 0.018f);
        foreach (float x in (float[])[-0.45f, 0.1f, 0.6f])
            g.Color("E6BC85").Box(V(x * width, height * 0.4f, -r.D * 0.25f), V(0.012f, height * 0.78f, 0.002f));
    }
}
