using static Pennyway.HomePaints;

namespace Pennyway.Content;

/// What gives light in the evening: everything in `Shine` glows.
static class LampPieces
{
    const float Shine = 0.85f, Bright = 1;

    /// A cone of cloth with a hem above and below, and the bulb's warmth in it.
    static Carpenter Shade(this Carpenter k, float x, float foot, float z, Color paint, float bottom, float top, float high, int sides = 18)
    {
        var hem = Deep(paint, 0.16f);
        k.In(Bulb, Bright).Turned(x, foot, z, 10, 0, 0.03f, bottom * 0.92f, 0.03f);
        k.In(paint, Shine).Turned(x, foot, z, sides, bottom, 0, (bottom + top) / 2 * 0.985f, high / 2, top, high).In(Pale(paint, 0.5f), Bright).Turned(x, foot, z, sides, top, high, top * 0.4f, high * 0.97f, 0, high * 0.97f);
        return k.In(hem).Turned(x, foot, z, sides, bottom + 0.003f, -0.004f, At(0.1f), high * 0.1f).Turned(x, foot, z, sides, At(0.93f), high * 0.93f, top + 0.003f, high + 0.003f);

        float At(float part) => (part < 0.5f ? bottom + ((bottom + top) / 2 * 0.985f - bottom) * part * 2 : (bottom + top) / 2 * 0.985f + (top - (bottom + top) / 2 * 0.985f) * (part * 2 - 1)) + 0.002f;
    }

    public static void Floor(Carpenter k, Color main)
    {
        k.In(Wood).Turned(0, 0, 0, 16, 0.17f, 0, 0.175f, 0.02f, 0.08f, 0.045f, 0.03f, 0.08f).In(Pale(Wood, 0.2f)).Rod(0, 0.06f, 0, 0, 1.06f, 0, 0.021f, 8).In(Wood).Turned(0, 0.48f, 0, 10, 0.021f, 0, 0.042f, 0.035f, 0.021f, 0.07f);
        k.Shade(0, 1.02f, 0, main, 0.215f, 0.14f, 0.34f).In(Dark).Rod(0.11f, 1.05f, -0.03f, 0.11f, 0.9f, -0.03f, 0.004f, 3).In(Beside(main, Coral, Teal)).Ball(0.11f, 0.885f, -0.03f, 0.02f);
    }

    public static void Table(Carpenter k, Color main)
    {
        k.In(main).Banded(0, 0, 0, 16, Pale(main, 0.6f), 2, 4, 0.07f, 0, 0.078f, 0.012f, 0.113f, 0.065f, 0.119f, 0.09f, 0.117f, 0.118f, 0.1f, 0.155f, 0.06f, 0.2f, 0.034f, 0.225f).In(HomePaints.Gold).Post(0, 0.22f, 0, 0.02f, 0.07f, 8);
        k.Shade(0, 0.265f, 0, Pale(Bulb, 0.35f), 0.195f, 0.12f, 0.2f);
    }

