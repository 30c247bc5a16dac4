/*
 * Collects the geometry of a room in a few shared Geo buffers, one for each material, and turns
 * them into nodes. Build is the entry: it fills solid with ground, walls or railings, window, door
 * and their trimmings, and shade with the dark corners, then tints, sorts and hands over the
 * buffers. The back wall stands at z = halfDepth, and the viewer looks from the negative end. Wall
 * details are placed through a WallFace, by distance along the wall, height and distance off it.
 * Paint set on solid stays until it is set again, so the order of calls matters for colour too.
 */
using static Pennyway.HomePaints;

namespace Pennyway;

/// <summary>Everything of a room that isn't furniture, around the middle of its floor:
/// floor, panelled walls, window, door and what is seen outside.</summary>
sealed partial class RoomShell(ShopCatalog catalog, HomeRoom room, int wall, int floor, Outdoors outdoors)
{
    const float ApronDepth = 8;                                           // metres before the first row: the room never ends in the picture
    const float PanelHeight = 0.86f;                                      // metres up to the rail
    const float SkirtingHeight = 0.12f;                                   // metres
    /// <summary>Metres of wall over the topmost rail: in the largest room no sky may show.</summary>
    public const float OverRail = 5;
    const float NearestShade = 1.5f;                                      // metres from the back wall, where the evening's lit end stops
    const float DeepestShade = 2.6f;                                      // metres before the first row

    static readonly Color trim = new(1, 0.97f, 0.91f);
    static readonly Color plinth = new(0.86f, 0.7f, 0.56f);
    static readonly Color brass = new(0.98f, 0.8f, 0.36f);
    static readonly Color apricot = new(1, 0.87f, 0.76f);
    static readonly Material shadows = new("HomeShade", Look.Shade);
    static readonly Material beams = new("HomeSun", Look.Glow) { TwoSided = true };
    static readonly Material card = new("HomeView", Look.Sky);

    /// <summary>
    /// The buffers are filled once and belong to this instance, so Build is meant for a single
    /// call: a second would add all the triangles again.
    /// </summary>
    readonly Geo solid = new() { Skin = new(catalog.Toon) };
    readonly Geo shade = new() { Skin = new(shadows) };
    readonly Geo light = new() { Skin = new(beams) };
    readonly Geo outside = new() { Skin = new(card) };
    readonly float halfWidth = room.Width / 2, halfDepth = room.Depth / 2, front = -room.Depth / 2 - ApronDepth;
    /// <summary>
    /// Cells are counted from the left wall at -halfWidth. With WindowCells at 0 both edges
    /// coincide.
    /// </summary>
    readonly float left = room.WindowAt * HomeRoom.CellSize - room.Width / 2;                                    // of the window
    readonly float right = (room.WindowAt + room.WindowCells) * HomeRoom.CellSize - room.Width / 2;
    /// <summary>
    /// Settled once here, so that coat, pattern and boards start from the same evening tone.
    /// </summary>
    readonly Color paint = outdoors.Evening ? ByLamp(ShopStyle.WallsKeys[wall].Color) : ShopStyle.WallsKeys[wall].Color;

    bool evening => outdoors.Evening;

    public Node Build(Node parent)
    {
        Ground();
        // A side that can't bear hangings is open and gets a railing; Corners asks the same
        // question to decide where walls meet.
        foreach (var side in Enum.GetValues<HomeWall>())
            if (Flat.Hangable(room, side)) Wall(side);
            else Railing(side, front);
        if (room.WindowCells > 0) Window();
        Door();
        Corners();
        // Recolours what solid already holds, so whatever should darken towards the viewer has to
        // be added before this line.
        if (evening) solid.Tinge(Dusk);
        Outside();
        solid.TopFirst();
        var root = HomeLight.Hold("Shell", parent, solid);
        var mesh = root.Get<MeshRenderer>()!.Mesh!;
        var around = mesh.Bounds;                                         // as if far away, so that the furniture is drawn first
        // Moving the centre by one depth and growing the size by two leaves the near edge where it
        // was and pushes the far edge out by two depths. With a depth of 5, bounds from -10 to 3
        // become -10 to 13: still around the whole mesh, but with a centre further off.
        mesh.Bounds = new(around.Center + new Vector3(0, 0, room.Depth), around.Size + new Vector3(0, 0, 2 * room.Depth));
        HomeLight.Hold("Shade", root, shade);
        HomeLight.Hold("Outside", root, outside);
        // light stays empty behind a window in the evening, or by day while something falls.
        if (light.TriangleCount > 0) HomeLight.Hold("Sun", root, light);
        if (room.WindowCells > 0) Pane(root);
        if (outdoors.Falls) Weather(root);
        return root;
    }

