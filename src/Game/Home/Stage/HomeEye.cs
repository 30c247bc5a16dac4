namespace Pennyway;

/// <summary>What the camera of the flat frames:
/// corners that must show around a middle, how steeply it looks down, and how far one may wander.</summary>
readonly record struct HomeSight(Vector3 Middle, float Pitch, Vector3[] Corners, Vector2 Reach, float Wide, float Nearest)
{
    const float RoomPitch = 22.5f;                                        // degrees: into a room, not down at a model of it
    const float PlanPitch = 50;                                           // degrees
    const float ClosestShare = 0.42f;                                     // share of the distance from which all is seen

    public static HomeSight Into(HomeRoom room, HomeRoom atFirst)
    {
        float halfWidth = room.Width / 2, halfDepth = room.Depth / 2, top = Math.Max(room.BackHeight, 1.7f);
        Vector3[] corners =
        [
            new(-halfWidth, 0, -halfDepth), new(halfWidth, 0, -halfDepth), new(-halfWidth, top, halfDepth), new(halfWidth, top, halfDepth),
        ];
        return new(new(0, 0.72f, 0), RoomPitch, corners, new(halfWidth, halfDepth), 0.86f,
            ClosestShare * Math.Min(1, atFirst.Depth / room.Depth));
    }

    /// <summary>The flat from above, between two corners of its ground.</summary>
    public static HomeSight FromAbove(Vector3 near, Vector3 far)
    {
        var half = (far - near) / 2;
        Vector3[] corners = [near, near with { X = far.X }, far with { Y = 1 }, new(near.X, 1, far.Z)];
        return new(near + half, PlanPitch, corners, new(half.X, half.Z), 0.78f, 0.45f);
    }
}

/// <summary>The camera of the flat: shows the whole floor between the bars of the display, and follows the fingers softly.</summary>
sealed class HomeEye
{
    const float Fov = 30;                                                 // degrees
    const float FarthestShare = 1.12f;                                    // times the distance from which all is seen
    const float PanSeconds = 0.06f;
    const float ZoomSeconds = 0.13f;
    const float FitSeconds = 0.16f;
    const float GlideSeconds = 0.6f;
    const float ThrowFade = 4.2f;                                         // a second
    const float StillSeconds = 0.09f;                                     // seconds after which a resting finger throws nothing

    static readonly float tan = MathF.Tan(Fov * MathF.PI / 360);

    readonly Vector3 place;
    HomeSight sight;
    Vector2 pan, panTo, panSpeed;                                         // metres
    Vector2 drift;                                                        // metres a second, of the finger that leads and after it let go
    float ledAt;
    bool thrown;
    Eased zoom;
    Eased away;                                                           // metres back: all shows that must
    Eased rise;                                                           // metres up: no bar of the display covers it
    float glide = 1;
    (Vector3 At, Quaternion Turn) from;                                   // where a glide began
    (int Width, int Height, float Low, float High) fitted;

    public HomeEye(Node stage)
    {
        place = stage.Position;
        Camera = new Node("Eye", stage).Add(new Camera { IsMain = true, Fov = Fov, Near = 2, Far = 140, Order = 2, Detail = 2 });
    }

    public Camera Camera { get; }

    /// <summary>The part of the picture that the display leaves free, from the bottom.</summary>
    public (float Low, float High) Band { get; set; } = (0.25f, 0.97f);

    public bool Gliding => glide < 1;

    /// <summary>Frames something else: at once and a little closer in every moment, or gliding there.</summary>
    public void Frame(in HomeSight next, bool gliding = false)
    {
        (sight, fitted) = (next, default);
        (pan, panTo, panSpeed) = (default, default, default);
        zoom.Be(1);
        if (!gliding) zoom.Now = 1.1f;
        Hold();
        from = (Camera.Node.Position, Camera.Node.Rotation);
        glide = gliding ? 0 : 1;
        Fit();
        away.Be(away.To);
        rise.Be(rise.To);
    }

    /// <summary>Moves the camera along with the ground, so that the picture stays.</summary>
    public void Shift(Vector3 by) => Camera.Node.Position += by;

    /// <summary>Looks at a spot of the floor, in metres from its middle.</summary>
    public void Focus(Vector2 at, float closeness)
    {
        zoom.To = Math.Clamp(closeness, sight.Nearest, FarthestShare);
        panTo = Within(at);
    }

    /// <summary>Moves the room aside as little as it takes to show a piece between the buttons.</summary>
    public void Reveal(Vector3 center, float half)
    {
        const float clearShare = 0.68f;                                   // of the picture's width
        var from = center - sight.Middle - new Vector3(0, 0, panTo.Y);
        var deep = away.To * zoom.To + Vector3.Transform(from, Quaternion.Conjugate(Maths.Euler(sight.Pitch, 0, 0))).Z;
        var reach = Math.Max(0, deep * tan * Screen.Width / Math.Max(Screen.Height, 1) * clearShare - half);
        panTo = Within(panTo with { X = Math.Clamp(panTo.X, center.X - reach, center.X + reach) });
    }

