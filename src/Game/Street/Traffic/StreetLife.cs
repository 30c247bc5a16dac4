namespace Pennyway;

/// What moves on the street before the shop: cars, cyclists and people. Metres; x runs along the street, z away from the shop.
public sealed partial class StreetLife : Component
{
    public const float RoadTop = -0.095f, ZebraX = ShopDoor.DoorX, KerbNear = 2.44f, KerbFar = 5.38f, RoadMid = 3.94f;
    const float FromX = -24, ToX = 28;                                    // where traffic enters and leaves

    /// Free of kerb, crates and flowers.
    public static readonly (float From, float To) NearPavement = (0.75f, 2.2f), FarPavement = (5.55f, 6.45f);

    MarketCatalog? catalog;
    Func<bool>? vanAround, riderAround;
    bool titled;

    /// Somebody is on or at the crossing.
    public bool ZebraBusy { get; set; }

    /// `vanAround`: the wholesaler's van needs the near lane. `riderAround`: a delivery rider comes or goes along the near kerb.
    public void Init(MarketCatalog catalog, Func<bool>? vanAround, Func<bool>? riderAround = null)
    {
        (this.catalog, this.vanAround, this.riderAround) = (catalog, vanAround, riderAround);
        InitCars();
        InitCyclists();
        InitSky();
        InitPeople();
    }

    protected override void Step()
    {
        if (catalog == null) return;
        if (MenuDressing.Showing != titled) CalmRoad();
        DriveCars();
        Flock();
        Ride();
        People();
        Butterflies();
    }

    /// Before the title whoever rides past hides the shop and its keeper: that is rare, and never the first thing one sees.
    void CalmRoad()
    {
        titled = MenuDressing.Showing;
        begun &= titled;                                                  // once inside, one finds the street alive again
        if (!titled) return;
        (nextCar, nextCyclist) = (Time.Now + Between(20, 35), Time.Now + Between(14, 22));
        cars.ForEach(Park);
        foreach (var rider in cyclists) rider.Root.Active = rider.Riding = false;
    }

    bool Delivery => vanAround?.Invoke() == true;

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
