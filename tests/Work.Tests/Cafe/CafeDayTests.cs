/*
 * Plays the café in the whole running shop: oven, counter, guests, tables and the staff who look
 * after them. Each test opens a shop from a save, sets up what it needs through the director, and
 * lets time run with Wait or Until, where a condition that doesn't come true within its seconds
 * fails the test. Conditions run again and again while time passes, so several tests also measure
 * or clear tables inside them. Money and events are read back from the counters in Kept. Taps need
 * the camera on the right floor first.
 */
namespace Pennyway.Tests.InCafe;

/// <summary>The café's counter and oven in the running shop.</summary>
public class CafeDayTests
{
    /// <summary>
    /// A piece of JSON that begins with a comma, as it is put in behind other fields of the save.
    /// </summary>
    const string Grown = ""","level":26,"floors":4,"licenses":["cafe","cafe2","cafe3","cafe4"]""" + LiveShop.KnownTo;
    const string WithBarista = Grown + ""","staff":[{"role":4,"name":"Ada","speed":5,"care":3,"smile":3,"wage":4000}]""";

    /// <summary>
    /// The caller owns the shop and must dispose it. Play comes first, before a test reaches for
    /// the director.
    /// </summary>
    static LiveShop Open(string save, int seed = 1)
    {
        var shop = new LiveShop(save, seed);
        shop.Play();
        return shop;
    }

    [Fact]
    public void A_tray_is_paid_baked_and_stored_and_a_power_cut_takes_nothing()
    {
        string disk;
        // The first shop is closed at the end of this block, before a second one opens from what
        // it left on disk.
        using (var shop = Open(LiveShop.SaveOf(6, Grown)))
        {
            var (bakery, pastry) = (shop.Director.Bakery, shop.Director.Catalog.Product("croissant")!);
            shop.Director.Day.Open();
            shop.Wait(1);
            var (coins, cost) = (shop.Director.Purse.Coins, bakery.CostOf(pastry));
            bakery.TapOven();
            shop.Tap("Tray_croissant");
            Assert.Equal(coins, shop.Director.Purse.Coins);               // only its button pays
            shop.Tap("Bake_croissant");
            Assert.Equal((pastry, coins - cost), (bakery.Oven!.Baking, shop.Director.Purse.Coins));
            // Ingredients are booked as such and not as an investment too, or the money would show
            // up twice.
            Assert.Equal((cost, 0), (shop.Director.Kept.Count(ShopDaySave.Ingredients), shop.Director.Kept.Count(ShopDaySave.Invested)));
            Assert.False(bakery.TakeOut(), "still baking");
            shop.Wait(15);
            // Saved in the middle of baking, so that the next shop has to take up a tray that is
            // half done.
            shop.Director.State.MarkDirty();
            shop.Director.State.Flush();
            disk = shop.OnDisk;
        }
        using var again = Open(disk);
        var oven = again.Director.Bakery.Oven!;
        // The time left comes back with the save: the tray is neither ready at once nor lost.
        Assert.InRange(oven.SecondsLeft, 15, 26);
        again.Until(() => oven.Ready, 30, "a ready tray");
        // The oven's sign has to be in view, since the tap goes to its point on the screen.
        again.Director.Camera.GoToFloor(Cafe.Floor, instant: true);
        again.Wait(1);
        again.Director.Features.Tap(again.Director.ScreenPoint(oven.Sign!.Value)!.Value);
        // One tray, all of it in the storeroom.
        Assert.Equal(12, again.Director.State.GoodsOf(again.Director.Catalog.Product("croissant")));
        Assert.Null(oven.Baking);
        Assert.Equal("", again.Director.State.Data.ovenProduct);
    }

    [Theory]
    [InlineData(Grown, true), InlineData(WithBarista, false)]
    public void Who_has_no_barista_is_told_of_the_oven(string save, bool told)
    {
        using var shop = Open(LiveShop.SaveOf(6, save));
        shop.Director.Day.Open();
        shop.Director.Camera.GoToFloor(Cafe.Floor, instant: true);
        // Where no hint comes, the tenth second of the day ends the wait, inside the limit of 12.
        // So the case with a barista gets to its check instead of timing out.
        shop.Until(() => shop.Director.Cafe.Hint() || shop.Director.Day.Seconds > 10, 12, "a moment to teach something");
        Assert.Equal(told, shop.Director.State.Seen("oven"));
    }

