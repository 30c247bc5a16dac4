/*
 * Plays the small jobs on the upper floors of a running shop: winding toys, ringing the café's
 * bell, wiping tables, making drinks, arranging a room corner and telling a story. Open loads a
 * grown shop in which these jobs are already known, Look brings a floor into view, and One picks a
 * job that can be done there now. The tests then tap the job itself or its point on the screen and
 * read the purse, the day's tally and what is still doable. Two small tables of tips need no shop
 * at all.
 */
namespace Pennyway.Tests.InEvents;

/// <summary>What there is to do on the upper storeys.</summary>
public class ActivityTests
{
    /// <summary>
    /// A piece of the save's JSON, joined to other fields as text, which is why it begins with a
    /// comma.
    /// </summary>
    const string Grown = ""","level":26,"floors":4,"licenses":["toys","home","cafe","cafe2"]""" + LiveShop.KnownTo;

    /// <summary>
    /// First throws when the job is not doable at the moment, so asking for it is a check as well.
    /// </summary>
    static Activity One(ShopDirector shop, int floor, string kind) => shop.Activities.DoableOn(floor).First(one => one.Kind == kind);

    static void Look(LiveShop shop, int floor)
    {
        shop.Director.Camera.GoToFloor(floor, instant: true);
        shop.Wait(1.5f);
    }

    /// <summary>
    /// The caller has to dispose the shop. Extra fields go behind the grown ones and need their own
    /// leading comma.
    /// </summary>
    static LiveShop Open(string fields = "")
    {
        // SaveOf does not take this block as a field, so it is slipped in before the economy. All
        // three storeys count from day 2, which on day 6 leaves nothing held back as new.
        var shop = new LiveShop(LiveShop.SaveOf(6, Grown + fields).Replace("\"economy\"", "\"market_activities\":{\"version\":1,\"seeded\":true,\"toyFrom\":2,\"homeFrom\":2,\"cafeFrom\":2},\"economy\""));
        shop.Play();
        shop.Director.Day.Open();
        shop.Wait(1);
        return shop;
    }

    [Fact]
    public void A_toy_wound_up_four_times_brings_a_tip_and_makes_toys_wanted_twice_a_day()
    {
        using var shop = Open();
        var director = shop.Director;
        Look(shop, 1);
        var coins = director.Purse.Coins;
        var toy = director.Catalog.Products.First(product => product.Storage == StorageKind.Toys);
        // Taken before the first show, because the shows themselves raise it.
        var wanted = director.People.Lists.Appeal(toy, null);
        for (var show = 1; show <= 2; show++)
        {
            var robot = One(director, 1, "toy_demo");
            for (var wind = 0; wind < 4; wind++) robot.Tap();
            // The fourth tap completes a show, and tally and tip follow at once, while the robot
            // has yet to walk.
            Assert.Equal(show, director.Activities.Tally.Today("toy_demo"));
            Assert.Equal(coins + show * Activities.TipFor(26, 1), director.Purse.Coins);
            Assert.DoesNotContain(robot, director.Activities.DoableOn(1)); // still walking
            shop.Wait(5);
        }
        // Two shows are the day's limit: even after the robot has come to rest, it is not offered
        // a third time.
        Assert.DoesNotContain(director.Activities.DoableOn(1), one => one.Kind == "toy_demo");
        Assert.Equal(1.2f * wanted, director.People.Lists.Appeal(toy, null), 0.001f);
    }

    [Fact]
    public void The_bell_brings_a_larger_tip_for_three_drinks()
    {
        using var shop = Open();
        var (director, guest) = (shop.Director, new Node("Guest").Add(new Shopper()));
        Look(shop, Cafe.Floor);
        // A croissant with no baking time left can be taken out at once, and the bell is there to
        // ring for it.
        director.Bakery.Oven!.Restore(director.Catalog.Product("croissant")!, left: 0);
        Assert.True(director.Bakery.TakeOut());
        One(director, Cafe.Floor, "cafe_bell").Tap();
        // Each call uses up one of the three cups the bell is good for; the fourth brings nothing.
        Assert.Equal([50, 50, 50, 0], Enumerable.Range(0, 4).Select(_ => director.Activities.TipForCup(guest, director.Catalog.Product("latte")!)));
    }

    /// <summary>Words at the screen's edge are soon gone, and nobody looks there.</summary>
    [Fact]
    public void The_mark_over_a_toy_counts_how_often_it_was_wound()
    {
        using var shop = Open();
        var director = shop.Director;
        Look(shop, 1);
        var robot = One(director, 1, "toy_demo");
        // The mark has to be in view, as its place on the screen is tapped below.
        director.Camera.Roam(robot.Spot!.Value.X, instant: true);
        shop.Wait(1);
        for (var wound = 0; wound < 4; wound++)
        {
            List<WorldText> written = [];
            // Hidden texts are left out, so a count from an earlier winding that is merely
            // switched off cannot pass for the one shown.
            World.Gather(written, inactive: false);
            Assert.Contains(written, text => text.Text == $"{wound}/4");
            Assert.True(director.Features.Tap(director.ScreenPoint(robot.Spot.Value)!.Value));
            shop.Wait(0.1f);
        }
    }

