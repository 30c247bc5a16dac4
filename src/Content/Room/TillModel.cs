/*
 * Builds the shop's counter and everything fixed to it under one node. Build bakes the body, the
 * register and the small things as separate meshes, then makes the named anchors, and after those
 * whatever hangs on an anchor. Positions shared by the meshes, anchors, shadows and texts are
 * fields at the top, so a thing and its label move together. Heights on the counter are stacked in
 * steps of a millimetre or less, so surfaces that cover each other don't flicker. The belt lines
 * and the laser have nodes of their own, apart from the body.
 */
namespace Pennyway.Content;

/// <summary>The shop's counter: mint body with flower panels and a cash drawer, wooden top, belt, scanner, register, card terminal.
/// The cashier stands before it (-z) like the player's eye, the shopper behind it and looks at both.</summary>
static class TillModel
{
    public const float Length = 2.2f;                                     // metres
    public const float Depth = 0.84f;
    public const float TopY = 0.877f;
    const float LaneZ = 0.1f;                                             // depth at which goods move along
    const float BeltStart = -0.26f;
    const float BeltEnd = 0.98f;
    const float GlassX = -0.48f;

    /// <summary>
    /// These fields have to stay above anchors. Static fields are set from top to bottom, and
    /// anchors adds to reader, bell, stepAt and clerk; declared further down, they would still be
    /// zero at that moment.
    /// </summary>
    static readonly Vector3 tea = new(0.66f, 0.88f, 0.345f), bell = new(-0.66f, 0.88f, -0.3f);
    static readonly Vector3 desk = new(0.78f, TopY, -0.258f), reader = new(-0.15f, TopY, 0.345f), poleAt = new(-0.88f, TopY, 0.36f);
    static readonly Vector3 boardAt = new(0, 0.37f, 0), stepAt = new(-0.64f, 0, 0.56f);
    static readonly Vector3 clerk = new(-0.3f, 0.18f, -0.67f);            // the top of the step on which they stand
    const float StepHeight = 0.41f;                                       // metres
    const float StepDepth = 0.16f;                                        // metres from one to the next
    const float ReaderHeight = 0.095f;
    const float PoleLean = 14;                                            // degrees
    const float ReaderLean = 42;
    static readonly Quaternion deskTilt = Maths.Euler(48, 0, 0), readerTilt = Maths.Euler(ReaderLean, 0, 0);
    static readonly Quaternion poleTilt = Maths.Euler(PoleLean, 0, 0);

    // Where things happen, by the name of their node.
    static readonly (string Name, Vector3 At, Vector3 Turn)[] anchors =
    [
        (Names.BeltFront, new(BeltStart, 0.9f, LaneZ), default), (Names.BeltBack, new(BeltEnd, 0.9f, LaneZ), default),
        (Names.Scanner, new(GlassX, 0.92f, LaneZ), default),
        (Names.BagPlace, new(-0.86f, 0.88f, 0.02f), default), (Names.ShopperSpot, new(0.19f, 0, 0.66f), new(0, 180, 0)),
        (Names.Terminal, reader + V(0, ReaderHeight, 0), default),
        (Names.SwipeStart, reader + V(0.055f, ReaderHeight + 0.115f, 0.055f), default),
        (Names.SwipeEnd, reader + V(-0.08f, ReaderHeight + 0.115f, 0.055f), default),
        (Names.ChildStep, stepAt + V(0, StepHeight, 0), default), (Names.ChildLowerStep, stepAt + V(0, StepHeight / 2, StepDepth), default),
        (Names.ClerkStep, clerk, default),
        (Names.CounterBell, bell + V(0, 0.03f, 0), default),
        (Names.GunRest, new(-0.6f, TopY + 0.03f, -0.14f), new(0, 66, 90)),
    ];

