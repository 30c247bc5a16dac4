/*
 * Runs a live shop from a saved day and watches which places are there and which of them are
 * spoken of. The place tests compare a table of names, days and conditions with the running shop,
 * either morning by morning or at the start of a later save. Speech is caught by sampling the
 * screen, mostly every half second, because bubbles and hints come and go. Marks written into the
 * save's "seen" list decide what counts as already shown, so they choose the case under test. A
 * test that needs a shop builds its own, calls Play before reading it, and disposes of it at the
 * end.
 */
namespace Pennyway.Tests.InDay;

/// <summary>A new shop's first two weeks: each place is there from its day on, and one a morning is shown.</summary>
public class FirstLookTests
{
    // The day from which each place is there, as its own feature says.
    static readonly (string What, int From, Func<ShopDirector, bool> Is)[] places =
    [
        ("week", 1, static shop => shop.Paper.Week.target > 0),
        ("tasks", 2, static _ => Shows("Tasks")),
        ("season", 2, static shop => shop.SeasonStamps.InUse),
        ("cellar", 2, static shop => shop.Cellar.InUse),
        ("gifts", 2, static shop => shop.FreeGifts.InUse),
        ("wish", 3, static shop => shop.Quests.Book!.quests.Count > 0),
        ("second wish", 4, static shop => shop.Quests.Book!.quests.Count > 1),
        ("theme day", 4, static shop => shop.State.Data.eventKind > 0),
    ];

    /// <summary>
    /// A control that isn't in the tree gives null, which fails the pattern, so missing and hidden
    /// both count as not shown.
    /// </summary>
    static bool Shows(string control) => World.Find(control) is { ActiveInTree: true };

    /// <summary>
    /// The button itself must exist, or this throws; a missing badge just counts as not calling.
    /// </summary>
    static bool Calls(string button) => World.Find(button)!.Child("Badge") is { ActiveInTree: true };

    /// <summary>
    /// The query is lazy: the conditions are tested when a caller enumerates it, so copy it into a
    /// set to hold one moment. Names come in the order of the table.
    /// </summary>
    static IEnumerable<string> There(LiveShop shop) => places.Where(place => place.Is(shop.Director)).Select(static place => place.What);

    /// <summary>
    /// Null at any link, such as no bubble on screen, gives null, which the tests read as silence.
    /// </summary>
    static string? Cat(LiveShop shop) => shop.Director.Hud.CoachBubble.ShownBubble?.Child("Line")?.Get<Label>()?.Text;

