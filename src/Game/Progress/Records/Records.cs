namespace Pennyway;

/// <summary>The shop's busiest day, cheered while it happens, and what the neighbours bring on its anniversary
/// and on the cat's birthday.</summary>
public sealed class Records(ShopDirector shop) : Feature(shop)
{
    const int CatBirthdayTreat = 5;                                       // points of the cat's bond
    const int GiftBase = 2500;                                            // cents
    const int GiftEachLevel = 500;                                        // cents more for each level
    const int LeastGift = 5000;                                           // cents
    const int MostGift = 20000;                                           // cents
    const int Ribbons = 12;
    const float AfterTill = 0.8f;                                         // seconds: the till has rung

    KeptSection<RecordsSave>? kept;
    int toBeat, known;                                                    // shoppers served when last looked; below 0: not yet today

    RecordsSave Marks => kept!.Data;

    public override void Start()
    {
        const string unread = "[Records] The shop's records could not be read (this session runs in memory, nothing is written over them)";
        kept = new(Shop.Saves, RecordsSave.Key, unread);
        Marks.Heal();
    }

    public override void Morning()
    {
        (toBeat, known) = (CountToBeat(Marks, State.Day), -1);
        Shop.Hud.Counter.Beat(toBeat);
        Hud.Bar.SetGoal(Shop.Sales.Served, Shop.Sales.Goal);
        if (State.Day < 2 || Shop.Guided || kept!.Broken) return;         // a gift that can't be noted would be given every morning
        if (ShopCalendar.Anniversary(State.Day) && Due(RecordsSave.Anniversary, ShopCalendar.Years(State.Day))) CelebrateShop();
        if (ShopCalendar.CatBirthday(State.Day) && Due(RecordsSave.CatBirthday, ShopCalendar.CatAge(State.Day))) CelebrateCat();
    }

    /// <summary>Follows the counter that the player sees, for the day's record: whoever has paid is served.</summary>
    public void Follow()
    {
        int now = Shop.Sales.ServedNow, before = known < 0 ? now - 1 : known;
        if (now <= before) return;
        known = now;
        bool stars = before < Shop.Sales.Goal && now >= Shop.Sales.Goal;
        bool record = toBeat > 0 && before <= toBeat && now > toBeat;
        if (stars || record) Shop.Later(AfterTill, () => Tell(stars, record ? now : 0));
    }

    void Tell(bool stars, int record)
    {
        if (stars)
        {
            if (record < 1) Sounds.Goal();                                // the record has the same tune
            Cheer();
            People.Celebrate();
            Hud.Toast(Tr.F("Üç yıldız! Bugün {0} müşteri ağırladın", Shop.Sales.ServedNow));
        }
        if (record > 0) Shop.Joy.Record(record);
    }

    public void CloseDay(DayReport slip)
    {
        slip.Record = Close(Marks, State.Day, Shop.Sales.Served, out bool changed);
        if (!changed) return;
        kept!.Mark();
        if (!slip.Record.Beaten) return;
        var page = Tr.F("En kalabalık günümüz: {0}. gün, {1} müşteri.", State.Day, Shop.Sales.Served);
        Shop.Diary.Write("best_served", page, "staff", rewrite: true);
    }

    void Cheer()
    {
        if (FxSprites.InView(View, 0.5f, 0.6f, 4, 1, out var at, out var scale)) WorldFx.Ribbons(at, Ribbons, scale);
    }

    // The record ------------------------------------------------------------------------------------------------------

    /// <summary>The number that today's count has to beat. A day that was closed before and goes on doesn't race itself.</summary>
    public static int CountToBeat(RecordsSave records, int today)
    {
        if (records.Day(RecordsSave.Served) != today) return records.Value(RecordsSave.Served);
        return records.Day(RecordsSave.ServedBefore) == today ? records.Value(RecordsSave.ServedBefore) : 0;
    }

    /// <summary>Enters a day's count into the records. The very first record is set in silence: its best is 0.</summary>
    public static (int Best, bool Beaten) Close(RecordsSave records, int today, int served, out bool changed)
    {
        served = Math.Max(served, 0);
        var record = records.Mark(RecordsSave.Served);
        changed = record.value > 0 ? served > record.value : served != record.value || record.day != today;
        if (changed)
        {
            if (record.value > 0 && record.day != today)
            {
                var before = records.Mark(RecordsSave.ServedBefore);
                (before.value, before.day) = (record.value, today);
            }
            (record.value, record.day) = (served, today);
        }
        var beforeToday = records.Day(RecordsSave.ServedBefore) == today ? records.Value(RecordsSave.ServedBefore) : 0;
        bool beaten = record.day == today && beforeToday > 0;
        return (record.day != today || beaten ? record.value : 0, beaten);
    }

    // Special days ----------------------------------------------------------------------------------------------------

    int AnniversaryGift => Math.Clamp(GiftBase + GiftEachLevel * Progress.Level, LeastGift, MostGift);

    // Whether a special day's gift is due; it is noted before it is given, so that nobody gets it twice.
    bool Due(string day, int years)
    {
        if (Marks.Day(day) >= State.Day) return false;
        var mark = Marks.Mark(day);
        (mark.value, mark.day) = (years, State.Day);
        kept!.Mark();
        return true;
    }

    void CelebrateShop()
    {
        int years = ShopCalendar.Years(State.Day), gift = AnniversaryGift;
        Shop.Purse.Earn(gift, MoneyReason.Anniversary);
        State.SaveNow();
        Sounds.Animals.Trill();
        Shop.TodayNote.Tell("gift", Tr.F("Bugün dükkânın {0}. yıl dönümü! Komşulardan hediye: {1}", years, Money.Format(gift)));
        var page = Tr.F("Bugün yıl dönümümüz! Komşular kapıya çiçek bıraktı: dükkânın {0}. yılı.", years);
        Shop.Joy.Birthday(years, Shop.Diary.Write($"anniversary_{years}", page, "gift", told: true));
    }

    void CelebrateCat()
    {
        Shop.CatCare.Bond.Gift(CatBirthdayTreat);
        State.SaveNow();
        Sounds.Animals.Meow();
        Shop.TodayNote.Tell("cat", Tr.Get("Bugün {cat}'in doğum günü! Komşular ona mama getirdi"));
        var page = Tr.Get("Bugün benim doğum günümdü! Mama da pasta kadar güzelmiş.");
        var her = PhotoSubject.Of(Shop.Cat.IfAlive?.Node, PhotoSubject.SmallSize);
        Shop.Diary.Write($"cat_birthday_{ShopCalendar.CatAge(State.Day)}", page, "cat", at: her, told: true);
    }

    public override IEnumerable<Finding> Check()
    {
        foreach (var mark in Marks.marks)
            if (mark.day > State.Day) yield return $"The record {mark.id} was set on day {mark.day}, which is still to come";
    }
}
