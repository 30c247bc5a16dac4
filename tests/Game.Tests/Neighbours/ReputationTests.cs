/*
 * Starts a LiveShop from a hand-written save and checks how reputation, the weekly goal and the
 * paper carry over a day's close, a restart and a change of week. Open appends JSON fields to a
 * save of day 5 and begins play, so a test states its starting position in one string. The tests
 * then tap buttons by name, wait for a dialog or a node to appear, and compare the day's slip with
 * the saved data. Expected week keys come from ThisWeek, which reads the game's clock, so they
 * move with the date.
 */
using System.Globalization;

namespace Pennyway.Tests.InNeighbours;

/// <summary>The shop's good name from day to day and week to week.</summary>
public class ReputationTests
{
    /// <summary>
    /// Builds the key as year times 100 plus week, so week 1 of 2026 is 202601. The year has to be
    /// the ISO one: 29 December 2025 already belongs to week 1 of 2026, and the calendar year would
    /// turn it into 202501.
    /// </summary>
    static int ThisWeek()
    {
        var today = Time.Utc().ToLocalTime();
        return ISOWeek.GetYear(today) * 100 + ISOWeek.GetWeekOfYear(today);
    }

    /// <summary>
    /// The fields are pasted into the save's JSON after others, so they begin with a comma; an
    /// empty string leaves the plain save of day 5.
    /// </summary>
    static LiveShop Open(string fields)
    {
        var shop = new LiveShop(LiveShop.SaveOf(5, fields));
        shop.Play();
        return shop;
    }

    /// <summary>
    /// The day being closed adds one to the streak, so the rows stand for runs of 2, 3, 7 and 30
    /// days. A run of 7 earns 1 + 5 = 6 points, a run of 2 just the 1.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "")]
    [InlineData(2, 0, "3 gündür üç yıldız")]
    [InlineData(6, 5, "Dört dörtlük hafta! Duvara pirinç plaket")]
    [InlineData(29, 10, "Dört dörtlük ay! Duvara altın plaket")]
    public void A_run_of_good_days_is_worth_more_on_round_days(int before, int more, string note)
    {
        // The afterHours entry carries the same day as the save, so the shop opens on an evening
        // with 500 served and tapping Close leads straight to the receipt. The 500 turn up again
        // in the week's total below.
        using var shop = Open($",\"perfectStreak\":{before},\"bestStreak\":7,\"afterHours\":{{\"day\":5,\"served\":500}}");
        shop.Tap("Close");
        shop.Until(() => shop.Director.Hud.ModalOpen, 10, "the receipt");
        var (data, slip) = (shop.Director.State.Data, shop.Director.Book.Today!);
        Assert.Equal((1 + more, note), (slip.Reputation, slip.StreakNote));
        // The best streak starts at 7, so of these rows just the last one, with 30, raises it.
        Assert.Equal((before + 1, Math.Max(7, before + 1)), (data.perfectStreak, data.bestStreak));
        Assert.Equal((1, 500), (data.week.threeStarDays, data.week.served));
        shop.Director.Reputation.CloseDay(new() { Stars = 2 }, again: false);
        Assert.Equal(0, data.perfectStreak);
    }

