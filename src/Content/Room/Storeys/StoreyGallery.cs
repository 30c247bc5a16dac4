namespace Pennyway.Content;

/// <summary>What hangs on an upper storey's two side walls:
/// children's drawings and kites, tiles, leaves, or posters of what the café serves.</summary>
static class StoreyGallery
{
    const float PictureZ = -0.05f;                                        // the face of a picture, from the wall
    const float AskewStretch = 1.35f;                                     // along the wall, which is always seen askance

    const float PaintedDepth = 0.022f;                                    // nearer to the wall, where the lamps' light lies over it

    const float LeftFrom = -4.7f;                                         // where the left wall's pictures begin, nearest to the viewer

    /// <summary>Hangs everything, in the wall's own measures: x to the right, y up.
    /// `painted`: the wall has the player's colour, which no sky covers.</summary>
    public static void Hang(Layers left, Layers right, int floor, float end, bool painted)
    {
        var g = right.Solid;
        g.At = Matrix4x4.CreateScale(AskewStretch, 1, 1) * Matrix4x4.CreateRotationY(PI / 2) * Matrix4x4.CreateTranslation(end, 0, 0);
        if (floor == 1)
        {
            Painting(g, 0.02f, 4.8f, 4.2f, sky: !painted, [(0.5f, 1, 0.6f), (2.4f, 1.15f, 0.7f), (4.2f, 1.1f, 0.62f)],
                [(1.4f, 0.95f, 0.42f), (3.4f, 1, 0.44f)], [(0.72f, 2.3f, 0.8f), (2.3f, 2.42f, 0.9f), (3.55f, 2.1f, 1.1f)]);
            Drawings(g);
            Props.Bunting(g, 0.1f, 4.3f, 2.72f, 0.2f, PictureZ);
        }
        else if (floor == Cafe.Floor)
        {
            Sea(g);
            Neon(g, 3.78f, 2.02f);
            g.At = Matrix4x4.CreateTranslation(0.95f, 0, 0) * g.At;
            Ledge(g);
        }
        else
        {
            Tiles(g);
            Green(g);
        }
        g.At = Matrix4x4.Identity;
        g = left.Solid;
        g.At = Matrix4x4.CreateScale(AskewStretch, 1, 1) * Matrix4x4.CreateRotationY(-PI / 2)
            * Matrix4x4.CreateTranslation(StoreyModel.LeftX, 0, LeftFrom);
        if (floor == 1) Kites(g, sky: !painted);
        else if (floor == Cafe.Floor)
        {
            Posters(g);
            Ledge(g);
        }
        else Leaves(g);
        g.At = Matrix4x4.Identity;
    }

    static void Drawings(Geo g)
    {
        // a house in the sun
        Frame(g, 1.05f, 1.85f, 0.74f, 0.6f, "F0806C", "E4F3FF");
        Spot(g, 1.29f, 2.02f, 0.07f, "FFD65C");
        Bar(g, 1.05f, 1.62f, 0.62f, 0.08f, "8ED8B4");
        Bar(g, 0.98f, 1.76f, 0.26f, 0.2f, "F7A3B5");
        Corner(g, 0.98f, 1.86f, 0.19f, 0.14f, "7A5CC0");
        Bar(g, 0.98f, 1.72f, 0.07f, 0.12f, "8A5A3C", PictureZ - 0.005f);

        // the shop's cat
        Frame(g, 1.88f, 1.72f, 0.6f, 0.66f, "FFC83D", "FFF7EC");
        foreach (float side in Sides) Corner(g, 1.88f + 0.11f * side, 1.82f, 0.07f, 0.11f, "F2A65A");
        Spot(g, 1.88f, 1.72f, 0.17f, "F2A65A");
        foreach (float side in Sides) Spot(g, 1.88f + 0.065f * side, 1.75f, 0.022f, "4A3A46", 1);
        Spot(g, 1.88f, 1.69f, 0.018f, "F0637A", 1);

        // three balloons
        Frame(g, 2.74f, 1.88f, 0.62f, 0.74f, "7CC4EE", "FDF1DC");
        foreach (var (x, y, color) in ((float, float, string)[])
        [
            (-0.14f, 0.06f, "F0637A"), (0.14f, 0.04f, "8ED8B4"), (0, 0.16f, "B39AE6"),
        ])
        {
            Bar(g, 2.74f + x / 2, 1.76f + y / 2, 0.01f, 0.24f, "6B4A3A");
            Spot(g, 2.74f + x, 1.88f + y, 0.1f, color, x == 0 ? 1 : 0);
        }

        // how tall are you?
        Bar(g, 0.44f, 1.62f, 0.16f, 1.2f, "FFD65C", -0.02f);
        for (var i = 0; i < 9; i++)
            Bar(g, i % 2 == 0 ? 0.41f : 0.39f, 1.1f + 0.13f * i, i % 2 == 0 ? 0.1f : 0.06f, 0.016f, "8A5A3C", -0.022f);
    }