    /// <summary>The counter as a node whose children carry the anchors' names.</summary>
    public static Node Build(string name, Node parent, ShopCatalog catalog, RoomSheet sheet)
    {
        var till = new Node(name, parent);
        var toon = new Surface(catalog.Toon);
        Bake("Counter", till, toon, g => Counter(g, sheet));
        // The register is drawn around its own origin and placed afterwards. Its text and shadow
        // become its children, so they move and scale with it.
        var register = Bake(Names.Register, till, toon, Register);
        register.LocalPosition = desk;
        Bake("Things", till, toon, Things).Get<MeshRenderer>()!.Mesh!.FarMesh = null;    // the player looks at them from close by
        foreach (var (anchor, at, turn) in anchors)
            _ = new Node(anchor, till) { LocalPosition = at, LocalRotation = Maths.Euler(turn.X, turn.Y, turn.Z) };
        // Has to follow the loop above, which creates the Terminal node. The reader is its child,
        // so its mesh is drawn around the anchor and not around the counter.
        Bake("CardReader", till.Child(Names.Terminal)!, toon, CardReader);
        till.Child(Names.Terminal)!.Add(new BoxCollider { Center = new(0, 0, 0.01f), Size = new(0.22f, 0.28f, 0.18f), Trigger = true });

        // Eye and target share the same x, so the view isn't turned sideways. It drops 0.6 over
        // 2.14, about 16 degrees downwards.
        Vector3 eye = new(0.05f, 1.65f, -1.84f), look = new(0.05f, 1.05f, 0.3f);
        _ = new Node(Names.CameraPose, till) { LocalPosition = eye, LocalRotation = Maths.Look(look - eye, Up) };
        Stripes(till, toon);
        Laser(till);
        // Each text lies in the plane of its screen: the offset within the screen is turned by the
        // same tilt, then the screen's place is added. The z of -0.0285 is a little before the
        // screen's face at -0.024. At -0.024 or behind it the letters would sink into the screen.
        Text(Names.RegisterText, register, catalog, Vector3.Transform(new(0, 0.02f, -0.0285f), deskTilt) + deskRaise, deskTilt,
            new(0.335f, 0.2f), 0.35f, "5A4650");
        // The z of -0.023 is 0.001 before the lit face that Display draws at -0.022. A change to
        // the tilt or to boardAt reaches both.
        Text(Names.DisplayText, till, catalog, poleAt + boardAt + Vector3.Transform(new(0, 0, -0.023f), poleTilt), poleTilt,
            new(0.41f, 0.21f), 0.86f, "5A4650");
        // The reader's text starts from the Terminal's height, because CardReader draws around
        // that node. Its screen ends at -0.0235, and the text lies at -0.026.
        Text(Names.PosText, till, catalog, reader + V(0, ReaderHeight, 0) + Vector3.Transform(new(0, 0.041f, -0.026f), readerTilt),
            readerTilt, new(0.14f, 0.09f), 0.24f, "3F6F73");
        var shadow = catalog.Shadow(till, new(0, LayerDepth.Shade, 0), new(2.75f, 1.75f), round: false, 1);
        // The catalog may give no shadow, and then there is nothing to name.
        if (shadow != null) shadow.Name = "Shadow";
        // Small shadows on the counter top. The last two entries repeat the places of the bell and
        // the pen jar as plain numbers, so they have to be changed along with those. Their height
        // of 0.8835 is above the top's fields at 0.8803 and the seams that end at 0.881.
        foreach (var (x, z, wide, deep, round) in (ReadOnlySpan<(float, float, float, float, bool)>)
        [
            (reader.X, reader.Z, 0.3f, 0.28f, false), (poleAt.X, poleAt.Z, 0.2f, 0.2f, true),
            (tea.X, tea.Z, 0.2f, 0.19f, true), (-0.66f, -0.3f, 0.18f, 0.18f, true), (-1f, 0.3f, 0.15f, 0.15f, true),
        ])
            catalog.Shadow(till, new(x, 0.8835f, z), new(wide, deep), round, 0.9f);
        // Measured from the register's node at TopY: 0.877 + 0.0065 is the same 0.8835 as for the
        // other shadows.
        catalog.Shadow(register, new(0, 0.0065f, 0), new(0.62f, 0.38f), round: false, 0.9f);     // it goes where the register goes
        till.Add(new BoxCollider { Center = new(0, 0.45f, 0), Size = new(Length, 0.9f, Depth) });
        return till;
    }

