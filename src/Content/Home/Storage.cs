using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// Where things are kept.
static class Storage
{
    static readonly Color[] spines = [Coral, Teal, Sun, Lilac, Mint, Pink, Sky, Cream];
    static readonly float[] spineWidths = [0.07f, 0.09f, 0.06f, 0.08f, 0.075f], spineHeights = [0.27f, 0.23f, 0.3f, 0.25f, 0.28f];        // metres

    public static void Bookshelf(Carpenter k, Color main)
    {
        float wide = k.Wide, deep = k.Deep;
        ReadOnlySpan<float> ends = [0.4f, 0.1f, 0.4f, -0.02f];             // where the books of a shelf stop, from below
        k.In(Deep(main, 0.3f)).Box(0, 0, 0.03f, 0.86f, 0.07f, deep * 2 - 0.08f, 0).In(Pale(Deep(main, 0.25f), 0.15f)).Box(0, 0.06f, deep - 0.015f, 0.84f, 1.54f, 0.02f, 0);
        foreach (float s in Sides) k.In(main).Box((wide - 0.03f) * s, 0, 0.02f, 0.06f, 1.62f, deep * 2 - 0.04f, 0.014f);
        k.Box(0, 1.6f, 0.01f, wide * 2, 0.06f, deep * 2 - 0.02f, 0.02f);
        for (int shelf = 0; shelf < 4; shelf++)
        {
            float y = 0.06f + 0.38f * shelf, x = -0.4f;
            k.In(main).Box(0, y, 0.02f, 0.84f, 0.035f, deep * 2 - 0.06f, 0.008f);
            for (int i = 0; ; i++)
            {
                float thick = spineWidths[(i + 2 * shelf) % 5], high = spineHeights[(shelf + 3 * i) % 5];
                if (x + thick > ends[shelf]) break;
                Spine(k, spines[(3 * shelf + i) % 8], x + thick / 2, y + 0.035f, thick - 0.006f, high, (shelf + i) % 3 == 0, x + thick + 0.07f > ends[shelf] && shelf % 2 == 1);
                x += thick;
            }
        }
        k.In(Kraft).Post(0.27f, 0.475f, -0.02f, 0.05f, 0.022f, 8, 0.03f).In(Sky).Ball(0.27f, 0.59f, -0.02f, 0.095f, 2).In(Leaf).Ball(0.25f, 0.605f, -0.055f, 0.062f, 0.05f, 0.062f).In(LeafLight).Ball(0.305f, 0.56f, -0.06f, 0.045f, 0.04f, 0.05f);
        k.Put(0.2f, 1.235f, -0.02f, PottedBush(Clay, Beside(main, Coral, Pink)), size: 1.2f);
    }

    /// A book's back with its label; the last one of a loose row leans on the others.
    static void Spine(Carpenter k, Color paint, float x, float foot, float thick, float high, bool labelled, bool leans)
    {
        var turn = leans ? Roll(10) : Quaternion.Identity;
        float shift = leans ? 0.03f : 0;
        k.In(paint).Tilted(x + shift, foot + high / 2 - shift * 0.1f, 0.01f, thick, high, 0.19f, turn, 0);
        if (labelled && !leans) k.In(Beside(paint, Cream, Coral)).Patch(x, foot + high * 0.7f, -0.0865f, thick * 0.62f, 0.05f);
    }

    public static void LowCabinet(Carpenter k, Color main)
    {
        Case(k, main, 0.62f, 0.1f, 0.6f, 1.4f);
        foreach (float s in Sides) k.Door(Pale(main, 0.28f), HomePaints.Gold, 0.47f * s, 0.14f, 0.43f, 0.52f, -0.15f * s);
        for (int i = 0; i < 3; i++) k.Door(Pale(main, 0.28f), HomePaints.Gold, 0, 0.14f + 0.18f * i, 0.47f, 0.16f);
        k.Put(0.38f, 0.75f, 0.02f, FruitBowl).Put(-0.42f, 0.75f, 0.02f, Books(Coral, Sky), yaw: 8).Put(-0.14f, 0.75f, 0.06f, Candle(0.09f)).Put(-0.07f, 0.75f, 0.03f, Candle(0.05f));
    }

    /// Feet, body and a wooden top.
    static void Case(Carpenter k, Color main, float feet, float foot, float high, float wide)
    {
        float deep = k.Deep;
        k.In(Walnut).Legs(feet, 0.12f, foot + 0.02f, 0.03f, 0.02f, 0.025f);
        k.In(main).Box(0, foot, 0.025f, wide, high, deep * 2 - 0.05f, 0.03f).In(Kraft).Box(0, foot + high, 0.015f, wide + 0.04f, 0.05f, deep * 2 - 0.03f, 0.02f);
    }

