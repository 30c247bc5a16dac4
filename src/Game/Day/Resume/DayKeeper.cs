namespace Pennyway;

/// <summary>Keeps a day under way in a section of its own in the save.
/// It is filled from the running shop right before every write,
/// and the next launch goes on from it, unless another run has played since.</summary>
public sealed partial class DayKeeper(ShopDirector shop) : Feature(shop)
{
    const float SeenEvery = 30;                                           // seconds
    static readonly TimeSpan stampWindow = TimeSpan.FromSeconds(60);      // two sections of one write carry the same stamp

    enum DayGo { Morning, Resume, Evening }

    float nextSeen;
    ISaveService? dayStore;                                               // none while the section must not be written
    ShopDaySave daySave = new();
    bool dayPending, dayTickFaulted;                                      // a resume waits for the day's start
    bool followsShop;                                                     // before a morning is done, tills still show yesterday's takings
    long dayPendingSeen;
    int dayGoodsBack;                                                     // put back at launch
    string language = "";                                                 // of all that this shop says: another one builds it anew

    /// <summary>Whether the day under way would come back after a restart.</summary>
    public bool Keeps => DayFills && !Shop.Day.AfterHours;

    /// <summary>Whether this morning only leads back into a day that was under way, or into its evening.</summary>
    public bool Returns => dayPending || State.Data.afterHours?.day == State.Day;

    /// <summary>The receipt of a day that had begun before a restart: what was bought before the doors opened,
    /// and all that the first day brought until then, still stands on it. None: the day begins now.</summary>
    public DayReport? Begun
    {
        get
        {
            var begun = daySave is { phase: ShopDaySave.PhaseNone, levelBefore: > 0 } && daySave.day == State.Day;
            return begun ? ReadFigures(daySave) : null;
        }
    }

    // The shop is in business on a day that is worth keeping; the first one begins anew until its doors close.
    bool DayFills => Carrying && (Shop.Day.Closed || State.Day >= 2 && !Shop.Guided);

    // Whether people are about with goods in their baskets: those are kept on the first day too.
    bool Carrying => Shop.Day.Underway && !Shop.Day.Prepping && State.Data != null;

    public override void Start()
    {
        var title = Shop.Optional<ILevelProgress>();                      // it names the shop's day
        if (title != null && title.CurrentLevel != State.Day) title.SetLevel(State.Day);
        language = Tr.Language;
        var store = Shop.Saves;
        if (store == null || !store.TryGet<ShopDaySave>(ShopDaySave.Key, out var record))
        {
            Device.Log(store == null ? "[DaySave] no save service: the day is not saved this session" : $"[DaySave] the \"{ShopDaySave.Key}\" section could not be read (no day is saved or resumed this session, nothing is written over it)");
            return;
        }
        (dayStore, daySave) = (store, record);
        daySave.Heal();
        Guarded("the launch's check failed (the day starts in the morning)", () =>
        {
            daySave.filler = FillDay;
            var (go, clear, note) = Decide(daySave, State.Day, State.Data.lastSeen, State.Data.afterHours?.day ?? 0);
            dayGoodsBack = ReturnCarried(toShelves: go != DayGo.Morning);
            if (clear) daySave.ClearDay();
            dayPending = go == DayGo.Resume;
            if (clear || dayPending) MarkDayDirty();
            Device.Note($"[DaySave] launch: {note}" + (dayGoodsBack > 0 ? $"; {dayGoodsBack} item(s) left in baskets put into the storeroom" : ""));
        });
        Shop.Run(DaySaveSteps());
    }

    // What becomes of a saved day, whether its record is to be cleared, and why.
    static (DayGo Go, bool Clear, string Note) Decide(ShopDaySave record, int day, long lastSeen, int eveningDay)
    {
        if (record.day <= 0) return (DayGo.Morning, false, "no day saved: the morning");
        if (record.day != day) return (DayGo.Morning, true, $"day {record.day} is over (the shop is on day {day}): the morning");
        if (eveningDay == day) return (DayGo.Evening, false, $"day {day}'s evening comes back");
        if (record.phase == ShopDaySave.PhaseClosed)
            return (DayGo.Morning, true, $"day {day} was under way, or closed with no evening saved: the morning");
        if (record.phase != ShopDaySave.PhaseOpen) return (DayGo.Morning, false, $"day {day} had not opened: the morning");
        if (day == 1) return (DayGo.Morning, true, "day 1 never resumes: the morning");
        var apart = TimeSpan.FromTicks(lastSeen - record.seen);
        if (lastSeen > 0 && record.seen > 0 && apart.Duration() <= stampWindow)
            return (DayGo.Resume, false, $"day {day} resumes after {record.served} shoppers, {Money.Format(record.takings)}");
        return (DayGo.Morning, true, $"another session ran since (stamp off by {(long)apart.TotalSeconds} s): the morning");
    }

    void MarkDayDirty() => dayStore?.MarkDirty(ShopDaySave.Key);

    public void NoteOpen()
    {
        if (dayPending) dayPendingSeen = State.Data.lastSeen;
        if (dayPending || (DayFills && !Shop.Day.AfterHours)) MarkDayDirty();
    }

