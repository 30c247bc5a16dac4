/*
 * Furnishes a play nook with one of three pieces, chosen by the remainder of its number: a train
 * table, a doll's house or a castle with a rocking horse. Build lays the rug and the shadow first,
 * then the piece, and last adds a PlayTable with the distances for that piece. Still things go
 * into the shared Layers, while the train and the horse hang from the nook as nodes that move.
 * Track and Drive both take their oval from Way, which keeps the cars on the rails; House and
 * Furnish share the measures of floors and eaves.
 */
namespace Pennyway.Content;

/// <summary>What children run to on the toy storey: a landscape with its train,
/// an open doll's house, and a horse to rock on before its castle.</summary>
static class PlayCorner
{
    static readonly (float Size, string Wool)[] rug =
    [
        (1, "F0806C"), (0.92f, "FFF3DC"), (0.84f, "FFD98A"), (0.62f, "FFF3DC"), (0.54f, "F9C9BF"), (0.4f, "FFF3DC"),
    ];

    /// <summary>
    /// Number 4, for example, gives 4 % 3 = 1, the doll's house. The number has to be zero or more,
    /// since a remainder in C# keeps its sign and -1 would match neither of the first two cases.
    /// </summary>
    public static void Build(Layers to, Node nook, ShopCatalog catalog, int number)
    {
        BraidedRug.Lay(to.Solid, new(0, 0.004f, 0), new(1.25f, 0.66f), rug);
        // The same remainder picks the shadow here, the piece below and the PlayTable at the end,
        // so a new kind of piece has to be added in all three.
        var (wide, deep) = number % 3 == 2 ? (1.5f, 0.6f) : (1.6f, 0.75f);
        to.OnFloor(0, 0, wide, deep, 0.42f, LayerDepth.OnNookRug);
        if (number % 3 == 0) Landscape(to.Solid, nook, catalog);
        else if (number % 3 == 1) House(to);
        else Castle(to, nook, catalog);
        // The landscape keeps PlayTable's own defaults; the other two pieces set how far beside
        // and behind.
        nook.Add(number % 3 == 0 ? new PlayTable() : new PlayTable { Beside = number % 3 == 1 ? 0.86f : 1.04f, Behind = 0.12f });
    }

    // The train ---------------------------------------------------------------------------------------------------------

    const float HalfLength = 0.6f;                                        // half the track's oval
    const float HalfDepth = 0.25f;
    /// <summary>
    /// The top of the green board: its middle at 0.38 plus half its thickness of 0.01. What stands
    /// on the table is measured from here.
    /// </summary>
    const float MeadowHeight = 0.385f;                                    // its height
    const float RoundSeconds = 14;
    const float CarSpacing = 0.245f;                                      // metres between two cars
    const float CarScale = 1.3f;

