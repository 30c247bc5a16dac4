using static System.MathF;

namespace Pennyway;

/// What the shop gives its town. Each piece is tall enough to be seen over the roofs.
sealed partial class TownGifts(Node parent, Surface skin, Surface? round, TimeOfYear season) : TownPainter(parent, skin, round, season)
{
    static readonly Color[] berries = [new(0.90f, 0.26f, 0.28f), new(1, 0.82f, 0.42f), new(0.78f, 0.18f, 0.26f)];

    const float GrowsFrom = 0.75f;                                        // seconds until the first piece
    const float GrowsFor = 1;                                             // seconds from there until the last

    readonly List<Node> parts = [];                                       // of the project being built

    /// The model below the town's node, or null for a project that it doesn't know. `grows`: its pieces come out of the ground one
    /// after the other. `gradually`: one is painted each frame.
    public Node? Build(string id, MarketCatalog catalog, bool grows, bool gradually = false)
    {
        Action<Node>? build = id switch
        {
            "promenade_lights" => PromenadeLights,
            "playground" => Playground,
            "fountain_jets" => root => Fountain(root, catalog),
            "pier_garden" => PierGarden,
            "lighthouse" => Beacon,
            "street_festival" => Festival,
            _ => null,
        };
        if (build == null) return null;
        var root = new Node(Name(id), Parent);
        dice = new(id.Length);
        parts.Clear();
        later = grows || gradually ? new() : null;
        build(root);
        if (later is { } pieces) root.Add(new Builds { Pieces = pieces });
        later = null;
        if (grows) for (int i = 0; i < parts.Count; i++) Grow(parts[i], i / (float)parts.Count);
        return root;
    }

    public Node? Standing(string id) => Parent.Child(Name(id));

    static string Name(string id) => "Project_" + id;

    /// `turn`: 0 the first, towards 1 the last.
    static void Grow(Node part, float turn)
    {
        part.Scale = default;
        part.ScaleTo(1, 0.7f).Ease(Ease.OutBack).Delay(GrowsFrom + GrowsFor * turn).Real().With(part);
    }

    /// It grows from `foot` and swings around it.
    Node Piece(string name, Node root, Vector3 foot, Action paint, bool used = false)
    {
        var piece = Landmark(name, root, foot, paint, used: used);
        parts.Add(piece);
        return piece;
    }

    /// Coloured lanterns from lamp to lamp, and their light on the water.
    void PromenadeLights(Node root)
    {
        const float span = 7;                                             // metres from lamp to lamp
        const float z = 45.8f, OverBulb = 3.72f;
        At(z);
        foreach (float[] side in (float[][])[[-37, -30, -23, -16], [12, 19, 26, 33]])
            Piece("Lanterns", root, new(side[0] + 2 * span, 0, z), () =>
            {
                foreach (float pole in side) Pole(pole);
                Pole(side[^1] + span);
                foreach (float x in side) LanternString(x, span, z);
                if (near && side[0] < 0) Evening();
            });

        void Pole(float x) => Paint(new(0.25f, 0.36f, 0.40f)).Tube(new(x, OverBulb, z), new(x, 5.5f, z), 0.05f, near ? 8 : 3);
    }

    /// From one lamp to the next.
    void LanternString(float x, float span, float z)
    {
        const int bulbs = 6;
        const float high = 5.4f, sag = 1.1f;
        Vector3 last = new(x, high, z);
        for (int i = 1; i <= bulbs + 1; i++)
        {
            float t = i / (bulbs + 1f);
            Vector3 at = new(x + span * t, high - sag * 4 * t * (1 - t), z);
            Paint(ShopPaint.Ink).Tube(last, at, 0.02f, near ? 5 : 3);
            last = at;
            if (i > bulbs) break;
            var tint = lanterns[(i + (int)(x + 60)) % lanterns.Length];
            Lantern(at, tint);
            Shine(at.X, at.Y - 0.32f, z - 0.4f, 1.5f, 1.5f, 0.55f, tint);
            if (i % 2 == 0) Shine(at.X, Water + 0.8f, 49 + i, 0.8f, 3, 0.5f, tint);
        }
    }

