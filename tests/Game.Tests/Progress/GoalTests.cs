/*
 * Tests ShopGoals, which picks the next goal for the player, and what must agree with it: the
 * shelf advice, the licence's card, the basket, the goal pill and the list of what a level brings.
 * Most tests load a save, change the shop by hand and ask again, since the goal follows the shop's
 * present state. Met is asked about a goal given out earlier, so the tests keep that goal while
 * the shop changes.
 */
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
        // Six goods at four a shelf need two shelves. The id and title carry the count, but Cost
        // is the price of one.
        Assert.Equal(("unit_Dry_2", "Ahşap raf al ×2", shelf.Price), (waiting.Id, waiting.Title, waiting.Cost));
        Stock(Place());
        // One good now stands on the first shelf and its three free places can take three more, so
        // two of the six still need another shelf.
        Assert.Equal("unit_Dry_1", ShopGoals.Next(shop).Id);
        Assert.False(ShopGoals.Met(shop, waiting));
        Stock(Place());
        Assert.True(ShopGoals.Met(shop, waiting));

        Assert.Equal("decor_window_flowers", ShopGoals.Next(shop).Id);
        // With all decorations owned, the level comes next, and after it the licence.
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
        // The goods in the cart use up the bare shelf's places, so only those before them in the
        // list may be named.
        foreach (var good in goods.TakeLast(places)) shop.Ordering.Cart.Set(good, 1);
        // Waits until no other line shows, so that the toast read below is the answer to LeadTo.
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
        // The loop that follows gives each waiting dry good a shelf of its own, so that no goal
        // for dry shelves comes before the machine. It ends because Assign takes the good off the
        // waiting list.
        var (shop, shelf) = (live.Director, live.Director.Catalog.Unit("wall_shelf")!);
        while (ShopGoals.WaitingProducts(shop, StorageKind.Dry) is [var good, ..]) Place(shelf).Sections[0].Assign(good);
        var stand = shop.Catalog.Unit("vend_japan_mini")!;                // keeps only some of the licence's goods
        Assert.Equal("unit_VendJapan_1", ShopGoals.Next(shop).Id);        // a second would stand empty
        // The unit is left to the staff. With a stocker hired and a fitting carton on its way, it
        // is as good as filled, so the goal moves on.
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
        // The id stays the same until the shelf is stocked; only the cost changes, and it is above
        // zero while the goods still have to be bought.
        Assert.Equal(("goods_wall_shelf", true), (fill.Id, fill.Cost > 0));
        live.Until(() => shop.Hud.ShownControl("Aim") != null, 20, "the goal");
        live.Tap("Aim");
        Assert.True(shop.Ordering.Sheet.IsOpen && shop.Ordering.Cart.Count > 0);
        shop.Hud.CloseModal();

        var good = shop.Catalog.Products.Find(product => shop.Ordering.Orderable(product) && unit.Kind.Keeps(product))!;
        shop.Ordering.PlaceOrder([new(good, 1)]);
        // The order is paid for, so the goal costs nothing more, though it isn't met before
        // something stands on the shelf.
        Assert.Equal((fill.Id, 0), (ShopGoals.Next(shop).Id, ShopGoals.Next(shop).Cost));
        live.Until(() => shop.State.GoodsOf(good) > 0, 120, "the van");
        Assert.Equal([good], ShopGoals.BareShelf(shop)!.Value.Goods);
        Assert.False(ShopGoals.Met(shop, fill));
        unit.Sections[0].Assign(good);
        Assert.True(ShopGoals.Met(shop, fill));
        // Five goods are left for three free places, so two of them need one more shelf.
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
        // The good that is coming is meant for the first shelf, so it isn't proposed again for the
        // second.
        Assert.DoesNotContain(coming, ShopGoals.BareShelf(shop)!.Value.Goods);
    }

    [Theory]
    [InlineData(1, "", "deli_case"), InlineData(11, "deli", "deli_case"), InlineData(12, "sushi\",\"deli", "sushi_case")]
    public void The_shelf_to_buy_for_a_good_is_the_cheapest_that_may_be_bought_else_the_first_to_come(int level, string owned, string unit)
    {
        // The value may hold several licences: sushi","deli closes one quoted name and opens the
        // next, which makes two entries.
        using var live = new LiveShop(LiveShop.SaveOf(2, $$""","level":{{level}},"licenses":["{{owned}}"]"""));
        live.Play();
        Assert.Equal(unit, live.Director.ShelfPlaces.UnitToBuy([live.Director.Catalog.Product("salami")!])?.Id);
    }

    [Fact]
    public void Whoever_pays_for_a_goal_can_still_restock()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2, LiveShop.Shelves.Replace("99", "1", StringComparison.Ordinal)));
        live.Play();
        var shop = live.Director;
        var goal = ShopGoals.Next(shop);
        Assert.True(goal.Cost > 0, goal.Id);
        // Starts from an empty purse; the loop then adds 100 at a time until Savings reaches the
        // cost. Savings may count less than the purse holds, and that difference is what remains
        // for restocking.
        shop.Purse.Spend((int)shop.Purse.Coins, MoneyReason.Event);
        while (ShopGoals.Savings(shop, goal) < goal.Cost) shop.Purse.Earn(100, MoneyReason.Event);
        shop.Purse.Spend(goal.Cost, MoneyReason.Event);
        var missing = shop.Catalog.Products.FindAll(shop.Ordering.Orderable)
            .Sum(product => shop.Stock.MissingBoxes(product) * shop.Ordering.BoxPrice(product));
        // The lower bound makes sure that something is missing, as the test would show nothing
        // with full shelves.
        Assert.InRange(missing, 1, shop.Purse.Coins);
    }

    // The same shop, asked in turn: the licence's card, its goal, the goal once it is bought, the basket beside a shelf and the wholesaler.
    [Theory]
    [InlineData("snacks", "", "wall_shelf 0", "wall_shelf 1")]
    [InlineData("snacks", "", "wall_shelf 3", "wall_shelf 1")]            // the last of four goods finds none
    [InlineData("snacks", "", "wall_shelf 2,wall_shelf 2", "")]
    [InlineData("snacks", "", "wall_shelf 3", "wall_shelf 1", "rice")]    // a box waits for one of them
    [InlineData("drinks", "snacks", "wall_shelf 3,fridge 1", "")]         // one stands in the fridge
    [InlineData("dairy", "", "fridge 0", "fridge 2")]
    [InlineData("sushi", "deli", "deli_case 1", "sushi_case 1")]
    public void Everybody_names_the_same_shelf_for_a_licence(string id, string owned, string free, string needed, string waits = "")
    {
        using var live = new LiveShop(LiveShop.SaveOf(20, $$""","level":12,"licenses":["{{owned}}"]"""));
        live.Play();
        var (shop, license) = (live.Director, Licenses.Find(id)!);
        // Gives the goods that already wait full shelves, up to four goods on each, so that they
        // don't compete with the licence's goods for places. The product named in waits is left
        // out, as it has to want a free place.
        foreach (var kind in shop.ShelfPlaces.Waiting().Where(good => good.Id != waits).GroupBy(static good => good.Storage))
            foreach (var goods in kind.Chunk(4)) Stand(kind.Key == StorageKind.Deli ? "deli_case" : "wall_shelf", 0, goods);
        // Reads entries such as "wall_shelf 3": the last character is the number of free places,
        // and what stands before the space is the kind. Its first letter picks the product that
        // fills the other places.
        foreach (var shelf in free.Split(','))
            Stand(shelf[..^2], shelf[^1] - '0', shop.Catalog.Product(shelf[0] switch { 'f' => "milk", 'd' => "salami", _ => "pasta" })!);
        if (waits.Length > 0) shop.State.Add(shop.Catalog.Product(waits)!, 1);
        // "fridge 2" becomes that unit and 2; an empty text means that no shelf is needed.
        var (unit, count) = needed.Length == 0 ? (null, 0) : (shop.Catalog.Unit(needed.Split(' ')[0])!, needed[^1] - '0');

        shop.Licensing.OpenLicense(license);
        List<Label> labels = [];
        World.Find("Next_" + id)!.Gather(labels);
        var told = labels.Find(static label => label.Text.Contains(" raf", StringComparison.Ordinal))?.Text;
        var price = Money.Whole(unit?.Price ?? 0);
        Assert.Equal(count switch { 0 => null, 1 => $"Bir raf daha: {unit!.DisplayName} · {price}", _ => $"Gereken raf: {unit!.DisplayName} ×{count} · tanesi {price}" }, told);
        shop.Hud.CloseModal(quiet: true);
        var goal = ShopGoals.Next(shop);
        // Another goal may come first, so the cost is compared only when this licence is the goal.
        // It is the licence's price plus that of the shelves it needs.
        if (goal.License == license) Assert.Equal(license.Cost + count * (unit?.Price ?? 0), goal.Cost);

        shop.State.GrantLicense(license);
        goal = ShopGoals.Next(shop);
        Assert.Equal(needed, goal.Kind == GoalKind.Unit ? $"{goal.Unit!.Id} {goal.Count}" : "");

        // The shelves with the free places were placed last, so they are taken from the end.
        foreach (var shelf in shop.Grid.Shelves.TakeLast(free.Split(',').Length).ToArray())
        {
            shop.ShelfView.EnterShelf(shelf);
            live.Wait(1);
            shop.Ordering.OrderFromShelf();
            shop.Hud.CloseModal(quiet: true);
        }
        // WhyNone answers null for a good that has found a place. With four goods and three free
        // places, one is left over.
        var lacking = Licenses.Products(license, shop.Catalog).FindAll(good => shop.ShelfPlaces.WhyNone(good) != null);
        Assert.Equal(unit != null, lacking.Count > 0);
        Assert.All(lacking, good =>
        {
            Assert.EndsWith($": {Tr.Lowered(unit!.DisplayName)} ekle", shop.ShelfPlaces.WhyNone(good), StringComparison.Ordinal);
            // What has no place must not have come into the cart from any of the shelves visited.
            Assert.Equal(0, shop.Ordering.Cart.Of(good));
        });

        // Leaves the first sections empty, as many as places says, and fills the others with 99
        // each. Fewer goods than sections are repeated in turn: two goods on four sections stand
        // as 0, 1, 0, 1.
        void Stand(string kind, int places, params ProductDefinition[] goods)
        {
            var shelf = shop.Catalog.Unit(kind)!;
            foreach (var (at, section) in shop.Grid.Place(shelf, shop.Grid.FirstFree(shelf, 0))!.Sections.Skip(places).Index())
                section.Restore(goods[at % goods.Length], 99);
        }
    }

    [Fact]
    public void Without_a_goal_no_picture_of_the_last_one_waits_for_a_tap()
    {
        using var live = new LiveShop(LiveShop.SaveOf(2));
        live.Play();
        var pill = new GoalPill(live.Director, static () => { });
        // The goal gets a picture for certain, so that there is something which could be left
        // over.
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
            // An empty Told still splits into one empty part, which is let through, so level 1
            // demands no line.
            foreach (var part in told.Split('|'))
                Assert.True(part.Length == 0 || Tells(part), $"{part} is missing: {string.Join(", ", lines)}");
            // Each row has to name something here, as an empty part would be found in any line.
            Assert.DoesNotContain(not.Split('|'), Tells);

            bool Tells(string part) => lines.Exists(line => line.Contains(part, StringComparison.Ordinal));
        }
    }
}
