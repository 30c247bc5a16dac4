namespace Pennyway;

/// <summary>The one next thing to aim for, and beside it the big one that the shop saves for.</summary>
public sealed partial class NextGoal(MarketDirector shop) : Feature(shop)
{
    const float LookEvery = 0.4f;                                         // seconds of real time
    const float AlmostThere = 0.97f;                                      // of the bar
    const float ChooseEvery = 5;                                          // seconds: people, shelves and lines move on
    const float RestingAfter = 3;                                         // seconds without a move: the mouse only lies there
    const float GlanceSeconds = 0.5f;                                     // seconds to read another goal and hold the hand back

    NextGoalPill? pill;
    DreamPill? dreamPill;
    Goal shown = Goal.None, former = Goal.None, dream = Goal.None;
    float nextLook, nextChoice, chosen, changed;
    Vector2 lastMouse;                                                    // a frame ago
    float mouseMoved;
    bool surprised;                                                       // whoever presses now saw the goal before this one
    (DayPhase, int) chosenAt;                                             // phase of the day and level
    (long, long) coins;                                                   // that the pills show
    bool worked;                                                          // something was done in the shop since the last look

    NextGoalPill Pill => pill ??= new(this);
    DreamPill DreamPill => dreamPill ??= new(this);

    /// <summary>The shop as goals are chosen from it.</summary>
    public ShopView Seen { get; } = new(shop);

    public Treats Treats { get; } = new(shop);

    // Nobody is told to spend tonight's wages.
    long Spare => Shop.Stock.SpareCoins;

    /// <summary>What the player could do by hand.</summary>
    public HandGoals Hands { get; } = new(shop);

    public override void Step()
    {
        Watch();
        Look();
        pill?.Step();
        dreamPill?.Step();
        PointToPlace();
    }

    /// <summary>The picture of a goal that only waits for a tap.</summary>
    public Sprite? Ready => Pill.Ready ?? DreamPill.Ready;

    // A press belongs to the picture that the player saw: where frames are long, that is one or two older.
    void Watch()
    {
        if (Pointer.At != lastMouse) (lastMouse, mouseMoved) = (Pointer.At, Time.Real);
        if (Pointer.Pressed) surprised = Time.Real - changed < GlanceSeconds + 2 * Time.RealDelta;
        else if (!Pointer.Down && !Pointer.Released) surprised = false;
    }

    // Whether a hand is near the goals: it presses, or the mouse is on its way there.
    bool HandNear => Pointer.Down || Hud.Pocket.Aimed && Time.Real < mouseMoved + RestingAfter;

    // Whoever comes back from a card, a shelf or the till finds another goal at once;
    // what else changes can wait for a moment, and until no hand is near.
    void Look()
    {
        if (Time.Real < nextLook) return;
        if (Time.Real > nextLook + LookEvery) nextChoice = 0;             // the shop stood still while the player was in the flat
        nextLook = Time.Real + LookEvery;
        if (Shop.Guided)
        {
            Pill.Show(Goal.None, 0, "");
            DreamPill.Show(Goal.None, 0, "");
        }
        if (Shop.Guided || !Shop.Roaming)
        {
            nextLook = nextChoice = 0;                                    // the pills stay where they are behind a card
            return;
        }
        if (nextChoice > 0 && HandNear)
        {
            ShowMoney();
            return;
        }
        var done = worked && IsDone(shown);
        worked = false;
        if (done || Time.Real >= nextChoice || chosenAt != (Shop.Day.Phase, Progress.Level)) Choose();
        else ShowMoney();
    }

    void ShowMoney()
    {
        if (coins == (Shop.Purse.Coins, Spare)) return;
        if (shown.Cost > 0) ShowNext();
        ShowDream();
    }

    public override void Counted(string what, int amount) => worked = true;

    // Whether a goal for the player's hands is done: nothing of it is left for now.
    bool IsDone(Goal goal) => goal.Kind == GoalKind.Hands && Hands.Find(goal) == null;