    public static void Arc(Carpenter k, Color main)
    {
        k.In(Dark).Turned(0.3f, 0, 0, 18, 0.165f, 0, 0.165f, 0.03f, 0.12f, 0.055f, 0, 0.06f);
        Span<Vector3> arm = stackalloc Vector3[11];
        arm[0] = new(0.3f, 0.05f, 0);
        for (int i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 180 * (i * 150f / 9));
            arm[i + 1] = new(0.3f * cos, 1 + 0.5f * sin, 0);
        }
        k.In(HomePaints.Gold).Bent(0.019f, 7, arm);
        var end = arm[10];
        float foot = end.Y - 0.215f;
        k.In(main).Turned(end.X, foot, 0, 18, 0.215f, 0, 0.205f, 0.07f, 0.15f, 0.15f, 0.06f, 0.205f, 0, 0.218f).In(Pale(main, 0.45f)).Turned(end.X, foot, 0, 18, 0.217f, -0.006f, 0.217f, 0.024f).In(HomePaints.Gold).Ball(end.X, end.Y + 0.012f, 0, 0.03f);
        k.In(Bulb, Bright).Turned(end.X, foot, 0, 16, 0, -0.055f, 0.1f, -0.044f, 0.17f, -0.02f, 0.208f, 0.004f);
    }

    /// Paper on bamboo rings.
    public static void Lantern(Carpenter k, Color main)
    {
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 + i * MathF.Tau / 3);
            k.In(Wood).Rod(0.17f * cos, 0.003f, 0.17f * sin, 0.05f * cos, 0.24f, 0.05f * sin, 0.018f, 6, 0.022f);
        }
        var lacquer = Beside(main, Coral, Teal);
        k.In(lacquer).Post(0, 0.205f, 0, 0.1f, 0.045f, 12).Post(0, 1.05f, 0, 0.09f, 0.04f, 12).In(Bulb, Shine).Post(0, 1.088f, 0, 0.065f, 0.004f, 12);       // open above, where its warmth gets out
        const int rings = 7;
        const float y = 0.235f, tall = 0.835f;
        float Round(float part) => 0.07f + 0.145f * MathF.Sqrt(MathF.Max(0, 1 - (part * 2 - 1) * (part * 2 - 1)));
        for (int i = 0; i < rings; i++)
        {
            float low = i / (float)rings, high = (i + 1f) / rings, off = low + high - 1;
            k.In(Color.Lerp(Pale(main, 0.3f), Bulb, 0.8f * (1 - off * off)), Shine).Turned(0, y, 0, 14, Round(low), tall * low, Round(high), tall * high);       // a flame shows through its paper
            if (i > 0) k.In(Deep(main, 0.16f)).Turned(0, y, 0, 14, Round(low) + 0.003f, tall * low - 0.004f, Round(low) + 0.003f, tall * low + 0.004f);
        }
        for (int i = 0; i < 3; i++) k.Put(0, 0, 0, painted => painted.In(lacquer).Heart(0, y + tall / 2, -0.2f, -0.218f, 0.13f), yaw: 120 * i);
    }

    public static void Sconce(Carpenter k, Color main)
    {
        k.In(HomePaints.Gold).Plate(0, -0.1f, 0, -0.014f, 0.034f, 0.055f, 14).Bent(0.009f, 7, new(0, -0.105f, -0.01f), new(0, -0.128f, -0.03f), new(0, -0.128f, -0.05f), new(0, -0.1f, -0.065f), new(0, -0.03f, -0.065f)).Turned(0, -0.06f, -0.065f, 8, 0.012f, 0, 0.026f, 0.012f, 0.03f, 0.028f);
        k.In(Bulb, Bright).HalfCone(0, -0.035f, 0.05f, 0.04f, 0.02f, 0.7f, 8);
        k.In(main, Shine).HalfCone(0, -0.04f, 0.155f, 0.09f, 0.2f, 0.66f).In(Pale(main, 0.5f), Bright).HalfCone(0, 0.158f, 0.082f, 0.08f, 0.004f, 0.66f).In(Deep(main, 0.16f)).HalfCone(0, -0.044f, 0.159f, 0.155f, 0.026f, 0.67f).HalfCone(0, 0.136f, 0.097f, 0.093f, 0.025f, 0.67f);
    }

    /// Two swags of little bulbs.
    public static void Garland(Carpenter k, Color main)
    {
        Color[] colours = [Coral, Sun, Mint, Sky, Pink, Lilac];
        Span<Vector3> wire = stackalloc Vector3[21];
        for (int i = 0; i < 21; i++) wire[i] = new(-0.92f + 0.092f * i, Hang(-0.92f + 0.092f * i), -0.03f);
        k.In(Dark).Bent(0.007f, 4, wire);
        foreach (float x in (float[])[-0.92f, 0, 0.92f]) k.Ball(x, 0.118f, -0.02f, 0.021f);
        for (int i = 0; i < 14; i++)
        {
            float x = -0.92f + (i + 0.5f) * 1.84f / 14, y = Hang(x);
            k.In(Dark).Box(x, y - 0.034f, -0.03f, 0.024f, 0.03f, 0.024f, 0);
            k.In(k.Tint == "Bright" ? colours[i % 6] : i % 2 == 0 ? Bulb : new(1, 0.85f, 0.5f), Bright).Turned(x, y - 0.122f, -0.035f, 7, 0, 0, 0.03f, 0.022f, 0.038f, 0.05f, 0.018f, 0.09f);
        }
        static float Hang(float x) => 0.115f - 0.1f * MathF.Abs(MathF.Sin((x + 0.92f) * MathF.PI / 0.92f));
    }

    /// A cloud that rains three beads.
    public static void Cloud(Carpenter k, Color main)
    {
        k.In(main).Turned(0, 0, 0, 16, 0.17f, 0, 0.175f, 0.025f, 0.08f, 0.05f, 0.03f, 0.085f).In(Cream).Rod(0, 0.07f, 0, 0, 1.06f, 0, 0.02f, 8).In(Sun).Turned(0, 0.46f, 0, 10, 0.02f, 0, 0.044f, 0.036f, 0.02f, 0.072f);
        foreach (var (x, y) in ((float, float)[])[(-0.1f, 0.92f), (0.01f, 0.87f), (0.11f, 0.92f)]) k.In(Dark).Rod(x, 1.06f, -0.05f, x, y, -0.05f, 0.003f, 3).In(y < 0.9f ? Sun : main).Turned(x, y - 0.05f, -0.05f, 7, 0, 0, 0.023f, 0.012f, 0.02f, 0.03f, 0, 0.06f);
        k.In(new(1, 0.98f, 0.93f), Shine).Ball(0, 1.17f, 0, 0.17f, 0.15f, 0.17f, 2).Ball(-0.115f, 1.12f, 0.01f, 0.105f, 0.1f, 0.13f, 2).Ball(0.12f, 1.11f, -0.01f, 0.1f, 0.095f, 0.125f, 2).Ball(0.045f, 1.27f, 0, 0.12f, 0.11f, 0.12f, 2);
    }

    public static void Gold(Carpenter k, Color main)
    {
        k.In(HomePaints.Gold).Turned(0, 0, 0, 18, 0.17f, 0, 0.175f, 0.02f, 0.105f, 0.045f, 0.08f, 0.085f, 0.03f, 0.115f).Rod(0, 0.1f, 0, 0, 1.1f, 0, 0.019f, 8).Rod(0, 1.36f, 0, 0, 1.42f, 0, 0.01f).Ball(0, 1.44f, 0, 0.026f);
        foreach (float y in (float[])[0.34f, 0.7f]) k.In(GoldDeep).Turned(0, y, 0, 10, 0.02f, 0, 0.046f, 0.035f, 0.02f, 0.07f);
        k.Shade(0, 1.04f, 0, new(1, 0.96f, 0.83f), 0.215f, 0.165f, 0.32f).In(HomePaints.Gold).Turned(0, 1.04f, 0, 18, 0.221f, -0.006f, 0.212f, 0.045f).Turned(0, 1.04f, 0, 18, 0.176f, 0.276f, 0.171f, 0.326f);
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            k.In(GoldDeep).Rod(0.213f * cos, 1.036f, 0.213f * sin, 0.213f * cos, 0.98f, 0.213f * sin, 0.009f, 4, 0.004f);
        }
    }
}