    /// Paper over hoops, between two little lids.
    void Lantern(Vector3 hook, Color tint)
    {
        var middle = hook - new Vector3(0, 0.32f, 0);
        if (!near)
        {
            Lit(tint, 1).Ball(middle, new(0.25f, 0.32f, 0.25f), 0);
            solid.Glow = 0;
            return;
        }
        Lit(tint, 1).Ball(middle, new(0.26f, 0.23f, 0.26f), 2);
        foreach (float y in (float[])[-0.11f, 0, 0.11f])
        {
            float wide = 0.265f * Sqrt(1 - y * y / 0.056f);
            Lit(Dark(tint, 0.12f), 0.8f).Lathe(middle + new Vector3(0, y, 0), [wide, -0.008f, wide + 0.008f, 0, wide, 0.008f], 14);
        }
        solid.Glow = 0;
        foreach (float y in (float[])[-0.23f, 0.2f])
            Paint(Gold).Lathe(middle + new Vector3(0, y, 0), [0, 0, 0.1f, 0, 0.1f, 0.045f, 0, 0.045f], 10);
        Paint(Dark(tint, 0.2f)).Tube(middle - new Vector3(0, 0.22f, 0), middle - new Vector3(0, 0.42f, 0), 0.02f, 5, 0.035f);
    }

    static readonly TownFolk.Look grandfather = new("8CB3D9", "59668C", "E6E4E0") { Hat = Headwear.Cap, HatPaint = "A9705A" };
    static readonly TownFolk.Look grandmother = new("C8506E", "6E4A7E", "D9D9D9") { Locks = Locks.Bun, Skirt = true };
    static readonly TownFolk.Look angler = new("F2B441", "3F7C5C", "4A342C", "D9A27C") { Hat = Headwear.Wool, HatPaint = "3F9C9A" };

    /// Two on a bench before the water, and somebody who fishes.
    void Evening()
    {
        Somebody(new(-21.62f, 0.1f, 45.22f), 0, grandfather, TownFolk.Sits with { Turns = 16 });
        Somebody(new(-20.98f, 0.1f, 45.22f), 0, grandmother, TownFolk.Sits with { Turns = -16 });
        Angler(new(-25.4f, 0.1f, 45.9f), 8);
    }

    /// Looks at his float; the bucket beside him isn't empty.
    void Angler(Vector3 at, float yaw)
    {
        Somebody(at, yaw, angler, TownFolk.Stands with { Left = new(-0.04f, 0.74f, 0.3f), Right = new(0.12f, 0.6f, 0.24f), Nods = 10 });
        var turn = Maths.Euler(0, yaw, 0);
        Vector3 tip = at + Vector3.Transform(new(-0.3f, 2.1f, 2.1f), turn);
        Vector3 caught = tip + Vector3.Transform(new(0, 0, 0.3f), turn);
        Paint(Wood).Tube(at + Vector3.Transform(new(0.15f, 0.52f, 0.12f), turn), tip, 0.022f, 5, 0.008f);
        Paint(Color.White).Tube(tip, caught with { Y = Water + 0.06f }, 0.006f, 3);
        Paint(coral).Ball(caught with { Y = Water + 0.08f }, new(0.07f));
        var bucket = at + Vector3.Transform(new(0.52f, 0, 0.05f), turn);
        Paint(new(0.38f, 0.70f, 0.92f)).Lathe(bucket, [0.13f, 0, 0.18f, 0.28f, 0.2f, 0.3f, 0.165f, 0.28f, 0, 0.24f], 14);
        foreach (var (x, tilt) in ((float, float)[])[(-0.05f, 24), (0.06f, -18)])
        {
            var fish = bucket + new Vector3(x, 0.33f, 0);
            Paint(new(0.62f, 0.74f, 0.86f)).Ball(fish, new(0.04f, 0.12f, 0.06f), 1, 0, Maths.Euler(0, 0, tilt));
            var tail = fish + new Vector3(-0.13f * Sin(tilt * PI / 180), 0.13f, 0);
            solid.Ball(tail, new(0.07f, 0.03f, 0.02f), 0, 0, Maths.Euler(0, 0, tilt));
        }
    }

