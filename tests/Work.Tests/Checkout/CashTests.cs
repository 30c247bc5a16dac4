/*
 * Checks which notes shoppers hand over, how a sum is split into notes, and what becomes of cash
 * in a running shop. The first three tests call Banknotes directly. The others force cash as the
 * way to pay and follow the till's payment up to the step they ask about.
 */
namespace Pennyway.Tests.InCheckout;

public class CashTests
{
    /// <summary>
    /// The note has to exceed the sum: 500 due is paid with 1000. Beyond 10000 one note is not
    /// enough, so 12345 gives 13000.
    /// </summary>
    [Theory]
    [InlineData(0, 500), InlineData(350, 500), InlineData(500, 1000), InlineData(1234, 2000)]
    [InlineData(9999, 10000), InlineData(12345, 13000), InlineData(38000, 40000), InlineData(59000, 60000)]
    public void A_plain_payment_is_the_smallest_note_that_is_enough(int due, int given) =>
        Assert.Equal(given, Banknotes.For(due, plain: true));

    [Theory]
    [InlineData(1234, "1300 1500 2000 5000"), InlineData(350, "400 500 1000")]
    [InlineData(2500, "2600 3000 5000"), InlineData(12345, "12500 13000")]
    public void Shoppers_pay_in_different_ways_and_always_too_much(int due, string ways)
    {
        using var host = new HeadlessHost();
        HashSet<int> seen = [];
        // The set is compared as a whole, so a way that doesn't turn up in 300 calls fails just
        // like an unexpected one.
        for (var i = 0; i < 300; i++) seen.Add(Banknotes.For(due, plain: false));
        Assert.Equal(ways.Split(' ').Select(int.Parse), seen.Order());
    }

    /// <summary>
    /// 900 makes five notes and is handy, 1900 makes six and isn't; 50 is rounded up to one note of
    /// 100 and isn't either.
    /// </summary>
    [Theory]
    [InlineData(900, true, "500 100 100 100 100"), InlineData(1900, false, "1000 500 100 100 100 100")]
    [InlineData(50, false, "100"), InlineData(60000, false, "10000 10000 10000 10000 10000 10000")]
    public void A_sum_is_handed_over_in_few_notes(int cents, bool handy, string notes)
    {
        Assert.Equal(notes.Split(' ').Select(int.Parse), Banknotes.Split(cents));
        Assert.Equal(handy, Banknotes.Handy(cents));
    }

    [Fact]
    public void Nobody_takes_cash_out_of_a_shoppers_pocket()
    {
        using var shop = new SmallShop();
        shop.Till.Payment.Forced = PayMethod.Cash;
        shop.Send("pasta");
        var high = 0f;
        Assert.True(shop.Until(() =>
        {
            // Overwritten at each poll, so it ends as the last height at which the cash was held
            // out.
            if (shop.Till.Payment.HeldOut is { } cash) high = cash.Position.Y;
            return shop.Till.Payment.Step == PayStep.Change;
        }, 60));
        Assert.True(high > shop.Till.Counter.BeltFront!.Position.Y, $"taken {high} metres over the floor");
    }

    [Fact]
    public void A_till_that_serves_itself_gives_exact_change()
    {
        using var shop = new SmallShop();
        // -1 tells "not paid yet" from a payment of 0 cents.
        var (scanned, earned) = (0, -1);
        shop.Till.Payment.Forced = PayMethod.Cash;
        shop.Till.Sale.Scanned += product => scanned += shop.Till.PriceOf(product);
        // Fails on purpose: Paid has to be raised and the takings booked all the same.
        shop.Till.Sale.Sold += static (_, _) => throw new InvalidOperationException("a listener fails");
        shop.Till.Sale.Paid += (_, cents) => earned = cents;
        shop.Send("pasta", "soda");
        Assert.True(shop.Until(() => earned >= 0, 90));
        Assert.Equal(earned, shop.Till.TakingsToday);
        Assert.Equal(scanned, earned);
        shop.Host.Faults.Clear();                                         // the listener's
    }

    [Fact]
    public void The_bag_waits_until_the_change_is_in_the_hand()
    {
        using var shop = new TillShop();
        shop.Till.Payment.Forced = PayMethod.Cash;
        var shopper = shop.Bring(1);
        shop.ScanAll();
        shop.TakePayment();
        shop.LayChange();
        Assert.True(shop.Till.Cash.Submit());
        var (bag, waits) = (shop.Till.Bag.Given!, shopper.Paying.Awaits);
        var stood = bag.Position;
        Assert.True(waits > 0.3f);
        // Stops 0.05 s short of the announced wait, when the bag must not have moved yet.
        shop.Wait(waits - 0.05f);
        Assert.Equal(stood, bag.Position);
        shop.Until(() => shopper.Hands.Left.Thing == bag, "the bag in the left hand", 0.6f);
    }
}
