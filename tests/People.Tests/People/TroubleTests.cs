/*
 * Breaks a visit on purpose, or shuts the shop around it, and checks that the people leave and no
 * goods get lost. SmallShop sends shoppers with a given list and keeps count of what was stocked,
 * returned and left. The tests steer it through CashierWorks and the day's phase, and wait for a
 * certain state before they interfere, so that the trouble strikes at the intended moment.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Whatever goes wrong, the shopper gets home and the goods come back.</summary>
public class TroubleTests
{
    [Fact]
    public void A_shopper_whose_visit_fails_goes_home_and_its_goods_return_to_the_storeroom()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta", "candy_bar", "soda");
        // Two of three products are in the basket, so the visit fails halfway with goods in hand.
        Assert.True(shop.Until(() => shopper.BasketCount == 2, 90));
        Assert.True(shopper.Rescue.Provoke(spins: false));

        Assert.True(shop.Until(() => shop.People.FaultsCaught == 1, 90));
        Assert.Contains(shop.Log, line => line.Contains("hit an error during its visit", StringComparison.Ordinal) && line.Contains("a visit that fails", StringComparison.Ordinal));
        Assert.True(shop.Until(() => shop.People.Present == 0, 60));
        Assert.Equal(2, shop.Returned.Values.Sum());
        // Nothing vanishes: what isn't on the shelves is exactly the two that came back.
        Assert.Equal(shop.Stocked, shop.OnShelves + 2);
        Assert.Empty(shop.Left);                                          // nobody was served
        // This fault was provoked and has been checked, so it is taken off the host's list.
        shop.Host.Faults.Clear();
    }

    [Fact]
    public void A_unit_sold_off_while_somebody_reaches_into_it_is_only_a_missed_product()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta");
        Assert.True(shop.Until(() => shopper.Arms.Reaching, 60));
        var unit = shop.Grid.Shelves.First(unit => unit.Sections.Any(section => section.Product?.Id == "pasta"));
        // The unit goes while the hand is on its way, so the product has to be given up in the
        // middle of a reach.
        unit.Node.Destroy();
        Assert.True(shop.Until(() => shop.People.Present == 0, 60), shopper.Rescue.Describe());
        // It counts as one missed product and not as an error, and the shopper still leaves by the
        // usual way.
        Assert.Equal((0, 1), (shop.People.FaultsCaught, shopper.Missed));
        Assert.Equal([(1, false)], shop.Left);
    }

    [Fact]
    public void A_shopper_who_vanishes_at_the_counter_leaves_the_line_to_the_next()
    {
        // With nobody at the till, the first shopper stays there long enough for the second to
        // line up.
        using var shop = new SmallShop { CashierWorks = false };
        var first = shop.Send("pasta");
        Assert.True(shop.Until(() => first.AtTill, 90), first.Rescue.Describe());
        var second = shop.Send("soda");
        Assert.True(shop.Until(() => second.Rescue.InAnyLine(), 60));

        first.Rescue.Abandon("the test took it away");
        Assert.Equal(1, shop.Returned.Values.Sum());
        // The line must close up at once, before any further step; only then does the cashier
        // begin to work.
        Assert.Equal([second], shop.Till.Line.Shoppers);
        shop.CashierWorks = true;
        Assert.True(shop.Until(() => second.Paid, 60), second.Rescue.Describe());
        Assert.True(shop.Until(() => shop.People.Present == 0, 60));
    }

    // The director's look once a second is what frees a shop where nobody serves.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void After_closing_nobody_stays_in_a_line_that_nobody_serves(bool clerkLeftMidSale)
    {
        using var shop = new SmallShop { CashierWorks = false };
        // Both are captured by Watched below: `closed` is when the shop shut, `next` when the next
        // look is due.
        var (closed, next) = (0f, 0f);
        Shopper[] waiting = [shop.Send("pasta"), shop.Send("soda"), shop.Send("chips"), shop.Send("candy_bar"), shop.Send("pasta")];
        Assert.True(Watched(() => waiting.All(shopper => shopper.Rescue.InAnyLine()) && shop.Till.Serving.Alive, 90));
        if (clerkLeftMidSale)
        {
            shop.CashierWorks = true;
            // Goods on the belt mean that a sale has begun, and the clerk stops right then.
            Assert.True(Watched(() => shop.Till.Belt.Count > 0, 10));
            shop.CashierWorks = false;
        }
        shop.People.Phase = DayPhase.Closing;
        closed = Time.Now;

        Assert.True(Watched(() => shop.People.Present == 0, 300), "who moves up after somebody who gave up waits anew");
        // Nobody is sent off straight after closing; the last one leaves more than a minute later.
        Assert.True(Time.Now - closed > 60);
        shop.Wait(0.1f);
        // In the interrupted sale some goods may still lie on the belt, so these count as well.
        Assert.Equal(shop.Stocked, shop.OnShelves + shop.Returned.Values.Sum() + shop.Till.Belt.Count);
        Assert.Equal(0, shop.Till.Line.Count);

        // Stands in for the director: at most once a second it offers each shopper help, with the
        // time since closing, or -1 while the shop isn't closed. ToArray is needed because help
        // may send somebody away and change the list during the loop.
        bool Watched(Func<bool> done, float seconds) => shop.Until(() =>
        {
            if (Time.Now < next) return done();
            next = Time.Now + 1;
            foreach (var shopper in shop.People.Shoppers.ToArray())
                shopper.Rescue.HelpIfStuck(shop.People.Closed ? Time.Now - closed : -1, 45);
            return done();
        }, seconds);
    }

    [Fact]
    public void A_closed_shop_turns_people_away_and_early_birds_wait_for_the_doors()
    {
        using var shop = new SmallShop();
        shop.People.Phase = DayPhase.Prepping;
        Shopper[] early = [shop.Send("pasta"), shop.Send("soda"), shop.Send("chips"), shop.Send("chips")];
        shop.Wait(30);
        // Positive Z is outside the doors. All four wait close before them, and the next check
        // wants each on a spot of their own.
        Assert.All(early, shopper => Assert.InRange(shopper.Node.Position.Z, 0.7f, 2.1f));
        Assert.Equal(4, early.Select(shopper => shopper.Node.Position).Distinct().Count());
        shop.People.Phase = DayPhase.Trading;
        Assert.True(shop.Until(() => early.All(shopper => shopper.Node.Position.Z < 0), 20));
        Assert.True(shop.Until(() => shop.People.Present == 0, 120));

        shop.People.Phase = DayPhase.Closing;
        var late = shop.Send("pasta");
        // Who comes after closing never counts as present, but still has to walk off and
        // disappear. The number of those who left stays at the four from before.
        Assert.Equal(0, shop.People.Present);
        Assert.True(shop.Until(() => !late.Alive, 60));
        Assert.Equal(4, shop.Left.Count);
    }
}
