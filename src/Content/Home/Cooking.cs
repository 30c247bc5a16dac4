using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// Where one cooks. Worktops are at 0.9.
static class Cooking
{
    static readonly Color wood = Pale(Kraft, 0.2f), iron = new(0.27f, 0.25f, 0.3f);

    /// Plinth, body and worktop.
    static void Counter(Carpenter k, Color main) => k
        .In(Deep(main, 0.45f)).Box(0, 0, 0.045f, k.Wide * 2 - 0.04f, 0.09f, k.Deep * 2 - 0.1f, 0).In(main).Box(0, 0.08f, 0.025f, k.Wide * 2, 0.76f, k.Deep * 2 - 0.05f, 0.025f)
        .In(wood).Box(0, 0.84f, 0, k.Wide * 2 + 0.02f, 0.06f, k.Deep * 2, 0.018f);

    static Carpenter Handle(this Carpenter k, float x, float y, float half, float face) => k.In(HomePaints.Gold).Across(x, y, face - 0.034f, half, 0.013f).Across(x, y, face - 0.026f, half * 0.9f, 0.009f, 4);

    static void Towel(Carpenter k, Color main, float x, float top, float z)
    {
        var cloth = Beside(main, Coral, Sun);
        k.In(cloth).Box(x, top - 0.25f, z, 0.17f, 0.255f, 0.018f, 0.006f).In(Cream).Patch(x, top - 0.2f, z - 0.0095f, 0.17f, 0.035f).Patch(x, top - 0.155f, z - 0.0095f, 0.17f, 0.012f);
    }

    public static void Sink(Carpenter k, Color main)
    {
        float face = k.Face;
        Counter(k, main);
        foreach (float s in Sides) k.In(Pale(main, 0.28f)).Box(0.225f * s, 0.13f, face - 0.007f, 0.43f, 0.67f, 0.018f, 0.01f).In(HomePaints.Gold).Rod(0.06f * s, 0.5f, face - 0.034f, 0.06f * s, 0.7f, face - 0.034f, 0.014f);
        k.In(White).Box(-0.12f, 0.9f, -0.02f, 0.5f, 0.02f, 0.34f, 0.009f).In(Steel).Inlay(-0.12f, 0.9205f, -0.02f, 0.42f, 0.26f).In(Pale(Steel, 0.4f)).Inlay(-0.12f, 0.921f, -0.005f, 0.36f, 0.18f).In(Slate).Slab(-0.12f, 0.9205f, -0.005f, 0.024f, 0.002f, 0.024f, 8);
        k.In(HomePaints.Gold).Bent(0.018f, 7, new(-0.12f, 0.9f, 0.17f), new(-0.12f, 1.08f, 0.17f), new(-0.12f, 1.15f, 0.145f), new(-0.12f, 1.175f, 0.085f), new(-0.12f, 1.15f, 0.03f), new(-0.12f, 1.07f, 0.015f)).Turned(-0.12f, 0.9f, 0.17f, 10, 0.034f, 0, 0.034f, 0.014f, 0.018f, 0.026f);
        foreach (float s in Sides) k.In(HomePaints.Gold).Post(-0.12f + 0.09f * s, 0.9f, 0.17f, 0.014f, 0.03f, 6).In(s < 0 ? Coral : Sky).Ball(-0.12f + 0.09f * s, 0.94f, 0.17f, 0.03f, 0.02f, 0.03f);
        k.In(Lilac).Turned(0.33f, 0.9f, 0.1f, 10, 0.038f, 0, 0.043f, 0.02f, 0.043f, 0.08f, 0.016f, 0.115f, 0.016f, 0.14f, 0, 0.14f).In(White).Post(0.33f, 1.04f, 0.1f, 0.009f, 0.04f, 5).Box(0.33f, 1.075f, 0.085f, 0.022f, 0.014f, 0.055f, 0);
        k.In(Sun).Box(0.3f, 0.9f, -0.08f, 0.11f, 0.035f, 0.07f, 0.01f).In(Leaf).Box(0.3f, 0.935f, -0.08f, 0.11f, 0.012f, 0.07f, 0);
        k.Handle(0.25f, 0.775f, 0.11f, face);
        Towel(k, main, 0.25f, 0.79f, face - 0.042f);
    }

