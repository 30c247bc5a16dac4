/*
 * Assembles the shop's cellar as a scene node, from its shell and window to its stores and
 * sleeping cat. Build passes one Layers object through the helper methods; they draw into its
 * shared batches, mostly Solid, whose colour and glow stay set until changed, and a single Bake
 * then turns the lot into geometry. What needs a material or node of its own (street view, clock
 * hands, cat, lift) is made apart under the room. Positions hang on three anchors: the fixed left
 * wall, the lift and the movable right end. Smaller z is nearer the viewer, so thin layers are
 * stacked by slightly smaller z.
 */
namespace Pennyway.Content;

/// <summary>The cellar under the shop, as warm as the shop itself:
/// plaster over brick, flagstones, and a window at the height of the street's shoes.
/// The floor is at 0, the back wall at z = 0; the room runs from its fixed left wall to wherever the rack needs it.</summary>
static class CellarRoom
{
    /// <summary>
    /// Left and Front come from CellarStore, so the shell and the store's own layout share the same
    /// limits. Front is negative, which is why depths below are written as -Front.
    /// </summary>
    const float Left = CellarStore.LeftWall;
    const float Front = CellarStore.FrontZ;
    /// <summary>
    /// The walls run 0.18 higher than the ceiling, so no gap can open along the joint.
    /// </summary>
    const float Ceiling = 3.44f;
    const float WallHeight = 3.62f;
    const float WainscotHeight = 0.9f;
    /// <summary>
    /// Window, left niche and preserves are centred on this one x, so moving it moves all three,
    /// with the street painting and the pool of daylight.
    /// </summary>
    const float NicheX = -2.42f;                                          // window above, preserves below
    const float NicheFoot = 0.97f;
    /// <summary>
    /// With the half height below, the opening runs from 2.60 to 3.14. The niche's arch tops out
    /// near 2.35, so raising the arch or lowering the window brings them together.
    /// </summary>
    const float PaneY = 2.87f;                                            // the window's middle
    const float PaneHalfWidth = 0.72f;
    const float PaneLeft = NicheX - PaneHalfWidth;
    const float PaneRight = NicheX + PaneHalfWidth;
    const float PaneHalfHeight = 0.27f;

    const float LampsEvery = 2.7f;                                        // where the room's light falls from
    /// <summary>
    /// Starts one step early, at -2.0, so the lamps hang at -2.0, 0.7, 3.4, 6.1 and so on. The
    /// places don't shift when the room grows; a longer room just gets more of them.
    /// </summary>
    const float FirstLamp = 0.7f - LampsEvery;

    static readonly Color plaster = Color.Hex("FAEBCC"), brick = Color.Hex("DB8C6B"), paleBrick = Color.Hex("EBA37D");
    static readonly Color mortar = Color.Hex("F2C4A0"), rail = Color.Hex("9E664F");
    static readonly Color stone = Color.Hex("E8CFAD"), wornStone = Color.Hex("DEBD99"), seam = Color.Hex("CBA989");
    static readonly Color joist = Color.Hex("D6A170"), teal = Color.Hex("3F9C9A"), coral = Color.Hex("F0806C"), cream = Color.Hex("FFF7EC");

    /// <summary>
    /// One material serves sky, street and lit windows, so a change to it shows in all three.
    /// </summary>
    static readonly Material streetMaterial = new("CellarStreet", Look.Sky);

    public static Node Build(ShopCatalog catalog, float lift, float end)
    {
        var room = new Node("CellarRoom");
        var to = new Layers(catalog);
        // The left edge of the painted floor line: half a pitch before the rack's own offset from
        // the lift.
        float rack = lift + CellarStore.RackFromLift - CellarStore.Pitch / 2;
        Floor(to, end);
        Walls(to, end);
        Overhead(to, lift, end);
        // A lamp that would hang within 0.75 of the lift's middle is left out, not moved, and none
        // hangs in the last 0.3 before the right wall.
        for (float x = FirstLamp; x < end - 0.3f; x += LampsEvery) if (Abs(x - lift) > 0.75f) Lamp(to, x);
        Window(to, room);
        Niche(to, NicheX);
        Preserves(to);
        Sacks(to, Left + 0.42f);
        Pallet(to, lift - CellarStore.PalletFromLift);
        Barrow(to, end - 0.42f);
        // The second niche, its cheeses and the clock above share end - 1.75 and must be moved
        // together.
        Niche(to, end - 1.75f);
        Dairy(to, end - 1.75f);
        HomeProps.Amphoras(to, end - 1.2f);                               // beside the next bay
        Clock(catalog, room, to, end - 1.75f, 2.74f);
        FruitCart(to, lift + 2.3f);
        // Counts the stands to alternate them, beginning with Harvest. With lift 0 and end 10
        // there is Harvest at 5.3 and Lemonade at 7.6; 9.9 is past end - 1, so the row stops
        // there.
        int more = 0;
        for (float x = lift + 5.3f; x < end - 1; x += 2.3f) (more++ % 2 == 0 ? (Action<Layers, float>)Harvest : Lemonade)(to, x);
        // Lies at 0.006, above the flagstones at 0.002, so the two surfaces don't flicker through
        // each other.
        to.Solid.Color("FFCB52").Tile(rack, end, -1.3f, -1.18f, 0.006f);
        // Whatever draws into the layers has to run before this call. The cat and the lift can
        // follow because they don't use them.
        to.Bake("Cellar", room, 4);
        // The same x as the pallet's, since the cat lies on it; change both expressions together.
        Cat(catalog, new(Names.CellarCat, room), lift - CellarStore.PalletFromLift);
        CellarLift.Build(room, catalog).LocalPosition = new(lift, 0, 0);
        return room;
    }

