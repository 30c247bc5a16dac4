/*
 * Builds one upper storey's room as geometry and returns its node. The caller's entry is Build,
 * which first settles where the windows go, then lets helpers add shapes to two collectors, one
 * for the room and one for what is baked apart as the far wall, and bakes them near the end. The
 * helpers share the palette, the room's right edge and the constants above Build. The back wall
 * lies at z = 0 and the room runs towards negative z, so a smaller z is nearer the viewer. Thin
 * layers are kept apart by millimetres of z, or of x on the side walls, and those offsets decide
 * what covers what.
 */
namespace Pennyway.Content;

/// <summary>An upper storey's room: boards, a wall of windows over panelling, the left wall, ceiling and lamps.
/// Open towards the viewer.</summary>
static class StoreyModel
{
    public const float LeftX = -3.6f;                                     // metres
    public const float Front = -6.5f;
    /// <summary>
    /// Also the yardstick for telling windows apart: one whose lower edge lies above Bay.Low counts
    /// as high, which decides whether it gets a painted view, a valance on floor 2 and the shorter
    /// slant of sunlight.
    /// </summary>
    public static readonly (float From, float To, float Low, float High) Bay = StoreyRoom.Window;

    const float SurroundWidth = 9;                                        // metres around the open front, seen when the camera steps back
    const float NearestZ = -9.8f;
    const float Top = StoreyRoom.WallHeight;
    const float Ceiling = 3.44f;
    const float PanelTop = 0.9f;
    const float PieceWidth = 9;                                           // of the room drawn or left out as one
    const float FirstWindow = 0.25f;                                      // the row of windows, over the shelves and their signs
    const float WindowEvery = 1.8f;
    const float WindowWidth = 0.9f;
    /// <summary>
    /// Must stay above Bay.Low, or the row would no longer be recognised as high windows. With the
    /// lintel it gives panes 0.58 high, the space that the painted views are drawn for.
    /// </summary>
    const float SillHeight = 2.44f;
    const float LintelHeight = 3.02f;
    /// <summary>
    /// Half the wall between two windows, 0.45, so that stepping back by it from a window's left
    /// edge lands midway between neighbours.
    /// </summary>
    const float Pier = (WindowEvery - WindowWidth) / 2;
    const float DoorLiftX = 0.45f;                                        // no window behind a lift
    const float ShaftHalfWidth = 0.6f;
    const float FirstLamp = -2;
    const float LampEvery = 2.7f;
    const float LampHeight = 2.4f;
    const float LampZ = -1.5f;

