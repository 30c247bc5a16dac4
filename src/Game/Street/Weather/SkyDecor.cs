namespace Pennyway;

/// <summary>Clouds, the sun's disc and the stars; they take their colours from the hour.</summary>
public sealed partial class SkyDecor : Component
{
    const int StarCount = 60;
    const int Clouds = 10;
    const int BackClouds = 5;                                             // how many of them hang in the back sky
    const float FarSkyScale = 5.3f;                                       // how much further away the back sky stands
    const float LowClouds = 30;                                           // metres up, seen from above
    const float CloudsShrink = 0.55f;                                     // size of clouds seen from above, to that from the street
    const float LowSunSize = 1.4f;                                        // seen from above, to that from the street
    const float SunSize = 1.6f;                                           // metres, seen from the street
    const float HaloSize = 5.5f;                                          // times the sun's own size
    const float SunZ = 29.5f;                                             // z of the sun in the back sky
    const float HaloZ = 29.6f;                                            // just behind it
    const float DayGlow = 0.75f;                                          // of the halo, as seen from above
    const float WrapMin = -24;                                            // metres along the street
    const float WrapMax = 28;                                             // metres along the street
    const float Sunrise = 6;                                              // o'clock
    const float DayHours = 15;                                            // from sunrise to sunset
    const float SunLow = 6;                                               // metres up, at sunrise and sunset
    const float SunClimbs = 7;                                            // metres higher at noon

    static readonly Vector3 eye = new(4, 3.1f, -5.6f);

    // The back sky hangs behind the houses opposite, the front one behind the shop, for views from the street.
    static readonly Band backClouds = new(Low: 8.5f, Tall: 3, Z: 27.5f, Deep: 1.5f);
    static readonly Band frontClouds = new(Low: 4.3f, Tall: 1.6f, Z: -21, Deep: 3);
    static readonly Band backStars = new(Low: 6.5f, Tall: 8.5f, Z: 29.7f);
    static readonly Band frontStars = new(Low: 4.1f, Tall: 2.5f, Z: -22.5f);

    static readonly Color sunsetGlow = Color.Hex("#FFE0B8");
    static readonly Color noonGlow = Color.Hex("#FFF8E0");
    static readonly Color starTint = new Color(1, 0.97f, 0.88f).Linear();
    static readonly float farWrapMin = Far(new(WrapMin, 0, 29)).X;
    static readonly float farWrapMax = Far(new(WrapMax, 0, 29)).X;

    readonly SpriteRenderer[] clouds = new SpriteRenderer[Clouds], suns = new SpriteRenderer[2];
    SpriteRenderer halo = null!;
    readonly float[] speeds = new float[Clouds];
    readonly (Vector3 At, float Size, float Phase, float Rate)[] starAt = new (Vector3, float, float, float)[StarCount];
    readonly (float High, float Size)[] hung = new (float, float)[Clouds];
    bool low;
    SpriteBatch? stars;
    bool built;

    // A part of the sky, in metres: its lower edge, its height, its z and its depth.
    readonly record struct Band(float Low, float Tall, float Z, float Deep = 0)
    {
        // A place in it; `up` and `back` go from 0 to 1.
        public Vector3 At(float x, float up, float back = 0) => new(x, Low + Tall * up, Z + Deep * back);
    }

    /// <summary>Whether the sky is seen from upper storeys, which look over the roofs:
    /// clouds hang lower there, and the evening sun sinks into the sea.</summary>
    public static bool FromAbove { get; set; }

    /// <summary>A point moved behind the whole town, to the same place in the picture.</summary>
    public static Vector3 Far(Vector3 point) => eye + (point - eye) * FarSkyScale;

    public static SkyDecor Create(Node parent)
    {
        var node = new Node("SkyDecor", parent) { Position = Vector3.Zero };
        var decor = node.Add(new SkyDecor());
        decor.Build();
        return decor;
    }

    void Build()
    {
        var random = new Dice(2024);
        for (int k = 0; k < Clouds; k++)
        {
            bool back = k < BackClouds;
            float size = 6 + 3.5f * random.Value(), x = AlongStreet(random), up = random.Value(), deep = random.Value();
            var at = back ? Far(backClouds.At(x, up, deep)) : frontClouds.At(x, up, deep);
            if (back) size *= FarSkyScale;
            clouds[k] = Sprite("Cloud", CloudSprite, at, size);
            clouds[k].FlipX = random.Value() < 0.5f;
            hung[k] = (at.Y, size);
            speeds[k] = (0.08f + 0.08f * random.Value()) * (back ? FarSkyScale : 1);
        }
        suns[0] = Sprite("Sun", DiscSprite, Far(new(0, 8, SunZ)), SunSize * FarSkyScale);
        suns[1] = Sprite("Sun", DiscSprite, new(0, 8, -22), SunSize);
        halo = Sprite("SunHalo", HaloSprite, Far(new(0, 8, HaloZ)), SunSize * FarSkyScale * HaloSize);
        halo.Order = -11;

        stars = SpriteBatch.Create("Stars", Node, DiscSprite, StarCount, -11);
        for (int i = 0; i < StarCount; i++)
        {
            bool back = i < StarCount / 2;
            float x = AlongStreet(random), up = random.Value();
            var at = back ? Far(backStars.At(x, up)) : frontStars.At(x, up);
            float size = (0.14f + 0.1f * random.Value()) * (back ? FarSkyScale : 1), phase = 6.28f * random.Value();
            starAt[i] = (Vector3.Transform(at, Node.ToLocal), size, phase, 0.8f + 1.4f * random.Value());
        }
        built = true;
    }

