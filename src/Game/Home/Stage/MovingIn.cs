using static Pennyway.HomePaints;

namespace Pennyway;

/// What somebody brings along who moves in, with a story of its own in each room: cartons and a choice of paint in the living room, a mattress under a string of lights,
/// a gas ring and a carton that the cat took, and the first washing on the balcony. Supper is on a blanket, because the table comes tomorrow.
/// It goes heap by heap: where something of the player's comes to stand, and for good once the room is lived in.
sealed partial class MovingIn
{
    const float Floor = 0.05f;                                            // metres: a rug may lie under a heap

    /// `low`: what stays below it is no trouble. `until`: so many pieces of the player's. `instead`: does the same, and better.
    readonly record struct Heap(string Name, HomeCells Cells, float Low, int Until, HomeKind[] Instead);

    readonly List<(Node Node, Heap Heap)> heaps = [];
    readonly MarketCatalog catalog;
    readonly Flat flat;
    readonly int index;
    readonly Node root;
    readonly bool walls;
    readonly HomeRoom room;
    readonly float left, right, back;                                     // its walls, in metres from the middle
    Node node;                                                            // of the heap that is being built
    Geo g = new();

    /// `walls`: they stand, and things hang on them.
    public MovingIn(Node parent, MarketCatalog catalog, Flat flat, int index, bool walls = true)
    {
        (this.catalog, this.flat, this.index, this.walls, room) = (catalog, flat, index, walls, flat.Room(index));
        root = node = new("MovingIn", parent);
        (left, right, back) = (-room.Width / 2, room.Width / 2, room.Depth / 2);
        switch (index)
        {
            case HomeRooms.Living: Living(); break;
            case HomeRooms.Bedroom: Bedroom(); break;
            case HomeRooms.Kitchen: Kitchen(); break;
            default: Balcony(); break;
        }
    }

    /// `held`: where a piece in the player's hand would go.
    public void MakeWay(HomePlaced? held)
    {
        if (!root.Alive) return;
        foreach (var (thing, heap) in heaps) thing.Active = Stays(heap) && !(held != null && InWay(heap, held));
    }

    /// Where the cat is as long as she has no piece of her own: on the quilt, in the emptied carton, or before a sparrow that came for the crumbs.
    public CatPlace? Cat()
    {
        foreach (var placed in flat.Placed) if (placed.room == room.Id && flat.Item(placed) is { Kind: HomeKind.Cat }) return null;
        return index switch
        {
            HomeRooms.Bedroom when Stays("Bed") => new(null, Bed + new Vector3(0.24f, 0.262f, -0.16f), 205, HomeCat.Dozes),
            HomeRooms.Kitchen when Stays("Box") => new(null, Box + new Vector3(0, 0.016f, -0.02f), 190, CatPose.Box),
            HomeRooms.Balcony when Stays("Supper") => new(null, Crumbs + new Vector3(-0.62f, 0, 0.16f), 128, CatPose.Sit) { Watches = Crumbs },
            _ => null,
        };
    }

    /// Where one sits as long as no seat is there: on the mattress's edge, or at supper.
    public HomeSeat? Seat() => index switch
    {
        HomeRooms.Living => null,
        HomeRooms.Bedroom => Of("Bed", Bed + new Vector3(0.62f, 0.27f, -0.58f), 180),
        _ => Of("Supper", Table + new Vector3(0.57f, 0.27f, -0.29f), 195),
    };

    HomeSeat? Of(string name, Vector3 edge, float facing) => heaps.Find(one => one.Heap.Name == name && Stays(one.Heap)) is { Node: { } heap } ? new(null, edge, facing, heap) : null;

    bool Stays(string name) => heaps.Exists(one => one.Heap.Name == name && Stays(one.Heap));

