/*
 * Draws a dimming sheet with a round hole as a mesh of two rings, and catches touches outside the
 * hole. Center and Radius are in the rectangle's local units, and setting them asks for a redraw
 * only if the value really changes.
 */
namespace Tarn;

/// <summary>Dims the screen but for a round, soft-edged hole, through which alone touches pass.</summary>
public sealed class Spotlight : Graphic
{
    /// <summary>Canvas units over which the light's edge fades.</summary>
    public float Feather = 28;
    public int Segments = 72;

    Vector2 center;
    float radius = 150;

    public Vector2 Center
    {
        get => center;
        set
        {
            if (Vector2.DistanceSquared(center, value) < 1e-10f) return;
            center = value;
            Redraw();
        }
    }

    public float Radius
    {
        get => radius;
        set
        {
            value = Math.Max(0, value);
            if (Maths.Near(radius, value)) return;
            radius = value;
            Redraw();
        }
    }

    /// <summary>
    /// True means the touch is caught here. The soft edge lies beyond the radius and so catches
    /// too, as does a point that can't be mapped into the rectangle.
    /// </summary>
    public override bool Hit(Vector2 screen) =>
        !Rect.FromScreen(screen, out var local) || Vector2.DistanceSquared(local, center) > radius * radius;

    protected override void Draw(UiMesh mesh)
    {
        // Fewer than 12 segments would look angular, and zero would draw nothing.
        var count = Math.Max(12, Segments);
        var area = Rect.Area;
        var far = area.Size.Length() + center.Length() + radius + Feather;   // past every corner
        var (solid, clear) = ((Color32)Color, (Color32)Color.With(0));
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
            var along = new Vector2(cos, sin);
            // Three vertices in each direction: clear at the hole, solid where the feather ends,
            // solid far outside.
            mesh.Vertices.Add(new(center + along * radius, clear, UiVertex.Plain));
            mesh.Vertices.Add(new(center + along * (radius + Feather), solid, UiVertex.Plain));
            mesh.Vertices.Add(new(center + along * far, solid, UiVertex.Plain));
        }
        for (var i = 0; i < count; i++)
        {
            // The remainder closes the ring: with 72 segments the last has a = 213 and b = 0.
            var (a, b) = (3 * i, 3 * ((i + 1) % count));
            mesh.Triangles.AddRange([a, b, b + 1, a, b + 1, a + 1, a + 1, b + 1, b + 2, a + 1, b + 2, a + 2]);
        }
    }
}