    // Walls and floor sink towards plum near the viewer, which frames the lit end. It is in the paint and costs nothing.
    Color Dusk(Vector3 at, Color paint)
    {
        // The part is 0 up to 1.5 m from the back wall and full at z = -halfDepth - 2.6, since
        // room.Depth - 1.5 + 2.6 is just the way between those two. Beyond either end the clamp
        // holds it, so no paint goes more than 42 % towards plum.
        var part = 0.42f * Math.Clamp((halfDepth - NearestShade - at.Z) / (room.Depth - NearestShade + DeepestShade), 0, 1);
        return Color.Lerp(paint, Plum.Linear(), part).With(paint.A);
    }

    // Honey light warms a warm paint, but makes mud of a cool one: that gets back some of the green and blue which the lamps lack.
    static Color ByLamp(Color paint)
    {
        Color fresher = new(Math.Min(1, 1.08f * paint.R), Math.Min(1, 1.13f * paint.G), Math.Min(1, 1.08f * paint.B));
        // Green decides: with no more green than red the factor is 0 and the paint goes a quarter
        // towards apricot. From about 0.067 more green it is 1 and only the fresher tone counts. A
        // paint of 0.70 red and 0.75 green gets 15 * 0.05 = 0.75 of it.
        return Color.Lerp(Color.Lerp(paint, apricot, 0.25f), fresher, Math.Clamp(15 * (paint.G - paint.R), 0, 1));
    }

    void Ground()
    {
        // The top lies at -0.135 + 0.12 = -0.015, under the floor and the joints' dark ground. The
        // box sticks out 17 cm at the back and sides, but only 1 cm at the front.
        solid.Color(plinth).Box(0, -0.135f, 0.08f - ApronDepth / 2, room.Width + 0.34f, 0.24f, room.Depth + ApronDepth + 0.18f, 0.05f);
        Floor(front);
    }

    void Floor(float from)
    {
        if (ShopStyle.FloorLook(floor).Kind == FloorKind.Parquet) Planks(from);
        else new FloorLayer(solid, -halfWidth, halfWidth, from, halfDepth, -halfWidth) { TileSize = 0.6f }.Lay(floor);
    }

    // Broad boards, paler than the shop's parquet: furniture must stand out against them.
    void Planks(float front)
    {
        const float row = 0.25f, plank = 1.5f, gap = 0.005f;
        var (_, first, second, _, _) = ShopStyle.FloorsKeys[floor];
        var dice = new Dice(17);
        // A dark sheet 3 mm below the boards, which shows through the gaps as joints.
        Span<Vector3> ground = [new(-halfWidth, -0.003f, front), new(-halfWidth, -0.003f, halfDepth),
            new(halfWidth, -0.003f, halfDepth), new(halfWidth, -0.003f, front)];
        solid.Color(Color.Lerp(second, new(0.35f, 0.24f, 0.2f), 0.35f)).Poly(Vector3.UnitY, ground);
        // Rows are laid from the back wall towards the viewer. Each starts 0, 0.5 or 1 m outside
        // the left wall, a third of a plank per step, so that joints don't line up from row to
        // row; the ends are then cut at the walls.
        for (int i = 0; i < (halfDepth - front) / row; i++)
            for (float x = -halfWidth - 0.5f * (i % 3); x < halfWidth; x += plank)
            {
                float a = MathF.Max(x, -halfWidth) + gap, b = MathF.Min(x + plank, halfWidth) - gap;
                float near = halfDepth - row * (i + 1) + gap, far = halfDepth - row * i - gap;
                // A cut can leave a sliver, or less than nothing once both gaps are taken off.
                if (b - a < 0.02f) continue;
                solid.Color(Color.Lerp(Color.Lerp(first, second, dice.Value()), trim, 0.24f))
                    .Poly(Vector3.UnitY, [new(a, 0, near), new(a, 0, far), new(b, 0, far), new(b, 0, near)]);
            }
    }