    /// A basin beside the clock tower, with two bowls over it: tall enough to be seen over the roofs.
    void Fountain(Node root, MarketCatalog catalog)
    {
        Vector3 at = new(-7.7f, 0, 36);
        At(at.Z);
        var fountain = Piece("Fountain", root, at, () =>
        {
            Basin(at);
            if (near) Pigeons(at);
        });
        FountainWater.Create(fountain, catalog, at + new Vector3(0, 3.75f, 0));
    }

    const float BasinRim = 2.7f;                                          // metres from the fountain's middle

    // Outlines of its stone, from near and from afar: metres from the middle and up, one pair after the other.
    static readonly float[] fineBasin =
    [
        BasinRim - 0.02f, 0.1f, BasinRim, 0.42f, BasinRim + 0.14f, 0.5f, BasinRim + 0.16f, 0.62f, BasinRim + 0.04f, 0.68f,
        BasinRim - 0.2f, 0.67f, BasinRim - 0.25f, 0.4f,
    ];
    static readonly float[] plainBasin = [BasinRim, 0, BasinRim + 0.1f, 0.6f, BasinRim - 0.2f, 0.65f, BasinRim - 0.25f, 0.4f];
    static readonly float[] fineBowl =
    [
        0.72f, 0.4f, 0.66f, 0.62f, 0.34f, 0.82f, 0.27f, 1.3f, 0.36f, 1.84f, 0.9f, 2.06f,
        1.4f, 2.28f, 1.56f, 2.44f, 1.54f, 2.53f, 1.4f, 2.5f,
    ];
    static readonly float[] plainBowl = [0.6f, 0.4f, 0.3f, 0.8f, 0.3f, 1.9f, 1.5f, 2.3f, 1.55f, 2.5f, 1.4f, 2.5f];
    static readonly float[] fineTop = [0.34f, 2.4f, 0.2f, 2.7f, 0.2f, 3.2f, 0.42f, 3.42f, 0.76f, 3.62f, 0.8f, 3.75f, 0, 3.7f];
    static readonly float[] plainTop = [0.3f, 2.4f, 0.2f, 3.3f, 0.75f, 3.6f, 0.8f, 3.75f, 0, 3.7f];

    void Basin(Vector3 at)
    {
        Shade(at.X, at.Y, at.Z, 4.1f, 3.9f, 0.8f, 0.1f);
        Color water = new(0.42f, 0.76f, 0.90f);
        solid.Smoothed = near;
        if (near) Paint(Dark(Stone, 0.1f)).Lathe(at, [BasinRim + 0.5f, 0, BasinRim + 0.46f, 0.14f, BasinRim, 0.16f], 40);
        Paint(Stone).Lathe(at, near ? fineBasin : plainBasin, near ? 40 : 16);
        if (near) BasinTiles(at);
        Paint(water).Lathe(at + new Vector3(0, near ? 0.52f : 0.42f, 0), [BasinRim - 0.22f, 0, 0, 0.02f], near ? 40 : 16);
        Paint(Stone).Lathe(at, near ? fineBowl : plainBowl, near ? 32 : 12);
        Paint(water).Lathe(at + new Vector3(0, 2.44f, 0), [1.42f, 0, 0, 0.02f], near ? 32 : 12);
        Paint(Stone).Lathe(at, near ? fineTop : plainTop, near ? 24 : 10);
        solid.Smoothed = false;
        Shine(at.X, 3.4f, at.Z - 1.4f, 7, 6, 0.4f, new(0.6f, 0.85f, 1));
    }

