namespace Pennyway;

/// <summary>Lights the shop and its street by the hour: sun, ambient light, fog, sky, and how far the lamps are on.</summary>
[Order(Late = FrameOrder.Late.Light)]
public sealed partial class ShopLight : Component
{
    public const float GroundFogStart = 16;                               // metres
    public const float GroundFogEnd = 70;                                 // metres
    const float PatchStrength = 0.34f;                                    // of the sun's patches on the floor
    const float ShutterKeeps = 0.8f;                                      // the rest comes in over it
    const float CellarLamps = 0.72f;                                      // its bulbs burn alike at all hours
    const float CellarHour = 12.5f;                                       // the cellar is lit like noon
    const float LeastLampLight = 0.78f;                                   // weakest key light under the shop's lamps
    const float RainIndoor = 0.6f;                                        // how far rain brings the indoor light in
    const float DayLamps = 0.35f;                                         // lamp level with the switch on
    const float RainLamps = 0.6f;                                         // what full rain adds to that level
    const float SwitchSpeed = 2.5f;                                       // of the whole way a second
    const float VistaSpeed = 1.6f;                                        // of the whole way a second
    const float BurstTime = 2.4f;                                         // seconds
    const float FlashBoost = 0.24f;                                       // by how much the burst's first moment is brighter

    static readonly Color veilColor = new(0.13f, 0.15f, 0.33f);
    static readonly Color duskTone = new(0.62f, 0.66f, 0.86f);
    static readonly Color duskAir = Color.Hex("#6678BE");
    static readonly Color rainAir = new(0.54f, 0.61f, 0.80f);
    static readonly Color wetDusk = Color.Hex("#565A86");

    // what a close-up's room steps back into
    static readonly Color noonAir = Color.Hex("#FFEFDA");
    static readonly Color lampAir = Color.Hex("#9A6A5C");

    // under the shop's lamps
    static readonly Color lampKeyColor = Color.Hex("#FFEBD2");
    static readonly Color indoorSky = Color.Hex("#A89E99");
    static readonly Color indoorEquator = Color.Hex("#BDA894");
    static readonly Color indoorGround = Color.Hex("#76675C");

    /// <summary>Where the haze begins: pushed away while an upper storey is looked at.</summary>
    public float FogStart { get; set; } = GroundFogStart;
    public float FogEnd { get; set; } = GroundFogEnd;

    public Light? Sun;
    public Camera? View;
    public Renderer? SkyHorizon, SkyTop, NightVeil;

    (float FogStart, float FogEnd, float Outside) own;
    SkyDecor? decor;
    float target = 10;                                                    // the hour it goes to
    float rate;                                                           // hours a second
    float lit, outside, burst;                                            // 0 to 1

    public float Hour { get; private set; } = 10;

    /// <summary>The hour that a photograph is taken in, whatever it is;
    /// null: as it is. The light changes behind the flash, all at once.</summary>
    public float? Posed
    {
        get;
        set
        {
            if (field.HasValue != value.HasValue) outside = value != null || AtWindow ? 1 : 0;
            field = value;
        }
    }

    /// <summary>How rainy the light is: 1 while it rains.
    /// Whoever is photographed at another hour has fair weather, and no dark shop's light on the face.</summary>
    public float Overcast { get => Posed == null ? field : 0; set; }
    /// <summary>How snowy the light is: 1 while it snows, when by day the sky is white.</summary>
    public float Snow { get; set; }
    /// <summary>How dusky the room is while its lamps are off.</summary>
    public float Dim { get => Posed == null ? field : 0; set; }
    /// <summary>How far the shutter is down: at 1 no sun falls on the floor.</summary>
    public float Shut { get; set; }
    /// <summary>How the lamps are switched. -1: open with the lamps off;
    /// 0: not open, the lamps follow the hour; 1: open with the lamps on.</summary>
    public int Switch { get; set; }
    /// <summary>How golden the lamps are for the evening's routines.</summary>
    public float Golden { get; set; }
    /// <summary>How much of a small lamp's light is seen in the shop, however bright it is there; 0: as the hour has it.</summary>
    public float Lantern { get; set; }
    /// <summary>Whether somebody stands at an open window upstairs: no lit room beside it, the whole picture is the town's.</summary>
    public bool AtWindow { get; set; }
    /// <summary>How far the camera looks into the cellar.</summary>
    public float Cellar { get; set; }

    /// <summary>Makes the shop brighter and more golden for a moment than it will be, because the lamps come on in the dark.</summary>
    public void Burst() => burst = 1;

    /// <summary>Lights what is drawn next as the town from an open window, in its own air and maybe at another hour;
    /// until `ShowShop`, in the same frame.</summary>
    public void ShowTown((float From, float To) fog, float? at)
    {
        own = (FogStart, FogEnd, outside);
        (FogStart, FogEnd, outside) = (fog.From, fog.To, 1);
        Apply(at ?? Posed ?? Hour);
    }

    public void ShowShop()
    {
        (FogStart, FogEnd, outside) = own;
        Apply(Posed ?? Hour);
    }

    public void GoTo(float to, float seconds)
    {
        target = to;
        if (seconds > 0)
        {
            rate = MathF.Abs(to - Hour) / seconds;
            return;
        }
        (Hour, rate) = (to, 0);
        Apply(to);
    }

    /// <summary>Ends the way to an hour at once.</summary>
    public void Arrive() => GoTo(target, 0);

