/*
 * Lays the lane and fills both sides of it with houses. Row walks outwards from the lane and has
 * House build one front after another; House raises the walls, picks a roof by its seed and sets
 * the windows. Smaller z is nearer to the shop, and fronts face that way. On the way the houses
 * fill lists for later use: `rears` for the view from the sea, Chimneys and WashingLines. Glow and
 * Blooming stay set on the shared `solid` until changed, so whoever switches them on puts them
 * back.
 */
namespace Pennyway;

// The houses between street and square, on both sides of the lane that leads down to the pier.
partial class TownBuilder
{
    const float WatcherX = -2;                                            // x of the window from which side walls are looked at

    // Cobbles, rails and lamps.
    void Lane()
    {
        SetAir(0);
        // Sheets that overlap need heights of their own, or they flicker through each other: the
        // ground lies at -0.01, cobbles at 0.01 and rails at 0.03.
        Ground(new(0.90f, 0.84f, 0.75f), -70, 80, 14, 40, -0.01f);
        Ground(new(0.60f, 0.58f, 0.64f), -70, 80, 40, 43, 0.01f);
        // Thirteen strips, 2 deep, reach from 14 to exactly 40, where the road begins. Cut up like
        // this, the lane gets its air set anew strip by strip.
        for (int i = 0; i < 13; i++)
        {
            SetAir(14 + 2 * i);
            Ground(Pale(new(0.76f, 0.68f, 0.64f), i % 2 * 0.12f), LaneLeft + 0.7f, LaneRight - 0.7f, 14 + 2 * i, 16 + 2 * i, 0.01f);
        }
        foreach (float side in (float[])[-0.45f, 0.45f])
        {
            float rail = LaneMiddle + side;
            Ground(Pale(ShopPaint.Ink, 0.25f), rail - 0.05f, rail + 0.05f, 14, 40, 0.03f);
        }
        for (float z = 18; z < 40; z += 5.5f)
            foreach (float x in (float[])[LaneLeft + 0.3f, LaneRight - 0.3f]) Lamp(x, 0, z);
    }

    // Two rows; the one behind stands lower, or its roofs would hide the sea.
    void Row(bool first)
    {
        // Sizes come from `dice`, while colours and the kind of roof follow from `seed`. House and
        // its roofs draw from the same dice, so one more draw in there changes the houses that
        // come after it in the row.
        dice = new(first ? 1201 : 1301);
        var (z, low, high, reach) = first ? (17, 3.6f, 5.2f, 48f) : (23.6f, 3.3f, 4.6f, 54f);
        int seed = first ? 0 : 23;
        foreach (float way in Geo.Sides)
            for (float x = way < 0 ? LaneLeft : LaneRight; MathF.Abs(x) < reach;)
            {
                float next = x + way * dice.Range(3.6f, 5.2f), front = z + dice.Range(0, 0.7f);
                // To the left of the lane `next` is smaller than x; House needs its edges in
                // rising order.
                House(MathF.Min(x, next), MathF.Max(x, next), front, dice.Range(low, high), seed++);
                x = next;
            }
    }

    void House(float x0, float x1, float z, float eaves, int seed)
    {
        const float depth = 4.6f;
        SetAir(z);
        Color wall = Vary(Walls[seed * 7 % Walls.Length], 0.06f);
        Color tile = Vary(Tiles[seed * 3 % Tiles.Length], 0.08f);
        float middle = (x0 + x1) / 2, width = x1 - x0;
        Block(wall, middle, 0, z + depth / 2, width, eaves, depth);
        // Of five seeds in a row three get tiles, one a gable and one a flat roof; seed 23, the
        // first of the second row, gives 23 % 5 = 3, a flat one.
        switch (seed % 5)
        {
            case 3: FlatRoof(x0, x1, z, depth, eaves, wall, seed); break;
            case 1: GableRoof(x0, x1, z, depth, eaves, wall, tile); break;
            default: TileRoof(x0, x1, z, depth, eaves, wall, tile); break;
        }
        // Carries the bare number of the roof's kind, so renumbering the switch above also changes
        // what this record says.
        rears.Add(new(x0, x1, z + depth, z + depth / 2, eaves, seed % 5, wall, tile, seed));

        // Widths of 3.6 to 5.2 give two or three windows: 4.8 / 1.5 is cut to 3, and they sit 0.8,
        // 2.4 and 4 from the left edge.
        int windows = Math.Max(2, (int)(width / 1.5f));
        for (int i = 0; i < windows; i++)
        {
            float x = x0 + width * (i + 0.5f) / windows, y = eaves - 1.75f;
            bool home = dice.Value() < 0.6f;
            Plate(Shutters[seed % Shutters.Length], x, y, z - 0.03f, 1.02f, 1.1f);
            if (home) solid.Glow = WindowLight(x, y);
            Plate(home ? new(1, 0.62f, 0.36f) : Pane, x, y + 0.06f, z - 0.05f, 0.52f, 0.98f);
            solid.Glow = 0;
            if (home) Shine(x, y + 0.55f, z - 0.2f, 1.5f, 1.9f, WindowLight(x, y));
        }
    }

