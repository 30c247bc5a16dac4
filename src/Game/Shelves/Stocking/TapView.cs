/*
 * Converts between screen pixels and world rays. While the camera lives, both directions ask it
 * directly, so the answers follow it. Without one they use the stored eye, rotation, half-angle
 * tangents and pixel size, and ToScreen and Ray then undo each other.
 */
namespace Pennyway;

/// <summary>A camera's view at one moment, or one that nobody has taken yet: turns screen points into rays and back.</summary>
public readonly struct TapView
{
    const float NearestZ = 0.01f;

    readonly Camera? camera;
    readonly Vector3 eye;
    readonly Quaternion rotation;
    readonly float tanV, tanH;

    float Width { get; }
    public float Height { get; }

    public TapView(Camera? view)
    {
        camera = view.IfAlive;
        var seen = view.Alive;
        (eye, rotation) = seen ? (view!.Node.Position, view.Node.Rotation) : (default, Quaternion.Identity);
        tanV = seen ? HalfTan(view!.Fov) : 0.3f;
        // An aspect of 0.1 or less would squeeze the view to almost nothing, so the widescreen one
        // stands in.
        tanH = tanV * (seen && view!.Aspect > 0.1f ? view.Aspect : ShopCamera.Widescreen);
        (Width, Height) = seen ? (view!.PixelWidth, view.PixelHeight) : (Screen.Width, Screen.Height);
    }

    public TapView(Vector3 position, Quaternion turn, float fov, float aspect, float pixelsWide, float pixelsHigh)
    {
        (eye, rotation) = (position, turn);
        tanV = HalfTan(fov);
        tanH = Math.Max(aspect, 0.1f) * tanV;
        (Width, Height) = (Math.Max(1, pixelsWide), Math.Max(1, pixelsHigh));
    }

    /// <summary>Finds where a place is on the screen; false: not in front of the camera.</summary>
    public bool ToScreen(Vector3 world, out Vector2 screen)
    {
        if (camera.Alive)
        {
            var at = camera.ToScreen(world);
            screen = new(at.X, at.Y);
            return at.Z > NearestZ;
        }
        screen = default;
        var point = Vector3.Transform(world - eye, Quaternion.Conjugate(rotation));
        if (point.Z <= NearestZ) return false;
        // A point straight ahead gives 0.5, the middle; one with X equal to Z * tanH gives 1, the
        // right edge.
        screen = new(Width * (point.X / (point.Z * tanH) * 0.5f + 0.5f), Height * (point.Y / (point.Z * tanV) * 0.5f + 0.5f));
        return true;
    }

    public Ray Ray(Vector2 screen)
    {
        if (camera.Alive) return camera.RayAt(screen);
        // Maps 0..Width to -1..1 before widening by the tangent.
        var along = Vector3.Normalize(new(tanH * (2 * screen.X / Width - 1), tanV * (2 * screen.Y / Height - 1), 1));
        return new(eye, Vector3.Transform(along, rotation));
    }

    /// <summary>
    /// Dividing by 360 halves the angle and turns it into radians: 90 degrees give tan 45° = 1.
    /// </summary>
    static float HalfTan(float degrees) => MathF.Tan(degrees * MathF.PI / 360);
}
