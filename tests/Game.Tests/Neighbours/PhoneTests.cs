/*
 * Follows phone orders from the ring to the rider's pay: calls are answered, goods picked, crates
 * packed, sent short, given up, reloaded from disk or kept overnight. Many tests take their save
 * from Grown and let Called open the shop and accept an order, then Pick fetches the goods. Goods
 * adds up stock, shelves and crate, so a piece lost or doubled on the way shows in the sum. Others
 * start from a crate already packed in the save or stand at the till, and a few check wishes, tips
 * and parcel places without a shop. A new day or language replaces the Director, so it has to be
 * read again after either.
 */
namespace Pennyway.Tests.InNeighbours;

public class PhoneTests
{
    /// <summary>
    /// Lifts the shop from level 5 to 8 by replacing text in the save. If Shelves no longer held
    /// that exact text, nothing would be replaced and the level would silently stay. What is added
    /// must begin with a comma, as PackedCrate does.
    /// </summary>
    static string Grown(string more = "") =>
        LiveShop.SaveOf(9, LiveShop.Shelves.Replace("\"level\":5", "\"level\":8", StringComparison.Ordinal) + more);

    /// <summary>
    /// Picking moves a piece from the shop into the crate's line, so this sum stays the same until
    /// the rider takes the crate. It is also taken before the first call, so the saved phoneOrder
    /// must have its list of lines even while Phone.Order is null.
    /// </summary>
    static long Goods(ShopDirector shop)
    {
        long stored = shop.Catalog.Products.Sum(shop.State.GoodsOf);
        long onShelves = shop.Grid.Units.Sum(unit => unit.Sections.Sum(section => section.Owned));
        return stored + onShelves + shop.State.Data.phoneOrder.lines.Sum(line => line.have);
    }

    // An open shop without shoppers, and an order that was just taken.
    static (ShopDirector Shop, PhoneOrderSave Order, long Goods) Called(LiveShop live)
    {
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        // Shoppers would buy from the shelves and change the sum of goods, so they are held back
        // before it is counted.
        shop.People.HoldSpawns(3600);
        live.Wait(1);
        long goods = Goods(shop);
        shop.Phone.Ring();
        live.Tap("Answer");
        live.Tap("Accept");
        return (shop, shop.Phone.Order!, goods);
    }

    /// <summary>
    /// Fetches up to count pieces, one for each mark picked. It stops early when the order is
    /// complete or gone, so 99 simply means the whole order.
    /// </summary>
    static void Pick(LiveShop live, int count)
    {
        var phone = live.Director.Phone;
        for (; count > 0 && phone.Order is { Complete: false }; count--)
        {
            // Marks don't have to be there at once, so First is asked only after one has appeared.
            // The short wait after a pick gives the shop time to renew them.
            live.Until(() => phone.Marked.Count > 0, 5, "a mark");
            phone.Pick(phone.Marked.First());
            live.Wait(0.1f);
        }
    }

    [Fact]
    public void The_birds_card_leads_back_to_the_call_it_was_opened_from()
    {
        using var live = new LiveShop(Grown());
        live.Play();
        var shop = live.Director;
        shop.Day.Open();
        shop.People.HoldSpawns(3600);
        live.Wait(1);
        shop.Phone.Ring();
        live.Tap("Answer");
        live.Tap("Bird");
        live.Tap("Close");
        Assert.False(shop.Phone.Ringing);
        // Accept can be tapped only if closing the bird's card has brought the call's card back;
        // the ringing itself ended with Answer.
        live.Tap("Accept");
        Assert.NotNull(shop.Phone.Order);
    }

