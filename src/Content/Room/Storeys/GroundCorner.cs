namespace Pennyway.Content;

/// What stands on a rug in the free middle of the ground floor: the florist's barrow and a place for tea by turns.
static class GroundCorner
{
    public static void Build(Layers to, int number)
    {
        StoreyFloor.RugUnder(to.Solid, 0, new(0, 0.006f, 0.1f));           // it hides the runner along the shelves, if one lies there
        to.OnFloor(0, 0, 1.55f, 0.75f, 0.6f, 0.028f);
        if (number % 2 == 0) to.OnFloor(0.66f, 0, 0.6f, 0.5f, 0.75f, 0.029f);
        if (number % 2 == 0) Barrow(to.Solid);
        else Tea(to.Solid);
    }

    /// The florist's barrow, and what was left over of the oranges.
    static void Barrow(Geo g)
    {
        const float left = -0.62f, right = 0.2f, deck = 0.2f;
        g.Color("5A4650").Tube(new(right + 0.12f, 0.145f, -0.03f), new(right + 0.12f, 0.145f, 0.03f), 0.122f, 22);
        g.Color("FFC83D").Tube(new(right + 0.12f, 0.145f, -0.035f), new(right + 0.12f, 0.145f, 0.035f), 0.055f, 10);
        g.Color("3F9C9A").Box((left + right) / 2 + 0.08f, deck + 0.06f, 0, right - left - 0.12f, 0.16f, 0.42f, 0.016f);
        g.Color("FFF3DC").Box((left + right) / 2 + 0.08f, deck + 0.135f, 0, right - left - 0.09f, 0.025f, 0.45f, 0.008f);
        g.Color("B97A48");
        foreach (int side in (int[])[-1, 1])
        {
            g.Tube(new(right + 0.12f, 0.145f, 0.1f * side), new(left - 0.1f, deck + 0.06f, 0.2f * side), 0.018f, 5);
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
        StoreyNook.Bench(g, Nooks.Bench, "6DC6A4", "F0A08C", "FFD98A");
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
}
