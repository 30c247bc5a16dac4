namespace Engine;

public class Camera : Component
{
    public bool IsMain { get; set; } = default!;
    public int Order { get; set; } = default!;
    public float Fov { get; set; } = default!;
    public float Near { get; set; } = default!;
    public float Far { get; set; } = default!;
    public float HalfHeight { get; set; } = default!;
    public float Aspect { get; set; } = default!;
    public Color Clear { get; set; } = default!;
    public RenderTexture? Target { get; set; } = default!;
    public Vector3 ToScreen(Vector3 world) => throw new NotImplementedException();
    public Vector3 ToView(Vector3 world) => throw new NotImplementedException();
    public Ray RayAt(Vector2 screen) => throw new NotImplementedException();
    public Ray RayThrough(Vector2 view) => throw new NotImplementedException();
    public void Planes(Span<Plane> six) => throw new NotImplementedException();
    public void Render() => throw new NotImplementedException();
    public void CopyFrom(Camera other) => throw new NotImplementedException();
    public int PixelWidth => throw new NotImplementedException();
    public int PixelHeight => throw new NotImplementedException();
    public static Camera? Main => throw new NotImplementedException();
    public static Action<Camera>? Before { get; set; } = default!;
    public static Action<Camera>? After { get; set; } = default!;
}
