/*
 * Keeps two cyclists and sends them, at random intervals, along one kerb of the road or the other.
 * The constructor of Road builds both through MakeCyclist, hidden, and from then on they are
 * reused. Ride drives the rest: when nextCyclist is due it may have SetOff place an idle one at an
 * end of the road, then Pedal moves whoever rides until HasPassed is true and they are hidden
 * again. Riding and Root.Active must change together, since CanCross, LaneBusy and KerbRidden go
 * by Riding and not by what is shown.
 */
using static Pennyway.StreetLife;

namespace Pennyway;

// Two cyclists, each along the kerb of their way.
partial class Road
{
    /// <summary>
    /// Lies 0.58 m from VanLane (3.2), just within InLaneWithin (0.6), so InVansWay counts whoever
    /// rides here; KerbWest is 2 m off and stays out of the van's way.
    /// </summary>
    const float KerbEast = 2.62f;                                         // metres before the shop, towards +x
    const float KerbWest = 5.2f;                                          // metres before the shop, towards -x
    const float RimRadius = 0.28f;                                        // metres
    const int RimSpans = 20;                                              // of a tyre

    sealed class Cyclist
    {
        public required Node Root, Crank, FrontWheel, BackWheel;
        /// <summary>
        /// Index 0 is the side towards local +z, index 1 the one towards -z. Hips hang on Root and
        /// Pedals on Crank; Pedal lays each leg between the two.
        /// </summary>
        public readonly Node[] Legs = new Node[2], Pedals = new Node[2], Hips = new Node[2];
        public float Speed, Cruise, Direction;
        public bool Riding;
    }

    static readonly Color[] shirts = [new(0.95f, 0.55f, 0.47f), new(0.45f, 0.68f, 0.86f), new(0.98f, 0.82f, 0.4f), new(0.62f, 0.8f, 0.55f)];

    readonly List<Cyclist> cyclists = [];
    float nextCyclist;

    /// <summary>Whether a cyclist is on the near kerb: a delivery rider lets them pass, and nobody follows them.</summary>
    public bool KerbRidden => cyclists.Exists(static rider => rider is { Riding: true, Direction: > 0 });

    public void Ride()
    {
        if (Time.Now >= nextCyclist)
        {
            // The next turn is drawn before anybody is chosen, so a turn that falls into a
            // delivery, or finds both cyclists out, is skipped and not made up for.
            nextCyclist = Time.Now + (MenuDressing.Showing ? Between(22, 36) : Between(9, 18));
            if (!Delivery && !kerb.RiderAround && cyclists.Find(rider => !rider.Riding) is { } rider) SetOff(rider);
        }
        foreach (var rider in cyclists) if (rider.Riding) Pedal(rider);
    }

    void SetOff(Cyclist rider)
    {
        rider.Direction = MenuDressing.Showing || Dice.Free.Value() < 0.5f ? 1 : -1;      // the title is seen from the other kerb
        // They start at the end opposite to the one that HasPassed tests. Z is set only here, as
        // Pedal changes nothing but X.
        rider.Root.Position = rider.Direction > 0 ? new(FromX, RoadTop, KerbEast) : new(ToX, RoadTop, KerbWest);
        rider.Root.Rotation = Along(rider.Direction);
        rider.Speed = rider.Cruise = Between(2.2f, 3);
        rider.Root.Active = rider.Riding = true;
    }

