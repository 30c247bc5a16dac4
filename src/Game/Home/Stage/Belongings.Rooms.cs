/*
 * Adds the shapes of makeshift household things to a `Geo` that the caller passes in. Each public
 * builder except `Painting` takes its place in room coordinates, with y up from the floor and z
 * growing towards the back wall. `Geo` carries state from call to call: the last `Color` paints
 * the shapes that follow, `At` moves whatever is added after it, and `Glow` holds until it is set
 * again. Builders that change `At` or `Glow` put them back before they return. `Lean` and
 * `Pictures` share `Painting`, which draws round the origin and leaves its place to the `At` they
 * set.
 */
using static Pennyway.HomePaints;

namespace Pennyway;

// The things that tell the unfurnished rooms apart.
static partial class Belongings
{
    static readonly Color copper = new(0.87f, 0.5f, 0.32f);
    static readonly Color enamel = new(0.97f, 0.95f, 0.9f);
    static readonly Color paleWood = Color.Lerp(Wood, Cream, 0.35f);

    /// <summary>Builds a place to cook. `corner`: where the back wall meets the right one.</summary>
    public static void Cook(Geo g, Vector3 corner)
    {
        // The heights build on one another: the wooden base ends at 0.64, the stove body at 0.76,
        // the flames reach from 0.77 to 0.79, and pot and kettle stand at 0.79. Change one and all
        // above it must move along.
        float stove = corner.X - 0.5f, z = corner.Z - 0.36f;
        g.Color(Wood).Box(stove, 0.32f, z, 0.78f, 0.64f, 0.5f, 0.012f);
        foreach (var y in (ReadOnlySpan<float>)[0.12f, 0.33f, 0.54f])
            g.Color(paleWood).Box(stove, y, z - 0.254f, 0.74f, 0.15f, 0.016f, 0.004f);
        g.Color(Mint).Box(stove, 0.7f, z, 0.7f, 0.12f, 0.42f, 0.02f);
        g.Color(Dark).Box(stove, 0.765f, z, 0.64f, 0.012f, 0.36f, 0.004f);
        foreach (var side in Geo.Sides)
        {
            g.Color(Cream).Ball(new(stove + 0.17f * side, 0.7f, z - 0.215f), new(0.03f, 0.03f, 0.02f), 1);
            g.Color(Flame).Lathe(new(stove + 0.17f * side, 0.77f, z), [0.09f, 0, 0.07f, 0.02f], 12);
        }
        Pot(new(stove - 0.17f, 0.79f, z), 0.135f, 0.17f, Coral);
        Kettle(stove + 0.17f);

        // The crate's slats end 0.91 left of the corner (1.2 - 0.29) and the base begins at 0.89
        // (0.5 + 0.39), so only 0.02 is left between them.
        Greens(new(corner.X - 1.2f, 0, z - 0.02f));

        void Pot(Vector3 at, float wide, float high, Color paint)
        {
            g.Color(paint).Lathe(at, [wide * 0.92f, 0, wide, 0.02f, wide, high], 18);
            // The lid begins at the rim, at `high`, and is 5 percent wider than the pot, so it
            // covers the edge; its outline ends at radius 0, which closes it.
            g.Color(enamel).Lathe(at + new Vector3(0, high, 0), [wide * 1.05f, 0, wide * 1.05f, 0.014f, wide * 0.5f, 0.045f, 0, 0.05f], 18);
            g.Color(Dark).Ball(at.X, at.Y + high + 0.06f, at.Z, 0.022f);
            foreach (var side in Geo.Sides)
                g.Color(paint).Box(at.X + side * (wide + 0.025f), at.Y + high * 0.72f, at.Z, 0.07f, 0.025f, 0.08f, 0.01f);
        }

        // Only the body and knob follow `x`. Spout and handle are measured from `stove` and fit a
        // body whose middle is at `stove` + 0.17, the value passed in.
        void Kettle(float x)
        {
            g.Color(Sun).Lathe(new(x, 0.79f, z), [0.1f, 0, 0.115f, 0.04f, 0.09f, 0.13f, 0.03f, 0.16f, 0, 0.162f], 16);
            g.Color(Dark).Ball(x, 0.965f, z, 0.02f);
            g.Color(Sun).Path(0.014f, 6, new(stove + 0.27f, 0.86f, z), new(stove + 0.34f, 0.9f, z), new(stove + 0.36f, 0.95f, z));
            g.Color(Wood).Path(0.012f, 6,
                new(stove + 0.09f, 0.9f, z), new(stove + 0.12f, 1.03f, z), new(stove + 0.22f, 1.03f, z), new(stove + 0.25f, 0.9f, z));
        }

        // a crate from the shop downstairs
        void Greens(Vector3 at)
        {
            // The dark filling ends at 0.2 and the boards round it at 0.25, so the fruit lies in a
            // rim 0.05 deep.
            g.Color(Color.Lerp(Wood, Plum, 0.4f)).Box(at.X, 0.1f, at.Z, 0.54f, 0.2f, 0.38f);
            foreach (var side in Geo.Sides)
                g.Color(Wood).Box(at.X + side * 0.275f, 0.125f, at.Z, 0.02f, 0.25f, 0.4f, 0.004f);
            // Has no `Color` of its own: the back board takes the Wood set for the sides.
            g.Box(at.X, 0.125f, at.Z + 0.195f, 0.56f, 0.25f, 0.02f, 0.004f);
            foreach (var y in (ReadOnlySpan<float>)[0.07f, 0.19f])
                g.Color(paleWood).Box(at.X, y, at.Z - 0.205f, 0.58f, 0.1f, 0.016f, 0.004f);
            Fruit(Coral, -0.18f, -0.08f, 0.075f);
            Fruit(Coral, -0.05f, -0.1f, 0.07f);
            Fruit(Orange, -0.14f, 0.06f, 0.08f);
            Fruit(Sun, 0.02f, 0.07f, 0.075f);
            Fruit(LeafLight, 0.17f, 0.02f, 0.11f);
            for (var i = 0; i < 3; i++)
            {
                // `way` leans by -0.3, 0 and 0.3 along x, which spreads the three leaves into a
                // fan. `Leaf` is given `g.Skin!`, so `Cook` needs a `Geo` whose `Skin` is set.
                Vector3 stem = new(at.X + 0.09f + 0.05f * i, 0.26f, at.Z - 0.1f), way = new(0.3f * (i - 1), 1, -0.2f);
                g.Color(i == 1 ? LeafLight : Leaf).Leaf(stem, way, -Vector3.UnitZ, 0.3f, 0.12f, g.Skin!, 0.03f, 0.2f, 4);
            }

            // Sinks each fruit by a fifth of its radius into the filling: with size 0.075 its
            // middle is at 0.26 and its lowest point at 0.185, under the filling's 0.2.
            void Fruit(Color paint, float x, float depth, float size) =>
                g.Color(paint).Ball(new(at.X + x, 0.2f + size * 0.8f, at.Z + depth), new Vector3(size), 2);
        }
    }

