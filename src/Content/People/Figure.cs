namespace Pennyway.Content.People;

/// <summary>The figure all people share: joints, measures, weights. Clothes, hair and hats ask the same functions, so they always fit.
/// It stands in a T on the floor and looks along +z; its right is +x.</summary>
static class Figure
{
    /// <summary>The right side and the left one, as signs to multiply with.</summary>
    public static readonly int[] Sides = [1, -1];

    /// <summary>More than `Bone` has: both eyes hang on one, so that people can blink,
    /// and long hair on another, so that it follows the head.</summary>
    public const Bone EyeBone = (Bone)16, LidBone = (Bone)17, HairBone = (Bone)18;

    /// <summary>Joints in the order of `Bone`, with the axes of the world.</summary>
    public static readonly Vector3[] Joints =
    [
        new(0, 0.47f, 0), new(0, 0.58f, 0), new(0, 0.72f, 0), new(0, 0.955f, 0.005f),
        new(-0.15f, 0.862f, 0), new(-0.318f, 0.862f, 0), new(-0.487f, 0.862f, 0), new(0.15f, 0.862f, 0), new(0.318f, 0.862f, 0), new(0.487f, 0.862f, 0),
        new(-0.085f, 0.45f, 0), new(-0.09f, 0.25f, 0.005f), new(-0.092f, 0.055f, 0), new(0.085f, 0.45f, 0), new(0.09f, 0.25f, 0.005f), new(0.092f, 0.055f, 0),
        new(0, 1.191f, 0), new(0, 1.191f, 0), new(0, 1.2f, -0.06f),
    ];
    public static readonly int[] Parents = [-1, 0, 1, 2, 2, 4, 5, 2, 7, 8, 0, 10, 11, 0, 13, 14, 3, 3, 3];

    /// <summary>More joints for hands that are seen closely, after all others:
    /// knuckles, second finger joints and thumb, first the right ones.</summary>
    public const Bone Fingers = (Bone)19;
    public static readonly Vector3[] FingerJoints = [.. Sides.SelectMany(side =>
    {
        Vector3 wrist = Joints[(int)(side > 0 ? Bone.HandR : Bone.HandL)], mirror = new(side, 1, 1);
        var knuckles = wrist + Pennyway.Fingers.KnucklesAt * mirror;
        return new[] { knuckles, knuckles + Pennyway.Fingers.TipsAt * mirror, wrist + Pennyway.Fingers.ThumbAt * mirror };
    })];

    // Weights: one function a part, for skin and cloth alike -----------------------------------------------------

    public static readonly Func<Vector3, Hold> Trunk = Chain(Bone.Hips, Bone.Spine, Bone.Chest);
    public static readonly Func<Vector3, Hold> Head = _ => new(Bone.Head), Eyes = _ => new(EyeBone), Lids = _ => new(LidBone);
    static readonly Func<Vector3, Hold> rightArm = Chain(Bone.UpperArmR, Bone.LowerArmR, Bone.HandR);
    static readonly Func<Vector3, Hold> leftArm = Chain(Bone.UpperArmL, Bone.LowerArmL, Bone.HandL);
    static readonly Func<Vector3, Hold> rightLeg = Chain(Bone.UpperLegR, Bone.LowerLegR, Bone.FootR);
    static readonly Func<Vector3, Hold> leftLeg = Chain(Bone.UpperLegL, Bone.LowerLegL, Bone.FootL);

    public static Func<Vector3, Hold> Arm(int side) => side > 0 ? rightArm : leftArm;
    public static Func<Vector3, Hold> Leg(int side) => side > 0 ? rightLeg : leftLeg;
    public static Func<Vector3, Hold> Thigh(int side) => side > 0 ? _ => new(Bone.UpperLegR) : _ => new(Bone.UpperLegL);
    public static Func<Vector3, Hold> Foot(int side) => side > 0 ? _ => new(Bone.FootR) : _ => new(Bone.FootL);
    public static Func<Vector3, Hold> Hand(int side) => side > 0 ? _ => new(Bone.HandR) : _ => new(Bone.HandL);