    bool Stays(in Heap heap)
    {
        var own = 0;
        foreach (var placed in flat.Placed)
        {
            if (placed.room != room.Id || flat.Untouched(placed) || flat.Item(placed) is not { } item) continue;
            if (++own >= heap.Until || Array.IndexOf(heap.Instead, item.Kind) >= 0 || InWay(heap, placed)) return false;
        }
        return true;
    }

    bool InWay(in Heap heap, HomePlaced piece) => flat.Item(piece) is { } item && (item.OnWall ? heap.Low > Floor : item.Height > heap.Low) && flat.Cells(piece).Meets(heap.Cells);

    /// Builds what lies between two corners of the floor, or hangs over it, unless it is gone already.
    void Put(string name, (float X, float Z) from, (float X, float Z) to, int until, Action build, float low = Floor, params HomeKind[] instead)
    {
        int x = Cell(from.X - left), z = Cell(from.Z + back);
        var heap = new Heap(name, new(x, z, Cell(to.X - left - 0.01f) + 1 - x, Cell(to.Z + back - 0.01f) + 1 - z), low, until, instead);
        if (!Stays(heap)) return;
        (g, node) = (new() { Skin = new(catalog.Toon) }, new(name, root));
        build();
        HomeLight.Hold("Things", node, g);
        heaps.Add((node, heap));

        static int Cell(float metres) => (int)MathF.Floor(metres / HomeRoom.Cell);
    }

    void Living()
    {
        Put("Cartons", (left, back - 0.8f), (left + 1.25f, back), 6, () =>
        {
            Shade(left + 0.62f, back - 0.48f, 1.5f, 1.1f);
            Carton(g, new(left + 0.4f, 0, back - 0.36f), 0.52f, 6);
            Carton(g, new(left + 0.97f, 0, back - 0.46f), 0.44f, -13);
            Carton(g, new(left + 0.42f, 0.52f, back - 0.36f), 0.38f, -9);
            Plant(g, new(left + 0.98f, 0.44f, back - 0.46f));
        });
        Put("Unpacking", (left + 0.55f, back - 1.8f), (left + 1.75f, back - 1.2f), 4, () =>
        {
            var open = new Vector3(left + 0.95f, 0, back - 1.5f);         // half emptied: what is dear comes first
            Shade(open.X, open.Z, 1.5f, 1.05f);
            OpenCarton(g, open, 0.56f, 0.4f, 14, full: true);
            Put("teddy", open + new Vector3(-0.11f, 0.2f, 0.02f), 1.5f, 16);
            Put("lamp", open + new Vector3(0.13f, 0.16f, 0.05f), 1.25f, 0);
            Shade(open.X + 0.62f, open.Z - 0.1f, 0.56f, 0.46f);
            Books(g, open + new Vector3(0.62f, 0, -0.08f));
            Put("alarm_clock", open + new Vector3(0.62f, 0.165f, -0.08f), 1.1f, -12);
        });
        Put("Ladder", (right - 1, back - 0.8f), (right, back), 5, () =>
        {
            Shade(right - 0.55f, back - 0.42f, 1.2f, 0.9f);
            Ladder(g, new(right - 0.5f, 0, back - 0.4f));
        });
        Put("Unhung", (right - 0.4f, 0.1f * room.Depth - 0.6f), (right, 0.1f * room.Depth + 0.4f), 4, () =>
        {
            Shade(right - 0.2f, 0.1f * room.Depth + 0.1f, 0.62f, 1);
            Shade(right - 0.24f, 0.1f * room.Depth - 0.36f, 0.6f, 0.84f);
            Lean(g, right, 0.1f * room.Depth);
        });
        var chair = new Vector3(right - 1.32f, 0, -0.02f * room.Depth);
        Put("Painting", (chair.X - 0.4f, chair.Z - 0.3f), (chair.X + 0.4f, chair.Z + 0.3f), 4, () =>
        {
            Shade(chair.X, chair.Z, 0.8f, 0.75f, 0.014f);
            HalfPainted(g, chair);
        });
        if (!walls) return;
        float door = (room.DoorAt + HomeRoom.DoorCells) * HomeRoom.Cell - back;
        Put("Coats", (left, door + 0.8f), (left + 0.2f, door + 2.3f), 6, () => Coats(g, left, door + 1.6f), low: 0.8f);
        Put("Shelf", (right - 0.2f, back - 1.6f), (right, back - 0.3f), 6, () => Shelf(g, right, back - 0.95f), low: 1.1f);
        Put("Samples", (right - 1.9f, back - 0.2f), (right - 0.6f, back), 5, () => Samples(g, new(right - 1.24f, 1.3f, back - 0.006f)), low: 1);
        Put("Pictures", (left + 0.4f, back - 0.2f), (left + 1.3f, back), 6, () => Pictures(g, new(left + 0.85f, 1.66f, back - 0.022f)), low: 1.3f);
        Put("Photographs", (right - 1.9f, back - 0.2f), (right - 0.1f, back), 7, () => Photographs(g, right - 1, 2.02f, back - 0.022f), low: 1.7f);
    }

