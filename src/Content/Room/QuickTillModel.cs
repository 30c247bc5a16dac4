/*
 * Builds the self-service till as a tree of nodes, with Build as the way in. It makes a
 * short-lived model whose Cabinet, Desk, Screen and Pole add shapes to one shared Geo, then bakes
 * that into a single mesh, so whatever belongs to the mesh must be drawn before the bake. Texts,
 * named places, shadow and collider follow as nodes and components of their own. Pole also bakes a
 * second mesh for the disc.
 */
namespace Pennyway.Content;

/// <summary>The quick till. Shoppers stand behind it (+z) and pay by themselves.
/// The viewer sees goods come from the left over the glass into the bag; screen and sign stand beside.</summary>
sealed class QuickTillModel
{
    const float CabinetX = -0.3f;                                         // of the cabinet, in metres
    /// <summary>
    /// The upper face of the board that Cabinet draws: 0.87 + 0.055 / 2. Change both together, or
    /// what Desk lays on it will float or sink.
    /// </summary>
    const float DeskTop = 0.8975f;
    const float GlassX = -0.1f;

    /// <summary>
    /// Shared by the drawn card reader and the Terminal place, so that they move together.
    /// </summary>
    static readonly Vector3 readerAt = new(-0.2f, 0.95f, 0.235f);

    /// <summary>
    /// The screen's layers and its text are both placed from screenAt, the pole and its disc from
    /// poleFoot.
    /// </summary>
    static readonly Vector3 screenAt = new(-0.77f, 1.02f, -0.17f), poleFoot = new(-0.77f, 0.89f, 0.16f);
    static readonly Quaternion screenTilt = Maths.Euler(20, 0, 0);

    /// <summary>
    /// Become empty nodes under the till, placed in its own space, with Turn in degrees about y.
    /// ShopperSpot is on the floor behind the desk and turned half round; the others lie at desk
    /// height.
    /// </summary>
    static readonly (string Name, Vector3 At, float Turn)[] places =
    [
        ("BeltFront", new(-0.3f, 0.915f, 0.05f), 0), ("BeltBack", new(-0.85f, 0.915f, 0.05f), 0),
        ("Scanner", new(GlassX, 0.92f, 0), 0), ("Bag", new(0.18f, 0.915f, 0.02f), 0),
        ("ShopperSpot", new(-0.36f, 0, 0.66f), 180), ("Terminal", readerAt, 0),
    ];

    readonly ShopCatalog catalog;
    readonly Node till;
    readonly Geo g;

    QuickTillModel(Node parent, ShopCatalog catalog)
    {
        this.catalog = catalog;
        till = new(Names.QuickTill, parent);
        // The skin has to be there before Pole runs, which hands it on to the disc's Geo and its
        // tubes.
        g = new() { Skin = new(catalog.Toon), BevelFloor = 0.0071f };
    }

    public static Node Build(Node parent, ShopCatalog catalog)
    {
        var model = new QuickTillModel(parent, catalog);
        model.Cabinet();
        model.Desk();
        model.Screen();
        model.Pole();
        // Bakes what the four steps have drawn; shapes added to g after this would not be in the
        // mesh.
        Geo.Holder(Names.QuickTillMesh, model.till, model.g.BakeMesh(Names.QuickTillMesh, out var materials), materials);
        // The cream panel's front is at -0.303 - 0.008 = -0.311, so the letters float 1.5 mm
        // before it.
        model.Write(Names.QuickTillSign, new(CabinetX, 0.6f, -0.3125f), Quaternion.Identity, new(1.04f, 0.2f), 1.15f,
            "E4574A", catalog.Painted, "HIZLI KASA");
        // The offset is turned with the screen, which keeps the text parallel to the pane and 1.5
        // mm before its front at -0.0275.
        model.Write(Names.DisplayText, screenAt + Vector3.Transform(new(0, 0, -0.029f), screenTilt), screenTilt,
            new(0.32f, 0.16f), 0.95f, "34566F", catalog.Font, "");
        foreach (var (name, at, turn) in places)
            _ = new Node(name, model.till) { LocalPosition = at, LocalRotation = Maths.Euler(0, turn, 0) };
        catalog.Shadow(model.till, new(CabinetX, LayerDepth.Shade, 0), new(1.85f, 1.35f), round: false, 1);
        // One plain box from the floor to 1.1 m, about as wide and deep as the desk; pole and disc
        // rise out of it.
        model.till.Add(new BoxCollider { Center = new(CabinetX, 0.55f, 0), Size = new(1.4f, 1.1f, 0.66f) });
        return model.till;
    }

