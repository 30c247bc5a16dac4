namespace Pennyway;

/// <summary>Shows the wall coat, floor and lower band that the ground floor wears.
/// What nobody built ahead is built when it is first shown.</summary>
public sealed partial class ShopStyle : Component
{
    const int LateBandsKept = 5;

    public Node?[] BuiltFloors = [], BuiltWalls = [], BuiltLowers = [];

    readonly Dictionary<int, Node> lateFloors = [], lateWalls = [], lateLowers = [];

    /// <summary>Builds a coat (true) or a floor late; it outlives the scene, so whoever sets it takes it back.</summary>
    public static Func<ShopStyle, bool, int, Node?>? BuildMissing { get; set; }

    /// <summary>Builds a lower band late: which band, over which coat, and whether it must cover the classic one.</summary>
    public Func<int, int, bool, Node?>? BuildLower { get; set; }

    public event Action? Applied;

    public int Wall { get; private set; }
    public int Floor { get; private set; }
    public int Lower { get; private set; }

    // The classic band is an object of its own and can be hidden.
    bool WainscotApart => BuiltLowers.Length > 0 && BuiltLowers[0].Alive;

    public void Preset(int lower) => Lower = Math.Clamp(lower, 0, LowersKeys.Length - 1);

    /// <summary>Shows a wall coat, a floor and a lower band; a negative one keeps the band shown.</summary>
    public void Apply(int wall, int floor, int lower)
    {
        Lower = lower < 0 ? Lower : Math.Min(lower, LowersKeys.Length - 1);
        var lateFloor = BuiltFloors.Length > 0 && floor >= BuiltFloors.Length ? Late(lateFloors, isWall: false, floor) : null;
        var lateWall = wall >= BuiltWalls.Length ? Late(lateWalls, isWall: true, wall) : null;
        Wall = wall;
        Floor = BuiltFloors.Length > 0 && lateFloor == null ? Math.Clamp(floor, 0, BuiltFloors.Length - 1) : floor;

        for (int i = 0; i < BuiltFloors.Length; i++) BuiltFloors[i]?.Active = i == Floor;
        foreach (var late in lateFloors.Values) late.Active = late == lateFloor;
        for (int i = 0; i < BuiltWalls.Length; i++) BuiltWalls[i]?.Active = i == wall;
        foreach (var late in lateWalls.Values) late.Active = late == lateWall;

        var band = Lower >= 1 ? LateLower(Lower, wall) : null;
        for (int i = 0; i < BuiltLowers.Length; i++) BuiltLowers[i]?.Active = i == Lower || i == 0 && Lower >= 1 && band == null;
        foreach (var late in lateLowers.Values) late.Active = late == band;
        Applied?.Invoke();
    }

    protected override void OnDestroyed() => BuildMissing = null;

    Node? Late(Dictionary<int, Node> kept, bool isWall, int index)
    {
        if (kept.TryGetValue(index, out var known) && known.Alive) return known;
        if (index < 0 || BuildMissing == null || index >= (isWall ? WallsKeys.Length : FloorsKeys.Length)) return null;
        if (BuildMissing(this, isWall, index) is not { Alive: true } built) return null;
        return kept[index] = built;
    }

    Node? LateLower(int lower, int wall)
    {
        int key = lower * 1000 + (LowerLook(lower).Kind == LowerKind.Paint && wall >= 0 ? wall : 0);
        if (lateLowers.TryGetValue(key, out var known) && known.Alive) return known;
        if (BuildLower?.Invoke(lower, wall, !WainscotApart) is not { Alive: true } built) return null;

        if (lateLowers.Count > LateBandsKept)
            foreach (var (old, band) in lateLowers.ToArray())
            {
                if (band.Alive && band.Active) continue;
                if (band.Alive) band.Destroy();
                lateLowers.Remove(old);
            }
        return lateLowers[key] = built;
    }
}
