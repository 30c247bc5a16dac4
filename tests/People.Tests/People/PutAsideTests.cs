/*
 * Follows a regular's request for three flour from the saved row to the till. Morning builds a
 * shop from save text with a chosen due day and stock, Of picks out the flour, the regular and her
 * saved row, and Ayse brings her in as a shopper. Most tests then call PutAside.Served directly in
 * place of a payment and compare storeroom, shelves and row. Stock has to be arranged before that
 * call, since it is what uses the goods up.
 */
namespace Pennyway.Tests.InPeople;

public class PutAsideTests
{
    // Ayşe asked for three flour, due on that day; the shop is at its sixth morning.
    // `others`: rows of regulars before her.
    static LiveShop Morning(int due, int flour, int kept = 0, string others = "")
    {
        // Only the flour count in the shelf text changes. The replacement depends on the exact
        // text with 99 in it; if that text is worded differently, nothing is replaced and the shop
        // keeps its usual stock.
        var shelf = LiveShop.Shelves.Replace("\"flour\",\"count\":99", $"\"flour\",\"count\":{flour}", StringComparison.Ordinal);
        // Her row follows `others` directly, so whatever is passed there must end with a comma or
        // the save is no longer valid JSON.
        var shop = new LiveShop(LiveShop.SaveOf(6, shelf + $$""","regulars":[{{others}}{"id":"ayse","points":12,"visits":3,"lastDay":4,"request":"flour","requestCount":3,"requestDay":{{due}},"requestKept":{{kept}}}]"""));
        shop.Play();
        return shop;
    }

    static (ProductDefinition Flour, RegularDefinition Ayse, RegularSave Row) Of(ShopDirector shop)
    {
        var ayse = shop.Regulars.Find("ayse")!;
        return (shop.Catalog.Product("flour")!, ayse, shop.Regulars.Of(ayse)!);
    }

    /// <summary>
    /// Counts what stands in the sections only. Goods in the storeroom are read apart, through
    /// State.GoodsOf, so that a test can tell from which of the two something was taken.
    /// </summary>
    static int OnShelves(ShopDirector shop, ProductDefinition product) =>
        shop.Grid.Units.Sum(unit => unit.Sections.Where(section => section.Product == product).Sum(section => section.Count));

    /// <summary>
    /// Opens the day and holds back the usual spawns before asking for her, so no other arrival
    /// takes goods or disturbs the counts. She isn't there at once after SpawnRegular, hence the
    /// wait of up to 10 seconds.
    /// </summary>
    static Shopper Ayse(LiveShop live)
    {
        var shop = live.Director;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        shop.People.Arrivals.SpawnRegular(shop.Regulars.Find("ayse"));
        live.Until(() => shop.People.Shoppers.Any(static shopper => shopper.Regular?.Id == "ayse"), 10, "Ayşe");
        return shop.People.Shoppers.First(static shopper => shopper.Regular?.Id == "ayse");
    }

    [Fact]
    public void Who_comes_for_the_first_time_wants_what_they_love_whether_or_not_the_shop_has_it()
    {
        // Due on day 9 while the shop is at day 6, so Ayşe's request plays no part on this day.
        using var live = Morning(due: 9, flour: 5);
        var shop = live.Director;
        var face = shop.Regulars.NewFace(shop.Progress.Level)!;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        live.Until(() => shop.People.Shoppers.Any(shopper => shopper.Regular == face), 300, face.Name);
        // The product is nowhere in the shop and is still on the shopper's list: wishes aren't
        // filtered by stock.
        Assert.Equal(0, shop.Grid.InShop(face.Favourites[0]));
        Assert.Contains(face.Favourites[0], shop.People.Shoppers.First(shopper => shopper.Regular == face).Wants);
    }

    [Fact]
    public void What_a_regular_asked_for_is_taken_only_when_they_pay_from_the_storeroom_first()
    {
        using var live = Morning(due: 6, flour: 5);
        var shop = live.Director;
        var (flour, ayse, row) = Of(shop);
        shop.State.Add(flour, 2);
        var shopper = Ayse(live);
        // She is already in the shop, yet both counts are untouched: arriving reserves nothing.
        Assert.Equal((2, 5), (shop.State.GoodsOf(flour), OnShelves(shop, flour)));

        // Three are needed: the two in the storeroom go first, then one from the shelves, which
        // leaves 0 and 4. The request is cleared with it.
        shop.PutAside.Served(shopper, ayse);
        Assert.Equal((0, 4, null), (shop.State.GoodsOf(flour), OnShelves(shop, flour), row.request));
    }

