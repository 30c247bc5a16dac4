using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// What nobody needs and everybody wants.
static class DecorPieces
{
    public static void Records(Carpenter k, Color main)
    {
        var label = Accent(main);
        k.In(Deep(Wood, 0.2f)).Legs(0.15f, 0.13f, 0.27f, 0.024f, 0.04f).In(Wood).Box(0, 0.25f, 0, 0.44f, 0.22f, 0.4f, 0.02f).In(Deep(Wood, 0.5f)).Patch(0, 0.36f, -0.2015f, 0.38f, 0.16f);
        Color[] sleeves = [Coral, Sun, Teal, Lilac, Mint, Pink, Sky];
        for (int i = 0; i < 9; i++) k.In(sleeves[i % 7]).Box(-0.16f + 0.04f * i, 0.285f, -0.2f, 0.034f, 0.125f + 0.01f * (i % 3), 0.008f, 0);
        k.In(main).Box(0, 0.465f, 0, 0.42f, 0.075f, 0.37f, 0.018f).In(Pale(main, 0.4f)).Inlay(0, 0.541f, 0, 0.37f, 0.32f);
        k.In(Dark).Slab(-0.045f, 0.54f, 0, 0.15f, 0.012f, 0.15f, 20).In(new(0.22f, 0.19f, 0.24f)).Slab(-0.045f, 0.55f, 0, 0.14f, 0.007f, 0.14f, 20).In(new(0.34f, 0.3f, 0.37f)).Turned(-0.045f, 0.5574f, 0, 18, 0.115f, 0, 0.105f, 0).Turned(-0.045f, 0.5574f, 0, 18, 0.085f, 0, 0.078f, 0);
        k.In(label).Slab(-0.045f, 0.555f, 0, 0.052f, 0.0035f, 0.052f, 14).In(Cream).Post(-0.045f, 0.557f, 0, 0.009f, 0.014f, 6);
        k.Post(0.155f, 0.54f, 0.11f, 0.028f, 0.036f, 10).In(HomePaints.Gold).Bent(0.009f, 5, new(0.155f, 0.588f, 0.14f), new(0.155f, 0.588f, 0.04f), new(0.14f, 0.58f, -0.04f), new(0.07f, 0.568f, -0.07f)).In(Cream).Tilted(0.062f, 0.567f, -0.073f, 0.04f, 0.016f, 0.024f, Yaw(25), 0);
        k.In(Sun).Post(0.155f, 0.54f, -0.125f, 0.021f, 0.02f, 8).In(Coral).Post(0.1f, 0.54f, -0.14f, 0.014f, 0.014f, 8);
    }

    /// A fish with its head to the left, or to the right.
    internal static void Fish(this Carpenter k, float x, float y, float z, float size, bool right, Color body, Color fin)
    {
        float way = right ? -1 : 1;
        k.In(fin).Cut(z, z - 0.006f, x + 0.65f * size * way, y, x + 1.5f * size * way, y + 0.6f * size, x + 1.3f * size * way, y, x + 1.5f * size * way, y - 0.6f * size).Cut(z, z - 0.005f, x - 0.2f * size * way, y + 0.5f * size, x + 0.5f * size * way, y + 0.4f * size, x + 0.45f * size * way, y + 0.9f * size);
        k.In(body).Ball(x, y, z - 0.004f, size, 0.62f * size, 0.011f, 2).In(Pale(body, 0.55f)).Patch(x + 0.12f * size * way, y, z - 0.0165f, 0.16f * size, 0.8f * size);
        k.In(White).Plate(x - 0.52f * size * way, y + 0.14f * size, z - 0.006f, z - 0.0165f, 0.19f * size, 8).In(Dark).Plate(x - 0.56f * size * way, y + 0.14f * size, z - 0.0165f, z - 0.018f, 0.1f * size, 7);
    }

    internal static Carpenter Bubbles(this Carpenter k, float x, float y, float z)
    {
        k.In(new(0.93f, 0.99f, 1));
        for (int i = 0; i < 4; i++) k.Plate(x + (i % 2 == 0 ? 0.008f : -0.01f), y + 0.05f * i, z, z - 0.002f, 0.015f - 0.002f * i, 8);
        return k;
    }

