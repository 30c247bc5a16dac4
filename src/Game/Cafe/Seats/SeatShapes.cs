/*
 * Draws one table with its rug, the laid places and the seats around it, into a single Geo that
 * ends up as "Seats" on the unit's body. Build runs the order: rug, table, tableware, then a seat
 * for each spot. The rug and table methods work in the unit's own space, while the seat methods
 * draw around the origin and rely on the g.At that Build sets before each of them. The Geo also
 * keeps its paint from call to call, so a shape without a Color before it takes the last one used.
 */
using static System.MathF;
using static Pennyway.HomePaints;

namespace Pennyway;

/// <summary>The café's tables and seats, drawn in the unit's own paint; each comfort adds cloth, cushions and flowers.</summary>
sealed class SeatShapes(Color color, int tier)
{
    /// <summary>
    /// The seats hang on this line: a cushion 0.266 deep is centred at Front - 0.133, so that its
    /// front edge falls just on Front, whatever its depth behind.
    /// </summary>
    const float Front = CafeLayout.SeatFront;
    const int TopEdges = 36;                                              // of a round table

    static readonly Color ink = new(0.4f, 0.33f, 0.36f);
    static readonly Color kraft = new(0.87f, 0.67f, 0.46f);
    static readonly Color walnut = new(0.62f, 0.43f, 0.31f);

    /// <summary>
    /// The unit's kind picks the table, but the seats go by each spot's own type. With no spots
    /// there is still a rug and a table.
    /// </summary>
    public void Build(Unit unit, CafeLayout layout, ShopCatalog catalog)
    {
        int kind = UnitKind.SeatKind(unit.Kind.Id);
        var g = UnitParts.Start(catalog);
        // The two reaches are half axes in metres, so the bistro's rug is nearly round and the
        // others are wide ovals.
        Rug(g, new(layout.Table.X, 0, -0.5f), kind == 0 ? new(0.49f, 0.5f) : new(0.98f, 0.58f), kind == 1 ? Coral : color);
        if (kind == 1) FamilyTable(g, layout);
        else if (kind == 0) BistroTable(g, layout);
        else CoffeeTable(g, layout);
        // Laid before the loop below moves g.At to the seats, since the plate places belong to the
        // unit's space.
        for (int i = 0; i < layout.Spots.Length; i++) Tableware.Laid(g, layout.PlatePlace(i, tier));
        for (int i = 0; i < layout.Spots.Length; i++)
        {
            var spot = layout.Spots[i];
            // Guests on a bench share one piece, which is drawn with spot 0; the further bench
            // spots add nothing.
            if (spot.Type == CafeSeatType.Bench && i > 0) continue;
            // The turn comes before the shift, so a seat spins round its own middle. A facing of
            // (1, 0, 0) gives Atan2(1, 0), a quarter turn that takes +z to +x. A bench isn't
            // turned: it is centred at x = 0 and is modelled looking along -z.
            g.At = spot.Type is CafeSeatType.Bench ? Matrix4x4.CreateTranslation(0, 0, spot.Z)
                : Matrix4x4.CreateRotationY(Atan2(spot.Facing.X, spot.Facing.Z)) * Matrix4x4.CreateTranslation(spot.X, 0, spot.Z);
            float seat = CafeLayout.SeatHeight - spot.LowerBy;
            switch (spot.Type)
            {
                case CafeSeatType.BistroChair: BistroChair(g, seat); break;
                case CafeSeatType.Bench: Bench(g, seat); break;
                case CafeSeatType.Chair: Chair(g, seat); break;
                // Tells the armchair which way it looks, so that its small cushion can change
                // sides. A facing without any x counts as -1.
                case CafeSeatType.Armchair: Armchair(g, seat, spot.Facing.X > 0 ? 1 : -1); break;
                default: Pouf(g, seat); break;
            }
            // At 0.007 the shadow lies a millimetre over the rug's topmost disc, which is at
            // 0.006.
            if (spot.Type != CafeSeatType.Bench)
                catalog.Shadow(unit.Node, new(spot.X, 0.007f, spot.Z), new(0.6f, 0.56f), round: true, 0.8f);
        }
        // Back to the unit's space, so that the last seat's turn and shift are not still set when
        // the whole is stood up.
        g.At = Matrix4x4.Identity;
        g.Stand("Seats", unit.Body);
    }