    IEnumerator DaySaveSteps()
    {
        while (true)
        {
            yield return null;
            try { TickDaySave(); }
            catch (Exception fault)
            {
                if (!dayTickFaulted) Device.Log("[DaySave] tick", fault);
                dayTickFaulted = true;
            }
        }
    }

    /// <summary>Renews the stamp of when the shop was last seen; it reaches the file with the next write of the shop's section.</summary>
    public override void Step()
    {
        if (Time.Real >= nextSeen)
        {
            nextSeen = Time.Real + SeenEvery;
            State.Data.lastSeen = Time.Utc().Ticks;
        }
        if (Shop.Day.AfterHours || Shop.Day.Closed && Shop.Book.Today != null && State.Data.afterHours.day == State.Day) RefreshEvening();
    }

    void TickDaySave()
    {
        if (dayPending && Shop.Day.Underway) LetResumeGo();
        else if (dayPending && dayPendingSeen > 0) State.Data.lastSeen = dayPendingSeen;   // the stamp waits with the day
        if (Carrying && !Shop.Day.AfterHours)
        {
            MarkDayDirty();
            dayStore?.MarkDirty(ShopState.Key);
        }
        else if (Shop.Day.Prepping && Shop.Book.Today is { } morning
            && (morning.Purchases, morning.StockStart) != (daySave.purchases, daySave.stockStart)) MarkDayDirty();
        WatchTills();
    }

    // The morning stopped before it came to the resume: the day goes on as it began.
    void LetResumeGo()
    {
        dayPending = false;
        OwnDay(anew: true);
        Device.Log($"[DaySave] day {State.Day} began without reaching its resume: it goes on as it began, the saved hour let go");
    }

    void OwnDay(bool anew = false)
    {
        if (daySave.day == State.Day && !anew) return;
        daySave.ClearDay();
        daySave.day = State.Day;
        MarkDayDirty();
    }

    /// <summary>A count of today's that outlives a restart, by its name.</summary>
    public int Count(string id) => daySave.day == State.Day ? daySave.Count(id) : 0;      // also of a day that is not saved
    public void AddCount(string id, int more) => SetCount(id, Count(id) + more);

    public void SetCount(string id, int count)
    {
        OwnDay();
        if (daySave.Count(id) == count) return;
        daySave.SetCount(id, count);
        MarkDayDirty();
    }

    void FillDay(ShopDaySave record)
    {
        if (!Shop.Alive || record != daySave || !People.Alive) return;
        if (dayPending)
        {
            record.seen = State.Data.lastSeen;
            return;
        }
        if (!followsShop) return;
        if (Carrying) WriteCarried(record);
        if (Shop.Day.Underway && record.day == State.Day)
        {
            if (!DayFills) WriteFigures(record);                          // a day that begins anew goes on with its receipt
            record.told = [.. Shop.TodayNote.Lines.Select(row => new ToldSave { icon = row.Icon, line = row.Line, lang = language })];
        }
        if (!DayFills) return;
        if (record.day != State.Day) record.ClearDay();

        (record.phase, record.seen) = (Shop.Day.Closed ? ShopDaySave.PhaseClosed : ShopDaySave.PhaseOpen, State.Data.lastSeen);
        record.dayTime = Math.Clamp(Shop.Day.Seconds, 0, Shop.Day.Length);
        WriteFigures(record);
        KeepTills(record);
        record.SetCount(ShopDaySave.PaidInside, Shop.Sales.ServedNow - Shop.Sales.Served);
        record.SetCount(ShopDaySave.DayGoal, Shop.Sales.Goal);
        Shop.Features.Keep(record);
    }

    public void DayBegins(bool eveningBack)
    {
        var waited = dayPending;
        dayPending = false;
        Guarded("the day's start failed (the morning goes on)", () =>
        {
            if (waited && !eveningBack)
            {
                if (!Shop.Guided && BringDayBack(daySave))
                {
                    dayGoodsBack = 0;
                    return;
                }
                OwnDay(anew: true);
                Device.Note($"[DaySave] day {State.Day} starts in the morning");
            }
            if (!eveningBack)
            {
                OwnDay();
                FillMainTill(daySave.takings, daySave.served);
                Shop.Sales.StartCount(daySave.served, Shop.Sales.Goal);
            }
            if (dayGoodsBack > 0) Shop.TodayNote.Tell("box", Tr.F("Sepetlerde unutulan {0} ürün depoda", dayGoodsBack));
            dayGoodsBack = 0;
        });
        Shop.TodayNote.Recall(daySave.told.Where(row => row.lang == Tr.Language).Select(row => (row.icon, row.line)));
        followsShop = true;
    }

    public void Close()
    {
        if (daySave.day != State.Day || daySave.phase != ShopDaySave.PhaseOpen) return;
        daySave.phase = ShopDaySave.PhaseClosed;
        MarkDayDirty();
    }

    public void Clear()
    {
        dayPending = followsShop = false;
        Guarded("clearing the day failed", () =>
        {
            daySave.ClearDay();
            daySave.carried = [.. unknownGoods];
            foreach (var watch in watches.Values) watch.Loaded.Clear();
            MarkDayDirty();
        });
    }

    static void Guarded(string failure, Action step)
    {
        try { step(); }
        catch (Exception fault) { Device.Log($"[DaySave] {failure}", fault); }
    }
}