    /// <summary>
    /// The end argument is the x of the right wall and lift the x of a second shaft to keep windows
    /// away from; the first shaft is fixed at DoorLiftX. A larger end adds windows, lamps and
    /// planks, as the loops run until they reach it.
    /// </summary>
    public static Node Build(Node storey, ShopCatalog catalog, int floor, StoreyLook look, float end, float lift)
    {
        var (paint, to, far, room) = (StoreyPalette.Of(floor, look), new Layers(catalog), new Layers(catalog), new Node("Room", storey));
        // The order matters: Wall walks this list from left to right and papers the gaps, so the
        // bay has to come first and the others must follow by rising x without overlapping.
        List<(float From, float To, float Low, float High)> windows = [Bay];
        // Candidates stand at 0.25, 2.05, 3.85 and so on, and one is taken only if it ends more
        // than 0.3 before the right wall. A blocked place is skipped without moving the later
        // ones, which keeps the row in step with the string lights and the choice of painted view.
        for (var x = FirstWindow; x + WindowWidth < end - 0.3f; x += WindowEvery)
            if (Clear(x, DoorLiftX) && Clear(x, lift)) windows.Add((x, x + WindowWidth, SillHeight, LintelHeight));
        // Chosen tiles replace both the planks and what StoreyFloor.Dress would add.
        if (look.Tiles > 0) new FloorLayer(to.Solid, LeftX, end, Front, 0, LeftX).Lay(look.Tiles);
        else
        {
            Boards(to, paint, end);
            StoreyFloor.Dress(to, floor, end);
        }
        // The sprigged paper is floor 2's own look and gives way as soon as a wall pattern is
        // chosen.
        bool sprigs = floor == 2 && look.Wall <= 0;
        Wall(to.Solid, paint, look, windows, end, sprigs);
        if (look.Lower > 0) Band(to.Solid, paint, look, end);
        else Panelling(to.Solid, paint, end, bricks: floor == Cafe.Floor);
        Crown(to.Solid, end);
        SideWalls(to.Solid, far.Solid, floor, paint, look, end);
        if (sprigs) foreach (var (side, on) in ((WallFace, Layers)[])[(WallFace.LeftSide(LeftX), to), (WallFace.RightSide(end), far)])
            Sprigs(on.Solid, side, paint.Paper, Front, 0, PanelTop, Ceiling);
        to.OnSideWall(LeftX, Vector3.UnitX);
        far.OnSideWall(end, -Vector3.UnitX);
        // The same condition under which Panelling lays bricks on the back wall, so the three
        // walls change together.
        if (look.Lower <= 0 && floor == Cafe.Floor)
        {
            SideBricks(to.Solid, paint, LeftX, 1);
            SideBricks(far.Solid, paint, end, -1);
        }
        StoreyGallery.Hang(to, far, floor, end, painted: look.Wall > 0);
        StoreyWall.Beside(to, floor);
        StoreyEnd.Build(far, floor, end);
        var view = new View(new(catalog.Toon));
        foreach (var window in windows)
        {
            Window(to, view, paint, window);
            if (floor == 2 && window.Low > Bay.Low) Valance(to.Solid, window.From, window.To, window.High);
        }
        // A lamp is tested as if it were a window centred on it. Of the places -2, 0.7, 3.4 and so
        // on, 0.7 is left out because it would hang at the lift by the door.
        for (var x = FirstLamp; x < end - 0.5f; x += LampEvery) if (Clear(x - WindowWidth / 2, DoorLiftX))
            Lamp(to, floor == 1 ? Color.Hex("FFCF8A") : paint.Rail, x);
        // Hangs things halfway between lamp places, the first at -2 + 1.5 * 2.7 = 2.05. The index
        // passed on starts at 0 although i starts at 1.
        for (int i = 1; floor != Cafe.Floor && FirstLamp + (i + 0.5f) * LampEvery < end - 0.7f; i++)
            StoreyCeiling.Hang(to.Solid, room, floor, i - 1, FirstLamp + (i + 0.5f) * LampEvery, Ceiling);
        if (floor == Cafe.Floor)                                          // across the windows, from pier to pier and to the wall
            for (var x = FirstWindow + WindowEvery - Pier; x < end - 0.3f; x += WindowEvery)
                HomeProps.Lights(to, x, Min(WindowEvery, end - 0.02f - x), 2.86f, 0.13f, -0.16f);
        to.Fade(new(LeftX, Ceiling, -0.004f), new(end, Ceiling, -0.004f), new(0, -0.55f, 0), Ahead, 0.55f);
        to.Fade(new(LeftX, LayerDepth.CornerShade, 0), new(end, LayerDepth.CornerShade, 0), new(0, 0, -0.5f), Up, 0.6f);
        to.Fade(new(LeftX, LayerDepth.CornerShade, 0), new(LeftX, LayerDepth.CornerShade, Front), new(0.6f, 0, 0), Up, 0.5f);
        far.Fade(new(end, LayerDepth.CornerShade, 0), new(end, LayerDepth.CornerShade, Front), new(-0.6f, 0, 0), Up, 0.5f);
        // Geometry has to be in the collectors before this point, since the bakes turn what they
        // hold into nodes.
        to.Bake("Room", room, PieceWidth, 3 * PieceWidth);
        far.Bake("Wall", new Node(StoreyRoom.FarWall, room), 100);
        // Looked up only after the bakes; a room without such a child is simply left as it is.
        room.Child("RoomSun")?.Add(new FollowsSun { Turns = false });
        view.Bake(room);
        return room;
    }

    /// <summary>
    /// True if a window starting at this x lies wholly to one side of the shaft, touching not being
    /// enough. The shaft at 0.45 takes up -0.15 to 1.05, so the window from 0.25 to 1.15 fails and
    /// the one from 2.05 passes.
    /// </summary>
    static bool Clear(float window, float shaft) => window > shaft + ShaftHalfWidth || window + WindowWidth < shaft - ShaftHalfWidth;

    // Rows of planks, each a little lighter or darker than its neighbour, with the sun lying on them.
    static void Boards(Layers to, StoreyPalette paint, float end)
    {
        const float width = 0.24f, gap = 0.006f;
        var g = to.Solid;
        Color light = paint.Boards, dark = Color.Lerp(light, Color.Hex("5A4650"), 0.2f);
        // One dark sheet 4 mm under the planks, showing through the gaps between them as joints.
        // Each plank gives up 6 mm on either side, which makes a joint 12 mm wide.
        StoreyFloor.Strip(g, dark, LeftX, end, NearestZ, 0, -0.004f);
        for (int row = 0; row * width < -NearestZ; row++)
            for (float x = LeftX - 0.47f * (row % 4), plank = row * width < -Front ? 1.9f : 5.7f; x < end; x += plank)
            {
                // Planks are cut at both walls. In row 3 the first one starts at -5.01, so only
                // its part from -3.6 to about -3.12 is laid; a plank with nothing left is skipped.
                float from = Max(x + gap, LeftX), till = Min(x + plank - gap, end);
                if (till > from)
                    StoreyFloor.Strip(g, Color.Lerp(light, Color.White, 0.24f * Hash(x, row)), from, till,
                        -(row + 1) * width + gap, -row * width - gap, 0);
            }
    }