    internal static Carpenter Weed(this Carpenter k, float x, float foot, float z, float high, bool left, Color paint) =>
        k.In(paint).Leaf(new(x, foot, z), new(left ? -0.14f : 0.14f, 1, 0), -Vector3.UnitZ, high, 0.065f).Leaf(new(x, foot, z), new(left ? 0.3f : -0.3f, 1, 0), -Vector3.UnitZ, high * 0.6f, 0.05f, 0, 2);

    public static void Aquarium(Carpenter k, Color main)
    {
        const float front = -0.191f;
        var stand = k.Tint == "Kraft" ? Wood : main;
        k.In(stand).Box(0, 0, 0.01f, 0.92f, 0.42f, 0.41f, 0.02f);
        foreach (float s in Sides) k.Door(Pale(stand, 0.24f), HomePaints.Gold, 0.225f * s, 0.05f, 0.42f, 0.33f, -0.17f * s, face: -0.195f);
        k.In(Dark).Box(0, 0.42f, 0, 0.92f, 0.04f, 0.43f, 0.01f).Box(0, 0.835f, 0, 0.92f, 0.05f, 0.43f, 0.014f).In(Steel).Box(0.2f, 0.882f, 0, 0.3f, 0.012f, 0.12f, 0);
        k.In(Water, 0.3f).Box(0, 0.46f, 0, 0.88f, 0.375f, 0.38f, 0).In(Pale(Water, 0.45f), 0.3f).Patch(0, 0.79f, front + 0.0005f, 0.88f, 0.05f);
        k.In(Sand).Box(0, 0.46f, 0, 0.884f, 0.05f, 0.383f, 0).Hill(-0.2f, 0.5f, 0.25f, 0.035f, front, front - 0.002f).Hill(0.24f, 0.5f, 0.2f, 0.05f, front, front - 0.002f);
        foreach (var (x, high, left) in ((float, float, bool)[])[(-0.37f, 0.19f, true), (-0.29f, 0.26f, false), (0.36f, 0.24f, true), (0.3f, 0.15f, false)]) k.Weed(x, 0.51f, front - 0.003f, high, left, left ? Leaf : LeafLight);
        k.In(Lilac).Hill(0.12f, 0.505f, 0.1f, 0.09f, front, front - 0.006f, 8).In(Deep(Lilac, 0.5f)).Hill(0.12f, 0.505f, 0.035f, 0.05f, front - 0.006f, front - 0.0075f, 6);
        k.Fish(-0.12f, 0.68f, front - 0.004f, 0.075f, false, Coral, Sun);
        k.Fish(0.2f, 0.7f, front - 0.004f, 0.058f, true, Sun, Coral);
        k.Fish(0.03f, 0.775f, front - 0.004f, 0.04f, false, Pink, Lilac);
        k.Bubbles(-0.23f, 0.7f, front - 0.001f).Bubbles(0.3f, 0.66f, front - 0.001f).In(Color.White).Patch(-0.37f, 0.74f, front - 0.001f, 0.025f, 0.13f, -30);
    }

