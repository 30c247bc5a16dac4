namespace Pennyway.Content;

/// What makes the empty room a place: the tea shelf with its clock, something on every stretch of wall, and what can be bought to dress it.
sealed partial class WallDecor(ScenePlot plot) : ScenePart(plot)
{
    const float Cell = 0.9f;                                              // a wall cell, metres

    public void Build()
    {
        var wall = new Layers(catalog);
        LongShelf(wall, GroundFloor.ShelfFrom, GroundFloor.ShelfTo, GroundFloor.ShelfHigh);
        Pegs(wall, GroundFloor.Pegs);
        var corner = new Node("TeaCorner", room);
        wall.Bake("TeaCorner", corner, 100);
        corner.Add(new StreetSide { Indoors = true });
        BuildClock(GroundFloor.Clock, 0.21f);
        BuildGardenPicture();
        BuildSideWall();
        new StaffDoorway(Plot).Build();
        BuildEndWall();
        BuildGift();
        BuildRug();
        BuildCells();
    }

    /// Stands where the window garden will be, beside the pots that wait for it.
    void BuildGardenPicture()
    {
        var picture = new Layers(catalog);
        var g = picture.Solid;
        using var place = g.Placed(GroundFloor.Garden + V(0, 0.015f, 0));
        g.Color("3F7FC8").Box(-0.12f, 0.145f, 0.04f, 0.29f, 0.29f, 0.03f, 0.01f);
        g.Picture(-0.12f, 0.145f, 0.024f, 0.24f, 0.24f, sheet.Tile);
        for (int i = 0; i < 3; i++)
            g.Color(i == 1 ? "FBEFD9" : "D9825A").Lathe(new(0.2f, 0.05f * i, 0),
                [0.056f, 0, 0.074f, 0.088f, 0.083f, 0.09f, 0.083f, 0.118f, 0.071f, 0.118f, 0.066f, 0.07f, 0, 0.07f], 20);
        picture.Bake(Names.GardenPicture, new(Names.GardenPicture, room), 100);
    }

    /// The long wall on the left: a slate, a mirror of flower tiles, a shelf of pots, and a tall plant in the corner.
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
        catalog.Shadow(plant, GroundFloor.SeasonCorner + V(0.02f, LayerDepth.Shade, -0.02f), new(0.66f, 0.66f), true, 0.8f);
        plant.Add(new StreetSide { Indoors = true });

