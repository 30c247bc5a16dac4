namespace Pennyway;

/// The evening is kept too: a restart brings it back with its receipt.
partial class DayKeeper
{
    (int Takings, int Served, int Purchases) eveningKept;                 // as last written

    /// Writes it only when a figure has changed.
    void RefreshEvening()
    {
        if (eveningKept != (Shop.Takings, Shop.Sales.ServedNow, Shop.Book.Today?.Purchases ?? 0)) SaveEvening(now: false);
    }

    public void SaveEvening(bool now)
    {
        var kept = State.Data.afterHours ??= new();
        (kept.day, kept.takings, kept.served) = (State.Day, Shop.Takings, Shop.Sales.ServedNow);
        if (Shop.Book.Today is { } report)
        {
            (kept.fillBefore, kept.stockStart, kept.levelBefore, kept.purchases) = (report.FillBefore, report.StockStart, report.LevelBefore, report.Purchases);
            kept.themeBonus = WriteGoods(report, kept.sold, kept.missed, kept.wished, kept.tooDear);
        }
        eveningKept = (kept.takings, kept.served, Shop.Book.Today?.Purchases ?? 0);
        if (now) State.SaveNow();
        else State.MarkDirty();
    }

    /// Goods scanned but not paid for are not sold yet. Answers the theme's bonus without them.
    int WriteGoods(DayReport report, List<StockSave> sold, List<StockSave> missed, List<StockSave> wished, List<StockSave> tooDear)
    {
        var (unpaid, themed) = DayRungSum();
        WriteLines(report.Sold, sold, unpaid);
        WriteLines(report.Missed, missed);
        WriteLines(report.Wished, wished);
        WriteLines(report.TooDear, tooDear);
        return Math.Max(0, report.ThemeBonus - Sales.ThemeBonus * themed);
    }

    static void WriteLines(Dictionary<ProductDefinition, int> from, List<StockSave> into, Dictionary<ProductDefinition, int>? less = null)
    {
        into.Clear();
        foreach (var (product, units) in from)
            if (units - (less?.GetValueOrDefault(product) ?? 0) is >= 1 and var rest) into.Add(new() { product = product.Id, units = rest });
    }

    void ReadGoods(DayReport report, List<StockSave> sold, List<StockSave> missed, List<StockSave> wished, List<StockSave> tooDear)
    {
        ReadLines(sold, report.Sold);
        ReadLines(missed, report.Missed);
        ReadLines(wished, report.Wished);
        ReadLines(tooDear, report.TooDear);
    }

    void ReadLines(List<StockSave> from, Dictionary<ProductDefinition, int> into)
    {
        foreach (var line in from) if (Catalog.Product(line?.product) is { } product && line!.units > 0) into[product] = line.units;
    }

    /// Brings back this day's evening after a restart; false when there is none.
    public bool ResumeEvening()
    {
        var kept = State.Data.afterHours;
        if (kept == null || kept.day < 1 || kept.day != State.Day) return false;

        Shop.GoOnClosed(kept.served);
        Shop.MainTill.TakingsToday = kept.takings;
        if (daySave.day == State.Day) ShareTakings(daySave, kept.takings);

        var report = new DayReport
        {
            Day = State.Day, LevelBefore = kept.levelBefore, FillBefore = kept.fillBefore, StockStart = kept.stockStart,
            Purchases = kept.purchases, ThemeBonus = kept.themeBonus, Rating = Shop.Sales.Rating,
        };
        ReadGoods(report, kept.sold, kept.missed, kept.wished, kept.tooDear);
        Shop.Book.GoOn(report);
        Shop.Clock.Jump(open: false);
        Shop.EnterAfterHours(resumed: true);
        return true;
    }
}
