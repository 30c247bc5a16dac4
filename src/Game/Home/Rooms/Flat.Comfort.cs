namespace Pennyway;

/// <summary>How cosy a room is: its points, the tier they reach, and how far it is to the next.</summary>
public readonly record struct HomeComfort(float Score, int Tier, float Next, float Fill)
{
    /// <summary>The points as the player reads them: half a one doesn't reach the next tier.</summary>
    public int Points => (int)Score;
}

// How the flat's comfort is counted. It rewards variety:
// the second chair counts less than the first, and every further kind of piece brings points of its own.
partial class Flat
{
    public const int LastTier = 12;

    const float RepeatShare = 0.75f;                                      // of a piece's points for each better one of its kind
    const float LeastShare = 0.05f;                                       // of a piece's points, however many better ones there are
    const int KindPoints = 2;                                             // for each kind beyond the first
    const int MostKinds = 6;                                              // kinds beyond the first that bring points

    const float FullShare = 0.45f;                                        // of a room's floor: the rest is needed to walk

    static readonly int[] tiers = [10, 20, 28, 36, 45, 54, 64, 74, 94, 118, 146, 180];

    public HomeComfort Comfort(int room)
    {
        var score = Open(room) ? Points(In(room)) : 0;
        var tier = 0;
        while (tier < LastTier && score >= TierAt(room, tier + 1)) tier++;
        if (tier == LastTier) return new(score, tier, TierAt(room, tier), 1);
        float from = tier == 0 ? 0 : TierAt(room, tier), next = TierAt(room, tier + 1);
        return new(score, tier, next, (score - from) / (next - from));
    }

    /// <summary>By how much a room's comfort rises with one more such piece, as the player reads it.</summary>
    public int Gain(int room, HomeItem item) => (int)Points([.. In(room), item]) - (int)Points(In(room));

    /// <summary>How many points of a room's comfort come from one such piece that stands there.</summary>
    public int Share(int room, HomeItem item)
    {
        var others = In(room).ToList();
        others.Remove(item);
        return (int)Points(In(room)) - (int)Points(others);
    }

    IEnumerable<HomeItem> In(int room)
    {
        var id = RoomAt(room).Id;
        return save.placed.Where(placed => placed.room == id).Select(Item).OfType<HomeItem>();
    }

    static float Points(IEnumerable<HomeItem> pieces)
    {
        var kinds = pieces.GroupBy(item => item.Kind).ToList();
        return kinds.Count == 0 ? 0 : kinds.Sum(Weigh) + KindPoints * Math.Min(kinds.Count - 1, MostKinds);
    }

    /// <summary>The points that a tier from 1 to 12 takes in a room.</summary>
    public int TierAt(int room, int tier) => Maths.Round(tiers[tier - 1] * RoomAt(room).TierScale);

    /// <summary>How much some pieces of one kind are worth together, the best one full.</summary>
    public static float Weigh(IEnumerable<HomeItem> pieces) =>
        pieces.OrderByDescending(static item => item.Comfort)
            .Select(static (item, better) => item.Comfort * Math.Max(MathF.Pow(RepeatShare, better), LeastShare)).Sum();

    public int Count(int room, HomeKind kind) => save.placed.Count(placed => placed.room == RoomAt(room).Id && Item(placed)?.Kind == kind);

    bool IsFull(int room) => Taken(room) >= FullShare * RoomAt(room).Columns * RoomAt(room).Rows;

    // Cells on which furniture stands.
    int Taken(int room) =>
        save.placed.Where(placed => placed.room == RoomAt(room).Id && !placed.onWall).Select(Item)
            .OfType<HomeItem>().Where(item => !item.IsRug && !item.StandsOnTops).Sum(item => item.Columns * item.Rows);

    public bool HasDesk(int room) => save.placed.Exists(placed => placed.room == RoomAt(room).Id && Item(placed)?.Desk == true);
}
