namespace Pennyway;

/// <summary>The shop's good name: points from good days and friendships, and a newspaper for every star they light.</summary>
public sealed class Reputation(ShopDirector shop) : Feature(shop)
{
    const float FineRating = 4.3f;                                        // a day's average that earns a point
    /// <summary>How many days in a row with three stars make a week's run.</summary>
    public const int WeekStreak = 7;
    /// <summary>How many days in a row with three stars make a month's run.</summary>
    public const int MonthStreak = 30;
    const int NotedStreak = 3;                                            // from which the receipt tells of it
    const int FriendLevel = 3;                                            // of friendship, which earn points
    const int BestFriendLevel = 5;
    const int MostQuotes = 3;                                             // in a newspaper
    const float LightsUp = 3;                                             // seconds that a new star is looked at

    static readonly string[] starHeadlines =
    [
        "{0} mahallenin gözdesi oluyor", "{0}: mahallenin güvendiği dükkân",
        "{0} sokağın kalbi oldu", "Herkesin dilinde {0}", "{0} mahallenin efsanesi",
    ];
    static readonly string[] starQuotes =
    [
        "Her sabah ilk uğradığım yer burası.", "Raflar hep dolu, kasa hep güler yüzlü.",
        "Ruvev'i görmeden günüm başlamaz.", "Aradığımı buluyorum, aramadığımı da.", "Tuz almaya girdim, bir saatte çıktım.",
    ];

    FacadeStars? facade;
    StreakPlaque? plaque;
    NeighbourhoodCard? card;
    float shinesUntil;                                                    // real time

    /// <summary>Whether a new star has just lit up: the receipt doesn't cover it.</summary>
    public bool Shines => Time.Real < shinesUntil;

    public int Points => State.Data.reputation;
    public int Stars => ShopStars.Of(Points);

    public override void Start()
    {
        facade = FacadeStars.Create(Shop.Node, Catalog);
        facade?.Show(Math.Min(State.Data.starsShown, Stars));
        WindowStars.Hang(Shop, Math.Min(State.Data.starsShown, Stars));
        plaque = StreakPlaque.Create(Shop.Node, Catalog);
        plaque?.Show(State.Data.bestStreak, animate: false);
        Shop.Album.SetCompleted += _ => Add(3);
        Shop.Notebook.LetterRead += _ => Add(2);
        Shop.Regulars.FriendshipUp += (_, level) => Add(level switch { FriendLevel => 2, BestFriendLevel => 4, _ => 0 });
    }

    public void Add(int points)
    {
        if (points < 1) return;
        int stars = Stars;
        State.Data.reputation += points;
        Shop.Kept.AddCount(ShopDaySave.Reputation, points);
        State.MarkDirty();
        if (Stars > stars) Shop.Demand.Apply();
    }

    public void Open()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        (card ??= new(this)).Show();
    }

    /// <summary>Counts the day for the shop's good name and writes it on the receipt.
    /// The evening's receipt counts a day once, however often it is closed.</summary>
    public void CloseDay(DayReport slip, bool again)
    {
        if (!again) Count(slip);
        if (slip.Stars >= 3) slip.StreakNote = Streak(State.Data.perfectStreak);
        slip.Reputation = Shop.Kept.Count(ShopDaySave.Reputation);
    }

    void Count(DayReport slip)
    {
        var data = State.Data;
        if (slip.Stars < 3) data.perfectStreak = 0;
        else
        {
            Add(1);
            data.bestStreak = Math.Max(data.bestStreak, ++data.perfectStreak);
            plaque?.Show(data.bestStreak, animate: true);
            Add(data.perfectStreak switch { MonthStreak => 10, WeekStreak => 5, _ => 0 });
            Shop.Paper.Counted(LocalPaper.FineDay, 1);
        }
        if (slip.Rating >= FineRating) Add(1);
    }

    static string Streak(int days) => days switch
    {
        MonthStreak => Tr.Get("Dört dörtlük ay! Duvara altın plaket"),
        WeekStreak => Tr.Get("Dört dörtlük hafta! Duvara pirinç plaket"),
        >= NotedStreak => Tr.F("{0} gündür üç yıldız", days),
        _ => "",
    };

    public override IEnumerable<Finding> Check()
    {
        var data = State.Data;
        if (data.starsShown > Stars) yield return $"{data.starsShown} stars shine over the door, and {Stars} are earned";
        if (data.perfectStreak > data.bestStreak) yield return $"{data.perfectStreak} good days in a row are more than the longest run, {data.bestStreak}";
    }

    /// <summary>Shows a new star in the paper, before it shines over the door.</summary>
    public override bool OpenWaiting()
    {
        if (State.Data.starsShown >= Stars || Shop.Guided || !Shop.Workload.SceneMayCome) return false;
        ShowStar();
        return true;
    }

    void ShowStar()
    {
        int star = ++State.Data.starsShown;
        State.MarkDirty();
        var headline = Tr.F(starHeadlines[Math.Clamp(star - 1, 0, starHeadlines.Length - 1)], Shop.Naming.Name);
        Sounds.Letter();
        Shop.Paper.ShowStar(star, headline, QuotesFor(star), () =>
        {
            shinesUntil = Time.Real + LightsUp;
            facade?.Reveal(star);
            WindowStars.Reveal(Shop, star);
            var page = star == 1 ? Tr.Get("Gazeteye çıktık, camda yıldız parlıyor! Her sayfasında uyudum.") : Tr.F("Camda {0}. yıldız!", star);
            Shop.Diary.Write($"star_{star}", page, "star", told: true);
            Sounds.Goal();
            Haptics?.Play(HapticType.Success);
            Shop.Joy.Confetti();
            Hud.Toast(Tr.F("Camda {0}. yıldız! Mahalle biraz daha kalabalık", star));
        });
    }

    // What the shop's best friends say; the cat, as long as nobody is known.
    List<(Sprite? Portrait, string Name, string Quote)> QuotesFor(int star)
    {
        var friends = Shop.Regulars.All.Where(Shop.Regulars.Met).OrderByDescending(Shop.Regulars.Points).Take(MostQuotes);
        List<(Sprite? Portrait, string Name, string Quote)> quotes = [];
        foreach (var friend in friends)
        {
            var quote = starQuotes[(quotes.Count + star) % starQuotes.Length];
            quotes.Add((friend.Portrait, friend.Name, Tr.Get(quote)));
        }
        if (quotes.Count == 0)
            quotes.Add((Catalog.Icon("cat"), Tr.Get("Ruvev"), Tr.Get("Miyav! (Bu dükkânın kedisiyim, haberiniz olsun.)")));
        return quotes;
    }
}

/// <summary>The neighbourhood's stars over the door.</summary>
public static class ShopStars
{
    /// <summary>The points that each star takes.</summary>
    public static readonly int[] Steps = [10, 40, 100, 200, 360];

    /// <summary>How many stars so many points make.</summary>
    public static int Of(int points)
    {
        var stars = 0;
        while (stars < Steps.Length && points >= Steps[stars]) stars++;
        return stars;
    }
}
