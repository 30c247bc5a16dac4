using static System.MathF;

namespace Pennyway;

/// What the shop gives its town. Each piece is tall enough to be seen over the roofs.
sealed class TownGifts(Node parent, Surface skin, Surface? round, TimeOfYear season) : TownPainter(parent, skin, round, season)
{
    static readonly Color[] berries = [new(0.90f, 0.26f, 0.28f), new(1, 0.82f, 0.42f), new(0.78f, 0.18f, 0.26f)];

    const float GrowsFrom = 0.75f, GrowsFor = 1;                          // seconds until the first piece, and from there until the last

    readonly List<Node> parts = [];                                       // of the project being built

    /// The model below the town's node, or null for a project that it doesn't know. `grows`: its pieces come out of the ground one after the other.
    public Node? Build(string id, MarketCatalog catalog, bool grows)
    {
        Action<Node>? build = id switch
        {
            "promenade_lights" => PromenadeLights, "playground" => Playground, "fountain_jets" => root => Fountain(root, catalog), "pier_garden" => PierGarden, "lighthouse" => Beacon, "street_festival" => Festival, _ => null,
        };
        if (build == null) return null;
        var root = new Node("Project_" + id, Parent);
        dice = new(id.Length);
        parts.Clear();
        build(root);
        if (grows) for (int i = 0; i < parts.Count; i++) Grow(parts[i], i / (float)parts.Count);
        return root;
    }

    /// `turn`: 0 the first, towards 1 the last.
    static void Grow(Node part, float turn)
    {
        part.Scale = default;
        part.ScaleTo(1, 0.7f).Ease(Ease.OutBack).Delay(GrowsFrom + GrowsFor * turn).Real().With(part);
    }