    // Under all of it, so that each party has a place of its own. The seats' shadows lie on it.
    static void Rug(Geo g, Vector3 middle, Vector2 reach, Color dye)
    {
        const int sides = 56;
        // Full discs lie on one another, the largest first, and each shows only as the ring that
        // the next leaves free. They rise by a millimetre each, since discs at one height would
        // flicker through one another.
        var (wool, cream) = (Deepen(dye, 0.08f), Color.Hex("FFF3DC"));
        (float Size, float High, Color Paint)[] rings =
        [
            (1, 0.002f, wool),
            (0.91f, 0.003f, cream),
            (0.83f, 0.004f, Color.Lerp(dye, cream, 0.55f)),
            (0.56f, 0.005f, cream),
            (0.5f, 0.006f, Color.Lerp(dye, cream, 0.35f)),
        ];
        // Taken once, outside the loop, because stack memory is only given back when the method
        // returns. Each disc overwrites all of its points.
        Span<Vector3> rim = stackalloc Vector3[sides];
        foreach (var (size, high, paint) in rings)
        {
            for (int i = 0; i < sides; i++)
            {
                var (sin, cos) = SinCos(i * Tau / sides);
                rim[i] = middle + new Vector3(size * reach.X * cos, high, size * reach.Y * sin);
            }
            g.Color(paint).Poly(Vector3.UnitY, rim);
        }
    }

    // Tables -----------------------------------------------------------------------------------------------------

    void BistroTable(Geo g, CafeLayout table)
    {
        // A round table takes its radius from HalfSize.X alone. The layout's points are flat, so
        // Table.Y is a z here.
        var (r, top) = (table.HalfSize.X, table.TableTop);
        Vector3 at = new(table.Table.X, 0, table.Table.Y);
        g.Color(Deepen(ink, 0.05f));
        // A lathe's numbers go in pairs, radius and then height, from the floor up: a wide foot, a
        // thin stem, and a flare under the top.
        g.Lathe(at, [0.13f, 0, 0.13f, 0.018f, 0.05f, 0.04f, 0.027f, 0.07f, 0.025f, top - 0.05f, 0.07f, top - 0.03f], 12);
        Top(g, at, r, top);
        if (tier > 0) Cloth(g, at, r, top);
        if (tier > 1) Vase(g, at + new Vector3(0, top + 0.009f, 0.07f), "7CC4EE");
    }

    /// <summary>
    /// The coloured band has a radius of r + 0.006, 2 mm more than the cream edge, or it would
    /// vanish inside it. The last pair, radius 0 at the top's height, closes the surface in the
    /// middle.
    /// </summary>
    void Top(Geo g, Vector3 at, float r, float top)
    {
        float wide = r + 0.004f;
        g.Color(Cream).Lathe(at, [r - 0.01f, top - 0.032f, wide, top - 0.024f, wide, top - 0.006f, r - 0.006f, top, 0, top], TopEdges);
        g.Color(color).Lathe(at, [r + 0.006f, top - 0.026f, r + 0.006f, top - 0.008f], TopEdges);
    }

    // A tablecloth that falls in soft folds over the guests' knees.
    void Cloth(Geo g, Vector3 at, float r, float top)
    {
        const float clothFalls = 0.125f;
        const int folds = 9;
        g.Tablecloth(at + new Vector3(0, top, 0), new(r), clothFalls, folds, Color.Hex("FFFDF7"), color);
    }

