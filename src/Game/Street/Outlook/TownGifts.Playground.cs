using static System.MathF;

namespace Pennyway;

/// Swing, slide and sandpit, and two kites that every child in town wants to hold.
partial class TownGifts
{
    static readonly Color coral = new(0.95f, 0.45f, 0.38f), teal = new(0.30f, 0.64f, 0.64f), sand = new(0.98f, 0.88f, 0.62f), log = new(0.80f, 0.58f, 0.40f);

    static readonly TownFolk.Look
        girl = new("F46F5E", "F46F5E", "6B3E2E") { Locks = Locks.Tails, Skirt = true, Size = 0.72f }, boy = new("62B4F0", "5A6B8C", "3C2A28", "D9A27C") { Size = 0.72f },
        toddler = new("FFC94F", "6DD19C", "8A5A3C") { Hat = Headwear.Straw, HatPaint = "FFF3D6", Size = 0.6f }, father = new("6DB58E", "6E6080", "3A2A2C", "E3B08C"), mother = new("A98AE8", "7A5FB0", "4A2E2A") { Locks = Locks.Bun, Skirt = true },
        kiteBoy = new("FFD65C", "3F7FC8", "A8683C") { Size = 0.74f };

    void Playground(Node root)
    {
        At(Park.Z);
        Vector3 swing = Park + new Vector3(3, 0, 2.2f), slide = Park + new Vector3(-2.8f, 0, 2.6f), pit = Park + new Vector3(-3, 0, -2.8f), rug = Park + new Vector3(5.1f, 0, 4.5f);
        Piece("Shade", root, Park, () => LawnShade(), used: true);
        Piece("SwingFrame", root, swing, () => SwingFrame(swing));
        Vector3 bar = swing + new Vector3(0, 2.6f, 0);
        Piece("Swing", root, bar, () => Swing(bar), used: true).Add(new Sways { Degrees = new(22, 0, 0), Seconds = 2.9f });
        Piece("Slide", root, slide, () => Slide(slide), used: true);
        Piece("Sandpit", root, pit, () => Sandpit(pit));
        foreach (var (x, high, paint, tail) in kites)
        {
            Vector3 hand = Hand(x), kite = Park + new Vector3(0, 0.9f + high, 1);
            Piece("Kite", root, hand, () => Kite(hand, kite, paint, tail)).Add(new Sways { Degrees = new(2, 0, 6), Seconds = 5.2f + x });
        }
        Piece("Picnic", root, rug, () => Picnic(rug));
    }

    static readonly (float X, float High, int Paint, int Tail)[] kites = [(-1.2f, 8.4f, 0, 1), (1.8f, 7, 3, 4)];

    /// That holds a kite's line.
    static Vector3 Hand(float x) => Park + new Vector3(2.6f * x, 0.9f, -4.2f);

    /// What stands on the lawn darkens it.
    void LawnShade()
    {
        var shade = Season == TimeOfYear.Winter ? new Color(0.74f, 0.80f, 0.90f) : Season == TimeOfYear.Autumn ? new(0.60f, 0.66f, 0.40f) : new(0.50f, 0.69f, 0.42f);
        foreach (var (x, z, wide, deep) in ((float, float, float, float)[])[(3, 2.2f, 1.5f, 0.8f), (-2.8f, 2.9f, 0.75f, 1.9f), (-3, -2.8f, 1.75f, 1.75f)])
        {
            Span<Vector3> rim = stackalloc Vector3[near ? 28 : 16];
            for (int i = 0; i < rim.Length; i++) rim[i] = Park + new Vector3(x + wide * Cos(i * Tau / rim.Length), 0.035f, z + deep * Sin(i * Tau / rim.Length));
            Paint(shade).Poly(Vector3.UnitY, rim);
        }
        if (!near) return;
        foreach (var (x, _, paint, _) in kites)
        {
            Vector3 foot = Hand(x) with { Y = 0.02f }, balloon = foot + new Vector3(0.16f, 1.75f, 0.12f);
            Somebody(foot, 10, paint == 0 ? kiteBoy : boy, TownFolk.Stands with { Right = new(0.2f, 1.12f, 0.1f), Nods = -16, Leans = -4 });
            Paint(Color.White).Tube(foot + new Vector3(0.16f, 0.84f, 0.08f), balloon, 0.01f, 4);
            Paint(lanterns[paint]).Ball(balloon + new Vector3(0, 0.26f, 0), new(0.22f, 0.27f, 0.22f), 2);
        }
    }

