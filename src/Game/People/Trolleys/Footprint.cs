namespace Pennyway;

/// <summary>The ground under a trolley: a box round its middle that looks ahead.</summary>
public readonly record struct Footprint(Vector3 Middle, Vector3 Ahead)
{
    /// <summary>Half of a trolley's length, in metres.</summary>
    public const float HalfLength = 0.31f;
    /// <summary>Half of a trolley's width, in metres.</summary>
    public const float HalfWidth = 0.23f;

    Vector3 Right => new(Ahead.Z, 0, -Ahead.X);

    /// <summary>Metres from its edge to a point on the floor; inside, less than 0.</summary>
    public float Gap(Vector3 point)
    {
        var off = Crowd.Flat(point - Middle);
        float along = MathF.Abs(Vector3.Dot(off, Ahead)) - HalfLength, across = MathF.Abs(Vector3.Dot(off, Right)) - HalfWidth;
        return along <= 0 && across <= 0 ? MathF.Max(along, across) : new Vector2(MathF.Max(along, 0), MathF.Max(across, 0)).Length();
    }

    /// <summary>The shortest way out for a point that is nearer than this to its edge; null: it is far enough.</summary>
    public Vector3? WayOut(Vector3 point, float air)
    {
        var off = Crowd.Flat(point - Middle);
        float along = Vector3.Dot(off, Ahead), across = Vector3.Dot(off, Right);
        float inLength = HalfLength + air - MathF.Abs(along), inWidth = HalfWidth + air - MathF.Abs(across);
        if (inLength <= 0 || inWidth <= 0) return null;
        return inWidth < inLength ? Right * (across < 0 ? -inWidth : inWidth) : Ahead * (along < 0 ? -inLength : inLength);
    }
}
