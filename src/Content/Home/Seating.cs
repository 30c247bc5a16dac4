using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// Where one sits.
static class Seating
{
    /// Plain pine, two seats, and the blanket that came with the flat.
    public static void Starter(Carpenter k, Color main)
    {
        float wide = k.Wide, deep = k.Deep, inner = wide * 2 - 0.2f, seat = inner / 2;
        k.In(Deep(Kraft, 0.15f)).Legs(wide - 0.08f, deep - 0.07f, 0.14f, 0.042f);
        k.In(Kraft).Box(0, 0.12f, 0, wide * 2, 0.09f, deep * 2, 0.025f).Box(0, 0.2f, deep - 0.04f, wide * 2, 0.5f, 0.08f, 0.03f);
        foreach (float s in Sides)
        {
            k.In(Kraft).Box((wide - 0.04f) * s, 0.2f, -0.02f, 0.08f, 0.26f, deep * 2 - 0.12f, 0.025f).In(Pale(Kraft, 0.25f)).Box((wide - 0.05f) * s, 0.45f, -0.02f, 0.1f, 0.045f, deep * 2 - 0.04f, 0.02f);
            k.In(main).Cushion(seat / 2 * s, 0.2f, -0.06f, seat - 0.008f, 0.17f, deep * 2 - 0.16f);
            k.In(Pale(main, 0.16f)).Cushion(seat / 2 * s, 0.54f, deep - 0.18f, seat - 0.02f, 0.35f, 0.16f, Lean(9)).In(Deep(main)).Button(seat / 2 * s, 0.56f, deep - 0.265f);
        }
        k.In(Accent(main)).Pillow(-seat + 0.16f, 0.51f, deep - 0.34f, 0.31f, 0.3f, 0.15f, Lean(14) * Yaw(-14) * Roll(9));
        Blanket(k, seat - 0.17f, 0.375f, deep, Cream, main);
    }

    /// A blanket thrown over seat and front edge.
    static void Blanket(Carpenter k, float x, float seat, float deep, Color paint, Color stripe)
    {
        k.In(paint).Box(x, seat - 0.012f, -0.12f, 0.26f, 0.026f, deep * 2 - 0.3f, 0.012f).Box(x, seat - 0.16f, -deep + 0.012f, 0.26f, 0.165f, 0.022f, 0.01f);
        foreach (float dx in (float[])[-0.07f, 0.07f]) k.In(stripe).Inlay(x + dx, seat + 0.0145f, -0.12f, 0.035f, deep * 2 - 0.33f).Patch(x + dx, seat - 0.075f, -deep, 0.035f, 0.15f);
        for (int i = 0; i < 5; i++) k.In(paint).Patch(x - 0.104f + i * 0.052f, seat - 0.175f, -deep + 0.008f, 0.02f, 0.035f);
    }

    public static void Cozy(Carpenter k, Color main) => Sofa(k, main, 2, 0.82f, ears: false);

    public static void Armchair(Carpenter k, Color main) => Sofa(k, main, 1, 0.95f, ears: true);