    [Theory]
    [InlineData(99, "")]                                                  // all of it
    [InlineData(2, "SendShort")]
    public void What_is_fetched_leaves_the_shop_and_is_paid_as_agreed(int picked, string press)
    {
        using var live = new LiveShop(Grown());
        var (shop, order, goods) = Called(live);
        // Prices rise after the order was accepted. The pay worked out below comes from the prices
        // in the order's lines, so a rider paying today's prices would fail the test.
        foreach (var product in shop.Catalog.Products) shop.Prices.Set(product, PriceBook.MaxPercent);      // too late for this caller
        Pick(live, picked);
        if (press.Length > 0)
        {
            live.Tap("OrderChip");
            live.Tap(press);
        }
        // Count, worth and tip are fixed before the rider comes, from what has really been packed.
        // When pieces are missing, only the fetched ones are paid and the tip is the one for a
        // partial order.
        int count = order.Packed;
        int worth = order.lines.Sum(line => line.price * line.have);
        int tip = PhoneOffer.Tip(worth, order.tip, press.Length > 0);
        long coins = shop.Purse.Coins;
        live.Until(() => shop.Phone.Order == null, 90, "the rider");
        Assert.Equal((goods - count, count, coins + worth + tip), (Goods(shop), shop.Phone.Sent, shop.Purse.Coins));
        live.Until(() => World.First<DeliveryRider>() == null, 60, "his way home");
        Assert.Null(World.Find("OrderStool"));
    }

    [Fact]
    public void The_riders_feet_stand_still_on_his_scooter()
    {
        const float half = 0.1f;                                          // metres, of the deck
        using var live = new LiveShop(Grown(PackedCrate));
        live.Play();
        live.Director.Day.Open();
        live.Director.People.HoldSpawns(3600);
        var frames = 0;
        // Stands does its checks while the wait goes on and returns false, so the wait ends only
        // by the condition on its left.
        live.Until(() => World.First<DeliveryRider>() is { OnRoad: false } || Stands(), 40, "the rider");
        live.Until(() => World.First<DeliveryRider>() == null || Stands(), 90, "his way home");
        // Guards against a test that checks nothing: without enough frames of him standing on the
        // deck, the range check on his feet would hardly have run.
        Assert.True(frames > 60);

        bool Stands()
        {
            if (World.First<DeliveryRider>() is not { Alive: true } rider || World.First<RiderScooter>() is not { } scooter) return false;
            // Frames count only while he is within a millimetre of the deck; getting on and off is
            // left out.
            if (!rider.FindRig() || Vector3.Distance(rider.Node.Position, scooter.Deck) > 0.001f) return false;
            frames++;
            foreach (var foot in (Bone[])[Bone.FootL, Bone.FootR])
                Assert.InRange(Vector3.Transform(rider.BoneOf(foot)!.Position, scooter.Node.ToLocal).X, -half, half);
            return false;
        }
    }

    [Fact]
    public void The_rider_gets_off_beside_whoever_looks_into_the_window()
    {
        using var live = new LiveShop(Grown(PackedCrate));
        live.Play();
        live.Director.Day.Open();
        live.Director.People.HoldSpawns(3600);
        var looks = new Node("Looks in", live.Director.Node) { Position = new(-0.45f, 0, 1.5f) }.Add(new Walker());
        var nearest = float.MaxValue;
        live.Until(() =>
        {
            if (World.First<DeliveryRider>() is not { Alive: true } rider) return false;
            // The nearest distance is kept from the frames of his way in, up to the moment his Z
            // falls below zero and he is in the shop. A look at the end alone would miss a close
            // pass.
            nearest = MathF.Min(nearest, Crowd.Apart(rider.Node.Position, looks.Node.Position));
            return rider.Node.Position.Z < 0;
        }, 60, "the rider in the shop");
        Assert.True(nearest > 0.4f, $"he gets off {nearest} metres from them");
    }

