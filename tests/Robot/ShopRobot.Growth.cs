namespace Pennyway.Robot;

/// Spends what the shop earns, as its goal pill proposes, and hires whoever can be had.
partial class ShopRobot
{
    const int Savings = 8000;                                             // cents that stay in the purse
    const int WishesADay = 15;
    const int Patience = 3;                                               // taps that lead nowhere

    readonly Dictionary<string, int> inVain = new(StringComparer.Ordinal), deadDays = new(StringComparer.Ordinal);
    Goal wish = Goal.None;
    long purse;                                                           // when the wish came up
    int bare, piled;                                                      // compartments without goods, and units in the storeroom, then
    bool hiring;
    int wishFloor;                                                        // in view then: a goal upstairs is ridden to first
    int wishes, wishDay, taps;                                            // taps: on the card that should grant the wish

    /// Off for pictures of a shop as it stands.
    public bool Grows { get; init; } = true;

    /// Goals that could be paid for and led nowhere, on several days.
    public IEnumerable<string> DeadEnds => deadDays.Where(goal => goal.Value >= Patience).Select(goal => goal.Key);

    /// True: there was something to buy, and the way to it was taken.
    bool Grow(MarketDirector shop)
    {
        if (!Grows) return false;
        if (wishDay != shop.State.Day)
        {
            (wishDay, wishes) = (shop.State.Day, 0);
            foreach (var (goal, tries) in inVain) if (tries >= Patience) deadDays[goal] = deadDays.GetValueOrDefault(goal) + 1;
            inVain.Clear();                                               // a new day, a new try
        }
        if (wish.Kind != GoalKind.None && (shop.Purse.Coins < purse || wish.Kind == GoalKind.Stock && Bare < bare || wish.Kind == GoalKind.Hands && Piled < piled)) inVain[wish.Id] = deadDays[wish.Id] = 0;
        else if (wish.Kind != GoalKind.None && shop.ViewFloor == wishFloor) inVain[wish.Id] = inVain.GetValueOrDefault(wish.Id) + 1;
        (wish, purse, hiring) = (Goal.None, shop.Purse.Coins, false);
        if (++wishes > WishesADay) return false;

        var (next, dream) = (MarketGoals.Next(shop.NextGoal.Seen), MarketGoals.Dream(shop.NextGoal.Seen));
        if (dream.Kind is GoalKind.Floor or GoalKind.Project && shop.Progress.Level >= dream.Level && Try(dream, "Dream")) return true;
        if ((next.Cost > 0 || (next.Kind == GoalKind.Stock || next.Pressing) && purse > Savings) && Try(next, "Aim")) return true;
        hiring = StaffRoles.Offered.Any(role => StaffRoles.Unlocked(role, shop.Progress.Level) && shop.Staff.HasRoomFor(role) && purse >= 10 * StaffRoles.BaseWage(role));
        return hiring && Tap("Staff");
    }

    int Bare => Shop.Grid.Units.Sum(unit => unit.Sections.Count(section => section.IsEmpty));

    /// Follows a goal that the purse allows, unless it led nowhere today.
    bool Try(Goal goal, string pill)
    {
        if (goal.Cost + Savings > purse || inVain.GetValueOrDefault(goal.Id) >= Patience || !Tap(pill)) return false;
        (wish, wishFloor, bare, piled, taps, ordered) = (goal, Shop.ViewFloor, Bare, Piled, 0, false);
        if (goal.Kind == GoalKind.Treat) (homeTouches, bought, wanted) = (0, false, null);
        return true;
    }

    /// The button that brings the wish nearer, on the card that is open.
    Button? Wish(List<Button> buttons)
    {
        if (buttons.Named("Seed_mint") is { } seed) return seed;
        if (WantsOrders(Shop) && ((buttons.Named("OrderRules") != null ? buttons.Named("Auto") : null) ?? NextOfStaff(buttons)) is { } told) return told;
        if (hiring && buttons.Named("Post0", "Hire") is { } hire)
        {
            hiring = false;
            return hire;
        }
        if (hiring) return buttons.Named("JobBoard") ?? buttons.Find(button => button.Node.Name.StartsWith("Free_", StringComparison.Ordinal));
        if (wish.Kind == GoalKind.Treat && buttons.Named("Wear") is { } wear) return wear;
        if (wish.Id.StartsWith("finer_", StringComparison.Ordinal) && buttons.Named("Upgrade") is { } finer && Shop.Purse.Coins >= purse) return finer;
        if (wish.Kind == GoalKind.None || Shop.Purse.Coins < purse) return null;
        if (wish.Id.StartsWith("cat_", StringComparison.Ordinal) && buttons.Find(button => button.Node.Name.StartsWith("Toy", StringComparison.Ordinal)) is { } toy) return taps++ < Patience ? toy : null;
        if (buttons.FindAll(button => button.Node.Name == "Buy") is { Count: > 0 } offers) return taps < Patience * offers.Count ? offers[taps++ % offers.Count] : null;
        return buttons.Named(wish.Id.Replace("decor_", "Decor_", StringComparison.Ordinal));
    }

    int asked;                                                            // of the staff, one after the other

    /// A manager orders only when told to, on the manager's own page.
    static bool WantsOrders(MarketDirector shop) => shop.Day.Prepping && !shop.Staff.AutoOrder && shop.Staff.Employs(StaffRole.Manager);

    Button? NextOfStaff(List<Button> buttons) => buttons.FindAll(button => button.Node.Name.StartsWith("Member_", StringComparison.Ordinal)) is { Count: > 0 } staff ? staff[asked++ % staff.Count] : null;

    /// The hand shows which unit goes where.
    void Furnish(MarketDirector shop)
    {
        if (wish.Kind is GoalKind.Unit or GoalKind.Floor && shop.Purse.Coins >= purse && shop.Hud.HandShows is var (from, to)) hands.Drag(from, to);      // a storey opens above a full wall
        else if (!Refine(shop)) Tap("Done");
    }
}
