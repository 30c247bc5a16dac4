namespace Pennyway.Content;

/// <summary>The café storey's left end: flowers at the big window, the slate for the menu, and a rubber plant.</summary>
static class CafeCorner
{
    public static void Build(Layers to)
    {
        var g = to.Solid;
        string[] pots = ["D9825A", "FFF3DC", "7CC4EE", "F0806C"];
        string?[] blooms = ["F0637A", null, "FFD65C", "FFFDF7"];
        // that one stands behind the oven
        for (int i = 0; i < 4; i++) Props.Pot(g, new(-2.85f + 0.6f * i, 1.1f, -0.045f), 0.78f, blooms[i], pots[i], close: i != 2);
        Board(to);
        Plant(to, new(-3.3f, 0, -0.32f));
    }

    // Slate in a wooden frame with a little lamp over it.
    static void Board(Layers to)
    {
        to.OnWall(CafeMenu.SlateMiddle.X + 0.03f, CafeMenu.SlateMiddle.Y - 0.04f, 0.84f, 0.98f, 0.5f);
        var g = to.Solid;
        g.Color("9A6A48").Box(CafeMenu.SlateMiddle, new(0.68f, 0.82f, 0.045f), 0.014f);
        g.Color("3B4A48").Box(CafeMenu.SlateMiddle + V(0, 0, -0.022f), new(0.59f, 0.73f, 0.008f), 0.004f);
        g.Color("FFFDF7").Box(CafeMenu.SlateMiddle + V(0.14f, -0.425f, -0.04f), new(0.07f, 0.018f, 0.018f));
        g.Color("F7A3B5").Box(CafeMenu.SlateMiddle + V(0.04f, -0.425f, -0.04f), new(0.05f, 0.018f, 0.018f));
        g.Color("D9A066").Box(CafeMenu.SlateMiddle + V(0, -0.442f, -0.04f), new(0.62f, 0.022f, 0.07f), 0.006f);
    }

    // A rubber plant that fills the corner.
    static void Plant(Layers to, Vector3 at)
    {
        to.OnFloor(at.X, at.Z, 0.6f, 0.5f, 0.7f);
        var g = to.Solid;
        g.Color("3F9C9A").Lathe(at, [0.12f, 0, 0.165f, 0.26f, 0.18f, 0.26f, 0.18f, 0.31f, 0.15f, 0.31f, 0, 0.29f], 12);
        g.Color("9C6B45");
        g.Path(0.016f, 5, at + V(0, 0.28f, 0), at + V(0.02f, 0.8f, 0), at + V(-0.01f, 1.35f, 0));
        for (int i = 0; i < 11; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            var root = at + V(cos * 0.02f, 0.55f + i * 0.08f, sin * 0.02f);
            g.Color(Props.DarkGreens[i % 3]);
            g.Leaf(root, new(cos, 0.55f, Min(sin, 0.2f)), new(0, 0.5f, -1), 0.34f - i * 0.008f, 0.19f, g.Skin!, 0.08f, 0.25f);
        }
    }
}
