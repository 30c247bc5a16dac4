namespace Pennyway.Content;

/// <summary>Models of cartons with a printed front.
/// What lies in a freezer is printed on top as well, and toys on the back: children carry them through the shop.</summary>
static class Boxes
{
    static readonly string[] toys = ["blocks", "crayons", "puzzle", "board_game"];

    public static void Enter() => Goods.Add("box", (g, r) =>
    {
        float high = r.Id == "tissues" ? r.H * 0.74f : r.H;
        g.Color(r.Main).Box(0, high / 2, 0, r.W, high, r.D, 0.006f);
        g.Picture(0, high / 2, -r.D / 2 - 0.0006f, r.W - 0.008f, high - 0.008f, r.Label);
        if (toys.Contains(r.Id))
            g.Put(default, Geo.V(0, 180, 0), back => back.Picture(0, high / 2, -r.D / 2 - 0.0006f, r.W - 0.008f, high - 0.008f, r.Label));
        if (r.Lid != default) g.PictureUp(r.H + 0.0006f, r.W - 0.008f, r.D - 0.008f, r.Lid);
        if (r.Id != "tissues") return;

        g.Color("te").Top(0, high + 0.0006f, 0, r.W * 0.3f, r.D * 0.24f);
        g.Color("wh");
        g.Prism(-0.014f, 0.014f,
            -r.W * 0.14f, high, -r.W * 0.19f, high * 1.26f, 0, high * 1.34f, r.W * 0.16f, high * 1.24f, r.W * 0.14f, high);
    });
}