    void Choose()
    {
        var spoke = MathF.Min(Time.Real - chosen, ChooseEvery);
        if (Seen.AtWork && State.Data.advice is [.., var last] && last.goal == shown.Id) last.said += spoke;
        (nextChoice, chosen, chosenAt) = (Time.Real + ChooseEvery, Time.Real, (Shop.Day.Phase, Progress.Level));
        var next = MarketGoals.Next(Seen);
        var another = next.Title != shown.Title;                          // what still stands there isn't done
        if (another && !HasItsOwnMoment(shown.Kind) && MarketGoals.Met(Seen, shown)) Cheer(shown);
        if (another) (former, changed) = (shown, Time.Real);
        shown = next;
        Remember(next);
        ShowNext();
        KeepDream();
        ShowDream();
    }

    void ShowNext()
    {
        var (fill, value) = Progressed(shown);
        Pill.Show(shown, fill, value);
    }

    void Remember(Goal told)
    {
        if (told.Kind == GoalKind.None) return;
        var (advice, today) = (State.Data.advice, State.Day);
        var offered = Shop.Day.Prepping && MarketGoals.Payable(Seen, told);
        if (advice is [.., var last] && last.goal == told.Id && last.day == today && (last.offered || !offered)) return;

        var before = advice.Find(one => one.about == told.About);
        var again = before;
        if (before?.goal != told.Id || before.day != today)
            again = new() { about = told.About, goal = told.Id, day = today, inARow = DaysInARow(before) };
        again!.offered |= offered && again == before;                     // it has stood there for a moment
        again.said = 0;                                                   // a goal that comes back after another may be read once more
        advice.RemoveAll(one => one.about == told.About);
        advice.Add(again);
        State.MarkDirty();
    }

    int DaysInARow(AdviceSave? before)
    {
        if (before?.day == State.Day) return before.inARow;
        return before?.day == State.Day - 1 ? before.inARow + 1 : 1;
    }

    // Keeps the dream until it has come true: whoever saves for a bedroom isn't talked into a fountain.
    void KeepDream()
    {
        dream = MarketGoals.Dream(Seen);
        if (dream.Id == State.Data.dream) return;
        State.Data.dream = dream.Id;
        State.MarkDirty();
    }

    // Shows the dream beside the next goal, unless it is that itself.
    void ShowDream()
    {
        coins = (Shop.Purse.Coins, Spare);
        var (fill, value) = WayTo(dream);
        DreamPill.Show(dream.Id == shown.Id ? Goal.None : dream, fill, value);
    }

    /// <summary>How far the shop is with a dream: its level first, then the money, then the shelves below a new storey.</summary>
    public (float Fill, string Value) WayTo(Goal dream)
    {
        if (Progress.Level < dream.Level)
        {
            var grown = (Progress.Level + Progress.Fill) / dream.Level;
            return (MathF.Min(grown, AlmostThere), Tr.F("Seviye {0}", dream.Level));
        }
        var saved = Saved(dream.Cost);
        if (saved < 1 || MarketGoals.FirstStep(Seen, dream) == dream) return (saved, SavedFor(dream));
        return (AlmostThere, Tr.F("{0}/{1} raf", Seen.WallCellsUsed(Shop.OpenFloors - 1), MarketGoals.WallCellsForNextFloor));
    }

    // What is saved for a goal: the money that the purse shows, unless that is enough and can't be spared.
    string SavedFor(Goal goal) => Spare < goal.Cost && Shop.Purse.CanAfford(goal.Cost)
        ? Tr.Get("Akşama ödeme var")
        : $"{Money.Whole(Math.Min(Shop.Purse.Coins, goal.Cost) / 100 * 100)} / {Money.Whole(goal.Cost)}";

    // Others are celebrated by whoever brings them: once is enough.
    static bool HasItsOwnMoment(GoalKind kind) => kind is not (GoalKind.Unit or GoalKind.Decor or GoalKind.Upgrade or GoalKind.Stock);

