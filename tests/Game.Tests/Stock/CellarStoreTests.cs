/*
 * Checks in a live shop that storeroom space and goods survive a damaged or outdated save. Both
 * tests start from a save of day 3, act through the director and compare capacity and coins before
 * and after.
 */
namespace Pennyway.Tests.InStock;

public class CellarStoreTests
{
    [Fact]
    public void Room_is_bought_on_the_card_and_survives_the_loss_of_its_record()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, ""","level":3"""));
        shop.Play();
        var director = shop.Director;
        var coins = director.Purse.Coins;
        director.Storeroom.OpenFromOrders();
        shop.Tap("Buy");
        Assert.Equal((45, coins - 9000), (director.Storeroom.Capacity, director.Purse.Coins));
        // Wipes the count of bought steps while the shop runs. The capacity must still be 45 two
        // seconds later.
        director.State.Data.storeroomSteps = 0;
        shop.Wait(2);
        Assert.Equal(45, director.Storeroom.Capacity);
    }

    /// <summary>Goods that a new version no longer sells are paid back; an empty box just goes.</summary>
    [Fact]
    public void Boxes_of_unknown_goods_are_paid_back_once()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, ""","boxes":[{"product":"moon_dust","units":12},{"product":"pasta","units":5},{"product":"moon_dust","units":7}],"orders":[{"product":"moon_dust","units":2}],"ordersPaid":[{"product":"moon_dust","units":4000}]"""));
        shop.Play();
        var director = shop.Director;
        var costs = director.Catalog.Products.Where(product => product.BoxSize > 0 && Ordering.Wholesale(product))
            .Select(director.Prices.ItemCost).Order().ToList();
        // The unknown boxes hold 12 + 7 = 19 units, each paid at the middle one of the sorted
        // wholesale costs, since their own price is gone.
        var refund = Maths.Round(costs[costs.Count / 2] * 19);
        Assert.Equal("pasta", Assert.Single(director.State.Pile).product);
        Assert.Equal(50000 + refund, director.Purse.Coins);
        // The unknown order is settled when the van comes, with the 4000 that was paid for it and
        // not with the middle cost.
        shop.Until(() => director.Orders.PendingBoxes == 0, 30, "the van");
        Assert.Equal(50000 + refund + 4000, director.Purse.Coins);
    }
}
