/*
 * Runs a fixed set of cars and cyclists that are parked and reused instead of created anew.
 * StepCars and StepCyclists start an idle one when its timer is due, then Move and Ride choose a
 * wished speed, ease towards it, advance along x and park whatever has left the street. Cars heed
 * the car ahead through GapAhead, and both kinds heed the crossing through ZebraLine while
 * ZebraBusy is set. CanCross is the other half of that bargain, telling people when traffic leaves
 * them room.
 */
namespace Pennyway;

/// Cars keep their distance, cyclists ride along the near kerb, and all of them stop for people on the crossing.
partial class StreetLife
{
    const int CarsInTown = 5, CyclistsInTown = 2;
    const float CarAccel = 2.2f, CarBrake = 5, CarLength = 2.7f, WheelRadius = 0.2f;                // m/s², metres
    const float RideAccel = 1.5f, RideBrake = 3, TyreRadius = 0.3f, Gear = 0.55f;
    /// <summary>
    /// StopLine is measured from the middle of the crossing. It lies just outside the 3.2 m that
    /// CanCross keeps clear, so a car waiting at the line does not block the people it waits for.
    /// </summary>
    const float KerbEast = 2.66f, KerbWest = 2.9f, StopLine = 3.4f;

    [Fresh] readonly List<Car> cars = [];
    [Fresh] readonly List<Cyclist> cyclists = [];
    [Fresh] float nextCar, nextCyclist;

    public int CarCount => cars.Count;

    /// Where a car drives, and how fast along x; for what hears it.
    public bool CarOnRoad(int index, out Vector3 position, out float velocity)
    {
        var on = index >= 0 && index < cars.Count && cars[index].Driving;
        (position, velocity) = on ? (cars[index].Root.Position, cars[index].Speed * cars[index].Direction) : default;
        return on;
    }

    /// The road is free for somebody at the kerb.
    public bool CanCross()
    {
        if (Delivery) return false;
        foreach (var car in cars)
        {
            if (!car.Driving) continue;
            // Metres still to go to the crossing, negative once the car has passed it, in either
            // direction.
            var before = (StreetRow.ZebraX - car.Root.Position.X) * car.Direction;
            if (before is > -2.2f and < 3.2f) return false;
            // Speed squared over 10 is the braking distance at CarBrake 5, with 2 m to spare. At 5
            // m/s that makes 4.5 m, so the road counts as taken while the car is nearer than that
            // to its stop line. Change the 10 along with CarBrake.
            if (before >= 3.2f && car.Speed > 0.3f && before - StopLine < car.Speed * car.Speed / 10 + 2) return false;
        }
        foreach (var cyclist in cyclists)
            if (cyclist.Riding && (StreetRow.ZebraX - cyclist.Root.Position.X) * cyclist.Direction is > -1.2f and < 2.2f) return false;
        return true;
    }

    void StartTraffic()
    {
        for (var i = 0; i < CarsInTown; i++) cars.Add(StreetModels.Car(Node, toon, i));
        for (var i = 0; i < CyclistsInTown; i++) cyclists.Add(StreetModels.Cyclist(Node, toon, catalog, i));
        (nextCar, nextCyclist) = (Time.Now + 1, Time.Now + Any(3, 7));
    }

    void StepCars()
    {
        var menu = MenuDressing.Showing;
        if (menu) foreach (var car in cars) if (car.Driving && car.Direction < 0) Park(car);      // only the near lane moves behind the title
        if (Time.Now >= nextCar)
        {
            nextCar = Time.Now + Any(3, 8);
            var waiting = cars.Find(car => !car.Driving);
            // Behind the title only the near lane is used, and a delivery occupies that lane, so
            // with both no car sets out.
            if (waiting != null && !(menu && Delivery)) Drive(waiting, menu);
        }
        foreach (var car in cars) if (car.Driving) Move(car);
    }

    /// <summary>
    /// Puts a parked car at the start of its lane: direction 1 for the near lane, -1 for the other,
    /// which is forced during a delivery.
    /// </summary>
    void Drive(Car car, bool nearLaneOnly)
    {
        car.Direction = (nearLaneOnly || Chance(0.5f)) && !Delivery ? 1 : -1;
        car.Speed = car.Cruise = Any(3.6f, 5.4f);
        car.Phase = Any(0, 3);
        var start = car.Direction > 0 ? new Vector3(StreetRow.FromX, StreetRow.RoadTop, StreetRow.LaneOut) : new Vector3(StreetRow.ToX, StreetRow.RoadTop, StreetRow.LaneBack);
        // Returns before Driving is set, so the car stays parked and can be picked again when the
        // timer is next due.
        if (GapAhead(start.X, start.Z, car.Direction, car) < 4) return;
        car.Root.Position = start;
        car.Root.Rotation = Maths.Euler(0, car.Direction > 0 ? 0 : 180, 0);
        car.Root.Active = car.Driving = true;
    }

    static void Park(Car car) => car.Root.Active = car.Driving = false;