    /// Rolled arms and plump cushions; an armchair has ears to lean one's head on.
    static void Sofa(Carpenter k, Color main, int seats, float top, bool ears)
    {
        float wide = k.Wide, deep = k.Deep, inner = wide * 2 - 0.36f, seat = inner / seats, back = top - 0.44f;
        k.In(Walnut).Legs(wide - 0.1f, deep - 0.1f, 0.09f, 0.045f);
        k.In(Deep(main, 0.16f)).Box(0, 0.07f, 0, wide * 2, 0.2f, deep * 2, 0.05f).In(main).Box(0, 0.22f, deep - 0.1f, wide * 2 - 0.06f, top - 0.24f, 0.2f, 0.09f);
        foreach (float s in Sides)
        {
            float x = (wide - 0.095f) * s;
            k.In(main).Box(x, 0.22f, 0, 0.18f, 0.3f, deep * 2, 0.05f).Rod(x, 0.52f, 0.03f - deep, x, 0.52f, deep - 0.03f, 0.095f, 12);
            k.In(Pale(main, 0.2f)).Plate(x, 0.52f, 0.03f - deep, 0.018f - deep, 0.062f, 12).In(Deep(main)).Ball(x, 0.52f, 0.016f - deep, 0.02f, 0.02f, 0.013f);
            if (ears) k.In(main).Cushion((wide - 0.085f) * s, 0.5f, deep - 0.26f, 0.15f, top - 0.56f, 0.34f);
        }
        for (int i = 0; i < seats; i++)
        {
            float x = seat * (i + 0.5f) - inner / 2;
            k.In(Pale(main, 0.13f)).Cushion(x, 0.27f, -0.08f, seat - 0.004f, 0.18f, deep * 2 - 0.14f).Cushion(x, 0.42f + back / 2, deep - 0.24f, seat - 0.01f, back, 0.18f, Lean(9));
            k.In(Deep(main)).Button(x, 0.44f + back / 2, deep - 0.335f);
        }
        k.In(Accent(main)).Pillow(0.16f - inner / 2, 0.59f, deep - 0.4f, 0.32f, 0.31f, 0.16f, Lean(14) * Yaw(-12) * Roll(8));
        if (seats > 1) k.In(Cream).Pillow(inner / 2 - 0.16f, 0.58f, deep - 0.4f, 0.3f, 0.29f, 0.15f, Lean(14) * Yaw(14) * Roll(-10));
    }

    /// The back runs round the right end; the left one is open, with a bolster.
    public static void Corner(Carpenter k, Color main)
    {
        float wide = k.Wide, deep = k.Deep, seat = (wide * 2 - 0.4f) / 3;
        k.In(Walnut).Legs(wide - 0.1f, deep - 0.1f, 0.09f, 0.045f);
        k.In(Deep(main, 0.16f)).Box(0, 0.07f, 0, wide * 2, 0.2f, deep * 2, 0.05f);
        k.In(main).Box(0, 0.22f, deep - 0.1f, wide * 2, 0.58f, 0.2f, 0.08f).Box(wide - 0.1f, 0.22f, -0.08f, 0.2f, 0.58f, deep * 2 - 0.16f, 0.08f).Box(0.1f - wide, 0.22f, -0.08f, 0.2f, 0.42f, deep * 2 - 0.16f, 0.08f);
        for (int i = 0; i < 3; i++)
        {
            float x = seat * (i + 0.5f) - wide + 0.2f;
            k.In(Pale(main, 0.14f)).Cushion(x, 0.27f, -0.08f, seat - 0.004f, 0.18f, deep * 2 - 0.14f).Cushion(x, 0.6f, deep - 0.25f, seat - 0.012f, 0.36f, 0.17f, Lean(9));
        }
        k.In(Pale(main, 0.14f)).Cushion(wide - 0.25f, 0.6f, -0.16f, 0.17f, 0.36f, 0.5f, Roll(-9));
        k.In(Accent(main)).Pillow(0.2f, 0.59f, deep - 0.4f, 0.32f, 0.31f, 0.16f, Lean(14) * Yaw(10) * Roll(8)).In(Cream).Pillow(-0.36f, 0.58f, deep - 0.4f, 0.3f, 0.29f, 0.15f, Lean(14) * Yaw(-10) * Roll(-9));
        k.Put(0.48f, 0.445f, -0.2f, Books(Teal, Sun), yaw: 30);
    }

