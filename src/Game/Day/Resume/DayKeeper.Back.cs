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
        CountPaidInside(record);
        Guarded("the resumed day's light, sign or line failed (the day goes on)", () =>
        {
            Shop.Clock.Jump(open: true);
            Sounds.ShopOpen();
            Hud.Toast(Tr.Get("Gün sürüyor. Sıradaki müşteri, buyursun!"));
        });
        Device.Note($"[DaySave] day {State.Day} resumed: served {Shop.Sales.Served}/{Shop.Sales.Goal}, takings {Money.Format(Shop.Features.TotalTakings)}, {Shop.Visits.ToCome} visit(s) to come");
        return true;
    }

    // Whoever had paid is gone now, and counts as having left.
    void CountPaidInside(ShopDaySave record)
    {
        var inside = record.Count(ShopDaySave.PaidInside);
        record.SetCount(ShopDaySave.PaidInside, 0);
        if (inside > 0) Guarded("whoever had paid could not be counted", () => Shop.Report(Deeds.Serve, inside));
    }

    // Every feature takes up its day again, and each till its own.
    void ShareTakings(ShopDaySave record, int takings)
    {
        Shop.Features.Resume(record);
        var served = record.Count(ShopDaySave.TillsServed);
        for (var i = 1; i < Shop.Tills.All.Count; i++)
        {
            var till = Shop.Tills.All[i];
            (till.ServedToday, till.TakingsToday) = (record.Count(ShopDaySave.ServedAtTill + i), record.Count(ShopDaySave.TakenAtTill + i));
            served -= till.ServedToday;
        }
        FillMainTill(takings, served);
    }

    void KeepTills(ShopDaySave record)
    {
        var tills = Shop.Tills.All;
        record.SetCount(ShopDaySave.TillsServed, tills.Sum(static till => till.ServedToday));
        for (var i = 1; i < tills.Count; i++)
        {
            record.SetCount(ShopDaySave.ServedAtTill + i, tills[i].ServedToday);
            record.SetCount(ShopDaySave.TakenAtTill + i, tills[i].TakingsToday);
        }
    }

    // It answers for what nobody else sold, and in an old save for all tills.
    void FillMainTill(int takings, int served)
    {
        Shop.MainTill.TakingsToday = 0;
        Shop.MainTill.TakingsToday = Math.Max(0, takings - Shop.Features.TotalTakings);
        Shop.MainTill.ServedToday = Math.Max(0, served);
    }
}
