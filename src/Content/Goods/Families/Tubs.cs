using static Pennyway.Geo;

namespace Pennyway.Content;

/// Yogurt, ice cream, noodles: cups with a lid. Baked pudding comes in its clay bowl.
static class Tubs
{
    public static void Enter() => Goods.Add("tub", (g, r) =>
    {
        float radius = r.W / 2, high = r.H, deep = r.D / r.W;
        if (r.Motif == "baked")
        {
            g.Color("C77B52").Lathe(default, [radius * 0.66f, 0, radius * 0.94f, high * 0.5f, radius, high, radius * 0.9f, high, radius * 0.88f, high * 0.86f], 12);
            g.Color(r.Main).Lathe(V(0, high * 0.9f, 0), [radius * 0.9f, 0, radius * 0.6f, high * 0.16f, 0, high * 0.2f], 12);
            g.Color("B8763C").Scatter(V(0, high * 0.9f, 0), [radius * 0.9f, 0, radius * 0.6f, high * 0.16f, 0, high * 0.2f], 11, radius * 0.42f, radius * 0.3f, 0.3f);
            g.Color(r.Second).Top(0, high * 1.105f, -radius * 0.1f, radius * 0.3f, radius * 0.24f, 7);
            return;
        }
        string lid = r.Second == "wh" ? r.Main : r.Second;
        g.Color(r.Main).Lathe(default, [radius * 0.78f, 0, radius * 0.94f, high * 0.9f], 12, 1, deep, r.Label, 0);
        g.Color(r.Id is "noodles" ? "sv" : lid).Lathe(default, [radius * 0.94f, high * 0.88f, radius, high * 0.9f, radius, high * 0.96f, radius * 0.93f, high, 0, high], 12, 1, deep);
        if (!g.Coarse && r.Id is "pudding" or "yogurt" or "noodles" or "creme_fraiche" or "ayran")
            g.Color("wh").Box(V(radius * 0.75f, high * 0.985f, -radius * 0.6f), V(0.022f, 0.003f, 0.016f), 0, Maths.Euler(0, 40, -12));
    });
}