    /// <summary>It stands right before the belt, where a near miss scans goods.</summary>
    [Fact]
    public void The_phone_is_answered_in_the_middle_of_a_sale()
    {
        using var till = new TillShop();
        till.Bring(2);
        var shop = till.Director;
        // Zip stops at the shorter side, so at most four sections are filled, nine pieces each. A
        // call needs several kinds with pieces to spare.
        foreach (var (section, good) in shop.Grid.Shelves[0].Sections.Zip(["pasta", "rice", "flour", "sugar"]))
            section.Restore(shop.Catalog.Product(good)!, 9);
        shop.State.Data.level = PhoneOrders.FromLevel;
        till.Wait(0.1f);
        var phone = World.First<CounterPhone>()!;
        Vector3[] ends = [.. Geo.Sides.Select(side => phone.Middle + new Vector3(0.09f * side, 0.02f, 0))];
        // Both ends and the middle are tapped while the phone is silent. The two goods on the belt
        // must stay unscanned and no card may open.
        foreach (var place in ends.Append(phone.Middle))                  // nobody calls yet
        {
            till.Tap(place);
            till.Wait(0.5f);
            Assert.Equal((2, false), (till.Till.Belt.Count, shop.Hud.ModalOpen));
        }
        foreach (var end in ends)
        {
            shop.Phone.Ring();
            till.Tap(end);
            till.Wait(0.5f);
            Assert.Equal((2, false, true), (till.Till.Belt.Count, shop.Phone.Ringing, shop.Hud.ModalOpen));
            // The card is put away before the next ring, or the second end would be tested with a
            // card already open.
            shop.Hud.StepBack();
            till.Wait(0.5f);
        }
    }

    /// <summary>He would stand before the eyes of whoever counts, and his crate would go between the notes.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_rider_keeps_to_the_door_while_the_drawer_is_open(bool cameBefore)
    {
        using var till = new TillShop();
        var phone = till.Director.Phone;
        till.Till.Payment.Forced = PayMethod.Cash;
        till.Bring(1);
        till.ScanAll();
        // The two rows differ in what comes first. Either the drawer opens before the order
        // exists, or the rider already stands at his waiting place when it opens and has to go
        // back to the door.
        if (!cameBefore) till.TakePayment();
        // The crate is written straight into the save data with have equal to want, so it is ready
        // for the rider without a call or any picking.
        till.Director.State.Data.phoneOrder = new() { name = "Selin", tip = 15, day = 4, lines = [new() { product = "salt", want = 2, have = 2 }] };
        if (cameBefore)
        {
            till.Until(() => From(GroundFloor.RiderWaits) < 0.1f, "the rider");
            till.TakePayment();
        }
        till.Until(() => From(GroundFloor.BesideWayIn) < 0.4f, "the rider at the door");
        // Ten more seconds show that he stays by the door and doesn't just pass it. The crate is
        // ready all that time, so the open drawer alone holds him back.
        till.Wait(10);
        Assert.Equal((true, true), (till.Till.Cash.IsOpen, phone.CrateReady));
        Assert.InRange(From(GroundFloor.BesideWayIn), 0, 0.4f);
        till.LayChange();
        // Handing over the right change ends the cash payment, and after that the rider must come
        // for the crate.
        Assert.True(till.Till.Cash.Submit());
        till.Until(() => phone.Order == null, "the rider with his crate", 20);

        // Without a rider the distance is float.MaxValue, so the waits go on until he exists and
        // the range check fails if he has gone.
        static float From(Vector3 place) =>
            World.First<DeliveryRider>() is { } rider ? Crowd.Apart(rider.Node.Position, place) : float.MaxValue;
    }

    /// <summary>An order that is called off takes its marks away, whatever the finger was about to do.</summary>
    [Fact]
    public void Whoever_reaches_for_a_mark_that_has_just_gone_opens_no_shelf()
    {
        using var live = new LiveShop(Grown());
        var shop = Called(live).Shop;
        live.Until(() => shop.Phone.Marked.Count > 0, 5, "a mark");
        live.Wait(1);
        // The point has to be taken while the mark still hangs there, since the order is called
        // off on the next line.
        var at = shop.ScreenPoint(World.Find("OrderMark")!.Position)!.Value;
        shop.Phone.Cancel();
        live.Wait(0.7f);                                                  // a calm hand
        live.Host.Tap(at.X, at.Y);
        live.Wait(0.2f);
        Assert.Equal(ShopMode.Roam, shop.Mode);
        live.Wait(1);
        // The same point is tapped again about 1.9 seconds after the mark went. Now the shelf
        // opens, which shows that the first tap was held back and hadn't just missed.
        live.Host.Tap(at.X, at.Y);
        live.Wait(0.2f);
        Assert.Equal(ShopMode.Shelf, shop.Mode);
    }

