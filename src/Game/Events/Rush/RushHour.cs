namespace Pennyway;

/// <summary>One rush hour a day: a crowd comes all at once, and whoever serves enough of it earns a bonus.</summary>
public sealed class RushHour(ShopDirector shop) : Feature(shop)
{
    const int FirstDay = 4;
    const float Earliest = 0.28f;                                         // of the opening hours
    const float Latest = 0.6f;                                            // of the opening hours
    const float TooLate = 0.75f;                                          // of the opening hours
    const float Shortest = 60;                                            // seconds
    const float Longest = 90;                                             // seconds
    const float LastQueueSeconds = 30;
    const float LongestRefill = 20;                                       // seconds at most that it waits for the first at a till
    const float CrowdPull = 2.4f;                                         // times as many shoppers
    const float MoreItems = 0.35f;                                        // kinds more in each basket
    const float MoreTwoOf = 0.1f;                                         // more often two of a kind
    const float ThemeCraving = 2;                                         // times as often as other goods
    const float SecondsPerGoal = 12;                                      // one shopper to serve in so many
    const int LeastGoal = 4;
    const int MostGoal = 12;
    const float MetFactor = 1.5f;                                         // times the bonus once the goal is met
    const float StreakStep = 0.25f;                                       // as much more for each further day in a row
    const int LongestStreak = 5;                                          // days
    const int CentsAShopper = 100;
    const int CentsALevel = 15;                                           // cents more for each level
    const int SmallestCoin = 25;                                          // cents

    const string SecondsLeft = "rush_left";
    const string ServedSoFar = "rush_served";
    const string TargetKey = "rush_target";

    readonly RushPill pill = new(shop);
    readonly HashSet<Shopper> seen = [];                                  // since its start
    readonly HashSet<Shopper> crowd = [];                                 // those the last queue waits for
    readonly HashSet<Shopper> paid = [];                                  // no longer to be counted
    RushTheme theme = RushTheme.All[0];
    string title = "";
    float startsAt = -1, length, left, refillLeft, windLeft;
    (float From, float Until) planned;                                    // of the opening hours, also once it is over
    int plannedDay, served, target;
    Phase phase;
    bool cardIsOpen;                                                      // while a card has the player's attention

    // A restart empties the shop: until somebody is at a till again time stands still, but not for ever.
    enum Phase { None, Refilling, Crowd, LastQueue }

    public bool On => phase != Phase.None;
    public override bool WantsHands => On;

    // Whether as many as should be are served; the others come without being asked for.
    bool Met => On && served >= target;

    bool Drawing => phase is Phase.Refilling or Phase.Crowd;

    /// <summary>How many times as many shoppers come in during the rush.</summary>
    public float Pull => Drawing && !cardIsOpen ? CrowdPull : 1;

    /// <summary>How much more than usual each of them buys: more kinds, and two of a kind.</summary>
    public (float Items, float TwoOf) Basket => Drawing ? (MoreItems, MoreTwoOf) : default;

    public override void Start() => People.Left += shopper => crowd.Remove(shopper);

    public override float Craving(ProductDefinition product) => Drawing && theme.Wants(product) ? ThemeCraving : 1;

    public override Occasion? Occasion => Drawing ? theme.Occasion : null;

    /// <summary>How many more than usual may be in the shop at once; a slow computer has less to spare.</summary>
    public override int Places(int usual)
    {
        var (most, full) = FrameBudget.Small ? (1, 9) : (3, 12);
        return Drawing ? Math.Clamp(full - usual, 0, most) : 0;
    }

    public override void Step()
    {
        if (Shop.Day.Working && plannedDay != State.Day) Plan();
        if (!On)
        {
            if (startsAt >= 0 && Shop.Day.Trading && Shop.Day.Fraction >= startsAt) TryBegin();
            return;
        }
        if (!Shop.Day.Working)
        {
            Settle();
            return;
        }
        cardIsOpen = Shop.Busy;
        CountPaid();
        if (Shop.Day.Closed) Wind();
        if (!cardIsOpen) Tick();
        if (On) Show();
    }

    void Tick()
    {
        if (phase == Phase.Refilling && (SomebodyAtTill || (refillLeft -= Time.Delta) <= 0)) phase = Phase.Crowd;
        if (phase == Phase.Crowd) TickCountdown();
        else if (phase == Phase.LastQueue) TickLastQueue();
    }

