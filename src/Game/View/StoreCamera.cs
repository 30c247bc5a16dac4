namespace Pennyway;

/// Looks into the shop from the street side and slides along it.
[Order(Step = -200, Late = -300)]
public sealed partial class StoreCamera : Component
{
    const float Distance = 6.2f, EyeHeight = 2.3f, LookHeight = 1.25f;    // metres
    const float SlideSmooth = 0.22f, LongestStep = 0.1f, Arrived = 0.02f; // seconds, seconds, metres

    float x, to, speed;

    public Camera View { get; set; } = null!;
    public float MinX { get; set; } = -1;
    public float MaxX { get; set; } = 6;
    public int Floor { get; private set; }
    public float X => x;
    public bool Busy => MathF.Abs(to - x) > Arrived;
    public bool FloorMoving { get; private set; }
    public bool Raised { get; private set; }                              // looks down on the shop
    public bool Dragging { get; private set; }
    public bool Focused { get; private set; }                             // on one unit or till

    /// Metres that the free view steps back.
    public float PullBack { get; set { field = value; Place(); } }
    /// The storey cannot change.
    public bool FloorLocked { get; set; }

    public Func<int, bool>? FloorAllowed { get; set; }
    public Action<int>? FloorChanged { get; set; }

    public void Roam(float at, bool instant = false)
    {
        Unfocus();
        to = Math.Clamp(at, MinX, MaxX);
        if (instant) (x, speed) = (to, 0);
        Place();
    }

    public void GoToFloor(int floor)
    {
        if (floor == Floor || FloorLocked || FloorAllowed?.Invoke(floor) == false) return;
        Floor = floor;
        Place();
        FloorChanged?.Invoke(floor);
    }

    /// Where the free view must stand to show a point at this share of the screen's width.
    public float RoamXShowing(Vector3 point, float viewX)
    {
        var half = MathF.Tan(View.Fov / 2 * MathF.PI / 180) * View.PixelWidth / Math.Max(1, View.PixelHeight);
        return point.X - (viewX * 2 - 1) * half * (point.Z + Distance);
    }

    /// Metres a second.
    public void EdgePan(float pace, float seconds) => Roam(x + pace * seconds, instant: true);

    protected override void Step()
    {
        StepPan(Math.Min(Time.RealDelta, LongestStep));
        if (to == x) return;
        x = Busy ? Maths.Damp(x, to, ref speed, SlideSmooth, Math.Min(Time.RealDelta, LongestStep)) : to;
        Place();
    }

    void Place()
    {
        if (!View.Alive || Focused) return;
        var eye = new Vector3(x, ShopFloors.Base(Floor) + EyeHeight, -Distance - PullBack);
        View.Node.Position = eye;
        View.Node.Rotation = Maths.Look(new Vector3(x, ShopFloors.Base(Floor) + LookHeight, 0) - eye, Vector3.UnitY);
    }
}