    /// <summary>Hangs pans on a rail along the back wall.</summary>
    public static void Pans(Geo g, float from, float to, float y, float depth)
    {
        g.Color(Gold).Tube(new(from, y, depth), new(to, y, depth), 0.014f, 8);
        foreach (var x in (ReadOnlySpan<float>)[from, to]) g.Ball(x, y, depth, 0.026f);
        // Four equal slots, three for pans and the last for the spoon. On a rail from 0 to 1.6 a
        // slot is 0.4 wide, with pans at 0.2, 0.6 and 1.0 and the spoon at 1.4.
        float each = (to - from) / 4;
        Pan(0, 0.15f, copper);
        Pan(1, 0.12f, Teal);
        Pan(2, 0.1f, copper);
        var spoon = from + each * 3.5f;
        g.Color(Wood).Tube(new(spoon, y - 0.01f, depth - 0.01f), new(spoon, y - 0.24f, depth - 0.01f), 0.011f, 6);
        g.Ball(new(spoon, y - 0.29f, depth - 0.015f), new(0.042f, 0.06f, 0.018f), 2);

        void Pan(int place, float size, Color paint)
        {
            // Taking `size` off puts the upper edge of each pan at `y` - 0.16, whatever its size.
            // The handle runs on to 0.2 of `size` below that edge, so no gap shows.
            float x = from + each * (place + 0.5f), low = y - 0.16f - size;
            g.Color(Dark).Tube(new(x, y - 0.01f, depth - 0.01f), new(x, low + size * 0.8f, depth - 0.01f), 0.012f, 6);
            // Tips the lathe's upright axis towards the room, so the pan's bottom is at the wall
            // and its opening faces the viewer. It must be undone, or what is added next would be
            // tipped too.
            g.At = Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(x, low, depth);
            g.Color(paint).Lathe(default, [size * 0.8f, 0, size, 0.05f, size * 0.92f, 0.05f, size * 0.74f, 0.012f], 20);
            // The inner bottom, a flat disc. Its radius of 0.76 cuts slightly into the sloping
            // side, which closes the pan.
            g.Color(Color.Lerp(paint, Plum, 0.25f)).Lathe(default, [size * 0.76f, 0.014f, 0, 0.014f], 20);
            g.At = Matrix4x4.Identity;
        }
    }