    void Cabinet()
    {
        const float panelWidth = 0.32f;
        g.Color("5E7FA6").Box(CabinetX, 0.05f, 0, 1.26f, 0.1f, 0.5f, 0.02f);
        g.Color("7FBDED").Box(CabinetX, 0.47f, 0, 1.32f, 0.76f, 0.56f, 0.035f);
        Action<float>[] fruit = [Apple, Bread, Lemon, Milk];
        for (int i = 0; i < fruit.Length; i++)
        {
            // Centres the four panels on the cabinet: -0.78, -0.46, -0.14 and 0.18. Being 0.27
            // wide, they leave gaps of 0.05.
            float x = CabinetX + (i - 1.5f) * panelWidth;
            g.Color("FFF7EC").Box(x, 0.275f, -0.285f, 0.27f, 0.27f, 0.02f, 0.012f);
            fruit[i](x);
        }
        g.Color("F0806C").Box(CabinetX, 0.6f, -0.292f, 1.22f, 0.25f, 0.03f, 0.03f);
        g.Shining("FFF7EC", 0.35f, panel => panel.Box(CabinetX, 0.6f, -0.303f, 1.14f, 0.19f, 0.016f, 0.012f));
        g.Color("E6B981").Box(CabinetX, 0.87f, 0, 1.4f, 0.055f, 0.64f, 0.02f);
    }

    // What few people need more than five of, painted on the front.

    void Apple(float x)
    {
        g.Color("E4574A");
        Oval(x - 0.024f, 0.267f, 0.048f, 0.06f);
        Oval(x + 0.024f, 0.267f, 0.048f, 0.06f);
        g.Color("8C5A3C");
        Flat(x - 0.004f, 0.32f, x + 0.004f, 0.352f);
        g.Color("5FB36B");
        // Coat 1, because the leaf overlaps the stalk.
        Oval(x + 0.03f, 0.344f, 0.028f, 0.013f, 1);
    }

    void Bread(float x)
    {
        g.Color("D6A56A");
        Oval(x, 0.27f, 0.085f, 0.055f);
        g.Color("FBEFD9");
        for (int i = -1; i <= 1; i++) Oval(x + i * 0.042f, 0.279f, 0.008f, 0.03f, 1);
    }

    void Lemon(float x)
    {
        g.Color("FFD65C");
        Oval(x, 0.275f, 0.08f, 0.055f);
        g.Color("5FB36B");
        Oval(x + 0.06f, 0.333f, 0.032f, 0.015f, 1);
    }

    void Milk(float x)
    {
        g.Color("7CC4EE");
        Flat(x - 0.05f, 0.195f, x + 0.05f, 0.325f);
        g.Color("FFFDF7");
        Flat(x - 0.05f, 0.22f, x + 0.05f, 0.27f, 1);
        g.Color("3F7FC8");
        // The carton's sloping top only touches the body along y = 0.325, so it can share coat 0.
        g.Upright(Paint(), [x - 0.05f, 0.325f, x - 0.028f, 0.363f, x + 0.028f, 0.363f, x + 0.05f, 0.325f]);
    }

