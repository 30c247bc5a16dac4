namespace Pennyway;

/// <summary>A small weight that follows a way of points through the air: it cuts corners a little,
/// and turns and brakes no faster than a bird can.</summary>
public sealed class BirdFlight
{
    const float ClimbSpeed = 2.8f;                                        // metres a second
    const float FlightSpeed = 5;                                          // metres a second
    const float SlowestTurn = 0.9f;                                       // metres a second
    const float Acceleration = 11;                                        // metres a second, and a second more
    const float Brake = 6;                                                // metres a second, and a second less
    const float PassedWithin = 0.22f;                                     // metres
    const float LandedWithin = 0.012f;                                    // metres
    const float LongestLeg = 12;                                          // seconds; then it is put there

    int leg;
    float legFor;

    public List<Vector3> Way { get; } = [];
    public Vector3 Position { get; private set; }
    public Vector3 Velocity { get; private set; }
    public bool Arrived => leg >= Way.Count;

    /// <summary>Sets off on a new `Way`.</summary>
    public void Begin() => (leg, legFor) = (0, 0);

    public void Put(Vector3 at)
    {
        Way.Clear();
        (Position, Velocity) = (at, default);
        Begin();
    }

    public void Step(float seconds)
    {
        if (Arrived) return;
        var to = Way[leg];
        var way = to - Position;
        float left = way.Length(), leaves = SpeedAfter(leg);
        bool last = leg == Way.Count - 1;
        legFor += seconds;
        if (left < (last ? LandedWithin : PassedWithin) || legFor > LongestLeg)
        {
            if (last || legFor > LongestLeg) (Position, Velocity) = (to, default);
            (leg, legFor) = (leg + 1, 0);
            return;
        }
        bool slow = last || MathF.Abs(way.Y) > Crowd.Flat(way).Length();
        float speed = MathF.Min(slow ? ClimbSpeed : FlightSpeed, MathF.Sqrt(leaves * leaves + 2 * Brake * left));
        Vector3 wanted = way / left * speed, change = wanted - Velocity;
        float most = Acceleration * seconds;
        Velocity = change.LengthSquared() <= most * most ? wanted : Velocity + Vector3.Normalize(change) * most;
        var step = Velocity * seconds;
        Position = last && step.Length() >= left ? to : Position + step;
    }

    // The sharper the corner, the slower it is there.
    float SpeedAfter(int at)
    {
        if (at == Way.Count - 1) return 0;
        Vector3 comes = Way[at] - (at == 0 ? Position : Way[at - 1]), goes = Way[at + 1] - Way[at];
        float along = Vector3.Dot(comes, goes) / MathF.Max(comes.Length() * goes.Length(), 1e-4f);
        return SlowestTurn + (FlightSpeed - SlowestTurn) * MathF.Max(0, along) * MathF.Max(0, along);
    }
}
