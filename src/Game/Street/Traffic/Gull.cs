namespace Pennyway;

/// <summary>A gull before the shop: it pecks, looks about, hops out of people's way, and flies off when somebody comes too close.</summary>
public sealed class Gull : Component
{
    const float HopsWithin = 1.15f;                                       // metres to the nearest passer-by: it hops away
    const float FliesWithin = 0.85f;                                      // metres: it flies off
    const float ReturnsBeyond = 1.8f;                                     // metres: it comes back
    const float TameHopsWithin = 0.4f;                                    // metres, on the title, where the neighbours stand
    const float Shyness = 0.12f;                                          // chance that it flies off rather than hops
    const float Roams = 0.5f;                                             // metres from its place
    const float StrayedBeyond = 0.25f;                                    // metres, from where on it would rather go back
    const float HopLength = 0.2f;                                         // metres
    const float HopHeight = 0.06f;                                        // metres
    const float HopSeconds = 0.18f;
    const float PeckSeconds = 0.32f;
    const float LeaveSeconds = 1.6f;
    const float ReturnSeconds = 1.8f;
    const float PeckDegrees = 40;
    const float TurnRate = 620;                                           // degrees a second
    static readonly Vector3 flight = new(4.5f, 5, 1.2f);                  // to the side, up and over the road
    static readonly (float Low, float High) kerb = (2, 2.25f);            // metres before the shop: nobody walks there

    enum Doing { Stands, Pecks, Hops, Leaves, Away, Returns }

    /// <summary>The gull's parts; the wings show in the air only.</summary>
    public Node? Body, Left, Right, Shade;

    Dice dice = new(0);
    Doing doing;
    Vector3 home, from, to;
    float since, lasts = 1, yaw, facing;

    /// <summary>Finds its place, not sooner than now: along a grown shop the street is a copy that was moved.</summary>
    protected override void OnStart()
    {
        home = Node.Position;
        dice = new((int)(home.X * 100));
        yaw = facing = YawOf(Vector3.Transform(-Vector3.UnitZ, Node.Rotation));
        Fly(false);
    }

    protected override void Step()
    {
        since += Time.Delta;
        var share = Math.Clamp(since / lasts, 0, 1);
        var now = doing;
        switch (now)
        {
            case Doing.Stands: Stand(); break;
            case Doing.Pecks: Peck(share); break;
            case Doing.Hops: Move(share, 4 * HopHeight * share * (1 - share)); break;
            case Doing.Leaves: FlyOff(share); break;
            case Doing.Away: if (share >= 1 && Nearest(home, out _) > ReturnsBeyond) Return(); break;
            case Doing.Returns: Land(share); break;
        }
        if (share >= 1 && now is not (Doing.Stands or Doing.Away)) Rest();
        TurnToWay();
    }

    void TurnToWay()
    {
        if (yaw == facing) return;
        var off = MathF.IEEERemainder(facing - yaw, 360);
        yaw = MathF.Abs(off) < TurnRate * Time.Delta ? facing : yaw + MathF.Sign(off) * TurnRate * Time.Delta;
        Node.Rotation = Maths.Euler(0, yaw, 0);
    }

    void Stand()
    {
        var near = Nearest(Node.Position, out var away);
        if (near < (MenuDressing.Showing ? TameHopsWithin : HopsWithin))
        {
            // before the title its wings would hide the neighbours' faces
            if (!MenuDressing.Showing && (near < FliesWithin || dice.Value() < Shyness)) Leave(away);
            else HopTo(Node.Position + away * HopLength);
            return;
        }
        if (since < lasts) return;
        var mood = dice.Value();
        if (mood < 0.5f && Crowd.Flat(home - Node.Position).Length() > StrayedBeyond) HopTo(home);
        else if (mood < 0.45f) Begin(Doing.Pecks, PeckSeconds * dice.Range(1, 4));
        else if (mood < 0.75f)
        {
            facing += dice.Range(-70f, 70f);
            Begin(Doing.Stands, dice.Range(0.4f, 1.1f));
        }
        else HopTo(home + new Vector3(dice.Range(-Roams, Roams), 0, dice.Range(-0.2f, 0.2f)));
    }

