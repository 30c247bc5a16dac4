namespace Pennyway;

/// The day's end: the receipt, what is paid and earned for it, and the way into the next morning.
partial class DayBook
{
    public const int TomorrowLines = 3;
    const float NearlyThere = 0.5f;                                       // of a level
    const float WagesTold = 1.8f;                                         // seconds of the morning: below its note, not on it
    const int BonusShare = 10;                                            // the closing bonus is a tenth of the takings
    const int FewBonusCoins = 4, MostBonusCoins = 10, CentsPerCoin = 500, SmallBonus = 2000;

    /// The receipt waits for a free screen.
    public bool Due { get; private set; }

    public void Close() => Due = true;

    public void ShowReport()
    {
        Due = false;
        var slip = Today ??= new() { Day = State.Day };
        slip.Takings = Shop.Features.Takings;
        slip.Served = Shop.Sales.Served;
        slip.Stars = MarketProgress.StarsFor(Shop.Sales.Served, Shop.Sales.Goal);
        slip.UnitsSold = slip.Sold.Values.Sum();
        (slip.LevelAfter, slip.FillAfter, slip.StockEnd) = (Progress.Level, Progress.Fill, StockWorth());
        slip.Extras = Shop.Kept.Count(ShopDaySave.Extras);
        slip.Wages = (int)Math.Min(Shop.Hiring.WagesDue, Shop.Purse.Coins);
        slip.Electricity = (int)Math.Min(Shop.Features.Power, Math.Max(0, Shop.Purse.Coins - slip.Wages));
        State.Data.lastProfit = Math.Max(0, ReportCard.SlipProfit(slip, Shop.Kept.Count(ShopDaySave.Ingredients), slip.StockEnd - slip.StockStart));

        PromiseToComeBack();
        var closedBefore = State.Data.closedDay == State.Day;
        State.Data.closedDay = State.Day;
        State.MarkDirty();
        Shop.Records.CloseDay(slip);
        DiaryClose(slip);
        Shop.ThemeDays.CloseDay(slip);
        Shop.Reputation.CloseDay(slip, again: closedBefore);
        if (!closedBefore) Shop.Paper.CloseDay(slip);
        FillTomorrow(slip);
        Sounds.DayEnd();
        slip.Bonus = slip.Takings / BonusShare;
        slip.BonusTimes = 1;
        Card.Show(slip, () => Settle(slip), Shop.Favours.Ready(Favours.Triple) ? granted => Triple(slip, granted) : null);
    }

    void Triple(DayReport slip, Action granted) => Shop.Favours.Ask(Favours.Triple, () =>
    {
        slip.BonusTimes = 3;
        State.Data.tripleDays++;
        State.MarkDirty();
        granted();
    });

    /// All money of the night and the new day reach the file together: a crash before it repeats the evening, one after it has lost nothing.
    void Settle(DayReport slip)
    {
        if (!Shop.Day.Over || slip.Day != State.Day) return;
        var bonus = slip.BonusTimes * slip.Bonus;
        var due = Shop.Hiring.WagesDue;
        slip.Wages = PayOrDrop(slip.Wages, "wages");
        Shop.Hiring.Owe(Math.Clamp(due - slip.Wages, 0, slip.Purchases));
        slip.Electricity = PayOrDrop(slip.Electricity, "electricity");
        Shop.Purse.Give(slip.ThemeBonus, "theme");
        Shop.Purse.Give(bonus, slip.BonusTimes > 1 ? $"level_reward_x{slip.BonusTimes}" : "level_reward");

        State.Data.avgTakings = State.Data.avgTakings < 1 ? slip.Takings : Maths.Round(slip.Takings * 0.3f + State.Data.avgTakings * 0.7f);
        Shop.Season.CloseDay(slip.Stars);
        Shop.Kept.Clear();
        Shop.Away.Seen();
        State.NextDay();
        State.SaveNow();

        Nightfall.Pass(Shop, () =>
        {
            Shop.Later(WagesTold, () => Chips.Show(slip.Wages, Catalog.Icon("staff"), Palette.Sky, Tr.Get("Maaşlar")));
            if (bonus > 0) Shop.Purse.FlyCoins(bonus, new(Screen.Width * 0.62f, Screen.Height * 0.3f), bonus < SmallBonus ? FewBonusCoins : Math.Min(bonus / CentsPerCoin, MostBonusCoins));
            if (!MarketLevel.Current.Alive) return;
            MarketLevel.Current.CloseShop(0, slip.Stars);
            Shop.Net.NightHandOff();
        });
    }