    public static void Globe(Carpenter k, Color main)
    {
        k.In(Wood).Turned(0, 0, 0, 14, 0.15f, 0, 0.158f, 0.02f, 0.07f, 0.05f, 0.035f, 0.1f, 0.05f, 0.19f, 0.028f, 0.27f, 0.03f, 0.36f, 0.048f, 0.4f, 0.02f, 0.435f, 0, 0.435f);
        Span<Vector3> arc = stackalloc Vector3[11];
        for (int i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos((-95 + 20.5f * i) * MathF.PI / 180);
            arc[i] = new(0.212f * cos, 0.66f + 0.212f * sin, 0);
        }
        k.In(HomePaints.Gold).Bent(0.012f, 6, arc).Ball(arc[10].X, arc[10].Y, 0, 0.024f).In(Sky).Put(0, 0.66f, 0, ocean => ocean.Ball(0, 0, 0, 0.19f, 2));
        foreach (var (east, north, wide, high, paint) in ((float, float, float, float, Color)[])[(-32, 35, 32, 24, Leaf), (-22, -22, 17, 27, LeafLight), (32, 8, 21, 30, LeafLight), (42, 44, 42, 21, Leaf), (0, 84, 30, 18, White), (10, -82, 34, 16, White), (100, 20, 30, 30, Leaf), (75, -28, 18, 13, Sand), (-115, 10, 28, 34, Leaf), (180, 5, 26, 36, LeafLight)])
            k.In(paint).Land(0.66f, 0.1955f, east, north, wide, high);
        k.In(Coral).Ball(0.065f, 0.72f, -0.187f, 0.011f, 0);                                                                                          // we are here
    }

    /// A continent on a ball: degrees around and up from the front, and how far it reaches.
    static void Land(this Carpenter k, float middle, float radius, float east, float north, float wide, float high)
    {
        const int coast = 9;
        Span<Vector3> shore = stackalloc Vector3[coast];
        for (int i = 0; i < coast; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / coast);
            float bay = 0.78f + 0.4f * Geo.Hash(i, east);
            shore[i] = At(wide * bay * cos, high * bay * sin);
        }
        for (int i = 0; i < coast; i++)
        {
            Vector3 a = shore[i], b = shore[(i + 1) % coast], centre = new(0, middle, 0), heart = At(0, 0), inner = Up(a + heart), next = Up(b + heart);
            k.Skin(heart, inner, next, centre).Skin(inner, a, b, centre).Skin(inner, b, next, centre);
        }

