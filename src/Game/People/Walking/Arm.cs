namespace Pennyway;

/// <summary>An arm that goes out to a point, stays with it and comes back, on top of whatever the body does.
/// `side`: 1 the right, -1 the left.</summary>
public sealed class Arm(int side)
{
    const float Haste = 3.5f;                                             // of a full reach a second
    const float Speed = 2.4f;                                             // metres a second from one point to the next
    const float SoftElbow = 0.14f;                                        // of the arm's length
    const float WristToPalm = 0.04f;                                      // metres from the wrist to the middle of the hand

    // How far ahead of its shoulder a hand stays before the trunk, of the arm's length
    const float Touching = 0.44f;                                         // with a bent arm
    const float Chest = 0.7f;                                             // with a straight one
    const float Diagonal = 1.6f;                                          // of the way across

    // Of the arm's length
    const float RaisedFrom = 0.4f;                                        // under the shoulder: a hand that doesn't hang
    const float BehindShoulder = 0.5f;                                    // behind it: where one that hangs still gets

    const float RoundHaste = 12;                                          // a second
    const float Bent = 0.55f;                                             // of the arm's length: to what is nearer it bends

    Node? shoulder, elbow, wrist;
    Vector3 to;
    Matrix4x4 toBody;                                                     // a frame ago
    float way;
    bool stretched;
    float detour;                                                         // metres that it goes ahead to get round the trunk
    int wentRound = -2;                                                   // frame

    public bool Bound => shoulder.Alive && elbow.Alive && wrist.Alive;
    public Vector3? Wrist => wrist.Alive ? wrist.Position : null;

    internal Vector3? Shoulder => Bound ? shoulder!.Position : null;
    /// <summary>The arm's length from the shoulder to the wrist, in metres.</summary>
    internal float Length => 2 * Vector3.Distance(shoulder!.Position, elbow!.Position);

    /// <summary>The middle of the hand.</summary>
    public Vector3? Fist => Bound ? wrist!.Position + Vector3.Normalize(wrist.Position - elbow!.Position) * WristToPalm : null;

    Fingers? Fingers => wrist is { Alive: true, Children.Count: > 0 } ? wrist.Child("Knuckles")?.Get<Fingers>() : null;

    /// <summary>Holds something between the thumb and the fingers, which point this way and face that way; answers where that is.</summary>
    public Vector3? Pinch(Vector3 points, Vector3 faces)
    {
        var across = Vector3.Normalize(Vector3.Cross(faces, points)) * side;
        return Fingers?.Hold(Fingers.Grip.Pinch, points, across) ?? Fist;
    }

    /// <summary>Holds something from behind, the fingertips over its upper edge.</summary>
    public Vector3? Hook(Node body) => Fingers?.Hold(Fingers.Grip.Hook, body.Up + 0.35f * body.Forward, -side * body.Right) ?? Fist;

    /// <summary>Holds the hand out open, for what is put into it.</summary>
    public void HoldOpen(Node body) => Fingers?.Hold(Fingers.Grip.Loose, body.Forward + 0.25f * body.Up, side * body.Right);

    /// <summary>Spreads the hand, as one waves with.</summary>
    public void Spread() => Fingers?.Spread();

    /// <summary>Turns the palm to whoever is greeted, the fingers up. `tilt`: radians from there, outwards.</summary>
    public void ShowPalm(Node body, float tilt, float weight)
    {
        if (!Bound) return;
        var (aside, up) = MathF.SinCos(tilt);
        var (points, thumbs) = (up * body.Up + aside * side * body.Right, aside * body.Up - up * side * body.Right);
        if (Fingers is { } fingers) fingers.Hold(Fingers.Grip.Flat, points, thumbs);
        else wrist!.Rotation = Quaternion.Slerp(elbow!.Rotation, Fingers.Turned(points, thumbs, side), weight);
    }

    /// <summary>Lays the hand flat on the chest.</summary>
    public void Lay(Node body) => Fingers?.Hold(Fingers.Grip.Flat, 0.35f * body.Up - side * body.Right, body.Up);