    /// <summary>The last shopper has left.</summary>
    [Fact]
    public void Whoever_reaches_for_the_offer_to_pack_that_has_just_gone_opens_nothing_behind_it()
    {
        using var live = new LiveShop(Grown());
        var (shop, order, _) = Called(live);
        Pick(live, order.Units);
        live.Until(() => World.Find("Pack") != null, 10, "the offer");
        live.Wait(1);
        // The middle of the offer is kept before the shop closes, because the control is gone by
        // the time of the tap.
        var at = CardKit.ScreenRect((RectNode)World.Find("Pack")!).Center;
        shop.Day.Close();
        live.Until(() => !shop.Phone.Working, 10, "the evening");
        live.Wait(0.1f);
        // The offer has gone, but its place must still count as covered by the interface, so that
        // a late tap doesn't reach the shop behind it.
        Assert.True(Ui.Covers(at));
        live.Host.Tap(at.X, at.Y);
        live.Wait(0.2f);
        Assert.Equal((ShopMode.Roam, false), (shop.Mode, shop.Hud.ModalOpen));
    }

    /// <summary>The last shopper leaves while the card is open; the rider comes on the next day.</summary>
    [Fact]
    public void Whoever_packs_at_closing_time_finishes_and_gets_the_better_tip_in_the_morning()
    {
        using var live = new LiveShop(Grown());
        var (shop, order, _) = Called(live);
        Pick(live, order.Units);
        live.Tap("Pack");
        shop.Day.Close();
        live.Until(() => shop.Day.AfterHours, 10, "the evening");
        live.Wait(1);
        Assert.True(shop.Hud.ModalOpen);
        // The pieces are gathered into a list before the first click, as clicking changes what
        // lies in the world.
        List<ParcelPiece> pieces = [];
        World.Gather(pieces);
        foreach (var piece in pieces) piece.Click();
        live.Until(() => !shop.Hud.ModalOpen, 5, "the closed parcel");
        Assert.Equal((1, 1), (shop.State.Activities.packsDone, shop.State.Activities.packsTidy));
        live.Wait(1);
        Assert.True(Waits());

        live.Tap("Close");
        live.Tap("EndDay", 30);
        // The next morning has a Director of its own, so from here on live.Director is read anew
        // and the old shop variable is left alone.
        live.Until(() => live.Director is { Alive: true, Day.Prepping: true } now && now.State.Day > order.day, 60, "the next morning");
        live.Wait(1);
        Assert.True(Waits());
        long paid = 0;
        // Only changes whose source is the phone are added up, so other income of the morning
        // doesn't blur the sum.
        live.Service<IEconomyService>().Changed += change => paid += change.Source == "phone" ? change.Delta : 0;
        live.Director.Day.Open();
        live.Director.People.HoldSpawns(3600);
        live.Until(() => live.Director.Phone.Order == null, 100, "the rider");
        int worth = order.lines.Sum(line => line.price * line.have);
        // A neatly packed crate earns one and a half tips. That needn't be a whole step: a tip of
        // 125 would become 187.5, hence the tolerance of one small step.
        Assert.Equal(worth + 1.5 * PhoneOffer.Tip(worth, order.tip, partial: false), paid, tolerance: Tips.SmallStep);

        // Looks through the labels under the order chip for the text saying that the order waits
        // until the shop opens.
        bool Waits()
        {
            List<Label> words = [];
            live.Director.Hud.ShownControl("OrderChip")!.Gather(words);
            return words.Exists(static label => label.Text == Tr.Get("Sipariş: dükkân açılınca"));
        }
    }

    [Fact]
    public void By_phone_one_pays_what_stood_on_the_shelf_at_the_call()
    {
        using var live = new LiveShop(Grown());
        live.Play();
        var shop = live.Director;
        Ask(140);
        shop.Day.Open();
        shop.Phone.Ring();
        Ask(PriceBook.MaxPercent);
        live.Tap("Answer");
        live.Tap("Accept");
        // Prices go back to 140 percent so that Price gives again what stood there at the ring. An
        // order priced at the answer would hold the highest prices and fail.
        Ask(140);
        Assert.All(shop.Phone.Order!.lines, line => Assert.Equal(shop.Prices.Price(shop.Catalog.Product(line.product)), line.price));

        void Ask(int percent)
        {
            foreach (var product in shop.Catalog.Products) shop.Prices.Set(product, percent);
        }
    }

