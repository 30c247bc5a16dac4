using System.Globalization;

namespace Pennyway;

/// <summary>Days with a goal of their own: the first weekend day of a week is market day, and now and then a school class comes,
/// or the paper's critic.</summary>
public sealed class ThemeDays(ShopDirector shop) : Feature(shop)
{
    const int EveryDays = 5;                                              // from one planned day to the next
    const int TripLevel = 2;
    const int CriticLevel = 4;

    const float ClassComesAt = 0.25f;                                     // of the opening hours: at eleven
    const float ClassGoesAt = 0.42f;                                      // of the opening hours: at one
    const int SmallestClass = 5;                                          // children
    const float ClassCrowd = 2.2f;                                        // times as many as usual
    const float MarketCrowd = 1.35f;                                      // times as many as usual
    const float FreshAppeal = 1.6f;                                       // times as much as usual
    const float CandyAppeal = 2;                                          // times as much as usual

    const int FewMissed = 3;                                              // goods that were looked for in vain
    const float GoodRating = 4.2f;                                        // stars
    const int CriticPleased = 2;                                          // of her three points
    const float CriticBonus = 0.2f;                                       // stars
    const float BestRating = 5;                                           // stars
    const int ReputationPoints = 2;                                       // points of the shop's good name
    const int Ribbons = 12;

    // What the day asks for at most, its reward in cents, and what is pinned to the wall afterwards.
    sealed record Theme(string Name, Color Color, string Morning, int Target, int Reward, string Clipping);

    static readonly Dictionary<ShopEvent, Theme> themes = new()
    {
        [ShopEvent.Pazar] = new("Semt pazarı", Palette.Mint, "Bugün semt pazarı var! Sokak kalabalık, herkes manav peşinde: 30 taze ürün sat", 30, 10000, "Semt pazarı: tezgâhlar doldu taştı"),
        [ShopEvent.SchoolTrip] = new("Okul gezisi", Palette.Sky, "Okul gezisi geliyor! Saat 11 ile 13 arası gelen {0} müşteriye yetiş; şekerleme bol olsun", 12, 6000, "Okul gezisi: çocukların resmi"),
        [ShopEvent.Critic] = new("Eleştirmen günü", Palette.Lilac, "Gazeteden Nazlı Hanım bugün uğrayacak: raflar dolu, puan yüksek olsun", 3, 15000, ""),
    };

    static int FirstDay => FirstLooks.Of(FirstLooks.ThemeDay).FirstDay;

    bool classHere, classLeaving;
    readonly HashSet<Shopper> pupils = [];                                // in the shop with the class, and still to pay

    ShopSave Data => State.Data;

    bool HasTheme => Data.eventDay == State.Day && themes.ContainsKey((ShopEvent)Data.eventKind);
    public ShopEvent Today => HasTheme ? (ShopEvent)Data.eventKind : ShopEvent.None;
    public static string Name(ShopEvent day) => themes.TryGetValue(day, out var theme) ? Tr.Get(theme.Name) : "";

    /// <summary>What today is about, with how far it is; null on other days.</summary>
    public string? Goal => Today switch
    {
        ShopEvent.None => null,
        ShopEvent.Critic => Name(Today),
        ShopEvent.Pazar => Tr.F("Semt pazarı: {0}/{1} taze ürün", Data.eventProgress, Data.eventTarget),
        _ => $"{Name(Today)} {Data.eventProgress}/{Data.eventTarget}",
    };

    bool GoalOpen => Today != ShopEvent.None && !Data.eventRewarded;

    public override bool WantsHands => classHere;

    public override Occasion? Occasion => classHere ? Occasion.School : null;

    public override float Appeal => Today switch
    {
        ShopEvent.Pazar => MarketCrowd,
        ShopEvent.SchoolTrip when classHere => ClassCrowd,
        _ => 1,
    };

    public override float Craving(ProductDefinition product) => !Shop.Day.Working ? 1 : product.Storage switch
    {
        StorageKind.Fresh when Today == ShopEvent.Pazar => FreshAppeal,
        StorageKind.Candy when classHere => CandyAppeal,
        _ => 1,
    };