    /// <summary>The bones that hold a point of a skirt or a long coat.</summary>
    public static Hold Skirt(Vector3 p)
    {
        if (p.Y > Drape.WaistHeight) return Trunk(p);
        var (back, right, left) = Drape.Holds(p);
        return new(Bone.Hips, Bone.Spine, back, right > 0 ? Bone.UpperLegR : Bone.UpperLegL, right + left);
    }

    static Func<Vector3, Hold> Chain(params Bone[] bones) => Chain(Joints, 0.04f, bones);

    /// <summary>Tells which bones along a limb hold a point. Neighbours share `soft` metres on both sides of their joint.</summary>
    public static Func<Vector3, Hold> Chain(Vector3[] joints, float soft, params Bone[] bones) => p =>
    {
        for (int i = bones.Length - 1; i > 0; i--)
        {
            Vector3 joint = joints[(int)bones[i]], along = Vector3.Normalize(joint - joints[(int)bones[i - 1]]);
            float t = Vector3.Dot(p - joint, along) / soft;
            if (t > -1) return new(bones[i - 1], bones[i], Soft(-1, 1, t));
        }
        return new(bones[0]);
    };

    /// <summary>A share that is 0 at `from`, 1 at `to`, and soft between; also downwards.</summary>
    public static float Soft(float from, float to, float x) => Maths.Smooth((x - from) / (to - from));

    // Trunk: a soft pear with full shoulders that carry the head without a neck -----------------------------------

    // height, half width, half depth, forward shift
    static readonly float[][] trunk =
    [
        [0.36f, 0.1f, 0.08f, 0], [0.4f, 0.155f, 0.112f, 0], [0.46f, 0.176f, 0.128f, 0], [0.54f, 0.178f, 0.13f, 0.004f], [0.63f, 0.166f, 0.124f, 0.006f], [0.72f, 0.154f, 0.114f, 0.003f],
        [0.8f, 0.147f, 0.107f, 0], [0.86f, 0.142f, 0.102f, 0], [0.9f, 0.13f, 0.095f, 0], [0.935f, 0.108f, 0.084f, 0], [0.965f, 0.084f, 0.072f, 0.003f], [1, 0.07f, 0.062f, 0.005f],
    ];
    const float TrunkPower = 2.3f;

    public static Ring Ring(float y, float off, float shade = 0.75f)
    {
        int i = Math.Clamp(Array.FindLastIndex(trunk, row => row[0] <= y), 0, trunk.Length - 2);
        var (a, b) = (trunk[i], trunk[i + 1]);
        float t = Math.Clamp((y - a[0]) / (b[0] - a[0]), 0, 1);
        return new(new(0, y, Between(3)), Between(1) + off, Between(2) + off, TrunkPower, shade);

        float Between(int column) => float.Lerp(a[column], b[column], t);
    }

    /// <summary>Point on the trunk at an angle from the front, in radians to the right.</summary>
    public static Vector3 Around(float angle, float y, float off)
    {
        var ring = Ring(y, off);
        var (sin, cos) = SinCos(angle);
        return ring.Middle + new Vector3(ring.Wide * Power(sin, 2 / TrunkPower), 0, ring.Deep * Power(cos, 2 / TrunkPower));
    }

    /// <summary>The trunk's front to draw on, also round its sides.</summary>
    public static (Vector3 Point, Vector3 Normal) Front(float x, float y, float off)
    {
        float angle = x / Ring(y, off).Wide;
        var across = Around(angle + 0.02f, y, off) - Around(angle - 0.02f, y, off);
        var up = Around(angle, y + 0.005f, off) - Around(angle, y - 0.005f, off);
        return (Around(angle, y, off), Vector3.Normalize(Vector3.Cross(across, up)));
    }

    /// <summary>A point on the back and where it faces; x counts to the figure's left there.</summary>
    public static (Vector3 Point, Vector3 Normal) Back(float x, float y, float off) => Front(x + PI * Ring(y, off).Wide, y, off);

    // Head: a soft bun, fullest at the cheeks. Heights on it are given for a middle at 1.25; it sits 15 mm lower, on the collar ------

    public static readonly Vector3 Skull = new(0, 1.235f, 0.025f);
    static readonly Vector3 skullSize = new(0.275f, 0.285f, 0.262f);
    const float Boxiness = 0.9f;