    [Fact]
    public void Every_call_is_new_for_a_fortnight_and_nobody_rings_twice_a_day()
    {
        using var live = new LiveShop(Grown());
        live.Play();
        var shop = live.Director;
        foreach (var regular in shop.Catalog.Regulars) shop.Regulars.Visit(regular, favourite: false, day: 1);
        var (callers, heard) = (new PhoneCallers(shop), new Dictionary<string, int>());
        // Days 9 to 44 with four calls each make 144 calls, and every saying must rest for 14 days
        // after it was heard.
        for (int day = 9; day < 45; day++)
        {
            shop.State.Data.day = day;
            shop.Sayings.Morning();
            List<string> today = [];
            for (int call = 0; call < 4; call++)
            {
                var (_, name, says) = callers.ChooseCaller();
                // The chooser only picks; the saying has to be noted as told here, or the next
                // choice couldn't know of it.
                shop.Sayings.NoteTold(says);
                Assert.DoesNotContain(name, today);
                // A saying not heard before counts as told on day -99, which passes on day 9 with
                // a gap of 108. One heard on day 9 may return on day 23 at the earliest.
                Assert.True(day - heard.GetValueOrDefault(says, -99) >= 14, $"\"{says}\" on day {heard.GetValueOrDefault(says)} and {day}");
                today.Add(name);
                heard[says] = day;
            }
        }
    }

    /// <summary>Before a shelf it hangs right under the purse, where the order is going to be.</summary>
    [Theory]
    [InlineData(0), InlineData(0.1f)]                                     // seconds after the shelf was left
    public void A_tip_makes_way_for_the_order_that_comes_back_into_view(float late)
    {
        using var live = new LiveShop(Grown());
        var (shop, _, _) = Called(live);
        live.Wait(1);
        shop.ShelfView.EnterShelf(shop.Grid.Units.First(unit => unit.Sections.Count > 0));
        live.Wait(3);
        // With no delay the tip is shown while the shelf is still in view, otherwise a tenth of a
        // second after leaving it. In both cases the order chip comes back while the tip is there.
        if (late == 0) shop.Book.Chips.ShowEarned("Bahşiş", 75);
        live.Wait(0.3f);
        shop.Modes.Leave();
        live.Wait(late);
        if (late > 0) shop.Book.Chips.ShowEarned("Bahşiş", 75);
        live.Wait(0.9f);
        Assert.Equal(1, shop.Book.Chips.Count);
        Area tip = CardKit.ScreenRect(shop.Book.Chips[0]), order = CardKit.ScreenRect(shop.Hud.ShownControl("OrderChip")!);
        // The tip's far edge may touch the order's near edge but not pass it. The count of one
        // before this makes sure that the tip is still shown when they are compared.
        Assert.True(tip.Max.Y <= order.Min.Y, $"{tip} lies on {order}");
    }

    [Fact]
    public void What_is_called_off_goes_back_to_the_storeroom()
    {
        using var live = new LiveShop(Grown());
        var (shop, order, goods) = Called(live);
        Pick(live, 2);
        live.Tap("OrderChip");
        live.Tap("GiveUp");
        // Giving up takes a second, deliberate tap. One that follows the first at once is ignored,
        // so the same order must still be there, and only the later tap ends it.
        live.Host.Tap("GiveUp");                                          // the second tap of a double one
        Assert.Same(order, shop.Phone.Order);
        live.Tap("GiveUp");
        Assert.Equal((null, goods), (shop.Phone.Order, Goods(shop)));
        // The pieces also have to vanish from the day's picked demand, or goods that never left
        // would count as wanted.
        Assert.Equal(0, shop.Catalog.Products.Sum(product => shop.Stock.Demand.PickedOn(product.Id, shop.State.Day)));
    }