    // Paper between the windows: under, over and beside each of them.
    static void Wall(Geo g, StoreyPalette paint, StoreyLook look,
        List<(float From, float To, float Low, float High)> windows, float end, bool sprigs)
    {
        // The right edge of what has been papered so far. Each window moves it on to its own right
        // side, and the last piece reaches from there to the end wall.
        float x = LeftX;
        foreach (var (from, to, low, high) in windows)
        {
            Piece(x, from, 0, Top);
            Piece(from, to, 0, low);
            Piece(from, to, high, Top);
            x = to;
        }
        Piece(x, end, 0, Top);

        void Piece(float a, float b, float low, float high)
        {
            // Windows that meet or nearly meet leave no strip worth drawing between them.
            if (b - a <= 0.005f) return;
            g.Color(paint.Paper).Pane(a, b, low, high, 0);
            // Patterns start at the panelling's top even when the piece reaches the floor, and lie
            // 2 mm before the plain paper so the two don't flicker through each other.
            if (look.Wall > 0) new WallPainter(g, WallFace.Back(0), a, b).Pattern(look.Wall, paint.Paper, Max(low, PanelTop), high, 0.002f);
            if (sprigs) Sprigs(g, WallFace.Back(0), paint.Paper, a, b, Max(low, PanelTop), high);
        }
    }

    // Grandmother's wallpaper: a stalk with two leaves and a bud, again and again, barely darker than the paper.
    static void Sprigs(Geo g, WallFace face, Color paper, float from, float to, float low, float high)
    {
        const float apart = 0.42f, reach = 0.09f, before = 0.003f;
        Color leaf = Color.Lerp(paper, Color.Hex("7FA876"), 0.34f), bud = Color.Lerp(paper, Color.Hex("F0A08C"), 0.5f);
        // Rows and columns count from the wall's own zero, not from the piece's corner, so the
        // pattern runs on unbroken from one piece of wall to the next. With low at 0.9 the count
        // starts at row 2.
        for (int row = (int)(low / apart); row * apart < high; row++)
            for (int column = (int)Floor(from / apart); column * apart < to; column++)
            {
                // Odd rows are shifted by half a step, 0.21.
                float x = (column + row % 2 * 0.5f) * apart, y = row * apart;
                // A sprig is left out whole rather than cut: reach is a little more than its
                // tallest part, 0.085. Above the panelling, row 2 at 0.84 fails and row 3 at 1.26
                // is the first drawn.
                if (x - reach < from || x + reach > to || y - reach < low || y + reach > high) continue;
                g.Color(leaf);
                foreach (float side in Sides) Flat([(0, -0.05f), (side * 0.055f, -0.03f), (side * 0.07f, 0.035f), (side * 0.012f, 0.005f)]);
                g.Color(bud);
                Flat([(0, 0.025f), (-0.024f, 0.052f), (0, 0.085f), (0.024f, 0.052f)]);

                void Flat(ReadOnlySpan<(float X, float Y)> shape)
                {
                    // Takes shapes of exactly four points. Being a local function, it gives its
                    // stack memory back after each shape; written straight into the loops, the
                    // allocations would pile up until Sprigs returned.
                    Span<Vector3> points = stackalloc Vector3[4], light = [face.Light, face.Light, face.Light, face.Light];
                    for (int i = 0; i < points.Length; i++) points[i] = face.At(x + shape[i].X, y + shape[i].Y, before);
                    g.Poly(face.Inward, points, light);
                }
            }
    }

    // The lower band that the player chose, along all three walls.
    static void Band(Geo g, StoreyPalette paint, StoreyLook look, float end)
    {
        foreach (var (face, from, to) in ((WallFace, float, float)[])
        [
            (WallFace.Back(0), LeftX, end), (WallFace.LeftSide(LeftX), Front, 0), (WallFace.RightSide(end), Front, 0),
        ])
            new WallPainter(g, face, from, to)
                .LowerBand(look.Lower, look.Wall, paint.Paper, ShopStyle.UpperRailTop, ShopStyle.UpperRailHeight);
    }

