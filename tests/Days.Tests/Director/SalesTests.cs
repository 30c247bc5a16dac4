/*
 * Opens a LiveShop from a short save and checks what its director makes of payments, visits,
 * impulse buys, a typed name and stored photos. Each test builds its save with SaveOf, starts the
 * shop with Play or Menu, then mostly calls one part of the director directly and reads the purse,
 * stock, rating or files. No test shares a shop with another: each opens its own and disposes of
 * it.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>What sales, visits and promises come to, in cents, stars and goods.</summary>
public class SalesTests
{
    [Fact]
    public void A_regular_collects_what_was_put_aside_and_pays_a_third_more()
    {
        // Two pasta in the box and five on the shelf: a request for three needs both places.
        using var shop = new LiveShop(LiveShop.SaveOf(3, ""","boxes":[{"product":"pasta","units":2}],"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":5}]}]"""));
        shop.Play();
        var director = shop.Director;
        var pasta = director.Catalog.Product("pasta")!;
        var regular = director.Regulars.All[0];
        var shopper = new Node("Guest").Add(new Shopper { Regular = regular, Paid = true });
        var shelf = director.Grid.Units[0].Sections[0];
        director.Regulars.SetRequest(regular, pasta, 3, 3);
        var (coins, price) = (director.Purse.Coins, director.Prices.Price(pasta));

        director.Sales.BookPayment(director.MainTill, shopper, 0);
        // The pile gives first, so its 2 are gone and the shelf lends the third, going from 5 to
        // 4. GoodsOf counts the pile alone.
        Assert.Equal((0, 4), (director.State.GoodsOf(pasta), shelf.Count));
        // The extra is 30 percent, rounded up to a whole cent: at a price of 101, 303 + ceil(90.9)
        // = 394.
        Assert.Equal(3 * price + (int)MathF.Ceiling(3 * price * 0.3f), director.Purse.Coins - coins);
        // The request is cleared with the payment, so the same goods cannot be collected twice.
        Assert.Null(director.Regulars.RequestOf(regular).Product);
    }

    [Fact]
    public void Judged_visits_move_the_rating_and_only_paying_guests_count_as_served()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var director = shop.Director;
        var shopper = new Node("Guest").Add(new Shopper { Stars = 5 });
        director.Sales.CountLeaver(shopper);
        // The figures fit a rating of 3.5 that goes 4 percent of the way towards the stars of each
        // visit: 3.5 + 0.04 * 1.5 = 3.56, and for the next one 3.56 - 0.04 * 2.56 = 3.4576, shown
        // as 3.46.
        Assert.Equal((3.56f, 0), (MathF.Round(director.Sales.Rating, 2), director.Sales.ServedNow));

        shopper.Stars = 1;
        shopper.Paid = true;
        director.Sales.CountLeaver(shopper);
        Assert.Equal((3.46f, 1), (MathF.Round(director.Sales.Rating, 2), director.Sales.ServedNow));
    }

    [Fact]
    public void About_every_third_shopper_takes_the_shelfs_first_sweet_to_the_till()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var (till, grid) = (shop.Director.MainTill, shop.Director.Grid);
        ProductDefinition[] sweets = [.. shop.Director.Catalog.Products.Where(product => product.Storage == StorageKind.Candy)];
        var sweet = sweets[0];
        var kind = shop.Director.Catalog.Units.First(kind => kind.Keeps(sweet));
        var stand = grid.Place(kind, grid.FirstFree(kind, 0))!;
        var shelf = stand.Sections[0];
        // The stand is still empty, so there is nothing to take.
        Assert.Null(shop.Director.Sales.ImpulseBuy(till).Product);
        // Another sweet in the second section shows that the choice falls on the first section and
        // not just on whatever is there.
        stand.Sections[1].Restore(sweets[1], 2);
        var taken = 0;
        for (var i = 0; i < 200; i++)
        {
            // Filled up to 2 before each try, so the shelf never runs dry and one taken always
            // leaves 1.
            shelf.Restore(sweet, 2);
            // The pattern fails when either half is null, which means that this shopper took
            // nothing.
            if (shop.Director.Sales.ImpulseBuy(till) is not ({ } product, { } item)) continue;
            Assert.Equal((sweet, 1), (product, shelf.Count));
            item.Destroy();
            taken++;
        }
        // The band is 20 to 40 percent of the 200 tries.
        Assert.InRange(taken, 40, 80);
    }

    /// <summary>
    /// Only the angle brackets of a tag go, its letters stay. A tab becomes a space, the ends are
    /// trimmed, and a name of which nothing is left falls back to Pennyway. An emoji takes two
    /// chars, so cutting by chars could split one.
    /// </summary>
    [Theory]
    [InlineData(" <b>Lale</b>\tMarket ", "bLale/b Market")]
    [InlineData("{}", "Pennyway")]
    [InlineData("Bir mahalle dükkanı 🧁🧁🧁", "Bir mahalle dükkanı 🧁🧁")]    // 22 as people count them
    public void A_shops_name_holds_no_tags_and_no_half_letters(string typed, string name)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        shop.Director.Naming.Rename(typed);
        Assert.Equal(name, shop.Director.Naming.Name);
    }

    [Theory]
    [InlineData("p1.jpg", "p1.jpg notes.txt")]
    [InlineData(null, "p1.jpg p2.jpg notes.txt")]                         // a save without a diary decides nothing
    public void Photos_that_no_diary_page_shows_are_thrown_away(string? shown, string left)
    {
        var diary = shown == null ? "" : $$""","diary":[{"key":"opened","text":"!","icon":"cat","day":1,"photo":"{{shown}}"}]""";
        using var shop = new LiveShop(LiveShop.SaveOf(3, diary));
        // Written before Menu, which is where the unused ones are cleared out. A file such as
        // notes.txt, not named like a photo, stays in any case.
        foreach (var file in new[] { "p1.jpg", "p2.jpg", "notes.txt" }) Files.WriteText("photos/" + file, "x");
        shop.Menu();
        // Both sides are sorted, because a folder promises no order of its files.
        Assert.Equal(left.Split(' ').Order(StringComparer.Ordinal),
            Files.In("photos").Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }
}
