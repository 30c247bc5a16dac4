namespace Pennyway.Content;

/// <summary>What lies on a storey's floor: rugs along the shelves, squares to hop along, and the café's cement tiles.</summary>
static class StoreyFloor
{
    const float NearZ = -2.4f;                                            // where the runners lie, on whole planks
    const float FarZ = -1.68f;
    const float FirstRunner = 4.75f;                                      // upstairs, between two nooks
    const float BroadX = -2.78f;

    // Shorter where nooks have rugs of their own.
    static float Long(int floor) => floor > 0 ? 1.5f : 2.1f;

    /// <summary>Lays an upper storey's rugs, or the café's tiles.</summary>
    public static void Dress(Layers to, int floor, float end)
    {
        if (floor == Cafe.Floor)
        {
            Tiles(to.Solid, end);                                         // its tables bring their own rugs
            return;
        }
        BroadRug(to.Solid, floor, BroadX);
        if (floor == 1) Road(to.Solid, end);
        for (float x = FirstRunner; x + Long(floor) < end - 0.4f; x += Nooks.NookEvery)
        {
            if (floor == 1)
            {
                Hopscotch(to.Solid, x);
                continue;
            }
            Runner(to.Solid, floor, x);
            to.OnFloor(x + Long(floor) / 2, (NearZ + FarZ) / 2, Long(floor) + 0.2f, FarZ - NearZ + 0.12f, 0.6f, LayerDepth.RugShade);
        }
    }

    static readonly (string Field, string Rim, string Mark)[] rugs =
    [
        ("F8E8C8", "EE8A76", "7CC3AE"), ("F9D98C", "F0806C", "8ED8B4"),
        ("F5EBDC", "7FA3DB", "F0A08C"), ("F7E6C8", "4F9691", "EE8A6E"),
    ];

    /// <summary>A woven runner along the shelves, where the floor would be bare.</summary>
    public static void Runner(Geo g, int floor, float x)
    {
        float length = Long(floor);
        const float rim = 0.06f, thread = 0.014f, y = LayerDepth.Runner, fringe = 0.055f;
        var (field, edge, mark) = rugs[floor];
        Color wool = Color.Hex(edge), pale = Color.Hex(field);
        float middle = (NearZ + FarZ) / 2, till = x + length;
        Strip(g, Color.Lerp(wool, Color.Hex("4A2F45"), 0.45f), x, till, NearZ - 0.016f, FarZ, y - 0.002f);    // as thick as a finger
        Strip(g, wool, x, till, NearZ, FarZ, y);
        Strip(g, pale, x + rim, till - rim, NearZ + rim, FarZ - rim, y + 0.002f);
        Strip(g, Color.Hex(mark), x + 2 * rim, till - 2 * rim, NearZ + 1.6f * rim, FarZ - 1.6f * rim, y + 0.003f);
        Strip(g, pale, x + 2 * rim + thread, till - 2 * rim - thread, NearZ + 1.6f * rim + thread, FarZ - 1.6f * rim - thread, y + 0.004f);
        float each = (length - 4 * rim - 4 * thread) / 3, half = Min(0.25f, each / 2 - thread);      // within the thin line
        for (int i = 0; i < 3; i++)
        {
            float at = x + length / 2 + (i - 1) * each;
            Diamond(i == 1 ? edge : mark, at, half, 0.19f, 0.006f);
            Diamond(field, at, 0.6f * half, 0.115f, 0.007f);
            Diamond(i == 1 ? mark : edge, at, 0.34f * half, 0.065f, 0.008f);
            if (i > 0) foreach (float side in Sides) Diamond(edge, at - each / 2, 0.045f, 0.035f, 0.006f, 0.13f * side);
        }
        for (float z = NearZ + 0.02f; z < FarZ; z += 0.05f)
        {
            Strip(g, pale, x - fringe, x, z, z + 0.02f, y - 0.003f);
            Strip(g, pale, till, till + fringe, z, z + 0.02f, y - 0.003f);
        }

        void Diamond(string color, float at, float width, float depth, float height, float aside = 0)
        {
            float z = middle + aside;
            g.Color(color).Lying(y + height, [at, z - depth, at - width, z, at, z + depth, at + width, z]);
        }
    }

