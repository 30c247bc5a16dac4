/*
 * Gathers reputation points, counts the run of perfect days and announces new stars. Events and
 * the day's close feed AddReputation, which keeps both the saved total and today's tally.
 * CloseWeek writes that tally on the receipt before clearing it. ShowNews compares the stars
 * earned with starsShown and announces the missing ones one by one.
 */
namespace Pennyway;

/// The shop's good name: points from good days and friendships, and a newspaper for every star they light.
partial class MarketDirector
{
    const float FineRating = 4.3f;
    public const int WeekStreak = 7, MonthStreak = 30;                    // days in a row with three stars
    const int NotedStreak = 3;
    const int FriendLevel = 3, BestFriendLevel = 5, MostQuotes = 3;

    static readonly string[] StarHeadlines =
        ["{0} mahallenin gözdesi oluyor", "{0}: mahallenin güvendiği dükkan", "{0} sokağın kalbi oldu", "Herkes {0}'i konuşuyor", "{0} mahallenin efsanesi"];
    static readonly string[] StarQuotes =
        ["Her sabah ilk uğradığım yer burası.", "Raflar hep dolu, kasa hep güler yüzlü.", "Ruvev'u görmeden günüm başlamaz.", "Aradığımı hep burada buluyorum.", "Mahallemizin en tatlı dükkanı."];

    /// <summary>
    /// Points won since the last close, from whatever source, for the receipt; the saved total is
    /// kept apart.
    /// </summary>
    int repToday;

    public int RepPoints => State.Data.reputation;

    public void AddReputation(int points)
    {
        // Callers may pass 0 for events that earn nothing. Points can't be taken away here.
        if (points < 1) return;
        int stars = RepStars;
        State.Data.reputation += points;
        repToday += points;
        State.MarkDirty();
        // Demand is applied anew only when the points cross into another star.
        if (RepStars > stars) ApplyDemand();
    }

    partial void InitReputation()
    {
        ShowStanding();
        Album.SetCompleted += _ => AddReputation(3);
        Notebook.LetterRead += _ =>
        {
            AddReputation(2);
            Week.letters++;
        };
        Regulars.FriendshipUp += (_, level) =>
        {
            if (level == 1) Week.newFriends++;
            AddReputation(level switch { FriendLevel => 2, BestFriendLevel => 4, _ => 0 });
            // Level 1 earns no points, so AddReputation returns before it marks the save; the
            // raised newFriends needs this call.
            State.MarkDirty();
        };
    }

    /// What was won today is counted once, however often the day is closed.
    public void CloseWeek(DayReport slip, bool again)
    {
        if (!again)
        {
            // Must come before repToday is cleared, since it returns that tally.
            slip.Reputation = CloseDayReputation(slip);
            CloseDayWeek(slip);
        }
        repToday = 0;
    }

    int CloseDayReputation(DayReport slip)
    {
        var data = State.Data;
        // A lesser day ends the run but leaves bestStreak, on which the plaque rests.
        if (slip.Stars < 3) data.perfectStreak = 0;
        else
        {
            AddReputation(1);
            // The run is raised first, so the record and the choice below both see today: after
            // six days they work with 7.
            data.bestStreak = Math.Max(data.bestStreak, ++data.perfectStreak);
            plaque?.Show(data.bestStreak, animate: true);
            (int points, slip.StreakNote) = data.perfectStreak switch
            {
                MonthStreak => (10, Tr.Get("Mükemmel ay! Duvara altın plaket")),
                WeekStreak => (5, Tr.Get("Mükemmel hafta! Duvara pirinç plaket")),
                >= NotedStreak => (0, Tr.F("{0} gündür üç yıldız", data.perfectStreak)),
                _ => (0, "")
            };
            // Paid on exactly the 7th and the 30th day; day 8 brings 0 and just a note. A run
            // begun anew can earn them again.
            AddReputation(points);
            CountForWeek("star3", 1);
        }
        // Independent of the three stars. A 7th perfect day rated 4.5 brings 1 + 5 + 1 = 7.
        if (slip.Rating >= FineRating) AddReputation(1);
        return repToday;
    }

    /// One card at a time: a new star first, then last week's paper.
    partial void ShowNews()
    {
        if (State.Data.starsShown < RepStars) ShowStar();
        else if (paperDue && Time.Now > paperAfter) ShowPaper();
    }

    void ShowStar()
    {
        // Counted before the paper opens, so the same star isn't announced twice; if two are due,
        // the second waits for another call.
        int star = ++State.Data.starsShown;
        State.MarkDirty();
        var headline = Tr.F(StarHeadlines[Math.Clamp(star - 1, 0, StarHeadlines.Length - 1)], Naming.Name);
        Sounds.Letter();
        Hud.ShowNewspaper(star, headline, QuotesFor(star), () =>
        {
            RevealStar(star);
            Note($"star_{star}", star == 1 ? Tr.Get("Gazeteye çıktık! Tabelada ilk yıldız parlıyor.") : Tr.F("Tabelada {0}. yıldız!", star), "star");
            Sounds.Goal();
            Haptics?.Play(HapticType.Success);
            ConfettiAt();
            Hud.Toast(Tr.F("Tabelada {0}. yıldız! Mahalle biraz daha kalabalık", star));
        });
        autoCard = true;
    }

    /// What the shop's best friends say; the cat, as long as nobody is known.
    List<(Sprite? Portrait, string Name, string Quote)> QuotesFor(int star)
    {
        var friends = Regulars.All.Where(Regulars.Met).OrderByDescending(Regulars.Points).Take(MostQuotes);
        // The star shifts the choice: the first star takes quotes 1, 2 and 3, the second 2, 3 and
        // 4, counted from 0.
        List<(Sprite? Portrait, string Name, string Quote)> quotes = [.. friends.Select((friend, i) => (friend.Portrait, friend.Name, Tr.Get(StarQuotes[(i + star) % StarQuotes.Length])))];
        if (quotes.Count == 0) quotes.Add((Catalog.Icon("cat"), Tr.Get("Ruvev"), Tr.Get("Miyav! (Bu dükkanın kedisiyim, haberiniz olsun.)")));
        return quotes;
    }
}