    // The ridge runs along the street; dark courses and a light ridge make tiles of one plane.
    void TileRoof(float x0, float x1, float z, float depth, float eaves, Color wall, Color tile)
    {
        const float rise = 1.35f, over = 0.35f;
        const int patches = 7;
        // Only one side wall is closed up to the ridge, the one that faces the watcher's window. A
        // house from 3 to 7 has its middle right of -2, so it is the left wall, at 3.
        float ridge = z + depth / 2, top = eaves + rise, side = (x0 + x1) / 2 > WatcherX ? x0 : x1;
        Paint(wall).Poly(new(side == x0 ? -1 : 1, 0, 0), [new(side, eaves, z), new(side, top, ridge), new(side, eaves, z + depth)]);
        Course(0, 1, tile, layer: 0);
        for (int i = 0; i < 4; i++) Course(0.17f + 0.21f * i, 0.21f + 0.21f * i, Dark(tile, 0.16f), bare: 0.3f);
        for (int i = 0; i < patches; i++)                                 // tiles of another year
        {
            // Geo.Hash instead of `dice`, so the patches do not disturb the draws that follow.
            // With a hash from 0 to 1, a patch ends no farther right than x1 + 0.2, the edge of
            // the roof.
            float at = x0 + (x1 - x0 - 0.5f) * Geo.Hash(i, (int)(x0 * 10));
            // Cut to a whole row, 0 to 4, so that a patch lies between the dark courses: row 1
            // starts at 0.21 and its patch fills 0.23 to 0.37, below the course at 0.38. The limit
            // of 0.94 keeps the top row under the light ridge.
            float row = 0.21f * (int)(4.7f * Geo.Hash(i, (int)(x1 * 10)));
            float end = at + 0.3f + 0.4f * Geo.Hash(i, 7);
            Tiles(at, end, row + 0.02f, MathF.Min(row + 0.16f, 0.94f), i % 3 == 0 ? Dark(tile, 0.07f) : Pale(tile, 0.16f));
        }
        Attic(float.Lerp(x0, x1, side == x0 ? 0.28f : 0.72f));            // towards the lane
        Course(0, 0.05f, Pale(tile, 0.25f), bare: 1);                     // the edge stays free of snow
        Course(0.95f, 1.02f, Pale(tile, 0.4f));
        // About half of the houses end here without a chimney; whatever is added below is missing
        // from them too.
        if (dice.Value() > 0.5f) return;
        float x = dice.Range(x0 + 0.7f, x1 - 0.7f);
        Block(Pale(wall, 0.3f), x, top - 0.5f, ridge, 0.5f, 1.2f, 0.5f);
        Block(tile, x, top + 0.7f, ridge, 0.62f, 0.14f, 0.62f);
        Chimneys.Add(new(x, top + 0.9f, ridge));

        // `bare`: how much of it shows through the snow
        void Course(float from, float to, Color color, float bare = 0, int layer = 1) =>
            Tiles(x0 - 0.2f, x1 + 0.2f, from, to, color, bare, layer);

        // a window in the roof; whoever lives up there reads until late
        void Attic(float x)
        {
            const float half = 0.36f, low = 0.42f, high = 0.8f;
            Tiles(x - half - 0.08f, x + half + 0.08f, low - 0.04f, high + 0.04f, Pale(wall, 0.6f), bare: 1, layer: 2);
            solid.Glow = WindowLight(x, z);
            Tiles(x - half, x + half, low, high, new(1, 0.72f, 0.46f), bare: 1, layer: 3);
            solid.Glow = 0;
            Shine(x, eaves + 0.62f * rise, z + 0.1f, 2.6f, 2.2f, WindowLight(x, z));
        }

        // `layer`: over how many others it lies
        void Tiles(float a, float b, float from, float to, Color color, float bare = 0, int layer = 1)
        {
            float lift = 0.02f * layer;
            // The more `bare`, the more the normals tip from the slope's own (0, 1, -1) towards
            // the upright (0, 0.35, -1), while the shape stays as it is. At 0 no normals are
            // handed over.
            Vector3 light = Vector3.Normalize(new(0, 1 - 0.65f * bare, -1));
            Span<Vector3> same = [light, light, light, light];
            Paint(color).Poly(new(0, 1, -1), [On(a, from), On(a, to), On(b, to), On(b, from)], bare > 0 ? same : default);
            // t climbs the front slope: 0 is its lower edge, 0.16 under the eaves and 0.35 before
            // the wall, and 1 is the ridge. `lift` moves a layer up and forward by 0.02, so it
            // stands clear of the one beneath.
            Vector3 On(float x, float t) => new(x, eaves - 0.16f + (rise + 0.16f) * t + lift, z - over + (depth / 2 + over) * t - lift);
        }
    }

