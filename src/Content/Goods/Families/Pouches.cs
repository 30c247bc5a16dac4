namespace Pennyway.Content;

/// <summary>Models of pouches that stand on a round foot; wipes lie.</summary>
static class Pouches
{
    public static void Enter() => Goods.Add("pouch", (g, r) =>
    {
        float width = r.W / 2, depth = r.D / 2, height = r.H;
        if (r.Id == "wet_wipes")
        {
            g.Color(r.Main).Box(0, height / 2, 0, r.W, height * 0.94f, r.D, 0.018f);
            g.Picture(0, height * 0.47f, -depth - 0.0006f, r.W - 0.036f, height * 0.94f - 0.03f, r.Label);
            g.Color(r.Second).Box(0, height * 0.98f, 0, r.W * 0.5f, height * 0.1f, r.D * 0.56f, 0.004f);
            return;
        }
        g.Color(r.Main);
        g.Loft(height, width, depth, [0, 0.9f, 1, 0.08f, 0.96f, 0.98f, 0.45f, 1, 0.72f, 0.86f, 1, 0.2f, 1, 1, 0.08f], 2.8f, 12, r.Label);
        if (!g.Coarse) g.Color(r.Second == "wh" ? "ro" : r.Second).Box(0, height * 0.93f, 0, r.W + 0.001f, height * 0.05f, depth * 0.46f);
    });
}
