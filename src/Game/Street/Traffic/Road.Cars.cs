/*
 * Runs a small pool of cars that stay built and are parked or driven again. DriveCars sends a
 * parked one from its lane's end at random intervals and moves those on the road. Each moves at
 * the lowest of three speeds: its own cruise, what the gap ahead allows, and what still lets it
 * stop at the crossing. Past the end it is parked and can be sent again. Everything shares the
 * list of cars, and CarOnRoad reads it for the sounds.
 */
using static Pennyway.StreetLife;

namespace Pennyway;

// Five toy cars in two lanes: they keep their distance and stop for people on the crossing.
partial class Road
{
    const float LaneOut = 3.34f;                                          // metres before the shop, towards +x
    const float LaneBack = 4.48f;                                         // metres before the shop, towards -x
    const float CarGain = 2.2f;                                           // metres a second, each second
    const float CarBrake = 5;                                             // metres a second, each second
    const float CarLength = 2.7f;                                         // metres
    const float WheelRadius = 0.2f;                                       // metres

    sealed class Car
    {
        public required Node Root, Body;
        public readonly Node[] Wheels = new Node[4];
        /// <summary>
        /// Speed and Cruise are metres a second and carry no sign; Direction is 1 or -1 along x and
        /// supplies it.
        /// </summary>
        public float Speed, Cruise, Direction, Phase;
        /// <summary>
        /// Changes together with Root.Active, in SendCar and Park: a car with only one of them set
        /// would be seen but stand still, or drive unseen.
        /// </summary>
        public bool Driving;
    }

    static readonly Color[] paints =
        [new(0.95f, 0.55f, 0.47f), new(0.55f, 0.82f, 0.72f), new(0.97f, 0.8f, 0.42f), new(0.56f, 0.74f, 0.93f), new(0.76f, 0.66f, 0.9f)];

    // A car from its floor to its roof: height, half length, half width; soft like a toy.
    static readonly float[] hull =
    [
        0.2f, 0.92f, 0.42f,
        0.26f, 1.03f, 0.52f,
        0.42f, 1.06f, 0.54f,
        0.6f, 1.04f, 0.53f,
        0.72f, 0.96f, 0.48f,
        0.76f, 0.8f, 0.38f,
    ];
    /// <summary>
    /// Triples as in the hull. Each part begins a little below the top of the one beneath, 0.7
    /// under 0.76 here, so no slit shows between them.
    /// </summary>
    static readonly float[] sill = [0.7f, 0.68f, 0.47f, 0.84f, 0.66f, 0.46f, 0.85f, 0.6f, 0.42f];
    static readonly float[] panes = [0.82f, 0.63f, 0.455f, 1.08f, 0.52f, 0.415f];
    static readonly float[] roof = [1.06f, 0.54f, 0.425f, 1.13f, 0.51f, 0.4f, 1.18f, 0.4f, 0.31f, 1.2f, 0.2f, 0.15f];

    readonly List<Car> cars = [];
    float nextCar;

    /// <summary>Where a car is and how fast it passes, signed along x, for the street's sounds; false: it isn't on the road.</summary>
    public bool CarOnRoad(int index, out Vector3 at, out float velocity)
    {
        (at, velocity) = (default, 0);
        if (index < 0 || index >= cars.Count || !cars[index].Driving) return false;
        (at, velocity) = (cars[index].Root.Position, cars[index].Speed * cars[index].Direction);
        return true;
    }

    public void DriveCars()
    {
        if (Time.Now >= nextCar && MenuDressing.Showing)
        {
            // Set before it is known whether a car can go: a turn missed for a delivery waits the
            // whole interval again.
            nextCar = Time.Now + Between(20, 35);                         // each hides the shop
            if (!Delivery) SendCar(nearLaneOnly: true);
        }
        else if (Time.Now >= nextCar)
        {
            nextCar = Time.Now + Between(3, 8);
            SendCar(nearLaneOnly: false);
        }
        foreach (var car in cars) if (car.Driving) Move(car);
    }

    void SendCar(bool nearLaneOnly)
    {
        if (cars.Find(car => !car.Driving) is not { } car) return;
        // During a delivery the draw doesn't count, and new cars take the far lane.
        bool outwards = (nearLaneOnly || Dice.Free.Value() < 0.5f) && !Delivery;
        car.Direction = outwards ? 1 : -1;
        car.Speed = car.Cruise = Between(3.6f, 5.4f);
        car.Phase = Between(0, 3);
        var from = outwards ? new Vector3(FromX, RoadTop, LaneOut) : new(ToX, RoadTop, LaneBack);
        // Too little room at the start: the car stays parked, as Driving is still false. The limit
        // of 4 means another car's middle less than 6.7 metres ahead.
        if (GapAhead(from.X, from.Z, car.Direction, car) < 4) return;
        (car.Root.Position, car.Root.Rotation) = (from, Along(car.Direction));
        car.Root.Active = car.Driving = true;
    }

    float GapAhead(float x, float z, float direction, Car self)
    {
        float gap = float.PositiveInfinity;
        foreach (var other in cars)
        {
            if (other == self || !other.Driving || other.Direction != direction) continue;
            var at = other.Root.Position;
            // Positive means in front, whichever way they drive: from x = 2 with direction -1, a
            // car at -3 is 5 metres ahead, which leaves a gap of 2.3.
            float ahead = (at.X - x) * direction;
            if (MathF.Abs(at.Z - z) <= 0.6f && ahead > 0) gap = MathF.Min(gap, ahead - CarLength);
        }
        return MathF.Min(gap, VanAhead(x, z, direction));
    }

