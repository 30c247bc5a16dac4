/*
 * Builds small furnishings, such as moving boxes, a plant, a ladder and a supper on a blanket,
 * from coloured primitives added to the caller's Geo. They share that Geo's state: a colour holds
 * until the next Color call, and At, Smoothed and Glow act on what is added while they are set.
 * ShutBox, OpenBox and AddHalfPainted replace the caller's At and leave it at identity. Books,
 * Plant, Ladder and Supper add their offsets to the given point and leave At alone, so they expect
 * identity on entry. Smoothed and Glow are switched off again after use.
 */
using static Pennyway.HomePaints;

namespace Pennyway;

/// <summary>What somebody brings along who moves in. `g` takes it; places are in the room's own metres.</summary>
static partial class Belongings
{
    /// <summary>
    /// The yaw is in degrees. A size of 0.5 gives a box 0.54 wide, 0.5 high and 0.43 deep; the tape
    /// and the heart sit a few millimetres outside its faces so that they don't coincide with them.
    /// </summary>
    public static void ShutBox(Geo g, Vector3 foot, float size, float yaw)
    {
        // Rotation comes first in the product, so the box turns about its own middle and is then
        // moved; the other order would swing it round the room's origin. Half the size is added
        // because the box is built round its middle while foot is on the floor.
        g.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(foot + new Vector3(0, size / 2, 0));
        g.Color(GoodsBox.Kraft).Box(0, 0, 0, size * 1.08f, size, size * 0.86f, 0.014f);
        g.Color(GoodsBox.Tape).Box(0, size / 2 + 0.002f, 0, size * 1.06f, 0.005f, 0.07f);
        // Still in the tape's colour: the strip's end hangs 12 cm down the front, its top level
        // with the box's.
        g.Box(0, size / 2 - 0.06f, -size * 0.43f - 0.002f, 0.07f, 0.12f, 0.005f);
        Heart(g, new(0.22f * size, -0.16f * size, -0.43f * size - 0.004f), 0.13f * size);      // handle with love
        g.At = Matrix4x4.Identity;
    }

    /// <summary>
    /// Drawn in the frame that ShutBox has set, so it turns with the box.
    /// </summary>
    static void Heart(Geo g, Vector3 at, float size)
    {
        // A square on its corner makes the point of the heart. The middles of its two upper edges
        // lie half of cos 45°, about 0.355 of the size, across and up, and there the two round
        // lobes are centred.
        g.Color(Coral).Box(at, new(size, size, 0.003f), 0, Maths.Euler(0, 0, 45));
        foreach (var side in Geo.Sides)
            g.Ball(at + size * new Vector3(0.355f * side, 0.355f, 0), new(0.5f * size, 0.5f * size, 0.002f), 1);
    }

    /// <summary>Stands an open box there. A padded one holds something soft, for things that break.</summary>
    public static void OpenBox(Geo g, Vector3 foot, float width, float height, float yaw, bool padded)
    {
        const float wall = 0.014f, flap = 0.2f;
        // Half extents: the box is 0.8 times as deep as it is wide.
        float x = width / 2, z = width * 0.4f;
        g.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(foot);
        // With padding the bottom is raised to 55% of the height, so that the cushion above it
        // hides the empty space below.
        g.Color(GoodsBox.Inside).Box(0, padded ? height * 0.55f : 0.01f, 0, width - wall, 0.01f, 2 * z - wall);
        foreach (var side in Geo.Sides)
        {
            g.Color(GoodsBox.Kraft).Box(0, height / 2, side * z, width, height, wall);
            g.Box(side * x, height / 2, 0, wall, height, 2 * z);
            // Each round sets Kraft again for its walls, because this paler colour for the flaps
            // would otherwise carry over into the next.
            g.Color(Color.Lerp(GoodsBox.Kraft, Cream, 0.25f));
            // Offsets that keep each flap's inner edge at the top of its wall. Half a flap is 0.1
            // m; tilted by 32° it reaches 0.085 out and 0.053 down, close to 0.42 and 0.25 of the
            // flap. Change an angle in the two boxes below and these shares must follow.
            Vector3 aside = new(side * (x + 0.42f * flap), height - 0.25f * flap, 0);
            Vector3 before = new(0, height - 0.3f * flap, side * (z + 0.36f * flap));
            g.Box(aside, new(flap, 0.01f, 2 * z - 0.01f), 0.003f, Maths.Euler(0, 0, -side * 32));
            g.Box(before, new(width - 0.01f, 0.01f, flap), 0.003f, Maths.Euler(side * 40, 0, 0));
        }
        g.Smoothed = true;
        if (padded) g.Color(Sky).Box(new Vector3(0.02f, height * 0.68f, -0.03f), new(width * 0.8f, 0.1f, z * 1.5f), 0.045f);
        g.Smoothed = false;
        g.At = Matrix4x4.Identity;
    }

