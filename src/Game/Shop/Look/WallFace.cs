namespace Pennyway;

/// <summary>A wall to paint on: how far along, how high, how far out into the room.</summary>
public readonly record struct WallFace(Vector3 Origin, Vector3 Along, Vector3 Inward)
{
    public static WallFace Back(float z) => new(new(0, 0, z), Vector3.UnitX, -Vector3.UnitZ);
    public static WallFace LeftSide(float x) => new(new(x, 0, 0), Vector3.UnitZ, Vector3.UnitX);
    public static WallFace RightSide(float x) => new(new(x, 0, 0), Vector3.UnitZ, -Vector3.UnitX);

    /// <summary>The way a wall is lit where the sun doesn't stand as it does in the shop.</summary>
    public Vector3? Lit { get; init; }

    /// <summary>The way a flat piece is lit: the left wall faces away from the sun, and would be a dark hole in a bright room.</summary>
    public Vector3 Light => Lit ?? (Inward.X > 0 ? Vector3.Normalize(new(0.3f, 0, -1)) : Inward);

    public Vector3 At(float along, float height, float depth) => Origin + Along * along + new Vector3(0, height, 0) + Inward * depth;
}

/// <summary>Lays something on a wall: from here to there along it, between two heights.</summary>
public static class OnWall
{
    const float LeastSize = 0.001f;                                       // metres: thinner isn't built

    public static void Slab(this Geo geo, WallFace face, float from, float to, float low, float high,
        float near, float far, float bevel = 0)
    {
        if (to - from < LeastSize || high - low < LeastSize || far - near < 0.0001f) return;
        var size = Vector3.Abs(face.Along) * (to - from) + new Vector3(0, high - low, 0) + Vector3.Abs(face.Inward) * (far - near);
        geo.Box(face.At((from + to) / 2, (low + high) / 2, (near + far) / 2), size, bevel);
        if (face.Light != face.Inward) geo.Strip(face, from, to, low, high, far + 0.0004f);
    }

    public static void Strip(this Geo geo, WallFace face, float from, float to, float low, float high, float depth)
    {
        if (high - low < LeastSize || to - from < LeastSize) return;
        var light = face.Light;
        Vector3 leftFoot = face.At(from, low, depth), rightFoot = face.At(to, low, depth);
        Vector3 rightTop = face.At(to, high, depth), leftTop = face.At(from, high, depth);
        geo.Poly(face.Inward, [leftFoot, rightFoot, rightTop, leftTop], [light, light, light, light]);
    }
}
