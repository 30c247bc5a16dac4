/*
 * Moves and draws a scooter that is driven by coroutines. Create builds a root node, with a body
 * below it that carries the wheels and the tray, and the body stays unset until then. Ride and
 * TurnTo move and turn the root, so they must run one after the other. Roll lifts the body against
 * the root and spins the wheels, and Deck, Grip and Tray follow the body through a hop. Body,
 * Guard and Wheel only describe the shapes.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The delivery rider's scooter:
/// fat tyres, a round lamp and a tray for the crate over the front wheel. It looks along +z.</summary>
public sealed class RiderScooter : Component
{
    /// <summary>
    /// Rolling, the height of the axles and the guards' middle all rest on this radius, so a change
    /// keeps the wheels on the ground.
    /// </summary>
    const float WheelRadius = 0.125f;                                     // metres
    /// <summary>
    /// The braking curve in Ride holds twice this number as its 8; change both together.
    /// </summary>
    const float Acceleration = 4;                                         // metres a second, and a second more
    const float TurnSpeed = 220;                                          // degrees a second
    const float KerbHop = 0.07f;                                          // metres

    /// <summary>One stretch of a ride: to a point, at most so fast. On a hop it climbs the kerb or drops from it.</summary>
    public readonly record struct Leg(Vector3 To, float Speed, bool Hop = false);

    /// <summary>
    /// Measured from the body, as are the grip and the tray, so that what stands there rises with a
    /// hop.
    /// </summary>
    static readonly Vector3 deck = new(0, 0.14f, -0.12f);                 // metres, where he stands
    static readonly Vector3 grip = new(0.19f, 0.79f, 0.125f);             // metres, of the right hand
    static readonly Vector3 tray = new(0, 0.33f, 0.5f);                   // metres

    readonly Node[] wheels = new Node[2];
    Node body = null!;
    /// <summary>
    /// Speed is in metres a second and outlives a ride that doesn't stop; rolled is the wheels'
    /// angle in radians, kept within one turn.
    /// </summary>
    float speed, rolled;

    /// <summary>The tray on which the crate stands.</summary>
    public Node Tray { get; private set; } = null!;

    public Vector3 Deck => Vector3.Transform(deck, body.ToWorld);
    /// <summary>
    /// Side is 1 or -1 and mirrors the grip across the middle.
    /// </summary>
    public Vector3 Grip(int side) => Vector3.Transform(grip with { X = side * grip.X }, body.ToWorld);

    public static RiderScooter Create(Node parent, ShopCatalog catalog, Vector3 at, Vector3 facing)
    {
        var root = new Node("RiderScooter", parent) { Position = at, Rotation = Maths.Look(facing, Vector3.UnitY) };
        var scooter = root.Add(new RiderScooter { body = new("Body", root) });
        var skin = new Surface(catalog.Toon);
        Geo.Shared("RiderScooterBody", scooter.body, default, skin, Body);
        // Wheel 0 is the front one. The 0.46 must match the guards in Body.
        for (int i = 0; i < 2; i++)
            scooter.wheels[i] = Geo.Shared("RiderScooterWheel", scooter.body, new(0, WheelRadius, i == 0 ? 0.46f : -0.46f), skin, Wheel);
        scooter.Tray = new("Tray", scooter.body) { LocalPosition = tray };
        // The shadow hangs on the root, not the body, so it stays on the ground during a hop.
        catalog.Shadow(root, new(0, 0.008f, 0), new(0.42f, 1.25f), round: true, 0.85f);
        return scooter;
    }

    /// <summary>Rides along the legs; with `stops` it brakes into the last point.</summary>
    public IEnumerator Ride(Leg[] legs, bool stops)
    {
        for (int i = 0; i < legs.Length; i++)
        {
            var leg = legs[i];
            // Taken once for each leg, as the hop needs the share of the way already done.
            float length = Vector3.Distance(Node.Position, leg.To);
            while (true)
            {
                var way = leg.To - Node.Position;
                bool brakes = stops && i == legs.Length - 1;
                // Speed from which one can still stop is the root of 2 * 4 * left: with 0.5 m to
                // go that is 2, plus 0.2 to keep it from creeping at the end. Only the last leg
                // brakes, and only with `stops`.
                float left = way.Length(), limit = brakes ? Min(leg.Speed, Sqrt(8 * left) + 0.2f) : leg.Speed;
                speed = Maths.Towards(speed, limit, Acceleration * Time.Delta);
                float step = speed * Time.Delta;
                // Arriving when the step would reach the point prevents overshooting, and keeps
                // the divisions by left and length below from meeting zero, even if a leg starts
                // at its own end.
                if (left < 0.02f || left <= step)
                {
                    Node.Position = leg.To;
                    // Rolls out the rest and sets the body down. No frame is yielded here, so the
                    // next leg starts at once.
                    Roll(left, 0);
                    break;
                }
                Node.Position += way / left * step;
                // Half a sine wave over the leg: 0 at its start, 0.07 m halfway, 0 at its end. The
                // kerb's own height comes from the leg's points.
                Roll(step, leg.Hop ? KerbHop * Sin(PI * Math.Clamp(1 - left / length, 0, 1)) : 0);
                var level = Crowd.Flat(way);
                // Turns only if the flat part is more than a tenth of the way; on a nearly upright
                // stretch the heading would mean nothing, and could not be normalized at zero
                // length.
                if (level.LengthSquared() > 0.01f * left * left)
                    Node.Rotation = Maths.Turn(Node.Rotation, Maths.Look(Vector3.Normalize(level), Vector3.UnitY), TurnSpeed * Time.Delta);
                yield return null;
            }
        }
        // Otherwise the next ride takes over the speed without a jolt.
        if (stops) speed = 0;
    }

    /// <summary>Turns the scooter on the spot, as one turns it by its bar.</summary>
    public IEnumerator TurnTo(Vector3 facing, float seconds)
    {
        Quaternion from = Node.Rotation, to = Maths.Look(facing, Vector3.UnitY);
        // Blends from the fixed first rotation. With zero seconds the loop is skipped and the turn
        // is done at once.
        for (float passed = 0; passed < seconds; passed += Time.Delta)
        {
            Node.Rotation = Quaternion.Slerp(from, to, Maths.Smooth(passed / seconds));
            yield return null;
        }
        // The last frame rarely falls on the exact end, so the goal is set outright.
        Node.Rotation = to;
    }

    void Roll(float metres, float hop)
    {
        // Metres over radius gives radians: about 0.785 m makes one turn. The remainder keeps the
        // number small, and so precise, on long rides.
        rolled = (rolled + metres / WheelRadius) % Tau;
        body.LocalPosition = new(0, hop, 0);
        foreach (var wheel in wheels) wheel.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, rolled);
    }

    // Its model --------------------------------------------------------------------------------------------------------------

    static void Body(Geo g)
    {
        const string mint = "5CC79C", deep = "3A9C7C", cream = "FFF3DC", coral = "F0705A", ink = "57505E";
        g.Color(mint).Box(new(0, 0.112f, -0.12f), new(0.21f, 0.055f, 0.62f), 0.022f);
        g.Color(ink).Box(new(0, 0.142f, -0.12f), new(0.16f, 0.01f, 0.5f), 0.004f);
        // A little wider than the mint board, 0.218 against 0.21, so it shows as a stripe along
        // both sides.
        g.Color(cream).Box(new(0, 0.112f, -0.12f), new(0.218f, 0.016f, 0.6f), 0.006f);
        Guard(g, mint, -0.46f);
        Guard(g, mint, 0.46f);
        g.Color(coral).Ball(new(0, 0.235f, -0.6f), new Vector3(0.035f, 0.028f, 0.02f));

        // column, apron and bar
        g.Color(mint).Tube(new(0, 0.12f, 0.19f), new(0, 0.77f, 0.135f), 0.03f, 10);
        g.Loft(new(0, 0.18f, 0.215f), [0, 0.1f, 0.028f, 0.16f, 0.155f, 0.032f, 0.34f, 0.165f, 0.032f, 0.46f, 0.12f, 0.026f], 3, 12);
        g.Color(cream).Box(new(0, 0.36f, 0.25f), new(0.05f, 0.3f, 0.012f), 0.005f);
        g.Color(deep).Tube(new(-0.25f, 0.77f, 0.125f), new(0.25f, 0.77f, 0.125f), 0.018f, 8);
        foreach (float side in Geo.Sides)
        {
            g.Color(ink).Tube(new(side * 0.15f, 0.77f, 0.125f), new(side * 0.26f, 0.77f, 0.125f), 0.027f, 8);
            g.Color(deep).Tube(new(side * 0.19f, 0.78f, 0.14f), new(side * 0.22f, 0.9f, 0.15f), 0.008f, 5);
            g.Color("CFE9F2").Ball(new(side * 0.225f, 0.925f, 0.15f), new Vector3(0.04f, 0.03f, 0.012f));
            g.Color(deep).Tube(new(side * 0.05f, 0.13f, 0.2f), new(side * 0.05f, 0.125f, 0.46f), 0.016f);
            g.Tube(new(side * 0.12f, 0.3f, 0.44f), new(side * 0.05f, 0.14f, 0.45f), 0.014f);
        }
        g.Color(coral).Ball(new(0, 0.7f, 0.17f), new Vector3(0.085f, 0.085f, 0.05f), 2);
        // Glow holds for what is built next, so it is put back to 0 before the tray.
        g.Glow = 0.4f;
        g.Color("FFF3C4").Ball(new(0, 0.7f, 0.2f), new Vector3(0.058f, 0.058f, 0.036f));
        g.Glow = 0;

        // tray
        g.Color(deep).Box(new(0, 0.305f, 0.5f), new(0.44f, 0.03f, 0.36f), 0.01f);
        g.Color(coral);
        foreach (float side in Geo.Sides)
        {
            g.Box(new(side * 0.212f, 0.375f, 0.5f), new(0.022f, 0.06f, 0.36f), 0.008f);
            g.Box(new(0, 0.375f, 0.5f + side * 0.172f), new(0.44f, 0.06f, 0.022f), 0.008f);
        }
    }

    // Bent over a wheel.
    static void Guard(Geo g, string paint, float z)
    {
        // Six bends of 0.42 from 0.3 end at 2.82 radians, an arch from front to back that leaves
        // the bottom open. The inner edge clears the tyre by 0.011 m.
        const float halfWidth = 0.046f, outer = 0.162f, inner = 0.136f, bend = 0.42f;
        g.Color(paint);
        for (int i = 0; i < 6; i++)
        {
            float from = 0.3f + i * bend, to = from + bend;
            // At(0, 0, 0) is the wheel's middle, so the difference points straight outward from
            // the middle of this bend.
            g.Poly(At(from + bend / 2, 1, 0) - At(0, 0, 0),
                [At(from, outer, -halfWidth), At(from, outer, halfWidth), At(to, outer, halfWidth), At(to, outer, -halfWidth)]);
            foreach (float side in Geo.Sides)
            {
                var x = side * halfWidth;
                g.Poly(Vector3.UnitX * side, [At(from, outer, x), At(to, outer, x), At(to, inner, x), At(from, inner, x)]);
            }
        }

        // Angle 0 points along +z and a quarter turn points up.
        Vector3 At(float angle, float reach, float x) => new(x, WheelRadius + reach * Sin(angle), z + reach * Cos(angle));
    }

    // With three spokes, so that one sees it turn.
    static void Wheel(Geo g)
    {
        // Tyre, disc and hub each stand 0.004 m further out than the one before, so that their
        // faces don't coincide.
        g.Color("57505E").Tube(new(-0.034f, 0, 0), new(0.034f, 0, 0), WheelRadius, 18);
        g.Color("FFF3DC").Tube(new(-0.038f, 0, 0), new(0.038f, 0, 0), 0.07f, 12);
        g.Color("F0705A").Tube(new(-0.042f, 0, 0), new(0.042f, 0, 0), 0.028f, 8);
        g.Color("5CC79C");
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = SinCos(i * Tau / 3);
            // A short rod along the axle, 0.045 m from it, whose ends show on both faces of the
            // wheel.
            g.Tube(new(-0.04f, 0.045f * sin, 0.045f * cos), new(0.04f, 0.045f * sin, 0.045f * cos), 0.01f, 5);
        }
    }
}
