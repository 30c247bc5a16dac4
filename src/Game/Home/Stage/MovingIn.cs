using static Pennyway.Belongings;
using static Pennyway.HomePaints;

namespace Pennyway;

/// <summary>What somebody brings along who moves in, with a story of its own in each room:
/// boxes and a choice of paint in the living room, a
/// mattress under a string of lights, a gas ring and a box that the cat took, and the first washing on the balcony. Supper is on a
/// blanket, because the table comes tomorrow.
/// It goes heap by heap, each where something of the player's comes to stand.
/// Mattress and supper only go for a bed and a table, anywhere in the room; for everything else they are pushed aside.</summary>
sealed class MovingIn
{
    const float RugHeight = 0.05f;                                        // metres: a rug may lie under a heap

    // `low`: what stays below it is no trouble. `instead`: does the same, and better; until there is one, the heap comes back.
    readonly record struct Heap(string Name, HomeCells Cells, float Low, HomeKind? Instead);

    readonly List<(Node Node, Heap Heap)> heaps = [];
    readonly ShopCatalog catalog;
    readonly Flat flat;
    readonly int index;
    readonly Node root;
    readonly bool walls;
    readonly HomeRoom room;
    readonly float left, right, back;                                     // its walls, in metres from the middle
    Node node;                                                            // of the heap that is being built
    Geo g = new();

    /// <summary>Lays out what is brought along into a room. `walls`: they stand, and things hang on them.</summary>
    public MovingIn(Node parent, ShopCatalog catalog, Flat flat, int index, bool walls = true)
    {
        (this.catalog, this.flat, this.index, this.walls, room) = (catalog, flat, index, walls, flat.RoomAt(index));
        root = node = new("MovingIn", parent);
        (left, right, back) = (-room.Width / 2, room.Width / 2, room.Depth / 2);
        switch (index)
        {
            case HomeRooms.Living: Living(); break;
            case HomeRooms.Bedroom: Bedroom(); break;
            case HomeRooms.Kitchen: Kitchen(); break;
            default: Balcony(); break;
        }
        MakeWay(null);
    }

    /// <summary>Takes heaps away that furniture needs the place of. `held`: where a piece in the player's hand would go.</summary>
    public void MakeWay(HomePlaced? held)
    {
        if (!root.Alive) return;
        foreach (var (thing, heap) in heaps)
        {
            var place = Place(heap);
            thing.Active = place is { } free && !(held != null && InWay(heap with { Cells = free }, held));
            if (place is { } lies) thing.LocalPosition = PushedBy(heap, lies);
        }
    }

    /// <summary>The place of the cat as long as she has no piece of her own:
    /// on the quilt, in the emptied box, or before a sparrow that came for the crumbs.</summary>
    public CatPlace? Cat()
    {
        if (flat.Placed.Exists(placed => placed.room == room.Id && flat.Item(placed) is { Kind: HomeKind.Cat })) return null;
        return index switch
        {
            HomeRooms.Bedroom when Aside("Bed") is { } aside =>
                new(null, Bed + aside + new Vector3(0.24f, 0.262f, -0.16f), 205, HomeCat.Dozes),
            HomeRooms.Kitchen when Aside("Box") != null => new(null, Box + new Vector3(0, 0.016f, -0.02f), 190, CatPose.InBox),
            HomeRooms.Balcony when Aside("Supper") != null =>
                new(null, Crumbs + new Vector3(-0.62f, 0, 0.16f), 128, CatPose.Sit) { Watches = Crumbs },
            _ => null,
        };
    }

    /// <summary>Where one sits as long as no seat is there: on the mattress's edge, or at supper.</summary>
    public HomeSeat? Seat() => index switch
    {
        HomeRooms.Living => null,
        HomeRooms.Bedroom => Of("Bed", Bed + new Vector3(0.62f, 0.27f, -0.6f), 180),
        _ => Of("Supper", TablePlace + new Vector3(0.57f, 0.27f, -0.31f), 195),
    };

    HomeSeat? Of(string name, Vector3 edge, float facing)
    {
        if (Aside(name) is not { } aside) return null;
        return new(null, edge + aside, facing, heaps.Find(one => one.Heap.Name == name).Node);
    }

