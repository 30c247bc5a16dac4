namespace Pennyway.Tests.InPeople;

public class PutAsideTests
{
    // Ayşe asked for three flour, due on that day; the shop is at its sixth morning.
    // `others`: rows of regulars before her.
    static LiveShop Morning(int due, int flour, int kept = 0, string others = "")
    {
        var shelf = LiveShop.Shelves.Replace("\"flour\",\"count\":99", $"\"flour\",\"count\":{flour}", StringComparison.Ordinal);
        var shop = new LiveShop(LiveShop.SaveOf(6, shelf + $$""","regulars":[{{others}}{"id":"ayse","points":12,"visits":3,"lastDay":4,"request":"flour","requestCount":3,"requestDay":{{due}},"requestKept":{{kept}}}]"""));
        shop.Play();
        return shop;
    }

    static (ProductDefinition Flour, RegularDefinition Ayse, RegularSave Row) Of(MarketDirector shop)
    {
        var ayse = shop.Regulars.Find("ayse")!;
        return (shop.Catalog.Product("flour")!, ayse, shop.Regulars.Of(ayse)!);
    }

    static int OnShelves(MarketDirector shop, ProductDefinition product) =>
        shop.Grid.Units.Sum(unit => unit.Sections.Where(section => section.Product == product).Sum(section => section.Count));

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
    public void Who_comes_for_the_first_time_wants_what_the_shop_has()
    {
        using var live = Morning(due: 9, flour: 5);
        var shop = live.Director;
        var face = shop.Regulars.NewFace(shop.Progress.Level)!;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        live.Until(() => shop.People.Shoppers.Any(shopper => shopper.Regular == face), 300, face.Name);
        Assert.All(shop.People.Shoppers.First(shopper => shopper.Regular == face).Wants,
            want => Assert.True(shop.Grid.InShop(want) > 0, want.Id));
    }

    [Fact]
    public void What_a_regular_asked_for_lies_ready_from_the_morning_on_and_is_paid_once()
    {
        using var live = Morning(due: 6, flour: 5);
        var shop = live.Director;
        var (flour, ayse, row) = Of(shop);
        Assert.Equal((3, 2), (row.requestKept, OnShelves(shop, flour)));
        Assert.Equal(ayse.Name, World.Find("KeptBag")?.Find<WorldText>()?.Text);

        var shopper = Ayse(live);
        long before = shop.Purse.Coins;
        shop.Prices.Set(flour, PriceBook.MaxPercent);
        shop.PutAside.Served(shopper, ayse);
        Assert.Equal(1.3 * 3 * shop.Prices.Price(flour), shop.Purse.Coins - before, tolerance: 1);
        Assert.Equal((0, null), (row.requestKept, row.request));
        live.Until(static () => World.Find("KeptBag") == null, 2, "the empty hook");
        Assert.Empty(shop.PutAside.Check());
    }

    /// <summary>A carton in the player's hands belongs to the storeroom, but nobody takes anything out of it.</summary>
    [Fact]
    public void What_the_player_carries_is_not_put_aside_as_well()
    {
        using var live = Morning(due: 6, flour: 1);
        var shop = live.Director;
        var (flour, _, row) = Of(shop);
        shop.State.Add(flour, 5);
        shop.State.PickUp(flour);
        live.Wait(4);
        Assert.Equal((1, 5), (row.requestKept, shop.State.Units(flour)));

        shop.State.PutDown();
        live.Wait(4);
        Assert.Equal((3, 3), (row.requestKept, shop.State.Units(flour)));
    }

    [Fact]
    public void After_a_restart_the_morning_tells_a_promise_only_as_it_stands_now()
    {
        using var live = Morning(due: 6, flour: 5);
        var note = live.Director.TodayNote;
        var now = note.Lines.Single(static row => row.Icon == "book");
        note.Recall([("book", "Ayşe Teyze bugün geliyor: 3 un bulundur"), ("gift", "Komşulardan hediye")]);
        Assert.Equal(now, note.Lines.Single(static row => row.Icon == "book"));
        Assert.Contains(note.Lines, static row => row.Icon == "gift");
    }

