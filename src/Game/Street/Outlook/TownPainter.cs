namespace Pennyway;

/// <summary>The town's places and paints, and the brushes for whatever is built there.</summary>
public abstract class TownPainter(Node parent, Surface skin, Surface? round, TimeOfYear season)
{
    /// <summary>Z where the land ends.</summary>
    public const float QuayZ = 46.5f;
    /// <summary>The height of the sea.</summary>
    public const float SeaLevel = -0.6f;
    public const float LaneLeft = -4.6f;
    public const float LaneRight = -0.4f;
    public const float LaneMiddle = (LaneLeft + LaneRight) / 2;
    /// <summary>How strongly the sea shines, and what lies on it: it keeps the last light.</summary>
    protected const float Gleam = 1;
    /// <summary>The length in metres of a piece that is drawn or left out as one.</summary>
    protected const float PieceLength = 30;

    internal static readonly Color Gold = new(1, 0.80f, 0.36f);
    internal static readonly Color Wood = new(0.66f, 0.46f, 0.34f);
    protected static readonly Color Air = new(0.80f, 0.86f, 0.93f);
    protected static readonly Color Stone = new(0.98f, 0.92f, 0.82f);
    protected static readonly Color Lead = new(0.50f, 0.72f, 0.84f);
    protected static readonly Color Pane = new(0.42f, 0.56f, 0.68f);
    protected static readonly Color Lamplight = new(1, 0.6f, 0.12f);
    protected static readonly Color Bulb = new(1, 0.90f, 0.62f);
    protected static readonly Color White = new(0.95f, 0.98f, 1);
    protected static readonly Color[] Tiles =
        [new(0.90f, 0.54f, 0.42f), new(0.94f, 0.62f, 0.47f), new(0.84f, 0.48f, 0.41f), new(0.95f, 0.68f, 0.52f)];
    protected static readonly Color[] Blooms = Neighbourhood.Blooms;

    // Eyes behind the windows of each storey, and where postcards are taken from: some look out to sea, some back at the town.
    protected static readonly Vector3[] Landward =
        [.. Postcard.Shots.Values.Where(static shot => shot.Eye.Z > shot.At.Z).Select(static shot => shot.Eye)];
    protected static readonly Vector3[] Seaward =
    [
        new(-7, 5.5f, -2), new(4, 5.5f, -2), new(20, 5.5f, -2), new(-7, 13, -2), new(4, 13, -2), new(20, 13, -2),
        .. Postcard.Shots.Values.Select(shot => shot.Eye).Except(Landward),
    ];
    protected static readonly Vector3[] Everybody = [.. Seaward, .. Landward];

    /// <summary>Where the clock tower's foot is.</summary>
    public static readonly Vector3 Tower = new(-11.5f, 0, 33);
    /// <summary>The middle of the park's lawn.</summary>
    public static readonly Vector3 Park = new(25.5f, 0, 33.2f);
    /// <summary>Where the pier's shelter stands.</summary>
    public static readonly Vector3 Pier = new(-0.5f, 0.12f, 51);
    /// <summary>Where the lighthouse stands; the lane points to it.</summary>
    public static readonly Vector3 Lighthouse = new(2.3f, SeaLevel, 100);

    /// <summary>The x where the promenade's lanterns are celebrated:
    /// between two lamps, under the middle of their string, and without a tree.</summary>
    public const float LanternsX = -19.5f;

    // Two more places on the promenade without a tree, so that the square's fountain is seen from the water.
    protected const float FountainX = -5.5f;
    protected const float BesideFountainX = -12.5f;

    /// <summary>The x of each of the promenade's lamps; none where the pier begins.</summary>
    protected static IEnumerable<float> PromenadeLamps
    {
        get
        {
            for (float x = -51; x < 60; x += 7) if (x is < -3 or > 8) yield return x;
        }
    }

    /// <summary>The colours of the town's walls: the pale ones of the street's.</summary>
    protected static readonly Color[] Walls = Neighbourhood.Walls[..10];
    protected static readonly Color[] Shutters =
        [new(0.42f, 0.62f, 0.48f), new(0.42f, 0.58f, 0.76f), new(0.34f, 0.60f, 0.60f), new(0.58f, 0.42f, 0.33f), new(0.86f, 0.50f, 0.45f)];
    protected static readonly Color[] Lanterns =
        [new(0.98f, 0.45f, 0.42f), new(1, 0.80f, 0.34f), new(0.50f, 0.84f, 0.66f), new(0.52f, 0.72f, 0.98f), new(0.86f, 0.60f, 0.96f)];