    void Bedroom()
    {
        Put("Rail", (left + 0.1f, back - 0.6f), (left + 1.8f, back), 4, () =>
        {
            Shade(left + 1, back - 0.42f, 2, 0.9f);
            Rail(g, new(left + 0.95f, 0, back - 0.38f));
        }, instead: HomeKind.Storage);
        Put("Suitcase", (left + 0.4f, back - 1.8f), (left + 1.2f, back - 1.2f), 4, () =>
        {
            var open = new Vector3(left + 0.8f, 0, back - 1.55f);
            Shade(open.X, open.Z, 1.3f, 1);
            Suitcase(g, open, 12);
            Put("plush_bunny", open + new Vector3(0.2f, 0.17f, -0.02f), 1.35f, 10);
        }, instead: HomeKind.Storage);
        Put("Cartons", (right - 0.7f, back - 0.7f), (right, back), 5, () =>
        {
            Shade(right - 0.42f, back - 0.4f, 1, 0.9f);
            Carton(g, new(right - 0.42f, 0, back - 0.38f), 0.5f, -8);
            Plant(g, new(right - 0.42f, 0.5f, back - 0.38f));
        });
        Put("Bed", (Bed.X - 1.3f, Bed.Z - 0.5f), (Bed.X + 0.95f, Bed.Z + 0.5f), 7, () =>
        {
            Shade(Bed.X, Bed.Z - 0.04f, 2.5f, 1.6f);
            catalog.Shadow(node, Bed + new Vector3(0, 0.008f, -0.03f), new(2.25f, 1.42f), round: false, 1);
            Mattress(g, Bed);
            HomeLight.Shine(node, catalog, Bed + new Vector3(-1.2f, 0.34f, 0.2f), new(1.3f, 1, 1.1f), pools: true);
            Slippers(g, Bed + new Vector3(-1.2f, 0, -0.42f));
        }, instead: HomeKind.Bed);
        if (!walls) return;
        float curtain = room.WindowAt * HomeRoom.Cell + left - 0.25f;
        Put("Pictures", (curtain - 1, back - 0.2f), (curtain - 0.1f, back), 6, () => Pictures(g, new(curtain - 0.55f, 1.42f, back - 0.022f)), low: 1.1f);
        Put("Bulbs", (left, back - 0.2f), (curtain, back), 7, () => Bulbs(g, node, catalog, new(left + 0.06f, 2.06f, back - 0.05f), new(curtain, 2.06f, back - 0.05f), 10, 0.16f), low: 1.75f);
    }