    // How far a heap was pushed, in metres; null: it has made way.
    Vector3? Aside(string name)
    {
        foreach (var (_, heap) in heaps) if (heap.Name == name) return Place(heap) is { } cells ? PushedBy(heap, cells) : null;
        return null;
    }

    static Vector3 PushedBy(in Heap heap, HomeCells at) => HomeRoom.CellSize * new Vector3(at.X - heap.Cells.X, 0, at.Z - heap.Cells.Z);

    // Where a heap lies now. What one makes do with finds the nearest free place, but the crumbs on the balcony stay where they are.
    HomeCells? Place(in Heap heap)
    {
        if (Stays(heap)) return heap.Cells;
        if (heap.Instead is not { } better || index == HomeRooms.Balcony || flat.Count(index, better) > 0) return null;
        var (own, best, nearest) = (heap.Cells, (HomeCells?)null, int.MaxValue);
        for (var z = 0; z <= room.Rows - own.Deep; z++)
            for (var x = 0; x <= room.Columns - own.Wide; x++)
            {
                var away = (x - own.X) * (x - own.X) + (z - own.Z) * (z - own.Z);
                var place = own with { X = x, Z = z };
                if (away < nearest && Free(heap with { Cells = place })) (best, nearest) = (place, away);
            }
        return best;
    }

    bool Free(in Heap heap)
    {
        if (heap.Cells.Meets(Flat.Door(room)) || !Stays(heap)) return false;
        foreach (var (_, other) in heaps)
            if (other.Name != heap.Name && other.Low <= RugHeight && other.Cells.Meets(heap.Cells) && Stays(other)) return false;
        return true;
    }

    bool Stays(in Heap heap)
    {
        foreach (var placed in flat.Placed)
        {
            if (placed.room != room.Id || flat.Untouched(placed) || flat.Item(placed) is not { } item) continue;
            if (item.Kind == heap.Instead || InWay(heap, placed)) return false;
        }
        return true;
    }

    bool InWay(in Heap heap, HomePlaced piece)
    {
        if (flat.Item(piece) is not { } item || !flat.Cells(piece).Meets(heap.Cells)) return false;
        return item.OnWall ? heap.Low > RugHeight && Flat.Hung(item, piece).Top > heap.Low : item.Height > heap.Low;
    }

    // Builds what lies between two corners of the floor, or hangs over it, unless it has made way already: saves know it by its name.
    void Put(string name, (float X, float Z) from, (float X, float Z) to, Action build, float low = RugHeight, HomeKind? instead = null)
    {
        var heap = new Heap(name, HomeCells.Under(room, from, to), low, instead);
        if (instead == null && flat.Unpacked(room, name)) return;
        if (Place(heap) == null)
        {
            if (instead == null) flat.Unpack(room, name);
            return;
        }
        (g, node) = (new() { Skin = new(catalog.Toon) }, new(name, root));
        build();
        HomeLight.Hold("Things", node, g);
        heaps.Add((node, heap));
    }

    // What one makes do with until there is something better.
    void Put(string name, in Makeshift thing, Action build)
    {
        var (at, half, until) = thing;
        Put(name, (at.X - half.X, at.Z - half.Y), (at.X + half.X, at.Z + half.Y), build, instead: until);
    }

