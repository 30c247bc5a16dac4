namespace Pennyway.Content;

/// <summary>Models of cartons with a printed front.
/// What lies in a freezer is printed on top as well, and toys on the back: children carry them through the shop.</summary>
static class Boxes
{
    static readonly string[] toys = ["blocks", "crayons", "puzzle", "board_game"];

    public static void Enter() => Goods.Add("box", (g, good) =>
    {
        float high = good.Id == "tissues" ? good.H * 0.74f : good.H;
        g.Color(good.Main).Box(0, high / 2, 0, good.W, high, good.D, 0.006f);
        g.Picture(0, high / 2, -good.D / 2 - 0.0006f, good.W - 0.008f, high - 0.008f, good.Label);
        if (toys.Contains(good.Id))
            g.Put(default, V(0, 180, 0),
                back => back.Picture(0, high / 2, -good.D / 2 - 0.0006f, good.W - 0.008f, high - 0.008f, good.Label));
        if (good.Lid != default) g.PictureUp(good.H + 0.0006f, good.W - 0.008f, good.D - 0.008f, good.Lid);
        if (good.Id != "tissues") return;

        g.Color("te").Top(0, high + 0.0006f, 0, good.W * 0.3f, good.D * 0.24f);
        g.Color("wh");
        g.Prism(-0.014f, 0.014f,
            -good.W * 0.14f, high, -good.W * 0.19f, high * 1.26f, 0, high * 1.34f, good.W * 0.16f, high * 1.24f, good.W * 0.14f, high);
    });
}