    // In a sky that somebody painted over hills with a village, and over a board of toys.
    static void Kites(Geo g, bool sky)
    {
        Painting(g, -1.3f, 3.45f, 3.05f, sky, [(-0.7f, 1.1f, 0.66f), (1.1f, 1.2f, 0.54f), (2.7f, 0.85f, 0.64f)],
            [(0.15f, 0.95f, 0.4f), (2.05f, 0.95f, 0.38f)], [(-0.25f, 2.12f, 1.1f), (1.3f, 2.32f, 0.8f), (2.6f, 2.28f, 0.9f)]);
        Pennants(g, -0.9f, 3.4f, 2.78f, 0.2f);
        foreach (var (x, y, first, second) in ((float, float, string, string)[])
        [
            (0.55f, 2, "F0637A", "FFD65C"), (1.95f, 2.1f, "7CC4EE", "FFF7EC"), (3.1f, 1.95f, "8ED8B4", "B39AE6"),
        ])
        {
            Corner(g, x, y, 0.26f, 0.26f, first, -PaintedDepth);
            Corner(g, x, y, 0.26f, -0.38f, second, -PaintedDepth);
            for (var i = 0; i < 3; i++)
                Spot(g, x + (i % 2 == 0 ? 0.04f : -0.03f), y - 0.44f - 0.08f * i, 0.028f, i % 2 == 0 ? first : second, -9);
        }
        Parade(g);
    }

    // Hills under clouds, in a sky with a wavy edge, as far up as the painter reached.
    // Hills by middle, half width and height; clouds by place and size.
    static void Painting(Geo g, float from, float till, float sun, bool sky, ReadOnlySpan<(float X, float Half, float High)> far,
        ReadOnlySpan<(float X, float Half, float High)> near, ReadOnlySpan<(float X, float Y, float Size)> clouds)
    {
        const int waves = 6, strokes = 60;
        const float low = 0.93f, high = 2.46f, z = PictureZ + PaintedDepth + 0.014f;
        for (var i = 0; sky && i < strokes; i++)
        {
            float a = from + i * (till - from) / strokes, b = from + (i + 1) * (till - from) / strokes;
            Flat(g, "CBE8F6", [new(a, low, z), new(a, Edge(a), z), new(b, Edge(b), z), new(b, low, z)]);
        }
        if (sky) Spot(g, sun, 2.42f, 0.13f, "FFE08A", -10);
        foreach (var hill in far) Hill(hill, "A9DDB4", z - 0.004f);
        foreach (var hill in near) Hill(hill, "86CC9C", z - 0.008f);
        foreach (var (x, y, size) in clouds)
            foreach (var (dx, dy, half) in ((float, float, float)[])
            [
                (0, 0.07f, 0.2f), (-0.2f, 0, 0.16f), (0.2f, 0, 0.17f), (0, -0.02f, 0.24f),
            ])
                Oval(g, x + dx * size, y + dy * size, half * size, 0.6f * half * size, "FFFFFF", -10);

        float Edge(float x)                                               // waves on top, and round where the painter stopped
        {
            const float round = 0.7f;                                     // metres
            var top = high + 0.13f * Abs(Sin((x - from) / (till - from) * waves * PI));
            var past = Math.Clamp(1 - (till - x) / round, 0, 1);
            return low + (top - low) * Sqrt(1 - past * past);
        }

        // half an oval that rises from the panelling
        void Hill((float X, float Half, float High) hill, string paint, float z)
        {
            Span<Vector3> rim = stackalloc Vector3[25];
            for (var i = 0; i < rim.Length; i++)
            {
                var (sin, cos) = SinCos(i * PI / (rim.Length - 1));
                var x = Math.Clamp(hill.X + hill.Half * cos, from, till);
                rim[i] = new(x, Min(low + hill.High * sin, Edge(x)), z);
            }
            Flat(g, paint, rim);
        }
    }