    /// What the purse refuses is dropped.
    int PayOrDrop(int cents, string sink) => cents > 0 && Shop.Purse.Pay(cents, sink) ? cents : 0;

    /// On the first evening somebody always promises to come back.
    void PromiseToComeBack()
    {
        if (State.Day != 1 || Shop.Regulars.All.Any(known => Shop.Regulars.RequestOf(known) is ({ }, _, 2))) return;
        if (Shop.Regulars.All.Where(someone => someone.UnlockLevel <= Progress.Level).MaxBy(Shop.Regulars.Points) is { } regular) Shop.PutAside.Promise(regular);
    }

    void DiaryClose(DayReport slip)
    {
        if (slip.Stars >= 3) Shop.Diary.Write("first_3stars", Tr.Get("İlk üç yıldızlı gün! Kapanışta herkes gülümsüyordu."), "star");
        var best = State.Data.bestTakings;
        if (slip.Takings <= best) return;
        State.Data.bestTakings = slip.Takings;
        Shop.Diary.Write("best_day", Tr.F("En iyi günümüz: {0}. gün, {1} ciro.", State.Day, Money.Format(slip.Takings)), "till", rewrite: best > 0);
    }

    void FillTomorrow(DayReport slip)
    {
        if (Shop.ThemeDays.Announced(Shop.ThemeDays.Planned(State.Day + 1)) is { } special) Add("star", special);
        if (Year.Holiday(State.Day + 1) && Shop.ThemeDays.SellsSweets) Add("star", Tr.Get("Bayram: şeker iki kat aranır"));
        Shop.Rush.TellTomorrow(slip);
        foreach (var regular in Shop.Regulars.All)
            if (Shop.Regulars.RequestOf(regular) is ({ } product, var count, var due) && due == State.Day + 1 && slip.Tomorrow.Count < TomorrowLines)
                slip.Tomorrow.Add((regular.Portrait ?? product.Icon, Shop.PutAside.Line(regular, product, count, tomorrow: true)));
        if (slip.Tomorrow.Count < TomorrowLines && Shop.Regulars.NewFace(Progress.Level) is { } face) slip.Tomorrow.Add((face.Portrait, Tr.F("Yeni bir yüz: {0}", face.Name)));
        if (Shop.Orders.PendingBoxes > 0) Add("truck", Tr.F("Sabah kapıda {0} koli", Shop.Orders.PendingBoxes));
        var told = slip.Tomorrow.Count;
        Shop.Rain.TellTomorrow(slip);
        if (slip.Tomorrow.Count == told && ShopCalendar.WeekBegins(State.Day + 1)) Add("star", Tr.Get("Yeni hafta: tema ve indirimler"));
        Shop.Garden.TellTomorrow(slip);
        foreach (var line in slip.ManagerNote.Split('\n', StringSplitOptions.RemoveEmptyEntries)) Add("staff", line);
        if (slip.Tomorrow.Count < TomorrowLines && Progress.Fill > NearlyThere && Shop.Levels.Ahead is { } ahead) slip.Tomorrow.Add(ahead);

        void Add(string icon, string line)
        {
            if (slip.Tomorrow.Count < TomorrowLines) slip.Tomorrow.Add((Catalog.Icon(icon), line));
        }
    }
}
