namespace Pennyway.Content;

/// The goods lift below the shop's carton pile, around x = 0. It stays where it is; its light falls down the shaft.
static class CellarLift
{
    static readonly Color Steel = Color.Hex("5C999E"), Beam = Color.Hex("F59E57"), Deck = Color.Hex("EDC285"), Boards = Color.Hex("5FA9A2");

    public static Node Build(Node parent, MarketCatalog catalog)
    {
        const float high = 2.6f, half = 0.5f, front = -0.9f, back = -0.06f, middle = (front + back) / 2;
        var lift = new Node("CellarLift", parent);
        var to = new Layers(catalog);
        var g = to.Solid;
        to.OnFloor(0, middle, 1.45f, 1.3f, 0.85f);

        // the shaft's back is bright above, where the shop is
        g.Fade(0, 0, high / 2, -0.03f, 0.94f, Color.Hex("9A6C52"), Color.Hex("B98560"), 0, 0.1f);
        g.Fade(0, high / 2, high, -0.03f, 0.94f, Color.Hex("B98560"), Color.Hex("FFE9B8"), 0.1f, 0.8f);
        foreach (int side in (int[])[-1, 1])
        {
            g.Color(Steel).Box(side * half, high / 2, front, 0.075f, high, 0.075f, 0.014f);
            g.Box(side * half, high / 2, back, 0.06f, high, 0.06f);
            g.Color("F3E2C4").Tube(new(side * 0.4f, 0.1f, middle), new(side * 0.4f, high, middle), 0.014f, 5);
            g.Color("FFC94F").Box(side * half, 0.12f, front - 0.005f, 0.095f, 0.24f, 0.095f, 0.014f);
            g.Color("4F9691").Box(side * 0.47f, high + 0.43f, middle, 0.03f, 0.84f, 0.8f);
        }
        g.Color(Beam).Box(0, high - 0.04f, front - 0.02f, 1.16f, 0.14f, 0.09f, 0.018f);
        for (int i = 0; i < 6; i++) g.Color(Color.Lerp(Boards, Color.White, i % 2 * 0.12f)).Box(-0.4f + i * 0.16f, high + 0.43f, front + 0.04f, 0.155f, 0.84f, 0.03f, 0.006f);

        g.Color("B3805A").Box(0, 0.16f, middle, 0.74f, 0.2f, 0.62f, 0.012f);
        g.Color(Deck).Box(0, 0.28f, middle, 0.92f, 0.05f, 0.82f, 0.014f);

        Color light = new(0.42f, 0.36f, 0.22f, 0), none = new(0, 0, 0, 0);
        to.Sun.Shaded(-Vector3.UnitZ, [new(-0.42f, high, front + 0.04f), new(0.42f, high, front + 0.04f), new(0.46f, 0.4f, front + 0.04f), new(-0.46f, 0.4f, front + 0.04f)], [light, light, none, none]);
        to.Bake("CellarLift", lift, 100);
        return lift;
    }
}
