/*
 * Follows people who come to the machines, from being sent until the last one has left. The
 * constructor hangs a MachineVisitors on the shop's people and counts its sales, arrivals and
 * misses through events; tests stock machines, send people, run the shop until nobody is present,
 * and compare those counts with the goods left. Conditions passed to Until also sample peaks or
 * drive steps while time runs.
 */
namespace Pennyway.Tests.InVending;

/// <summary>People at the vending machines: who comes, who waits, who goes without, and that money and goods keep together.</summary>
public sealed class VisitorTests : IDisposable
{
    readonly SmallShop shop = new();
    readonly MachineVisitors machines;
    readonly List<ProductDefinition> sold = [];
    int cameIn, missed;

    public VisitorTests()
    {
        machines = shop.People.Machines = new(shop.People) { Open = true };
        machines.Sold += (_, _, product) => sold.Add(product);
        machines.CameIn += () => cameIn++;
        shop.People.Missed += _ => missed++;
    }

    public void Dispose() => shop.Dispose();

    Unit Machine(string product, int count) => shop.Stock(product, count).Unit;

    /// <summary>
    /// Send may refuse for the moment, so it is tried again on each poll, for up to 20 seconds per
    /// person.
    /// </summary>
    void Send(int count)
    {
        for (var i = 0; i < count; i++) Assert.True(shop.Until(machines.Send, 20), "nobody could be sent");
    }

    [Fact]
    public void A_passer_by_buys_at_the_machine_and_leaves_without_a_till_or_stars()
    {
        var machine = Machine("vend_cola", 6);
        Send(1);
        Assert.True(shop.Until(() => shop.People.Shoppers.Count == 1, 10));
        Assert.Equal(1, machines.Present);
        var crowd = 0;
        var gone = shop.Until(() =>
        {
            // Sampled at every poll, as the crowd could rise and fall again before the visitor is
            // gone.
            crowd = Math.Max(crowd, shop.People.Crowd);
            return shop.People.Present == 0;
        }, 120);
        Assert.True(gone, "still there: " + string.Join("; ", shop.People.Shoppers.Select(shopper => shopper.Rescue.Describe())));
        Assert.InRange(sold.Count, 1, 2);
        // What was sold is just what is missing from the machine: two sold leave 4 of 6.
        Assert.Equal((6 - sold.Count, 1, 0), (machine.Vend!.Goods, cameIn, machines.Present));
        Assert.Equal(0, crowd);                                           // no shopper stays away for it
        Assert.Equal([(0, false)], shop.Left);
        Assert.Equal(0, shop.People.FaultsCaught);
    }

    [Fact]
    public void They_take_turns_and_whoever_comes_too_late_goes_without()
    {
        var machine = Machine("vend_cola", 2);
        Send(4);
        var buying = 0;
        Assert.True(shop.Until(() =>
        {
            // Keeps the highest number seen buying together; 1 at the end means that they queued.
            buying = Math.Max(buying, shop.People.Shoppers.Count(shopper => shopper.AtMachine.Trip?.AtMachine == MachineTrip.Stage.Buys));
            return shop.People.Present == 0;
        }, 240));
        Assert.Equal((1, 2, 0), (buying, sold.Count, machine.Vend!.Goods));
        // Four people share two cans. One buyer may take both, which leaves three without.
        Assert.InRange(missed, 1, 3);
    }

    [Fact]
    public void A_shopper_may_stop_at_a_machine_and_pays_only_the_rest_at_the_till()
    {
        for (var i = 0; i < 4; i++) Machine("vend_cola", 30);
        for (var i = 0; i < 2; i++) shop.Stock("pasta", 12);              // enough for all who come by, for only one in four stops
        // Whether a shopper stops is chance. At one in four, 30 shoppers in a row would all pass
        // by about once in 5600 runs.
        for (var tries = 0; sold.Count == 0 && tries < 30; tries++)
        {
            shop.Send("pasta");
            Assert.True(shop.Until(() => shop.People.Present == 0, 120));
        }
        Assert.NotEmpty(sold);
        Assert.All(sold, product => Assert.Equal("vend_cola", product.Id));
        // The till counts pasta only, so cans paid at the machine must not show up in it.
        Assert.Equal(shop.Left.Count, shop.Sold);                         // one pack of pasta each
        Assert.Equal(0, missed);
    }

    [Fact]
    public void A_machine_that_is_sold_under_a_buyers_hands_harms_nobody()
    {
        var machine = Machine("vend_chips", 30);
        Send(2);
        Assert.True(shop.Until(() => machine.Vend!.Selling, 60));
        // Taken away in the middle of a sale: the sale must not count, and both people still have
        // to find their way out.
        shop.Grid.Remove(machine);
        Assert.True(shop.Until(() => shop.People.Present == 0, 120));
        Assert.Equal((0, 0), (sold.Count, shop.People.FaultsCaught));
    }

    [Fact]
    public void People_come_only_while_machines_sell_and_hold_something()
    {
        var machine = Machine("vend_cola", 30);
        (shop.People.Phase, shop.People.Paused, shop.People.MostShoppers) = (DayPhase.Trading, false, 1);
        // Longer than the 860 seconds this test runs, so ordinary shoppers don't mix with the
        // machine's visitors.
        shop.People.HoldSpawns(10000);
        // The condition is never met, so the full time passes, and each poll steps the arrivals by
        // hand.
        void Wait(float seconds) => shop.Until(() =>
        {
            machines.Step();
            return false;
        }, seconds);

        machines.Open = false;
        Wait(200);
        Assert.Equal(0, cameIn);
        machines.Open = true;
        Wait(400);
        var came = cameIn;
        Assert.InRange(came, 2, 12);
        machine.Sections[0].Clear();
        // Gives those already on their way time to arrive before the count is taken again; after
        // that it may not rise.
        Wait(60);
        came = cameIn;
        Wait(200);
        Assert.Equal(came, cameIn);
    }

    [Theory]
    [InlineData(1, 0.15f, 2, 0.08f), InlineData(2, 0.2f, 3, 0.16f), InlineData(4, 0.3f, 3, 0.25f), InlineData(9, 0.3f, 3, 0.25f)]
    public void More_machines_draw_more_people_up_to_a_point(int stocked, float share, int atOnce, float errands)
    {
        Assert.Equal(share, MachineVisitors.Share(stocked), 0.001f);
        Assert.Equal(atOnce, MachineVisitors.AtOnce(stocked));
        Assert.Equal(errands, MachineVisitors.ErrandChance(stocked), 0.001f);
    }
}
