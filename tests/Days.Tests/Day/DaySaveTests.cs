/*
 * Checks what a shop day keeps when the game ends in the middle of it and starts again. The usual
 * path is to build a LiveShop from a save text, call Play, steer its ShopDirector, have the save
 * written, take OnDisk as a string and build the next LiveShop from it. That string is what one
 * launch hands to the next, so the earlier shop is disposed before the later one begins. Figures
 * read before the cut are then compared with those of the restored shop. A few tests stay in one
 * launch or begin with a save edited by hand.
 */
using Newtonsoft.Json.Linq;

namespace Pennyway.Tests.InDay;

public class DaySaveTests
{
    /// <summary>
    /// Begins with a comma because it is spliced in behind the fields that SaveOf has written. It
    /// holds one shelf with four sections of 20, which makes 80 goods. The receipt test replaces
    /// each "20" in it, so another number with these digits would be changed there as well.
    /// </summary>
    const string Shelves = """
        ,"level":5,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":20},{"product":"rice","count":20},{"product":"flour","count":20},{"product":"sugar","count":20}]}]
        """;

    /// <summary>
    /// Adds what stands in the sections of all units to GoodsOf for each product of the catalogue.
    /// Sold goods are in neither sum, so tests that let shoppers buy add the day's Sold before they
    /// compare.
    /// </summary>
    static int Stock(ShopDirector director) =>
        director.Grid.Units.Sum(unit => unit.Sections.Sum(section => section.Count)) + director.Catalog.Products.Sum(director.State.GoodsOf);

    // The power goes out at some moment of the day; nothing that was on a shelf, in a basket or paid for is lost.
    [Theory]
    [InlineData(40)]
    [InlineData(111)]
    [InlineData(187)]
    [InlineData(262)]
    public void A_day_goes_on_where_the_power_went_out(float seconds)
    {
        string disk;
        int goods, boxes;
        // The seconds are the seed too, so the four cases differ in their shoppers' chances as
        // well as in the moment of the cut.
        using (var shop = new LiveShop(LiveShop.SaveOf(3, Shelves), seed: (int)seconds))
        {
            // Goods and boxes are counted before the doors open, while no shopper can have taken
            // anything.
            shop.Play();
            (goods, boxes) = (Stock(shop.Director), shop.Director.State.Pile.Count);
            shop.Director.Tills.Auto = true;
            shop.Tap("Close");
            shop.Wait(seconds);
            // Nobody asks for a save here: the text is whatever the game has written by itself so
            // far, and may be older than the last moment played.
            disk = shop.OnDisk;
        }
        // The expected time, takings and served shoppers are read from this section and not from
        // the first shop, which may have gone on a little after its last save.
        var kept = JObject.Parse(disk)["sections"]!["market_day"]!;
        Assert.Equal(ShopDaySave.PhaseOpen, (int)kept["phase"]!);

        using (var menu = new LiveShop(disk))
        {
            // This launch never calls Play. The disk is read again after it, so a menu that
            // overwrote the open day would be noticed in the next launch.
            menu.Menu();
            menu.Wait(40);                                                // a player who lingers in the menu keeps the day
            disk = menu.OnDisk;
        }
        using var again = new LiveShop(disk);                             // and so does one who leaves from there
        again.Play();
        var director = again.Director;
        Assert.True(director.Day.Trading);
        Assert.Equal(boxes, director.State.Pile.Count);                   // what was in baskets lies on the shelves again
        // The saved time divided by the day's length gives the expected fraction. The tolerance is
        // two hundredths of a day, as the clock may have moved on since the save.
        Assert.Equal((float)kept["dayTime"]! / director.Day.Length, director.Day.Fraction, 0.02f);
        Assert.Equal(((int)kept["takings"]!, (int)kept["served"]!), (director.Features.TotalTakings, director.Sales.ServedNow));
        // Goods only change places: if 7 of 80 have been sold, 73 must be left in stock, and 73 +
        // 7 gives the 80 of the morning again.
        Assert.Equal(goods, Stock(director) + director.Book.Today!.Sold.Values.Sum());

        again.CloseDay(60);
        again.Tap("Close");
        again.Tap("EndDay");
        // The save began on day 3, so day 4 on disk shows that the next morning has been written.
        // Reading the phase earlier could still find the old evening.
        again.Until(() => again.Saved.Day == 4, 10, "the next day's save");
        // Phase 0 means that no day is under way; with the old phase left there, the next launch
        // could take up a day that has ended.
        Assert.Equal(0, (int)JObject.Parse(again.OnDisk)["sections"]!["market_day"]!["phase"]!);
    }