    /// <summary>Moves the room with a finger that moved so many pixels.</summary>
    public void Pan(Vector2 pixels)
    {
        float metres = away.Now * zoom.Now * 2 * tan / Math.Max(Screen.Height, 1);
        var by = new Vector2(pixels.X, pixels.Y / MathF.Sin(sight.Pitch * MathF.PI / 180)) * -metres;
        panTo = Within(panTo + by);
        if (by == default) return;
        drift = Vector2.Lerp(drift, by / Math.Max(Time.RealDelta, 0.001f), 0.45f);
        ledAt = Time.Real;
    }

    /// <summary>Lets the ground glide on if the finger let go while it moved.</summary>
    public void Throw() => thrown = Time.Real - ledAt < StillSeconds;

    /// <summary>Holds the ground still under a finger.</summary>
    public void Hold() => (drift, thrown) = (default, false);

    /// <summary>Brings the view closer or further by a factor. Whatever shows at the fixed point of the screen stays there.</summary>
    public void ZoomBy(float factor, Vector2? fixedPoint = null)
    {
        var was = zoom.To;
        zoom.To = Math.Clamp(zoom.To * factor, sight.Nearest, FarthestShare);
        if (fixedPoint is { } screen && At(screen) is { Along.Y: < -0.0001f } ray)
        {
            var spot = ray.From - ray.Along * (ray.From.Y / ray.Along.Y) - sight.Middle;
            panTo += (new Vector2(spot.X, spot.Z) - pan) * ((was - zoom.To) / zoom.Now);
        }
        panTo = Within(panTo);
    }

    public void Step(float seconds)
    {
        Fit();
        away.Step(FitSeconds, seconds);
        rise.Step(FitSeconds, seconds);
        if (thrown)
        {
            panTo = Within(panTo + drift * seconds);
            drift *= MathF.Exp(-ThrowFade * seconds);
        }
        zoom.Step(ZoomSeconds, seconds);
        pan.X = Maths.Damp(pan.X, panTo.X, ref panSpeed.X, PanSeconds, seconds);
        pan.Y = Maths.Damp(pan.Y, panTo.Y, ref panSpeed.Y, PanSeconds, seconds);
        var turn = Maths.Euler(sight.Pitch, 0, 0);
        var back = zoom.Now * new Vector3(0, rise.Now, -away.Now);
        var at = place + sight.Middle + new Vector3(pan.X, 0, pan.Y) + Vector3.Transform(back, turn);
        if (glide < 1)
        {
            glide = Math.Min(1, glide + seconds / GlideSeconds);
            var part = Maths.Smooth(glide);
            (at, turn) = (Vector3.Lerp(from.At, at, part), Quaternion.Slerp(from.Turn, turn, part));
        }
        (Camera.Node.Position, Camera.Node.Rotation) = (at, turn);
    }

    /// <summary>A ray from the finger, from the middle of the room's floor.</summary>
    public Ray At(Vector2 screen)
    {
        var ray = Camera.RayAt(screen);
        return ray with { From = ray.From - place };
    }

    // Closer up there is more to wander about.
    Vector2 Within(Vector2 at)
    {
        var free = Math.Clamp(1.06f - zoom.To, 0, 1);
        var most = sight.Reach * new Vector2(1.3f, 1.7f) * free;
        return Vector2.Clamp(at, -most, most);
    }

    void Fit()
    {
        var now = (Screen.Width, Screen.Height, Band.Low, Band.High);
        if (now == fitted) return;
        fitted = now;
        (away.To, rise.To) = Fitting(sight, Band);
    }

    // How far back and how far up the camera must go so that all corners show. Each pair of a high and a low corner asks for a distance.
    static (float Away, float Rise) Fitting(in HomeSight sight, (float Low, float High) band)
    {
        var turn = Quaternion.Conjugate(Maths.Euler(sight.Pitch, 0, 0));
        float low = (band.Low * 2 - 1) * tan, high = (band.High * 2 - 1) * tan;
        float side = tan * Screen.Width / Math.Max(Screen.Height, 1) * sight.Wide;
        float away = 2.5f;
        Span<Vector3> seen = stackalloc Vector3[sight.Corners.Length];
        for (int i = 0; i < seen.Length; i++)
        {
            seen[i] = Vector3.Transform(sight.Corners[i] - sight.Middle, turn);
            away = Math.Max(away, MathF.Abs(seen[i].X) / side - seen[i].Z);
        }
        foreach (var upper in seen)
            foreach (var lower in seen) away = Math.Max(away, (upper.Y - lower.Y - high * upper.Z + low * lower.Z) / (high - low));
        float least = float.MinValue, most = float.MaxValue;
        foreach (var corner in seen)
        {
            least = Math.Max(least, corner.Y - high * (corner.Z + away));
            most = Math.Min(most, corner.Y - low * (corner.Z + away));
        }
        return (away, (least + most) / 2);
    }
}