    // The gable looks at the shop; a light board runs along its edges, and a round window sits in it.
    void GableRoof(float x0, float x1, float z, float depth, float eaves, Color wall, Color tile)
    {
        float x = (x0 + x1) / 2, ridge = eaves + 1.7f, front = z - 0.25f, back = z + depth, board = front - 0.01f;
        Paint(wall).Poly(-Vector3.UnitZ, [new(x0, eaves, z), new(x, ridge, z), new(x1, eaves, z)]);
        foreach (float way in Geo.Sides)
        {
            float edge = way < 0 ? x0 - 0.25f : x1 + 0.25f;
            Slope(way < 0 ? tile : Pale(tile, 0.1f), new(x, ridge + 0.1f, 0), new(edge, eaves - 0.12f, 0));
            // Down runs 0.02 above the slope itself, which keeps the dark courses visible. The
            // zeros for z are only fillers; Slope puts front and back in their place.
            for (int i = 0; i < 4; i++) Slope(Dark(tile, 0.13f), Down(0.16f + 0.21f * i), Down(0.2f + 0.21f * i));
            Vector3 top = new(x, ridge + 0.12f, board), end = new(edge, eaves - 0.1f, board);
            Paint(Pale(tile, 0.45f)).Poly(-Vector3.UnitZ, [top, end, end with { Y = eaves - 0.28f }, top with { Y = ridge - 0.08f }]);

            void Slope(Color color, Vector3 high, Vector3 low) => Paint(color).Poly(new(way, 1, 0),
                [high with { Z = front }, high with { Z = back }, low with { Z = back }, low with { Z = front }]);
            Vector3 Down(float t) => Vector3.Lerp(new(x, ridge + 0.12f, 0), new(edge, eaves - 0.1f, 0), t);
        }
        Disc(Pane, new(x, eaves + 0.6f, z - 0.02f), 0.28f, 8);
    }

    // Somebody lives on this one: a parapet with green behind it, and poles for the washing.
    void FlatRoof(float x0, float x1, float z, float depth, float top, Color wall, int seed)
    {
        float x = (x0 + x1) / 2, width = x1 - x0;
        Ground(new(0.95f, 0.74f, 0.58f), x0, x1, z, z + depth, top + 0.01f);
        foreach (float at in (float[])[z + 0.1f, z + depth - 0.1f]) Block(Pale(wall, 0.45f), x, top, at, width, 0.45f, 0.2f);
        foreach (float pole in (float[])[x0 + 0.5f, x1 - 0.5f]) Plate(Wood, pole, top, z + 1.6f, 0.08f, 1.7f);
        // Tied to the poles above: same x and z, and 0.08 below their tops.
        WashingLines.Add((new(x0 + 0.5f, top + 1.62f, z + 1.6f), new(x1 - 0.5f, top + 1.62f, z + 1.6f)));
        solid.Blooming = seed % 2 != 0;
        // Plants stand 0.9 apart; a house 3.6 wide gets four. Their middle lies above the
        // parapet's 0.45, so they show over it.
        for (float at = x0 + 0.4f; at < x1 - 0.2f; at += 0.9f)
        {
            var green = solid.Blooming ? Blooms[seed % Blooms.Length] : Leaf();
            Paint(green).Ball(new(at, top + 0.62f, z + 0.12f), new(0.3f, 0.26f, 0.2f), 1);
        }
        solid.Blooming = false;
    }
}
