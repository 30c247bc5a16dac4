/*
 * Builds the meshes of spilt juice, eggs and crisps out of simple painted shapes, laid around the
 * origin with heights measured from the puddle's level. Make wraps the variant, forms a key and
 * hands Geo.Shared the matching builder, which works on a Geo whose skin has been set beforehand.
 * The builders get their variety from the variant and tint, not from free chance, so that one key
 * stands for one shape.
 */
namespace Pennyway;

/// <summary>How spills look: a tipped-over carton in its juice, a dropped box of eggs, a split bag of crisps.
/// In metres, before they are scaled.</summary>
static class SpillBodies
{
    /// <summary>Metres over the floor at which a puddle lies: no rug covers it.</summary>
    public const float RugThickness = 0.015f;
    const float RimWidth = 0.013f;                                        // metres round a puddle

    static readonly Color paper = new(0.98f, 0.96f, 0.92f);
    static readonly Color shell = new(0.99f, 0.93f, 0.82f);
    static readonly Color edge = new(0.42f, 0.5f, 0.68f);
    static readonly Color milkBlue = new(0.36f, 0.62f, 0.93f);
    /// <summary>
    /// Crisps picks from these by variant without wrapping, so it may not have more variants than
    /// there are colours here.
    /// </summary>
    static readonly Color[] bags = [new(0.93f, 0.33f, 0.3f), new(0.32f, 0.62f, 0.95f), new(0.4f, 0.78f, 0.5f)];

    public static Node Make(SpillKind kind, (int Count, Action<Geo, int, Color> Build) body, Node parent, Surface paint, int variant,
        Color tint)
    {
        var which = variant % body.Count;
        // Whatever changes the shape or colour must be in the key, or spills would share the wrong
        // mesh. With three variants, 5 becomes 2, and the key of a crisps spill starts with
        // SpillCrisps2.
        return Geo.Shared($"Spill{kind}{which}_{Hex(tint)}", parent, g => body.Build(Dipped(g, paint), which, tint));
    }

    /// <summary>
    /// Channels are cut to whole steps of 255, so 0.5 gives 7F; they must lie between 0 and 1 to
    /// take two digits each.
    /// </summary>
    static string Hex(Color c) => $"{(int)(c.R * 255):X2}{(int)(c.G * 255):X2}{(int)(c.B * 255):X2}";

    static Geo Dipped(Geo g, Surface paint)
    {
        g.Skin = paint;
        return g;
    }

    static Color Lighter(Color color, float by) => Color.Lerp(color, Color.White, by);

    static void Blob(Geo g, Color color, Vector3 at, Vector3 radii, int detail = 1, float lumps = 0, float seed = 0)
    {
        g.Paint = color;
        g.Sphere(at, radii, g.Skin!, detail, lumps, seed);
    }

    public static void Juice(Geo g, int variant, Color tint)
    {
        g.Coarse = false;                                                 // a puddle with corners is none, however far
        var flow = Maths.Euler(0, 75 * variant, 0);
        // Milk is told by its paleness: both green and blue must be above 0.8, which an orange or
        // red juice fails.
        var milk = MathF.Min(tint.G, tint.B) > 0.8f;
        var rim = Color.Lerp(tint, edge, milk ? 0.5f : 0.22f);            // milk on a pale floor needs it most
        for (var i = 0; i < pools.Length; i++)
        {
            var (x, z, radius) = pools[i];
            // Each pool lies 0.4 mm above the one before, or the overlapping tops would flicker.
            var at = Vector3.Transform(new(x, 0.0004f * i, z), flow);
            var outer = radius + RimWidth;
            // The list runs in pairs of radius and height. The rim starts RugThickness below zero,
            // because Spill.Create lifts the whole node by that much, and so it reaches the floor.
            // It closes at 0.002, under the pool's top of 0.007, so just the ring shows.
            g.Color(rim).Lathe(at, [outer, -RugThickness, outer, 0, radius + 0.7f * RimWidth, 0.002f, 0, 0.002f], Sides(radius));
            Pool(g, tint, at, radius);
        }
        // The highest pool tops out at 0.0024 + 0.007 = 0.0094, so the gleams are centred at
        // 0.0098 and above to stay in sight.
        Blob(g, Lighter(tint, 0.5f), new(-0.07f, 0.0098f, 0.045f), new(0.062f, 0.0016f, 0.026f), 2);
        Blob(g, Color.White, new(-0.1f, 0.0112f, 0.062f), new(0.022f, 0.0012f, 0.01f), 2);
        Blob(g, Color.White, new(-0.05f, 0.0112f, 0.068f), new(0.009f, 0.0012f, 0.006f), 2);

        var turn = Maths.Euler(0, 14 * variant + 28, 0);
        Vector3 cartonAt = new(0.05f, 0.034f, -0.03f);                    // in the middle, where no shoe comes
        g.Color(paper).Box(cartonAt, new(0.12f, 0.066f, 0.085f), 0.012f, turn);
        g.Color(milk ? milkBlue : tint).Box(cartonAt, new(0.06f, 0.068f, 0.087f), 0.008f, turn);
        Blob(g, Lighter(tint, 0.5f), cartonAt with { Y = 0.068f }, new(0.018f, 0.004f, 0.018f));
        g.Color(new Color(0.98f, 0.6f, 0.68f)).Tube(Straw(-0.062f, 0.012f, 0.02f), Straw(-0.132f, 0.032f, 0.032f), 0.0075f);

        Vector3 Straw(float x, float y, float z) => cartonAt + Vector3.Transform(new(x, y, z), turn);
    }

