/*
 * Follows the day's tasks and the neighbours' favours, which both live in Quests.Book, through a
 * running shop. Deeds come in by director.Report, which adds to the progress of whatever asks for
 * that kind and, on the first report of a new day, settles the old tasks and draws new ones.
 * Claims then pay coins or friendship. Draws are random, so tests about what may be asked repeat
 * them many times, resetting the book before each draw.
 */
namespace Pennyway.Tests.InProgress;

public class TaskTests
{
    [Fact]
    public void Tasks_are_counted_taken_once_and_paid_in_the_morning_when_forgotten()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(4));
        shop.Play();
        var (director, book) = (shop.Director, shop.Director.Quests.Book!);
        Assert.Equal((4, 3), (book.taskDay, book.tasks.Count));
        Assert.Single(book.quests);                                       // one new favour a morning

        // Five more than asked are reported, and the progress still stops at the target.
        foreach (var task in book.tasks) director.Report(task.kind, task.target + 5);
        Assert.All(book.tasks, task => Assert.Equal(task.target, task.progress));
        // Full tasks alone do not ready the bonus; none of them has been claimed yet.
        Assert.False(director.Quests.TaskBonusReady);
        Assert.Equal(4, director.Diary.Pages.Single(page => page.key == "first_task").day);

        long coins = director.Purse.Coins;
        int reward = book.tasks[0].reward;
        director.Quests.ClaimTask(0, default);
        // The second claim of the same task must pay nothing.
        director.Quests.ClaimTask(0, default);
        Assert.Equal(coins + reward, director.Purse.Coins);

        director.State.NextDay();
        director.Report(Deeds.Sell);                                      // the first count of a day draws its tasks
        // One reward was claimed by hand; the morning adds the two forgotten ones and the bonus.
        // With a reward of 100 and a bonus of 50 that would be 350 above the start. The sum relies
        // on all three tasks paying alike.
        Assert.Equal(coins + 3 * reward + book.bonus, director.Purse.Coins);
        Assert.Equal((5, 0), (book.taskDay, book.tasks.Count(task => task.claimed)));
    }

    [Fact]
    public void The_cats_paw_comes_down_on_each_task_that_is_taken()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(4));
        shop.Play();
        var (quests, thumps) = (shop.Director.Quests, 0);
        // Only the clip named "stamp" is counted, so taps and other sounds do not disturb the
        // tally.
        ShopSounds.Played += (clip, _, _) => thumps += clip.Name == "stamp" ? 1 : 0;
        foreach (var task in quests.Book!.tasks) shop.Director.Report(task.kind, task.target);
        // Reporting may have brought up a card of its own; it has to go before the card of tasks
        // is opened and tapped.
        shop.Director.Hud.CloseModal(quiet: true);
        quests.OpenQuests();
        shop.Tap("TabToday");
        for (var task = 0; task < quests.Book.tasks.Count; task++)
        {
            shop.Tap("Stamp" + task);
            shop.Wait(1);
            Assert.Equal(task + 1, thumps);
        }
    }

    /// <summary>The shelves were still bare when the task led to the sign, and its tap opened the doors.</summary>
    [Fact]
    public void A_task_for_a_chore_leads_to_any_but_the_sign_that_opens_the_shop()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(4, LiveShop.Shelves));
        shop.Play();
        var (director, record) = (shop.Director, shop.Director.State.Routines);
        (record.morningDay, record.morning) = (4, [RoutineIds.Sign]);
        // The list of offered routines follows the record only while the shop runs, so the test
        // waits for it before asking for a way.
        shop.Until(() => director.Routines.Offered.Contains(RoutineIds.Sign), 10, "the sign");
        // With nothing but the sign on offer there is no way at all, and To gives null instead of
        // an action.
        Assert.Null(director.Quests.Ways.To(Deeds.DoRoutine));
        record.morning = [RoutineIds.Sign, RoutineIds.Box];
        shop.Until(() => director.Routines.Offered.Contains(RoutineIds.Box), 10, "the day's box");
        director.Quests.Ways.To(Deeds.DoRoutine)!();
        shop.Wait(2);
        // Still prepping: the way led to the box and left the doors shut.
        Assert.Equal((ShopMode.Routine, true), (director.Mode, director.Day.Prepping));
    }

    /// <summary>The rain of day 16 has watered everything, and one pot of two is ripe.</summary>
    [Fact]
    public void No_task_asks_for_what_the_garden_cannot_give()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(16, ",\"level\":4,\"garden\":[{\"seed\":\"mint\",\"grown\":2},{\"seed\":\"basil\"}]"));
        shop.Play();
        var (director, book) = (shop.Director, shop.Director.Quests.Book!);
        // An average of three would ask for more than one harvest; the single ripe pot has to hold
        // the target down to 1.
        book.rates.Add(new() { key = Deeds.Harvest, avg = 3, days = 3 });       // on other days there were three
        HashSet<string> asked = [];
        for (var draw = 0; draw < 60; draw++)
        {
            // A task day that differs from the shop's day makes the next report draw a fresh set.
            book.taskDay = 0;
            director.Report(Deeds.Sell);
            asked.UnionWith(book.tasks.Select(task => task.kind));
            Assert.All(book.tasks, task => Assert.False(task.kind == Deeds.Harvest && task.target > 1));
        }
        // Without this the check on the target could pass merely because no harvest was ever
        // drawn.
        Assert.Contains(Deeds.Harvest, asked);
        Assert.DoesNotContain(Deeds.WaterPots, asked);
    }

    /// <summary>From day 10 on it rains on three days of seven.</summary>
    [Fact]
    public void No_neighbour_asks_to_water_what_the_rain_waters()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(10, ",\"level\":9"));
        shop.Play();
        var (quests, book) = (shop.Director.Quests, shop.Director.Quests.Book!);
        QuestSave? asked = null;
        // A morning picks its favour at random. Emptying the list and setting the next day back to
        // 0 lets each round bring a new one, until watering comes up.
        for (var draw = 0; draw < 400 && asked == null; draw++)
        {
            book.quests.Clear();
            book.nextQuestDay = 0;
            quests.QuestsMorning();
            asked = book.quests.Find(quest => quest.kind == Deeds.WaterPots);
        }
        // Counts the dry days from day 10 to the favour's last day, both included: an end on day
        // 12 gives Range(10, 3), which is 10, 11 and 12. If no watering favour came up, the test
        // fails here.
        var dry = Enumerable.Range(10, asked!.endDay - 9).Count(day => !RainCalendar.Rainy(day));
        Assert.InRange(asked.target, 1, dry);
    }

    [Theory]
    [InlineData(0, 0, true), InlineData(1, 0, true), InlineData(2, 0, false), InlineData(2, 0.5f, false), InlineData(2, 1, true)]
    public void A_run_of_scans_is_no_longer_asked_for_where_they_seldom_come(int days, float runs, bool asks)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2));
        shop.Play();
        var (director, book) = (shop.Director, shop.Director.Quests.Book!);
        // Up to one day of records the run is asked for regardless. From two days on the average
        // decides: none or 0.5 rules it out, 1 lets it in. Zero runs are given as a missing rate,
        // not as a rate of 0.
        book.rateDays = days;
        if (runs > 0) book.rates.Add(new() { key = Deeds.ScanRun, days = days, avg = runs });
        var asked = false;
        for (var draw = 0; draw < 60; draw++)
        {
            book.taskDay = 0;
            director.Report(Deeds.Sell);
            asked |= book.tasks.Exists(task => task.kind == Deeds.ScanRun);
        }
        Assert.Equal(asks, asked);
    }

    [Fact]
    public void A_favour_counts_on_its_days_only_and_its_giver_says_thanks()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(4));
        shop.Play();
        var (director, book) = (shop.Director, shop.Director.Quests.Book!);
        var quest = book.quests[0];
        // On day 4 a favour that starts on day 5 must ignore the report; moved back to day 4, the
        // same kind of deed completes it.
        quest.startDay = 5;
        director.Report(quest.kind);
        Assert.Equal(0, quest.progress);
        quest.startDay = 4;
        director.Report(quest.kind, quest.target);
        Assert.Equal(4, quest.doneDay);

        int points = director.Regulars.Points(director.Quests.QuestGiver(quest));
        director.Quests.ClaimQuest(0);
        Assert.Empty(book.quests);
        // The claimed favour has left the book, but the object held here still names its giver.
        Assert.Equal(points + quest.friendship, director.Regulars.Points(director.Quests.QuestGiver(quest)));
        shop.Wait(2);
        shop.Host.Tap("Ok");
        shop.Wait(1);
        Assert.True(director.Hud.ModalOpen);                              // the card of favours again
    }

    [Theory]                                                              // the cat's name, and the task that names it
    [InlineData(null, "Ruvev'i 3 kez sev"), InlineData("Pamuk", "Pamuk'u 3 kez sev"), InlineData("Mia", "Mia'yı 3 kez sev")]
    public void Tasks_call_the_cat_by_its_name(string? name, string line)
    {
        Tr.SetCat(name);
        // The cat's name is static and would leak into other tests, hence the finally. The ending
        // follows the name's last vowel, and a name that ends in a vowel gets a y before it:
        // Pamuk'u, Mia'yı.
        try { Assert.Equal(line, TaskTable.Task(Deeds.PetCat)!.Line(3)); }
        finally { Tr.SetCat(null); }
    }
}