    void FamilyTable(Geo g, CafeLayout table)
    {
        var (hx, hz, top) = (table.HalfSize.X, table.HalfSize.Y, table.TableTop);
        var (x, z) = (table.Table.X, table.Table.Y);
        g.Color(walnut);
        foreach (float side in Geo.Sides)
            foreach (float deep in Geo.Sides)
            {
                var foot = new Vector3(x + side * (hx - 0.07f), 0.004f, z + deep * (hz - 0.06f));
                g.Tube(foot, foot with { Y = top - 0.03f }, 0.026f, 8, 0.034f);
            }
        // The frame is 0.06 high around top - 0.06, so it ends at top - 0.03, just where the 0.03
        // thick board begins.
        g.Box(x, top - 0.06f, z, 2 * hx - 0.1f, 0.06f, 2 * hz - 0.08f, 0.012f);
        g.Color(Color.Lerp(walnut, kraft, 0.7f)).Box(x, top - 0.015f, z, 2 * hx, 0.03f, 2 * hz, 0.012f);
        if (tier > 0)
        {
            g.Color(Cream).Box(x, top + 0.004f, z, 2 * hx + 0.03f, 0.008f, 2 * hz + 0.03f, 0.003f);
            Fall(Cream, top - 0.11f, top + 0.006f, 0);
            // It stands 1.5 mm further out than the cloth and reaches 4 mm lower, so it covers the
            // cloth's lower edge.
            Fall(Coral, top - 0.114f, top - 0.096f, 0.0015f);             // its hem
            // The runner spans 0.0075 to 0.0115 over the table, and so shows above the cloth,
            // which ends at 0.008. The next box, in the same paint, is its end hanging down in
            // front.
            g.Color(Coral).Box(x, top + 0.0095f, z, 0.26f, 0.004f, 2 * hz + 0.035f);
            g.Box(x, top - 0.05f, z - hz - 0.03f, 0.26f, 0.115f, 0.006f);
        }
        // With a cloth the cake stands 0.011 higher, half a millimetre into the runner, so no gap
        // shows under its foot.
        Vector3 middle = new(x, top + (tier > 0 ? 0.011f : 0), z + 0.05f);
        Cake(g, middle);
        if (tier > 1) Vase(g, middle + new Vector3(0.2f, 0, 0), "3F9C9A");

        // Each fall is modelled at -z and turned round the table's middle, with width and depth
        // swapped for the ends: a quarter turn takes z = -hx - 0.017 to the same x. The back gets
        // none. The transform found on entry is multiplied in and put back afterwards, because the
        // cake and the vase follow in the same space.
        void Fall(Color dye, float low, float high, float off)            // in front and at both ends
        {
            var before = g.At;
            (float Turn, float Wide, float Deep, int Folds)[] falls = [(0, hx, hz, 7), (PI / 2, hz, hx, 4), (-PI / 2, hz, hx, 4)];
            foreach (var (turn, wide, deep, folds) in falls)
            {
                g.At = Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(x, 0, z) * before;
                g.Color(dye).Drape(-wide - 0.015f, wide + 0.015f, low, high, -deep - 0.017f - off, folds, 0.012f, g.Skin!);
            }
            g.At = before;
        }
    }

