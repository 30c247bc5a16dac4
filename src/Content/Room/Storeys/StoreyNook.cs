namespace Pennyway.Content;

/// Something to sit down at in the free middle of an upper storey, until a unit comes there: children play, grown-ups rest.
static class StoreyNook
{
    const float Back = -3.02f;                                            // z of its middle
    static readonly float[] places = [4.9f, 9.2f];

    public static void Build(Node storey, MarketCatalog catalog, int floor)
    {
        if (floor == Cafe.Floor) return;
        for (int i = 0; i < places.Length; i++)
        {
            var at = new Vector3(places[i], 0, Back);
            var to = new Layers(catalog);
            to.OnFloor(at.X, at.Z, 1.55f, 0.75f, 0.6f);
            to.Solid.At = Matrix4x4.CreateTranslation(at);
            if (floor == 1) Play(to.Solid, i);
            else Rest(to.Solid, i);
            to.Bake("Nook", new(Names.InStoreyMiddle, storey) { LocalPosition = at }, 100);
        }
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

    /// A bench with cushions and a box of flowers beside it.
    static void Rest(Geo g, int turn)
    {
        var (seat, cushion) = turn == 0 ? ("5F9EA0", "F0A08C") : ("F0A08C", "7FA3DB");
        g.Color("C08A5A");
        foreach (int side in (int[])[-1, 1]) g.Box(new(-0.12f + 0.42f * side, 0.11f, 0), new(0.06f, 0.22f, 0.34f));
        g.Color("D9A066").Box(new(-0.12f, 0.235f, 0), new(1.02f, 0.04f, 0.4f));
        g.Color(seat).Box(new(-0.12f, 0.3f, 0), new(0.98f, 0.1f, 0.38f), 0.035f);
        foreach (int side in (int[])[-1, 1]) g.Color(side < 0 ? cushion : "FFD98A").Box(new(-0.12f + 0.3f * side, 0.45f, 0.08f), new(0.28f, 0.24f, 0.09f), 0.035f, Maths.Euler(14, 0, 8 * side));
        g.Color("E4805A").Lathe(new(0.62f, 0, 0), [0.1f, 0, 0.15f, 0.2f, 0.16f, 0.24f, 0, 0.23f], 10);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(-0.08f, 0.33f, 0.02f, 0.13f), (0.08f, 0.35f, -0.02f, 0.13f), (0, 0.43f, 0.03f, 0.12f)]) g.Color("6DB36A").Ball(new(0.62f + x, y, z), new Vector3(size), 1, 0.2f);
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.12f, 0.4f, -0.1f), (0.02f, 0.36f, -0.15f), (0.13f, 0.43f, -0.09f), (-0.02f, 0.5f, -0.08f)]) g.Color(turn == 0 ? "F7A3B5" : "FFD65C").Ball(new(0.62f + x, y, z), new(0.05f, 0.05f, 0.03f), 1);
    }
}
