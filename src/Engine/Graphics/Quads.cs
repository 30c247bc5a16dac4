using System.Runtime.InteropServices;

namespace Engine;

[StructLayout(LayoutKind.Sequential)]
record struct QuadVertex(Vector3 At, Color32 Color, Vector2 Uv);

/// <summary>Sprites, letters, ribbons and specks of one view, in drawing order: four vertices each, already in the world.
/// Letters carry their place in the glyph atlas as `GlyphAtlas` says and fit between any pictures.</summary>
sealed class Quads
{
    internal QuadVertex[] Vertices = new QuadVertex[1024];
    internal int Count;

    readonly DrawList list;
    Texture? picture;
    Material? material;

    internal Quads(DrawList list) => this.list = list;

    internal void Clear() => (Count, picture, material) = (0, null, null);

    /// <summary>Sets what the next quads show; null for letters and plain colour.</summary>
    internal void Use(Texture? picture, Material[] materials)
    {
        this.picture = picture;
        material = materials.Length > 0 ? materials[0].IfAlive : null;
    }

    /// <summary>Adds a quad by its four corners, in their order round it.</summary>
    internal void Add(in QuadVertex a, in QuadVertex b, in QuadVertex c, in QuadVertex d)
    {
        if (Count + 4 > Vertices.Length) Array.Resize(ref Vertices, Vertices.Length * 2);
        (Vertices[Count], Vertices[Count + 1], Vertices[Count + 2], Vertices[Count + 3]) = (a, b, c, d);
        list.Quad(Count / 4, picture, material);
        Count += 4;
    }

    /// <summary>Adds an upright rectangle of a node's plane.</summary>
    internal void Add(in Matrix4x4 place, Vector2 low, Vector2 high, Vector2 uvLow, Vector2 uvHigh, Color32 color) => Add(
        new(Vector3.Transform(new Vector3(low, 0), place), color, uvLow),
        new(Vector3.Transform(new Vector3(low.X, high.Y, 0), place), color, new(uvLow.X, uvHigh.Y)),
        new(Vector3.Transform(new Vector3(high, 0), place), color, uvHigh),
        new(Vector3.Transform(new Vector3(high.X, low.Y, 0), place), color, new(uvHigh.X, uvLow.Y)));

    /// <summary>Adds a rectangle by its middle and two half sides.</summary>
    internal void Add(Vector3 at, Vector3 right, Vector3 up, Area uv, Color32 color) => Add(
        new(at - right - up, color, uv.Min), new(at - right + up, color, new(uv.Min.X, uv.Max.Y)),
        new(at + right + up, color, uv.Max), new(at + right - up, color, new(uv.Max.X, uv.Min.Y)));

    /// <summary>Adds a piece of ribbon in plain colour.</summary>
    internal void Add(Vector3 left, Vector3 right, Vector3 nextRight, Vector3 nextLeft, Color32 from, Color32 to) => Add(
        new(left, from, Mesh.Plain), new(right, from, Mesh.Plain), new(nextRight, to, Mesh.Plain), new(nextLeft, to, Mesh.Plain));

    /// <summary>Two colours multiplied, as a vertex keeps them.</summary>
    internal static Color32 Ink(Color a, Color b) => (Color32)new Color(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