    /// <summary>
    /// The z of a layer of paint. Coat 0 lies 1.5 mm before the panels' front at -0.295 and each
    /// further coat 1 mm nearer the viewer; shapes of different colour that overlap need different
    /// coats, or they would flicker.
    /// </summary>
    static float Paint(int coat = 0) => -0.2965f - 0.001f * coat;

    void Flat(float x0, float y0, float x1, float y1, int coat = 0) =>
        g.Pane(x0, x1, y0, y1, Paint(coat));

    /// <summary>
    /// Width and height are half axes, measured from the centre.
    /// </summary>
    void Oval(float x, float y, float width, float height, int coat = 0) =>
        g.Poly(Ahead, Ellipse(14, new(x, y, Paint(coat)), new(width, 0, 0), new(0, height, 0)));

    // The shelf for bags, the scanner's window and the card reader with its receipt.
    void Desk()
    {
        // Sunk 2.5 mm into the desk. Its top comes to 0.8975 + 0.0075 + 0.01 = 0.915, the height
        // of the two Belt places.
        g.Color("EEF0F4").Box(-0.625f, DeskTop + 0.0075f, 0.03f, 0.71f, 0.02f, 0.44f, 0.008f);
        g.Color("F0806C").Box(-0.625f, DeskTop + 0.0275f, 0.25f, 0.71f, 0.05f, 0.02f, 0.008f);
        g.Color("B9BCC6").Box(GlassX, DeskTop + 0.0025f, -0.04f, 0.26f, 0.022f, 0.28f, 0.01f);
        // Plate, glass and red line end at 0.911, 0.915 and 0.917, so each shows above the one
        // beneath.
        g.Color("34466F").Box(GlassX, 0.912f, -0.04f, 0.19f, 0.006f, 0.2f);
        g.Shining("E4574A", 1, panel => panel.Box(GlassX, 0.9155f, -0.04f, 0.16f, 0.003f, 0.012f));
        float x = readerAt.X, z = readerAt.Z;
        g.Color("5A4650").Box(x, 0.94f, z, 0.13f, 0.075f, 0.15f, 0.016f);
        g.Color("D4F5E3").Box(x, 0.979f, z + 0.02f, 0.09f, 0.004f, 0.06f);
        g.Color("FFFDF7");
        // The receipt starts at 0.972, below the reader's top at 0.9775, and so seems to come out
        // of it.
        g.Poly(new(0, 1, -1),
        [
            new(x - 0.03f, 0.972f, z - 0.07f), new(x - 0.03f, 1.05f, z - 0.095f),
            new(x + 0.03f, 1.05f, z - 0.095f), new(x + 0.03f, 0.972f, z - 0.07f),
        ]);
    }

    // It leans back and shows the viewer the price.
    void Screen()
    {
        g.Color("FFF3DC").Box(screenAt - V(0, 0.1f, -0.05f), new(0.1f, 0.14f, 0.07f), 0.014f, screenTilt);
        // The fronts of the three layers lie at -0.019, -0.024 and -0.0275 in the screen's own
        // axes, each before the last.
        Layer("FFF3DC", 0.006f, new(0.42f, 0.27f, 0.05f), 0.024f);
        Layer("5A4650", -0.014f, new(0.37f, 0.215f, 0.02f), 0.012f);
        g.Glow = 0.5f;
        Layer("CFF0FF", -0.0255f, new(0.34f, 0.185f, 0.004f), 0);
        // Glow stays on the Geo until changed, and Pole draws into the same one next.
        g.Glow = 0;

        void Layer(string color, float before, Vector3 size, float bevel) =>
            g.Color(color).Box(screenAt + Vector3.Transform(new(0, 0, before), screenTilt), size, bevel, screenTilt);
    }