    public static void Stove(Carpenter k, Color main)
    {
        float face = k.Face;
        k.In(Deep(main, 0.45f)).Box(0, 0, 0.045f, 0.9f, 0.09f, k.Deep * 2 - 0.1f, 0).In(main).Box(0, 0.08f, 0.025f, 0.94f, 0.8f, k.Deep * 2 - 0.05f, 0.03f).In(Slate).Box(0, 0.88f, 0, 0.95f, 0.03f, 0.43f, 0.01f);
        k.In(Pale(main, 0.25f)).Box(0, 0.13f, face - 0.007f, 0.82f, 0.52f, 0.018f, 0.012f).In(Deep(main, 0.3f)).Box(0, 0.2f, face - 0.017f, 0.6f, 0.33f, 0.008f, 0.003f);
        k.In(new(0.42f, 0.24f, 0.24f), 0.12f).Patch(0, 0.365f, face - 0.0215f, 0.56f, 0.29f).In(new(0.66f, 0.34f, 0.24f), 0.5f).Plate(0, 0.36f, face - 0.0215f, face - 0.0222f, 0.25f, 0.125f, 18).In(new(0.86f, 0.5f, 0.28f), 0.6f).Plate(0, 0.35f, face - 0.0222f, face - 0.0229f, 0.18f, 0.085f, 16);
        k.In(Bread, 0.35f).Hill(0, 0.288f, 0.15f, 0.11f, face - 0.022f, face - 0.028f).In(Pale(Bread, 0.5f), 0.3f);
        for (int i = -1; i <= 1; i++) k.Patch(0.055f * i, 0.345f - 0.012f * i * i, face - 0.0285f, 0.012f, 0.045f, 24);
        k.In(Steel).Box(0, 0.278f, face - 0.027f, 0.52f, 0.012f, 0.01f, 0).Across(0, 0.595f, face - 0.042f, 0.32f, 0.017f);
        k.In(Deep(main, 0.2f)).Box(0, 0.7f, face - 0.007f, 0.9f, 0.14f, 0.018f, 0.006f);
        foreach (float x in (float[])[-0.32f, -0.16f, 0.16f, 0.32f]) k.In(Cream).Plate(x, 0.77f, face - 0.015f, face - 0.034f, 0.036f, 12).In(Coral).Patch(x, 0.782f, face - 0.0345f, 0.01f, 0.024f);
        k.In(iron).Box(0, 0.725f, face - 0.014f, 0.15f, 0.09f, 0.008f, 0.003f).In(Mint, 0.8f).Patch(-0.03f, 0.77f, face - 0.0185f, 0.03f, 0.04f).Patch(0.03f, 0.77f, face - 0.0185f, 0.03f, 0.04f);
        foreach (float a in Sides) foreach (float b in Sides) k.In(iron).Post(0.22f * a, 0.91f, 0.095f * b, b > 0 ? 0.092f : 0.08f, 0.008f, 12).In(Steel).Post(0.22f * a, 0.918f, 0.095f * b, 0.036f, 0.004f, 8);
        k.Put(-0.22f, 0.918f, 0.08f, tea => Teapots(tea, Beside(main, Coral, Teal)), yaw: 12);
        k.In(iron).Turned(0.22f, 0.918f, -0.075f, 14, 0.085f, 0, 0.108f, 0.034f, 0.1f, 0.034f, 0.088f, 0.01f, 0, 0.01f).In(White).Slab(0.21f, 0.928f, -0.075f, 0.062f, 0.008f, 0.053f, 9).In(Sun).Ball(0.2f, 0.938f, -0.07f, 0.026f, 0.014f, 0.026f).In(Walnut).Rod(0.315f, 0.945f, -0.1f, 0.44f, 0.965f, -0.15f, 0.016f);
    }