    public static void Rocking(Carpenter k, Color main)
    {
        const float post = 0.3f;
        Span<Vector3> runner = stackalloc Vector3[7];
        foreach (float s in Sides)
        {
            float x = post * s;
            for (int i = 0; i < 7; i++) runner[i] = new(x, Runner(-0.43f + 0.86f * i / 6), -0.43f + 0.86f * i / 6);
            k.In(Walnut).Bent(0.025f, 6, runner);
            k.In(Kraft).Rod(x, Runner(-0.2f), -0.2f, x, 0.62f, -0.2f, 0.026f, 8).Rod(x, Runner(0.22f), 0.22f, x, 1, 0.36f, 0.028f, 8).Rod(x, 0.63f, -0.28f, x, 0.63f, 0.29f, 0.032f, 8);
            k.Ball(x, 0.63f, -0.28f, 0.04f).Ball(x, 1.005f, 0.36f, 0.047f);
        }
        k.Box(0, 0.38f, 0, 0.66f, 0.05f, 0.5f, 0.02f).Rod(-post, 1, 0.36f, post, 1, 0.36f, 0.037f, 8).Rod(-post, 0.2f, -0.2f, post, 0.2f, -0.2f, 0.018f);
        foreach (float x in (float[])[-0.18f, -0.06f, 0.06f, 0.18f]) k.Rod(x, 0.43f, 0.245f, x, 0.99f, 0.357f, 0.016f);
        k.In(main).Cushion(0, 0.42f, -0.01f, 0.54f, 0.11f, 0.47f).Cushion(0, 0.73f, 0.245f, 0.46f, 0.4f, 0.11f, Lean(11));
        foreach (float s in Sides) k.In(Cream).Button(0.11f * s, 0.77f, 0.198f);
        k.In(Accent(main)).Cushion(0.05f, 0.78f, 0.3f, 0.32f, 0.27f, 0.035f, Lean(11)).Cushion(0.05f, 0.72f, 0.4f, 0.32f, 0.33f, 0.035f, Lean(11)).Rod(-0.1f, 1.01f, 0.36f, 0.2f, 1.01f, 0.36f, 0.052f, 8);
        for (int i = 0; i < 7; i++) k.In(Cream).Rod(-0.08f + 0.043f * i, 0.8f, 0.262f, -0.08f + 0.043f * i, 0.755f, 0.245f, 0.008f);

        static float Runner(float z) => 0.11f * (z / 0.43f) * (z / 0.43f) + 0.026f;
    }

    /// A sack of two colours with a back to sink into and a loop to carry it by.
    public static void BeanBag(Carpenter k, Color main)
    {
        k.Sewn(main, Pale(main, 0.6f), 8, new(0.36f, 0, -0.02f), new(0.44f, 0.07f, -0.02f), new(0.455f, 0.17f, -0.015f), new(0.43f, 0.27f, 0), new(0.33f, 0.34f, 0.1f), new(0.27f, 0.42f, 0.16f), new(0.24f, 0.54f, 0.18f), new(0.15f, 0.65f, 0.19f), new(0, 0.69f, 0.19f));
        k.In(Deep(main, 0.2f)).Bent(0.013f, 5, new(-0.05f, 0.67f, 0.2f), new(-0.04f, 0.74f, 0.22f), new(0.04f, 0.74f, 0.22f), new(0.05f, 0.67f, 0.2f));
    }

    public static void Pouf(Carpenter k, Color main)
    {
        var band = Pale(main, 0.5f);
        foreach (float a in Sides) foreach (float b in Sides) k.In(Walnut).Post(0.11f * a, 0, 0.11f * b, 0.022f, 0.05f, 6, 0.03f);
        k.In(main).Stuffed(0, 0, 0, 5, 0.14f, 0.035f, 0.195f, 0.06f, 0.216f, 0.14f).In(band).Stuffed(0, 0, 0, 5, 0.216f, 0.14f, 0.22f, 0.2f, 0.216f, 0.26f);
        k.In(main).Stuffed(0, 0, 0, 5, 0.216f, 0.26f, 0.2f, 0.335f, 0.15f, 0.375f, 0.06f, 0.39f, 0, 0.375f).In(band).Turned(0, 0.378f, 0, 10, 0.034f, 0, 0.03f, 0.014f, 0, 0.018f);
    }

    public static void Dining(Carpenter k, Color main)
    {
        k.In(Kraft).Legs(0.16f, 0.16f, 0.42f, 0.028f, 0.015f).Box(0, 0.42f, 0, 0.42f, 0.04f, 0.42f, 0.015f);
        foreach (float s in Sides) k.Rod(0.17f * s, 0.45f, 0.185f, 0.165f * s, 0.87f, 0.195f, 0.025f, 8).Ball(0.165f * s, 0.885f, 0.195f, 0.032f, 0.03f, 0.025f);
        k.Tilted(0, 0.8f, 0.196f, 0.34f, 0.13f, 0.034f, Quaternion.Identity, 0.014f).Across(0, 0.58f, 0.19f, 0.17f, 0.015f);
        foreach (float x in (float[])[-0.08f, 0, 0.08f]) k.Rod(x, 0.58f, 0.19f, x, 0.75f, 0.195f, 0.012f, 5);
        k.In(main).Cushion(0, 0.45f, -0.012f, 0.39f, 0.075f, 0.38f).Heart(0, 0.805f, 0.18f, 0.172f, 0.085f);
    }