    // Toys on a board: a drum, a rocket, a bear with his ball, a tower of blocks, a whale.
    static void Parade(Geo g)
    {
        const float y = 1.16f, top = y + 0.02f, z = -0.14f;
        g.Color("F9D98C").Box(1.35f, y, z, 3.9f, 0.04f, 0.24f, 0.01f);
        for (var i = 0; i < 4; i++) Bar(g, -0.3f + 1.1f * i, y - 0.07f, 0.05f, 0.1f, "E0A84C", -0.02f);
        g.Color("F0806C").Lathe(new(-0.35f, top, z), [0.1f, 0, 0.1f, 0.17f], 12);
        g.Color("FFF7EC").Lathe(new(-0.35f, top + 0.17f, z), [0.106f, -0.02f, 0.106f, 0.01f, 0, 0.01f], 12);
        g.Color("FFF7EC").Lathe(new(0.12f, top + 0.05f, z), [0.05f, 0, 0.08f, 0.1f, 0.062f, 0.22f], 12);
        g.Color("F0637A").Lathe(new(0.12f, top + 0.05f, z), [0.063f, 0.22f, 0.045f, 0.28f, 0, 0.34f], 12);
        g.Color("7CC4EE").Ball(new(0.053f, top + 0.17f, z), new(0.02f, 0.032f, 0.032f), 1);
        g.Color("7CC4EE");
        foreach (float side in Sides)
            g.Prism(z - 0.01f, z + 0.01f, 0.12f + side * 0.05f, top, 0.12f + side * 0.05f, top + 0.14f, 0.12f + side * 0.13f, top);
        using (g.Placed(new(0.66f, top, z), new(0, 57.3f, 0)))            // towards who comes in
        {
            g.Color("D69A66").Ball(V(0, 0.1f, 0), new(0.09f, 0.1f, 0.08f), 1);
            g.Ball(V(0, 0.25f, 0), new(0.085f, 0.078f, 0.075f), 2);
            foreach (float side in Sides)
            {
                g.Color("D69A66").Ball(V(0.06f * side, 0.32f, 0), new(0.03f, 0.03f, 0.02f), 1);
                g.Color("4A3038").Ball(V(0.03f * side, 0.265f, -0.07f), new(0.01f), 0);
            }
            g.Color("F6DDB8").Ball(V(0, 0.23f, -0.065f), new(0.035f, 0.028f, 0.025f), 1);
        }
        g.Color("8ED8B4").Ball(new(0.92f, top + 0.085f, z), new(0.085f), 2);
        foreach (var (x, up, paint) in ((float, int, string)[])
        [
            (1.42f, 0, "7CC4EE"), (1.6f, 0, "FFD65C"), (1.5f, 1, "F0806C"), (1.52f, 2, "B39AE6"),
        ])
            g.Color(paint).Box(x, top + 0.075f + 0.15f * up, z, 0.15f, 0.15f, 0.15f, 0.01f, 12 * up - 8);
        var whale = V(2.2f, top + 0.09f, z);
        g.Color("5F9FD9").Ball(whale, new(0.19f, 0.1f, 0.09f), 2);
        g.Prism(z - 0.012f, z + 0.012f, 2.34f, top + 0.1f, 2.42f, top + 0.25f, 2.47f, top + 0.2f, 2.4f, top + 0.08f);
        g.Color("FFF7EC").Ball(whale - V(0.03f, 0.05f, 0.02f), new(0.15f, 0.05f, 0.08f), 1);
        g.Color("2E2433").Ball(whale + V(-0.12f, 0.02f, -0.075f), new(0.012f), 0);
        Props.Pot(g, new(2.95f, top, z), 0.95f, "F7A3B5", "7CC4EE");
    }