    // A cake on a stand, of which somebody has had a piece already.
    static void Cake(Geo g, Vector3 at)
    {
        const float foot = 0.085f;
        const float radius = 0.1f;
        const float height = 0.085f;
        const int sides = 16;
        // Slices 14 and 15 stay open, 45 degrees in all. Through the 1.4 in Rim the gap runs from
        // 283.5 to 328.5 degrees, which is towards -z and a little to +x.
        const int left = 14;                                              // of them: the piece is missing in front
        g.Color("FFFDF7").Lathe(at,
            [0.055f, 0, 0.05f, 0.008f, 0.014f, 0.022f, 0.014f, foot - 0.014f, 0.12f, foot - 0.01f, 0.126f, foot, 0, foot], 16);
        for (int i = 0; i < left; i++)
        {
            // Both corners less twice the axis point leaves a vector straight away from the axis,
            // in which the heights cancel.
            var outward = Rim(i, 1, 0) + Rim(i + 1, 1, 0) - 2 * Rim(i, 0, 0);
            g.Color("F7B0BC").Poly(outward, [Rim(i, 1, 0), Rim(i + 1, 1, 0), Rim(i + 1, 1, height), Rim(i, 1, height)]);
            g.Color("FFF8EC").Poly(Vector3.UnitY, [Rim(i, 0, height), Rim(i, 1, height), Rim(i + 1, 1, height)]);
            // The berries sit on corners 1, 3 and so on up to 13, so none hangs over a cut, which
            // are at corners 0 and 14.
            if (i % 2 == 0) g.Color("E8505B").Ball(Rim(i + 1, 0.7f, height + 0.012f), new(0.019f, 0.021f, 0.019f), 1);
        }
        // The second number names a corner within the gap, which turns each cut face towards the
        // missing piece.
        Cut(0, -1);
        Cut(left, left + 1);

        void Cut(int at, int next)
        {
            var facing = Rim(next, 1, 0) - Rim(at, 1, 0);
            foreach (var (low, top, paint) in layers)
            {
                g.Color(paint);
                g.Poly(facing, [Rim(at, 0, low * height), Rim(at, 1, low * height), Rim(at, 1, top * height), Rim(at, 0, top * height)]);
            }
        }

        // A corner of the cake: far goes from 0 at the axis to 1 at the rim, and y counts from the
        // stand's plate. Numbers below 0 or past the last slice simply go on round the circle.
        Vector3 Rim(int i, float far, float y)
        {
            var (sin, cos) = SinCos((i - 1.4f) * Tau / sides);
            return at + new Vector3(far * radius * cos, foot + y, far * radius * sin);
        }
    }

    /// <summary>
    /// Shares of the cake's height, from the bottom up. Each layer has to begin where the one
    /// before ends, or the cut shows a hole.
    /// </summary>
    static readonly (float Low, float Top, string Paint)[] layers =
        [(0, 0.4f, "EFC27E"), (0.4f, 0.55f, "FFF8EC"), (0.55f, 0.9f, "EFC27E"), (0.9f, 1, "FFF8EC")];

    void CoffeeTable(Geo g, CafeLayout table)
    {
        var (r, top) = (table.HalfSize.X, table.TableTop);
        Vector3 at = new(table.Table.X, 0, table.Table.Y);
        g.Color(walnut);
        foreach (float side in Geo.Sides)
            foreach (float deep in Geo.Sides)
            {
                // The feet stand 0.17 out and the heads 0.141, so the legs spread towards the
                // floor.
                var foot = at + new Vector3(0.17f * side, 0.004f, 0.17f * deep);
                var head = at + new Vector3(0.141f * side, top - 0.03f, 0.141f * deep);
                g.Tube(foot, head, 0.024f, 8, 0.03f);
            }
        g.Color(kraft).Lathe(at, [r - 0.01f, top - 0.034f, r, top - 0.026f, r, top - 0.006f, r - 0.006f, top, 0, top], TopEdges);
        g.Color(Deepen(kraft, 0.2f)).Lathe(at, [r + 0.004f, top - 0.026f, r + 0.004f, top - 0.008f], TopEdges);
        if (tier > 0) g.Color("FFFDF7").Lathe(at, [0.2f, top, 0.2f, top + 0.006f, 0, top + 0.006f], TopEdges);
        // The cloth is 0.006 thick, so the vase's foot sinks 2 mm into it.
        if (tier > 1) Vase(g, at + new Vector3(0, top + 0.004f, 0.06f), "B39AE6");
    }

    static void Vase(Geo g, Vector3 at, string paint)
    {
        g.Color(paint).Lathe(at, [0.026f, 0, 0.038f, 0.04f, 0.021f, 0.09f, 0.028f, 0.11f], 10);
        g.Color("5FA35B").Ball(at + new Vector3(0, 0.13f, 0), new(0.045f, 0.032f, 0.04f), 1, 0.2f);
        // The last vector grows with x, so the outer blossoms lean to their own sides, as -0.034
        // gives -0.272, and all of them turn to the front.
        foreach (var (x, y, z, bloom) in blossoms)
            g.Color(bloom).Blossom(at + new Vector3(x, y, z), 0.032f, new(x * 8, 0.7f, -1));
    }

