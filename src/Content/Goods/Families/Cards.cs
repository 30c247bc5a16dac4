using static Pennyway.Geo;

namespace Pennyway.Content;

/// Small things on a card with a hole to hang it up; the thing itself stands out under its shell.
static class Cards
{
    public static void Enter() => Goods.Add("card", (g, r) =>
    {
        float deep = r.D / 2, back = deep * 0.5f;
        g.Color(r.Main).Box(V(0, r.H / 2, back), V(r.W, r.H, 0.005f), 0.002f);
        g.Picture(0, r.H / 2, back - 0.0032f, r.W - 0.004f, r.H - 0.004f, r.Label);
        g.Color("in").Spot(0, r.H * 0.945f, back - 0.0036f, r.W * 0.08f, r.W * 0.045f, 8);
        // The shell shows its own piece of the picture.
        var (from, to) = (0.2f, 0.68f);
        var uv = r.Label.Uv;
        var piece = r.Label with { Uv = new(uv.X + uv.Width * 0.12f, uv.Y + uv.Height * from, uv.Width * 0.76f, uv.Height * (to - from)) };
        g.Color(r.Second).Box(V(0, r.H * (from + to) / 2, 0), V(r.W * 0.76f, r.H * (to - from), deep), 0.006f);
        g.Picture(0, r.H * (from + to) / 2, -deep / 2 - 0.0006f, r.W * 0.76f - 0.008f, r.H * (to - from) - 0.008f, piece);
    });
}
