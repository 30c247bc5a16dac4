namespace Pennyway;

/// <summary>The light of the flat: clear by day, honey and plum in the evening, when its lamps do most of the work.</summary>
sealed class HomeLight(Node stage, ShopLight? shop)
{
    /// <summary>The name of what a lamp throws on the floor.</summary>
    public const string Pool = "Pool";
    const int DiscSize = 64;                                              // pixels
    const float EveningFrom = 0.3f;                                       // of the street's night

    // The sky's colours, from above down to the horizon.
    static readonly Color[] day = [Color.Hex("#9AD3F0"), Color.Hex("#D9EEF5"), Color.Hex("#FFE9CC")];
    static readonly Color[] evening = [Color.Hex("#4A4580"), Color.Hex("#8C679E"), Color.Hex("#EBA084")];
    static readonly Color[] greyDay = [Color.Hex("#A9BDCE"), Color.Hex("#D3DDE3"), Color.Hex("#F1ECE2")];
    static readonly Color[] greyEvening = [Color.Hex("#454879"), Color.Hex("#73659A"), Color.Hex("#B08FA8")];

    static Texture? disc;
    static Material? pool, halo;

    readonly Light sun = new Node("Sun", stage).Add(new Light());
    bool shopShone;

    public Outdoors Outdoors { get; private set; }

    bool Evening => Outdoors.Evening;

    /// <summary>Takes the light over from the shop, in the hour that it has there.</summary>
    public void TakeOver(bool winter, bool falls)
    {
        Outdoors = new(Lighting.Night > EveningFrom, winter, falls);
        if (!shop.Alive) return;
        shopShone = shop.Enabled;
        shop.Enabled = false;
    }

    /// <summary>Gives the light back to the shop's own, which writes everything anew.</summary>
    public void GiveBack()
    {
        if (shop.Alive && shopShone) shop.Enabled = true;
    }

    /// <summary>Lights the flat each frame, for a picture taken meanwhile leaves its own light behind.</summary>
    public void Shine()
    {
        Lighting.Sun = sun;
        Lighting.Fog = false;
        (Lighting.SunTone, Lighting.AirTone, Lighting.LampTone) = (Vector3.One, Vector3.One, 1);
        if (Evening) ShineLamps();
        else if (Outdoors.Falls) ShineDay(default, new(0.98f, 0.96f, 0.93f), 0.86f, lamps: 0.4f);      // one lights a lamp
        else ShineDay(new(0.3f, 0.28f, 0.25f, 0.3f), new(1, 0.95f, 0.88f), 0.84f, lamps: 0);
    }

    void ShineLamps()
    {
        Lighting.SunLight = new(0, 0, 0, 0);
        (Lighting.Night, Lighting.ShopNight) = (1, 0.62f);
        (sun.Color, sun.Intensity) = (new(1, 0.76f, 0.5f), 1.24f);
        Lighting.Sky = new(0.8f, 0.65f, 0.72f);
        Lighting.Equator = new(0.93f, 0.7f, 0.6f);
        Lighting.Ground = new(0.62f, 0.45f, 0.46f);
    }

    void ShineDay(Color onFloor, Color color, float strength, float lamps)
    {
        Lighting.SunLight = onFloor;
        (Lighting.Night, Lighting.ShopNight) = (0, lamps);
        (sun.Color, sun.Intensity) = (color, strength);
        Lighting.Sky = new(0.58f, 0.64f, 0.7f);
        Lighting.Equator = new(0.7f, 0.67f, 0.64f);
        Lighting.Ground = new(0.46f, 0.42f, 0.38f);
    }