    [Fact]
    public void An_order_outlives_a_kill_and_is_withdrawn_on_its_second_evening()
    {
        string disk;
        long goods;
        using (var live = new LiveShop(Grown()))
        {
            (var shop, _, goods) = Called(live);
            Pick(live, 2);
            // The save is written and flushed, and its text read, while the shop still runs. What
            // is done on shutting down can't help the order survive.
            shop.State.SaveNow();
            shop.State.Flush();
            disk = live.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        var later = again.Director;
        Assert.Equal((2, goods), (later.Phone.Order!.Packed, Goods(later)));

        // The first evening must leave the order standing, which the check at the top of the
        // second round proves. The second evening withdraws it and returns its two pieces to the
        // stock.
        for (int day = 0; day < 2; day++)
        {
            Assert.NotNull(later.Phone.Order);
            if (later.Day.Prepping) later.Day.Open();
            later.People.HoldSpawns(3600);
            later.Day.Close();
            // Today is read before the day ends, so the wait below can tell the new morning from
            // the old one.
            int today = later.State.Day;
            again.Until(() => later.Day.AfterHours, 60, "the evening");
            again.Tap("Close");
            again.Tap("EndDay", 30);
            again.Until(() => again.Director is { Alive: true, Day.Prepping: true } now && now.State.Day > today, 60, "the next morning");
            later = again.Director;
        }
        Assert.Null(later.Phone.Order);
        Assert.Equal(goods, Goods(later));
    }

    /// <summary>
    /// A complete order, two wanted and two packed, to be appended to Grown's save. The leading
    /// comma joins it to the fields before it.
    /// </summary>
    const string PackedCrate = ""","phoneOrder":{"name":"Selin","tip":15,"day":9,"lines":[{"product":"salt","want":2,"have":2}]}""";

    [Fact]
    public void A_packed_crate_is_fetched_after_a_restart()
    {
        using var live = new LiveShop(Grown(PackedCrate));
        live.Play();
        live.Director.Day.Open();
        live.Director.People.HoldSpawns(3600);
        live.Until(() => live.Director.Phone.Order == null, 100, "the rider");
        Assert.Equal(2, live.Director.Phone.Sent);
    }

    /// <summary>Another language builds the shop anew while he is on his way.</summary>
    [Fact]
    public void What_the_rider_pays_stands_on_the_receipt()
    {
        using var live = new LiveShop(Grown(PackedCrate));
        live.Play();
        live.Director.Day.Open();
        live.Director.People.HoldSpawns(3600);
        live.Until(() => World.First<DeliveryRider>() != null, 30, "the rider");
        var (old, coins) = (live.Director, live.Director.Purse.Coins);
        live.Service<ILocalization>().SetLanguage("en");
        // The wait needs both halves: the old Director must be dead, and the new one open for
        // trade with the player walking about.
        live.Until(() => !old.Alive && live.Director is { Day.Trading: true, Mode: ShopMode.Roam }, 20, "the shop in another language");
        // The hold was set on the old shop's People, so the new shop needs its own.
        live.Director.People.HoldSpawns(3600);
        live.Until(() => live.Director.Phone.Order == null, 100, "the rider once more");
        // Without this, a rider who paid nothing would pass the next check with zero on both
        // sides.
        Assert.NotEqual(coins, live.Director.Purse.Coins);
        Assert.Equal(live.Director.Purse.Coins - coins, live.Director.Kept.Count(ShopDaySave.Extras));
    }

    [Theory]
    [InlineData(6)]
    [InlineData(8)]                                                       // seconds: without any heed they would meet
    public void Van_and_rider_let_each_other_pass(int after)
    {
        using var live = new LiveShop(Grown());
        var (shop, _, _) = Called(live);
        Pick(live, 99);
        float nearest = float.MaxValue, start = Time.Now;
        // Watch returns true so that it can stand before the real condition and run at each check
        // without deciding the wait.
        live.Until(() => Watch() && shop.Phone.Order == null, 90, "the rider");
        live.Until(() => Watch() && World.First<DeliveryRider>() == null, 60, "his way home");
        // The upper bound matters too: if van and scooter were never level, nearest would still be
        // float.MaxValue and the test would have measured nothing.
        Assert.InRange(nearest, 1.9f, 30);                                // metres between their middles

        bool Watch()
        {
            // Once the given seconds have passed, a van is sent whenever none is on its way or at
            // the kerb, so more than one may come while the rider is about.
            if (Time.Now > start + after && shop is { Deliveries: { VanOnWay: false, AtKerb: false } })
            {
                shop.Orders.Add(shop.Catalog.Product("salt"), 1, 0);
                shop.Deliveries.SendVan(morning: false);
            }
            if (DeliveryVan.Current is not { Alive: true } van || World.First<RiderScooter>() is not { Node: var scooter }) return true;
            var apart = van.Position - scooter.Position;
            // Sideways distance counts only while the two are less than a metre apart along Z;
            // farther off they can't touch.
            if (MathF.Abs(apart.Z) < 1) nearest = MathF.Min(nearest, MathF.Abs(apart.X));
            return true;
        }
    }

    [Fact]
    public void A_caller_never_wishes_for_the_last_one_nor_for_more_than_a_crate_holds()
    {
        // The last piece stays on the shelf, so a kind with 1 can't be asked for at all, one with
        // 2 allows a single piece, and the 40 shows that the crate's limit of nine holds. Of the
        // first three kinds only two have a piece to spare.
        int[] counts = [1, 2, 3, 9, 40, 5];
        var kinds = counts.Select((count, i) => new PhoneOffer.Goods(new() { Id = $"p{i}" }, count, i % 2 * 10)).ToArray();
        for (int seed = 0; seed < 500; seed++)
        {
            var lines = PhoneOffer.Lines(kinds, seed % 30, new(seed));
            Assert.InRange(lines.Count, 2, 5);
            Assert.InRange(lines.Sum(line => line.want), 2, 9);
            Assert.All(lines, line => Assert.InRange(line.want, 1, kinds.First(kind => kind.Product.Id == line.product).OnShelves - 1));
            Assert.Empty(PhoneOffer.Lines(kinds[..3], seed % 30, new(seed)));                 // two kinds are too few
        }
    }

    /// <summary>
    /// Tips land on steps of 5 here: 10 percent of 1230 is 123 and becomes 125. 5 percent of 1250
    /// is 62.5, halfway between 12 and 13 steps, and becomes 60.
    /// </summary>
    [Theory]
    [InlineData(1000, 15, false, 150)]
    [InlineData(1000, 15, true, 70)]                                      // sent short
    [InlineData(1230, 10, false, 125)]
    [InlineData(1250, 5, false, 60)]                                      // half a step goes to the even one
    public void A_tip_is_a_share_in_whole_coins(int goods, int percent, bool partial, int tip) =>
        Assert.Equal(tip, PhoneOffer.Tip(goods, percent, partial));

    /// <summary>
    /// The Id is built from the three sizes, so goods of different size are different products to
    /// the parcel.
    /// </summary>
    static ProductDefinition Good(float wide, float high, float deep) => new() { Id = $"{wide}{high}{deep}", Size = new(wide, high, deep) };

    [Fact]
    public void The_back_key_wraps_a_parcel_as_the_button_on_its_card_does()
    {
        using var till = new TillShop();
        var shop = till.Director;
        var order = new PhoneOrderSave { caller = "ayse", name = shop.Regulars.Find("ayse")!.NameKey, day = shop.State.Day };
        order.lines.Add(new() { product = "pasta", want = 2, have = 2, price = 200 });
        shop.State.Data.phoneOrder = order;
        new OrderPacking(shop.Phone).OpenBoard(order);
        till.Wait(0.5f);
        Assert.True(shop.Hud.ModalOpen);
        // The back key must do more than shut the card: the parcel counts as quickly packed, which
        // the next line checks.
        Assert.True(shop.Hud.AnswerBackKey());
        Assert.Equal((false, 1), (shop.Hud.ModalOpen, shop.State.Activities.packsQuick));
    }

    [Fact]
    public void The_bar_of_the_offer_to_pack_stands_still_under_the_mouse()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3));
        shop.Play();
        var offer = new PackOffer(shop.Director);
        offer.Show(4, () => { });
        var face = shop.Director.Hud.ShownControl("PackOffer")!;
        var bar = (RectNode)face.Child("Bar")!.Child("Fill")!;
        Pass(60);
        InputPhase.Posted.Add(new(DeviceEventKind.Move, At: CardKit.MiddleOf(face)));
        Pass(1);
        // The bar is measured one frame after the mouse arrives, when the offer has had a step to
        // notice it. Ninety more frames, three seconds, mustn't move it.
        var full = bar.AnchorMax.X;
        Pass(90);
        Assert.Equal(full, bar.AnchorMax.X, 0.01f);

        // The test made this offer itself, so it steps it by hand after each frame of the host.
        void Pass(int frames)
        {
            for (; frames > 0; frames--)
            {
                shop.Host.Step(1 / 30f);
                offer.Step();
            }
        }
    }

    [Fact]
    public void Goods_find_their_places_in_the_parcel()
    {
        // Proportion decides, not width: 0.6 by 0.3 is twice as wide as high and takes two
        // columns, while 0.6 by 0.4 is only 1.5 times as wide and takes one. The tall one, 0.5
        // high and 0.3 wide, takes two rows.
        PackItem tall = new(Good(0.3f, 0.5f, 0.3f), 1), flat = new(Good(0.6f, 0.3f, 0.4f), 1), small = new(Good(0.6f, 0.4f, 0.4f), 1);
        Assert.Equal((1, 2, 2, 1, 1, 1), (tall.Columns, tall.Rows, flat.Columns, flat.Rows, small.Columns, small.Rows));

        var box = new PackBox([tall, flat, small]);
        Assert.Equal(2, box.Rows);
        box.Put(tall, 0, 0);
        // The tall piece fills both rows of column 0, so the nearest free place for the flat one
        // begins in column 1. From farther left, with the smaller reach of 1.5, there is none.
        Assert.Equal((1, 1), box.Nearest(flat, new(0.4f, 1.6f), 1.8f));
        Assert.Null(box.Nearest(flat, new(-1, 1.6f), 1.5f));
        box.Put(flat, 1, 1);
        box.Put(small, 3, 0);
        Assert.True(box.AllPacked);
        box.Lift(flat);
        Assert.False(box.AllPacked);
        Assert.True(box.Add(flat));                                       // back to where it lay
        Assert.True(box.AllPacked);

        var many = new PackBox(Enumerable.Repeat(small.Product, 9).Select(product => new PackItem(product, 1)));
        // Nine single pieces of the same product are joined into one item with a count of nine.
        Assert.Equal(9, Assert.Single(many.Items).Count);
    }

    [Fact]
    public void Goods_on_another_storey_call_the_player_there()
    {
        // Sets a toy table with four balls on floor 1, and adds the second floor, the toy licence
        // and level 12 that go with it.
        using var live = new LiveShop(LiveShop.SaveOf(9, LiveShop.Shelves.Replace("\"level\":5", "\"level\":12", StringComparison.Ordinal)
            .Replace("\"fixtures\":[", "\"fixtures\":[{\"fixture\":\"toy_table\",\"cell\":2,\"floor\":1,\"sections\":[{\"product\":\"ball\",\"count\":4}]},", StringComparison.Ordinal) + ""","floors":2,"licenses":["toys"]"""));
        var (shop, order, _) = Called(live);
        FloorNeeds needs = new(shop);
        var upstairs = shop.Phone.Shelves().First(static section => section.Unit.Floor == 1).Product!;
        // The accepted wishes are replaced by one piece from upstairs, so nothing on the ground
        // floor is left to fetch and the need can only come from above.
        order.lines = [new() { product = upstairs.Id, want = 1 }];
        needs.Step();
        Assert.Equal(FloorNeed.Now, needs.Above(0));
        // The piece is marked as fetched without being picked. After a pause and another Step the
        // floor above must no longer be needed now.
        order.lines[0].have = 1;
        live.Wait(1.1f);
        needs.Step();
        Assert.NotEqual(FloorNeed.Now, needs.Above(0));
    }
}