    /// <summary>
    /// Lays one sheet in the seam colour and puts the stones 0.002 above it, so the joints are
    /// simply where no stone lies. Rows count from the back wall towards the front.
    /// </summary>
    static void Floor(Layers to, float end)
    {
        const float depth = 0.62f, width = 0.84f, gap = 0.012f;
        var g = to.Solid;
        g.Color(seam).Tile(Left, end, Front, 0, 0);
        // Odd rows start half a stone (0.42) further left, which staggers the joints. The stone
        // that then sticks out through the left wall is cut off below.
        for (int row = 0; row * depth < -Front; row++)
            for (float x = Left - row % 2 * width / 2; x < end; x += width)
            {
                // Each stone gives up 0.012 on every side, so joints are 0.024 wide. Row 1 runs
                // from z = -0.632 to -1.228. Clamping keeps stones inside the walls and the front
                // edge.
                float a = Max(x + gap, Left), b = Min(x + width - gap, end), far = -row * depth - gap;
                // A sliver of 0.05 or less at either end is skipped and stays seam colour. This
                // also drops pieces whose clamped width is negative.
                if (b - a > 0.05f)
                    g.Color(Color.Lerp(stone, wornStone, Hash(x, row))).Tile(a, b, Max(far - depth + 2 * gap, Front), far, 0.002f);
            }
        to.Fade(new(Left, 0.006f, 0), new(end, 0.006f, 0), new(0, 0, -0.5f), Up, 0.7f);
        to.Fade(new(Left, 0.006f, 0), new(Left, 0.006f, Front), new(0.6f, 0, 0), Up, 0.6f);
    }

    /// <summary>
    /// The back wall is four panes around the window's opening: left, right, below and above. Over
    /// it lie mortar at -0.012, bricks at -0.018 and the corner's shading at -0.022; keep that
    /// order when adding a layer.
    /// </summary>
    static void Walls(Layers to, float end)
    {
        var g = to.Solid;
        g.Color(plaster).Pane(Left, PaneLeft, 0, WallHeight, 0);
        g.Pane(PaneRight, end, 0, WallHeight, 0);
        g.Pane(PaneLeft, PaneRight, 0, PaneY - PaneHalfHeight, 0);
        g.Pane(PaneLeft, PaneRight, PaneY + PaneHalfHeight, WallHeight, 0);
        // The second number is the direction the wall faces along x: 1 for the left wall, -1 for
        // the right. It also pushes wainscot and rail into the room instead of into the wall.
        foreach (var (x, looks) in ((float, float)[])[(Left, 1), (end, -1)])
        {
            // A normal that points mostly to the front, not straight across the room, gives the
            // side walls nearly the back wall's shading.
            var soft = Vector3.Normalize(new(0.4f * looks, 0, -1));       // as bright as the back wall
            g.Color(plaster).SidePane(Front, 0, 0, WallHeight, x, looks, soft);
            g.Color(Color.Lerp(brick, paleBrick, 0.5f)).SidePane(Front, 0, 0, WainscotHeight, x + looks * 0.01f, looks, soft);
            g.Color(rail).Box(x + looks * 0.03f, WainscotHeight + 0.02f, Front / 2, 0.06f, 0.05f, -Front);
        }

        g.Color(mortar).Pane(Left, end, 0, WainscotHeight, -0.012f);
        // Six rows of 0.15 fill the wainscot's 0.9 exactly; a new WainscotHeight needs a new row
        // count. Bricks repeat every 0.34, with odd rows shifted by half of that.
        for (int row = 0; row < 6; row++)
            for (float x = Left - row % 2 * 0.17f; x < end; x += 0.34f)
            {
                // The joint is 0.016 wide, 0.008 from each neighbour. Bricks are cut at both
                // walls, and a remnant of 0.03 or less is left as mortar.
                float a = Max(x + 0.008f, Left), b = Min(x + 0.332f, end);
                if (b - a > 0.03f)
                    g.Color(Color.Lerp(brick, paleBrick, Hash(x, row + 3))).Pane(a, b, row * 0.15f + 0.008f, row * 0.15f + 0.142f, -0.018f);
            }
        g.Color(rail).Box((Left + end) / 2, WainscotHeight + 0.02f, -0.03f, end - Left, 0.05f, 0.06f, 0.012f);
        // The upper shade needs to clear just the plaster. The one in the left corner reaches down
        // to the floor, so it lies in front of the bricks too.
        to.Fade(new(Left, Ceiling, -0.014f), new(end, Ceiling, -0.014f), new(0, -0.7f, 0), Ahead, 0.7f);
        to.Fade(new(Left, 0, -0.022f), new(Left, WallHeight, -0.022f), new(0.5f, 0, 0), Ahead, 0.5f);
    }

