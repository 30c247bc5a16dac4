namespace Pennyway.Content;

/// <summary>What a place is painted in: solid things, panes with their streaks, and the soft shade and light laid over them.</summary>
sealed class Layers
{
    static readonly Material streaks = new("Streak", Look.Glass) { Tint = new(1, 1, 1, 0.12f), TwoSided = true };
    static readonly Material shadows = new("Shade", Look.Shade), lights = new("Light", Look.Glow) { TwoSided = true };

    public readonly Geo Solid = new(), Glass = new(), Streak = new(), Shade = new(), Lamp = new(), Sun = new(), Night = new();

    public Layers(ShopCatalog catalog)
    {
        Solid.Skin = new(catalog.Toon);
        Glass.Skin = new(catalog.Glass);
        Streak.Skin = new(streaks);
        Shade.Skin = new(shadows);
        Lamp.Skin = Sun.Skin = Night.Skin = new(lights);
    }

    /// <summary>Bakes everything as children of `parent`, in pieces of `length` metres, the few faces of glass,
    /// shade and light in pieces of `thin`; what only shines at times is hidden at others.</summary>
    public void Bake(string name, Node parent, float length = 6, float thin = 0)
    {
        if (Solid.TriangleCount > 0) Solid.BakeParts(name, parent, length);
        if (thin > 0) length = thin;
        foreach (var (geo, part) in ((Geo, string)[])[(Glass, "Glass"), (Streak, "Streaks"), (Shade, "Shade")])
            if (geo.TriangleCount > 0) geo.BakeParts(name + part, parent, length);
        if (Lamp.TriangleCount > 0) Lamp.BakeParts(name + "Lights", parent, length).Add(new ShinesBy { Source = ShinesBy.Kind.Lamps });
        if (Night.TriangleCount > 0) Night.BakeParts(name + "Embers", parent, length).Add(new Nightlight());
        if (Sun.TriangleCount > 0) Sun.BakeParts(name + "Sun", parent, length).Add(new ShinesBy { Source = ShinesBy.Kind.Sun });
    }

    /// <summary>Soft rounded shadow facing `facing`: its middle and half sizes along two directions.
    /// A little one needs a single soft ring.</summary>
    public void Shadow(Vector3 middle, Vector3 u, Vector3 v, Vector3 facing, float strength, int sides = 16, bool little = false)
    {
        Color white = Color.White, dark = Color.Lerp(white, Geo.SoftShade, strength);
        Color[] tone = little ? [dark, white] : [dark, Color.Lerp(dark, white, 0.6f), white];
        ReadOnlySpan<float> at = little ? [0.62f, 0.95f] : [0.62f, 0.82f, 1];
        for (int i = 0; i < sides; i++)
        {
            Shade.AddShaded(facing, [middle, Rim(i, at[0]), Rim(i + 1, at[0])], [dark, dark, dark]);
            for (int j = 0; j + 1 < at.Length; j++)
                Shade.AddShaded(facing, [Rim(i, at[j]), Rim(i, at[j + 1]), Rim(i + 1, at[j + 1]), Rim(i + 1, at[j])],
                    [tone[j], tone[j + 1], tone[j + 1], tone[j]]);
        }

        Vector3 Rim(int i, float part)
        {
            var (y, x) = SinCos(i * 2 * PI / sides);
            return middle + (u * (Sign(x) * Pow(Abs(x), 0.55f)) + v * (Sign(y) * Pow(Abs(y), 0.55f))) * part;
        }
    }

    /// <summary>A soft shadow on the floor below a thing.
    /// It reaches a little towards the viewer: behind the thing nobody sees it.</summary>
    public void OnFloor(float x, float z, float width, float depth, float strength = 0.75f, float y = LayerDepth.Shade) =>
        Shadow(new(x, y, z - 0.04f), new(width * 0.53f, 0, 0), new(0, 0, depth * 0.62f), Up, strength);

    public void OnWall(float x, float y, float width, float height, float strength = 0.6f, float z = -LayerDepth.WallShade) =>
        Shadow(new(x, y, z), new(width / 2, 0, 0), new(0, height / 2, 0), Ahead, strength);

    /// <summary>Darkens from the line a–b towards `to`.</summary>
    public void Fade(Vector3 a, Vector3 b, Vector3 to, Vector3 facing, float strength) => Shade.Dim(a, b, to, facing, strength);

    /// <summary>The light that the row of lamps throws on a wall across the room.</summary>
    public void OnSideWall(float x, Vector3 facing)
    {
        foreach (var (z, wide) in ((float, float)[])[(-1.5f, 1.7f), (-4.2f, 2.2f)])
            Glow(V(x, 1.9f, z) + 0.03f * facing, new(0, 0, wide), new(0, 1.6f, 0), facing, "FFBE68", 0.18f, 12);
    }

    /// <summary>Light of something that burns by itself: seen while the room's lamps are out in the dark.</summary>
    public void Ember(Vector3 middle, float width, float height, string color, float strength) =>
        Night.Halo(middle, new(width, 0, 0), new(0, height, 0), Ahead, Color.Hex(color), strength, 10);

    /// <summary>Light of a lamp.</summary>
    public void Glow(Vector3 middle, Vector3 u, Vector3 v, Vector3 facing, string color, float strength, int sides = 16) =>
        Lamp.Halo(middle, u, v, facing, Color.Hex(color), strength, sides);
}