    static void Landscape(Geo g, Node nook, ShopCatalog catalog)
    {
        g.Color("D9A066");
        foreach (var (side, back) in Corners)
            g.Tube(new(0.66f * side, 0, 0.28f * back), new(0.66f * side, 0.3f, 0.28f * back), 0.045f, 8);
        g.Color("F0806C").Box(0, 0.31f, 0, 1.58f, 0.1f, 0.8f, 0.02f);
        g.Color("E8B478").Box(0, 0.365f, 0, 1.62f, 0.03f, 0.84f, 0.01f);
        g.Color("A5DC94").Box(0, 0.38f, 0, 1.52f, 0.01f, 0.74f);
        // The flat layers lie 0.001 to 0.006 above the meadow, each a little higher than what it
        // covers: hill, pond, track bed, rails. At equal heights they would flicker through each
        // other.
        g.Color("8CCB82").Poly(Up, Ellipse(16, new(0.2f, MeadowHeight + 0.001f, 0), new(0.4f, 0, 0), new(0, 0, 0.12f)));
        g.Color("8FD3EE").Poly(Up, Ellipse(16, new(0.24f, MeadowHeight + 0.002f, 0.005f), new(0.17f, 0, 0), new(0, 0, 0.07f)));
        Track(g, 0, 0.12f, 0.003f, "D9BC8E");
        foreach (float side in Sides) Track(g, 0.037f * side, 0.012f, 0.006f, "8C8494");

        // the mountain that the train goes through
        var mountain = V(0, MeadowHeight, HalfDepth + 0.01f);
        g.Color("8CC66C").Ball(mountain, new(0.35f, 0.33f, 0.16f), 2, 0.08f);
        g.Color("FFFDF7").Ball(mountain + V(0, 0.255f, -0.02f), new(0.17f, 0.09f, 0.1f), 2, 0.12f);
        foreach (float side in Sides)
        {
            g.Color("F3E3CB").Box(0.27f * side, MeadowHeight + 0.11f, HalfDepth, 0.03f, 0.23f, 0.17f, 0.008f);
            // No tunnel is cut. The dark plate's outer face is at 0.289 and the portal's at 0.285,
            // so it shows as an opening, and the cars pass through plate and mountain alike.
            g.Color("5A4650").Box(0.287f * side, MeadowHeight + 0.095f, HalfDepth, 0.004f, 0.19f, 0.125f);
        }
        foreach (var (x, z, size, wall, roof) in ((float, float, float, string, string)[])
        [
            (-0.24f, 0.03f, 1, "FFF3DC", "E4675A"), (-0.08f, -0.05f, 0.8f, "FBD9DF", "5F86C4"),
            (0.02f, 0.06f, 0.9f, "FDE9B4", "3F9C9A"),
        ])
        {
            // All measures of a house grow with its size from the meadow upwards, so that it stays
            // on the ground at any scale.
            g.Color(wall).Box(x, MeadowHeight + 0.05f * size, z, 0.11f * size, 0.1f * size, 0.09f * size);
            g.Color(roof);
            g.Prism(z - 0.055f * size, z + 0.055f * size,
                x - 0.07f * size, MeadowHeight + 0.1f * size, x, MeadowHeight + 0.17f * size, x + 0.07f * size, MeadowHeight + 0.1f * size);
            // The door's middle is 0.046 from the house's and the wall's face 0.045, so it stands
            // out just enough to be seen.
            g.Color("8A5F4C").Box(x, MeadowHeight + 0.03f * size, z - 0.046f * size, 0.025f * size, 0.055f * size, 0.002f);
        }
        foreach (var (x, z, high) in ((float, float, float)[])
        [
            (0.69f, 0.27f, 0.2f), (0.6f, 0.31f, 0.15f), (-0.3f, -0.08f, 0.12f),
            (0.46f, 0.03f, 0.14f), (0.7f, -0.29f, 0.16f), (-0.68f, 0.32f, 0.16f),
        ])
        {
            // The trunk is 0.03 high and the crown starts at 0.025, which leaves no gap between
            // them.
            g.Color("9C6B45").Box(x, MeadowHeight + 0.015f, z, 0.016f, 0.03f, 0.016f);
            g.Color(high > 0.15f ? "4FA36A" : "6DB36A").Lathe(new(x, MeadowHeight + 0.025f, z), [0.055f, 0, 0, high], 7);
        }
        Drive(nook, catalog);
    }

    // A strip along the oval, `aside` from its middle.
    static void Track(Geo g, float aside, float width, float y, string paint)
    {
        const int parts = 28;
        g.Color(paint);
        // Neighbouring pieces share their end points, and the last one ends at a full turn, where
        // the first began, so the strip closes.
        for (int i = 0; i < parts; i++) g.Poly(Up, [On(i, -1), On(i, 1), On(i + 1, 1), On(i + 1, -1)]);

        Vector3 On(int i, int side)
        {
            var (at, along) = Way(i * Tau / parts);
            // The vector (along.Z, 0, -along.X) is square to the track and points outwards: at
            // turn 0 the way runs along +z and this gives +x. A rail with aside 0.037 and width
            // 0.012 thus covers 0.031 to 0.043 outside the middle line. The y comes on top of the
            // meadow's height, which Way includes.
            return V(0, y, 0) + at + (aside + side * width / 2) * V(along.Z, 0, -along.X);
        }
    }

