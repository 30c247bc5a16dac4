using System.Globalization;

namespace Pennyway;

/// <summary>The calendar week: what the shop sold in it, its challenge, and the paper that sums it up.</summary>
public sealed class LocalPaper(ShopDirector shop) : Feature(shop)
{
    const int SeasonPoints = 120;                                         // for a challenge met
    const float PaperAfter = 4;                                           // seconds into the week's first morning
    const int MostClippings = 3;
    const int GardenLevel = 3;                                            // from which pots can be asked for
    const int QuietWeek = 150;                                            // shoppers served

    /// <summary>A day with three stars, which nobody counts but the paper.</summary>
    public const string FineDay = "star3";

    // The weekly challenge by what it counts, with its target below level 7.
    static readonly (string Key, string Text, int Target)[] challenges =
    [
        (Deeds.Serve, "Bu hafta {0} müşteri ağırla", 120),
        (Deeds.Sell, "Bu hafta {0} ürün sat", 400),
        (Deeds.GiveChange, "Kasada {0} kez para üstü ver", 25),
        (Deeds.ServeRegular, "Müdavimleri {0} kez ağırla", 15),
        (FineDay, "{0} günü üç yıldızla kapat", 4),
        (Deeds.Harvest, "Bahçeden {0} saksı topla", 5),
    ];

    // The week's reward in cents: below level 7, up to 12, and above.
    static readonly int[] chest = [12000, 25000, 50000];

    NoticeClippings? wall;
    float paperAt;                                                        // game time
    bool due;                                                             // last week's paper wasn't shown yet

    PaperCard Card => field ??= new(Shop);

    public WeekSave Week => State.Data.week ??= new();

    public override void Start()
    {
        RetireBagChallenge();
        wall = NoticeClippings.Create(Shop.Node, Catalog);
        wall?.Show(State.Data.clippings);
        Shop.Commands.Add("Shop: neighbours", "Last week's paper", ShowSample);
        Shop.Regulars.FriendshipUp += (_, level) =>
        {
            if (level == 1) Week.newFriends++;
        };
        Shop.Notebook.LetterRead += _ => Week.letters++;
    }

    public override void Morning()
    {
        var today = Time.Utc().ToLocalTime();
        int key = ISOWeek.GetYear(today) * 100 + ISOWeek.GetWeekOfYear(today);
        if (Week.key < key) Begin(key);
        else if (Week.key > key) Week.key = key;                          // a clock put right takes nothing of what was reached
        SetGoal();
        State.MarkDirty();
    }

    void Begin(int key)
    {
        if (Week is { key: > 0, served: > 0 })
        {
            State.Data.lastWeek = Week;
            (due, paperAt) = (true, Time.Now + PaperAfter);
        }
        State.Data.week = new() { key = key };
    }

    // Told by the note if there is no paper. A shop's first weeks have one that nobody was told of.
    void SetGoal()
    {
        var known = Shop.FirstLooks.Known(FirstLooks.WeekGoal);
        var tell = known && (State.Once(FirstLooks.WeekGoal) || Week.target < 1);
        if (Week.target < 1) (Week.challenge, Week.target) = GoalOf(Week.key);
        if (tell && !due && !Week.done)
            Shop.TodayNote.Tell("gift", Tr.F("Haftanın hedefi: {0} · sandıkta {1}", Goal(Week), Money.Whole(Reward)));
    }

    public static string Challenge(WeekSave week) =>
        Array.Find(challenges, row => row.Key == week.challenge).Text is { } line ? Tr.F(line, CardKit.Grouped(week.target)) : "";

    /// <summary>The week's challenge in words, for where the week is named before it.</summary>
    public static string Goal(WeekSave week) => week.challenge switch
    {
        Deeds.Serve => Tr.F("{0} müşteri ağırla", CardKit.Grouped(week.target)),
        Deeds.Sell => Tr.F("{0} ürün sat", CardKit.Grouped(week.target)),
        _ => Challenge(week),
    };

    /// <summary>A week's challenge: the same week always brings the same one.</summary>
    public (string Challenge, int Target) GoalOf(int week)
    {
        var choice = challenges.Where(row => row.Key != Deeds.Harvest || Progress.Level >= GardenLevel).ToArray();
        var (challenge, _, small) = choice[unchecked((uint)week * 2654435761u) % (uint)choice.Length];
        return (challenge, Target(small));
    }

    int Target(int small) => Math.Max(1, Maths.Round(small * ByLevel(1f, 1.6f, 2.5f)));

    // An old save's challenge that no longer exists goes on as another one.
    void RetireBagChallenge()
    {
        if (Week.challenge != "bag") return;
        Week.challenge = Deeds.GiveChange;
        Week.target = Target(Array.Find(challenges, row => row.Key == Deeds.GiveChange).Target);
        Week.progress = Week.done ? Week.target : Math.Clamp(Week.progress, 0, Week.target - 1);
        State.MarkDirty();
    }