    void Peck(float share)
    {
        var dip = MathF.Abs(MathF.Sin(MathF.PI * since / PeckSeconds));
        if (Body.Alive) Body.LocalRotation = Maths.Euler(share >= 1 ? 0 : -PeckDegrees * dip, 0, 0);
    }

    // Goes there by one hop at most, and stays when there is no room to go.
    void HopTo(Vector3 wish)
    {
        var here = Node.Position;
        var way = Crowd.Flat(wish - here);
        if (way.Length() > HopLength) way = Vector3.Normalize(way) * HopLength;
        var spot = here + way;
        spot = spot with { X = Math.Clamp(spot.X, home.X - Roams, home.X + Roams), Z = Math.Clamp(spot.Z, kerb.Low, kerb.High) };
        if (Vector3.DistanceSquared(spot, here) < 0.0025f)
        {
            Begin(Doing.Stands, 0.4f);
            return;
        }
        (from, to, facing) = (here, spot, YawOf(spot - here));
        Begin(Doing.Hops, HopSeconds);
    }

    void FlyOff(float share)
    {
        Flap(18, 50);
        Move(share * MathF.Sqrt(share), 0);
    }

    // It glides in, and brakes with its wings.
    void Land(float share)
    {
        if (share < 0.75f) Flap(5, 16);
        else Flap(20, 45);
        Move(1 - (1 - share) * (1 - share), 0);
    }

    void Leave(Vector3 away)
    {
        (from, to) = (Node.Position, Node.Position + Sky(away.X < 0 ? -1 : 1));
        facing = YawOf(to - from);
        Fly(true);
        Begin(Doing.Leaves, LeaveSeconds);
    }

    void Return()
    {
        (from, to) = (home + Sky(dice.Value() < 0.5f ? -1 : 1), home);
        facing = yaw = YawOf(to - from);
        Node.Position = from;
        Fly(true);
        Begin(Doing.Returns, ReturnSeconds);
    }

    static Vector3 Sky(int side) => flight with { X = flight.X * side };

    void Rest()
    {
        if (doing == Doing.Leaves)
        {
            if (Body.Alive) Body.Active = false;
            Begin(Doing.Away, dice.Range(4f, 9f));
            return;
        }
        if (doing == Doing.Returns) Fly(false);
        Begin(Doing.Stands, dice.Range(0.2f, 1.5f));
    }

    void Begin(Doing next, float seconds) => (doing, since, lasts) = (next, 0, seconds);

    void Move(float share, float lift) => Node.Position = Vector3.Lerp(from, to, share) + new Vector3(0, lift, 0);

    void Flap(float rate, float degrees)
    {
        if (Body.Alive) Body.Active = !SkyDecor.FromAbove;                // right before an upper window it would be a giant
        var turn = degrees * MathF.Sin(rate * since);
        if (Left.Alive) Left.LocalRotation = Maths.Euler(0, 0, turn);
        if (Right.Alive) Right.LocalRotation = Maths.Euler(0, 0, -turn);
    }

    void Fly(bool on)
    {
        if (Body.Alive) (Body.Active, Body.LocalRotation) = (true, Quaternion.Identity);
        if (Left.Alive) Left.Active = on;
        if (Right.Alive) Right.Active = on;
        if (Shade.Alive) Shade.Active = !on;
    }

    // The beak points along -z.
    static float YawOf(Vector3 way) => Maths.Yaw(-way);

    // Metres to the nearest person, and the way from there.
    static float Nearest(Vector3 at, out Vector3 away)
    {
        (var least, away) = (float.MaxValue, Vector3.UnitX);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Walker.Alive || !body.Node.Alive) continue;
            var off = Crowd.Flat(at - body.Node.Position);
            var far = off.Length();
            if (far >= least || far < 0.001f) continue;
            (least, away) = (far, off / far);
        }
        return least;
    }
}