    [Fact]
    public void Whoever_had_paid_before_a_restart_counts_for_the_weeks_goal_once()
    {
        // Each launch is cut while somebody has paid but is still inside, and the next one starts
        // from that save. Counting such a shopper at the till and again on the way out would make
        // the two numbers drift apart.
        var disk = LiveShop.SaveOf(3, Shelves);
        for (var launch = 0; launch < 3; launch++)
        {
            using var shop = new LiveShop(disk, seed: launch);
            shop.Play();
            var (sales, week) = (shop.Director.Sales, shop.Director.Paper.Week);
            // At the first launch this compares the untouched counts, at the second and third
            // those brought back from the disk.
            Assert.Equal(sales.ServedNow, week.progress);
            (week.challenge, week.target) = (Deeds.Serve, 120);
            shop.Director.Tills.Auto = true;
            // Only the first launch opens the doors; the later ones come back to a day that is
            // already trading.
            if (launch == 0) shop.Director.Day.Open();
            // ServedNow runs ahead of Served by those who have paid and not yet left, so a
            // difference between the two is the moment wanted.
            shop.Until(() => sales.ServedNow > sales.Served, 120, "somebody who has paid and is still inside");
            shop.Service<ISaveService>().SaveNow();
            disk = shop.OnDisk;
        }
    }

    /// <summary>An anniversary with a garden, a crew, a quest and the post:
    /// whoever quits before opening gets nothing twice, and loses nothing.</summary>
    [Fact]
    public void A_morning_that_begins_again_changes_nothing()
    {
        // The save stands at the morning of day 29, and the mint was last watered on day 28, the
        // day before.
        var disk = LiveShop.SaveOf(29, ""","level":20,"staff":[{"role":0,"name":"Can","wage":2000}],"garden":[{"seed":"mint","wateredDay":28}],"avgTakings":50000""");
        var before = "";
        for (var launch = 0; launch < 3; launch++)
        {
            using var shop = new LiveShop(disk, seed: launch);
            shop.Play();
            // Twelve times a second passes and a card is closed, so cards that open one after
            // another do not hold up the morning.
            for (var i = 0; i < 12; i++)
            {
                shop.Wait(1);
                shop.Director.Hud.CloseModal();
            }
            // The doors were never opened, so each launch goes through the same morning of day 29
            // again.
            shop.Service<ISaveService>().SaveNow();
            disk = shop.OnDisk;
            var all = (JObject)JObject.Parse(disk)["sections"]!;
            all.Remove("levels");                                         // counts launches
            // These fields may differ from launch to launch without anything being given or lost.
            // ToArray is needed because Remove changes the tree that Descendants is still walking
            // through.
            foreach (var told in all.Descendants().OfType<JProperty>().Where(field => field.Name is "lastSeen" or "seen" or "hints" or "said").ToArray()) told.Remove();
            // The first launch may change the save, since the morning's gifts arrive in it. The
            // third must leave the same text as the second, although its seed is another; the
            // order of the fields counts too.
            if (launch == 2) Assert.Equal(before, all.ToString());
            before = all.ToString();
        }
    }