    void Kitchen()
    {
        Put("Cartons", (left, back - 0.7f), (left + 1.3f, back), 5, () =>
        {
            Shade(left + 0.72f, back - 0.44f, 1.7f, 1);
            Carton(g, new(left + 0.42f, 0, back - 0.38f), 0.54f, 5);
            Carton(g, new(left + 1.06f, 0, back - 0.42f), 0.4f, -10);
            Put("iznik_bowl", new(left + 0.28f, 0.54f, back - 0.4f), 1.2f, 12);
            Put("teapot", new(left + 0.62f, 0.54f, back - 0.42f), 1.1f, -20);
            Put("toaster", new(left + 1.06f, 0.4f, back - 0.42f), 1.2f, -10);
        });
        Put("Box", (Box.X - 0.4f, Box.Z - 0.3f), (Box.X + 0.95f, Box.Z + 0.3f), 5, () =>
        {
            Shade(Box.X, Box.Z, 1.2f, 0.9f);
            OpenCarton(g, Box, 0.56f, 0.17f, 14, full: false);            // emptied for somebody who likes cartons
            foreach (var (thing, x, z) in (ReadOnlySpan<(string, float, float)>)[("kettle", 0.6f, 0.16f), ("pitcher", 0.86f, -0.1f)])
            {
                Shade(Box.X + x, Box.Z + z, 0.4f, 0.36f);
                Put(thing, Box + new Vector3(x, 0, z), 1.15f, 30 * x);
            }
        });
        Put("Stove", (right - 1.45f, back - 0.65f), (right, back), 6, () =>
        {
            Shade(right - 0.55f, back - 0.42f, 1.2f, 0.9f);
            Shade(right - 1.1f, back - 0.4f, 0.9f, 0.8f);
            Cook(g, new(right, 0, back), walls);
            Steam(new(right - 0.14f, 0.98f, back - 0.36f), 1.3f);
        });
        Put("Broom", (right - 0.5f, back - 2.1f), (right, back - 1.45f), 6, () =>
        {
            Broom(g, right, back - 1.6f);
            Shade(right - 0.42f, back - 1.9f, 0.5f, 0.46f);
        });
        Dine();
        if (!walls) return;
        Put("Garlands", (left + 0.1f, back - 0.2f), (left + 1.25f, back), 7, () =>
        {
            Garlands(g, new(left + 0.24f, 2.06f, back - 0.05f));
            g.At = Matrix4x4.CreateTranslation(left + 0.96f, 1.74f, back - 0.022f);
            Painting(g, 0.42f, 0.5f, Teal, Sun, Motif.Flower);
            g.At = Matrix4x4.Identity;
        }, low: 1.3f);
    }

    void Balcony()
    {
        Put("Pots", (left + 1.1f, back - 0.6f), (left + 2.35f, back), 6, () =>
        {
            Shade(left + 1.75f, back - 0.36f, 1.6f, 0.7f);
            Put("flower_pot", new(left + 1.3f, 0, back - 0.3f), 2, 0);
            Put("watering_can", new(left + 1.78f, 0, back - 0.42f), 1.5f, 20);
            Put("succulent", new(left + 2.2f, 0, back - 0.28f), 2.2f, 0);
            g.Color(Clay).Lathe(new(left + 1.3f, 0.001f, back - 0.3f), [0.13f, 0, 0.15f, 0.014f, 0, 0.012f], 14);      // a saucer
        });
        Put("Washing", (right - 1.75f, back - 0.65f), (right - 0.45f, back), 5, () =>
        {
            Shade(right - 1.1f, back - 0.42f, 1.7f, 0.9f);
            Washing(g, new(right - 1.1f, 0, back - 0.4f));
        });
        Dine();
        if (!walls) return;
        Put("Bulbs", (left, back - 0.2f), (right, back), 8, () =>
        {
            Vector3 from = new(left + 0.02f, 2, back - 0.3f), to = new(right + 0.08f, 2, back + 0.08f);
            g.Color(Cream).Tube(to with { Y = HomeRoom.Rail }, to + new Vector3(0, 0.06f, 0), 0.026f, 8);
            Bulbs(g, node, catalog, from, to, 17, 0.36f);
        }, low: 1.95f);
    }

