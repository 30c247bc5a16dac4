/*
 * Plays a day's small job in a live shop, once to its end and once passed over. The first test
 * knows nothing of the steps: it follows the way the game's hand points until the shop leaves the
 * routine, and then compares goods or coins with those before.
 */
namespace Pennyway.Tests;

public class ChoreTests
{
    [Theory]
    [InlineData(RoutineIds.Box, 4)]
    [InlineData(RoutineIds.Window, 5)]
    public void A_job_is_done_as_the_hand_shows_it_and_pays_once(int id, int day)
    {
        using var live = new LiveShop(LiveShop.SaveOf(day, TradingTests.Shelves));
        live.Play();
        var shop = live.Director;
        live.Wait(1);
        // The saved day decides the job, and it must be the only one offered.
        Assert.Equal([id], shop.Chores.Offered);
        long before = shop.Coins, goods = shop.Catalog.Products.Sum(shop.State.Units);
        shop.Chores.Begin(id);
        // The limit of 40 rounds lets a stuck job fail below instead of running forever.
        for (int i = 0; i < 40 && shop.Mode == MarketMode.Routine; i++)
        {
            live.Wait(0.4f);
            if (shop.Chores.HandWay is not var (from, to)) continue;
            // A way shorter than 2 means a tap, a longer one a drag.
            if (Vector2.Distance(from, to) < 2) live.Host.Tap(from.X, from.Y);
            else live.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
        }
        live.Wait(1);
        Assert.Equal((MarketMode.Roam, 1, 0), (shop.Mode, shop.Chores.Finished, shop.Chores.Offered.Count));
        if (id == RoutineIds.Box) Assert.Equal(goods + shop.Chores.Given, shop.Catalog.Products.Sum(shop.State.Units));
        else Assert.Equal(before + shop.State.Routines.earnedToday, shop.Coins);
        // Rules out a reward of zero, which the sums above would let pass.
        Assert.True(shop.Coins > before || shop.Chores.Given > 0);
    }

    [Fact]
    public void A_job_that_is_passed_over_costs_nothing_and_is_gone_for_the_day()
    {
        using var live = new LiveShop(LiveShop.SaveOf(4, TradingTests.Shelves));
        live.Play();
        var shop = live.Director;
        live.Wait(1);
        long before = shop.Coins;
        shop.Chores.Begin(RoutineIds.Box);
        live.Wait(1.5f);
        live.Host.Tap("Later");
        live.Wait(1);
        Assert.Equal((MarketMode.Roam, 0, before), (shop.Mode, shop.Chores.Offered.Count, shop.Coins));
    }
}
