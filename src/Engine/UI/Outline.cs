namespace Engine;

/// A rim: the graphic four times behind itself, moved to each corner.
public class Outline : Shadow
{
    public override void Apply(UiMesh mesh)
    {
        var (vertex, corner) = (0, 0);
        for (var i = 0; i < 4; i++)
        {
            var (vertices, corners) = (mesh.Vertices.Count, mesh.Triangles.Count);
            Behind(mesh, vertex, corner, Distance * new Vector2(i < 2 ? 1 : -1, i % 2 == 0 ? 1 : -1));
            (vertex, corner) = (vertices, corners);
        }
    }
}