    static void Overhead(Layers to, float lift, float end)
    {
        var g = to.Solid;
        // Glow stays on the shared Solid until it is set again, so it must go back to 0 before the
        // pipes and before the next method draws.
        g.Glow = 0.9f;                                                    // the bulbs light it from below
        g.Color("F5DEBA").Poly(-Up, [new(Left, Ceiling, Front), new(Left, Ceiling, 0), new(end, Ceiling, 0), new(end, Ceiling, Front)]);
        g.Color(joist).Box((Left + end) / 2, Ceiling - 0.07f, -0.32f, end - Left, 0.14f, 0.16f);
        g.Color(Color.Lerp(joist, plaster, 0.3f));
        // Joists start 0.66 from the lift's middle, so none crosses the shaft. The loop runs left
        // or right depending on side, so it needs both bounds. Their back ends at z = -0.4 meet
        // the front of the long beam.
        foreach (float side in Sides)                                     // past the lift on both sides
            for (float x = lift + side * 0.66f; x > Left && x < end; x += side * 0.9f) g.Box(x, Ceiling - 0.03f, -2.2f, 0.12f, 0.06f, 3.6f);
        g.Glow = 0;
        g.Color(teal).Tube(new(Left, 3.2f, -0.1f), new(end, 3.2f, -0.1f), 0.04f, 8);
        g.Color(coral).Tube(new(Left, 3.275f, -0.07f), new(end, 3.275f, -0.07f), 0.022f, 6);
    }

    // High up, where the pavement begins: a strip of street between two flower pots, for the shoes of whoever passes.
    static void Window(Layers to, Node room)
    {
        // The sky and pavement reach 0.3 beyond the opening on either side, so that a slanting
        // look through the window doesn't run past their edges.
        const float y = PaneY, half = PaneHalfWidth, height = PaneHalfHeight, width = 0.3f, far = PassersShoes.BehindZ * 2;
        Geo sky = new() { Skin = new(streetMaterial) }, street = new() { Skin = new(streetMaterial) };
        sky.Color(Color.White).Pane(PaneLeft - width, PaneRight + width, y - height - width, y + height + width, far);
        street.Color("F7DDB4").Tile(PaneLeft - width, PaneRight + width, 0, far, PassersShoes.PavementY);
        // Closes the gap between the opening's lower edge and the pavement. It sits 0.004 behind
        // the wall, with the pale kerb strip 0.002 in front of it.
        street.Color("F7DDB4").Pane(PaneLeft, PaneRight, y - height, PassersShoes.PavementY, 0.004f);
        street.Color(cream).Pane(PaneLeft, PaneRight, PassersShoes.PavementY - 0.02f, PassersShoes.PavementY, 0.002f);
        Geo lit = new() { Skin = new(streetMaterial) };
        AcrossTheRoad(street, lit, far - 0.004f);
        // Three separate bakes, because each is treated differently: the sky and the street each
        // get a PaintedView of their kind, the lit windows get none.
        sky.Bake("CellarSky", room).Add(new PaintedView { Shows = PaintedView.Kind.Sky });
        street.Bake("CellarStreet", room).Add(new PaintedView { Shows = PaintedView.Kind.Land, Snows = true });
        lit.Bake("CellarStreetLights", room);
        var g = to.Solid;
        Props.Pot(g, new(NicheX - 0.5f, y - height + 0.05f, -0.09f), 0.9f, "F0637A");
        Props.Pot(g, new(NicheX + 0.52f, y - height + 0.05f, -0.09f), 0.8f, "FFC83D", "6DB3AA");
        g.Color(teal).Box(NicheX, y + height, -0.07f, half * 2 + 0.12f, 0.07f, 0.14f, 0.014f);
        foreach (float side in Sides) g.Box(NicheX + side * half, y, -0.07f, 0.07f, height * 2, 0.14f, 0.012f);
        g.Color("E6B074").Box(NicheX, y - height, -0.1f, half * 2 + 0.24f, 0.06f, 0.2f, 0.014f);

        // the day falls through it, onto the floor
        Color ray = new(0.2f, 0.17f, 0.1f, 0), pool = new(0.34f, 0.29f, 0.18f, 0), none = new(0, 0, 0, 0);
        Vector3 a = new(PaneLeft, y + height, -0.15f), b = a with { X = PaneRight }, sill = new(0, -height * 2, 0);
        // Carries the beam's lower edge to 0.02 above the floor whatever the window's height: y +
        // height, less 2 * height, plus -y + height + 0.02. It lands at z = -1.85, shifted 0.75 to
        // the right.
        Vector3 fall = new(0.75f, -y + height + 0.02f, -1.7f);
        to.Sun.AddShaded(Ahead, [a, b, b + sill + fall, a + sill + fall], [ray, ray, none, none]);
        // Uses the same 0.75 shift as the falling beam, so the pool lies where the beam comes
        // down; change the two together.
        Vector3 floor = new(NicheX + 0.75f, 0.012f, -1.35f);
        const float soft = 0.16f;
        // The inner cell has the full colour and the border fades to nothing. Across, the edges
        // are -0.88, -0.56, 0.56 and 0.88.
        to.Sun.Patch(Up, [-half - soft, -half + soft, half - soft, half + soft], [-0.55f, -0.2f, 0.25f, 0.4f], pool, none, At);

        // Slants the pool to follow the beam: at z = -0.55, its edge nearest the viewer, it slides
        // 0.154 to the right.
        Vector3 At(float x, float z) => floor + V(x - 0.28f * z, 0, z);
    }

