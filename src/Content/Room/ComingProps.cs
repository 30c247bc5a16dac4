namespace Pennyway.Content;

/// What tells that a shop has only begun: where the next shelf will stand, something is ready for it. It leaves when the shelf comes.
static class ComingProps
{
    const float Depth = -0.34f;                                           // z of what stands on the floor
    const string Wood = "D9A066", DarkWood = "B97A48", Plank = "EBC08A", Cloth = "FFF8EE", Orange = "EE9B3C";

    /// From the shelf's place on the floor to the board on its cloth.
    public static readonly Vector3 Board = new(0, 1.12f, -0.575f);
    public const float BoardWide = 0.52f, BoardHigh = 0.17f, BoardLeans = 2;      // metres, degrees

    /// A new shelf under a striped cloth, which doesn't quite reach the floor; a board on it tells that it is to come.
    public static void Covered(Layers to, float x, string stripe)
    {
        const float half = 0.35f, high = 1.58f, hem = 0.5f, deep = 0.36f, middle = -0.3f;
        to.OnFloor(x, middle, 1, 0.6f, 0.75f);
        to.OnWall(x + 0.05f, high / 2, 1, high * 1.1f, 0.4f, -0.009f);
        var g = to.Solid;
        g.Color(DarkWood).Box(x, 0.4f, middle + deep / 2, 2 * half, 0.8f, 0.02f);
        foreach (int side in (int[])[-1, 1]) g.Color(Wood).Box(x + side * half, 0.4f, middle, 0.045f, 0.8f, deep, 0.01f);
        foreach (float y in (float[])[0.09f, 0.42f]) g.Color(Plank).Box(x, y, middle, 2 * half - 0.04f, 0.04f, deep - 0.02f, 0.008f);
        g.Color(Cloth).Box(x, (hem + 0.08f + high) / 2, middle, 2 * half + 0.09f, high - hem - 0.08f, deep + 0.06f, 0.035f);
        g.Drape(x - half - 0.05f, x + half + 0.05f, hem, high - 0.03f, middle - deep / 2 - 0.032f, 6, 0.035f, g.Skin!, scallops: 6, scallopDepth: 0.05f, stripe: Color.Hex(stripe));
        var board = Board + new Vector3(x, 0, 0);
        g.Color(Orange).Box(board, new(BoardWide, BoardHigh, 0.02f), 0.008f, Maths.Euler(0, 0, BoardLeans));
        g.Color(Cloth).Box(board - new Vector3(0, 0, 0.003f), new(BoardWide - 0.045f, BoardHigh - 0.045f, 0.02f), 0.006f, Maths.Euler(0, 0, BoardLeans));
        g.Color(DarkWood);
        foreach (int side in (int[])[-1, 1]) g.Tube(board + new Vector3(side * 0.2f, 0.07f, 0), new(x + side * 0.17f, high - 0.01f, board.Z + 0.03f), 0.005f, 3);
    }

    /// Tape on the floor, as broad and deep as the shelf that is to stand there.
    public static void Outline(Layers to, float x)
    {
        const float half = 0.42f, near = -0.68f, far = -0.06f, y = 0.005f, tape = 0.045f;
        Color paint = Color.Hex("F0806C");
        foreach (int side in (int[])[-1, 1]) StoreyFloor.Strip(to.Solid, paint, x + side * half - tape / 2, x + side * half + tape / 2, near, far, y);
        StoreyFloor.Strip(to.Solid, paint, x - half - tape, x + half + tape, near - tape / 2, near + tape / 2, y);
    }

    /// Half put together: two boards lie in, the third has still to be hammered home, the rest leans beside it.
    public static void HalfBuilt(Layers to, float x)
    {
        const float half = 0.31f, high = 1.5f, deep = 0.36f;
        to.OnFloor(x, Depth, 0.95f, 0.56f, 0.7f);
        to.OnWall(x + 0.04f, 0.72f, 0.8f, 1.4f, 0.35f, -0.009f);
        var g = to.Solid;
        foreach (int side in (int[])[-1, 1]) g.Color(Wood).Box(x + side * half, high / 2, Depth + 0.08f, 0.045f, high, deep, 0.01f);
        foreach (float y in (float[])[0.1f, 0.52f]) g.Color(Plank).Box(x, y, Depth + 0.08f, 2 * half - 0.04f, 0.04f, deep - 0.02f, 0.008f);
        g.Box(new(x, 1, Depth + 0.08f), new(2 * half - 0.03f, 0.04f, deep - 0.02f), 0.008f, Maths.Euler(0, 0, 11));
        g.Color(DarkWood).Box(new(x + 0.42f, 0.56f, Depth + 0.1f), new(0.035f, 1.14f, 0.2f), 0.008f, Maths.Euler(0, 0, 5));

        // the toolbox on the upper board
        g.Color("E4574A").Box(x - 0.06f, 0.62f, Depth + 0.04f, 0.34f, 0.15f, 0.18f, 0.014f);
        g.Color("5A4650").Path(0.012f, 5, new(x - 0.17f, 0.69f, Depth + 0.04f), new(x - 0.15f, 0.78f, Depth + 0.04f), new(x + 0.03f, 0.78f, Depth + 0.04f), new(x + 0.05f, 0.69f, Depth + 0.04f));
    }