    [Fact]
    public void Rubbing_over_a_dirty_table_wipes_it_and_leaves_the_view_where_it_is()
    {
        using var shop = Open();
        var (director, table) = (shop.Director, DirtyTable(shop));
        // The view stands half a metre beside the table, so that any pull towards it, or along
        // with the finger, would change X.
        director.Camera.Roam(table.Spot!.Value.X + 0.5f, instant: true);
        shop.Wait(1);
        var stood = director.Camera.X;
        var at = director.ScreenPoint(table.Spot!.Value)!.Value;
        shop.Host.Drag(at.X - 20, at.Y, at.X + 20, at.Y, 0.2f);
        // A rub of 40 pixels is one step of three.
        Assert.Equal(((int, int)?)(1, 3), table.Steps);
        // The number of rubs is capped, so a table that never gets clean fails the next check
        // instead of hanging the test.
        for (var way = 1; table.Ready && way <= 6; way++) shop.Host.Drag(at.X + 30, at.Y, at.X - 30, at.Y, 0.2f);
        Assert.False(table.Ready);
        shop.Host.Drag(at.X + 30, at.Y, at.X - 30, at.Y, 0.2f);           // one more, before the eye has seen that it was the last
        Assert.Equal(stood, director.Camera.X, 0.01f);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Somebody_comes_up_to_the_wiped_table_unless_the_doors_have_closed(bool open)
    {
        using var shop = Open();
        var (director, table) = (shop.Director, DirtyTable(shop));
        if (!open) director.Day.Close();
        while (table.Ready) table.Tap();
        // With the doors open the last wipe brings a guest and the tally waits for them; with the
        // doors closed nobody comes and the job counts at once.
        Assert.Equal(open, World.Find("TableGuest") != null);
        Assert.Equal(open ? 0 : 1, director.State.Activities.Today(table.Kind));      // whoever comes pays when they go
    }

    /// <summary>
    /// A table gets dirty by somebody drinking there, so this serves every order it sees until a
    /// cup is left behind, which may take many guests.
    /// </summary>
    static Activity DirtyTable(LiveShop shop)
    {
        var (director, bar) = (shop.Director, shop.Director.Cafe.Bar!);
        Look(shop, Cafe.Floor);
        shop.Until(() =>
        {
            if (bar.Order is { } order) director.Features.Tap(director.ScreenPoint(order)!.Value);
            return director.Activities.DoableOn(Cafe.Floor).Any(static one => one.Kind == "cafe_table");
        }, 600, "a cup left behind");
        return One(director, Cafe.Floor, "cafe_table");
    }

    [Fact]
    public void A_toy_that_walks_in_circles_and_its_key_are_whole_from_all_sides()
    {
        using var shop = Open();
        Look(shop, 1);
        // Each part needs faces turned to the front and to the back. A normal with Z over 0.8
        // points within about 37 degrees of straight ahead.
        Assert.All((string[])["Tin", "Wings"], static part =>
        {
            var mesh = World.Find(part)!.Get<MeshRenderer>()!.Mesh!;
            Assert.Contains(mesh.Normals, static normal => normal.Z > 0.8f);
            Assert.Contains(mesh.Normals, static normal => normal.Z < -0.8f);
        });
    }

    [Fact]
    public void A_tap_where_a_mark_has_just_gone_reaches_nothing_behind_it()
    {
        using var shop = Open();
        var director = shop.Director;
        Look(shop, 1);
        var robot = One(director, 1, "toy_demo");
        director.Camera.Roam(robot.Spot!.Value.X, instant: true);
        shop.Wait(1);
        // The point is worked out before the winding, while the mark still hangs there. Lift is
        // its height above the toy.
        var at = director.ScreenPoint(robot.Spot.Value + new Vector3(0, robot.Lift, 0))!.Value;
        for (var wind = 0; wind < 4; wind++) robot.Tap();
        shop.Wait(0.4f);
        // Shortly after the mark has gone, its place still takes the tap and answers true. After
        // 1.9 seconds it lets go, and the same tap finds nothing.
        Assert.True(director.Features.Tap(at));
        shop.Wait(1.5f);
        Assert.False(director.Features.Tap(at));
    }

    [Fact]
    public void The_room_corner_keeps_what_was_chosen_for_the_week()
    {
        using var shop = Open();
        var director = shop.Director;
        Look(shop, 2);
        One(director, 2, "home_corner").Tap();
        shop.Wait(1);                                                     // a fresh card is deaf for a moment
        List<string> picked = [];
        // Four goods are picked from those that have a button on the card, one more than the
        // corner holds.
        foreach (var product in director.Catalog.Products.Where(product => World.Find("Goods_" + product.Id) != null).Take(4))
        {
            shop.Host.Tap("Goods_" + product.Id);
            picked.Add(product.Id);
        }
        shop.Host.Tap("Confirm");
        // Of picks a, b, c and d, the corner keeps b, c and d in that order.
        Assert.Equal(picked.Skip(1), director.Activities.Tally.homeCorner);        // the fourth takes the first one's place
        Assert.DoesNotContain(director.Activities.DoableOn(2), one => one.Kind == "home_corner");
    }

    [Fact]
    public void An_older_shop_meets_one_thing_a_storey_on_the_first_day_and_the_rest_on_the_next()
    {
        // This save has no block of activities, so the shop has to work out for itself what is new
        // to the player.
        using var shop = new LiveShop(LiveShop.SaveOf(6, Grown));
        shop.Play();
        shop.Director.Day.Open();
        Look(shop, 1);
        Assert.Single(shop.Director.Activities.DoableOn(1));
        // Moving the day on is enough: what is doable is asked afresh and not fixed when the shop
        // opens.
        shop.Director.State.Data.day++;
        Assert.True(shop.Director.Activities.DoableOn(1).Count() > 1);
    }

    [Fact]
    public void A_storey_bought_today_has_something_to_do_from_tomorrow_on()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, ""","level":26,"floors":1""" + LiveShop.KnownTo));
        shop.Play();
        // The saved number of floors and the grid are set separately, and both have to agree
        // before the shop runs on.
        shop.Director.State.Data.floors = 2;
        shop.Director.Grid.SetFloors(2);
        shop.Wait(2);
        Assert.False(shop.Director.Activities.AnyOn(1));
        shop.Director.State.Data.day++;
        Assert.True(shop.Director.Activities.AnyOn(1));
    }

    [Theory]
    [InlineData("latte", true), InlineData("tea_glass", false)]
    public void A_picture_is_poured_into_foam_only_and_a_tap_that_comes_too_late_reaches_nothing_behind_it(string drink, bool foams)
    {
        using var shop = Open();
        var (director, bar) = (shop.Director, shop.Director.Cafe.Bar!);
        Look(shop, Cafe.Floor);
        shop.Until(() => bar.Order != null, 300, "an order");
        // Guests order what they like, so the drink is replaced before brewing starts, to have one
        // that foams and one that does not.
        bar.Waiting!.Drink = director.Catalog.Product(drink);
        director.Camera.Roam(bar.Order!.Value.X, instant: true);
        shop.Wait(0.2f);
        director.Features.Tap(director.ScreenPoint(bar.Order!.Value)!.Value);
        shop.Wait(0.5f);
        Assert.Equal((true, foams), (bar.Brewing, World.Find("Foam1") != null));
        if (!foams) return;

        // The place is read while the foam is still there; by the time of the tap it may be gone.
        var at = CardKit.ScreenRect((RectNode)World.Find("Foam1")!).Center;
        shop.Wait(1.9f);                                                  // its time is up, before the cup is full
        Assert.True(bar.Brewing);
        shop.Host.Tap(at.X, at.Y);
        // The place still catches the finger, so the tap does not reach the shop behind it: mode
        // and floor stay as they were.
        Assert.True(Ui.Covers(at));
        Assert.Equal((ShopMode.Roam, Cafe.Floor), (director.Mode, director.ViewFloor));
        shop.Wait(0.6f);
        Assert.False(Ui.Covers(at));
    }

    [Fact]
    public void A_finger_on_the_machine_makes_the_drink_somebody_waits_for_and_one_on_a_mark_does_what_it_is_for()
    {
        using var shop = Open();
        var (director, bar) = (shop.Director, shop.Director.Cafe.Bar!);
        Look(shop, Cafe.Floor);
        director.Camera.Roam(bar.Machine.X, instant: true);
        // The special's mark is the neighbour that could get in the way: a tap that went to it
        // would open a card instead of making the drink.
        var special = One(director, Cafe.Floor, "cafe_special").Spot!.Value;
        shop.Until(() => bar.Order != null, 300, "an order");
        shop.Wait(0.5f);
        // Tried in the middle of the machine and 0.15 to either side, because a finger seldom hits
        // the exact point.
        foreach (var aside in new[] { -0.15f, 0, 0.15f })
            Assert.False(director.Activities.Covers(director.ScreenPoint(bar.Machine + new Vector3(aside, 0, 0))!.Value));
        Assert.True(director.Activities.Covers(director.ScreenPoint(special)!.Value));
        director.Features.Tap(director.ScreenPoint(bar.Machine)!.Value);
        Assert.Equal((true, false), (bar.Brewing, director.Hud.ModalOpen));
    }

    /// <summary>
    /// The amounts are multiples of 25 cents and not strictly proportional: at level 1 a share of 1
    /// gives 100, but 1.5 gives 175 and 3 gives 325.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 100), InlineData(1, 0.5f, 50), InlineData(1, 1.5f, 175), InlineData(1, 3, 325), InlineData(10, 1, 200)]
    public void Tips_grow_with_the_level_and_the_work(int level, float share, int cents) =>
        Assert.Equal(cents, Activities.TipFor(level, share));

    /// <summary>
    /// For a cheap present the way of packing by hand or quickly makes no difference. At 1500 a
    /// tidy one brings 350, which is 125 more than one packed by hand.
    /// </summary>
    [Theory]
    [InlineData(300, PackResult.ByHand, 100)]
    [InlineData(300, PackResult.Quick, 100)]
    [InlineData(1500, PackResult.ByHand, 225)]
    [InlineData(1500, PackResult.Tidy, 350)]
    public void A_present_pays_most_when_it_was_packed_tidily(int price, PackResult how, int cents) =>
        Assert.Equal(cents, GiftWrapping.TipFor(price, how));

    [Fact]
    public void Who_kept_company_at_a_play_stays_for_another_one_and_leaves_on_foot()
    {
        using var shop = Open();
        var director = shop.Director;
        Look(shop, 1);
        Node? child = null;
        for (var time = 1; time <= 2; time++)
        {
            One(director, 1, "toy_story").Tap();
            shop.Wait(2.5f);
            // While the play runs, the child belongs to it and must not be on its way out.
            Assert.Empty(Leaving());
            if (child != null) Assert.True(Crowd.Taken(child.Position, director.Node, 0.1f));       // nobody else stands there
            director.Modes.Leave();
            shop.Wait(0.5f);
            var seen = Assert.Single(Leaving()).Node;
            // In the first round there is no child yet and it is compared with itself. In the
            // second it has to be the very same node, not a new guest.
            Assert.Same(child ?? seen, seen);
            child = seen;
            shop.Wait(0.5f);                                              // the view is wide again
        }
        var stood = child!.Position;
        shop.Wait(4);
        // Half a metre within four seconds shows that it walks off instead of standing or
        // vanishing on the spot.
        Assert.True(Crowd.Apart(stood, child.Position) > 0.5f);
        shop.Until(() => Leaving().Count == 0, 60, "the way to the lift");
        Assert.False(child.Active);                                       // it waits for the next guest

        // Somebody leaving carries an active WayOff; those switched off are left out, so the list
        // empties once the child is gone.
        static List<WayOff> Leaving()
        {
            List<WayOff> all = [];
            World.Gather(all, inactive: false);
            return all;
        }
    }

    [Fact]
    public void A_touch_ends_a_play_that_is_won_and_what_it_left_is_seen_for_a_week()
    {
        string disk;
        using (var shop = Open())
        {
            var director = shop.Director;
            Look(shop, 1);
            One(director, 1, "toy_story").Tap();
            for (var page = 0; page < 4; page++)
            {
                // Between the pages there is no way for the hand, so the next drag waits until one
                // is shown, and then follows it from end to end.
                shop.Until(() => director.Handwork.HandWay != null, 5, $"page {page}");
                var (from, to) = director.Handwork.HandWay!.Value;
                shop.Host.Drag(from.X, from.Y, to.X, to.Y, 0.4f);
                shop.Wait(0.6f);
            }
            // All four pages are done, yet the play still holds the screen and has not been
            // counted; that happens when it ends.
            Assert.Equal((ShopMode.Routine, 0), (director.Mode, director.Activities.Tally.Today("toy_story")));
            shop.Wait(0.4f);
            shop.Host.Tap(640, 300);
            shop.Wait(0.1f);
            Assert.Equal(ShopMode.Roam, director.Mode);
            Assert.Equal(1, director.Activities.Tally.Today("toy_story"));
            Assert.True(director.Traces.There(StoryPlay.Kind));
            // The state is written out before the save is read, or the second shop might load one
            // without the trace.
            director.State.Flush();
            disk = shop.OnDisk;
        }
        using var again = new LiveShop(disk);
        again.Play();
        Assert.True(again.Director.Traces.There(StoryPlay.Kind));
        // Six days on, the trace is still there; another six make twelve, and it is gone. Morning
        // has to run after each jump, since the day is changed by hand.
        foreach (var stays in new[] { true, false })
        {
            again.Director.State.Data.day += 6;
            again.Director.Traces.Morning();
            Assert.Equal(stays, again.Director.Traces.There(StoryPlay.Kind));
        }
    }
}
