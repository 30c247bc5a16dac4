/*
 * Lets a robot run a shop until at least twelve people are in it, moves the day almost to its end,
 * and then watches from closing until after hours. The wait itself gathers the evidence: each poll
 * notes who waves and how many still have to pay, and the assertions afterwards judge these
 * records.
 */
namespace Pennyway.Tests.InPeople;

public class ClosingTests
{
    [Fact]
    public void A_full_shop_is_seen_off_in_lamplight_within_a_minute_and_the_last_ones_wave()
    {
        using var host = new HeadlessHost(5, 1280, 720);
        var robot = new ShopRobot(new Hands(host), new GrownShop { Cells = 14 }) { HandsOff = true };
        robot.Begin();
        var shop = robot.Shop;
        Assert.True(robot.Until(() => shop.Day.Trading && shop.People.Present >= 12, 600));
        shop.Day.GoOn(0.97f * shop.Day.Length, shop.Sales.Served, 0);
        shop.Clock.Jump(open: true);
        shop.Camera.Roam(-2.6f, instant: true);
        Assert.True(robot.Until(() => shop.Day.Closed, 60));                  // by the clock

        // Time and sales are read only once the day has closed, so the differences below leave out
        // whatever was sold before.
        var (began, waved, inside, served) = (Time.Real, new HashSet<Shopper>(), new List<int>(), shop.Sales.ServedNow);
        Assert.True(robot.Until(() =>
        {
            if (shop.People.Leaving is { } face) waved.Add(face);
            if (!shop.Day.AfterHours) inside.Add(shop.People.StillToPay);
            return shop.Day.AfterHours;
        }, 200), robot.Situation);
        Assert.InRange(Time.Real - began, 5, 60);
        Assert.InRange(waved.Count, 1, 3);
        Assert.Equal(inside.OrderDescending(), inside);                   // nobody comes any more
        // With 8 still to pay at the first poll and 7 served since, the difference is 1, which
        // just passes.
        Assert.InRange(inside[0] - (shop.Sales.ServedNow - served), 0, 1);   // they all pay, but for those who find nothing
        Assert.True(shop.Lamps.On);
        Assert.NotEqual(true, World.Find("Rush")?.ActiveInTree);
    }
}
