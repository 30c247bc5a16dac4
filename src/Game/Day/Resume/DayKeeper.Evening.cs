namespace Pennyway;

// The evening is kept too: a restart brings it back with its receipt.
partial class DayKeeper
{
    (int Takings, int Served, int Purchases) eveningKept;                 // as last written

    // Writes it only when a figure has changed.
    void RefreshEvening()
    {
        if (eveningKept != (Shop.Features.TotalTakings, Shop.Sales.ServedNow, Shop.Book.Today?.Purchases ?? 0)) SaveEvening(now: false);
    }

    public void SaveEvening(bool now)
    {
        var kept = State.Data.afterHours ??= new();
        WriteFigures(kept);
        eveningKept = (kept.takings, kept.served, Shop.Book.Today?.Purchases ?? 0);
        if (now) State.SaveNow();
        else State.MarkDirty();
    }

    /// <summary>Brings back this day's evening after a restart; false when there is none.</summary>
    public bool ResumeEvening()
    {
        var kept = State.Data.afterHours;
        if (kept == null || kept.day < 1 || kept.day != State.Day) return false;

        Shop.Day.GoOnClosed(kept.served, Count(ShopDaySave.DayGoal));
        Shop.MainTill.TakingsToday = kept.takings;
        if (daySave.day == State.Day) ShareTakings(daySave, kept.takings);

        Shop.Book.GoOn(ReadFigures(kept));
        if (daySave.day == State.Day) CountPaidInside(daySave);
        Shop.Clock.Jump(open: false);
        Shop.Day.BeginEvening(resumed: true);
        return true;
    }
}
