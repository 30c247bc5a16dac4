/*
 * Shapes are gathered in a `Geo` or a `Layers` in room coordinates and then baked into named nodes
 * under `room`. `BuildRoom` sets up the solid parts and goes on to the painted shade and the plank
 * stage; `BuildLamps` and `BuildSunlight` are entry points of their own, the second also making
 * the late sun and the street's lanternlight. One gatherer often serves several bakes in a row, so
 * a shape belongs to the next bake after it and moving a line across a bake puts it into another
 * node. What shines gets a component that governs its light.
 */
namespace Pennyway.Content;

/// <summary>The ground floor: walls, wainscot and floor, the painted depth in their corners, the lamps and the sun.</summary>
sealed class ShopRoom(ScenePlot plot) : ScenePart(plot)
{
    /// <summary>
    /// Shared by the floor patches of the sun; `Sunbeam` wraps it in a new `Surface` for each
    /// patch.
    /// </summary>
    static readonly Material onTiles = new("Sunlight", Look.Glow) { TwoSided = true, Warms = true };

    public void BuildRoom()
    {
        var walls = new Geo { Skin = toon };
        var glass = new Surface(catalog.Glass);
        StreetWall.Inside(walls, glass, LeftX, FrontFrom);
        StreetWall.Inside(walls, glass, FrontTo, RightX);
        StreetWall.Crown(walls, LeftX, RightX);
        StaffDoorway.Beside((near, far) => SideWall(walls.Color(ShopPaint.Cream), LeftX, 0, 3.62f, near, far));
        // Closes the wall above the staff door. It sets no colour and so relies on the cream set
        // in the callback just before.
        SideWall(walls, LeftX, StaffDoorway.DoorHeight, 3.62f, StaffDoorway.From, StaffDoorway.To);
        walls.Bake("Walls", room);

        var bands = new Geo { Skin = toon };
        StaffDoorway.Beside((near, far) =>
        {
            SideWall(bands.Color(ShopPaint.Mint), LeftX + 0.018f, 0, 1, near, far);
            // The centre lies half the width off the wall, so the back touches it: 0.013 - 0.026 /
            // 2 = 0. The rail spans 0.99 to 1.05 m and covers the mint pane's upper edge at 1 m.
            bands.Color(ShopPaint.Coral).Box(LeftX + 0.013f, 1.02f, (near + far) / 2, 0.026f, 0.06f, far - near, 0.008f);
            bands.Box(LeftX + 0.012f, 0.06f, (near + far) / 2, 0.024f, 0.12f, far - near, 0.008f);
        });
        var turn = Matrix4x4.CreateRotationY(-PI / 2);
        // `Border` draws along x, as on the front wall. This turn lays its x along z and its -z
        // towards the room, so `near` and `far` can be passed as they are: (-2, y, -0.01) lands at
        // (LeftX + 0.01, y, -2).
        bands.At = turn * Matrix4x4.CreateTranslation(LeftX, 0, 0);
        // A rotation's transpose is its inverse. The light is turned back beforehand, so that
        // after `At` it points along `SideLight` again.
        var light = Vector3.TransformNormal(SideLight, Matrix4x4.Transpose(turn));
        StaffDoorway.Beside((near, far) => StreetWall.Border(bands, near, far, light));
        // The front wainscot below is given in room coordinates and would land turned and shifted
        // without this reset.
        bands.At = Matrix4x4.Identity;
        var wainscot = bands.Bake("Wainscot", room);
        StreetWall.Wainscot(bands, LeftX, FrontFrom);
        StreetWall.Wainscot(bands, FrontTo, RightX);
        // Hangs under the left wall's wainscot, the node handed to `ShopStyle`, but stays a node
        // of its own because `StreetSide` concerns the front alone.
        bands.Bake("FrontWainscot", wainscot).Add(new StreetSide { Indoors = true });

        var floor = new Geo { Skin = toon };
        ShopStyle.FirstRoomFloor(floor, 0);

        // `BuildDirector` fetches this component from `room`, so the room must be built before the
        // director. `PlainWalls` starts as an empty node; the walls baked above are not in it.
        room.Add(new ShopStyle
        {
            BuiltFloors = [floor.Bake("Floor", room)], BuiltWalls = [new("PlainWalls", room)], BuiltLowers = [wainscot],
        });
        PaintDepth();
        BuildStage();
    }

