using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// What hangs on a wall, around its nail.
static class WallPieces
{
    static Color FrameOf(Carpenter k, Color main) => k.Tint == "Kraft" ? Wood : main;

    /// A frame with a bevelled lip and its picture's ground; what is painted on it starts at the depth that comes back.
    static float Frame(Carpenter k, float x, float y, float wide, float high, float border, Color frame, Color ground)
    {
        const float thick = 0.034f;
        k.In(frame).Tilted(x, y, -thick / 2, wide, high, thick, Quaternion.Identity, 0.012f).In(Pale(frame, 0.45f)).Patch(x, y, -thick - 0.001f, wide - border * 1.6f, high - border * 1.6f).In(ground).Patch(x, y, -thick - 0.002f, wide - border * 2, high - border * 2);
        return -thick - 0.003f;
    }

    static Carpenter Cloudlet(this Carpenter k, float x, float y, float z, float size)
    {
        k.In(White);
        foreach (var (dx, dy, radius) in ((float, float, float)[])[(-1.1f, 0, 0.75f), (0, 0.35f, 1), (1.1f, 0, 0.7f)]) k.Plate(x + dx * size, y + dy * size, z, z - 0.001f, radius * size, 12);
        return k;
    }

    /// The bay, with the house one dreams of.
    public static void Landscape(Carpenter k, Color main)
    {
        float z = Frame(k, 0, 0, 0.92f, 0.6f, 0.05f, FrameOf(k, main), Pale(Sky, 0.12f));
        k.In(Pale(Sun, 0.1f)).Plate(0.22f, 0.135f, z, z - 0.001f, 0.07f, 18);
        k.Cloudlet(-0.21f, 0.15f, z, 0.05f).Cloudlet(0.03f, 0.185f, z, 0.032f);
        k.In(Teal).Patch(0, -0.14f, z - 0.001f, 0.82f, 0.22f).In(Pale(Teal, 0.35f)).Patch(0.12f, -0.09f, z - 0.002f, 0.12f, 0.008f).Patch(0.3f, -0.13f, z - 0.002f, 0.1f, 0.008f).Patch(0.16f, -0.19f, z - 0.002f, 0.15f, 0.008f);
        k.In(LeafLight).Hill(-0.2f, -0.25f, 0.21f, 0.3f, z, z - 0.004f, 12).In(Leaf).Hill(-0.05f, -0.25f, 0.24f, 0.14f, z, z - 0.007f, 12);
        k.In(Cream).Patch(-0.2f, 0.055f, z - 0.005f, 0.11f, 0.08f).In(Coral).Cut(z - 0.003f, z - 0.007f, -0.275f, 0.09f, -0.125f, 0.09f, -0.2f, 0.15f).In(Walnut).Patch(-0.18f, 0.04f, z - 0.006f, 0.026f, 0.046f).In(Sky).Patch(-0.22f, 0.06f, z - 0.006f, 0.024f, 0.024f);
        k.In(White).Cut(z - 0.002f, z - 0.006f, 0.25f, -0.07f, 0.25f, 0.04f, 0.33f, -0.07f).In(Coral).Cut(z - 0.002f, z - 0.006f, 0.2f, -0.08f, 0.35f, -0.08f, 0.32f, -0.11f, 0.23f, -0.11f);
        k.In(Bark).Patch(0.02f, -0.1f, z - 0.008f, 0.016f, 0.06f).In(LeafDeep).Plate(0.02f, -0.05f, z - 0.007f, z - 0.01f, 0.05f, 12);
    }

