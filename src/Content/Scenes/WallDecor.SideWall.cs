namespace Pennyway.Content;

// The long wall on the left, as it has always been: a slate, a mirror, pots on a shelf and a tall plant.
partial class WallDecor
{
    // The long wall on the left: a slate, a mirror of flower tiles, a shelf of pots, and a tall plant in the corner.
    void BuildSideWall()
    {
        var g = new Geo { Skin = toon };
        Hang(GroundFloor.SlateZ, () =>
        {
            g.Color("8C5A3C").Box(0, 1.79f, -0.025f, 1.18f, 0.76f, 0.04f, 0.014f);
            g.Picture(0, 1.79f, -0.047f, 1.06f, 0.64f, sheet.Slate);
            g.Color("D9A066").Box(0, 1.4f, -0.05f, 1f, 0.03f, 0.07f, 0.008f);
            g.Color("FFFDF7").Box(0.3f, 1.425f, -0.05f, 0.07f, 0.016f, 0.016f);
            g.Color("F7A3B5").Box(0.18f, 1.425f, -0.05f, 0.05f, 0.016f, 0.016f);
        });
        Hang(GroundFloor.FlowerTilesZ, () => FlowerTiles(g, "3F9C9A", "F0806C"));
        Hang(GroundFloor.PotShelfZ, () =>
        {
            g.Color("D9A066").Box(0, 1.5f, -0.12f, 1.3f, 0.04f, 0.24f, 0.012f);
            g.Color("B97A48");
            foreach (float side in Sides) g.Box(side * 0.5f, 1.42f, -0.06f, 0.04f, 0.14f, 0.1f, 0.01f);
            foreach (var (x, paint) in ((float, string)[])[(-0.42f, "62B4F0"), (-0.2f, "FFF3DC"), (0.42f, "6DC6A4")])
                g.Color(paint).Lathe(new(x, 1.52f, -0.12f), [0.07f, 0, 0.09f, 0.08f, 0.05f, 0.17f, 0.06f, 0.2f], 10);
            Props.Pot(g, new(0.1f, 1.52f, -0.12f), 1.05f, "F0637A");
        });
        Hang(GroundFloor.HighShelfZ, () => HighShelf(g));
        var side = g.Bake("SideWall", room);
        side.Add(new StreetSide { Indoors = true });

        RubberPlant(g, GroundFloor.SeasonCorner);
        var plant = g.Bake(Names.SummerPlant, room);
        catalog.Shadow(plant, GroundFloor.SeasonCorner + V(0.02f, LayerDepth.Shade, -0.02f), new(0.66f, 0.66f), round: true, 0.8f);
        plant.Add(new StreetSide { Indoors = true });

        // Things are made as for the back wall and turned onto this one.
        void Hang(float z, Action make)
        {
            using var here = g.Placed(new(LeftX, 0, z), new(0, -90, 0));
            make();
        }
    }

    // Four in a square, their frames in two colours.
    void FlowerTiles(Geo g, string one, string other)
    {
        for (int i = 0; i < 4; i++)
        {
            float x = (i % 2 - 0.5f) * 0.36f, y = 1.72f + (i / 2 - 0.5f) * 0.36f;
            g.Color(i is 0 or 3 ? one : other).Box(x, y, -0.02f, 0.34f, 0.34f, 0.03f, 0.012f);
            g.Picture(x, y, -0.037f, 0.28f, 0.28f, sheet.Tile);
        }
    }

    // Above everybody's head: what has always been here.
    static void HighShelf(Geo g)
    {
        const float half = 1.75f, y = 2.42f, top = y + 0.02f;
        g.Color("D9A066").Box(0, y, -0.15f, half * 2, 0.04f, 0.3f, 0.012f);
        g.Color("B97A48");
        for (int i = -1; i <= 1; i++) g.Box(i * 1.5f, y - 0.1f, -0.08f, 0.04f, 0.17f, 0.13f, 0.01f);
        foreach (var (x, wide, high, paint) in ((float, float, float, string)[])
        [
            (-1.5f, 0.2f, 0.26f, "3F9C9A"), (-1.27f, 0.16f, 0.2f, "F2B441"),
            (0.12f, 0.18f, 0.22f, "E4574A"), (0.33f, 0.15f, 0.17f, "FBEFD9"),
        ])
            EnamelJar(g, new(x, top, -0.15f), wide / 2, high, paint);
        foreach (var (x, size) in ((float, float)[])[(-0.85f, 1.1f), (1.42f, 0.95f)]) Basket(g, new(x, top, -0.15f), size);
        g.Color("C7764A").Lathe(new(0.74f, top, -0.15f),
            [0.1f, 0, 0.13f, 0.03f, 0.132f, 0.06f, 0.1f, 0.13f, 0.09f, 0.14f, 0.112f, 0.165f, 0.1f, 0.165f, 0.085f, 0.14f, 0, 0.14f], 20);
        g.Color("8C5A3C").Tube(new(0.64f, top + 0.13f, -0.15f), new(0.46f, top + 0.19f, -0.15f), 0.013f, 6);
        Trailing(g, new(-0.42f, top, -0.15f), null);
        Trailing(g, new(1.08f, top, -0.15f), null);
    }

    // Rounded shoulders, a white label and a wooden lid with its knob.
    static void EnamelJar(Geo g, Vector3 at, float width, float height, string paint)
    {
        g.Color(paint).Lathe(at,
            [width * 0.86f, 0, width, 0.02f, width, height * 0.72f, width * 0.92f, height * 0.82f, width * 0.72f, height * 0.87f], 20);
        g.Color("FFF7EA").Lathe(at + V(0, height * 0.3f, 0), width, height, [1.012f, 0, 1.012f, 0.14f], 20);
        g.Color("C58F5A").Lathe(at + V(0, height * 0.86f, 0), width, height, [0.8f, 0, 0.84f, 0.04f, 0.8f, 0.1f, 0, 0.12f], 20);
        g.Ball(at + V(0, height * 1.01f, 0), new(width * 0.2f), 1);
    }

    // Woven in light and dark rounds, with a cloth over what is in it.
    static void Basket(Geo g, Vector3 at, float size)
    {
        using var basket = g.Placed(at, scale: size);
        for (int i = 0; i < 5; i++)
        {
            float width = 0.125f + 0.011f * i;
            g.Color(i % 2 == 0 ? "D9A066" : "C58F5A");
            g.Lathe(new(0, 0.034f * i, 0), [width, 0, width + 0.01f, 0.017f, width + 0.004f, 0.034f], 18);
        }
        g.Color("B97A48").Lathe(new(0, 0.17f, 0), [0.172f, 0, 0.186f, 0.012f, 0.172f, 0.026f, 0.15f, 0.02f], 18);
        g.Color("FFF3DC").Lathe(new(0, 0.18f, 0), [0.16f, 0, 0.13f, 0.05f, 0.07f, 0.075f, 0, 0.08f], 18);
        g.Color("F0806C").Lathe(new(0, 0.2f, 0), [0.152f, 0, 0.139f, 0.021f], 18);
    }
}