    void Dine() => Put("Supper", (Table.X - 0.9f, Table.Z - 0.5f), (Table.X + 0.9f, Table.Z + 0.5f), 5, () =>
    {
        Supper(g, Table);
        Shade(Table.X, Table.Z + 0.04f, 0.92f, 0.8f, 0.019f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Shade(Table.X + 0.62f * side, Table.Z - 0.08f * side - 0.03f, 0.78f, 0.74f, 0.019f);
        Steam(Table + new Vector3(-0.16f, 0.41f, -0.05f), 0.75f);
        HomeLight.Shine(node, catalog, Table + new Vector3(0.17f, 0.6f, 0.1f), new(1.3f, 1, 1.1f), pools: true);
        if (index != HomeRooms.Balcony) return;
        Shade(Crumbs.X, Crumbs.Z, 0.22f, 0.2f);
        Bird(node, catalog, Crumbs);
    }, instead: [HomeKind.Table, HomeKind.Seating]);

    void Put(string product, Vector3 at, float size, float yaw)
    {
        if (catalog.Product(product) is not { } goods) return;
        var under = node;
        if (goods.Modelled) Stand();
        else under.Add(new InTurn { Do = Stand });                         // its model takes a while to make

        void Stand()
        {
            if (goods.Spawn(under) is { } thing) (thing.LocalPosition, thing.LocalRotation, thing.Scale) = (at, Maths.Euler(0, goods.Yaw + yaw, 0), new(goods.Scale * size));
        }
    }

    void Steam(Vector3 at, float size) => new Node("Steam", node) { LocalPosition = at }.Add(new Steams { Size = size });

    void Shade(float x, float z, float wide, float deep, float y = 0.006f) => catalog.Shadow(node, new(x, y, z), new(wide, deep), round: true, 0.7f);

    Vector3 Bed => new(0.08f * room.Width, 0, 0.06f * room.Depth);
    Vector3 Box => new(0.86f - room.Width / 2, 0, room.Depth / 2 - 1.5f);
    Vector3 Table => new(0.15f * room.Width, 0, 0.02f * room.Depth);      // for supper
    Vector3 Crumbs => Table - new Vector3(1.14f, 0, 0.3f);

    static void Carton(Geo g, Vector3 foot, float size, float yaw)
    {
        g.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(foot + new Vector3(0, size / 2, 0));
        g.Color(Pennyway.Carton.Kraft).Box(0, 0, 0, size * 1.08f, size, size * 0.86f, 0.014f);
        g.Color(Pennyway.Carton.Tape).Box(0, size / 2 + 0.002f, 0, size * 1.06f, 0.005f, 0.07f);
        g.Box(0, size / 2 - 0.06f, -size * 0.43f - 0.002f, 0.07f, 0.12f, 0.005f);
        Heart(g, new(0.22f * size, -0.16f * size, -0.43f * size - 0.004f), 0.13f * size);      // handle with love
        g.At = Matrix4x4.Identity;
    }

    static void Heart(Geo g, Vector3 at, float size)
    {
        g.Color(Coral).Box(at, new(size, size, 0.003f), 0, Maths.Euler(0, 0, 45));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) g.Ball(at + size * new Vector3(0.355f * side, 0.355f, 0), new(0.5f * size, 0.5f * size, 0.002f), 1);
    }

