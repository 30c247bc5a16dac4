using static Pennyway.StreetLife;

namespace Pennyway;

/// The road before the shop: cars and cyclists, who let people cross and the wholesaler's van drive up.
public sealed partial class Road
{
    const float OffLane = 0.3f;                                           // metres

    readonly Node street;
    readonly MarketCatalog catalog;
    readonly IKerb kerb;

    public Road(Node street, MarketCatalog catalog, IKerb kerb)
    {
        (this.street, this.catalog, this.kerb) = (street, catalog, kerb);
        for (int i = 0; i < 5; i++) cars.Add(MakeCar(i));
        nextCar = Time.Now + 1;
        for (int i = 0; i < 2; i++) cyclists.Add(MakeCyclist(i));
        nextCyclist = Time.Now + Between(3, 7);
    }

    /// Somebody is on or at the crossing.
    public bool ZebraBusy { get; set; }

    public bool Delivery => kerb.VanAround;

    /// Before the title whoever rides past hides the shop and its keeper: that is rare, and never the first thing one sees.
    public void Calm()
    {
        (nextCar, nextCyclist) = (Time.Now + Between(20, 35), Time.Now + Between(14, 22));
        cars.ForEach(Park);
        foreach (var rider in cyclists) rider.Root.Active = rider.Riding = false;
    }

    /// Nobody steps in front of a car that cannot stop.
    public bool CanCross()
    {
        if (Delivery) return false;
        foreach (var car in cars)
        {
            if (!car.Driving) continue;
            float before = (ZebraX - car.Root.Position.X) * car.Direction;
            if (before is > -2.2f and < 3.2f || before >= 3.2f && car.Speed > 0.3f && before - 3.4f < car.Speed * car.Speed / 10 + 2) return false;
        }
        foreach (var rider in cyclists) if (rider.Riding && (ZebraX - rider.Root.Position.X) * rider.Direction is > -1.2f and < 2.2f) return false;
        return true;
    }

    /// What can't be true of who drives there.
    public IEnumerable<Finding> Check()
    {
        foreach (var car in cars)
        {
            if (!car.Driving) continue;
            var at = car.Root.Position;
            if (MathF.Abs(at.Z - (car.Direction > 0 ? LaneOut : LaneBack)) > OffLane) yield return new("a car drives beside its lane", at);
            if (cars.Exists(other => other != car && other.Driving && other.Direction == car.Direction && Vector3.Distance(other.Root.Position, at) < CarLength / 2))
                yield return new("two cars are in one place", at);
        }
    }

    /// Metres to the stop line; none while the crossing is free or the line is behind.
    float? ZebraLine(float x, float direction)
    {
        if (!ZebraBusy) return null;
        float left = (ZebraX - 3.4f * direction - x) * direction;
        return left < -0.2f ? null : left;
    }

    static bool Gone(float x, float direction) => direction > 0 ? x > ToX : x < FromX;
    static Quaternion Along(float direction) => direction > 0 ? Quaternion.Identity : Maths.Euler(0, 180, 0);
    static float Between(float low, float high) => Dice.Free.Range(low, high);
}
