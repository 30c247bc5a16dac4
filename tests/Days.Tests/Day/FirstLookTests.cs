namespace Pennyway.Tests;

/// <summary>A new shop's first two weeks: one new place a morning.</summary>
public class FirstLookTests
{
    // Whether a place is there, as its own feature says.
    static readonly Dictionary<string, Func<MarketDirector, bool>> there = new()
    {
        [FirstLooks.Tasks] = static _ => Shows("Tasks"),
        [FirstLooks.Wish] = static shop => shop.Quests.Book!.quests.Count > 0,
        [FirstLooks.Season] = static _ => Shows("Season"),
        [FirstLooks.Cellar] = static _ => Shows(FloorSwitch.DownButton),
        [FirstLooks.Dream] = static _ => Shows("Dream"),
        [FirstLooks.Gifts] = static shop => shop.FreeGifts.Shown,
        [FirstLooks.ThemeDay] = static shop => shop.State.Data.eventKind > 0,
        [FirstLooks.WeekGoal] = static shop => shop.Paper.Week.target > 0,
        [FirstLooks.SecondWish] = static shop => shop.Quests.Book!.quests.Count > 1,
        [FirstLooks.Wheel] = static shop => shop.Mail.HasWheel,
    };

    static bool Shows(string control) => World.Find(control) is { ActiveInTree: true };

    static HashSet<string> There(LiveShop shop) => [.. there.Where(place => place.Value(shop.Director)).Select(static place => place.Key)];

    static string? Cat(LiveShop shop) => shop.Director.Hud.CoachBubble.Shown?.Child("Line")?.Get<Label>()?.Text;

    static void NextMorning(LiveShop shop)
    {
        var (director, day) = (shop.Director, shop.Director.State.Day);
        director.Day.Open();
        shop.CloseDay();
        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director.State.Day > day && director is { Day.Prepping: true, Mode: MarketMode.Roam }, 20, $"the morning after day {day}");
    }

    [Fact]
    public void No_morning_has_two_new_places()
    {
        Assert.Empty(FirstLooks.Mornings.GroupBy(static place => place.Day).Where(static day => day.Count() > 1).Select(static day => day.Key));
        Assert.All(FirstLooks.Mornings, static place => Assert.InRange(place.Day, 2, 14));
    }

    [Fact]
    public void Each_morning_brings_its_place_and_nothing_else_and_the_cat_says_what_it_is()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(1, LiveShop.Shelves));
        shop.Play();
        HashSet<string> had = There(shop);
        Assert.Empty(had);
        while (shop.Director.State.Day < FirstLooks.Mornings.Max(static place => place.Day))
        {
            NextMorning(shop);
            var place = FirstLooks.Mornings.FirstOrDefault(place => place.Day == shop.Director.State.Day);
            Assert.Equal((shop.Director.State.Day, Planned(place)), (shop.Director.State.Day, Watch(shop, out var said)));
            Assert.Equal(place.Says == null ? "" : Tr.Get(place.Says), said);
        }

        string Watch(LiveShop shop, out string said)
        {
            said = "";
            for (var at = 0f; at < 40; at += 0.5f)
            {
                shop.Director.Hud.CloseModal(quiet: true);                // a letter, or the paper
                said = Cat(shop) ?? said;
                shop.Wait(0.5f);
            }
            return string.Join(' ', There(shop).Where(had.Add));
        }

        static string Planned(NewPlace place) => there.ContainsKey(place.What ?? "") ? place.What! : "";
    }

    [Fact]
    public void Whoever_hurries_through_a_morning_gets_its_place_on_the_next_and_keeps_it_after_a_restart()
    {
        string disk;
        using (var shop = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves + ""","seen":["look_calendar","look_tasks"]""")))
        {
            shop.Play();
            NextMorning(shop);
            Assert.True(Shows("Season"));
            shop.Until(() => Cat(shop) != null, 40, "the cat's word");
            Assert.StartsWith("Bu bizim damga kartımız", Cat(shop), StringComparison.Ordinal);
            Assert.False(Shows(FloorSwitch.DownButton));                  // today's own waits in its turn
            shop.Service<ISaveService>().SaveNow();
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.True(Shows("Tasks") && Shows("Season"));
    }

    // How the view is raised is shown on a day without words of the cat's, and not before she has said hers.
    [Theory]
    [InlineData(5, "look_tasks look_season", false)]
    [InlineData(6, "look_tasks look_season", false)]                     // yesterday was hurried through
    [InlineData(6, "look_tasks look_season look_cellar", true)]
    [InlineData(5, "look_tasks look_season look_cellar look_day_5", false)]       // she spoke before a restart
    public void A_day_teaches_one_thing(int day, string seen, bool raises)
    {
        var marks = string.Join(',', ("look_calendar " + seen).Split(' ').Select(static mark => $"\"{mark}\""));
        using var shop = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves + $",\"seen\":[{marks}]"));
        shop.Play();
        var (told, raised) = (false, false);
        for (var at = 0f; at < 40; at += 0.5f)
        {
            shop.Director.Hud.CloseModal(quiet: true);
            told |= Cat(shop) != null;
            raised |= shop.Director.Hud.Root.Child("Hint")?.Find<Label>()?.Text?.StartsWith("Yukarı sürükle", StringComparison.Ordinal) == true;
            shop.Wait(0.5f);
        }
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
        var level = words.StartsWith('A') ? 6 : 5;
        var seen = ""","seen":["look_calendar","look_tasks","look_season","rise_done"]""";
        if (day > 5) seen = seen.Replace("]", ",\"look_cellar\"]", StringComparison.Ordinal);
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
    [InlineData(2, "look_tasks look_cellar")]
    [InlineData(4, "look_tasks look_season look_cellar look_dream")]
    [InlineData(30, "look_tasks look_season look_cellar look_dream look_gifts")]
    public void An_earlier_shop_keeps_what_it_had(int day, string places)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, LiveShop.Shelves));
        shop.Play();
        shop.Wait(1);
        var had = There(shop);
        Assert.All(places.Split(' '), place => Assert.Contains(place, had));
        for (var at = 0; at < 30; at++)
        {
            Assert.Null(Cat(shop));                                       // it needs no telling
            shop.Wait(1);
        }
    }
}