    /// <summary>The shop looks every three seconds whether more has come, also between the payment and the bag.</summary>
    [Fact]
    public void The_bag_is_handed_over_whatever_the_shop_looks_at_meanwhile()
    {
        using var live = Morning(due: 6, flour: 2);
        var shop = live.Director;
        var (flour, ayse, row) = Of(shop);
        var shopper = Ayse(live);
        shop.State.Add(flour, 1);
        live.Until(() => row.requestKept == 3, 4, "a look");
        live.Wait(2.7f);
        shopper.Node.Position = shop.MainTill.Node.Position;
        shop.PutAside.Served(shopper, ayse);
        live.Until(() => shopper.Hands.Right.Thing is { Alive: true, Name: "Bag" }, 3, "the bag in her hand");
    }

    // With the shop's basket in one hand and the other goods in the other, wherever she paid.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void What_was_put_aside_leaves_in_her_hand(bool atQuickTill)
    {
        using var live = Morning(due: 6, flour: 5);
        var shop = live.Director;
        shop.Purse.Earn(QuickTill.Cost, MoneyReason.Cheat);
        while (shop.Progress.Level < QuickTill.FromLevel) shop.Progress.AddStored(shop.Progress.XpToNext);
        if (atQuickTill) shop.QuickTill.Buy();
        else shop.Tills.Auto = true;
        var shopper = Ayse(live);
        live.Until(() => shopper.Paid, 240, "her payment");
        Assert.Equal(atQuickTill, shopper.Queue.PaidAt != shop.MainTill);
        live.Until(() => shopper.Node.Position.Z > 0.65f, 60, "her way home");
        Assert.Equal(["Bag", "PaperBag"], new[] { shopper.Hands.Left.Thing?.Name, shopper.Hands.Right.Thing?.Name }.Order());
        Assert.Null(World.Find("KeptBag"));
        Assert.False(shop.People.Baskets!.Holds(shopper));
    }

    /// <summary>With nothing else on the shelves she takes more of it: without a thing to pay she would never come to the till.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_comes_for_her_bag_buys_something_else(bool nothingElse)
    {
        using var live = Morning(due: 6, flour: 9);
        var shop = live.Director;
        var (flour, ayse, row) = Of(shop);
        Assert.Equal(3, row.requestKept);
        if (nothingElse)
            foreach (var section in shop.Grid.Shelves.SelectMany(static unit => unit.Sections))
                while (section.Product != flour && section.Take() is { } unit) unit.Destroy();
        shop.Tills.Auto = true;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        live.Until(() => shop.Visits.Shops(ayse), 240, "Ayşe");
        var shopper = shop.People.Shoppers.First(shopper => shopper.Regular == ayse);
        Assert.Equal(nothingElse, shopper.Wants.Contains(flour));
        var points = row.points;
        live.Until(() => shopper.Paid, 240, "her payment");
        Assert.Equal((3, null, 5), (shop.PutAside.Fetched, row.request, row.points - points));
    }

    [Fact]
    public void A_bag_that_found_no_hook_is_handed_over_too()
    {
        var others = CatalogBuilder.Build().Regulars.Where(static one => one.Id != "ayse").Take(GroundFloor.Kept.Length)
            .Select(static one => $$"""{"id":"{{one.Id}}","request":"salt","requestCount":2,"requestDay":6,"requestKept":2},""");
        using var live = Morning(due: 6, flour: 5, others: string.Concat(others));
        var shopper = Ayse(live);
        live.Director.PutAside.Served(shopper, shopper.Regular!);
        live.Until(() => shopper.Hands.Right.Thing is { Alive: true, Name: "Bag" }, 3, "the bag in her hand");
    }

    [Fact]
    public void What_is_in_her_own_basket_counts()
    {
        using var live = Morning(due: 6, flour: 2);
        var shop = live.Director;
        var (flour, ayse, row) = Of(shop);
        Assert.Equal(2, row.requestKept);
        var shopper = Ayse(live);
        shopper.Bought.Add(flour);
        shop.PutAside.Served(shopper, ayse);
        Assert.Equal(2, shop.PutAside.Fetched);
    }

    [Fact]
    public void What_nobody_fetched_is_for_everybody_again()
    {
        using var live = Morning(due: 5, flour: 5, kept: 3);
        var shop = live.Director;
        var (flour, _, row) = Of(shop);
        Assert.Equal((0, null, 3), (row.requestKept, row.request, shop.State.Units(flour)));
    }
}
