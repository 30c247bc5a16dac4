namespace Pennyway;

/// Everything outside the shop window, built from seeds: the row of houses across the street, and the town behind it.
public sealed partial class Neighbourhood : Component
{
    public const float Face = 7.6f;                                       // z of the house fronts across
    public const float Awnings = 1.9f;                                    // metres: what stands under them stays dry
    const float FarClip = 240, SkyScale = 5.3f, NearSky = 100;
    const float PartLength = 6;                                           // metres of street drawn or left out as one

    [Fresh] MarketCatalog catalog = null!;
    [Fresh] Surface toon = null!;
    [Fresh] Surface? glowRect, glowRound;
    [Fresh] Dice rng = new(0);
    [Fresh] readonly List<Node> skies = [];

    // What the roofs offer to the life on them.
    [Fresh] readonly List<(Vector3 From, Vector3 To)> laundryLines = [];
    [Fresh] readonly List<Vector3> smoke = [], pigeonPerches = [];
    [Fresh] Vector3 terraceSeat, terraceCatSpot, pergolaFrom, pergolaTo;

    [Fresh] WindowGlimpse? houses;
    [Fresh] Node? lights, signs;

    public static Neighbourhood Create(Node parent, MarketCatalog catalog)
    {
        var steps = Begin(parent, catalog, out var town);
        foreach (float _ in steps) { }
        return town;
    }

    /// The same in steps, for a scene that is still loading; they tell how far it is, from 0 to 1.
    public static IEnumerable<float> Begin(Node parent, MarketCatalog catalog, out Neighbourhood town)
    {
        town = new Node("Neighbourhood", parent).Add(new Neighbourhood { catalog = catalog });
        return town.Build();
    }

    IEnumerable<float> Build()
    {
        toon = new(catalog.Toon);
        RetireOldStreet(out var rect, out var round);
        glowRect = rect.Alive ? new(rect) : null;
        glowRound = round.Alive ? new(round) : glowRect;
        List<Camera> cameras = [];
        World.Gather(cameras);
        foreach (var camera in cameras) if (camera.Far < FarClip) camera.Far = FarClip;
        PushSky();

        signs = new("Signs", Node);
        Geo g = new() { Skin = toon, BevelFloor = 0.03f, SphereDetail = 2 }, glow = new();
        for (int i = 0; i < across.Length; i++)
        {
            Build(g, glow, HouseAcross(i));
            yield return (i + 1f) / (across.Length + 2);
        }
        BakeAcross(g, glow);
        signs.Add(new StreetSide());                                      // the shop's high windows would show scraps of their names
    }

    void BakeAcross(Geo g, Geo glow)
    {
        houses = WindowGlimpse.Bake(g, Names.Across, Node, PartLength, behind: true);
        if (glowRect == null) return;
        lights = glow.BakeParts("AcrossLights", Node, PartLength);
        lights.Add(new ShinesBy { Source = ShinesBy.Kind.Town });
    }

    protected override void OnDestroyed() => ShopLight.ResetFog();

    /// Hides the houses a scene brought along and takes its glow materials over; its lanterns stay.
    static void RetireOldStreet(out Material? rect, out Material? round)
    {
        (rect, round) = (null, null);
        if (World.Find(Names.Street) is not { } street) return;
        foreach (var child in street.Children)
        {
            bool window = child.Name.StartsWith(Names.WindowGlow, StringComparison.Ordinal), lantern = child.Name.StartsWith(Names.LanternGlow, StringComparison.Ordinal);
            if (window && rect == null) rect = MaterialOf(child);
            if (lantern && round == null) round = MaterialOf(child);
            bool name = child.Name.StartsWith(Names.ShopName, StringComparison.Ordinal) && child.Name != Names.ShopNameSign;
            if (window || name || child.Name == Names.Townhouses) child.Active = false;
        }
    }

    static Material? MaterialOf(Node node) => node.Find<MeshRenderer>() is { Materials.Length: > 0 } renderer ? renderer.Materials[0] : null;

    /// The painted sky moves behind the whole town and looks the same.
    void PushSky()
    {
        foreach (var name in (string[])[Names.SkyHorizon, Names.SkyTop])
        {
            if (World.Find(name) is not { } sky || sky.Position.Z > NearSky) continue;
            sky.Position = SkyDecor.Far(sky.Position);
            sky.Scale *= SkyScale;
            skies.Add(sky);
        }
    }

    float Within(float low, float high) => low + (high - low) * rng.Value();
    int Some(int low, int end) => rng.Range(low, end);
    bool Chance(float part) => rng.Value() < part;
    Color Any(Color[] palette) => palette[Some(0, palette.Length)];

    static Color Vary(Color color, float amount, Dice random)
    {
        float by = 1 + (random.Value() - 0.5f) * amount;
        return new(Math.Clamp(color.R * by, 0, 1), Math.Clamp(color.G * by, 0, 1), Math.Clamp(color.B * by, 0, 1));
    }

    Color Vary(Color color, float amount) => Vary(color, amount, rng);

    /// Light in a window or around a lantern.
    void Glow(Geo glow, Vector3 centre, Vector2 size, float strength, Color tint, bool round)
    {
        if (glowRect == null) return;
        (glow.Paint, glow.Glow) = (tint, strength);
        glow.Front(centre.X - size.X / 2, centre.Y - size.Y / 2, centre.X + size.X / 2, centre.Y + size.Y / 2, centre.Z, (round ? glowRound : glowRect)!, new(0, 0, 1, 1));
    }

    /// What a lit display throws on the pavement before it.
    void Spill(Geo glow, float x, float width, float face)
    {
        const float deep = 2.5f, y = 0.012f;
        if (glowRound == null) return;
        (glow.Paint, glow.Glow) = (new(1, 0.7f, 0.38f), 0.6f);
        float left = x - width / 2, right = x + width / 2, near = face - deep / 2 - 0.85f, far = near + deep;
        glow.Quad(new(left, y, near), new(left, y, far), new(right, y, far), new(right, y, near), glowRound, new(0, 0, 1, 1));
    }

    void Label(string text, Vector3 at, float width, Color colour, float size)
    {
        if (roofsOnly) return;
        new Node(Names.StreetSign + text, signs!) { Position = at }.Add(new WorldText
        {
            Text = text, Font = catalog.Painted, Bold = true, Align = Align.Center, Wrap = Wrap.None, AutoSize = true, MinSize = 0.6f, MaxSize = size, Size = size, Box = new(width, 0.42f), Color = colour,
        });
    }
}