    public static void Books(Geo g, Vector3 foot)
    {
        foreach (var (i, paint) in (ReadOnlySpan<(int, Color)>)[(0, Coral), (1, Mint), (2, Sun)])
        {
            var turn = Maths.Euler(0, 13 * i - 16, 0);
            // Books are 0.053 thick and stacked 0.055 apart, which leaves 2 mm between them; the
            // turns are -16, -3 and 10 degrees.
            var middle = foot + new Vector3(0, 0.0275f + 0.055f * i, 0);
            g.Color(paint).Box(middle, new(0.3f, 0.053f, 0.22f), 0.005f, turn);
            // The pages are a block thinner than the cover, shifted in the book's own axes. They
            // stick out 2 mm at +X and 4 mm at -Z and stay inside the cover on the other two
            // sides, so one of those reads as the spine.
            g.Color(Cream).Box(middle + Vector3.Transform(new(0.004f, 0, -0.003f), turn), new(0.296f, 0.038f, 0.222f), 0, turn);
        }
    }

    public static void Plant(Geo g, Vector3 at)
    {
        // Lathe profiles are pairs of radius and height. The last pair runs in to the axis 1 cm
        // beneath the rim and closes the pot.
        g.Color(Teal).Lathe(at, [0.085f, 0, 0.115f, 0.17f, 0.125f, 0.17f, 0.125f, 0.2f, 0, 0.19f], 12);
        for (var i = 0; i < 9; i++)
        {
            // 2.4 radians is about 137.5°, the golden angle, so the nine leaves spread round
            // without lining up. Their upward share grows from 1.1 to 1.9, which makes later
            // leaves steeper.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Vector3 stem = at + new Vector3(0.03f * cos, 0.18f, 0.03f * sin), way = Vector3.Normalize(new(cos, 1.1f + 0.1f * i, sin));
            // The skin is passed on as if present, so g needs its Skin set before this call.
            g.Color(i % 3 == 0 ? Color.Lerp(Leaf, Sun, 0.3f) : Leaf).Leaf(stem, way, Vector3.UnitY, 0.34f, 0.13f, g.Skin!, 0.25f, 0.22f, 4);
        }
    }

    /// <summary>Stands a ladder there, with a pot of paint on its step and another before it.</summary>
    public static void Ladder(Geo g, Vector3 at)
    {
        const float height = 1.25f;
        var pale = Color.Lerp(Wood, Color.White, 0.2f);
        foreach (var side in Geo.Sides)
        {
            // Front legs lean back 0.24 m and draw together from 0.48 to 0.32 m over the full
            // height; the treads below are reckoned from these numbers.
            g.Color(Wood).Tube(at + new Vector3(0.24f * side, 0, -0.2f), at + new Vector3(0.16f * side, height, 0.04f), 0.024f, 6);
            g.Color(pale).Tube(at + new Vector3(0.22f * side, 0, 0.28f), at + new Vector3(0.16f * side, height, 0.08f), 0.02f, 6);
        }
        // Treads come every 0.25 m, a fifth of the height, so each moves back by a fifth of 0.24,
        // which is 0.048, and narrows by about a fifth of 0.16.
        for (var i = 1; i < 5; i++)
            g.Color(Wood).Box(at + new Vector3(0, 0.25f * i, -0.2f + 0.048f * i), new(0.44f - 0.03f * i, 0.03f, 0.1f), 0.006f);
        g.Color(pale).Box(at + new Vector3(0, height + 0.01f, 0.05f), new(0.42f, 0.035f, 0.24f), 0.01f);
        Paint(at + new Vector3(0, height + 0.03f, 0.05f), Sun);
        Paint(at + new Vector3(-0.42f, 0, -0.24f), Coral);

        void Paint(Vector3 foot, Color color)
        {
            g.Color(Cream).Lathe(foot, [0.09f, 0, 0.09f, 0.15f], 12);
            // The coloured band is 2 mm wider than the tin so that it shows outside it; the same
            // colour then fills the tin to 5 mm beneath its rim.
            g.Color(color).Lathe(foot, [0.092f, 0.05f, 0.092f, 0.11f], 12);
            g.Lathe(foot, [0.08f, 0.145f, 0, 0.145f], 12);
        }
    }

