namespace Engine;

/// Draws the graphic once more behind itself, moved aside, with the graphic's own alpha.
public class Shadow : Component, IMeshEffect
{
    Color color = new(0, 0, 0, 0.5f);
    Vector2 distance = new(1, -1);

    public Color Color
    {
        get => color;
        set { color = value; Redraw(); }
    }

    public Vector2 Distance
    {
        get => distance;
        set { distance = value; Redraw(); }
    }

    public virtual void Apply(UiMesh mesh) => Behind(mesh, 0, 0, distance);

    /// What stands first is drawn first: the mesh from these places on becomes the shadow, copies at its end the graphic.
    private protected void Behind(UiMesh mesh, int vertex, int corner, Vector2 by)
    {
        var shade = (Color32)color;
        var (vertices, corners) = (mesh.Vertices.Count, mesh.Triangles.Count);
        for (var i = vertex; i < vertices; i++)
        {
            var front = mesh.Vertices[i];
            mesh.Vertices.Add(front);
            mesh.Vertices[i] = front with { At = front.At + by, Color = shade with { A = (byte)(shade.A * front.Color.A / 255) } };
        }
        for (var i = corner; i < corners; i++) mesh.Triangles.Add(mesh.Triangles[i] + vertices - vertex);
    }

    internal override void Joined() => Redraw();

    internal override void Left() => Redraw();

    void Redraw()
    {
        if (Node is not RectNode rect) return;
        for (var face = rect.Face; face is not null; face = face.Beside) face.Redraw();
    }
}
