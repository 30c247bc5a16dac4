/*
 * Draws the ornaments on top of the shelves, so that neighbouring shelves differ. Each public
 * Crown method turns the shelf's place into a choice by remainder, so the same place gives the
 * same ornament on each build. It moves geo.At to the top of the shelf, calls one of the private
 * drawing methods, and sets geo.At back to identity for whatever the caller draws next. Those
 * methods work around their own origin, with y = 0 as the surface they stand on and -z towards the
 * viewer.
 */
namespace Pennyway;

// What stands on top of the shelves of each storey.
partial class ShelfTrim
{
    public static readonly Color HomeWood = new(0.82f, 0.64f, 0.46f);

    /// <summary>
    /// Besides the plates, these colour the pots, the vase, the books, the blanket and the gable's
    /// window, so a change here shows in several ornaments.
    /// </summary>
    static readonly Color[] plateRims = [new(0.55f, 0.74f, 0.95f), new(0.94f, 0.5f, 0.45f), new(0.6f, 0.8f, 0.64f)];

    static readonly Color terracotta = new(0.86f, 0.52f, 0.36f), copper = new(0.88f, 0.52f, 0.34f), enamel = new(0.44f, 0.64f, 0.82f);

    const float CrownScale = 1.5f;                                        // times life size, so that they look out over the sign

    /// <summary>Crowns a cabinet of the café. The ceiling's lamps hang before every third;
    /// of those between, one wears a fan instead of an awning, and one shows what the baker is proud of, larger than life.</summary>
    public static void CafeCrown(Geo geo, float width, float height, float depth, int place, Color color)
    {
        // Places 0, 3 and 6 get no crown, 1, 4 and 7 a fan. Places 2, 5 and 8 get a cupcake, a
        // doughnut and a cup, and 11 starts again with the cupcake.
        if (Fanned(place))
        {
            const float low = 0.27f, back = -0.12f;
            geo.Color(color.Towards(ClothCream, 0.45f)).Box(new(0, height + low / 2, back), new(width - 0.02f, low, 0.04f), 0.01f);
            geo.Color(HomeWood).Box(new(0, height + low, back - 0.02f), new(width + 0.02f, 0.035f, 0.1f), 0.01f);
            geo.At = Matrix4x4.CreateTranslation(0, height + low + 0.01f, back - 0.03f);
            Fan(geo, 0.45f * width, color);
        }
        else if (place % 3 == 2)
        {
            geo.At = Matrix4x4.CreateTranslation(0, height + 0.385f, 0.1f - depth);
            geo.Color(HomeWood).Box(new(0, -0.02f, 0), new(0.46f, 0.035f, 0.2f), 0.01f);
            if (place / 3 % 3 == 0) Cupcake(geo);
            else if (place / 3 % 3 == 1) Donut(geo);
            else Cup(geo);
        }
        geo.At = Matrix4x4.Identity;
    }

    /// <summary>
    /// CafeCrown chooses by this same test, so a caller can ask which places wear a fan without
    /// repeating the rule.
    /// </summary>
    public static bool Fanned(int place) => place % 3 == 1;

    // Half a rosette, as on the counters.
    static void Fan(Geo geo, float reach, Color color)
    {
        const int rays = 9;
        var dark = color.Towards(UnitParts.Violet, 0.2f);
        for (var i = 0; i < rays; i++)
        {
            geo.Color(i % 2 == 0 ? color : ClothCream).Poly(-Vector3.UnitZ, [default, On(i, 1), On(i + 1, 1)]);
            geo.Color(dark).Poly(-Vector3.UnitZ, [On(i, 1), On(i, 1.1f), On(i + 1, 1.1f), On(i + 1, 1)]);
            // The sum of two neighbouring corners points outwards through the middle of the edge
            // between them, which serves as its facing.
            Edge(geo, On(i, 1) + On(i + 1, 1), On(i, 1.1f), On(i + 1, 1.1f), 0.04f);
        }
        geo.Disc(default, 0.3f * reach, 0, -0.012f, new(0.9f, 0.45f, 0.4f), 14);
        // This disc starts at the depth where the larger one ends, so the two faces do not share a
        // plane and flicker.
        geo.Disc(default, 0.17f * reach, -0.012f, -0.016f, new(1, 0.84f, 0.42f), 12);

        Vector3 On(int i, float size)
        {
            // Nine rays share half a turn, 20 degrees each: corner 0 lies at the far left, corner
            // 9 at the far right. The factor 0.86 flattens the arch a little.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / rays);
            return new(-reach * size * cos, 0.86f * reach * size * sin, 0);
        }
    }