    // Little houses beyond the kerb, as somebody would paint them. `lit`: windows, which the dusk leaves as they are.
    static void AcrossTheRoad(Geo g, Geo lit, float z)
    {
        const float kerb = PassersShoes.PavementY + 0.035f;
        // Paint order is depth order: each piece takes 0.0006 off near, so what is drawn later
        // covers what came before. The 29 pieces use about 0.017 in all.
        float near = z;
        // Both batches are shifted to the window's middle until the method ends, so that the walls
        // in one and the windows in the other share the same x values.
        using var painted = g.Placed(new(NicheX, 0, 0));
        using var shining = lit.Placed(new(NicheX, 0, 0));
        Block("B7AEBB", -1.1f, 1.1f, PassersShoes.PavementY, kerb);
        foreach (var (from, to, high, wall, roof, door) in (ReadOnlySpan<(float, float, float, string, string, string)>)
        [
            (-1.02f, -0.6f, 0.2f, "A9D8C6", "D9705E", "FFF3DC"), (-0.58f, -0.14f, 0.27f, "FFDE9E", "E08A5C", "3F9C9A"),
            (-0.12f, 0.2f, 0.19f, "F9C4B4", "C9655A", "FFF3DC"), (0.36f, 0.78f, 0.25f, "C9DCF2", "E08A5C", "F0806C"),
            (0.8f, 1.1f, 0.2f, "FFE9C4", "D9705E", "5FA35B"),
        ])
        {
            Block(wall, from, to, kerb, kerb + high);
            near -= 0.0006f;
            float eaves = kerb + high, ridge = eaves + 0.085f;
            // A trapezium: the eaves stick out 0.02 past the wall on each side, and the ridge is
            // drawn in by 0.06.
            g.Color(roof).Upright(near, [from - 0.02f, eaves, from + 0.06f, ridge, to - 0.06f, ridge, to + 0.02f, eaves]);
            float middle = (from + to) / 2;
            Block(door, middle - 0.03f, middle + 0.03f, kerb, kerb + 0.1f);
            foreach (float pane in Row(2, 0.22f, middle))
                lit.Color("FFE7A6").Pane(pane - 0.032f, pane + 0.032f, kerb + 0.07f, kerb + 0.14f, near -= 0.0006f);
        }
        // The tree stands in the gap between the third house, which ends at 0.2, and the fourth,
        // which begins at 0.36. Its crown is wider than the gap and overlaps both, so it has to
        // come last.
        Block("9C7355", 0.27f, 0.29f, kerb, kerb + 0.14f);
        Round("7DBB6C", 0.28f, kerb + 0.2f, 0.1f);
        Round("8FCB7C", 0.24f, kerb + 0.17f, 0.06f);

        void Block(string paint, float a, float b, float low, float high) =>
            g.Color(paint).Pane(a, b, low, high, near -= 0.0006f);

        void Round(string paint, float x, float y, float radius)
        {
            near -= 0.0006f;
            g.Color(paint).Poly(Ahead, Ellipse(14, new(x, y, near), new(radius, 0, 0), new(0, radius, 0)));
        }
    }

    // An enamel shade on a short cord; its light lies on the floor.
    static void Lamp(Layers to, float x)
    {
        const float y = 3.02f, z = -1.5f;
        var g = to.Solid;
        g.Color("6B4A42").Tube(new(x, y + 0.1f, z), new(x, Ceiling, z), 0.012f, 5);
        g.Glow = 0.12f;
        // Lathe profiles are pairs of radius and height above the given point. This one climbs
        // from a rim 0.21 wide to a closed tip at 0.165, which hides the cord's lower end.
        g.Color(teal).Lathe(new(x, y, z), [0.21f, 0, 0.2f, 0.02f, 0.075f, 0.1f, 0.055f, 0.16f, 0, 0.165f], 18);
        g.Glow = 1.2f;
        g.Color("FFF4D8").Lathe(new(x, y + 0.008f, z), [0, 0, 0.19f, 0], 18);
        g.Ball(new(x, y - 0.01f, z), new(0.06f, 0.07f, 0.06f), 2);
        g.Glow = 0;
        to.Glow(new(x, y - 0.03f, z - 0.1f), new(0.5f, 0, 0), new(0, 0.42f, 0), Ahead, "FFB45C", 0.4f, 12);
        to.Glow(new(x, LayerDepth.FloorLight, -1.75f), new(1.3f, 0, 0), new(0, 0, 0.95f), Up, "FFD08A", 0.4f);
    }

