namespace Pennyway.Content;

/// The shop's counter: mint body with flower panels, wooden top, belt, scanner, register, card terminal.
/// The cashier stands before it (-z) like the player's eye, the shopper behind it and looks at both.
static class TillModel
{
    public const float Length = 1.84f, Depth = 0.78f, Top = 0.877f;       // metres

    /// Where things happen, by the name of their node.
    static readonly (string Name, Vector3 At, Vector3 Turn)[] anchors =
    [
        ("BeltFront", new(-0.12f, 0.9f, 0), default), ("BeltBack", new(0.74f, 0.9f, 0), default), ("Scanner", new(-0.3f, 0.9f, 0), default), ("Bag", new(-0.62f, 0.88f, 0.1f), default),
        ("CustomerSpot", new(0.3f, 0, 0.75f), new(0, 180, 0)), ("Terminal", new(0.2f, 0.98f, 0.29f), default),
        ("SwipeStart", new(0.2f, 1.09f, 0.25f), default), ("SwipeEnd", new(0.2f, 0.94f, 0.25f), default),
    ];

    /// The counter as a node whose children carry the anchors' names.
    public static Node Build(string name, Node parent, MarketCatalog catalog, RoomSheet sheet)
    {
        var till = new Node(name, parent);
        var toon = new Surface(catalog.Toon);
        Bake("Counter", till, toon, g => Counter(g, sheet));
        Bake("Register", till, toon, Register);
        Bake("CardReader", till, toon, Reader);
        Bake("Things", till, toon, Things);
        foreach (var (anchor, at, turn) in anchors) _ = new Node(anchor, till) { LocalPosition = at, LocalRotation = Maths.Euler(turn.X, turn.Y, turn.Z) };

        Vector3 eye = new(0.05f, 2.2f, -1.55f), look = new(0.05f, 1, 0.25f);
        _ = new Node("CameraPose", till) { LocalPosition = eye, LocalRotation = Maths.Look(look - eye, Vector3.UnitY) };
        Stripes(till, toon);
        Laser(till);
        Text("RegisterText", till, catalog, new(-0.52f, 1.235f, -0.115f), Maths.Euler(18, 0, 0), new(0.27f, 0.13f), 0.28f, "5A4650");
        Text("Display", till, catalog, new(-0.52f, 1.28f, 0.2905f), Maths.Euler(0, 180, 0), new(0.28f, 0.13f), 0.36f, "5A4650");
        Text("Pos", till, catalog, new(0.2f, 1.045f, 0.262f), Maths.Euler(35, 0, 0), new(0.09f, 0.05f), 0.16f, "3F6F73");
        var shadow = catalog.Shadow(till, new(0, 0.006f, 0), new(2.2f, 1.2f), false, 0.9f);
        if (shadow != null) shadow.Name = "Shadow";
        till.Add(new BoxCollider { Center = new(0, 0.45f, 0), Size = new(Length, 0.9f, Depth) });
        return till;
    }

    static void Bake(string name, Node till, Surface toon, Action<Geo> build)
    {
        var mesh = Geo.Model(name, g =>
        {
            g.Skin = toon;
            build(g);
        }, out var materials);
        Geo.Holder(name, till, mesh, materials);
    }

    static void Counter(Geo g, RoomSheet sheet)
    {
        var mint = Color.Hex("#7CC9A9");
        g.Color(Color.Lerp(mint, new(0.35f, 0.3f, 0.4f), 0.25f)).Box(0, 0.04f, 0, 1.66f, 0.08f, 0.6f);
        g.Color(mint).Box(0, 0.44f, 0, 1.72f, 0.74f, 0.66f, 0.025f);
        g.Color("FFF3DC");
        foreach (int side in (int[])[-1, 1]) for (int i = -1; i <= 1; i++) g.Box(i * 0.54f, 0.42f, side * 0.333f, 0.44f, 0.5f, 0.016f, 0.008f);
        for (int i = -1; i <= 1; i++) g.Picture(i * 0.54f, 0.42f, -0.342f, 0.38f, 0.44f, sheet.Panel);
        g.Color("D9A066").Box(0, 0.84f, 0, Length, 0.07f, Depth, 0.022f);
        g.Color("E9BC85").Box(0, 0.877f, 0, 1.74f, 0.006f, 0.68f);
        g.Color("57505E").Box(0.31f, 0.885f, 0, 0.92f, 0.02f, 0.42f, 0.006f);
        g.Color("B9BCC6").Box(-0.3f, 0.886f, 0, 0.26f, 0.022f, 0.34f, 0.008f);
        g.Color("34466F").Box(-0.3f, 0.898f, 0, 0.18f, 0.004f, 0.24f);
        g.Color("E4574A").Box(-0.3f, 0.9005f, 0, 0.16f, 0.002f, 0.012f);
    }