    /// <summary>
    /// Plays one whole day without lingering, from opening to the next morning. The old day number
    /// is kept first, because the wait at the end needs it to tell the new morning from the one
    /// just left.
    /// </summary>
    static void NextMorning(LiveShop shop)
    {
        var (director, day) = (shop.Director, shop.Director.State.Day);
        director.Day.Open();
        shop.CloseDay();
        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director.State.Day > day && director is { Day.Prepping: true, Mode: ShopMode.Roam }, 20, $"the morning after day {day}");
    }

    [Fact]
    public void No_morning_shows_two_new_places()
    {
        // As many distinct days as entries means no two entries share a morning.
        Assert.Equal(FirstLooks.Mornings.Length, FirstLooks.Mornings.DistinctBy(static place => place.ShownDay).Count());
        // A place may be shown on its first day or later, but not before it and not after day 14.
        Assert.All(FirstLooks.Mornings, static place => Assert.InRange(place.ShownDay, place.FirstDay, 14));
    }

    [Fact]
    public void Each_place_is_there_from_its_day_on_and_the_cat_says_what_it_is_on_a_morning_of_its_own()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(1, LiveShop.Shelves));
        shop.Play();
        // What is there on day 1 is taken as known. A day 1 place that came late would turn up
        // among the new names of a later morning and fail there.
        HashSet<string> had = [.. There(shop)];
        while (shop.Director.State.Day < FirstLooks.Mornings.Max(static place => place.ShownDay))
        {
            NextMorning(shop);
            var (day, said) = (shop.Director.State.Day, "");
            // Eighty looks half a second apart; the last words heard are kept, since the bubble
            // may be gone by the next look.
            for (var at = 0f; at < 40; at += 0.5f)
            {
                shop.Director.Hud.CloseModal(quiet: true);                // a letter, or the paper
                said = Cat(shop) ?? said;
                shop.Wait(0.5f);
            }
            // had.Add is true for a name's first appearance alone, so the right side lists what is
            // new this morning. Both sides follow the table's order: day 2 expects "tasks season
            // cellar gifts", day 4 "second wish theme day", and a day without places an empty
            // string. The day number is there to make a failure readable.
            Assert.Equal((day, string.Join(' ', places.Where(place => place.From == day).Select(static place => place.What))), (day, string.Join(' ', There(shop).Where(had.Add))));
            // On a morning without an entry the cat must stay silent for the whole forty seconds.
            Assert.Equal(FirstLooks.Mornings.FirstOrDefault(place => place.ShownDay == day).Says is { } words ? Tr.Get(words) : "", said);
        }
    }

    [Fact]
    public void What_wasnt_shown_yet_works_without_calling_and_whoever_finds_it_needs_no_telling()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves + ""","seen":["look_calendar","look_tasks"]"""));
        shop.Play();
        var director = shop.Director;
        director.SeasonStamps.Add(SeasonPrizes.PointsPerStamp);
        shop.Wait(1);
        // The stamp is counted although the button shows no badge: the feature runs before it is
        // introduced.
        Assert.Equal((1, false, 0), (director.SeasonStamps.Waiting, Calls("Season"), director.FreeGifts.Gifts));
        shop.Tap("Season");
        director.Hud.CloseModal(quiet: true);
        // Given after the visit, these stamps show that opening the place by hand was enough to
        // mark it as seen and let its button call.
        director.SeasonStamps.Add(4 * SeasonPrizes.PointsPerStamp);
        shop.Wait(1);
        Assert.True(Calls("Season") && director.State.Seen(FirstLooks.Season));
    }

    [Fact]
    public void Whoever_hurries_through_a_morning_is_shown_its_place_on_the_next()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, LiveShop.Shelves + ""","seen":["look_calendar","look_tasks"]"""));
        shop.Play();
        // Leaves day 5 without waiting for the cat, so the season's mark is still missing on day
        // 6.
        NextMorning(shop);
        shop.Until(() => Cat(shop) != null, 40, "the cat's word");
        Assert.StartsWith("Bu bizim damga kartımız", Cat(shop), StringComparison.Ordinal);
    }

    // How the view is raised is shown on a day without words of the cat's, and not before she has said hers.
    [Theory]
    [InlineData(5, "look_tasks", false)]
    [InlineData(6, "look_tasks", false)]                                 // yesterday was hurried through
    [InlineData(6, "look_tasks look_season", true)]
    [InlineData(5, "look_tasks look_season look_day_5", false)]          // she spoke before a restart
    public void A_day_teaches_one_thing(int day, string seen, bool raises)
    {
        // Turns the words into quoted JSON items: "look_tasks" becomes
        // "look_calendar","look_tasks".
        var marks = string.Join(',', ("look_calendar " + seen).Split(' ').Select(static mark => $"\"{mark}\""));
        using var shop = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves + $",\"seen\":[{marks}]"));
        shop.Play();
        var (told, raised) = (false, false);
        for (var at = 0f; at < 40; at += 0.5f)
        {
            shop.Director.Hud.CloseModal(quiet: true);
            // Both flags latch, so something seen in one look counts even if it is gone at the
            // next.
            told |= Cat(shop) != null;
            raised |= shop.Director.Hud.Root.Child("Hint")?.Find<Label>()?.Text?.StartsWith("Yukarı sürükle", StringComparison.Ordinal) == true;
            shop.Wait(0.5f);
        }
        // One of the two is expected, unless a "_day_" mark says the cat has spoken today: then
        // neither. So (5, "look_tasks") wants (true, false), and day 6 with the season seen wants
        // (false, true).
        Assert.Equal((!raises && !seen.Contains("_day_", StringComparison.Ordinal), raises), (told, raised));
    }

    // Flat and staff come with a level. Whoever reached it in the evening hears of them then,
    // whoever went to bed at once on a morning that brings nothing else.
    [Theory]
    [InlineData(5, false, "Dükkânın üstündeki ev", false)]
    [InlineData(5, true, "Dükkânın üstündeki ev", true)]
    [InlineData(6, false, "Dükkânın üstündeki ev", true)]
    [InlineData(6, false, "Artık yardımcı", true)]
    [InlineData(7, true, "Artık yardımcı", true)]
    public void What_comes_with_a_level_is_named_apart_from_other_new_places(int day, bool evening, string words, bool named)
    {
        // The words choose the level: "Artık yardımcı" runs at 6, the flat's line at 5.
        var level = words.StartsWith('A') ? 6 : 5;
        var seen = ""","seen":["look_calendar","look_tasks","rise_done"]""";
        // After day 5 the season counts as shown, which leaves a morning with nothing else to
        // present.
        if (day > 5) seen = seen.Replace("]", ",\"look_season\"]", StringComparison.Ordinal);
        // The replacement works on the exact text "level":5, so the shared shelves fields must
        // keep that spelling.
        using var shop = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves.Replace("\"level\":5", $"\"level\":{level}", StringComparison.Ordinal) + seen));
        shop.Play();
        if (evening)
        {
            shop.Director.Day.Open();
            shop.CloseDay();
        }
        var heard = false;
        for (var at = 0f; at < 40; at += 0.5f)
        {
            shop.Director.Hud.CloseModal(quiet: true);
            heard |= shop.Director.Hud.Root.Child("Hint")?.Find<Label>()?.Text?.StartsWith(words, StringComparison.Ordinal) == true;
            shop.Wait(0.5f);
        }
        Assert.Equal(named, heard);
    }

    // A save from before the places had mornings of their own.
    [Theory]
    [InlineData(2, "tasks cellar")]
    [InlineData(4, "tasks season cellar")]
    [InlineData(30, "tasks season cellar gifts")]
    public void An_earlier_shop_keeps_what_it_had(int day, string names)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves));
        shop.Play();
        shop.Wait(1);
        HashSet<string> had = [.. There(shop)];
        // The names are a lower bound; further places may be there too.
        Assert.All(names.Split(' '), place => Assert.Contains(place, had));
        for (var at = 0; at < 30; at++)
        {
            Assert.Null(Cat(shop));                                       // it needs no telling
            shop.Wait(1);
        }
    }
}
