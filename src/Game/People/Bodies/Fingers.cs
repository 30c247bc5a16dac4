namespace Pennyway;

/// <summary>The hand of somebody seen from close by: fingers and a thumb that close round what it holds. Farther away people have mittens.
/// It sits on the node of the knuckles.</summary>
[Order(Late = FrameOrder.Late.Fingers)]
public sealed class Fingers : Component
{
    public enum Grip { Loose, Pinch, Bar, Hook, Flat, Glass }

    const float GripSpeed = 9;                                            // of a whole grip a second
    const float Across = 0.5f;                                            // tangent of the angle at which a hand comes round a cup
    const float Raised = 0.35f;                                           // tangent of the angle at which a hand points up
    const float MittenAcross = 1.2f;                                      // as Across, of a mitten: it can't bend, and lies before the cup
    const float BeyondArm = 0.2f;                                         // of an arm's length past its end: there a hand points at the cup

    // The joints from the wrist of a right hand that points along x, its palm down
    public static readonly Vector3 KnucklesAt = new(0.090f, -0.006f, 0);
    /// <summary>Where the second finger joint is, from the knuckles.</summary>
    public static readonly Vector3 TipsAt = new(0.027f, 0, 0);
    public static readonly Vector3 ThumbAt = new(0.030f, -0.010f, 0.032f);
    static readonly Vector3 glassAt = new(0.078f, -0.060f, 0);            // the middle of a tea glass between fingers and thumb
    const float OffPalm = 0.020f;                                         // metres from the wrist's axis to the side of what is held
    static readonly Vector2 inMitten = new(0.070f, 0.012f);               // along a mitten to its middle, and as OffPalm
    /// <summary>Where the thumb points while nothing bends it.</summary>
    public static readonly Vector3 ThumbWay = Vector3.Normalize(new(0.74f, -0.10f, 0.66f));

    // of each grip: degrees of both finger joints, the thumb's way, and where the thing lies, or its upper edge
    static readonly (float Knuckles, float Tips, Vector3 Thumb, Vector3 Place)[] grips =
    [
        (22, 34, new(0.86f, -0.26f, 0.42f), new(0.075f, -0.030f, 0)),
        (3, 4, new(0.73f, -0.62f, 0.28f), new(0.078f, -0.032f, 0.040f)),
        (74, 92, new(0.50f, -0.82f, -0.28f), new(0.078f, -0.034f, 0)),
        (46, 72, new(0.80f, -0.20f, 0.55f), new(0.102f, -0.036f, 0)),
        (3, 7, new(0.80f, -0.12f, 0.58f), new(0.075f, -0.030f, 0)),
        (38, 24, new(0.05f, -0.98f, 0.10f), glassAt),
    ];

    Node wrist = null!, tips = null!, thumb = null!;
    int side, held, spread;                                               // frames
    Grip grip;
    float share, knucklesBent, tipsBent;                                  // how far the wrist has left its arm; degrees
    Quaternion wanted = Quaternion.Identity;

    /// <summary>Gives a wrist its fingers, for a mesh whose pieces have them: the knuckles, the second joints and the thumb.</summary>
    public static Node[] Grow(Node wrist, int side)
    {
        if (wrist.Child("Knuckles") is { } there) return [there, there.Child("Tips")!, wrist.Child("Thumb")!];
        var mirror = new Vector3(side, 1, 1);
        var knuckles = new Node("Knuckles", wrist) { LocalPosition = KnucklesAt * mirror };
        var tips = new Node("Tips", knuckles) { LocalPosition = TipsAt * mirror };
        var thumb = new Node("Thumb", wrist) { LocalPosition = ThumbAt * mirror };
        var fingers = new Fingers { side = side, wrist = wrist, tips = tips, thumb = thumb };
        knuckles.Add(fingers);
        return [knuckles, fingers.tips, fingers.thumb];
    }

    /// <summary>Closes the hand for this frame, which points this way, its thumb that way. Answers where what it holds lies.</summary>
    public Vector3 Hold(Grip how, Vector3 points, Vector3 thumbs)
    {
        (grip, held, wanted) = (how, Time.Frame, Turned(points, thumbs, side));
        TurnWrist();
        return Vector3.Transform(grips[(int)how].Place * new Vector3(side, 1, 1), wrist.ToWorld);
    }

