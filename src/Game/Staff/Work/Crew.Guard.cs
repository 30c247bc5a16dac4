/*
 * Chooses where the guard stops on the ground floor. Beat walks a straight line along x in
 * half-metre steps, gathers the spots clear of his post, obstacles, lifts and tills, and hands
 * back a few of them in walking order.
 */
namespace Pennyway;

// Where the guard walks.
partial class Crew
{
    const int LeastStops = 2;
    const int MostStops = 4;
    const float Step = 0.5f;                                              // metres
    const float BeatZ = -1.9f;                                            // metres
    const float PostClearance = 2.5f;                                     // metres
    const float PileClearance = 1.2f;                                     // metres
    const float LiftClearance = 0.9f;                                     // metres
    const float TillClearance = 1;                                        // metres

    /// <summary>
    /// Scratch space for Beat, kept to spare a new list on each call.
    /// </summary>
    readonly List<Vector3> free = [];

    /// <summary>Lists a few places along the aisle, evenly spread, where he is in nobody's way.</summary>
    public void Beat(List<Vector3> stops)
    {
        stops.Clear();
        free.Clear();
        var end = director.Grid.EndXOn(0) - 0.8f;
        for (var x = PileAt(0).X + PileClearance; x < end; x += Step)
        {
            Vector3 spot = new(x, 0, BeatZ);
            if (Near(spot, GroundFloor.GuardPost, PostClearance) || FloorBlocks.Blocked(spot, 0.3f)) continue;
            if (!ByLift(x) && !ByTill(spot)) free.Add(spot);
        }
        // With few free spots the count falls below LeastStops, even to 0, so callers must accept
        // an empty list.
        var count = Math.Min(Dice.Free.Range(LeastStops, MostStops + 1), free.Count);
        // Takes the first and last spot and spreads the rest: 10 spots and 4 stops give 0, 3, 6
        // and 9. A single stop would divide by zero, so it takes the first.
        for (var i = 0; i < count; i++) stops.Add(free[count < 2 ? 0 : i * (free.Count - 1) / (count - 1)]);

        static bool ByLift(float x)
        {
            foreach (var lift in ShopLift.All) if (lift.Alive && MathF.Abs(lift.AtOn(0) - x) < LiftClearance) return true;
            return false;
        }

        bool ByTill(Vector3 spot)
        {
            foreach (var till in director.Tills.All)
            {
                if (!till.Alive) continue;
                if (Near(till.Counter.CashierSpot, spot, TillClearance) || Near(till.Counter.FirstPlace, spot, TillClearance)) return true;
                if (Near(till.Line.LastPlace, spot, TillClearance)) return true;
            }
            return false;
        }

        static bool Near(Vector3 one, Vector3 other, float metres) => Crowd.Flat(one - other).Length() < metres;
    }
}