    void SwingFrame(Vector3 foot)
    {
        const float half = 1.5f, high = 2.6f;
        foreach (float x in (float[])[-half, half])
        {
            foreach (float z in (float[])[-0.75f, 0.75f]) Paint(coral).Tube(foot + new Vector3(x, 0, z), foot + new Vector3(x, high, 0), 0.085f, near ? 12 : 5);
            if (near) Paint(coral).Tube(foot + new Vector3(x, 0.9f, -0.49f), foot + new Vector3(x, 0.9f, 0.49f), 0.05f, 8);
        }
        Paint(teal).Tube(foot + new Vector3(-half - 0.12f, high, 0), foot + new Vector3(half + 0.12f, high, 0), 0.09f, near ? 12 : 5);
        if (!near) return;
        foreach (int side in (int[])[-1, 1]) Paint(Gold).Ball(foot + new Vector3(side * (half + 0.14f), high, 0), new(0.13f), 2);
        Paint(new(0.97f, 0.93f, 0.84f));
        foreach (float x in (float[])[0.45f, 1.05f]) solid.Tube(foot + new Vector3(x, high, 0), foot + new Vector3(x, 0.62f, 0), 0.018f, 5);
        Paint(teal).Box(foot + new Vector3(0.75f, 0.6f, 0), new(0.74f, 0.07f, 0.32f), 0.03f);        // the free one
        Somebody(foot + new Vector3(-0.72f, 0, -1.62f), 4, father, new(0.43f, new(-0.13f, 0.78f, 0.4f), new(0.13f, 0.78f, 0.4f), new(-0.1f, 0, 0.14f), new(0.1f, 0, -0.16f), 14));
    }

    /// A girl who flies towards the sea.
    void Swing(Vector3 bar)
    {
        const float x = -0.72f, seat = -2;
        foreach (float side in (float[])[-0.3f, 0.3f])
            if (near) Paint(new(0.97f, 0.93f, 0.84f)).Tube(bar + new Vector3(x + side, 0, 0), bar + new Vector3(x + side, seat, 0), 0.018f, 5);
            else Paint(ShopPaint.Ink).Box(bar.X + x + side, bar.Y - 1, bar.Z, 0.04f, 2, 0.04f);
        Paint(Gold).Box(bar + new Vector3(x, seat, 0), new(0.74f, 0.07f, 0.34f), near ? 0.03f : 0);
        solid.Coarse = !near;
        float grip = 0.42f / girl.Size, rope = 0.3f / girl.Size;
        TownFolk.Draw(solid, bar + new Vector3(x, seat - 0.02f, 0), 0, girl, new(0.16f, new(-rope, grip + 0.1f, 0.04f), new(rope, grip + 0.1f, 0.04f), new(-0.09f, 0.02f, 0.46f), new(0.09f, 0.06f, 0.47f), -10, -4));
        solid.Coarse = false;
    }

    /// A little tower with a pointed roof; its chute runs out softly towards the sea, from where its picture is taken.
    void Slide(Vector3 foot)
    {
        const float top = 2, half = 0.48f;
        ReadOnlySpan<Vector2> curve = near
            ? [new(-0.4f, top), new(-0.16f, 1.97f), new(0.1f, 1.78f), new(0.42f, 1.42f), new(0.76f, 1), new(1.1f, 0.62f), new(1.42f, 0.36f), new(1.72f, 0.25f), new(2.1f, 0.22f)]
            : [new(-0.4f, top), new(1.9f, 0.12f)];
        foreach (float x in (float[])[-half, half]) foreach (float z in (float[])[-1.25f, -0.42f])
            Paint(teal).Tube(foot + new Vector3(x, 0, z), foot + new Vector3(x, near ? 3.05f : 2.95f, z), 0.07f, near ? 10 : 4);
        Paint(log).Box(foot + new Vector3(0, top - 0.05f, -0.83f), new(1.05f, 0.1f, 0.95f), near ? 0.03f : 0);
        Roof(foot + new Vector3(0, 3, -0.83f), 0.82f, 0.85f);
        for (int i = 1; i < 5; i++) Paint(near ? Gold : teal).Box(foot + new Vector3(0, 0.42f * i, -1.27f), new Vector3(0.9f, 0.07f, 0.07f), near ? 0.025f : 0);
        for (int i = 0; i + 1 < curve.Length; i++)
        {
            Vector3 a = foot + new Vector3(0, curve[i].Y, curve[i].X), b = foot + new Vector3(0, curve[i + 1].Y, curve[i + 1].X), wide = new(half - 0.04f, 0, 0);
            Paint(Gold).Poly(new(0, 1, 0.4f), [a - wide, b - wide, b + wide, a + wide]);
        }
        foreach (int side in (int[])[-1, 1])
        {
            if (!near)
            {
                Paint(coral).Tube(foot + new Vector3(side * half, curve[0].Y + 0.1f, curve[0].X), foot + new Vector3(side * half, curve[^1].Y + 0.1f, curve[^1].X), 0.08f, 4);
                continue;
            }
            var rail = new Vector3[curve.Length];
            for (int i = 0; i < rail.Length; i++) rail[i] = foot + new Vector3(side * half, curve[i].Y + 0.1f, curve[i].X);
            Paint(coral).Bent(0.075f, 8, 0.075f, rail);
            solid.Ball(rail[^1], new(0.085f));
            Paint(teal).Tube(foot + new Vector3(side * 0.36f, 0, 1.5f), foot + new Vector3(side * 0.36f, 0.32f, 1.5f), 0.05f, 8);
            Paint(coral).Box(foot + new Vector3(side * half, 2.4f, -0.83f), new(0.06f, 0.5f, 0.8f), 0.02f);
            Paint(Gold).Ball(foot + new Vector3(side * (half + 0.035f), 2.4f, -0.83f), new(0.02f, 0.15f, 0.15f), 2);
        }
        if (near) Somebody(foot + new Vector3(0, 1.26f, 0.42f), 0, boy, new(0.3f, new(-0.36f, 1, 0.12f), new(0.36f, 1, 0.12f), new(-0.1f, -0.17f, 0.4f), new(0.1f, -0.17f, 0.4f), -14));
    }