    /// `full`: with something soft for what breaks.
    static void OpenCarton(Geo g, Vector3 foot, float wide, float high, float yaw, bool full)
    {
        const float wall = 0.014f, flap = 0.2f;
        float x = wide / 2, z = wide * 0.4f;
        g.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(foot);
        g.Color(Pennyway.Carton.Inside).Box(0, full ? high * 0.55f : 0.01f, 0, wide - wall, 0.01f, 2 * z - wall);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            g.Color(Pennyway.Carton.Kraft).Box(0, high / 2, side * z, wide, high, wall);
            g.Box(side * x, high / 2, 0, wall, high, 2 * z);
            g.Color(Color.Lerp(Pennyway.Carton.Kraft, Cream, 0.25f));
            g.Box(new(side * (x + 0.42f * flap), high - 0.25f * flap, 0), new(flap, 0.01f, 2 * z - 0.01f), 0.003f, Maths.Euler(0, 0, -side * 32));
            g.Box(new(0, high - 0.3f * flap, side * (z + 0.36f * flap)), new(wide - 0.01f, 0.01f, flap), 0.003f, Maths.Euler(side * 40, 0, 0));
        }
        g.Smoothed = true;
        if (full) g.Color(Sky).Box(new Vector3(0.02f, high * 0.68f, -0.03f), new(wide * 0.8f, 0.1f, z * 1.5f), 0.045f);
        g.Smoothed = false;
        g.At = Matrix4x4.Identity;
    }

    static void Books(Geo g, Vector3 foot)
    {
        foreach (var (i, paint) in (ReadOnlySpan<(int, Color)>)[(0, Coral), (1, Mint), (2, Sun)])
        {
            var turn = Maths.Euler(0, 13 * i - 16, 0);
            g.Color(paint).Box(foot + new Vector3(0, 0.0275f + 0.055f * i, 0), new(0.3f, 0.053f, 0.22f), 0.005f, turn);
            g.Color(Cream).Box(foot + new Vector3(0, 0.0275f + 0.055f * i, 0) + Vector3.Transform(new(0.004f, 0, -0.003f), turn), new(0.296f, 0.038f, 0.222f), 0, turn);
        }
    }

    static void Plant(Geo g, Vector3 at)
    {
        g.Color(Teal).Lathe(at, [0.085f, 0, 0.115f, 0.17f, 0.125f, 0.17f, 0.125f, 0.2f, 0, 0.19f], 12);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            g.Color(i % 3 == 0 ? Color.Lerp(Leaf, Sun, 0.3f) : Leaf).Leaf(at + new Vector3(0.03f * cos, 0.18f, 0.03f * sin), Vector3.Normalize(new(cos, 1.1f + 0.1f * i, sin)), Vector3.UnitY, 0.34f, 0.13f, g.Skin!, 0.25f, 0.22f, 4);
        }
    }

    /// With a pot of paint on its step and another before it.
    static void Ladder(Geo g, Vector3 at)
    {
        const float high = 1.25f;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            g.Color(Wood).Tube(at + new Vector3(0.24f * side, 0, -0.2f), at + new Vector3(0.16f * side, high, 0.04f), 0.024f, 6);
            g.Color(Color.Lerp(Wood, Color.White, 0.2f)).Tube(at + new Vector3(0.22f * side, 0, 0.28f), at + new Vector3(0.16f * side, high, 0.08f), 0.02f, 6);
        }
        for (var i = 1; i < 5; i++) g.Color(Wood).Box(at + new Vector3(0, 0.25f * i, -0.2f + 0.048f * i), new(0.44f - 0.03f * i, 0.03f, 0.1f), 0.006f);
        g.Color(Color.Lerp(Wood, Color.White, 0.2f)).Box(at + new Vector3(0, high + 0.01f, 0.05f), new(0.42f, 0.035f, 0.24f), 0.01f);
        Paint(at + new Vector3(0, high + 0.03f, 0.05f), Sun);
        Paint(at + new Vector3(-0.42f, 0, -0.24f), Coral);

        void Paint(Vector3 foot, Color colour)
        {
            g.Color(Cream).Lathe(foot, [0.09f, 0, 0.09f, 0.15f], 12);
            g.Color(colour).Lathe(foot, [0.092f, 0.05f, 0.092f, 0.11f], 12);
            g.Lathe(foot, [0.08f, 0.145f, 0, 0.145f], 12);
        }
    }

    /// An old chair on yesterday's paper: seat and half of the back have their new colour, the brush lies on the tin.
    static void HalfPainted(Geo g, Vector3 at)
    {
        const float seat = 0.4f, half = 0.19f;
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)[(-0.16f, 0.08f, 12), (0.24f, -0.12f, -21)])
        {
            g.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(at + new Vector3(x, x > 0 ? 0.006f : 0.003f, z));
            g.Color(White).Box(0, 0, 0, 0.72f, 0.004f, 0.54f);
            g.Color(Steel);
            for (var i = 0; i < 8; i++) foreach (var side in (ReadOnlySpan<float>)[-1, 1]) g.Box(0.175f * side, 0.0025f, 0.2f - 0.055f * i, i == 0 ? 0.3f : 0.28f - 0.03f * (i % 3), 0.001f, i == 0 ? 0.034f : 0.014f);
        }
        g.At = Matrix4x4.CreateRotationY(-0.5f) * Matrix4x4.CreateTranslation(at + new Vector3(-0.06f, 0.008f, 0.04f));
        foreach (var x in (ReadOnlySpan<float>)[-1, 1]) foreach (var z in (ReadOnlySpan<float>)[-1, 1])
        {
            g.Color(z > 0 && x > 0 ? Mint : Wood).Box(half * x * 0.9f, (z > 0 ? 0.9f : seat) / 2, half * z * 0.9f, 0.042f, z > 0 ? 0.9f : seat, 0.042f, 0.01f);
            if (z < 0) g.Color(Mint).Box(half * x * 0.9f, seat - 0.07f, half * z * 0.9f, 0.046f, 0.14f, 0.046f, 0.01f);
        }
        g.Color(Mint).Box(0, seat, 0, 0.42f, 0.045f, 0.42f, 0.016f);
        foreach (var (y, paint) in (ReadOnlySpan<(float, Color)>)[(0.58f, Mint), (0.71f, Mint), (0.84f, Wood)]) g.Color(paint).Box(0, y, half * 0.9f, 0.33f, 0.07f, 0.024f, 0.008f);
        g.Color(Mint).Box(0.08f, 0.84f, half * 0.9f - 0.001f, 0.16f, 0.072f, 0.026f, 0.008f);      // so far she came
        g.At = Matrix4x4.Identity;

        var tin = at + new Vector3(0.42f, 0.008f, -0.2f);
        g.Color(Cream).Lathe(tin, [0.08f, 0, 0.08f, 0.13f], 14);
        g.Color(Mint).Lathe(tin, [0.082f, 0.04f, 0.082f, 0.095f], 14);
        g.Lathe(tin, [0.072f, 0.126f, 0, 0.126f], 14);
        g.Color(Wood).Tube(tin + new Vector3(-0.02f, 0.142f, 0.02f), tin + new Vector3(0.17f, 0.15f, -0.09f), 0.012f, 6);
        g.Color(Mint).Box(tin + new Vector3(-0.06f, 0.142f, 0.042f), new(0.075f, 0.024f, 0.06f), 0.008f, Maths.Euler(0, 30, 0));
    }

    /// Woven in broad and narrow stripes, with fringes at both ends.
    static void Blanket(Geo g, Vector3 at)
    {
        const float wide = 1.75f, deep = 1.05f;
        Color shade = Color.Lerp(Coral, Plum, 0.2f);
        g.Color(Color.Lerp(Coral, Plum, 0.45f)).Box(at + new Vector3(0, 0.005f, -0.008f), new(wide, 0.01f, deep), 0.003f);
        g.Color(Coral).Box(at + new Vector3(0, 0.009f, 0), new(wide, 0.01f, deep), 0.003f);
        for (var i = 0; i < 11; i++) g.Color(shade).Box(at + new Vector3(0, 0.0145f, (i - 5) * 0.094f), new(wide, 0.001f, 0.016f));
        foreach (var (x, broad, colour) in (ReadOnlySpan<(float, float, Color)>)[(0.74f, 0.06f, Cream), (0.66f, 0.022f, Sun), (0.58f, 0.06f, Cream), (0.49f, 0.022f, Teal)])
            foreach (var side in (ReadOnlySpan<float>)[-1, 1]) g.Color(colour).Box(at + new Vector3(x * side, 0.0155f, 0), new(broad, 0.002f, deep - 0.02f));
        g.Color(Cream);
        for (var i = 0; i < 21; i++) foreach (var side in (ReadOnlySpan<float>)[-1, 1]) g.Box(at + new Vector3((wide / 2 + 0.03f) * side, 0.004f, (i - 10) * 0.05f), new(0.07f, 0.004f, 0.018f));
    }

    /// A carton under a board is the table.
    static void Supper(Geo g, Vector3 at)
    {
        Blanket(g, at);
        g.Color(Pennyway.Carton.Kraft).Box(at + new Vector3(0, 0.14f, 0.06f), new(0.5f, 0.28f, 0.4f), 0.012f);
        g.Color(Wood).Box(at + new Vector3(0, 0.278f, 0.06f), new(0.62f, 0.028f, 0.5f), 0.008f);
        g.Color(Teal).Box(at + new Vector3(0, 0.2925f, 0.06f), new(0.2f, 0.002f, 0.502f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) g.Color(Cream).Box(at + new Vector3(0.075f * side, 0.2935f, 0.06f), new(0.014f, 0.002f, 0.503f));
        foreach (var (side, colour) in (ReadOnlySpan<(int, Color)>)[(-1, Teal), (1, Sun)])
        {
            float lift = side > 0 ? 0.09f : 0;                                // one is on a carton, for who lives here
            if (lift > 0) g.Color(Pennyway.Carton.Kraft).Box(at + new Vector3(0.62f, 0.065f, -0.08f), new(0.42f, 0.13f, 0.38f), 0.012f);
            g.Smoothed = true;
            g.Color(colour).Box(at + new Vector3(0.62f * side, lift + 0.096f, -0.08f * side), new(0.48f, 0.17f, 0.44f), 0.07f);
            g.Color(Pale(colour, 0.35f)).Box(at + new Vector3(0.62f * side, lift + 0.096f, -0.08f * side), new(0.49f, 0.03f, 0.45f), 0.014f);
            g.Smoothed = false;
            var saucer = at + new Vector3(0.16f * side, 0.292f, -0.05f);
            g.Color(Cream).Lathe(saucer, [0.05f, 0, 0.055f, 0.01f, 0, 0.008f], 12);
            if (side < 0) g.Color(new(0.78f, 0.3f, 0.2f)).Lathe(saucer, [0.024f, 0.01f, 0.032f, 0.04f, 0.023f, 0.07f, 0.031f, 0.1f, 0, 0.1f], 10);      // who sits on the other side has hers in her hand
        }
        g.Color(new(0.87f, 0.58f, 0.3f)).Lathe(at + new Vector3(-0.02f, 0.292f, 0.12f), [0.035f, 0.01f, 0.055f, 0, 0.085f, 0.016f, 0.06f, 0.036f, 0.035f, 0.02f], 14);
        var candle = at + new Vector3(0.17f, 0.292f, 0.16f);
        g.Color(Leaf).Lathe(candle, [0.036f, 0, 0.038f, 0.1f, 0.016f, 0.14f, 0.016f, 0.18f], 10);
        g.Color(Cream).Lathe(candle, [0.014f, 0.17f, 0.014f, 0.26f, 0, 0.262f], 8);
        g.Glow = 1;
        g.Color(Sun).Ball(candle + new Vector3(0, 0.295f, 0), new(0.014f, 0.034f, 0.014f), 1);
        g.Glow = 0;
    }
}
