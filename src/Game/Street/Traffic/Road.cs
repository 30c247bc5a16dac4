using static Pennyway.StreetLife;

namespace Pennyway;

/// <summary>Who else needs the road before the shop: its traffic gives way.</summary>
public interface IKerb
{
    /// <summary>Whether the wholesaler's van stands in the near lane, or is about to.</summary>
    bool VanAround { get; }
    /// <summary>Whether a delivery rider comes or goes along the near kerb.</summary>
    bool RiderAround { get; }
}

/// <summary>The road before the shop: cars and cyclists, who let people cross and the wholesaler's van drive up.</summary>
public sealed partial class Road
{
    const float OffLane = 0.3f;                                           // metres that a car may stray
    const float VanLane = 3.2f;                                           // metres before the shop
    const float InLaneWithin = 0.6f;                                      // metres to its side
    const float VanLength = 2.7f;                                         // metres
    const float VanFrom = -19;                                            // x from which it drives up
    const float VanUntil = 1;                                             // x where it stands at most

    readonly Node street;
    readonly ShopCatalog catalog;
    readonly IKerb kerb;

    public Road(Node street, ShopCatalog catalog, IKerb kerb)
    {
        (this.street, this.catalog, this.kerb) = (street, catalog, kerb);
        for (int i = 0; i < 5; i++) cars.Add(MakeCar(i));
        nextCar = Time.Now + 1;
        for (int i = 0; i < 2; i++) cyclists.Add(MakeCyclist(i));
        nextCyclist = Time.Now + Between(3, 7);
    }

    /// <summary>Whether somebody is on or at the crossing.</summary>
    public bool ZebraBusy { get; set; }

    public bool Delivery => kerb.VanAround;

    /// <summary>Keeps the road empty for a while before the title, where whoever rides past hides the shop and its keeper:
    /// that is rare, and never the first thing one sees.</summary>
    public void Calm()
    {
        nextCar = Time.Now + Between(20, 35);
        nextCyclist = Time.Now + Between(14, 22);
        cars.ForEach(Park);
        foreach (var rider in cyclists) rider.Root.Active = rider.Riding = false;
    }

    /// <summary>Whether the road can be crossed: nobody steps in front of a car that cannot stop.</summary>
    public bool CanCross()
    {
        if (Delivery) return false;
        foreach (var car in cars)
        {
            if (!car.Driving) continue;
            float before = (ZebraX - car.Root.Position.X) * car.Direction;
            if (before is > -2.2f and < 3.2f) return false;
            float stopsIn = car.Speed * car.Speed / 10 + 2;
            if (before >= 3.2f && car.Speed > 0.3f && before - 3.4f < stopsIn) return false;
        }
        foreach (var rider in cyclists)
        {
            if (!rider.Riding) continue;
            float before = (ZebraX - rider.Root.Position.X) * rider.Direction;
            if (before is > -1.2f and < 2.2f) return false;
        }
        return true;
    }

    /// <summary>Whether somebody is still where the wholesaler's van will drive up and stand.
    /// Nobody turns into its lane any more, and whoever is there already stops behind it.</summary>
    public bool LaneBusy =>
        cars.Exists(static car => car.Driving && InVansWay(car.Root)) ||
        cyclists.Exists(static rider => rider.Riding && InVansWay(rider.Root));

    static bool InVansWay(Node vehicle) =>
        vehicle.Position is { X: > VanFrom and < VanUntil } at && MathF.Abs(at.Z - VanLane) < InLaneWithin;

    // Whoever is in the van's way makes room for it.
    float Haste(Node vehicle) => Delivery && InVansWay(vehicle) ? 1.6f : 1;

    // Metres to the van's bumper.
    static float VanAhead(float x, float z, float direction)
    {
        if (DeliveryVan.Current is not { Alive: true } van || MathF.Abs(van.Position.Z - z) >= InLaneWithin) return float.PositiveInfinity;
        float ahead = (van.Position.X - x) * direction;
        return ahead > 0 ? ahead - VanLength : float.PositiveInfinity;
    }

    /// <summary>For developers: tells what can't be true of the traffic.</summary>
    public IEnumerable<Finding> Check()
    {
        foreach (var car in cars)
        {
            if (!car.Driving) continue;
            var at = car.Root.Position;
            float lane = car.Direction > 0 ? LaneOut : LaneBack;
            if (MathF.Abs(at.Z - lane) > OffLane) yield return new("a car drives beside its lane", at);
            if (cars.Exists(other => other != car && InOnePlace(car, other))) yield return new("two cars are in one place", at);
        }

        static bool InOnePlace(Car a, Car b) =>
            b.Driving && a.Direction == b.Direction && Vector3.Distance(a.Root.Position, b.Root.Position) < CarLength / 2;
    }

    // Metres to the stop line; none while the crossing is free or the line is behind.
    float? ZebraLine(float x, float direction)
    {
        if (!ZebraBusy) return null;
        float left = (ZebraX - 3.4f * direction - x) * direction;
        return left < -0.2f ? null : left;
    }

    static bool HasPassed(float x, float direction) => direction > 0 ? x > ToX : x < FromX;
    static Quaternion Along(float direction) => direction > 0 ? Quaternion.Identity : Maths.Euler(0, 180, 0);
    static float Between(float low, float high) => Dice.Free.Range(low, high);
}