    // Boarded up to the rail, the joints as thin lines, or bricks as in an old bakery.
    static void Panelling(Geo g, StoreyPalette paint, float end, bool bricks)
    {
        // The layers step towards the viewer: panel face at -0.016, joints at -0.018, rail at
        // -0.026 and skirting at -0.036. Rail and skirting thereby hide the ends of the joints or
        // bricks.
        float middle = (LeftX + end) / 2, width = end - LeftX;
        g.Color(paint.Panel).Box(middle, PanelTop / 2, -0.008f, width, PanelTop, 0.016f);
        // The colour stays set on g, and Bricks relies on it for the mortar that it draws first.
        g.Color(paint.Gap);
        if (bricks) Bricks(g, paint, end);
        else for (float x = LeftX + 0.15f; x < end; x += 0.3f) g.Pane(x, x + 0.014f, 0.12f, PanelTop - 0.04f, -0.018f);
        g.Color(paint.Rail).Box(middle, PanelTop, -0.013f, width, 0.055f, 0.026f, 0.006f);     // behind the cabinets' backs
        g.Box(middle, 0.055f, -0.018f, width, 0.11f, 0.036f, 0.008f);
    }

    static void Crown(Geo g, float end) => g.Color("FBF4E8").Box((LeftX + end) / 2, Top - 0.23f, -0.03f, end - LeftX, 0.1f, 0.06f, 0.015f);

    static void Bricks(Geo g, StoreyPalette paint, float end)
    {
        const float width = 0.24f, high = 0.098f, joint = 0.011f, z = -0.018f;
        Flat(LeftX, end, 0.11f, PanelTop - 0.03f, 0);
        // Eight rows of 0.098 from 0.112 end at 0.885, just behind the rail, whose lower edge is
        // at about 0.87. A change in row height or count has to keep the top row under the rail.
        for (int row = 0; row < 8; row++)
            for (float x = LeftX - width / 2 * (row % 2); x < end; x += width)
            {
                // Rows 0, 3 and 6 lean towards the redder tone, the others towards the paler one,
                // each brick by its own amount.
                g.Color(Color.Lerp(paint.Panel, row * 7 % 3 == 0 ? Color.Hex("D98468") : Color.Hex("F8BC9E"), 0.42f * Hash(x, row)));
                // Odd rows begin half a brick outside the wall, so their first brick is cut to a
                // half, from -3.6 to -3.48. Flat drops whatever is cut to nothing.
                Flat(Max(x + joint, LeftX), Min(x + width, end), 0.112f + row * high, 0.112f + (row + 1) * high - joint, 0.002f);
            }

        void Flat(float from, float to, float low, float top, float before)
        {
            if (to > from) g.Pane(from, to, low, top, z - before);
        }
    }

    // A side wall's bricks, twice as long: they are always seen askance.
    static void SideBricks(Geo g, StoreyPalette paint, float wall, float facing)
    {
        const float width = 0.46f, high = 0.098f, joint = 0.011f;
        // Mortar at 14 mm and bricks at 16 mm lie between the panel band of SideWalls at 12 mm and
        // its rails at 20 mm.
        float x = wall + facing * 0.014f;
        var lit = Vector3.Normalize(new(0.3f * facing, 0, -1));
        Flat(paint.Gap, Front, 0, 0.11f, PanelTop - 0.03f, 0);
        // This Flat has no test for empty pieces, so the sizes must leave the last brick longer
        // than its joint of 0.022. Even rows now end with one starting at -0.06, which is drawn
        // from -0.038 to 0.
        for (int row = 0; row < 8; row++)
            for (float z = Front - width / 2 * (row % 2); z < 0; z += width)
            {
                var other = Color.Hex(row * 7 % 3 == 0 ? "D98468" : "F8BC9E");
                float low = 0.112f + row * high;
                var brick = Color.Lerp(paint.Panel, other, 0.42f * Hash(z, row));
                Flat(brick, Max(z + 2 * joint, Front), Min(z + width, 0), low, low + high - joint);
            }

        void Flat(Color color, float from, float to, float low, float top, float off = 0.002f)
        {
            g.Color(color).SidePane(from, to, low, top, x + facing * off, facing, lit);
        }
    }