    // Where the room ends for its shoppers, a plank stage goes on under the viewer.
    void BuildStage()
    {
        const float from = -14, to = LongestShop, piece = 7, board = 0.75f, deepest = -14;
        var g = new Geo { Skin = toon };
        // From -14 to 126 in steps of 7 makes 20 pieces. These whole numbers are exact as floats,
        // so no rounding adds a 21st.
        for (float x = from; x < to; x += piece)
        {
            g.Color("8C6A50").Box(x + piece / 2, -0.02f, FrontZ - 0.06f, piece, 0.06f, 0.12f);
            int row = 0;
            for (float z = FrontZ - 0.12f; z > deepest; z -= board, row++)
                g.Color(Color.Lerp(Color.Hex("D8B591"), Color.Hex("C9A27C"), Hash(x, row)))
                    .Tile(x + 0.01f, x + piece - 0.01f, z - board + 0.012f, z, -0.03f);
            // The dark ground lies 0.01 m below the boards and shows as joints: 0.02 m between
            // pieces, 0.012 m between rows.
            g.Color("8C6A50").Tile(x, x + piece, deepest, FrontZ, -0.04f);
        }
        g.BakeParts("Stage", room, 21);
        ShopStyle.WallBeforeRoom(g, LeftX, 1);
        g.Bake("StageWall", room);
    }

    // Soft shade where surfaces meet, so that the empty room has air.
    void PaintDepth()
    {
        // Strips along the shop run to `LongestShop` at once, so growth needs no new shade. Their
        // small, differing distances from the surfaces keep layers from lying in one plane, where
        // they would flicker.
        var soft = new Layers(catalog);
        soft.Fade(new(LeftX, 3.6f, -0.001f), new(LongestShop, 3.6f, -0.001f), new(0, -0.62f, 0), Ahead, 0.75f);
        soft.Fade(new(LeftX, 2.81f, -0.004f), new(LongestShop, 2.81f, -0.004f), new(0, -0.35f, 0), Ahead, 0.34f);
        soft.Fade(new(LeftX, 0.13f, -LayerDepth.WainscotShade), new(LeftX, 2.9f, -LayerDepth.WainscotShade), new(0.7f, 0, 0), Ahead, 0.5f);
        soft.Fade(new(LeftX, LayerDepth.CornerShade, 0), new(LongestShop, LayerDepth.CornerShade, 0), new(0, 0, -0.7f), Up, 0.8f);
        soft.Fade(new(LeftX, LayerDepth.CornerShade, 0), new(LeftX, LayerDepth.CornerShade, FrontZ), new(0.6f, 0, 0), Up, 0.5f);
        // Leaves out the stretch between `FrontFrom` and `FrontTo`, where `BuildRoom` puts no
        // wainscot either.
        foreach (var (a, b) in ((float, float)[])[(LeftX, FrontFrom), (FrontTo, LongestShop)])
            soft.Fade(new(a, 0.99f, -0.025f), new(b, 0.99f, -0.025f), new(0, -0.14f, 0), Ahead, 0.5f);
        soft.OnFloor(ShopDoor.DoorX, -0.55f, 1.62f, 0.92f, 0.5f);
        soft.Glow(new(LeftX + 0.012f, 2.1f, -2.1f), new(0, 0, 2.4f), new(0, 1.35f, 0), Vector3.UnitX, "FFC77A", 0.26f);
        soft.Bake("Depth", room, 100);
    }

