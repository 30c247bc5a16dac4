namespace Pennyway;

// The day's end: the receipt, what is paid and earned for it, and the way into the next morning.
partial class DayBook
{
    public const int TomorrowLines = 3;
    const float NearlyThere = 0.5f;                                       // of a level: then the receipt names the next one
    const float BillsAfter = 1.8f;                                        // seconds of the morning: below its note, not on it
    const float BonusAfter = 4.4f;                                        // seconds of the morning, when the bills are gone
    const int BonusDivisor = 10;                                          // the closing bonus is a tenth of the takings
    const string Tripled = "bonus_times";
    const string StockShown = "stock_shown";                              // the goods' worth on a receipt that was written, in cents
    const float NewestDayWeight = 0.3f;                                   // its share in the usual takings
    const int SmallBonus = 2000;                                          // cents
    const int FewBonusCoins = 4;                                          // fly for a small bonus
    const int MostBonusCoins = 10;
    const int CentsPerCoin = 500;                                         // in each coin that flies for a larger bonus

    /// <summary>Whether the receipt waits for a free screen.</summary>
    public bool Due { get; private set; }

    public void Close() => Due = true;

    public void ShowReport()
    {
        Due = false;
        var slip = Today ??= new() { Day = State.Day };
        Reckon(slip);
        CloseBooks(slip);
        FillTomorrow(slip);
        Sounds.DayEnd();
        slip.Bonus = slip.Takings / BonusDivisor;
        slip.BonusTimes = Math.Max(1, Shop.Kept.Count(Tripled));           // the tea for it outlives a restart
        var mayTriple = slip.BonusTimes == 1 && Shop.Favours.Ready(Favours.Triple);
        Card.Show(slip, () => Settle(slip), mayTriple ? granted => Triple(slip, granted) : null);
    }

    void Reckon(DayReport slip)
    {
        slip.Takings = Shop.Features.TotalTakings;
        slip.Served = Shop.Sales.Served;
        slip.Stars = ShopProgress.StarsFor(Shop.Sales.Served, Shop.Sales.Goal);
        slip.GoodsSold = slip.Sold.Values.Sum();
        slip.LevelAfter = Progress.Level;
        slip.FillAfter = Progress.Fill;
        slip.StockEnd = StockWorth();
        Shop.Kept.SetCount(StockShown, slip.StockEnd);
        slip.Orders = Shop.Kept.Count(ShopDaySave.Orders);
        slip.Licenses = Shop.Kept.Count(ShopDaySave.Licenses);
        slip.Wages = (int)Math.Min(Shop.Hiring.WagesDue, Shop.Purse.Coins);
        slip.Electricity = (int)Math.Min(Shop.Features.Power, Math.Max(0, Shop.Purse.Coins - slip.Wages));
        var spent = Shop.Kept.Count(ShopDaySave.Ingredients) + slip.Purchases + slip.Licenses + slip.Electricity + slip.Wages;
        State.Data.lastProfit = Math.Max(0, slip.Takings + slip.ThemeBonus - spent);
    }

    // All that is told of a day once it is over; after a restart in the evening some of it has been.
    void CloseBooks(DayReport slip)
    {
        PromiseToComeBack();
        var again = State.Data.closedDay == State.Day;
        State.Data.closedDay = State.Day;
        State.MarkDirty();
        Shop.Records.CloseDay(slip);
        WriteDiary(slip);
        Shop.ThemeDays.CloseDay(slip);
        Shop.Reputation.CloseDay(slip, again);
        if (!again) Shop.Paper.CloseDay(slip);
    }

    void Triple(DayReport slip, Action granted) => Shop.Favours.Ask(Favours.Triple, () =>
    {
        slip.BonusTimes = 3;
        Shop.Kept.SetCount(Tripled, slip.BonusTimes);
        State.Data.tripleDays++;
        State.MarkDirty();
        granted();
    });

    // The night's money and the new day reach the file together: a crash before it repeats the evening, one after it has lost nothing.
    void Settle(DayReport slip)
    {
        if (!Shop.Day.Over || slip.Day != State.Day) return;
        var bonus = slip.BonusTimes * slip.Bonus;
        PayTheNight(slip, bonus);
        CountAsUsual(slip.Takings);
        Shop.SeasonStamps.CloseDay(slip.Stars);
        Shop.Kept.Clear();
        Shop.Away.NoteOpen();
        State.NextDay();
        State.SaveNow();

        Nightfall.Pass(Shop, () =>
        {
            TellTheNight(slip, bonus);
            FlyBonus(bonus);
            if (!DayLevel.Current.Alive) return;
            DayLevel.Current.CloseShop(0, slip.Stars);
            Shop.Net.NightHandOff();
        });
    }