    void Move(Car car)
    {
        var at = car.Root.Position;
        var wish = car.Cruise;
        var gap = GapAhead(at.X, at.Z, car.Direction, car);
        // Wished speed falls with the gap: 4.9 m/s at 5 m, 2.1 at 3 m, and zero at 1.5 m or less.
        if (gap < 10) wish = MathF.Min(wish, MathF.Max((gap - 1.5f) * 1.4f, 0));
        // The speed from which an even braking of 3 m/s² ends exactly at the line: 3 m/s with 1.5
        // m left. That is gentler than CarBrake, so the car can follow the curve down.
        if (ZebraLine(at.X, car.Direction) is { } line) wish = MathF.Min(wish, MathF.Sqrt(6 * MathF.Max(line, 0)));
        car.Speed = Maths.Towards(car.Speed, wish, (wish < car.Speed ? CarBrake : CarAccel) * Time.Delta);

        at.X += car.Speed * car.Direction * Time.Delta;
        car.Root.Position = at;
        // Phase stands still when the car does, so the body stops bobbing at the crossing.
        car.Phase += Time.Delta * Math.Clamp(car.Speed, 0, 1);
        car.Body.LocalPosition = new(0, 0.012f * MathF.Abs(MathF.Sin(9 * car.Phase)), 0);
        // Distance over radius gives the turn in radians. One sign serves both directions, because
        // a car driving towards -x has its root turned by 180 degrees.
        car.Roll -= car.Speed * Time.Delta / WheelRadius;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, car.Roll);
        foreach (var wheel in car.Wheels) wheel.LocalRotation = turn;
        if (Gone(at.X, car.Direction)) Park(car);
    }

    /// Free metres before the next car in the lane.
    float GapAhead(float x, float z, int direction, Car self)
    {
        // Infinity for an empty lane passes every comparison with a distance, so callers need no
        // special case.
        var least = float.PositiveInfinity;
        foreach (var other in cars)
        {
            if (other == self || !other.Driving || other.Direction != direction || MathF.Abs(other.Root.Position.Z - z) > 0.6f) continue;
            var ahead = (other.Root.Position.X - x) * direction;
            if (ahead > 0) least = MathF.Min(least, ahead - CarLength);
        }
        return least;
    }

    /// Metres to the line before the crossing, while there is a reason to stop.
    float? ZebraLine(float x, int direction)
    {
        if (!ZebraBusy) return null;
        // For a crossing at x = 10 and direction 1 the line is at 6.6, so a car at 4.6 has 2 m
        // left. An overrun of up to 0.2 m still counts as waiting at the line; further on the
        // result is null, and the vehicle clears the crossing instead of stopping on it.
        var left = (StreetRow.ZebraX - StopLine * direction - x) * direction;
        return left < -0.2f ? null : left;
    }

    static bool Gone(float x, int direction) => direction > 0 ? x > StreetRow.ToX : x < StreetRow.FromX;

    void StepCyclists()
    {
        if (Time.Now >= nextCyclist)
        {
            nextCyclist = Time.Now + Any(9, 18);
            if (!Delivery && cyclists.Find(one => !one.Riding) is { } next) SetOff(next);
        }
        foreach (var cyclist in cyclists) if (cyclist.Riding) Ride(cyclist);
    }

    /// <summary>
    /// Both directions ride beside the near kerb, a quarter of a metre apart. The first speed
    /// equals the cruising speed, so riders enter already moving.
    /// </summary>
    static void SetOff(Cyclist cyclist)
    {
        cyclist.Direction = Chance(0.5f) ? 1 : -1;
        cyclist.Speed = cyclist.Cruise = Any(2.2f, 3);
        cyclist.Root.Position = cyclist.Direction > 0 ? new(StreetRow.FromX, StreetRow.RoadTop, KerbEast) : new(StreetRow.ToX, StreetRow.RoadTop, KerbWest);
        cyclist.Root.Rotation = Maths.Euler(0, cyclist.Direction > 0 ? 0 : 180, 0);
        cyclist.Root.Active = cyclist.Riding = true;
    }

    void Ride(Cyclist cyclist)
    {
        var at = cyclist.Root.Position;
        var wish = cyclist.Cruise;
        // The same curve as for cars with 1.8 m/s², below RideBrake: 3 m/s with 2.5 m left.
        if (ZebraLine(at.X, cyclist.Direction) is { } line) wish = MathF.Min(wish, MathF.Sqrt(3.6f * MathF.Max(line, 0)));
        cyclist.Speed = Maths.Towards(cyclist.Speed, wish, (wish < cyclist.Speed ? RideBrake : RideAccel) * Time.Delta);
        at.X += cyclist.Speed * cyclist.Direction * Time.Delta;
        cyclist.Root.Position = at;

        cyclist.Roll -= cyclist.Speed * Time.Delta / TyreRadius;
        cyclist.FrontWheel.LocalRotation = cyclist.BackWheel.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, cyclist.Roll);
        cyclist.Crank.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Gear * cyclist.Roll);
        // Has to follow the moves of root and crank above, since hips hang on the root and pedals
        // on the crank. The leg mesh is one metre long along z, so scaling z by the distance makes
        // it reach the pedal.
        for (var side = 0; side < 2; side++)                              // a leg spans from hip to pedal
        {
            Vector3 hip = cyclist.Hips[side].Position, pedal = cyclist.Pedals[side].Position;
            cyclist.Legs[side].Position = hip;
            cyclist.Legs[side].Rotation = Maths.Look(pedal - hip, Vector3.UnitY);
            cyclist.Legs[side].Scale = new(1, 1, Vector3.Distance(hip, pedal));
        }
        if (Gone(at.X, cyclist.Direction)) cyclist.Root.Active = cyclist.Riding = false;
    }
}

/// <summary>
/// Driving and Root.Active are switched together. Speed is never negative; Direction, 1 or -1,
/// carries the sign.
/// </summary>
sealed class Car
{
    public required Node Root, Body;
    public required Node[] Wheels;
    public float Speed, Cruise, Phase, Roll;
    public int Direction = 1;
    public bool Driving;
}

sealed class Cyclist
{
    public required Node Root, Crank, FrontWheel, BackWheel;
    public required Node[] Legs, Pedals, Hips;                            // left, right
    public float Speed, Cruise, Roll;
    public int Direction = 1;
    public bool Riding;
}