    // A brick arch in the wall, with two boards and a narrow one.
    static void Niche(Layers to, float x)
    {
        // The arch springs from 1.75 and rises 0.44. Preserves, Dairy and Crock use the board
        // heights as plain numbers, so shelf changes must be carried there.
        const float half = 0.74f, foot = NicheFoot, spring = 1.75f, rise = 0.44f;
        const int stones = 13;
        var g = to.Solid;
        // The outline goes from the left foot over the arch to the right foot: two feet and 13 rim
        // points. Dividing by stones - 1 makes the rim reach both ends of the half circle.
        Span<Vector3> back = new Vector3[stones + 2];
        back[0] = new(x - half, foot, -0.016f);
        back[^1] = new(x + half, foot, -0.016f);
        for (int i = 0; i < stones; i++) back[i + 1] = Rim(PI * i / (stones - 1), 1, -0.016f);
        g.Color("C78F73").Poly(Ahead, back);
        for (int i = 0; i < stones; i++)
        {
            // Here the half circle is divided by stones, giving 13 equal shares, and each stone
            // leaves 6 percent free at both ends for the joint.
            float a = PI * (i + 0.06f) / stones, b = PI * (i + 0.94f) / stones;
            g.Color(Color.Lerp(brick, paleBrick, Hash(i, 5))).Poly(Ahead,
                [Rim(a, 1, -0.03f), Rim(a, 1.24f, -0.03f), Rim(b, 1.24f, -0.03f), Rim(b, 1, -0.03f)]);
        }

        foreach (float side in Sides) for (int i = 0; i < 5; i++)
        {
            const float height = (spring - foot) / 5;
            g.Color(Color.Lerp(brick, paleBrick, Hash(i, side + 8)));
            // The jamb bricks cover about 1.0 to 1.24 times the half width, the same band as the
            // arch stones, so the ring runs on down without a step.
            g.Box(x + side * half * 1.12f, foot + (i + 0.5f) * height, -0.018f, half * 0.235f, height - 0.012f, 0.026f);
        }
        // Boards are 0.04 thick, so goods stand at 1.01, 1.44 and 1.88. At 1.86 the arch is only
        // about 1.43 wide; the full 1.48 board would poke through the bricks.
        foreach (float y in (float[])[foot + 0.02f, 1.42f, 1.86f])
            g.Color("D9A066").Box(x, y, -0.12f, y > 1.8f ? 1.3f : half * 2, 0.04f, 0.24f, 0.01f);

        // Angle 0 is the left end, PI the right. The extra 0.12 for outer points thickens the
        // crown to about 0.16, close to the 0.18 at the sides; without it the crown would be about
        // 0.11.
        Vector3 Rim(float angle, float wider, float z) =>
            new(x - Cos(angle) * half * wider, spring + Sin(angle) * rise * (wider > 1 ? wider + 0.12f : 1), z);
    }

    // What the neighbourhood keeps for winter.
    static void Preserves(Layers to)
    {
        var g = to.Solid;
        string[] fill = ["E4574A", "A8CF5A", "F2B441", "C8506E", "7A9B3C", "F79646", "E8C46A"], lids = ["F0806C", "FFFDF7", "3F9C9A"];
        for (int i = 0; i < 12; i++)
        {
            float height = 0.16f * (0.92f + 0.16f * Hash(i, 2));
            // Six jars to a board, 0.232 apart, from -0.58 to 0.58 around the middle. Jars 0 to 5
            // stand on the lowest board, the rest on the second.
            var at = V(NicheX - 0.58f + i % 6 * 0.232f, i < 6 ? NicheFoot + 0.04f : 1.44f, -0.14f);
            // Steps of three through seven colours visit 0, 3, 6, 2, 5, 1, 4, so none returns
            // before all have been used.
            g.Color(fill[i * 3 % fill.Length]).Lathe(at, [0.07f, 0, 0.078f, 0.015f, 0.078f, height, 0.058f, height + 0.03f], 8);
            g.Color(cream).Box(at.X, at.Y + 0.08f, at.Z - 0.077f, 0.07f, 0.06f, 0.006f);
            g.Color(lids[i % 3]).Lathe(at, [0.07f, height + 0.025f, 0.075f, height + 0.065f, 0, height + 0.075f], 8);
        }
        foreach (var (x, size) in ((float, float)[])[(-0.34f, 1), (0.1f, 0.9f)])
            Crock(g, NicheX + x, size, "C7764A");
        Props.Peppers(g, NicheX + 0.42f, 1.84f, -0.27f);
    }

    // On the niche's topmost board.
    static void Crock(Geo g, float x, float width, string paint) => g.Color(paint)
        .Lathe(new(x, 1.88f, -0.13f), width, 1, [0.07f, 0, 0.11f, 0.05f, 0.1f, 0.15f, 0.06f, 0.19f, 0.07f, 0.215f], 12);

