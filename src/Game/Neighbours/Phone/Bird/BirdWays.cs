namespace Pennyway;

/// <summary>How the bird gets about on a storey:
/// over everybody's head and under the lamps, along the free lane before the shelves.</summary>
public static class BirdWays
{
    /// <summary>Metres over the floor at which it flies: heads end at 1.45, lamps begin at 2.4.</summary>
    public const float CruiseHeight = 1.92f;
    const float LaneZ = -2.05f;                                           // z, along which it flies
    const float ShelfClearZ = -1.2f;                                      // z
    const float HoverHeight = 0.12f;                                      // metres over what it picks
    const float BodyRoom = 0.4f;                                          // metres before a shelf that is no freezer
    const float WingRoom = 0.6f;                                          // metres from the side walls
    const float ShortWay = 1.4f;                                          // metres without a detour to the lane
    const float TurnsBefore = 0.7f;                                       // metres: how early it turns
    const float TillClearZ = -4.1f;                                       // z: whoever serves there looks the other way
    const float LeftOfTill = -5.6f;                                       // x
    const float RightOfTill = -2.8f;                                      // x

    /// <summary>Where it hovers to take something off a shelf: clear of the boards, wings and all.</summary>
    public static Vector3 HoverPlace(Section section)
    {
        var place = OrderMarks.PlainPlace(section) + new Vector3(0, HoverHeight, 0);
        if (section.Unit is not { IsFreezer: false, Hit: { Alive: true } box }) return place;
        return place with { Z = MathF.Min(place.Z, box.Bounds.Center.Z - box.Bounds.Size.Z / 2 - BodyRoom) };
    }

    /// <summary>Plans a way: points to pass, the last one to stop at; both ends lie on the same storey.</summary>
    public static void Plan(Vector3 from, Vector3 to, List<Vector3> into)
    {
        into.Clear();
        float height = ShopFloors.Base(ShopFloors.At(from.Y)) + CruiseHeight;
        Vector3 exit = AboveClear(from, height), entry = AboveClear(to, height);
        if (Vector3.Distance(from, exit) > 0.3f) into.Add(exit);
        if (ShopFloors.At(from.Y) == 0 && LeftOf(exit) != LeftOf(entry))
        {
            Vector3 left = new(LeftOfTill, height, TillClearZ), right = new(RightOfTill, height, TillClearZ);
            var (first, last) = LeftOf(exit) ? (left, right) : (right, left);
            AlongLane(exit, first, into);
            into.Add(first);
            into.Add(last);
            AlongLane(last, entry, into);
        }
        else AlongLane(exit, entry, into);
        if (Vector3.Distance(into.Count > 0 ? into[^1] : from, entry) > 0.3f) into.Add(entry);
        into.Add(to);
    }

    // Whether a place is left of the main till: across it, the bird would fly right before the eyes of whoever serves.
    static bool LeftOf(Vector3 place) => place.X < GroundFloor.MainTill.X;

    static void AlongLane(Vector3 from, Vector3 to, List<Vector3> into)
    {
        float way = to.X - from.X;
        if (MathF.Abs(way) <= ShortWay) return;
        float side = MathF.Sign(way) * MathF.Min(TurnsBefore, MathF.Abs(way) / 3);
        into.Add(new(from.X + side, from.Y, LaneZ));
        into.Add(new(to.X - side, from.Y, LaneZ));
    }

    // Where it reaches its height above a place, clear of what stands on the wall units; for the crate, beside the till.
    static Vector3 AboveClear(Vector3 place, float height)
    {
        var x = Vector3.Distance(place, DeliveryBird.OverCrate) < 0.3f ? RightOfTill : MathF.Max(place.X, ShopStyle.RoomLeft + WingRoom);
        return new(x, height, MathF.Min(place.Z, ShelfClearZ));
    }
}