    /// As they stand on every stove: the small pot steeps on the big one.
    static void Teapots(Carpenter k, Color paint)
    {
        k.In(paint).Turned(0, 0, 0, 14, 0.085f, 0, 0.102f, 0.025f, 0.094f, 0.07f, 0.062f, 0.1f).Bent(0.014f, 5, new(-0.09f, 0.035f, 0), new(-0.118f, 0.05f, 0), new(-0.14f, 0.092f, 0));
        k.In(Pale(paint, 0.35f)).Turned(0, 0.1f, 0, 12, 0.05f, 0, 0.066f, 0.02f, 0.054f, 0.05f, 0.02f, 0.062f, 0, 0.062f).Bent(0.009f, 5, new(-0.055f, 0.12f, 0), new(-0.078f, 0.13f, 0), new(-0.088f, 0.155f, 0)).In(Cream).Ball(0, 0.168f, 0, 0.017f);
        k.In(Dark).Bent(0.011f, 5, new(0.085f, 0.08f, 0), new(0.135f, 0.082f, 0), new(0.135f, 0.04f, 0), new(0.098f, 0.022f, 0)).Bent(0.009f, 5, new(0.055f, 0.145f, 0), new(0.09f, 0.146f, 0), new(0.088f, 0.115f, 0));
    }

    public static void Fridge(Carpenter k, Color main)
    {
        float face = 0.09f - k.Deep, door = face - 0.0305f;
        foreach (float a in Sides) k.In(Slate).Post(0.36f * a, 0, -0.055f, 0.032f, 0.06f, 8);
        k.In(main).Box(0, 0.05f, 0.045f, 0.9f, 1.68f, k.Deep * 2 - 0.09f, 0.08f).In(Pale(main, 0.14f)).Box(0, 0.09f, face - 0.01f, 0.87f, 1.02f, 0.04f, 0.03f).Box(0, 1.14f, face - 0.01f, 0.87f, 0.55f, 0.04f, 0.03f);
        foreach (var (low, high) in ((float, float)[])[(0.7f, 1.02f), (1.22f, 1.5f)]) k.In(Cream).Bent(0.022f, 7, new(0.33f, low, door), new(0.33f, low + 0.03f, door - 0.035f), new(0.33f, high - 0.03f, door - 0.035f), new(0.33f, high, door));
        k.In(HomePaints.Gold).Patch(-0.25f, 1.58f, door, 0.2f, 0.03f).In(Beside(main, Coral, Sun)).Heart(-0.28f, 0.9f, door, door - 0.01f, 0.1f).In(Sun).Plate(0.04f, 0.99f, door, door - 0.008f, 0.035f, 10).In(Sky).Plate(0.13f, 0.95f, door, door - 0.008f, 0.026f, 10);
        k.In(White).Patch(-0.08f, 0.7f, door - 0.002f, 0.24f, 0.26f, 5);                                                                    // a child's picture of the shop
        k.In(Pale(Sky, 0.2f)).Patch(-0.084f, 0.735f, door - 0.003f, 0.2f, 0.15f, 5).In(Leaf).Patch(-0.076f, 0.635f, door - 0.0035f, 0.2f, 0.055f, 5).In(Coral).Patch(-0.09f, 0.69f, door - 0.004f, 0.09f, 0.07f, 5)
            .Cut(door - 0.003f, door - 0.0045f, -0.155f, 0.722f, -0.033f, 0.732f, -0.1f, 0.782f).In(Sun).Plate(-0.02f, 0.78f, door - 0.003f, door - 0.0045f, 0.022f, 10).In(Coral).Ball(-0.09f, 0.82f, door - 0.006f, 0.018f, 0);
        k.In(White).Patch(-0.2f, 1.36f, door - 0.002f, 0.14f, 0.15f, -4).In(Sky);
        for (int i = 0; i < 3; i++) k.Patch(-0.2f, 1.33f + 0.032f * i, door - 0.003f, 0.1f, 0.009f, -4);
        k.In(Sun).Ball(-0.195f, 1.43f, door - 0.006f, 0.017f, 0);
    }