    /// The cat, a heart and a daisy.
    public static void Photos(Carpenter k, Color main)
    {
        Color[] frames = k.Tint == "Bright" ? [Coral, Sun, Teal] : [FrameOf(k, main), FrameOf(k, main), FrameOf(k, main)];
        float z = Frame(k, -0.31f, 0.03f, 0.26f, 0.33f, 0.032f, frames[0], Mint);
        var fur = new Color(0.96f, 0.68f, 0.4f);
        k.In(fur).Hill(-0.31f, -0.1f, 0.08f, 0.085f, z, z - 0.004f).Plate(-0.31f, 0.03f, z - 0.002f, z - 0.007f, 0.07f);
        foreach (float s in Sides) k.In(fur).Cut(z - 0.002f, z - 0.007f, -0.31f + 0.062f * s, 0.05f, -0.31f + 0.015f * s, 0.088f, -0.31f + 0.058f * s, 0.12f).In(Dark).Plate(-0.31f + 0.027f * s, 0.04f, z - 0.007f, z - 0.009f, 0.011f, 8);
        k.In(Cream).Plate(-0.31f, 0.012f, z - 0.007f, z - 0.008f, 0.026f, 10).In(Pink).Plate(-0.31f, 0.02f, z - 0.008f, z - 0.01f, 0.009f, 6);
        k.In(Deep(fur)).Patch(-0.31f, 0.082f, z - 0.008f, 0.01f, 0.03f).Patch(-0.288f, 0.08f, z - 0.008f, 0.008f, 0.022f).Patch(-0.332f, 0.08f, z - 0.008f, 0.008f, 0.022f);
        z = Frame(k, 0, -0.06f, 0.28f, 0.28f, 0.032f, frames[1], Pale(Pink, 0.6f));
        k.In(Coral).Heart(0, -0.055f, z, z - 0.006f, 0.17f).In(Pale(Coral, 0.5f)).Plate(-0.035f, -0.025f, z - 0.006f, z - 0.008f, 0.014f, 8);
        z = Frame(k, 0.31f, 0.04f, 0.26f, 0.33f, 0.032f, frames[2], Pale(Sky, 0.4f));
        k.In(Leaf).Patch(0.31f, -0.045f, z - 0.001f, 0.014f, 0.14f).Cut(z, z - 0.003f, 0.317f, -0.08f, 0.375f, -0.04f, 0.325f, -0.035f).Cut(z, z - 0.003f, 0.303f, -0.09f, 0.25f, -0.055f, 0.297f, -0.048f).In(White);
        for (int i = 0; i < 7; i++) k.Plate(0.31f + 0.05f * MathF.Cos(i * 0.898f), 0.07f + 0.05f * MathF.Sin(i * 0.898f), z - 0.001f, z - 0.005f, 0.027f, 8);
        k.In(Sun).Plate(0.31f, 0.07f, z - 0.004f, z - 0.009f, 0.032f, 10);
    }

    public static void Mirror(Carpenter k, Color main)
    {
        var frame = FrameOf(k, main);
        k.In(frame).Plate(0, 0, 0, -0.032f, 0.41f, 30).In(Deep(frame, 0.1f)).Plate(0, 0, -0.03f, -0.038f, 0.39f, 30).In(Pale(frame, 0.4f)).Plate(0, 0, -0.036f, -0.044f, 0.345f, 28);
        for (int i = 0; i < 16; i++) k.In(i % 2 == 0 ? Cream : Pale(frame, 0.3f)).Ball(0.368f * MathF.Cos(i * MathF.Tau / 16), 0.368f * MathF.Sin(i * MathF.Tau / 16), -0.038f, 0.021f, 0.021f, 0.014f);
        Glazed(k, 0, 0, -0.044f, 0.325f);
    }

    /// Glass that shows a bit of room and two streaks.
    static void Glazed(Carpenter k, float x, float y, float z, float radius)
    {
        k.In(Pale(Sky, 0.35f)).Plate(x, y, z + 0.002f, z - 0.002f, radius, 28).In(Glass).Plate(x - radius * 0.04f, y + radius * 0.06f, z, z - 0.0035f, radius * 0.9f, 26);
        k.In(Color.White).Patch(x - radius * 0.26f, y + radius * 0.2f, z - 0.0045f, radius * 0.15f, radius * 0.85f, -35).Patch(x + radius * 0.02f, y + radius * 0.02f, z - 0.0045f, radius * 0.07f, radius * 0.66f, -35);
    }

    /// Without its hands, which turn.
    public static void Clock(Carpenter k, Color main)
    {
        k.In(main).Plate(0, 0, 0, -0.04f, 0.222f, 26).In(Deep(main, 0.14f)).Plate(0, 0, -0.038f, -0.044f, 0.2f, 26).In(Cream).Plate(0, 0, -0.042f, -0.048f, 0.182f, 26);
        for (int i = 0; i < 12; i++) k.In(i % 3 == 0 ? Deep(main, 0.25f) : Dark).Patch(0.148f * MathF.Sin(i * MathF.PI / 6), 0.148f * MathF.Cos(i * MathF.PI / 6), -0.049f, i % 3 == 0 ? 0.02f : 0.011f, i % 3 == 0 ? 0.044f : 0.022f, -30 * i);
        k.In(Beside(main, Coral, Sun)).Ball(0, 0, -0.052f, 0.022f, 0.022f, 0.01f).In(Walnut).Ball(0, 0.222f, -0.02f, 0.02f, 0.014f, 0.014f);
    }