    /// <summary>How a hand is turned that points this way, its thumb that way.</summary>
    internal static Quaternion Turned(Vector3 points, Vector3 thumbs, int side)
    {
        var along = Vector3.Normalize(points - thumbs * Vector3.Dot(points, thumbs)) * side;
        var up = Vector3.Cross(thumbs, along);
        return Quaternion.CreateFromRotationMatrix(new(
            along.X, along.Y, along.Z, 0,
            up.X, up.Y, up.Z, 0,
            thumbs.X, thumbs.Y, thumbs.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>Brings an arm's hand round a glass or a cup for this frame: fingers or a mitten before it, the thumb behind it,
    /// the wrist beside and below. `middle`: where it is held; `halfWidth`: metres from there to its side; `closes`:
    /// how far the hand has come round it. Answers where its middle really is, as arms are short.</summary>
    public static Vector3 HoldCup(
        Animator who, int side, Vector3 middle, float halfWidth, Vector3 elbow, float weight = 1, float closes = 1)
    {
        var (upper, lower, end) = side > 0
            ? (Bone.UpperArmR, Bone.LowerArmR, Bone.HandR)
            : (Bone.UpperArmL, Bone.LowerArmL, Bone.HandL);
        if (who.Find(end) is not { Parent: { } forearm } hand) return middle;
        var body = who.Node;
        var fingers = hand.Child("Knuckles")?.Get<Fingers>();
        var (across, along, off) = fingers == null ? (MittenAcross, inMitten.X, inMitten.Y) : (Across, glassAt.X, OffPalm);
        var size = hand.WorldScale;
        var comes = body.Forward - across * side * body.Right;
        var (turn, beside) = Round(comes);
        if (who.Find(upper) is { } shoulder && who.Find(lower) is { } joint)
        {
            var arm = Vector3.Distance(shoulder.Position, joint.Position) + Vector3.Distance(joint.Position, hand.Position);
            var far = Maths.Smooth((Vector3.Distance(shoulder.Position, middle - beside) / arm - 1) / BeyondArm);
            var ahead = Vector3.Normalize((middle - shoulder.Position) * new Vector3(1, 0, 1));
            if (far > 0) (turn, beside) = Round(Vector3.Lerp(comes, ahead, far));
        }
        Limb.Reach(who.Find(upper), who.Find(lower), hand, middle - closes * beside, elbow, weight);
        if (fingers != null)
            (fingers.grip, fingers.held, fingers.wanted, fingers.share) = (Grip.Glass, Time.Frame, turn, closes);
        hand.Rotation = Quaternion.Slerp(forearm.Rotation, turn, weight * closes);
        return hand.Position + closes * beside;

        (Quaternion Turn, Vector3 Beside) Round(Vector3 way)
        {
            var points = Vector3.Normalize(way);
            var turned = Turned(points, Vector3.Normalize(Vector3.UnitY - Raised * points), side);
            return (turned, Vector3.Transform(new Vector3(side * along * size.X, -off * size.Y - halfWidth, 0), turned));
        }
    }

    /// <summary>Opens the hand for this frame, wherever the arm holds it.</summary>
    public void Spread() => (spread, grip) = (Time.Frame, Grip.Flat);

    void TurnWrist()
    {
        if (wrist.Parent is { } arm) wrist.Rotation = Quaternion.Slerp(arm.Rotation, wanted, Maths.Smooth(share));
    }

    protected override void LateStep()
    {
        bool holds = Time.Frame - held <= 1;
        if (!holds && Time.Frame - spread > 1) grip = Grip.Loose;
        share = Maths.Towards(share, holds ? 1 : 0, GripSpeed * Time.Delta);
        if (!holds && share > 0) TurnWrist();

        var (knuckles, second, way, _) = grips[(int)grip];
        float pace = 1 - MathF.Exp(-2 * GripSpeed * Time.Delta);
        knucklesBent += (knuckles - knucklesBent) * pace;
        tipsBent += (second - tipsBent) * pace;
        Node.LocalRotation = Bent(knucklesBent);
        tips.LocalRotation = Bent(tipsBent);
        var mirror = new Vector3(side, 1, 1);
        var bent = Maths.Between(ThumbWay * mirror, Vector3.Normalize(way) * mirror);
        thumb.LocalRotation = Quaternion.Slerp(thumb.LocalRotation, bent, pace);
    }

    Quaternion Bent(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -side * degrees * MathF.PI / 180);
}