    /// Four sides in two colours, and a ball on top.
    void Roof(Vector3 eaves, float half, float high)
    {
        Span<Vector3> rim = [eaves + new Vector3(-half, 0, -half), eaves + new Vector3(half, 0, -half), eaves + new Vector3(half, 0, half), eaves + new Vector3(-half, 0, half)];
        var top = eaves + new Vector3(0, high, 0);
        for (int i = 0; i < 4; i++)
        {
            Vector3 a = rim[i], b = rim[(i + 1) % 4], away = (a + b) / 2 - eaves;
            const int stripes = 4;
            for (int k = 0; k < (near ? stripes : 1); k++)
            {
                float each = near ? 1f / stripes : 1;
                Paint(k % 2 == 0 ? coral : new(1, 0.95f, 0.86f)).Poly(away + new Vector3(0, half, 0), [Vector3.Lerp(a, b, k * each), top, Vector3.Lerp(a, b, (k + 1) * each)]);
            }
        }
        if (near) Paint(Gold).Ball(top + new Vector3(0, 0.06f, 0), new(0.11f), 2);
    }

    /// A castle is nearly done, and a bucket is full for the next tower.
    void Sandpit(Vector3 middle)
    {
        const float half = 1.4f;
        if (!near)
        {
            Paint(Wood).Box(middle + new Vector3(0, 0.14f, 0), new(2 * half + 0.1f, 0.28f, 2 * half + 0.1f));
            Paint(sand).Box(middle + new Vector3(0, 0.2f, 0), new(2.6f, 0.26f, 2.6f));
            Paint(coral).Lathe(middle + new Vector3(0.5f, 0.33f, -0.3f), [0.16f, 0, 0.22f, 0.32f, 0, 0.3f], 6);
            return;
        }
        Paint(sand).Box(middle + new Vector3(0, 0.1f, 0), new(2 * half, 0.2f, 2 * half));
        solid.Ball(middle + new Vector3(-0.5f, 0.16f, -0.45f), new(0.95f, 0.2f, 0.8f), 2, 0.1f);
        solid.Ball(middle + new Vector3(0.6f, 0.17f, 0.5f), new(0.7f, 0.12f, 0.6f), 2, 0.1f);
        for (int i = 0; i < 4; i++)
        {
            Vector3 out1 = Vector3.Transform(new(half, 0.16f, 0), Maths.Euler(0, 90 * i, 0)), along = Vector3.Transform(new(0, 0, half + 0.1f), Maths.Euler(0, 90 * i, 0));
            Paint(i % 2 == 0 ? log : Pale(log, 0.12f)).Tube(middle + out1 - along, middle + out1 + along, 0.15f, 12);
        }
        Color wet = new(0.93f, 0.78f, 0.52f);
        Vector3 castle = middle + new Vector3(-0.5f, 0.3f, -0.45f);
        Paint(wet).Lathe(castle, [0.44f, 0, 0.42f, 0.22f, 0, 0.23f], 16);
        foreach (var (x, z, high) in ((float, float, float)[])[(0, 0, 0.62f), (-0.36f, 0.12f, 0.42f), (0.34f, 0.16f, 0.46f), (0.04f, -0.34f, 0.4f)])
        {
            solid.Lathe(castle + new Vector3(x, 0, z), [0.15f, 0, 0.13f, high, 0, high], 12);
            Paint(Pale(wet, 0.2f)).Lathe(castle + new Vector3(x, high, z), [0.17f, 0, 0, 0.2f], 12);
            Paint(wet);
        }
        Vector3 pole = castle + new Vector3(0, 0.8f, 0);
        Paint(Wood).Tube(pole, pole + new Vector3(0, 0.36f, 0), 0.012f, 5);
        foreach (int side in (int[])[-1, 1]) Paint(coral).Poly(new(0, 0, side), [pole + new Vector3(0, 0.35f, 0), pole + new Vector3(-0.26f, 0.26f, 0), pole + new Vector3(0, 0.17f, 0)]);
        Vector3 bucket = middle + new Vector3(0.72f, 0.26f, -0.35f);
        Paint(new(0.38f, 0.70f, 0.92f)).Lathe(bucket, [0.14f, 0, 0.2f, 0.3f, 0.22f, 0.31f, 0.18f, 0.29f, 0, 0.27f], 14);
        Paint(sand).Ball(bucket + new Vector3(0, 0.29f, 0), new(0.17f, 0.07f, 0.17f));
        Somebody(middle + new Vector3(0.28f, 0.2f, 0.5f), 205, toddler, new(0.14f, new(-0.14f, 0.32f, 0.38f), new(0.3f, 0.44f, 0.32f), new(-0.16f, 0.04f, 0.4f), new(0.18f, 0.04f, 0.38f), 12, 14));
        Paint(coral).Tube(middle + new Vector3(0.04f, 0.48f, 0.24f), middle + new Vector3(-0.06f, 0.28f, 0.02f), 0.018f, 6);
        solid.Ball(middle + new Vector3(-0.08f, 0.25f, -0.03f), new(0.06f, 0.09f, 0.03f));
    }

