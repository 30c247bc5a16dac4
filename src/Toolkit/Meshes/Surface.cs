namespace Pennyway;

/// What a face is painted with: a material, a tint and how many metres one repeat of its texture covers.
public sealed class Surface(Material? material, Color tint, float tile = 1)
{
    public Surface(Material? material, float tile = 1) : this(material, Color.White, tile) { }

    public Material? Material = material;
    public Color Tint = tint;
    public float Tile = tile;

    /// The material's texture is a sheet of pictures: only faces that are given one of them read it.
    public bool Sheet;
}
