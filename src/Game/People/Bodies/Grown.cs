namespace Pennyway;

/// <summary>A grown-up's measures, in metres, as they stand in the shop.</summary>
static class Grown
{
    /// <summary>How large a body is in the shop, of the size that it was modelled in.</summary>
    public const float Scale = 0.8f;
    /// <summary>The middle of the face, over the feet.</summary>
    public const float FaceHeight = 0.99f;
    /// <summary>Half the width of a face, without hair.</summary>
    public const float HalfFace = 0.2f;
    /// <summary>Half the width of a head, with hair.</summary>
    public const float HalfHead = 0.25f;

    /// <summary>The middle of the face, from the feet.</summary>
    public static readonly Vector3 FaceAt = new(0, FaceHeight, 0);

    /// <summary>Where somebody's face is, however tall they are.</summary>
    public static Vector3 FaceOf(Node body) => body.Position + body.Scale.Y / Scale * FaceAt;
}
