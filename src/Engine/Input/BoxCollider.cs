namespace Engine;

public class BoxCollider : Component
{
    public Vector3 Center { get; set; } = default!;
    public Vector3 Size { get; set; } = default!;
    public bool Trigger { get; set; } = default!;
    public Bounds Bounds => throw new NotImplementedException();
    public Vector3 Closest(Vector3 to) => throw new NotImplementedException();
    public bool Hit(Ray ray, float reach, out RayHit hit) => throw new NotImplementedException();
}