    // Round lobes that run into each other, and drops beside them: where, and how large.
    static readonly (float X, float Z, float Radius)[] pools =
    [
        (0, 0, 0.135f), (-0.1f, 0.035f, 0.095f), (0.105f, 0.03f, 0.09f), (0.02f, -0.085f, 0.085f),
        (-0.21f, 0.1f, 0.03f), (0.2f, 0.12f, 0.022f), (-0.15f, -0.1f, 0.02f),
    ];

    // A drop that has spread: thick at the rim, as juice stands on tiles.
    static void Pool(Geo g, Color color, Vector3 at, float radius) =>
        g.Color(color).Lathe(at, [radius, 0, 0.95f * radius, 0.006f, 0, 0.007f], Sides(radius));

    static int Sides(float radius) => radius > 0.05f ? 28 : 14;

    public static void Eggs(Geo g, int variant, Color tint)
    {
        var turn = Maths.Euler(0, 30 * variant - 18, 0);
        Vector3 box = new(-0.12f, 0.028f, 0.04f);
        g.Color(GoodsBox.Kraft).Box(box, new(0.22f, 0.05f, 0.11f), 0.014f, turn);
        var lid = box + Vector3.Transform(new(0, 0.012f, 0.085f), turn);
        g.Color(Lighter(GoodsBox.Kraft, 0.18f)).Box(lid, new(0.22f, 0.012f, 0.1f), 0.006f, turn * Maths.Euler(-24, 0, 0));
        foreach (var x in (ReadOnlySpan<float>)[-0.055f, 0.002f])
            Blob(g, shell, box + Vector3.Transform(new(x, 0.03f, 0), turn), new(0.028f, 0.034f, 0.028f), 2);
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0.07f, -0.04f, 1), (0.17f, 0.06f, 0.82f)])
        {
            // The seed comes from x and is 1.7 for one egg and 2.7 for the other, so the two
            // whites are not lumpy in the same way.
            Blob(g, new(0.99f, 0.98f, 0.94f), new(x, 0.004f, z), new(0.09f * size, 0.007f, 0.07f * size), 2, 0.3f, 10 * x + 1);
            Blob(g, new(1, 0.74f, 0.18f), new(x + 0.01f, 0.014f, z - 0.005f), new(0.036f * size, 0.017f, 0.034f * size), 2);
            Blob(g, new(1, 0.92f, 0.62f), new(x - 0.002f, 0.027f, z + 0.006f), new(0.011f, 0.004f, 0.009f));
            g.Color(shell);
            g.Box(new(x + 0.07f * size, 0.012f, z - 0.03f), new(0.03f, 0.016f, 0.022f), 0.005f, Maths.Euler(14, 200 * x + 40, 26));
            g.Box(new(x - 0.065f * size, 0.01f, z + 0.035f), new(0.026f, 0.014f, 0.02f), 0.005f, Maths.Euler(-20, -30, 18));
        }
    }

    public static void Crisps(Geo g, int variant, Color tint)
    {
        var bag = bags[variant];
        Blob(g, bag, new(-0.08f, 0.036f, 0.02f), new(0.12f, 0.036f, 0.085f), 2, 0.08f, variant + 2);
        Blob(g, new(1, 0.86f, 0.32f), new(-0.08f, 0.062f, 0.02f), new(0.06f, 0.012f, 0.05f));
        Blob(g, new(1, 0.96f, 0.8f), new(-0.092f, 0.074f, 0.028f), new(0.02f, 0.003f, 0.016f));
        foreach (var x in (ReadOnlySpan<float>)[-0.2f, 0.04f])
            g.Color(Lighter(bag, 0.35f)).Box(new(x, 0.032f, 0.02f), new(0.018f, 0.04f, 0.15f), 0.006f);

        // Seeded by the variant, so a variant's crisps fall the same way each time. The order of
        // the draws matters: one more or fewer changes the crisps after it.
        var dice = new Dice(7 * variant + 31);
        for (var i = 0; i < 11; i++)
        {
            // A draw of 0.25 gives -30 degrees; the range of 60 either way makes the crisps fan
            // out from the bag's end toward positive x.
            var (sin, cos) = MathF.SinCos((dice.Value() * 120 - 60) * MathF.PI / 180);
            var away = dice.Value() * 0.17f + 0.05f;
            var high = 0.008f + dice.Value() * 0.006f;
            var shade = dice.Value();
            var radii = dice.Value() < 0.5f ? new Vector3(0.03f, 0.006f, 0.021f) : new Vector3(0.022f, 0.006f, 0.029f);
            var color = new Color(0.99f - 0.04f * shade, 0.82f - 0.14f * shade, 0.38f - 0.12f * shade);
            Blob(g, color, new(0.05f + cos * away, high, 0.02f - sin * away), radii, 1, 0.3f, 1.3f * i);
        }
    }
}