    // Soft things from below: height, half length, half width.
    static readonly float[] mattress = [0.005f, 0.93f, 0.51f, 0.05f, 0.96f, 0.54f, 0.16f, 0.96f, 0.54f, 0.205f, 0.92f, 0.5f];
    /// <summary>
    /// Half as wide as 0.6 against the mattress's 0.54, so the quilt hangs over both long sides,
    /// and it starts at 0.03 to stay off the floor.
    /// </summary>
    static readonly float[] quilt =
    [
        0.03f, 0.69f, 0.585f, 0.07f, 0.7f, 0.6f, 0.17f, 0.69f, 0.58f,
        0.235f, 0.66f, 0.54f, 0.262f, 0.58f, 0.46f, 0.27f, 0.4f, 0.3f,
    ];
    /// <summary>
    /// Slightly wider and higher than the quilt at its edge (0.276 against 0.27), so the fold shows
    /// on top of it instead of vanishing inside.
    /// </summary>
    static readonly float[] sheet =
        [0.09f, 0.11f, 0.592f, 0.18f, 0.12f, 0.592f, 0.24f, 0.13f, 0.552f, 0.268f, 0.125f, 0.48f, 0.276f, 0.1f, 0.38f];
    static readonly float[] pillow =
    [
        0, 0.12f, 0.17f, 0.035f, 0.17f, 0.225f, 0.08f, 0.18f, 0.235f,
        0.125f, 0.15f, 0.2f, 0.15f, 0.08f, 0.11f, 0.155f, 0.02f, 0.03f,
    ];

