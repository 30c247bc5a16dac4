namespace Engine;

/// <summary>Draws the graphic once more behind itself and its rim, moved aside, with the graphic's own alpha.</summary>
public class Shadow : Component, IMeshEffect
{
    static readonly List<int> corners = [];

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

    public virtual void Apply(UiMesh mesh) => Behind(mesh, 0, distance);

    /// <summary>Copies the graphic, without the shadows and rims it has, to a place among its triangles:
    /// what stands first is drawn first.</summary>
    private protected void Behind(UiMesh mesh, int place, Vector2 by)
    {
        var first = mesh.Vertices.Count;
        if (mesh.FaceVertices == 0 || mesh.FaceVertices > first) (mesh.FaceVertices, mesh.FaceCorner) = (first, 0);
        var shade = (Color32)color;
        for (var i = 0; i < mesh.FaceVertices; i++)
        {
            var front = mesh.Vertices[i];
            mesh.Vertices.Add(front with { At = front.At + by, Color = shade with { A = (byte)(shade.A * front.Color.A / 255) } });
        }

        corners.Clear();
        for (var i = mesh.FaceCorner; i < mesh.Triangles.Count; i++) corners.Add(mesh.Triangles[i] + first);
        mesh.Triangles.InsertRange(place, corners);
        mesh.FaceCorner += corners.Count;
    }

    internal override void OnAdded() => Redraw();

    internal override void OnRemoved() => Redraw();

    void Redraw()
    {
        if (Node is not RectNode rect) return;
        for (var face = rect.Face; face is not null; face = face.Beside) face.Redraw();
    }
}

/// <summary>A rim: the graphic four times right behind itself, moved to each corner.</summary>
public class Outline : Shadow
{
    public override void Apply(UiMesh mesh)
    {
        for (var i = 0; i < 4; i++) Behind(mesh, mesh.FaceCorner, Distance * new Vector2(i < 2 ? 1 : -1, i % 2 == 0 ? 1 : -1));
    }
}
