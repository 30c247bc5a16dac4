/*
 * Keeps a box as its centre and full size, not half extents.
 */
namespace Engine;

public readonly record struct Bounds(Vector3 Center, Vector3 Size)
{
    public static Bounds Between(Vector3 low, Vector3 high) => new((low + high) / 2, high - low);
}