    // Metres that count as the height of what has a plain twin: of things in town, and out at sea.
    protected const float HeightInTown = 0.42f;
    protected const float HeightAtSea = 1.3f;

    /// <summary>The name of parts that only postcards and photographs come near enough to see.</summary>
    public const string OnFilm = "OnFilm";

    static readonly Material soft = new("TownShade", Look.Shade);

    protected readonly Geo solid = new() { Skin = skin }, shine = new(), shade = new() { Skin = new(soft) };
    protected float haze;
    /// <summary>Landmarks that are painted one a frame.</summary>
    protected Queue<Action>? later;
    /// <summary>Whether what is painted now is for postcards and photographs.</summary>
    protected bool near;
    readonly List<(Vector3 Foot, float Size, Color Leaf)> crowns = [];
    readonly List<Action> people = [];                                    // of the landmark being painted
    protected Dice dice = new(0);

    protected Node Parent => parent;
    protected Surface Skin => solid.Skin!;
    /// <summary>The surface of lights; without it nothing shines.</summary>
    public Surface? Round => round;
    protected TimeOfYear Season => season;

    protected static bool Seen(Vector3[] eyes, Vector3 middle, Vector3 facing)
    {
        foreach (var eye in eyes) if (Vector3.Dot(facing, eye - middle) > 0) return true;
        return false;
    }

    /// <summary>Leaves out what none of these eyes can see, and lets it snow on the rest.</summary>
    protected Geo Dress(Geo geo, Vector3[] eyes, bool dry = false)
    {
        geo.Keep((middle, facing, _) => Seen(eyes, middle, facing));
        if (Season == TimeOfYear.Winter && !dry) Snow(geo);
        return geo;
    }

    /// <summary>Paints a landmark: what the window shows from afar, and postcards and photographs from near.
    /// `paint` runs for either, and `near` tells which. `height` decides which one is drawn; `used`: no snow stays on it.</summary>
    protected Node Landmark(string name, Node root, Vector3 foot, Action paint, float height = HeightInTown, bool used = false)
    {
        var node = new Node(name, root) { Position = foot };
        var (air, toLocal) = (haze, node.ToLocal);                        // as it is now: soon it grows or sways
        if (later != null) later.Enqueue(Bake);
        else Bake();
        return node;

        void Bake()
        {
            if (!node.Alive) return;
            haze = air;
            paint();
            var far = Dress(solid, Everybody, used).BuildMesh(name + " far", toLocal, out _);
            shade.Keep(static (_, _, _) => false);                        // once is enough
            near = true;
            paint();
            if (Season == TimeOfYear.Winter && !used) Snow(solid);
            foreach (var somebody in people) somebody();
            people.Clear();
            near = false;
            var mesh = Show(solid, name).Get<MeshRenderer>()!.Mesh!;
            (mesh.FarMesh, mesh.TwinHeight) = (far, height);
            if (shade.TriangleCount > 0) Show(shade, OnFilm);
            if (shine.TriangleCount > 0) Show(shine, name + "Lights").Add(new ShinesBy { Source = ShinesBy.Kind.Town, From = 0.15f });
        }

        Node Show(Geo painted, string part)
        {
            var mesh = painted.BuildMesh(part, toLocal, out var materials);
            var holder = Geo.Holder(part, node, mesh, materials);
            holder.Add(new MeshOwner { Mesh = mesh });
            return holder;
        }
    }

    public static void Snow(Geo geo)
    {
        geo.Wither();
        geo.Tinge(static (at, facing, color) => at.Y < SeaLevel + 0.2f ? color : Frost.UnderSnow(facing, color));
    }

    /// <summary>A window's glow: it says not how bright the window is, but when somebody lights it.</summary>
    protected static float WindowLight(float x, float y) => Lighting.Window(Geo.Hash(x, y));

    // Brushes ----------------------------------------------------------------------------------------------------------

    /// <summary>Sets the air for what is painted next: as thick as between the window and what stands `z` metres away.</summary>
    protected void SetAir(float z, float share = 1) => haze = share * 0.35f * Math.Clamp((z - 22) / 130, 0, 1);

    protected Geo Paint(Color color)
    {
        solid.Paint = Color.Lerp(color, Air, haze);
        return solid;
    }

    /// <summary>A paint that gives light of its own in the evening.</summary>
    protected Geo Lit(Color color, float strength)
    {
        solid.Glow = strength;
        return Paint(color);
    }

