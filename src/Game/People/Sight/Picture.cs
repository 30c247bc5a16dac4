namespace Pennyway;

/// <summary>What the player sees of the shop from one place. `HalfHeight`, `HalfWidth`: half of it, one metre away.</summary>
public readonly record struct Picture(Vector3 Eye, Quaternion Rotation, float HalfHeight, float HalfWidth)
{
    // Metres
    const float BreastHeight = 0.7f;                                      // over the feet: the middle of a body
    const float AboveBody = 0.9f;                                         // from the middle of a body to what is over it
    const float HeadWidth = 2 * Grown.HalfHead;
    const float HeadHeight = 0.4f;                                        // from chin to crown
    const float HatHeight = 0.62f;                                        // so high over another it looks like a second hat
    static readonly Vector3 face = new(0, 0.92f, 0);                      // over the feet

    // Metres from the floor to the eye
    const float LowestEye = 2;
    const float HighestEye = 4;
    const float UsualEye = 2.7f;

    // Shares of the picture
    const float EdgeShare = 0.03f;                                        // of its width: beside it nobody is cut off
    /// <summary>The share of the picture's width from which, up to `LowRight`, no button lies below.</summary>
    public const float LowLeft = 0.145f;
    public const float LowRight = 0.795f;
    /// <summary>The share of the picture's height that the buttons below take.</summary>
    public const float Low = 0.145f;
    const float LowestFeet = 0.075f;                                      // of its height: feet there are seen
    const float OverButtons = 0.25f;                                      // of its height, with what hangs over those below
    const float UnderButtons = 0.78f;                                     // of its height, under the buttons above

    /// <summary>Whether the place is in the picture; so many metres `beside` it count too.</summary>
    public bool Shows(Vector3 place, float beside)
    {
        var off = See(place + new Vector3(0, BreastHeight, 0));
        return off.Z > 0 && MathF.Abs(off.X) < off.Z * HalfWidth + beside && MathF.Abs(off.Y) < off.Z * HalfHeight + AboveBody;
    }

    /// <summary>Whether somebody there, so wide to each side, is seen from head to foot, with no button on them.</summary>
    public bool Clear(Vector3 place, float half)
    {
        var off = See(place);
        if (off.Z <= 0) return false;
        var x = Share(off.X / (off.Z * HalfWidth));
        var y = Share(off.Y / (off.Z * HalfHeight));
        var side = half / (2 * off.Z * HalfWidth);
        if (y <= LowestFeet) return false;
        return y < Low ? x - side > LowLeft && x + side < LowRight : x - side > EdgeShare && x + side < 1 - EdgeShare;
    }

    public bool BetweenButtons(Vector3 place)
    {
        var off = See(place);
        return off.Z > 0 && Share(off.Y / (off.Z * HalfHeight)) is > OverButtons and < UnderButtons;
    }

    /// <summary>Whether a finger can work there, with so many metres of room to each side:
    /// over the lower buttons, and between what hangs over them.</summary>
    public bool InReach(Vector3 place, float half)
    {
        var off = See(place);
        if (off.Z <= 0 || Share(off.Y / (off.Z * HalfHeight)) is not (> Low and < UnderButtons and var y)) return false;
        var (x, side) = (Share(off.X / (off.Z * HalfWidth)), half / (2 * off.Z * HalfWidth));
        var (left, right) = y < OverButtons ? (LowLeft, LowRight) : (EdgeShare, 1 - EdgeShare);
        return x - side > left && x + side < right;
    }

    /// <summary>Metres from head to head as the picture shows them, across and in height: 0 is one right before the other.</summary>
    public Vector2 Apart(Vector3 one, Vector3 other)
    {
        Vector3 first = See(one + face), second = See(other + face);
        var nearer = MathF.Min(first.Z, second.Z);
        if (nearer <= 0) return new(float.MaxValue);
        return Vector2.Abs(new Vector2(first.X, first.Y) / first.Z - new Vector2(second.X, second.Y) / second.Z) * nearer;
    }

    /// <summary>Whether of two who stand there one covers the other's head, or seems to carry it on the own.
    /// `wider`: metres that belong to them beside their own bodies.</summary>
    public bool Mingles(Vector3 one, Vector3 other, float wider)
    {
        var apart = Apart(one, other);
        if (apart.Y < HeadHeight) return apart.X < HeadWidth + wider;
        return apart.Y < HatHeight && apart.X < HeadWidth / 2;
    }

    /// <summary>Whether somebody who stands nearer hides somebody who sits there.</summary>
    public bool Before(Vector3 one, Vector3 seat, float wider) => See(one).Z < See(seat).Z && Apart(one, seat).X < HeadWidth + wider;

    /// <summary>How many metres to both sides of the eye it shows at that depth of the room.</summary>
    public float Half(float z) => (z - Eye.Z) * HalfWidth;

    /// <summary>The picture from another place, and perhaps on another storey.</summary>
    public Picture From(float x, int floor)
    {
        var eyeHeight = Eye.Y - ShopFloors.Base(floor);
        return this with { Eye = new(x, eyeHeight is > LowestEye and < HighestEye ? Eye.Y : ShopFloors.Base(floor) + UsualEye, Eye.Z) };
    }

    Vector3 See(Vector3 point) => Vector3.Transform(point - Eye, Quaternion.Conjugate(Rotation));

    static float Share(float fromMiddle) => (fromMiddle + 1) / 2;
}
