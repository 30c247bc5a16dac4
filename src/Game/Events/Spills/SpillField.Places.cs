namespace Pennyway;

// Where something may fall: on free floor that the player can see, near whoever drops it.
partial class SpillField
{
    const float FarZ = -2.6f;                                             // metres
    const float NearZ = -0.5f;                                            // metres
    const float StepX = 0.25f;                                            // metres
    const float StepZ = 0.15f;                                            // metres
    const float SpillsApart = 0.95f;                                      // metres
    const float FeetClearance = 0.55f;                                    // metres from whoever stands there or will: no shoe in a carton
    const float UnitClearance = 0.3f;                                     // metres round a unit
    const float OverheadHeight = 1.1f;                                    // metres: what hangs higher is no obstacle
    const float SightSlack = 0.05f;                                       // metres
    const float HalfWidth = 0.22f;                                        // metres
    const float PassingDistance = 3;                                      // metres to either side, from where no unit should hide it
    const float ScreenSides = 0.07f;                                      // share of the screen
    const float ScreenFoot = 0.08f;                                       // share of the screen
    const float ScreenHead = 0.8f;                                        // share of the screen
    const float ButtonClearance = 0.035f;                                 // share of the screen

    readonly record struct Block(Vector3 Low, Vector3 High);

    readonly List<Bounds> obstacles = [];
    readonly List<Block> underfoot = [];                                  // what stands on the floor
    readonly List<Block> before = [];                                     // what may stand before it
    readonly List<Area> controls = [];
    readonly List<Vector3> candidates = [];
    Vector3 wanted;

    /// <summary>Finds a place for a spill. `from`: the view's place along the shop, when the spill must lie on the screen now.</summary>
    public bool FindPlace(int floor, Vector3 near, float reach, float? from, out Vector3 place)
    {
        place = near;
        if (!view.Alive || !shopView.Alive) return false;
        obstacles.Clear();
        controls.Clear();
        owner.Obstacles(floor, obstacles);
        owner.Shop.Hud.Blockers(controls);

        float ground = ShopFloors.Base(floor);
        var (left, right) = owner.Ends(floor);
        Sort(ground);
        candidates.Clear();
        for (float x = MathF.Max(left, near.X - reach); x <= MathF.Min(right, near.X + reach); x += StepX)
            for (float z = FarZ; z <= NearZ; z += StepZ)
                if (SquaredDistance(new(x, ground, z), near) <= reach * reach) candidates.Add(new(x, ground, z));
        wanted = near;
        candidates.Sort((a, b) => SquaredDistance(a, wanted).CompareTo(SquaredDistance(b, wanted)));
        var aside = new Vector3(HalfWidth, 0, 0);
        Vector3? halfSeen = null;                                         // seen from here only, or behind somebody
        foreach (var spot in candidates)
        {
            if (Crowded(spot) || Crowd.Taken(spot, Node, FeetClearance)) continue;
            if (UnderSomething(spot) || FloorBlocks.Blocked(spot, UnitClearance) || owner.KeepsFree(spot)) continue;
            if (!IsSeen(spot, 0.06f) || !IsSeen(spot + aside, 0.03f) || !IsSeen(spot - aside, 0.03f)) continue;
            place = spot;
            if (SeenInPassing(spot) && (from == null || !IsBehindSomebody(spot))) return true;
            halfSeen ??= spot;
        }
        place = halfSeen ?? near;                                         // in a crowd they will move on
        return halfSeen != null;

        bool IsSeen(Vector3 at, float lift) => Visible(at, lift, from, floor);
        bool SeenInPassing(Vector3 at) => SeenFrom(at.X - PassingDistance, at) && SeenFrom(at.X + PassingDistance, at);
        bool SeenFrom(float x, Vector3 at) => Visible(at - aside, 0.03f, x, floor) && Visible(at + aside, 0.03f, x, floor);
        bool IsBehindSomebody(Vector3 at) => BehindSomebody(at) || BehindSomebody(at + aside) || BehindSomebody(at - aside);
    }

    bool BehindSomebody(Vector3 spot)
    {
        var eye = view!.Node.Position;
        return owner.SomebodyBefore(new(eye, Vector3.Normalize(spot - eye)), Vector3.Distance(eye, spot), from: 0);
    }

    // A grown shop has thousands, and most hang too high or stand behind every free place.
    void Sort(float ground)
    {
        underfoot.Clear();
        before.Clear();
        foreach (var (center, size) in obstacles)
        {
            var block = new Block(center - size / 2, center + size / 2);
            if (block.Low.Y <= ground + OverheadHeight && block.High.Y >= ground - 0.1f) underfoot.Add(block);
            if (block.Low.Z <= NearZ) before.Add(block);                  // the player looks in from behind the floor
        }
    }

    static float SquaredDistance(Vector3 a, Vector3 b) => (a.X - b.X) * (a.X - b.X) + (a.Z - b.Z) * (a.Z - b.Z);

    bool Crowded(Vector3 spot)
    {
        foreach (var spill in spills)
            if (spill is { Alive: true, IsWiped: false } && Vector3.Distance(spill.Node.Position, spot) < SpillsApart) return true;
        return false;
    }

    bool UnderSomething(Vector3 spot)
    {
        foreach (var (low, high) in underfoot)
            if (spot.X > low.X - UnitClearance && spot.X < high.X + UnitClearance
                && spot.Z > low.Z - UnitClearance && spot.Z < high.Z + UnitClearance) return true;
        return false;
    }

    // Could the player see this point, from where the view stands or would stand?
    bool Visible(Vector3 point, float lift, float? from, int floor)
    {
        point.Y += lift;
        var (eye, rotation, fov) = shopView!.RoamPose(Math.Clamp(from ?? point.X, shopView.MinX, shopView.MaxX), floor);
        var seen = Vector3.Transform(point - eye, Quaternion.Inverse(rotation));
        if (seen.Z <= 0.05f) return false;
        var (wide, high) = ((float)Screen.Width, (float)Screen.Height);
        var lens = 2 * seen.Z * MathF.Tan(fov * MathF.PI / 360);
        var at = new Vector2((seen.X / (lens * wide / high) + 0.5f) * wide, (seen.Y / lens + 0.5f) * high);
        if (at.X < ScreenSides * wide || at.X > (1 - ScreenSides) * wide) return false;
        if (at.Y < ScreenFoot * high || at.Y > ScreenHead * high) return false;

        var air = ButtonClearance * high;
        foreach (var control in controls)
            if (Within(at.X, control.X, control.Width) && Within(at.Y, control.Y, control.Height)) return false;

        var distance = Vector3.Distance(point, eye);
        var perMetre = new Vector3(distance) / (point - eye);
        foreach (var block in before)
            if (Enters(block, eye, perMetre) is > 0 and var enters && enters < distance - SightSlack) return false;
        return true;

        bool Within(float place, float from, float size) => place > from - air && place < from + size + air;
    }

    // How far from the eye a look enters the block: 0 or less when it starts inside, no number when it passes.
    static float Enters(in Block block, Vector3 eye, Vector3 perMetre)
    {
        var (a, b) = ((block.Low - eye) * perMetre, (block.High - eye) * perMetre);
        var (into, outOf) = (Vector3.Min(a, b), Vector3.Max(a, b));
        var near = MathF.Max(into.X, MathF.Max(into.Y, into.Z));
        return MathF.Min(outOf.X, MathF.Min(outOf.Y, outOf.Z)) >= near ? near : float.NaN;
    }
}