        // Things are made as for the back wall and turned onto this one.
        void Hang(float z, Action make)
        {
            using var here = g.Placed(new(Left, 0, z), new(0, -90, 0));
            make();
        }
    }

    /// Four in a square, their frames in two colours.
    void FlowerTiles(Geo g, string one, string other)
    {
        for (int i = 0; i < 4; i++)
        {
            float x = (i % 2 - 0.5f) * 0.36f, y = 1.72f + (i / 2 - 0.5f) * 0.36f;
            g.Color(i is 0 or 3 ? one : other).Box(x, y, -0.02f, 0.34f, 0.34f, 0.03f, 0.012f);
            g.Picture(x, y, -0.037f, 0.28f, 0.28f, sheet.Tile);
        }
    }

    /// Above everybody's head: what has always been here.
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

    /// Rounded shoulders, a white label and a wooden lid with its knob.
    static void EnamelJar(Geo g, Vector3 at, float wide, float high, string paint)
    {
        g.Color(paint).Lathe(at,
            [wide * 0.86f, 0, wide, 0.02f, wide, high * 0.72f, wide * 0.92f, high * 0.82f, wide * 0.72f, high * 0.87f], 20);
        g.Color("FFF7EA").Lathe(at + V(0, high * 0.3f, 0), wide, high, [1.012f, 0, 1.012f, 0.14f], 20);
        g.Color("C58F5A").Lathe(at + V(0, high * 0.86f, 0), wide, high, [0.8f, 0, 0.84f, 0.04f, 0.8f, 0.1f, 0, 0.12f], 20);
        g.Ball(at + V(0, high * 1.01f, 0), new(wide * 0.2f), 1);
    }

    /// Woven in light and dark rounds, with a cloth over what is in it.
    static void Basket(Geo g, Vector3 at, float size)
    {
        using var basket = g.Placed(at, scale: size);
        for (int i = 0; i < 5; i++)
        {
            float wide = 0.125f + 0.011f * i;
            g.Color(i % 2 == 0 ? "D9A066" : "C58F5A");
            g.Lathe(new(0, 0.034f * i, 0), [wide, 0, wide + 0.01f, 0.017f, wide + 0.004f, 0.034f], 18);
        }
        g.Color("B97A48").Lathe(new(0, 0.17f, 0), [0.172f, 0, 0.186f, 0.012f, 0.172f, 0.026f, 0.15f, 0.02f], 18);
        g.Color("FFF3DC").Lathe(new(0, 0.18f, 0), [0.16f, 0, 0.13f, 0.05f, 0.07f, 0.075f, 0, 0.08f], 18);
        g.Color("F0806C").Lathe(new(0, 0.2f, 0), [0.152f, 0, 0.139f, 0.021f], 18);
    }

    /// A clay pot with a cushion of ivy, and vines that hang over its edge.
    public static void Trailing(Geo g, Vector3 at, string? bloom)
    {
        const int cushion = 38, vines = 7;
        string[] greens = ["5FA35B", "7DBB6C", "9AD07C"];
        g.Color("D9825A").Lathe(at, [0.06f, 0, 0.09f, 0.1f, 0.102f, 0.105f, 0.102f, 0.135f, 0.088f, 0.135f], 20);
        g.Color("FFF3DC").Lathe(at + V(0, 0.05f, 0), [0.0765f, 0, 0.083f, 0.022f], 20);
        var heart = at + V(0, 0.15f, 0);
        g.Color("4F8F50").Ball(heart, new(0.1f, 0.055f, 0.09f), 2);
        for (int i = 0; i < cushion; i++)
        {
            float high = 1 - (i + 0.5f) / cushion * 1.1f, round = Sqrt(1 - high * high);
            var (sin, cos) = SinCos(i * 2.4f);
            Vector3 outward = new(cos * round, high, sin * round), down = new(cos, -1.4f * round, sin);
            g.Color(greens[(i * 2 + i / 3) % 3]);
            if (sin > 0.6f) continue;                                     // behind
            Leaflet(g, heart + outward * V(0.108f, 0.062f, 0.098f), down - outward * Vector3.Dot(down, outward), outward, 0.06f);
        }
        for (int vine = 0; vine < vines; vine++)
        {
            var (sin, cos) = SinCos((vine - (vines - 1) / 2f) * 0.36f);
            Vector3 outward = new(sin, 0, -cos), aside = new(cos, 0, sin), knee = heart + outward * 0.125f - V(0, 0.02f, 0);
            float length = 0.09f + 0.05f * (vine * 3 % 5);
            g.Color("5C8A4A").Tube(knee, knee - V(0, length, 0), 0.004f, 3);
            int leaves = (int)(length / 0.036f) + 1;
            for (int i = 0; i < leaves; i++)
            {
                float part = (i + 1f) / leaves, side = i % 2 * 2 - 1;
                g.Color(greens[(vine + i) % 3]);
                Leaflet(g, knee + aside * (0.016f * side) - V(0, length * part, 0), aside * (0.8f * side) - Up,
                    outward + V(0, 0.35f, 0), 0.07f - 0.02f * part);
            }
        }
        for (int i = 0; bloom != null && i < 4; i++)
        {
            g.Color(bloom);
            g.Petals(heart + V(-0.075f + 0.05f * i, 0.076f - 0.03f * (i % 2), -0.06f - 0.035f * (i % 2)), 0.034f,
                new(-0.3f + 0.2f * i, 0.6f, -1), "FFF3DC");
        }
    }

    /// A small round leaf with a tip, arched like a spoon's back.
    static void Leaflet(Geo g, Vector3 middle, Vector3 along, Vector3 facing, float size)
    {
        (along, facing) = (Vector3.Normalize(along), Vector3.Normalize(facing));
        var aside = Vector3.Cross(facing, along);
        Span<Vector3> rim = stackalloc Vector3[8], light = stackalloc Vector3[8];
        ReadOnlySpan<(float Aside, float Along)> shape =
        [
            (0, -0.42f), (0.3f, -0.4f), (0.46f, -0.12f), (0.34f, 0.2f), (0, 0.6f), (-0.34f, 0.2f), (-0.46f, -0.12f), (-0.3f, -0.4f),
        ];
        for (int i = 0; i < rim.Length; i++)
        {
            rim[i] = middle + (aside * shape[i].Aside + along * shape[i].Along) * size;
            light[i] = Vector3.Normalize(facing + aside * shape[i].Aside + along * shape[i].Along);
        }
        g.Poly(facing, rim, light);
    }

    /// Big glossy leaves round three stems.
    static void RubberPlant(Geo g, Vector3 at)
    {
        g.Color("F0806C").Lathe(at, [0.14f, 0, 0.19f, 0.27f, 0.205f, 0.27f, 0.205f, 0.31f, 0.17f, 0.31f, 0.17f, 0.28f, 0, 0.28f], 14);
        for (int stem = 0; stem < 3; stem++)
        {
            float lean = (stem - 1) * 0.1f, high = 1.3f - Abs(stem - 0.8f) * 0.32f;
            g.Color("8C6A50").Tube(at + V(lean * 0.3f, 0.28f, 0), at + V(lean * 1.6f, high, -lean * 0.5f), 0.014f, 5);
            for (int i = 0; i < 5; i++)
            {
                float part = (i + 1.2f) / 5.2f, length = 0.38f - 0.1f * part;
                var (sin, cos) = SinCos(i * 2.4f + stem * 1.3f);
                var root = at + V(lean * 1.6f * part, 0.28f + (high - 0.28f) * part, -lean * 0.5f * part);
                g.Color(((i + stem) % 3) switch { 0 => "4F9A5C", 1 => "6DB36A", _ => "8CC66C" });
                g.Leaf(root, Vector3.Normalize(new(cos, 0.75f + part, sin)), Up, length, 0.25f, g.Skin!, 0.22f, 0.14f, 7);
            }
        }
    }

    /// Behind whoever pays, on the wall's rail: a straw bag, an apron and a braid of garlic.
    static void Pegs(Layers to, Vector3 at)
    {
        var g = to.Solid;
        to.OnWall(at.X, at.Y - 0.18f, 0.9f, 0.46f, 0.3f);
        using var rail = g.Placed(at);
        g.Color("D9A066");
        foreach (float x in (float[])[-0.38f, -0.02f, 0.25f]) g.Tube(new(x, 0, -0.02f), new(x, 0.012f, -0.09f), 0.016f, 8);

        // a straw bag with bread and leeks
        g.Path(0.008f, 6, new(-0.5f, -0.2f, -0.06f), new(-0.46f, -0.07f, -0.06f), new(-0.38f, 0, -0.06f),
            new(-0.3f, -0.07f, -0.06f), new(-0.26f, -0.2f, -0.06f));
        foreach (var (x, lean, paint) in ((float, float, string)[])
        [
            (-0.43f, -0.02f, "D98E4A"), (-0.385f, 0.005f, "E5A55C"), (-0.335f, 0.025f, "5FB36B"), (-0.31f, 0.05f, "8CCB6E"),
        ])
            g.Color(paint).Tube(new(x, -0.24f, -0.06f), new(x + lean, -0.11f, -0.06f), 0.021f, 8);
        g.Color("EBC584").Lathe(new(-0.38f, -0.4f, -0.06f), [0.095f, 0, 0.135f, 0.2f, 0.12f, 0.2f, 0, 0.18f], 16, 1, 0.42f);
        g.Color("3F9C9A").Lathe(new(-0.38f, -0.32f, -0.06f), [0.114f, 0, 0.122f, 0.04f], 16, 1, 0.43f);

        // an apron on its loop
        g.Color("FFF3DC").Path(0.007f, 6, new(-0.08f, -0.09f, -0.045f), new(-0.02f, 0.01f, -0.06f), new(0.04f, -0.09f, -0.045f));
        g.Color("F2BE5C").Box(-0.02f, -0.13f, -0.04f, 0.14f, 0.12f, 0.02f, 0.008f);
        g.Box(-0.02f, -0.29f, -0.04f, 0.25f, 0.24f, 0.022f, 0.01f);
        g.Color("FFF3DC").Box(-0.02f, -0.27f, -0.053f, 0.13f, 0.1f, 0.012f, 0.005f);

        // garlic
        g.Color("D8C39A").Tube(new(0.25f, 0, -0.05f), new(0.25f, -0.36f, -0.05f), 0.01f, 6);
        for (int i = 0; i < 7; i++)
            g.Color(i % 3 == 1 ? "F3DFE6" : "FFF8EA").Ball(0.25f + (i % 2 * 2 - 1) * 0.032f, -0.09f - i * 0.042f, -0.055f, 0.036f, 2);
    }

    /// Tea at its left end, the radio at its right one, the window garden between them.
    void LongShelf(Layers to, float a, float b, float y)
    {
        var g = to.Solid;
        float middle = (a + b) / 2, top = y + 0.02f;
        to.OnWall(middle, y - 0.07f, b - a + 0.14f, 0.2f, 0.42f);
        g.Color("D9A066").Box(middle, y, -0.13f, b - a, 0.04f, 0.26f, 0.012f);
        g.Color("B97A48");
        foreach (float x in (float[])[a + 0.34f, middle, b - 0.2f])
        {
            g.Box(x, y - 0.09f, -0.05f, 0.04f, 0.15f, 0.08f, 0.01f);
            g.Box(new(x, y - 0.08f, -0.12f), new(0.03f, 0.03f, 0.2f), 0, Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.7f));
        }
        Teapot(g, new(a + 0.22f, top, -0.14f));
        for (int i = 0; i < 2; i++) Props.TeaGlass(g, new(a + 0.44f + i * 0.12f, top, -0.16f + i % 2 * 0.03f));
    }

    /// Two storeys, as tea is made here.
    static void Teapot(Geo g, Vector3 at)
    {
        using var pot = g.Placed(at, new(0, 35, 0));                      // its spout passes before the glasses
        g.Smoothed = true;
        g.Color("E4574A").Lathe([0.09f, 0, 0.115f, 0.03f, 0.105f, 0.12f, 0.07f, 0.15f, 0.065f, 0.16f], 20);
        g.Color("FBEFD9").Lathe(new(0, 0.16f, 0), [0.05f, 0, 0.075f, 0.03f, 0.07f, 0.08f, 0.04f, 0.1f, 0.02f, 0.11f, 0, 0.112f], 20);
        g.Color("E0AE4A").Ball(0, 0.285f, 0, 0.014f);
        g.Bent(0.016f, 6, 0.009f, new(0.1f, 0.05f, 0), new(0.16f, 0.08f, 0), new(0.18f, 0.14f, 0));
        g.Bent(0.011f, 5, 0.011f, new(-0.1f, 0.11f, 0), new(-0.16f, 0.1f, 0), new(-0.15f, 0.04f, 0), new(-0.11f, 0.04f, 0));
        g.Tube(new(0.06f, 0.2f, 0), new(0.11f, 0.25f, 0), 0.012f, 6, 0.008f);
        g.Smoothed = false;
    }

    void BuildClock(Vector3 at, float radius)
    {
        var node = new Node("WallClock", room) { Position = at };
        var dial = new Layers(catalog);
        dial.OnWall(at.X + 0.03f, at.Y - 0.05f, radius * 2.5f, radius * 2.5f, 0.55f);
        var g = dial.Solid;
        using (g.Placed(at, new(-90, 0, 0)))
        {
            g.Color("3F9C9A").Lathe(radius, 1, [1, 0, 1, 0.035f, 0.84f, 0.05f, 0.84f, 0.03f], 44);
            g.Color("FFFDF7").Lathe(radius, 1, [0.86f, 0.03f, 0, 0.031f], 44);
        }
        g.Color("5A4650");
        for (int hour = 0; hour < 12; hour++)
            g.Ball(at + Dial(90 - 30 * hour, 0.68f * radius, z: -0.036f), V(1, 1, 0.3f) * (hour % 3 == 0 ? 0.011f : 0.006f), 0);
        dial.Bake("Dial", node, 100);
        Props.ClockHands(new Node("Hands", node) { LocalPosition = new(0, 0, -0.042f) }, catalog, radius * 0.45f, radius * 0.64f);
    }

    /// One thing for each wall cell; it makes way for the unit that comes there, and the row repeats along the growing shop.
    void BuildCells()
    {
        var holder = new Node("WallDecor", room);
        Action<Layers, float>[] cells =
        [
            (to, x) =>
            {
                Props.Bunting(to.Solid, x + 0.03f, x + 0.87f, 2.24f, 0.1f, -0.03f);
                Props.Frame(to, x + 0.45f, 1.68f, 0.42f, 0.42f, sheet.Coin, "E0AE4A", -2);
                HomeProps.LemonTree(to, x + 0.5f);
            },
            (to, x) =>
            {
                Props.Frame(to, x + 0.5f, 1.68f, 0.62f, 0.56f, sheet.Tea, "D9A066", 1.5f);
                Sack(to, x + 0.24f, -0.28f, 1, "E07A3C");
                Sack(to, x + 0.64f, -0.25f, 0.86f, "F8EC90");
            },
            (to, x) =>
            {
                HangingPot(to, x + 0.45f, 1.72f, "F0637A");
                HomeProps.TeaTable(to, x + 0.45f);
            },
            (to, x) =>
            {
                LentProps.Sideboard(to, x + 0.45f, sheet.Tile);
                HomeProps.Plates(to, x + 0.45f);
            },
            (to, x) =>
            {
                Pegs(to, x);
                HomeProps.BreadBasket(to, x + 0.3f);
            },
            (to, x) =>
            {
                Props.Frame(to, x + 0.45f, 1.68f, 0.66f, 0.5f, sheet.Sea, "3F9C9A", -1);
                LentProps.Books(to, x + 0.45f);
            },
            (to, x) => LentProps.FlowerSteps(to, x + 0.45f),
            (to, x) =>
            {
                HomeProps.Kilim(to, x + 0.45f);
                HomeProps.Sofa(to, x + 0.45f);
            },
            (to, x) =>
            {
                Props.Frame(to, x + 0.45f, 1.68f, 0.62f, 0.56f, sheet.Posters[1], "F2B441", 1);
                HomeProps.LemonTree(to, x + 0.45f);
            },
            (to, x) => LentProps.Dresser(to, x + 0.45f),
            (to, x) =>
            {
                Props.Bunting(to.Solid, x + 0.03f, x + 0.87f, 2.24f, 0.1f, -0.03f);
                HomeProps.Jars(to, x + 0.45f);
            },
            (to, x) =>
            {
                Props.Frame(to, x + 0.42f, 1.68f, 0.62f, 0.56f, sheet.Posters[7], "3F9C9A", -1.5f);
                HomeProps.Chest(to, x + 0.42f);
            },
        ];
        for (int i = 0; i < cells.Length; i++)
        {
            var cell = new Node($"Wall{i}", holder) { Position = new(i * Cell, 0, 0) };
            var layers = new Layers(catalog);
            cells[i](layers, i * Cell);
            if (i is >= 3 and <= 9) HomeProps.Lights(layers, i * Cell);   // one string over all of them
            layers.Bake($"Wall{i}", cell, 100);
        }
        holder.Add(new StreetSide { Indoors = true });
    }

    /// Open sacks of what is sold by the scoop.
    static void Sack(Layers to, float x, float z, float size, string filling)
    {
        to.OnFloor(x, z, 0.5f * size, 0.46f * size, 0.7f);
        var g = to.Solid;
        g.Color("D9B98A").Lathe(new(x, 0, z), size, size, [0.15f, 0, 0.195f, 0.09f, 0.185f, 0.3f], 12);
        g.Color("E8CFA6").Lathe(new(x, 0.28f * size, z), size, size, [0.2f, 0, 0.21f, 0.05f, 0.17f, 0.07f], 12);
        g.Color(filling).Lathe(new(x, 0.325f * size, z), size, size, [0.175f, 0, 0.1f, 0.05f, 0, 0.065f], 12);
        g.Color("B97A48").Tube(new(x + 0.03f * size, 0.36f * size, z), new(x + 0.13f * size, 0.5f * size, z - 0.03f), 0.016f, 5);
    }

    const float CornerPlantZ = -0.62f;

    /// The far wall, wherever it stands: what the neighbours have pinned up, a mirror of tiles, a tree in a pot.
    void BuildEndWall()
    {
        var g = new Geo { Skin = toon };
        Hang(-1.9f, () =>
        {
            g.Color("B97A48").Box(0, 1.72f, -0.025f, 1.5f, 0.95f, 0.04f, 0.014f);
            g.Color("E0B586").Box(0, 1.72f, -0.047f, 1.38f, 0.83f, 0.006f);
            foreach (var (x, y, wide, high, art) in ((float, float, float, float, Print)[])
            [
                (-0.46f, 1.84f, 0.26f, 0.34f, sheet.Calendar),
                (-0.12f, 1.86f, 0.32f, 0.285f, sheet.Cookie), (0.3f, 1.82f, 0.42f, 0.315f, sheet.Sea),
                (-0.42f, 1.5f, 0.3f, 0.267f, sheet.Tomato), (0.42f, 1.46f, 0.2f, 0.2f, sheet.Coin),
            ])
            {
                g.Picture(x, y, -0.053f, wide, high, art);
                g.Color("E4574A").Ball(new(x, y + high / 2 - 0.02f, -0.058f), new(0.016f, 0.016f, 0.012f), 0);
            }
            g.Color("FFFDF7").Box(new(0, 1.48f, -0.052f), new(0.34f, 0.24f, 0.004f), 0, Maths.Euler(0, 0, 4));
            g.Color("7CC4EE");
            for (int i = 0; i < 4; i++)
                g.Box(new(i == 3 ? -0.05f : 0, 1.55f - i * 0.045f, -0.056f),
                    new(i == 3 ? 0.16f : 0.26f, 0.014f, 0.002f), 0, Maths.Euler(0, 0, 4));
        });
        Hang(-4.35f, () => FlowerTiles(g, "F0806C", "3F9C9A"));
        RubberPlant(g, new(ShopTail.BaseRoomEnd - 0.36f, 0, CornerPlantZ));
        Drawings(g, ShopTail.BaseRoomEnd - 1.02f);
        Hang(GroundFloor.SeatZ, () => Seat(g));
        var end = g.Bake(Names.EndDecor, room);
        catalog.Shadow(end, new(ShopTail.BaseRoomEnd - 0.34f, LayerDepth.Shade, CornerPlantZ), new(0.66f, 0.66f), true, 0.8f);
        var light = new Layers(catalog);
        light.OnSideWall(ShopTail.BaseRoomEnd, -Vector3.UnitX);
        light.Bake("EndLight", end, 100);
        AlongEndWall(end);
        end.Add(new StreetSide { Indoors = true });

        void Hang(float z, Action make)
        {
            using var here = g.Placed(new(ShopTail.BaseRoomEnd, 0, z), new(0, 90, 0));
            make();
        }
    }

    /// What the neighbours' children have drawn of the shop, pegged to a string: a house in the sun, the cat, a heart. A lift hides it all.
    static void Drawings(Geo g, float x)
    {
        const float wide = 0.25f, high = 0.31f, apart = 0.31f, top = 1.95f, z = -0.03f;
        const float half = 0.45f;                                         // metres of the string
        float near = 0;                                                   // each stroke lies on those before
        g.Color("8C5A3C");
        g.Path(0.005f, 3, new(x - half, top + 0.05f, z), new(x - 0.2f, top, z), new(x + 0.2f, top, z), new(x + half, top + 0.05f, z));
        foreach (float side in Sides) g.Ball(new(x + half * side, top + 0.05f, z), new(0.018f), 1);
        for (int i = 0; i < 3; i++)
        {
            using var paper = g.Placed(new(x + (i - 1) * apart, top - 0.01f - high / 2 + (i == 1 ? 0 : 0.012f), z),
                new(0, 0, 4.01f - 2.865f * i));
            g.Color(i == 1 ? "FFF1C9" : "FFFDF7").Box(0, 0, 0.006f, wide, high, 0.004f);
            g.Color("F2B441").Box(0, high / 2, -0.006f, 0.02f, 0.05f, 0.012f);
            if (i == 0)
            {
                Flat("F0806C", -0.07f, -0.11f, 0.07f, -0.11f, 0.07f, 0, -0.07f, 0);
                Flat("3F9C9A", -0.095f, 0, 0.095f, 0, 0, 0.07f);
                Flat("FFF3DC", -0.02f, -0.11f, 0.02f, -0.11f, 0.02f, -0.04f, -0.02f, -0.04f);
                Disc("FFC83D", 0.075f, 0.1f, 0.028f);
            }
            else if (i == 1)
            {
                foreach (float side in Sides) Flat("F0A04B", side * 0.075f, 0.01f, side * 0.068f, 0.1f, side * 0.015f, 0.055f);
                Disc("F0A04B", 0, -0.01f, 0.08f);
                foreach (float side in Sides) Disc("5A4650", side * 0.03f, 0.005f, 0.01f);
                Disc("E0607A", 0, -0.022f, 0.009f);
            }
            else
            {
                foreach (float side in Sides) Disc("E4574A", side * 0.036f, 0.03f, 0.042f);
                Flat("E4574A", -0.075f, 0.015f, 0, -0.085f, 0.075f, 0.015f);
                Flat("5FA35B", -0.1f, -0.125f, 0.1f, -0.125f, 0.1f, -0.11f, -0.1f, -0.11f);
            }
        }

        void Flat(string paint, params ReadOnlySpan<float> pairs)
        {
            near -= 0.0008f;
            g.Color(paint).Upright(near, pairs);
        }

        void Disc(string paint, float x, float y, float radius)
        {
            near -= 0.0008f;
            g.Color(paint).Poly(Ahead, Ellipse(10, new(x, y, near), new(radius, 0, 0), new(0, radius, 0)));
        }
    }

    /// Hung with the same things as the street wall, and turned to it: x runs from the corner towards the viewer.
    void AlongEndWall(Node end)
    {
        var wall = new Node("AlongEnd", end) { Position = default };
        var to = new Layers(catalog);
        for (var x = 0.2f; x < 5; x += 0.9f) HomeProps.Lights(to, x, high: 2.55f);
        HomeProps.Kilim(to, 3.2f);
        to.Bake("AlongEnd", wall, 100);
        (wall.Position, wall.Rotation) = (new(ShopTail.BaseRoomEnd, 0, 0), Maths.Euler(0, 90, 0));
    }

    /// Two places under the board.
    static void Seat(Geo g)
    {
        g.Color("D9A066").Box(0, 0.4f, -0.24f, 1.3f, 0.045f, 0.36f, 0.014f);
        g.Color("B97A48");
        foreach (float side in Sides) g.Box(side * 0.56f, 0.19f, -0.24f, 0.05f, 0.38f, 0.3f, 0.01f);
        foreach (var (x, paint) in ((float, string)[])[(-0.32f, "F0806C"), (0.32f, "6DC6A4")])
            g.Color(paint).Box(x, 0.445f, -0.24f, 0.56f, 0.06f, 0.33f, 0.028f);
    }

    static void HangingPot(Layers to, float x, float y, string bloom)
    {
        to.OnWall(x + 0.04f, y - 0.08f, 0.42f, 0.42f, 0.35f);
        var g = to.Solid;
        g.Color("8C5A3C").Box(x, y + 0.34f, -0.03f, 0.06f, 0.06f, 0.05f, 0.01f);
        foreach (float side in Sides) g.Tube(new(x, y + 0.34f, -0.06f), new(x + side * 0.09f, y, -0.11f), 0.005f, 3);
        Vector3 middle = new(x, y - 0.06f, -0.15f);                       // a ball of leaves and blossoms: no pot shows
        for (int i = 0; i < 40; i++)
        {
            float high = 0.95f - i * 0.048f, round = Sqrt(Max(0, 1 - high * high));
            var (sin, cos) = SinCos(i * 2.4f);
            if (sin > 0.45f) continue;                                    // towards the wall nobody sees them
            Vector3 outward = new(cos * round, high, sin * round * 0.8f);
            if (i % 3 == 1)
                g.Color(i % 2 == 0 ? "FFFDF7" : bloom).Blossom(middle + outward * 0.185f, 0.042f, outward - Vector3.UnitZ * 0.6f);
            else g.Color(i % 3 == 0 ? "5FA35B" : "7DBB6C").Ball(middle + outward * 0.13f, new(0.062f, 0.055f, 0.055f), 1, 0.25f);
        }
    }

    /// A row of pegs with an apron, a straw hat and the broom.
    static void Pegs(Layers to, float x)
    {
        foreach (var (dx, y, wide, high) in ((float, float, float, float)[])
        [
            (0.24f, 1.57f, 0.36f, 0.5f), (0.5f, 1.8f, 0.34f, 0.32f), (0.74f, 1.14f, 0.3f, 0.3f),
        ])
            to.OnWall(x + dx, y, wide, high, 0.4f);
        var g = to.Solid;
        g.Color("D9A066").Box(x + 0.45f, 1.95f, -0.02f, 0.74f, 0.08f, 0.03f, 0.012f);
        g.Color("8C5A3C");
        for (int i = 0; i < 3; i++) g.Tube(new(x + 0.2f + i * 0.25f, 1.95f, -0.03f), new(x + 0.2f + i * 0.25f, 1.965f, -0.08f), 0.012f);
        using (g.Placed(new(x + 0.2f, 0, 0))) Apron(g);
        Vector3 hat = new(x + 0.46f, 1.83f, -0.085f);
        g.Color("F2CB7C").Ball(hat, new(0.135f, 0.13f, 0.014f), 2);
        g.Color("E4574A").Ball(hat - V(0, 0, 0.014f), new(0.083f, 0.08f, 0.026f), 2);
        g.Color("F7D893").Ball(hat - V(0, 0, 0.03f), new(0.072f, 0.07f, 0.042f), 2);
        g.Color("D9A066").Tube(new(x + 0.7f, 1.97f, -0.08f), new(x + 0.7f, 1.3f, -0.08f), 0.014f, 6);
        g.Color("3F9C9A").Box(x + 0.7f, 1.3f, -0.08f, 0.12f, 0.06f, 0.06f, 0.012f);
        g.Color("F2B441").Prism(-0.11f, -0.05f, x + 0.58f, 1.05f, x + 0.82f, 1.05f, x + 0.755f, 1.28f, x + 0.645f, 1.28f);
    }

    static void Apron(Geo g)
    {
        g.Color("FFF3DC").Path(0.008f, 5, new(-0.055f, 1.8f, -0.055f), new(0, 1.965f, -0.08f), new(0.055f, 1.8f, -0.055f));
        foreach (float side in Sides)
            g.Path(0.007f, 4, new(0.09f * side, 1.66f, -0.055f), new(0.15f * side, 1.62f, -0.06f), new(0.145f * side, 1.5f, -0.055f));
        g.Color("F0806C").Prism(-0.06f, -0.045f,
            -0.135f, 1.37f, 0.135f, 1.37f, 0.115f, 1.62f, 0.085f, 1.68f, 0.065f, 1.82f, -0.065f, 1.82f, -0.085f, 1.68f, -0.115f, 1.62f);
        g.Color("FFF3DC").Box(0, 1.665f, -0.062f, 0.175f, 0.016f, 0.006f);
        g.Box(0, 1.53f, -0.064f, 0.13f, 0.085f, 0.006f, 0.003f);
    }
}