    public (float Intensity, Color Sun, Color Equator, float Lamps) DevShade(float at, float overcast, bool lampsOn, float dim, float below)
    {
        var before = (lit, Overcast, Dim, Cellar, Switch);
        try
        {
            (lit, Overcast, Dim, Switch) = (lampsOn ? 1 : 0, overcast, dim, lampsOn ? 1 : -1);
            var key = Shade(at);
            if (below > 0) key = Underground(key, below);
            return (key.SunIntensity, key.Sun, key.AmbientEquator, ShopNightOf(key.Lamps));
        }
        finally { (lit, Overcast, Dim, Cellar, Switch) = before; }
    }

    /// <summary>How bright the shop's lamps are when the hour asks for `lamps`.</summary>
    public float ShopNightOf(float lamps) => Switch switch
    {
        < 0 => lamps * 0.12f,
        0 => lamps,
        _ => MathF.Max(lamps, DayLamps + RainLamps * Math.Clamp(Overcast, 0, 1)),
    };

    protected override void OnEnabled()
    {
        if (!decor.Alive) decor = SkyDecor.Create(Node);
        Apply(Hour);
    }

    protected override void LateStep()
    {
        if (rate > 0 && !Maths.Near(Hour, target)) Hour = Maths.Towards(Hour, target, rate * Time.Delta);
        lit = Maths.Towards(lit, Switch >= 1 ? 1 : 0, SwitchSpeed * Time.Delta);
        burst = Maths.Towards(burst, 0, Time.Delta / BurstTime);
        outside = Maths.Towards(outside, AtWindow || Posed != null ? 1 : 0, VistaSpeed * Time.RealDelta);
        Apply(Posed ?? Hour);
    }

    void Apply(float at)
    {
        var key = Shade(at);
        var vista = Vista(at);
        key.SkyHorizon = Color.Lerp(key.SkyHorizon, vista.Low, vista.Share);
        key.SkyTop = Color.Lerp(key.SkyTop, vista.High, vista.Share);
        bool above = FogStart != GroundFogStart;                          // seen from upstairs, or on a postcard: there the sky shows
        if (above && Overcast > 0) WetSky(ref key);
        float below = Math.Clamp(Cellar, 0, 1);
        if (below > 0) key = Underground(key, below);

        float shown = at + (CellarHour - at) * below;
        Shine(key, shown);
        Tone(shown, key);
        Lighting.StreetTone *= Vector3.Lerp(Vector3.One, vista.Land, vista.Share);
        (Lighting.Sky, Lighting.Equator, Lighting.Ground) = (key.AmbientSky, key.AmbientEquator, key.AmbientGround);
        Lighting.Fog = true;
        Lighting.FogColor = Air(key, above);
        (Lighting.FogStart, Lighting.FogEnd) = (FogStart, FogEnd);
        Lighting.Night = key.Lamps * (1 - below);
        Lighting.StreetTint = StreetTintAt(at);
        Lighting.ShopNight = MathF.Max(float.Lerp(ShopNightOf(key.Lamps), CellarLamps, below), Lantern);
        Lighting.SunLight = key.Sun * (key.Shafts * PatchStrength * (1 - Math.Clamp(Overcast, 0, 1)) * (1 - ShutterKeeps * Shut));
        PaintSky(key, at);
        PaintVeil(above ? 0 : Math.Clamp((key.Lamps - 0.4f) / 0.6f, 0, 1) * 0.55f);        // it hangs in the middle of the town
    }

    void WetSky(ref Key key)
    {
        float wet = 0.75f * Overcast * key.Lamps;
        key.SkyHorizon = Color.Lerp(key.SkyHorizon, wetDusk, wet);
        key.SkyTop = Color.Lerp(key.SkyTop, wetDusk, wet);
    }

    Color Air(in Key key, bool above)
    {
        var air = Color.Lerp(key.SkyHorizon, key.SkyTop, 0.25f);
        if (!above)
        {
            air = Color.Lerp(air, duskAir, key.Lamps);
            air = Color.Lerp(air, air * rainAir, Overcast);
        }
        if (Lighting.Veil <= 0) return air;
        return Color.Lerp(air, Color.Lerp(noonAir, lampAir, key.Lamps), 0.7f * Math.Min(Lighting.Veil / 0.1f, 1));
    }

    void PaintSky(in Key key, float at)
    {
        if (View.Alive) View.Clear = key.SkyHorizon;
        if (SkyHorizon.Alive) SkyHorizon.Tint = key.SkyHorizon;
        if (SkyTop.Alive) SkyTop.Tint = key.SkyTop;
        if (decor.Alive) decor.Paint(at, key.SkyTop, key.SkyHorizon, key.Sun, key.Lamps, Overcast);
    }

    // The sun wanders from left to right and always shines down and away from whoever looks into the shop.
    void Shine(in Key key, float hour)
    {
        if (!Sun.Alive) return;
        float first = keys[0].Hour;
        float last = keys[^1].Hour;
        float along = Math.Clamp((hour - first) / MathF.Max(last - first, 0.01f), 0, 1);
        var (sinYaw, cosYaw) = MathF.SinCos((30 - 60 * along) * MathF.PI / 180);
        var (sinUp, cosUp) = MathF.SinCos(Math.Clamp(key.Elevation, 26, 52) * MathF.PI / 180);
        Sun.Node.Rotation = Maths.Look(new(cosUp * sinYaw, -sinUp, cosUp * cosYaw), Vector3.UnitY);
        (Sun.Color, Sun.Intensity) = (key.Sun, key.SunIntensity);
        Lighting.Sun = Sun;
    }

    void PaintVeil(float alpha)
    {
        if (!NightVeil.Alive) return;
        NightVeil.Hidden = alpha <= 0.01f;
        NightVeil.Tint = veilColor with { A = alpha };
    }
}