    // Pennants on a line that sags.
    static void Pennants(Geo g, float from, float to, float y, float sag)
    {
        const int count = 18;
        string[] paints = ["F0806C", "FFD65C", "8ED8B4", "7CC4EE", "F7A3B5"];
        for (var i = 0; i < count; i++)
        {
            Vector3 a = On(i), b = On(i + 1), middle = (a + b) / 2;
            Corner(g, middle.X, middle.Y, 0.4f * (b.X - a.X), -0.17f, paints[i % paints.Length], -PaintedDepth);
            Flat(g, "8A6A5C", [a, b, b + V(0, 0.012f, 0), a + V(0, 0.012f, 0)]);
        }

        Vector3 On(int i)
        {
            var t = (float)i / count;
            return new(from + (to - from) * t, y - sag * 4 * t * (1 - t), PictureZ + PaintedDepth - 0.001f);
        }
    }

    static void Leaves(Geo g)
    {
        foreach (var (x, y, frame, leaf) in ((float, float, string, string)[])
        [
            (1.05f, 1.75f, "D1A375", "5FA35B"), (1.85f, 1.9f, "5F86C4", "3F9C9A"), (2.65f, 1.75f, "D1A375", "7DBB6C"),
        ])
        {
            Frame(g, x, y, 0.62f, 0.84f, frame, "FFFAF0");
            Bar(g, x, y, 0.014f, 0.6f, "8A6B45");
            for (var i = 0; i < 6; i++) Oval(g, x + (i % 2 == 0 ? 0.1f : -0.1f), y - 0.2f + 0.09f * i, 0.085f, 0.036f, leaf);
            Oval(g, x, y + 0.34f, 0.04f, 0.08f, leaf);
        }
    }

    // One panel of six painted tiles, whose corners join into flowers of their own.
    static void Tiles(Geo g)
    {
        const float width = 0.72f, high = 0.62f, left = 1.1f, low = 1.06f, right = left + 3 * width, top = low + 2 * high;
        Frame(g, (left + right) / 2, (low + top) / 2, right - left + 0.16f, top - low + 0.16f, "2E9C94", "FFFAF0");
        for (var i = 0; i < 4 * 3; i++)
        {
            var corner = new Vector2(left + width * (i / 3), low + high * (i % 3));
            Flower(corner, 0.7f, "2E9C94", "8CCFC4");
            if (i / 3 < 3 && i % 3 < 2) Flower(corner + new Vector2(width, high) / 2, 1, "3F6FB8", "E4675A");
        }
        for (var i = 1; i < 3; i++) Bar(g, left + width * i, (low + top) / 2, 0.008f, top - low, "DCE3DA", PictureZ - 0.018f);
        Bar(g, (left + right) / 2, low + high, right - left, 0.01f, "DCE3DA", PictureZ - 0.018f);

        // four long petals and four short ones around a sun; what leaves the panel is cut
        void Flower(Vector2 at, float size, string first, string second)
        {
            Span<Vector3> rim = stackalloc Vector3[6];
            for (var petal = 0; petal < 8; petal++)
            {
                var (sin, cos) = SinCos(petal * PI / 4);
                var reach = size * (petal % 2 == 0 ? 1 : 0.86f);
                ReadOnlySpan<(float Along, float Aside)> leaf =
                [
                    (0.05f, 0), (0.13f, 0.05f), (0.2f, 0.045f), (0.27f, 0), (0.2f, -0.045f), (0.13f, -0.05f),
                ];
                for (var i = 0; i < rim.Length; i++)
                {
                    var (along, aside) = (reach * leaf[i].Along, size * leaf[i].Aside);
                    rim[i] = new(Math.Clamp(at.X + along * cos - aside * sin, left, right),
                        Math.Clamp(at.Y + along * sin + aside * cos, low, top), PictureZ - 0.006f);
                }
                Flat(g, petal % 2 == 0 ? first : second, rim);
            }
            if (size == 1) Spot(g, at.X, at.Y, 0.055f, "FFC83D", 1);
        }
    }

    // Trailing plants on a long shelf over the tiles.
    static void Green(Geo g)
    {
        const float y = 2.5f, z = -0.12f;
        g.Color("D1A375").Box(2.1f, y, z, 3.7f, 0.04f, 0.24f, 0.01f);
        string[] pots = ["5F86C4", "FFF3DC", "F0A08C", "3F9C9A", "FFF3DC"];
        for (var i = 0; i < pots.Length; i++)
        {
            var at = V(0.5f + 0.8f * i, y + 0.02f, z);
            Props.Pot(g, at, 1, i % 2 == 0 ? "F7A3B5" : null, pots[i]);
            for (var leaf = 0; leaf < 3 + i % 2; leaf++)
            {
                g.Color(leaf % 2 == 0 ? "5FA35B" : "8CC66C");
                g.Ball(at + V(0.13f * (i % 2 * 2 - 1), 0.12f - 0.1f * leaf, -0.05f), new(0.05f, 0.065f, 0.04f), 1, 0.2f);
            }
        }
    }