    // Which day it is -------------------------------------------------------------------------------------------------

    /// <summary>What is planned for a day. Market days are known only once they have begun.</summary>
    public ShopEvent Planned(int day)
    {
        if (day < FirstDay || (day + 1) % EveryDays != 0 || Shop.Guided) return ShopEvent.None;
        if (day / EveryDays % 2 == 1 && Progress.Level >= CriticLevel) return ShopEvent.Critic;
        return Progress.Level >= TripLevel ? ShopEvent.SchoolTrip : ShopEvent.None;
    }

    public override void Morning()
    {
        classHere = classLeaving = false;
        pupils.Clear();
        if (Data.eventDay == State.Day) Begin(Today, again: true);
        else Begin(MarketToday() ? ShopEvent.Pazar : Planned(State.Day), again: false);
    }

    // Whether today is market day: once a calendar week, and only where fresh goods are sold.
    bool MarketToday()
    {
        var now = Time.Utc().ToLocalTime();
        int week = ISOWeek.GetYear(now) * 100 + ISOWeek.GetWeekOfYear(now);
        if (now.DayOfWeek is not (DayOfWeek.Saturday or DayOfWeek.Sunday) || week == Data.pazarWeek) return false;
        if (State.Day < FirstDay || Shop.Guided) return false;
        if (!Catalog.Products.Exists(product => product.Storage == StorageKind.Fresh && Shop.ProductOpen(product))) return false;
        Data.pazarWeek = week;
        return true;
    }

    public void Begin(ShopEvent day, bool again)
    {
        themes.TryGetValue(day, out var theme);
        if (!again)
        {
            int target = theme?.Target ?? 0;
            if (day == ShopEvent.SchoolTrip) target = Math.Clamp(Progress.Level + 2, SmallestClass, target);
            (Data.eventDay, Data.eventKind) = (State.Day, (int)day);
            (Data.eventProgress, Data.eventTarget, Data.eventRewarded) = (0, target, false);
            State.MarkDirty();
        }
        if (theme == null) return;
        Shop.Banner.HangToday(Sign, theme.Color);
        if (GoalOpen) Shop.TodayNote.Tell("star", Data.eventProgress > 0 ? Goal! : Asks(theme));
        if (!again) Sounds.Animals.Trill();
        Shop.Demand.Apply();
    }

    // The words over the door, where everybody sees how far the day's goal is.
    string Sign => Tr.F("{0}!", Name(Today)) + (Today == ShopEvent.Critic ? "" : $" {Data.eventProgress}/{Data.eventTarget}");

    string Asks(Theme theme)
    {
        var plain = Today == ShopEvent.SchoolTrip && !SellsSweets;
        return Tr.F(plain ? "Okul gezisi: saat 11 ile 13 arası gelen {0} müşteriye yetiş" : theme.Morning, Data.eventTarget);
    }

    // What is done for it ---------------------------------------------------------------------------------------------

    public override void Step()
    {
        if (Today != ShopEvent.SchoolTrip) return;
        bool here = Shop.Day.Trading && Shop.Day.Fraction is >= ClassComesAt and < ClassGoesAt;
        if (here != classHere)
        {
            (classHere, classLeaving) = (here, !here);
            Shop.Demand.Apply();
            if (here)
            {
                Hud.Toast(Tr.Get("Okul gezisi geldi! Kasada kuyruk olacak"));
                Sounds.Door();
            }
        }
        if (classHere || classLeaving) FollowClass();
    }

    // Whoever came while the class was here may finish, and counts once they have paid.
    void FollowClass()
    {
        var shoppers = People.Shoppers;
        for (int i = 0; i < shoppers.Count; i++)
        {
            if (shoppers[i].Paid)
            {
                if (pupils.Remove(shoppers[i])) AddProgress(1);
            }
            else if (classHere) pupils.Add(shoppers[i]);
        }
        pupils.RemoveWhere(pupil => !pupil.Alive);
        if (!classLeaving || pupils.Count > 0) return;
        classLeaving = false;
        if (GoalOpen && Shop.Day.Trading) Hud.Toast(Tr.F("Okul gezisi bitti: {0}/{1} müşteri", Data.eventProgress, Data.eventTarget));
    }

