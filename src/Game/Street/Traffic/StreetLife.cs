namespace Pennyway;

/// <summary>What moves on the street before the shop: cars, cyclists and people.
/// Metres; x runs along the street, z away from the shop.</summary>
public sealed partial class StreetLife : Component
{
    public const float ZebraX = ShopDoor.DoorX;
    public const float KerbNear = 2.44f;
    public const float RoadMid = 3.94f;
    public const float KerbFar = 5.38f;
    /// <summary>The height of the road, below the pavement.</summary>
    public const float RoadTop = -0.095f;
    /// <summary>The x where traffic enters.</summary>
    internal const float FromX = -24;
    /// <summary>The x where traffic leaves.</summary>
    internal const float ToX = 28;

    /// <summary>Where one walks on the shop's side, along z: free of kerb, crates and flowers.</summary>
    public static readonly (float From, float To) NearPavement = (0.75f, 2.2f);
    /// <summary>Where one walks on the other side of the street, along z.</summary>
    public static readonly (float From, float To) FarPavement = (5.55f, 6.45f);

    const float InShopZ = 0.1f;
    const float ZebraReach = 3;                                           // how far from its middle one may cross

    ShopCatalog? catalog;
    Road? road;
    StreetWings? wings;
    bool titled;

    /// <summary>The road, with what drives there.</summary>
    public Road Road => road!;

    public void Init(ShopCatalog catalog, IKerb kerb)
    {
        this.catalog = catalog;
        road = new(Node, catalog, kerb);
        wings = new(Node, catalog);
        InitPeople();
    }

    protected override void Step()
    {
        if (catalog == null) return;
        bool before = MenuDressing.Showing && (titled || Camera.Main is { Node.Position.Z: > 0 });
        if (before != titled)
        {
            (titled, begun) = (before, false);                            // on either side of the door one finds the street alive again
            if (titled)
            {
                ClearStreet();
                Road.Calm();
            }
        }
        Road.DriveCars();
        wings!.Flock(near: Camera.Main is { Node.Position.Y: > WindowGlimpse.UpstairsFrom });
        Road.Ride();
        People();
        wings.Butterflies(season != TimeOfYear.Winter && shoppers is not { Alive: true, Wet.On: true });
    }

    /// <summary>For developers: tells what can't be true of the people out for a stroll.</summary>
    public IEnumerable<Finding> Check()
    {
        int strolling = 0;
        foreach (var person in pool)
        {
            if (!person.Alive || !person.Busy) continue;
            strolling++;
            var at = person.Node.Position;
            bool onRoad = at.Z is > KerbNear + 0.1f and < KerbFar - 0.1f;
            if (at.Z < InShopZ) yield return new("somebody strolls through the shop's wall", at);
            else if (onRoad && MathF.Abs(at.X - ZebraX) > ZebraReach) yield return new("somebody strolls along the road", at);
        }
        if (strolling != Walking) yield return $"{strolling} people stroll, and the street counts {Walking}";
    }

    static float Between(float low, float high) => Dice.Free.Range(low, high);
}
