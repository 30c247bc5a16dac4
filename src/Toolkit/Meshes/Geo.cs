namespace Pennyway;

/// <summary>What every prop is modelled with: set `Paint`, add shapes in world coordinates, then `Bake`.</summary>
public sealed partial class Geo : MeshBuilder
{
    /// <summary>Box bevels smaller than this are left out.</summary>
    public float BevelFloor;

    /// <summary>Upper bound on how finely spheres are split.</summary>
    public int SphereDetail = 8;

    /// <summary>Whether it builds the coarse twin of a model that stands far away: fewer sides, no bevels.</summary>
    public bool Coarse;

    /// <summary>Whether turned shapes look smooth where their outline bends gently, not only around.</summary>
    public bool Smoothed;

    /// <summary>The side towards which balls bulge that become shells in a coarse twin: where the thing is seen from.</summary>
    public Vector3 SeenFrom;

    /// <summary>Steady jitter from 0 to 1 for a place.</summary>
    public static float Hash(float x, float y)
    {
        float value = MathF.Sin(x * 127.1f + y * 311.7f) * 43758.547f;
        return value - MathF.Floor(value);
    }
}
