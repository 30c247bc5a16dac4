/*
 * Keeps the pill for the next goal up to date, cheers when a goal is met and leads the player to
 * it. Step runs two jobs: Look picks the goal through ShopGoals.Next and fills the pill, and
 * PointToPlace moves the hand while a unit is being led to its place. A tap on the pill calls
 * Follow, which may set that unit. The last goal put on the pill stays in a field, so that Look
 * can tell when it gives way to another.
 */
namespace Pennyway;

/// <summary>The one next thing to aim for.</summary>
public sealed partial class NextGoal(ShopDirector shop) : Feature(shop)
{
    const float LookEvery = 0.5f;                                         // seconds of real time
    const float GoodsFirst = 0.95f;                                       // of the bar, while the rest of the money is for goods

    GoalPill? pill;
    Goal shown = Goal.None;
    float nextLook;

    GoalPill Pill => pill ??= new(Shop, Follow);

    /// <summary>The picture of a goal that only waits for a tap.</summary>
    public Sprite? Ready => Pill.Ready;

    public override void Step()
    {
        Look();
        PointToPlace();
    }

    /// <summary>
    /// Picks the goal anew at most twice a second of real time. While the player is not roaming, or
    /// is being guided, the pill hides and the goal shown is kept, so one met meanwhile is still
    /// cheered at the next look.
    /// </summary>
    void Look()
    {
        if (Time.Real < nextLook) return;
        nextLook = Time.Real + LookEvery;
        if (!Shop.Roaming || Shop.Guided)
        {
            Pill.Hide();
            return;
        }
        var next = ShopGoals.Next(Shop);
        // A new id alone is no success, as a more urgent goal may have pushed the old one aside.
        // Met is therefore asked about the old goal, before it is overwritten below.
        if (next.Id != shown.Id && ShopGoals.Met(Shop, shown)) Cheer(shown);
        shown = next;
        var (fill, value) = Progressed(next);
        Pill.Show(next, fill, value);
    }

    void Cheer(Goal met)
    {
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        if (FxSprites.InView(View, 0.5f, 0.6f, 4, 1, out var at, out var scale)) WorldFx.Ribbons(at, 12, scale);
        Hud.Toast(Tr.F("\"{0}\" tamam", met.Title));
    }

    (float Fill, string Value) Progressed(Goal goal)
    {
        switch (goal.Kind)
        {
            case GoalKind.Level: return (Progress.Fill, Tr.F("Şimdi {0}", Progress.Level));
            case GoalKind.Star: return ToStar(Shop.Reputation.Stars);
            case GoalKind.Week: return Way(Shop.Paper.Week);
            case GoalKind.Quest: return Shop.Quests.Closest is { } quest ? (Share(quest.progress, quest.target), Way(quest)) : (0, "");
            case GoalKind.Goods when FillsWithVan: return (0, Tr.F("Yolda {0} koli", Shop.Orders.PendingBoxes));
            default:
                // Ready means that the cost is covered after restocking and bills, not just by the
                // purse. A cost of 0 is always ready, as Savings never falls below 0.
                var ready = ShopGoals.Savings(Shop, goal) >= goal.Cost;
                if (goal.Kind == GoalKind.Goods && ready) return (1, "");
                var (coins, price) = (Shop.Purse.Coins, Money.Whole(goal.Cost));
                if (goal.Count > 1)
                {
                    price = Tr.F("tanesi {0}", price);
                    if (ready) return (1, price);
                }
                var fill = ready ? 1 : MathF.Min(Share(coins, goal.Cost), GoodsFirst);
                // Cents are cut to whole coins by integer division: 12,345 of 20,000 cents shows
                // as 12,300, with the bar at 0.62. Once the purse covers the cost but Savings does
                // not, the line below takes over and the bar stops at GoodsFirst.
                if (ready || coins < goal.Cost) return (fill, $"{Money.Whole(Math.Min(coins, goal.Cost) / 100 * 100)} / {price}");
                return (fill, goal.Kind == GoalKind.Goods ? price : Tr.F("Önce mal · {0}", price));
        }
    }

    // Whether the first goods for the bare shelf are still on their way.
    bool FillsWithVan => ShopGoals.BareShelf(Shop) is var (_, goods)
        && goods.Exists(good => Shop.Orders.Pending(good) > 0) && !goods.Exists(good => State.GoodsOf(good) > 0);

    (float, string) ToStar(int stars)
    {
        // The bar runs from the last star to the next: with steps at 100 and 250, 160 points fill
        // 60 / 150 = 0.4. ForStar gives no goal past the last step, so Steps[stars] exists here.
        var (low, high) = (stars == 0 ? 0 : ShopStars.Steps[stars - 1], ShopStars.Steps[stars]);
        var reputation = Shop.Reputation.Points;
        return (Share(reputation - low, high - low), $"{reputation} / {high}");
    }

    static (float, string) Way(WeekSave week) =>
        (Share(week.progress, week.target), $"{Math.Min(week.progress, week.target)} / {week.target}");

    static string Way(QuestSave quest) => quest.Done ? Tr.Get("Al") : Quests.ProgressText(quest.kind, quest.progress, quest.target);

    static float Share(float part, float whole) => whole < 1 ? 0 : Math.Clamp(part / whole, 0, 1);
}