    public override void Counted(string what, int amount)
    {
        var week = Week;
        if (week.key == 0 || week.done || amount < 1 || what != week.challenge) return;
        week.progress += amount;
        State.MarkDirty();
        if (week.progress < week.target) return;

        week.done = true;
        State.Data.stamps++;
        int reward = Reward;
        Shop.Purse.Earn(reward, MoneyReason.Week);
        Shop.SeasonStamps.Add(SeasonPoints);
        Sounds.Goal();
        Shop.Joy.Confetti();
        CoinFx.Shower(View, null, 7, 1, Shop.CloseUp);
        Shop.Book.Chips.ShowEarned(Tr.Get("Haftanın hedefi"), reward);    // at once, beside the purse
        Hud.ToastLater(Tr.F("Haftalık hedef tamam: \"{0}\"! Sandıktan {1}", Goal(week), Money.Whole(reward)));
    }

    public override IEnumerable<Finding> Check()
    {
        if (Week is { key: > 0, target: > 0 } week && week.done != week.progress >= week.target)
            yield return $"the week's challenge stands at {week.progress} of {week.target} and is {(week.done ? "" : "not ")}met";
        if (State.Data.clippings.Count > MostClippings) yield return $"{State.Data.clippings.Count} clippings hang on the board";
    }

    public void CloseDay(DayReport slip)
    {
        var week = Week;
        week.takings += slip.Takings;
        week.served += slip.Served;
        week.units += slip.GoodsSold;
        if (slip.Stars >= 3) week.threeStarDays++;
        foreach (var (product, count) in slip.Sold)
            if (count > week.bestUnits) (week.bestSeller, week.bestUnits) = (product.Id, count);
        State.MarkDirty();
    }

    string Headline(WeekSave week)
    {
        if (week.threeStarDays > 4) return Tr.F("Haftanın dükkânı: {0}", Shop.Naming.Name);
        if (week.newFriends > 1) return Tr.F("{0} yeni dostlar edindi", Shop.Naming.Name);
        if (week.served < QuietWeek) return Tr.F("{0} haftayı {1} müşteriyle kapattı", Shop.Naming.Name, week.served);
        return Tr.F("{0} mahallenin uğrak yeri oldu", Shop.Naming.Name);
    }

    public override bool OpenWaiting()
    {
        if (!due || Time.Now <= paperAt || Shop.Guided || !Shop.Workload.SceneMayCome) return false;
        due = false;
        ShowLast();
        return true;
    }

    // A shop's first week has no paper yet: a developer sees one with made-up figures.
    void ShowSample()
    {
        State.Data.lastWeek ??= new() { key = 1, challenge = Week.challenge, target = Week.target };
        if (State.Data.lastWeek is { served: 0 } week)
            (week.takings, week.served, week.units, week.threeStarDays) = (98_000, 134, 412, 4);
        ShowLast();
    }

    public void ShowLast()
    {
        if (State.Data.lastWeek is not { } week) return;
        var headline = Headline(week);
        Sounds.Letter();
        var pinned = State.Data.pinnedWeek == week.key;
        Card.ShowWeek(headline, week, Catalog.Product(week.bestSeller), Goal(week), Goal(Week), pinned ? null : Pin);

        void Pin()
        {
            State.Data.pinnedWeek = week.key;
            PinToWall(headline);
            Sounds.Place(PlaceSound.Bag, 0);
            Hud.Toast(Tr.Get("Gazete panoya asıldı"));
        }
    }

    /// <summary>Pins a headline to the shop's wall, where the last three stay.</summary>
    public void PinToWall(string headline)
    {
        var clippings = State.Data.clippings;
        clippings.Add(headline);
        if (clippings.Count > MostClippings) clippings.RemoveRange(0, clippings.Count - MostClippings);
        State.MarkDirty();
        wall?.Show(clippings);
    }

    /// <summary>Shows a special issue about the shop's new star.</summary>
    public void ShowStar(int star, string headline, IReadOnlyList<(Sprite? Portrait, string Name, string Quote)> quotes, Action done) =>
        Card.ShowStar(star, headline, quotes, done);

    public bool HasLast => State.Data.lastWeek is { served: > 0 };

    /// <summary>What the week's challenge pays, in cents.</summary>
    public int Reward => ByLevel(chest[0], chest[1], chest[2]);

    T ByLevel<T>(T small, T middle, T large) => Progress.Level switch
    {
        < 7 => small,
        < 13 => middle,
        _ => large,
    };
}

/// <summary>What the weekly paper tells about a week.</summary>
public sealed class WeekSave
{
    public int key;
    public int takings;                                                   // cents
    public int served;
    public int units;
    public int threeStarDays;
    public int newFriends;
    /// <summary>How many letters were read in the week.</summary>
    public int letters;
    public string bestSeller = "";
    public int bestUnits;
    public string challenge = "";
    public int target;
    public int progress;
    public bool done;
}