    public static void Wardrobe(Carpenter k, Color main)
    {
        float face = k.Face;
        var wood = Pale(Kraft, 0.1f);
        var door = Pale(main, 0.3f);
        foreach (float a in Sides) foreach (float b in Sides) k.In(Walnut).Ball(0.38f * a, 0.036f, 0.025f + 0.13f * b, 0.05f, 0.04f, 0.045f);
        k.In(main).Box(0, 0.06f, 0.025f, 0.9f, 1.72f, k.Deep * 2 - 0.05f, 0.04f).In(wood).Box(0, 1.77f, 0.015f, 0.94f, 0.08f, k.Deep * 2 - 0.03f, 0.03f);
        foreach (float s in Sides)
        {
            k.In(door).Box(0.215f * s, 0.42f, face - 0.007f, 0.41f, 1.31f, 0.018f, 0.01f).In(Deep(main, 0.07f)).Box(0.215f * s, 0.5f, face - 0.016f, 0.29f, 0.5f, 0.006f, 0).Arch(0.215f * s, 1.08f, 0.145f, 1.52f, face - 0.012f, face - 0.019f, 0.11f, 8);
            k.In(HomePaints.Gold).Rod(0.04f * s, 0.95f, face - 0.038f, 0.04f * s, 1.2f, face - 0.038f, 0.015f);
            k.In(Beside(main, White, Coral)).Heart(0.215f * s, 0.75f, face - 0.019f, face - 0.022f, 0.12f);
        }
        k.Door(door, HomePaints.Gold, 0, 0.1f, 0.84f, 0.28f, -0.22f).In(HomePaints.Gold).Ball(0.22f, 0.24f, face - 0.028f, 0.023f, 0.023f, 0.018f);
        k.In(Beside(main, Coral, Sun)).Bent(0.007f, 4, new(0.04f, 1.14f, face - 0.05f), new(0.05f, 1.06f, face - 0.055f), new(0.045f, 1.02f, face - 0.05f)).Heart(0.045f, 0.985f, face - 0.044f, face - 0.056f, 0.08f);
    }

    public static void Dresser(Carpenter k, Color main)
    {
        Case(k, main, 0.37f, 0.1f, 0.76f, 0.9f);
        for (int i = 0; i < 3; i++)
        {
            float y = 0.14f + 0.235f * i;
            k.Door(Pale(main, 0.28f), Kraft, 0, y, 0.82f, 0.21f, -0.21f).In(Kraft).Ball(0.21f, y + 0.105f, k.Face - 0.028f, 0.023f, 0.023f, 0.018f);
        }
        var box = Beside(main, Pink, Teal);
        k.In(box).Box(0.21f, 0.91f, 0.03f, 0.21f, 0.07f, 0.15f, 0.014f).In(Pale(box, 0.3f)).Box(0.21f, 0.98f, 0.03f, 0.22f, 0.035f, 0.16f, 0.015f).In(HomePaints.Gold).Ball(0.21f, 0.985f, -0.05f, 0.016f);
        k.In(Pale(Lilac, 0.2f)).Turned(-0.24f, 0.91f, 0.03f, 10, 0.04f, 0, 0.052f, 0.05f, 0.02f, 0.09f, 0.02f, 0.11f, 0, 0.11f).In(HomePaints.Gold).Ball(-0.24f, 1.035f, 0.03f, 0.023f);
        k.In(Pale(Sky, 0.2f)).Turned(-0.13f, 0.91f, 0, 10, 0.03f, 0, 0.032f, 0.06f, 0.012f, 0.07f, 0, 0.07f).In(Coral).Post(-0.13f, 0.98f, 0, 0.015f, 0.03f, 8);
    }

    public static void Nightstand(Carpenter k, Color main)
    {
        float face = k.Face;
        k.In(Walnut).Legs(0.15f, 0.12f, 0.14f, 0.028f, 0.02f, 0.02f).In(main).Box(0, 0.12f, 0.025f, 0.42f, 0.36f, k.Deep * 2 - 0.05f, 0.03f).In(Kraft).Box(0, 0.48f, 0.015f, 0.44f, 0.04f, k.Deep * 2 - 0.03f, 0.015f);
        k.Door(Pale(main, 0.28f), Kraft, 0, 0.31f, 0.36f, 0.14f);
        k.In(Deep(main, 0.5f)).Patch(0, 0.22f, face - 0.001f, 0.36f, 0.14f).In(Coral).Box(0.01f, 0.155f, face - 0.002f, 0.27f, 0.04f, 0.014f, 0.004f).In(Sky).Box(-0.02f, 0.195f, face - 0.002f, 0.23f, 0.034f, 0.014f, 0.004f).In(Cream).Patch(0.05f, 0.175f, face - 0.0095f, 0.08f, 0.018f);
        k.Put(0.02f, 0.52f, 0.03f, clock => AlarmClock(clock, Beside(main, Coral, Teal)), yaw: 8);
    }