    /// A step ladder, a pot of paint on top and one at its foot.
    public static void Ladder(Layers to, float x)
    {
        const float high = 1.1f;
        to.OnFloor(x, Depth, 0.8f, 0.6f, 0.6f);
        var g = to.Solid;
        foreach (int side in (int[])[-1, 1])
        {
            g.Color(Wood).Tube(new(x + 0.25f * side, 0, Depth - 0.2f), new(x + 0.16f * side, high, Depth - 0.02f), 0.024f, 6);
            g.Color(DarkWood).Tube(new(x + 0.23f * side, 0, Depth + 0.24f), new(x + 0.16f * side, high, Depth + 0.04f), 0.02f, 5);
        }
        for (int i = 1; i < 4; i++) g.Color(Plank).Box(x, 0.27f * i, Depth - 0.2f + 0.044f * i, 0.46f - 0.04f * i, 0.035f, 0.11f, 0.006f);
        g.Box(x, high + 0.01f, Depth, 0.42f, 0.035f, 0.25f, 0.01f);
        Paint(g, new(x - 0.04f, high + 0.028f, Depth), "8ED8B4");
        Paint(g, new(x + 0.36f, 0, Depth - 0.12f), "FFC83D");
    }

    static void Paint(Geo g, Vector3 foot, string colour)
    {
        g.Color(Cloth).Lathe(foot, [0.09f, 0, 0.09f, 0.15f], 12);
        g.Color(colour).Lathe(foot, [0.092f, 0.045f, 0.092f, 0.11f], 12);
        g.Lathe(foot, [0.08f, 0.145f, 0, 0.145f], 12);
    }

    /// The plan of the whole row, drawn on blue paper: what is there already has its colour.
    public static void Plan(Layers to, float x)
    {
        const float y = 1.72f, wide = 0.74f, high = 0.5f;
        to.OnWall(x + 0.02f, y - 0.03f, wide * 1.15f, high * 1.2f, 0.45f, -0.009f);
        var g = to.Solid;
        g.Color("5B8FCB").Box(x, y, -0.016f, wide, high, 0.008f);
        g.Color("EAF4FF").Box(x, y - 0.17f, -0.022f, wide - 0.1f, 0.012f, 0.002f);
        for (int i = 0; i < 4; i++)
        {
            float at = x + (i - 1.5f) * 0.155f;
            if (i == 0) g.Color("FFC83D").Box(at, y, -0.0215f, 0.12f, 0.32f, 0.002f);
            g.Color("EAF4FF");
            foreach (int side in (int[])[-1, 1]) g.Box(at + side * 0.06f, y, -0.023f, 0.01f, 0.33f, 0.002f);
            for (int board = 0; board < 4; board++) g.Box(at, y - 0.06f + board * 0.075f, -0.023f, 0.12f, 0.01f, 0.002f);
        }
        foreach (int side in (int[])[-1, 1]) g.Color("E4574A").Ball(new(x + side * (wide / 2 - 0.035f), y + high / 2 - 0.035f, -0.026f), new(0.018f, 0.018f, 0.012f), 1);
    }

    /// A picture that leans on a carton until somebody finds the hammer.
    public static void ToHang(Layers to, float x, Print art)
    {
        const float side = 0.4f, wide = 0.66f, high = 0.6f;
        to.OnFloor(x, Depth, 0.8f, 0.56f, 0.7f);
        ClosedStorey.Carton(to.Solid, new(x + 0.03f, 0, Depth + 0.06f), side, -5);
        var g = to.Solid;
        g.At = Matrix4x4.CreateFromQuaternion(Maths.Euler(14, 0, 0)) * Matrix4x4.CreateTranslation(x, side + high / 2, Depth + 0.08f);
        g.Color("F2B441").Box(0, 0, 0, wide, high, 0.035f, 0.012f);
        g.Picture(0, 0, -0.0185f, wide - 0.07f, high - 0.07f, art);
        g.At = Matrix4x4.Identity;
    }

    /// Three that wait to be unpacked.
    public static void Cartons(Layers to, float x)
    {
        to.OnFloor(x, Depth, 0.85f, 0.56f, 0.7f);
        foreach (var (dx, y, size, yaw) in ((float, float, float, float)[])[(-0.17f, 0, 0.42f, 6), (0.24f, 0, 0.32f, -12), (-0.15f, 0.42f, 0.3f, -9)]) ClosedStorey.Carton(to.Solid, new(x + dx, y, Depth), size, yaw);
    }
}
