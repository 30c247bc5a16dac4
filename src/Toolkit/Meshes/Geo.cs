namespace Pennyway;

/// What every prop is modelled with: set `Paint`, add shapes in world coordinates, then `Bake`.
public sealed partial class Geo : MeshBuilder
{
    /// Box bevels smaller than this are left out.
    public float BevelFloor;

    /// Upper bound on how finely spheres are split.
    public int SphereDetail = 8;

    /// Builds the coarse twin of a model that stands far away: fewer sides, no bevels.
    public bool Coarse;

    /// Turned shapes look smooth where their outline bends gently, not only around.
    public bool Smoothed;

    /// In a coarse twin, balls become shells that bulge towards this side: where the thing is seen from.
    public Vector3 SeenFrom;

    /// Steady jitter from 0 to 1 for a place.
    public static float Hash(float x, float y)
    {
        float value = MathF.Sin(x * 127.1f + y * 311.7f) * 43758.547f;
        return value - MathF.Floor(value);
    }
}
