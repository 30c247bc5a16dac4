/*
 * Shades a graphic's mesh by multiplying each vertex colour by a factor that runs from Bottom at
 * the lowest vertex to Top at the highest; UIKit.Gradient sets both ends and asks for the redraw.
 */
namespace Pennyway;

/// <summary>Colours a graphic from bottom to top; channels above 1 brighten.</summary>
public sealed class UIGradient : Component, IMeshEffect
{
    public Color Top = new(1.14f, 1.14f, 1.14f);
    public Color Bottom = new(0.9f, 0.9f, 0.9f);

    public void Apply(UiMesh mesh)
    {
        var vertices = mesh.Vertices;
        if (!Running || vertices.Count == 0) return;

        float low = float.MaxValue, high = float.MinValue;
        foreach (var vertex in vertices) (low, high) = (MathF.Min(low, vertex.At.Y), MathF.Max(high, vertex.At.Y));
        // The floor prevents a division by zero when the vertices share one height; t is then 0
        // and they take Bottom.
        float range = MathF.Max(high - low, 0.001f);
        for (int i = 0; i < vertices.Count; i++)
        {
            var vertex = vertices[i];
            float t = Math.Clamp((vertex.At.Y - low) / range, 0, 1);
            Color color = vertex.Color;
            // With the defaults, a channel of 0.8 halfway up becomes 0.8 * 1.02 = 0.816.
            vertex.Color = (Color32)new Color(
                color.R * Mix(Bottom.R, Top.R, t),
                color.G * Mix(Bottom.G, Top.G, t),
                color.B * Mix(Bottom.B, Top.B, t),
                color.A * Mix(Bottom.A, Top.A, t));
            vertices[i] = vertex;
        }
    }

    static float Mix(float from, float to, float t) => from + (to - from) * t;
}