    // Two paintings of the bay, by somebody who sits here every afternoon: the ferry with its gulls, and the evening.
    static void Sea(Geo g)
    {
        const float low = 1.32f, horizon = 1.72f;
        Canvas(1.15f, 1.3f, "F0806C", "CFEAF2", "5FB7C9", "3F9CB0");
        Oval(g, 0.8f, 2.12f, 0.16f, 0.06f, "FFFDF7");
        Corner(g, 0.77f, horizon, 0.26f, 0.16f, "8FB8A8");
        Bar(g, 1.22f, 1.68f, 0.62f, 0.13f, "FFFDF7", PictureZ - 0.009f);
        Bar(g, 1.22f, 1.63f, 0.66f, 0.05f, "E4675A", PictureZ - 0.01f);
        Bar(g, 1.19f, 1.79f, 0.42f, 0.1f, "FFF3DC", PictureZ - 0.008f);
        Bar(g, 1.24f, 1.9f, 0.1f, 0.13f, "F2B441", PictureZ - 0.007f);
        for (var i = 0; i < 4; i++) Bar(g, 1.05f + 0.09f * i, 1.79f, 0.045f, 0.045f, "3F7F9C", PictureZ - 0.01f);
        foreach (var (x, y) in ((float, float)[])[(1.5f, 2.08f), (1.62f, 2.16f)]) foreach (float side in Sides)
            Corner(g, x + 0.045f * side, y, 0.045f, 0.028f, "FFFFFF");

        Canvas(2.75f, 1.1f, "D9A066", "FBD9B4", "E89A86", "B77A94");
        Span<Vector3> sun = stackalloc Vector3[14];                       // half of it has set
        for (var i = 0; i < sun.Length; i++)
        {
            var (sin, cos) = SinCos(i * PI / (sun.Length - 1));
            sun[i] = new(2.66f + 0.25f * cos, horizon + 0.25f * sin, PictureZ - 0.005f);
        }
        Flat(g, "FFC33D", sun);
        for (var i = 0; i < 3; i++) Bar(g, 2.66f, horizon - 0.045f - 0.055f * i, 0.4f - 0.1f * i, 0.022f, "FFD98A", PictureZ - 0.005f);
        Corner(g, 3.03f, 1.67f, 0.1f, 0.4f, "FFF7EC", 0.009f);
        Bar(g, 3.03f, 1.64f, 0.3f, 0.055f, "8A4F5C", PictureZ - 0.01f);

        void Canvas(float middle, float width, string frame, string sky, string sea, string deep)
        {
            const float high = 0.92f;
            Frame(g, middle, low + high / 2, width + 0.1f, high + 0.1f, frame, sky);
            Bar(g, middle, (low + horizon) / 2, width, horizon - low, sea, PictureZ - 0.003f);
            Bar(g, middle, low + 0.09f, width, 0.18f, deep, PictureZ - 0.004f);
            foreach (var (x, y) in ((float, float)[])[(-0.3f, 1.6f), (0.28f, 1.44f)])
                Bar(g, middle + x * width, y, 0.2f * width, 0.016f, "FFF7EC", PictureZ - 0.006f);
        }
    }

    // A cup in light, as cafés have it in the evening.
    static void Neon(Geo g, float x, float y)
    {
        const float size = 0.62f;
        Oval(g, x, y, size * 0.42f, size * 0.54f, "F0806C");              // the wall stretches it
        Oval(g, x, y, size * 0.38f, size * 0.49f, "3F8F8B", 1);
        g.Glow = 0.95f;
        Cup(g, x, y, size, 0.78f * size, "FFF3DC", "FFF3DC", "F7A3B5", PictureZ - 0.02f);
        g.Glow = 0;
    }