    // Left and far wall, and the ceiling. They look away from the sun, so they borrow the back wall's light.
    static void SideWalls(Geo g, Geo far, int floor, StoreyPalette paint, StoreyLook look, float end)
    {
        // Directions handed over as normals in place of the surfaces' true ones. They point mainly
        // along -z as the back wall does, so the light falls on the sides and the ceiling much as
        // it does there.
        Vector3 bright = Vector3.Normalize(new(0.3f, 0, -1)), soft = Vector3.Normalize(new(0, -0.3f, -1));
        (Color Color, float From, float To, float Off)[] bands =
        [
            (paint.Paper, 0, Top, 0), (paint.Panel, 0, PanelTop, 0.012f),
            (paint.Rail, PanelTop - 0.03f, PanelTop + 0.03f, 0.02f), (paint.Rail, 0, 0.11f, 0.02f),
        ];
        Side(g, LeftX, 1, bright);
        Side(far, end, -1, bright with { X = -bright.X });
        g.Color("FDFAF3").Poly(-Up,
            [new(LeftX, Ceiling, Front), new(end, Ceiling, Front), new(end, Ceiling, 0), new(LeftX, Ceiling, 0)], [soft, soft, soft, soft]);

        // what the room is cut out of, to both sides of its open front: the same wall, in the shade, behind a post at the corner
        foreach (var (on, from, to, corner) in ((Geo, float, float, float)[])
            [(far, end, end + SurroundWidth, end), (g, LeftX - SurroundWidth, LeftX, LeftX)])
        {
            // Here the bands' offsets run along z instead of x, as these pieces face the viewer
            // beside the opening.
            foreach (var (color, low, high, off) in bands) on.Color(Shaded(color)).Pane(from, to, low, high, Front - off);
            on.Color(paint.Rail).Box(corner, Top / 2, Front, 0.12f, Top, 0.12f, 0.02f);
        }
        // Lies 1 cm down, below the planks and their dark sheet, so it shows only to the sides of
        // them.
        StoreyFloor.Strip(g, Shaded(paint.Boards), LeftX - SurroundWidth, end + SurroundWidth, NearestZ, Front, -0.01f);

        static Color Shaded(Color color) => Color.Lerp(color, Color.Hex("A08FB0"), 0.25f);

        void Side(Geo g, float x, float facing, Vector3 lit)
        {
            if (look.Wall > 0)
                new WallPainter(g, facing > 0 ? WallFace.LeftSide(x) : WallFace.RightSide(x), Front, 0)
                    .Pattern(look.Wall, paint.Paper, PanelTop, Top, 0.002f);
            foreach (var (color, from, to, off) in bands)
            {
                // With a lower band chosen, only the plain paper is kept here, because panel, rail
                // and skirting would stand in front of that band.
                if (off > 0 && look.Lower > 0) continue;
                var at = x + facing * off;
                // The panel is recognised by its colour, so a palette with the same colour for
                // rail or paper would get grooves there too. Grooves changes the colour on g,
                // which is why the band's own is set after it.
                if (color == paint.Panel && floor != Cafe.Floor) Grooves(g, at + facing * 0.002f, facing, lit);
                g.Color(color).SidePane(Front, 0, from, to, at, facing, lit);
            }
        }

        void Grooves(Geo g, float at, float facing, Vector3 lit)
        {
            g.Color(paint.Gap);
            for (float z = -0.3f; z > Front; z -= 0.3f) g.SidePane(z, z - 0.016f, 0.12f, PanelTop - 0.04f, at, facing, lit);
        }
    }

    static void Window(Layers to, View view, StoreyPalette paint, (float From, float To, float Low, float High) at)
    {
        var g = to.Solid;
        float middle = (at.From + at.To) / 2, width = at.To - at.From, height = at.High - at.Low, y = (at.Low + at.High) / 2;
        // The high windows, 0.9 wide, get two panes. Sun takes the same count, so the light on the
        // floor matches the glazing bars.
        var panes = width > 1.5f ? 3 : 2;
        to.Glass.Color(Color.White).Pane(at.From, at.To, at.Low, at.High, 0.06f);
        g.Color(paint.Frame);
        // Sides and edges are 0.07 longer than the opening, one bar's thickness, so they close the
        // corners.
        foreach (var x in (float[])[at.From, at.To]) g.Box(x, y, 0.01f, 0.07f, height + 0.07f, 0.09f, 0.012f);
        foreach (var edge in (float[])[at.Low, at.High]) g.Box(middle, edge, 0.01f, width + 0.07f, 0.07f, 0.09f, 0.012f);
        for (int i = 1; i < panes; i++) g.Box(at.From + width * i / panes, y, 0.03f, 0.04f, height, 0.05f, 0.008f);
        g.Box(middle, at.Low + 0.7f * height, 0.03f, width, 0.035f, 0.045f, 0.008f);
        g.Color("E3B27C").Box(middle, at.Low - 0.045f, -0.05f, width + 0.2f, 0.045f, 0.17f, 0.014f);
        if (at.Low > Bay.Low) Paint(view, at);
        Sun(to, at, panes);
    }