    static float AlongStreet(Dice random) => (WrapMax - WrapMin) * random.Value() + WrapMin;

    SpriteRenderer Sprite(string name, Sprite sprite, Vector3 at, float size) =>
        new Node(name, Node) { Position = at, Scale = new(size) }.Add(new SpriteRenderer { Sprite = sprite, Order = -10 });

    protected override void Step()
    {
        for (int k = 0; k < Clouds; k++)
        {
            var node = clouds[k].Node;
            var at = node.Position;
            at.X += speeds[k] * Time.Delta;
            if (at.X > (at.Z > 0 ? farWrapMax : WrapMax)) at.X = at.Z > 0 ? farWrapMin : WrapMin;
            node.Position = at;
        }
        if (low != FromAbove) HangClouds();
    }

    // Between the hills and the window's head, so that they are seen whole.
    void HangClouds()
    {
        low = FromAbove;
        float top = Far(new(0, backClouds.Low, 0)).Y;
        for (int k = 0; k < BackClouds; k++)
        {
            var (high, size) = hung[k];
            var node = clouds[k].Node;
            node.Position = node.Position with { Y = low ? LowClouds + CloudsShrink * (high - top) : high };
            node.Scale = new(low ? CloudsShrink * size : size);
        }
    }

    public void Paint(float hour, Color skyTop, Color skyHorizon, Color sun, float lamps, float overcast)
    {
        if (!built) return;
        var cloud = CloudColor(hour, skyTop, skyHorizon, lamps, overcast);
        foreach (var one in clouds) one.Color = cloud;
        PaintSuns(hour, sun, lamps, overcast);
        if (stars.Alive) PaintStars(stars, (1 - overcast) * Math.Clamp((lamps - 0.5f) * 2, 0, 1));
    }

    static Color CloudColor(float hour, Color top, Color horizon, float lamps, float overcast)
    {
        Color day = Color.Lerp(top, Color.White, 0.78f), evening = Color.Lerp(horizon, Color.White, 0.25f);
        var night = Color.Lerp(top, horizon, 0.4f) * 1.25f;
        var cloud = Color.Lerp(day, evening, Math.Clamp((hour - 17) / 2.5f * 0.6f, 0, 0.6f));
        cloud = Color.Lerp(cloud, night, Math.Clamp((lamps - 0.5f) * 2, 0, 1) * 0.8f);
        return Color.Lerp(cloud, new(0.84f, 0.86f, 0.9f), 0.7f * overcast) with { A = 0.88f + 0.09f * Math.Clamp(overcast, 0, 1) };
    }

    void PaintSuns(float hour, Color sun, float lamps, float overcast)
    {
        float arc = MathF.Sin(Math.Clamp((hour - Sunrise) / DayHours, 0, 1) * MathF.PI);
        float x = Math.Clamp((hour - 7) / 13.75f, 0, 1) * 32 - 12;        // from the left to the right
        float y = SunLow + SunClimbs * arc;
        float bright = FromAbove ? 0.95f * Unlit(0.95f, 0.25f) : 0.85f * Unlit(0.75f, 0.35f);
        float alpha = (1 - overcast) * bright;
        suns[1].Node.Position = new(4 - x, (y - SunLow) * 0.17f + 4.5f, suns[1].Node.Position.Z);
        if (FromAbove) (x, y) = (0.75f * x - 3, 13 - 11.5f * (1 - arc));
        suns[0].Node.Position = Far(new(x, y, SunZ));
        suns[0].Node.Scale = new(SunSize * FarSkyScale * (FromAbove ? LowSunSize : 1));
        var color = Color.Lerp(sun, Color.White, 0.35f) with { A = alpha };
        foreach (var disc in suns)
        {
            disc.Color = color;
            disc.Hidden = alpha <= 0.01f;
        }
        float evening = Math.Clamp(lamps / 0.3f, 0, 1);
        float glow = FromAbove ? alpha * float.Lerp(DayGlow, 0.6f, evening) : 0;
        halo.Hidden = glow <= 0.01f;
        halo.Color = Color.Lerp(noonGlow, sunsetGlow, evening) with { A = glow };
        halo.Node.Position = Far(new(x, y, HaloZ));

        // 1 by day, 0 once the lamps are lit so far; `span`: how long before that it begins to fade.
        float Unlit(float gone, float span) => Math.Clamp((gone - lamps) / span, 0, 1);
    }

    void PaintStars(SpriteBatch batch, float clear)
    {
        for (int i = 0; i < StarCount; i++)
        {
            var (at, size, phase, rate) = starAt[i];
            float shine = clear * (0.55f + 0.45f * MathF.Sin(Time.Now * rate + phase));
            if (shine > 0.01f) batch.SetSprite(i, at, Vector3.UnitX * size, Vector3.UnitY * size, starTint with { A = shine });
            else batch.Hide(i);
        }
        batch.Apply();
    }
}
