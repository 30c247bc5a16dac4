using static Pennyway.Content.Carpenter;
using static Pennyway.Content.Trinkets;
using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// The eight pieces that no shop sells: they come as the flat grows.
static class Deluxe
{
    public static void Chesterfield(Carpenter k, Color main)
    {
        Color deep = Deep(main, 0.26f), light = Pale(main, 0.1f);
        foreach (float a in Sides) foreach (float b in Sides) k.In(Gold).Ball(0.86f * a, 0.05f, 0.36f * b, 0.055f, 0.05f, 0.055f);
        k.In(deep).Box(0, 0.09f, 0, 1.92f, 0.2f, 0.92f, 0.05f).In(main).Box(0, 0.29f, 0.35f, 1.9f, 0.49f, 0.22f, 0.07f).Across(0, 0.785f, 0.35f, 0.93f, 0.112f, 12);
        foreach (float s in Sides)
        {
            float x = 0.835f * s;
            k.In(main).Box(x, 0.29f, -0.01f, 0.24f, 0.37f, 0.9f, 0.06f).Rod(x, 0.67f, -0.4f, x, 0.67f, 0.35f, 0.128f, 14).In(light).Plate(x, 0.67f, -0.4f, -0.414f, 0.108f, 14).In(Gold).Plate(x, 0.67f, -0.413f, -0.42f, 0.062f, 12).In(deep).Ball(x, 0.67f, -0.421f, 0.03f, 0.03f, 0.014f);
            for (int i = 0; i < 5; i++) foreach (float side in Sides) k.In(GoldLight).Ball(x + 0.05f * side, 0.33f + 0.055f * i, -0.462f, 0.012f, 0.012f, 0.008f, 0);
        }
        Tufts(k, deep, 0.235f);
        for (int i = -1; i <= 1; i++) k.In(light).Cushion(0.475f * i, 0.28f, -0.09f, 0.474f, 0.2f, 0.68f);
        k.In(Gold).Pillow(-0.45f, 0.6f, 0.14f, 0.32f, 0.31f, 0.15f, Lean(16) * Yaw(-10) * Roll(8)).In(Cream).Pillow(0.46f, 0.59f, 0.14f, 0.3f, 0.29f, 0.14f, Lean(16) * Yaw(12) * Roll(-9));
    }

    /// Velvet drawn in by rows of buttons.
    static void Tufts(Carpenter k, Color deep, float z)
    {
        for (int row = 0; row < 3; row++) for (int i = 0; i < 7 - row % 2; i++) k.In(deep).Ball(-0.6f + 0.2f * i + (row % 2 == 0 ? 0 : 0.1f), 0.52f + 0.095f * row, z, 0.019f, 0.019f, 0.01f, 0);
    }

    /// Five arms, six candles, and glass drops that ring when the tram passes.
    public static void CrystalLamp(Carpenter k, Color main)
    {
        var crystal = new Color(0.86f, 0.95f, 1);
        k.In(Gold).Turned(0, 0, 0, 16, 0.19f, 0, 0.195f, 0.025f, 0.12f, 0.05f, 0.065f, 0.12f, 0.035f, 0.17f).Rod(0, 0.16f, 0, 0, 1.18f, 0, 0.021f, 8).In(GoldDeep);
        foreach (float y in (float[])[0.4f, 0.82f]) k.Turned(0, y, 0, 10, 0.02f, 0, 0.05f, 0.035f, 0.03f, 0.06f, 0.045f, 0.08f, 0.02f, 0.105f);
        k.In(Gold).Turned(0, 1.15f, 0, 14, 0.03f, 0, 0.08f, 0.012f, 0.12f, 0.05f, 0.12f, 0.07f, 0, 0.06f).In(crystal, 0.35f);
        for (int i = 0; i < 10; i++) Drop(0.118f, i * 36, 1.175f, 0.085f);
        for (int i = 0; i < 5; i++) Drop(0.065f, i * 72 + 18, 1.15f, 0.08f);
        Drop(0, 0, 1.14f, 0.12f);
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos((72 * i - 90) * MathF.PI / 180);
            float x = 0.178f * cos, z = 0.178f * sin;
            k.In(Gold).Bent(0.012f, 5, new(0.05f * cos, 1.22f, 0.05f * sin), new(0.12f * cos, 1.215f, 0.12f * sin), new(0.17f * cos, 1.25f, 0.17f * sin), new(x, 1.3f, z)).Turned(x, 1.295f, z, 8, 0.014f, 0, 0.036f, 0.014f, 0.036f, 0.026f, 0, 0.022f).Put(x, 1.32f, z, Candle(0.07f));
            k.In(crystal, 0.35f).Turned(x, 1.22f, z, 4, 0, 0, 0.014f, 0.03f, 0, 0.07f);
        }
        k.In(Gold).Post(0, 1.2f, 0, 0.028f, 0.16f, 8, 0.02f).Turned(0, 1.35f, 0, 10, 0.015f, 0, 0.038f, 0.012f, 0.038f, 0.024f, 0, 0.02f).Put(0, 1.372f, 0, Candle(0.1f));