    [Fact]
    public void Points_of_an_evening_that_came_back_stay_out_of_the_next_days_receipt()
    {
        using var shop = Open(",\"closedDay\":5,\"afterHours\":{\"day\":5,\"served\":500}");
        var director = shop.Director;
        // These four points arrive after day 5 has been closed. If they leaked into day 6, its
        // receipt would show at least 4, above the upper bound of 1.
        director.Reputation.Add(4);
        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director is { Day.Prepping: true, Mode: ShopMode.Roam }, 20, "the next morning");
        // Arrivals are held back for an hour, so no shopper's visit can blur the count.
        director.People.HoldSpawns(3600);
        director.Day.Open();
        shop.Wait(3);
        shop.CloseDay();
        shop.Tap("Close");
        shop.Until(() => director.Hud.ModalOpen, 10, "the receipt");
        Assert.InRange(director.Book.Today!.Reputation, 0, 1);
    }

    [Fact]
    public void Points_of_today_are_in_the_receipt_after_a_restart_too()
    {
        string disk;
        using (var shop = Open(""))
        {
            shop.Director.People.HoldSpawns(3600);
            shop.Director.Day.Open();
            shop.Wait(3);
            shop.Director.Reputation.Add(4);
            shop.Service<ISaveService>().Flush();
            // The save is flushed and then read while the first shop is still alive, as the using
            // block disposes of it right after. The second shop is built from that text.
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.True(again.Director.Day.Trading);
        again.CloseDay();
        again.Tap("Close");
        again.Until(() => again.Director.Hud.ModalOpen, 10, "the receipt");
        // The four points added before the restart, and at most one more for the day itself.
        Assert.InRange(again.Director.Book.Today!.Reputation, 4, 5);
    }

    [Fact]
    public void A_new_star_is_in_the_paper_once()
    {
        // A reputation of 45 is worth a second star while starsShown still says 1, and that gap is
        // what brings up the paper.
        using var shop = Open(",\"reputation\":45,\"starsShown\":1");
        shop.Until(() => World.Find("Masthead") is { ActiveInTree: true }, 10, "the paper");
        shop.Host.Tap("Pin");                                             // meant for what stood there before
        shop.Wait(0.5f);
        shop.Tap("Pin");
        shop.Wait(2);
        Assert.Null(World.Find("Masthead"));
        Assert.Equal(2, shop.Director.State.Data.starsShown);
        Assert.Contains(shop.Director.State.Data.diary, page => page.key == "star_2");
    }

    [Fact]
    public void A_new_calendar_week_brings_a_paper_about_the_last_one_and_a_challenge()
    {
        // The saved key must lie before the clock's own week, or nothing would be turned over. The
        // finished week goes to the paper and is remembered in pinnedWeek, while the new one
        // starts with a target and no progress.
        using var shop = Open(",\"week\":{\"key\":202601,\"served\":134,\"threeStarDays\":5,\"challenge\":\"serve\",\"target\":120,\"progress\":120,\"done\":true}");
        shop.Until(() => World.Find("Masthead") is { ActiveInTree: true }, 10, "the paper");
        shop.Tap("Pin");
        var data = shop.Director.State.Data;
        Assert.Equal(["Haftanın dükkânı: Lale Market"], data.clippings);
        Assert.Equal((202601, ThisWeek()), (data.pinnedWeek, data.week.key));
        Assert.True(data.week is { target: > 0, progress: 0, done: false });
    }

    [Fact]
    public void A_clock_put_right_keeps_the_weeks_progress()
    {
        // A key in 2035 is ahead of the clock, as after a device's date was set back. The key
        // moves to the present week, the 40 stay, and no paper about a last week is due.
        using var shop = Open(",\"week\":{\"key\":203501,\"served\":9,\"challenge\":\"serve\",\"target\":120,\"progress\":40}");
        Assert.Equal((ThisWeek(), 40), (shop.Director.State.Data.week!.key, shop.Director.State.Data.week.progress));
        Assert.False(shop.Director.Paper.HasLast);
    }

    [Fact]
    public void The_weeks_chest_is_paid_once()
    {
        using var shop = Open(",\"level\":7");
        var director = shop.Director;
        director.State.Data.week = new() { key = ThisWeek(), challenge = Deeds.GiveChange, target = 3, progress = 1 };
        long before = director.Purse.Coins;
        // Five customers served do not count towards a goal of giving change. The next report
        // brings that from 1 to 2 of 3, so the purse must not have moved yet.
        director.Report(Deeds.Serve, 5);
        director.Report(Deeds.GiveChange, 1);
        Assert.Equal(before, director.Purse.Coins);
        // The first of these passes the target, 2 + 4 against 3, and pays 25000 and one stamp. The
        // second must add nothing.
        director.Report(Deeds.GiveChange, 4);
        director.Report(Deeds.GiveChange, 4);
        Assert.Equal((before + 25000, 1), (director.Purse.Coins, director.State.Data.stamps));
    }

    [Theory]
    [InlineData(1, Deeds.Harvest, false), InlineData(3, Deeds.Harvest, true)]
    public void Every_week_has_its_challenge(int level, string garden, bool offered)
    {
        using var shop = Open($",\"level\":{level}");
        // Asks for the goals of 52 weeks, 202601 to 202652, so drawn[7] is week 202608. Asking for
        // that week again must give an equal goal: it follows from the week and not from chance.
        var drawn = Enumerable.Range(202601, 52).Select(week => shop.Director.Paper.GoalOf(week)).ToList();
        Assert.Equal(offered, drawn.Exists(week => week.Challenge == garden));
        Assert.True(drawn.Select(week => week.Challenge).Distinct().Count() >= 5);
        Assert.Equal(drawn[7], shop.Director.Paper.GoalOf(202608));
    }

    [Theory]
    [InlineData(3, false), InlineData(10, true)]
    public void The_weeks_goal_counts_from_the_first_week_on_and_is_told_later(int day, bool known)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, ""","seen":["look_calendar"]"""));
        shop.Play();
        var (paper, told) = (shop.Director.Paper, shop.Director.TodayNote.Lines);
        // The target is set on day 3 already, but the morning note does not mention it then; by
        // day 10 it does.
        Assert.Equal((true, known), (paper.Week.target > 0, told.Any(row => row.Line.Contains("Haftanın hedefi", StringComparison.Ordinal))));
    }
}
