/*
 * Checks what the shop gets when goods are poured out, what stored furniture gives back, and what
 * a removed fridge still costs. One test works on a bare plan. The money tests play a live shop,
 * read from the purse what an order cost, and hold that against the worth of the same goods, so
 * neither a coupon nor a clerk can turn ordering into income.
 */
namespace Pennyway.Tests.InShop;

public class PourTests
{
    [Fact]
    public void Goods_fill_open_boxes_first_and_the_rest_is_paid()
    {
        var (pasta, rice) = (PaperShop.Good("pasta"), PaperShop.Good("rice"));
        var pile = new List<BoxSave> { new() { product = "pasta", units = pasta.BoxSize - 2 } };
        // Two new boxes are allowed. The first pasta puts 2 units in the open box and 3 in a new
        // one, rice fills the other and leaves 1, and the later pasta finds BoxSize - 3 places and
        // leaves 3. The line without a product leaves 0, so Kept is 1 + 3.
        var plan = new PourPlan([(pasta, 5), (rice, rice.BoxSize + 1), (pasta, pasta.BoxSize), (null, 3)], pile, 2);
        Assert.Equal([0, 1, 3, 0], plan.Remaining);
        Assert.Equal((5 + rice.BoxSize + pasta.BoxSize - 3, 4), (plan.Poured, plan.Kept));
    }

    [Theory, InlineData(25, 1), InlineData(0, 5)]                         // a coupon; a clerk who knows the trade, and rests when the goods are poured out
    public void Nobody_earns_by_ordering_and_pouring_out(int coupon, int smile)
    {
        using var live = new LiveShop(LiveShop.SaveOf(3, ""","level":20"""));
        live.Play();
        var (shop, pasta) = (live.Director, PaperShop.Good("pasta"));
        shop.State.Data.orderCoupon = coupon;
        shop.State.Data.staff.Add(new() { role = StaffRole.Clerk, smile = smile });
        var before = shop.Purse.Coins;
        Assert.True(shop.Ordering.PlaceOrder([new(pasta, 4)]));
        var paid = (int)(before - shop.Purse.Coins);
        shop.State.Data.staff.Clear();
        // An empty pile and no new boxes leave every unit to be paid for. The worth may fall short
        // of the price by up to BoxSize coins but may not pass it.
        Assert.InRange(shop.Editing.Parting.Worth(new([(pasta, 4 * pasta.BoxSize)], [], 0)), paid - pasta.BoxSize, paid);
    }

    [Fact]
    public void Nobody_earns_by_pouring_out_what_the_clerk_ordered()
    {
        using var live = new LiveShop(LiveShop.SaveOf(3, """
            ,"level":20,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"rice"}]}],
            "staff":[{"role":5,"name":"Cem","care":5,"smile":5}]
            """));
        live.Play();
        live.Director.Day.Open();
        var (shop, before) = (live.Director, live.Director.Purse.Coins);
        var boxes = shop.Buyers.ClerkOrder(shop.Staff.Members[0]);
        var paid = (int)(before - shop.Purse.Coins);
        shop.State.Data.staff.Clear();                                    // and the usual price counts again
        var rice = shop.Catalog.Product("rice")!;
        Assert.InRange(shop.Editing.Parting.Worth(new([(rice, boxes * rice.BoxSize)], [], 0)), paid - rice.BoxSize, paid);
    }

    [Fact]
    public void A_fridge_that_ran_all_day_is_paid_for_also_when_it_was_put_away()
    {
        using var live = new LiveShop(LiveShop.SaveOf(3, ""","fixtures":[{"fixture":"fridge","cell":2,"atWall":true}]"""));
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        live.Wait(2);
        var power = shop.Features.Power;
        // Power is read before the fridge goes, so the comparison fails if the sum counts just
        // what still stands.
        shop.Grid.Remove(shop.Grid.Shelves[0]);
        Assert.Equal(power, shop.Features.Power);
    }

    [Theory]                                                              // price and refund in cents: halves go to the even cent
    [InlineData(1500, 1050), InlineData(15, 10), InlineData(25, 18), InlineData(150000, 105000)]
    public void Seventy_percent_comes_back(int price, int refund) => Assert.Equal(refund, Parting.StoredRefund(new() { Price = price }));
}
