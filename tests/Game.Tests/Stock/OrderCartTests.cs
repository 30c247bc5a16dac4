/*
 * Drives the order sheet and the cart behind it: which goods a tap puts in, in what order, what
 * stops it and what the player is told. Many tests load a save with a kept cart through Shop, set
 * up the shelves, open the sheet, click, and compare the cart with the toast or the labels on the
 * card. Lines shows what is in the cart and Kept what is stored under market_cart; the two differ
 * when stored goods cannot be ordered yet. The waits after Show come before buttons, lists or
 * labels are gathered.
 */
namespace Pennyway.Tests.InStock;

public class OrderCartTests
{
    // A shop whose save also holds a cart.
    static LiveShop Shop(string cart, string fields = "")
    {
        // The cart goes in as text in front of the "economy" key, so it may be malformed on
        // purpose. If the save had no such key, Replace would change nothing and the cart would be
        // missing.
        var shop = new LiveShop(LiveShop.SaveOf(3, ""","level":3""" + fields).Replace("\"economy\"", $"\"market_cart\":{cart},\"economy\"", StringComparison.Ordinal));
        shop.Play();
        return shop;
    }

    static (string, int)[] Lines(Cart cart) => [.. cart.Lines.Select(line => (line.Key.Id, line.Value))];

    /// <summary>
    /// Reads the stored section instead of the cart, so it also shows lines the cart holds back,
    /// such as goods without a license.
    /// </summary>
    static string Kept(LiveShop shop) => string.Join(' ', shop.Service<ISaveService>().Get<CartSave>("market_cart").lines.Select(line => $"{line.product}:{line.units}"));

    /// <summary>
    /// The sheet must be open, since the button is found beside EmptyCart. Waiting until no toast
    /// is shown makes the next toast the answer to this click and not a leftover.
    /// </summary>
    static void Fill(LiveShop shop)
    {
        shop.Until(() => shop.Director.Hud.Toasts.ShownLine == null, 30, "silence");
        World.Find("EmptyCart")!.Parent!.Child("Fill")!.Get<Button>()!.Click();
    }