    // Paint above, pale boards below and a rail between them: the boards lift every piece off the wall.
    void Wall(HomeWall side)
    {
        var face = Face(side);
        bool behind = side == HomeWall.Back;
        // from and to run along the wall: x for the back, z for the sides, which also take in the
        // apron before the first row.
        float from = behind ? -halfWidth : front, to = behind ? halfWidth : halfDepth, height = room.WallHeight(side);
        var boards = Color.Lerp(paint, trim, 0.62f);
        // Indoors the coat goes on above the nominal height, while the top board at the end stays
        // at that height. In the open air the wall ends there.
        foreach (var (a, b, y0, y1) in Around(side, from, to, room.OpenAir ? height : height + OverRail)) Coat(face, side, a, b, y0, y1);

        solid.Paint = boards;
        // Flat layers are kept apart by fractions of a millimetre or more: coat 0.001, pattern
        // 0.0025, boards 0.004, gaps 0.005, the rail behind the curtains 0.0055. A new layer needs
        // a distance of its own, and Corners must stay above them all.
        solid.Strip(face, from, to, SkirtingHeight, PanelHeight, 0.004f);
        solid.Paint = Color.Lerp(boards, Plum, 0.1f);
        for (float along = to - 0.25f; along > from; along -= 0.25f)      // gaps between the boards
            solid.Strip(face, along - 0.006f, along + 0.006f, SkirtingHeight, PanelHeight, 0.005f);
        if (room.Id == "kitchen") Tiles(side, from, to);

        solid.Paint = trim;
        solid.Slab(face, from, to, 0, SkirtingHeight, 0, 0.024f, 0.008f);
        var window = side == HomeWall.Back && room.WindowCells > 0;
        // The raised rail is 26 mm deep and would poke through the curtains, which hang about 10
        // mm before the wall. So it stops 6 cm beside the window, just past the cloth's outer edge
        // at 5 cm, and goes on at the other side.
        solid.Slab(face, from, window ? left - 0.06f : to, PanelHeight - 0.025f, PanelHeight + 0.025f, 0, 0.026f, 0.01f);
        if (window)
        {
            solid.Strip(face, left - 0.06f, right + 0.06f, PanelHeight - 0.025f, PanelHeight + 0.025f, 0.0055f); // flat, for the curtains
            solid.Slab(face, right + 0.06f, to, PanelHeight - 0.025f, PanelHeight + 0.025f, 0, 0.026f, 0.01f);
        }
        // Only the back wall's board runs on at both ends; a side wall's ends at the back, where
        // the other takes over.
        var corner = side == HomeWall.Back ? 0.16f : 0;
        solid.Slab(face, from - 0.16f, to + corner, height, height + 0.06f, -HomeRoom.WallThickness - 0.02f, 0.012f, 0);
    }

    // The wall's body, its coat and the pattern on it.
    void Coat(WallFace face, HomeWall side, float a, float b, float y0, float y1)
    {
        solid.Paint = paint;
        const float thick = HomeRoom.WallThickness;
        float x = (a + b) / 2, y = (y0 + y1) / 2;
        if (side == HomeWall.Back) solid.Box(x, y, halfDepth + thick / 2, b - a, y1 - y0, thick);
        else
        {
            solid.Paint = plinth;
            // The body sits 2 mm behind the face, and the painted strip 1 mm before it, so the
            // plinth colour doesn't show through the coat.
            solid.Box(face.At(x, y, -thick / 2 - 0.002f), new Vector3(thick, y1 - y0, b - a));
            solid.Paint = paint;
            solid.Strip(face, a, b, y0, y1, 0.001f);
        }
        // Around widens the back wall by its thickness at both ends; the pattern is held to the
        // part between the side walls.
        if (side == HomeWall.Back) (a, b) = (Math.Max(a, -halfWidth), Math.Min(b, halfWidth));
        new WallPainter(solid, face, a, b).Pattern(wall, paint, Math.Max(y0, PanelHeight), y1, 0.0025f);
    }

    // A wall in rectangles that leave its window free.
    IEnumerable<(float A, float B, float Low, float High)> Around(HomeWall side, float from, float to, float height)
    {
        // The back wall alone has a window, and it alone is lengthened, to close the corners
        // behind the side walls.
        if (side != HomeWall.Back) return [(from, to, 0, height)];
        (from, to) = (from - HomeRoom.WallThickness, to + HomeRoom.WallThickness);
        if (room.WindowCells == 0) return [(from, to, 0, height)];
        return
        [
            (from, left, 0, height), (right, to, 0, height),
            (left, right, 0, HomeRoom.WindowLow), (left, right, HomeRoom.WindowHigh, height),
        ];
    }

