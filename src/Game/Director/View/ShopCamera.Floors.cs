namespace Pennyway;

// Takes the view from storey to storey and down to the cellar. A move sideways rides along and ends with the storey's.
partial class ShopCamera
{
    public const float FloorTime = 0.75f;                                 // seconds
    const float CellarDepth = -3.6f;                                      // metres
    const float CellarEyeHeight = 1.8f;                                   // metres of the eye above its floor
    const float CellarLook = 1.46f;                                       // metres above its floor, where it looks
    const float CellarBack = -0.4f;                                       // metres further back than in the shop

    const float BehindWall = 0.12f;                                       // z behind the painted views
    const float RoomFront = -6.5f;                                        // z where boards and ceilings end towards the viewer
    const float CoveredByDisplay = 0.3f;                                  // metres
    const float UnderCeiling = -0.19f;                                    // metres over the floor above it
    const float OverFloor = 0.06f;                                        // metres: nearer, the view's edge would cut into the boards

    float floorFrom, floorTo, floorTime = FloorTime;
    float rideFrom, rideTo, rideEase, riseBeforeCellar;
    int restedFloor;                                                      // the last storey on which the view came to rest

    public event Action<int>? FloorChanged;

    public int Floor { get; private set; }
    /// <summary>The height of the floor that the view shows, also on the way between two storeys.</summary>
    public float FloorY { get; private set; }
    /// <summary>Whether the view is on the way between two storeys, be it into a close-up: both are seen.</summary>
    public bool FloorMoving => Riding || blendTime < blendLength && restedFloor != Floor;
    bool Riding => floorTime < FloorTime;
    /// <summary>How much of the time between two storeys is over, from 0 to 1.</summary>
    public float FloorWay => Math.Clamp(floorTime / FloorTime, 0, 1);
    public bool InCellar { get; private set; }

    /// <summary>How far down to the cellar the view is: 0 on any storey, 1 in the cellar.</summary>
    public float CellarShare => Math.Clamp(FloorY / CellarDepth, 0, 1);

    /// <summary>Takes the view to another storey. `at`: where along the storey it comes out; without it, where it was.</summary>
    public void GoToFloor(int target, bool instant = false, float? at = null)
    {
        if (InCellar) LeaveCellarView();
        target = Math.Max(target, 0);
        bool changed = target != Floor;
        if (changed && !InFocus) Settle();
        Floor = target;
        Travel(ShopFloors.Base(target), instant);
        if (changed && !InFocus && at is { } aim) (motion, rideFrom, rideTo, rideEase) = (Motion.Rides, x, aim, 0);
        if (changed) FloorChanged?.Invoke(target);
    }

    // The cellar's pose for a view at x = 0.
    (Vector3, Quaternion, float) CellarPose =>
        (new(0, CellarDepth + CellarEyeHeight, -Distance - CellarBack),
            Maths.Look(new(0, CellarLook - CellarEyeHeight, Distance + CellarBack), Vector3.UnitY), Widened(Fov));

    public void GoToCellar(bool down)
    {
        if (InCellar == down) return;
        if (down)
        {
            DropRise();
            (InCellar, riseBeforeCellar, rise.To) = (true, rise.To, 0);
        }
        else LeaveCellarView();
        Travel(down ? CellarDepth : ShopFloors.Base(Floor), instant: false);
    }

    void LeaveCellarView()
    {
        DropRise();
        (InCellar, rise.To) = (false, Math.Clamp(riseBeforeCellar, LowestRise, HighestRise));
    }

    // From the cellar nothing is drawn that stands on the floor above. A body's box reaches half a metre below its feet.
    // From upstairs neither the storeys below nor their street: only what stands over the road and beyond.
    Plane? Hidden
    {
        get
        {
            if (FloorMoving) return null;
            if (InCellar) return new(-Vector3.UnitY, -0.6f);
            if (Floor > 0) return new(Vector3.UnitY, 0.03f - ShopFloors.Base(Floor));
            return SkyDecor.FromAbove && shown.Position.Z < 0 ? houseFronts : null;
        }
    }