    void Living()
    {
        Put("Cartons", (left, back - 0.8f), (left + 1.25f, back), () =>
        {
            Shade(left + 0.62f, back - 0.48f, 1.5f, 1.1f);
            ShutBox(g, new(left + 0.4f, 0, back - 0.36f), 0.52f, 6);
            ShutBox(g, new(left + 0.97f, 0, back - 0.46f), 0.44f, -13);
            ShutBox(g, new(left + 0.42f, 0.52f, back - 0.36f), 0.38f, -9);
            Plant(g, new(left + 0.98f, 0.44f, back - 0.46f));
        });
        Put("Unpacking", (left + 0.55f, back - 1.8f), (left + 1.75f, back - 1.2f), () =>
        {
            var open = new Vector3(left + 0.95f, 0, back - 1.5f);         // half emptied: what is dear comes first
            Shade(open.X, open.Z, 1.5f, 1.05f);
            OpenBox(g, open, 0.56f, 0.4f, 14, padded: true);
            Put("teddy", open + new Vector3(-0.11f, 0.2f, 0.02f), 1.5f, 16);
            Put("lamp", open + new Vector3(0.13f, 0.16f, 0.05f), 1.25f, 0);
            Shade(open.X + 0.62f, open.Z - 0.1f, 0.56f, 0.46f);
            Books(g, open + new Vector3(0.62f, 0, -0.08f));
            Put("alarm_clock", open + new Vector3(0.62f, 0.165f, -0.08f), 1.1f, -12);
        });
        Put("Ladder", (right - 1, back - 0.8f), (right, back), () =>
        {
            Shade(right - 0.55f, back - 0.42f, 1.2f, 0.9f);
            Ladder(g, new(right - 0.5f, 0, back - 0.4f));
        });
        Put("Unhung", (right - 0.4f, 0.1f * room.Depth - 0.6f), (right, 0.1f * room.Depth + 0.4f), () =>
        {
            Shade(right - 0.2f, 0.1f * room.Depth + 0.1f, 0.62f, 1);
            Shade(right - 0.24f, 0.1f * room.Depth - 0.36f, 0.6f, 0.84f);
            Lean(g, right, 0.1f * room.Depth);
        });
        var chair = new Vector3(right - 1.32f, 0, -0.02f * room.Depth);
        Put("Painting", (chair.X - 0.4f, chair.Z - 0.3f), (chair.X + 0.4f, chair.Z + 0.3f), () =>
        {
            Shade(chair.X, chair.Z, 0.8f, 0.75f, 0.014f);
            AddHalfPainted(g, chair);
        });
        if (!walls) return;
        float door = (room.DoorAt + HomeRoom.DoorCells) * HomeRoom.CellSize - back;
        Put("Coats", (left, door + 0.8f), (left + 0.2f, door + 2.3f), () => Coats(g, left, door + 1.6f), low: 0.8f);
        Put("Shelf", (right - 0.2f, back - 1.6f), (right, back - 0.3f), () => Shelf(g, right, back - 0.95f), low: 1.1f);
        Put("Samples", (right - 1.9f, back - 0.2f), (right - 0.6f, back),
            () => Samples(g, new(right - 1.24f, 1.3f, back - 0.006f)), low: 1);
        Put("Pictures", (left + 0.4f, back - 0.2f), (left + 1.3f, back),
            () => Pictures(g, new(left + 0.85f, 1.66f, back - 0.022f)), low: 1.3f);
        Put("Photographs", (right - 1.9f, back - 0.2f), (right - 0.1f, back),
            () => SummerPhotographs.Hang(g, right - 1, 2.02f, back - 0.022f), low: 1.7f);
    }

    void Bedroom()
    {
        Put("Rail", (left + 0.1f, back - 0.6f), (left + 1.8f, back), () =>
        {
            Shade(left + 1, back - 0.42f, 2, 0.9f);
            Rail(g, new(left + 0.95f, 0, back - 0.38f));
        });
        Put("Suitcase", (left + 0.4f, back - 1.8f), (left + 1.2f, back - 1.2f), () =>
        {
            var open = new Vector3(left + 0.8f, 0, back - 1.55f);
            Shade(open.X, open.Z, 1.3f, 1);
            Suitcase(g, open, 12);
            Put("plush_bunny", open + new Vector3(0.2f, 0.17f, -0.02f), 1.35f, 10);
        });
        Put("Cartons", (right - 0.7f, back - 0.7f), (right, back), () =>
        {
            Shade(right - 0.42f, back - 0.4f, 1, 0.9f);
            ShutBox(g, new(right - 0.42f, 0, back - 0.38f), 0.5f, -8);
            Plant(g, new(right - 0.42f, 0.5f, back - 0.38f));
        });
        Put("Bed", Makeshift.In(room)!.Value, () =>
        {
            Shade(Bed.X, Bed.Z - 0.04f, 2.5f, 1.6f);
            catalog.Shadow(node, Bed + new Vector3(0, 0.008f, -0.03f), new(2.25f, 1.42f), round: false, 1);
            Mattress(g, Bed);
        });
        var beside = Bed - new Vector3(1.2f, 0, 0);
        Put("Bedside", (beside.X - 0.2f, beside.Z - 0.5f), (beside.X + 0.2f, beside.Z + 0.35f), () =>
        {
            var lamp = beside + new Vector3(0, 0, 0.2f);
            Shade(lamp.X, lamp.Z, 0.5f, 0.45f);
            LampOnBooks(g, lamp);
            HomeLight.Shine(node, catalog, lamp + new Vector3(0, 0.34f, 0), new(1.3f, 1, 1.1f), pools: true);
            Slippers(g, beside - new Vector3(0, 0, 0.42f));
        });
        if (!walls) return;
        float curtain = room.WindowAt * HomeRoom.CellSize + left - 0.25f;
        Put("Pictures", (curtain - 1, back - 0.2f), (curtain - 0.1f, back),
            () => Pictures(g, new(curtain - 0.55f, 1.42f, back - 0.022f)), low: 1.1f);
        Put("Bulbs", (left, back - 0.2f), (curtain, back), () =>
        {
            Vector3 from = new(left + 0.06f, 2.06f, back - 0.05f), to = new(curtain, 2.06f, back - 0.05f);
            Bulbs(g, node, catalog, from, to, 10, 0.16f);
        }, low: 1.87f);
    }

