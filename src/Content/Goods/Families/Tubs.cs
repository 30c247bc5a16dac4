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
            g.Put(default, V(-12, 0, 0), bowl =>                          // leans a little towards the customer: its baked skin is what people know
            {
                bowl.Color("wh").Lathe(default, [radius * 0.5f, 0, radius * 0.9f, high * 0.5f, radius, high, radius * 0.88f, high], 14);
                bowl.Color("bl").Lathe(default, [radius * 0.965f, high * 0.7f, radius * 0.995f, high * 0.84f], 14);
                bowl.Color("F7DFA6").Top(0, high * 0.94f, 0, radius * 0.9f, radius * 0.9f, 14);
                bowl.Color("A85F2A").Top(radius * 0.06f, high * 0.95f, -radius * 0.04f, radius * 0.58f, radius * 0.46f, 9);
                bowl.Color("6E3A1E").Top(radius * 0.14f, high * 0.96f, 0, radius * 0.3f, radius * 0.22f, 7);
            });
            return;
        }
        string lid = r.Second == "wh" ? r.Main : r.Second;
        g.Color(r.Main).Lathe(default, [radius * 0.78f, 0, radius * 0.94f, high * 0.9f], 12, 1, deep, r.Label, 0);
        g.Color(r.Id is "noodles" ? "sv" : lid).Lathe(default, [radius * 0.94f, high * 0.88f, radius, high * 0.9f, radius, high * 0.96f, radius * 0.93f, high, 0, high], 12, 1, deep);
        if (!g.Coarse && r.Id is "pudding" or "yogurt" or "noodles" or "creme_fraiche" or "ayran")
            g.Color("wh").Box(V(radius * 0.75f, high * 0.985f, -radius * 0.6f), V(0.022f, 0.003f, 0.016f), 0, Maths.Euler(0, 40, -12));
    });
}