    /// Fat and round, coral keys, a brass bell; its screen looks at the cashier, its display at the shopper.
    static void Register(Geo g)
    {
        var tilt = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.35f);
        g.At = Matrix4x4.CreateTranslation(-0.52f, 0.88f, 0.14f);
        g.Color("FFF3DC").Box(0, 0.07f, 0, 0.4f, 0.14f, 0.34f, 0.03f);
        g.Box(new(0, 0.19f, 0.05f), new(0.34f, 0.2f, 0.2f), 0.04f, tilt);
        g.Color("F0806C");
        for (int i = 0; i < 9; i++) g.Box(new(-0.08f + i % 3 * 0.08f, 0.165f + i / 3 * 0.045f, -0.062f + i / 3 * 0.019f), new(0.055f, 0.03f, 0.03f), 0.008f, tilt);
        g.Color("5A4650").Box(new(0, 0.36f, -0.2f), new(0.32f, 0.17f, 0.035f), 0.015f, Maths.Euler(18, 0, 0));
        g.Tube(new(0, 0.28f, 0), new(0, 0.34f, -0.18f), 0.018f);
        g.Color("FFF3DC").Box(0, 0.4f, 0.12f, 0.34f, 0.18f, 0.05f, 0.022f);
        g.Color("F0806C").Ball(new(0, 0.4f, 0.094f), new(0.035f, 0.035f, 0.008f));
        g.Color("5A4650").Tube(new(0, 0.26f, 0.09f), new(0, 0.33f, 0.12f), 0.018f);
        g.Glow = 0.5f;
        g.Color("CFF0DC").Box(new(0, 0.36f, -0.2185f), new(0.28f, 0.14f, 0.004f), 0, Maths.Euler(18, 0, 0));
        g.Color("FFF3DC").Box(0, 0.4f, 0.1465f, 0.3f, 0.14f, 0.004f);
        g.Glow = 0;
        g.Color("E0AE4A").Lathe(new(-0.3f, 0, -0.2f), [0.05f, 0, 0.045f, 0.03f, 0.02f, 0.05f, 0, 0.052f], 10);
        g.At = Matrix4x4.Identity;
    }

    static void Reader(Geo g)
    {
        g.Color("5A4650").Box(0.2f, 0.9f, 0.3f, 0.12f, 0.03f, 0.1f, 0.01f);
        g.Box(new(0.2f, 1, 0.29f), new(0.12f, 0.18f, 0.035f), 0.014f, Maths.Euler(35, 0, 0));
        g.Glow = 0.4f;
        g.Color("A9E8C8").Box(new(0.2f, 1.038f, 0.268f), new(0.095f, 0.055f, 0.004f), 0, Maths.Euler(35, 0, 0));
        g.Glow = 0;
        g.Color("D9DEE6");
        for (int i = 0; i < 9; i++) g.Box(new(0.17f + i % 3 * 0.03f, 0.995f - i / 3 * 0.02f, 0.243f - i / 3 * 0.014f), new(0.02f, 0.013f, 0.008f), 0, Maths.Euler(35, 0, 0));
    }

    /// A glass of tea and a jar of pens, for whoever works here.
    static void Things(Geo g)
    {
        Props.TeaGlass(g, new(-0.8f, 0.88f, -0.22f));
        g.Color("62B4F0").Lathe(new(-0.84f, 0.88f, 0.27f), [0.04f, 0, 0.045f, 0.1f, 0.04f, 0.1f], 8);
        foreach (var (lean, paint) in ((float, string)[])[(-0.02f, "E4574A"), (0, "FFD65C"), (0.02f, "5FB36B")])
            g.Color(paint).Tube(new(-0.84f + lean * 0.5f, 0.93f, 0.27f), new(-0.84f + lean * 1.6f, 1.07f, 0.27f), 0.007f, 5);
    }

    /// Coral lines across the belt; the till lets them run.
    static void Stripes(Node till, Surface toon)
    {
        var stripes = new Node("Stripes", till);
        var mesh = Geo.Model("Stripes", g =>
        {
            g.Skin = toon;
            g.Color("F0806C");
            for (int i = 0; i < 4; i++) g.Box(0.02f + i * 0.19f, 0.897f, 0, 0.03f, 0.004f, 0.4f);
        }, out var materials);
        Geo.Holder("Lines", stripes, mesh, materials);
    }

    static void Laser(Node till)
    {
        var g = new Geo { Skin = new(new Material("Laser", Look.Glow) { Tint = Color.Hex("#FF5A4A"), TwoSided = true }), Glow = 3 };
        g.Color("FFFFFF").Box(0, 0, 0, 0.17f, 0.003f, 0.01f);
        var node = new Node("Laser", till) { LocalPosition = new(-0.3f, 0.906f, 0) };
        var mesh = g.BakeMesh("Laser", out var materials);
        node.Add(new MeshRenderer { Mesh = mesh, Materials = materials, Hidden = true });
    }

    static void Text(string name, Node till, MarketCatalog catalog, Vector3 at, Quaternion turn, Vector2 box, float size, string ink) =>
        new Node(name, till) { LocalPosition = at, LocalRotation = turn }.Add(new WorldText { Font = catalog.Font, Size = size, Box = box, Color = Color.Hex(ink), Wrap = Wrap.None });
}