    void BasinTiles(Vector3 at)
    {
        const float reach = BasinRim + 0.005f;
        for (int i = 0; i < 20; i++)
        {
            var (sin, cos) = SinCos((i + 0.5f) * Tau / 20);
            var turn = Maths.Euler(0, -(i + 0.5f) * 18, 0);
            Paint(i % 2 == 0 ? new(0.30f, 0.64f, 0.72f) : coral)
                .Ball(at + new Vector3(reach * cos, 0.29f, reach * sin), new(0.02f, 0.09f, 0.13f), 1, 0, turn);
        }
    }

    /// A girl feeds them; her grandmother has brought the crumbs.
    void Pigeons(Vector3 fountain)
    {
        TownFolk.Pose feeds = TownFolk.Stands with { Right = new(0.2f, 0.5f, 0.42f), Leans = 12, Nods = 16 };
        TownFolk.Pose holdsCrumbs = TownFolk.Stands with { Left = new(-0.1f, 0.56f, 0.22f), Right = new(0.1f, 0.56f, 0.22f) };
        Somebody(fountain + new Vector3(3.2f, 0, 2.5f), -165, girl, feeds);
        Somebody(fountain + new Vector3(4, 0, 2.2f), -120, grandmother, holdsCrumbs);
        for (int i = 0; i < 9; i++)
        {
            Vector3 at = fountain + new Vector3(3.3f + 0.9f * Geo.Hash(i, 3), 0.01f, -0.3f + 1.9f * Geo.Hash(i, 4));
            solid.At = Matrix4x4.CreateScale(1.25f) * Matrix4x4.CreateRotationY(Tau * Geo.Hash(i, 9)) * Matrix4x4.CreateTranslation(at);
            TownModels.Pigeon(solid);
            solid.At = Matrix4x4.Identity;
        }
    }

    /// An arch of flowers where the pier begins, and troughs along its planks.
    void PierGarden(Node root)
    {
        At(47);
        Vector3 foot = new(Pier.X, Pier.Y, 46.9f);
        Piece("Arch", root, foot, () => Arch(foot));
        foreach (int side in (int[])[-1, 1])
        {
            float x = Pier.X + side * 3.5f;
            Piece("Troughs", root, new(x, Pier.Y, 50), () =>
            {
                for (int i = 0; i < 4; i++) Trough(new(x, Pier.Y, 47.6f + 2.1f * i), i);
            });
        }
    }

    void Arch(Vector3 foot)
    {
        const float half = 2.2f, post = 2.8f;
        foreach (int side in (int[])[-1, 1])
            Paint(Color.White).Box(foot + new Vector3(side * half, post / 2, 0), new(0.16f, post, 0.16f), near ? 0.03f : 0);
        Shine(foot.X, foot.Y + 3.4f, foot.Z - 0.6f, 6, 3.6f, 0.5f);
        if (near)
        {
            const int tufts = 34;
            for (int i = 0; i <= tufts; i++) Tuft(foot + Along(i / (float)tufts), 0.34f, i, 5);
            foreach (int side in (int[])[-1, 1])
                for (int i = 0; i < 7; i++)
                    Tuft(foot + new Vector3(side * half, 0.55f + 0.34f * i, 0), 0.22f + 0.015f * i, i + side + 1, 3);
            return;
        }
        for (int i = 0; i <= 14; i++)
        {
            var at = foot + Along(i / 14f);
            Paint(Vary(bush, 0.2f)).Ball(at, new(0.38f, 0.34f, 0.32f), 0, 0.2f);
            Paint(Bloom(i)).Ball(at + new Vector3(0.08f, 0.16f, -0.24f), new(0.2f), 0);
            Paint(Bloom(i + 4)).Ball(at + new Vector3(0.1f, 0.1f, 0.26f), new(0.2f), 0);
            Paint(Bloom(i + 2)).Ball(at + new Vector3(-0.16f, -0.1f, -0.26f), new(0.16f), 0);
        }

        static Vector3 Along(float t) => new(-half * Cos(PI * t), post + 1.5f * Sin(PI * t), 0);
    }

