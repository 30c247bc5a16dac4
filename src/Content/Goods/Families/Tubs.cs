namespace Pennyway.Content;

/// <summary>Models of yogurt, ice cream, noodles: cups with a lid. Baked pudding comes in its clay bowl.</summary>
static class Tubs
{
    public static void Enter() => Goods.Add("tub", (g, good) =>
    {
        float radius = good.W / 2, high = good.H, deep = good.D / good.W;
        if (good.Motif == "baked")
        {
            // Its baked skin is what people know: it has risen over the rim, and so is seen from the front.
            g.Color("wh").Lathe(radius, high, [0.66f, 0, 0.9f, 0.36f, 1, 0.7f, 0.9f, 0.7f], 14);
            g.Color("bl").Lathe(radius, high, [0.935f, 0.44f, 0.985f, 0.58f], 14);
            g.Color("F7DFA6").Lathe(radius, high, [0.92f, 0.68f, 0.78f, 0.83f], 14);
            g.Color("C9803E").Lathe(radius, high, [0.78f, 0.83f, 0.46f, 0.95f], 14);
            g.Color("8A4B22").Lathe(radius, high, [0.46f, 0.95f, 0, 1], 14);
            return;
        }
        string lid = good.Second == "wh" ? good.Main : good.Second;
        g.Color(good.Main).Lathe([radius * 0.78f, 0, radius * 0.94f, high * 0.9f], 12, 1, deep, good.Label, 0);
        g.Color(good.Id is "noodles" ? "sv" : lid).Lathe(
            [radius * 0.94f, high * 0.88f, radius, high * 0.9f, radius, high * 0.96f, radius * 0.93f, high, 0, high], 12, 1, deep);
        if (!g.Coarse && good.Id is "pudding" or "yogurt" or "noodles" or "creme_fraiche" or "ayran")
            g.Color("wh").Box(V(radius * 0.75f, high * 0.985f, -radius * 0.6f), V(0.022f, 0.003f, 0.016f), 0, Maths.Euler(0, 40, -12));
    });
}