    /// <summary>
    /// A point on the oval and the unit direction in which it is passed. The turn is the ellipse's
    /// parameter in radians, not the angle seen from the middle, so equal steps of it are not equal
    /// distances.
    /// </summary>
    static (Vector3 At, Vector3 Along) Way(float turn)
    {
        var (sin, cos) = SinCos(turn);
        return (new(HalfLength * cos, MeadowHeight, HalfDepth * sin), Vector3.Normalize(new(-HalfLength * sin, 0, HalfDepth * cos)));
    }

    // Round and round: slowly through the bends, faster along the meadow.
    static void Drive(Node nook, ShopCatalog catalog)
    {
        var train = new Node("Train", nook);
        // The first car leads, and Roll places the rest behind it in this order.
        Node[] cars = [.. ((int[])[0, 1, 2, 1]).Select(kind => ToyTrain.Car(train, catalog, kind, CarScale))];
        // Sets the cars on the track at once, before StoreyLife first calls Roll.
        Roll(0);
        train.Add(new StoreyLife(Roll));

        void Roll(float time)
        {
            // Time goes evenly into the turn, and the oval's shape makes the speed: 0.25 * Tau /
            // 14 = 0.11 metres a second at the ends, 0.6 * Tau / 14 = 0.27 along the sides.
            var turn = time * Tau / RoundSeconds;
            foreach (var car in cars)
            {
                // The cars are built to face +x; the angle around Up takes that onto the direction
                // of the track. The lift of 0.007 sets them just above the rails at 0.006.
                var (at, along) = Way(turn);
                (car.LocalPosition, car.LocalRotation) =
                    (at + V(0, 0.007f, 0), Quaternion.CreateFromAxisAngle(Up, Atan2(-along.Z, along.X)));
                // Steps back by one car's distance, turned into radians by dividing through the
                // pace. Two half steps follow the pace as it changes: from the end of the oval
                // they give 0.49 + 0.34 = 0.83, where a single step would give 0.98 and too wide a
                // gap.
                for (int i = 0; i < 2; i++) turn -= CarSpacing / 2 / Pace(turn);
            }
        }

        // Metres of track per radian of turn, the length that Way's direction has before it is
        // normalized. It lies between 0.25 and 0.6, so dividing by it is possible everywhere.
        static float Pace(float turn)
        {
            var (sin, cos) = SinCos(turn);
            return Sqrt(HalfLength * HalfLength * sin * sin + HalfDepth * HalfDepth * cos * cos);
        }
    }

    // The doll's house --------------------------------------------------------------------------------------------------

    const float Width = 1.12f;
    const float BackZ = 0.17f;
    const float FaceZ = -0.17f;
    const float Foot = 0.08f;
    const float Storey = 0.31f;
    const float Gable = 0.27f;                                            // no higher, so that people at the shelves can look over it

