/*
 * Drives a whole shop by taps on named buttons and by waiting in game time, and checks how a day
 * passes from morning through trading to evening and on to the next morning. A test starts a
 * LiveShop, new or from a save built by SaveOf, and brings the player in with Play, or stops at
 * Menu to do the first steps itself. It then taps, waits or calls the director, and reads the
 * result from Director, Saved, OnDisk or Faults. The Close button has several meanings by phase:
 * it opens the morning, closes a trading day and leads out of the evening.
 */
namespace Pennyway.Tests.InDirector;

public class ShopDayTests
{
    [Fact]
    public void A_player_opens_the_shop_lets_the_day_run_closes_and_wakes_to_the_next_morning()
    {
        using var shop = new LiveShop();
        shop.Play();
        var director = shop.Director;
        shop.Tap("CatOk");
        shop.Tap("NameOk");
        shop.Wait(1);
        // the day waits for the first goods
        director.Grid.Place(director.Catalog.Unit("wall_shelf")!, 0)!.Sections[0].Restore(director.Catalog.Product("pasta")!, 1);

        shop.Tap("Close");
        Assert.False(director.Day.Prepping);
        // 150 seconds bring the day to about half, so a full day lasts about 300. The limit of 200
        // below therefore leaves some 50 seconds for the last shoppers to go.
        shop.Wait(150);
        Assert.InRange(director.Day.Fraction, 0.49f, 0.51f);
        shop.Until(() => director.Day.AfterHours, 200, "the evening");

        shop.Tap("Close");
        shop.Tap("EndDay");
        shop.Until(() => director is { Day.Prepping: true, Mode: ShopMode.Roam }, 5, "the next morning");
        Assert.Equal(2, director.State.Day);
        Assert.Equal(GameState.Playing, shop.Flow.State);
    }

