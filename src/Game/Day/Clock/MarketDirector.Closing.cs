namespace Pennyway;

/// The day's end: the receipt, what is paid and earned for it, and the way into the next morning.
partial class MarketDirector
{
    public const int TomorrowLines = 3;
    const int BonusShare = 10;                         // lines; the bonus is a tenth of the takings
    const int FewBonusCoins = 4, MostBonusCoins = 10, CentsPerCoin = 500, SmallBonus = 2000;

    const int KioskPower = 250;                                           // cents a day

    bool reporting;                                                       // the receipt is due
    bool nightWaiting;                                                    // the framework takes its time with the next day

    // What features add to the receipt; each sets its own when it starts. In cents.
    public Func<int> RoutineEarnings { get; set; } = static () => 0;
    public Func<string, int> DayCountOf { get; set; } = static _ => 0;    // a count of today's, by name
    public Func<(Dictionary<ProductDefinition, int>? Units, int OfTheme)> UnpaidGoods { get; set; } = static () => default;

    /// Today's sales enter the shop's memory of what sells, once.
    void DemandClose()
    {
        try { if (report != null) Stock.FoldDemand(report); }
        catch (Exception fault) { Device.Log("[Demand] The day could not be folded into the demand memory (the evening goes on)", fault); }
    }

    void ShowReport()
    {
        reporting = false;
        var slip = report ??= new() { Day = State.Day };
        slip.Takings = Takings;
        slip.Served = servedToday;
        slip.Stars = MarketProgress.StarsFor(servedToday, dayGoal);
        slip.UnitsSold = slip.Sold.Values.Sum();
        (slip.LevelAfter, slip.FillAfter, slip.StockEnd) = (Progress.Level, Progress.Fill, StockWorth());
        slip.RoutineCents = RoutineEarnings();
        slip.Extras = DayCountOf(ShopDaySave.Extras);
        slip.Wages = (int)Math.Min(WagesDue(), Coins);
        slip.Electricity = (int)Math.Min(Electricity, Math.Max(0, Coins - slip.Wages));
        State.Data.lastProfit = Math.Max(0, slip.Takings + slip.ThemeBonus - DayCountOf(ShopDaySave.Ingredients) - slip.Purchases - slip.Electricity - slip.Wages);

        PromiseToComeBack();
        var closedBefore = State.Data.closedDay == State.Day;
        State.Data.closedDay = State.Day;
        State.MarkDirty();
        DiaryClose(slip);
        if (!closedBefore) CloseWeek(slip);
        repToday = 0;                                                     // counted above, or when the day was closed first
        FillTomorrow(slip);
        Sounds.DayEnd();
        slip.Bonus = slip.Takings / BonusShare;
        slip.BonusTimes = 1;
        Hud.ShowReport(slip, () => Settle(slip));
    }

    // Records and the day's event; reputation, streak and the week, which count a day once; the advert that triples the bonus
    partial void CloseWeek(DayReport slip);

    /// All money of the night and the new day reach the file together: a crash before it repeats the evening, one after it has lost nothing.
    void Settle(DayReport slip)
    {
        if (!dayOver || slip.Day != State.Day) return;
        var stars = MarketProgress.StarsFor(servedToday, dayGoal);
        var bonus = slip.BonusTimes * (slip.Takings / BonusShare);
        slip.Wages = PayOrDrop(slip.Wages, "wages");
        WagesChip(slip.Wages);
        slip.Electricity = PayOrDrop(slip.Electricity, "electricity");
        economy?.Add(economy.Soft, slip.ThemeBonus, "theme");
        economy?.Add(economy.Soft, bonus, slip.BonusTimes > 1 ? $"level_reward_x{slip.BonusTimes}" : "level_reward");

        State.Data.avgTakings = State.Data.avgTakings < 1 ? slip.Takings : Maths.Round(slip.Takings * 0.3f + State.Data.avgTakings * 0.7f);
        DaySaveClear();
        Seen();
        State.NextDay();
        State.SaveNow();

        if (bonus > 0) FlyCoins(bonus, bonus < SmallBonus ? FewBonusCoins : Math.Min(bonus / CentsPerCoin, MostBonusCoins), new(Screen.Width * 0.62f, Screen.Height * 0.3f));
        if (!MarketLevel.Current.Alive) return;
        MarketLevel.Current.CloseShop(0, stars);
        NightHandOff();
    }

    partial void DaySaveClear();

    public int Electricity => Sum(this, static (feature, _) => feature.Power) + (State.Data.kiosk ? KioskPower : 0) + Maths.Round(lightCents);

    public int WagesDue() => Staff.WagesDue(State.Day);

    /// What the purse refuses is dropped.
    int PayOrDrop(int cents, string sink) => cents > 0 && Pay(cents, sink) ? cents : 0;

    /// On the first evening somebody always promises to come back.
    void PromiseToComeBack()
    {
        if (State.Day != 1 || Regulars.All.Any(known => Regulars.RequestOf(known) is ({ }, _, 2))) return;
        var regular = Regulars.All.Where(someone => someone.UnlockLevel <= Progress.Level).MaxBy(Regulars.Points);
        if (regular == null) return;
        var open = Catalog.Products.Where(Progress.IsUnlocked);
        var product = regular.Favourites.Find(good => Progress.IsUnlocked(good) && Grid.InShop(good) >= 2) ?? open.FirstOrDefault(good => Grid.InShop(good) >= 2) ?? open.FirstOrDefault();
        if (product != null) Regulars.SetRequest(regular, product, Grid.InShop(product) > 2 ? 3 : 2, State.Day + 1);
    }

    void DiaryClose(DayReport slip)
    {
        if (slip.Stars >= 3) Note("first_3stars", Tr.Get("İlk üç yıldızlı gün! Kapanışta herkes gülümsüyordu."), "star");
        var best = State.Data.bestTakings;
        if (slip.Takings <= best) return;
        State.Data.bestTakings = slip.Takings;
        Note("best_day", Tr.F("En iyi günümüz: {0}. gün, {1} ciro.", State.Day, Money.Format(slip.Takings)), "till", rewrite: best > 0);
    }

    void FillTomorrow(DayReport slip)
    {
        if (Orders.PendingBoxes > 0) Add("truck", Tr.F("Sabah kapıda {0} kutu", Orders.PendingBoxes));
        foreach (var regular in Regulars.All)
            if (Regulars.RequestOf(regular) is ({ } product, var count, var due) && due == State.Day + 1 && slip.Tomorrow.Count < TomorrowLines)
                slip.Tomorrow.Add((regular.Portrait ?? product.Icon, PutAside.Line(regular, product, count, tomorrow: true)));
        var told = slip.Tomorrow.Count;
        Rain.TellTomorrow(slip);
        if (slip.Tomorrow.Count == told && State.Day % 7 == 0) Add("star", Tr.Get("Yeni hafta: tema ve indirimler"));
        foreach (var line in slip.ManagerNote.Split('\n', StringSplitOptions.RemoveEmptyEntries)) Add("staff", line);

        void Add(string icon, string line)
        {
            if (slip.Tomorrow.Count < TomorrowLines) slip.Tomorrow.Add((Catalog.Icon(icon), line));
        }
    }
}
