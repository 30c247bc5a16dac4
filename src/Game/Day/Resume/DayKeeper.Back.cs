namespace Pennyway;

// Puts a saved day back at the end of its morning: clock, takings, receipt and the visits still to come.
partial class DayKeeper
{
    const float ResumeHold = 6;                                           // seconds
    const float LatestResume = 0.98f;                                     // share of the day

    bool BringDayBack(ShopDaySave record)
    {
        if (!People.Alive || !Hud.Alive || !Shop.MainTill.Alive) return false;

        Shop.Day.GoOn(MathF.Min(record.dayTime, LatestResume * Shop.Day.Length), record.served, record.Count(ShopDaySave.DayGoal));
        People.HoldSpawns(ResumeHold);
        ShareTakings(record, record.takings);
        Shop.Book.GoOn(ReadFigures(record));
        Guarded("the resumed day's light, sign or line failed (the day goes on)", () =>
        {
            Shop.Clock.Jump(open: true);
            Sounds.ShopOpen();
            Hud.Toast(Tr.Get("Gün sürüyor. Sıradaki müşteri, buyursun!"));
        });
        Device.Note($"[DaySave] day {State.Day} resumed: served {Shop.Sales.Served}/{Shop.Sales.Goal}, takings {Money.Format(Shop.Features.TotalTakings)}, {Shop.Visits.ToCome} visit(s) to come");
        return true;
    }

    // Every feature takes up its day again.
    void ShareTakings(ShopDaySave record, int takings)
    {
        Shop.Features.Resume(record);
        FillMainTill(takings, record.Count(ShopDaySave.TillsServed));
    }

    // It answers for what nobody else sold.
    void FillMainTill(int takings, int served)
    {
        Shop.MainTill.TakingsToday = 0;
        Shop.MainTill.TakingsToday = Math.Max(0, takings - Shop.Features.TotalTakings);
        Shop.MainTill.ServedToday = Math.Max(0, served);
    }
}
