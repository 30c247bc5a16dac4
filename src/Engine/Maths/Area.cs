/*
 * Keeps a corner and a size, and computes the other points from them.
 */
namespace Engine;

/// <summary>A rectangle of four floats, y upwards.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public Vector2 Size => new(Width, Height);
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    /// <summary>
    /// Left and lower edges belong to it, right and upper ones do not.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.X < X + Width && point.Y >= Y && point.Y < Y + Height;
}