    static readonly Vector3 deskRaise = new(0, 0.088f, 0);

    static Node Bake(string name, Node till, Surface toon, Action<Geo> build)
    {
        // The skin is set before the builder runs, so the builders passed in here only have to
        // choose colours. The name serves both the model and its node.
        var mesh = Geo.Model(name, g =>
        {
            g.Skin = toon;
            build(g);
        }, out var materials);
        return Geo.Holder(name, till, mesh, materials);
    }

    static void Counter(Geo g, RoomSheet sheet)
    {
        var mint = Color.Hex("#7CC9A9");
        g.Color(Color.Lerp(mint, new(0.35f, 0.3f, 0.4f), 0.25f)).Box(0, 0.04f, 0, 2.02f, 0.08f, 0.64f);
        g.Color(mint).Box(0, 0.44f, 0, 2.08f, 0.74f, 0.72f, 0.025f);
        g.Color("FFF3DC");
        for (int i = -1; i <= 1; i++) g.Box(i * 0.66f, 0.38f, 0.363f, 0.54f, 0.5f, 0.016f, 0.008f);
        // Only the middle panel is repeated on the cashier's side. The two places beside it are
        // taken by the bays.
        g.Box(0, 0.38f, -0.363f, 0.54f, 0.5f, 0.016f, 0.008f);
        g.Picture(0, 0.38f, -0.372f, 0.48f, 0.44f, sheet.Panel);
        foreach (float side in Sides) Bay(g, side * 0.66f, rolls: side < 0);
        foreach (int step in (int[])[0, 1])                               // for children, who want to see too
        {
            const float board = 0.03f;
            // Step 0 is the upper one: its top is at 0.41 * 2 / 2 = 0.41, while step 1 is at 0.205
            // and 0.16 further out. The anchors ChildStep and ChildLowerStep are worked out from
            // the same constants, so feet stay on the boards.
            float top = StepHeight * (2 - step) / 2, z = stepAt.Z + StepDepth * step;
            g.Color(step == 0 ? "F4C95F" : "F0806C").Box(stepAt.X, top - board / 2, z, 0.3f, board, 0.17f, 0.01f);
            g.Color("D9A066");
            foreach (float side in Sides) g.Box(stepAt.X + side * 0.125f, (top - board) / 2, z, 0.025f, top - board, 0.15f);
        }
        // for the cashier, who looks over the counter
        g.Color("E0B07A").Box(clerk.X, clerk.Y - 0.015f, clerk.Z, 0.48f, 0.03f, 0.4f, 0.008f);
        g.Color("C58F5A");
        foreach (float side in Sides) g.Box(clerk.X + side * 0.2f, (clerk.Y - 0.03f) / 2, clerk.Z, 0.04f, clerk.Y - 0.03f, 0.36f);
        g.Color("D9A066").Box(clerk.X, 0.09f, clerk.Z - 0.17f, 0.36f, 0.07f, 0.02f);
        g.Color("D9A066").Box(0, 0.84f, 0, Length, 0.07f, Depth, 0.022f);
        g.Color("E9BC85").Box(0, 0.877f, 0, Length - 0.1f, 0.006f, Depth - 0.1f);
        const int across = 9;                                             // fields: the light lies on it, not at its corners
        const int along = 4;
        const float left = (0.1f - Length) / 2, near = (0.1f - Depth) / 2, wide = (Length - 0.1f) / across, deep = (Depth - 0.1f) / along;
        for (int i = 0; i < across * along; i++)
        {
            // i % across is the column and i / across the row, with whole-number division before
            // the multiplication. Field 10 is column 1, row 1, and starts at x = -1.05 + 0.233 =
            // -0.817 and z = -0.37 + 0.185 = -0.185.
            Vector3 low = new(left + i % across * wide, 0.8803f, near + i / across * deep), high = low + V(wide, 0, deep);
            g.Poly(Up, [low, low with { Z = high.Z }, high, high with { Z = low.Z }]);
        }
        g.Color("DDAA70");                                                // boards, and where they meet
        // The seams reach up to 0.881, just above the fields at 0.8803; level with them they would
        // flicker.
        foreach (var z in (float[])[-0.255f, -0.14f]) g.Box(0, 0.8805f, z, Length - 0.1f, 0.001f, 0.005f);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.42f, -0.315f), (0.36f, -0.197f), (-0.78f, -0.197f)])
            g.Box(x, 0.8805f, z, 0.005f, 0.001f, 0.112f);
        Runner(g);
        // The belt reaches 0.07 beyond BeltStart and BeltEnd, so goods at either anchor still lie
        // fully on it. Its upper side is at 0.895.
        g.Color("6E6370").Box((BeltStart + BeltEnd) / 2, 0.885f, LaneZ, BeltEnd - BeltStart + 0.14f, 0.02f, 0.36f, 0.006f);
        // Plate, glass and red line are stacked, with their upper sides at 0.897, 0.9 and 0.9015.
        // The laser's node is higher still, at 0.906.
        g.Color("B9BCC6").Box(GlassX, 0.886f, LaneZ, 0.28f, 0.022f, 0.36f, 0.008f);
        g.Color("34466F").Box(GlassX, 0.898f, LaneZ, 0.2f, 0.004f, 0.26f);
        g.Color("E4574A").Box(GlassX, 0.9005f, LaneZ, 0.18f, 0.002f, 0.012f);
    }

    // A woven runner where money and change are laid.
    static void Runner(Geo g)
    {
        const float left = -0.43f, right = 0.47f, near = -0.345f, far = -0.125f, middle = (near + far) / 2;
        Patch("FFF3DC", left, right, near, far, 0);
        foreach (var (from, to, paint) in (ReadOnlySpan<(float, float, string)>)[(0.012f, 0.028f, "F0917C"), (0.036f, 0.042f, "3F9C9A")])
        {
            Patch(paint, left + 0.02f, right - 0.02f, near + from, near + to, 1);
            Patch(paint, left + 0.02f, right - 0.02f, far - to, far - from, 1);
        }
        for (int i = 0; i < 7; i++)
        {
            // Seven diamonds 0.125 apart, the first 0.075 from the left edge and the last, at
            // 0.395, just as far from the right. Another count or length needs a new spacing.
            float x = left + 0.075f + i * 0.125f;
            Diamond(i % 2 == 0 ? "6DB8B0" : "F4C56A", x, 0.05f, 2);
            Diamond("FFF3DC", x, 0.028f, 3);
            Diamond(i % 2 == 0 ? "F0917C" : "3F9C9A", x, 0.014f, 4);
        }
        for (int i = 0; i < 12; i++)
        {
            // Twelve threads have eleven gaps between them, hence the 11. The first and last lie
            // 0.012 inside the edges.
            float z = near + 0.012f + i * (far - near - 0.024f) / 11;
            Patch("F3DDB8", left - 0.022f, left, z - 0.004f, z + 0.004f, 0);
            Patch("F3DDB8", right, right + 0.022f, z - 0.004f, z + 0.004f, 0);
        }

        // Each layer lies 0.0004 above the one below: cloth 0.8822, stripes 0.8826, diamonds 0.883
        // to 0.8838. What covers something else needs a higher layer, or the two would flicker.
        static float High(int layer) => 0.8822f + layer * 0.0004f;
        // Both pairs are edges and not sizes: depth is the z at which the patch ends.
        void Patch(string paint, float x, float to, float z, float depth, int layer) =>
            g.Color(paint).Tile(x, to, z, depth, High(layer));
        void Diamond(string paint, float x, float size, int layer) =>
            g.Color(paint).Lying(High(layer), [x - size, middle, x, middle + size * 1.05f, x + size, middle, x, middle - size * 1.05f]);
    }

    // An open bay on the cashier's side: one sees at once who works here. Bags stand below, rolls and tins above.
    static void Bay(Geo g, float x, bool rolls)
    {
        // The bay is not cut into the counter. It is a picture in low relief, 0.0015 before the
        // body's face at -0.36, and everything in it comes forward from this z, towards the
        // cashier.
        const float middle = 0.38f, z = -0.3615f;
        Flat("FFF3DC", x, middle, 0.27f, 0.25f, z);
        Color dark = Color.Hex("6B4A3F"), lit = Color.Hex("A87A58");
        // The colours go with the corners in order: the two lower ones are lit and the two upper
        // ones dark, which makes the flat pane look like a hollow.
        g.AddShaded(Ahead,
        [
            new(x - 0.24f, middle - 0.22f, z - 0.002f), new(x - 0.24f, middle + 0.22f, z - 0.002f),
            new(x + 0.24f, middle + 0.22f, z - 0.002f), new(x + 0.24f, middle - 0.22f, z - 0.002f),
        ], [lit, dark, dark, lit]);
        foreach (var (at, wide, high, paint) in ((float, float, float, string)[])
        [
            (-0.155f, 0.13f, 0.155f, "F2CFA0"), (0, 0.13f, 0.17f, "E8BD88"), (0.155f, 0.13f, 0.15f, "F6D9B0"),
        ])
        {
            // The bags stand on the bay's floor at 0.162, so the middle is half a bag higher. The
            // tallest ends at 0.332, under the shelf.
            g.Color(paint).Box(x + at, 0.162f + high / 2, z - 0.012f, wide, high, 0.02f);
            Flat("F0806C", x + at, 0.162f + high * 0.45f, 0.024f, 0.024f, z - 0.0235f, diamond: true);
        }
        // The shelf's upper side is 0.385 + 0.012 = 0.397, the height from which the rolls and
        // tins are placed.
        g.Color("D9A066").Box(x, 0.385f, z - 0.014f, 0.48f, 0.024f, 0.028f);
        if (rolls)
        {
            foreach (float at in (float[])[-0.17f, -0.07f, 0.03f])
                g.Color("FFFDF7").Lathe(new(x + at, 0.397f, z - 0.012f), [0.042f, 0, 0.042f, 0.1f, 0, 0.1f], 8, 1, 0.3f);
            g.Color("3F9C9A").Box(x + 0.155f, 0.45f, z - 0.012f, 0.12f, 0.105f, 0.02f);
            Flat("FFF3DC", x + 0.155f, 0.45f, 0.04f, 0.026f, z - 0.0235f);
            return;
        }
        foreach (var (at, high, paint) in ((float, float, string)[])
        [
            (-0.17f, 0.15f, "F0806C"), (-0.125f, 0.135f, "7CC4EE"), (-0.08f, 0.155f, "FFD65C"),
        ])
            g.Color(paint).Box(x + at, 0.397f + high / 2, z - 0.012f, 0.038f, high, 0.02f);
        g.Color("F7A3B5").Box(x + 0.1f, 0.42f, z - 0.012f, 0.2f, 0.045f, 0.02f);
        g.Color("8ED8B4").Box(x + 0.1f, 0.465f, z - 0.012f, 0.18f, 0.045f, 0.02f);

        void Flat(string paint, float middleX, float middleY, float width, float high, float at, bool diamond = false)
        {
            // Width and high are half sizes, measured from the middle: 0.27 and 0.25 cover 0.54 by
            // 0.5, as large as the panel between the bays.
            float left = middleX - width, right = middleX + width, low = middleY - high, top = middleY + high;
            if (diamond) g.Color(paint).Upright(at, [left, middleY, middleX, top, right, middleY, middleX, low]);
            else g.Color(paint).Pane(left, right, low, top, at);
        }
    }

    // Fat and round over its drawer, with coral keys; its screen looks up at the cashier.
    // Stands around its own node and grows while change is counted.
    static void Register(Geo g)
    {
        g.Smoothed = true;
        g.Color("FFF3DC").Box(0, 0.035f, 0.01f, 0.5f, 0.07f, 0.27f, 0.03f);
        g.Box(new(0, 0.075f, 0.035f), new(0.46f, 0.28f, 0.09f), 0.035f, deskTilt);
        // The offset is turned by the same tilt as the case, then raised by deskRaise. The
        // register's text in Build uses the same sum, so the two have to be changed together.
        g.Color("5A4650").Box(Vector3.Transform(new(0, 0.02f, -0.014f), deskTilt) + deskRaise, new(0.4f, 0.235f, 0.02f), 0.012f, deskTilt);
        g.Color("F0806C");
        for (int i = 0; i < 6; i++) g.Box(new(-0.175f + i * 0.07f, 0.073f, -0.104f), new(0.052f, 0.02f, 0.034f), 0.009f);
    }

    // On its pole, for everybody.
    static void Display(Geo g)
    {
        // Until the method ends, all coordinates count from the foot of the pole. The inner
        // placement for the lit face adds the tilt and also lasts to the end, so anything untilted
        // has to be drawn before it.
        using var pole = g.Placed(poleAt);
        g.Color("E0AE4A").Tube(default, boardAt with { Y = boardAt.Y - 0.06f }, 0.016f, 8);
        g.Lathe([0.06f, 0, 0.055f, 0.014f, 0.018f, 0.022f], 24);
        g.Color("FFF3DC").Box(boardAt + V(0, 0, 0.006f), new(0.48f, 0.27f, 0.05f), 0.024f, poleTilt);
        g.Color("F0806C").Ball(boardAt + V(0, 0.155f, 0.04f), new(0.03f, 0.026f, 0.03f), 2);
        using var board = g.Placed(boardAt, new(PoleLean, 0, 0));         // a mere face: from afar the edges of a plate would be dashes
        g.Shining("FFFBEF", 0.5f, face => face.Pane(-0.215f, 0.215f, -0.11f, 0.11f, -0.022f));
    }

    // Stands around its own node, a little above the counter; cards are pulled through the groove on top.
    static void CardReader(Geo g)
    {
        g.Smoothed = true;
        // The origin is ReaderHeight above the counter, so the foot is drawn below zero: its
        // middle is at -0.077 and its underside at -0.095, exactly on the top.
        g.Color("FFF3DC").Box(0, 0.018f - ReaderHeight, -0.008f, 0.21f, 0.036f, 0.186f, 0.014f);
        g.Color("5A4650");
        g.Box(new(0, -0.04f, 0.02f), new(0.07f, 0.08f, 0.05f), 0.01f);
        g.Color("F0806C").Box(new(0, 0, 0.008f), new(0.19f, 0.25f, 0.03f), 0.016f, readerTilt);
        g.Color("5A4650").Box(default, new(0.176f, 0.236f, 0.04f), 0.014f, readerTilt);
        // the groove: a low lip with arrows before the card, a high one behind it
        g.Box(new(0, 0.089f, 0.043f), new(0.2f, 0.024f, 0.012f), 0.005f);
        // Between the two lips a groove stays open from z = 0.049 to 0.062. The swipe anchors run
        // at z = 0.055, inside it, so moving either lip means moving them too.
        g.Color("FFF3DC").Box(new(0, 0.093f, 0.068f), new(0.214f, 0.056f, 0.012f), 0.005f);
        for (int i = 0; i < 3; i++)
            foreach (float side in Sides)
            {
                // Two short bars, one above and one below the middle and slanted opposite ways,
                // make one arrow head.
                Vector3 at = new(-0.022f + i * 0.022f, 0.0895f + side * 0.0038f, 0.0366f);
                g.Box(at, new(0.0115f, 0.0034f, 0.002f), 0, Maths.Euler(0, 0, side * 42));
            }
        using var face = g.Placed(default, new(ReaderLean, 0, 0));
        g.Shining("D4F5E3", 0.4f, screen => screen.Box(0, 0.045f, -0.0215f, 0.152f, 0.1f, 0.004f));
        g.Color("FFF3DC");
        // A pad of three by three: i % 3 is the column and i / 3 the row. Key 5 lies in the right
        // column of the second row, at x = 0.048 and y = -0.0505. The placement above gives the
        // keys the reader's tilt.
        for (int i = 0; i < 9; i++) g.Box(-0.048f + i % 3 * 0.048f, -0.024f - i / 3 * 0.0265f, -0.0255f, 0.036f, 0.019f, 0.008f, 0.004f);
    }

    // The display, a glass of tea for whoever is served, and for whoever works here a brass bell and a jar of pens.
    static void Things(Geo g)
    {
        g.Smoothed = true;
        Display(g);
        Props.TeaGlass(g, tea);
        g.Color("5A4650").Lathe(bell, [0.054f, 0, 0.054f, 0.008f, 0.046f, 0.012f], 24);
        // The dome starts on the foot's upper side at 0.012 and ends at 0.055. The button starts
        // at 0.054, so the parts touch without a gap.
        g.Color("F4C95F").Lathe(bell + V(0, 0.012f, 0), [0.047f, 0, 0.045f, 0.016f, 0.036f, 0.031f, 0.022f, 0.04f, 0.007f, 0.043f], 24);
        g.Color("FFF3DC").Lathe(bell + V(0, 0.054f, 0), [0.005f, 0, 0.005f, 0.01f, 0.013f, 0.011f, 0.012f, 0.019f, 0, 0.021f], 12);
        g.Color("62B4F0").Lathe(new(-1f, 0.88f, 0.3f), [0.04f, 0, 0.045f, 0.1f, 0.04f, 0.1f], 20);
        // The pens start at 0.93, inside a jar that reaches from 0.88 to 0.98, and spread as they
        // rise because the upper end takes more of the lean than the lower.
        foreach (var (lean, paint) in ((float, string)[])[(-0.02f, "E4574A"), (0, "FFD65C"), (0.02f, "5FB36B")])
            g.Color(paint).Tube(new(-1f + lean * 0.5f, 0.93f, 0.3f), new(-1f + lean * 1.6f, 1.07f, 0.3f), 0.007f, 8);
    }

    // Quiet lines across the belt; the till lets them run.
    static void Stripes(Node till, Surface toon)
    {
        // The lines hang under a node of their own, so they can be moved without the counter. They
        // are 0.19 apart, so a shift by that much puts each line where its neighbour was.
        var stripes = new Node(Names.Stripes, till);
        var mesh = Geo.Model("Stripes", g =>
        {
            g.Skin = toon;
            g.Color("7F7380");
            for (int i = 0; i < 6; i++) g.Box(BeltStart + 0.1f + i * 0.19f, 0.8955f, LaneZ, 0.026f, 0.003f, 0.34f);
        }, out var materials);
        Geo.Holder("Lines", stripes, mesh, materials);
    }

    static void Laser(Node till)
    {
        // The beam doesn't go through Bake, because it needs a glowing material of its own instead
        // of the toon skin. The box is white, so the red comes from the tint.
        var g = new Geo { Skin = new(new Material("Laser", Look.Glow) { Tint = Color.Hex("#FF5A4A"), TwoSided = true }), Glow = 3 };
        g.Color("FFFFFF").Box(0, 0, 0, 0.17f, 0.003f, 0.01f);
        var node = new Node(Names.Laser, till) { LocalPosition = new(GlassX, 0.906f, LaneZ) };
        var mesh = g.BakeMesh("Laser", out var materials);
        // The beam starts hidden and shows only once something clears this flag.
        node.Add(new MeshRenderer { Mesh = mesh, Materials = materials, Hidden = true });
    }

    /// <summary>
    /// Wrap is off, so a long text is not broken into lines to fit its box.
    /// </summary>
    static void Text(string name, Node till, ShopCatalog catalog, Vector3 at, Quaternion turn, Vector2 box, float size, string ink) =>
        new Node(name, till) { LocalPosition = at, LocalRotation = turn }
            .Add(new WorldText { Font = catalog.Font, Size = size, Box = box, Color = Color.Hex(ink), Wrap = Wrap.None });
}
