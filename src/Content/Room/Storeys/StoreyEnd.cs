namespace Pennyway.Content;

/// <summary>One large thing by an upper storey's far wall: a giraffe, carpets to unroll, or the gramophone.</summary>
static class StoreyEnd
{
    static readonly (float Size, string Wool)[] record =
    [
        (1, "5A4A63"), (0.9f, "6E5C78"), (0.86f, "5A4A63"), (0.72f, "6E5C78"), (0.68f, "5A4A63"),
        (0.54f, "6E5C78"), (0.5f, "5A4A63"), (0.38f, "F0806C"), (0.1f, "FFF3DC"),
    ];

    public static void Build(Layers to, int floor, float end)
    {
        Vector3 at = new(end - StoreyRoom.FarWallInset.X, 0, StoreyRoom.FarWallInset.Y);
        to.OnFloor(at.X, at.Z, 1, 0.6f, 0.7f);
        using var place = to.Solid.Placed(at);
        if (floor == 1) Giraffe(to.Solid);
        else if (floor == Cafe.Floor) Gramophone(to.Solid);
        else Carpets(to.Solid);
    }

    // As tall as those who would like to take it home.
    static void Giraffe(Geo g)
    {
        const string coat = "FBC95C", spot = "C07A40", cream = "FFF0D2";
        g.Color(coat);
        foreach (var (end, side) in Corners)
        {
            g.Color(coat).Tube(new(0.2f * end, 0.06f, 0.09f * side), new(0.17f * end, 0.48f, 0.08f * side), 0.045f, 8, 0.055f);
            g.Color(spot).Lathe(new(0.2f * end, 0, 0.09f * side), [0.05f, 0, 0.055f, 0.07f, 0, 0.075f], 8);
        }
        g.Color(coat).Ball(new(0, 0.58f, 0), new(0.29f, 0.18f, 0.16f), 3);
        g.Tube(new(-0.17f, 0.62f, 0), new(-0.3f, 1.28f, 0), 0.1f, 10, 0.062f);
        g.Ball(new(-0.3f, 1.28f, 0), new(0.063f), 2);
        g.Ball(new(-0.37f, 1.36f, 0), new(0.12f, 0.09f, 0.085f), 2, 0, Maths.Euler(0, 0, 14));
        g.Color(cream).Ball(new(-0.45f, 1.33f, 0), new(0.075f, 0.06f, 0.07f), 2);
        foreach (float side in Sides)
        {
            g.Color(coat).Ball(new(-0.29f, 1.44f, 0.1f * side), new(0.03f, 0.035f, 0.05f), 1);
            g.Color(spot).Tube(new(-0.32f, 1.42f, 0.035f * side), new(-0.31f, 1.52f, 0.04f * side), 0.012f, 5);
            g.Ball(new(-0.31f, 1.53f, 0.04f * side), new(0.022f), 1);
            g.Color("3A2A30").Ball(new(-0.4f, 1.39f, 0.075f * side), new(0.016f, 0.02f, 0.012f), 1);
        }
        foreach (var (x, y, size) in ((float, float, float)[])
        [
            (-0.13f, 0.62f, 0.05f), (0.02f, 0.66f, 0.055f), (0.15f, 0.6f, 0.05f), (0.05f, 0.52f, 0.045f),
            (-0.08f, 0.5f, 0.04f), (-0.2f, 0.8f, 0.038f), (-0.22f, 0.95f, 0.032f), (-0.27f, 1.1f, 0.028f),
        ])
        {
            var deep = y > 0.75f ? 0.088f - 0.05f * (y - 0.75f) : 0.16f * Sqrt(1 - x * x / 0.0841f - (y - 0.58f) * (y - 0.58f) / 0.0324f);
            g.Color(spot).Ball(new(x, y, -deep), new(size, size, 0.012f), 1);
        }
        g.Color("F0637A").Ball(new(-0.23f, 0.74f, -0.1f), new(0.035f), 1);
        foreach (float side in Sides) g.Ball(new(-0.23f + 0.06f * side, 0.74f + 0.015f * side, -0.09f), new(0.055f, 0.04f, 0.02f), 1);
        g.Color(spot).Path(0.014f, 5, new(0.28f, 0.62f, 0), new(0.36f, 0.5f, 0), new(0.36f, 0.38f, 0));
        g.Ball(new(0.36f, 0.36f, 0), new(0.03f, 0.045f, 0.03f), 1);
    }

