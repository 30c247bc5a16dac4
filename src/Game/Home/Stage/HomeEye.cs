namespace Pennyway;

/// The camera of the flat. It looks into a room so that the whole floor shows between the bars of the display, and follows the fingers softly.
sealed class HomeEye
{
    public const float Closest = 0.42f, Farthest = 1.12f;                 // share of the distance from which all is seen

    const float Fov = 30, Pitch = 22.5f;                                  // degrees: into the room, not down at a model of it
    const float PanSeconds = 0.06f, ZoomSeconds = 0.13f;
    const float SideShare = 0.86f;                                        // of the picture's width that the first row of cells takes

    static readonly float tan = MathF.Tan(Fov * MathF.PI / 360);

    readonly Vector3 place;
    Vector3 middle;                                                       // of the room's floor, raised a little
    Vector2 reach, pan, panTo, panSpeed;                                  // metres
    float away, rise, zoom, zoomTo, zoomSpeed, nearest = Closest;
    (int Width, int Height, float Low, float High) fitted;
    Vector3[] corners = [];

    public HomeEye(Node stage)
    {
        place = stage.Position;
        Camera = new Node("Eye", stage).Add(new Camera { IsMain = true, Fov = Fov, Near = 2, Far = 120, Order = 2 });
    }

    public Camera Camera { get; }

    /// The part of the picture that the display leaves free, from the bottom.
    public (float Low, float High) Band { get; set; } = (0.25f, 0.97f);

    public float Zoom => zoomTo;

    public void LookInto(HomeRoom room, HomeRoom atFirst)
    {
        float hw = room.Width / 2, hd = room.Depth / 2, top = Math.Max(room.Back, 1.7f) - 0.2f;
        corners = [new(-hw, 0, -hd), new(hw, 0, -hd), new(-hw, top, hd), new(hw, top, hd)];
        (middle, reach) = (new(0, 0.72f, 0), new(hw, hd));
        fitted = default;
        Fit();
        nearest = Closest * Math.Min(1, atFirst.Depth / room.Depth);
        (panTo, panSpeed, zoomTo, zoomSpeed) = (default, default, 1, 0);
        (pan, zoom) = (panTo, 1.1f);                                      // it comes in from a little farther away
    }

    /// Looks at a spot of the floor, in metres from its middle.
    public void Focus(Vector2 at, float closeness)
    {
        zoomTo = Math.Clamp(closeness, nearest, Farthest);
        panTo = Within(at);
    }

    /// Moves the room with a finger that moved so many pixels.
    public void Pan(Vector2 pixels)
    {
        float metres = away * zoom * 2 * tan / Math.Max(Screen.Height, 1);
        panTo = Within(panTo - new Vector2(pixels.X, pixels.Y / MathF.Sin(Pitch * MathF.PI / 180)) * metres);
    }

    public void ZoomBy(float factor)
    {
        zoomTo = Math.Clamp(zoomTo * factor, nearest, Farthest);
        panTo = Within(panTo);
    }

    public void Step(float seconds)
    {
        Fit();
        zoom = Maths.Damp(zoom, zoomTo, ref zoomSpeed, ZoomSeconds, seconds);
        pan = new(Maths.Damp(pan.X, panTo.X, ref panSpeed.X, PanSeconds, seconds), Maths.Damp(pan.Y, panTo.Y, ref panSpeed.Y, PanSeconds, seconds));
        var turn = Maths.Euler(Pitch, 0, 0);
        var at = place + middle + new Vector3(pan.X, 0, pan.Y) + Vector3.Transform(new(0, rise * zoom, -away * zoom), turn);
        (Camera.Node.Position, Camera.Node.Rotation) = (at, turn);
    }

    /// A ray from the finger into the room, from the middle of its floor.
    public Ray At(Vector2 screen)
    {
        var ray = Camera.RayAt(screen);
        return ray with { From = ray.From - place };
    }

    /// Closer up there is more to wander about.
    Vector2 Within(Vector2 at)
    {
        var free = Math.Clamp(1.06f - zoomTo, 0, 1);
        var most = reach * new Vector2(1.3f, 1.7f) * free;
        return Vector2.Clamp(at, -most, most);
    }

    void Fit()
    {
        var now = (Screen.Width, Screen.Height, Band.Low, Band.High);
        if (now == fitted) return;
        fitted = now;
        (away, rise) = Frame(corners, middle, Pitch, SideShare, Band);
    }

    /// How far back and how far up a camera must go from a point so that all corners show. Each pair of a high and a low corner asks for a distance.
    public static (float Away, float Rise) Frame(ReadOnlySpan<Vector3> corners, Vector3 at, float pitch, float wide, (float Low, float High) band)
    {
        var turn = Quaternion.Conjugate(Maths.Euler(pitch, 0, 0));
        float low = (band.Low * 2 - 1) * tan, high = (band.High * 2 - 1) * tan, side = tan * Screen.Width / Math.Max(Screen.Height, 1) * wide, away = 2.5f;
        Span<Vector3> seen = stackalloc Vector3[corners.Length];
        for (int i = 0; i < seen.Length; i++)
        {
            seen[i] = Vector3.Transform(corners[i] - at, turn);
            away = Math.Max(away, MathF.Abs(seen[i].X) / side - seen[i].Z);
        }
        foreach (var upper in seen)
            foreach (var lower in seen) away = Math.Max(away, (upper.Y - lower.Y - high * upper.Z + low * lower.Z) / (high - low));
        float from = float.MinValue, to = float.MaxValue;
        foreach (var corner in seen) (from, to) = (Math.Max(from, corner.Y - high * (corner.Z + away)), Math.Min(to, corner.Y - low * (corner.Z + away)));
        return (away, (from + to) / 2);
    }
}
