namespace Pennyway;

/// <summary>Asks whoever stands where a trolley must pass to step to the nearest place that it leaves free.</summary>
static class MakingWay
{
    public enum Answer { Steps, Busy, NoRoom }

    // Metres that somebody steps aside
    const float ShortStep = 0.29f;                                        // at most, the first time
    const float LongStep = 0.6f;                                          // at most, after the first time
    const float LeastStep = 0.05f;                                        // where the search begins
    const float SearchStep = 0.03f;                                       // by which the search goes on
    const float Body = 0.2f;                                              // metres: half a body
    const float TrolleyClearance = 0.07f;                                 // kept to the trolley
    const float Apart = 0.42f;                                            // from one who stands there
    const float CheckStep = 0.1f;                                         // metres of the trolley's way
    const float Wall = -0.28f;                                            // z
    const float Kerb = 0.5f;                                              // z
    const float Street = 2.1f;                                            // z

    // Aside and ahead, with what such a direction costs more than the nearest: straight to the side where they stand anyhow is best.
    static readonly (float Side, float Ahead, float More)[] ways =
    [
        (1, 0, 0),
        (-1, 0, 0.08f),
        (1, 0.6f, 0.03f),
        (1, -0.6f, 0.03f),
        (-1, 0.6f, 0.11f),
        (-1, -0.6f, 0.11f),
    ];

    /// <summary>Asks somebody to make way. `from`, `to`: the part of its way that the trolley needs.</summary>
    public static Answer Ask(Walker who, TrolleyWay way, float from, float to, float trail, bool again)
    {
        if (who is Shopper shopper && shopper.Rescue.InAnyLine()) return Answer.NoRoom;    // the line moves up by itself
        if (!who.MayMakeWay) return Answer.Busy;
        if (Spot(who, way, from, to, trail, again ? LongStep : ShortStep) is not { } spot) return Answer.NoRoom;
        who.Run(who.MakeWay(spot));
        return Answer.Steps;
    }

    static Vector3? Spot(Walker who, TrolleyWay way, float from, float to, float trail, float reach)
    {
        Vector3 here = who.Node.Position, ahead = way.Ahead(from), right = new(ahead.Z, 0, -ahead.X);
        if (Vector3.Dot(here - way.At(from), right) < 0) right = -right;
        var (best, least) = (default(Vector3?), float.MaxValue);
        foreach (var (side, on, more) in ways)
        {
            var along = Vector3.Normalize(right * side + ahead * on);
            for (var far = LeastStep; far <= reach && far + more < least; far += SearchStep)
            {
                var spot = here + along * far;
                if (!HasRoomAt(spot, who, inside: here.Z < 0.2f)) break;
                if (!Leaves(way, from, to, trail, spot)) continue;
                (best, least) = (spot, far + more);
                break;
            }
        }
        return best;
    }

    static bool HasRoomAt(Vector3 spot, Walker who, bool inside) =>
        (inside ? spot.Z < Wall : spot.Z is > Kerb and < Street) && !FloorBlocks.Blocked(spot, Body) && !Crowd.Taken(spot, who.Node, Apart);

    // Whether neither the trolley nor whoever pushes it comes there.
    static bool Leaves(TrolleyWay way, float from, float to, float trail, Vector3 spot)
    {
        for (var along = from; along <= to; along += CheckStep)
        {
            if (new Footprint(way.At(along), way.Ahead(along)).Gap(spot) < Body + TrolleyClearance) return false;
            if (Crowd.Apart(way.At(along - trail), spot) < 2 * Body) return false;
        }
        return true;
    }
}