    static readonly (float X, float Y, float Z, string Paint)[] blossoms =
        [(-0.034f, 0.155f, -0.02f, "F7A3B5"), (0.032f, 0.15f, -0.022f, "FFD65C"), (0, 0.185f, -0.012f, "F0806C")];

    // Seats, each around its own middle, looking along +z --------------------------------------------------------

    // Legs around the middle of the seat, all of them under it.
    void Legs(Geo g, float middle, float reach, float foot, float high, float thick)
    {
        // A foot greater than reach makes the legs spread downwards; both are half the distance
        // between two legs.
        foreach (float side in Geo.Sides)
            foreach (float deep in Geo.Sides)
            {
                var low = new Vector3(side * foot, 0.004f, middle + deep * foot);
                var top = new Vector3(side * reach, high, middle + deep * reach);
                g.Tube(low, top, thick, 6, thick + 0.003f);
            }
    }

    void BistroChair(Geo g, float seat)
    {
        g.Color(Deepen(color, 0.12f));
        Legs(g, Front - 0.14f, 0.082f, 0.09f, seat - 0.03f, 0.015f);
        foreach (float side in Geo.Sides) g.Tube(new(side * 0.072f, seat - 0.03f, -0.115f), new(side * 0.072f, 0.56f, -0.132f), 0.014f, 6);
        var middle = new Vector3(0, 0, Front - 0.14f);
        g.Color(kraft).Lathe(middle, [0.124f, seat - 0.036f, 0.136f, seat - 0.028f, 0.136f, seat - 0.008f, 0.124f, seat, 0, seat], 14);
        // The tilt takes the top edge back, away from the guest, as the two posts lean.
        g.Color(color).Box(new(0, 0.555f, -0.132f), new(0.175f, 0.085f, 0.02f), 0.01f, Maths.Euler(-8, 0, 0));
        g.Box(new(0, 0.43f, -0.128f), new(0.15f, 0.036f, 0.018f), 0.008f, Maths.Euler(-8, 0, 0));
        if (tier > 0)                                                     // ends before the knees
            g.Color(Accent).Lathe(middle, [0.115f, seat - 0.002f, 0.119f, seat + 0.006f, 0.1f, seat + 0.012f, 0, seat + 0.012f], 12);
        if (tier > 1) g.Color(Pink).Box(new(0, seat + 0.13f, -0.1f), new(0.18f, 0.14f, 0.05f), 0.022f, Maths.Euler(-10, 0, 0));
    }

    void Chair(Geo g, float seat)
    {
        g.Color(Deepen(color, 0.15f));
        Legs(g, Front - 0.133f, 0.108f, 0.112f, seat - 0.03f, 0.018f);
        foreach (float side in Geo.Sides) g.Tube(new(side * 0.12f, seat - 0.03f, -0.125f), new(side * 0.118f, 0.585f, -0.138f), 0.019f, 6);
        g.Color(color).Box(0, seat - 0.0175f, Front - 0.133f, 0.31f, 0.036f, 0.266f, 0.014f);
        g.Box(0, 0.555f, -0.138f, 0.29f, 0.095f, 0.034f, 0.014f);
        g.Box(0, 0.43f, -0.133f, 0.24f, 0.04f, 0.022f, 0.008f);
        if (tier > 0) g.Color(Accent).Box(0, seat + 0.004f, -0.025f, 0.27f, 0.024f, 0.2f, 0.012f);
        if (tier > 1) g.Color(Pink).Box(new(0, seat + 0.13f, -0.1f), new(0.21f, 0.15f, 0.05f), 0.022f, Maths.Euler(-8, 0, 0));
    }

