namespace Engine;

public class UiMesh
{
    public List<UiVertex> Vertices { get; set; } = default!;
    public List<int> Triangles { get; set; } = default!;
}
