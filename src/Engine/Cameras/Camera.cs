namespace Engine;

/// <summary>Looks along its node's forward. Projection also works while it is off and right after a move.</summary>
public class Camera : Component
{
    /// <summary>All running cameras, in the order they were switched on.</summary>
    internal static readonly List<Camera> All = [];

    float aspect;

    public bool IsMain { get; set; }
    public int Order { get; set; }
    /// <summary>How much it sees from the lower to the upper edge, in degrees.</summary>
    public float Fov { get; set; } = 60;
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 240;
    /// <summary>Half the height of the view in metres, for a camera without perspective; 0: it has one.</summary>
    public float HalfHeight { get; set; }
    /// <summary>The view's width by its height; follows the picture until it is set. 0 lets it follow again.</summary>
    public float Aspect { get => aspect > 0 ? aspect : PixelWidth / (float)PixelHeight; set => aspect = value; }
    public Color Clear { get; set; } = Color.Hex("#DDEFFA");
    public RenderTexture? Target { get; set; }
    /// <summary>How many times nearer all counts as it is when its finer or coarser mesh is chosen.</summary>
    public float Detail { get; set; } = 1;
    /// <summary>What lies wholly behind this plane isn't drawn either.</summary>
    public Plane? Cut { get; set; }
    /// <summary>What reaches before this plane is drawn all the same, though it lies behind `Cut`.</summary>
    public Plane? Spared { get; set; }
    /// <summary>The only place where the wall before the camera can be looked through.</summary>
    public Opening? Opening { get; set; }
    /// <summary>Whether something lies over all of its picture, so none is drawn; the device gets ready for what comes next.</summary>
    public bool Covered { get; set; }

    public static Action<Camera>? Before { get; set; }
    public static Action<Camera>? After { get; set; }

    public static Camera? Main
    {
        get
        {
            foreach (var camera in All) if (camera.IsMain) return camera;
            return null;
        }
    }

    public int PixelWidth => Target.Alive ? Target.Width : Screen.Width;
    public int PixelHeight => Target.Alive ? Target.Height : Screen.Height;

    /// <summary>Where a place of the world is on the screen: pixels from the bottom left;
    /// z is the depth along forward, negative behind.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var view = ToView(world);
        return new(view.X * PixelWidth, view.Y * PixelHeight, view.Z);
    }

    /// <summary>Where a place of the world is on the screen, in pixels from the bottom left; null behind the eye.</summary>
    public Vector2? OnScreen(Vector3 world) => ToScreen(world) is { Z: > 0 } at ? new(at.X, at.Y) : null;

    /// <summary>Where a place of the world is in the picture, 0 to 1 from the bottom left; z as in `ToScreen`.</summary>
    public Vector3 ToView(Vector3 world)
    {
        var local = Vector3.Transform(world, View);
        var clip = Vector4.Transform(new Vector4(local, 1), Projection);
        float depth = MathF.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        if (HalfHeight > 0) depth = 1;
        return new(clip.X / depth * 0.5f + 0.5f, clip.Y / depth * 0.5f + 0.5f, local.Z);
    }

    public Ray RayAt(Vector2 screen) => RayThrough(new(screen.X / PixelWidth, screen.Y / PixelHeight));

    /// <summary>The ray through a point of the picture, from the near plane on.</summary>
    public Ray RayThrough(Vector2 view)
    {
        float up = HalfHeight > 0 ? HalfHeight : MathF.Tan(Fov * MathF.PI / 360);
        var side = new Vector3((view.X * 2 - 1) * up * Aspect, (view.Y * 2 - 1) * up, 0);
        var (rotation, position) = (Node.Rotation, Node.Position);
        if (HalfHeight > 0)
            return new(position + Vector3.Transform(side with { Z = Near }, rotation), Vector3.Transform(Vector3.UnitZ, rotation));

        var along = side with { Z = 1 };
        return new(position + Vector3.Transform(along * Near, rotation), Vector3.Normalize(Vector3.Transform(along, rotation)));
    }

    /// <summary>Writes the six sides of what it sees: left, right, bottom, top, near, far; normals point inwards.</summary>
    public void Planes(Span<Plane> six) => Planes(View * Projection, six);

    internal static void Planes(in Matrix4x4 m, Span<Plane> six)
    {
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42);
        Vector4 z = new(m.M13, m.M23, m.M33, m.M43), w = new(m.M14, m.M24, m.M34, m.M44);
        six[0] = Unit(w + x);
        six[1] = Unit(w - x);
        six[2] = Unit(w + y);
        six[3] = Unit(w - y);
        six[4] = Unit(z);
        six[5] = Unit(w - z);
    }

    static Plane Unit(Vector4 plane) => new(plane / MathF.Max(new Vector3(plane.X, plane.Y, plane.Z).Length(), 1e-12f));

    /// <summary>Draws at once, with the light as it stands.</summary>
    public void Render() => DrawPhase.Draw(this);

    /// <summary>Draws at once, where processors draw in place of the screen's next picture: together they would take too long.</summary>
    public void Shoot()
    {
        Render();
        DrawPhase.Leave();
    }

    /// <summary>Copies what it has just drawn on the screen, without the interface:
    /// as much of the middle as has the film's shape. For `After`.</summary>
    public void CopyTo(RenderTexture film) => DrawPhase.Copy(this, film);

    /// <summary>Takes over lens, place and colours of another camera; neither its target nor its order.</summary>
    public void CopyFrom(Camera other)
    {
        (Fov, Near, Far, HalfHeight, aspect, Clear) = (other.Fov, other.Near, other.Far, other.HalfHeight, other.aspect, other.Clear);
        (Node.Position, Node.Rotation) = (other.Node.Position, other.Node.Rotation);
    }

    /// <summary>The matrix from the world to the camera; the node's scale doesn't count.</summary>
    internal Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-Node.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation));

    /// <summary>The lens's matrix, with depths from 0 to 1; a device that wants another range turns it itself.</summary>
    internal Matrix4x4 Projection
    {
        get
        {
            if (HalfHeight > 0) return Matrix4x4.CreateOrthographicLeftHanded(HalfHeight * 2 * Aspect, HalfHeight * 2, Near, Far);
            float angle = Math.Clamp(Fov, 0.1f, 179) * MathF.PI / 180;
            float near = MathF.Max(Near, 0.001f), far = MathF.Max(Far, Near + 0.01f);
            return Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(angle, Aspect, near, far);
        }
    }

    internal override void OnAdded() => All.Add(this);
    internal override void OnRemoved() => All.Remove(this);
}