    // A board's edge that runs from one corner to the next, so thick.
    static void Edge(Geo geo, Vector3 outwards, Vector3 from, Vector3 to, float thick)
    {
        // The strip runs from the front face towards positive z, away from the viewer, and gives
        // the flat shape its thickness.
        var back = new Vector3(0, 0, thick);
        geo.Poly(outwards, [from, from + back, to + back, to]);
    }

    static void Cupcake(Geo geo)
    {
        // Lathe profiles are pairs of radius and height: this one widens from 0.1 at the foot to
        // 0.15 at a height of 0.15.
        geo.Color(new(0.95f, 0.62f, 0.45f)).Lathe(default, [0.1f, 0, 0.15f, 0.15f], 12);
        var icing = new Color(0.99f, 0.78f, 0.83f);
        geo.Color(icing).Ball(new(0, 0.17f, 0), new(0.18f, 0.06f, 0.18f), 2);
        geo.Color(ClothCream).Ball(new(0, 0.24f, 0), new(0.14f, 0.06f, 0.14f), 2);
        geo.Color(icing).Ball(new(0, 0.31f, 0), new(0.09f, 0.06f, 0.09f), 2);
        geo.Color(new(0.88f, 0.25f, 0.3f)).Ball(new(0, 0.39f, 0), new(0.04f), 1);
    }

