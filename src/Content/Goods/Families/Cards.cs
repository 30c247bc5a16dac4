namespace Pennyway.Content;

/// <summary>Models of small things on a card with a hole to hang it up.</summary>
static class Cards
{
    public static void Enter() => Goods.Add("card", (g, r) =>
    {
        g.Color(r.Main).Box(V(0, r.H / 2, 0), V(r.W, r.H, r.D * 0.4f), 0.003f);
        g.Picture(0, r.H / 2, -r.D * 0.2f - 0.0006f, r.W - 0.005f, r.H - 0.005f, r.Label);
        g.Color("in").Spot(0, r.H * 0.945f, -r.D * 0.2f - 0.0012f, r.W * 0.08f, r.W * 0.045f, 8);
    });
}