    /// Takes what was painted since the last piece; it grows from `foot` and swings around it. `used`: no snow stays on it.
    Node Piece(string name, Node root, Vector3 foot, bool used = false)
    {
        var piece = new Node(name, root) { Position = foot };
        Dress(solid, everybody, used).Bake(name, piece);
        if (shine.TriangleCount > 0) shine.Bake(name + "Lights", piece).Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.15f });
        parts.Add(piece);
        return piece;
    }

    /// Coloured lanterns from lamp to lamp, and their light on the water.
    void PromenadeLights(Node root)
    {
        const int bulbs = 6;
        const float span = 7, high = 5.4f, sag = 1.1f, z = 45.8f;
        At(z);
        int colour = 0;
        foreach (float[] side in (float[][])[[-37, -30, -23, -16], [12, 19, 26, 33]])
        {
            foreach (float pole in (float[])[.. side, side[^1] + span]) Paint(new(0.25f, 0.36f, 0.40f)).Tube(new(pole, 3.4f, z), new(pole, high + 0.1f, z), 0.05f, 3);
            foreach (float x in side)
            {
                Vector3 last = new(x, high, z);
                for (int i = 1; i <= bulbs + 1; i++)
                {
                    float t = i / (bulbs + 1f);
                    Vector3 at = new(x + span * t, high - sag * 4 * t * (1 - t), z);
                    Paint(ShopPaint.Ink).Tube(last, at, 0.02f, 3);
                    last = at;
                    if (i > bulbs) break;
                    var tint = lanterns[colour++ % lanterns.Length];
                    Lit(tint, 1).Ball(at - new Vector3(0, 0.32f, 0), new(0.25f, 0.32f, 0.25f), 0);
                    solid.Glow = 0;
                    Shine(at.X, at.Y - 0.32f, z - 0.4f, 1.5f, 1.5f, 0.55f, tint);
                    if (i % 2 == 0) Shine(at.X, Water + 0.8f, 49 + i, 0.8f, 3, 0.5f, tint);
                }
            }
            Piece("Lanterns", root, new(side[0] + 2 * span, 0, z));
        }
    }

    /// Swing, slide and sandpit, and two kites that every child in town wants to hold.
    void Playground(Node root)
    {
        Color coral = new(0.95f, 0.45f, 0.38f), teal = new(0.30f, 0.64f, 0.64f), sand = new(0.98f, 0.88f, 0.62f);
        At(Park.Z);
        var shade = Season == TimeOfYear.Winter ? new Color(0.74f, 0.80f, 0.90f) : Season == TimeOfYear.Autumn ? new(0.60f, 0.66f, 0.40f) : new(0.50f, 0.69f, 0.42f);
        foreach (var (x, z, wide, deep) in ((float, float, float, float)[])[(3, 2.2f, 1.5f, 0.8f), (-2.8f, 2.9f, 0.75f, 1.9f), (-3, -2.8f, 1.75f, 1.75f)])
        {
            Span<Vector3> rim = stackalloc Vector3[16];
            for (int i = 0; i < rim.Length; i++) rim[i] = Park + new Vector3(x + wide * Cos(i * PI / 8), 0.035f, z + deep * Sin(i * PI / 8));
            Paint(shade).Poly(Vector3.UnitY, rim);
        }
        Piece("Shade", root, Park, used: true);

        Vector3 swing = Park + new Vector3(3, 0, 2.2f), slide = Park + new Vector3(-2.8f, 0, 2.6f), pit = Park + new Vector3(-3, 0, -2.8f);
        foreach (float x in (float[])[-1.3f, 1.3f]) foreach (float z in (float[])[-0.7f, 0.7f]) Paint(coral).Tube(swing + new Vector3(x, 0, z), swing + new Vector3(x, 2.6f, 0), 0.08f, 5);
        Paint(teal).Tube(swing + new Vector3(-1.4f, 2.6f, 0), swing + new Vector3(1.4f, 2.6f, 0), 0.08f, 5);
        Piece("SwingFrame", root, swing);

        Vector3 bar = swing + new Vector3(0, 2.6f, 0);
        foreach (float x in (float[])[-0.3f, 0.3f]) Paint(ShopPaint.Ink).Box(bar.X + x, bar.Y - 1, bar.Z, 0.04f, 2, 0.04f);
        Paint(Gold).Box(bar.X, bar.Y - 2, bar.Z, 0.8f, 0.08f, 0.36f);
        Paint(new(0.50f, 0.74f, 0.96f)).Lathe(bar - new Vector3(0, 1.96f, 0), [0.24f, 0, 0.2f, 0.6f, 0, 0.7f], 6);
        Vector3 head = bar - new Vector3(0, 1.12f, 0);
        Paint(new(0.96f, 0.80f, 0.68f)).Ball(head, new(0.21f), 2);
        Paint(new(0.42f, 0.28f, 0.24f)).Ball(head + new Vector3(0, 0.05f, -0.05f), new(0.225f, 0.2f, 0.2f), 2);
        foreach (int side in (int[])[-1, 1])
        {
            solid.Ball(head + new Vector3(side * 0.2f, 0.1f, -0.06f), new(0.09f), 1);
            Paint(ShopPaint.Ink).Ball(head + new Vector3(side * 0.075f, -0.01f, 0.195f), new(0.022f, 0.032f, 0.015f), 1);      // looks out to sea
            Paint(new(0.42f, 0.28f, 0.24f));
        }
        Piece("Swing", root, bar).Add(new Sways { Degrees = new(22, 0, 0), Seconds = 2.9f });

        foreach (float x in (float[])[-0.45f, 0.45f])                      // down towards the sea, from where its picture is taken
        {
            Paint(teal).Tube(slide + new Vector3(x, 0, -1.2f), slide + new Vector3(x, 2.7f, -1), 0.07f, 4);
            Paint(coral).Tube(slide + new Vector3(x, 2.15f, -0.4f), slide + new Vector3(x, 0.25f, 1.9f), 0.08f, 4);
        }
        for (int i = 1; i < 5; i++) Paint(teal).Box(slide + new Vector3(0, 0.42f * i, -1.16f), new Vector3(0.9f, 0.07f, 0.07f));
        Paint(coral).Box(slide + new Vector3(0, 2, -0.7f), new(0.98f, 0.1f, 0.7f));
        Paint(Gold).Poly(new(0, 1, 1), [slide + new Vector3(-0.45f, 2.02f, -0.4f), slide + new Vector3(0.45f, 2.02f, -0.4f), slide + new Vector3(0.45f, 0.12f, 1.9f), slide + new Vector3(-0.45f, 0.12f, 1.9f)]);
        Piece("Slide", root, slide, used: true);

        Paint(Wood).Box(pit + new Vector3(0, 0.14f, 0), new(2.9f, 0.28f, 2.9f));
        Paint(sand).Box(pit + new Vector3(0, 0.2f, 0), new(2.6f, 0.26f, 2.6f));
        Paint(coral).Lathe(pit + new Vector3(0.5f, 0.33f, -0.3f), [0.16f, 0, 0.22f, 0.32f, 0, 0.3f], 6);
        Piece("Sandpit", root, pit);

        foreach (var (x, high, paint, tail) in ((float, float, int, int)[])[(-1.2f, 8.4f, 0, 1), (1.8f, 7, 3, 4)])
        {
            Vector3 hand = Park + new Vector3(2.6f * x, 0.9f, -4.2f), kite = Park + new Vector3(0, 0.9f + high, 1);
            Paint(Color.White).Tube(hand, kite, 0.015f, 3);
            foreach (int side in (int[])[-1, 1])
                Paint(side < 0 ? lanterns[paint] : Pale(lanterns[paint], 0.35f)).Poly(-Vector3.UnitZ, [kite + new Vector3(0, 1, 0), kite + new Vector3(side * 0.75f, 0.2f, 0), kite + new Vector3(0, -1.1f, 0)]);
            for (int i = 0; i < 4; i++)
            {
                var bow = kite + new Vector3(0.2f * Sin(i * 1.7f), -1.5f - 0.5f * i, 0);
                Paint(lanterns[(tail + i) % lanterns.Length]).Poly(-Vector3.UnitZ, [bow + new Vector3(-0.24f, 0.14f, 0), bow + new Vector3(0.24f, -0.14f, 0), bow + new Vector3(0.24f, 0.14f, 0), bow + new Vector3(-0.24f, -0.14f, 0)]);
            }
            Piece("Kite", root, hand).Add(new Sways { Degrees = new(2, 0, 6), Seconds = 5.2f + x });
        }
    }

    /// A basin beside the clock tower, with two bowls over it: tall enough to be seen over the roofs.
    void Fountain(Node root, MarketCatalog catalog)
    {
        const float rim = 2.7f;
        Vector3 at = new(-7.7f, 0, 36);
        Color water = new(0.42f, 0.76f, 0.90f);
        At(at.Z);
        Paint(Stone).Lathe(at, [rim, 0, rim + 0.1f, 0.6f, rim - 0.2f, 0.65f, rim - 0.25f, 0.4f], 16);
        Paint(water).Lathe(at + new Vector3(0, 0.42f, 0), [rim - 0.22f, 0, 0, 0.02f], 16);
        Paint(Stone).Lathe(at, [0.6f, 0.4f, 0.3f, 0.8f, 0.3f, 1.9f, 1.5f, 2.3f, 1.55f, 2.5f, 1.4f, 2.5f], 12);
        Paint(water).Lathe(at + new Vector3(0, 2.44f, 0), [1.42f, 0, 0, 0.02f], 12);
        Paint(Stone).Lathe(at, [0.3f, 2.4f, 0.2f, 3.3f, 0.75f, 3.6f, 0.8f, 3.75f, 0, 3.7f], 10);
        Shine(at.X, 3.4f, at.Z - 1.4f, 7, 6, 0.4f, new(0.6f, 0.85f, 1));
        var basin = Piece("Fountain", root, at);
        FountainWater.Create(basin, catalog, at + new Vector3(0, 3.75f, 0));
    }

    /// An arch of flowers where the pier begins, and troughs along its planks.
    void PierGarden(Node root)
    {
        At(47);
        const float half = 2.2f, post = 2.8f;
        Vector3 foot = new(Pier.X, Pier.Y, 46.9f);
        foreach (int side in (int[])[-1, 1]) Paint(Color.White).Box(foot + new Vector3(side * half, post / 2, 0), new(0.16f, post, 0.16f));
        for (int i = 0; i <= 14; i++)
        {
            float turn = PI * i / 14;
            var at = foot + new Vector3(-half * Cos(turn), post + 1.5f * Sin(turn), 0);
            Paint(Vary(new(0.47f, 0.70f, 0.43f), 0.2f)).Ball(at, new(0.38f, 0.34f, 0.32f), 0, 0.2f);
            Paint(Bloom(i)).Ball(at + new Vector3(0.08f, 0.16f, -0.24f), new(0.2f), 0);
            Paint(Bloom(i + 4)).Ball(at + new Vector3(0.1f, 0.1f, 0.26f), new(0.2f), 0);
            Paint(Bloom(i + 2)).Ball(at + new Vector3(-0.16f, -0.1f, -0.26f), new(0.16f), 0);
        }
        Shine(foot.X, foot.Y + 3.4f, foot.Z - 0.6f, 6, 3.6f, 0.5f);
        Piece("Arch", root, foot);
        foreach (int side in (int[])[-1, 1])
        {
            for (int i = 0; i < 4; i++)
            {
                Vector3 at = new(Pier.X + side * 3.5f, Pier.Y, 47.6f + 2.1f * i);
                Paint(new(0.85f, 0.50f, 0.38f)).Box(at + new Vector3(0, 0.3f, 0), new(0.6f, 0.6f, 1.4f));
                for (int k = 0; k < 3; k++) Paint(k == 1 ? new(0.47f, 0.70f, 0.43f) : Bloom(i + k)).Ball(at + new Vector3(0, 0.75f, 0.42f * (k - 1)), new(0.36f, 0.32f, 0.3f), 0);
            }
            Piece("Troughs", root, new(Pier.X + side * 3.5f, Pier.Y, 50));
        }
    }

    /// In winter the garden has berries.
    Color Bloom(int i) => Season == TimeOfYear.Winter ? berries[i % berries.Length] : blooms[i % blooms.Length];

    /// The tower on its rock gets its light back, and sends it round over the sea.
    void Beacon(Node root)
    {
        At(Lighthouse.Z, 0.4f);
        Vector3 lamp = Lighthouse + new Vector3(0, 8.4f, 0);
        Lit(new(1, 0.90f, 0.60f), 1.3f).Lathe(lamp - new Vector3(0, 0.5f, 0), [0.72f, 0, 0.72f, 1], 8);
        solid.Glow = 0;
        Shine(lamp.X, lamp.Y, lamp.Z - 1.3f, 7.5f, 6.5f, 0.85f);
        ShineOnWater(lamp.X, 80, 98, 1.1f, 0.6f);
        Piece("Lamp", root, lamp);
        if (Round == null) return;
        (shine.Paint, shine.Glow) = (new(1, 0.90f, 0.62f), 0.55f);
        foreach (int way in (int[])[-1, 1])
            shine.Quad(lamp + new Vector3(way * -0.5f, -0.5f, 0), lamp + new Vector3(way * -0.5f, 0.5f, 0), lamp + new Vector3(way * 46, 4.5f, 0), lamp + new Vector3(way * 46, -4.5f, 0), Round, new(0.5f, 0, 0.5f, 1));
        Piece("Beam", root, lamp).Add(new Turns { Degrees = 40 });
    }

    /// A streak of light towards the town.
    void ShineOnWater(float x, float near, float far, float half, float strength)
    {
        if (Round == null) return;
        (shine.Paint, shine.Glow) = (Lamplight, strength);
        shine.Quad(new(x - half, Water + 0.06f, near), new(x - half, Water + 0.06f, far), new(x + half, Water + 0.06f, far), new(x + half, Water + 0.06f, near), Round, new(0, 0, 1, 1));
    }

    /// Down the lane, flags from lamp to lamp take turns with balloons: between them one sees the tram.
    void Festival(Node root)
    {
        const int flags = 7;
        const float pair = 11;                                            // metres between every other pair of lamps
        int colour = 0;
        for (float z = 23.5f; z < 40; z += pair)
        {
            At(z);
            Vector3 from = new(LaneLeft + 0.3f, 3.75f, z), to = new(LaneRight - 0.3f, 3.75f, z), last = from;
            for (int i = 1; i <= flags; i++)
            {
                float t = i / (float)flags;
                var at = Vector3.Lerp(from, to, t) - new Vector3(0, 1.8f * t * (1 - t), 0);
                Paint(ShopPaint.Ink).Tube(last, at, 0.02f, 3);
                Paint(lanterns[(i + colour) % lanterns.Length]).Poly(-Vector3.UnitZ, [last, at, (last + at) / 2 - new Vector3(0, 0.55f, 0)]);
                last = at;
            }
            colour += 2;
            Piece("Flags", root, (from + to) / 2).Add(new Sways { Degrees = new(9, 0, 0), Seconds = 2.6f });
        }
        for (float z = 18; z < 40; z += pair) foreach (float x in (float[])[LaneLeft + 0.3f, LaneRight - 0.3f])
        {
            At(z);
            Vector3 knot = new(x, 3.5f, z - 0.1f);
            float inwards = 0.3f * Sign(LaneMiddle - x);                  // free of the roofs
            for (int i = 0; i < 3; i++)
            {
                var at = knot + new Vector3((i - 1) * 0.56f + inwards, 1.5f + i % 2 * 0.62f, -0.2f);
                Paint(lanterns[(colour++ * 3 + i) % lanterns.Length]).Ball(at, new(0.34f, 0.42f, 0.34f), 2);
                Paint(ShopPaint.Ink).Tube(knot, at - new Vector3(0, 0.4f, 0), 0.014f, 3);
            }
            Piece("Balloons", root, knot).Add(new Sways { Degrees = new(5, 0, 7), Seconds = 3.7f });
        }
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
    const int Jets = 9, Drops = 14 * Jets;
    const float Flight = 1.7f, High = 1.5f, Wide = 2.2f, Fall = 3.3f, Long = 0.5f, Thick = 0.13f;        // seconds, metres

    [Fresh] SpriteBatch? water;
    [Fresh] Vector3 from;

    public static void Create(Node parent, MarketCatalog catalog, Vector3 from)
    {
        if (SpriteBatch.Create("Water", parent, catalog.Puff, Drops, 3) is { } batch) parent.Add(new FountainWater { water = batch, from = Vector3.Transform(from, parent.ToLocal) });
    }

    protected override void Step()
    {
        if (!water.Alive) return;
        for (int i = 0; i < Drops; i++)
        {
            bool middle = i % Jets == 0;
            float age = (Time.Now / Flight + i / Jets / (float)(Drops / Jets) + i % Jets * 0.037f) % 1, leap = (middle ? 1.5f : 1) * High * (0.9f + 0.1f * MathF.Sin(Time.Now * 1.1f + i % Jets)), fall = middle ? 0 : Fall;
            var (sin, cos) = MathF.SinCos((i % Jets + 0.5f) * MathF.Tau / (Jets - 1));
            float off = middle ? 0 : Wide * age;
            Vector2 way = Vector2.Normalize(new(middle ? 0.001f : Wide * cos, 4 * leap * (1 - 2 * age) - fall));       // each drop is drawn out along its way
            water.Place(i, from + new Vector3(cos * off, 4 * leap * age * (1 - age) - fall * age, sin * off), Thick * new Vector3(way.Y, -way.X, 0), Long * new Vector3(way, 0), new(0.93f, 0.98f, 1, 0.9f));
        }
        water.Apply();
    }
}