    public static void Island(Carpenter k, Color main)
    {
        const float face = -0.38f;
        k.In(Deep(main, 0.45f)).Box(0, 0, 0, 1.26f, 0.09f, 0.7f, 0).In(main).Box(0, 0.08f, 0, 1.32f, 0.76f, 0.76f, 0.03f).In(Pale(Kraft, 0.1f)).Box(0, 0.84f, 0, 1.44f, 0.07f, 0.94f, 0.028f);
        for (int i = -1; i <= 1; i++) k.Door(Pale(main, 0.28f), HomePaints.Gold, 0.42f * i, 0.62f, 0.39f, 0.17f, face: face).Door(Pale(main, 0.28f), HomePaints.Gold, 0.42f * i, 0.13f, 0.39f, 0.46f, -0.13f * i, i == 0 ? 0.86f : 0.8f, face);
        var cloth = Beside(main, Coral, Sun);
        k.In(HomePaints.Gold).Rod(0.7f, 0.68f, -0.2f, 0.7f, 0.68f, 0.2f, 0.011f).In(cloth).Box(0.7f, 0.43f, 0, 0.02f, 0.26f, 0.22f, 0.006f).In(Cream).Box(0.7f, 0.48f, 0, 0.0215f, 0.035f, 0.22f, 0);
        k.In(Walnut).Box(-0.4f, 0.91f, -0.16f, 0.42f, 0.024f, 0.28f, 0.008f).Put(-0.44f, 0.934f, -0.16f, Loaf, yaw: 8).In(Steel).Tilted(-0.26f, 0.938f, -0.235f, 0.15f, 0.004f, 0.028f, Yaw(-10), 0).In(Dark).Tilted(-0.155f, 0.94f, -0.215f, 0.08f, 0.014f, 0.022f, Yaw(-10), 0);
        k.Put(0.38f, 0.91f, 0.04f, FruitBowl, size: 1.1f);
        k.In(Beside(main, Teal, Coral)).Turned(-0.02f, 0.91f, 0.26f, 12, 0.052f, 0, 0.066f, 0.06f, 0.06f, 0.13f, 0.05f, 0.13f, 0.048f, 0.1f);
        k.In(Kraft).Rod(-0.03f, 0.96f, 0.26f, -0.06f, 1.12f, 0.27f, 0.009f, 5).Ball(-0.064f, 1.135f, 0.27f, 0.024f, 0.032f, 0.01f).Rod(0, 0.96f, 0.26f, 0.03f, 1.11f, 0.25f, 0.009f, 5).Ball(0.034f, 1.13f, 0.25f, 0.024f, 0.032f, 0.01f);
    }

    static void Loaf(Carpenter k)
    {
        k.In(Bread).Ball(0, 0.05f, 0, 0.135f, 0.066f, 0.08f, 2).In(Pale(Bread, 0.45f));
        for (int i = -1; i <= 1; i++) k.Tilted(0.065f * i, 0.113f - 0.014f * i * i, 0, 0.014f, 0.012f, 0.1f, Yaw(26), 0);
        k.In(Bread).Rod(0.185f, 0.045f, 0, 0.2f, 0.042f, 0, 0.056f, 10).In(Pale(Bread, 0.65f)).Rod(0.184f, 0.045f, 0, 0.201f, 0.042f, 0, 0.048f, 10);
    }

    public static void DishRack(Carpenter k, Color main)
    {
        Counter(k, main);
        for (int i = 0; i < 3; i++) k.In(Pale(main, 0.28f)).Box(0, 0.12f + 0.235f * i, k.Face - 0.007f, 0.85f, 0.21f, 0.018f, 0.01f).Handle(0, 0.26f + 0.235f * i, 0.15f, k.Face);
        k.In(Walnut).Box(-0.12f, 0.9f, 0.03f, 0.6f, 0.025f, 0.34f, 0.008f);
        foreach (float z in (float[])[-0.11f, 0.17f]) k.Bent(0.011f, 5, new(-0.4f, 0.92f, z), new(-0.4f, 0.99f, z), new(0.16f, 0.99f, z), new(0.16f, 0.92f, z));
        Color[] plates = [Sky, Coral, Mint, Sun];
        for (int i = 0; i < 4; i++)
        {
            float x = 0.115f * i - 0.3f, z = 0.13f - 0.045f * i;
            k.In(plates[i]).Plate(x, 1.025f, z, z - 0.012f, 0.1f, 16).In(Cream).Plate(x, 1.025f, z - 0.012f, z - 0.015f, 0.078f, 14).In(plates[i]).Heart(x, 1.028f, z - 0.015f, z - 0.0165f, 0.062f);
        }
        k.Put(0.33f, 0.9f, 0.1f, Mug(Coral), yaw: 20, size: 1.2f).In(Pale(Sky, 0.4f)).Turned(0.3f, 0.9f, -0.08f, 10, 0.028f, 0, 0.036f, 0.1f, 0.03f, 0.1f, 0.027f, 0.02f).Turned(0.4f, 0.9f, -0.04f, 10, 0.028f, 0, 0.036f, 0.1f, 0.03f, 0.1f, 0.027f, 0.02f);
    }

