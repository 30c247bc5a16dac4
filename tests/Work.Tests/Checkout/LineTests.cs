/*
 * Checks the line before a till: its order, the places it hands out, what long waiting does, and
 * how cameras and ways get along with it. The first two tests build a bare Checkout in a headless
 * host and call Join, OnArrived and Stands themselves, in the order in which a shopper goes
 * through them. The others run a whole shop, where shoppers walk up by themselves and the test
 * polls until the state it needs has come about.
 */
namespace Pennyway.Tests.InCheckout;

public class LineTests
{
    [Fact]
    public void Who_stands_keeps_ahead_of_who_walks_and_trolleys_take_their_room()
    {
        using var host = new HeadlessHost();
        var till = new Node("Till").Add(new Checkout());
        var changes = 0;
        till.Line.Changed += () => changes++;
        Shopper[] people = [.. Enumerable.Range(0, 4).Select(i => new Node("Shopper" + i).Add(new Shopper()))];
        foreach (var shopper in people) till.Line.Join(shopper);
        // Joining twice changes nothing and raises no event, hence four changes for five calls.
        till.Line.Join(people[0]);
        Assert.Equal(4, changes);

        // An arrival moves a shopper ahead of those still walking but behind those who arrived
        // before. The second arrival of the same one is ignored, so the count goes from 4 to 6.
        till.Line.OnArrived(people[2]);
        till.Line.OnArrived(people[3]);
        till.Line.OnArrived(people[3]);
        Assert.Equal([people[2], people[3], people[0], people[1]], till.Line.Shoppers);
        Assert.Equal((6, 0), (changes, till.Line.Waiting));               // both still come up from the shelves
        // Called for all four, but it counts for the two who have arrived: two more changes, and
        // two who wait.
        foreach (var shopper in people) till.Line.Stands(shopper);
        Assert.Equal((8, 2), (changes, till.Line.Waiting));

        // The first one's trolley stands beyond the counter, the third one's takes a place.
        people[2].Trolley.HasTrolley = people[0].Trolley.HasTrolley = true;
        // In line order: the first is at 0 whatever trolley they have, the second at 1, the
        // third's trolley fills 2 and puts its owner at 3, and the last is at 4. That makes a load
        // of 5.
        Assert.Equal([0, 1, 3, 4], till.Line.Shoppers.Select(till.Line.PlaceOf));
        Assert.Equal(5, till.Line.Load);

        // Beyond the spots laid out the line goes on by the last step. From (2, 0, 0.5) by (1, 0,
        // 0.5) twice, place 4 comes to (4, 0, 1.5).
        till.Line.Lay([default, new(1, 0, 0), new(2, 0, 0.5f)], new(5, 0, 0));
        Assert.Equal(new Vector3(4, 0, 1.5f), till.Line.Spot(4));
        // While the player serves, the picture belongs to whoever pays.
        till.Line.Lay([default, new(1, 0, 0), new(2, 0, 0.5f)], new(5, 0, 0), beside: new(1, 0, -1));
        Assert.Equal(new Vector3(1, 0, 0), till.Line.Spot(1));
        till.Active = true;
        Assert.Equal((new Vector3(1, 0, -1), new Vector3(2, 0, 0.5f)), (till.Line.Spot(1), till.Line.Spot(2)));
        till.Active = false;
        // A shopper who is destroyed without leaving the line drops out of it by the next step.
        people[3].Node.DestroyNow();
        host.Step(1 / 30.0);
        Assert.Equal([people[2], people[0], people[1]], till.Line.Shoppers);
        till.Line.Release();
        Assert.Equal(0, till.Line.Count);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]                                                 // a child stands beside the counter
    public void Who_is_put_into_a_line_stands_where_room_was_looked_for(bool child, int place)
    {
        using var host = new HeadlessHost();
        var node = new Node("Till");
        // The step is there in both cases; what shifts the line is the companion of the first
        // shopper.
        _ = new Node(Names.ChildStep, node) { LocalPosition = new(1, 0, 0) };
        var till = node.Add(new Checkout());
        till.Line.Lay([default, new(1, 0, 0), new(2, 0, 0.5f)], new(5, 0, 0));
        Shopper[] people = [.. Enumerable.Range(0, 3).Select(i => new Node("Shopper" + i).Add(new Shopper()))];
        if (child) people[0].Companion = new Node("Child");
        till.Line.Join(people[0]);
        till.Line.OnArrived(people[0]);
        till.Line.Join(people[1]);                                        // is still on the way

        // Asked before joining, and yet it must foresee that the newcomer will pass people[1], who
        // has joined but not arrived.
        Assert.Equal(place, till.Line.ComingPlace(people[2]));
        till.Line.Join(people[2]);
        till.Line.OnArrived(people[2]);
        Assert.Equal(place, till.Line.PlaceOf(people[2]));
    }