    protected static Color Dark(Color color, float by) => Color.Lerp(color, ShopPaint.Ink, by);
    protected static Color Pale(Color color, float by) => Color.Lerp(color, Color.White, by);
    protected Color Vary(Color color, float by) =>
        Color.Lerp(color, dice.Value() < 0.5f ? ShopPaint.Ink : Color.White, by * dice.Value());

    /// <summary>An upright plate that looks at the shop; `x` is its middle, `y` its foot.</summary>
    protected void Plate(Color color, float x, float y, float z, float width, float height) =>
        Upright(color, -Vector3.UnitZ, x, y, z, width, height);

    protected void Upright(Color color, Vector3 facing, float x, float y, float z, float width, float height)
    {
        float left = x - width / 2, right = x + width / 2;
        Paint(color).Poly(facing, [new(left, y, z), new(left, y + height, z), new(right, y + height, z), new(right, y, z)]);
    }

    /// <summary>Paints something flat on the ground, in pieces, because the air is worked out at the corners.</summary>
    protected void Ground(Color color, float x0, float x1, float z0, float z1, float y, float piece = 30)
    {
        Paint(color);
        for (float x = x0; x < x1 - 0.01f; x += piece)
        {
            float end = MathF.Min(x + piece, x1);
            solid.Poly(Vector3.UnitY, [new(x, y, z0), new(x, y, z1), new(end, y, z1), new(end, y, z0)]);
        }
    }

    /// <summary>A block that stands on `y`, around `x` and `z`.</summary>
    protected void Block(Color color, float x, float y, float z, float width, float height, float depth) =>
        Paint(color).Box(x, y + height / 2, z, width, height, depth);

    protected void Shine(float x, float y, float z, float width, float height, float strength, Color? tint = null)
    {
        if (Round == null || near) return;
        bool window = strength >= Lighting.FirstWindow;                   // which says when it is lit, not how strongly
        (shine.Paint, shine.Glow) = (tint ?? Lamplight, window ? strength : strength * (1 - 0.4f * haze));
        shine.Front(x - width / 2, y - height / 2, x + width / 2, y + height / 2, z, Round, new(0, 0, 1, 1));
    }

    /// <summary>Paints a streak of light on the water, towards the town.</summary>
    protected void ShineOnWater(float x, float from, float to, float half, float strength)
    {
        if (Round == null || near) return;
        (shine.Paint, shine.Glow) = (Lamplight, strength);
        LayLight(shine, x - half, x + half, from, to, SeaLevel + 0.06f, Round);
    }

    // What a lamp throws on the ground.
    void Pool(float x, float y, float z, float reach, float strength)
    {
        if (Round == null) return;
        (shine.Paint, shine.Glow) = (Lamplight, strength * (1 - 0.4f * haze));
        LayLight(shine, x - reach, x + reach, z - reach, z + reach, y, Round);
    }

    /// <summary>Lays light flat on the ground.</summary>
    protected static void LayLight(Geo lights, float x0, float x1, float z0, float z1, float y, Surface surface) =>
        lights.Quad(new(x0, y, z0), new(x0, y, z1), new(x1, y, z1), new(x1, y, z0), surface, new(0, 0, 1, 1));

    /// <summary>Paints soft shade under what stands there.
    /// The light comes from the left and from the shop's side, so it falls to the right and towards the sea.</summary>
    protected void Shade(float x, float y, float z, float width, float depth, float strength = 0.75f, float cast = 0.12f)
    {
        const int sides = 10;
        Vector3 middle = new(x + cast * width, y + 0.035f, z + 1.5f * cast * depth);
        Color white = Color.White;
        Color dark = Color.Lerp(white, Geo.SoftShade, strength);
        Color half = Color.Lerp(white, dark, 0.6f);
        for (int i = 0; i < sides; i++)
        {
            shade.AddShaded(Vector3.UnitY, [middle, Rim(i, 0.6f), Rim(i + 1, 0.6f)], [dark, half, half]);
            shade.AddShaded(Vector3.UnitY, [Rim(i, 0.6f), Rim(i, 1), Rim(i + 1, 1), Rim(i + 1, 0.6f)], [half, white, white, half]);
        }

        Vector3 Rim(int i, float part)
        {
            float angle = i * MathF.Tau / sides;
            return middle + part * new Vector3(width * MathF.Cos(angle), 0, depth * MathF.Sin(angle));
        }
    }

    /// <summary>Paints the long shade that a block throws over the ground from its two far sides.</summary>
    protected void Shade(float x0, float x1, float y, float z0, float z1, float length)
    {
        Vector3 to = length * new Vector3(0.55f, 0, 0.84f);
        shade.Dim(new(x0, y, z1), new(x1, y, z1), to, Vector3.UnitY, 0.8f);
        shade.Dim(new(x1, y, z0), new(x1, y, z1), to, Vector3.UnitY, 0.8f);
    }