    // Round below, on a saucer, with two wisps of steam. Height and width are those of the whole picture.
    static void Cup(Geo g, float x, float y, float high, float width, string china, string saucer, string steam, float z)
    {
        Handle(0.15f, -0.03f, 0.125f, 0.07f);
        Bowl(china, -0.05f, 0.09f, 0.2f, 0.31f, 0.6f);
        Bowl(saucer, -0.05f, -0.26f, 0.28f, 0.06f, 0.8f);
        foreach (var side in (float[])[-0.13f, 0.03f]) Steam(side);

        // hangs from its straight rim; the smaller `round`, the fuller
        void Bowl(string paint, float right, float rim, float half, float depth, float round)
        {
            const int corners = 16;
            Span<(float, float)> edge = stackalloc (float, float)[corners + 1];
            for (var i = 0; i <= corners; i++)
            {
                var (sin, cos) = SinCos(i * PI / corners);
                edge[i] = (right + half * CopySign(Pow(Abs(cos), round), cos), rim - depth * Pow(Abs(sin), round));
            }
            Shape(paint, edge);
        }

        void Handle(float right, float up, float outer, float inner)
        {
            const int pieces = 24;
            for (var i = 0; i < pieces; i++) Shape(china, At(i, outer), At(i + 1, outer), At(i + 1, inner), At(i, inner));

            (float, float) At(int i, float far)
            {
                var (sin, cos) = SinCos(i * 2 * PI / pieces);
                return (right + far * cos, up + far * sin);
            }
        }

        // one soft wave, thin at both ends
        void Steam(float right)
        {
            const int pieces = 12;
            const float foot = 0.14f, rises = 0.22f, swing = 0.03f, thick = 0.028f;
            for (var i = 0; i < pieces; i++)
            {
                var ((a, b), (c, d)) = (Sides(i), Sides(i + 1));
                float low = foot + rises * i / pieces, top = foot + rises * (i + 1) / pieces;
                Shape(steam, (a, low), (b, low), (d, top), (c, top));
            }

            (float, float) Sides(int i)
            {
                float up = (float)i / pieces, middle = right + swing * Sin(2 * PI * up), half = thick * (0.25f + 0.75f * Sin(PI * up));
                return (middle - half, middle + half);
            }
        }

        void Shape(string paint, params ReadOnlySpan<(float Right, float Up)> corners)
        {
            Span<Vector3> points = stackalloc Vector3[corners.Length];
            for (var i = 0; i < points.Length; i++) points[i] = new(x + width * corners[i].Right, y + high * (corners[i].Up - 0.01f), z);
            Flat(g, paint, points);
        }
    }

    static void Posters(Geo g)
    {
        // a cup with its steam
        Frame(g, 1.05f, 1.8f, 0.66f, 0.82f, "3F8F8B", "FFF3DC");
        Cup(g, 1.05f, 1.78f, 0.84f, 0.78f, "F0806C", "9E6B52", "C9A98C", PictureZ - 0.006f);

        // a cake with a cherry
        Frame(g, 1.9f, 1.76f, 0.66f, 0.82f, "F0806C", "E2F6EC");
        foreach (var (y, high, color) in ((float, float, string)[])
        [
            (1.57f, 0.1f, "E0B07A"), (1.66f, 0.08f, "FFF7EC"), (1.75f, 0.1f, "E0B07A"), (1.84f, 0.08f, "F7A3B5"),
        ])
            Bar(g, 1.9f, y, 0.4f, high, color);
        Spot(g, 1.9f, 1.93f, 0.055f, "D8354F");
        Bar(g, 1.9f, 1.5f, 0.5f, 0.03f, "3F8F8B");

        // a doughnut, bitten into by nobody yet
        Frame(g, 0.2f, 1.82f, 0.66f, 0.82f, "7CC4EE", "FFF7EC");
        Spot(g, 0.2f, 1.82f, 0.24f, "E0B07A");
        Spot(g, 0.2f, 1.83f, 0.205f, "F7A3B5", 1);
        Spot(g, 0.2f, 1.82f, 0.075f, "FFF7EC", 2);
        string[] dots = ["FFD65C", "3F8F8B", "FFFDF7"];
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = SinCos(i * 2.4f);
            Spot(g, 0.2f + 0.14f * cos, 1.82f + 0.14f * sin, 0.014f, dots[i % 3], 2);
        }