        Vector3 At(float dx, float dy) => new Vector3(0, middle, 0) + Vector3.Transform(-Vector3.UnitZ, Yaw(-east) * Lean(north) * Yaw(-dx) * Lean(dy)) * radius;
        Vector3 Up(Vector3 twice) => new Vector3(0, middle, 0) + Vector3.Normalize(twice / 2 - new Vector3(0, middle, 0)) * radius;
    }

    public static void Books(Carpenter k, Color main)
    {
        float y = 0;
        foreach (var (wide, thick, yaw, paint) in ((float, float, float, Color)[])[(0.36f, 0.06f, 0, Teal), (0.33f, 0.056f, 9, Beside(main, Coral, Pink)), (0.3f, 0.05f, -7, Sun), (0.27f, 0.05f, 13, Lilac)])
        {
            k.Put(0, y, 0, Book(paint, wide, thick), yaw);
            y += thick;
        }
        k.In(Coral).Box(-0.1f, 0.012f, -0.136f, 0.03f, 0.04f, 0.02f, 0).Put(0.02f, y, 0, Mug(main, new(0.48f, 0.3f, 0.22f)), yaw: -25, size: 1.35f).In(Cream).Heart(0.0f, y + 0.05f, -0.046f, -0.056f, 0.045f);
    }

    /// It runs round the table when nobody looks.
    public static void Train(Carpenter k, Color main)
    {
        var trim = Accent(main);
        for (int i = 0; i < 8; i++) k.In(Wood).Box(-0.42f + 0.12f * i, 0, 0, 0.05f, 0.016f, 0.24f, 0);
        foreach (float s in Sides) k.In(Deep(Wood, 0.4f)).Box(0, 0.014f, 0.075f * s, 0.94f, 0.014f, 0.02f, 0);
        k.In(Dark).Box(-0.25f, 0.072f, 0, 0.31f, 0.03f, 0.12f, 0).In(main).Rod(-0.39f, 0.15f, 0, -0.19f, 0.15f, 0, 0.056f, 12).In(Pale(main, 0.3f)).Box(-0.14f, 0.1f, 0, 0.11f, 0.155f, 0.14f, 0.012f).In(trim).Box(-0.14f, 0.252f, 0, 0.15f, 0.022f, 0.17f, 0.008f);
        k.Rod(-0.385f, 0.15f, 0, -0.398f, 0.15f, 0, 0.034f, 10).Rod(-0.3f, 0.15f, 0, -0.282f, 0.15f, 0, 0.0575f, 12).Ball(-0.255f, 0.21f, 0, 0.027f).In(Sky).Patch(-0.14f, 0.202f, -0.0715f, 0.065f, 0.055f);
        k.In(Dark).Post(-0.335f, 0.195f, 0, 0.019f, 0.05f, 8, 0.02f).Post(-0.335f, 0.235f, 0, 0.022f, 0.028f, 8, 0.034f).In(trim).Slab([new(-0.42f, 0.05f, -0.06f), new(-0.39f, 0.05f, -0.06f), new(-0.39f, 0.05f, 0.06f), new(-0.42f, 0.05f, 0.06f)], new(0.03f, 0.045f, 0));
        Wheels(-0.34f, 0.04f);
        Wheels(-0.25f, 0.04f);
        Wheels(-0.15f, 0.04f);
        k.In(Steel).Box(-0.245f, 0.062f, -0.087f, 0.22f, 0.012f, 0.006f, 0);
        foreach (var (x, paint) in ((float, Color)[])[(0.09f, Beside(main, Mint, Coral)), (0.33f, Beside(main, Sun, Teal))])
        {
            k.In(Dark).Box(x, 0.072f, 0, 0.19f, 0.03f, 0.12f, 0).Box(x - 0.12f, 0.08f, 0, 0.07f, 0.012f, 0.02f, 0).In(paint).Box(x, 0.098f, 0, 0.19f, 0.08f, 0.14f, 0.012f).In(Pale(paint, 0.45f)).Patch(x, 0.14f, -0.0708f, 0.15f, 0.02f);
            Wheels(x - 0.055f, 0.036f);
            Wheels(x + 0.055f, 0.036f);
        }
        k.In(Coral).Ball(0.05f, 0.19f, 0, 0.038f).In(Sky).Ball(0.125f, 0.192f, 0.01f, 0.042f).In(Pink).Ball(0.088f, 0.228f, -0.01f, 0.03f).In(Lilac).Tilted(0.3f, 0.2f, 0, 0.075f, 0.075f, 0.075f, Yaw(20), 0.008f).In(Pink).Tilted(0.375f, 0.195f, 0.01f, 0.058f, 0.065f, 0.065f, Yaw(-15), 0.008f);

        void Wheels(float x, float radius)
        {
            foreach (float s in Sides) k.In(Dark).Rod(x, 0.028f + radius, 0.062f * s, x, 0.028f + radius, 0.08f * s, radius, 10);
            k.In(Cream).Plate(x, 0.028f + radius, -0.08f, -0.084f, radius * 0.45f, 8);
        }
    }

    public static void Vase(Carpenter k, Color main)
    {
        k.In(main).Banded(0, 0, 0, 16, Beside(main, Pale(main, 0.55f), Coral), 2, 3, 0.07f, 0, 0.078f, 0.01f, 0.121f, 0.1f, 0.122f, 0.15f, 0.112f, 0.2f, 0.058f, 0.295f, 0.07f, 0.34f, 0.052f, 0.34f, 0.046f, 0.31f).In(Soil).Turned(0, 0.312f, 0, 10, 0.047f, 0, 0, 0);
        foreach (var (head, paint) in ((Vector3, Color)[])[(new(-0.12f, 0.49f, -0.04f), Coral), (new(0.11f, 0.51f, -0.06f), Pink), (new(0, 0.56f, 0.02f), Sun), (new(-0.04f, 0.46f, 0.1f), Pink), (new(0.05f, 0.44f, -0.12f), Coral)])
            k.Tulip(new(0.15f * head.X, 0.31f, 0.15f * head.Z), head, paint, 1.15f);
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 + 0.7f);
            k.In(i % 2 == 0 ? Leaf : LeafLight).Leaf(new(0.02f * cos, 0.32f, 0.02f * sin), new(cos, 1.1f, sin), Vector3.UnitY, 0.2f, 0.07f, 0.05f);
        }
    }
}