    [Fact]
    public void What_the_morning_bought_stays_on_the_receipt()
    {
        string disk;
        (int, int) begun;
        using (var shop = new LiveShop(LiveShop.SaveOf(3, Shelves)))
        {
            shop.Play();
            // StockStart is read before the twelve pasta arrive. A receipt begun anew after the
            // restart would count them as part of the opening stock and show no purchases.
            begun = (1200, shop.Director.Book.Today!.StockStart);
            // The book and the storeroom are told separately: this line only writes the sum down,
            // the next one brings the goods.
            shop.Director.Book.BookPurchase(1200);
            shop.Director.State.Add(shop.Director.Catalog.Product("pasta")!, 12);
            shop.Wait(1);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        // Both must come back as they were: 1200 spent, and the opening stock without the goods
        // bought since.
        Assert.Equal(begun, (again.Director.Book.Today!.Purchases, again.Director.Book.Today.StockStart));
    }

    /// <summary>The neighbours' gift is written down at once, before every till has forgotten yesterday.</summary>
    [Fact]
    public void The_receipt_of_an_anniversary_begins_with_nothing()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(28));
        shop.Play();
        // A sum set by hand, so that yesterday's till surely holds something that could slip into
        // the new day's total.
        shop.Director.MainTill.TakingsToday = 1999;
        shop.CloseDay(60);
        shop.Tap("Close");
        shop.Tap("EndDay");
        // The director is asked for anew at each check, so the pattern also fits one that is built
        // for the new day.
        shop.Until(() => shop.Director is { State.Day: 29, Day.Prepping: true, Mode: ShopMode.Roam }, 10, "the anniversary");
        Assert.Equal(0, shop.Director.Features.TotalTakings);
    }

    /// <summary>The first day always begins anew, as often as it is left;
    /// the money stays, and so does what the receipt says of it.</summary>
    [Fact]
    public void A_first_day_that_begins_again_goes_on_with_its_receipt()
    {
        // The same first day is left three times while it trades, and each launch begins with the
        // text the last one wrote.
        var disk = LiveShop.SaveOf(1, Shelves);
        (int, int, int, int, long) before = default;
        for (var launch = 0; launch < 3; launch++)
        {
            using var shop = new LiveShop(disk, seed: launch);
            shop.Play();
            var director = shop.Director;
            Assert.True(director.Day.Prepping);
            // At the first launch the expected figures are all zero, so a fresh day must start
            // with an empty receipt. Later they are what the launch before had at its end.
            Assert.Equal(before, Written());
            director.Tills.Auto = true;
            director.Day.Open();
            // The restored day may already have served shoppers, so the wait is for one more than
            // now and not for the first.
            var served = director.Sales.Served;
            shop.Until(() => director.Sales.Served > served, 120, "a sale");
            // Money that comes from no sale, so the receipt has more to carry over than what the
            // tills took.
            director.Purse.Earn(300, MoneyReason.Tip);
            // No time passes between the save and the reading of the figures, so both describe the
            // same moment.
            shop.Service<ISaveService>().SaveNow();
            (before, disk) = (Written(), shop.OnDisk);

            (int, int, int, int, long) Written() => (director.Features.TotalTakings, director.Sales.ServedNow, director.Book.Today!.Sold.Values.Sum(),
                director.Kept.Count(ShopDaySave.Extras), director.Regulars.MetCount);
        }
        // The comparisons above would hold with nothing but zeros as well; this shows that there
        // were takings to keep.
        Assert.True(before.Item1 > 0);
    }

    /// <summary>Whoever leaves it twice with people in the shop has two mornings' baskets put away.</summary>
    [Fact]
    public void A_first_day_that_begins_again_tells_once_of_the_goods_left_in_baskets()
    {
        var disk = LiveShop.SaveOf(1, Shelves);
        var left = 0;
        for (var launch = 0; launch < 3; launch++)
        {
            using var shop = new LiveShop(disk, seed: launch);
            shop.Play();
            var director = shop.Director;
            // Gives 0, 1, 1 for the three launches. At the third, two mornings' baskets have been
            // put away, yet the note may hold only one line about them.
            Assert.Equal(Math.Min(launch, 1), director.TodayNote.Lines.Count(static row => row.Line.StartsWith("Sepetlerde", StringComparison.Ordinal)));
            director.Day.Open();
            // Waits for a positive number other than the last one: after a cut with 3 goods in
            // baskets, 3 will not do but 2 or 4 will. Two cuts in a row therefore never leave the
            // same amount.
            shop.Until(() => InBaskets(director) is > 0 and var now && now != left, 120, "other goods in baskets than the last time");
            left = InBaskets(director);
            shop.Service<ISaveService>().SaveNow();
            disk = shop.OnDisk;
        }

        static int InBaskets(ShopDirector director) => director.People.Shoppers.Sum(static shopper => shopper.Carried.Count);
    }

    /// <summary>More than its note has room for, and somebody who comes for what she asked for.</summary>
    [Fact]
    public void All_that_the_morning_told_stands_in_the_calendar_after_a_restart_too()
    {
        string disk;
        string[] told;
        // The request is for day 5, the day of the save, so the morning has a line to tell about
        // this regular.
        const string asked = ""","regulars":[{"id":"ayse","points":30,"visits":5,"request":"rice","requestCount":2,"requestDay":5}]""";
        using (var shop = new LiveShop(LiveShop.SaveOf(5, Shelves + asked)))
        {
            shop.Play();
            // Told before the six others but expected last below, so a line with this icon has to
            // stay behind those that come after it.
            shop.Director.TodayNote.Tell(TodayNote.PaidIcon, "Ödendi");
            for (var i = 0; i < 6; i++) shop.Director.TodayNote.Tell("gift", $"Satır {i}");
            // Copied into an array with its order, which is what the calendar is held against
            // after the restart.
            told = [.. shop.Director.TodayNote.Lines.Select(static row => row.Line)];
            Assert.Equal("Ödendi", told[^1]);
            shop.Director.Day.Open();
            shop.Wait(1);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.True(again.Director.Day.Trading);
        again.Director.Calendar.OpenCard();
        again.Wait(0.5f);
        List<Label> written = [];
        again.Director.Hud.OpenCard!.Gather(written);
        // Labels that are not among the told lines are filtered out and the rest keep their order,
        // so the check fails if a line is missing, doubled or out of place.
        Assert.Equal(told, written.Select(static label => label.Text).Where(told.Contains));
        Assert.Contains("Güneşli bir gün", written.Select(static label => label.Text));          // of which the note had said nothing
        // Makes sure that the regular's line was among those compared, and not only the lines this
        // test told itself.
        Assert.Contains(told, static line => line.StartsWith("Ayşe", StringComparison.Ordinal));
    }

    /// <summary>A save of an older version knows only what all tills took together.</summary>
    [Theory]
    [InlineData(false, 700, 1500), InlineData(true, 0, 2200)]
    public void Each_till_still_shows_after_a_restart_what_it_took_itself(bool old, int extra, int main)
    {
        string disk;
        using (var shop = new LiveShop(LiveShop.SaveOf(5, Shelves)))
        {
            shop.Play();
            var (grid, tills) = (shop.Director.Grid, shop.Director.Tills);
            // The second till, which All[1] stands for below; it has to be placed and committed
            // before takings can be set on it.
            grid.Place(UnitKind.Till, grid.FirstFree(UnitKind.Till, 0));
            grid.Commit();
            shop.Director.Day.Open();
            (tills.All[0].TakingsToday, tills.All[0].ServedToday) = (1500, 4);
            (tills.All[1].TakingsToday, tills.All[1].ServedToday) = (700, 2);
            shop.Wait(1);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        // Renames the keys of the single tills so that they are not found, as in a save without
        // them. Then only the common sum is left: 1500 + 700 = 2200 goes to the first till and 0
        // to the other.
        if (old) disk = disk.Replace("_at_till_", "_elsewhere_", StringComparison.Ordinal);
        using var again = new LiveShop(disk);
        again.Play();
        var now = again.Director.Tills.All;
        // Served shoppers are compared as a sum, 4 + 2 = 6, which holds for both kinds of save
        // however they are split between the tills.
        Assert.Equal((main, extra, 6), (now[0].TakingsToday, now[1].TakingsToday, now.Sum(static till => till.ServedToday)));
    }

    [Fact]
    public void What_is_new_in_the_notebook_stays_marked()
    {
        string disk;
        using (var shop = new LiveShop(LiveShop.SaveOf(2, Shelves)))
        {
            shop.Play();
            shop.Director.Diary.Write("page", "Sayfa", "star");
            Assert.True(Marked(shop));
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.True(Marked(again));
        again.Director.Day.Open();                                        // shoppers come first
        Assert.False(Marked(again));
        again.Director.Notebook.Open();                                   // at the album, from where the mark leads on to the diary
        Assert.True(World.Find("Tab2")!.Child("Badge")!.ActiveInTree);
        again.Tap("Tab2");
        // On a tab the badge is gone altogether once the page has been seen, while the one on the
        // notebook button stays and is only switched off, which is why Marked asks for
        // ActiveInTree.
        Assert.Null(World.Find("Tab2")!.Child("Badge"));
        again.Director.Hud.CloseModal(quiet: true);
        again.Wait(0.5f);
        again.Director.Album.Record(again.Director.Catalog.Products[0], 1); // the album's news stand where the notebook opens
        again.Director.Notebook.Open();
        // The diary was read before, so news of the album must not bring its mark back.
        Assert.Null(World.Find("Tab2")!.Child("Badge"));

        static bool Marked(LiveShop shop)
        {
            // Gives the button half a second to follow before its badge is read.
            shop.Wait(0.5f);
            return World.Find("Notebook")!.Child("Badge")!.ActiveInTree;
        }
    }

    /// <summary>Lit lamps stay lit, and staff who went for a break during the day are paid for it.</summary>
    [Fact]
    public void A_day_that_goes_on_keeps_its_lamps_and_its_wages()
    {
        string disk;
        int wages;
        using (var shop = new LiveShop(LiveShop.SaveOf(5, Shelves + ""","staff":[{"role":0,"name":"Can","wage":2000}]""")))
        {
            shop.Play();
            var director = shop.Director;
            director.Day.Open();
            shop.Wait(20);
            // Toggle only flips the lamps, so the check for On after the restart relies on their
            // being off until here.
            director.Lamps.Toggle();
            director.Hiring.SetStaffPaused(director.Staff.Members[0], true);
            // Read after the break has begun, so this is what is owed to somebody who no longer
            // works but did so today.
            wages = director.Staff.WagesDue(5);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        // Without this, two zeros would pass as equal wages.
        Assert.True(wages > 0);
        using var again = new LiveShop(disk);
        again.Play();
        Assert.True(again.Director.Day.Trading && again.Director.Lamps.On);
        Assert.Equal(wages, again.Director.Staff.WagesDue(5));
    }

    /// <summary>A level reached during the day asks for more shoppers only tomorrow.</summary>
    [Fact]
    public void An_evening_that_comes_back_keeps_the_days_goal()
    {
        string disk;
        int goal;
        using (var shop = new LiveShop(LiveShop.SaveOf(5, Shelves)))
        {
            shop.Play();
            var director = shop.Director;
            director.People.HoldSpawns(3600);
            director.Day.Open();
            // Kept from the moment of opening at level 5. The loop below then lifts the level to
            // 10, and a goal worked out anew from that level after the restart would no longer
            // match.
            goal = director.Sales.Goal;
            while (director.Progress.Level < 10) director.Progress.AddStored(director.Progress.XpToNext);
            shop.CloseDay(60);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.True(again.Director.Day.AfterHours);
        Assert.Equal(goal, again.Director.Sales.Goal);
    }

    /// <summary>The doors close early, and the game ends while the last shoppers still go about with full baskets.</summary>
    [Fact]
    public void An_evening_that_comes_back_has_the_baskets_goods_on_their_shelves()
    {
        string disk;
        int goods, boxes;
        using (var shop = new LiveShop(LiveShop.SaveOf(3, Shelves)))
        {
            shop.Play();
            var director = shop.Director;
            (goods, boxes) = (Stock(director), director.Storeroom.Used);
            director.Day.Open();
            shop.Until(() => director.People.Shoppers.Sum(static shopper => shopper.Carried.Count) > 4, 120, "full baskets");
            // Closed directly and saved a second later, so that the baskets are still on their way
            // when the game ends.
            director.Day.Close();
            shop.Wait(1);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        // The second launch loads what the first one saved in its evening, so goods put back twice
        // would show up as too many.
        for (var launch = 0; launch < 2; launch++)
        {
            using var again = new LiveShop(disk);
            again.Play();
            var evening = again.Director;
            Assert.True(evening.Day.AfterHours);
            // Stock and sold goods together must give the morning's count, and the storeroom must
            // be as full as before: the baskets go back to the shelves and not into boxes.
            Assert.Equal((goods, boxes), (Stock(evening) + evening.Book.Today!.Sold.Values.Sum(), evening.Storeroom.Used));
            Assert.DoesNotContain(evening.TodayNote.Lines, static row => row.Line.StartsWith("Sepetlerde", StringComparison.Ordinal));
            again.Service<ISaveService>().SaveNow();
            disk = again.OnDisk;
        }
    }

    // The day ends while a stocker's hand is on the way to the shelf; the power goes out before the receipt is torn off.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void An_evening_that_comes_back_writes_the_same_receipt(bool vanComes)
    {
        string disk;
        string[] slip;
        // One worker and three boxes of 24, so there is something to carry to the shelf after
        // closing.
        const string crew = ""","staff":[{"role":0,"name":"Can","wage":2000,"speed":1}],"boxes":[{"product":"pasta","units":24},{"product":"rice","units":24},{"product":"flour","units":24}]""";
        // Sections of 2 instead of 20 leave room for the stocker. The replacement is done before
        // the crew is added, as it would also turn the wage of 2000 into 200.
        using (var shop = new LiveShop(LiveShop.SaveOf(5, Shelves.Replace("20", "2", StringComparison.Ordinal) + crew)))
        {
            shop.Play();
            var director = shop.Director;
            director.People.HoldSpawns(3600);
            director.Day.Open();
            shop.CloseDay(60);
            // Incoming counts what is on its way to a section. The receipt is asked for at this
            // moment, when the item is neither quite in the box nor quite on the shelf.
            shop.Until(() => director.Grid.Units.Any(unit => unit.Sections.Any(section => section.Incoming > 0)), 90, "an item in the air");
            director.Orders.Add(director.Catalog.Product("salt"), 9, paid: 100);       // a bargain, for the morning
            if (vanComes) director.Deliveries.SendOrdered();
            director.Day.Button();
            // The slip is read before the thirty seconds in which the van can unload, so what
            // arrives later must not change the receipt after the restart.
            slip = Receipt(shop);
            shop.Wait(30);
            // With the van sent, nothing may be pending any more; without it, the order must still
            // be waiting when the game is saved.
            Assert.Equal(vanComes, director.Orders.PendingBoxes == 0);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        // Gives the restored evening as much time as the first had, so that anything still moving
        // could spoil the receipt before it is read.
        again.Wait(30);
        again.Director.Day.Button();
        Assert.Equal(slip, Receipt(again));
        again.Tap("EndDay");
        // Whether the van came in the evening or not, no box may be left pending once the next day
        // has begun.
        again.Until(() => again.Director.Orders.PendingBoxes == 0, 60, "the morning's delivery");
        Assert.Equal(6, again.Director.State.Day);

        static string[] Receipt(LiveShop shop)
        {
            // The button to end the day is on the receipt, so the lines are read only once it can
            // be seen.
            shop.Until(() => World.Find("EndDay") is { ActiveInTree: true }, 15, "the receipt");
            return ReceiptTests.Lines();
        }
    }

    // The first day begins anew if the game ends while its doors are open, but its evening comes back,
    // with all that stands on the receipt.
    [Theory]
    [InlineData(1), InlineData(3)]
    public void An_evening_that_comes_back_knows_its_power_and_who_paid(int day)
    {
        string disk;
        (int, int) before;
        using (var shop = new LiveShop(LiveShop.SaveOf(day, Shelves)))
        {
            shop.Play();
            var director = shop.Director;
            director.Tills.Auto = true;
            director.Day.Open();
            director.Lamps.Toggle();
            shop.Until(() => director.MainTill.ServedToday > 0, 120, "the first sale");
            shop.CloseDay();
            // Taken after closing, since shoppers may still have paid between the first sale and
            // the end of the day.
            before = Power(shop);
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        // Both figures must be above zero, or the comparison below could be one of nothing with
        // nothing.
        Assert.True(again.Director.Day.AfterHours && before is { Item1: > 0, Item2: > 0 });
        Assert.Equal(before, Power(again));

        static (int, int) Power(LiveShop shop) => (shop.Director.Features.Power, shop.Director.MainTill.ServedToday);
    }

    /// <summary>People go on buying while the shop is built anew around the player.</summary>
    [Fact]
    public void Another_language_costs_no_goods_and_no_money()
    {
        // These are the shelves of LiveShop and not the constant of this class.
        using var shop = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves + LiveShop.KnownTo), seed: 3);
        shop.Play();
        var (goods, coins) = (Stock(shop.Director), shop.Director.Purse.Coins);
        shop.Director.Day.Open();
        for (var change = 0; change < 3; change++)
        {
            // Each change of language brings a new director with new tills, so this has to be set
            // again every time.
            shop.Director.Tills.Auto = true;
            shop.Wait(70);
            var old = shop.Director;
            // The turns ask for en, tr and en, so none repeats the language of the turn before.
            shop.Service<ILocalization>().SetLanguage(change % 2 == 0 ? "en" : "tr");
            // Waiting for the old director to go comes first: it is trading too, and would
            // otherwise fulfil the rest at once.
            shop.Until(() => !old.Alive && shop.Director is { Day.Trading: true, Mode: ShopMode.Roam }, 20,
                "the shop in another language");
        }
        shop.Director.Tills.Auto = true;
        shop.CloseDay();
        var (day, kept) = (shop.Director, shop.Director.Kept);
        Assert.NotEmpty(day.Book.Today!.Sold);
        Assert.Equal(goods, Stock(day) + day.Book.Today.Sold.Values.Sum());
        // Undoes the day's movements to get back to the first sum. With 1000 coins at the start,
        // 300 taken, 50 extra, 20 given and 100 invested there are 1270 now, and 1270 - 300 - 50 -
        // 20 + 100 = 1000.
        Assert.Equal(coins, day.Purse.Coins - day.Features.TotalTakings - kept.Count(ShopDaySave.Extras) - kept.Count(ShopDaySave.Gifts) + kept.Count(ShopDaySave.Invested));
    }

    // Another run has played since, the day is over, or it was the first: the shop wakes to its morning.
    [Theory]
    [InlineData("\"day\":3,\"phase\":1,\"seen\":639000000000000000", "\"lastSeen\":639000000610000000")]
    [InlineData("\"day\":2,\"phase\":1,\"seen\":639000000000000000", "\"lastSeen\":639000000000000000")]
    [InlineData("\"day\":3,\"phase\":2,\"seen\":639000000000000000", "\"lastSeen\":639000000000000000")]
    [InlineData("\"day\":3,\"phase\":1,\"seen\":0", "\"lastSeen\":639000000000000000")]
    public void A_day_that_cannot_go_on_begins_anew(string record, string stamp)
    {
        // Puts the record of a day in front of the economy section. Each case has one thing that
        // keeps it from going on: a stamp unlike lastSeen, day 2 in a save of day 3, phase 2
        // instead of 1, or a stamp of 0.
        var save = LiveShop.SaveOf(3, "," + stamp).Replace("\"economy\"", "\"market_day\":{\"version\":1," + record + ",\"dayTime\":120.0,\"carried\":[{\"product\":\"pasta\",\"units\":3},{\"product\":\"moon_cheese\",\"units\":2}]},\"economy\"", StringComparison.Ordinal);
        using var shop = new LiveShop(save);
        shop.Play();
        Assert.True(shop.Director.Day.Prepping);
        // baskets are emptied into the storeroom all the same
        Assert.Equal(3, shop.Director.State.GoodsOf(shop.Director.Catalog.Product("pasta")!));
        shop.Service<ISaveService>().Flush();
        Assert.Contains("moon_cheese", shop.OnDisk);                                              // and what nobody knows yet is kept
    }

    /// <summary>A later version's day, or a damaged one: it is kept as it is, and today is counted all the same.</summary>
    [Fact]
    public void A_day_that_cannot_be_read_does_not_hide_todays_counts()
    {
        // The section is a list here where an object is expected, so none of its fields can be
        // read.
        using var shop = new LiveShop(LiveShop.SaveOf(3).Replace("\"economy\"", "\"market_day\":[1],\"economy\"", StringComparison.Ordinal));
        shop.Play();
        shop.Director.Kept.SetCount(ShopDaySave.Gifts, 500);
        Assert.Equal(500, shop.Director.Kept.Count(ShopDaySave.Gifts));
        shop.Service<ISaveService>().Flush();
        // The 500 counts while the game runs, but the section on disk must keep its text to the
        // letter.
        Assert.Contains("\"market_day\":[1]", shop.OnDisk);
    }
}
