/*
 * Follows goods from the order to the storeroom, into the hands and onto a product's card. The
 * first three tests use a PaperShop and look straight at State and Orders; the last two play a
 * LiveShop and read the words on the open card. Units are counted box by box, because it matters
 * which box is filled or emptied, and no paid box may vanish or come twice.
 */
namespace Pennyway.Tests.InStock;

public class StoreroomTests
{
    static readonly ProductDefinition pasta = PaperShop.Good("pasta"), rice = PaperShop.Good("rice");       // both ten to a box

    /// <summary>
    /// Units box by box in pile order, so a test sees where a box stands as well as what it holds.
    /// </summary>
    static int[] Goods(PaperShop shop) => [.. shop.State.Pile.Select(box => box.units)];

    [Fact]
    public void Items_fill_open_boxes_first_and_are_taken_from_the_emptiest()
    {
        using var shop = new PaperShop();
        var state = shop.State;
        state.Pile.AddRange([new() { product = "pasta", units = 8 }, new() { product = "rice", units = 3 }, new() { product = "pasta", units = 10 }]);
        // Two of the 13 fill the box of 8, and the other 11 make a new full box and one with 1.
        // The rice between them is left alone.
        state.Add(pasta, 13);
        Assert.Equal([10, 3, 10, 10, 1], Goods(shop));
        // Takes the single unit of the last box, and an empty box leaves the pile.
        Assert.True(state.TryTake(pasta));
        Assert.Equal([10, 3, 10, 10], Goods(shop));

        Assert.True(state.PickUp(rice));
        // The box in the hands has 3 and takes 7 more; the 2 that don't fit start a new box at the
        // end of the pile.
        state.Add(rice, 9, intoHands: true);
        Assert.Equal((10, 2), (state.HeldBox!.units, state.Pile[^1].units));
        // Hands hold one box, so the rice goes back as the pasta is lifted: 10 and 2 make 12 units
        // in two boxes.
        Assert.True(state.PickUp(pasta, 0));
        Assert.Equal((pasta, 12, 1), (state.HeldProduct, state.GoodsOf(rice), state.BoxesOf(rice) - 1));
        // Taking away more than there is stops at zero and leaves no debt.
        state.Add(rice, -99);
        Assert.Equal(0, state.GoodsOf(rice));
        while (state.TakeHeld()) { }
        Assert.Null(state.HeldBox);
    }

    [Fact]
    public void An_order_lands_whole_and_goods_that_are_gone_are_paid_back()
    {
        using var shop = new PaperShop();
        var refunds = new List<(string, int, int)>();
        shop.Orders.Refunded += (id, boxes, cents) => refunds.Add((id, boxes, cents));
        shop.Orders.Add(pasta, 1, 500);
        shop.Orders.Add(pasta, 2, 900);
        // No product has this id. In orders the units are boxes, while in ordersPaid they are the
        // cents paid, so 3 boxes come back as 700.
        shop.Data.orders.Add(new() { product = "gone", units = 3 });
        shop.Data.ordersPaid.Add(new() { product = "gone", units = 700 });
        Assert.Equal((6, 3), (shop.Orders.PendingBoxes, shop.Orders.Pending(pasta)));

        // Two orders of the same good arrive as one entry of 3 boxes, ten units each.
        Assert.Equal([(pasta, 3)], shop.Orders.Deliver());
        Assert.Equal([("gone", 3, 700)], refunds);
        Assert.Equal(30, shop.State.GoodsOf(pasta));
        Assert.Empty(shop.Data.orders);
        Assert.Empty(shop.Data.ordersPaid);
    }

    /// <summary>Nothing paid for may be lost because a shelf tag or a sound failed.</summary>
    [Fact]
    public void A_fault_while_boxes_are_stored_loses_and_doubles_nothing()
    {
        using var shop = new PaperShop();
        shop.Orders.Add(pasta, 1, 500);
        shop.Orders.Add(rice, 1, 500);
        void Fails(ProductDefinition product, int goods) => throw new InvalidOperationException("a broken label");
        shop.State.StockChanged += Fails;
        // The exception must not come out of Deliver, or the test would end here. The second call,
        // with the broken listener gone, may bring what is still pending but nothing that was
        // already stored.
        shop.Orders.Deliver();
        shop.State.StockChanged -= Fails;
        shop.Orders.Deliver();
        Assert.Equal((10, 10, 0), (shop.State.GoodsOf(pasta), shop.State.GoodsOf(rice), shop.Orders.PendingBoxes));
    }

    [Fact]
    public void A_products_card_follows_what_is_carried_off_behind_it()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves));
        shop.Play();
        var (director, pasta) = (shop.Director, shop.Director.Catalog.Product("pasta")!);
        while (director.State.TryTake(pasta)) { }
        director.State.Add(pasta, 4);
        director.Storeroom.ShowGood(pasta);
        // The card isn't told about the change; half a second gives it time to look again.
        shop.Wait(0.5f);
        Assert.Contains(Tr.F("Depoda <b>{0}</b> adet · {1} koli", 4, 1), Texts());
        while (director.State.TryTake(pasta)) { }
        shop.Wait(0.5f);
        Assert.Contains(Texts(), static text => text.Contains(Tr.Get("Depoda yok"), StringComparison.Ordinal));

        director.Hud.CloseModal();                                        // and doesn't open again by itself
        // An order changes what the card would show, yet a closed card has to stay closed.
        director.Orders.Add(pasta, 1, 500);
        shop.Wait(0.5f);
        Assert.False(director.Hud.ModalOpen);

        List<string> Texts() => Words(director.Hud);
    }

    /// <summary>Four places stand free, and can be seen, while the card sends the player for another shelf.</summary>
    [Fact]
    public void A_products_card_says_that_the_free_places_are_for_other_boxes()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, ""","fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true}]"""));
        shop.Play();
        var director = shop.Director;
        var goods = director.Catalog.Products.FindAll(good => good.Storage == StorageKind.Dry && director.ProductOpen(good));
        // One unit makes one box for each of five goods. The first four have a claim on the four
        // free places, so the fifth, whose card is opened, finds none.
        foreach (var good in goods.Take(5)) director.State.Add(good, 1);
        director.Storeroom.ShowGood(goods[4]);
        shop.Wait(0.5f);
        Assert.Contains("Boş yerler diğer kolilere ayrıldı: ahşap raf ekle", Words(director.Hud));

        // With its last box gone the first good gives up its claim. The card, still open, must now
        // offer the way to the shelf.
        while (director.State.TryTake(goods[0])) { }                      // thrown away, say
        shop.Wait(0.5f);
        Assert.Contains(Words(director.Hud), static text => text.Contains(Tr.Get("Rafta yok"), StringComparison.Ordinal));
        Assert.Contains(Tr.Get("Rafa git"), Words(director.Hud));
    }

    /// <summary>
    /// Reads just the labels that can be seen, and needs an open card.
    /// </summary>
    static List<string> Words(ShopHud hud)
    {
        List<Label> labels = [];
        hud.OpenCard!.Gather(labels, inactive: false);
        return labels.ConvertAll(static label => label.Text);
    }
}