    void Kite(Vector3 hand, Vector3 kite, int paint, int tail)
    {
        if (!near) Paint(Color.White).Tube(hand, kite, 0.015f, 3);       // over a postcard it would be a scratch
        foreach (int side in (int[])[-1, 1])
            Paint(side < 0 ? lanterns[paint] : Pale(lanterns[paint], 0.35f))
                .Poly(-Vector3.UnitZ, [kite + new Vector3(0, 1, 0), kite + new Vector3(side * 0.75f, 0.2f, 0), kite + new Vector3(0, -1.1f, 0)]);
        for (int i = 0; i < 4; i++)
        {
            var bow = kite + new Vector3(0.2f * Sin(i * 1.7f), -1.5f - 0.5f * i, 0);
            Paint(lanterns[(tail + i) % lanterns.Length]).Poly(-Vector3.UnitZ, [bow + new Vector3(-0.24f, 0.14f, 0), bow + new Vector3(0.24f, -0.14f, 0), bow + new Vector3(0.24f, 0.14f, 0), bow + new Vector3(-0.24f, -0.14f, 0)]);
        }
    }

    /// Under the tree: a checked rug, tea, and a melon that is half eaten.
    void Picnic(Vector3 middle)
    {
        const int across = 6, down = 5;
        const float check = 0.36f;
        float left = middle.X - across * check / 2, back = middle.Z - down * check / 2;
        if (!near)
        {
            Ground(coral, left, left + across * check, back, back + down * check, 0.05f);
            return;
        }
        for (int i = 0; i < across; i++) for (int k = 0; k < down; k++)
            Ground((i + k) % 2 == 0 ? coral : new(1, 0.95f, 0.88f), left + i * check, left + (i + 1) * check, back + k * check, back + (k + 1) * check, 0.05f);
        Vector3 basket = middle + new Vector3(0.55f, 0.05f, -0.4f);
        Paint(log).Loft(basket, [0, 0.22f, 0.16f, 0.26f, 0.28f, 0.2f], 4, 16);
        Paint(Dark(log, 0.2f)).Bent(0.025f, 6, 0.025f, basket + new Vector3(-0.26f, 0.24f, 0), basket + new Vector3(0, 0.52f, 0), basket + new Vector3(0.26f, 0.24f, 0));
        foreach (var (x, z, turn) in ((float, float, float)[])[(0.2f, 0.36f, 20), (0.5f, 0.42f, -35)])
        {
            solid.At = Matrix4x4.CreateRotationY(turn * PI / 180) * Matrix4x4.CreateTranslation(middle + new Vector3(x, 0.05f, z));
            Paint(new(0.36f, 0.66f, 0.38f)).Prism(-0.05f, 0.05f, -0.2f, 0.2f, -0.14f, 0.07f, 0, 0, 0.14f, 0.07f, 0.2f, 0.2f);
            Paint(new(0.95f, 0.36f, 0.38f)).Prism(-0.055f, 0.055f, -0.17f, 0.21f, -0.11f, 0.095f, 0, 0.04f, 0.11f, 0.095f, 0.17f, 0.21f);
            solid.At = Matrix4x4.Identity;
        }
        Somebody(middle + new Vector3(-0.5f, 0.05f, -0.1f), 250, mother, new(0.14f, new(-0.12f, 0.3f, 0.3f), new(0.34f, 0.86f, 0.18f), new(-0.08f, 0.02f, 0.44f), new(0.1f, 0.02f, 0.4f), 0, -4));
    }
}
