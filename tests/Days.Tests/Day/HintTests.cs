/*
 * Checks which hints a shop gives, when they go away and how often they return. Many tests go
 * through Told, which starts a shop on day 5, lets the test prepare it, opens the day and collects
 * the hint texts that appear. The others hold the shop themselves, because they must act while a
 * hint is up or count its returns. The "seen" marks in the save silence hints told once, so that
 * the hint under test isn't crowded out. Expected texts are compared in the shop's own language,
 * often by their beginning or by one word in them.
 */
namespace Pennyway.Tests.InDay;

/// <summary>What the shop tells a player who looks around on an open day.</summary>
public class HintTests
{
    const string Known = "\"cellar_in\",\"rise_done\"";
    /// <summary>
    /// Tests about products, shelves and tills start from this list; the licenses test uses the
    /// difference between the two.
    /// </summary>
    const string AllTold = Known + ",\"floorarrows\",\"licenses\",\"notebook\",\"barhint\"";

    // The texts that come up within so many seconds of an open day.
    static List<string> Told(string fields, float seconds, Action<ShopDirector>? prepare = null)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, fields));
        shop.Play();
        // Preparation comes after Play, when the director can be used, and before the opening, so
        // the hints of the open day already find the finished set-up.
        prepare?.Invoke(shop.Director);
        shop.Director.Day.Open();
        List<string> told = [];
        for (float at = 0; at < seconds; at += 0.5f)
        {
            shop.Wait(0.5f);
            // A text is kept once, in the order of first appearance. Looks are half a second
            // apart, so a hint that came and went between two of them would be missed.
            if (shop.Director.Hud.HintShowing && shop.Director.Hud.Root.Child("Hint")?.Find<Label>()?.Text is { } text
                && !told.Contains(text))
                told.Add(text);
        }
        return told;
    }

    [Fact]
    public void The_licenses_are_pointed_out_once_in_a_shops_life()
    {
        const string licenses = "Yeni ürünler: Toptancı’da <b>Ruhsatlar</b>’a bak";
        // The same day is run twice; the "licenses" mark is among those that differ, and with them
        // the hint must stay away.
        Assert.Contains(licenses, Told($",\"seen\":[{Known}]", 20));
        Assert.DoesNotContain(licenses, Told($",\"seen\":[{AllTold}]", 20));
    }

    [Fact]
    public void Whoever_has_used_the_arrows_is_not_told_of_them()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, ""","level":13,"floors":2"""));
        shop.Play();
        // Checked before the tap, so the mark found later can only have come from using the arrow.
        Assert.False(shop.Director.State.Seen(Hints.FloorsTold));
        shop.Tap("FloorUp");
        shop.Until(() => shop.Director.ViewFloor == 1, 5, "the next storey");
        Assert.True(shop.Director.State.Seen(Hints.FloorsTold));
    }

    [Fact]
    public void A_hint_about_a_place_stays_on_its_storey()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        shop.Director.Hints.Tell("here", 0, "Bak", static () => new(Screen.Width * 0.5f, Screen.Height * 0.5f), button: false);
        Assert.True(shop.Director.Hud.HintShowing);
        // The jump is instant, so a tenth of a second is enough to see the hint gone and no ride
        // has to be waited out.
        shop.Director.Camera.GoToFloor(1, instant: true);
        shop.Wait(0.1f);
        Assert.False(shop.Director.Hud.HintShowing);
    }

    [Fact]
    public void A_button_nods_only_while_a_hint_speaks_of_it()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        var (hud, button) = (shop.Director.Hud, shop.Director.Hud.ShownControl("Edit")!);
        shop.Director.Hints.TellAt("here", 0, "Bak", "Edit");
        Assert.True(Nods());
        hud.ShowHint("Bir de buraya", static () => new(Screen.Width * 0.5f, Screen.Height * 0.5f), 8, 0);
        shop.Wait(0.5f);                                                  // what has begun ends
        Assert.False(Nods());
        // The second hint is still up, so the button came to rest because that hint doesn't speak
        // of it, not because hints had ended.
        Assert.True(hud.HintShowing);

        // True as soon as the button's scale leaves one, within three seconds in steps of a
        // thirtieth; false therefore means it kept still all that time.
        bool Nods() => shop.Host.Until(() => button.Scale != Vector3.One, 3, 1 / 30f);
    }

    [Fact]
    public void Who_waits_at_an_idle_till_hears_what_the_shelves_lack()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, $",\"seen\":[{AllTold}]"));
        shop.Play();
        var (director, kind) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!);
        // One section is assigned a product but gets no stock, which makes a shelf that is set up
        // and empty.
        director.Grid.Place(kind, director.Grid.FirstFree(kind, 0))!.Sections[0].Assign(director.Catalog.Products.First(kind.Keeps));
        director.Day.Open();
        director.TillView.Enter();
        shop.Wait(4);
        Assert.False(director.Hud.HintShowing);                           // somebody may be on the way
        // Up to ten more seconds; the loop ends early when a hint shows, and the text is then
        // checked for being the right one.
        for (var i = 0; i < 20 && !director.Hud.HintShowing; i++) shop.Wait(0.5f);
        Assert.Equal("Raflar boş: gelen eli boş döner", director.Hud.Root.Child("Hint")?.Find<Label>()?.Text);
        // Leaving the till takes the hint away, as it was meant for whoever waits there.
        director.Modes.Set(ShopMode.Roam);
        shop.Wait(0.5f);
        Assert.False(director.Hud.HintShowing);
    }

    [Fact]
    public void Whoever_steps_back_from_a_till_is_not_sent_there_at_once()
    {
        using var shop = new TillShop();
        for (var i = 0; i < 5; i++) shop.Send(1);
        // More than three of the five customers must have arrived at the till, so there is good
        // reason for a call when the player leaves.
        shop.Until(() => shop.Director.Tills.WaitingForPlayer(arrived: true) > 3, "a line", 120);
        shop.Director.Modes.Set(ShopMode.Roam);
        // Ten looks a second apart must find no hint; after that one has to come within twenty
        // seconds, so the call is delayed and not lost.
        for (var second = 0; second < 10; second++)
        {
            shop.Wait(1);
            Assert.False(shop.Director.Hud.HintShowing);
        }
        shop.Until(() => shop.Director.Hud.HintShowing, "the call", 20);
    }

    [Fact]
    public void A_new_product_asks_for_its_shelf()
    {
        // No shelf is placed by this test, so the text about the new product must also ask to set
        // one up ("kur").
        Assert.Contains(Told($",\"seen\":[{AllTold}]", 14),
            text => text.StartsWith("Yeni ürün <b>", StringComparison.Ordinal) && text.Contains("kur", StringComparison.Ordinal));
    }

    [Fact]
    public void A_product_that_only_a_later_machine_holds_asks_for_no_shelf_yet()
    {
        var told = Told($",\"seen\":[{AllTold}],\"licenses\":[\"vend_japanese\"]", 14, static shop =>
        {
            // Recording the other products in the album leaves "vend_choco_sticks" as the one that
            // can still be new.
            foreach (var other in shop.Catalog.Products) if (other.Id != "vend_choco_sticks") shop.Album.Record(other, 1);
        });
        Assert.DoesNotContain(told, static text => text.StartsWith("Yeni ürün", StringComparison.Ordinal));
    }

    [Fact]
    public void A_new_product_whose_shelves_are_full_asks_for_another()
    {
        var told = Told($",\"seen\":[{AllTold}]", 14, static shop =>
        {
            var kind = shop.Catalog.Unit("wall_shelf")!;
            var shelf = shop.Grid.Place(kind, shop.Grid.FirstFree(kind, 0))!;
            var sold = shop.Catalog.Products.Where(kind.Keeps).Take(shelf.Sections.Count).ToArray();
            // Pairs each section with a product of its own and fills it with 99, so the shelf has
            // no free place.
            foreach (var (place, good) in shelf.Sections.Zip(sold)) place.Restore(good, 99);
            // Products this shelf can't keep are recorded, or one of them could be announced as
            // new and ask for a different unit.
            foreach (var other in shop.Catalog.Products) if (!kind.Keeps(other)) shop.Album.Record(other, 1);
        });
        Assert.Contains(told, static text => text.EndsWith("yer kalmadı, bir ahşap raf daha kur", StringComparison.Ordinal));
        Assert.DoesNotContain(told, static text => text.Contains("önce", StringComparison.Ordinal));
    }

    [Fact]
    public void On_the_first_day_a_full_level_says_that_it_waits_for_the_evening()
    {
        const string full = "Ustalık doldu: bugün dükkân kapanınca artar";
        using var shop = new LiveShop(LiveShop.SaveOf(1, ",\"tutorial\":-1"));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        shop.Wait(1);
        // One point short of the need for level 1 must not yet give the text; the single point
        // added next must.
        director.Progress.Add(ShopProgress.Need(1) - 1);
        Assert.NotEqual(full, director.Levels.About);
        director.Progress.Add(1);
        Assert.Equal(full, director.Levels.About);
        shop.Until(() => shop.Toast == full, 30, "the word about it");
    }

    [Fact]
    public void The_new_product_that_is_told_of_is_what_a_filled_basket_brings_first()
    {
        // Filled inside the preparation and read after Told returns, which is why that lambda
        // can't be static.
        var first = "";
        var told = Told($",\"seen\":[{AllTold}]", 14, shop =>
        {
            var kind = shop.Catalog.Unit("wall_shelf")!;
            shop.Grid.Place(kind, shop.Grid.FirstFree(kind, 0));
            // The basket is filled just to learn which product it puts first. It is then emptied
            // and the sheet closed, so the day starts with nothing ordered and no window in the
            // way.
            shop.Ordering.Sheet.ShowFirst([.. shop.Catalog.Products.Where(shop.Ordering.Orderable)]);
            first = shop.Ordering.Cart.Lines.First().Key.DisplayName;
            shop.Ordering.Cart.Clear();
            shop.Hud.CloseModal(quiet: true);
        });
        Assert.Contains(told, text => text.StartsWith($"Yeni ürün <b>{first}</b>: toptancıdan", StringComparison.Ordinal));
    }

    [Fact]
    public void Nobody_is_told_to_buy_another_shelf_while_goods_wait_for_the_free_places_of_this_one()
    {
        var told = Told($",\"seen\":[{AllTold}]", 60, static shop =>
        {
            var kind = shop.Catalog.Unit("wall_shelf")!;
            var shelf = shop.Grid.Place(kind, shop.Grid.FirstFree(kind, 0))!;
            foreach (var other in shop.Catalog.Products) if (!kind.Keeps(other)) shop.Album.Record(other, 1);
            var open = shop.Catalog.Products.Where(product => kind.Keeps(product) && shop.ProductOpen(product));
            // One order for each section, each for a different product: the shelf looks empty, but
            // its places are spoken for.
            foreach (var waiting in open.Take(shelf.Sections.Count)) shop.Orders.Add(waiting, 1, 100);
        });
        // Sixty seconds rather than fourteen, since the test must show that the advice stays away.
        Assert.DoesNotContain(told, static text => text.Contains("kur", StringComparison.Ordinal));
    }

    [Fact]
    public void No_place_is_left_for_a_new_product_while_others_wait_for_the_last_ones()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5));
        shop.Play();
        var (director, kind) = (shop.Director, shop.Director.Catalog.Unit("wall_shelf")!);
        if (!director.Grid.Units.Any()) director.Grid.Place(kind, director.Grid.FirstFree(kind, 0));
        var fits = director.Catalog.Products.Where(kind.Keeps).ToArray();
        // Counts the empty sections that would take the first product. The count must be at least
        // one, and there must be more fitting products than places, because the product at that
        // index is used below.
        int places = director.Grid.Units.Sum(unit => unit.Sections.Count(section => section.Product == null && section.Accepts(fits[0])));
        // Puts one less than that number of other products in stock: with four places, products 1
        // to 3 wait and one place is left.
        foreach (var waiting in fits[1..places]) director.State.Add(waiting, 1);
        shop.Wait(1);
        Assert.True(director.ShelfPlaces.HasPlaceFor(fits[0]));
        // Looks for a sign that suits some of these products but not the first; without such a
        // sign the test can't run.
        var sign = ShelfSigns.ForFloor(0).Find(other => fits.Any(good => ShelfSigns.Holds(other, good)) && !ShelfSigns.Holds(other, fits[0]))!;
        foreach (var shelf in director.Grid.Shelves) shelf.Sign.SetCategory(sign.Key, pop: false);
        Assert.False(director.ShelfPlaces.HasPlaceFor(fits[0]));          // those shelves are for other goods
        // The signs are taken off again, so the last check fails a place for want of room and not
        // for its category.
        foreach (var shelf in director.Grid.Shelves) shelf.Sign.SetCategory(null, pop: false);
        // The next product takes the last place while still on order.
        director.Orders.Add(fits[places], 1, 100);                        // on its way counts, too
        shop.Wait(1);
        Assert.False(director.ShelfPlaces.HasPlaceFor(fits[0]));
    }

    [Fact]
    public void The_same_is_said_about_a_new_product_no_more_than_twice_a_day()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, $",\"seen\":[{AllTold}]"));
        shop.Play();
        shop.Director.Day.Open();
        var (times, before) = (new Dictionary<string, int>(), "");
        // Four hundred looks make 200 seconds of one open day.
        for (var i = 0; i < 400; i++)
        {
            shop.Wait(0.5f);
            var now = shop.Director.Hud.HintShowing ? shop.Director.Hud.Root.Child("Hint")?.Find<Label>()?.Text ?? "" : "";
            // Counts when the text changes, so a hint that stays up counts once and one that
            // returns after a gap counts again.
            if (now != before && now.StartsWith("Yeni ürün", StringComparison.Ordinal)) times[now] = times.GetValueOrDefault(now) + 1;
            before = now;
        }
        // Max throws on an empty dictionary, so the test also fails if no new product was
        // mentioned at all.
        Assert.InRange(times.Values.Max(), 1, 2);
    }
}