    static readonly Color bush = new(0.47f, 0.70f, 0.43f);

    /// Leaves all round, with open flowers on them.
    void Tuft(Vector3 middle, float size, int seed, int flowers)
    {
        Color other = Geo.Hash(seed, 1) < 0.5f ? new(0.30f, 0.54f, 0.38f) : new(0.70f, 0.84f, 0.46f);
        Paint(Color.Lerp(bush, other, 0.45f * Geo.Hash(seed, 2))).Ball(middle, new(size, 0.92f * size, 0.9f * size), 1, 0.3f);
        for (int i = 0; i < flowers; i++)
        {
            float turn = Tau * (i + Geo.Hash(seed, 7)) / flowers;
            float up = 1.3f * Geo.Hash(seed * 3 + i, 5) - 0.45f;
            var away = Vector3.Normalize(new(Sin(turn), up, Cos(turn)));
            if (Season == TimeOfYear.Winter) Paint(Bloom(seed + i)).Ball(middle + away * size, new(0.055f));
            else solid.Color(Bloom(seed + i)).Blossom(middle + away * (size * 0.98f), 0.105f + 0.04f * Geo.Hash(i, seed), away);
        }
    }

    void Trough(Vector3 at, int number)
    {
        Paint(new(0.85f, 0.50f, 0.38f)).Box(at + new Vector3(0, 0.3f, 0), new(0.6f, 0.6f, 1.4f), near ? 0.05f : 0);
        if (near)
        {
            Paint(new(0.92f, 0.62f, 0.48f)).Box(at + new Vector3(0, 0.58f, 0), new(0.7f, 0.12f, 1.5f), 0.04f);
            for (int k = 0; k < 5; k++) Tuft(at + new Vector3(0.06f * (k % 2 * 2 - 1), 0.76f, 0.28f * (k - 2)), 0.26f, 7 * number + k, 6);
            return;
        }
        for (int k = 0; k < 3; k++)
            Paint(k == 1 ? bush : Bloom(number + k)).Ball(at + new Vector3(0, 0.75f, 0.42f * (k - 1)), new(0.36f, 0.32f, 0.3f), 0);
    }

    /// In winter the garden has berries.
    Color Bloom(int i) => Season == TimeOfYear.Winter ? berries[i % berries.Length] : blooms[i % blooms.Length];

    /// The tower on its rock gets its light back, and sends it round over the sea.
    void Beacon(Node root)
    {
        At(Lighthouse.Z, 0.4f);
        Vector3 lamp = Lighthouse + new Vector3(0, 8.4f, 0);
        Piece("Lamp", root, lamp, () =>
        {
            Lit(new(1, 0.90f, 0.60f), 1.3f).Lathe(lamp - new Vector3(0, 0.5f, 0), [0.72f, 0, 0.72f, 1], near ? 20 : 8);
            solid.Glow = 0;
            Shine(lamp.X, lamp.Y, lamp.Z - 1.3f, 7.5f, 6.5f, 0.85f);
            ShineOnWater(lamp.X, 80, 98, 1.1f, 0.6f);
        });
        if (Round == null) return;
        Piece("Beam", root, lamp, () =>
        {
            if (near) return;
            (shine.Paint, shine.Glow) = (new(1, 0.90f, 0.62f), 0.55f);
            foreach (int way in (int[])[-1, 1])
            {
                Vector3 lens = lamp + new Vector3(way * -0.5f, 0, 0), end = lamp + new Vector3(way * 46, 0, 0);
                Vector3 half = new(0, 0.5f, 0), spread = new(0, 4.5f, 0);
                shine.Quad(lens - half, lens + half, end + spread, end - spread, Round, new(0.5f, 0, 0.5f, 1));
            }
        }).Add(new Turns { Degrees = 40 });
    }