    /// <summary>Builds the lamps. Bulb, halo and pool on the floor hang apart,
    /// because the shop repeats the last lamp when it grows.</summary>
    public void BuildLamps()
    {
        int number = 0;
        foreach (float x in StreetWall.Lamps(LeftX, RightX))
        {
            var lamp = new Geo { Skin = toon };
            StreetWall.Lamp(lamp, x);
            Apart(lamp, $"Lamp{number}", x, 2.4f);

            var glow = new Layers(catalog);
            // Two glows go into the halo's node. Each `Apart` below must follow its own glow
            // directly, or pool and bulb would end up in one node and could not be handled apart.
            glow.Glow(new(x, 2.42f, -1.72f), new(1.05f, 0, 0), new(0, 0.85f, 0), Ahead, "FFA052", 0.27f, 10);
            glow.Glow(new(x, 2.12f, -LayerDepth.WallLight), new(0.95f, 0, 0), new(0, 0.78f, 0), Ahead, "FFAE68", 0.17f, 10);
            Apart(glow.Lamp, $"{Names.LampGlow}{number}", x, 2.4f, shines: true);
            glow.Glow(new(x, LayerDepth.FloorLight, -1.5f), new(1.35f, 0, 0), new(0, 0, 1), Up, "FFB468", 0.26f);
            Apart(glow.Lamp, $"{Names.LampPool}{number}", x, 0, shines: true);
            glow.Glow(new(x, 2.39f, -1.5f), new(0.17f, 0, 0), new(0, 0, 0.17f), -Up, "FFF3D6", 0.8f, 10);
            Apart(glow.Lamp, $"{Names.LampBulb}{number}", x, 2.39f, shines: true);
            number++;
        }
    }

    void Apart(Geo geo, string name, float x, float y, bool shines = false)
    {
        // The shapes already contain the lamp's x, while the node has a position too; it is
        // therefore set before `BakeOn`, as in `Sunbeam`.
        var node = new Node(name, room) { Position = new(x, y, -1.5f) };
        geo.BakeOn(node);
        if (shines) node.Add(new ShinesBy { From = 0.19f });               // the day begins without them
    }

    const float SunReach = 1.35f;                                         // how far light falls into the room, a metre of its height
    const float SunLean = 0.45f;                                          // how far light falls to the side, a metre of depth
    const float SideLightNear = -2.3f;                                    // from the high windows it comes far into the aisle
    const float SideLightFar = -3.9f;

    /// <summary>Builds the sun's light: a patch a window, as low sun throws its shape, and a beam before the front;
    /// over shelves it would only veil the goods. The first patch stands at x = 0 and is repeated along the growing shop.</summary>
    public void BuildSunlight()
    {
        var holder = new Node(Names.Sunlight, room);
        int number = 0;
        foreach (float pier in StreetWall.Piers(FrontTo, RightX))
        {
            // The first 0.2 m of a bay is the pier itself and throws no light; `Min` cuts the last
            // window off at the room's end.
            float next = Min(pier + StreetWall.BayWidth, RightX);
            Sunbeam(holder, "Transom", number++, pier + 0.2f, next, SideLightNear, SideLightFar, beam: false);
        }
        // Two more high windows left of the front. The gap from -5.6 to -5.4 is again a pier of
        // 0.2 m.
        foreach (var (a, b) in ((float, float)[])[(LeftX, -5.6f), (-5.4f, -3.8f)])
            Sunbeam(holder, "Transom", number++, a, b, SideLightNear, SideLightFar, beam: false);
        foreach (var (a, b) in ((float, float)[])[(FrontFrom, DoorFrom), (DoorFrom, DoorTo), (DoorTo, FrontTo)])
        {
            // Heights on the pane times `SunReach` give depths on the floor: 0.6 to 2.14 m falls
            // at z = -0.81 to -2.89. The upper pane, 2.36 to 2.76 m, follows at -3.19 to -3.73,
            // and the bar between them stays dark.
            Sunbeam(holder, "Front", number++, a, b, -0.6f * SunReach, -2.14f * SunReach, 2.14f);
            Sunbeam(holder, "Front", number++, a, b, -2.36f * SunReach, -2.76f * SunReach);
        }
        BuildLateSun(holder);
        BuildLanternlight();
    }

