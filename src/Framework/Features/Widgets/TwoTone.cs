/*
 * Tints a mesh's vertices by their height, multiplying the blend into the colour they already
 * have. Set stores both colours and asks the Graphic for a redraw; writing the fields directly
 * does not.
 */
namespace Tarn;

/// <summary>Colours what is drawn from one colour at the top to another at the bottom.</summary>
public sealed class TwoTone : Component, IMeshEffect
{
    public Color Top = Color.White, Bottom = Color.White;

    public void Set(Color top, Color bottom)
    {
        (Top, Bottom) = (top, bottom);
        Node.Get<Graphic>()?.Redraw();
    }

    public void Apply(UiMesh mesh)
    {
        var (low, high) = (float.MaxValue, float.MinValue);
        foreach (var vertex in mesh.Vertices) (low, high) = (Math.Min(low, vertex.At.Y), Math.Max(high, vertex.At.Y));
        // Leaves an empty mesh (high stays below low) and a flat one alone, which also avoids
        // dividing by zero below.
        if (high <= low) return;

        for (var i = 0; i < mesh.Vertices.Count; i++)
        {
            var vertex = mesh.Vertices[i];
            var tone = Color.Lerp(Bottom, Top, (vertex.At.Y - low) / (high - low));
            mesh.Vertices[i] = vertex with { Color = (Color32)(vertex.Color * tone) };
        }
    }
}