    /// <summary>
    /// No slide, a little one way and a little the other must all end at the same height.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(0.03f), InlineData(-0.1f)]
    public void The_tables_are_seen_whole_also_after_a_finger_has_slid_a_little_up_or_down(float slid)
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var camera = shop.Director.Camera;
        camera.GoToFloor(0, instant: true);
        // The view is brought to a known height before the slide, so that only the slide differs
        // between the cases.
        camera.Lower(instant: true);
        camera.Zoom(slid, eased: false);
        camera.GoToFloor(Cafe.Floor, instant: true);
        Assert.Equal(0.8f, camera.Rise, 0.001f);
        camera.GoToFloor(0, instant: true);
        // Back on the ground floor nothing of the café's height, nor of the slide, may remain.
        Assert.Equal(0, camera.Rise);
    }

    [Fact]
    public void The_first_tray_is_explained_though_the_storeroom_is_full()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, pastry) = (shop.Director, shop.Director.Catalog.Product("croissant")!);
        // Adds box after box until the storeroom is full, which relies on each box raising Used.
        while (director.Storeroom.Used < director.Storeroom.Capacity)
            director.State.Pile.Add(new() { product = pastry.Id, units = pastry.BoxSize });
        // Other news would stand in the way of the two lines that are waited for.
        shop.Until(() => shop.Toast == null, 60, "the end of other news");
        director.Bakery.BakeByHand(pastry);
        // The lines are awaited in this order: first that the storeroom is full, then that the
        // tray is in the oven.
        foreach (var line in new[] { "Depo dolu", "Fırında" })
            shop.Until(() => shop.Toast?.StartsWith(line, StringComparison.Ordinal) == true, 6, line);
    }

    [Fact]
    public void A_guest_orders_a_drink_and_its_money_is_told_once()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, bar) = (shop.Director, shop.Director.Cafe.Bar!);
        director.Day.Open();
        shop.Until(() => bar.Waiting != null, 300, "a guest at the counter");
        // Drink and guest are noted before brewing, because the guest leaves the front of the line
        // once served.
        var (guest, drink) = (bar.Waiting!, bar.Waiting!.Drink!);
        // Compared again after the sale, so that the money for the drink is not told as a gift as
        // well.
        var gifts = director.Kept.Count(ShopDaySave.Gifts);
        Assert.True(bar.Brew(2.4f));
        // While one drink is being made a second call is turned down and changes nothing.
        Assert.False(bar.Brew(2.4f), "one at a time");
        shop.Until(() => guest.Order.Served, 5, "the drink");
        // At least the price of the drink; the upper end leaves room for something on top.
        Assert.InRange(director.Cafe.Takings, director.Prices.Price(drink), 2 * director.Prices.Price(drink));
        Assert.Equal((gifts, 1), (director.Kept.Count(ShopDaySave.Gifts), director.Book.Today!.Sold.GetValueOrDefault(drink)));
        Assert.Equal(1, director.Quests.Book!.rates.Find(rate => rate.key == Deeds.MakeDrink)?.today);
        Assert.False(bar.IsFirst(guest));
    }

    [Fact]
    public void What_a_guest_ordered_is_tapped_before_the_mark_behind_it()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, bar) = (shop.Director, shop.Director.Cafe.Bar!);
        director.Camera.GoToFloor(Cafe.Floor, instant: true);
        director.Day.Open();
        shop.Until(() => bar.Order != null, 300, "an order");
        // An open window would take the tap that is meant for the order.
        director.Hud.CloseModal(quiet: true);
        director.Camera.Roam(bar.Order!.Value.X, instant: true);
        shop.Wait(0.5f);
        // Both lie under the same point of the screen. Had the mark behind won, nothing would be
        // brewing and a window might be open.
        Assert.True(director.Features.Tap(director.ScreenPoint(bar.Order!.Value)!.Value));
        Assert.True(bar.Brewing);
        Assert.False(director.Hud.ModalOpen);
    }

    [Fact]
    public void A_counter_without_a_barista_doesnt_hold_up_the_shop()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, bar, longest) = (shop.Director, shop.Director.Cafe.Bar!, 0);
        director.Day.Open();
        // The longest line is kept up to date inside the condition. It must also be above 0, so a
        // day on which nobody queues fails here and doesn't pass unnoticed.
        shop.Until(() => (longest = Math.Max(longest, bar.LineLength)) > 0 && director.Day.Fraction > 0.95f, 400, "the evening");
        // With nobody serving the line does fill up, but it stops at 4 and doesn't grow all day.
        Assert.InRange(longest, 3, 4);
        // The day must still come to its end with the counter unserved.
        shop.CloseDay();
    }

    [Fact]
    public void The_barista_serves_guests_bakes_and_fills_the_pastry_shelf()
    {
        using var shop = Open(LiveShop.SaveOf(6, WithBarista));
        var (director, bar) = (shop.Director, shop.Director.Cafe.Bar!);
        bar.Node.Position = default;                                      // down here, as long as there is no lift
        var kind = director.Catalog.Unit("pastry_shelf")!;
        var shelf = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!;
        var croissant = director.Catalog.Product("croissant")!;
        // Assign names the product without putting any there, so the empty section gives the
        // barista a reason to bake.
        shelf.Sections[0].Assign(croissant);
        director.Day.Open();
        shop.Until(() => director.Kept.Count(ShopDaySave.Ingredients) > 0, 30, "a tray in the oven");
        // Both counters must agree: all that went into the oven was spent by the barista.
        Assert.Equal(director.Kept.Count(ShopDaySave.Ingredients), director.Kept.Count("staff_barista_spent"));
        shop.Until(() => director.State.Pile.Count > 0, 90, "a tray in the storeroom");
        shop.Until(() => director.Cafe.Takings > 0, 200, "a drink served");
    }

    [Fact]
    public void A_new_pastry_is_baked_only_for_a_place_where_somebody_would_put_it()
    {
        using var shop = Open(LiveShop.SaveOf(6, WithBarista));
        var (director, kind) = (shop.Director, shop.Director.Catalog.Unit("pastry_shelf")!);
        var shelf = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!;
        // The shelf is free, but its sign gives it to another category, so nobody would put a
        // pastry there.
        shelf.Sign.SetCategory("Oyuncak", pop: false);
        shop.Wait(2);
        Assert.Null(director.Bakery.Next(out var rest));
        Assert.Equal(OvenRest.NoShelf, rest);
        shelf.Sign.SetCategory("", pop: false);
        // Time passes after the sign has changed, so that the oven's plan can catch up before it
        // is asked.
        shop.Wait(2);
        Assert.NotNull(director.Bakery.Next(out _));
    }

    [Fact]
    public void The_menu_on_the_wall_follows_the_prices()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, latte) = (shop.Director, shop.Director.Catalog.Product("latte")!);
        // The price is changed while the menu already hangs there, so a text written once at the
        // start would be found out.
        director.Prices.Set(latte, PriceBook.MaxPercent);
        var lines = director.Cafe.Bar!.Node.Child("Menu")!.Children.Select(line => line.Get<WorldText>()!.Text).ToList();
        Assert.Contains(Money.Format(director.Prices.Price(latte)), lines);
        foreach (var drink in director.Catalog.Products.Where(static product => product.Brewed))        // nothing that nobody can order
            Assert.Equal(director.Progress.IsUnlocked(drink), lines.Contains(drink.DisplayName));
    }

    [Fact]
    public void What_the_shop_asks_decides_who_buys_but_not_what_flour_costs()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, pastry) = (shop.Director, shop.Director.Catalog.Products.First(static product => product.Baked));
        var cost = director.Bakery.CostOf(pastry);
        // Somebody would order at the usual prices; without this the null at the end would prove
        // nothing.
        Assert.NotNull(director.Cafe.AnyDrink());
        // Raises all drinks and the one pastry as far as prices go, which puts guests off but must
        // leave the cost of baking as it was.
        foreach (var product in director.Catalog.Products)
            if (product.Brewed || product == pastry) director.Prices.Set(product, PriceBook.MaxPercent);
        Assert.Equal(cost, director.Bakery.CostOf(pastry));
        Assert.Null(director.Cafe.AnyDrink());
    }

    [Fact]
    public void Guests_sit_down_eat_pay_a_tip_and_leave_a_table_to_clear()
    {
        using var shop = Open(LiveShop.SaveOf(6, WithBarista));
        var director = shop.Director;
        // The bar is moved to the origin, to be within reach of guests and barista without a lift.
        director.Cafe.Bar!.Node.Position = default;
        var kind = UnitKind.SeatingOf("cafe_table4")!;
        var table = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!.Table!;
        Assert.Equal((4, 4), (table.Places.Count, table.Count(SeatState.Free)));
        director.Day.Open();
        shop.Until(() => table.Count(SeatState.Taken) > 0, 200, "a guest on the way to the table");
        var place = table.Places.First(place => place.Guest != null);
        var guest = place.Guest!;
        // The bill is settled before the guest sits down, and nothing is left in the basket.
        Assert.Equal((true, 0), (guest.Paid, guest.BasketCount));
        var (fastest, at) = (0f, guest.Node.Position);
        // Measures the speed on the way as well: the distance since the last look divided by the
        // frame's time. In a frame of 1/30 s a step of 0.05 gives 1.5 and passes, while a jump of
        // 0.1 gives 3 and fails.
        shop.Until(() =>
        {
            fastest = MathF.Max(fastest, (guest.Node.Position - at).Length() / Time.Delta);
            at = guest.Node.Position;
            return place.Keeps(guest) && guest.Node.Get<SeatPose>() != null;
        }, 30, "a seated guest");
        Assert.InRange(fastest, 0.5f, 1.7f);                              // nobody slides onto a seat
        var ground = table.Unit.Node.Position;
        // The player fills the shelf behind it now and then, and it sinks for that long.
        for (var i = 0; i < 4; i++)
        {
            // Down by 1.8 on even rounds and back up on odd ones, so after the fourth the table
            // stands where it was.
            table.Unit.Node.Position = ground - new Vector3(0, i % 2 == 0 ? 1.8f : 0, 0);
            shop.Wait(2);
        }
        // The dishes must have gone down and up with the table: none may hang in the air or stay
        // below the top.
        Assert.All(table.Unit.Node.Child("Setting")!.Children, dish => Assert.InRange(dish.Position.Y - table.TopMiddle.Y, -0.05f, 0.5f));
        Assert.True(place.Keeps(guest), "gone before the plate is empty");
        Assert.True(director.Editing.Build.Seated(table.Unit));           // the player would like to take it away
        // Somebody stands just where the guest would get up to, so the guest has to stay seated
        // even with an empty plate.
        var inTheWay = new Node("In the way") { Position = place.Approach }.Add(new Walker());
        shop.Wait(30);
        Assert.True(place.Keeps(guest), "got up into somebody");
        inTheWay.Node.Destroy();
        // Only now that the way is clear may the guest leave, and the dishes stay behind.
        shop.Until(() => place.State == SeatState.Dirty, 30, "a dirty place");
        Assert.InRange(guest.Stars, 3, 5);
        Assert.InRange(director.Kept.Count(ShopDaySave.CafeTips), 25, 500);
        shop.Wait(1);
        // The sitting pose must be gone a second later, or the guest would walk home in it.
        Assert.Null(guest.Node.Get<SeatPose>());
        director.Tables.Clear(table, null);
        Assert.Equal((SeatState.Free, 1), (place.State, director.Kept.Count(ShopDaySave.TablesCleared)));
    }

    [Fact]
    public void The_second_tap_of_a_double_tap_leaves_the_view_at_oven_and_table()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, croissant) = (shop.Director, shop.Director.Catalog.Product("croissant")!);
        director.Day.Open();
        director.Camera.GoToFloor(Cafe.Floor, instant: true);
        shop.Wait(1);
        var kind = UnitKind.SeatingOf("cafe_bistro")!;
        var table = director.Grid.Place(kind, director.Grid.FirstFree(kind, Cafe.Floor))!.Table!;
        // Serving and leaving by hand makes a dirty place without waiting for a guest.
        table.Places[0].Serve(croissant.Spawn(table.Node)!, croissant);
        table.Places[0].Leave(messy: true);
        // The view stands 1.5 beside the table, so that a double tap which moved it to the table
        // would show in X.
        director.Camera.Roam(table.TopMiddle.X + 1.5f, instant: true);
        shop.Wait(1);
        var stood = director.Camera.X;
        Twice(director.ScreenPoint(table.Sign)!.Value);
        Assert.False(table.Dirty);
        Assert.Equal((ShopMode.Roam, stood), (director.Mode, director.Camera.X));

        director.Bakery.TapOven();
        shop.Wait(1);
        // The button's rectangle is taken before the first tap, since that tap may close the card
        // and the second must still land on the same spot.
        var bake = CardKit.ScreenRect((RectNode)World.Find("Bake_croissant")!);
        Twice(bake.Center);
        Assert.NotNull(director.Bakery.Oven!.Baking);
        Assert.Equal((ShopMode.Roam, stood), (director.Mode, director.Camera.X));

        // The second tap comes 0.1 s later and 5 pixels beside the first, as a finger would do it.
        // The second at the end gives the camera time to move, if it is going to.
        void Twice(Vector2 at)
        {
            shop.Host.Tap(at.X, at.Y);
            shop.Wait(0.1f);
            shop.Host.Tap(at.X + 5, at.Y);
            shop.Wait(1);
        }
    }

    [Fact]
    public void At_a_table_one_pays_what_the_shelf_asked()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, croissant) = (shop.Director, shop.Director.Catalog.Product("croissant")!);
        foreach (var kind in new[] { director.Catalog.Unit("pastry_shelf")!, UnitKind.SeatingOf("cafe_table4")! })
            director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor));
        var shelf = director.Grid.Shelves.SelectMany(unit => unit.Sections).First(section => section.Fits(croissant));
        // One box on the shelf, so that there is something to take.
        shelf.Restore(croissant, croissant.BoxSize);
        var (asked, cents, count) = (director.Prices.Price(croissant), 0, 0);
        // A guest may be billed for several pieces, so sum and count are both added up.
        director.Tables.Sold += (sum, pieces) => (cents, count) = (cents + sum, count + pieces);
        director.Day.Open();
        // Nobody else comes, so the regular sent in below is the one who buys.
        director.People.HoldSpawns(3600);
        director.People.Arrivals.SpawnRegular(director.Regulars.Find("ayse"), croissant);
        Shopper? guest = null;
        shop.Until(() => (guest = director.People.Shoppers.FirstOrDefault(one => one.Meal.MayStay)) != null, 120, "somebody with one in the basket");
        // The price goes up once the croissant is in the basket, which tells the price that was
        // asked apart from the price of now.
        director.Prices.Set(croissant, PriceBook.MaxPercent);
        Assert.NotEqual(asked, director.Prices.Price(croissant));
        shop.Until(() => director.Tables.PlaceFor(guest!) != null, 5, "a place at the table");      // not everybody stays
        // The count must be above 0, because 0 pieces for 0 cents would fit as well.
        Assert.Equal((true, count * asked), (count > 0, cents));
    }

    [Fact]
    public void Whoever_has_eaten_makes_room_for_the_next()
    {
        using var shop = Open(LiveShop.SaveOf(6, WithBarista));
        var director = shop.Director;
        director.Cafe.Bar!.Node.Position = default;
        var kind = UnitKind.SeatingOf("cafe_bistro")!;
        var table = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!.Table!;
        director.Day.Open();
        var stayed = new Dictionary<Shopper, float>();
        shop.Until(() =>
        {
            // Adds up the time of each guest who sits; the way to the seat doesn't count.
            foreach (var place in table.Places)
                if (place.Guest is { } guest && place.Keeps(guest)) stayed[guest] = stayed.GetValueOrDefault(guest) + Time.Delta;
            // Dirty places are cleared at once, so that only a guest who stays too long can keep
            // the next one from sitting down.
            if (table.Count(SeatState.Dirty) > 0) director.Tables.Clear(table, null);
            return director.Day.Closed;
        }, 600, "the evening");
        // More than 3 guests have sat at the one table, and none of them for a minute or longer in
        // all.
        Assert.True(stayed.Count > 3 && stayed.Values.Max() < 60, $"{stayed.Count} guests in a day, one for {stayed.Values.Max()} s");
    }

    // Their cups would meet over the table, or their heads.
    [Theory]
    [InlineData("cafe_bistro")]
    [InlineData("cafe_sofa")]
    public void Neighbours_at_a_table_reach_out_one_after_the_other(string id)
    {
        const float enough = 20;                                          // seconds in which somebody does while a neighbour looks on
        using var shop = Open(LiveShop.SaveOf(6, WithBarista), seed: 2);
        var director = shop.Director;
        director.Cafe.Bar!.Node.Position = default;
        var kind = UnitKind.SeatingOf(id)!;
        var table = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!.Table!;
        director.Day.Open();
        var (alone, together) = (0f, 0f);
        shop.Until(() =>
        {
            if (table.Count(SeatState.Dirty) > 0) director.Tables.Clear(table, null);
            // The seats of all guests who are reaching out at this moment.
            Vector3[] reach = [.. table.Places.Where(static place => place.Guest is { Meal.Reaches: true }).Select(static place => place.Seat)];
            // Two different seats less than 1 apart count as neighbours. Time when one reaches and
            // others sit by counts as alone; with a single guest at the table neither clock runs.
            if (reach.Any(one => reach.Any(other => one != other && Crowd.Apart(one, other) < 1))) together += Time.Delta;
            else if (reach.Length > 0 && table.Sitting > 1) alone += Time.Delta;
            // Ends after 20 seconds of reaching in company. If there is too little of it the wait
            // fails, so the 0 below can't come from an empty table.
            return alone + together > enough;
        }, 900, "company at a table");
        Assert.Equal(0, together);
    }

    [Fact]
    public void The_barista_leaves_the_oven_alone_while_the_player_chooses()
    {
        using var shop = Open(LiveShop.SaveOf(6, WithBarista));
        var (director, croissant) = (shop.Director, shop.Director.Catalog.Product("croissant")!);
        director.Cafe.Bar!.Node.Position = default;
        var kind = director.Catalog.Unit("pastry_shelf")!;
        var shelf = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!;
        // A muffin is missing on the shelf, so the barista would have something to bake.
        shelf.Sections[0].Assign(director.Catalog.Product("muffin"));
        director.Day.Open();
        director.Bakery.TapOven();
        // Long enough for a barista to start a tray if nothing held her back.
        shop.Wait(30);
        Assert.Null(director.Bakery.Oven!.Baking);
        shop.Tap("Bake_croissant");
        // The player's croissant goes in, not the muffin that the shelf asks for.
        Assert.Equal(croissant, director.Bakery.Oven.Baking);
    }

    [Fact]
    public void A_janitor_clears_tables_and_gets_away_from_them_for_a_break()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown + ""","staff":[{"role":6,"name":"Ada","speed":5,"care":3,"smile":3,"wage":2000}]"""));
        var director = shop.Director;
        var croissant = director.Catalog.Product("croissant")!;
        director.Hud.CloseModal();
        director.Camera.GoToFloor(Cafe.Floor, instant: true);
        shop.Wait(1);
        List<SeatPlace> places = [];
        foreach (var name in new[] { "cafe_bistro", "cafe_table4" })
        {
            var kind = UnitKind.SeatingOf(name)!;
            // One place of each table, so that two tables have to be visited.
            places.Add(director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!.Table!.Places[0]);
        }
        places.ForEach(Soil);
        director.Day.Open();
        var janitor = director.Hiring.Crew!.Workers[0];
        // The first round goes from two dirty places to one, the second from one to none.
        foreach (var left in new[] { 1, 0 })
        {
            shop.Until(() => janitor.Doing == Worker.Activity.AtTable, 200, "a janitor at a table");
            // The break is called in the middle of clearing. The janitor must get away from the
            // table, and the place must still be dirty then.
            director.Hiring.SetStaffPaused(janitor.Data, true);
            shop.Until(() => janitor.Inside, 90, "the break");
            Assert.Equal(left + 1, places.Count(place => place.State == SeatState.Dirty));
            director.Hiring.SetStaffPaused(janitor.Data, false);
            shop.Until(() => places.Count(place => place.State == SeatState.Dirty) == left, 200, "a cleared table");
        }
        Assert.Equal(2, director.Kept.Count(ShopDaySave.TablesCleared));

        // Dirty again, this time without a break, to watch the way from one table to the other.
        places.ForEach(Soil);
        shop.Until(() => janitor.Doing == Worker.Activity.AtTable, 200, "a janitor at a table again");
        shop.Until(() =>
        {
            // Checked at each look and not only at the end: between the two tables the janitor may
            // not turn to anything else.
            Assert.True(janitor.Doing is Worker.Activity.ToTable or Worker.Activity.AtTable, $"{janitor.Doing} between two tables");
            return places.TrueForAll(place => place.State != SeatState.Dirty);
        }, 200, "both tables cleared");

        // Leaves dishes on a place without a guest, as a messy eater would.
        void Soil(SeatPlace place)
        {
            place.Serve(croissant.Spawn(place.Table.Node)!, croissant);
            place.Leave(messy: true);
        }
    }

    [Fact]
    public void A_janitor_waits_for_who_gets_up_at_the_table()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown + ""","staff":[{"role":6,"name":"Ada","speed":5,"care":3,"smile":3,"wage":2000}]"""));
        var (director, croissant) = (shop.Director, shop.Director.Catalog.Product("croissant")!);
        director.Hud.CloseModal();
        director.Camera.GoToFloor(Cafe.Floor, instant: true);
        var kind = UnitKind.SeatingOf("cafe_bistro")!;
        var places = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!.Table!.Places;
        var (left, other) = (places[0], places[1]);
        left.Serve(croissant.Spawn(left.Table.Node)!, croissant);
        left.Leave(messy: true);
        // Stands where one gets up from the other place and claims the spot beside it, as a guest
        // about to leave does.
        var guest = new Node("Guest") { Position = other.Enter }.Add(new Walker());
        guest.Claim = other.Approach;
        director.Day.Open();
        var janitor = director.Hiring.Crew!.Workers[0];
        // Still on the way to the table but standing, less than 1.5 from the dirty place: that is
        // waiting.
        shop.Until(() => janitor is { Doing: Worker.Activity.ToTable, GaitSpeed: 0 } && janitor.Flat(left.Approach) < 1.5f,
            200, "a janitor near it");
        // Four seconds later nothing has moved on, so it was no short stop.
        shop.Wait(4);
        Assert.Equal((Worker.Activity.ToTable, SeatState.Dirty), (janitor.Doing, left.State));
        guest.Node.Destroy();
        // Once the other is gone the janitor goes on without being sent again.
        shop.Until(() => left.State == SeatState.Free, 30, "a cleared table");
    }

    [Fact]
    public void Dishes_fetched_from_one_place_after_the_other_bring_one_tip()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var (director, croissant) = (shop.Director, shop.Director.Catalog.Product("croissant")!);
        var kind = UnitKind.SeatingOf("cafe_table4")!;
        var table = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!.Table!;
        foreach (var place in table.Places.Take(2))
        {
            place.Serve(croissant.Spawn(table.Node)!, croissant);
            place.Leave(messy: true);
        }
        // Clear returns how many places it cleared, here only the one it was given. The other is
        // still dirty, so there is no tip yet.
        Assert.Equal(1, director.Tables.Clear(table, null, table.Places[0]));
        Assert.Equal((SeatState.Dirty, 0), (table.Places[1].State, director.Kept.Count(ShopDaySave.CafeTips)));
        Assert.Equal(1, director.Tables.Clear(table, null, table.Places[1]));
        // Two places were cleared but one table is counted, and the tip comes with the last of
        // them.
        Assert.Equal(1, director.Kept.Count(ShopDaySave.TablesCleared));
        Assert.True(director.Kept.Count(ShopDaySave.CafeTips) > 0);
    }

    [Fact]
    public void What_leans_on_the_shelf_lies_flat_before_a_guest()
    {
        using var shop = Open(LiveShop.SaveOf(6, Grown));
        var kind = UnitKind.SeatingOf("cafe_table4")!;
        var table = shop.Director.Grid.Place(kind, shop.Director.Grid.FirstFree(kind, shop.Director.Grid.Floor))!.Table!;
        List<string> tilted = [];
        // Drinks are left out; all else that belongs to the café's floor is served once.
        foreach (var product in shop.Director.Catalog.Products.Where(one => ShopFloors.Of(one) == Cafe.Floor && !one.Brewed))
        {
            var thing = product.Spawn(table.Node)!;
            table.Places[0].Serve(thing, product);
            // The thing is still on its way until the serving time is over, so it is measured just
            // after.
            shop.Wait(SeatPlace.ServeSeconds + 0.1f);
            var drawn = thing.Find<MeshRenderer>()!;
            Vector3[] corners = [.. drawn.Mesh!.Positions.Select(corner => Vector3.Transform(corner, drawn.Node.ToWorld))];
            var (low, high) = (corners.Min(corner => corner.Y), corners.Max(corner => corner.Y));
            // The foot is made of the corners in the lowest tenth of the height.
            var foot = corners.Where(corner => corner.Y < low + 0.1f * (high - low)).ToArray();
            // Compares how deep the foot is with the whole thing. A box lying flat gives 1, one
            // tipped onto an edge gives nearly 0, and below 0.25 it counts as tilted.
            var stands = Reach(foot) / Reach(corners);
            if (stands < 0.25f) tilted.Add($"{product.Id} {stands:0.00}");
            // Gone at once, so that the place holds one thing when the next is measured.
            thing.DestroyNow();
        }
        Assert.Empty(tilted);

        static float Reach(Vector3[] points) => points.Max(point => point.Z) - points.Min(point => point.Z);
    }

    [Fact]
    public void A_sold_table_lets_its_guest_go()
    {
        using var shop = Open(LiveShop.SaveOf(6, WithBarista));
        var director = shop.Director;
        director.Cafe.Bar!.Node.Position = default;
        var kind = UnitKind.SeatingOf("cafe_bistro")!;
        var unit = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!;
        director.Day.Open();
        shop.Until(() => unit.Table!.Places.Any(place => place.Guest?.Node.Get<SeatPose>() != null), 200, "a seated guest");
        // Taken before the sale, as the table can't be asked for its guest afterwards.
        var guest = unit.Table!.Places.First(place => place.Guest != null).Guest!;
        director.Grid.Remove(unit);
        director.Grid.Commit();
        // The guest has to give up the seat and the pose; a pose that is no longer alive counts as
        // gone.
        shop.Until(() => guest.Meal.Seat == null && !(guest.Node.Get<SeatPose>() is { Alive: true }), 10, "standing up");
        shop.Until(() => guest.ExitedShop || !guest.Alive, 120, "the way home");      // the bar stands before the door
        // The guest found the way out without an error that the crowd had to catch.
        Assert.Equal(0, director.People.FaultsCaught);
    }

    [Fact]
    public void A_table_gets_comfier_and_nobody_takes_it_from_under_a_guest()
    {
        // Ten times the money: the two upgrades cost 27500 + 44000 = 71500, more than 50000.
        using var shop = Open(LiveShop.SaveOf(6, Grown).Replace("50000", "500000"));
        var (director, build) = (shop.Director, shop.Director.Editing.Build);
        var kind = UnitKind.SeatingOf("cafe_table4")!;
        director.Camera.GoToFloor(Cafe.Floor, instant: true);
        shop.Wait(1);
        director.Editing.EnterBuild();
        var unit = director.Grid.Place(kind, director.Grid.FirstFree(kind, director.Grid.Floor))!;
        Assert.True(unit.Hit.Alive, "no finger finds it");
        var coins = director.Purse.Coins;
        // Three tries for two steps: the last finds the table at tier 2 and must neither change it
        // nor cost anything.
        for (var tier = 0; tier < 3; tier++)
        {
            director.Editing.UpgradeUnit(unit);
            // Looked up again after each upgrade, since the grid may hold another unit in its
            // place. There must be exactly one of the kind.
            unit = director.Grid.Units.Single(other => other.Kind == kind);
        }
        Assert.Equal((2, coins - 27500 - 44000), (unit.Tier, director.Purse.Coins));

        var guest = director.People.Body(director.Catalog.Shoppers[0], "Guest", dress: false, null, null).Add(new Shopper());
        unit.Table!.Places[0].SeatGuest(guest);
        // Getting the same unit back means that nothing was repainted, as a guest sits there.
        Assert.Equal(unit, director.Editing.Paint.Try(unit, 1));
        shop.Until(() => shop.Toast == "Masada misafir var: kalkınca taşı", 30, "a word why not");
        unit.Table.Places[0].Leave(messy: false);
        // With the guest gone and the place clean the same table can be sold.
        Assert.True(director.Editing.Parting.SellFromCard(unit));
    }

    /// <summary>
    /// The rows fit 8 percent of the bill and 2 more for each step of comfort, rounded to 5 and at
    /// least 25. A bill of 450 at comfort 2 gives 54, so 55; 100 gives 12, so 25. No bill brings no
    /// tip.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 2, 25)]
    [InlineData(450, 0, 35)]
    [InlineData(450, 2, 55)]
    [InlineData(1000, 1, 100)]
    public void The_tip_grows_with_the_bill_and_the_comfort(int bill, int comfort, int cents) =>
        Assert.Equal(cents, CafeTables.TipFor(bill, comfort));

    /// <summary>
    /// With equal luck two more levels bring 10 more, and so does a smile of 5. A smile of 1 adds
    /// nothing over clearing without a worker, which is what null stands for.
    /// </summary>
    [Theory]
    [InlineData(1, 4, null, 50)]
    [InlineData(3, 4, null, 60)]
    [InlineData(1, 4, 1, 50)]
    [InlineData(1, 4, 5, 60)]
    public void A_cleared_table_brings_more_by_the_janitors_smile(int level, int luck, int? smile, int cents) =>
        Assert.Equal(cents, CafeTables.TipForClearing(level, luck, smile is { } points ? new() { smile = points } : null));
}