    /// <summary>Lays a mattress on the floor, with yesterday's book.</summary>
    public static void Mattress(Geo g, Vector3 at)
    {
        g.Color(enamel).Loft(at, mattress, 6, 28);
        // Moved along x by 0.31, the quilt reaches from about -0.39 to 1.01: past the foot of the
        // mattress at 0.96, while the end with the pillows stays free.
        g.Color(Lilac).Loft(at + new Vector3(0.31f, 0, -0.01f), quilt, 6, 28);
        g.Color(Cream).Loft(at + new Vector3(-0.36f, 0, -0.01f), sheet, 5, 24);          // turned back
        Pillow(-0.7f, 0.24f, Sun, 7);
        Pillow(-0.71f, -0.25f, White, -5);
        for (var i = 0; i < 8; i++) Patch(i);
        // Pages and both covers share this turn, so the book stays in one piece. `Maths.Euler` is
        // given degrees, the matrix rotations radians.
        var turn = Maths.Euler(0, 24, 0);
        g.Color(Cream).Box(at + new Vector3(-0.1f, 0.285f, -0.34f), new(0.25f, 0.026f, 0.18f), 0.002f, turn);
        foreach (var y in (ReadOnlySpan<float>)[0.27f, 0.3f])
            g.Color(Teal).Box(at + new Vector3(-0.1f, y, -0.34f), new(0.26f, 0.006f, 0.19f), 0.002f, turn);

        void Pillow(float x, float z, Color paint, float yaw)
        {
            var place = Matrix4x4.CreateTranslation(at + new Vector3(x, 0.2f, z));
            // Matrices apply from left to right: the pillow is tilted by 0.14 radians, which lifts
            // the end towards the quilt, then turned by `yaw` degrees, and only then moved to its
            // place.
            g.At = Matrix4x4.CreateRotationZ(0.14f) * Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * place;
            g.Color(paint).Loft(default, pillow, 3, 20);
            g.At = Matrix4x4.Identity;
        }

        // sewn on
        void Patch(int i)
        {
            // Eight patches in two rows of four: `i` % 4 is the column and `i` / 4, a whole
            // number, the row. Patch 5 is in column 1 and row 1, at x 0.23 and z 0.14, and is
            // Mint. Its top at 0.271 just clears the quilt's 0.27.
            var paint = (i % 3) switch { 0 => Coral, 1 => Cream, _ => Mint };
            Vector3 middle = new(0.06f + 0.17f * (i % 4), 0.264f, -0.16f + 0.3f * (i / 4));
            g.Color(paint).Box(at + middle, new(0.11f, 0.014f, 0.11f), 0.004f, Maths.Euler(0, 45, 0));
        }
    }

    /// <summary>
    /// Stands a lamp on a stack of books. The lamp starts 0.17 above `foot`, so the stack must
    /// reach that height. `Glow` lights only the shade and goes back to 0 for whatever is built
    /// next.
    /// </summary>
    public static void LampOnBooks(Geo g, Vector3 foot)
    {
        Books(g, foot);
        g.Color(Teal).Lathe(foot + new Vector3(0, 0.17f, 0), [0.06f, 0, 0.07f, 0.05f, 0.02f, 0.12f, 0.015f, 0.17f], 12);
        g.Glow = 0.5f;
        g.Color(Bulb).Lathe(foot + new Vector3(0, 0.3f, 0), [0.14f, 0, 0.09f, 0.15f, 0, 0.152f], 16);
        g.Glow = 0;
    }

    /// <summary>Leans pictures that wait for a nail along a side wall.</summary>
    public static void Lean(Geo g, float wall, float z)
    {
        // The sign of `wall` tells which side wall it is: 1 is inward from a wall at negative x,
        // -1 from one at positive x. At 0 there would be no direction, and the pictures would not
        // turn.
        var inward = -MathF.Sign(wall);
        Against(0.1f, 0.74f, 0.94f, Wood, Sky, Motif.Boat);
        Against(-0.36f, 0.58f, 0.68f, Teal, Sun, Motif.Hill);
        g.At = Matrix4x4.Identity;

        void Against(float along, float width, float height, Color frame, Color field, Motif motif)
        {
            // The smaller `along` is, the further the foot stands from the wall: 0.2 for the first
            // picture, about 0.237 for the second, which therefore stands in front where the two
            // overlap.
            var foot = Matrix4x4.CreateTranslation(wall + inward * (0.2f + 0.08f * (0.1f - along)), 0, z + along);
            // Lifting by half the height first puts the lower edge on the axis, so the picture
            // tips back about its foot and does not sink into the floor.
            var lean = Matrix4x4.CreateTranslation(0, height / 2, 0) * Matrix4x4.CreateRotationX(0.16f);
            g.At = lean * Matrix4x4.CreateRotationY(-inward * MathF.PI / 2) * foot;
            Painting(g, width, height, frame, field, motif);
        }
    }