    // Wheels of cheese by lantern light, and oil in tins.
    static void Dairy(Layers to, float x)
    {
        var g = to.Solid;
        // The size widens a wheel but leaves its height at 0.105, so a wheel stacked on another is
        // always set 0.11 higher, whatever the two sizes.
        foreach (var (dx, y, size, rind) in ((float, float, float, string)[])
        [
            (-0.5f, NicheFoot + 0.04f, 0.17f, "F2B441"), (-0.48f, NicheFoot + 0.15f, 0.15f, "FFE3A0"),
            (-0.12f, NicheFoot + 0.04f, 0.16f, "D9503F"), (0.52f, 1.44f, 0.15f, "F2B441"),
            (0.2f, 1.44f, 0.14f, "FFE3A0"), (0.21f, 1.55f, 0.13f, "D9503F"),
        ])
            g.Color(rind).Lathe(new(x + dx, y, -0.14f), size, 1, [0.93f, 0, 1, 0.025f, 1, 0.08f, 0.92f, 0.105f, 0, 0.105f], 14);
        foreach (var (dx, tin) in ((float, string)[])[(0.2f, "3C7F5C"), (0.4f, "E0AE4A"), (0.6f, "3C7F5C")])
        {
            g.Color(tin).Box(x + dx, NicheFoot + 0.16f, -0.14f, 0.15f, 0.24f, 0.14f, 0.016f);
            g.Color(cream).Box(x + dx, NicheFoot + 0.15f, -0.212f, 0.11f, 0.11f, 0.006f);
            g.Color("8CA83C").Ball(new(x + dx, NicheFoot + 0.15f, -0.216f), new(0.028f, 0.038f, 0.006f), 1);
        }
        foreach (var (dx, size) in ((float, float)[])[(0.3f, 0.95f), (-0.42f, 0.8f)])
            Crock(g, x + dx, size, "3F9C9A");
        var lantern = V(x - 0.32f, 1.44f, -0.14f);
        g.Color("B97A48").Lathe(lantern, [0.08f, 0, 0.08f, 0.025f, 0.06f, 0.03f], 10);
        g.Shining("FFE3A0", 1, shade => shade.Lathe(lantern, [0.055f, 0.03f, 0.068f, 0.1f, 0.055f, 0.18f], 10));
        g.Color("B97A48").Lathe(lantern, [0.08f, 0.18f, 0.035f, 0.225f, 0, 0.23f], 10);
        // Ends up at z = -0.246, just in front of the boards' edge at -0.24, so the boards don't
        // cut through the halo.
        to.Glow(lantern + V(0.12f, 0.1f, -0.106f), new(0.75f, 0, 0), new(0, 0.6f, 0), Ahead, "FFB45C", 0.5f, 14);
    }

    static void Sacks(Layers to, float x)
    {
        var g = to.Solid;
        to.OnFloor(x, -0.5f, 0.95f, 0.85f, 0.8f);
        foreach (var (dx, z, size, fill) in ((float, float, float, string)[])
        [
            (-0.12f, -0.34f, 1.1f, "E9C58A"), (0.2f, -0.62f, 0.86f, "C9563F"),
        ])
        {
            g.Color("D2B083");
            // The profile turns inward after its highest point, which makes the rolled rim. The
            // filling is a flattened ball as wide as that lip, rising a little above it.
            g.Lathe(new(x + dx, 0, z),
            [
                0.17f * size, 0, 0.22f * size, 0.07f, 0.21f * size, 0.34f * size,
                0.23f * size, 0.4f * size, 0.19f * size, 0.385f * size,
            ], 12);
            g.Color(fill).Ball(new(x + dx, 0.375f * size, z), new(0.19f * size, 0.07f * size, 0.19f * size), 2);
        }
    }

    // For boxes that find no bay.
    static void Pallet(Layers to, float x)
    {
        var g = to.Solid;
        to.OnFloor(x, -0.95f, 1.6f, 1.2f, 0.8f);
        foreach (float z in (float[])[-1.3f, -0.95f, -0.6f]) g.Color("C99A66").Box(x, 0.052f, z, 1.3f, 0.104f, 0.1f, 0.01f);
        // Planks rest on the bearers at 0.104 and end at 0.132. The cat's cushion is set to that
        // height, so a thicker pallet means raising the cat as well.
        for (int i = 0; i < 7; i++)
            g.Color(i % 2 == 0 ? "E0B07A" : "EBC08C").Box(x - 0.57f + i * 0.19f, 0.118f, -0.95f, 0.15f, 0.028f, 0.88f, 0.006f);
    }

    // Sleeps where the next boxes will stand.
    static void Cat(ShopCatalog catalog, Node place, float x)
    {
        place.LocalPosition = new(x + 0.04f, 0.175f, -0.98f);
        // A batch of its own, since the shared layers are already baked when the cat is made.
        var g = new Geo { Skin = new(catalog.Toon) };
        g.Color("5F9FDB").Box(x + 0.05f, 0.15f, -0.98f, 0.72f, 0.045f, 0.46f, 0.02f);
        g.Color("FFF3DC").Box(x + 0.05f, 0.174f, -0.98f, 0.52f, 0.004f, 0.3f);
        Props.SleepingCat(g, place.LocalPosition, 8);
        g.Bake("SleepingCat", place);
    }

