using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// What wants water.
static class PlantPieces
{
    static readonly Color dark = Color.Lerp(Leaf, LeafDeep, 0.6f);

    static Vector3 Round(float degrees, float radius = 1, float y = 0)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos * radius, y, sin * radius);
    }

    /// A rosette below and blades that stand up.
    public static void Potted(Carpenter k, Color main)
    {
        k.Put(0, 0, 0, Pot(main, 0.135f, 0.2f, 16, Pale(main, 0.45f)));
        for (int i = 0; i < 7; i++) k.In(i % 2 == 0 ? Leaf : dark).Leaf(Round(i * 51.4f + 15, 0.03f, 0.18f), Round(i * 51.4f + 15, 0.8f, 0.95f), Vector3.UnitY, 0.27f, 0.14f, 0.06f, 4);
        for (int i = 0; i < 5; i++) k.In(i % 2 == 0 ? LeafLight : Leaf).Leaf(new(0, 0.18f, 0), Round(i * 72 + 50, 0.26f, 1), Vector3.UnitY, 0.36f + 0.05f * (i % 2), 0.12f, 0.01f, 4);
    }

    /// Broad leaves, each with its slits.
    public static void Monstera(Carpenter k, Color main)
    {
        k.Put(0, 0, 0, Pot(main, 0.19f, 0.34f, 16, Pale(main, 0.45f)));
        foreach (var (way, size, top) in ((Vector3, float, float)[])[(new(-0.9f, 0.7f, -0.5f), 0.17f, 0.74f), (new(0.85f, 0.8f, -0.55f), 0.17f, 0.82f), (new(-0.15f, 1, -0.9f), 0.19f, 0.92f), (new(0.35f, 1.2f, 0.2f), 0.17f, 1.1f),
            (new(-0.6f, 1.1f, 0.3f), 0.16f, 1.02f), (new(1, 0.5f, 0.1f), 0.14f, 0.58f), (new(-1, 0.4f, 0), 0.14f, 0.52f), (new(0.3f, 0.5f, -1), 0.14f, 0.6f)])
        {
            Vector3 end = new(0.2f * way.X, top, 0.18f * way.Z);
            k.In(Color.Lerp(Leaf, Lime, 0.4f)).Bent(0.011f, 4, new(0.02f * way.X, 0.3f, 0.02f * way.Z), new(0.08f * way.X, 0.3f + (top - 0.3f) * 0.6f, 0.08f * way.Z), end);
            k.In(size > 0.165f ? Leaf : size > 0.15f ? LeafLight : dark);
            Blade(k, end, new(way.X, 0, MathF.Min(way.Z, 0) - 0.35f), size);
        }
    }

    /// A heart-shaped leaf that hangs from its stalk, slit between the ribs.
    static void Blade(Carpenter k, Vector3 at, Vector3 way, float size)
    {
        var along = Vector3.Normalize(new Vector3(way.X, -0.3f * MathF.Abs(way.X) - 0.4f, way.Z));
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, along));
        var face = Vector3.Cross(along, side);
        ReadOnlySpan<(float Rib, float Next, float Low, float High, float WideLow, float WideHigh)> lobes =
            [(0, 0.31f, -0.36f, 0.18f, 0.62f, 0.98f), (0.31f, 0.64f, 0.23f, 0.64f, 1, 0.92f), (0.64f, 1.02f, 0.7f, 1.08f, 0.9f, 0.62f), (1.02f, 1.62f, 1.13f, 1.62f, 0.58f, 0)];
        foreach (float s in Sides) foreach (var lobe in lobes)
        {
            Vector3 a = Point(lobe.Rib, 0), b = Point(lobe.Low, lobe.WideLow * s), c = Point(lobe.High, lobe.WideHigh * s), d = Point(lobe.Next, 0);
            k.TwoSided(face, a, b, c, d);
        }

        // the leaf is a little hollow along its middle rib, and its tip droops
        Vector3 Point(float along0, float wide) => at + along * (size * along0) + side * (size * wide) + face * (size * (0.22f * MathF.Abs(wide) - 0.12f * along0 * along0));
    }

    public static void Cacti(Carpenter k, Color main)
    {
        Color[] pots = k.Tint == "Bright" ? [Coral, Sun, Mint] : [main, Pale(main, 0.4f), main];
        k.In(Kraft).Box(0, 0, 0, 0.93f, 0.03f, 0.3f, 0.01f);
        for (int i = 0; i < 3; i++) k.Put(0.3f * (i - 1), 0.03f, 0, Pot(pots[i], 0.1f, 0.14f, 12));
        k.In(Cactus).Turned(-0.3f, 0.15f, 0, 8, 0.05f, 0, 0.066f, 0.06f, 0.066f, 0.2f, 0.045f, 0.275f, 0, 0.305f);
        k.Bent(0.024f, 6, new(-0.25f, 0.25f, 0), new(-0.2f, 0.26f, 0), new(-0.185f, 0.3f, 0), new(-0.185f, 0.36f, 0)).Ball(-0.185f, 0.365f, 0, 0.025f).Bent(0.022f, 6, new(-0.35f, 0.3f, 0), new(-0.395f, 0.31f, 0), new(-0.41f, 0.345f, 0), new(-0.41f, 0.39f, 0)).Ball(-0.41f, 0.395f, 0, 0.023f);
        k.In(Pink).Ball(-0.3f, 0.465f, 0, 0.034f, 0.022f, 0.034f);
        k.In(Color.Lerp(Cactus, LeafLight, 0.5f)).Ball(0, 0.245f, 0, 0.1f, 0.088f, 0.1f, 2).In(Sun).Ball(0, 0.335f, 0, 0.038f, 0.022f, 0.038f).In(Cream);
        for (int i = 0; i < 8; i++) k.Ball(0.088f * MathF.Cos(i * 0.785f + 0.3f), i % 2 == 0 ? 0.285f : 0.25f, 0.092f * MathF.Sin(i * 0.785f + 0.3f), 0.009f, 0);
        k.In(Color.Lerp(Cactus, LeafDeep, 0.35f)).Ball(0.3f, 0.255f, 0, 0.072f, 0.1f, 0.034f, 2).Ball(0.355f, 0.39f, 0, 0.046f, 0.062f, 0.028f).Ball(0.25f, 0.375f, 0, 0.038f, 0.05f, 0.026f).In(Coral).Ball(0.365f, 0.455f, 0, 0.022f).Ball(0.24f, 0.43f, 0, 0.019f).Ball(0.31f, 0.36f, -0.01f, 0.016f);
    }

    public static void Hanging(Carpenter k, Color main)
    {
        k.In(Kraft).Plate(0, 0.3f, 0, -0.014f, 0.046f, 12).Bent(0.013f, 5, new(0, 0.3f, -0.01f), new(0, 0.31f, -0.075f), new(0, 0.295f, -0.09f)).In(Cream);
        foreach (float s in Sides) k.Rod(0, 0.3f, -0.075f, 0.13f * s, 0.05f, -0.07f, 0.005f, 4);
        k.Rod(0, 0.3f, -0.075f, 0, 0.05f, -0.1f, 0.005f, 4);
        k.In(main).HalfCone(0, -0.1f, 0.085f, 0.14f, 0.15f, 0.7f).In(Pale(main, 0.35f)).HalfCone(0, 0.03f, 0.148f, 0.15f, 0.03f, 0.7f);
        k.In(dark).Ball(-0.08f, 0.075f, -0.056f, 0.075f, 0.05f, 0.045f, 1, 0.2f).Ball(0.08f, 0.075f, -0.056f, 0.075f, 0.05f, 0.045f, 1, 0.2f).In(Leaf).Ball(0, 0.09f, -0.058f, 0.1f, 0.07f, 0.05f, 2, 0.2f);
        ReadOnlySpan<float> lengths = [0.24f, 0.36f, 0.3f, 0.18f];
        for (int vine = 0; vine < 4; vine++)
        {
            Vector3 from = new(-0.126f + 0.084f * vine, 0.065f, -0.1f), to = from + new Vector3(vine % 2 == 0 ? -0.018f : 0.018f, -lengths[vine], 0);
            k.In(dark).Rod(from, to, 0.005f, 3);
            int leaves = (int)(lengths[vine] / 0.06f);
            for (int i = 1; i <= leaves; i++) k.In(i % 2 == 0 ? Leaf : LeafLight).Leaf(Vector3.Lerp(from, to, i / (float)leaves), new((vine + i) % 2 == 0 ? -0.75f : 0.75f, -0.65f, 0), -Vector3.UnitZ, 0.075f, 0.055f, 0.005f, 3);
        }
    }

    /// A round crown on a crooked trunk.
    public static void Ficus(Carpenter k, Color main)
    {
        k.Put(0, 0, 0, Pot(main, 0.155f, 0.26f, 16, Beside(main, Pale(main, 0.45f), Teal)));
        k.In(Bark).Bent(0.024f, 6, new(0.015f, 0.22f, 0), new(0.03f, 0.5f, 0), new(-0.015f, 0.75f, 0.01f), new(0, 1.05f, 0)).Rod(-0.012f, 0.78f, 0.01f, 0.08f, 0.95f, -0.03f, 0.013f, 5);
        k.In(dark).Ball(-0.05f, 1.06f, 0.02f, 0.18f, 0.15f, 0.18f, 2, 0.18f).Ball(0.08f, 1.08f, -0.02f, 0.145f, 0.13f, 0.15f, 2, 0.18f).In(Leaf).Ball(0, 1.22f, 0, 0.215f, 0.2f, 0.21f, 2, 0.16f).In(Color.Lerp(Leaf, LeafLight, 0.6f)).Ball(0.01f, 1.375f, -0.01f, 0.165f, 0.15f, 0.165f, 2, 0.18f);
    }

    public static void Flowers(Carpenter k, Color main)
    {
        var heart = Beside(main, Sun, Coral);
        k.Put(0, 0, 0, Pot(Cream, 0.125f, 0.16f, 16, main));
        foreach (var head in (Vector3[])[new(-0.1f, 0.36f, -0.05f), new(0.085f, 0.39f, -0.07f), new(-0.015f, 0.45f, 0.03f), new(0.1f, 0.31f, 0.07f), new(-0.02f, 0.31f, -0.12f)])
        {
            k.In(dark).Rod(new(0.25f * head.X, 0.14f, 0.25f * head.Z), head, 0.008f, 4);
            var facing = Vector3.Normalize(new Vector3(head.X * 2, 0.55f, head.Z * 2 - 0.5f));
            Vector3 across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, facing)), up = Vector3.Cross(facing, across);
            for (int i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                k.In(i % 2 == 0 ? main : Pale(main, 0.2f)).Leaf(head, across * cos + up * sin + facing * 0.25f, facing, 0.07f, 0.064f, 0, 3);
            }
            var middle = head + facing * 0.012f;
            k.In(heart).Ball(middle.X, middle.Y, middle.Z, 0.021f);
        }
        for (int i = 0; i < 7; i++) k.In(i % 2 == 0 ? Leaf : LeafLight).Leaf(Round(i * 51.4f + 30, 0.02f, 0.14f), Round(i * 51.4f + 30, 1, 0.75f), Vector3.UnitY, 0.18f, 0.08f, 0.04f, 3);
    }

    /// Parsley, mint and lavender, each with its name on a stick.
    public static void Herbs(Carpenter k, Color main)
    {
        foreach (float a in Sides) foreach (float b in Sides) k.In(Deep(main, 0.25f)).Box(0.4f * a, 0, 0.12f * b, 0.06f, 0.06f, 0.06f, 0.008f);
        foreach (float y in (float[])[0.05f, 0.155f]) k.In(y < 0.1f ? Deep(main, 0.06f) : main).Box(0, y, 0, 0.92f, 0.1f, 0.34f, 0.012f);
        k.In(Pale(main, 0.25f));
        foreach (float s in Sides) k.Box(0, 0.245f, 0.157f * s, 0.93f, 0.03f, 0.03f, 0.008f).Box(0.448f * s, 0.245f, 0, 0.03f, 0.03f, 0.3f, 0.008f);
        k.In(Soil).Inlay(0, 0.262f, 0, 0.88f, 0.3f);
        for (int i = 0; i < 9; i++) k.In(i % 2 == 0 ? Leaf : LeafLight).Leaf(new(-0.29f, 0.25f, 0), Round(i * 40, 0.75f, 1), Vector3.UnitY, 0.16f + 0.02f * (i % 3), 0.085f, 0.02f, 3);
        k.In(LeafLight).Ball(0, 0.33f, 0, 0.125f, 0.09f, 0.11f, 2, 0.26f).In(Leaf).Ball(0.03f, 0.4f, -0.01f, 0.078f, 0.06f, 0.07f, 1, 0.2f).In(White).Ball(-0.05f, 0.41f, -0.05f, 0.015f, 0).Ball(0.06f, 0.45f, -0.03f, 0.015f, 0).Ball(0.02f, 0.37f, -0.1f, 0.015f, 0);
        for (int i = 0; i < 8; i++)
        {
            Vector3 foot = new Vector3(0.29f, 0.25f, 0) + Round(i * 51, 0.04f), head = new Vector3(0.29f, 0.38f + 0.011f * (3 * i % 7), 0) + Round(i * 51, 0.09f);
            k.In(dark).Rod(foot, head, 0.006f, 3).In(i % 2 == 0 ? Lilac : Color.Lerp(Lilac, Navy, 0.25f)).Turned(head.X, head.Y - 0.02f, head.Z, 5, 0, 0, 0.02f, 0.016f, 0, 0.065f);
        }
        foreach (var (x, paint) in ((float, Color)[])[(-0.41f, Leaf), (-0.14f, Coral), (0.16f, Lilac)]) k.In(Kraft).Box(x, 0.25f, -0.125f, 0.01f, 0.05f, 0.005f, 0).In(Cream).Box(x, 0.295f, -0.125f, 0.055f, 0.04f, 0.006f, 0).In(paint).Patch(x, 0.315f, -0.1285f, 0.03f, 0.015f);
    }

    public static void Lemon(Carpenter k, Color main)
    {
        var hoop = k.Tint == "Kraft" ? Walnut : Cream;
        k.In(main).Turned(0, 0, 0, 18, 0.2f, 0, 0.25f, 0.16f, 0.24f, 0.32f, 0.262f, 0.33f, 0.262f, 0.365f, 0.22f, 0.365f, 0.215f, 0.33f).In(Soil).Slab(0, 0.32f, 0, 0.217f, 0.015f, 0.217f, 14).In(hoop).Turned(0, 0, 0, 18, 0.224f, 0.07f, 0.2335f, 0.1f).Turned(0, 0, 0, 18, 0.2475f, 0.235f, 0.2455f, 0.265f);
        k.In(Bark).Bent(0.033f, 7, new(0, 0.32f, 0), new(0.02f, 0.6f, 0), new(-0.005f, 0.95f, 0)).Rod(0.01f, 0.68f, 0, 0.13f, 0.9f, -0.05f, 0.017f, 5).Rod(0.015f, 0.72f, 0, -0.11f, 0.9f, 0.05f, 0.016f, 5);
        k.In(dark).Ball(-0.16f, 0.98f, 0.08f, 0.22f, 0.19f, 0.22f, 2, 0.2f).Ball(0.17f, 0.99f, 0.02f, 0.22f, 0.18f, 0.21f, 2, 0.2f).In(Leaf).Ball(0, 1.13f, -0.02f, 0.31f, 0.24f, 0.3f, 2, 0.2f).In(LeafLight).Ball(0.03f, 1.31f, 0, 0.21f, 0.17f, 0.2f, 2, 0.2f);
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.22f, 1.1f, -0.25f), (0.19f, 1.02f, -0.26f), (0.31f, 1.15f, -0.08f), (-0.36f, 0.98f, -0.03f), (0.03f, 0.93f, -0.27f), (0.05f, 1.33f, -0.2f), (-0.06f, 1.2f, -0.28f), (-0.02f, 1.16f, 0.3f)])
            k.In(new(1, 0.85f, 0.28f)).Turned(x, y - 0.055f, z, 8, 0, 0, 0.016f, 0.008f, 0.045f, 0.035f, 0.045f, 0.065f, 0.014f, 0.1f, 0, 0.108f);
        foreach (var (x, y, z) in ((float, float, float)[])[(0.12f, 1.22f, -0.25f), (-0.15f, 1.32f, -0.13f), (-0.3f, 1.12f, -0.13f)]) k.In(White).Ball(x, y, z, 0.02f, 0);
    }
}