    // A disc with a basket, high enough to be found across the shop. Its back smiles at whoever has paid.
    void Pole()
    {
        const float halfThickness = 0.018f, faceRadius = 0.13f;
        // The pole ends 0.52 above its foot, while the disc's lower edge is at 0.62 - 0.155 =
        // 0.465, so its tip is hidden inside the disc.
        g.Color("E0AE4A").Tube(poleFoot, poleFoot + V(0, 0.52f, 0), 0.016f, 8);
        g.Lathe(poleFoot, [0.05f, 0, 0.046f, 0.014f, 0.016f, 0.022f], 10);

        // A node of its own, so the disc can be moved apart from the till; its shapes are drawn
        // around its own centre.
        var disc = new Node(Names.QuickTillDisc, till) { LocalPosition = poleFoot + V(0, 0.62f, 0) };
        var sign = new Geo { Skin = g.Skin, BevelFloor = 0.0071f };
        sign.Color("F0806C").Tube(new(0, 0, halfThickness), new(0, 0, -halfThickness), 0.155f, g.Skin!, 20);
        sign.Color("FFF7EC").Tube(new(0, 0, halfThickness + 0.008f), new(0, 0, -halfThickness - 0.008f), faceRadius, g.Skin!, 20);
        foreach (float side in Sides)
        {
            // Half a turn from 0 to PI is the upper half of a ring: an eye shut in a smile. The
            // mouth below takes the lower half, PI to Tau.
            Arc("5A4650", new(side * 0.05f, 0.01f), 0.023f, 0, PI);
            sign.Color("FBA79C");
            Round(new(side * 0.082f, -0.022f), 0.017f, 0.011f, 0, Tau);
        }
        sign.Color("B5524E");
        Round(new(0, -0.016f), 0.036f, 0.044f, PI, Tau);
        Geo.Holder("Mesh", disc, sign.BakeMesh(Names.QuickTillDisc, out var materials), materials);
        // Without a living icon the disc simply stays blank on this side. The scale makes the
        // picture 0.2 wide whatever the sprite's size.
        if (catalog.Icon("basket") is { Alive: true } icon)
            new Node("Picture", disc) { LocalPosition = new(0, 0, -0.031f), Scale = new(0.2f / icon.Size.X) }
                .Add(new SpriteRenderer { Sprite = icon, Order = 2 });

        void Round(Vector2 at, float width, float height, float from, float to)
        {
            Span<Vector3> rim = stackalloc Vector3[13];
            for (int i = 0; i < rim.Length; i++)
            {
                // Thirteen points over i / 12 include both ends. For a half turn the polygon
                // closes straight across, which gives the mouth its flat upper edge.
                var (sin, cos) = SinCos(float.Lerp(from, to, i / 12f));
                rim[i] = new(at.X + cos * width, at.Y + sin * height, halfThickness + 0.0095f);
            }
            sign.Poly(Vector3.UnitZ, rim);
        }

        void Arc(string color, Vector2 at, float radius, float from, float to)
        {
            sign.Color(color);
            // Eight flat pieces between the full radius and 0.62 of it; On(8) lands exactly on
            // `to`.
            for (int i = 0; i < 8; i++) sign.Poly(Vector3.UnitZ, [On(i, 1), On(i + 1, 1), On(i + 1, 0.62f), On(i, 0.62f)]);

            Vector3 On(int i, float share)
            {
                var (sin, cos) = SinCos(float.Lerp(from, to, i / 8f));
                return new(at.X + cos * radius * share, at.Y + sin * radius * share, halfThickness + 0.0095f);
            }
        }
    }

    /// <summary>
    /// The text may only shrink to fit its box: `size` is also the upper limit and 0.3 the lower,
    /// so `size` should not be less than that.
    /// </summary>
    void Write(string name, Vector3 at, Quaternion turn, Vector2 box, float size, string ink, Font? font, string text) =>
        new Node(name, till) { LocalPosition = at, LocalRotation = turn }.Add(new WorldText
        {
            Text = text, Font = font, Size = size, Box = box, Bold = true, Align = Align.Center,
            Wrap = Wrap.None, AutoSize = true, MinSize = 0.3f, MaxSize = size, Color = Color.Hex(ink),
        });
}