    void Kitchen()
    {
        Put("Cartons", (left, back - 0.7f), (left + 1.3f, back), () =>
        {
            Shade(left + 0.72f, back - 0.44f, 1.7f, 1);
            ShutBox(g, new(left + 0.42f, 0, back - 0.38f), 0.54f, 5);
            ShutBox(g, new(left + 1.06f, 0, back - 0.42f), 0.4f, -10);
            Put("iznik_bowl", new(left + 0.28f, 0.54f, back - 0.4f), 1.2f, 12);
            Put("teapot", new(left + 0.62f, 0.54f, back - 0.42f), 1.1f, -20);
            Put("toaster", new(left + 1.06f, 0.4f, back - 0.42f), 1.2f, -10);
        });
        Put("Box", (Box.X - 0.4f, Box.Z - 0.3f), (Box.X + 0.95f, Box.Z + 0.3f), () =>
        {
            Shade(Box.X, Box.Z, 1.2f, 0.9f);
            OpenBox(g, Box, 0.56f, 0.17f, 14, padded: false);             // emptied for somebody who likes boxes
            Beside("kettle", 0.6f, 0.16f);
            Beside("pitcher", 0.86f, -0.1f);

            void Beside(string thing, float x, float z)
            {
                Shade(Box.X + x, Box.Z + z, 0.4f, 0.36f);
                Put(thing, Box + new Vector3(x, 0, z), 1.15f, 30 * x);
            }
        });
        Put("Stove", (right - 1.45f, back - 0.65f), (right, back), () =>
        {
            Shade(right - 0.55f, back - 0.42f, 1.2f, 0.9f);
            Shade(right - 1.1f, back - 0.4f, 0.9f, 0.8f);
            Cook(g, new(right, 0, back));
            Steam(new(right - 0.14f, 0.98f, back - 0.36f), 1.3f);
        });
        Put("Broom", (right - 0.5f, back - 2.1f), (right, back - 1.45f), () =>
        {
            Broom(g, right, back - 1.6f);
            Shade(right - 0.42f, back - 1.9f, 0.5f, 0.46f);
        });
        Dine();
        if (!walls) return;
        Put("Garlands", (left + 0.1f, back - 0.2f), (left + 1.25f, back), () =>
        {
            Garlands(g, new(left + 0.24f, 2.06f, back - 0.05f));
            g.At = Matrix4x4.CreateTranslation(left + 0.96f, 1.74f, back - 0.022f);
            Painting(g, 0.42f, 0.5f, Teal, Sun, Motif.Flower);
            g.At = Matrix4x4.Identity;
        }, low: 1.3f);
        Put("Pans", (right - 1.4f, back - 0.2f), (right, back),
            () => Pans(g, right - 1.32f, right - 0.12f, 1.72f, back - 0.05f), low: 1.3f);
    }