    // Tells why the purse isn't what it was in the evening.
    void TellTheNight(DayReport slip, int bonus)
    {
        Shop.Later(BillsAfter, () =>
        {
            Chips.Show(slip.Wages, Catalog.Icon("staff"), Palette.Sky, Tr.Get("Yevmiyeler"));
            Chips.Show(slip.Electricity, Catalog.Icon("home_lamp"), Palette.Mustard, Tr.Get("Elektrik"));
        });
        Shop.Later(BonusAfter, () =>
        {
            if (bonus > 0) Chips.ShowEarned(Tr.F("Günün bereketi {0}", Money.Signed(bonus)));
            if (slip.ThemeBonus > 0) Chips.ShowEarned(Tr.Get("Haftanın reyonu"), slip.ThemeBonus);
        });
    }

    void PayTheNight(DayReport slip, int bonus)
    {
        slip.Wages = PayOrDrop(slip.Wages, MoneyReason.Wages);
        slip.Electricity = PayOrDrop(slip.Electricity, MoneyReason.Electricity);
        Shop.Purse.Give(slip.ThemeBonus, MoneyReason.Theme);
        Shop.Purse.Give(bonus, MoneyReason.LevelReward);
    }

    // Takes money from the purse; what that refuses is dropped.
    int PayOrDrop(int cents, MoneyReason reason) => cents > 0 && Shop.Purse.Pay(cents, reason) ? cents : 0;

    void CountAsUsual(int takings)
    {
        var usual = State.Data.avgTakings;
        State.Data.avgTakings = usual < 1 ? takings : Maths.Round(takings * NewestDayWeight + usual * (1 - NewestDayWeight));
    }

    void FlyBonus(int cents)
    {
        if (cents < 1) return;
        var coins = cents < SmallBonus ? FewBonusCoins : Math.Min(cents / CentsPerCoin, MostBonusCoins);
        Shop.Purse.FlyCoins(cents, new(Screen.Width * 0.62f, Screen.Height * 0.3f), coins);
    }

    // On the first evening somebody always promises to come back.
    void PromiseToComeBack()
    {
        if (State.Day != 1 || Shop.Regulars.All.Any(known => Shop.Regulars.RequestOf(known) is ({ }, _, 2))) return;
        var met = Shop.Regulars.All.Where(someone => someone.UnlockLevel <= Progress.Level);
        if (met.MaxBy(Shop.Regulars.Points) is { } regular) Shop.PutAside.Promise(regular);
    }

    void WriteDiary(DayReport slip)
    {
        if (slip.Stars >= 3) Shop.Diary.Write("first_3stars", Tr.Get("İlk üç yıldızlı gün! Kapanışta ben bile gülümsedim."), "star");
        var best = State.Data.bestTakings;
        if (slip.Takings <= best) return;
        State.Data.bestTakings = slip.Takings;
        var takings = Money.Format(slip.Takings);
        var page = State.Day == 1
            ? Tr.F("İlk günümüz: kasada {0}. Daha nicelerine!", takings)
            : Tr.F("En iyi günümüz: {0}. gün, kasada {1}.", State.Day, takings);
        Shop.Diary.Write("best_day", page, "till", rewrite: best > 0);
    }

    // The most important first: only a few lines have room.
    void FillTomorrow(DayReport slip)
    {
        var tomorrow = State.Day + 1;
        var ordered = Shop.Buyers.ManagerOrdered;                         // it may have taken half of the purse
        if (Shop.ThemeDays.Announced(Shop.ThemeDays.Planned(tomorrow)) is { } special) Add("star", special);
        if (ordered != null) Add("truck", ordered);
        else if (Shop.Orders.PendingBoxes > 0) Add("truck", Tr.F("Sabah kapıda {0} koli", Shop.Orders.PendingBoxes));
        if (Year.Holiday(tomorrow) && Shop.ThemeDays.SellsSweets) Add("star", Tr.Get("Bayram: şeker iki kat aranır"));
        if (Calendar.Birthday(tomorrow) is var (cake, birthday)) Add(cake, birthday);
        Shop.Rush.TellTomorrow(slip);
        foreach (var regular in Shop.Regulars.All)
            if (Shop.Regulars.RequestOf(regular) is ({ } product, var count, var due) && due == tomorrow)
                Put(regular.Portrait ?? product.Icon, Shop.PutAside.Line(regular, product, count, tomorrow: true));
        if (Shop.Regulars.NewFace(Progress.Level) is { } face) Put(face.Portrait, Tr.F("Yeni bir yüz: {0}", face.Name));
        var told = slip.Tomorrow.Count;
        Shop.Rain.TellTomorrow(slip);
        if (slip.Tomorrow.Count == told && ShopCalendar.WeekBegins(tomorrow)) Add("star", Tr.Get("Yeni hafta: indirim başka reyonda"));
        Shop.Garden.TellTomorrow(slip);
        var byDay = Shop.Buyers.ClerkOrdered;                             // is no news of tomorrow
        foreach (var line in slip.ManagerNote.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            if (line != ordered && line != byDay) Add("staff", line);
        if (Progress.Fill > NearlyThere && Shop.Levels.Ahead is var (icon, level)) Put(icon, level);

        void Add(string icon, string line) => Put(Catalog.Icon(icon), line);

        void Put(Sprite? icon, string line)
        {
            if (slip.Tomorrow.Count < TomorrowLines) slip.Tomorrow.Add((icon, line));
        }
    }
}
