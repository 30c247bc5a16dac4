namespace Engine;

/// A rectangle of a texture with a pivot and, for stretching, borders. `Pixels` counts from the bottom left.
public class Sprite : Thing
{
    readonly Lazy<Color32?>? middle;

    /// `middle`: the one opaque colour between its borders, if there is only one; asked when a large area shows it.
    public Sprite(Texture texture, Area pixels, Vector2 pivot, float pixelsPerUnit = 100,
        Vector4 border = default, Lazy<Color32?>? middle = null)
    {
        (Texture, Pixels, Pivot) = (texture, pixels, pivot);
        (PixelsPerUnit, Border, this.middle) = (pixelsPerUnit, border, middle);
    }

    public Texture Texture { get; }
    public Area Pixels { get; }
    /// 0 to 1 within the rectangle.
    public Vector2 Pivot { get; }
    /// In units: pixels by pixels per unit.
    public Vector2 Size => new(Pixels.Width / PixelsPerUnit, Pixels.Height / PixelsPerUnit);
    public float PixelsPerUnit { get; }
    /// The scale at which its longer side measures that much.
    public float Fit(float size) => size / MathF.Max(MathF.Max(Size.X, Size.Y), 0.001f);
    /// Left, bottom, right, top in pixels.
    public Vector4 Border { get; }

    internal Color32? Middle => middle?.Value;

    /// The rectangle in texture coordinates.
    internal Area Uv => Texture.Part(Pixels);
}