        // a pretzel of a sun
        Frame(g, 2.75f, 1.84f, 0.66f, 0.82f, "FFC83D", "FDE6E0");
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = SinCos(i * PI / 6);
            Spot(g, 2.75f + 0.15f * cos, 1.84f + 0.15f * sin, 0.062f, i % 2 == 0 ? "C98545" : "D99A58", i % 2);
        }
    }

    // Under posters and paintings: coffee in tins, cups, something green.
    static void Ledge(Geo g)
    {
        const float y = 1.18f, top = y + 0.02f, z = -0.12f;
        const int edges = 24;
        g.Color("D9A066").Box(1.55f, y, z, 3.7f, 0.04f, 0.22f, 0.01f);
        for (var i = 0; i < 5; i++) Bar(g, 0.05f + 0.75f * i, y - 0.07f, 0.04f, 0.1f, "B97A48", -0.02f);
        foreach (var (x, size, bloom, pot) in ((float, float, string?, string)[])
        [
            (0.05f, 1, "F0637A", "FFF3DC"), (1.42f, 0.9f, null, "F0806C"),
            (2.35f, 1, "FFD65C", "7CC4EE"), (3.22f, 0.9f, "FFFDF7", "D9825A"),
        ])
            Props.Pot(g, new(x, top, z), size, bloom, pot, close: true);
        foreach (var (x, tin) in ((float, string)[])
        [
            (0.42f, "3F8F8B"), (0.62f, "E4574A"), (1.8f, "F2B441"), (1.99f, "3F8F8B"), (2.85f, "E4574A"),
        ])
        {
            g.Color(tin).Lathe(new(x, top, z), [0.06f, 0, 0.066f, 0.01f, 0.066f, 0.15f], edges);
            g.Color("FFF3DC").Lathe(new(x, top + 0.05f, z), [0.067f, 0, 0.067f, 0.055f], edges);
            g.Color("6B4A3A").Lathe(new(x, top + 0.15f, z), [0.068f, 0, 0.06f, 0.02f, 0, 0.022f], edges);
        }
        foreach (var (x, cup) in ((float, string)[])[(0.92f, "7CC4EE"), (1.1f, "FFF3DC"), (2.62f, "F7A3B5")])
        {
            g.Color(cup).Lathe(new(x, top, z), [0.035f, 0, 0.055f, 0.03f, 0.058f, 0.08f, 0.048f, 0.078f, 0, 0.06f], edges);
            g.Path(0.0075f, 6, new(x + 0.054f, top + 0.066f, z), new(x + 0.082f, top + 0.066f, z), new(x + 0.09f, top + 0.046f, z),
                new(x + 0.08f, top + 0.028f, z), new(x + 0.05f, top + 0.024f, z));
        }
    }

    static void Frame(Geo g, float x, float y, float width, float height, string frame, string paper)
    {
        g.Color(frame).Box(x, y, PictureZ / 2, width, height, -PictureZ - 0.008f, 0.012f);
        Bar(g, x, y, width, height, frame, PictureZ + 0.003f);
        Bar(g, x, y, width - 0.09f, height - 0.09f, paper, PictureZ + 0.001f);
    }

    static void Bar(Geo g, float x, float y, float width, float high, string color, float z = PictureZ - 0.003f)
    {
        float a = x - width / 2, b = x + width / 2, low = y - high / 2, top = y + high / 2;
        Flat(g, color, [new(a, low, z), new(a, top, z), new(b, top, z), new(b, low, z)]);
    }

    // `above`: on top of another.
    static void Spot(Geo g, float x, float y, float half, string color, int above = 0) => Oval(g, x, y, half, half, color, above);

    static void Oval(Geo g, float x, float y, float width, float height, string color, int above = 0)
    {
        var corners = width switch { > 0.2f => 48, > 0.03f => 24, _ => 12 };
        Flat(g, color, Ellipse(corners, new(x, y, PictureZ - 0.006f - 0.003f * above), new(width, 0, 0), new(0, height, 0)));
    }

    static void Corner(Geo g, float x, float y, float half, float height, string color, float above = 0.004f) => Flat(g, color,
        [new(x - half, y, PictureZ - above), new(x, y + height, PictureZ - above), new(x + half, y, PictureZ - above)]);

    // Lit as the wall behind it.
    static void Flat(Geo g, string color, Span<Vector3> points)
    {
        Span<Vector3> light = stackalloc Vector3[points.Length];
        light.Fill(g.At.M13 < 0 ? Ahead : Vector3.Normalize(new(-1, 0, -0.3f)));
        g.Color(color).Poly(Ahead, points, light);
    }
}
