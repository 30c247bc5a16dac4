namespace Pennyway;

/// <summary>The shop earns a little while the player is away: a manager keeps it open, or else the cat keeps watch.</summary>
public sealed class TimeAway(ShopDirector shop) : Feature(shop)
{
    const float LeastHours = 0.5f;                                        // that count as an absence
    const float MostHours = 8;                                            // that are paid for
    const float GiftHours = 72;                                           // after which there is a gift
    const int GiftFromDay = 3;
    const int GiftBase = 10000;                                           // cents
    const int GiftPerLevel = 2000;                                        // cents for each level
    const float DaysPerHour = 0.125f;                                     // an hour away counts as so much of a day
    const float ManagerShare = 0.5f;                                      // of a day's takings
    const float CatShare = 0.3f;                                          // of the last day's profit
    const int LeastDay = 20000;                                           // cents that a day is thought to take at least
    const int LeastWatch = 800;                                           // cents that the cat finds at least
    const float CardAfter = 1.5f;                                         // seconds
    static readonly long longest = TimeSpan.FromDays(366).Ticks;

    KeptSection<AwaySave>? section;
    float cardAt = -1;
    bool told;                                                            // since the game started

    /// <summary>What waits for the player, whatever it came from; adverts keep their record here too.</summary>
    public AwaySave Record => section!.Data;
    public void Mark() => section!.Mark();

    /// <summary>Works out what the shop earned meanwhile. Runs before anything renews the stamp of when the shop was last seen.</summary>
    public override void Start()
    {
        section = new(Shop.Saves, AwaySave.Key, "[Away] What the shop earned meanwhile could not be read (it is told again next time)");
        Record.Heal();
        Record.awayOwed = (int)Math.Min(Record.awayOwed, 2 * TwoNights);  // paid twice; damaged digits bring no more
        Record.awayWelcome = Math.Min(Record.awayWelcome, Welcome);
        var away = State.Data.lastSeen > 0 ? Math.Clamp(Time.Utc().Ticks - State.Data.lastSeen, 0, longest) : 0;
        Owe((float)TimeSpan.FromTicks(away).TotalHours);
    }

    /// <summary>Notes that the shop was open for business at this moment.</summary>
    public void NoteOpen()
    {
        State.Data.lastSeen = Time.Utc().Ticks;
        State.MarkDirty();
        Shop.Kept.NoteOpen();
    }

    /// <summary>Has the card come a little later, on the first morning after the game's start.</summary>
    public override void Morning()
    {
        if (!told) cardAt = Time.Real + CardAfter;
        told = true;
    }

    public override bool OpenWaiting()
    {
        if (cardAt < 0 || Time.Real < cardAt || !Shop.Quiet) return false;
        cardAt = -1;
        if (Record.awayOwed < 1 && Record.awayWelcome < 1) return false;
        var manager = Record.awayOwed > 0 && !Record.awayByCat ? Shop.Staff.Of(StaffRole.Manager) : null;
        var portrait = Shop.Hiring.PortraitOf(manager);
        new AwayCard(this).Show(portrait.IfAlive ?? Catalog.Icon("cat"), manager?.Shown ?? Tr.CatNow, Record);
        return true;
    }

    // Adds a time away to what is owed. What was never fetched stops growing at two full nights.
    void Owe(float hours)
    {
        var (earned, welcome, byCat) = Earned(hours);
        if (earned < 1 && welcome < 1) return;
        var before = Record.awayOwed;
        var most = TwoNights + (Record.awayDoubled ? before / 2 : 0);
        Record.awayOwed = (int)Math.Max(before, Math.Min(most, (long)before + earned));
        if (Record.awayOwed > before) Record.awayByCat = byCat && (before < 1 || Record.awayByCat);
        Record.awayWelcome = Math.Max(Record.awayWelcome, welcome);
        Record.awayHours = MathF.Max(Record.awayHours, MathF.Min(hours, MostHours));
        Mark();
    }

    long TwoNights => 2L * Math.Max(Watch(MostHours), Trade(MostHours));

    int Welcome => GiftPerLevel * Progress.Level + GiftBase;

    (int Cents, int Welcome, bool ByCat) Earned(float hours)
    {
        var managed = Shop.Staff.Works(StaffRole.Manager);
        int traded = managed ? Trade(hours) : 0, watched = Watch(hours);
        var welcome = hours >= GiftHours && State.Day >= GiftFromDay ? Welcome : 0;
        return (Math.Max(traded, watched), welcome, !managed || watched > traded);
    }

    int Trade(float hours)
    {
        if (hours < LeastHours) return 0;
        var days = MathF.Min(hours, MostHours) * DaysPerHour;
        return Maths.Round(days * ManagerShare * Math.Max(State.UsualTakings, LeastDay));
    }

    int Watch(float hours) => hours < LeastHours || Shop.Book.LastProfit < 1 ? 0
        : Math.Max(LeastWatch, Maths.Round(MathF.Min(hours, MostHours) * DaysPerHour * CatShare * Shop.Book.LastProfit));

    public bool MayDouble => Record is { awayOwed: > 0, awayDoubled: false } && Shop.Favours.Ready(Favours.Away);

    /// <summary>Doubles what was earned, for a favour; it is taken like before.</summary>
    public void Double(Action done) => Shop.Favours.Ask(Favours.Away, () =>
    {
        if (Record.awayDoubled) return;
        PayTwice();
        done();
    });

    public void PayTwice()
    {
        Record.awayOwed *= 2;
        Record.awayDoubled = true;
        Mark();
    }

    public void Collect()
    {
        int owed = Record.awayOwed, welcome = Record.awayWelcome, twice = Record.awayDoubled ? owed / 2 : 0;
        Record.ClearAway();
        Mark();
        Shop.Purse.Earn(owed - twice + welcome, MoneyReason.Away);
        Shop.Purse.Earn(twice, MoneyReason.AwayTwice);
        Sounds.Register();
        Shop.Saves?.SaveSoon();
    }
}