    public enum Motif { Hill, Boat, Flower, Heart }

    /// <summary>
    /// Paints a framed picture round the origin, facing negative z; the caller places it through
    /// `g.At`. At width and height 1 `rim` is 0.135, and the field is 0.73 wide and 0.622 high,
    /// from -0.271 (`foot`) to 0.351. It sits a little above the middle, with more margin below.
    /// </summary>
    public static void Painting(Geo g, float width, float height, Color frame, Color field, Motif motif)
    {
        float rim = 0.135f * width;
        float foot = 0.04f * height - (height - 2.8f * rim) / 2;          // of the field that is painted
        g.Color(frame).Box(0, 0, 0, width, height, 0.04f, 0.012f);
        // Each layer lies a little nearer the viewer than the last: the frame's front is at -0.02,
        // the mount's at -0.023, the field's at -0.026, and the motifs start beyond that. Equal
        // depths would flicker or hide one another.
        g.Color(Cream).Box(0, 0, -0.021f, width - rim, height - rim, 0.004f);
        g.Color(field).Box(0, 0.04f * height, -0.024f, width - 2 * rim, height - 2.8f * rim, 0.004f);
        switch (motif)
        {
            case Motif.Hill: Hills(); break;
            case Motif.Boat: Boat(); break;
            case Motif.Flower: Flower(); break;
            default: Heart(g, new(0, 0.02f * height, -0.0265f), 0.2f * width); break;
        }

        void Hills()
        {
            // 0.3 + 0.7 of this half makes 1, so each hill ends exactly at an edge of the field
            // and does not run over the mount.
            float half = width / 2 - rim;
            Dab(Coral, 0.14f, 0.14f, 0.1f, 0.1f);
            Rise(LeafLight, 0.3f * half, 0.7f * half, 0.22f * height, 0.0265f);
            Rise(Leaf, -0.3f * half, 0.7f * half, 0.32f * height, 0.0275f);
        }

        // Draws a hill as half an ellipse in steps of 18 degrees, from its right foot over the top
        // at `i` = 5 to its left foot. `off` sets which hill is in front.
        void Rise(Color paint, float x, float reach, float top, float off)
        {
            Span<Vector3> line = stackalloc Vector3[11];
            for (var i = 0; i < 11; i++)
            {
                float angle = i * MathF.PI / 10;
                line[i] = new(x + reach * MathF.Cos(angle), foot + top * MathF.Sin(angle), -off);
            }
            g.Color(paint).Poly(-Vector3.UnitZ, line);
        }

        void Boat()
        {
            const float z = -0.03f;
            // The sea fills the field from `foot` up to `shore`; the hull begins just above
            // `shore` and the sails stand on `boom`, above the hull.
            float shore = -0.08f * height, boom = -0.01f * height;
            g.Color(Navy).Box(0, (foot + shore) / 2, -0.0265f, width - 2 * rim, shore - foot, 0.003f);
            g.Color(Coral).Box(0, -0.05f * height, -0.028f, 0.3f * width, 0.05f * height, 0.003f);
            float mast = -0.02f * width, stay = -0.05f * width;
            g.Color(White).Poly(-Vector3.UnitZ, [new(mast, boom, z), new(mast, 0.24f * height, z), new(0.16f * width, boom, z)]);
            g.Color(Sun).Poly(-Vector3.UnitZ, [new(stay, boom, z), new(-0.15f * width, boom, z), new(stay, 0.19f * height, z)]);
        }

        void Flower()
        {
            g.Color(Leaf).Box(0, -0.1f * height, -0.0265f, 0.03f * width, 0.26f * height, 0.003f);
            for (var i = 0; i < 6; i++)
            {
                var (sin, cos) = (MathF.Sin(i * MathF.Tau / 6), MathF.Cos(i * MathF.Tau / 6));
                // `width` / `height` cancels the height that `Dab` multiplies by, so the petals
                // lie on a true circle even when the picture isn't square.
                Dab(Coral, 0.1f * cos, 0.08f + 0.1f * width / height * sin, 0.07f, 0.07f);
            }
            Dab(Sun, 0, 0.08f, 0.06f, 0.06f, 0.004f);
        }

        // Places a flat blob by fractions of width and height, but takes both radii from the
        // width, so equal values give a round one. `over` brings it nearer the viewer.
        void Dab(Color paint, float x, float y, float across, float up, float over = 0) =>
            g.Color(paint).Ball(new(x * width, y * height, -0.027f - over), new(width * across, width * up, 0.003f), 2);
    }