    /// <summary>Point on the head: angle from the front, angle from the crown, distance off the skin.</summary>
    public static Vector3 Scalp(float angle, float polar, float off = 0)
    {
        var (sin, cos) = SinCos(polar);
        float round = Pow(Max(sin, 0), Boxiness), cheek = 1 + 0.055f * Exp(-(cos + 0.38f) * (cos + 0.38f) / 0.16f);
        var d = new Vector3(round * Sin(angle) * cheek, Power(cos, Boxiness), round * Cos(angle) * cheek);
        return Skull + d * skullSize + Vector3.Normalize(d / skullSize) * off;
    }

    /// <summary>Angle from the crown at a height.</summary>
    public static float Polar(float y)
    {
        float c = Math.Clamp((y - 1.25f) / skullSize.Y, -1, 1);
        return Acos(Power(c, 1 / Boxiness));
    }

    /// <summary>The face to draw on: x runs along the cheek.</summary>
    public static (Vector3 Point, Vector3 Normal) Face(float x, float y, float off)
    {
        float a = x / skullSize.X, b = Polar(y);
        Vector3 down = Scalp(a, b + 0.01f) - Scalp(a, b - 0.01f), across = Scalp(a + 0.01f, b) - Scalp(a - 0.01f, b);
        return (Scalp(a, b, off), Flat(Vector3.Normalize(Vector3.Cross(down, across))));
    }

    /// <summary>Faces take light as if they were flatter: no hard shade over mouth and cheek.</summary>
    public static Vector3 Flat(Vector3 normal) => Vector3.Normalize(normal * new Vector3(0.6f, normal.Y < 0 ? 0.3f : 1, 1));

    // How far something stands off the skin below it --------------------------------------------------------------

    public static Vector3 OffHead(Vector3 p)
    {
        var from = p - Skull;
        var d = from / skullSize;
        float polar = Acos(Math.Clamp(Power(Vector3.Normalize(d).Y, 1 / Boxiness), -1, 1));
        return from - Vector3.Normalize(from) * (Scalp(Atan2(from.X, from.Z), polar) - Skull).Length();
    }

    public static Vector3 OffTrunk(Vector3 p)
    {
        var ring = Ring(Max(p.Y, 0.4f), 0);
        var from = new Vector3(p.X, 0, p.Z - ring.Middle.Z);
        if (from.LengthSquared() < 1e-6f) return default;
        float size = Pow(Pow(Abs(from.X) / ring.Wide, TrunkPower) + Pow(Abs(from.Z) / ring.Deep, TrunkPower), 1 / TrunkPower);
        return size <= 1 ? default : from * (1 - 1 / size);
    }

    // Limbs -----------------------------------------------------------------------------------------------------

    public static float ArmRadius(float along) => 0.057f - along * 0.045f;

    public static Ring ArmRing(int side, float along, float radius) => ArmRing(side, along, radius, radius);
    public static Ring ArmRing(int side, float along, float width, float depth, float fore = 0) =>
        new(new(side * (0.15f + along), 0.862f, fore), width, depth);

    public static Ring LegRing(int side, float y, float off, float shade = 0.75f, Ink? ink = null)
    {
        float radius = 0.058f + (y - 0.06f) * 0.048f + off;
        return new(new(side * (0.085f + (0.45f - y) * 0.018f), y, 0.002f), radius, radius, 2, shade, ink);
    }

    /// <summary>The direction at these angles from the front and from above.</summary>
    public static Vector3 Way(float angle, float polar) => new(Sin(polar) * Sin(angle), Cos(polar), Sin(polar) * Cos(angle));

    /// <summary>Points of the right side, moved to either side.</summary>
    public static Vector2[] OnSide(int side, params Vector2[] right) => [.. right.Select(at => at with { X = side * at.X })];
    public static Vector3[] Beside(int side, Vector3[] right) => [.. right.Select(at => at with { X = side * at.X })];

    /// <summary>Raises a number to a power and keeps its sign.</summary>
    public static float Power(float x, float power) => CopySign(Pow(Abs(x), power), x);
}
