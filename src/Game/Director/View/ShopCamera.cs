namespace Pennyway;

/// <summary>Looks into the shop from the street side.
/// The free view slides along it, rises and comes closer; a close-up stands still before one thing.</summary>
[Order(Step = FrameOrder.Step.Camera, Late = FrameOrder.Late.Camera)]
public sealed partial class ShopCamera : Component
{
    const float LongestStep = 0.1f;                                       // seconds of real time: the view never leaps after a hitch

    // The free view, in metres and degrees; the scene may tune them
    public float Distance { get; init; } = 6.2f;                          // from the back wall
    public float Height { get; init; } = 2.3f;
    /// <summary>The height at which the free view aims on the back wall, in metres.</summary>
    public float LookHeight { get; init; } = 1.25f;
    /// <summary>The free view's field of view on a 16:9 screen, in degrees.</summary>
    public float Fov { get; init; } = 36;

    public const float ArmsLength = 0.1f;                                 // metres

    /// <summary>How many metres before the eye things begin to be drawn.</summary>
    public float NearPlane { get; set; } = ArmsLength;

    Camera? view;
    Pose shown;

    public Camera View
    {
        get => view.Alive ? view : view = Node.Get<Camera>()!;
        set => view = value;
    }

    protected override void OnCreated()
    {
        x = rawX = (MinX + MaxX) / 2;
        Apply();
        shown = Target();
    }

    protected override void Step()
    {
        var seconds = MathF.Min(Time.RealDelta, LongestStep);
        StepSlide(seconds);
        StepCloseUp(seconds);
        StepRise(seconds);
        StepFloor(seconds);
        blendTime = MathF.Min(blendTime + seconds, blendLength);
        if (!FloorMoving) restedFloor = Floor;
        Apply();
    }

    /// <summary>Looks once more: whoever steps after the camera may have moved what it looks at.</summary>
    protected override void LateStep() => Apply();

    /// <summary>Puts the view back to the camera's own place, whoever else has moved it.</summary>
    public void Apply()
    {
        if (!View.Alive) return;
        shown = blendTime < blendLength ? Blended(Target()) : Target();
        if (FloorMoving) shown = shown with { Position = PastBoards(shown) };
        (Node.Position, Node.Rotation, View.Fov, View.Cut, View.Spared) =
            (shown.Position, shown.Rotation, shown.Fov, Hidden, InCellar || Floor == 0 ? null : overTheRoad);
        (View.Near, View.Opening) = (NearPlane, Window);
    }

    Pose Target() => InFocus ? FocusTarget() : FreeTarget(x, FloorY);

    /// <summary>What the free view shows once it has come to rest, on the storey to which it is on the way.</summary>
    public Picture AtRest
    {
        get
        {
            var now = over;
            over.Now = OverlookAtRest;
            var (eye, rotation, fov) = FreeTarget(RestX, InCellar ? FloorY : ShopFloors.Base(Floor));
            over = now;
            return new(eye, rotation, HalfTan(fov), HalfTan(fov) * View.Aspect);
        }
    }

    Pose FreeTarget(float x, float floorY)
    {
        float far = Distance + MetresBack;
        float eye = floorY + Height + (CellarEyeHeight - Height) * CellarShare + EyeLift * WholeTilt;
        float aim = floorY + LookHeight + (CellarLook - LookHeight) * CellarShare - LookDrop * WholeTilt;
        Pose pose = new(new(x, eye, -far), Maths.Look(new(0, aim - eye, far), Vector3.UnitY), Widened(Fov));
        return pose with { Position = UnderCeilings(pose, floorY) };
    }

    float Widened(float fov) => FieldOfView(View.Aspect, fov);

    /// <summary>The lens for a screen's shape: one for 16:9, widened so that narrower screens see as much from side to side.</summary>
    public static float FieldOfView(float aspect, float fov) =>
        aspect is <= 0 or >= Widescreen ? fov : MathF.Atan(HalfTan(fov) * Widescreen / aspect) * 360 / MathF.PI;

    public const float Widescreen = 16 / 9f;

    static float HalfTan(float fov) => MathF.Tan(fov * MathF.PI / 360);

    // Half of what the free view sees of the back wall, from side to side.
    float HalfWidth => (Distance + MetresBack) * HalfTan(View.Fov) * MathF.Max(View.Aspect, 0.1f);
    float MetresPerPixel => (Distance + MetresBack) * 2 * HalfTan(View.Fov) / Math.Max(1, View.PixelHeight);

    /// <summary>The plain free view at a place, neither raised nor pulled back.</summary>
    public (Vector3 Eye, Quaternion Rotation, float Fov) RoamPose(float at, int floor) =>
        (new(at, ShopFloors.Base(floor) + Height, -Distance),
            Maths.Look(new(0, LookHeight - Height, Distance), Vector3.UnitY), Widened(Fov));

    /// <summary>Where the free view must stand to show a point at this share of the screen's width.</summary>
    public float RoamXShowing(Vector3 point, float viewX, int floor) => XShowing(point, viewX, RoamPose(0, floor));

    public float RoamXShowing(Vector3 point, float viewX) => XShowing(point, viewX, InCellar ? CellarPose : RoamPose(0, Floor));

    float XShowing(Vector3 point, float viewX, (Vector3 Eye, Quaternion Rotation, float Fov) pose)
    {
        var (eye, rotation, fov) = pose;
        float depth = MathF.Max(0.1f, Vector3.Dot(point - eye, Ahead(rotation)));
        return point.X - (viewX - 0.5f) * 2 * depth * HalfTan(fov) * View.Aspect;
    }

    static Vector3 Ahead(Quaternion rotation) => Vector3.Transform(Vector3.UnitZ, rotation);

    static float EaseOut(float t) => 1 - (1 - t) * (1 - t) * (1 - t);

    static float EaseInOut(float t)
    {
        if (t < 0.5f) return 4 * t * t * t;
        float left = 2 - 2 * t;
        return 1 - left * left * left / 2;
    }

    readonly record struct Pose(Vector3 Position, Quaternion Rotation, float Fov);
}