    // With the lamps out the street looks in: its lanterns lie long on the floor, barred by the front's posts,
    // and a glow hangs round the panes.
    void BuildLanternlight()
    {
        const float lanternX = ShopDoor.DoorX + 0.5f;
        const float away = 3.4f;                                          // metres
        const float post = 0.07f;
        const float soft = 0.09f;
        // Neighbouring rows bound a strip, so five rows make four. Brightness is 0 in the first
        // and last, which lets the light fade at both ends.
        ReadOnlySpan<(float Z, float Bright)> rows = [(-0.12f, 0), (-0.5f, 1), (-1.5f, 0.8f), (-3, 0.34f), (-4.9f, 0)];
        var amber = Color.Hex("FF9C40");
        var glow = new Layers(catalog);
        (float, float)[] panes = [(FrontFrom, DoorFrom), (DoorFrom, ShopDoor.DoorX), (ShopDoor.DoorX, DoorTo), (DoorTo, FrontTo)];
        foreach (var (a, b) in panes)
        {
            // Four columns make three strips: fade in, full, fade out. A pane from 0 to 1 gives
            // 0.07, 0.16, 0.84 and 0.93; the 0.07 left at either side is the post's shadow.
            Span<float> columns = [a + post, a + post + soft, b - post - soft, b - post];
            for (int row = 0; row + 1 < rows.Length; row++)
                for (int column = 0; column < 3; column++)
                {
                    var (near, far) = (rows[row], rows[row + 1]);
                    // Corners and tones run in the same order, near to far and back; change one
                    // list only together with the other.
                    glow.Lamp.AddShaded(Up,
                    [
                        Floor(columns[column], near.Z), Floor(columns[column + 1], near.Z),
                        Floor(columns[column + 1], far.Z), Floor(columns[column], far.Z),
                    ], [Tone(column, near.Bright), Tone(column + 1, near.Bright), Tone(column + 1, far.Bright), Tone(column, far.Bright)]);
                }
        }
        glow.Glow(new(ShopDoor.DoorX, 1.55f, -0.07f), new(2.5f, 0, 0), new(0, 1.75f, 0), Ahead, "FFA85A", 0.3f, 24);
        glow.Lamp.Bake("Lanternlight", room).Add(new Nightlight { FromStreet = true });

        // Through the high windows it falls on the wall's foot and on the aisle.
        var (bay, number) = (0.46f, 0);
        // Goes on to `LongestShop`, not `RightX`, so the light is there before the shop grows.
        foreach (float pier in StreetWall.Piers(FrontTo, LongestShop))
        {
            float a = pier + 0.2f + post, b = pier + StreetWall.BayWidth - post;
            glow.Glow(new((a + b) / 2, 2.5f, -0.07f), new(1.05f, 0, 0), new(0, 0.62f, 0), Ahead,
                number % 2 == 0 ? "FFA85A" : "7FA2FF", 0.26f, 14);
            // Two halves with 0.06 m between them, the shadow of a bar in the middle of the
            // window.
            foreach (var (from, to) in ((float, float)[])[(a, (a + b) / 2 - 0.03f), ((a + b) / 2 + 0.03f, b)])
                glow.Lamp.Patch(Up, [from, from + soft, to - soft, to], [-3.1f, -2.75f, -1.75f, -1.5f], amber with { A = bay },
                    new(0, 0, 0, 0.01f), static (x, z) => new(x + 0.24f * (z + 1.5f), LayerDepth.FloorLight, z));
            // Twelve windows share a node, numbered from 1.
            if (++number % 12 == 0) glow.Lamp.Bake($"HighLanternlight{number / 12}", room).Add(new Nightlight());
        }
        // Takes the windows left over after the last full twelve; with none left, no empty node is
        // made.
        if (glow.Lamp.TriangleCount > 0) glow.Lamp.Bake("HighLanternlight", room).Add(new Nightlight());

        // Light spreads from a point `away` metres before the front: at z = -3.4 a spot 1 m beside
        // `lanternX` has moved to 2 m, at z = 0 it has not moved.
        static Vector3 Floor(float x, float z) => new(x - (x - lanternX) * z / away, LayerDepth.FloorLight, z);
        // Only the two inner columns are lit. Alpha stays at 0.01 or more, even where a row's
        // brightness is 0.
        Color Tone(int column, float bright) => column is 1 or 2 ? amber with { A = Max(0.72f * bright, 0.01f) } : new(0, 0, 0, 0.01f);
    }