    /// <summary>
    /// The first press only asks. A second one 0.2 seconds later counts as part of the same double
    /// tap, while one that comes 1.2 seconds after the first is an answer and closes the day.
    /// </summary>
    [Fact]
    public void A_double_tap_doesnt_end_the_day_early_but_a_tap_after_the_hint_does()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var day = shop.Director.Day;
        day.Open();
        shop.Wait(3);
        day.Button();
        shop.Wait(0.2f);
        day.Button();
        Assert.False(day.Closed);
        shop.Wait(1);
        day.Button();
        Assert.True(day.Closed);
    }

    /// <summary>
    /// Bonus and day number must be saved in one step, or a restart between them would pay the
    /// bonus twice or lose it. The test keeps the save from both sides of that step and starts a
    /// new shop from each.
    /// </summary>
    [Fact]
    public void The_closing_bonus_and_the_new_day_reach_the_disk_together()
    {
        string killedInTheEvening, killedAfterTheReport;
        using (var shop = new LiveShop(LiveShop.SaveOf(3)))
        {
            shop.Play();
            // The bonus is a tenth of the takings, rounded down: 1999 gives 199, so 50000 coins
            // become 50199. A round number would not show the rounding.
            shop.Director.MainTill.TakingsToday = 1999;
            shop.CloseDay(60);
            shop.Wait(1);
            killedInTheEvening = shop.OnDisk;
            // In the evening the disk still has day 3 and the coins without the bonus.
            Assert.Equal((3, 50000), shop.Saved);

            shop.Tap("Close");
            shop.Tap("EndDay");
            shop.Until(() => shop.Saved.Day == 4, 10, "the next day's save");
            Assert.Equal((4, 50199), shop.Saved);
            killedAfterTheReport = shop.OnDisk;
        }
        // Started from the evening's save, the shop must come back in the evening with its
        // takings, since the same 199 coins are paid when the day ends here.
        using (var again = new LiveShop(killedInTheEvening))
        {
            again.Play();
            Assert.True(again.Director.Day.AfterHours);
            again.Tap("Close");
            again.Tap("EndDay");
            again.Until(() => again.Saved.Day == 4, 10, "the next day's save");
            Assert.Equal(50199, again.Saved.Coins);
        }
        // Started from the later save, it is already morning of day 4 and the bonus is not paid
        // again.
        using var next = new LiveShop(killedAfterTheReport);
        next.Play();
        Assert.True(next.Director.Day.Prepping);
        Assert.Equal((4, 50199), (next.Director.State.Day, next.Director.Purse.Coins));
    }

    [Fact]
    public void A_new_language_rebuilds_the_shop_and_asks_first_while_it_trades()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        // The director is replaced by the language change, so the old one is kept for comparison
        // and shop.Director is read afresh afterwards. The localization service is used on both
        // sides of the change.
        var (first, texts) = (shop.Director, shop.Service<ILocalization>());
        // The view is moved to the end of its range so that a rebuilt shop with the view at its
        // starting place would fail the comparison of X below.
        first.Camera.Roam(first.Camera.MaxX, instant: true);
        var stood = first.Camera.X;
        LanguagePopup.Change(texts, "en");
        shop.Until(() => shop.Director is { Alive: true } director && director != first, 10, "the new shop");
        Assert.False(first.Alive);
        shop.Until(() => shop.Director is { InMenu: false, Day.Prepping: true, Mode: ShopMode.Roam }, 10, "the shop around the player");
        shop.Until(() => !shop.Director.Camera.Busy, 5, "the view at rest");
        shop.Wait(0.5f);
        Assert.Equal((3, stood), (shop.Director.State.Day, shop.Director.Camera.X));

        // This opens the doors. From now on the change must wait for an answer, so the language
        // stays "en" under the confirm popup.
        shop.Tap("Close");
        LanguagePopup.Change(texts, "tr");
        Assert.Equal("en", texts.Language);
        Assert.IsType<ConfirmPopup>(shop.Service<IUIService>().TopPopup);
    }

    [Fact]
    public void A_broken_part_is_told_once_and_the_shop_opens_and_trades()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Menu();
        var (director, regulars) = (shop.Director, shop.Director.State.Data.regulars);
        director.State.Data.regulars = null!;                             // the morning asks who wanted something put aside, and who comes
        // The list is missing only while the morning is prepared, and is put back before the
        // faults are read.
        shop.Play();
        director.State.Data.regulars = regulars;
        Assert.NotEmpty(shop.Faults);
        // Distinct drops repeats, so the two sequences are equal only if no fault was told twice.
        Assert.Equal(shop.Faults.Distinct(), shop.Faults);
        shop.Forgive();

        director.State.Data.decor = null!;                                // counted once a second
        shop.Tap("Close");
        shop.Wait(10);
        Assert.Single(shop.Faults, told => told.Contains("Decorating"));
        // The count goes on although the fault is told once: one failure a second for 10 seconds
        // gives about 10, with room for the edges.
        Assert.InRange(ShopFaults.CountIn("Decorating"), 8, 12);
        // 10 of about 300 seconds are 0.033 of the day, so the clock kept running beside the
        // failing part.
        Assert.InRange(director.Day.Fraction, 0.03f, 0.04f);
        director.State.Data.decor = [];
        shop.Forgive();
    }

    [Fact]
    public void The_keys_go_on_writing_the_shops_name_after_a_look_at_more_ideas()
    {
        using var shop = new LiveShop();
        shop.Menu();
        shop.Host.Tap("PlayButton");
        shop.Tap("CatOk");
        shop.Tap("Chip_2");
        shop.Host.Type("Lale ");                                          // in place of the idea
        // Shuffle must leave both the typed text and the keyboard's focus alone. The next text is
        // then added to "Lale ", whose last space separates the two words.
        shop.Tap("Shuffle");
        shop.Host.Type("Bakkal");
        shop.Tap("NameOk");
        Assert.Equal("Lale Bakkal", shop.Director.Naming.Given);
    }

    [Fact]
    public void Who_opens_before_the_first_goods_came_is_told_first_and_loses_none_of_the_day()
    {
        using var shop = new LiveShop();
        shop.Menu();
        shop.Host.Tap("PlayButton");
        shop.Tap("CatOk");
        shop.Tap("NameOk");
        shop.Until(() => shop.Director.Roaming && !shop.Director.Hud.ModalOpen, 10, "the shop");
        // With no goods in the shop the first tap brings only a warning, and the second opens the
        // doors. The day's clock still stands at 0 after 5 seconds of trading.
        shop.Tap("Close");
        shop.Wait(1);
        Assert.True(shop.Director.Day.Prepping);
        shop.Tap("Close");
        shop.Wait(5);
        Assert.True(shop.Director.Day.Trading);
        Assert.Equal(0, shop.Director.Day.Seconds);
    }

    [Fact]
    public void The_evening_begins_when_the_last_shopper_is_out_of_the_door_and_each_counts_once()
    {
        // The leading comma lets this text follow other fields in the save's JSON. It puts one
        // wall shelf in cell 0 with 20 pasta and 20 rice.
        const string goods = ",\"fixtures\":[{\"fixture\":\"wall_shelf\",\"cell\":0,\"atWall\":true,\"sections\":[{\"product\":\"pasta\",\"count\":20},{\"product\":\"rice\",\"count\":20}]}]";
        using var shop = new LiveShop(LiveShop.SaveOf(3, goods));
        shop.Play();
        var director = shop.Director;
        director.Tills.Auto = true;
        shop.Tap("Close");
        shop.Until(() => director.People.Shoppers.Any(shopper => shopper.Paid), 120, "a sale");
        director.Day.Close();
        // A copy of the list, because shoppers may leave People.Shoppers while the test waits for
        // the evening.
        var last = director.People.Shoppers.ToList();
        shop.Until(() => director.Day.AfterHours, 90, "the evening");
        Assert.Contains(last, shopper => shopper is { Alive: true, Running: true });          // still walks off
        // The count is taken while somebody is still walking away, and 25 seconds later it must be
        // the same: leaving the scene must not count a shopper again.
        var served = director.Sales.ServedNow;
        Assert.True(served > 0);
        shop.Wait(25);
        Assert.Equal(served, director.Sales.ServedNow);
    }

    /// <summary>The button that closes ends the day as soon as nobody is left in the shop.</summary>
    [Fact]
    public void Who_taps_Close_once_too_often_keeps_the_evening()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        shop.Director.Day.Open();
        // No shopper can come during the few seconds of this test, so the shop is empty and
        // closing leads straight to the evening.
        shop.Director.People.HoldSpawns(3600);
        shop.Wait(1);
        // The first tap asks, the second, 0.7 seconds later, closes. The third follows after 0.2
        // seconds and would already end the evening if it were not ignored.
        for (var tap = 0; tap < 3; tap++)
        {
            shop.Host.Tap("Close");
            shop.Wait(tap == 0 ? 0.7f : 0.2f);
        }
        Assert.True(shop.Director.Day.AfterHours);
        // With the 0.2 seconds from the loop, 0.8 seconds have passed since the last tap, enough
        // for this one to count.
        shop.Wait(0.6f);
        shop.Host.Tap("Close");
        Assert.False(shop.Director.Day.AfterHours);
    }

    [Fact]
    public void Who_stands_at_the_till_after_the_last_shopper_can_end_the_day_there()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        director.TillView.Enter();
        shop.CloseDay(60);
        director.Book.Chips.ShowEarned("+$2.75 bahşiş");                  // of the last shopper, who is out of the door
        shop.Wait(0.5f);
        Area news = CardKit.ScreenRect((RectNode)World.Find("SpendChip")!),
            line = CardKit.ScreenRect((RectNode)director.TillView.Layer.Hint!.Node.Parent!);
        // The two rectangles are apart if the chip starts to the right of the line's right edge,
        // or if its highest Y is below the line's lowest. Touching edges count as covering.
        Assert.True(news.Min.X > line.Max.X || news.Max.Y < line.Min.Y, $"{news} covers {line}");
        shop.Wait(3);                                                     // they take their time, and nothing takes them away from there
        shop.Tap("EndAtTill");
        shop.Until(() => World.Find("Receipt") is { ActiveInTree: true }, 10, "the receipt");
    }
}