    // The barrow leans on the wall until the next delivery.
    static void Barrow(Layers to, float x)
    {
        var g = to.Solid;
        to.OnFloor(x, -0.45f, 0.75f, 0.7f, 0.8f);
        g.Color("E4574A");
        foreach (float side in Sides)
            g.Path(0.022f, 6, new(x + side * 0.19f, 0.1f, -0.36f), new(x + side * 0.19f, 1.12f, -0.12f),
                new(x + side * 0.19f, 1.2f, -0.22f));
        foreach (float y in (float[])[0.45f, 0.8f, 1.12f])
            g.Tube(new(x - 0.19f, y, -0.36f + y * 0.21f), new(x + 0.19f, y, -0.36f + y * 0.21f), 0.017f, 5);
        g.Box(x, 0.05f, -0.52f, 0.44f, 0.025f, 0.34f, 0.006f);
        foreach (float side in Sides)
        {
            g.Color("5A4650").Tube(new(x + side * 0.2f, 0.1f, -0.33f), new(x + side * 0.27f, 0.1f, -0.33f), 0.1f, 14);
            // The hub ends 0.005 outside the tyre, otherwise its face would be buried in it.
            g.Color("FFD65C").Tube(new(x + side * 0.21f, 0.1f, -0.33f), new(x + side * 0.275f, 0.1f, -0.33f), 0.045f, 10);
        }
    }

    // Tomatoes, oranges and apples came this morning and go up again soon.
    static void FruitCart(Layers to, float x)
    {
        const float z = -2.72f, deck = 0.17f;
        var g = to.Solid;
        to.OnFloor(x, z, 1.75f, 0.95f, 0.85f);
        foreach (var (side, end) in Corners)
        {
            Vector3 wheel = new(x + side * 0.48f, 0.07f, z + end * 0.21f);
            g.Color("5A4650").Tube(wheel - V(0, 0, 0.03f), wheel + V(0, 0, 0.03f), 0.07f, 18);
            g.Color("FFD65C").Tube(wheel - V(0, 0, 0.036f), wheel, 0.036f, 12);
        }
        g.Color(teal).Box(x, deck - 0.02f, z, 1.28f, 0.05f, 0.56f, 0.014f);
        g.Color("FFCB52");
        g.Path(0.02f, 6, new(x + 0.61f, deck, z - 0.2f), new(x + 0.74f, 0.4f, z - 0.2f),
            new(x + 0.74f, 0.4f, z + 0.2f), new(x + 0.61f, deck, z + 0.2f));
        // Sets the crate's place along the deck and also which fruits get a leaf, so it may be
        // raised only at the end of the loop.
        int crate = 0;
        foreach (var (dark, light) in ((string, string)[])[("E4473C", "F0705A"), ("F79A3C", "FFB85C"), ("7DBB4B", "A4D468")])
        {
            float middle = x - 0.42f + 0.42f * crate;
            for (int row = 0; row < 2; row++)
                g.Color(row == 0 ? "D9A066" : "E6B47C").Box(middle, deck + 0.045f + row * 0.075f, z - 0.235f, 0.4f, 0.062f, 0.02f);
            foreach (float side in Sides) g.Color("C98C54").Box(middle + side * 0.19f, deck + 0.08f, z, 0.022f, 0.15f, 0.47f);
            // A raised bottom just under the fruit, so a single layer makes the crate look full.
            g.Color("B97A48").Tile(middle - 0.19f, middle + 0.19f, z - 0.23f, z + 0.23f, deck + 0.1f);
            for (int i = 0; i < 12; i++)
            {
                // Four columns by three rows: i % 4 is the column and the whole-number i / 4 the
                // row, so fruit 7 lies in column 3, row 1. The hash lifts each a little to break
                // up the level.
                float place = middle - 0.125f + i % 4 * 0.083f, y = deck + 0.165f + 0.02f * Hash(i, crate);
                Vector3 fruit = new(place, y, z - 0.15f + i / 4 * 0.14f);
                g.Color(i % 3 == 0 ? light : dark).Ball(fruit, new(0.052f, 0.05f, 0.055f), 2);
                // Four leaves per crate, starting one fruit later each time: 0, 3, 6, 9 in the
                // first, 1, 4, 7, 10 in the second.
                if (i % 3 == crate)
                {
                    g.Color("6FA04E");
                    g.Leaf(fruit + V(0, 0.045f, -0.01f), new(0.7f, 0.5f, -0.4f), Up, 0.07f, 0.035f, g.Skin!, 0.01f, 0.2f, 3);
                }
            }
            crate++;
        }
    }