    // Rolled up in a basket, one half unrolled over it, and a jar of dried grass.
    static void Carpets(Geo g)
    {
        g.Color("C99A66").Lathe([0.23f, 0, 0.28f, 0.2f, 0.29f, 0.4f, 0.25f, 0.4f], 14);
        g.Color("A87444");
        foreach (var y in (float[])[0.12f, 0.28f]) g.Lathe(new(0, y, 0), [0.275f, 0, 0.285f, 0.03f], 14);
        foreach (var (x, z, high, wool, rim) in ((float, float, float, string, string)[])
        [
            (-0.12f, 0.06f, 1.02f, "E4675A", "FFF3DC"), (0.04f, 0.09f, 1.14f, "5F86C4", "FFD98A"),
            (0.14f, -0.03f, 0.92f, "F0B95C", "3F9C9A"), (-0.04f, -0.1f, 0.84f, "5FA8A2", "FFF3DC"),
        ])
        {
            Vector3 foot = new(x * 0.7f, 0.1f, z * 0.7f), top = new(x * 1.5f, high, z * 1.2f);
            g.Color(wool).Tube(foot, top, 0.075f, 10);
            foreach (var t in (float[])[0.62f, 0.9f])
                g.Color(rim).Tube(Vector3.Lerp(foot, top, t), Vector3.Lerp(foot, top, t + 0.05f), 0.0775f, 10);
            g.Color(rim).Tube(top, top + Vector3.Normalize(top - foot) * 0.004f, 0.045f, 8);
        }
        g.Color("D9825A").Lathe(new(0.36f, 0, -0.12f), [0.08f, 0, 0.13f, 0.14f, 0.11f, 0.3f, 0.06f, 0.38f, 0.08f, 0.42f, 0, 0.41f], 12);
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            Vector3 foot = new(0.36f, 0.4f, -0.12f), top = foot + V(0.1f * cos, 0.34f + 0.04f * (i % 3), 0.09f * sin);
            g.Color("C9A66B").Tube(foot, top, 0.006f, 3);
            g.Color(i % 2 == 0 ? "F3E0BD" : "E8C99A").Ball(top, new(0.03f, 0.085f, 0.03f), 1);
        }
    }

    // On its chest of records, with the horn towards the tables; the rug before it is a record too, and the cat has the best place.
    static void Gramophone(Geo g)
    {
        BraidedRug.Lay(g, new(-1.35f, 0.004f, -0.15f), new(0.84f, 0.62f), record);
        Props.SleepingCat(g, new(-0.2f, 0.585f, -0.04f), 12, coat: "5C5468", stripes: "4A4356");
        g.Color("8C5A3C").Box(0, 0.3f, 0, 0.74f, 0.5f, 0.42f, 0.016f);
        g.Color("A9704A").Box(0, 0.565f, 0, 0.8f, 0.04f, 0.47f, 0.012f);
        foreach (var (side, deep) in Corners)
            g.Color("6B4330").Box(0.32f * side, 0.03f, 0.16f * deep, 0.06f, 0.06f, 0.06f);
        g.Color("5A3A2C").Box(0, 0.3f, -0.208f, 0.64f, 0.4f, 0.012f);
        string[] sleeves = ["E4675A", "FFD98A", "3F9C9A", "FFF3DC", "F0A08C", "5F86C4"];
        for (int i = 0; i < 12; i++)
            g.Color(sleeves[i * 5 % sleeves.Length]).Box(-0.28f + 0.051f * i, 0.27f, -0.212f, 0.036f, 0.32f - 0.02f * (i % 3), 0.02f);
        const float x = 0.21f;
        const int edges = 28;
        g.Color("B97A48").Box(x, 0.65f, 0, 0.34f, 0.13f, 0.34f, 0.014f);
        g.Color("2E2A33").Lathe(new(x, 0.715f, 0), [0.15f, 0, 0.15f, 0.012f, 0, 0.012f], edges);
        g.Color("F0806C").Lathe(new(x, 0.727f, 0), [0.05f, 0, 0.05f, 0.003f, 0, 0.003f], edges);
        g.Color("E0AE4A");
        g.Path(0.018f, 6, new(x + 0.12f, 0.72f, 0.1f), new(x + 0.14f, 0.86f, 0.11f),
            new(x + 0.06f, 0.96f, 0.1f), new(x - 0.03f, 0.98f, 0.06f));
        using var horn = g.Placed(new(x - 0.01f, 0.98f, 0.07f), new(-65.9f, 43, 0));
        g.Color("E8B44E").Lathe([0.022f, 0, 0.04f, 0.12f, 0.08f, 0.24f, 0.16f, 0.34f, 0.26f, 0.385f], edges);
        g.Color("FFD98A").Lathe([0.25f, 0.384f, 0.15f, 0.335f, 0.07f, 0.235f, 0, 0.1f], edges);
    }
}