    public static void Shelf(Carpenter k, Color main)
    {
        const float top = -0.085f, z = -0.06f;
        var board = FrameOf(k, main);
        k.In(board).Box(0, -0.115f, -0.058f, 0.94f, 0.03f, 0.116f, 0.008f).In(Deep(board, 0.2f));
        foreach (float s in Sides) k.Box(0.32f * s, -0.175f, -0.01f, 0.03f, 0.06f, 0.02f, 0.004f).Tilted(0.32f * s, -0.148f, -0.04f, 0.024f, 0.016f, 0.09f, Lean(38), 0);
        float x = -0.44f;
        foreach (var (thick, high, paint) in ((float, float, Color)[])[(0.05f, 0.21f, Coral), (0.04f, 0.25f, Teal), (0.06f, 0.19f, Sun), (0.045f, 0.23f, Lilac), (0.05f, 0.2f, Mint)])
        {
            k.In(paint).Box(x + thick / 2, top, z, thick, high, 0.085f, 0.005f).In(Cream).Patch(x + thick / 2, top + high * 0.72f, z - 0.0435f, thick * 0.66f, 0.032f);
            x += thick + 0.003f;
        }
        k.In(Pink).Tilted(x + 0.052f, top + 0.104f, z, 0.048f, 0.21f, 0.085f, Roll(14), 0.005f).In(Cream).Patch(x + 0.041f, top + 0.148f, z - 0.0435f, 0.03f, 0.03f, 14);
        k.Put(0.13f, top, z, PottedBush(Clay, Beside(main, Coral, Pink)), size: 0.74f);
        k.In(Sun).Ball(0.33f, top + 0.036f, z, 0.056f, 0.038f, 0.042f, 2).Ball(0.355f, top + 0.09f, z - 0.005f, 0.032f, 2).Rod(0.285f, top + 0.045f, z, 0.265f, top + 0.075f, z, 0.016f, 5, 0.004f).In(Coral).Ball(0.388f, top + 0.085f, z - 0.006f, 0.016f, 0.009f, 0.013f).In(Dark).Ball(0.363f, top + 0.1f, z - 0.034f, 0.006f, 0);
    }

    public static void Pennants(Carpenter k, Color main)
    {
        Color[] flags = [Coral, Sun, Mint, Sky, Pink, Lilac, Teal];
        Span<Vector3> cord = stackalloc Vector3[17];
        for (int i = 0; i < 17; i++) cord[i] = new(-0.94f + 0.1175f * i, Hang(-0.94f + 0.1175f * i), -0.018f);
        k.In(Dark).Bent(0.007f, 4, cord);
        foreach (float s in Sides) k.Ball(0.94f * s, 0.137f, -0.02f, 0.022f).In(Coral).Leaf(new(0.94f * s, 0.137f, -0.03f), new(0.35f * s, -1, 0), -Vector3.UnitZ, 0.09f, 0.035f, 0, 2).Leaf(new(0.94f * s, 0.137f, -0.03f), new(-0.35f * s, -1, 0), -Vector3.UnitZ, 0.07f, 0.035f, 0, 2).In(Dark);
        for (int i = 0; i < 9; i++)
        {
            float x = -0.76f + 0.19f * i, y = Hang(x) + 0.004f;
            var paint = k.Tint == "Pastel" ? Pale(flags[i % 7], 0.45f) : flags[i % 7];
            k.In(paint).Cut(-0.012f, -0.024f, x - 0.084f, y, x + 0.084f, y, x, y - 0.2f).In(Deep(paint, 0.12f)).Patch(x, y - 0.008f, -0.0245f, 0.16f, 0.018f).In(Cream);
            if (i % 3 == 0) k.Heart(x, y - 0.068f, -0.024f, -0.026f, 0.062f);
            else if (i % 3 == 1) k.Plate(x, y - 0.066f, -0.024f, -0.026f, 0.026f, 10);
            else k.Patch(x, y - 0.066f, -0.025f, 0.04f, 0.04f, 45);
        }
        static float Hang(float x) => 0.135f - 0.09f * MathF.Sin((x + 0.94f) * MathF.PI / 1.88f);
    }