    // Two rows of painted tiles behind the worktops, carried on round the room as far as window and door allow.
    void Tiles(HomeWall side, float from, float to)
    {
        const float size = 0.22f, top = PanelHeight + 0.03f + size * 2;
        var face = Face(side);
        // Without a gap both bounds are the far end: the first stretch is the whole wall and the
        // second is empty.
        var (gapFrom, gapTo) = Untiled(side) ?? (to, to);
        (float, float)[] stretches = [(from, MathF.Min(gapFrom, to)), (gapTo, to)];
        foreach (var (a, b) in stretches)
        {
            // An empty stretch gives 0, so the loop doesn't run and the division by count below
            // isn't reached.
            int count = Maths.Round((b - a) / size);
            for (int i = 0; i < 2 * count; i++)
            {
                // Tiles are stretched or squeezed to fill the length with whole ones: 1.5 m takes
                // 7 of 0.214. i / 2 is the column and i % 2 the row.
                float step = (b - a) / count, along = a + step * (i / 2 + 0.5f), y = PanelHeight + 0.03f + size * (i % 2 + 0.5f);
                // Column plus row, as far as odd and even go: i = 0 to 3 gives even, odd, odd,
                // even, a chequerboard.
                bool odd = (i / 2 + i) % 2 != 0;
                Diamond(face, along, y, (step - 0.012f) / 2, 0.004f, odd ? new(0.8f, 0.92f, 0.9f) : Color.White, square: true);
                Diamond(face, along, y, 0.078f, 0.005f, odd ? Color.White : Teal);
                Diamond(face, along, y, 0.032f, 0.006f, odd ? Sun : Coral);
            }
        }
        solid.Paint = trim;
        foreach (var (a, b) in stretches) if (b > a) solid.Slab(face, a, b, top, top + 0.03f, 0, 0.02f, 0);
    }

    // Where a window or a door is.
    (float From, float To)? Untiled(HomeWall side)
    {
        if (side == HomeWall.Back) return (left - 0.05f, right + 0.05f);
        if (side != room.DoorSide) return null;
        // Door cells are counted along z from the first row at -halfDepth, as in Door. The 6 cm
        // clear the frame, whose lintel reaches 4 cm past the opening.
        return (room.DoorAt * HomeRoom.CellSize - halfDepth - 0.06f,
            (room.DoorAt + HomeRoom.DoorCells) * HomeRoom.CellSize - halfDepth + 0.06f);
    }

    void Diamond(WallFace face, float along, float y, float reach, float off, Color tone, bool square = false)
    {
        float from = along - reach, to = along + reach, low = y - reach, high = y + reach;
        // All corners take the light direction of the face, so tiles are shaded by it and not by
        // where the wall looks.
        Span<Vector3> lit = [face.Light, face.Light, face.Light, face.Light];
        Span<Vector3> corners = square
            ? [face.At(from, low, off), face.At(from, high, off), face.At(to, high, off), face.At(to, low, off)]
            : [face.At(from, y, off), face.At(along, high, off), face.At(to, y, off), face.At(along, low, off)];
        solid.Color(tone).Poly(face.Inward, corners, lit);
    }

    void Railing(HomeWall side, float front)
    {
        var face = Face(side);
        bool behind = side == HomeWall.Back;
        float from = behind ? -halfWidth : front, to = behind ? halfWidth + HomeRoom.WallThickness : halfDepth;
        float height = room.WallHeight(side);
        solid.Paint = trim;
        solid.Slab(face, from, to, 0, 0.14f, -HomeRoom.WallThickness, 0, 0.02f);
        solid.Slab(face, from, to, height - 0.05f, height + 0.02f, -0.13f, -0.03f, 0.02f);
        // Rounding down makes the spacing 0.2 or a little more: 4.15 m gives 20 steps of 0.2075.
        // The loop includes count, so there is a bar at both ends.
        int count = (int)((to - from) / 0.2f);
        for (int i = 0; i <= count; i++)
        {
            var foot = face.At(from + (to - from) * i / count, 0.14f, -0.08f);
            bool post = i % 6 == 0;
            // Starting at 0.14, the tube ends at height - 0.02, hidden inside the handrail.
            solid.Color(post ? trim : Teal).Tube(foot, foot + new Vector3(0, height - 0.16f, 0), post ? 0.035f : 0.014f, post ? 8 : 5);
            // A box needs at least three more bars after its post, and is cut off where the
            // railing ends.
            if (post && i + 3 <= count && behind)
                Blooms(foot.X + 0.14f, MathF.Min(foot.X + 1.06f, to), height + 0.09f, halfDepth + 0.23f, i / 6);
        }
    }