    // While a postcard is filmed the town stands; from the shop floor nothing of it is seen behind the houses across.
    static readonly Plane houseFronts = new(-Vector3.UnitZ, Neighbourhood.FaceZ + 3);
    static readonly Plane overTheRoad = new(Vector3.UnitZ, 0.5f - Neighbourhood.FaceZ);

    // Upstairs the back wall fills the view, and the street is only seen through the big window.
    Opening? Window
    {
        get
        {
            if (Floor == 0 || FloorMoving || InCellar) return null;
            foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.UnitY, Vector2.One])
            {
                var ray = View.RayThrough(corner);
                if (ray.Along.Z < 0.1f || ray.From.Z > -0.1f) return null;
                if (ray.From.Y - ray.From.Z / ray.Along.Z * ray.Along.Y > FloorY + StoreyRoom.WallHeight) return null;
            }
            var (from, to, low, high) = StoreyRoom.Window;
            return new(new(from, FloorY + low, BehindWall), new(to - from, 0, 0), new(0, high - low, 0));
        }
    }

    // A narrow screen's picture is higher: from far back it would show the next storey over the ceiling's edge.
    // The eye sinks until no more of it is seen than the display's upper row covers.
    Vector3 UnderCeilings(in Pose pose, float floorY)
    {
        var eye = pose.Position;
        if (View.Aspect >= Widescreen) return eye;
        float high = eye.Y + MathF.Max(RoomFront - eye.Z, 0) * Upwards(pose);
        return eye with { Y = eye.Y - MathF.Max(high - floorY - ShopFloors.Height - UnderCeiling - CoveredByDisplay, 0) };
    }

    // How steeply the picture's upper edge looks up, in metres a metre.
    static float Upwards(in Pose pose) => MathF.Tan(pose.Fov * MathF.PI / 360 + MathF.Asin(Ahead(pose.Rotation).Y));

    // Between a ceiling and the boards on it one would see through both: the eye skips them.
    // From before the room it also skips the height from which the next storey shows over the ceiling's edge.
    static Vector3 PastBoards(in Pose pose)
    {
        var eye = pose.Position;
        float under = UnderCeiling - MathF.Max(Upwards(pose), 0) * MathF.Max(RoomFront - eye.Z, 0);
        float floor = MathF.Round(eye.Y / ShopFloors.Height) * ShopFloors.Height, over = eye.Y - floor;
        if (over <= under || over >= OverFloor) return eye;
        return eye with { Y = floor + (over < (under + OverFloor) / 2 ? under : OverFloor) };
    }

    void Travel(float to, bool instant)
    {
        (floorFrom, floorTo, floorTime) = (FloorY, to, instant ? FloorTime : 0);
        if (instant) FloorY = to;
    }

    // The range changed on the way: the view comes out where it may stand.
    void RideWithFloor()
    {
        float wish = motion == Motion.Rides ? rideTo : x;
        if (wish >= MinX && wish <= MaxX) return;
        (motion, rideFrom, rideTo, rideEase) = (Motion.Rides, x, Snapped(Math.Clamp(wish, MinX, MaxX)), FloorEase);
    }

    float FloorEase => EaseInOut(FloorWay);

    void StepFloor(float seconds)
    {
        if (Riding)
        {
            floorTime = MathF.Min(floorTime + seconds, FloorTime);
            FloorY = floorFrom + (floorTo - floorFrom) * FloorEase;
        }
        if (motion != Motion.Rides) return;
        float way = (FloorEase - rideEase) / MathF.Max(1 - rideEase, 0.0001f);
        bool there = !Riding || way >= 1;
        if (there) motion = Motion.None;
        x = rawX = there ? rideTo : rideFrom + MathF.Max(way, 0) * (rideTo - rideFrom);
    }
}