    void Cheer(Goal met)
    {
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        if (FxSprites.InView(View, 0.5f, 0.6f, 4, 1, out var at, out var scale)) WorldFx.Ribbons(at, 12, scale);
        Hud.Toast(Tr.F("Hedef tamam: {0}", met.Title));
    }

    (float Fill, string Value) Progressed(Goal goal)
    {
        switch (goal.Kind)
        {
            case GoalKind.Level: return (Progress.Fill, "");
            case GoalKind.Star: return ToStar(Shop.Reputation.Stars);
            case GoalKind.Stock: return (0, Tr.F("{0} boş yer", Seen.Compartments.Count(place => place.Empty && place.Unit == goal.Unit)));
            case GoalKind.Helper: return (1, "");
            case GoalKind.Floor or GoalKind.Project or GoalKind.Room: return (Saved(goal.Cost), SavedFor(goal));
            case GoalKind.Treat: return (Saved(goal.Cost), Seen.CanAfford(goal.Cost) ? goal.Price : SavedFor(goal));
            case GoalKind.Hands: return Hands.Find(goal) is { } hand ? (hand.Fill, hand.Value) : (0, "");
            case GoalKind.Week: return Way(Shop.Paper.Week);
            case GoalKind.Quest: return Shop.Quests.Closest is { } quest ? (Share(quest.progress, quest.target), Way(quest)) : (0, "");
            default: return goal.Cost < 1 ? (1, SavedFor(goal)) : WithGoods(goal);
        }
    }

    (float, string) ToStar(int stars)
    {
        var (low, high) = (stars == 0 ? 0 : ShopStars.Steps[stars - 1], ShopStars.Steps[stars]);
        var reputation = Shop.Reputation.Points;
        return (Share(reputation - low, high - low), $"{reputation} / {high}");
    }

    // Money for the next goods has to be left.
    (float, string) WithGoods(Goal goal)
    {
        var needed = (goal.Cost + Seen.ForGoods + FirstGoods(goal)) / 100 * 100;
        var onlyGoodsLack = Spare >= goal.Cost && Spare < needed;
        return (Saved(needed), onlyGoodsLack ? goal.Price : SavedFor(goal));
    }

    // The bar fills with the purse, and is full once tonight's payments are there, too.
    float Saved(long cost) => Spare >= cost ? 1 : MathF.Min(Share(Shop.Purse.Coins, cost), AlmostThere);

    static (float, string) Way(WeekSave week) =>
        (Share(week.progress, week.target), $"{Math.Min(week.progress, week.target)} / {week.target}");

    // Goods come first: whoever spends the last coin on a shelf has nothing to put on it. Half of it filled is a start.
    int FirstGoods(Goal goal)
    {
        if (goal is not { Kind: GoalKind.Unit, Unit: { IsSeating: false } unit }) return 0;
        var boxes = MarketGoals.WaitingProducts(Seen, unit.Storage).Select(Shop.Ordering.BoxPrice);
        return boxes.Order().Take(Math.Max(1, unit.Width * unit.Rows / 2)).Sum();
    }

    static string Way(QuestSave quest) => quest.Done ? Tr.Get("Al") : Quests.Way(quest.kind, quest.progress, quest.target);

    static float Share(float part, float whole) => whole < 1 ? 0 : Math.Clamp(part / whole, 0, 1);

    public override IEnumerable<Finding> Check()
    {
        foreach (var goal in new[] { MarketGoals.Next(Seen), MarketGoals.Dream(Seen) })
        {
            if (goal.Kind is GoalKind.None or GoalKind.Quest) continue;
            if (MarketGoals.Met(Seen, goal)) yield return $"The goal {goal.Id} is met already";
        }
    }
}

/// <summary>When the shop's advisor last spoke of something, and what the advice was.</summary>
public sealed class AdviceSave
{
    public string about = "";
    public string goal = "";
    public int day;
    /// <summary>For how many days in a row the advice was about that.</summary>
    public int inARow = 1;
    /// <summary>Whether the player had the time and the money to follow the advice that morning.</summary>
    public bool offered;
    /// <summary>For how many seconds the advice was given on that day while shoppers were in.</summary>
    public float said;
}