    // Open to the front: a kitchen and a parlour, a bedroom and a bath, and somebody's attic.
    static void House(Layers to)
    {
        var g = to.Solid;
        // With these measures the eaves are at 0.7 and the ridge at 0.97.
        float eaves = Foot + 2 * Storey, ridge = eaves + Gable, half = Width / 2, wall = 0.05f;
        g.Color("8ED8B4").Box(0, Foot / 2, -0.03f, Width + 0.14f, Foot, 0.5f, 0.015f);
        foreach (var (x, wide, y, paper) in ((float, float, float, string)[])
        [
            (-0.27f, 0.54f, Foot, "FCE3A6"), (0.27f, 0.54f, Foot, "BFE3EE"),
            (-0.27f, 0.54f, Foot + Storey, "F9CAD4"), (0.27f, 0.54f, Foot + Storey, "CDEBD6"),
        ])
        {
            g.Color(paper).Box(x, y + Storey / 2, BackZ, wide, Storey, 0.03f);
            // The paper's face is at BackZ - 0.015. The window's frame and then its pane each
            // reach a little further to the front, so that neither sinks into the wall.
            g.Color("FFFDF7").Box(x + 0.02f, y + 0.2f, BackZ - 0.017f, 0.15f, 0.13f, 0.006f);
            g.Color("9AD8F2").Box(x + 0.02f, y + 0.2f, BackZ - 0.021f, 0.12f, 0.1f, 0.004f);
        }
        g.Color("FFF7EC");
        // Foot + Storey is the middle of both storeys together, so one board 2 * Storey high
        // serves for the whole wall.
        foreach (float side in Sides) g.Box(side * half, Foot + Storey, 0, wall, 2 * Storey, 0.36f);
        g.Box(0, Foot + Storey, 0.02f, 0.03f, 2 * Storey, 0.3f);
        foreach (float y in (float[])[Foot + 0.01f, Foot + Storey, eaves]) g.Color("E0B07A").Box(0, y, 0, Width - wall, 0.028f, 0.36f);
        g.Color("FDE3E8").Prism(BackZ - 0.02f, BackZ, -half, eaves, 0, ridge, half, eaves);
        g.Color("F0806C");
        foreach (float side in Sides)
        {
            var slope = Atan2(ridge - eaves, half);
            // Each roof board lies on the middle of its slope, moved out by its own thickness. It
            // is as long as the slope, 0.62, plus 0.08 of overhang, and tilts by about 26 degrees,
            // with opposite signs left and right.
            g.Box(new(side * (half / 2 + 0.02f), (eaves + ridge) / 2 + 0.022f, -0.01f),
                new(Sqrt(half * half + Gable * Gable) + 0.08f, 0.045f, 0.44f), 0.008f, Maths.Euler(0, 0, -side * slope * 180 / PI));
        }
        g.Color("F9D98C").Box(0.3f, ridge - 0.04f, 0.08f, 0.1f, 0.26f, 0.1f);
        g.Color("FFF7EC").Box(0.3f, ridge + 0.1f, 0.08f, 0.13f, 0.03f, 0.13f);
        Furnish(g, eaves);
        to.Glow(new(0, Foot + Storey, FaceZ - 0.04f), new(0.6f, 0, 0), new(0, 0.4f, 0), Ahead, "FFC77A", 0.3f, 12);
        // One bed to the left and one to the right, leaving the middle of the front free.
        for (int i = 0; i < 2; i++) Props.Flowers(g, i == 0 ? -0.55f : 0.2f, i == 0 ? -0.2f : 0.55f, Foot + 0.02f, -0.23f, 3 + i, 0.7f);
    }

