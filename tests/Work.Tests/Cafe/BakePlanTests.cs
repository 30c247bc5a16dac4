/*
 * Checks the oven's planning without a running shop: Judge works out for one pastry whether, why
 * and how much to bake, and PastryPlan.Next picks among judged pastries or names the reason to
 * rest. Most cases start from Shelf, a croissant with room for 24, and from the day called noon,
 * and change one value. Plans are changed in place, so one must be judged before its verdict is
 * read.
 */
namespace Pennyway.Tests.InCafe;

/// <summary>What the oven bakes next, and why it rests.</summary>
public class BakePlanTests
{
    static readonly OvenDay noon = new(200, 0, 4000, 0, 2);
    static readonly ProductDefinition croissant = PaperShop.Good("croissant");      // 12 on a tray

    /// <summary>
    /// Judge writes its verdict into the pastry that was passed in, which is returned only so that
    /// calls can be chained.
    /// </summary>
    static PastryPlan Judged(PastryPlan pastry, BakeSettingsSave? rules = null, OvenDay? day = null, bool freePlace = false)
    {
        pastry.Judge(new(rules ?? new(), null), day ?? noon, freePlace);
        return pastry;
    }

    static PastryPlan Shelf(int have, int room = 24) =>
        new(croissant) { InShop = have, ShelfRoom = room, OnShelves = have, Unlocked = true, SoldLately = 99 };

    [Fact]
    public void Shelves_are_filled_once_half_a_tray_is_missing()
    {
        Assert.Equal(12, Oven.TraySize(croissant));
        // Half a tray is 6, so baking starts at 24 - 6 = 18: with 19 there the shelf still counts
        // as full, with 18 the missing 6 are needed.
        Assert.Equal((false, 18, StockReason.Full), (Judged(Shelf(19)).Wanted, Judged(Shelf(19)).BakeFrom, Judged(Shelf(19)).Why));
        Assert.Equal((6, StockReason.Low, false), (Judged(Shelf(18)).Need, Judged(Shelf(18)).Why, Judged(Shelf(18)).Urgent));
        var gone = Shelf(0);
        (gone.Recent, gone.Buffer) = (true, 12);
        // 24 are missing on the shelf and the buffer adds 12, which makes 36.
        Assert.Equal((36, true, StockReason.SoldOut), (Judged(gone).Need, gone.Urgent, gone.Why));
    }

    [Fact]
    public void The_players_threshold_goes_no_further_than_the_shelves()
    {
        var rules = new BakeSettingsSave { threshold = 10 };
        // The threshold of 10 is cut to the 6 that fit. Having exactly 6 still asks for 1 more,
        // while 7 asks for nothing.
        var small = Judged(Shelf(6, room: 6), rules);
        Assert.Equal((6, 1, true, BakeWay.Threshold), (small.Target, small.Need, small.Capped, small.Way));
        Assert.False(Judged(Shelf(7, room: 6), rules).Wanted);
        Assert.Equal(BakeWay.Waits, Judged(Shelf(0, room: 0), rules).Way);
        rules.unshelved = true;
        // With unshelved allowed the threshold holds in full, though there is no room on a shelf.
        Assert.Equal((10, true), (Judged(Shelf(10, room: 0), rules).Target, Judged(Shelf(10, room: 0), rules).Wanted));
        var spare = Judged(Shelf(6, room: 0), new() { unshelved = true });
        Assert.Equal((BakeWay.Reserve, 6), (spare.Way, spare.Need));
    }

    [Fact]
    public void New_pastries_come_by_one_tray_and_only_for_a_free_place()
    {
        Assert.False(Judged(Shelf(0, room: 0)).Wanted);
        // A free place is worth one whole tray of 12; a single croissant in the shop is enough to
        // call it off.
        var fresh = Judged(Shelf(0, room: 0), freePlace: true);
        Assert.Equal((BakeWay.FreePlace, 12, true), (fresh.Way, fresh.Need, fresh.AheadOfDemand));
        Assert.False(Judged(Shelf(1, room: 0), freePlace: true).Wanted);
        Assert.Equal(BakeWay.Off, Judged(Shelf(0), new() { off = true }, freePlace: true).Way);
    }