    void Pedal(Cyclist rider)
    {
        float delta = Time.Delta;
        float wish = rider.Cruise * Haste(rider.Root);
        var at = rider.Root.Position;
        // Without a van ahead VanAhead is infinite and leaves the wish alone. Otherwise speed
        // falls with the gap: 2 m from the bumper allows 1.2 m/s, and from 0.8 m on they stand.
        wish = MathF.Min(wish, MathF.Max(VanAhead(at.X, at.Z, rider.Direction) - 0.8f, 0));
        // The speed from which braking at 1.8 m/s² ends at the line, √(2 · 1.8 · distance): 2.5 m
        // before it that is 3 m/s, and on it 0. The next step can shed 3 m/s each second, so the
        // real speed keeps up.
        if (ZebraLine(at.X, rider.Direction) is { } line) wish = MathF.Min(wish, MathF.Sqrt(3.6f * MathF.Max(line, 0)));
        rider.Speed = Maths.Towards(rider.Speed, wish, (wish < rider.Speed ? 3 : 1.5f) * delta);
        at.X += rider.Speed * rider.Direction * delta;
        rider.Root.Position = at;
        // The angle is distance over wheel radius; 0.3 is RimRadius plus the tyre's 0.022,
        // rounded. It is negative because rolling towards local +x turns clockwise about +z.
        // Direction is left out, as Along has already turned the root of whoever rides back.
        float roll = -rider.Speed * delta / 0.3f;
        Turn(rider.FrontWheel, roll);
        Turn(rider.BackWheel, roll);
        Turn(rider.Crank, 0.55f * roll);
        for (int i = 0; i < 2; i++)
        {
            // Read only after the root has moved and the crank has turned, or the feet would trail
            // the pedals by a frame.
            Vector3 hip = rider.Hips[i].Position, pedal = rider.Pedals[i].Position;
            (rider.Legs[i].Position, rider.Legs[i].Rotation) = (hip, Maths.Look(pedal - hip, rider.Root.Up));
            // The leg's mesh is one metre long on z, so the distance serves as its scale: with the
            // crank as built, 0.42 to the upper pedal and 0.66 to the lower.
            rider.Legs[i].Scale = new(1, 1, Vector3.Distance(hip, pedal));
        }
        if (HasPassed(at.X, rider.Direction)) rider.Root.Active = rider.Riding = false;

        // Each turn is multiplied onto the last, so rounding errors would add up over a ride
        // without Normalize.
        static void Turn(Node node, float angle) =>
            node.LocalRotation = Quaternion.Normalize(node.LocalRotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle));
    }

    Cyclist MakeCyclist(int index)
    {
        var white = new Surface(catalog.Paint(Color.White));
        bool even = index % 2 == 0;
        Color frame = even ? new(0.36f, 0.66f, 0.66f) : new(0.93f, 0.5f, 0.43f);
        Color skin = even ? new(0.98f, 0.77f, 0.61f) : new(0.78f, 0.58f, 0.44f);
        Color hair = even ? new(0.36f, 0.24f, 0.2f) : new(0.2f, 0.17f, 0.2f);
        Color cap = even ? new(0.98f, 0.8f, 0.36f) : new(0.93f, 0.45f, 0.4f);
        Color trousers = even ? new(0.36f, 0.4f, 0.55f) : new(0.55f, 0.45f, 0.4f);
        Color shirt = shirts[index % shirts.Length];
        Color dark = new(0.25f, 0.24f, 0.27f);
        var root = new Node($"Cyclist{index}", street) { Active = false };
        // The name carries the index because the shirt depends on it. Crank arm and rim look the
        // same for both and have plain names; legs differ only in trousers, hence index % 2.
        Geo.Shared($"CyclistBody{index}", root, g =>
        {
            g.Skin = white;
            Bicycle(g, frame, dark);
            Rider(g, shirt, skin, hair, cap);
        });
        catalog.Shadow(root, new(0, 0.006f, 0), new(1.1f, 0.35f), round: true, 0.5f);
        var rider = new Cyclist
        {
            Root = root, BackWheel = Wheel("BackWheel", -0.42f), FrontWheel = Wheel("FrontWheel", 0.42f),
            Crank = new("Crank", root) { LocalPosition = new(-0.04f, 0.3f, 0) },
        };
        Geo.Shared("CrankArm", rider.Crank, g =>
        {
            g.Skin = white;
            g.Color(new Color(0.3f, 0.3f, 0.33f)).Tube(new(0, 0.12f, 0.06f), new(0, -0.12f, -0.06f), 0.012f, 4);
        });
        for (int i = 0; i < 2; i++)
        {
            // The sign puts the pedals half a turn apart, each 0.02 m outside its end of the crank
            // arm.
            int side = i == 0 ? 1 : -1;
            rider.Pedals[i] = new($"Pedal{i}", rider.Crank) { LocalPosition = new(0, 0.12f * side, 0.08f * side) };
            rider.Hips[i] = new($"Hip{i}", root) { LocalPosition = new(-0.18f, 0.82f, 0.08f * side) };
            rider.Legs[i] = Geo.Shared($"CyclistLeg{index % 2}", root, g =>
            {
                g.Skin = white;
                g.Color(trousers).Tube(default, Vector3.UnitZ, 0.045f);
            });
        }
        return rider;

        Node Wheel(string name, float x)
        {
            var wheel = new Node(name, root) { LocalPosition = new(x, 0.3f, 0) };
            Geo.Shared("CyclistRim", wheel, g =>
            {
                g.Skin = white;
                g.Color(dark);
                // The last span ends at Rim(20), a full turn, which meets Rim(0) and closes the
                // tyre.
                for (int i = 0; i < RimSpans; i++) g.Tube(Rim(i), Rim(i + 1), 0.022f, 5);
                g.Color(new Color(0.8f, 0.8f, 0.82f)).Tube(new(-0.26f, 0, 0), new(0.26f, 0, 0), 0.006f, 4);
                g.Tube(new(0, -0.26f, 0), new(0, 0.26f, 0), 0.006f, 4);
            });
            return wheel;
        }

        static Vector3 Rim(int i)
        {
            // Steps of 18°: i = 5 is a quarter turn and gives (0, 0.28, 0).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / RimSpans);
            return new(cos * RimRadius, sin * RimRadius, 0);
        }
    }

    /// <summary>
    /// Forward is +x. The tubes end at the wheel hubs (±0.42, 0.3) and the crank (-0.04, 0.3) that
    /// MakeCyclist places, so these numbers have to change together.
    /// </summary>
    static void Bicycle(Geo g, Color frame, Color dark)
    {
        g.Color(frame).Tube(new(-0.42f, 0.3f, 0), new(-0.04f, 0.3f, 0), 0.022f);
        g.Tube(new(-0.42f, 0.3f, 0), new(-0.2f, 0.74f, 0), 0.02f);
        g.Tube(new(-0.04f, 0.3f, 0), new(-0.2f, 0.74f, 0), 0.024f);
        g.Tube(new(-0.04f, 0.3f, 0), new(0.3f, 0.76f, 0), 0.024f);
        g.Tube(new(-0.2f, 0.69f, 0), new(0.3f, 0.76f, 0), 0.022f);
        g.Tube(new(0.3f, 0.76f, 0), new(0.42f, 0.3f, 0), 0.022f);
        g.Color(dark).Box(new(-0.2f, 0.77f, 0), new(0.18f, 0.04f, 0.09f), 0.015f);
        // The hands in Rider rest here, at (0.3, 0.9, ±0.16).
        g.Tube(new(0.3f, 0.88f, -0.17f), new(0.3f, 0.88f, 0.17f), 0.014f, 5);
        g.Tube(new(0.3f, 0.76f, 0), new(0.3f, 0.88f, 0), 0.016f, 5);
        g.Color(new Color(0.82f, 0.65f, 0.42f)).Box(new(0.47f, 0.78f, 0), new(0.2f, 0.14f, 0.24f), 0.02f);
    }

    static void Rider(Geo g, Color shirt, Color skin, Color hair, Color helmet)
    {
        g.Glow = 0.6f;                                                    // at dusk the windows light who passes by
        g.Color(shirt).Ball(new(-0.1f, 0.96f, 0), new Vector3(0.14f, 0.22f, 0.145f), 2, 0, Maths.Euler(0, 0, -14));
        Vector3 head = new(0.06f, 1.32f, 0);
        Color eyes = new(0.23f, 0.16f, 0.2f), blush = new(0.95f, 0.57f, 0.55f);
        foreach (int side in new[] { 1, -1 })
        {
            g.Color(shirt).Tube(new(-0.03f, 1.07f, side * 0.13f), new(0.13f, 0.94f, side * 0.19f), 0.048f, 8);
            g.Color(skin).Tube(new(0.13f, 0.94f, side * 0.19f), new(0.3f, 0.9f, side * 0.16f), 0.036f, 8);
            g.Ball(0.31f, 0.9f, side * 0.16f, 0.045f);
            g.Ball(head + new Vector3(-0.02f, -0.02f, side * 0.185f), new Vector3(0.03f, 0.04f, 0.02f));
            g.Color(eyes).Ball(head + new Vector3(0.146f, 0, side * 0.115f), new Vector3(0.022f, 0.036f, 0.026f));
            g.Color(blush).Ball(head + new Vector3(0.112f, -0.065f, side * 0.15f), new Vector3(0.026f, 0.02f, 0.02f));
        }
        g.Color(skin).Ball(head, new Vector3(0.185f, 0.185f, 0.19f), 2);
        g.Ball(head + new Vector3(0.19f, -0.03f, 0), new Vector3(0.016f, 0.014f, 0.016f));
        // Set back by 0.075, the hair ends at x 0.085 while the head reaches 0.185, which leaves
        // the face free.
        g.Color(hair).Ball(head + new Vector3(-0.075f, 0.02f, 0), new Vector3(0.16f, 0.17f, 0.194f), 2);
        g.Color(helmet).Ball(head + new Vector3(-0.012f, 0.095f, 0), new Vector3(0.21f, 0.13f, 0.2f), 2);
        var stripe = Color.Lerp(helmet, Color.White, 0.6f);
        // Its top is 0.01 above the helmet's, so the narrow band shows through.
        g.Color(stripe).Ball(head + new Vector3(-0.012f, 0.105f, 0), new Vector3(0.214f, 0.13f, 0.035f), 2);
        // Glow stays set on g, so whatever is added after the rider would glow too.
        g.Glow = 0;
    }
}