    /// Down the lane, flags from lamp to lamp take turns with balloons: between them one sees the tram.
    void Festival(Node root)
    {
        const float pair = 11;                                            // metres between every other pair of lamps
        int colour = 0;
        for (float z = 23.5f; z < 40; z += pair)
        {
            At(z);
            Vector3 from = new(LaneLeft + 0.3f, 3.75f, z), to = new(LaneRight - 0.3f, 3.75f, z);
            int first = colour;
            Piece("Flags", root, (from + to) / 2, () => Flags(from, to, first)).Add(new Sways { Degrees = new(9, 0, 0), Seconds = 2.6f });
            colour += 2;
        }
        Piece("Band", root, new(LaneMiddle, 0, 25), Band, used: true);
        for (float z = 18; z < 40; z += pair)
            foreach (float x in (float[])[LaneLeft + 0.3f, LaneRight - 0.3f])
            {
                At(z);
                Vector3 knot = new(x, 3.5f, z - 0.1f);
                int first = colour;
                Piece("Balloons", root, knot, () => Balloons(knot, first)).Add(new Sways { Degrees = new(5, 0, 7), Seconds = 3.7f });
                colour += 3;
            }
    }

    /// Bulbs over the square, from a lamp to the tower.
    void Festoon(Vector3 from, Vector3 to)
    {
        const int bulbs = 9;
        var last = from;
        for (int i = 1; i <= bulbs + 1; i++)
        {
            float t = i / (bulbs + 1f);
            var at = Vector3.Lerp(from, to, t) - new Vector3(0, 3.4f * t * (1 - t), 0);
            if (near) Paint(ShopPaint.Ink).Tube(last, at, 0.014f, 4);
            last = at;
            if (i > bulbs) break;
            var tint = Color.Lerp(lanterns[i % lanterns.Length], new(1, 0.84f, 0.5f), 0.5f);
            if (near) Lit(tint, 1.1f).Ball(at - new Vector3(0, 0.1f, 0), new(0.1f, 0.13f, 0.1f), 2);
            else
            {
                solid.Glow = 1.1f;
                Plate(tint, at.X, at.Y - 0.22f, at.Z, 0.2f, 0.24f);
            }
            solid.Glow = 0;
            Shine(at.X, at.Y - 0.1f, at.Z + 0.1f, 0.7f, 0.7f, 0.32f, tint);
        }
    }

    /// On the square: a drum, a pipe, and whoever can't keep still.
    void Band()
    {
        dice = new(31);
        Confetti(LaneLeft + 0.2f, LaneRight - 0.2f, 22, 33, 0.03f);
        foreach (int end in (int[])[-1, 1])
        {
            Vector3 lamp = new(LaneLeft + 0.3f, 3.75f, end < 0 ? 29 : 34.5f);
            Festoon(lamp, new(Tower.X + 1.3f, 5.2f + 0.2f * end, Tower.Z + 1.2f * end));
        }
        if (!near) return;
        Confetti(-10, -3.2f, 36, 42, 0.045f);
        Drummer(new(-9.2f, 0, 39.4f));                                    // clear of the tram
        Piper(new(-9.9f, 0, 38.8f));
        Dancers();
    }

    void Confetti(float x0, float x1, float z0, float z1, float y)
    {
        Vector3 side = new(0.07f, 0, 0.03f), along = new(-0.04f, 0, 0.09f);
        for (int i = 0; i < 60; i++)
        {
            Vector3 at = new(dice.Range(x0, x1), y, dice.Range(z0, z1));
            Paint(lanterns[i % lanterns.Length]).Poly(Vector3.UnitY, [at - side, at + along, at + side, at - along]);
        }
    }