    // A sack of potatoes that was just opened, and onions in a basket.
    static void Harvest(Layers to, float x)
    {
        const float z = -2.7f;
        var g = to.Solid;
        to.OnFloor(x, z, 1.15f, 0.8f, 0.85f);
        Vector3 sack = new(x - 0.2f, 0, z + 0.06f), basket = new(x + 0.26f, 0, z - 0.08f);
        g.Color("D9B98A").Lathe(sack, [0.17f, 0, 0.225f, 0.06f, 0.215f, 0.2f, 0.2f, 0.27f, 0.245f, 0.3f, 0.24f, 0.33f, 0.2f, 0.31f], 16);
        g.Color("C98F5C").Lathe(sack, [0.227f, 0.13f, 0.224f, 0.165f], 16);
        g.Color("B97A48").Lathe(basket, [0.13f, 0, 0.19f, 0.14f, 0.2f, 0.14f, 0.2f, 0.165f, 0.16f, 0.15f], 16);
        g.Color("E6B47C");
        // The hoops widen by 0.021 for every 0.046 of height, which keeps them just outside the
        // flaring basket.
        for (int row = 0; row < 3; row++)
            g.Lathe(basket, [0.138f + 0.021f * row, 0.012f + 0.046f * row, 0.15f + 0.021f * row, 0.036f + 0.046f * row], 16);
        for (int i = 0; i < 11; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            // Turning 2.4 radians each time while the reach grows with the square root spreads the
            // heap evenly, like seeds in a sunflower. Reach goes from about 0.024 to 0.14, and the
            // square of it lowers the outer ones into a dome.
            float reach = 0.145f * Sqrt((i + 0.3f) / 11), chance = Hash(i, 4);
            g.Color(chance > 0.5f ? "D9A86C" : "C9935A");
            var potato = sack + V(cos * reach, 0.35f - 0.5f * reach * reach, sin * reach);
            g.Ball(potato, new(0.062f, 0.046f, 0.05f), 2, 0, Maths.Euler(0, 180 * chance, 14));
            // The basket is narrower than the sack, so it takes just the first eight places of the
            // same spiral, out to about 0.12.
            if (i > 7) continue;
            Vector3 onion = basket + V(cos * reach, 0.185f - 0.8f * reach * reach, sin * reach);
            g.Color(i % 3 == 1 ? "B5547A" : "E8A654").Ball(onion, new(0.052f, 0.046f, 0.052f), 2);
            g.Color("C98F5C").Tube(onion + V(0, 0.036f, 0), onion + V(0.012f, 0.075f, 0), 0.012f, 5, 0.004f);
        }
        g.Color("D9A86C").Ball(new(x - 0.02f, 0.044f, z - 0.3f), new(0.06f, 0.045f, 0.05f), 2);      // one got away
    }

    // Bottles on their way up, two crates of them.
    static void Lemonade(Layers to, float x)
    {
        const float z = -2.7f, half = 0.22f, depth = 0.17f, height = 0.17f;
        var g = to.Solid;
        to.OnFloor(x, z, 1.2f, 0.75f, 0.85f);
        foreach (var (dx, yaw, crate, drink, cap) in ((float, float, string, string, string)[])
        [
            (-0.25f, 5, "E4574A", "F2B441", "FFFDF7"), (0.27f, -7, "4F9BD9", "8CC66C", "E4574A"),
        ])
        {
            // Crate and bottles are drawn around 0 and turned together. The placement ends with
            // each pass, so the second crate doesn't inherit the first one's turn.
            using var box = g.Placed(new(x + dx, 0, z), new(0, yaw, 0));
            g.Color(Color.Lerp(Color.Hex(crate), Color.Hex("4A4250"), 0.35f)).Box(0, 0.05f, 0, half * 2 - 0.02f, 0.08f, depth * 2 - 0.02f);
            g.Color(crate);
            foreach (float side in Sides)
            {
                g.Box(0, height / 2, side * depth, half * 2, height, 0.022f, 0.008f);
                g.Box(side * half, height / 2, 0, 0.022f, height, depth * 2, 0.008f);
            }
            g.Color("FFF7EC").Box(0, height * 0.55f, -depth - 0.012f, 0.2f, 0.055f, 0.004f);
            for (int i = 0; i < 8; i++)
            {
                // Two rows of four. The foot at 0.09 is the top of the crate's bottom, and the cap
                // starts at 0.196, slightly below the bottle's mouth, so no gap shows.
                Vector3 foot = new(-0.144f + i % 4 * 0.096f, 0.09f, i / 4 * 0.15f - 0.075f);
                g.Color(drink).Lathe(foot, [0.038f, 0, 0.038f, 0.1f, 0.016f, 0.165f, 0.014f, 0.2f], 10);
                g.Color(cap).Lathe(foot, [0.019f, 0.196f, 0.019f, 0.214f, 0, 0.216f], 8);
            }
        }
    }

    /// <summary>
    /// Case and dial go into the shared layers, while the hands get a node of their own at the
    /// clock's middle. At -0.062 they clear the dial's face at -0.056.
    /// </summary>
    static void Clock(ShopCatalog catalog, Node room, Layers to, float x, float y)
    {
        var g = to.Solid;
        to.OnWall(x + 0.02f, y - 0.04f, 0.62f, 0.62f, 0.5f, -0.004f);
        g.Color(teal).Tube(new(x, y, 0), new(x, y, -0.05f), 0.23f, 20);
        g.Color(cream).Tube(new(x, y, -0.04f), new(x, y, -0.056f), 0.185f, 20);
        var clock = new Node("CellarClock", room) { LocalPosition = new(x, y, -0.062f) };
        Props.ClockHands(clock, catalog, 0.095f, 0.145f);
    }
}