    void Plan()
    {
        (plannedDay, startsAt, planned) = (State.Day, -1, (float.MaxValue, 0));
        if (On) Settle();
        var classComes = Shop.ThemeDays.Today == ShopEvent.SchoolTrip;    // a rush of its own
        if (State.Day < FirstDay || Shop.Guided || classComes) return;
        var dice = DayDice.For(DayDice.Rush, State.Day);                  // the morning told of it: a restart changes nothing
        startsAt = dice.Range(Earliest, Latest);
        theme = ThemeOf(State.Day);
        length = dice.Range(Shortest, Longest);
        planned = (startsAt, startsAt + (length + LastQueueSeconds) / Shop.Day.Length);
        if (State.Data.rushDay == State.Day) startsAt = -1;
        else if (Shop.Day.Prepping && Sold(theme)) Shop.TodayNote.Tell("clock", RushTheme.Voice(theme.Mornings, State.Day));
    }

    /// <summary>Whether it comes or goes on then: a restart changes nothing in the answer.</summary>
    public override bool Plans(float hour, float air)
    {
        if (plannedDay != State.Day) Plan();
        return hour > planned.From - air && hour < planned.Until + air;
    }

    // Drawn once for the day, as it is told of on the evening before.
    static RushTheme ThemeOf(int day) => RushTheme.All[DayDice.For(DayDice.RushTheme, day).Range(0, RushTheme.All.Length)];

    /// <summary>Tells of a rush on the evening before, while there is time to stock up.</summary>
    public void TellTomorrow(DayReport slip)
    {
        var next = State.Day + 1;
        if (slip.Tomorrow.Count >= DayBook.TomorrowLines || next < FirstDay) return;
        if (Shop.ThemeDays.Planned(next) == ShopEvent.SchoolTrip || !Sold(ThemeOf(next))) return;
        slip.Tomorrow.Add((Catalog.Icon(ThemeOf(next).Icon), RushTheme.Voice(ThemeOf(next).Eves, next)));
    }

    // Whether what the crowd is after can be had here, and has a shelf.
    bool Sold(RushTheme theme) => Array.TrueForAll(theme.Named, Sold);
    bool Sold(string aisle) => Catalog.Products.Exists(product => product.Aisle == aisle && Shop.ProductOpen(product) && HasShelf(product));
    bool HasShelf(ProductDefinition product) => Grid.Units.Any(unit => unit.Kind.Keeps(product));

    public override void Keep(ShopDaySave day)
    {
        day.SetCount(SecondsLeft, On ? Math.Max(1, (int)left) : 0);
        day.SetCount(ServedSoFar, served);
        day.SetCount(TargetKey, target);
    }

    /// <summary>Goes on with a rush that was under way.</summary>
    public override void Resume(ShopDaySave day)
    {
        if (day.phase != ShopDaySave.PhaseOpen || day.Count(SecondsLeft) is not (> 0 and var seconds)) return;
        Plan();
        (phase, left, refillLeft) = (Phase.Refilling, seconds, LongestRefill);
        (served, target, title) = (day.Count(ServedSoFar), day.Count(TargetKey), Tr.Get(theme.Title));
        Shop.Demand.Apply();
    }

    bool SomebodyAtTill
    {
        get
        {
            var shoppers = People.Shoppers;
            for (int i = 0; i < shoppers.Count; i++) if (shoppers[i].AtTill) return true;
            return false;
        }
    }

    // Waits while the player is busy with a card, but not for ever.
    void TryBegin()
    {
        if (Shop.Day.Fraction > TooLate) startsAt = -1;
        else if (!Shop.Busy && Visible && !Shop.Guided) Begin();
    }

    bool Visible => Shop.Mode is ShopMode.Roam or ShopMode.Shelf or ShopMode.Till or ShopMode.Cellar;

    void Begin()
    {
        if (On || !Shop.Day.Trading) return;
        (phase, startsAt, left, served, cardIsOpen) = (Phase.Crowd, -1, length, 0, false);
        title = Tr.Get(theme.Title);
        crowd.Clear();
        seen.Clear();
        seen.UnionWith(People.Shoppers);
        paid.Clear();
        foreach (var shopper in People.Shoppers) if (shopper.Paid) paid.Add(shopper);
        target = Goal();
        State.Data.rushDay = State.Day;
        State.MarkDirty();
        Shop.Demand.Apply();

        int room = People.MostShoppers + Places(People.MostShoppers) - People.Present;
        for (int i = 0; i < Math.Min(room, 2); i++) People.Arrivals.Spawn();
        if (Sold(theme)) Hud.Toast(Tr.Get(theme.Starts));
        Hud.Toast(Tr.F("Kalabalık bastı: {0} müşteriye yetiş, ödülü kap", target));
        Sounds.Animals.Trill();
        theme.Arrival(Sounds);
        Haptics?.Play(HapticType.Medium);
    }