    void Drummer(Vector3 at)
    {
        float yaw = ToCamera(at);
        Somebody(at, yaw, drummer, TownFolk.Stands with { Left = new(-0.3f, 0.8f, 0.3f), Right = new(0.36f, 0.72f, 0.26f), Leans = -6 });
        var drum = at + Vector3.Transform(new(0, 0.58f, 0.33f), Maths.Euler(0, yaw, 0));
        solid.At = Matrix4x4.CreateRotationZ(PI / 2) * Matrix4x4.CreateRotationY(yaw * PI / 180) * Matrix4x4.CreateTranslation(drum);
        Paint(coral).Lathe(new(0, -0.16f, 0), [0.27f, 0, 0.27f, 0.32f], 18);
        Paint(new(1, 0.95f, 0.86f)).Lathe(new(0, -0.17f, 0), [0, 0, 0.25f, 0, 0.28f, 0.02f], 18);
        solid.Lathe(new(0, 0.15f, 0), [0.28f, 0, 0.25f, 0.02f, 0, 0.02f], 18);
        solid.At = Matrix4x4.Identity;
    }

    void Piper(Vector3 at)
    {
        var plays = TownFolk.Stands with { Left = new(-0.05f, 0.82f, 0.36f), Right = new(0.06f, 0.72f, 0.44f), Nods = -6 };
        Somebody(at, ToCamera(at), sailorBoy, plays);
        var turn = Maths.Euler(0, ToCamera(at), 0);
        Vector3 mouth = at + Vector3.Transform(new(0, 0.9f, 0.25f), turn), bell = at + Vector3.Transform(new(0.03f, 0.62f, 0.62f), turn);
        Paint(Gold).Tube(mouth, bell, 0.025f, 8, 0.07f);
    }

    /// Hand in hand.
    void Dancers()
    {
        for (int i = 0; i < dancers.Length; i++)
        {
            Vector3 at = new(-5.1f - 0.78f * i, 0, 39.8f - 0.3f * Sin(PI * i / (dancers.Length - 1)));
            Somebody(at, ToCamera(at), dancers[i], TownFolk.Stands with
            {
                Left = new(-0.36f, 0.86f, 0.04f), Right = new(0.36f, 0.86f, 0.04f),
                LeftFoot = dancers[i].Skirt ? new(-0.08f, 0, 0) : new(-0.08f, 0.12f, 0.16f), Leans = -4, Turns = 10 * (i % 2 * 2 - 1),
            });
        }
    }

    /// Degrees, towards who takes the festival's picture.
    static float ToCamera(Vector3 at)
    {
        var eye = Postcard.Shots["street_festival"].Eye;
        return Atan2(eye.X - at.X, eye.Z - at.Z) * 180 / PI;
    }

    static readonly TownFolk.Look drummer = new("FFFDF7", "4A4250", "3A2A2C", "D9A27C") { Hat = Headwear.Wool, HatPaint = "E4574A" };
    static readonly TownFolk.Look sailorBoy = new("3F9C9A", "8C5A3C", "6B4A3A");

    static readonly TownFolk.Look[] dancers =
    [
        new("F46F5E", "C8506E", "4A2E2A") { Locks = Locks.Bob, Skirt = true },
        new("FFC94F", "3F7FC8", "3C2A28", "D9A27C"),
        new("A98AE8", "7A5FB0", "B3875A") { Locks = Locks.Tails, Skirt = true, Size = 0.78f },
        new("6DD19C", "596685", "E6E4E0") { Hat = Headwear.Cap, HatPaint = "8C5A3C" },
        new("F7A3B5", "C8506E", "3C2A28", "E3B08C") { Locks = Locks.Bun, Skirt = true },
    ];

    void Flags(Vector3 from, Vector3 to, int colour)
    {
        const int flags = 7;
        var last = from;
        for (int i = 1; i <= flags; i++)
        {
            float t = i / (float)flags;
            var at = Vector3.Lerp(from, to, t) - new Vector3(0, 1.8f * t * (1 - t), 0);
            Paint(ShopPaint.Ink).Tube(last, at, 0.02f, 3);
            Paint(lanterns[(i + colour) % lanterns.Length]).Poly(-Vector3.UnitZ, [last, at, (last + at) / 2 - new Vector3(0, 0.55f, 0)]);
            last = at;
        }
    }