    // A short curtain in two colours, with a frill.
    static void Valance(Geo g, float from, float to, float top)
    {
        const int folds = 8;
        const float z = -0.07f, fold = 0.03f, height = 0.15f;
        // A window of 0.9 gives folds of 1.02 / 8 = 0.1275. Each is two slanting halves that meet
        // 3 cm nearer the viewer, and the middle hangs 2 cm lower than the edges, which makes the
        // frill.
        float width = (to - from + 0.12f) / folds;
        g.Color("8C5A3C").Box((from + to) / 2, top + 0.05f, z + 0.01f, to - from + 0.2f, 0.018f, 0.018f);
        for (int i = 0; i < folds; i++)
        {
            float a = from - 0.06f + i * width, b = a + width, middle = (a + b) / 2;
            g.Color(i % 2 == 0 ? "F0A08C" : "FFF3DC");
            g.Poly(Ahead,
            [
                new(a, top + 0.06f, z), new(middle, top + 0.06f, z - fold),
                new(middle, top - height, z - fold), new(a, top + 0.02f - height, z),
            ]);
            g.Poly(Ahead,
            [
                new(middle, top + 0.06f, z - fold), new(b, top + 0.06f, z),
                new(b, top + 0.02f - height, z), new(middle, top - height, z - fold),
            ]);
        }
    }

