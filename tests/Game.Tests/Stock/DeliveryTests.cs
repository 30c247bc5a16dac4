/*
 * Follows an order through a running shop, from cart to storeroom. PlaceOrder or the Send button
 * takes the coins and turns the cart into pending boxes in Orders; after the van has come, those
 * boxes leave the pending count and become goods in State. Each test loads its own LiveShop from a
 * save text and calls Play before it uses the Director. Wait and Until then let the shop run on.
 */
namespace Pennyway.Tests.InStock;

/// <summary>What the shop pays for arrives, once and whole, whatever happens on the way.</summary>
public class DeliveryTests
{
    /// <summary>
    /// The leading comma makes this a run of further JSON fields for SaveOf, so another run can be
    /// added behind it, as the coupon test does.
    /// </summary>
    const string Shelf = ""","level":3,"fixtures":[{"fixture":"wall_shelf","atWall":true,"sections":[{"product":"pasta","count":4}]}]""";

    /// <summary>
    /// Orders are keyed by the catalog's own product objects. An id that gives null, or the same id
    /// twice, throws here in ToDictionary, before an order is placed.
    /// </summary>
    static Dictionary<ProductDefinition, int> Cart(ShopDirector shop, params (string Id, int Boxes)[] lines) =>
        lines.ToDictionary(line => shop.Catalog.Product(line.Id)!, line => line.Boxes);

    static int Goods(ShopDirector shop, string id) => shop.State.GoodsOf(shop.Catalog.Product(id));