    void Move(Car car)
    {
        float delta = Time.Delta;
        float wish = car.Cruise * Haste(car.Root);
        var at = car.Root.Position;
        float gap = GapAhead(at.X, at.Z, car.Direction, car);
        // A gap of 5 metres allows 4.9 metres a second, and 1.5 or less allows none. At 10 the
        // limit would be 11.9, well above any Cruise, so it sets in without a jolt.
        if (gap < 10) wish = MathF.Min(wish, MathF.Max((gap - 1.5f) * 1.4f, 0));
        // The speed from which braking at 3 metres a second, each second, ends at the line: 3 at
        // 1.5 metres. CarBrake is stronger, so the car can keep to this curve.
        if (ZebraLine(at.X, car.Direction) is { } line) wish = MathF.Min(wish, MathF.Sqrt(6 * MathF.Max(line, 0)));
        car.Speed = Maths.Towards(car.Speed, wish, (wish < car.Speed ? CarBrake : CarGain) * delta);
        at.X += car.Speed * car.Direction * delta;
        car.Root.Position = at;
        // Runs with the speed up to 1 metre a second, so the bobbing stops when the car does.
        car.Phase += delta * Math.Clamp(car.Speed, 0, 1);
        car.Body.LocalPosition = new(0, 0.012f * MathF.Abs(MathF.Sin(9 * car.Phase)), 0);
        var roll = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -car.Speed * delta / WheelRadius);
        // The roll comes first in the product to turn about the body's axis, not the tilted
        // wheel's own; normalizing keeps rounding errors from adding up.
        foreach (var wheel in car.Wheels) wheel.LocalRotation = Quaternion.Normalize(roll * wheel.LocalRotation);
        if (HasPassed(at.X, car.Direction)) Park(car);
    }

    static void Park(Car car) => car.Root.Active = car.Driving = false;

    Car MakeCar(int index)
    {
        var root = new Node($"StreetCar{index}", street) { Active = false };
        var body = new Node("Body", root);
        var white = new Surface(catalog.Paint(Color.White));
        var paint = paints[index % paints.Length];
        Geo.Shared($"StreetCarBody{index}", body, g =>
        {
            g.Skin = white;
            Coachwork(g, paint);
        }).Get<MeshRenderer>()!.Mesh!.FarMesh = null;                     // they pass right behind the door's panes
        catalog.Shadow(root, new(0, 0.006f, 0), new(2.6f, 1.5f), round: false, 0.7f);
        var car = new Car { Root = root, Body = body };
        for (int i = 0; i < 4; i++)
        {
            float x = i < 2 ? 0.66f : -0.66f;
            bool right = i % 2 == 0;
            // 0 and 1 are the front pair, and even ones are on the right. The height equals the
            // drawn radius, so the wheels touch the road.
            car.Wheels[i] = new($"Wheel{i}", body) { LocalPosition = new(x, 0.22f, right ? 0.5f : -0.5f) };
            var wheel = Geo.Shared("StreetCarWheel", car.Wheels[i], g =>
            {
                g.Skin = white;
                g.Color(new Color(0.27f, 0.25f, 0.3f)).Cylinder(new(0, -0.07f, 0), 0.22f, 0.14f, white, 16);
                g.Color(new Color(0.86f, 0.86f, 0.88f)).Cylinder(new(0, -0.08f, 0), 0.09f, 0.16f, white, 10);
            });
            wheel.LocalRotation = Maths.Euler(right ? 90 : -90, 0, 0);    // its lid outwards: it has only one
            wheel.Get<MeshRenderer>()!.Mesh!.FarMesh = null;
        }
        return car;
    }

    static void Coachwork(Geo g, Color paint)
    {
        const float duskGlow = 0.3f;                                      // under the street's lamps its colour stays what it is
        const float insideGlow = 0.8f;                                    // a lamp over the seats
        const float headlightGlow = 1.3f;
        Color glass = new(0.82f, 0.92f, 0.98f), silver = new(0.88f, 0.88f, 0.9f);
        Vector3 cabin = new(-0.16f, 0, 0);
        g.Glow = duskGlow;
        g.Color(paint).Loft(default, hull, 4, 20);
        // Colour and glow hold until they are set again: this part takes the hull's paint.
        g.Loft(cabin, sill, 4, 16);
        g.Glow = insideGlow;
        g.Color(glass).Loft(cabin, panes, 4, 16);
        g.Glow = duskGlow;
        g.Color(paint).Loft(cabin, roof, 4, 16);
        foreach (int side in new[] { 1, -1 }) g.Tube(new(-0.2f, 0.8f, side * 0.462f), new(-0.19f, 1.1f, side * 0.418f), 0.035f, 6);
        foreach (int side in new[] { 1, -1 })
        {
            g.Glow = headlightGlow;
            g.Color(new Color(1, 0.97f, 0.86f)).Ball(1.04f, 0.56f, side * 0.34f, 0.1f, 2);
            g.Color(new Color(0.93f, 0.4f, 0.36f)).Ball(-1.05f, 0.56f, side * 0.36f, 0.07f);
            g.Glow = duskGlow;
            // Here side means front and rear, while for the lamps above it means right and left.
            g.Color(silver).Box(new(side * 1.08f, 0.32f, 0), new(0.1f, 0.12f, 1), 0.04f);
        }
    }
}