    [Fact]
    public void Who_waits_long_in_line_thinks_less_of_the_shop_but_stays_and_buys()
    {
        using var shop = new TillShop();
        var first = shop.Bring(1);
        var second = shop.Send(1);
        shop.Until(() => second.Queue.Queued > 0, "somebody in the line", 90);
        var stars = second.Opinion.Judge(gloom: 0);
        // Both losses are measured against the first judgement, so the second row means two stars
        // in all and not two more.
        foreach (var (share, lost) in new[] { (Patience.TakesOneStar, 1), (Patience.TakesTwoStars, 2) })
        {
            shop.Until(() => second.Queue.Queued > share * Patience.InLine(ArchetypeKind.Student) + 1, "a long wait", 90);
            Assert.Equal(stars - lost, second.Opinion.Judge(gloom: 0));
        }
        Assert.Equal([first, second], shop.Till.Line.Shoppers.Take(2));         // whoever came after them stands behind

        // The first was never served and held the counter all the while; the second can step up
        // once they are gone.
        first.Node.DestroyNow();
        shop.Until(() => shop.Till.Serving == second && shop.Till.AtCounter(second), "the next one at the counter");
    }

    [Fact]
    public void A_tap_on_the_wall_leads_out_of_the_till_only_while_nobody_waits()
    {
        using var shop = new TillShop();
        shop.Bring(1);
        var second = shop.Send(1);
        shop.Until(() => shop.Till.Line.Has(second), "a second one in line", 90);
        // The first sale ends with somebody in line, so the tap leaves the player at the till. The
        // same steps with the last shopper lead out of it.
        Assert.Equal(ShopMode.Till, AfterSale());
        shop.Until(() => shop.Till.Serving == second && shop.Till.Belt.Count == 1, "the second one's goods", 30);
        shop.Wait(0.5f);
        Assert.Equal(ShopMode.Roam, AfterSale());

        ShopMode AfterSale()
        {
            shop.Till.Payment.Forced = PayMethod.Card;
            shop.ScanAll();
            shop.TakePayment();
            shop.Swipe(1);
            shop.Wait(0.5f);
            shop.TypeTotal();
            shop.Button("KeyOk");
            // The tap has to come after the shopper is gone from the counter, or it would meet a
            // sale that still goes on.
            shop.Until(() => !shop.Till.Serving.Alive, "thanks", 10);
            shop.Director.FreeView.TillTappedNothing(new(0.5f * Screen.Width, 0.8f * Screen.Height));
            return shop.Director.Mode;
        }
    }