    // A box of geraniums on the street's side of the railing.
    void Blooms(float from, float to, float top, float z, int which)
    {
        solid.Color(which % 2 == 0 ? Coral : Sun).Box((from + to) / 2, top - 0.16f, z, to - from, 0.17f, 0.17f, 0.02f);
        for (float x = from + 0.08f; x < to; x += 0.15f)
        {
            // The sine of the place gives an uneven but repeatable wobble; its sign also picks the
            // leaf's colour below.
            float lift = 0.03f * MathF.Sin(x * 23);
            solid.Color(lift < 0 ? Leaf : LeafLight).Ball(new(x, top - 0.04f + lift, z), new(0.11f, 0.08f, 0.1f), 1, 0.2f);
            // Snow takes the place of the blossoms.
            if (outdoors.Winter)
            {
                solid.Color(Snow).Ball(new(x, top + 0.02f + lift, z), new(0.1f, 0.05f, 0.09f), 1);
                continue;
            }
            solid.Paint = (which % 3) switch { 0 => Pink, 1 => trim, _ => Coral };
            foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-0.05f, 0.05f), (0.03f, 0.075f), (0.06f, 0.02f)])
                solid.Ball(x + dx, top - 0.035f + dy + lift, z - 0.07f, 0.026f);
        }
    }

    void Door()
    {
        var face = Face(room.DoorSide);
        float from = room.DoorAt * HomeRoom.CellSize - halfDepth, to = from + HomeRoom.DoorCells * HomeRoom.CellSize;
        const float height = HomeRoom.DoorHeight;
        // Depths make the relief: the leaf is 0.042 thick, its panels 0.05, the frame 0.06.
        Slab(trim, from - 0.02f, from + 0.07f, 0, height, 0.06f);
        Slab(trim, to - 0.07f, to + 0.02f, 0, height, 0.06f);
        Slab(trim, from - 0.04f, to + 0.04f, height, height + 0.09f, 0.06f);
        Slab(Teal, from + 0.07f, to - 0.07f, 0.01f, height, 0.042f);
        Slab(Color.Lerp(Teal, trim, 0.2f), from + 0.19f, to - 0.19f, 0.2f, 0.84f, 0.05f);
        Slab(Color.Lerp(Teal, trim, 0.2f), from + 0.19f, to - 0.19f, 1.06f, 1.86f, 0.05f);
        // At height 1 the knob fits between the panels, which end at 0.84 and start again at 1.06.
        var knob = face.At(to - 0.2f, 1, 0.07f);
        solid.Color(brass).Ball(knob.X, knob.Y, knob.Z, 0.04f);

        var mat = face.At((from + to) / 2, 0.008f, 0.34f);
        // The size is given along the world's axes, short side in x, which suits a door in a side
        // wall only. The mat starts 9 cm from the wall, clear of the frame.
        solid.Color(Coral).Box(mat, new Vector3(0.5f, 0.014f, 0.78f), 0.004f);
        for (int i = -1; i <= 1; i++)
            solid.Color(trim).Box(mat + new Vector3(0, 0.0075f, 0.2f * i), new Vector3(0.38f, 0.003f, 0.06f));

        void Slab(Color tone, float a, float b, float y0, float y1, float depth)
        {
            solid.Paint = tone;
            solid.Slab(face, a, b, y0, y1, 0, depth, 0.01f);
        }
    }

    // Soft shade where walls meet the floor and each other.
    void Corners()
    {
        shade.Dim(new(-halfWidth, 0.003f, halfDepth), new(halfWidth, 0.003f, halfDepth), new(0, 0, -0.6f), Vector3.UnitY, 0.75f);
        foreach (var side in (HomeWall[])[HomeWall.Left, HomeWall.Right])
        {
            var face = Face(side);
            shade.Dim(face.At(front, 0.003f, 0), face.At(halfDepth, 0.003f, 0), face.Inward * 0.5f, Vector3.UnitY, 0.6f);
            // The upright shade needs two real walls to meet; beside a railing only the floor is
            // shaded.
            if (!Flat.Hangable(room, side) || !Flat.Hangable(room, HomeWall.Back)) continue;
            // 8.5 mm off the wall keeps the shade before the flat layers, of which the kitchen
            // tiles come furthest, at 6 mm.
            shade.Dim(face.At(halfDepth - 0.0085f, 0, 0), face.At(halfDepth - 0.0085f, room.BackHeight, 0),
                face.Inward * 0.8f, -Vector3.UnitZ, 0.5f);
            float dark = side == HomeWall.Left ? 0.75f : 0.4f;            // the sun looks to the right
            shade.Dim(face.At(halfDepth, 0, 0.0085f), face.At(halfDepth, room.BackHeight, 0.0085f), new(0, 0, -1.3f), face.Inward, dark);
        }
    }

    // The sun stands behind the viewer, and both side walls get as good as all of it.
    WallFace Face(HomeWall side) => side switch
    {
        HomeWall.Back => WallFace.Back(halfDepth),
        HomeWall.Left => WallFace.LeftSide(-halfWidth) with { Lit = -Vector3.UnitZ },
        _ => WallFace.RightSide(halfWidth) with { Lit = -Vector3.UnitZ },
    };
}