    /// <summary>Draws a wire between two places; from afar only its front is seen.</summary>
    protected void Wire(Vector3 from, Vector3 to, float half)
    {
        var ink = Paint(ShopPaint.Ink);
        var up = new Vector3(0, half, 0);
        if (near) ink.Tube(from, to, half, 5);
        else ink.Poly(-Vector3.UnitZ, [from - up, from + up, to + up, to - up]);
    }

    protected void Lamp(float x, float y, float z)
    {
        Shade(x, y, z, 0.3f, 0.22f);
        SetAir(z);
        Paint(new(0.25f, 0.36f, 0.40f)).Tube(new(x, y, z), new(x, y + 3.3f, z), 0.06f, 3);
        Lit(Bulb, 0.9f).Ball(new(x, y + 3.45f, z), new(0.17f, 0.2f, 0.17f), 1);
        solid.Glow = 0;
        Shine(x, y + 3.4f, z - 0.25f, 1.8f, 1.8f, 0.6f);
        Pool(x, y + 0.04f, z, 2.1f, 0.5f);
    }

    protected void Disc(Color color, Vector3 middle, float radius, int corners = 14)
    {
        Span<Vector3> rim = stackalloc Vector3[corners];
        for (int i = 0; i < corners; i++)
        {
            float angle = i * MathF.Tau / corners;
            rim[i] = middle + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * radius;
        }
        Paint(color).Poly(-Vector3.UnitZ, rim);
    }

    /// <summary>Builds a bench, its back to the town: one sits there for the sea.</summary>
    protected void Bench(float x, float y, float z)
    {
        Shade(x, y, z, 0.95f, 0.46f);
        Block(Wood, x, y + 0.4f, z, 1.4f, 0.07f, 0.44f);
        Block(Wood, x, y + 0.58f, z - 0.2f, 1.4f, 0.34f, 0.06f);
        foreach (float side in Geo.Sides) Block(ShopPaint.Ink, x + side * 0.55f, y, z, 0.07f, 0.4f, 0.38f);
    }

    /// <summary>Adds a neighbour on a landmark, whom no snow covers.</summary>
    protected void Somebody(Vector3 at, float yaw, TownFolk.Look look, TownFolk.Pose pose)
    {
        var place = solid.At;
        people.Add(() =>
        {
            solid.At = place;
            TownFolk.Draw(solid, at, yaw, look, pose);
            shade.At = place;
            Shade(at.X, at.Y - 0.02f, at.Z, 0.36f * look.Size, 0.3f * look.Size, 0.85f, 0.25f);
            solid.At = shade.At = Matrix4x4.Identity;
        });
    }

