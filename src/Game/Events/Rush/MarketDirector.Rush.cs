/*
 * Runs one rush a day, stepped by TickRush through waiting, countdown, last queue and settling.
 * PlanRush draws the moment, theme and length; TryRush starts the rush once that moment has come,
 * and WindRush swaps the countdown for the last queue. InitRush hooks the rush into customer
 * demand through delegates that read RushCounts, so starting, winding down and settling each
 * change the flags first and call ApplyDemand after.
 */
namespace Pennyway;

/// One rush hour a day: a crowd comes all at once, and whoever serves enough of it earns a bonus.
partial class MarketDirector
{
    const int FirstRushDay = 4;
    const float RushEarliest = 0.28f, RushLatest = 0.6f, RushTooLate = 0.75f;      // of the opening hours
    const float ShortestRush = 60, LongestRush = 90, LastQueue = 30;               // seconds
    const float RushPullOn = 2.4f, RushItems = 0.35f, RushTwoOf = 0.1f, RushAppeal = 2;
    const float SecondsPerGoal = 12;                                               // one shopper to serve in so many
    const int LeastRushGoal = 4, MostRushGoal = 12;

    /// <summary>
    /// Shoppers already inside at the start go into rushSeen only, so the last queue does not wait
    /// for them.
    /// </summary>
    readonly HashSet<Customer> rushSeen = [], rushCrowd = [];                      // since its start; those the last queue waits for
    RushTheme rushTheme = RushTheme.All[0];
    string rushTitle = "";
    /// <summary>
    /// rushAt is a fraction of the opening hours, with -1 for no rush waiting to start; the others
    /// are seconds.
    /// </summary>
    float rushAt = -1, rushLength, rushLeft, rushWindLeft;
    int rushPlanDay, rushServed, rushTarget;
    bool rushWinding, rushPaused;

    public bool RushOn { get; private set; }
    bool RushCounts => RushOn && !rushWinding;

    partial void InitRush()
    {
        RushPull = () => RushCounts && !rushPaused ? RushPullOn : 1;
        RushRoom = RoomForRush;
        RushBasket = () => RushCounts ? (RushItems, RushTwoOf) : default;
        // Wraps the earlier hook instead of replacing it, so the factors multiply: a wanted
        // product at 1.5 gets 3 during the countdown.
        var season = Customers.Seasonal;
        Customers.Seasonal = product => (season?.Invoke(product) ?? 1) * (RushCounts && rushTheme.Wants(product) ? RushAppeal : 1);
        Customers.Left += RushShopperLeft;
    }

    /// <summary>
    /// Extra places shrink as the usual crowd grows: 10 gives 2, 12 or more gives 0, and 8 is
    /// capped at 3. In lite mode or at quality 0 there is one at most, for crowds below 9.
    /// </summary>
    int RoomForRush(int crowd)
    {
        if (!RushCounts) return 0;
        return FrameBudget.Lite || Screen.Quality == 0 ? Math.Clamp(9 - crowd, 0, 1) : Math.Clamp(12 - crowd, 0, 3);
    }

    partial void TickRush()
    {
        if (open && !afterHours && rushPlanDay != State.Day) PlanRush();
        if (!RushOn)
        {
            if (rushAt >= 0 && Trading && DayFraction >= rushAt) TryRush();
            return;
        }
        if (!open || dayOver || afterHours)
        {
            SettleRush();
            return;
        }
        rushPaused = RushHeld();
        // Comes before the pause is looked at, so closing time ends the countdown even behind an
        // open card.
        if (closing) WindRush();
        if (rushWinding) TickLastQueue();
        else if (!rushPaused) TickCountdown();
        // The tick above may have settled the rush, and showing it then would undo the hiding of
        // the pill.
        if (RushOn) ShowRush();
    }

    void PlanRush()
    {
        (rushPlanDay, rushAt) = (State.Day, -1);
        if (RushOn) SettleRush();
        // StartRush writes rushDay, so a day that has had its rush is not given a second one.
        if (State.Day < FirstRushDay || Guided || State.Data.rushDay == State.Day) return;
        rushAt = Dice.Free.Range(RushEarliest, RushLatest);
        rushTheme = RushTheme.All[Dice.Free.Range(0, RushTheme.All.Length)];
        rushLength = Dice.Free.Range(ShortestRush, LongestRush);
        if (prepping) TodayLine("clock", Tr.Get(rushTheme.Morning));
    }