    /// <summary>Hangs pictures that have found their nail already.</summary>
    public static void Pictures(Geo g, Vector3 middle)
    {
        g.At = Matrix4x4.CreateTranslation(middle + new Vector3(-0.2f, 0.06f, 0));
        Painting(g, 0.36f, 0.46f, Teal, Mint, Motif.Heart);
        g.At = Matrix4x4.CreateTranslation(middle + new Vector3(0.24f, -0.06f, 0));
        Painting(g, 0.3f, 0.3f, Wood, Mint, Motif.Flower);
        g.At = Matrix4x4.Identity;
    }

    /// <summary>Hangs up the first washing of the new home.</summary>
    public static void Washing(Geo g, Vector3 at)
    {
        const float width = 1.2f, height = 0.84f;
        foreach (var side in Geo.Sides)
        {
            float x = side * width / 2;
            // Each leg runs from one side at the floor to the other side at the top, so the pair
            // crosses. The White set here also paints the top rails and the bars.
            foreach (var way in Geo.Sides)
                g.Color(White).Tube(at + new Vector3(x, 0, 0.24f * way), at + new Vector3(x, height, -0.24f * way), 0.014f, 6);
            g.Tube(at + new Vector3(x, height, -0.24f), at + new Vector3(x, height, 0.24f), 0.014f, 6);
        }
        for (var bar = 0; bar < 4; bar++)
        {
            // Bars lie at -0.24, -0.08, 0.08 and 0.24, so the outer two meet the ends of the top
            // rails. `Towel` counts bars in the same steps.
            float z = -0.24f + 0.16f * bar;
            g.Tube(at + new Vector3(-width / 2, height, z), at + new Vector3(width / 2, height, z), 0.009f, 5);
        }
        Towel(-0.36f, 0, 0.34f, 0.46f, Coral, Cream);
        Towel(0.05f, 0, 0.28f, 0.34f, Cream, Teal);
        Towel(0.38f, 0, 0.3f, 0.5f, Sky, White);
        Towel(-0.2f, 2, 0.5f, 0.5f, Sun, Cream);
        Towel(0.32f, 3, 0.4f, 0.42f, Mint, White);

        void Towel(float x, int bar, float broad, float drop, Color cloth, Color band)
        {
            // `hem` is the middle of the cloth, not its edge. The cloth hangs 0.016 in front of
            // its bar with its top 0.012 above it, and the next box folds it over the bar.
            var hem = at + new Vector3(x, height - drop / 2 + 0.012f, -0.256f + 0.16f * bar);
            g.Color(cloth).Box(hem, new(broad, drop, 0.014f), 0.005f);
            g.Box(hem + new Vector3(0, drop / 2, 0.018f), new(broad, 0.012f, 0.05f), 0.005f);
            for (var i = 0; i < 2; i++)
                g.Color(band).Box(hem - new Vector3(0, drop / 2 - 0.06f - 0.06f * i, 0.003f), new(broad, 0.025f, 0.014f));
        }
    }
}