    public static void Stool(Carpenter k, Color main)
    {
        const float ring = 0.107f;
        k.In(Kraft).Legs(0.085f, 0.085f, 0.44f, 0.028f, 0.05f);
        k.In(Deep(Kraft)).Bent(0.012f, 5, new(-ring, 0.19f, -ring), new(ring, 0.19f, -ring), new(ring, 0.19f, ring), new(-ring, 0.19f, ring), new(-ring, 0.19f, -ring));
        k.In(Kraft).Turned(0, 0.43f, 0, 18, 0, 0, 0.185f, 0, 0.202f, 0.012f, 0.202f, 0.032f, 0.18f, 0.032f);
        k.In(main).Banded(0, 0.46f, 0, 18, Pale(main, 0.5f), 1, 2, 0.195f, 0, 0.21f, 0.016f, 0.214f, 0.034f, 0.2f, 0.07f, 0.12f, 0.094f, 0, 0.086f).In(Pale(main, 0.5f)).Ball(0, 0.55f, 0, 0.03f, 0.014f, 0.03f);
    }

    /// A chest with a view: drawers below, cushions on top.
    public static void Window(Carpenter k, Color main)
    {
        float wide = k.Wide, deep = k.Deep;
        k.In(Walnut).Box(0, 0, 0.03f, wide * 2 - 0.06f, 0.06f, deep * 2 - 0.1f, 0).In(Kraft).Box(0, 0.05f, 0.025f, wide * 2, 0.3f, deep * 2 - 0.05f, 0.025f);
        foreach (float s in Sides) k.Door(Pale(Kraft, 0.32f), main, 0.355f * s, 0.09f, 0.65f, 0.22f);
        k.In(main).Cushion(0, 0.34f, -0.005f, wide * 2 - 0.01f, 0.13f, deep * 2 - 0.01f);
        foreach (float s in Sides)
        {
            float x = (wide - 0.13f) * s;
            k.In(Pale(main, 0.45f)).Rod(x, 0.53f, 0.03f - deep, x, 0.53f, deep - 0.03f, 0.083f, 12).In(Deep(main)).Ball(x, 0.53f, 0.03f - deep, 0.024f, 0.024f, 0.014f);
        }
        k.In(Accent(main)).Pillow(-0.3f, 0.565f, 0.1f, 0.25f, 0.24f, 0.13f, Lean(16) * Roll(8)).In(Cream).Pillow(-0.05f, 0.555f, 0.11f, 0.23f, 0.22f, 0.12f, Lean(16) * Roll(-10));
        k.Put(0.3f, 0.465f, -0.02f, Book(Coral), yaw: -24);
    }

    static void CloudFeet(Carpenter k)
    {
        foreach (float a in Sides) foreach (float b in Sides) k.In(Kraft).Ball((k.Wide - 0.13f) * a, 0.05f, (k.Deep - 0.12f) * b, 0.055f);
    }

    /// Puffs like a summer cloud, and as soft.
    public static void CloudSofa(Carpenter k, Color main)
    {
        CloudFeet(k);
        k.In(main).Box(0, 0.07f, 0, k.Wide * 2 - 0.04f, 0.22f, k.Deep * 2 - 0.04f, 0.09f);
        foreach (float s in Sides) k.In(White).Cushion(0.4f * s, 0.26f, -0.07f, 0.79f, 0.18f, 0.78f);
        for (int i = -1; i <= 1; i++) k.In(i == 0 ? Pale(main, 0.2f) : main).Ball(0.58f * i, i == 0 ? 0.65f : 0.59f, 0.29f, 0.38f, 0.3f, 0.165f, 2);
        foreach (float s in Sides) k.In(main).Ball((k.Wide - 0.165f) * s, 0.42f, -0.03f, 0.165f, 0.21f, 0.42f, 2).In(Deep(main, 0.14f)).Button(0.58f * s, 0.62f, 0.128f);
        k.Button(0, 0.68f, 0.128f).In(Sun).Pillow(-0.42f, 0.575f, 0.05f, 0.3f, 0.29f, 0.15f, Lean(16) * Roll(8)).In(Pale(Sun, 0.6f)).Pillow(0.44f, 0.56f, 0.05f, 0.27f, 0.26f, 0.14f, Lean(16) * Yaw(10) * Roll(-8));
    }

