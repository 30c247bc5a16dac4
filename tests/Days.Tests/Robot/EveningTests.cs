/*
 * Proves that DayLedger.Check notices faults, by spoiling a healthy shop in one way after another.
 * A robot sets up the shop, and a table pairs part of an expected message with an action that
 * breaks something and one that mends it. The loop breaks, checks and mends each row, so the rows
 * share one shop and one ledger, and a row that doesn't mend itself disturbs those after it.
 */
namespace Pennyway.Tests.InRobot;

/// <summary>What the robot asks each evening finds what can't be true, in whichever room it is.</summary>
public class EveningTests
{
    [Fact]
    public void A_fault_put_in_by_hand_is_found_on_the_same_evening()
    {
        using var host = new HeadlessHost(seed: 3);
        var hands = new Hands(host);
        var player = new ShopRobot(hands, new() { Floors = 4 });
        player.Begin();
        var shop = player.Shop;
        // The machine must stand before the ledger is made, because the rows on vending need its
        // lane and its record.
        var lane = (LaneSection)MachineStand.Put(shop).Sections[0];
        hands.Wait(2);
        using var ledger = new DayLedger(shop);
        // Without a clean start, a message found later could have been there before the row broke
        // anything.
        Assert.Empty(ledger.Check());

        var data = shop.State.Data;
        var salt = shop.Catalog.Product("salt")!;
        // Set by one row's break and released by its mend, so the two must run in that order.
        Shopper? shopper = null;
        var seat = CafeTable.All.SelectMany(static table => table.Places).First();
        (string Found, Action Break, Action Mend)[] faults =
        [
            // Neighbours
            ("stars shine over the door", () => data.starsShown += 4, () => data.starsShown -= 4),
            ("LocalPaper: the week's challenge", () => shop.Paper.Week.progress += 99_999, () => shop.Paper.Week.progress -= 99_999),
            ("Mailbox: the gift for 90 days", () => data.openClaimed += Mailbox.Milestones.Length, () => data.openClaimed -= Mailbox.Milestones.Length),
            ("PhoneOrders: 3 of 2 salt", () => data.phoneOrder = new() { name = "Pınar", lines = [new() { product = "salt", want = 2, have = 3 }] }, () => data.phoneOrder = new()),
            // People
            ("Baskets: something stands where people pass the baskets", () => FloorBlocks.Add(shop, new(shop.Baskets.PassBy, new(0.3f)), wallBehind: false), () => FloorBlocks.Remove(shop)),
            ("carries unpaid goods", () =>
            {
                shopper = shop.People.Arrivals.Make(shop.Catalog.Shoppers[0], [salt], null, dress: false, null);
                // Paid, yet still carrying a salt that was never rung up: a contradiction the
                // ledger must name.
                shopper.Paid = true;
                shopper.Carried.Add((salt, null));
            }, () => shop.People.Release(shopper)),
            // Vending
            ("Machines: lane", () => lane.Incoming = 99, () => lane.Incoming = 0),
            ("Machines: only one of two records", () => data.licenses.Remove("vend_drinks"), () => data.licenses.Add("vend_drinks")),
            // Café
            ("Bakery: the oven holds", () => data.ovenProduct = "croissant", () => data.ovenProduct = ""),
            ("CafeTables: a seat is kept for somebody who is gone", () => seat.SeatGuest(null!), () => seat.Clear()),
            // Director, Display and Sound
            ("ViewRange: The view rests", () => shop.Camera.SetRange(200, 210), () =>
            {
                // Restoring the range isn't enough, since the view was left outside it. Roam moves
                // it back instantly because no time passes before the next check.
                shop.Range.Refresh();
                shop.Camera.Roam(0, instant: true);
            }),
            ("Roam's buttons are gone", () => shop.Hud.Roam.Active = false, () => shop.Hud.Roam.Active = true),
            ("Radio: the radio plays", () => data.station++, () => data.station--),
            // Events
            ("Thieves: the thief is gone", () => data.thiefSack.Add(new() { product = "pasta", units = 2 }), data.thiefSack.Clear),
        ];
        foreach (var (found, spoil, mend) in faults)
        {
            spoil();
            // Looks for a part of any message, so side effects that cause further messages don't
            // fail the row.
            Assert.Contains(ledger.Check(), fault => fault.Contains(found, StringComparison.Ordinal));
            mend();
        }
        // Shows that the mends together left nothing broken.
        Assert.Empty(ledger.Check());
    }
}
