/*
 * Checks the rush from its bare pay formula up to whole shops that run through a day. The theory
 * calls RushHour.Bonus directly; the other tests start a LiveShop from a save text, call Play,
 * open the day and let Until run the shop until Rush.On. Payment is watched from outside, through
 * the economy's Changed event with the source "rush", so the handler must be attached before the
 * rush ends. The restart test hands the saved text of one shop to a second one.
 */
using System.Text.RegularExpressions;

namespace Pennyway.Tests.InEvents;

public class RushTests
{
    /// <summary>
    /// The rows go in pairs that differ only in the run: at level 10 a run of 1 lifts 1250 cents to
    /// 1875, and at level 1 going from 3 to 9 lifts 2075 to 2750.
    /// </summary>
    [Theory]
    [InlineData(5, 10, 0, 1250)]                                          // missed
    [InlineData(5, 10, 1, 1875)]
    [InlineData(8, 1, 3, 2075)]
    [InlineData(8, 1, 9, 2750)]                                           // a run counts up to five
    public void A_rush_pays_by_shoppers_level_and_run(int served, int level, int run, int cents) =>
        Assert.Equal(cents, RushHour.Bonus(served, level, run));

    [Fact]
    public void One_rush_a_day_draws_a_crowd_ends_by_itself_and_is_settled_once()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, LiveShop.Shelves), 3);
        shop.Play();
        var (director, data) = (shop.Director, shop.Director.State.Data);
        var paid = 0;
        // Counts payments, not cents, so that a second settlement in the evening would show as 2.
        shop.Service<IEconomyService>().Changed += change => paid += change.Source == "rush" ? 1 : 0;
        director.Tills.Auto = true;
        // The button named Close also opens the shop: trading begins with this tap.
        shop.Tap("Close");
        shop.Until(() => director.Rush.On, 200, "the rush");
        Assert.Equal(5, data.rushDay);                                    // the school lets out
        Assert.True(director.Rush.Pull > 2);
        Assert.Equal((3, 1), (director.Rush.Places(8), director.Rush.Places(11)));
        Screen.Quality = 0;                                               // a small machine
        Assert.Equal((1, 0), (director.Rush.Places(8), director.Rush.Places(11)));
        Screen.Quality = 2;
        var next = Time.Now;
        shop.Until(() =>
        {
            // Adds at most one shopper per unit of Time.Now, and only while MayCome allows it.
            if (Time.Now > next && director.People.Arrivals.MayCome)       // so many that chance can't keep all children away
            {
                next = Time.Now + 1;
                director.People.Arrivals.Spawn();
            }
            return director.People.Shoppers.Any(HasSatchel);
        }, 50, "a child from school, satchel and all");

        director.Modes.Set(ShopMode.Build);                                 // it waits for a busy player
        shop.Wait(1);
        Assert.Equal(1, director.Rush.Pull);
        director.Modes.Set(ShopMode.Roam);

        shop.Until(() => !director.Rush.On, 125, "its end");
        Assert.True(data.rushBest > 0);
        Assert.Equal(1, paid);
        shop.Until(() => director.Day.AfterHours, 300, "the evening");
        Assert.False(director.Rush.On);
        Assert.Equal(1, paid);

        static bool HasSatchel(Shopper one) =>
            one.Companion?.Get<PoolBody>()?.Wearing.Any(piece => piece.StartsWith("Bag_")) == true;
    }

    [Fact]
    public void At_the_till_it_leaves_the_way_back_to_the_shelf_free()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves), 3);
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        shop.Until(() => director.Rush.On, 200, "the rush");
        director.ShelfView.EnterShelf(director.Grid.Shelves[0]);
        shop.Wait(1.5f);
        director.ShelfView.TillFromShelf();
        shop.Until(() => director.Hud.ShownControl("RushPill") != null, 20, "it");
        shop.Wait(1);
        var pill = CardKit.ScreenRect(director.Hud.ShownControl("RushPill")!);
        foreach (var name in (string[])["ToShelf", "PauseButton"])
        {
            var button = CardKit.ScreenRect((RectNode)World.Find(name)!);
            // Two rectangles are apart as soon as one of the four comparisons holds; edges that
            // just touch pass too.
            Assert.True(pill.X >= button.Max.X || pill.Max.X <= button.X || pill.Y >= button.Max.Y || pill.Max.Y <= button.Y, name);
        }
        Assert.True(pill.X > 0);
    }

    [Fact]
    public void A_rush_goes_on_after_a_restart_with_what_was_served()
    {
        string disk;
        int served;
        using (var shop = new LiveShop(LiveShop.SaveOf(5, LiveShop.Shelves), seed: 3))
        {
            shop.Play();
            var director = shop.Director;
            director.Tills.Auto = true;
            director.Day.Open();
            shop.Until(() => director.Rush.On, 200, "the rush");
            served = director.Sales.ServedNow;
            shop.Until(() => director.Sales.ServedNow > served + 2, 90, "sales");
            // Flush comes before OnDisk is read, so that the sales just made are in the text.
            shop.Service<ISaveService>().Flush();
            disk = shop.OnDisk;
        }

        // Shortens the saved rush to 3. The braces in ${1} keep the 3 after it from being read as
        // part of the group number.
        disk = Regex.Replace(disk, "(\"rush_left\",\\s*\"n\":\\s*)\\d+", "${1}3");
        using var again = new LiveShop(disk);
        long paid = 0;
        again.Play();
        again.Wait(10);                                                   // the shop is still empty
        again.Service<IEconomyService>().Changed += change => paid += change.Source == "rush" ? change.Delta : 0;
        // Only 3 was left, yet the rush is still on after Wait(10): an empty shop doesn't use up
        // its time.
        Assert.True(again.Director.Rush.On);
        again.Until(() => !again.Director.Rush.On, 45, "its end, though nobody may be at the till yet");
        Assert.True(paid > 0);
    }
}
