namespace Pennyway;

/// <summary>Where a posted cashier steps to while the player works there.</summary>
public sealed class ClerkAside(Checkout till)
{
    const float KeepSeconds = 2;

    static readonly float[] aspects = [21 / 9f, 4 / 3f];
    static readonly Vector3 headHalf = new(Grown.HalfHead), bodyAt = new(0, 0.65f, 0), bodyHalf = new(0.25f, 0.65f, 0.25f);

    // Beyond which end of the counter, how far beyond it, and how far behind its edge.
    static readonly (bool BagEnd, float Along, float Back)[] spots =
        [(true, 0.4f, 0.5f), (true, 1.1f, 0.6f), (true, 0.6f, 1.2f), (false, 1, 0.6f), (false, 1, 1), (false, 0.6f, 1.2f), (true, 1.1f, 1)];

    readonly List<(Vector3 Position, Quaternion Rotation, float Fov)> poses = [];
    Vector3 spot;
    Matrix4x4 frame;
    float until = -1;

    /// <summary>Where the cashier stands while the player works here: kept for a moment, and until the till moves.</summary>
    public Vector3 Spot
    {
        get
        {
            if (until >= 0 && Time.Now < until && till.Node.ToWorld == frame) return spot;
            (spot, frame, until) = (Pick(), till.Node.ToWorld, Time.Now + KeepSeconds);
            return spot;
        }
    }

    // Out of everybody's way first, then with the head out of every view, then with the body.
    Vector3 Pick()
    {
        till.Eye.List(poses);
        var (center, half) = till.Counter.Box;
        var (best, least) = (default(Vector3), int.MaxValue);
        foreach (var (bagEnd, along, back) in spots)
        {
            var end = bagEnd ? till.Counter.Side : -till.Counter.Side;
            var behind = center.Z - (half.Z + back) * till.Counter.ShopperSide;
            var at = till.Counter.OnFloor(new(center.X + (half.X + along) * end, 0, behind));
            var inTheWay = till.Shop?.TillView.AsideCost(till, at) ?? 0;
            var score = inTheWay * 10000 + Seen(at + Grown.FaceAt, headHalf) * 100 + Seen(at + bodyAt, bodyHalf);
            if (score < least) (best, least) = (at, score);
        }
        return best;
    }

    // In how many views a box can be seen, over all poses and screens.
    int Seen(Vector3 center, Vector3 half)
    {
        var count = 0;
        foreach (var (position, rotation, fov) in poses)
            foreach (var aspect in aspects)
                if (InLens(position, rotation, fov, aspect, center, half)) count++;
        return count;
    }

    // Whether a box reaches into what a camera there sees.
    static bool InLens(Vector3 eye, Quaternion rotation, float fov, float aspect, Vector3 center, Vector3 half)
    {
        const float near = 0.05f;                                         // metres
        const float far = 60;                                             // metres
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        var up = Vector3.Transform(Vector3.UnitY, rotation);
        var ahead = Vector3.Transform(Vector3.UnitZ, rotation);
        var heightTangent = MathF.Tan(ShopCamera.FieldOfView(aspect, fov) * MathF.PI / 360);
        var widthTangent = heightTangent * aspect;
        var from = center - eye;
        return Inside(ahead, -near) && Inside(-ahead, far)
            && Inside(ahead * widthTangent + right, 0) && Inside(ahead * widthTangent - right, 0)
            && Inside(ahead * heightTangent + up, 0) && Inside(ahead * heightTangent - up, 0);

        bool Inside(Vector3 normal, float offset) => Vector3.Dot(from, normal) + Vector3.Dot(Vector3.Abs(normal), half) + offset >= 0;
    }
}