    /// It smiles in place of hands, which would always tell the same hour.
    static void AlarmClock(Carpenter k, Color paint)
    {
        foreach (float s in Sides) k.In(paint).Rod(0.03f * s, 0.05f, 0, 0.048f * s, 0.006f, 0, 0.012f, 5).In(Sun).Turned(0.044f * s, 0.136f, 0, 8, 0.03f, 0, 0.022f, 0.018f, 0, 0.026f);
        k.In(paint).Rod(0, 0.08f, 0.03f, 0, 0.08f, -0.028f, 0.064f, 14).In(Cream).Plate(0, 0.08f, -0.028f, -0.031f, 0.05f);
        foreach (float s in Sides) k.In(Dark).Ball(0.019f * s, 0.088f, -0.031f, 0.0065f, 0.009f, 0.003f).In(Coral).Ball(0.031f * s, 0.074f, -0.031f, 0.007f, 0.005f, 0.002f);
        k.In(Dark).Bent(0.0026f, 4, new(-0.013f, 0.071f, -0.0325f), new(0, 0.063f, -0.0325f), new(0.013f, 0.071f, -0.0325f));
        k.In(Sun).Bent(0.006f, 4, new(-0.028f, 0.155f, 0), new(-0.018f, 0.176f, 0), new(0.018f, 0.176f, 0), new(0.028f, 0.155f, 0));
    }

    public static void ShoeRack(Carpenter k, Color main)
    {
        Color[] pairs = [Coral, Sky, Sun, Mint];
        foreach (float a in Sides) foreach (float b in Sides) k.In(Kraft).Post(0.43f * a, 0, 0.17f * b, 0.023f, 0.56f, 6);
        for (int shelf = 0; shelf < 2; shelf++)
        {
            float y = 0.1f + 0.22f * shelf;
            foreach (float z in (float[])[-0.13f, 0, 0.13f]) k.In(Pale(Kraft, 0.12f)).Box(0, y, z, 0.86f, 0.024f, 0.1f, 0);
            for (int i = 0; i < 2; i++) foreach (float s in Sides) k.Put(0.43f * i - 0.215f + 0.052f * s, y + 0.025f, 0, Shoe(pairs[shelf * 2 + i]), yaw: shelf + i == 1 ? 7 * s : -3 * s);
        }
        k.In(main).Box(0, 0.525f, 0, 0.93f, 0.055f, 0.43f, 0.022f).In(Kraft).Box(0, 0.515f, 0, 0.92f, 0.03f, 0.42f, 0.01f);
        var boot = Accent(main);
        foreach (float s in Sides)
        {
            float x = 0.23f + 0.052f * s;
            k.In(boot).Turned(x, 0.58f, 0.04f, 8, 0.038f, 0, 0.036f, 0.06f, 0.043f, 0.15f, 0.034f, 0.15f, 0.033f, 0.12f).Ball(x, 0.608f, -0.02f, 0.038f, 0.03f, 0.062f).In(Cream).Turned(x, 0.58f, 0.04f, 8, 0.0425f, 0.12f, 0.0445f, 0.15f);
        }
        k.In(Pale(Kraft, 0.35f)).Turned(-0.24f, 0.58f, 0, 12, 0.09f, 0, 0.12f, 0.05f, 0.11f, 0.05f, 0.1f, 0.025f, 0, 0.025f).In(Steel).Ball(-0.25f, 0.61f, 0, 0.025f, 0.01f, 0.025f);
    }

