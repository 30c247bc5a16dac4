namespace Engine;

/// <summary>One corner of what a canvas draws: 20 bytes, given to the device as they are.
/// `Uv` says what it shows: a place in the batch's picture, a letter (see `GlyphAtlas`), or `Plain`, the colour alone.</summary>
public record struct UiVertex(Vector2 At, Color32 Color, Vector2 Uv)
{
    /// <summary>Says that a corner has plain colour: below 0 there is no picture to look up.</summary>
    public static readonly Vector2 Plain = new(-1, -1);
}

/// <summary>Changes a graphic's triangles before they are drawn.</summary>
public interface IMeshEffect
{
    void Apply(UiMesh mesh);
}

/// <summary>The triangles of one graphic, in its rectangle's own units.</summary>
public class UiMesh
{
    public List<UiVertex> Vertices { get; set; } = [];
    public List<int> Triangles { get; set; } = [];

    // The graphic itself, without its shadows and rims: its vertices come first, its triangles last.
    internal int FaceVertices, FaceCorner;

    internal void Clear()
    {
        FaceVertices = FaceCorner = 0;
        Vertices.Clear();
        Triangles.Clear();
    }

    internal void Quad(Vector2 low, Vector2 high, Color32 color, Vector2 uvLow, Vector2 uvHigh)
    {
        var first = Vertices.Count;
        Vertices.Add(new(low, color, uvLow));
        Vertices.Add(new(new(low.X, high.Y), color, new(uvLow.X, uvHigh.Y)));
        Vertices.Add(new(high, color, uvHigh));
        Vertices.Add(new(new(high.X, low.Y), color, new(uvHigh.X, uvLow.Y)));
        Triangle(first, first + 1, first + 2);
        Triangle(first + 2, first + 3, first);
    }

    /// <summary>Adds a turned rectangle by its middle and half its sides.</summary>
    public void Quad(Vector2 middle, Vector2 right, Vector2 up, Color32 color, Area uv)
    {
        var first = Vertices.Count;
        Vertices.Add(new(middle - right - up, color, uv.Min));
        Vertices.Add(new(middle - right + up, color, new(uv.X, uv.Max.Y)));
        Vertices.Add(new(middle + right + up, color, uv.Max));
        Vertices.Add(new(middle + right - up, color, new(uv.Max.X, uv.Y)));
        Triangle(first, first + 1, first + 2);
        Triangle(first + 2, first + 3, first);
    }

    public void Triangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }
}
