/*
 * Checks the arithmetic behind restocking: what the planner orders and why, which status a product
 * shows, what the staff's discount leaves to pay and what more storeroom costs. The order tests go
 * through Plan, which builds rules, demand and a snapshot from plain numbers and calls
 * OrderPlanner; the others call one static method with a table of values. Many rows come in pairs
 * on both sides of a limit, so a shifted comparison fails exactly one of them.
 */
namespace Pennyway.Tests.InStock;

public class PlannerTests
{
    static readonly ProductDefinition good = new() { Id = "soap", BoxSize = 12 };

    /// <summary>
    /// The defaults describe a good without history: no row in the demand book, whose last day is
    /// the one before today. A row must carry the id of the good above, or the planner won't find
    /// it.
    /// </summary>
    static StockPlan Plan(int shelf, int room, int goods = 0, int sold = 0, int missed = 0, int threshold = 0, int boxes = 0,
        DemandRow? row = null, int day = 5, int lastDay = 4)
    {
        var rules = new OrderSettings(new() { threshold = threshold, boxes = boxes }, null);
        var demand = new DemandBook(new() { day = lastDay, rows = row == null ? [] : [row] });
        return OrderPlanner.Plan(new() { Product = good, OnShelf = shelf, ShelfRoom = room, Stored = goods, SoldToday = sold }, new(shelf, room, 0, 0),
            new(day, 0.5f, missed, 0, Orderable: true), demand, rules);
    }

    [Fact]
    public void A_shelf_nobody_knows_yet_is_expected_to_sell_a_quarter_a_day()
    {
        // A quarter of the 12 places gives a rate of 3. The shelf holds 5 and EveningFrom is 5, so
        // the limit itself already counts as due.
        var plan = Plan(shelf: 5, room: 12);
        Assert.Equal((3, 0, 12, 5), (plan.Rate, plan.Buffer, plan.Target, plan.EveningFrom));
        Assert.Equal((true, 1, true, 1, StockReason.Low),
            (plan.DueEvening, plan.EveningBoxes, plan.DueClerk, plan.ClerkBoxes, plan.Reason));
    }

    [Theory]                                                              // shelf, storeroom, sold, missed, threshold, own boxes → clerk, evening, why
    [InlineData(6, 0, 1, 0, 0, 0, 1, 0, StockReason.Low)]                 // half gone, and it sells
    [InlineData(6, 0, 0, 0, 0, 0, 0, 0, StockReason.Slow)]
    [InlineData(7, 0, 1, 0, 0, 0, 0, 0, StockReason.Full)]
    [InlineData(0, 0, 0, 1, 0, 0, 1, 1, StockReason.SoldOut)]
    [InlineData(0, 0, 0, 1, 0, 3, 3, 3, StockReason.SoldOut)]             // the player's own number of boxes
    [InlineData(12, 12, 0, 0, 40, 0, 1, 1, StockReason.Threshold)]        // a threshold goes as far as shelf and one box
    [InlineData(12, 13, 0, 0, 40, 0, 0, 0, StockReason.Full)]
    [InlineData(2, 0, 0, 0, 2, 0, 1, 1, StockReason.Threshold)]
    [InlineData(3, 0, 0, 0, 2, 0, 0, 0, StockReason.Full)]
    public void Orders_follow_sales_or_the_players_threshold(int shelf, int goods, int sold, int missed, int threshold, int boxes, int clerk, int evening, StockReason why)
    {
        // The clerk's limit is half the room: 6 of 12 is due if something sold, 7 is not. The
        // evening's lies at 5, so 6 brings no evening box. A threshold of 40 is cut to 12 places
        // and one box of 12, so a stock of 24 still orders and 25 doesn't.
        var plan = Plan(shelf, 12, goods, sold, missed, threshold, boxes);
        Assert.Equal((clerk, evening, why), (plan.ClerkBoxes, plan.EveningBoxes, plan.Reason));
    }

    [Fact]
    public void What_stopped_selling_is_left_alone_until_somebody_misses_it()
    {
        // Known from five days, but last seen on day 1 while today is day 5. The same shelf of 4
        // then waits, until one customer who missed the good is enough to order again.
        var row = new DemandRow { id = "soap", rate100 = 300, days = 5, last = 1 };
        Assert.Equal((true, StockReason.Quiet), (Plan(4, 12, row: row).Quiet, Plan(4, 12, row: row).Reason));
        Assert.Equal(StockReason.Missed, Plan(4, 12, missed: 1, row: row).Reason);
    }

    [Theory]                                                              // room, shelf, storeroom, van, sold, a section empty, threshold → status
    [InlineData(0, 0, 50, 0, 0, false, 0, StockStatus.None)]
    [InlineData(20, 0, 0, 0, 0, true, 0, StockStatus.Gone)]
    [InlineData(20, 0, 0, 1, 0, true, 0, StockStatus.None)]               // a box is on its way
    [InlineData(20, 7, 0, 0, 3, false, 0, StockStatus.Low)]
    [InlineData(20, 8, 0, 0, 3, false, 0, StockStatus.None)]
    [InlineData(20, 6, 0, 0, 0, false, 6, StockStatus.Low)]
    [InlineData(20, 7, 0, 0, 0, false, 6, StockStatus.None)]
    [InlineData(20, 10, 5, 0, 0, true, 0, StockStatus.Shelve)]
    public void A_products_status_tells_what_to_do(int room, int shelf, int goods, int van, int sold, bool gap,
        int threshold, StockStatus status)
    {
        // A product without shelf room has no status, even with 50 in store. An empty section
        // means Shelve when the storeroom can fill it and Gone when nothing is left or coming.
        var snap = new StockSnap { Product = good, ShelfRoom = room, OnShelf = shelf, Stored = goods, OnOrder = van, SoldToday = sold, HasGap = gap };
        Assert.Equal(status, StockCount.Judged(snap, default, threshold, baking: false));
    }

    /// <summary>
    /// The discount counts in hundredths of a percent: 350 takes 3.5 % off 1234, which leaves
    /// 1190.81 and so 1191. 10 % off 15 leaves 13.5, rounded to 14. It stops at 10 %, which is why
    /// 1500 still leaves 9000 of 10000.
    /// </summary>
    [Theory]
    [InlineData(1234, 350, 1191), InlineData(999, 350, 964), InlineData(15, 1000, 14)]
    [InlineData(5, 100, 5), InlineData(1, 1000, 1), InlineData(10000, 1500, 9000), InlineData(0, 500, 0)]
    public void The_staffs_discount_rounds_half_up_and_gives_nothing_away(int cost, int discount, int price) =>
        Assert.Equal(price, Ordering.Less(cost, discount));

    /// <summary>
    /// Steps below zero cost what step 0 does. The price stops at 2,000,000,000, just under the
    /// largest int, so a very high step can't overflow into a negative price.
    /// </summary>
    [Theory]
    [InlineData(-3, 9000), InlineData(0, 9000), InlineData(3, 12500), InlineData(10, 22500)]
    [InlineData(50, 290000), InlineData(182, 2_000_000_000), InlineData(5000, 2_000_000_000)]
    public void Room_gets_dearer_step_by_step(int step, int cents) => Assert.Equal(cents, Storeroom.PriceOf(step));
}