    // A doughnut on its edge that shows its icing.
    static void Donut(Geo geo)
    {
        var foot = geo.At;
        // The ring is turned about its own middle first, then lifted by 0.2, nearly its outer
        // radius of 0.205, so that it stands on its edge. The turn brings its upper side, which
        // carries the icing, round to the viewer.
        geo.At = Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.2f, 0) * foot;
        geo.Smoothed = true;
        geo.Color(new(0.9f, 0.66f, 0.4f)).Lathe(default, [0.07f, 0.02f, 0.1f, -0.05f, 0.16f, -0.05f, 0.205f, 0, 0.19f, 0.03f], 18);
        geo.Color(new(0.97f, 0.6f, 0.72f));
        geo.Lathe(default, [0.2f, 0.015f, 0.185f, 0.055f, 0.135f, 0.075f, 0.085f, 0.055f, 0.065f, 0.015f], 18);
        geo.Smoothed = false;
        // The sprinkles are placed in the upright space again, which is why they add the 0.2 of
        // the middle themselves.
        geo.At = foot;
        for (var i = 0; i < 10; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, scatter the ten sprinkles without rows.
            // Their distances of 0.11, 0.132 and 0.154 keep them near the top of the icing at
            // 0.135, just proud of it.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var far = 0.11f + 0.022f * (i % 3);
            geo.Color((i % 3) switch { 0 => ClothCream, 1 => new(1, 0.84f, 0.42f), _ => new(0.45f, 0.76f, 0.68f) })
                .Box(new(far * cos, 0.2f + far * sin, -0.073f), new(0.036f, 0.013f, 0.012f), 0, UnitParts.Turn(z: 67 * i));
        }
    }

    static void Cup(Geo geo)
    {
        Color teal = new(0.25f, 0.6f, 0.58f);
        geo.Color(ClothCream).Lathe(default, [0.12f, 0, 0.21f, 0.03f, 0.2f, 0.04f], 14);
        geo.Color(teal).Lathe(default, [0.06f, 0.03f, 0.13f, 0.09f, 0.15f, 0.24f, 0.13f, 0.24f], 14);
        // The drink's surface closes at a radius of 0, slightly below the cup's rim at 0.24.
        geo.Color(new(0.45f, 0.28f, 0.2f)).Lathe(default, [0.13f, 0.225f, 0, 0.23f], 12);
        geo.Color(teal).Path(0.02f, 5, new(0.14f, 0.2f, 0), new(0.22f, 0.19f, 0), new(0.22f, 0.1f, 0), new(0.12f, 0.09f, 0));
        geo.Color(ClothCream).Ball(new(0, 0.15f, -0.135f), new(0.05f, 0.05f, 0.02f), 1);
    }

    /// <summary>Crowns some of a grocer's narrow shelves with something that looks over their signs;
    /// between them the wall rests the eye.</summary>
    public static void GrocerCrown(Geo geo, float width, float height, float depth, int place)
    {
        geo.At = Matrix4x4.CreateTranslation(0, height + 0.025f, -depth * 0.45f);
        // The remainder in C# keeps the sign, so adding 7 brings negative places into range: -1
        // becomes 6. Of seven places, 1, 3 and 6 get something and the other four stay bare.
        var kind = (place % 7 + 7) % 7;
        if (kind == 1) Flowerbed(geo, width / 2, terracotta, height: 0.3f);    // its ends and its rim are seen round the sign
        else if (kind == 3) FruitBasket(geo);
        else if (kind == 6)
        {
            // Scaling comes before the move, so the pots grow from the surface they stand on. The
            // other way round, the height of the shelf would be scaled too.
            geo.At = Matrix4x4.CreateScale(CrownScale) * geo.At;
            Coppers(geo, copper);
        }
        geo.At = Matrix4x4.Identity;
    }

    static void FruitBasket(Geo geo)
    {
        const float rim = 0.28f, handle = 0.52f;
        Color wicker = new(0.86f, 0.65f, 0.4f), dark = new(0.72f, 0.5f, 0.32f);
        geo.Color(wicker).Lathe(default, [0.2f, 0, 0.27f, rim - 0.04f], 14, 1, 0.6f);
        // The profile ends at a radius of 0, which closes the basket just under its rim. The
        // fruits lie on that lid, and nothing is needed inside.
        geo.Color(dark).Lathe(new(0, rim - 0.045f, 0), [0.27f, 0, 0.295f, 0.01f, 0.295f, 0.035f, 0.27f, 0.045f, 0, 0.045f], 14, 1, 0.6f);
        Span<Vector3> arch = stackalloc Vector3[9];
        for (var i = 0; i < arch.Length; i++)
        {
            // Nine points make eight steps, so dividing by Length - 1 brings the last point down
            // to the rim on the far side.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / (arch.Length - 1));
            arch[i] = new(0.275f * cos, rim + (handle - rim) * sin, 0);
        }
        geo.Color(wicker).Path(0.015f, 5, arch);
        for (var i = 0; i < 7; i++)
        {
            // Four fruits lie in the lower row, from -0.18 to 0.18, and three above them at
            // -0.115, 0 and 0.115, over the gaps.
            var (x, y) = i < 4 ? ((i - 1.5f) * 0.12f, rim + 0.035f) : ((i - 5) * 0.115f, rim + 0.105f);
            geo.Color((i % 3) switch { 0 => new(0.93f, 0.36f, 0.32f), 1 => new(1, 0.7f, 0.28f), _ => new(0.62f, 0.8f, 0.4f) });
            geo.Shell(new(x, y, i < 4 ? -0.08f : -0.05f), new(0.068f), Quaternion.Identity, geo.Skin!, new(0, 0.3f, -1), 12);
        }
    }

    /// <summary>Crowns a home's cupboard: another thing, and another height, on each neighbour.
    /// After six the things come again, from another shop.</summary>
    public static void HomeCrown(Geo geo, float width, float height, float depth, int place, Color color)
    {
        geo.Color(HomeWood.Towards(UnitParts.Violet, 0.15f));
        // The board's upper side is at height + 0.05, exactly where the ornaments are placed next.
        // Change both together.
        geo.Box(new(0, height + 0.035f, -depth / 2), new(width + 0.06f, 0.03f, depth + 0.044f), 0.012f);
        geo.At = Matrix4x4.CreateTranslation(0, height + 0.05f, -depth * 0.45f);
        // Places 0 to 5 give the six kinds, and 6 to 11 give them again with the flag set, which
        // changes kinds 1, 3, 4 and 5. Place 12 is like 0. Negative places wrap into the same six
        // kinds.
        var (kind, again) = (((place % 6) + 6) % 6, place / 6 % 2 != 0);
        if (kind == 0) Plates(geo, width / 2, color);
        else if (kind == 2) Gable(geo, width / 2, color);
        else if (kind == 4) Flowerbed(geo, width / 2, again ? enamel : terracotta);
        else if (kind == 1 && again) FruitBasket(geo);
        else
        {
            geo.At = Matrix4x4.CreateScale(CrownScale) * geo.At;
            if (kind == 1) Hampers(geo);
            else if (kind == 3) Coppers(geo, again ? enamel : copper);
            else MantelClock(geo, again ? CafeMint : new(0.66f, 0.43f, 0.32f));
        }
        geo.At = Matrix4x4.Identity;
    }

    // A round-headed board with the good plates.
    static void Plates(Geo geo, float half, Color color)
    {
        const int steps = 10;
        const float low = 0.16f, rise = 0.36f, back = 0.03f;
        Span<Vector3> board = stackalloc Vector3[steps + 1];
        for (var i = 0; i <= steps; i++) board[i] = On(i);
        // The box's front lies in the same plane as the arched board above it, so the two read as
        // one piece.
        geo.Color(color).Box(new(0, low / 2, back + 0.02f), new(2 * half, low, 0.04f));
        geo.Poly(-Vector3.UnitZ, board);
        geo.Color(color.Towards(UnitParts.Violet, 0.22f));
        for (var i = 0; i < steps; i++) Edge(geo, On(i) + On(i + 1), On(i), On(i + 1), 0.05f);
        (float, float, float, int)[] plates = [(-0.23f, 0.27f, 0.085f, 1), (0, 0.35f, 0.12f, 0), (0.23f, 0.27f, 0.085f, 2)];
        foreach (var (x, y, size, rim) in plates)
        {
            var center = new Vector3(x, y, back);
            // Three discs, each starting where the last one ends, come forward step by step, so
            // rim, plate and middle do not flicker.
            geo.Disc(center, size, 0, -0.012f, plateRims[rim], 14);
            geo.Disc(center, 0.76f * size, -0.012f, -0.015f, ClothCream, 14);
            geo.Disc(center, 0.34f * size, -0.015f, -0.017f, plateRims[rim], 8);
        }

        Vector3 On(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
            // The arch runs from the left end to the right end at a height of 0.16, and its top
            // reaches 0.52.
            return new(-half * cos, low + rise * sin, back);
        }
    }

    // A little roof with a round window, as if the cupboard were a house.
    static void Gable(Geo geo, float half, Color color)
    {
        const float low = 0.12f, ridge = 0.62f;
        var reach = half + 0.03f;
        geo.Color(ClothCream).Box(new(0, low / 2, 0.02f), new(2 * half, low, 0.04f));
        // The point stays 0.03 under the ridge, so that the roof boards cover it.
        geo.Poly(-Vector3.UnitZ, [new(-half, low, 0), new(0, ridge - 0.03f, 0), new(half, low, 0)]);
        // Atan2 gives radians and Turn takes degrees. With a reach of 0.5 the rise of 0.5 gives 45
        // degrees, and each roof board becomes 0.707 + 0.04 long, the extra closing the ridge and
        // the eaves.
        var slope = MathF.Atan2(ridge - low, reach) * 180 / MathF.PI;
        geo.Color(color.Towards(UnitParts.Violet, 0.12f));
        var slant = new Vector3(new Vector2(reach, ridge - low).Length() + 0.04f, 0.05f, 0.16f);
        // The two boards lean in opposite directions, so the sign of the turn follows the side.
        for (var side = -1; side <= 1; side += 2)
            geo.Box(new(side * reach / 2, (low + ridge) / 2, 0.02f), slant, 0.01f, UnitParts.Turn(z: -side * slope));
        geo.Disc(new(0, 0.34f, 0), 0.085f, 0, -0.012f, HomeWood, 12);
        geo.Disc(new(0, 0.34f, 0), 0.065f, -0.012f, -0.014f, plateRims[0].Towards(Color.White, 0.4f), 12);
        geo.Color(HomeWood).Box(new(0, 0.34f, -0.016f), new(0.13f, 0.012f, 0.004f));
        geo.Box(new(0, 0.34f, -0.016f), new(0.012f, 0.13f, 0.004f));
    }

    // A trough that nobody ever forgets to water.
    static void Flowerbed(Geo geo, float half, Color trough, float height = 0.24f)
    {
        geo.Color(trough).Box(new(0, height / 2, 0), new(1.8f * half, height, 0.2f), 0.015f);
        for (var i = 0; i < 7; i++)
        {
            // The plants stand in the middles of seven equal parts, so the fourth is at 0 and the
            // outer ones at about 0.69 of half, inside the trough's end at 0.9.
            var x = 1.6f * half * ((i + 0.5f) / 7 - 0.5f);
            // The remainder runs 0, 3, 2, 1, 0, 3, 2, so neighbours differ in height by up to 0.09
            // without any dice.
            var top = height + 0.05f + 0.03f * (i * 3 % 4);
            geo.Color(i % 2 == 0 ? new(0.42f, 0.7f, 0.46f) : new(0.52f, 0.78f, 0.46f));
            geo.Ball(new(x, top, 0), new(0.11f, 0.13f, 0.1f), 1, 0.15f);
            geo.Color((i % 3) switch { 0 => new(0.97f, 0.6f, 0.68f), 1 => new(1, 0.84f, 0.36f), _ => Color.White });
            geo.Blossom(new(x + 0.02f, top + 0.06f, -0.095f), 0.045f, new(0, 0.4f, -1));
        }
    }

    // Two wicker hampers with a folded blanket on the larger one.
    static void Hampers(Geo geo)
    {
        Color wicker = new(0.86f, 0.68f, 0.44f), dark = new(0.72f, 0.52f, 0.33f);
        foreach (var (x, wide, high) in (ReadOnlySpan<(float, float, float)>)[(-0.09f, 0.33f, 0.25f), (0.19f, 0.2f, 0.17f)])
        {
            var middle = new Vector3(x, high / 2, 0);
            geo.Color(wicker).Box(middle, new(wide, high, 0.23f), 0.03f);
            geo.Color(dark);
            // Three straps at a quarter, a half and three quarters of the height are 0.008 larger
            // than the hamper, so they stand out from the wicker.
            for (var i = 1; i < 4; i++)
                geo.Box(middle + new Vector3(0, (i / 4f - 0.5f) * high, 0), new(wide + 0.008f, 0.014f, 0.238f), 0.004f);
            geo.Box(middle + new Vector3(0, high / 2, 0), new(wide + 0.03f, 0.03f, 0.26f), 0.012f);
        }
        // The larger hamper's lid ends at 0.265, which is where the blanket, 0.07 thick around
        // 0.3, begins. The hamper's numbers and this one belong together.
        var blanket = new Vector3(-0.09f, 0.3f, 0);
        geo.Color(plateRims[1]).Box(blanket, new(0.27f, 0.07f, 0.2f), 0.03f);
        geo.Color(ClothCream).Box(blanket + new Vector3(0.06f, 0.001f, 0), new(0.05f, 0.073f, 0.204f), 0.03f);
    }

    // Grandmother's kettle between two pots.
    static void Coppers(Geo geo, Color metal)
    {
        Color brass = new(0.94f, 0.76f, 0.4f);
        geo.Color(metal).Lathe(default, [0.1f, 0, 0.15f, 0.04f, 0.155f, 0.1f, 0.1f, 0.2f, 0.05f, 0.24f, 0.055f, 0.26f, 0, 0.27f], 16);
        geo.Color(brass).Sphere(new Vector3(0, 0.285f, 0), new(0.022f), geo.Skin!, 1);
        geo.Tube(new Vector3(0.13f, 0.09f, 0), new Vector3(0.23f, 0.2f, 0), 0.02f, geo.Skin!, 6);
        geo.Tube(new Vector3(-0.14f, 0.07f, 0), new Vector3(-0.2f, 0.14f, 0), 0.012f, geo.Skin!, 5);
        geo.Tube(new Vector3(-0.2f, 0.14f, 0), new Vector3(-0.09f, 0.22f, 0), 0.012f, geo.Skin!, 5);
        // Enamel is blue like the first rim colour, so beside an enamel kettle the glazed pot
        // takes the red one and stays distinct.
        var glazed = plateRims[metal == copper ? 0 : 1];
        for (var side = -1; side <= 1; side += 2)
        {
            var pot = new Vector3(side * 0.24f, 0, 0);
            geo.Color(side < 0 ? glazed : metal);
            geo.Lathe(pot, [0.085f, 0, 0.095f, 0.02f, 0.095f, 0.13f, 0.102f, 0.135f, 0.05f, 0.165f, 0, 0.17f], 14);
            geo.Color(brass).Sphere(pot + new Vector3(0, 0.18f, 0), new(0.018f), geo.Skin!, 1);
        }
    }

    // A mantel clock between a vase and some books.
    static void MantelClock(Geo geo, Color wood)
    {
        geo.Color(wood).Box(new Vector3(0, 0.02f, 0), new(0.4f, 0.04f, 0.16f), 0.01f);
        geo.Box(new Vector3(0, 0.13f, 0), new(0.3f, 0.2f, 0.12f), 0.02f);
        var face = new Vector3(0, 0.19f, -0.06f);
        // This disc begins 0.06 behind the face, so it is a thick round body sunk into the case.
        // The brass ring and the dial then lie on it in thin layers.
        geo.Disc(face, 0.135f, 0.06f, -0.004f, wood, 18);
        geo.Disc(face, 0.108f, -0.004f, -0.008f, new(0.96f, 0.8f, 0.42f), 18);
        geo.Disc(face, 0.094f, -0.008f, -0.011f, ClothCream, 18);
        // The hands are centred 0.013 in front of the face, so their fronts clear the dial, which
        // ends at 0.011.
        geo.Color(UnitParts.Violet).Box(face + new Vector3(0, 0.03f, -0.013f), new(0.012f, 0.06f, 0.004f));
        geo.Box(face + new Vector3(0.02f, 0.004f, -0.013f), new(0.045f, 0.012f, 0.004f));
        geo.Color(plateRims[0]).Lathe(new Vector3(-0.24f, 0, 0), [0.045f, 0, 0.085f, 0.09f, 0.04f, 0.19f, 0.055f, 0.23f, 0, 0.22f], 14);
        for (var i = 0; i < 3; i++)
        {
            var book = new Vector3(0.2f + 0.04f * i, 0.09f, 0);
            geo.Color(plateRims[(i + 1) % 3]).Box(book, new(0.038f, 0.18f - 0.02f * i, 0.14f), 0.005f);
        }
    }
}
