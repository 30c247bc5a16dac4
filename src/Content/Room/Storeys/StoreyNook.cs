namespace Pennyway.Content;

/// What stands in the free middle of a storey: the florist's barrow and a place for tea on the ground floor, toys to play with, benches, and cakes in the café.
static class StoreyNook
{
    public static Node Build(Node storey, MarketCatalog catalog, int floor, int number, float x)
    {
        var at = new Vector3(x, 0, Nooks.ZOn(floor));
        var to = new Layers(catalog);
        var rug = floor == 0 && number != 1;                              // upstairs they lie there anyhow, and beside the second place the last runner ends
        if (rug) StoreyModel.RugUnder(to.Solid, floor, at + new Vector3(0, 0.006f, 0.2f));       // it hides the runner along the shelves, if one lies there
        to.OnFloor(at.X, at.Z, 1.55f, 0.75f, 0.6f, rug ? 0.028f : 0.006f);
        to.Solid.At = Matrix4x4.CreateTranslation(at);
        var turn = number % 2;
        if (floor == 1) Play(to.Solid, turn);
        else if (floor == 0 && turn == 0) Barrow(to.Solid);
        else if (floor == 0) Tea(to.Solid);
        else if (floor == Cafe.Floor && turn == 0) Cakes(to.Solid);
        else Rest(to.Solid, turn);
        var nook = new Node("Nook", storey) { LocalPosition = at };
        to.Bake("Nook", nook, 100);
        if (floor == 1) nook.Add(new PlayTable());
        return nook;
    }

    /// The florist's barrow, and what was left over of the oranges.
    static void Barrow(Geo g)
    {
        const float left = -0.62f, right = 0.2f, deck = 0.2f;
        g.Color("5A4650").Tube(new(right + 0.12f, 0.13f, -0.03f), new(right + 0.12f, 0.13f, 0.03f), 0.13f, 14);
        g.Color("FFC83D").Tube(new(right + 0.12f, 0.13f, -0.035f), new(right + 0.12f, 0.13f, 0.035f), 0.055f, 10);
        g.Color("3F9C9A").Box((left + right) / 2 + 0.08f, deck + 0.06f, 0, right - left - 0.12f, 0.16f, 0.42f, 0.016f);
        g.Color("FFF3DC").Box((left + right) / 2 + 0.08f, deck + 0.135f, 0, right - left - 0.09f, 0.025f, 0.45f, 0.008f);
        g.Color("B97A48");
        foreach (int side in (int[])[-1, 1])
        {
            g.Tube(new(right + 0.12f, 0.13f, 0.1f * side), new(left - 0.1f, deck + 0.06f, 0.2f * side), 0.018f, 5);
            g.Tube(new(left + 0.2f, deck, 0.17f * side), new(left + 0.16f, 0, 0.17f * side), 0.018f, 5);
        }
        for (int row = 0; row < 3; row++) Props.Flowers(g, left + 0.2f, right - 0.02f, deck + 0.2f + 0.05f * row, -0.13f + 0.12f * row, 3 + row, 1.25f, close: true);

        g.Color("D9A066");
        foreach (int side in (int[])[-1, 1]) for (int i = 0; i < 2; i++) g.Box(0.66f, 0.06f + 0.09f * i, 0.15f * side, 0.4f, 0.07f, 0.018f, 0.004f);
        g.Color("B97A48").Box(0.66f, 0.09f, 0, 0.37f, 0.13f, 0.28f);
        for (int i = 0; i < 8; i++) g.Color(i % 3 == 1 ? "FFB052" : "F79646").Ball(new(0.52f + i % 4 * 0.092f, 0.2f + i % 2 * 0.018f, -0.07f + i / 4 * 0.13f), new Vector3(0.056f), 1);
    }