    /// <summary>It may lie in the storeroom until she comes.</summary>
    [Fact]
    public void A_regular_may_ask_for_anything_she_loves_also_without_a_shelf_for_it()
    {
        using var live = Morning(due: 6, flour: 5);
        var shop = live.Director;
        var (_, ayse, _) = Of(shop);
        // Every favourite gets its licence first, so that a missing one can't keep a product from
        // being asked for.
        foreach (var good in ayse.Favourites) shop.State.GrantLicense(Licenses.Of(good)!);
        var shopper = Ayse(live);
        HashSet<ProductDefinition> asked = [];
        // Served returns true when she leaves a new request. The old one is cleared in each round
        // to make room for the next, and 200 rounds are enough for every favourite to turn up.
        for (var i = 0; i < 200; i++)
        {
            shop.Regulars.ClearRequest(ayse);
            if (shop.PutAside.Served(shopper, ayse)) asked.Add(shop.Regulars.RequestOf(ayse).Product!);
        }
        // Comparing sets works both ways: no favourite is left out, and nothing else is asked for.
        Assert.Equal(ayse.Favourites.ToHashSet(), asked);
        Assert.DoesNotContain(shop.Grid.Units, unit => unit.Kind.Keeps(ayse.Favourites[1]));
    }

    /// <summary>A box in the player's hands belongs to the storeroom, but nobody takes anything out of it.</summary>
    [Fact]
    public void What_the_player_carries_is_not_for_her()
    {
        using var live = Morning(due: 6, flour: 1);
        var shop = live.Director;
        var (flour, ayse, row) = Of(shop);
        shop.State.Add(flour, 5);
        // The box in the player's hands still counts in GoodsOf, so the storeroom goes on showing
        // 5 although none of it can be fetched.
        shop.State.PickUp(flour);
        shop.PutAside.Served(Ayse(live), ayse);
        // One flour on the shelf is less than the three she needs, so nothing is fetched, not even
        // that one. The request ends all the same.
        Assert.Equal((0, 5, 1, null), (shop.PutAside.Fetched, shop.State.GoodsOf(flour), OnShelves(shop, flour), row.request));
    }

    [Fact]
    public void After_a_restart_the_morning_tells_a_promise_only_as_it_stands_now()
    {
        using var live = Morning(due: 6, flour: 5);
        var note = live.Director.TodayNote;
        var now = note.Lines.Single(static row => row.Icon == "book");
        // The recalled note claims that three flour are still to be got ready. Its "book" line
        // must give way to the one worked out this morning, while the "gift" line, which has no
        // newer version, is kept.
        note.Recall([("book", "Ayşe Teyze bugün geliyor: 3 un hazır olsun"), ("gift", "Komşulardan hediye")]);
        Assert.Equal(now, note.Lines.Single(static row => row.Icon == "book"));
        Assert.Contains(note.Lines, static row => row.Icon == "gift");
    }

    /// <summary>With nothing else on the shelves she takes more of it: without a thing to pay she would never come to the till.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_comes_for_what_she_asked_for_buys_something_else(bool nothingElse)
    {
        using var live = Morning(due: 6, flour: 9);
        var shop = live.Director;
        var (flour, ayse, row) = Of(shop);
        // Empties every section that doesn't hold flour. Take gives null once a section has
        // nothing left, which ends the loop, and each item taken has to be destroyed because it no
        // longer belongs to a shelf.
        if (nothingElse)
            foreach (var section in shop.Grid.Shelves.SelectMany(static unit => unit.Sections))
                while (section.Product != flour && section.Take() is { } item) item.Destroy();
        // The tills must serve by themselves, since nobody plays the cashier here and the test
        // waits for a real payment.
        shop.Tills.Auto = true;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        live.Until(() => shop.Visits.Shops(ayse), 240, "Ayşe");
        var shopper = shop.People.Shoppers.First(shopper => shopper.Regular == ayse);
        // Flour is on her own shopping list only when there is nothing else to buy; otherwise the
        // three come from the request alone.
        Assert.Equal(nothingElse, shopper.Wants.Contains(flour));
        var points = row.points;
        live.Until(() => shopper.Paid, 240, "her payment");
        // The three flour are fetched beside her own shopping, even when that is flour too: nine
        // on the shelves are enough for both.
        Assert.Equal((3, null, 5), (shop.PutAside.Fetched, row.request, row.points - points));
    }

    [Theory]
    [InlineData(2, 1), InlineData(0, 3)]
    public void What_is_in_her_own_basket_counts(int left, int basket)
    {
        using var live = Morning(due: 6, flour: left);
        var shop = live.Director;
        var (flour, ayse, row) = Of(shop);
        var shopper = Ayse(live);
        var (points, coins) = (row.points, shop.Purse.Coins);
        for (var i = 0; i < basket; i++) shopper.Bought.Add(flour);
        shop.PutAside.Served(shopper, ayse);
        // The basket counts towards the three and only the rest is fetched: with 1 in the basket 2
        // are fetched, with 3 in it none. Both ways the request is fulfilled and brings 3 points.
        Assert.Equal((left, 3), (shop.PutAside.Fetched, row.points - points));
        Assert.True(shop.Purse.Coins > coins);
    }

    [Fact]
    public void What_lay_ready_in_an_older_save_is_back_in_the_storeroom()
    {
        // The request was due on day 5 and the shop wakes on day 6, with three flour still noted
        // as kept in her row. Loading moves them to the storeroom, sets the kept count to 0 and
        // drops the request.
        using var live = Morning(due: 5, flour: 5, kept: 3);
        var shop = live.Director;
        var (flour, _, row) = Of(shop);
        Assert.Equal((0, null, 3), (row.requestKept, row.request, shop.State.GoodsOf(flour)));
    }
}