    [Theory, InlineData(true, "Sıra uzun..."), InlineData(false, "Kasada kimse var mı?")]
    public void A_line_asks_for_somebody_at_the_till_only_where_nobody_is(bool served, string grumble)
    {
        using var shop = new TillShop();
        shop.Bring(1);
        var second = shop.Send(1);
        if (!served) shop.Director.Modes.Leave();
        var camera = shop.Director.Camera;
        camera.Roam(camera.MinX, instant: true);                          // the whole line is in the picture
        shop.Until(() => second.Queue.Queued > Patience.InLine(ArchetypeKind.Student), "a long wait", 150);
        shop.Wait(0.5f);
        List<WorldText> words = [];
        second.Node.Child(HeadSigns.Speech)!.Gather(words, inactive: false);
        // The Turkish line is the key of the translation, so the test holds in whatever language
        // is set.
        Assert.Equal(Tr.Get(grumble), Assert.Single(words).Text);
    }

    [Fact]
    public void No_head_in_line_covers_the_next_wherever_the_player_looks_from()
    {
        const float head = 0.23f;                                         // metres, half of it
        using var shop = new TillShop();
        var director = shop.Director;
        // A second till gives a second line to look at, with other angles from the camera.
        director.Grid.Place(UnitKind.Till, director.Grid.FirstFree(UnitKind.Till, 0));
        director.Grid.Commit();
        Assert.Equal(2, director.Tills.All.Count);
        foreach (var till in director.Tills.All)
            foreach (var aside in (float[])[0.15f, 0.5f, 0.85f])
            {
                var x = Math.Max(director.Camera.MinX, director.Camera.RoamXShowing(till.Node.Position, aside));
                var eye = director.Camera.RoamPose(x, 0).Eye;
                for (var place = 1; place < Math.Min(till.Line.Places, 5); place++)
                {
                    Vector3 one = till.Line.Spot(place - 1) - eye, next = till.Line.Spot(place) - eye;
                    // Compares bearings as seen from the eye. Half a head of 0.23 m at 4 m covers
                    // about 0.058 radians and at 5 m 0.046, so two such heads must be more than
                    // 0.104 apart.
                    var apart = MathF.Abs(MathF.Atan2(one.X, one.Z) - MathF.Atan2(next.X, next.Z));
                    Assert.True(apart > head / one.Length() + head / next.Length(), $"place {place} at {next + eye} from {eye}");
                }
            }
    }

    /// <summary>Even a child that is greeted on the way up.</summary>
    [Fact]
    public void A_child_looks_over_the_counter_from_its_step_and_is_never_in_the_air()
    {
        using var till = new TillShop();
        var payer = till.Send(1);
        var child = till.Director.People.Body(till.Director.Catalog.Shoppers[1], "Child", dress: false, null, null);
        child.Scale = new(Grown.Scale * Tagalong.Size);
        payer.Companion = child;
        var follows = child.Add(new Tagalong());
        follows.Follow(payer.Node);
        till.Until(() => child.Position.Y > 0.1f, "a child on the step", 90);
        // The greeting comes while the child is between floor and top, and must not stop it
        // halfway.
        follows.Greet(till.Director.View.Node.Position, 1.5f);
        var floor = new FloorWatch();
        till.Until(() => Look() && child.Position.Y > 0.4f, "a child on top of it", 10);
        till.Till.Node.Position -= new Vector3(0, 1.8f, 0);               // makes way for a look at a shelf
        till.Until(() => Look() && child.Position.Y < 0.01f, "a child on the floor", 1);
        Assert.Empty(floor.Faults);

        // Returns true just to fit into the conditions above, where it stands first so that the
        // floor is looked at in every poll.
        bool Look()
        {
            floor.Look();
            return true;
        }
    }

    [Fact]
    public void Ways_behind_the_counter_keep_clear_of_the_open_drawer()
    {
        using var shop = new TillShop();
        var (counter, drawer) = (shop.Till.Counter, shop.Till.Cash.OpenAt);
        // Both ends lie 0.75 m behind the counter, one on either side of the drawer, so the
        // straight way between them runs past its front.
        Assert.False(FloorBlocks.IsOpenWay(Beside(-0.5f), Beside(1)));

        Vector3 Beside(float metres) => counter.OnFloor(new(drawer.X + metres, 0, -0.75f));
    }
}