    /// <summary>Stands an old chair on yesterday's paper:
    /// seat and half of the back have their new colour, the brush lies on the tin.</summary>
    public static void AddHalfPainted(Geo g, Vector3 at)
    {
        // Each sheet is 4 mm thick and the second lies 3 mm higher, so the overlapping faces don't
        // coincide. Its top is at 0.008, where chair and tin stand. Newspaper overwrites At, so
        // both calls come before the chair's transform.
        Newspaper(new(-0.16f, 0.003f, 0.08f), 12);
        Newspaper(new(0.24f, 0.006f, -0.12f), -21);
        // This angle is in radians, unlike the yaws elsewhere in the class.
        g.At = Matrix4x4.CreateRotationY(-0.5f) * Matrix4x4.CreateTranslation(at + new Vector3(-0.06f, 0.008f, 0.04f));
        Chair(g);
        g.At = Matrix4x4.Identity;
        // At is identity again, so tin and brush use room coordinates and don't turn with the
        // chair. The handle's middle is its radius, 0.012, above the tin's rim at 0.13.
        var tin = at + new Vector3(0.42f, 0.008f, -0.2f);
        g.Color(Cream).Lathe(tin, [0.08f, 0, 0.08f, 0.13f], 14);
        g.Color(Mint).Lathe(tin, [0.082f, 0.04f, 0.082f, 0.095f], 14);
        g.Lathe(tin, [0.072f, 0.126f, 0, 0.126f], 14);
        g.Color(Wood).Tube(tin + new Vector3(-0.02f, 0.142f, 0.02f), tin + new Vector3(0.17f, 0.15f, -0.09f), 0.012f, 6);
        g.Color(Mint).Box(tin + new Vector3(-0.06f, 0.142f, 0.042f), new(0.075f, 0.024f, 0.06f), 0.008f, Maths.Euler(0, 30, 0));

        void Newspaper(Vector3 off, float yaw)
        {
            g.At = Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(at + off);
            g.Color(White).Box(0, 0, 0, 0.72f, 0.004f, 0.54f);
            g.Color(Steel);
            for (var i = 0; i < 8; i++)
            {
                // Lines after the headline are 0.25, 0.22 and 0.28 wide in turn, which gives the
                // print a ragged edge.
                var (wide, deep) = i == 0 ? (0.3f, 0.034f) : (0.28f - 0.03f * (i % 3), 0.014f);          // a headline, then print
                foreach (var side in Geo.Sides) g.Box(0.175f * side, 0.0025f, 0.2f - 0.055f * i, wide, 0.001f, deep);
            }
        }
    }

    /// <summary>
    /// Built round the origin with its back towards +Z; the caller's At places it.
    /// </summary>
    static void Chair(Geo g)
    {
        const float seat = 0.4f, half = 0.19f, leg = half * 0.9f;
        foreach (var x in Geo.Sides)
            foreach (var z in Geo.Sides)
            {
                // The two back legs run on to 0.9 as posts for the slats; the front ones end at
                // the seat.
                float height = z > 0 ? 0.9f : seat;
                g.Color(z > 0 && x > 0 ? Mint : Wood).Box(leg * x, height / 2, leg * z, 0.042f, height, 0.042f, 0.01f);
                // A sleeve 4 mm wider than the leg covers its top 14 cm, as paint that has come
                // down from the seat.
                if (z < 0) g.Color(Mint).Box(leg * x, seat - 0.07f, leg * z, 0.046f, 0.14f, 0.046f, 0.01f);
            }
        g.Color(Mint).Box(0, seat, 0, 0.42f, 0.045f, 0.42f, 0.016f);
        foreach (var (y, paint) in (ReadOnlySpan<(float, Color)>)[(0.58f, Mint), (0.71f, Mint), (0.84f, Wood)])
            g.Color(paint).Box(0, y, leg, 0.33f, 0.07f, 0.024f, 0.008f);
        // Covers the right half of the top slat, from x 0 to 0.16, and is slightly larger so that
        // the wood doesn't show through.
        g.Color(Mint).Box(0.08f, 0.84f, leg - 0.001f, 0.16f, 0.072f, 0.026f, 0.008f);      // so far she came
    }