    /// <summary>Nobody should pay for what they don't see.</summary>
    [Fact]
    public void A_list_that_was_scrolled_down_or_has_other_goods_shows_what_comes_into_the_cart()
    {
        using var shop = Shop("{}");
        var (director, shelf) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!);
        director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0));
        foreach (var license in Licenses.Every.Take(4)) director.State.GrantLicense(license);
        var first = director.Catalog.Products.Last(good => director.Ordering.Orderable(good) && shelf.Keeps(good));
        // Leaves Fill a single candidate, so the test knows which product must come into view.
        foreach (var other in director.Catalog.Products) if (other != first) director.Stock.OrderRules.SetAuto(other, false);
        director.Ordering.Sheet.Show();
        shop.Wait(0.5f);
        List<ScrollView> lists = [];
        director.Hud.OpenCard!.Gather(lists, inactive: false);
        // The tallest scroll view is taken for the list of goods. 10,000 lies far beyond its end;
        // the position read back after the wait must be over 300, which proves that there was
        // something to scroll back from.
        var list = lists.MaxBy(static one => one.Rect.Area.Height)!;
        list.Content!.Anchored = list.Content.Anchored with { Y = 10_000 };
        shop.Wait(0.5f);
        var down = list.Content.Anchored.Y;
        Fill(shop);
        Assert.Equal([first], director.Ordering.Cart.Lines.Select(static line => line.Key));
        Assert.True(down > 300 && list.Content.Anchored.Y < 1, $"from {down} to {list.Content.Anchored.Y}");

        director.Ordering.Cart.Clear();
        var groups = director.Catalog.Products.Select(Departments.GroupOf);
        // Opens a tab of another group, so finding the name below means that Fill has brought the
        // product into view.
        director.Ordering.Sheet.ShowTab(groups.First(group => group != Departments.GroupOf(first)));
        Fill(shop);
        shop.Wait(0.5f);
        List<Label> texts = [];
        director.Hud.OpenCard!.Gather(texts, inactive: false);
        Assert.Contains(texts, text => text.Text == first.DisplayName);
    }

    /// <summary>
    /// Shelf 0 holds pasta, rice, flour and one free place; shelf 1 has four free places. With
    /// pasta at 0 and the others at 9, pasta is lowest and comes alone. With 99 of each, one new
    /// product takes the free place. On shelf 1 four new ones come, one for each place.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 9, "pasta")]
    [InlineData(0, 99, 99, "sunflower_oil")]                              // all are full; the oil is on offer today
    [InlineData(1, 9, 9, "sunflower_oil olive_oil lentils bulgur")]        // nothing stands there yet: one aisle
    public void The_basket_at_a_shelf_orders_what_it_has_least_of_else_something_new_for_each_free_place(int unit, int pasta, int others, string ordered)
    {
        // Two dollar signs make {{pasta}} the hole and leave the single braces of the JSON as
        // plain text.
        var shelves = $$"""
            ,"level":5,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[
            {"product":"pasta","count":{{pasta}}},{"product":"rice","count":{{others}}},{"product":"flour","count":{{others}}},{"product":"","count":0}]},
            {"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{},{},{},{}]}]
            """;
        using var shop = new LiveShop(LiveShop.SaveOf(3, shelves));
        shop.Play();
        var director = shop.Director;
        director.ShelfView.EnterShelf(director.Grid.Shelves[unit]);
        for (var taps = 0; taps < 2; taps++)                              // the second time all is in the cart
        {
            shop.Wait(1);
            director.Ordering.OrderFromShelf();
            Assert.Equal(ordered, string.Join(' ', director.Ordering.Cart.Lines.Select(static line => line.Key.Id)));
            Assert.All(director.Ordering.Cart.Lines, static line => Assert.Equal(1, line.Value));
            director.Hud.CloseModal(quiet: true);
        }
    }

    [Fact]
    public void The_guided_day_orders_only_what_has_a_shelf_also_a_full_one()
    {
        const string full = """
            ,"tutorial":10,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[
            {"product":"pasta","count":99},{"product":"rice","count":99},{"product":"flour","count":99},{"product":"sugar","count":99}]}]
            """;
        using var shop = new LiveShop(LiveShop.SaveOf(1, full));
        shop.Play();
        var director = shop.Director;
        Assert.Equal((true, GuideStep.Open), (director.Guided, director.Guide.FirstDay!.Step));
        director.Ordering.Sheet.Show();
        // Pasta has a place, though a full one with 99, and salt has none: the same call adds the
        // first and leaves out the second.
        foreach (var good in (string[])["pasta", "salt"]) director.Ordering.Sheet.ChangeCart(director.Catalog.Product(good)!, 1);
        Assert.Equal(["pasta"], director.Ordering.Cart.Lines.Select(static line => line.Key.Id));
    }

    [Fact]
    public void A_shelf_without_boxes_says_how_many_are_on_their_way()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, ""","fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{},{},{},{}]}]"""));
        shop.Play();
        var director = shop.Director;
        director.ShelfView.EnterShelf(director.Grid.Shelves[0]);
        shop.Wait(1);
        Assert.Contains("ısmarla", Told(), StringComparison.Ordinal);
        // Puts the boxes straight into Orders, without cart or payment. The wait gives the shelf's
        // text time to change from the call to order to the number on its way.
        director.Orders.Add(director.Catalog.Product("pasta"), 3, 0);
        shop.Wait(0.5f);
        Assert.Contains("3 koli yolda", Told(), StringComparison.Ordinal);
        Assert.DoesNotContain("ısmarla", Told(), StringComparison.Ordinal);

        string Told() => director.ShelfView.Row!.Node.Child("Empty")!.Find<WorldText>()!.Text;
    }

    [Fact]
    public void Goods_without_a_shelf_lead_to_one()
    {
        using var shop = Shop("{}", ""","xp":0,"seen":["rise_done"]""");
        var director = shop.Director;
        var sweets = director.Catalog.Product("lollipop")!;
        // Level and license are given directly, so what still stands between the player and the
        // lollipop is a unit to put it on.
        director.State.Data.level = 8;
        director.State.GrantLicense(Licenses.Of(sweets)!);
        director.Ordering.Sheet.ShowFor([sweets]);
        shop.Wait(0.5f);
        List<Button> all = [];
        director.Hud.OpenCard!.Gather(all, inactive: false);
        all.First(static button => button.Node.Name == "Info" && button.Enabled).Click();
        shop.Until(() => director.Mode == ShopMode.Build, 5, "the unit tray");
        Assert.Equal("candy_stand", director.NextGoal.Leading?.Id);
    }

    [Fact]
    public void What_a_regular_asked_for_says_so_where_it_is_ordered()
    {
        using var shop = Shop("{}", LiveShop.Shelves);
        var (director, pasta) = (shop.Director, shop.Director.Catalog.Product("pasta")!);
        var ayse = director.Regulars.Find("ayse")!;
        director.Regulars.SetRequest(ayse, pasta, 3, director.State.Day + 1);
        director.Ordering.Sheet.ShowFor([pasta]);
        shop.Wait(0.5f);
        List<Label> texts = [];
        director.Hud.OpenCard!.Gather(texts, inactive: false);
        Assert.Contains(texts, static text => text.Text == "Ayşe Teyze · 3");
    }

    [Fact]
    public void A_kept_cart_comes_back_and_goods_of_a_later_day_wait_in_it()
    {
        // Pasta stands here twice, and 15 + 9 = 24 is cut to 20. The null and the line without a
        // product are dropped. The catalog does not know moon_dust, and chips have no license yet:
        // both stay stored, ahead of the cart's own lines, but out of the cart.
        using var shop = Shop("""{"version":1,"lines":[null,{"product":"moon_dust","units":3},{"product":"pasta","units":15},{"product":"pasta","units":9},{"product":"chips","units":2},{"units":4}]}""");
        var (director, cart) = (shop.Director, shop.Director.Ordering.Cart);
        cart.Ready();
        Assert.Equal([("pasta", 20)], Lines(cart));

        cart.Set(director.Catalog.Product("rice")!, 1);
        Assert.Equal("moon_dust:3 chips:2 pasta:20 rice:1", Kept(shop));
        cart.Ready();
        Assert.Equal([("pasta", 20), ("rice", 1)], Lines(cart));
        // With the license, chips move from the held lines into the cart, behind rice. Setting
        // pasta to 0 removes its line, while moon_dust goes on waiting.
        director.State.GrantLicense(Licenses.Of(director.Catalog.Product("chips"))!);
        cart.Ready();
        cart.Set(director.Catalog.Product("pasta")!, 0);
        Assert.Equal("moon_dust:3 rice:1 chips:2", Kept(shop));
    }

    [Fact]
    public void A_cart_that_cannot_be_read_stays_in_the_file_as_it_was()
    {
        // An array where an object belongs cannot be read as a cart. Setting rice and saving must
        // not write over it, so the file still has to hold [1,2].
        using var shop = Shop("[1,2]");
        shop.Forgive();
        shop.Director.Ordering.Cart.Set(shop.Director.Catalog.Product("rice")!, 1);
        shop.Director.State.SaveNow();
        shop.Wait(1);
        Assert.Contains("\"market_cart\":[1,2]", shop.OnDisk, StringComparison.Ordinal);
        shop.Forgive();
    }

    [Fact]
    public void The_first_shelf_is_filled_up_beside_what_the_player_chose()
    {
        using var shop = Shop("{}");
        var (director, shelf) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!);
        // ToArray takes a copy first, because Remove changes the units that are being walked
        // through.
        foreach (var unit in director.Grid.Units.ToArray()) director.Grid.Remove(unit);
        director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0));
        director.Ordering.Sheet.Show();
        shop.Wait(0.5f);
        director.Ordering.Sheet.AddToCart(director.Catalog.Product("salt"), 1, toast: false);
        Fill(shop);
        // Count adds up boxes, not lines. The one box of salt takes a place, and each place left
        // gets one box of something new, the goods on offer among them. The second Fill finds no
        // place, adds nothing and says that there is enough in the cart.
        Assert.Equal(shelf.Rows, director.Ordering.Cart.Count);
        Assert.Contains("salt:1", Kept(shop));
        Assert.All(director.Prices.Deals, offer => Assert.Equal(1, director.Ordering.Cart.Of(offer)));
        Fill(shop);
        Assert.Equal((shelf.Rows, "Sepette yeterince var"), (director.Ordering.Cart.Count, shop.Toast));
    }

    [Fact]
    public void What_is_on_offer_says_so_also_while_there_is_no_shelf_for_it()
    {
        using var shop = Shop("{}");
        foreach (var unit in shop.Director.Grid.Units.ToArray()) shop.Director.Grid.Remove(unit);
        shop.Director.Ordering.Sheet.Show();
        shop.Wait(0.5f);
        List<Label> texts = [];
        shop.Director.Hud.OpenCard!.Gather(texts, inactive: false);
        Assert.Contains(texts, static text => text.Text == "%25 İNDİRİM");
    }

    [Fact]
    public void New_goods_come_after_a_shelf_that_runs_empty_and_not_against_the_players_rule()
    {
        using var shop = Shop("{}");
        var (director, shelf) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!);
        foreach (var unit in director.Grid.Units.ToArray()) director.Grid.Remove(unit);
        // One piece of salt in the first section and the rest free: Fill meets a shelf running low
        // and places for new goods at once, and salt must lead.
        director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0))!.Sections[0].Restore(director.Catalog.Product("salt")!, 1);
        director.Ordering.Sheet.Show();
        shop.Wait(0.5f);
        Fill(shop);
        var first = Lines(director.Ordering.Cart);
        Assert.Equal(("salt", shelf.Rows), (first[0].Item1, first.Length));

        director.Ordering.Cart.Clear();
        // The rule hits the first of the new goods, so the same Fill, repeated on an empty cart,
        // has to pass it over.
        director.Stock.OrderRules.SetAuto(director.Catalog.Product(first[1].Item1), false);
        Fill(shop);
        Assert.DoesNotContain(first[1].Item1, Lines(director.Ordering.Cart).Select(static line => line.Item1));
    }

    /// <summary>One tap on the licence's card: a box of each kind that finds a place.</summary>
    [Fact]
    public void What_a_license_brought_is_ordered_at_once()
    {
        using var shop = Shop("{}");
        var (director, shelf) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!);
        if (!director.Grid.Units.Any()) director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0));
        director.State.Data.level = 8;
        director.State.GrantLicense(Licenses.Of(director.Catalog.Product("honey"))!);
        var goods = Licenses.Products(Licenses.Of(director.Catalog.Product("honey"))!, director.Catalog)
            .FindAll(director.Ordering.Orderable);
        // ShowFirst fills the cart by itself, without a tap on Fill. It may take no more kinds
        // than the shelf has places, Rows × Width, and one box of each.
        director.Ordering.Sheet.ShowFirst(goods);
        var ordered = director.Ordering.Cart.Lines.Where(static line => line.Value > 0).ToList();
        Assert.Equal((Math.Min(goods.Count, shelf.Rows * shelf.Width), 1), (ordered.Count, ordered.Max(static line => line.Value)));
        Assert.All(ordered, line => Assert.Contains(line.Key, goods));
    }

    /// <summary>A fifth kind would stand by the door all day and leave too little for a second shelf.</summary>
    [Fact]
    public void The_guided_first_order_stops_when_the_shelf_has_no_room_for_another_kind()
    {
        using var shop = new LiveShop();
        shop.Play();
        shop.Tap("CatOk");
        shop.Tap("NameOk");
        shop.Wait(6);                                                     // the new name has been read out
        var (director, shelf) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!);
        director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0));
        director.Ordering.Sheet.Show();
        shop.Wait(0.5f);
        var before = director.Ordering.Cart.Count;                   // what the guide proposes
        List<Button> buttons = [];
        director.Hud.OpenCard!.Gather(buttons, inactive: false);
        // The goods the guide has proposed are taken to stand first in the list, so their buttons
        // are skipped. The clicks then try one kind too many: with 4 rows and 1 proposed there are
        // four, and the last is refused.
        foreach (var plus in buttons.Where(button => button.Node.Name == "Plus").Skip(before).Take(shelf.Rows + 1 - before).ToArray())
            plus.Click();
        Assert.Equal((shelf.Rows, "Boş yerler sepettekilerle doldu: ahşap raf ekle"), (director.Ordering.Cart.Count, shop.Toast));
    }

    [Theory]
    [InlineData("Plus"), InlineData("Fill")]
    public void Who_orders_before_the_first_shelf_stands_is_told_to_get_one(string button)
    {
        using var shop = new LiveShop();
        shop.Play();
        shop.Tap("CatOk");
        shop.Tap("NameOk");
        shop.Wait(6);
        shop.Director.Ordering.Sheet.Show();
        shop.Wait(0.5f);
        List<Button> buttons = [];
        shop.Director.Hud.OpenCard!.Gather(buttons, inactive: false);
        // Neither way of ordering may add a box here; the toast asks for a wooden shelf first.
        buttons.Find(one => one.Node.Name == button)!.Click();
        Assert.Equal((0, "Önce ahşap raf al"), (shop.Director.Ordering.Cart.Count, shop.Toast));
    }

    [Theory]
    [InlineData(1.05f, "Kalan para bugünün masraflarına ayrıldı: istersen + ile ekle"), InlineData(0.9f, "Paran yetmiyor")]
    public void Who_could_pay_for_a_box_is_not_told_that_the_money_is_short(float boxes, string said)
    {
        using var shop = Shop("{}");
        var (director, shelf) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!);
        if (!director.Grid.Units.Any()) director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0));
        var cheapest = director.Prices.Deals.Union(director.Catalog.Products.Where(director.Ordering.Orderable)).Take(shelf.Rows)
            .Min(director.Ordering.BoxPrice);
        // Spends down to a share of the cheapest box: at a price of 100 the purse keeps 105 or 90.
        // With 105 a box could be paid, so the toast says that the rest is set aside for today's
        // costs and that Plus still adds one. With 90 it says plainly that the money is short.
        director.Purse.Spend((int)(director.Purse.Coins - (long)(cheapest * boxes)), MoneyReason.Cheat);
        director.Ordering.Sheet.Show();
        shop.Wait(0.5f);
        Fill(shop);
        Assert.Equal((0, Tr.Get(said)), (director.Ordering.Cart.Count, shop.Toast));
    }

    [Fact]
    public void Whoever_is_led_to_new_goods_hears_that_the_storeroom_has_no_room_for_them()
    {
        using var shop = Shop("{}");
        var (director, shelf, rice) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!, shop.Director.Catalog.Product("rice")!);
        director.Grid.Place(shelf, director.Grid.FirstFree(shelf, 0));
        while (director.Storeroom.Used < director.Storeroom.Capacity) director.State.Add(rice, rice.BoxSize);
        // The loop has filled the storeroom with rice, box by box, so not even one box of pasta
        // fits. The cart must stay empty and the toast give the reason.
        director.Ordering.Sheet.ShowFirst([director.Catalog.Product("pasta")!]);
        shop.Wait(0.5f);
        Assert.Equal((0, Tr.Get("Depo dolu: önce rafları doldur ya da depoyu büyüt")), (director.Ordering.Cart.Count, shop.Toast));
    }

    /// <summary>The emptiest first, equals as they came; room and a tenth of the purse stay free.</summary>
    [Fact]
    public void Filling_the_cart_stops_at_the_storeroom_and_before_the_last_coin()
    {
        using var shop = Shop("{}");
        var director = shop.Director;
        ProductDefinition pasta = director.Catalog.Product("pasta")!, rice = director.Catalog.Product("rice")!,
            salt = director.Catalog.Product("salt")!;
        var cart = director.Ordering.Cart;
        cart.Set(rice, 1);
        // An entry holds a product, the boxes the cart should reach and how full it is. Rice has 1
        // and wants 4, so 3 are added; with 2 and 2 that makes 7. Rice leads with 0.1, while pasta
        // and salt are equal and keep their order.
        Assert.Equal(7, cart.Fill([(pasta, 2, 0.5f), (salt, 2, 0.5f), (rice, 4, 0.1f)], out var roomShort, out var moneyShort));
        Assert.Equal([("rice", 4), ("pasta", 2), ("salt", 2)], Lines(cart));
        Assert.False(roomShort || moneyShort);

        cart.Clear();
        var price = director.Ordering.BoxPrice(rice);
        director.Purse.Spend((int)director.Purse.Coins - 3 * price, MoneyReason.Cheat);
        // The purse holds the price of three boxes. A third would empty it, so two are taken and
        // moneyShort is set.
        Assert.Equal(2, cart.Fill([(rice, 20, 0)], out _, out moneyShort));
        Assert.True(moneyShort);

        director.Purse.Earn(10_000_000, MoneyReason.Cheat);
        cart.Clear();
        // Money no longer limits, so room does: 20 + 20 fill the 40 places, and salt, the last in
        // order, gets nothing.
        Assert.Equal(40, cart.Fill([(pasta, 20, 0), (rice, 20, 1), (salt, 20, 2)], out roomShort, out _));
        Assert.True(roomShort);
        Assert.Equal([("pasta", 20), ("rice", 20)], Lines(cart));
    }

    // A shelf has four compartments: the fifth and the sixth product have no place.
    [Theory]
    [InlineData("on the shelf", "Yer kalmadı: ahşap raf ekle")]
    [InlineData("in boxes", "Boş yerler diğer kolilere ayrıldı: ahşap raf ekle")]
    [InlineData("in the basket", "Boş yerler sepettekilerle doldu: ahşap raf ekle")]
    public void The_order_sheet_says_what_has_taken_the_shelves_places(string where, string told)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(1, ""","fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true}]"""));
        shop.Play();
        var (director, hud) = (shop.Director, shop.Director.Hud);
        // Index gives each of the four products a section of its own. They take up the places in
        // one of three ways, and the message must name that way.
        foreach (var (place, product) in director.Catalog.Products.Where(director.Progress.IsUnlocked).Take(4).Index())
        {
            if (where == "on the shelf") director.Grid.Units.First(static unit => !unit.IsTill).Sections[place].Restore(product, 1);
            else if (where == "in boxes") director.State.Add(product, 1);
            else director.Ordering.Sheet.AddToCart(product, 1, toast: false);
        }
        director.Ordering.Sheet.Show();
        shop.Wait(1);
        List<Label> infos = [];
        hud.OpenCard!.Gather(infos, inactive: false);
        infos.RemoveAll(label => label.Node.Name != "Info");
        // Comparing with a list of two also checks that just two products carry an Info label.
        Assert.Equal([true, true], infos.Select(label => label.Text.Contains(told, StringComparison.Ordinal)));
    }
}