    // A painted view, another in each: the neighbours' real roofs would fill these panes with odd pieces.
    static void Paint(View to, (float From, float To, float Low, float High) at)
    {
        // The furthest layer, behind the glass at 0.06. What is painted on it subtracts a little
        // from z, from 0.001 for the sky to 0.012 for the gull, and the larger amount covers the
        // smaller.
        const float z = 0.1f;
        var g = to.Land;
        Color white = Color.White, none = new(1, 1, 1, 0);
        to.Horizon.AddShaded(Ahead, [new(at.From, at.Low, z), new(at.From, at.High, z), new(at.To, at.High, z), new(at.To, at.Low, z)],
            [white, white, white, white]);
        // Clear at the bottom and full at the top, so the sky melts into the horizon colour behind
        // it.
        to.Sky.AddShaded(Ahead,
        [
            new(at.From, at.Low, z - 0.001f), new(at.From, at.High, z - 0.001f),
            new(at.To, at.High, z - 0.001f), new(at.To, at.Low, z - 0.001f),
        ], [none, white, white, none]);
        float seed = Hash(at.From, 3), middle = (at.From + at.To) / 2;
        // The place in the row picks the picture: 2.05 gives 1, 3.85 gives 2, and 9.25 gives 5,
        // which wraps to 0. Rounding absorbs the small errors from adding up x.
        var view = (int)Round((at.From - FirstWindow) / WindowEvery) % 5;
        g.Color("FFFDF8");
        foreach (var (x, y, wide) in ((float, float, float)[])[(0, 0, 0.13f), (0.1f, 0.025f, 0.085f)])
            Oval(new(at.From + (view % 2 == 0 ? 0.62f : 0.2f) + x, at.High - 0.14f - 0.06f * seed + y, z - 0.003f), wide, 0.42f * wide);
        if (view is 0 or 3) Sea();
        else Hill(view == 1 ? "A8D3B5" : "B4C9E6");
        if (view == 0) Lighthouse();
        else if (view == 1) Mosque();
        else if (view == 2) Roofs();
        else if (view == 3) Boat();
        else Tree();
        Gull(new(middle - 0.2f + 0.4f * seed, at.Low + 0.4f, z - 0.012f));

        // The seed tips the ridge: as it grows the left shoulder rises and the right one sinks,
        // both being at 0.17 for a seed of 0.5.
        void Hill(string color) =>
            Flat(color, 0.004f, (0, 0), (0, 0.12f + 0.1f * seed), (0.45f, 0.2f), (0.9f, 0.22f - 0.1f * seed), (0.9f, 0));

        void Sea()
        {
            Flat("5FB7D4", 0.004f, (0, 0), (0, 0.2f), (0.9f, 0.2f), (0.9f, 0));
            Flat("BFE6EE", 0.005f, (0.1f, 0.1f), (0.1f, 0.112f), (0.34f, 0.112f), (0.34f, 0.1f));
            Flat("BFE6EE", 0.005f, (0.52f, 0.15f), (0.52f, 0.16f), (0.8f, 0.16f), (0.8f, 0.15f));
        }

        void Lighthouse()
        {
            Flat("C9A27C", 0.006f, (0.5f, 0), (0.56f, 0.17f), (0.82f, 0.17f), (0.9f, 0));
            for (var i = 0; i < 3; i++)
            {
                // Each band is 0.08 high and 6 mm further in on both sides, so its foot is exactly
                // as wide as the top of the one below. The third ends at 0.39, where the roof
                // sits.
                float lean = 0.006f * i, low = 0.15f + 0.08f * i, top = low + 0.08f;
                Flat(i % 2 == 0 ? "FFF7EC" : "E4675A", 0.007f,
                    (0.62f + lean, low), (0.626f + lean, top), (0.744f - lean, top), (0.75f - lean, low));
            }
            Flat("E4675A", 0.007f, (0.62f, 0.39f), (0.685f, 0.47f), (0.75f, 0.39f));
        }

        void Mosque()
        {
            g.Color("7FB3C8");
            Oval(new(at.From + 0.36f, at.Low + 0.15f, z - 0.006f), 0.19f, 0.16f);
            Flat("F3E3CB", 0.007f, (0.12f, 0), (0.12f, 0.15f), (0.6f, 0.15f), (0.6f, 0));
            Flat("F7EBD8", 0.008f, (0.68f, 0), (0.685f, 0.36f), (0.735f, 0.36f), (0.74f, 0));
            Flat("7FB3C8", 0.008f, (0.675f, 0.36f), (0.71f, 0.5f), (0.745f, 0.36f));
        }

        void Roofs()
        {
            Flat("F6C8B4", 0.006f, (0.04f, 0), (0.04f, 0.16f), (0.42f, 0.16f), (0.42f, 0));
            Flat("D9755C", 0.007f, (0, 0.15f), (0.23f, 0.3f), (0.46f, 0.15f));
            Flat("CFE3C4", 0.006f, (0.5f, 0), (0.5f, 0.1f), (0.86f, 0.1f), (0.86f, 0));
            Flat("C96450", 0.007f, (0.46f, 0.09f), (0.68f, 0.24f), (0.9f, 0.09f));
            Flat("8C6A50", 0.008f, (0.3f, 0.26f), (0.3f, 0.27f), (0.66f, 0.25f), (0.66f, 0.24f));      // the line with the washing
            foreach (var (x, color) in ((float, string)[])[(0.34f, "FFFDF7"), (0.43f, "F7A3B5"), (0.52f, "FFD65C")])
                Flat(color, 0.009f, (x, 0.165f), (x, 0.262f), (x + 0.07f, 0.258f), (x + 0.07f, 0.165f));
        }

        void Boat()
        {
            Flat("E4675A", 0.007f, (0.28f, 0.13f), (0.24f, 0.18f), (0.52f, 0.18f), (0.48f, 0.13f));
            Flat("FFFDF7", 0.007f, (0.37f, 0.19f), (0.37f, 0.42f), (0.5f, 0.19f));
            Flat("FFD65C", 0.007f, (0.36f, 0.19f), (0.27f, 0.19f), (0.36f, 0.36f));
        }

        void Tree()
        {
            foreach (var (x, y, wide, color) in ((float, float, float, string)[])
            [
                (0.16f, 0.08f, 0.2f, "6DB36A"), (0.44f, 0.04f, 0.2f, "7DBB6C"), (0.3f, 0.16f, 0.17f, "8CC66C"),
            ])
            {
                g.Color(color);
                // The offset grows slightly with y, so overlapping crowns never share a plane and
                // the highest one is in front.
                Oval(new(at.From + x, at.Low + y, z - 0.007f - 0.001f * y), wide, wide * 0.8f);
            }
        }

        void Gull(Vector3 from)
        {
            // The placing lasts until Gull returns, so the wings are given relative to the bird.
            using var gull = g.Placed(from);
            g.Color("FFFFFF");
            foreach (float wing in Sides) g.Upright(0, [0, 0, 0.035f * wing, 0.028f, 0.085f * wing, 0.014f, 0.035f * wing, 0.016f]);
        }

        // from the pane's lower left corner; what leaves it is cut
        void Flat(string color, float before, params ReadOnlySpan<(float X, float Y)> points)
        {
            Span<Vector3> rim = stackalloc Vector3[points.Length];
            // Only the right edge is held by Min. Points must therefore keep x at 0 or more and y
            // between 0 and the pane's height of 0.58.
            for (int i = 0; i < rim.Length; i++) rim[i] = new(Min(at.From + points[i].X, at.To), at.Low + points[i].Y, z - before);
            g.Color(color).Poly(Ahead, rim);
        }

        void Oval(Vector3 center, float width, float height)
        {
            Vector3 least = new(at.From, at.Low, center.Z), most = new(at.To, at.High, center.Z);
            var rim = Ellipse(10, center, new(width, 0, 0), new(0, -height, 0));
            // Corners outside the pane are moved onto its edge, which flattens the oval there. The
            // tree's left crown reaches to -0.04 and is pressed back to 0.
            g.Poly(Ahead, [.. rim.Select(corner => Vector3.Clamp(corner, least, most))]);
        }
    }

