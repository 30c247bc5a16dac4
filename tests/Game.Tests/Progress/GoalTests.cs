namespace Pennyway.Tests.InProgress;

public class GoalTests
{
    [Fact]
    public void The_first_that_applies_is_the_next_goal()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2));
        live.Play();
        var (shop, data, shelf) = (live.Director, live.Director.State.Data, live.Director.Catalog.Unit("wall_shelf")!);
        var goods = new Queue<ProductDefinition>(ShopGoals.WaitingProducts(shop, StorageKind.Dry));
        var waiting = ShopGoals.Next(shop);                               // six goods, four places a shelf
        Assert.Equal(("unit_Dry_2", "Ahşap raf al ×2", shelf.Price), (waiting.Id, waiting.Title, waiting.Cost));
        Stock(Place());
        Assert.Equal("unit_Dry_1", ShopGoals.Next(shop).Id);
        Assert.False(ShopGoals.Met(shop, waiting));
        Stock(Place());
        Assert.True(ShopGoals.Met(shop, waiting));

        Assert.Equal("decor_window_flowers", ShopGoals.Next(shop).Id);
        data.decor.AddRange(DecorCatalog.All.Select(static item => item.Id));
        Assert.Equal("level_2", ShopGoals.Next(shop).Id);
        data.level = 2;
        Assert.Equal("license_snacks", ShopGoals.Next(shop).Id);

        Unit Place() => shop.Grid.Place(shelf, shop.Grid.FirstFree(shelf, 0))!;
        void Stock(Unit unit) => unit.Sections[0].Assign(goods.Dequeue());
    }

    [Fact]
    public void Goods_in_the_cart_are_not_among_those_that_wait_for_another_shelf()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2));
        live.Play();
        var (shop, shelf) = (live.Director, live.Director.Catalog.Unit("wall_shelf")!);
        var goods = ShopGoals.WaitingProducts(shop, StorageKind.Dry);
        var places = shop.Grid.Place(shelf, shop.Grid.FirstFree(shelf, 0))!.Sections.Count;
        foreach (var good in goods.TakeLast(places)) shop.Ordering.Cart.Set(good, 1);
        live.Until(() => shop.Hud.Toasts.ShownLine == null, 30, "silence");
        shop.NextGoal.LeadTo(shelf);
        var names = string.Join(", ", goods.SkipLast(places).Select(static good => good.DisplayName));
        live.Until(() => live.Toast == $"Raf bekliyor: {names}", 10, names);
    }

    [Fact]
    public void No_second_machine_is_asked_for_while_the_staff_are_about_to_fill_the_first()
    {
        using var live = new LiveShop(LiveShop.SaveOf(20, ""","level":12,"licenses":["vend_japanese"]"""));
        live.Play();
        var (shop, shelf) = (live.Director, live.Director.Catalog.Unit("wall_shelf")!);
        while (ShopGoals.WaitingProducts(shop, StorageKind.Dry) is [var good, ..]) Place(shelf).Sections[0].Assign(good);
        var stand = shop.Catalog.Unit("vend_japan_mini")!;                // keeps only some of the licence's goods
        Assert.Equal("unit_VendJapan_1", ShopGoals.Next(shop).Id);        // a second would stand empty
        Place(stand).Mine = false;
        shop.Staff.Members.Add(new() { role = StaffRole.Stocker });
        shop.Orders.Add(shop.Catalog.Products.Find(stand.Keeps)!, 1, 0);
        Assert.DoesNotContain("VendJapan", ShopGoals.Next(shop).Id, StringComparison.Ordinal);

        Unit Place(UnitKind kind) => shop.Grid.Place(kind, shop.Grid.FirstFree(kind, 0))!;
    }

    [Fact]
    public void A_bare_shelf_comes_first_until_something_stands_on_it()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2));
        live.Play();
        var (shop, shelf) = (live.Director, live.Director.Catalog.Unit("wall_shelf")!);
        var unit = shop.Grid.Place(shelf, shop.Grid.FirstFree(shelf, 0))!;
        var fill = ShopGoals.Next(shop);
        Assert.Equal(("goods_wall_shelf", true), (fill.Id, fill.Cost > 0));
        live.Until(() => shop.Hud.ShownControl("Aim") != null, 20, "the goal");
        live.Tap("Aim");
        Assert.True(shop.Ordering.Sheet.IsOpen && shop.Ordering.Cart.Count > 0);
        shop.Hud.CloseModal();

        var good = shop.Catalog.Products.Find(product => shop.Ordering.Orderable(product) && unit.Kind.Keeps(product))!;
        shop.Ordering.PlaceOrder([new(good, 1)]);
        Assert.Equal((fill.Id, 0), (ShopGoals.Next(shop).Id, ShopGoals.Next(shop).Cost));
        live.Until(() => shop.State.GoodsOf(good) > 0, 120, "the van");
        Assert.Equal([good], ShopGoals.BareShelf(shop)!.Value.Goods);
        Assert.False(ShopGoals.Met(shop, fill));
        unit.Sections[0].Assign(good);
        Assert.True(ShopGoals.Met(shop, fill));
        Assert.Equal("unit_Dry_1", ShopGoals.Next(shop).Id);
        shop.Grid.Drop(unit);
        Assert.False(ShopGoals.Met(shop, fill));                          // a shelf that was sold isn't filled
    }

    [Fact]
    public void Goods_on_their_way_for_one_bare_shelf_leave_the_next_to_be_filled()
    {
        using var live = new LiveShop(LiveShop.SaveOf(20, ""","level":12"""));
        live.Play();
        var (shop, shelf) = (live.Director, live.Director.Catalog.Unit("wall_shelf")!);
        var units = Enumerable.Range(0, 2).Select(_ => shop.Grid.Place(shelf, shop.Grid.FirstFree(shelf, 0))!).ToArray();
        foreach (var unit in units) unit.Mine = false;
        shop.Staff.Members.Add(new() { role = StaffRole.Stocker });
        Assert.Equal(units[0], ShopGoals.BareShelf(shop)!.Value.Shelf);
        var coming = ShopGoals.BareShelf(shop)!.Value.Goods[0];
        shop.Orders.Add(coming, 1, 0);
        Assert.Equal(units[1], ShopGoals.BareShelf(shop)!.Value.Shelf);   // the stocker sees to the first
        Assert.DoesNotContain(coming, ShopGoals.BareShelf(shop)!.Value.Goods);
    }

    [Theory]
    [InlineData(1, "", "deli_case"), InlineData(12, "sushi", "sushi_case"), InlineData(12, "sushi\",\"deli", "deli_case")]
    public void The_shelf_to_buy_for_a_good_is_one_that_may_be_bought_then_the_first_of_its_kind(int level, string owned, string unit)
    {
        using var shop = new PaperShop(("market", $$"""{"level":{{level}},"licenses":["{{owned}}"]}"""));
        Assert.Equal(unit, ShopGoals.UnitToBuy(PaperShop.Good("salami"), PaperShop.Catalog, shop.Progress)?.Id);
    }

    [Fact]
    public void Whoever_pays_for_a_goal_can_still_restock()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2, LiveShop.Shelves.Replace("99", "1", StringComparison.Ordinal)));
        live.Play();
        var shop = live.Director;
        var goal = ShopGoals.Next(shop);
        Assert.True(goal.Cost > 0, goal.Id);
        shop.Purse.Spend((int)shop.Purse.Coins, MoneyReason.Event);
        while (ShopGoals.Savings(shop, goal) < goal.Cost) shop.Purse.Earn(100, MoneyReason.Event);
        shop.Purse.Spend(goal.Cost, MoneyReason.Event);
        var missing = shop.Catalog.Products.FindAll(shop.Ordering.Orderable)
            .Sum(product => shop.Stock.MissingBoxes(product) * shop.Ordering.BoxPrice(product));
        Assert.InRange(missing, 1, shop.Purse.Coins);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_licence_is_named_with_the_shelf_that_its_goods_need(bool place)
    {
        using var live = new LiveShop(LiveShop.SaveOf(2, LiveShop.Shelves));
        live.Play();
        var (shop, shelf, snacks) = (live.Director, live.Director.Catalog.Unit("wall_shelf")!, Licenses.Find("snacks")!);
        foreach (var good in ShopGoals.WaitingProducts(shop, StorageKind.Dry)) Stand(good);
        if (place) shop.Grid.Place(shelf, shop.Grid.FirstFree(shelf, 0))!.Sections[0].Assign(shop.Catalog.Product("rice")!);
        var goal = ShopGoals.Next(shop);
        Assert.Equal(("license_snacks", snacks.Cost + (place ? 0 : shelf.Price)), (goal.Id, goal.Cost));
        shop.Licensing.OpenLicense(snacks);
        Assert.Contains("Bir raf daha: Ahşap raf · $90", Written());      // also for the last of four goods where three places are free

        void Stand(ProductDefinition good)
        {
            foreach (var section in shop.Grid.Place(shelf, shop.Grid.FirstFree(shelf, 0))!.Sections) section.Assign(good);
        }

        List<string> Written()
        {
            List<Label> labels = [];
            World.Find("Next_snacks")!.Gather(labels);
            return labels.ConvertAll(static label => label.Text);
        }
    }

    [Fact]
    public void Without_a_goal_no_picture_of_the_last_one_waits_for_a_tap()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2));
        live.Play();
        var pill = new GoalPill(live.Director, static () => { });
        var goal = ShopGoals.Next(live.Director) with { Picture = live.Director.Catalog.Icon("star") };
        pill.Show(goal, 1, "");
        Assert.Same(goal.Picture, pill.Ready);
        pill.Show(Goal.None, 0, "");
        Assert.Null(pill.Ready);
    }

    [Fact]
    public void A_level_tells_all_that_it_brings()
    {
        (int Level, string Told, string Not)[] levels =
        [
            (1, "", "Yeni unvanın|Ruhsat|duvar|zemin|boya"),
            (3, "Pencere bahçesi|Krem boya", "Yeni unvanın"),
            (6, "Reyoncu|Barkod okuyucu · $180", "2. reyoncu"),
            (10, "Yeni unvanın: Sokağın gözdesi|Kasiyer|Raf yenileme 1", "boya"),
            (45, "Usta esnaf ★|Ustalık hediyesi|9. reyoncu", "Ruhsat"),
        ];
        using var live = new LiveShop(LiveShop.SaveOf(2));
        live.Play();
        Assert.Equal("Ustalık 2 olunca · Ruhsat: Atıştırmalık", LevelUnlocks.Ahead(1, live.Director)!.Value.Text);
        foreach (var (level, told, not) in levels)
        {
            var lines = LevelUnlocks.Extras(level, live.Director).ConvertAll(static line => line.Text);
            foreach (var part in told.Split('|'))
                Assert.True(part.Length == 0 || Tells(part), $"{part} is missing: {string.Join(", ", lines)}");
            Assert.DoesNotContain(not.Split('|'), Tells);

            bool Tells(string part) => lines.Exists(line => line.Contains(part, StringComparison.Ordinal));
        }
    }
}