    /// <summary>Lays the hand flat on something before the body.</summary>
    public void Lean(Node body) => Fingers?.Hold(Fingers.Grip.Flat, body.Forward - 0.3f * side * body.Right, -side * body.Right);

    /// <summary>Closes the hand round a bar that lies along `bar`; answers where it lies.</summary>
    public Vector3? Grasp(Node body, Vector3 bar)
    {
        if (!Bound || Fingers is not { } fingers) return Fist;
        var forearm = Vector3.Normalize(wrist!.Position - elbow!.Position);
        // a raised hand bends forward over it
        var points = Vector3.Lerp(forearm, body.Forward, 0.8f * Maths.Smooth((forearm.Y + 0.2f) / 0.6f));
        return fingers.Hold(Fingers.Grip.Bar, points, Vector3.Dot(bar, body.Forward - body.Right * side) < 0 ? -bar : bar);
    }

    /// <summary>How far the hand has left the body, from 0 to 1.</summary>
    public float StretchShare => Maths.Smooth(way);
    /// <summary>Whether the hand has as good as arrived.</summary>
    public bool There => way > 0.6f;
    public bool Busy => way > 0 || stretched;

    /// <summary>Where the hand is on its way.</summary>
    public Vector3 At { get; private set; }
    public Vector3 Target => to;

    public void Bind(Animator body)
    {
        (shoulder, elbow, wrist) = side > 0
            ? (body.Find(Bone.UpperArmR), body.Find(Bone.LowerArmR), body.Find(Bone.HandR))
            : (body.Find(Bone.UpperArmL), body.Find(Bone.LowerArmL), body.Find(Bone.HandL));
    }

    public void Reach(Vector3 point)
    {
        if (way <= 0) At = point;
        (to, stretched) = (point, true);
    }

    public void Rest() => stretched = false;

    /// <summary>Takes the hand back by way of a point.</summary>
    public void RestPast(Vector3 point) => (to, stretched) = (point, false);

    /// <summary>Moves the hand on. `held`: the point belongs to the body, not to a place in the shop.
    /// Then, and on its way back, the hand turns with the body: else it would go through the head of whoever turns round.</summary>
    public void Step(float delta, Node body, bool held, float haste = 1)
    {
        if (!Busy) return;
        if (way > 0 && (held || !stretched))
        {
            var turned = toBody * body.ToWorld;
            At = Vector3.Transform(At, turned);
            if (!stretched) to = Vector3.Transform(to, turned);
        }
        toBody = body.ToLocal;
        way = Maths.Towards(way, stretched ? 1 : 0, Haste * delta);
        var left = to - At;
        var step = Speed * haste * delta;
        At = left.LengthSquared() <= step * step ? to : At + Vector3.Normalize(left) * step;
    }

    /// <summary>Brings the palm to a point for this frame; the elbow points down and out, or back with an arm that hangs.
    /// `weight`: how far the arm leaves its pose.</summary>
    public void Put(Node body, Vector3 point, float weight = 1, bool hangs = false)
    {
        if (weight <= 0 || !Bound) return;
        var far = point - shoulder!.Position;
        if (far.LengthSquared() < 1e-4f) return;

        // a straight arm goes round the trunk to the other side; a bent one keeps its elbow out
        float whole = 2 * Vector3.Distance(shoulder.Position, elbow!.Position), straight = MathF.Min(1, far.Length() / whole);
        var near = Vector3.Normalize(far) * (straight * whole);
        float across = -side * Vector3.Dot(near, body.Right), over = Maths.Smooth(3 * across / whole);
        var ahead = float.Lerp(Touching * whole, MathF.Max(Diagonal * across, Chest * whole), Maths.Smooth((straight - Bent) / (1 - Bent)));
        var missing = MathF.Max(0, over * (ahead - Vector3.Dot(near, body.Forward)));
        detour = Time.Frame - wentRound > 1 ? missing : detour + (missing - detour) * (1 - MathF.Exp(-RoundHaste * Time.Delta));
        wentRound = Time.Frame;
        far += detour * far.Length() / near.Length() * body.Forward;
        var bends = hangs
            ? body.Right * (0.2f * side) - body.Forward
            : body.Right * ((0.7f + over) * side) - Vector3.UnitY - body.Forward * 0.2f;
        Limb.Reach(shoulder, elbow, wrist, shoulder.Position + far - Vector3.Normalize(far) * WristToPalm, bends, weight, SoftElbow);
    }

