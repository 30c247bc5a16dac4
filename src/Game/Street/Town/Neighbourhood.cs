namespace Pennyway;

/// <summary>Everything outside the shop window, built from seeds: the row of houses across the street, and the town behind it.</summary>
public sealed partial class Neighbourhood : Component
{
    /// <summary>Where the fronts of the houses across the street stand, along z.</summary>
    public const float FaceZ = 7.6f;
    /// <summary>How far the awnings reach out over the pavement, in metres. Whatever stands under them stays dry.</summary>
    public const float AwningDepth = 1.9f;
    const float FarClip = 240;                                            // metres
    const float SkyScale = 5.3f;                                          // to the size that the scene gives the sky
    const float NearSky = 100;                                            // metres: it wasn't moved yet
    /// <summary>The length of a part of the street that is drawn or left out as a whole, in metres.</summary>
    internal const float PartLength = 6;

    ShopCatalog catalog = null!;
    HouseKit kit = null!;
    HouseBuilder builder = null!;
    readonly List<Node> skies = [];
    WindowGlimpse? houses;
    Node? lights;

    /// <summary>The paint of the town behind.</summary>
    public Surface Skin => kit.Toon;
    public Surface? Round => kit.Round;
    public IReadOnlyList<Node> Skies => skies;

    /// <summary>The houses across the street, as the upper storeys look down on them.</summary>
    public RoofsAcross FromAbove => field ??= new(kit, builder);

    /// <summary>Whether the houses show as seen from above; those seen from the street step aside for them.</summary>
    public bool SeenFromAbove
    {
        get => houses is { Replaced: true };
        set
        {
            if (houses.Alive) houses.Replaced = value;
            if (lights.Alive) lights.Active = !value;
        }
    }

    public static Neighbourhood Create(Node parent, ShopCatalog catalog)
    {
        var steps = Begin(parent, catalog, out var town);
        foreach (float _ in steps) { }
        return town;
    }

    /// <summary>Builds the street in steps, for a scene that is still loading; they tell how far it is, from 0 to 1.</summary>
    public static IEnumerable<float> Begin(Node parent, ShopCatalog catalog, out Neighbourhood town)
    {
        town = new Node("Neighbourhood", parent).Add(new Neighbourhood { catalog = catalog });
        return town.Build();
    }

    IEnumerable<float> Build()
    {
        RetireOldStreet(out var rect, out var round);
        kit = new(catalog, rect, round);
        builder = new(kit);
        List<Camera> cameras = [];
        World.Gather(cameras);
        foreach (var camera in cameras) if (camera.Far < FarClip) camera.Far = FarClip;
        PushSky();

        Geo g = new() { Skin = kit.Toon, BevelFloor = 0.03f, SphereDetail = 2 };
        Geo glow = new();
        for (int i = 0; i < across.Length; i++)
        {
            builder.Build(g, glow, HouseAcross(i));
            yield return (i + 1f) / (across.Length + 2);
        }
        BakeAcross(g, glow);
    }

    void BakeAcross(Geo g, Geo glow)
    {
        houses = WindowGlimpse.Bake(g, Names.Across, Node, PartLength, behind: true);
        if (!kit.Shines) return;
        lights = glow.BakeParts("AcrossLights", Node, PartLength);
        lights.Add(new ShinesBy { Source = ShinesBy.Kind.Town });
    }

    // Hides the houses a scene brought along and takes its glow materials over; its lanterns stay.
    static void RetireOldStreet(out Material? rect, out Material? round)
    {
        (rect, round) = (null, null);
        if (World.Find(Names.Street) is not { } street) return;
        foreach (var child in street.Children)
        {
            bool window = child.Name.StartsWith(Names.WindowGlow, StringComparison.Ordinal);
            bool lantern = child.Name.StartsWith(Names.LanternGlow, StringComparison.Ordinal);
            if (window && rect == null) rect = MaterialOf(child);
            if (lantern && round == null) round = MaterialOf(child);
            bool name = child.Name.StartsWith(Names.ShopName, StringComparison.Ordinal) && child.Name != Names.ShopNameSign;
            if (window || name || child.Name == Names.Townhouses) child.Active = false;
        }
    }

    static Material? MaterialOf(Node node) => node.Find<MeshRenderer>()?.Materials.FirstOrDefault();

    // The painted sky moves behind the whole town and looks the same.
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
}