        void Drop(float radius, float angle, float top, float high)
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            k.Turned(radius * cos, top - high, radius * sin, 4, 0, 0, high * 0.22f, high * 0.35f, 0, high);
        }
    }

    public static void Fireplace(Carpenter k, Color main)
    {
        k.In(Stone).Box(0, 0, -0.01f, 1.46f, 0.08f, 0.46f, 0.018f).In(Brick);
        foreach (float s in Sides) k.Box(0.505f * s, 0.08f, 0.02f, 0.39f, 1.03f, 0.4f, 0.02f);
        k.Box(0, 0.62f, 0.02f, 0.64f, 0.49f, 0.4f, 0).In(Soot).Patch(0, 0.36f, 0.1f, 0.64f, 0.56f).In(Deep(Soot, 0.2f)).Inlay(0, 0.0815f, -0.04f, 0.64f, 0.3f);
        foreach (float s in Sides) k.In(Deep(Soot, 0.15f)).Box(0.312f * s, 0.08f, -0.02f, 0.006f, 0.55f, 0.3f, 0).In(Stone).Box(0.345f * s, 0.08f, -0.19f, 0.075f, 0.57f, 0.035f, 0.01f);
        k.In(Stone).Box(0, 0.63f, -0.19f, 0.78f, 0.08f, 0.04f, 0.01f).Cut(-0.2f, -0.222f, -0.05f, 0.6f, 0.05f, 0.6f, 0.075f, 0.755f, -0.075f, 0.755f);
        for (int row = 0; row < 12; row++) for (int i = 0; i < 9; i++)                                                                         // single bricks stand out, as in every old wall
        {
            float x = -0.66f + 0.165f * i + (row % 2 == 0 ? 0 : 0.08f), y = 0.125f + 0.082f * row;
            if (MathF.Abs(x) > 0.63f || MathF.Abs(x) < 0.46f && y < 0.78f || Geo.Hash(i, row) > 0.36f) continue;
            k.In(Geo.Hash(row, i) > 0.5f ? Pale(Brick, 0.18f) : Deep(Brick, 0.2f)).Box(x, y, -0.182f, 0.15f, 0.068f, 0.012f, 0);
        }
        k.In(Pale(Walnut, 0.1f)).Box(0, 1.09f, -0.01f, 1.4f, 0.035f, 0.42f, 0.01f).In(Walnut).Box(0, 1.12f, -0.012f, 1.48f, 0.08f, 0.467f, 0.02f);
        k.In(Gold).Box(0, 1.2f, 0.03f, 0.23f, 0.13f, 0.09f, 0.02f).Arch(0, 1.2f, 0.095f, 1.31f, 0.06f, -0.01f, 0.085f, 10).In(Cream).Plate(0, 1.3f, -0.01f, -0.018f, 0.066f, 16).In(Dark).Patch(0, 1.322f, -0.0195f, 0.01f, 0.045f).Patch(0.018f, 1.3f, -0.0195f, 0.038f, 0.01f);
        foreach (float s in Sides) k.In(Gold).Turned(0.54f * s, 1.2f, 0, 10, 0.048f, 0, 0.045f, 0.014f, 0.016f, 0.03f, 0.016f, 0.1f, 0.034f, 0.12f, 0.034f, 0.132f, 0, 0.128f).Put(0.54f * s, 1.33f, 0, Candle(0.06f));
        k.In(Pink).Turned(0.31f, 1.2f, 0.02f, 10, 0.035f, 0, 0.052f, 0.045f, 0.028f, 0.1f, 0.036f, 0.125f).Tulip(new(0.31f, 1.3f, 0.02f), new(0.29f, 1.37f, 0.02f), Coral, 0.8f).Put(-0.29f, 1.2f, 0.04f, Books(Teal, Sun), yaw: -14, size: 0.85f);
        k.In(Walnut).Rod(-0.23f, 0.125f, -0.06f, 0.2f, 0.125f, 0.02f, 0.042f, 8).Rod(-0.2f, 0.13f, 0.04f, 0.23f, 0.13f, -0.06f, 0.04f, 8).In(Pale(Walnut, 0.25f)).Rod(-0.13f, 0.19f, -0.01f, 0.13f, 0.195f, 0, 0.034f, 8);
        k.In(Gold).Across(0, 0.12f, -0.19f, 0.3f, 0.012f).Ball(-0.3f, 0.12f, -0.19f, 0.024f).Ball(0.3f, 0.12f, -0.19f, 0.024f);
        foreach (float x in (float[])[-0.2f, -0.1f, 0, 0.1f, 0.2f]) k.Rod(x, 0.08f, -0.19f, x, 0.12f, -0.19f, 0.008f, 4);
    }

    /// The flames are a thing of their own, so that they can dance.
    public static void Flames(Carpenter k)
    {
        foreach (var (x, z, wide, high, paint) in ((float, float, float, float, Color)[])[(-0.11f, 0, 0.07f, 0.2f, Flame), (0.11f, 0, 0.065f, 0.17f, Flame), (0, 0.01f, 0.09f, 0.3f, Flame), (0, -0.04f, 0.05f, 0.18f, FlameCore), (-0.09f, -0.035f, 0.032f, 0.11f, FlameCore), (0.09f, -0.035f, 0.032f, 0.1f, FlameCore)])
            k.In(paint, 1).Turned(x, 0, z, 8, 0, 0, wide * 0.8f, high * 0.12f, wide, high * 0.3f, wide * 0.62f, high * 0.6f, wide * 0.2f, high * 0.88f, 0, high);
    }

    public static void FairyBed(Carpenter k, Color main)
    {
        var light = Pale(main, 0.5f);
        foreach (float a in Sides) foreach (float b in Sides) k.In(Cream).Post(0.675f * a, 0, 0.925f * b, 0.04f, 1.94f, 6, 0.028f).In(Gold).Turned(0.675f * a, 1.93f, 0.925f * b, 6, 0.02f, 0, 0.046f, 0.04f, 0.02f, 0.075f, 0, 0.105f);
        k.In(light).Box(0, 1.925f, 0, 1.34f, 0.025f, 1.84f, 0).In(Gold);
        foreach (float s in Sides) k.Rod(-0.675f, 1.93f, 0.925f * s, 0.675f, 1.93f, 0.925f * s, 0.018f).Rod(0.675f * s, 1.93f, -0.925f, 0.675f * s, 1.93f, 0.925f, 0.018f);
        k.In(main).Cloth(-0.645f, 0.645f, 1.72f, 1.92f, -0.943f, 4, 0.03f, scallops: 5, scallop: 0.06f);
        foreach (float s in Sides) k.In(light).Cloth(0.645f * s, 0.375f * s, 0.32f, 1.9f, -0.935f, 1, 0.035f, tiedAt: 0.95f, tied: 0.35f).In(Gold).Box(0.605f * s, 0.935f, -0.965f, 0.11f, 0.03f, 0.025f, 0);
        k.In(Cream).Box(0, 0.12f, 0, 1.3f, 0.16f, 1.8f, 0.03f).In(White).Box(0, 0.28f, 0, 1.26f, 0.16f, 1.66f, 0).In(main).Box(0, 0.3f, -0.21f, 1.31f, 0.18f, 1.26f, 0.055f).In(light).Box(0, 0.455f, 0.38f, 1.32f, 0.045f, 0.16f, 0.02f);
        foreach (float s in Sides) k.In(White).Cushion(0.3f * s, 0.55f, 0.66f, 0.56f, 0.34f, 0.17f, Lean(58) * Roll(4 * s));
        k.In(Gold).Pillow(0, 0.6f, 0.5f, 0.3f, 0.28f, 0.13f, Lean(24) * Roll(6));
        k.In(main).Box(0, 0.3f, 0.885f, 1.26f, 1, 0.08f, 0.035f).Arch(0, 1.2f, 0.56f, 1.28f, 0.925f, 0.845f, 0.23f);
        for (int row = 0; row < 3; row++) for (int i = 0; i < 4 - row % 2; i++) k.In(Deep(main)).Ball(-0.36f + 0.24f * i + (row % 2 == 0 ? 0 : 0.12f), 0.78f + 0.2f * row, 0.843f, 0.022f, 0.022f, 0.012f, 0);
        Crown(k, 0, 1.34f, 0.843f, 1.3f);
        k.In(main).Box(0, 0.12f, -0.89f, 1.26f, 0.42f, 0.07f, 0.03f).In(Gold).Box(0, 0.535f, -0.89f, 1.26f, 0.025f, 0.085f, 0);
        for (int i = 0; i < 5; i++) k.In(Pale(main, 0.65f)).Inlay(-0.44f + 0.22f * i, 0.481f, -0.5f + i % 2 * 0.34f, 0.09f, 0.09f, 45);
    }

    static void Crown(Carpenter k, float x, float y, float z, float size)
    {
        k.In(Gold).Tilted(x, y, z - 0.006f, 0.15f * size, 0.035f * size, 0.014f, Quaternion.Identity, 0);
        for (int i = -1; i <= 1; i++) k.Cut(z, z - 0.012f, x + (0.05f * i - 0.024f) * size, y + 0.015f * size, x + (0.05f * i + 0.024f) * size, y + 0.015f * size, x + 0.058f * i * size, y + (i == 0 ? 0.075f : 0.06f) * size).Ball(x + 0.058f * i * size, y + (i == 0 ? 0.078f : 0.063f) * size, z - 0.006f, 0.01f * size, 0);
        k.In(Coral).Ball(x, y, z - 0.014f, 0.014f * size, 0.014f * size, 0.007f, 0);
    }

    public static void Piano(Carpenter k, Color main)
    {
        Span<Vector3> plan = stackalloc Vector3[13];
        foreach (var (x, z) in ((float, float)[])[(-0.5f, -0.28f), (0.5f, -0.28f), (0, 0.5f)]) k.In(main).Turned(x, 0.04f, z, 10, 0.045f, 0, 0.055f, 0.03f, 0.042f, 0.07f, 0.06f, 0.4f, 0.075f, 0.53f).In(Gold).Ball(x, 0.036f, z, 0.042f, 0.036f, 0.042f);
        k.In(main).Slab(Plan(plan, 0.56f, 1, -0.4f), new(0, 0.3f, 0), under: true).In(Gold).Slab(Plan(plan, 0.6f, 1.012f, -0.4f), new(0, 0.025f, 0)).Slab(Plan(plan, 0.855f, 0.88f, -0.36f), new(0, 0.007f, 0)).In(GoldLight).Slab(Plan(plan, 0.86f, 0.74f, -0.3f), new(0, 0.004f, 0)).In(Deep(GoldDeep, 0.3f));
        for (int i = 0; i < 9; i++) k.Inlay(-0.4f + 0.1f * i, 0.8655f, 0.06f, 0.006f, 0.5f - 0.02f * MathF.Abs(i - 4) * 3);
        Plan(plan, 0, 1, -0.2f);
        var (sin, cos) = MathF.SinCos(24 * MathF.PI / 180);
        for (int i = 0; i < 13; i++) plan[i] = new((plan[i].X + 0.66f) * cos - 0.66f, (plan[i].X + 0.66f) * sin + 0.865f, plan[i].Z);
        k.In(main).Slab(plan, new Vector3(-sin, cos, 0) * 0.025f, under: true).In(Gold).Rod(0.5f, 0.86f, 0.12f, 0.436f, 1.35f, 0.12f, 0.011f);
        k.In(main).Box(0, 0.66f, -0.55f, 1.24f, 0.08f, 0.3f, 0.014f).Box(0, 0.74f, -0.425f, 1.22f, 0.12f, 0.05f, 0.014f);
        foreach (float s in Sides) k.Box(0.645f * s, 0.66f, -0.55f, 0.07f, 0.16f, 0.32f, 0.02f);
        k.In(White).Box(0, 0.74f, -0.58f, 1.2f, 0.025f, 0.22f, 0).In(new(0.7f, 0.66f, 0.72f));
        for (int i = 1; i < 14; i++) k.Inlay(-0.6f + 0.0857f * i, 0.7655f, -0.58f, 0.005f, 0.22f).Patch(-0.6f + 0.0857f * i, 0.7525f, -0.6905f, 0.005f, 0.025f);
        k.In(new(0.22f, 0.18f, 0.27f));
        for (int i = 0; i < 13; i++) if (i % 7 is not 2 and not 6) k.Box(-0.514f + 0.0857f * i, 0.763f, -0.52f, 0.036f, 0.024f, 0.12f, 0);
        k.In(Gold).Patch(0, 0.8f, -0.4515f, 0.17f, 0.03f).In(main).Tilted(0, 0.98f, -0.33f, 0.66f, 0.24f, 0.025f, Lean(16), 0.008f);
        foreach (var (x, roll) in ((float, float)[])[(-0.11f, 2), (0.11f, -3)])
        {
            k.In(White).Tilted(x, 0.985f, -0.346f, 0.2f, 0.19f, 0.004f, Lean(16) * Roll(roll), 0).In(Dark);
            for (int i = 0; i < 3; i++) k.Tilted(x, 0.935f + 0.05f * i, -0.3645f + 0.0143f * i, 0.15f, 0.006f, 0.002f, Lean(16) * Roll(roll), 0).Tilted(x - 0.05f + 0.045f * i, 0.948f + 0.05f * i, -0.3615f + 0.0143f * i, 0.016f, 0.016f, 0.003f, Lean(16) * Roll(roll), 0);
        }
        k.In(Gold).Box(0, 0.16f, -0.3f, 0.1f, 0.4f, 0.04f, 0.012f).Box(0, 0.12f, -0.31f, 0.2f, 0.04f, 0.06f, 0.01f);
        foreach (float x in (float[])[-0.06f, 0, 0.06f]) k.Box(x, 0.12f, -0.37f, 0.032f, 0.015f, 0.08f, 0);
        k.Put(0.52f, 0.875f, -0.3f, Candle(0.1f));

        // A straight edge in front, half an oval behind.
        static ReadOnlySpan<Vector3> Plan(Span<Vector3> plan, float y, float scale, float front)
        {
            (plan[0], plan[1]) = (new(-0.66f * scale, y, front), new(0.66f * scale, y, front));
            for (int i = 0; i <= 10; i++) plan[i + 2] = new(0.66f * scale * MathF.Cos(i * MathF.PI / 10), y, 0.68f * scale * MathF.Sin(i * MathF.PI / 10));
            return plan;
        }
    }

    /// A little sea with a castle, a treasure, and somebody who lives there.
    public static void Sea(Carpenter k, Color main)
    {
        const float front = -0.1855f;
        foreach (float a in Sides) foreach (float b in Sides) k.In(Gold).Post(0.64f * a, 0, 0.15f * b, 0.034f, 0.06f, 8, 0.045f);
        k.In(main).Box(0, 0.05f, 0.01f, 1.44f, 0.69f, 0.4f, 0.03f);
        foreach (float s in Sides) k.Door(Pale(main, 0.22f), Gold, 0.355f * s, 0.12f, 0.67f, 0.5f, -0.29f * s, face: -0.19f).In(Deep(main, 0.1f)).Patch(0.355f * s, 0.37f, -0.2065f, 0.5f, 0.36f).In(Pale(main, 0.3f)).Patch(0.355f * s, 0.37f, -0.2075f, 0.46f, 0.32f);
        k.In(Gold).Box(0, 0.675f, -0.194f, 1.38f, 0.02f, 0.012f, 0).In(Deep(main, 0.2f)).Box(0, 0.74f, 0, 1.44f, 0.04f, 0.42f, 0.01f).Box(0, 1.41f, 0, 1.44f, 0.06f, 0.42f, 0.014f);
        foreach (float a in Sides) foreach (float b in Sides) k.Box(0.705f * a, 0.78f, 0.195f * b, 0.03f, 0.63f, 0.03f, 0);
        k.In(Water, 0.35f).Box(0, 0.78f, 0, 1.38f, 0.63f, 0.37f, 0).In(Pale(Water, 0.45f), 0.35f).Patch(0, 1.36f, front, 1.38f, 0.07f);
        k.In(Sand, 0.1f).Hill(-0.3f, 0.78f, 0.39f, 0.1f, front, front - 0.002f, 12).Hill(0.32f, 0.78f, 0.37f, 0.08f, front, front - 0.003f, 12);
        var stone = Pale(Lilac, 0.2f);
        k.In(stone).Patch(-0.33f, 0.94f, front - 0.003f, 0.22f, 0.17f).Patch(-0.33f, 1.05f, front - 0.004f, 0.09f, 0.13f);
        foreach (float dx in (float[])[-0.09f, 0, 0.09f]) k.Patch(-0.33f + dx, 1.035f, front - 0.003f, 0.042f, 0.04f);
        k.In(Coral).Cut(front, front - 0.005f, -0.39f, 1.115f, -0.27f, 1.115f, -0.33f, 1.195f).In(Deep(Lilac, 0.5f)).Arch(-0.33f, 0.86f, 0.036f, 0.92f, front - 0.003f, front - 0.006f).Plate(-0.33f, 1.06f, front - 0.004f, front - 0.0055f, 0.016f, 8);
        k.In(GoldDeep).Patch(0.37f, 0.87f, front - 0.005f, 0.14f, 0.08f).Hill(0.37f, 0.925f, 0.072f, 0.045f, front, front - 0.006f).In(Gold).Patch(0.37f, 0.917f, front - 0.007f, 0.145f, 0.014f).Patch(0.37f, 0.895f, front - 0.0075f, 0.025f, 0.035f);
        foreach (var (x, high, left) in ((float, float, bool)[])[(-0.62f, 0.26f, true), (-0.54f, 0.36f, false), (0.12f, 0.26f, true), (0.56f, 0.34f, false), (0.63f, 0.22f, true)]) k.Weed(x, 0.8f, front - 0.003f, high, left, left ? Leaf : LeafLight);
        k.Bubbles(-0.2f, 1.12f, front - 0.001f).Bubbles(0.42f, 0.99f, front - 0.001f).In(Color.White).Patch(0.61f, 1.26f, front - 0.002f, 0.03f, 0.16f, -28).Patch(0.55f, 1.28f, front - 0.002f, 0.014f, 0.1f, -28);
    }

    /// Its fish, which rise and sink on their own.
    public static void Shoal(Carpenter k)
    {
        k.Fish(-0.02f, 0.06f, 0, 0.085f, false, Coral, Sun);
        k.Fish(0.26f, -0.04f, 0, 0.062f, true, Sun, Coral);
        k.Fish(0.12f, 0.17f, 0, 0.05f, false, Pink, Lilac);
        k.Fish(-0.5f, 0.08f, 0, 0.055f, true, Mint, Sun);
    }

    public static void CatPalace(Carpenter k, Color main)
    {
        Color cushion = Beside(main, Cream, Coral), board = Pale(main, 0.25f);
        k.In(main).Box(0, 0, 0, 0.93f, 0.06f, 0.93f, 0.018f).In(board).Slab(0.22f, 0.06f, -0.05f, 0.2f, 0.004f, 0.2f, 18);
        k.In(main).Box(-0.2f, 0.06f, -0.19f, 0.46f, 0.36f, 0.44f, 0.035f).In(cushion).Arch(-0.2f, 0.075f, 0.112f, 0.2f, -0.405f, -0.416f).In(Deep(main, 0.6f)).Arch(-0.2f, 0.075f, 0.088f, 0.2f, -0.414f, -0.419f);
        Crown(k, -0.2f, 0.345f, -0.409f, 1);
        k.RopePost(-0.28f, 0.06f, 0.24f, 1.4f, 0.05f).RopePost(0.28f, 0.06f, 0.24f, 1, 0.05f).RopePost(0.3f, 0.06f, -0.24f, 0.46f, 0.05f);
        foreach (var (x, y, z, wide, deep) in ((float, float, float, float, float)[])[(-0.2f, 0.42f, -0.19f, 0.5f, 0.48f), (0.27f, 1.06f, 0.22f, 0.4f, 0.4f), (0.28f, 0.52f, -0.23f, 0.36f, 0.36f)]) k.In(board).Box(x, y, z, wide, 0.035f, deep, 0.012f).In(cushion).Box(x, y + 0.033f, z, wide - 0.05f, 0.045f, deep - 0.05f, 0.02f);
        k.Nest(-0.27f, 1.46f, 0.24f, 0.19f, main, cushion).In(main);
        foreach (float s in Sides) k.Rod(-0.27f + 0.1f * s, 1.53f, 0.36f, -0.27f + 0.125f * s, 1.66f, 0.37f, 0.05f, 5, 0.005f);
        Hammock(k, 0.82f, board, cushion);
        k.In(Dark).Rod(0.42f, 0.52f, -0.37f, 0.42f, 0.37f, -0.37f, 0.004f, 3).In(Beside(main, Pink, Sun)).Ball(0.42f, 0.345f, -0.37f, 0.034f);
    }

    /// A striped cloth between the two tall posts.
    static void Hammock(Carpenter k, float y, Color cloth, Color stripe)
    {
        const int steps = 8;
        const float half = 0.23f, z = 0.24f, deep = 0.14f, sag = 0.12f;
        for (int i = 0; i < steps; i++)
        {
            Vector3 a = At(i), b = At(i + 1), near = new(0, 0, -deep), far = new(0, 0, deep);
            k.In(i % 2 == 0 ? cloth : stripe).Slab([a + near, a + far, b + far, b + near], new(0, 0.008f, 0), under: true);
        }
        foreach (float a in Sides) foreach (float b in Sides) k.In(Rope).Rod(half * a, y, z + deep * b, 0.26f * a, y + 0.1f, z, 0.007f, 4);
        k.In(stripe).Ball(0.05f, y - 0.075f, z, 0.09f, 0.05f, 0.09f);

        static Vector3 At(int i) => new(-half + 2 * half * i / steps, 0.82f - sag * MathF.Sin(i * MathF.PI / steps), z);
    }

    public static void PalaceMirror(Carpenter k, Color main)
    {
        k.In(Gold).Arch(0, -0.52f, 0.41f, 0.06f, 0, -0.04f, steps: 14).In(GoldDeep).Arch(0, -0.49f, 0.365f, 0.06f, -0.038f, -0.045f, steps: 14).In(GoldLight).Arch(0, -0.47f, 0.34f, 0.06f, -0.043f, -0.049f, steps: 14);
        k.In(Pale(Sky, 0.3f)).Arch(0, -0.455f, 0.322f, 0.06f, -0.047f, -0.051f, steps: 14).In(Glass).Arch(-0.01f, -0.43f, 0.29f, 0.075f, -0.05f, -0.0525f, steps: 14);
        k.In(Color.White).Patch(-0.13f, 0.09f, -0.0535f, 0.05f, 0.36f, -24).Patch(-0.04f, 0.16f, -0.0535f, 0.024f, 0.2f, -24).Patch(0.12f, -0.28f, -0.0535f, 0.03f, 0.16f, -24).In(GoldLight);
        for (int i = 0; i <= 10; i++) k.Ball(0.388f * MathF.Cos(i * MathF.PI / 10), 0.06f + 0.388f * MathF.Sin(i * MathF.PI / 10), -0.043f, 0.017f, 0.017f, 0.011f, 0);
        for (int i = 0; i < 5; i++) foreach (float s in Sides) k.Ball(0.388f * s, -0.45f + 0.11f * i, -0.043f, 0.017f, 0.017f, 0.011f, 0);
        k.In(Gold).Cut(-0.01f, -0.06f, -0.14f, 0.41f, 0.14f, 0.41f, 0.12f, 0.49f, 0.06f, 0.55f, 0, 0.58f, -0.06f, 0.55f, -0.12f, 0.49f).In(Pink).Ball(0, 0.475f, -0.062f, 0.04f, 0.04f, 0.016f);
        foreach (float s in Sides)
        {
            for (int i = 0; i < 3; i++) k.In(i % 2 == 0 ? Gold : GoldDeep).Leaf(new(0.1f * s, 0.46f, -0.05f), new(s, 0.35f - 0.45f * i, 0), -Vector3.UnitZ, 0.15f, 0.05f, 0, 2);
            k.In(Gold).Ball(0.4f * s, -0.52f, -0.035f, 0.047f, 0.047f, 0.03f);
        }
        k.Box(0, -0.56f, -0.03f, 0.72f, 0.05f, 0.05f, 0.012f);
    }
}