    public static void Cart(Carpenter k, Color main)
    {
        foreach (float a in Sides) foreach (float b in Sides)
        {
            float x = 0.4f * a, z = 0.16f * b;
            k.In(Walnut).Post(x, 0.09f, z, 0.018f, 0.74f, 6).In(Dark).Rod(x, 0.05f, z - 0.014f, x, 0.05f, z + 0.014f, 0.05f, 12).In(Cream).Plate(x, 0.05f, z - 0.014f, z - 0.018f, 0.022f, 8);
        }
        foreach (float foot in (float[])[0.2f, 0.72f])
        {
            k.In(main).Box(0, foot, 0, 0.88f, 0.03f, 0.4f, 0.012f).In(Pale(main, 0.35f));
            foreach (float s in Sides) k.Box(0, foot + 0.028f, 0.19f * s, 0.88f, 0.035f, 0.02f, 0).Box(0.43f * s, foot + 0.028f, 0, 0.02f, 0.035f, 0.36f, 0);
        }
        k.In(Walnut).Bent(0.018f, 6, new(0.4f, 0.81f, -0.16f), new(0.44f, 0.9f, -0.16f), new(0.44f, 0.9f, 0.16f), new(0.4f, 0.81f, 0.16f));
        k.Put(-0.26f, 0.75f, 0.02f, jug => Jug(jug, Sky), yaw: 20);
        foreach (var (x, z) in ((float, float)[])[(-0.05f, -0.08f), (0.05f, 0.06f)])
            k.In(Orange).Turned(x, 0.75f, z, 10, 0.026f, 0, 0.033f, 0.07f, 0, 0.07f).In(Glass).Turned(x, 0.75f, z, 10, 0.0335f, 0.07f, 0.036f, 0.095f, 0.031f, 0.095f, 0.03f, 0.07f).In(Coral).Rod(x, 0.81f, z, x + 0.025f, 0.9f, z - 0.01f, 0.005f, 4);
        k.In(Cream).Turned(0.26f, 0.75f, 0, 12, 0.045f, 0, 0.09f, 0.05f, 0.083f, 0.053f, 0.05f, 0.02f).In(Sun).Ball(0.235f, 0.81f, 0, 0.04f, 0.033f, 0.033f).Ball(0.29f, 0.805f, 0.025f, 0.036f, 0.03f, 0.03f).In(Lime).Ball(0.262f, 0.838f, -0.02f, 0.034f, 0.03f, 0.03f);
        foreach (var (x, paint) in ((float, Color)[])[(-0.3f, Mint), (-0.17f, Coral)]) k.In(Beside(main, paint, Sun)).Banded(x, 0.23f, 0, 10, Cream, 1, 2, 0.045f, 0, 0.046f, 0.045f, 0.047f, 0.11f, 0.047f, 0.14f, 0.018f, 0.2f, 0.018f, 0.25f).In(Cream).Post(x, 0.478f, 0, 0.022f, 0.022f, 8);
        k.Put(0.17f, 0.23f, 0, Folded(White, main, 0.26f, 0.26f));
    }

    static void Jug(Carpenter k, Color paint) => k
        .In(paint).Banded(0, 0, 0, 12, White, 1, 2, 0.05f, 0, 0.07f, 0.055f, 0.067f, 0.08f, 0.062f, 0.12f, 0.042f, 0.16f, 0.05f, 0.185f, 0.04f, 0.185f, 0.038f, 0.15f).Bent(0.01f, 5, new(0.045f, 0.165f, 0), new(0.095f, 0.15f, 0), new(0.1f, 0.1f, 0), new(0.066f, 0.06f, 0));
}