    /// <summary>The sky around the house, hung behind all that the camera sees; indigo makes the lit room glow.</summary>
    public Node Sky(Camera eye)
    {
        const float away = 80;
        float height = MathF.Tan(eye.Fov * MathF.PI / 360) * away * 2.1f, width = height * 4;      // for the widest window
        var g = new Geo { Skin = new(new Material("HomeSky", Look.Sky)) };
        var tones = (Outdoors.Falls, Evening) switch
        {
            (true, true) => greyEvening,
            (true, false) => greyDay,
            (false, true) => evening,
            _ => day,
        };
        g.Fade(0, 0, height / 2, away, width, tones[1], tones[0]);
        g.Fade(0, -height / 2, 0, away, width, tones[2], tones[1]);
        if (Evening && !Outdoors.Falls) Stars(g.Color(new(1, 0.95f, 0.82f)), height * 3, height, away - 1);
        return Hold("Sky", eye.Node, g);
    }

    static void Stars(Geo g, float width, float height, float away)
    {
        var dice = new Dice(5);
        for (int i = 0; i < 80; i++)
        {
            float x = (dice.Value() - 0.5f) * width, y = (0.16f + 0.34f * dice.Value()) * height, size = 0.05f + 0.09f * dice.Value();
            g.Poly(-Vector3.UnitZ, [new(x - size, y, away), new(x, y + size, away), new(x + size, y, away), new(x, y - size, away)]);
        }
    }

    /// <summary>Adds what a lamp brings once it is dark: a pool on the floor, a halo, and light on the wall behind it.</summary>
    public static void Around(Node lamp, HomeItem item, ShopCatalog catalog)
    {
        if (item.Bulb is not { } bulb) return;
        var size = item.OnWall ? new Vector3(item.Columns * HomeRoom.CellSize + 0.9f, 1, 1.2f) : new(1.7f, 1, 1.5f);
        Shine(lamp, catalog, new(bulb.X, bulb.Y, item.OnWall ? -0.012f : 0.16f), size, pools: !item.OnWall);
    }

    public static void Shine(Node lamp, ShopCatalog catalog, Vector3 bulb, Vector3 size, bool pools)
    {
        pool ??= Glow("HomePool", 0.62f);
        halo ??= Glow("HomeHalo", 0.5f);
        if (pools) Quad(Pool, lamp, catalog, new(bulb.X, 0.034f, bulb.Z - 0.21f), new(2.3f, 1, 1.9f), Quaternion.Identity, pool);
        Quad("Halo", lamp, catalog, bulb, size, Maths.Euler(-90, 0, 0), halo);
    }

    static void Quad(string name, Node parent, ShopCatalog catalog, Vector3 at, Vector3 size, Quaternion turn, Material light)
    {
        var node = new Node(name, parent) { LocalPosition = at, LocalRotation = turn, Scale = size };
        node.Add(new MeshRenderer { Mesh = catalog.FlatQuad, Materials = [light] });
    }

    static Material Glow(string name, float strength)
    {
        disc ??= Disc();
        return new(name, Look.Glow) { Map = disc, Tint = new(1, 0.76f, 0.48f, strength), TwoSided = true };
    }

    static Texture Disc()
    {
        var pixels = new Color32[DiscSize * DiscSize];
        for (int i = 0; i < pixels.Length; i++)
        {
            float x = (i % DiscSize + 0.5f) / DiscSize * 2 - 1, y = (i / DiscSize + 0.5f) / DiscSize * 2 - 1;
            float fall = MathF.Max(0, 1 - x * x - y * y);
            pixels[i] = new(255, 255, 255, (byte)(fall * fall * 255));
        }
        return new(DiscSize, DiscSize, pixels) { Name = "HomeGlow" };
    }

    /// <summary>Shows a mesh in its own coordinates on a new child that owns it.</summary>
    public static Node Hold(string name, Node parent, Geo geo)
    {
        var mesh = geo.BakeMesh(name, out var materials);
        var node = Geo.Holder(name, parent, mesh, materials);
        node.Add(new MeshOwner { Mesh = mesh });
        return node;
    }
}

/// <summary>What the day is like before the flat's windows. `Falls`: it rains, or snows in winter.</summary>
readonly record struct Outdoors(bool Evening = false, bool Winter = false, bool Falls = false);
