namespace Pennyway;

/// <summary>What a face is painted with: a material, a tint and how many metres one repeat of its texture covers.</summary>
public sealed class Surface(Material? material, Color tint, float tile = 1)
{
    public Surface(Material? material, float tile = 1) : this(material, Color.White, tile) { }

    public Material? Material = material;
    public Color Tint = tint;
    public float Tile = tile;

    /// <summary>The material's texture is a sheet of pictures: only faces that are given one of them read it.</summary>
    public bool Sheet;
}

/// <summary>A picture on a sheet, ready to be printed on a face: the sheet's surface and the picture's place on it (v runs up).</summary>
public readonly record struct Print(Surface Surface, Area Uv)
{
    /// <summary>Texture coordinates of a point of the picture: 0, 0 is its lower left corner.</summary>
    public Vector2 At(float x, float y) => new(Uv.X + Uv.Width * x, Uv.Y + Uv.Height * y);
}