    /// <summary>A point for the hand: the one asked for, or one beside it, so that on its way there it goes through nobody.</summary>
    public Vector3 Past(Walker who, Vector3 point)
    {
        if (!Bound) return point;
        var (from, whole) = (shoulder!.Position, 2 * Vector3.Distance(shoulder.Position, elbow!.Position));
        var share = MathF.Min(1, whole / MathF.Max(Vector3.Distance(from, point), 1e-3f));        // arms are short
        var hand = Vector3.Lerp(from, point, share);
        return from + (FreePlace(who, hand) - from) / share;
    }

    /// <summary>Moves the hand round others, whatever the body does with it.</summary>
    public void GoRound(Walker who)
    {
        if (Fist is not { } hand || FreePlace(who, hand) is var free && free == hand) return;
        Limb.Turn(shoulder!, hand, free, 1);                              // all of the arm first: its elbow goes on pointing the same way
        Limb.Reach(shoulder, elbow, wrist, wrist!.Position + free - Fist!.Value, bend: elbow!.Position - shoulder!.Position);
    }

    /// <summary>Keeps the hand beside the own hair, whatever its cut. `handHalfWidth`: metres, of the hand.</summary>
    internal void KeepOff(Skull head, float handHalfWidth)
    {
        if (Fist is { } hand && head.Beside(hand, handHalfWidth) is var free && free != hand) Limb.Turn(shoulder!, hand, free, 1);
    }

    /// <summary>Turns all of the arm at the shoulder, for this frame.</summary>
    internal void Swing(Quaternion by) => shoulder!.Turn(by);

    /// <summary>Points the whole arm at a place with the hand, for this frame.</summary>
    internal void Aim(Vector3 place, float weight) => Limb.Turn(shoulder!, Fist!.Value, place, weight);

    /// <summary>Moves the hand so far beside its place for this frame, held as it is; answers how far it got.</summary>
    public Vector3 Shift(Vector3 aside)
    {
        if (!Bound) return default;
        var (was, held) = (wrist!.Position, wrist.Rotation);
        Limb.Turn(shoulder!, elbow!.Position, elbow.Position + aside / 2, 1);
        Limb.Turn(elbow, wrist.Position, was + aside, 1);
        wrist.Rotation = held;
        return wrist.Position - was;
    }

    // The nearest place in nobody that is not behind the own back: only an arm that hangs goes so far.
    Vector3 FreePlace(Walker who, Vector3 hand)
    {
        var (from, ahead) = (shoulder!.Position, who.Node.Forward);
        var whole = 2 * Vector3.Distance(from, elbow!.Position);
        var hangs = Maths.Smooth(((from.Y - hand.Y) / whole - RaisedFrom) / (1 - RaisedFrom));
        var least = MathF.Min(Vector3.Dot(hand - from, ahead), whole * float.Lerp(Touching, -BehindShoulder, hangs));
        var free = HandsOff.Past(who, hand);
        return free + MathF.Max(0, least - Vector3.Dot(free - from, ahead)) * ahead;
    }

    /// <summary>Lets upper arm and forearm hang these ways, seen from the body; some of the steps' swing stays.</summary>
    public void Hang(Node body, Vector3 upper, Vector3 lower, float weight)
    {
        if (!Bound) return;
        Limb.Turn(shoulder!, elbow!.Position, shoulder!.Position + Vector3.Transform(upper, body.Rotation), weight);
        Limb.Turn(elbow, wrist!.Position, elbow.Position + Vector3.Transform(lower, body.Rotation), weight);
    }
}