    public override void Counted(string what, int amount)
    {
        if (Today == ShopEvent.Pazar && what == Deeds.SellFresh) AddProgress(amount);
    }

    void AddProgress(int amount)
    {
        if (!GoalOpen || amount < 1) return;
        int half = Data.eventTarget / 2, before = Data.eventProgress;
        Data.eventProgress = Math.Min(before + amount, Data.eventTarget);
        State.MarkDirty();
        Shop.Banner.Write(Sign);
        if (Data.eventProgress == Data.eventTarget) Reward(themes[Today].Clipping);
        else if (before < half && Data.eventProgress >= half) Hud.Toast(Goal!);
    }

    /// <summary>Ends today's theme: rewards it, and the critic writes after having seen the whole day.</summary>
    public void CloseDay(DayReport slip)
    {
        if (Today == ShopEvent.None) return;
        if (Today == ShopEvent.Critic && GoalOpen)
        {
            bool[] pleased = [slip.Stars >= 3, slip.Missed.Values.Sum() < FewMissed, Shop.Sales.Rating >= GoodRating];
            int score = pleased.Count(static one => one);
            Data.eventProgress = score;
            State.MarkDirty();
            if (score >= CriticPleased)
            {
                Data.rating = Math.Min(Shop.Sales.Rating + CriticBonus, BestRating);
                Reward(Tr.F("Nazlı Hanım: {0}/3 yıldız", score));
            }
        }
        slip.EventLine = Today == ShopEvent.Critic ? Tr.F("Eleştirmen {0}/3 ★", Math.Clamp(Data.eventProgress, 0, 3))
            : $"{Name(Today)} {Data.eventProgress}/{Data.eventTarget}";
        if (GoalOpen) slip.EventLine += Tr.Get(" · gelecek sefere");
    }

    void Reward(string clipping)
    {
        var theme = themes[Today];
        Data.eventRewarded = true;
        State.MarkDirty();
        Shop.Purse.Earn(theme.Reward, MoneyReason.Event);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        if (FxSprites.InView(View, 0.5f, 0.6f, 4, 1, out var at, out var scale)) WorldFx.Ribbons(at, Ribbons, scale);
        Shop.Paper.PinToWall(Tr.Get(clipping));
        Shop.Reputation.Add(ReputationPoints);
        Shop.Diary.Write($"event_{Today}", Tr.F("{0} unutulmaz bir gündü.", Tr.Get(theme.Name)), "star", told: true);
        Hud.Toast(Tr.F("{0} tamam! +{1}, panoda yeni bir kâğıt", Tr.Get(theme.Name), Money.Format(theme.Reward)));
    }

    /// <summary>Whether sweets are sold: nobody is told to have ready what can't be bought yet.</summary>
    public bool SellsSweets => Catalog.Products.Exists(product => product.Storage == StorageKind.Candy && Shop.ProductOpen(product));

    /// <summary>A line about what comes tomorrow, for the evening's receipt and the calendar.</summary>
    public string? Announced(ShopEvent day) => day switch
    {
        ShopEvent.SchoolTrip when !SellsSweets => Name(day),
        ShopEvent.Critic => Tr.Get("Gazeteden eleştirmen uğrayacak"),
        ShopEvent.SchoolTrip => Tr.Get("Okul gezisi geliyor: şekerleri hazır et"),
        _ => null,
    };

    public override IEnumerable<Finding> Check()
    {
        if (Today is ShopEvent.Pazar or ShopEvent.SchoolTrip && Data.eventRewarded && Data.eventProgress < Data.eventTarget)
            yield return $"{Today} was paid at {Data.eventProgress} of {Data.eventTarget}";
    }
}

/// <summary>What may be planned for a shop day. Saved as numbers.</summary>
public enum ShopEvent { None, Pazar, SchoolTrip, Critic }