    void Sunbeam(Node holder, string window, int number, float a, float b, float near, float far, float height = 2.76f, bool beam = true)
    {
        const float edge = 0.06f;                                         // metres over which it fades, before and behind
        const float soft = 0.13f;                                         // metres over which it fades, to the sides
        Color bright = beam ? new(0.48f, 0.33f, 0.15f, 0) : new(0.36f, 0.25f, 0.115f, 0), faint = new(0.04f, 0.034f, 0.02f, 0);
        Color none = new(0, 0, 0, 0);
        float middle = (a + b) / 2;
        var patch = new Geo { Skin = new(onTiles) };
        // Both lists must rise, so `far` has to be the smaller z and the window wider than 0.26 m,
        // twice `soft`.
        patch.Patch(Up, [a, a + soft, b - soft, b], [far - edge, far, near, near + edge], bright, none, Floor);
        Light($"{window}Patch{number}", patch);
        if (!beam) return;

        var sun = new Layers(catalog).Sun;
        float side = (b - a) * 0.3f;
        // The beam is a slanting sheet from the window's top to the patch's far edge. Its outer 30
        // percent fade to the sides, and the lower corners are `none`, so it dissolves before the
        // floor.
        foreach (var (x0, x1, p, q) in ((float, float, Color, Color)[])
        [
            (a, a + side, none, faint), (a + side, b - side, faint, faint), (b - side, b, faint, none),
        ])
            sun.AddShaded(Ahead, [new(x0, height, -0.02f), new(x1, height, -0.02f), Floor(x1, far), Floor(x0, far)], [p, q, none, none]);
        Light($"{window}Beam{number}", sun);

        // Depth is negative, so light moves to the right as it goes in: at z = -2 by 0.9 m.
        static Vector3 Floor(float x, float z) => new(x - SunLean * z, LayerDepth.FloorLight, z);
        void Light(string part, Geo light)
        {
            var node = new Node(part, holder) { Position = new(middle, 0, 0) };
            light.BakeOn(node);
            node.Add(new ShinesBy { Source = ShinesBy.Kind.Sun });
            node.Add(new FollowsSun());
        }
    }

    // Before dusk the sun reaches the long wall on the left and draws the front's windows there.
    void BuildLateSun(Node holder)
    {
        // At 0.062 m off the wall the light clears the rail, which stands out 0.026 m.
        const float x = LeftX + 0.062f, lean = 0.34f, low = 0.7f, high = 2.3f;
        Color warm = new(0.46f, 0.3f, 0.12f, 0), none = new(0, 0, 0, 0);
        var sun = new Layers(catalog).Sun;
        foreach (var (near, far) in ((float, float)[])
        [
            (-0.75f, -1.25f), (-1.33f, -1.83f), (-2.2f, -2.7f), (-2.78f, -3.28f), (-3.75f, -4.3f), (-4.38f, -4.93f),
        ])
            foreach (var (y0, y1) in ((float, float)[])[(low, 1.75f), (1.83f, high)])
            {
                sun.AddShaded(Vector3.UnitX, [At(near, y0), At(far, y0), At(far, y1), At(near, y1)], [warm, warm, warm, warm]);
                // `near` is the larger z, so the signs carry both seams outwards, from warm to
                // nothing. Upper and lower edges stay sharp.
                foreach (var (edge, by) in ((float, float)[])[(near, 0.035f), (far, -0.035f)])
                    sun.AddShaded(Vector3.UnitX,
                        [At(edge, y0), At(edge + by, y0), At(edge + by, y1), At(edge, y1)], [warm, none, none, warm]);
            }
        var node = new Node("LateSun", holder);
        sun.BakeOn(node);
        node.Add(new ShinesBy { Source = ShinesBy.Kind.Sun });
        node.Add(new FollowsSun { Late = true });

        // Slants the panes towards the front as they rise: at 2.3 m by 1.6 * 0.34 = 0.54 m.
        static Vector3 At(float z, float y) => new(x, y, z + (y - low) * lean);
    }
}