    /// <summary>The rug of a free floor: it reaches from the shelves' runners to the viewer's feet.</summary>
    public static void BroadRug(Geo g, int floor, float x) =>
        Rug(g, floor, Matrix4x4.CreateScale(1.25f, 1, 1.4f) * Matrix4x4.CreateTranslation(x, 0, 0.02f));

    /// <summary>A rug under what stands in the middle of a free floor.</summary>
    public static void RugUnder(Geo g, int floor, Vector3 middle) =>
        Rug(g, floor, Matrix4x4.CreateTranslation(-Long(floor) / 2, 0, -(NearZ + FarZ) / 2)
            * Matrix4x4.CreateScale(1.25f, 1, 2) * Matrix4x4.CreateTranslation(middle));

    static void Rug(Geo g, int floor, Matrix4x4 to)
    {
        var before = g.At;
        g.At = to * before;
        Runner(g, floor, 0);
        g.At = before;
    }

    // Cement tiles let into the boards, as in the old coffee houses: where the tables end, the way to the next room begins.
    static void Tiles(Geo g, float end)
    {
        const float side = 0.42f, near = -4.6f, y = LayerDepth.Paint, rim = 0.05f;
        Color cream = Color.Hex("FBF0DC"), teal = Color.Hex("5FA8A2"), coral = Color.Hex("EE9A80");
        Strip(g, teal, StoreyModel.LeftX, end, near - rim, near + side + rim, y);
        Strip(g, cream, StoreyModel.LeftX, end, near, near + side, y + 0.001f);
        for (int i = 0; StoreyModel.LeftX + (i + 1) * side <= end; i++)
        {
            float x = StoreyModel.LeftX + (i + 0.5f) * side, z = near + side / 2, r = side * 0.46f;
            g.Color(i % 2 == 0 ? teal : coral).Lying(y + 0.002f, [x - r, z, x, z + r, x + r, z, x, z - r]);
            r *= 0.5f;
            g.Color(cream).Lying(y + 0.003f, [x - r, z, x, z + r, x + r, z, x, z - r]);
        }
    }

    // Painted on the boards for toy cars, with lawns, zebra crossings and somebody's chalk flowers.
    static void Road(Geo g, float end)
    {
        const float near = -4.66f, far = -4.1f, verge = 0.07f, y = LayerDepth.Paint, block = 2.8f;
        Color lawn = Color.Hex("9EDDB4"), tar = Color.Hex("B7A9CF"), line = Color.Hex("FFF7EC");
        float middle = (near + far) / 2;
        Strip(g, lawn, StoreyModel.LeftX, end, near, far, y);
        Strip(g, tar, StoreyModel.LeftX, end, near + verge, far - verge, y + 0.001f);
        for (float from = StoreyModel.LeftX; from < end; from += block)
        {
            for (int k = 0; k < 6; k++) Part(line, from + 0.15f + 0.36f * k, 0.2f, middle - 0.014f, middle + 0.014f);
            for (int k = 0; k < 4; k++) Part(line, from + 2.3f, 0.36f, near + verge + 0.03f + 0.1f * k, near + verge + 0.085f + 0.1f * k);
        }

        void Part(Color paint, float from, float width, float low, float high)
        {
            if (from + width < end) Strip(g, paint, from, from + width, low, high, y + 0.002f);
        }
    }

    // Squares to hop along, between two play corners.
    static void Hopscotch(Geo g, float x)
    {
        const float side = 0.3f, gap = 0.02f, y = LayerDepth.Paint;
        string[] paints = ["F7A3B5", "7CC4EE", "FFD65C", "8ED8B4", "F0806C", "B39AE6", "7CC4EE"];
        float middle = (NearZ + FarZ) / 2;
        for (int i = 0, at = 0; i < 5; i++)
            for (int pair = 0; pair <= i % 2; pair++, at++)
            {
                float from = x + i * side, far = middle + (i % 2 == 0 ? side / 2 : pair * side);
                Strip(g, Color.Hex("FFF7EC"), from, from + side, far - side, far, y);
                Strip(g, Color.Hex(paints[at]), from + gap, from + side - gap, far - side + gap, far - gap, y + 0.002f);
            }
    }

    public static void Strip(Geo g, Color color, float from, float to, float near, float far, float y) =>
        g.Color(color).Tile(from, to, near, far, y);
}