    // Woven in broad and narrow stripes, with fringes at both ends.
    static void Blanket(Geo g, Vector3 at)
    {
        const float width = 1.75f, depth = 1.05f;
        Color shade = Color.Lerp(Coral, Plum, 0.2f);
        // The layers are told apart by height: this darker one peeps out 8 mm at the -Z edge, the
        // coral top ends at 0.014, the thin stripes at 0.015 and the cross stripes at 0.0165. Keep
        // that order when changing a height.
        g.Color(Color.Lerp(Coral, Plum, 0.45f)).Box(at + new Vector3(0, 0.005f, -0.008f), new(width, 0.01f, depth), 0.003f);
        g.Color(Coral).Box(at + new Vector3(0, 0.009f, 0), new(width, 0.01f, depth), 0.003f);
        for (var i = 0; i < 11; i++) g.Color(shade).Box(at + new Vector3(0, 0.0145f, (i - 5) * 0.094f), new(width, 0.001f, 0.016f));
        Stripes(0.74f, 0.06f, Cream);
        Stripes(0.66f, 0.022f, Sun);
        Stripes(0.58f, 0.06f, Cream);
        Stripes(0.49f, 0.022f, Teal);
        g.Color(Cream);
        for (var i = 0; i < 21; i++)
            foreach (var side in Geo.Sides)
                g.Box(at + new Vector3((width / 2 + 0.03f) * side, 0.004f, (i - 10) * 0.05f), new(0.07f, 0.004f, 0.018f));

        void Stripes(float x, float broad, Color color)
        {
            foreach (var side in Geo.Sides)
                g.Color(color).Box(at + new Vector3(x * side, 0.0155f, 0), new(broad, 0.002f, depth - 0.02f));
        }
    }

    /// <summary>Lays supper, where a box under a board is the table.</summary>
    public static void Supper(Geo g, Vector3 at)
    {
        Blanket(g, at);
        g.Color(GoodsBox.Kraft).Box(at + new Vector3(0, 0.14f, 0.06f), new(0.5f, 0.28f, 0.4f), 0.012f);
        // The board's top is at 0.278 + 0.014 = 0.292, the height at which the tableware stands.
        g.Color(Wood).Box(at + new Vector3(0, 0.278f, 0.06f), new(0.62f, 0.028f, 0.5f), 0.008f);
        g.Color(Teal).Box(at + new Vector3(0, 0.2925f, 0.06f), new(0.2f, 0.002f, 0.502f));
        foreach (var side in Geo.Sides)
            g.Color(Cream).Box(at + new Vector3(0.075f * side, 0.2935f, 0.06f), new(0.014f, 0.002f, 0.503f));
        Cushion(-1, Teal);
        Saucer(-1);
        // the cup of whoever sits on the other side is in her hand
        g.Color(new(0.78f, 0.3f, 0.2f)).Lathe(at + new Vector3(-0.16f, 0.292f, -0.05f), glass, 10);
        g.Color(GoodsBox.Kraft).Box(at + new Vector3(0.62f, 0.065f, -0.08f), new(0.42f, 0.13f, 0.38f), 0.012f);
        Cushion(1, Sun, lift: 0.09f);                                     // on a box, for the shop's keeper
        Saucer(1);
        g.Color(new(0.87f, 0.58f, 0.3f)).Lathe(at + new Vector3(-0.02f, 0.292f, 0.12f), simit, 14);
        var candle = at + new Vector3(0.17f, 0.292f, 0.16f);
        g.Color(Leaf).Lathe(candle, [0.036f, 0, 0.038f, 0.1f, 0.016f, 0.14f, 0.016f, 0.18f], 10);
        g.Color(Cream).Lathe(candle, [0.014f, 0.17f, 0.014f, 0.26f, 0, 0.262f], 8);
        // Glow is on for the flame alone; left on, it would light up whatever is added next.
        g.Glow = 1;
        g.Color(Sun).Ball(candle + new Vector3(0, 0.295f, 0), new(0.014f, 0.034f, 0.014f), 1);
        g.Glow = 0;

        void Cushion(int side, Color color, float lift = 0)
        {
            // The two seats lie opposite each other across the table, shifted 8 cm in opposite
            // directions along Z. With a lift of 0.09 the cushion's underside is at 0.101, so it
            // sinks about 3 cm into the box, whose top is at 0.13.
            var middle = at + new Vector3(0.62f * side, lift + 0.096f, -0.08f * side);
            g.Smoothed = true;
            g.Color(color).Box(middle, new(0.48f, 0.17f, 0.44f), 0.07f);
            g.Color(Pale(color, 0.35f)).Box(middle, new(0.49f, 0.03f, 0.45f), 0.014f);
            g.Smoothed = false;
        }

        void Saucer(int side) =>
            g.Color(Cream).Lathe(at + new Vector3(0.16f * side, 0.292f, -0.05f), [0.05f, 0, 0.055f, 0.01f, 0, 0.008f], 12);
    }

    static readonly float[] glass = [0.024f, 0.01f, 0.032f, 0.04f, 0.023f, 0.07f, 0.031f, 0.1f, 0, 0.1f];
    /// <summary>
    /// The radius doesn't reach 0, so the middle stays open as a hole.
    /// </summary>
    static readonly float[] simit = [0.035f, 0.01f, 0.055f, 0, 0.085f, 0.016f, 0.06f, 0.036f, 0.035f, 0.02f];
}