    static void Furnish(Geo g, float eaves)
    {
        // The floor boards end 0.014 above Foot + 0.01 and Foot + Storey; both heights lie 0.001
        // over that, so that the furniture stands on them. They follow the boards in House.
        float low = Foot + 0.025f, up = Foot + Storey + 0.015f;
        // kitchen
        g.Color("F0806C").Box(-0.45f, low + 0.07f, 0.06f, 0.13f, 0.14f, 0.12f, 0.008f);
        g.Color("FFF7EC").Box(-0.45f, low + 0.07f, -0.002f, 0.09f, 0.08f, 0.006f);
        g.Color("7CC4EE").Lathe(new(-0.45f, low + 0.14f, 0.05f), [0.03f, 0, 0.035f, 0.035f, 0, 0.04f], 8);
        g.Color("D9A066").Lathe(new(-0.2f, low, 0), [0.04f, 0, 0.012f, 0.02f, 0.012f, 0.09f, 0.085f, 0.095f, 0.085f, 0.11f, 0, 0.11f], 10);
        g.Color("FFD65C").Ball(-0.2f, low + 0.125f, 0, 0.024f);
        // parlour
        g.Color("B39AE6").Box(0.2f, low + 0.045f, 0.06f, 0.24f, 0.07f, 0.12f, 0.02f);
        g.Box(0.2f, low + 0.1f, 0.11f, 0.24f, 0.12f, 0.04f, 0.016f);
        Lamp(0.43f, low);
        // bedroom
        g.Color("FFF7EC").Box(-0.39f, up + 0.06f, 0.02f, 0.03f, 0.15f, 0.17f, 0.01f);
        g.Color("7CC4EE").Box(-0.27f, up + 0.05f, 0.02f, 0.24f, 0.075f, 0.16f, 0.02f);
        g.Color("FFFDF7").Box(-0.35f, up + 0.095f, 0.02f, 0.07f, 0.03f, 0.12f, 0.012f);
        Lamp(-0.08f, up);
        // bath
        g.Color("FFFDF7").Lathe(new(0.24f, up, 0.03f), [0.08f, 0, 0.11f, 0.05f, 0.12f, 0.1f, 0.1f, 0.1f], 12, 1.1f, 0.62f);
        foreach (var (x, y) in ((float, float)[])[(0.18f, 0.1f), (0.24f, 0.115f), (0.31f, 0.1f)])
            g.Color("E4F6FF").Ball(x, up + y, 0.03f, 0.034f);
        g.Color("FFD65C").Ball(0.26f, up + 0.155f, 0.02f, 0.02f);
        // the attic belongs to a bear
        g.Color("D69A66").Ball(new(0, eaves + 0.075f, 0), new(0.055f, 0.065f, 0.05f), 1);
        g.Ball(0, eaves + 0.165f, -0.01f, 0.05f);
        g.Color("F6DDB8").Ball(new(0, eaves + 0.15f, -0.05f), new(0.024f, 0.019f, 0.016f), 1);
        foreach (float side in Sides)
        {
            g.Color("D69A66").Ball(0.035f * side, eaves + 0.205f, -0.01f, 0.02f, 0);
            g.Color("4A3038").Ball(0.02f * side, eaves + 0.177f, -0.057f, 0.0105f, 1);
        }
        // who lives here
        foreach (var (x, y, dress, hair) in ((float, float, string, string)[])
        [
            (-0.32f, low, "3F9C9A", "5A3A2E"), (0.34f, low, "F0637A", "E8B45C"),
        ])
        {
            // Both stand on the lower floor, one in the kitchen and one in the parlour.
            g.Color(dress).Lathe(new(x, y, -0.06f), [0.045f, 0, 0.02f, 0.1f], 8);
            g.Color("F6CDA8").Ball(x, y + 0.13f, -0.06f, 0.036f);
            g.Color(hair).Ball(new(x, y + 0.147f, -0.05f), new(0.04f, 0.031f, 0.036f), 1);
            foreach (float side in Sides) g.Color("4A3038").Ball(x + 0.014f * side, y + 0.125f, -0.093f, 0.0075f, 1);
        }

        void Lamp(float x, float y)
        {
            g.Color("E0AE4A").Box(x, y + 0.06f, 0.06f, 0.012f, 0.12f, 0.012f);
            // Only what is drawn inside the callback shines, so the stand stays ordinary paint.
            // The shade begins 0.01 below the stand's top to leave no gap.
            g.Shining("FFE9BE", 0.8f, shade => shade.Lathe(new(x, y + 0.11f, 0.06f), [0.045f, 0, 0.026f, 0.055f], 8));
        }
    }

    // The castle and its horse ------------------------------------------------------------------------------------------