    void Balcony()
    {
        Put("Pots", (left + 1.1f, back - 0.6f), (left + 2.35f, back), () =>
        {
            Shade(left + 1.75f, back - 0.36f, 1.6f, 0.7f);
            Put("flower_pot", new(left + 1.3f, 0, back - 0.3f), 2, 0);
            Put("watering_can", new(left + 1.78f, 0, back - 0.42f), 1.5f, 20);
            Put("succulent", new(left + 2.2f, 0, back - 0.28f), 2.2f, 0);
            g.Color(Clay).Lathe(new(left + 1.3f, 0.001f, back - 0.3f), [0.13f, 0, 0.15f, 0.014f, 0, 0.012f], 14);      // a saucer
        });
        Put("Washing", (right - 1.75f, back - 0.65f), (right - 0.45f, back), () =>
        {
            Shade(right - 1.1f, back - 0.42f, 1.7f, 0.9f);
            Washing(g, new(right - 1.1f, 0, back - 0.4f));
        });
        Dine();
        if (!walls) return;
        Put("Bulbs", (left, back - 0.2f), (right, back), () =>
        {
            Vector3 from = new(left + 0.02f, 2, back - 0.3f), to = new(right + 0.08f, 2, back + 0.08f);
            g.Color(Cream).Tube(to with { Y = HomeRoom.RailHeight }, to + new Vector3(0, 0.06f, 0), 0.026f, 8);
            Bulbs(g, node, catalog, from, to, 17, 0.36f);
        }, low: 1.95f);
    }

    void Dine() => Put("Supper", Makeshift.In(room)!.Value, () =>
    {
        Supper(g, TablePlace);
        Shade(TablePlace.X, TablePlace.Z + 0.04f, 0.92f, 0.8f, 0.019f);
        foreach (var side in Geo.Sides)
            Shade(TablePlace.X + 0.62f * side, TablePlace.Z - 0.08f * side - 0.03f, 0.78f, 0.74f, 0.019f);
        Steam(TablePlace + new Vector3(-0.16f, 0.41f, -0.05f), 0.75f);
        HomeLight.Shine(node, catalog, TablePlace + new Vector3(0.17f, 0.6f, 0.1f), new(1.3f, 1, 1.1f), pools: true);
        if (index != HomeRooms.Balcony) return;
        Shade(Crumbs.X, Crumbs.Z, 0.22f, 0.2f);
        Bird(node, catalog, Crumbs);
    });

    void Put(string product, Vector3 at, float size, float yaw)
    {
        if (catalog.Product(product) is not { } goods) return;
        var under = node;
        if (goods.Modelled) Stand();
        else under.Add(new InTurn { Do = Stand });                         // its model takes a while to make

        void Stand()
        {
            if (goods.Spawn(under) is not { } thing) return;
            (thing.LocalPosition, thing.LocalRotation) = (at, Maths.Euler(0, goods.Yaw + yaw, 0));
            thing.Scale = new(goods.Scale * size);
        }
    }

    void Steam(Vector3 at, float size) => new Node("Steam", node) { LocalPosition = at }.Add(new Steams { Size = size });

    void Shade(float x, float z, float width, float depth, float y = 0.006f) =>
        catalog.Shadow(node, new(x, y, z), new(width, depth), round: true, 0.7f);

    Vector3 Bed => Makeshift.In(room)!.Value.At;
    Vector3 Box => new(0.86f - room.Width / 2, 0, room.Depth / 2 - 1.5f);
    Vector3 TablePlace => Makeshift.In(room)!.Value.At;                   // for supper
    Vector3 Crumbs => TablePlace - new Vector3(1.14f, 0, 0.3f);
}

/// <summary>A small bird: bows for a crumb now and then, and hops round to the next.</summary>
sealed class Sparrow : Component
{
    const float BowEvery = 2.6f;                                          // seconds
    const float Bows = 0.9f;                                              // seconds
    const float BowAngle = 48;                                            // degrees
    const float FacingAngle = 46;                                         // degrees
    const float TurnAngle = 24;                                           // degrees

    protected override void Step()
    {
        var (turns, now) = ((int)(Time.Real / BowEvery), Time.Real % BowEvery);
        float bow = now < Bows ? MathF.Abs(MathF.Sin(2 * MathF.PI * now / Bows)) : 0, hop = Math.Clamp((now - Bows - 0.4f) / 0.22f, 0, 1);
        float from = TurnAngle * MathF.Sin(1.9f * turns), to = TurnAngle * MathF.Sin(1.9f * (turns + 1));
        Node.LocalRotation = Maths.Euler(0, FacingAngle + from + (to - from) * hop, 0) * Maths.Euler(-BowAngle * bow, 0, 0);
        Node.LocalPosition = Node.LocalPosition with { Y = 0.05f * MathF.Sin(MathF.PI * hop) };
    }
}