    [Fact]
    public void A_cart_filled_by_hand_is_paid_for_and_carried_in()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf));
        shop.Play();
        var director = shop.Director;
        var coins = director.Purse.Coins;
        shop.Tap("Order");
        shop.Tap("Chip_All");
        for (var i = 0; i < 3; i++) shop.Tap("Plus");
        shop.Tap("Minus");
        Assert.Equal(2, director.Ordering.Cart.Count);
        var (first, _) = director.Ordering.Cart.Lines.Single();
        var price = director.Ordering.BoxPrice(first);
        shop.Tap("Send");
        Assert.Equal((coins - 2 * price, 2, 0), (director.Purse.Coins, director.Orders.PendingBoxes, director.Ordering.Cart.Count));
        Assert.False(director.Hud.ModalOpen);
        shop.Until(() => director.State.BoxesOf(first) == 2, 40, "the delivery");
        Assert.Equal((2 * first.BoxSize, 0, false),
            (director.State.GoodsOf(first), director.Orders.PendingBoxes, director.Deliveries.VanOnWay));
        Assert.Equal(2, director.Storeroom.Pile!.ShownCount);
    }

    // Somebody stumbles, a label breaks, the van vanishes: the goods come all the same, and only once.
    [Theory]
    [InlineData("nothing"), InlineData("courier"), InlineData("nobody"), InlineData("van"), InlineData("coroutines"), InlineData("labels")]
    public void Boxes_arrive_once_whatever_goes_wrong(string trouble)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf));
        shop.Play();
        var director = shop.Director;
        if (trouble == "nobody") director.Catalog.Shoppers.Clear();
        var told = 0;
        // Throws at each stock change and counts the calls. The count ends at 2 for thirteen boxes
        // of two products, so a change is told by product, not by box, and the first throw does
        // not stop the second call.
        if (trouble == "labels") director.State.StockChanged += (_, _) => throw new InvalidOperationException($"broken label {++told}");
        Assert.True(director.Ordering.PlaceOrder(Cart(director, ("pasta", 9), ("rice", 4))));
        shop.Until(() => World.Find("DeliveryVan").Alive, 20, "the van");
        // The trouble has to strike while the delivery is under way, so the van is given time to
        // get going first.
        shop.Wait(4);
        if (trouble == "courier") World.Find("Courier")!.Destroy();
        if (trouble == "van") World.Find("DeliveryVan")!.Destroy();
        if (trouble == "coroutines") director.StopCoroutines();
        if (trouble == "labels") shop.Forgive();
        shop.Until(() => director.Orders.PendingBoxes == 0, 60, "the delivery");
        // Nothing is pending any more, but a second unloading of the same order would still show
        // up in this time. At ten pieces a box, 9 and 4 boxes must stay 90 and 40.
        shop.Wait(20);
        Assert.Equal((90, 40, 13), (Goods(director, "pasta"), Goods(director, "rice"), director.State.Pile.Count));
        Assert.False(director.Deliveries.VanOnWay);
        if (trouble == "labels") Assert.InRange(told, 2, 2);
        shop.Forgive();
    }

    [Fact]
    public void Nothing_drives_through_the_van()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf), seed: 11);
        shop.Play();
        var director = shop.Director;
        var seen = 0;
        for (var order = 0; order < 4; order++)
        {
            shop.Wait(20);                                                // the road fills
            Assert.True(director.Ordering.PlaceOrder(Cart(director, ("pasta", 1))));
            shop.Until(() => DeliveryVan.Current.Alive, 30, "the van");
            // Current is read anew on each pass, until the van is gone. A hit needs both distances
            // to be small: with 1.5 between them along X, a car fails at 0.5 along Z and passes at
            // 1.
            for (; DeliveryVan.Current is { Alive: true } van; shop.Wait(0.1f))
            {
                seen++;
                foreach (var name in (string[])["StreetCar0", "StreetCar1", "StreetCar2", "StreetCar3", "StreetCar4", "Cyclist0", "Cyclist1"])
                    if (World.Find(name) is { Active: true, Position: var at })
                        Assert.False(MathF.Abs(at.Z - van.Position.Z) < 0.9f && MathF.Abs(at.X - van.Position.X) < 2,
                            $"{name} at {at}, the van at {van.Position}");
            }
        }
        // Without this the test would also pass if the loop had hardly looked at a van.
        Assert.True(seen > 100);
    }

    [Fact]
    public void An_order_outlives_a_power_cut_and_comes_with_the_morning_van()
    {
        string killed;
        long coins;
        using (var shop = new LiveShop(LiveShop.SaveOf(3, Shelf)))
        {
            shop.Play();
            Assert.True(shop.Director.Ordering.PlaceOrder(Cart(shop.Director, ("pasta", 3))));
            // Read after the order, so the price is already gone; the second shop may neither pay
            // it back nor charge it again.
            coins = shop.Director.Purse.Coins;
            shop.Director.State.SaveNow();
            shop.Until(() => shop.Saved.Coins == coins, 2, "the save");
            // Taken while the shop still runs, so nothing written on closing can get in.
            killed = shop.OnDisk;
        }
        using var again = new LiveShop(killed);
        again.Play();
        Assert.Equal(coins, again.Director.Purse.Coins);
        again.Until(() => Goods(again.Director, "pasta") == 30, 30, "the morning van");
        Assert.Equal(0, again.Director.Orders.PendingBoxes);
    }

    [Fact]
    public void A_full_storeroom_or_a_light_purse_refuses_the_order_and_takes_nothing()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf));
        shop.Play();
        var director = shop.Director;
        var coins = director.Purse.Coins;
        Assert.Equal(40, director.Storeroom.Capacity);
        // 41 is one box over the capacity. The 40 of sugar below would just fit, so there the
        // purse has to refuse.
        Assert.False(director.Ordering.PlaceOrder(Cart(director, ("pasta", 41))));
        Assert.False(director.Ordering.PlaceOrder(Cart(director, ("sugar", 40))));                       // costs more than the shop has
        Assert.Equal((coins, 0), (director.Purse.Coins, director.Orders.PendingBoxes));

        Assert.True(director.Ordering.PlaceOrder(Cart(director, ("pasta", 20))));
        Assert.False(director.Ordering.PlaceOrder(Cart(director, ("pasta", 21))));                       // what is on its way has its place
        Assert.True(director.Ordering.PlaceOrder(Cart(director, ("pasta", 1))));
        Assert.Equal((21, 21), (director.Orders.PendingBoxes, director.Storeroom.Used));
    }

    [Fact]
    public void A_coupon_takes_its_share_off_every_line_and_is_used_up()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, Shelf + ""","orderCoupon":10"""));
        shop.Play();
        var director = shop.Director;
        // Ten per cent, rounded down to whole fives: 1234 gives 123 and so 120, 40 gives 4 and so
        // nothing, 50 gives exactly 5.
        Assert.Equal((120, 0, 5), (director.Ordering.CouponOff(1234), director.Ordering.CouponOff(40), director.Ordering.CouponOff(50)));
        var cart = Cart(director, ("pasta", 2), ("rice", 1));
        var (coins, full) = (director.Purse.Coins, cart.Sum(line => line.Value * director.Ordering.BoxPrice(line.Key)));
        Assert.True(director.Ordering.PlaceOrder(cart));
        // Integer division rounds the sum of the cart the same way: 130 / 50 is 2, so 10 comes
        // off.
        var paid = full - full / 50 * 5;
        Assert.Equal((paid, 0), (coins - director.Purse.Coins, director.Ordering.Coupon));
        Assert.InRange(director.State.Data.ordersPaid.Sum(row => row.units), paid - 1, paid + 1);
    }
}