    static void Castle(Layers to, Node nook, ShopCatalog catalog)
    {
        var g = to.Solid;
        // The castle keeps to the left and the back, which leaves the right for the horse at x
        // 0.46.
        const float x = -0.38f, z = 0.12f;
        // Stacked without gaps: the lower blocks reach from 0 to 0.26, the upper ones to 0.46 and
        // the beam to 0.58, where the towers start. A changed height moves everything above it.
        foreach (var (dx, y, wide, high, paint) in ((float, float, float, float, string)[])
        [
            (-0.27f, 0.13f, 0.2f, 0.26f, "7CC4EE"), (0.27f, 0.13f, 0.2f, 0.26f, "F0806C"), (-0.27f, 0.36f, 0.2f, 0.2f, "FFD65C"),
            (0.27f, 0.36f, 0.2f, 0.2f, "8ED8B4"), (0, 0.52f, 0.76f, 0.12f, "B39AE6"),
        ])
        {
            g.Color(paint).Box(x + dx, y, z, wide, high, 0.2f, 0.02f);
            // Only the beam is wider than 0.5, and it gets no picture.
            if (wide > 0.5f) continue;
            g.Color("FFF7EC").Box(x + dx, y, z - 0.1f, wide * 0.66f, high * 0.66f, 0.006f);
            Vector3 face = new(x + dx, y, z - 0.105f);                    // a flower on two of them, a sun on the others
            // Neighbours are 0.038 apart. On the left their radius of 0.021 makes them touch as
            // petals; on the right 0.014 keeps them apart as rays.
            for (int i = 0; i < 5; i++)
            {
                var (sin, cos) = SinCos(i * Tau / 5 + 0.3f);
                g.Color(paint);
                g.Ball(face + V(0.032f * cos, 0.032f * sin, 0),
                    new(dx < 0 ? 0.021f : 0.014f, dx < 0 ? 0.021f : 0.014f, 0.004f), 1);
            }
            g.Color(dx < 0 ? "FFC83D" : paint).Ball(face, new(0.024f, 0.024f, 0.007f), 1);
        }
        foreach (float side in Sides) to.OnFloor(x + 0.27f * side, z, 0.34f, 0.34f, 0.75f, LayerDepth.OnNookRug);
        foreach (int side in (int[])[-1, 0, 1])
        {
            // The middle tower is 0.1 higher than the others; the roofs' 0.82 and 0.72 are 0.58
            // plus these heights.
            g.Color(side == 0 ? "F7A3B5" : "FFF7EC").Lathe(new(x + 0.27f * side, 0.58f, z),
                [0.085f, 0, 0.085f, side == 0 ? 0.24f : 0.14f], 10);
            g.Color(side == 0 ? "7CC4EE" : "F0806C").Lathe(new(x + 0.27f * side, side == 0 ? 0.82f : 0.72f, z), [0.115f, 0, 0, 0.18f], 10);
        }
        var horse = Geo.Shared("RockingHorse", nook, new(0.46f, 0.02f, -0.06f), new(catalog.Toon), Horse);
        horse.LocalRotation = Maths.Euler(0, 24, 0);
        // Rocks around z, since the horse looks along x. The node's zero is at the runners, so
        // they stay near the floor while the head swings.
        horse.Add(new Sways { Degrees = new(0, 0, 5), Seconds = 2.6f });
    }

    // Looks to the left.
    static void Horse(Geo g)
    {
        g.Color("F0806C");
        // Each runner is six straight tubes along a parabola: the height 0.012 * i * i is 0 in the
        // middle and 0.108 at the ends, 0.33 away.
        foreach (float side in Sides)
            for (int i = -3; i < 3; i++)
                g.Tube(new(i * 0.11f, 0.012f * i * i, 0.09f * side),
                    new((i + 1) * 0.11f, 0.012f * (i + 1) * (i + 1), 0.09f * side), 0.018f, 5);
        g.Color("FFF3DC");
        // The feet start at 0.03, which is about where the runner passes at x 0.17.
        foreach (var (side, end) in Corners)
            g.Tube(new(0.17f * end, 0.03f, 0.09f * side), new(0.12f * end, 0.3f, 0.05f * side), 0.022f, 6, 0.032f);
        g.Ball(new(0, 0.35f, 0), new(0.2f, 0.105f, 0.095f), 2);
        g.Tube(new(-0.13f, 0.37f, 0), new(-0.24f, 0.57f, 0), 0.07f, 8, 0.05f);
        g.Ball(new(-0.29f, 0.59f, 0), new(0.11f, 0.062f, 0.055f), 2, 0, Maths.Euler(0, 0, 24));
        g.Color("4A3038");
        foreach (float side in Sides) g.Ball(new(-0.27f, 0.62f, 0.05f * side), new(0.013f, 0.016f, 0.01f), 1);
        g.Color("E8A04C");
        // The mane, from the top of the head down along the neck.
        for (int i = 0; i < 5; i++) g.Ball(new(-0.21f + 0.03f * i, 0.66f - 0.06f * i, 0), new(0.04f, 0.05f, 0.03f), 1);
        g.Ball(new(0.23f, 0.34f, 0), new(0.05f, 0.11f, 0.04f), 1, 0, Maths.Euler(0, 0, 20));
        g.Color("3F9C9A").Box(0.01f, 0.45f, 0, 0.17f, 0.035f, 0.16f, 0.014f);
        // Slightly wider than the body, 0.2 against 0.19, so that the saddlecloth shows on both
        // flanks.
        g.Box(0.01f, 0.38f, 0, 0.12f, 0.13f, 0.2f, 0.014f);
        g.Color("F0806C").Tube(new(-0.2f, 0.53f, -0.11f), new(-0.2f, 0.53f, 0.11f), 0.014f, 6);
    }
}
