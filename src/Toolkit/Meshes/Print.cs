namespace Pennyway;

/// A picture on a sheet, ready to be printed on a face: the sheet's surface and the picture's place on it (v runs up).
public readonly record struct Print(Surface Surface, Area Uv)
{
    /// Texture coordinates of a point of the picture: 0, 0 is its lower left corner.
    public Vector2 At(float x, float y) => new(Uv.X + Uv.Width * x, Uv.Y + Uv.Height * y);
}
