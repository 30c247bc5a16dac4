namespace Pennyway;

/// A wall to paint on: how far along, how high, how far out into the room.
public readonly record struct WallFace(Vector3 Origin, Vector3 Along, Vector3 Inward)
{
    public static WallFace Back(float z) => new(new(0, 0, z), Vector3.UnitX, -Vector3.UnitZ);
    public static WallFace LeftSide(float x) => new(new(x, 0, 0), Vector3.UnitZ, Vector3.UnitX);
    public static WallFace RightSide(float x) => new(new(x, 0, 0), Vector3.UnitZ, -Vector3.UnitX);

    /// The way a flat piece is lit: the left wall faces away from the sun, and would be a dark hole in a bright room.
    public Vector3 Light => Inward.X > 0 ? Vector3.Normalize(new(0.3f, 0, -1)) : Inward;

    public Vector3 At(float along, float high, float depth) => Origin + Along * along + new Vector3(0, high, 0) + Inward * depth;
}
