namespace Pennyway.Robot;

// Spends what the shop earns, as its goal pill proposes, and hires whoever can be had.
partial class ShopRobot
{
    const int KeptCents = 8000;                                           // cents that stay in the purse
    const int WishesADay = 15;
    const int IdleTaps = 3;                                               // taps that lead nowhere

    readonly Dictionary<string, int> inVain = new(StringComparer.Ordinal);               // tries today, by goal
    readonly Dictionary<string, int> deadDays = new(StringComparer.Ordinal);             // on which it led nowhere
    Goal wish = Goal.None;
    long purse;                                                           // when the wish came up
    int wishFloor;                                                        // the storey in view then: a goal upstairs is ridden to first
    int wishes;                                                           // today
    int wishDay;
    int taps;                                                             // on the card that should grant the wish
    bool hiring;
    int asked;                                                            // of the staff, one after the other

    /// <summary>Whether the robot lets the shop grow. Pictures of a shop as it stands need it off.</summary>
    public bool Grows { get; init; } = true;

    /// <summary>Goals that could be paid for and led nowhere, on several days.</summary>
    public IEnumerable<string> DeadEnds => deadDays.Where(goal => goal.Value >= IdleTaps).Select(goal => goal.Key);

    // True: there was something to buy, and the way to it was taken.
    bool Grow(ShopDirector shop)
    {
        if (!Grows) return false;
        if (wishDay != shop.State.Day) BeginDay(shop.State.Day);
        if (wish.Kind != GoalKind.None) NoteOutcome();
        (wish, purse, hiring) = (Goal.None, shop.Purse.Coins, false);
        var next = ShopGoals.Next(shop);
        if (next is { Kind: GoalKind.Goods, Cost: 0 } || ++wishes > WishesADay) return false;      // goods first

        if (next.Cost > 0 && Try(next)) return true;
        hiring = StaffRoles.Offered.Any(MayHire);
        return hiring && Tap("Staff");
    }

    // A new day, a new try.
    void BeginDay(int day)
    {
        (wishDay, wishes) = (day, 0);
        foreach (var (goal, tries) in inVain) if (tries >= IdleTaps) deadDays[goal] = deadDays.GetValueOrDefault(goal) + 1;
        inVain.Clear();
    }

    void NoteOutcome()
    {
        if (Shop.Purse.Coins < purse) inVain[wish.Id] = deadDays[wish.Id] = 0;
        else if (Shop.ViewFloor == wishFloor) inVain[wish.Id] = inVain.GetValueOrDefault(wish.Id) + 1;
    }

    bool MayHire(StaffRole role) =>
        StaffRoles.Unlocked(role, Shop.Progress.Level) && Shop.Staff.HasRoomFor(role) && purse >= 10 * StaffRoles.BaseWage(role);

    // Follows a goal to the last coin that it may take, unless it led nowhere today.
    bool Try(Goal goal)
    {
        if (goal.Kind == GoalKind.Goods && Shop.Storeroom.Used >= Shop.Storeroom.Capacity) return false;       // goods must find room first
        if (ShopGoals.Savings(Shop, goal) < goal.Cost || inVain.GetValueOrDefault(goal.Id) >= IdleTaps || !Tap("Aim")) return false;
        (wish, wishFloor, taps) = (goal, Shop.ViewFloor, 0);
        ordered &= goal.Kind != GoalKind.Goods;                           // the sheet opens once more
        return true;
    }

    // The button that brings the wish nearer, on the card that is open.
    Button? Wish(List<Button> buttons)
    {
        if (buttons.Named("Seed_mint") is { } seed) return seed;
        if (WantsOrders(Shop) && (AutoOrder(buttons) ?? NextOfStaff(buttons)) is { } told) return told;
        if (hiring && buttons.Named("Post0", "Hire") is { } hire)
        {
            hiring = false;
            return hire;
        }
        if (hiring) return buttons.Named("JobBoard") ?? AllNamed(buttons, "Free_").FirstOrDefault();
        if (wish.Kind == GoalKind.None || Shop.Purse.Coins < purse) return null;
        if (buttons.FindAll(button => button.Node.Name == "Buy") is { Count: > 0 } offers)
            return taps < IdleTaps * offers.Count ? offers[taps++ % offers.Count] : null;
        return buttons.Named(wish.Id.Replace("decor_", "Decor_", StringComparison.Ordinal));
    }

    static List<Button> AllNamed(List<Button> buttons, string start) =>
        buttons.FindAll(button => button.Node.Name.StartsWith(start, StringComparison.Ordinal));

    // A manager orders only when told to, on the manager's own page.
    static bool WantsOrders(ShopDirector shop) => shop.Day.Prepping && !shop.Staff.AutoOrder && shop.Staff.Employs(StaffRole.Manager);

    static Button? AutoOrder(List<Button> buttons) => buttons.Named("OrderRules") != null ? buttons.Named("Auto") : null;

    Button? NextOfStaff(List<Button> buttons) =>
        AllNamed(buttons, "Member_") is { Count: > 0 } staff ? staff[asked++ % staff.Count] : null;

    // The hand shows which unit goes where.
    void Furnish(ShopDirector shop)
    {
        // a storey opens above a full wall
        var placing = wish.Kind is GoalKind.Unit or GoalKind.Floor && shop.Purse.Coins >= purse;
        if (placing && shop.Hud.HandShows is var (from, to)) hands.Drag(from, to);
        else if (!Refine(shop)) Tap("Done");
    }
}
