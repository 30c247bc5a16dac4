namespace Pennyway.Content;

/// <summary>Models of small things on a card with a hole to hang it up.</summary>
static class Cards
{
    public static void Enter() => Goods.Add("card", (g, good) =>
    {
        g.Color(good.Main).Box(V(0, good.H / 2, 0), V(good.W, good.H, good.D * 0.4f), 0.003f);
        g.Picture(0, good.H / 2, -good.D * 0.2f - 0.0006f, good.W - 0.005f, good.H - 0.005f, good.Label);
        g.Color("in").Spot(0, good.H * 0.945f, -good.D * 0.2f - 0.0012f, good.W * 0.08f, good.W * 0.045f, 8);
    });
}