    /// <summary>Hangs up a lifebuoy or a tyre, on a wall that looks along z.</summary>
    protected void Hoop(Vector3 middle, float radius, float thick, Color one, Color other)
    {
        const int parts = 16;
        Vector3 last = middle + new Vector3(radius, 0, 0);
        for (int i = 1; i <= parts; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / parts);
            var next = middle + new Vector3(cos, sin, 0) * radius;
            Paint(i / 2 % 2 == 0 ? one : other).Tube(last, next, thick, 7);
            last = next;
        }
    }

    /// <summary>Builds a gull at rest; `yaw`: degrees to the right that it is turned from z.</summary>
    protected void Gull(Vector3 foot, float yaw)
    {
        var before = solid.At;
        solid.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(foot) * before;
        foreach (float x in (float[])[-0.05f, 0.05f]) Paint(new(0.96f, 0.64f, 0.30f)).Tube(new(x, 0, 0), new(x, 0.12f, 0), 0.014f, 4);
        Paint(Color.White).Ball(new(0, 0.2f, 0), new(0.12f, 0.11f, 0.22f), 2, 0, Maths.Euler(-14, 0, 0));
        solid.Ball(new(0, 0.34f, 0.15f), new(0.085f), 2);
        Paint(new(0.66f, 0.70f, 0.78f));
        foreach (float side in Geo.Sides)
            solid.Ball(new(side * 0.09f, 0.22f, -0.06f), new(0.05f, 0.075f, 0.2f), 1, 0, Maths.Euler(-14, 0, 0));
        Paint(new(0.98f, 0.68f, 0.28f)).Tube(new(0, 0.33f, 0.22f), new(0, 0.31f, 0.33f), 0.026f, 5, 0.006f);
        foreach (float side in Geo.Sides) Paint(ShopPaint.Ink).Ball(new(side * 0.068f, 0.36f, 0.195f), new(0.014f), 0);
        solid.At = before;
    }

    // Green ------------------------------------------------------------------------------------------------------------

    /// <summary>The colour of leaves. In April the Judas trees bloom along the Bosphorus; in autumn everything is copper.</summary>
    protected Color Leaf()
    {
        float chance = dice.Value();
        return Season switch
        {
            TimeOfYear.Spring when chance < 0.45f => Color.Lerp(new(0.96f, 0.62f, 0.78f), new(0.86f, 0.52f, 0.80f), chance * 2),
            TimeOfYear.Spring => Color.Lerp(new(0.62f, 0.84f, 0.44f), new(0.78f, 0.90f, 0.50f), chance),
            TimeOfYear.Autumn => Color.Lerp(new(0.92f, 0.52f, 0.28f), new(0.96f, 0.76f, 0.34f), chance),
            TimeOfYear.Winter => Color.Lerp(new(0.52f, 0.62f, 0.54f), new(0.62f, 0.66f, 0.54f), chance),
            _ => Color.Lerp(new(0.50f, 0.78f, 0.44f), new(0.74f, 0.84f, 0.40f), 0.6f * chance),
        };
    }

    protected void Tree(float x, float y, float z, float size)
    {
        SetAir(z);
        Vector3 foot = new(x, y, z);
        Shade(x, y, z, 1.7f * size, 1.3f * size, 0.6f, 0.3f);
        Paint(new(0.56f, 0.40f, 0.32f)).Tube(foot, foot + new Vector3(0, 2 * size, 0), 0.14f * size, 3);
        var crown = Leaf();
        crowns.Add((foot, size, Color.Lerp(crown, Air, haze)));
        Paint(Dark(crown, 0.12f)).Ball(foot + new Vector3(0.45f, 2.5f, 0.2f) * size, new Vector3(1.15f, 0.95f, 1) * size, 2, 0.12f);
        Paint(Pale(crown, 0.1f)).Ball(foot + new Vector3(-0.35f, 2.9f, -0.2f) * size, new Vector3(1.05f, 0.95f, 1) * size, 2, 0.12f);
    }

    /// <summary>Adds tufts to the crowns that some postcard comes near to, a few crowns a step.</summary>
    protected IEnumerable<int> Foliage()
    {
        const float seenWithin = 26;                                      // metres
        const int atOnce = 12;
        int made = 0;
        foreach (var (foot, size, leaf) in crowns)
        {
            if (!Array.Exists(Everybody, eye => Vector3.Distance(eye, foot) < seenWithin)) continue;
            if (made++ % atOnce == atOnce - 1) yield return made;
            Tufts(foot, size, new(0.45f, 2.5f, 0.2f), new(1.15f, 0.95f, 1), Dark(leaf, 0.12f));
            Tufts(foot, size, new(-0.35f, 2.9f, -0.2f), new(1.05f, 0.95f, 1), Pale(leaf, 0.1f));
        }
        crowns.Clear();
    }

    // Tufts of leaves round one half of a crown, from its top down.
    void Tufts(Vector3 foot, float size, Vector3 middle, Vector3 round, Color tone)
    {
        const int tufts = 9;
        for (int i = 0; i < tufts; i++)
        {
            float y = 0.95f - 1.35f * (i + 0.5f) / tufts;
            float aside = MathF.Sqrt(1 - y * y);
            float turn = 2.4f * i + foot.X;
            float grows = 0.42f + 0.14f * Geo.Hash(i, foot.Z);
            var at = foot + (middle + round * 0.8f * new Vector3(aside * MathF.Cos(turn), y, aside * MathF.Sin(turn))) * size;
            solid.Paint = y > 0.3f ? Pale(tone, 0.14f * Geo.Hash(i, foot.X)) : Dark(tone, 0.1f * Geo.Hash(i, foot.X));
            solid.Ball(at, new Vector3(grows, 0.85f * grows, grows) * size, 2, 0.14f);
        }
    }

    protected void Cypress(float x, float z, float height)
    {
        SetAir(z);
        Shade(x, 0, z, 0.95f, 0.8f, 0.75f, 0.3f);
        Paint(new(0.30f, 0.52f, 0.42f)).Lathe(new(x, 0, z), [0.25f, 0.04f, 0.72f, height * 0.3f, 0.5f, height * 0.7f, 0, height], 6);
    }
}