    // The painted views' layers, each in one colour of the hour.
    sealed class View
    {
        static readonly Material far = new("PaintedHorizon", Look.Sky), high = new("PaintedSky", Look.Sprite);

        /// <summary>
        /// One of each serves the windows of a whole room, so a picture costs no node of its own.
        /// </summary>
        public readonly Geo Land = new(), Horizon = new() { Skin = new(far) }, Sky = new() { Skin = new(high) };

        public View(Surface paint) => Land.Skin = paint;

        public void Bake(Node room)
        {
            // A room with no high windows leaves these empty, and then no nodes are made for them.
            foreach (var (geo, part) in ((Geo, PaintedView.Kind)[])
            [
                (Land, PaintedView.Kind.Land), (Horizon, PaintedView.Kind.Horizon), (Sky, PaintedView.Kind.Sky),
            ])
                if (geo.TriangleCount > 0)
                    geo.BakeParts("Painted" + part, room, 3 * PieceWidth)
                        .Add(new PaintedView { Shows = part, Snows = part == PaintedView.Kind.Land });
        }
    }

    // The panes again, on the floor: far ones for the upper edge, and a little to the right.
    static void Sun(Layers to, (float From, float To, float Low, float High) at, int panes)
    {
        const float lean = 0.45f;                                         // metres
        const float soft = 0.05f;                                         // on either side of a pane's edge
        float slant = at.Low > Bay.Low ? 0.78f : 1.35f;                   // also the high ones throw theirs before the shelves
        Color bright = new(0.42f, 0.36f, 0.24f, 0);
        for (int i = 0; i < panes; i++)
        {
            // Each patch is drawn in by 0.05 and softened by the same amount, so the fading edges
            // of neighbouring panes just meet under the bar. A pane 0.45 wide is fully bright over
            // 0.25.
            float a = at.From + (at.To - at.From) * i / panes + 0.05f, b = at.From + (at.To - at.From) * (i + 1) / panes - 0.05f;
            to.Sun.Patch(Up, [a - soft, a + soft, b - soft, b + soft],
                [at.High + soft, at.High - soft, at.Low + soft, at.Low - soft], bright, new(0, 0, 0, 0), Lies);
        }

        // Carries a point of the window down to the floor: the higher it is, the further into the
        // room and to the right. For a high window the lower edge at 2.44 lands at z = -1.90, 0.86
        // to the right, and the upper at 3.02 lands at -2.36, 1.06 to the right.
        Vector3 Lies(float x, float height) => new(x + lean * slant * height, LayerDepth.FloorLight, -slant * height);
    }

    // An enamel shade on a cord, and the light it gives.
    static void Lamp(Layers to, Color enamel, float x)
    {
        var g = to.Solid;
        // The cord starts 2 cm below the shade's tip, so no gap shows between them.
        g.Color("6B4A3A").Tube(new(x, LampHeight + 0.2f, LampZ), new(x, Ceiling, LampZ), 0.009f, 5);
        g.Color(enamel).Lathe(new(x, LampHeight, LampZ), [0.23f, 0, 0.2f, 0.07f, 0.11f, 0.17f, 0.04f, 0.22f, 0, 0.22f], 16);
        g.Glow = 0.9f;
        g.Color("FFE9BE").Lathe(new(x, LampHeight - 0.004f, LampZ), [0.215f, 0, 0, 0.002f], 16);
        g.Ball(new(x, LampHeight, LampZ), new(0.075f, 0.06f, 0.075f), 1);
        // The Geo is shared by the whole room, so without this reset whatever is added next would
        // glow as well.
        g.Glow = 0;
        // Three soft lights stand for the lamp's shine: around the shade, on the wall behind and
        // on the floor below.
        to.Glow(new(x, LampHeight - 0.05f, LampZ - 0.25f), new(0.9f, 0, 0), new(0, 0.7f, 0), Ahead, "FFA052", 0.27f, 10);
        to.Glow(new(x, 2.05f, -LayerDepth.WallLight), new(1, 0, 0), new(0, 0.9f, 0), Ahead, "FFAE68", 0.2f, 10);
        to.Glow(new(x, LayerDepth.FloorLight, LampZ), new(1.3f, 0, 0), new(0, 0, 1.1f), Up, "FFBE78", 0.22f);
    }
}