    void Bench(Geo g, float seat)
    {
        g.Color(Deepen(color, 0.2f));
        foreach (float side in Geo.Sides) g.Box(side * 0.47f, (seat - 0.05f) / 2, 0, 0.07f, seat - 0.05f, 0.24f, 0.012f);
        // The mirror image of a chair's seat: its front edge is at -Front, because the bench looks
        // along -z.
        g.Color(color).Box(0, seat - 0.025f, 0.133f - Front, 1.12f, 0.05f, 0.266f, 0.016f);
        if (tier < 1) return;
        // Here the second comfort only changes the cushions' paint, whereas on the other seats it
        // adds something to the first.
        g.Color(tier > 1 ? Pink : Accent);
        foreach (float side in Geo.Sides) g.Box(side * 0.27f, seat + 0.008f, 0, 0.46f, 0.026f, 0.2f, 0.012f);
    }

    void Armchair(Geo g, float seat, int arm)
    {
        // The underside of the seat cushion, which is 0.1 thick. The back stretches from here up
        // to 0.61, so a lower seat gets a taller back, while the armrests go down with the seat.
        float low = seat - 0.1f;
        g.Color(walnut);
        foreach (float side in Geo.Sides)
            foreach (float deep in Geo.Sides)
            {
                var foot = new Vector3(side * 0.15f, 0, Front - 0.185f + deep * 0.12f);
                g.Tube(foot, foot with { Y = 0.05f }, 0.022f, 6, 0.028f);
            }
        // Smoothed stays on in the shared Geo until it is cleared at the end; left on, it would
        // carry over to the seats drawn next.
        g.Smoothed = true;
        g.Color(Deepen(color, 0.15f)).Box(0, 0.07f, Front - 0.17f, 0.47f, 0.07f, 0.32f, 0.02f);
        g.Color(Pale(color, 0.12f)).Box(0, seat - 0.05f, Front - 0.15f, 0.4f, 0.1f, 0.3f, 0.03f);
        g.Color(color).Box(0, (low + 0.61f) / 2, -0.179f, 0.48f, 0.61f - low, 0.098f, 0.048f);
        foreach (float side in Geo.Sides)                                 // clear of a wide skirt
            g.Box(0.215f * side, low + 0.13f, Front - 0.15f, 0.085f, 0.27f, 0.34f, 0.042f);
        if (tier > 0) g.Color(Accent).Box(new(0, seat + 0.15f, -0.12f), new(0.27f, 0.22f, 0.06f), 0.03f, Maths.Euler(-8, 0, 0));
        // Position and turn both flip with arm, so two armchairs that face each other have this
        // cushion on the same side of the unit, at +z.
        if (tier > 1)
            g.Color(Pink).Box(new(-0.11f * arm, seat + 0.09f, -0.115f), new(0.15f, 0.15f, 0.06f), 0.026f, Maths.Euler(-12, -20 * arm, 0));
        g.Smoothed = false;
    }

    void Pouf(Geo g, float seat)
    {
        // Only the heights scale: a seat at 0.24 gives k = 0.8, and the widest ring drops from
        // 0.16 to 0.128 while its radius stays 0.2. So a low pouf looks flatter, not smaller.
        float k = seat / 0.3f;
        g.Color(Accent).Lathe(default,
            [0.14f, 0.03f * k, 0.19f, 0.09f * k, 0.2f, 0.16f * k, 0.19f, 0.23f * k, 0.14f, 0.285f * k, 0, seat], 16);
        g.Color(Pale(Accent, 0.45f)).Lathe(default, [0.203f, 0.135f * k, 0.203f, 0.185f * k], 16);
        // The button's middle lies on the top, so half of it shows.
        g.Ball(new(0, seat, 0), new(0.03f, 0.014f, 0.03f), 1);
    }

    /// <summary>
    /// A contrast to the unit's paint: strong red together with much green, as in (1, 0.8, 0.3), is
    /// close to yellow and gets Coral, any other paint gets Sun. Both limits must be exceeded, not
    /// just met.
    /// </summary>
    Color Accent => color.R > 0.95f && color.G > 0.75f ? Coral : Sun;
}