    /// A samovar on its brass tray, tea for two, and a bench to drink it on.
    static void Tea(Geo g)
    {
        Bench(g, new(-0.34f, 0, 0.06f), "6DC6A4", "F0A08C", "FFD98A");
        Vector3 tray = new(0.48f, 0.3f, -0.02f), urn = tray + new Vector3(0.02f, 0.015f, 0.07f);
        g.Color("8C5A3C");
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.094f + 0.5f);
            g.Tube(new(tray.X + cos * 0.2f, 0, tray.Z + sin * 0.2f), new(tray.X - cos * 0.12f, tray.Y, tray.Z - sin * 0.12f), 0.016f, 5);
        }
        g.Color("E0AE4A").Lathe(tray, [0, 0, 0.27f, 0, 0.3f, 0.035f, 0.285f, 0.035f, 0.26f, 0.012f, 0, 0.012f], 20);

        g.Smoothed = true;
        g.Color("D98F3E").Lathe(urn, [0.075f, 0, 0.075f, 0.02f, 0.04f, 0.035f, 0.045f, 0.06f, 0.095f, 0.11f, 0.105f, 0.2f, 0.085f, 0.29f, 0.055f, 0.31f, 0.06f, 0.335f, 0, 0.335f], 18);
        g.Color("FFD98A").Lathe(urn + new Vector3(0, 0.185f, 0), [0.106f, 0, 0.109f, 0.012f, 0.105f, 0.026f], 18);
        g.Color("E4574A").Lathe(urn + new Vector3(0, 0.335f, 0), [0.045f, 0, 0.062f, 0.03f, 0.055f, 0.07f, 0.03f, 0.09f, 0, 0.095f], 14);
        g.Smoothed = false;
        g.Color("FFD98A").Ball(urn + new Vector3(0, 0.437f, 0), new(0.013f), 1);
        g.Color("B9702E").Tube(urn + new Vector3(0, 0.1f, -0.09f), urn + new Vector3(0, 0.09f, -0.15f), 0.012f, 6);
        g.Tube(urn + new Vector3(0, 0.1f, -0.135f), urn + new Vector3(0, 0.135f, -0.135f), 0.009f, 5);
        foreach (int side in (int[])[-1, 1])
            g.Path(0.01f, 5, urn + new Vector3(0.095f * side, 0.15f, 0), urn + new Vector3(0.145f * side, 0.17f, 0), urn + new Vector3(0.145f * side, 0.23f, 0), urn + new Vector3(0.095f * side, 0.25f, 0));
        Props.TeaGlass(g, tray + new Vector3(-0.15f, 0.013f, -0.1f));
        Props.TeaGlass(g, tray + new Vector3(0.17f, 0.013f, -0.08f));
        g.Color("DD9146").Lathe(tray + new Vector3(0.01f, 0.014f, -0.19f), [0.028f, 0.01f, 0.045f, 0, 0.062f, 0.012f, 0.045f, 0.028f, 0.028f, 0.016f], 12);
    }

    /// A low round table with a tower of blocks, and two stools.
    static void Play(Geo g, int turn)
    {
        string[] sweets = turn == 0 ? ["7CC4EE", "F0806C", "FFD65C"] : ["F0806C", "8ED8B4", "B39AE6"];
        g.Color("FFF7EC").Lathe(default, [0.16f, 0, 0.05f, 0.04f, 0.05f, 0.28f], 8);
        g.Color(turn == 0 ? "8ED8B4" : "F9D98C").Lathe(new(0, 0.28f, 0), [0.3f, 0, 0.4f, 0.01f, 0.4f, 0.04f, 0, 0.04f], 18, 1, 0.75f);
        foreach (var (x, y, yaw, colour) in ((float, int, float, int)[])[(-0.1f, 0, -14, 0), (0.06f, 0, 16, 1), (-0.03f, 1, 30, 2)])
            g.Color(sweets[colour]).Box(new(x, 0.39f + 0.13f * y, 0), new(0.13f), 0, Maths.Euler(0, yaw, 0));
        foreach (int side in (int[])[-1, 1])
        {
            g.Color("D9A066").Lathe(new(0.58f * side, 0, -0.04f * side), [0.13f, 0, 0.11f, 0.2f], 10);
            g.Color(sweets[side > 0 ? 1 : 0]).Lathe(new(0.58f * side, 0.2f, -0.04f * side), [0.13f, 0, 0.155f, 0.03f, 0.13f, 0.07f, 0, 0.085f], 12);
        }
    }

    /// What is left of yesterday's party, on a brass trolley between two plants.
    static void Cakes(Geo g)
    {
        g.Color("E0AE4A");
        foreach (int side in (int[])[-1, 1]) foreach (int back in (int[])[-1, 1])
        {
            g.Tube(new(0.36f * side, 0.05f, 0.16f * back), new(0.36f * side, 0.6f, 0.16f * back), 0.014f, 5);
            g.Color("5A4650").Ball(new(0.36f * side, 0.04f, 0.16f * back), new Vector3(0.04f), 1);
            g.Color("E0AE4A");
        }
        foreach (float y in (float[])[0.2f, 0.5f]) g.Color("FFF3DC").Box(0, y, 0, 0.76f, 0.03f, 0.38f, 0.012f);
        foreach (var (x, y, size, body, icing) in ((float, float, float, string, string)[])[(-0.2f, 0.515f, 1, "E0B07A", "F7A3B5"), (0.16f, 0.515f, 0.8f, "8A5A3C", "FFF7EC"), (-0.08f, 0.215f, 0.9f, "F2C98A", "FFD65C")])
        {
            g.Color("FFFDF7").Lathe(new(x, y, 0), [0.16f * size, 0, 0.17f * size, 0.012f, 0, 0.012f], 14);
            g.Color(body).Lathe(new(x, y + 0.012f, 0), [0.13f * size, 0, 0.13f * size, 0.07f * size], 14);
            g.Color(icing).Lathe(new(x, y + 0.012f, 0), [0.135f * size, 0.06f * size, 0.138f * size, 0.1f * size, 0.1f * size, 0.115f * size, 0, 0.115f * size], 14);
            g.Color("D8354F").Ball(new(x, y + 0.14f * size, 0), new Vector3(0.026f), 1);
        }
        foreach (int side in (int[])[-1, 1]) Props.Pot(g, new(0.66f * side, 0, -0.02f), 1.35f, side > 0 ? "FFC83D" : "F0637A", side > 0 ? "3F9C9A" : "FFF3DC");
    }

    /// A bench with cushions and a box of flowers beside it.
    static void Rest(Geo g, int turn)
    {
        Bench(g, new(-0.12f, 0, 0), turn == 0 ? "5F9EA0" : "F0A08C", turn == 0 ? "F0A08C" : "7FA3DB", "FFD98A");
        g.Color("E4805A").Lathe(new(0.62f, 0, 0), [0.1f, 0, 0.15f, 0.2f, 0.16f, 0.24f, 0, 0.23f], 10);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(-0.08f, 0.33f, 0.02f, 0.13f), (0.08f, 0.35f, -0.02f, 0.13f), (0, 0.43f, 0.03f, 0.12f)]) g.Color("6DB36A").Ball(new(0.62f + x, y, z), new Vector3(size), 1, 0.2f);
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.12f, 0.4f, -0.1f), (0.02f, 0.36f, -0.15f), (0.13f, 0.43f, -0.09f), (-0.02f, 0.5f, -0.08f)]) g.Color(turn == 0 ? "F7A3B5" : "FFD65C").Ball(new(0.62f + x, y, z), new(0.05f, 0.05f, 0.03f), 1);
    }

    static void Bench(Geo g, Vector3 at, string seat, string left, string right)
    {
        g.Color("C08A5A");
        foreach (int side in (int[])[-1, 1]) g.Box(at + new Vector3(0.42f * side, 0.11f, 0), new(0.06f, 0.22f, 0.34f));
        g.Color("D9A066").Box(at + new Vector3(0, 0.235f, 0), new(1.02f, 0.04f, 0.4f));
        g.Color(seat).Box(at + new Vector3(0, 0.3f, 0), new(0.98f, 0.1f, 0.38f), 0.035f);
        g.Color("D9A066").Box(at + new Vector3(0, 0.43f, 0.19f), new(1.02f, 0.28f, 0.035f), 0.012f);
        foreach (int side in (int[])[-1, 1])
        {
            g.Color("D9A066").Box(at + new Vector3(0.4f * side, 0.37f, 0.19f), new(0.05f, 0.3f, 0.03f));
            g.Color(side < 0 ? left : right).Box(at + new Vector3(0.3f * side, 0.45f, 0.08f), new(0.28f, 0.24f, 0.09f), 0.035f, Maths.Euler(14, 0, 8 * side));
        }
    }
}