    [Fact]
    public void The_days_end_its_pace_and_its_budget_hold_trays_back()
    {
        var late = noon with { Left = 30 };
        Assert.Equal(StockReason.Late, Judged(Shelf(3), day: late).HeldBackBy);
        var gone = Shelf(0);
        (gone.SoldToday, gone.Recent) = (4, true);
        // What sold today and has run out gets past both the late hour and a budget that is long
        // spent.
        Assert.True(Judged(gone, day: late with { Spent = 9999 }).WantedNow, "sold today and gone");

        var ahead = Shelf(3);
        ahead.SoldLately = 2;
        Assert.True(Judged(ahead).WantedNow);
        // The same pastry was wanted at noon; two trays ahead of demand are what stops it.
        Assert.Equal(StockReason.Paced, Judged(ahead, day: noon with { Ahead = 2 }).HeldBackBy);
        Assert.Equal(StockReason.Budget, Judged(Shelf(3), day: noon with { Spent = 4000 }).HeldBackBy);
        Assert.Equal((12000, 6), OvenDay.After(25, 6000, 6));
        // The same 4000 and 2 that noon is made with.
        Assert.Equal((4000, 2), OvenDay.After(0, 0, 12));
    }

    [Fact]
    public void What_is_gone_bakes_first_and_every_rest_has_its_reason()
    {
        var (low, gone) = (Shelf(3), new PastryPlan(PaperShop.Good("donut")) { ShelfRoom = 10, Unlocked = true, Recent = true });
        List<PastryPlan> all = [Judged(low), Judged(gone)];
        OvenRest Rest(bool pays = true, bool fits = true, bool hands = true)
        {
            // A pastry must come back exactly when the reason is Bakes, which is checked for each
            // call of Rest.
            var next = PastryPlan.Next(all, _ => pays, fits, hands, out var rest);
            Assert.Equal(rest == OvenRest.Bakes, next != null);
            return rest;
        }
        Assert.Same(gone, PastryPlan.Next(all, _ => true, fits: true, hands: true, out _));
        // The purse is asked pastry by pastry: when the sold out one can't be paid, the next in
        // turn is baked.
        Assert.Same(low, PastryPlan.Next(all, pastry => pastry == low, fits: true, hands: true, out _));
        Assert.Equal((OvenRest.NoMoney, OvenRest.StoreroomFull), (Rest(pays: false), Rest(fits: false)));

        // Rest reads the variable all and not a copy, so it sees each new list set from here on.
        all = [Judged(Shelf(24))];
        Assert.Equal(OvenRest.ShelvesFull, Rest());
        // Still 24 in the shop, but 14 of them wait in the storeroom. Whether there are hands to
        // carry them decides the reason.
        all[0].OnShelves = 10;
        all[0].InStoreroom = 14;
        Assert.Equal((OvenRest.Rested, OvenRest.InStoreroom), (Rest(), Rest(hands: false)));
        Judged(all[0], new() { products = [new() { product = "croissant", off = true }] });
        Assert.Equal(OvenRest.Off, Rest());
        all = [Judged(Shelf(0, room: 0))];
        Assert.Equal(OvenRest.NoShelf, Rest());
    }

    [Fact]
    public void Ingredients_cost_a_third_of_the_tray_in_quarters_of_a_dollar()
    {
        // 12 at 295 sell for 3540, so 1050 is a little under three tenths of that, in steps of 25.
        Assert.Equal(1050, Oven.IngredientCost(croissant, 295));
        // The tray sells for only 60 here, so 100 is a lowest cost and not a share.
        Assert.Equal(100, Oven.IngredientCost(croissant, 5));
    }
}