    public static void ToyChest(Carpenter k, Color main)
    {
        var strap = Beside(main, Sun, Cream);
        var ball = Beside(main, Coral, Sky);
        k.In(Walnut).Legs(0.36f, 0.13f, 0.06f, 0.036f).In(main).Box(0, 0.04f, 0.01f, 0.9f, 0.32f, 0.4f, 0.03f).In(Deep(main, 0.18f)).Box(0, 0.36f, 0, 0.94f, 0.1f, 0.44f, 0.045f);
        foreach (float s in Sides) k.In(strap).Box(0.31f * s, 0.05f, -0.195f, 0.07f, 0.3f, 0.014f, 0).Box(0.31f * s, 0.37f, -0.216f, 0.07f, 0.08f, 0.012f, 0).Box(0.31f * s, 0.452f, 0, 0.07f, 0.012f, 0.36f, 0);
        k.In(HomePaints.Gold).Box(0, 0.32f, -0.212f, 0.09f, 0.09f, 0.03f, 0.008f).In(Cream).Plate(0, 0.2f, -0.19f, -0.2f, 0.082f, 16).In(Coral).Heart(0, 0.203f, -0.2f, -0.206f, 0.1f);
        k.In(ball).Ball(-0.29f, 0.55f, 0, 0.092f, 2).In(Cream).Ball(-0.29f, 0.55f, 0, 0.0955f, 0.024f, 0.0955f, 2);
        k.In(Sky).Box(-0.05f, 0.46f, 0.02f, 0.12f, 0.12f, 0.12f, 0.012f).In(Cream).Heart(-0.05f, 0.52f, -0.04f, -0.043f, 0.07f).In(Sun).Tilted(-0.03f, 0.635f, 0.02f, 0.105f, 0.105f, 0.105f, Yaw(22), 0.012f);
        k.Put(0.26f, 0.462f, 0.04f, Teddy, yaw: 14);
    }

    /// Sunday's film: hills, clouds and a boat.
    public static void Television(Carpenter k, Color main)
    {
        float face = k.Face;
        k.In(Walnut).Legs(0.58f, 0.11f, 0.14f, 0.028f, 0.05f, 0.02f).In(main).Box(0, 0.12f, 0.025f, 1.4f, 0.32f, k.Deep * 2 - 0.05f, 0.03f).In(Kraft).Box(0, 0.44f, 0.015f, 1.44f, 0.04f, k.Deep * 2 - 0.03f, 0.015f);
        foreach (float s in Sides) k.Door(Pale(main, 0.28f), HomePaints.Gold, 0.46f * s, 0.16f, 0.43f, 0.24f, -0.15f * s);
        k.In(Deep(main, 0.5f)).Patch(0, 0.28f, face - 0.001f, 0.44f, 0.24f).In(White).Box(0, 0.17f, face - 0.004f, 0.28f, 0.055f, 0.014f, 0.005f).In(Coral).Ball(0.1f, 0.197f, face - 0.013f, 0.01f, 0).In(Mint).Ball(0.07f, 0.197f, face - 0.013f, 0.01f, 0);
        foreach (var (x, paint) in ((float, Color)[])[(-0.15f, Sun), (-0.11f, Coral), (-0.07f, Sky)]) k.In(paint).Box(x, 0.235f, face - 0.004f, 0.033f, 0.13f, 0.01f, 0);
        k.In(Slate).Box(0, 0.48f, 0.04f, 0.36f, 0.02f, 0.19f, 0.008f).Box(0, 0.5f, 0.05f, 0.08f, 0.07f, 0.04f, 0).Box(0, 0.55f, 0.045f, 0.96f, 0.55f, 0.055f, 0.025f);
        const float glass = 0.016f;
        k.In(Sky, 0.25f).Patch(0, 0.825f, glass, 0.88f, 0.47f).In(Sun, 0.35f).Plate(0.25f, 0.94f, glass, glass - 0.002f, 0.06f).In(White, 0.3f);
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.26f, 0.92f, 0.045f), (-0.2f, 0.94f, 0.055f), (-0.14f, 0.922f, 0.04f)]) k.Plate(x, y, glass, glass - 0.002f, size, 10);
        k.In(Teal, 0.2f).Patch(0, 0.66f, glass - 0.003f, 0.88f, 0.14f).In(LeafLight, 0.2f).Hill(0.22f, 0.59f, 0.2f, 0.16f, glass - 0.003f, glass - 0.005f).In(Leaf, 0.2f).Hill(-0.2f, 0.59f, 0.23f, 0.11f, glass - 0.005f, glass - 0.007f);
        k.In(White, 0.25f).Cut(glass - 0.003f, glass - 0.005f, -0.05f, 0.72f, 0.02f, 0.72f, -0.02f, 0.82f).In(Coral, 0.2f).Cut(glass - 0.003f, glass - 0.005f, -0.07f, 0.71f, 0.05f, 0.71f, 0.03f, 0.685f, -0.05f, 0.685f);
        k.Put(0.6f, 0.48f, 0.03f, PottedBush(Clay, Pink), size: 0.9f).In(Dark).Tilted(-0.57f, 0.489f, -0.04f, 0.05f, 0.018f, 0.14f, Yaw(15), 0.005f).In(Coral).Inlay(-0.578f, 0.4985f, -0.08f, 0.014f, 0.014f);
    }
}
