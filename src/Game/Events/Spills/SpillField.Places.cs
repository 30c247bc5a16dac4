namespace Pennyway;

/// Where something may fall: on free floor that the player can see, near whoever drops it.
partial class SpillField
{
    const float FarZ = -2.6f, NearZ = -0.5f, StepX = 0.25f, StepZ = 0.15f, Apart = 0.95f;   // metres
    const float Air = 0.3f, Overhead = 1.1f, Slack = 0.05f, HalfWide = 0.22f;               // round a unit; what hangs higher is no obstacle
    const float EdgeX = 0.07f, Foot = 0.08f, Head = 0.8f, HudAir = 0.035f;                  // shares of the screen

    readonly List<Bounds> obstacles = [];
    readonly List<Area> controls = [];
    readonly List<Vector3> candidates = [];
    Vector3 wanted;

    // What the shop tells
    public Action<int, List<Bounds>>? Obstacles { get; set; }             // everything that stands on a floor
    public Action<List<Area>>? Controls { get; set; }                     // on the screen
    public Func<int, (float Left, float Right)>? Ends { get; set; }       // of a floor
    public Func<Vector3, bool>? Kept { get; set; }                        // free, for people to pass

    /// `from`: the view's place along the shop, when the spill must lie on the screen now.
    public bool FindPlace(int floor, Vector3 near, float reach, float? from, out Vector3 place)
    {
        place = near;
        if (!view.Alive || !shopView.Alive || Ends is null) return false;
        obstacles.Clear();
        controls.Clear();
        Obstacles?.Invoke(floor, obstacles);
        Controls?.Invoke(controls);

        float ground = ShopFloors.Base(floor);
        var (left, right) = Ends(floor);
        candidates.Clear();
        for (float x = MathF.Max(left, near.X - reach); x <= MathF.Min(right, near.X + reach); x += StepX)
            for (float z = FarZ; z <= NearZ; z += StepZ)
                if (Away(new(x, ground, z), near) <= reach * reach) candidates.Add(new(x, ground, z));
        wanted = near;
        candidates.Sort((a, b) => Away(a, wanted).CompareTo(Away(b, wanted)));

        foreach (var spot in candidates)
        {
            if (Crowded(spot) || UnderSomething(spot) || FloorBlocks.Blocked(spot, Air) || Kept?.Invoke(spot) == true) continue;
            if (!Visible(spot, 0.06f, from, floor) || !Visible(spot + new Vector3(HalfWide, 0, 0), 0.03f, from, floor) || !Visible(spot - new Vector3(HalfWide, 0, 0), 0.03f, from, floor)) continue;
            place = spot;
            return true;
        }
        return false;
    }

    static float Away(Vector3 a, Vector3 b) => (a.X - b.X) * (a.X - b.X) + (a.Z - b.Z) * (a.Z - b.Z);

    bool Crowded(Vector3 spot)
    {
        foreach (var spill in spills) if (spill is { Alive: true, Done: false } && Vector3.Distance(spill.Node.Position, spot) < Apart) return true;
        return false;
    }

    bool UnderSomething(Vector3 spot)
    {
        foreach (var (center, size) in obstacles)
        {
            var half = size / 2;
            if (MathF.Abs(spot.X - center.X) < half.X + Air && MathF.Abs(spot.Z - center.Z) < half.Z + Air && center.Y - half.Y <= spot.Y + Overhead && center.Y + half.Y >= spot.Y - 0.1f) return true;
        }
        return false;
    }

    /// Could the player see this point, from where the view stands or would stand?
    bool Visible(Vector3 point, float lift, float? from, int floor)
    {
        point.Y += lift;
        var (eye, rotation, fov) = shopView!.RoamPose(Math.Clamp(from ?? point.X, shopView.MinX, shopView.MaxX), floor);
        var seen = Vector3.Transform(point - eye, Quaternion.Inverse(rotation));
        if (seen.Z <= 0.05f) return false;
        float wide = Screen.Width, high = Screen.Height, lens = 2 * seen.Z * MathF.Tan(fov * MathF.PI / 360);
        Vector2 at = new((seen.X / (lens * wide / high) + 0.5f) * wide, (seen.Y / lens + 0.5f) * high);
        if (at.X < EdgeX * wide || at.X > (1 - EdgeX) * wide || at.Y < Foot * high || at.Y > Head * high) return false;

        float air = HudAir * high;
        foreach (var control in controls)
            if (at.X > control.X - air && at.X < control.X + control.Width + air && at.Y > control.Y - air && at.Y < control.Y + control.Height + air) return false;

        float distance = Vector3.Distance(point, eye);
        var ray = new Ray(eye, (point - eye) / distance);
        foreach (var box in obstacles) if (Meets(ray, box, out float near) && near > 0 && near < distance - Slack) return false;
        return true;
    }

    /// Where the ray enters the box; 0 or less when it starts inside.
    static bool Meets(Ray ray, Bounds box, out float near)
    {
        near = float.NegativeInfinity;
        float far = float.PositiveInfinity;
        for (int axis = 0; axis < 3; axis++)
        {
            float a = (box.Center[axis] - box.Size[axis] / 2 - ray.From[axis]) / ray.Along[axis], b = (box.Center[axis] + box.Size[axis] / 2 - ray.From[axis]) / ray.Along[axis];
            near = MathF.Max(near, MathF.Min(a, b));
            far = MathF.Min(far, MathF.Max(a, b));
        }
        return far >= MathF.Max(near, 0);
    }
}
