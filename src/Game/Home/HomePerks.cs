namespace Pennyway;

/// <summary>What a comfortable flat does for the shop. Before anybody has been up, what comes with it counts already.</summary>
public sealed class HomePerks
{
    /// <summary>The share by which a tip is larger.</summary>
    public const float TipShare = 0.25f;
    const float FriendMost = 0.2f;                                        // more points of friendship
    const float BondMost = 0.36f;                                         // more of the cat's
    const float PaceMost = 0.06f;                                         // faster staff
    const float GardenMost = 0.3f;                                        // more days, a day
    const float WholesaleMost = 0.06f;                                    // cheaper orders
    const float WholesaleLeast = 0.01f;                                   // with any desk
    const int TipMost = 24;                                               // shoppers who tip more

    // Share of the most that a perk can give, by level from 0 to 12.
    static readonly float[] steep = [0, 0.15f, 0.28f, 0.39f, 0.49f, 0.59f, 0.68f, 0.76f, 0.84f, 0.89f, 0.93f, 0.97f, 1];
    static readonly float[] gentle = [0, 0.12f, 0.23f, 0.33f, 0.42f, 0.5f, 0.58f, 0.65f, 0.72f, 0.79f, 0.86f, 0.93f, 1];
    static readonly float[] catPoints = [2, 3, 4, 5.5f, 7, 8.5f, 10, 12, 14, 16, 18.5f, 21];    // for each level

    readonly Flat flat;
    readonly Action touched;

    /// <summary>Works out what a flat does for the shop. `touched`: a fraction of a point was put aside in the flat's record.</summary>
    public HomePerks(Flat flat, Action touched)
    {
        (this.flat, this.touched) = (flat, touched);
        Recompute();
    }

    /// <summary>Raised when the staff's pace or the wholesale prices are others than before.</summary>
    public event Action? Changed;

    /// <summary>How many of the day's first shoppers give larger tips.</summary>
    public int LargerTips { get; private set; }
    /// <summary>The share by which staff are faster.</summary>
    public float StaffPace { get; private set; }
    /// <summary>The share of the wholesale price that the shop still pays.</summary>
    public float WholesaleShare { get; private set; }
    /// <summary>The share by which friendship gains more points.</summary>
    public float FriendshipBonus { get; private set; }
    public float CatBonus { get; private set; }
    /// <summary>Further days that the garden grows in a day.</summary>
    public float GardenBonus { get; private set; }

    public HomeLevels Levels { get; private set; }

    /// <summary>Asks the flat again, after anything in it changed.</summary>
    public void Recompute()
    {
        var before = (StaffPace, WholesaleShare);
        Levels = HomeLevels.Of(flat.Visited || flat.Placed.Count > 0 ? flat : flat.AsItComes());
        (LargerTips, StaffPace, WholesaleShare) = (TipsAt(Levels.Bedroom), 1 + PaceAt(Levels.Kitchen), 1 - WholesaleAt(Levels.Desk));
        (FriendshipBonus, CatBonus, GardenBonus) = (FriendsAt(Levels.Living), CatAt(Levels.Cat), GardenAt(Levels.Balcony));
        if ((StaffPace, WholesaleShare) != before) Changed?.Invoke();
    }

    /// <summary>What a tip becomes by the flat's comfort, in cents, after so many shoppers today.</summary>
    public int Tip(int cents, int served)
    {
        if (cents < 1 || served >= LargerTips) return cents;
        return Math.Max(cents, Tips.SmallStep * Maths.Round(cents * (1 + TipShare) / Tips.SmallStep));
    }

    /// <summary>What a friendship gains when it would gain so many points: a comfortable living room adds some.</summary>
    public int Friendship(int points) => points + Extra(points, FriendshipBonus, ref flat.Save.friendCarry);
    /// <summary>What the bond with the cat gains when it would gain so many points: her things at home add some.</summary>
    public int Bond(int points) => points + Extra(points, CatBonus, ref flat.Save.bondCarry);

    /// <summary>How many further days the window garden grows this morning: 0 or 1.</summary>
    public int GardenDays() => Extra(1, GardenBonus, ref flat.Save.gardenCarry);

    public static int TipsAt(int level) => level < 1 ? 0 : Maths.Round(gentle[level] * TipMost);
    public static float PaceAt(int level) => steep[level] * PaceMost;
    public static float FriendsAt(int level) => gentle[level] * FriendMost;
    public static float GardenAt(int level) => steep[level] * GardenMost;
    public static float CatAt(int level) => steep[level] * BondMost;

    /// <summary>How much a desk takes off the wholesaler's prices. Without one the level is below 0.</summary>
    public static float WholesaleAt(int level) => level < 0 ? 0 : Math.Max(WholesaleLeast, gentle[level] * WholesaleMost);

    public static int CatLevel(float points)
    {
        int level = Array.FindIndex(catPoints, need => points < need - 0.001f);
        return level < 0 ? catPoints.Length : level;
    }

    // Fractions are kept until they make a whole point.
    int Extra(int points, float share, ref float carry)
    {
        if (points <= 0 || share <= 0) return 0;
        carry += share * points;
        var whole = (int)(carry + 0.0001f);
        carry = Math.Max(0, carry - whole);
        touched();
        return Math.Min(whole, points);
    }
}

/// <summary>What feeds the flat's perks: the comfort of rooms that have what they are for,
/// of the cat's things, and of the room with the desk (−1: there is none).</summary>
public readonly record struct HomeLevels(int Bedroom, int Kitchen, int Living, int Balcony, int Cat, int Desk, int DeskRoom)
{
    public static HomeLevels Of(Flat flat)
    {
        var (desk, deskRoom) = (-1, -1);
        for (int room = 0; room < HomeRooms.Count; room++)
        {
            if (!flat.Open(room) || !flat.HasDesk(room)) continue;
            int tier = flat.Comfort(room).Tier;
            if (tier > desk) (desk, deskRoom) = (tier, room);
        }
        var open = flat.Placed.Where(placed => flat.Open(HomeRooms.Index(placed.room)));
        var cats = open.Select(flat.Item).OfType<HomeItem>().Where(static item => item.Kind == HomeKind.Cat);
        return new(
            With(HomeRooms.Bedroom, HomeKind.Bed), With(HomeRooms.Kitchen, HomeKind.Kitchen), flat.Comfort(HomeRooms.Living).Tier,
            With(HomeRooms.Balcony, HomeKind.Plant), HomePerks.CatLevel(Flat.Weigh(cats)), desk, deskRoom);

        int With(int room, HomeKind kind) => flat.Count(room, kind) > 0 ? flat.Comfort(room).Tier : 0;
    }
}
