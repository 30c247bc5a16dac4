namespace Engine;

/// <summary>A rectangle of a texture with a pivot and, for stretching, borders. `Pixels` counts from the bottom left.</summary>
public class Sprite : Thing
{
    readonly Lazy<Color32?>? middle;

    /// <summary>A part of a texture. `middle`: the one opaque colour between its borders, if there is only one;
    /// asked when a large area shows it.</summary>
    public Sprite(Texture texture, Area pixels, Vector2 pivot, float pixelsPerUnit = 100,
        Vector4 border = default, Lazy<Color32?>? middle = null)
    {
        (Texture, Pixels, Pivot) = (texture, pixels, pivot);
        (PixelsPerUnit, Border, this.middle) = (pixelsPerUnit, border, middle);
    }

    public Texture Texture { get; }
    public Area Pixels { get; }
    /// <summary>The point that lies on its node's place, 0 to 1 within the rectangle.</summary>
    public Vector2 Pivot { get; }
    /// <summary>Its width and height in units: pixels by pixels per unit.</summary>
    public Vector2 Size => new(Pixels.Width / PixelsPerUnit, Pixels.Height / PixelsPerUnit);
    public float PixelsPerUnit { get; }
    /// <summary>The scale at which its longer side measures that much.</summary>
    public float Fit(float size) => size / MathF.Max(MathF.Max(Size.X, Size.Y), 0.001f);
    /// <summary>The widths of its borders, which don't stretch: left, bottom, right, top in pixels.</summary>
    public Vector4 Border { get; }

    internal Color32? Middle => middle?.Value;

    /// <summary>The rectangle in texture coordinates.</summary>
    internal Area Uv => Texture.Part(Pixels);
}