    /// What must not be forgotten, and a photograph of last summer.
    public static void Cork(Carpenter k, Color main)
    {
        float z = Frame(k, 0, 0, 0.92f, 0.62f, 0.042f, FrameOf(k, main), new(0.87f, 0.69f, 0.47f));
        k.In(new(0.8f, 0.6f, 0.38f));
        for (int i = 0; i < 16; i++) k.Patch(-0.38f + 0.76f * Geo.Hash(i, 2), -0.23f + 0.46f * Geo.Hash(i, 5), z, 0.016f, 0.011f, i * 40);
        Note(-0.27f, 0.1f, 0.18f, 0.18f, 6, Sun, Coral, 3);
        Note(0.01f, 0.13f, 0.16f, 0.15f, -8, Pink, Teal, 2);
        Note(-0.11f, -0.14f, 0.23f, 0.15f, -4, Mint, Coral, 3);
        Note(0.28f, 0.07f, 0.2f, 0.23f, 5, White, Sun, 0);
        k.In(Sky).Patch(0.277f, 0.085f, z - 0.003f, 0.16f, 0.15f, 5).In(Sun).Plate(0.315f, 0.125f, z - 0.003f, z - 0.004f, 0.02f, 10).In(Leaf).Patch(0.283f, 0.035f, z - 0.004f, 0.16f, 0.05f, 5).In(Coral).Patch(0.26f, 0.065f, z - 0.005f, 0.05f, 0.04f, 5);
        k.In(Coral).Heart(0.2f, -0.155f, z, z - 0.003f, 0.13f).In(Sun).Ball(0.2f, -0.12f, z - 0.008f, 0.017f, 0.017f, 0.012f);

        void Note(float x, float y, float wide, float high, float angle, Color paper, Color pin, int lines)
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            k.In(Deep(new(0.87f, 0.69f, 0.47f), 0.25f)).Patch(x + 0.006f, y - 0.007f, z - 0.001f, wide, high, angle).In(paper).Patch(x, y, z - 0.002f, wide, high, angle).In(Deep(paper, 0.55f));
            for (int i = 0; i < lines; i++)
            {
                float up = high * (0.12f - 0.2f * i);
                k.Patch(x - sin * up, y + cos * up, z - 0.003f, wide * (i == lines - 1 ? 0.45f : 0.7f), 0.01f, angle);
            }
            k.In(pin).Ball(x - sin * high * 0.38f, y + cos * high * 0.38f, z - 0.008f, 0.017f, 0.017f, 0.012f);
        }
    }

    /// A window painted on wood, for the side without a view; its flowers are real enough.
    public static void Window(Carpenter k, Color main)
    {
        foreach (float s in Sides)
        {
            k.In(main).Tilted(0.37f * s, 0.05f, -0.015f, 0.17f, 0.62f, 0.03f, Quaternion.Identity, 0.01f).In(Pale(main, 0.3f));
            for (int i = 0; i < 6; i++) k.Tilted(0.37f * s, -0.16f + 0.084f * i, -0.032f, 0.12f, 0.05f, 0.008f, Lean(-14), 0);
        }
        k.In(Cream).Tilted(0, 0.05f, -0.02f, 0.58f, 0.66f, 0.04f, Quaternion.Identity, 0.012f).In(Pale(Sky, 0.15f)).Patch(0, 0.05f, -0.041f, 0.49f, 0.57f).In(Sun).Plate(0.13f, 0.22f, -0.041f, -0.043f, 0.06f);
        k.Cloudlet(-0.12f, 0.22f, -0.042f, 0.038f).In(LeafLight).Hill(0.06f, -0.235f, 0.18f, 0.25f, -0.041f, -0.045f).In(Leaf).Hill(-0.07f, -0.235f, 0.17f, 0.16f, -0.041f, -0.047f);
        k.In(Cream).Tilted(0, 0.05f, -0.05f, 0.028f, 0.57f, 0.012f, Quaternion.Identity, 0).Tilted(0, 0.07f, -0.05f, 0.49f, 0.028f, 0.012f, Quaternion.Identity, 0);
        k.In(Wood).Tilted(0, -0.32f, -0.06f, 0.62f, 0.1f, 0.11f, Quaternion.Identity, 0.014f).In(Pale(Wood, 0.3f)).Tilted(0, -0.28f, -0.06f, 0.64f, 0.024f, 0.115f, Quaternion.Identity, 0.005f);
        Color[] blooms = [Coral, Sun, Pink, White, Coral, Sun];
        for (int i = 0; i < 6; i++)
        {
            float x = -0.25f + 0.1f * i, up = i % 2 * 0.016f;
            k.In(i % 2 == 0 ? Leaf : LeafDeep).Ball(x, -0.25f, -0.058f, 0.068f, 0.044f, 0.046f, 1, 0.2f).In(blooms[i]);
            k.Put(x, -0.212f + up, -0.085f, flower => { for (int p = 0; p < 5; p++) flower.Ball(0.026f * MathF.Cos(p * 1.257f + 0.3f), 0.026f * MathF.Sin(p * 1.257f + 0.3f), 0, 0.019f, 0.019f, 0.009f, 0); }).In(Beside(blooms[i], Sun, Walnut)).Ball(x, -0.212f + up, -0.094f, 0.014f, 0);
        }
    }

    public static void Cloud(Carpenter k, Color main)
    {
        float z = Frame(k, 0, 0, 0.74f, 0.62f, 0.048f, main, Pale(Sky, 0.3f));
        var white = new Color(1, 0.99f, 0.96f);
        for (int i = 0; i < 10; i++) k.In(Sun).Patch(0.14f + 0.14f * MathF.Sin(i * 0.628f), 0.09f + 0.14f * MathF.Cos(i * 0.628f), z, 0.02f, 0.04f, -36 * i);
        k.Plate(0.14f, 0.09f, z, z - 0.002f, 0.1f, 20);
        k.In(Pale(main, 0.5f)).Plate(-0.12f, -0.06f, z - 0.002f, z - 0.005f, 0.1f, 16).Plate(0.01f, -0.01f, z - 0.002f, z - 0.005f, 0.125f, 18).Plate(0.14f, -0.07f, z - 0.002f, z - 0.005f, 0.09f, 16);
        k.In(white).Plate(-0.12f, -0.045f, z - 0.004f, z - 0.008f, 0.095f, 16).Plate(0.01f, 0.005f, z - 0.004f, z - 0.008f, 0.12f, 18).Plate(0.14f, -0.055f, z - 0.004f, z - 0.008f, 0.085f, 16).Patch(0.015f, -0.1f, z - 0.0085f, 0.3f, 0.08f);
        foreach (float s in Sides) k.In(Dark).Plate(0.01f + 0.045f * s, -0.02f, z - 0.008f, z - 0.0095f, 0.012f, 8).In(Pink).Plate(0.01f + 0.085f * s, -0.05f, z - 0.0085f, z - 0.0095f, 0.018f, 10);
        k.In(Dark).Patch(-0.003f, -0.058f, z - 0.0095f, 0.018f, 0.008f, -25).Patch(0.021f, -0.058f, z - 0.0095f, 0.018f, 0.008f, 25);
        foreach (float a in Sides) foreach (float b in Sides) k.In(Pale(main, 0.55f)).Ball(0.345f * a, 0.285f * b, -0.035f, 0.023f, 0.023f, 0.012f);
    }

    /// A sun to look into.
    public static void GoldMirror(Carpenter k, Color main)
    {
        for (int i = 0; i < 24; i++)
        {
            float angle = i * 15, reach = i % 2 == 0 ? 0.435f : 0.35f, half = i % 2 == 0 ? 0.026f : 0.018f;
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            k.In(i % 2 == 0 ? Gold : GoldDeep).Cut(-0.004f, -0.018f, 0.2f * sin + half * cos, 0.2f * cos - half * sin, reach * sin, reach * cos, 0.2f * sin - half * cos, 0.2f * cos + half * sin);
            if (i % 4 == 0) k.In(GoldLight).Ball(0.43f * sin, 0.43f * cos, -0.014f, 0.021f, 0.021f, 0.014f);
        }
        k.In(Gold).Plate(0, 0, 0, -0.038f, 0.255f, 28).In(GoldDeep).Plate(0, 0, -0.036f, -0.042f, 0.225f, 28).In(GoldLight).Plate(0, 0, -0.04f, -0.044f, 0.208f, 28);
        Glazed(k, 0, 0, -0.044f, 0.195f);
    }
}
