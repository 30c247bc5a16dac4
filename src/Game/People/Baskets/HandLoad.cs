namespace Pennyway;

/// <summary>Something that hangs from a hand like a pendulum: left behind when the hand sets off, going on when it stops.</summary>
public sealed class HandLoad
{
    // Of a pendulum as long as a forearm
    const float GripDrag = 26;
    const float SwingStiffness = 90;
    const float SwingDamping = 2.2f;
    const float MostSwing = 16;                                           // degrees

    const float LongestStep = 0.05f;                                      // seconds
    const float HardestPull = 12;                                         // metres a second gained in a second
    const float SettleSeconds = 0.16f;                                    // seconds from where it was to where the hand has it

    public static readonly Quaternion QuarterTurn = Maths.Euler(0, 90, 0), HalfTurn = Maths.Euler(0, 180, 0);

    Vector3 grip;
    Quaternion turn = QuarterTurn;
    Vector3? last;
    (Vector3 Gap, Quaternion Rotation)? found;                            // how it lay when the hand closed on it
    float settled = SettleSeconds;
    float swing, swingSpeed, gripSpeed;                                   // degrees, and a second; metres a second

    public Node? Thing { get; private set; }
    public Vector3 Grip => grip;

    /// <summary>How far the hand is beside its place, to keep it clear of something; and where that was, seen from the body.</summary>
    internal Vector3 GivesWay { get; set; }
    internal Vector3? Kept { get; set; }

    /// <summary>Hangs a thing from the hand. `at`: where it is held, in its own frame; `turned`: how, seen from the body.</summary>
    public void Take(Node? thing, Vector3 at, Quaternion? turned = null)
    {
        (Thing, grip, turn, last) = (thing, at, turned ?? QuarterTurn, null);
        swing = swingSpeed = gripSpeed = 0;
        (found, settled) = (null, SettleSeconds);
    }

    /// <summary>Takes a thing from wherever it is: it comes to the hand without a leap and stays with it.</summary>
    public void Seize(Node thing, Vector3 at, Quaternion? turned = null)
    {
        Take(thing, at, turned);
        settled = 0;
    }

    public void Drop() => Take(null, default);

    /// <summary>Lets the thing hang and swing in this frame. `across`: how far it is turned from beside the body to before it.</summary>
    public void Hang(Node body, Vector3 hand, float across = 0)
    {
        if (!Thing.Alive) return;
        var delta = Math.Clamp(Time.Delta, 0.0001f, LongestStep);
        var speed = last is { } before ? Vector3.Dot(hand - before, body.Forward) / delta : 0;
        var push = GripDrag * Math.Clamp((gripSpeed - speed) / delta, -HardestPull, HardestPull);
        (last, gripSpeed) = (hand, speed);
        swingSpeed = MathF.Exp(-SwingDamping * delta) * (swingSpeed + delta * (push - SwingStiffness * swing));
        swing = Math.Clamp(swing + delta * swingSpeed, -MostSwing, MostSwing);

        var turned = across > 0 ? Quaternion.Slerp(turn, Quaternion.Identity, across) : turn;
        var hangs = Quaternion.CreateFromAxisAngle(body.Right, swing * MathF.PI / 180) * body.Rotation * turned;
        var was = (Thing.Position, Thing.Rotation);
        Thing.Rotation = hangs;
        var place = hand - Vector3.Transform(grip * Thing.WorldScale, hangs);
        if (settled < SettleSeconds)
        {
            var (gap, rotation) = found ??= (was.Position - place, was.Rotation);
            settled += delta;
            var share = Maths.Smooth(Math.Clamp(settled / SettleSeconds, 0, 1));
            Thing.Rotation = Quaternion.Slerp(rotation, hangs, share);
            place += gap * (1 - share);
        }
        Thing.Position = place;
    }
}