    public static void CloudArmchair(Carpenter k, Color main)
    {
        CloudFeet(k);
        k.In(main).Box(0, 0.07f, 0, 0.9f, 0.22f, 0.9f, 0.09f).In(White).Cushion(0, 0.26f, -0.07f, 0.66f, 0.18f, 0.78f);
        k.In(Pale(main, 0.2f)).Ball(0, 0.66f, 0.29f, 0.3f, 0.3f, 0.165f, 2);
        foreach (float s in Sides) k.In(main).Ball(0.26f * s, 0.53f, 0.3f, 0.2f, 0.23f, 0.155f, 2).Ball(0.35f * s, 0.42f, -0.03f, 0.12f, 0.2f, 0.42f, 2);
        k.In(Deep(main, 0.14f)).Button(0, 0.72f, 0.128f).In(Sun).Pillow(0.08f, 0.57f, 0.04f, 0.3f, 0.29f, 0.15f, Lean(18) * Roll(-10));
    }

    /// For a very important behind: buttoned velvet and gold braid.
    public static void Gold(Carpenter k, Color main)
    {
        var gold = HomePaints.Gold;
        foreach (float a in Sides) foreach (float b in Sides) k.In(gold).Turned(0.36f * a, 0, 0.36f * b, 8, 0, 0, 0.032f, 0.008f, 0.034f, 0.035f, 0.024f, 0.055f, 0.045f, 0.12f);
        k.In(Deep(main, 0.25f)).Box(0, 0.11f, 0, 0.92f, 0.2f, 0.92f, 0.06f).In(gold).Across(0, 0.145f, -0.455f, 0.41f, 0.016f);
        for (int i = -4; i <= 4; i++) k.Ball(0.09f * i, 0.235f, -0.457f, 0.014f, 0);
        k.In(main).Box(0, 0.31f, 0.36f, 0.88f, 0.73f, 0.2f, 0.09f).Arch(0, 0.95f, 0.36f, 1.03f, 0.44f, 0.28f, 0.09f, 10);
        foreach (float s in Sides)
        {
            k.In(main).Cushion(0.385f * s, 0.53f, 0.18f, 0.15f, 0.48f, 0.36f).Box(0.375f * s, 0.31f, -0.03f, 0.18f, 0.22f, 0.86f, 0.05f).Rod(0.375f * s, 0.53f, -0.43f, 0.375f * s, 0.53f, 0.3f, 0.092f, 12);
            k.In(gold).Plate(0.375f * s, 0.53f, -0.43f, -0.443f, 0.074f, 12).Ball(0.4f * s, 1.07f, 0.36f, 0.042f).In(Deep(main, 0.25f)).Ball(0.375f * s, 0.53f, -0.444f, 0.032f, 0.032f, 0.014f);
        }
        k.In(Pale(main, 0.12f)).Cushion(0, 0.3f, -0.08f, 0.57f, 0.19f, 0.74f).Cushion(0, 0.74f, 0.225f, 0.56f, 0.52f, 0.12f, Lean(6));
        k.In(gold);
        foreach (var (x, y) in ((float, float)[])[(-0.14f, 0.88f), (0.14f, 0.88f), (0, 0.75f), (-0.14f, 0.62f), (0.14f, 0.62f)]) k.Ball(x, y, 0.163f + 0.105f * (y - 0.74f), 0.021f, 0.021f, 0.012f, 0);
        k.Bent(0.017f, 5, new(-0.36f, 1.03f, 0.275f), new(-0.26f, 1.09f, 0.275f), new(0, 1.12f, 0.275f), new(0.26f, 1.09f, 0.275f), new(0.36f, 1.03f, 0.275f));
    }
}