    // Each cashier on duty serves one more, and so does the quick till.
    int Goal()
    {
        var cashiers = Shop.Staff.Members.Count(one => one.role == StaffRole.Cashier && !Shop.Staff.IsPaused(one));
        var quick = Shop.QuickTill.Bought ? 1 : 0;
        return Math.Clamp(Maths.Round(length / SecondsPerGoal) + cashiers + quick, LeastGoal, MostGoal);
    }

    void TickCountdown()
    {
        left -= Time.Delta;
        var shoppers = People.Shoppers;
        for (int i = 0; i < shoppers.Count; i++) if (seen.Add(shoppers[i])) crowd.Add(shoppers[i]);
        if (left <= 0) Wind();
    }

    // Whoever has paid is served, though they still have their way to the door.
    void CountPaid()
    {
        var shoppers = People.Shoppers;
        for (int i = 0; i < shoppers.Count; i++)
            if (shoppers[i].Paid && paid.Add(shoppers[i])) CountServed();
    }

    void CountServed()
    {
        if (++served != target) return;
        Sounds.Medal();
        Haptics?.Play(HapticType.Light);
        Hud.Toast(Tr.Get(Drawing ? "Hedef tamam! Her yeni müşteri ödülü büyütür" : "Kalabalık hedefi tamam!"));
    }

    // Time is up: nobody new comes for the rush, and whoever came for it may finish.
    void Wind()
    {
        if (!Drawing) return;
        (phase, windLeft) = (Phase.LastQueue, LastQueueSeconds);
        Shop.Demand.Apply();
    }

    void TickLastQueue()
    {
        windLeft -= Time.Delta;
        crowd.RemoveWhere(static shopper => !shopper.Alive || shopper.Paid);
        if (crowd.Count == 0 || windLeft <= 0) Settle();
    }

    void Show()
    {
        var last = phase == Phase.LastQueue;
        var cashierLeft = last && Shop.MainTill.AutoServe;                // who sees the last ones off
        var show = !cardIsOpen && Visible && !Shop.TillView.Paying && !cashierLeft;
        if (last) pill.Show(show, Tr.Get("Son kuyruk"), theme.Icon, 0, windLeft / LastQueueSeconds, served, target, RushLook.LastQueue);
        else pill.Show(show, title, theme.Icon, left, left / length, served, target, Met ? RushLook.Met : RushLook.Open);
    }

    /// <summary>What the shop gets for a rush, in cents and whole quarters.</summary>
    public static int Bonus(int served, int level, int streak)
    {
        var factor = streak < 1 ? 1 : MetFactor * (1 + StreakStep * (Math.Min(streak, LongestStreak) - 1));
        return SmallestCoin * Maths.Round(factor * (CentsAShopper + CentsALevel * level) * served / SmallestCoin);
    }

    void Settle()
    {
        if (!On) return;
        (phase, cardIsOpen) = (Phase.None, false);
        crowd.Clear();
        seen.Clear();
        paid.Clear();
        Shop.Demand.Apply();

        var data = State.Data;
        var met = served >= target;
        var record = served > data.rushBest && data.rushBest > 0;
        data.rushStreak = met ? data.rushStreak + 1 : 0;
        data.rushBest = Math.Max(data.rushBest, served);
        if (met) data.rushesMet++;
        State.MarkDirty();

        int bonus = Bonus(served, Progress.Level, data.rushStreak);
        var from = pill.ScreenPlace;
        pill.Hide();
        Shop.Purse.Earn(bonus, MoneyReason.Rush, from);
        if (met) Cheer(bonus);
        else if (served == 0) Hud.Toast(Tr.Get("Kalabalık dağıldı"));
        else
        {
            Hud.Toast(Tr.F("Kalabalık dağıldı: {0} müşteri · +{1}", served, Money.Format(bonus)));
            Sounds.Register();
        }
        if (record) Hud.Toast(Tr.F("Kalabalık rekoru: {0} müşteri", served));
        if (data.rushStreak > 1) Hud.Toast(Tr.F("{0} gündür her kalabalığa yetiştin", data.rushStreak));
    }

    void Cheer(int bonus)
    {
        Hud.Toast(Tr.F("Kalabalık dağıldı: {0}/{1} · +{2}", served, target, Money.Format(bonus)));
        Sounds.Goal();
        Shop.Joy.Confetti();
        CoinFx.Shower(View, Shop.MainTill.IfAlive?.Counter.ScanAt, 7, 0.6f, Shop.CloseUp);
        Haptics?.Play(HapticType.Success);
        if (State.Data.rushesMet != 1) return;
        Shop.Diary.Write("rush_first", Tr.Get("İlk kalabalığı atlattık. Kasa hiç susmadı, öğle uykum kaçtı."), "clock",
            at: GroundFloor.Line[0], told: true);
    }
}