    /// Waits while the player is busy with a card, but not for ever.
    void TryRush()
    {
        if (DayFraction > RushTooLate) rushAt = -1;
        else if (!RushHeld() && RushSeen && !Guided) StartRush();
    }

    bool RushHeld() => Hud.ModalOpen || popupUp || menuUp || autoCard || mode is MarketMode.Idle or MarketMode.Build;
    bool RushSeen => mode is MarketMode.Roam or MarketMode.Shelf or MarketMode.Till or MarketMode.Stockroom;

    public void StartRush()
    {
        if (RushOn || !Trading) return;
        (rushAt, rushLeft, rushServed, RushOn, rushWinding, rushPaused) = (-1, rushLength, 0, true, false, false);
        rushTitle = Tr.Get(rushTheme.Title);
        rushCrowd.Clear();
        rushSeen.Clear();
        rushSeen.UnionWith(Customers.Shoppers);
        // A 75 second rush gives 6, and two cashiers and the kiosk raise that to 9.
        rushTarget = Math.Clamp(Maths.Round(rushLength / SecondsPerGoal) + Staff.Count(StaffRole.Cashier) + (KioskOpen ? 1 : 0), LeastRushGoal, MostRushGoal);
        State.Data.rushDay = State.Day;
        State.MarkDirty();
        ApplyDemand();

        // RushRoom gives 0 unless RushCounts holds, so this must come after the flags are set.
        // Those spawned here are not in rushSeen yet, so the next countdown tick adds them to the
        // crowd.
        int room = Customers.MaxCustomers + RushRoom(Customers.MaxCustomers) - Customers.Present;
        for (int i = 0; i < Math.Min(room, 2); i++) Customers.Spawn();
        Hud.Toast(Tr.Get(rushTheme.Starts));
        Hud.Toast(Tr.F("Yoğun saat: {0} müşteriye hizmet et, bonus kazan", rushTarget));
        Sounds.Trill();
        rushTheme.Arrival(Sounds);
        Haptics?.Play(HapticType.Medium);
    }

    void TickCountdown()
    {
        rushLeft -= Time.Delta;
        var shoppers = Customers.Shoppers;
        for (int i = 0; i < shoppers.Count; i++) if (rushSeen.Add(shoppers[i])) rushCrowd.Add(shoppers[i]);
        if (rushLeft <= 0) WindRush();
    }

    /// <summary>
    /// Counts each paid shopper who leaves during the rush or its last queue, including those who
    /// came before it. Testing for equality makes the goal sound once, not again for each shopper
    /// beyond it.
    /// </summary>
    void RushShopperLeft(Customer shopper)
    {
        rushCrowd.Remove(shopper);
        if (!RushOn || !shopper.Paid || ++rushServed != rushTarget) return;
        Sounds.Medal();
        Haptics?.Play(HapticType.Light);
        Hud.Toast(Tr.Get("Yoğun saat hedefi tamam!"));
    }

    /// Time is up: nobody new comes for the rush, and who came for it may finish.
    void WindRush()
    {
        // Called on every tick while closing, so without this check the last queue would start its
        // 30 seconds afresh each time.
        if (!RushCounts) return;
        (rushWinding, rushWindLeft) = (true, LastQueue);
        ApplyDemand();
    }

    void TickLastQueue()
    {
        if (rushPaused) return;
        rushWindLeft -= Time.Delta;
        rushCrowd.RemoveWhere(static shopper => !shopper.Alive || shopper.Paid);
        if (rushCrowd.Count == 0 || rushWindLeft <= 0) SettleRush();
    }

    void ShowRush()
    {
        bool show = !rushPaused && RushSeen;
        if (rushWinding) Hud.RushPill(show, Tr.Get("Son kuyruk"), rushTheme.Icon, 0, rushWindLeft / LastQueue, rushServed, rushTarget, RushLook.LastQueue);
        else Hud.RushPill(show, rushTitle, rushTheme.Icon, rushLeft, rushLeft / rushLength, rushServed, rushTarget, rushServed >= rushTarget ? RushLook.Met : RushLook.Open);
    }
}
