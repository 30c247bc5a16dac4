namespace Engine;

/// All letters of all fonts as one picture of distances, so that every text of a canvas shares one batch.
///
/// The field: 64 pixels an em, one byte a pixel, row 0 at the bottom. 0.5 lies on the letter's edge,
/// 1 is 8 pixels inside it, 0 is 8 pixels outside. The device keeps it as a single-channel, clamped,
/// bilinear texture without mipmaps: call Paint() before a frame's first draw and upload the rows it names.
///
/// How a letter travels: an ordinary quad of four UiVertex, whose Uv carries two whole numbers on top of
/// the place in the atlas.
///     Uv.X = 64 + swell + u      swell 0 to 63: how far the edge moves outwards, in 1/128 of the field
///     Uv.Y = blur + v            blur 0 to 31: how soft the edge is, in 1/64 of the field
/// The Uv.X of pictures stays below 64, so a shader that holds both textures draws pictures and texts in
/// one batch. Outline and drop shadow are quads of their own below the faces, with more swell and another
/// colour; nothing about a style lives in a uniform.
///
///     vec2 code = floor(uv);
///     float field = texture(letters, uv - code).r;
///     vec2 texels = fwidth(uv) * 2048.0;                                  // atlas pixels under one screen pixel
///     float soft = max(max(texels.x, texels.y) / 16.0, code.y / 64.0);
///     float alpha = clamp((field - 0.5 + (code.x - 64.0) / 128.0) / soft + 0.5, 0.0, 1.0);
sealed class GlyphAtlas : Texture
{
    public const int Side = 2048, Em = 64, Spread = 8, Mark = 64;

    public static readonly GlyphAtlas Shared = new();

    GlyphAtlas() : base(Side, Side) { }

    /// The field itself, Side × Side bytes.
    public readonly byte[] Field = new byte[Side * Side];

    /// Draws the letters that were asked for since the last call; false when the picture is unchanged.
    public bool Paint(out int firstRow, out int rows)
    {
        firstRow = rows = 0;
        return false;
    }
}