    void Balloons(Vector3 knot, int colour)
    {
        float inwards = 0.3f * Sign(LaneMiddle - knot.X);                 // free of the roofs
        for (int i = 0; i < 3; i++)
        {
            var at = knot + new Vector3((i - 1) * 0.56f + inwards, 1.5f + i % 2 * 0.62f, -0.2f);
            var paint = lanterns[((colour + i) * 3 + i) % lanterns.Length];
            Lit(paint, 0.4f).Ball(at, new(0.34f, 0.42f, 0.34f), near ? 3 : 2);      // over the lamps
            if (near)
            {
                solid.Tube(at - new Vector3(0, 0.4f, 0), at - new Vector3(0, 0.5f, 0), 0.02f, 6, 0.055f);
                var gleam = at + new Vector3(-0.13f, 0.17f, -0.255f);
                Paint(Pale(paint, 0.7f)).Ball(gleam, new(0.05f, 0.085f, 0.03f), 1, 0, Maths.Euler(30, 25, 20));
            }
            solid.Glow = 0;
            Paint(ShopPaint.Ink).Tube(knot, at - new Vector3(0, 0.4f, 0), 0.014f, 3);
        }
    }
}

/// Paints a piece a frame, before any of them has grown.
sealed class Builds : Component
{
    public required Queue<Action> Pieces;

    protected override void Step()
    {
        if (Pieces.TryDequeue(out var paint)) paint();
    }
}

/// Goes round and round.
sealed class Turns : Component
{
    public float Degrees;                                                 // a second

    protected override void Step() => Node.LocalRotation = Maths.Euler(0, Degrees * Time.Now % 360, 0);
}

/// Water that leaps from the upper bowl and falls in a ring of arcs into the basin, all in one draw.
sealed class FountainWater : Component
{
    const int Jets = 9;                                                   // eight in the ring, and one in its middle
    const int Drops = 14 * Jets;
    const float Flight = 1.7f;                                            // seconds
    const float High = 1.5f;                                              // metres over the bowl
    const float Wide = 2.2f;                                              // metres from its middle
    const float Fall = 3.3f;                                              // metres down to the basin
    const float Long = 0.5f;                                              // metres, a drop
    const float Thick = 0.13f;                                            // metres, a drop

    [Fresh] SpriteBatch? water;
    [Fresh] Vector3 from;

    public static void Create(Node parent, MarketCatalog catalog, Vector3 from)
    {
        if (SpriteBatch.Create("Water", parent, catalog.Puff, Drops, 3) is not { } batch) return;
        parent.Add(new FountainWater { water = batch, from = Vector3.Transform(from, parent.ToLocal) });
    }

    protected override void Step()
    {
        if (!water.Alive) return;
        for (int i = 0; i < Drops; i++)
        {
            int jet = i % Jets;
            bool middle = jet == 0;
            float age = (Time.Now / Flight + i / Jets / (float)(Drops / Jets) + jet * 0.037f) % 1;
            float leap = (middle ? 1.5f : 1) * High * (0.9f + 0.1f * MathF.Sin(Time.Now * 1.1f + jet));
            float fall = middle ? 0 : Fall;
            float off = middle ? 0 : Wide * age;
            var (sin, cos) = MathF.SinCos((jet + 0.5f) * MathF.Tau / (Jets - 1));
            Vector3 at = new(cos * off, 4 * leap * age * (1 - age) - fall * age, sin * off);
            Vector2 way = Vector2.Normalize(new(middle ? 0.001f : Wide * cos, 4 * leap * (1 - 2 * age) - fall));
            // drawn out along its way
            water.Place(i, from + at, Thick * new Vector3(way.Y, -way.X, 0), Long * new Vector3(way, 0), new(0.93f, 0.98f, 1, 0.9f));
        }
        water.Apply();
    }
}
