namespace Engine;

/// One corner of what a canvas draws: 20 bytes, given to the device as they are.
/// `Uv` says what it shows: a place in the batch's picture, a letter (see `GlyphAtlas`), or `Plain`, the colour alone.
public record struct UiVertex(Vector2 At, Color32 Color, Vector2 Uv)
{
    /// Below 0 there is no picture to look up.
    public static readonly Vector2 Plain = new(-1, -1);
}
