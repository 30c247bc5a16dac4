namespace Pennyway;

/// What stands on top of the shelves of the upper storeys.
partial class ShelfTrim
{
    public static readonly Color HomeWood = new(0.82f, 0.64f, 0.46f);

    static readonly Color[] Plates = [new(0.55f, 0.74f, 0.95f), new(0.94f, 0.5f, 0.45f), new(0.6f, 0.8f, 0.64f)];

    const float AboveSign = 1.5f;                                         // so much larger than life, or the sign hides them

    /// A cake on its stand.
    public static void CafeCrown(Geo geo, float width, float height, float depth)
    {
        var x = width / 2 - 0.16f;
        var foot = new Vector3(x, height + 0.095f, -depth / 2);
        geo.Color(HomeWood).Box(new(x, height + 0.06f, -depth / 2), new(0.24f, 0.07f, 0.2f), 0.012f);
        geo.Color(Color.White).Lathe(foot, [0, 0, 0.06f, 0, 0.02f, 0.02f, 0.015f, 0.08f, 0.11f, 0.09f, 0.11f, 0.1f, 0, 0.1f], 16);
        geo.Color(new(0.97f, 0.7f, 0.76f)).Cylinder(foot + new Vector3(0, 0.1f, 0), 0.075f, 0.07f, geo.Skin!, 16);
        geo.Color(Color.White);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            geo.Ball(foot + new Vector3(cos * 0.062f, 0.175f, sin * 0.062f), new(0.016f));
        }
        geo.Color(new(0.88f, 0.25f, 0.3f)).Ball(foot + new Vector3(0, 0.19f, 0), new(0.02f));
    }

    /// What a home shows on top of its cupboards, another thing on each neighbour, and a trailing plant.
    public static void HomeCrown(Geo geo, float width, float height, float depth, int place)
    {
        geo.Color(HomeWood.Towards(UnitParts.Violet, 0.15f)).Box(new(0, height + 0.035f, -depth / 2), new(width + 0.06f, 0.03f, depth + 0.044f), 0.012f);
        if ((place & 3) == 0) PlateRack(geo, width, height);
        else
        {
            geo.At = Matrix4x4.CreateScale(AboveSign) * Matrix4x4.CreateTranslation(0, height + 0.05f, -depth * 0.45f);
            if ((place & 3) == 1) Hampers(geo);
            else if ((place & 3) == 2) Coppers(geo);
            else MantelClock(geo);
            geo.At = Matrix4x4.Identity;
        }

        var pot = new Vector3(width / 2 - 0.03f, height + 0.05f, 0.08f - depth);
        geo.Color(new(0.86f, 0.52f, 0.36f)).Lathe(pot, [0, 0, 0.04f, 0, 0.05f, 0.07f, 0.054f, 0.08f, 0, 0.078f], 12);
        geo.Color(new(0.42f, 0.7f, 0.46f));
        for (var strand = 0; strand < 3; strand++)
            for (var leaf = 0; leaf < 5; leaf++)
                geo.Leaf(pot + new Vector3(0.025f + 0.032f * strand, 0.08f - 0.06f * leaf - 0.01f * strand, -0.02f - 0.01f * leaf), new(0.3f, -0.5f, -0.8f), Vector3.UnitY,
                    0.06f, 0.04f, geo.Skin!, 0.02f, segments: 2, bothSides: false);
        geo.Sphere(pot + new Vector3(0, 0.09f, 0), new(0.06f, 0.035f, 0.05f), geo.Skin!, 2, 0.2f, 9);
    }

    static void PlateRack(Geo geo, float width, float height)
    {
        geo.Color(HomeWood);
        geo.Box(new(0, height + 0.06f, -0.05f), new(width - 0.08f, 0.02f, 0.05f));
        geo.Box(new(0, height + 0.11f, -0.045f), new(width - 0.12f, 0.1f, 0.03f));

        var count = width > 1 ? 5 : 3;
        var step = Math.Min((width - 0.2f) / count, 0.2f);
        for (var i = 0; i < count; i++)
        {
            var colour = Plates[i % Plates.Length];
            var center = new Vector3(step * (i - (count - 1) / 2f), height + 0.25f, -0.075f);
            geo.Disc(center, 0.085f, 0.004f, -0.006f, colour, 15);
            geo.Disc(center, 0.068f, -0.006f, -0.009f, ClothCream, 15);
            geo.Disc(center, 0.03f, -0.009f, -0.0105f, colour.Towards(ClothCream, 0.65f), 10);
        }
    }

    /// Two wicker ones with a folded blanket on the larger.
    static void Hampers(Geo geo)
    {
        Color wicker = new(0.86f, 0.68f, 0.44f), dark = new(0.72f, 0.52f, 0.33f);
        foreach (var (x, wide, high) in (ReadOnlySpan<(float, float, float)>)[(-0.09f, 0.33f, 0.25f), (0.19f, 0.2f, 0.17f)])
        {
            var middle = new Vector3(x, high / 2, 0);
            geo.Color(wicker).Box(middle, new(wide, high, 0.23f), 0.03f);
            geo.Color(dark);
            for (var i = 1; i < 4; i++) geo.Box(middle + new Vector3(0, (i / 4f - 0.5f) * high, 0), new(wide + 0.008f, 0.014f, 0.238f), 0.004f);
            geo.Box(middle + new Vector3(0, high / 2, 0), new(wide + 0.03f, 0.03f, 0.26f), 0.012f);
        }
        var blanket = new Vector3(-0.09f, 0.3f, 0);
        geo.Color(Plates[1]).Box(blanket, new(0.27f, 0.07f, 0.2f), 0.03f);
        geo.Color(ClothCream).Box(blanket + new Vector3(0.06f, 0.001f, 0), new(0.05f, 0.073f, 0.204f), 0.03f);
    }

    /// Grandmother's kettle between two pots.
    static void Coppers(Geo geo)
    {
        Color copper = new(0.88f, 0.52f, 0.34f), brass = new(0.94f, 0.76f, 0.4f);
        geo.Color(copper).Lathe(default, [0.1f, 0, 0.15f, 0.04f, 0.155f, 0.1f, 0.1f, 0.2f, 0.05f, 0.24f, 0.055f, 0.26f, 0, 0.27f], 16);
        geo.Color(brass).Sphere(new Vector3(0, 0.285f, 0), new(0.022f), geo.Skin!, 1);
        geo.Tube(new Vector3(0.13f, 0.09f, 0), new Vector3(0.23f, 0.2f, 0), 0.02f, geo.Skin!, 6);
        geo.Tube(new Vector3(-0.14f, 0.07f, 0), new Vector3(-0.2f, 0.14f, 0), 0.012f, geo.Skin!, 5);
        geo.Tube(new Vector3(-0.2f, 0.14f, 0), new Vector3(-0.09f, 0.22f, 0), 0.012f, geo.Skin!, 5);
        for (var side = -1; side <= 1; side += 2)
        {
            var pot = new Vector3(side * 0.24f, 0, 0);
            geo.Color(side < 0 ? Plates[0] : copper).Lathe(pot, [0.085f, 0, 0.095f, 0.02f, 0.095f, 0.13f, 0.102f, 0.135f, 0.05f, 0.165f, 0, 0.17f], 14);
            geo.Color(brass).Sphere(pot + new Vector3(0, 0.18f, 0), new(0.018f), geo.Skin!, 1);
        }
    }

    /// Between a vase and some books.
    static void MantelClock(Geo geo)
    {
        Color wood = new(0.66f, 0.43f, 0.32f);
        geo.Color(wood).Box(new Vector3(0, 0.02f, 0), new(0.4f, 0.04f, 0.16f), 0.01f);
        geo.Box(new Vector3(0, 0.13f, 0), new(0.3f, 0.2f, 0.12f), 0.02f);
        var face = new Vector3(0, 0.19f, -0.06f);
        geo.Disc(face, 0.135f, 0.06f, -0.004f, wood, 18);
        geo.Disc(face, 0.108f, -0.004f, -0.008f, new(0.96f, 0.8f, 0.42f), 18);
        geo.Disc(face, 0.094f, -0.008f, -0.011f, ClothCream, 18);
        geo.Color(UnitParts.Violet).Box(face + new Vector3(0, 0.03f, -0.013f), new(0.012f, 0.06f, 0.004f));
        geo.Box(face + new Vector3(0.02f, 0.004f, -0.013f), new(0.045f, 0.012f, 0.004f));
        geo.Color(Plates[0]).Lathe(new Vector3(-0.24f, 0, 0), [0.045f, 0, 0.085f, 0.09f, 0.04f, 0.19f, 0.055f, 0.23f, 0, 0.22f], 14);
        for (var i = 0; i < 3; i++) geo.Color(Plates[(i + 1) % 3]).Box(new Vector3(0.2f + 0.04f * i, 0.09f, 0), new(0.038f, 0.18f - 0.02f * i, 0.14f), 0.005f);
    }
}
