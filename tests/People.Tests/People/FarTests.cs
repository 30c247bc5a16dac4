/*
 * Sends shoppers through a small shop to an upper storey by lift, over the doorstep, to a counter
 * for drinks and out into the rain. Most tests wait with shop.Until, which gives up after a time
 * limit, and show the shopper's own description when it does. AddLift sets up the lift that tests
 * then find as ShopLift.All[0], and it comes before shoppers are sent for goods upstairs.
 * PutNearLift also stops a shopper's coroutines, so that a test can run just the one walk it is
 * about. Counter plays the cafe and leaves the serving to the test.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Visits that go further than the ground floor's shelves.</summary>
public class FarTests
{
    [Fact]
    public void Who_comes_for_the_upper_storey_steps_out_of_the_lift_there_and_rides_down_to_pay()
    {
        using var shop = new SmallShop(goods: ["pasta", "teddy", "ball"]);
        AddLift();
        var shopper = shop.Send("teddy", "ball");
        // Five seconds are enough only because the visit begins upstairs: the shopper is there and
        // off the lift before anything is in the basket.
        Assert.True(shop.Until(() => ShopFloors.At(shopper.Node.Position.Y) == 1 && !shopper.Doors.Riding, 5));
        Assert.True(shop.Until(() => shopper.BasketCount >= 2, 60), shopper.Rescue.Describe());
        Assert.True(shop.Until(() => shopper.Paid, 90), shopper.Rescue.Describe());
        Assert.Equal(0, ShopFloors.At(shopper.Node.Position.Y));
        Assert.True(shop.Until(() => shop.People.Present == 0, 60));
        Assert.Equal([(5, true)], shop.Left);
    }

    [Fact]
    public void Who_is_upstairs_already_when_the_lift_comes_doesnt_ride_down_to_board_it()
    {
        using var shop = new SmallShop(goods: ["pasta", "teddy"]);
        AddLift();
        var shopper = shop.Send("pasta", "teddy");
        Assert.True(shop.Until(() => shopper.BasketCount == 1, 60), shopper.Rescue.Describe());
        // A stranger holds the lift's turn on the ground floor, so the shopper has to wait for it
        // and can be moved upstairs in the middle of that wait.
        Assert.True(ShopLift.All[0].TakeTurn(0, new("Somebody")));
        Assert.True(shop.Until(() => shopper.Doors.AwaitsTurn, 30), shopper.Rescue.Describe());
        shopper.Leisure.Shift(new(2, ShopFloors.Height, -1.5f), -Vector3.UnitZ);
        // The wait ends with the second item or with an arrival on the ground floor, so a needless
        // ride down is caught by the next assertion and not by the time limit.
        Assert.True(shop.Until(() => shopper.BasketCount == 2 || ShopFloors.At(shopper.Node.Position.Y) == 0, 30), shopper.Rescue.Describe());
        Assert.Equal(1, ShopFloors.At(shopper.Node.Position.Y));
        Assert.True(shop.Until(() => shopper.Paid, 90), shopper.Rescue.Describe());
    }

    /// <summary>
    /// With 0 the shopper is caught on the way to the shelf, with 1 when the pasta is in the basket
    /// but not yet paid for.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_goes_round_others_over_the_doorstep_is_still_shopping(int goods)
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta");
        Assert.True(shop.Until(() => shopper.BeenInside && shopper.BasketCount == goods, 60), shopper.Rescue.Describe());
        // Z = 0.35 is on the street side of the door, where a shopper who had finished would count
        // as gone. This one has not paid and must come in again.
        shopper.Bearing.PutDown(new(0, 0, 0.35f));
        shop.Wait(0.1f);
        Assert.False(shopper.ExitedShop);
        Assert.True(shop.Until(() => shopper.Paid && shopper.ExitedShop, 90), shopper.Rescue.Describe());
    }

    [Fact]
    public void Nobody_is_put_into_what_has_come_to_stand_there()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta");
        var there = new Vector3(2, 0, -3.5f);
        // The block is centred on the very spot the shopper is then shifted to, so Shift has to
        // choose another. The check uses the walker's full radius, not just their middle.
        FloorBlocks.Add(new Node("Stand"), new(there + new Vector3(0, 0.5f, 0), new(1, 1, 0.8f)), wallBehind: false);
        shopper.Leisure.Shift(there, -Vector3.UnitZ);
        Assert.False(FloorBlocks.Blocked(shopper.Node.Position, Walker.Radius));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Whoever_makes_up_for_lost_time_unseen_is_not_put_where_somebody_stands(bool taken)
    {
        using var shop = new SmallShop();
        var (shopper, other, goal) = (shop.Send("pasta"), shop.Send("soda"), new Vector3(2, 0, -2));
        // Both must stand still where they are put, or their own plans would move them during the
        // test.
        foreach (var one in (Shopper[])[shopper, other]) one.StopCoroutines();
        shopper.Bearing.PutDown(new(-2, 0, -2));
        other.Bearing.PutDown(taken ? goal : new(0, 0, -3));
        shopper.Run(shopper.Leisure.Stroll(goal));
        shop.Wait(0.1f);
        // The goal is four metres away, and 0.1 s on foot covers hardly any of that, so only
        // catching up can bring the shopper within a metre of it. If the other stands there, they
        // must stay further off.
        shopper.Leisure.CatchUp();
        Assert.Equal(taken, Crowd.Apart(goal, shopper.Node.Position) > 1);
    }

    [Fact]
    public void Who_is_called_on_the_way_to_a_lift_boards_it_at_its_door_not_from_afar()
    {
        using var shop = new SmallShop();
        var (shopper, step) = PutNearLift(shop, new(-5, 0, -2));
        // Answers yes whenever it is asked, so the call away from the stroll can come at any
        // moment of it.
        shopper.TurnBack = () => true;
        shopper.Run(shopper.Leisure.Stroll(new(2, ShopFloors.Height, -1.5f)));
        Assert.True(shop.Until(() => shopper.Doors.AtLift, 30), shopper.Rescue.Describe());
        // The walk began some 5.4 m from the doorstep. Boarding within half a metre of it shows
        // that the shopper went up to the door first.
        Assert.InRange(Crowd.Apart(step, shopper.Node.Position), 0, 0.5f);
    }

    [Fact]
    public void Who_is_called_on_the_way_to_a_lift_and_comes_too_late_for_it_waits_for_another_turn()
    {
        using var shop = new SmallShop();
        var (shopper, _) = PutNearLift(shop, new(-5, 0, -2));
        var (lift, other) = (ShopLift.All[0], new Node("Somebody"));
        shopper.TurnBack = () => true;
        shopper.Run(shopper.Leisure.Stroll(new(2, ShopFloors.Height, -1.5f)));
        shop.Wait(1);
        ShopLift.EndTurns(shopper.Node);
        // The condition acts too: each poll takes the turn for the other, which keeps the lift
        // from the shopper. It would come true if the other were refused or the shopper boarded,
        // so here running out the 15 seconds is the success.
        Assert.False(shop.Until(() => !lift.TakeTurn(0, other) || shopper.Doors.AtLift, 15), shopper.Rescue.Describe());
        ShopLift.EndTurns(other);
        Assert.True(shop.Until(() => shopper.Doors.AtLift, 15), shopper.Rescue.Describe());
    }

    [Fact]
    public void Who_is_called_on_the_way_to_a_lift_that_others_take_waits_beside_it_not_from_afar()
    {
        using var shop = new SmallShop();
        var (shopper, step) = PutNearLift(shop, new(-5, 0, -2));
        // Taken before the stroll starts, so the shopper never gets a turn and has to wait. They
        // may stand up to 1.5 m from the doorstep, as the place beside it is for those who wait.
        ShopLift.All[0].TakeTurn(0, new("Somebody"));
        shopper.TurnBack = () => true;
        shopper.Run(shopper.Leisure.Stroll(new(2, ShopFloors.Height, -1.5f)));
        Assert.True(shop.Until(() => shopper.Doors.AwaitsTurn, 30), shopper.Rescue.Describe());
        Assert.InRange(Crowd.Apart(step, shopper.Node.Position), 0, 1.5f);
    }

    [Fact]
    public void Nobody_is_called_away_from_a_lift_also_not_who_looks_round()
    {
        using var shop = new SmallShop(goods: ["pasta", "teddy"]);
        AddLift();
        var shopper = shop.Send("teddy");
        Assert.True(shop.Until(() => shopper.BasketCount == 1, 60), shopper.Rescue.Describe());
        shopper.StopCoroutines();
        shopper.Run(shopper.Around.Stop(greets: false));
        Assert.True(shop.Until(() => shopper.Around.Lingers, 20));
        // Checked first away from the lift, so that the opposite answer below can be put down to
        // the lift and not to the lingering.
        Assert.True(shopper.Leisure.AtLeisure(standing: true));
        shopper.Bearing.PutDown(ShopLift.All[0].DoorStep(1));
        shopper.Run(shopper.Doors.Ride(1, 0, 0));
        shop.Wait(0.1f);
        // They still linger while awaiting their turn. Looking round alone would leave them at
        // leisure, so it is the wait for the lift that must rule it out.
        Assert.True(shopper.Around.Lingers && shopper.Doors.AwaitsTurn);
        Assert.False(shopper.Leisure.AtLeisure(standing: true));
    }

    [Fact]
    public void Who_rides_down_to_pay_is_not_taken_to_another_line_meanwhile()
    {
        using var shop = new SmallShop(goods: ["pasta", "teddy"]);
        AddLift();
        var (first, shopper) = (shop.Send("pasta"), shop.Send("teddy"));
        Assert.True(shop.Until(() => shopper.BasketCount == 1, 60), shopper.Rescue.Describe());
        first.StopCoroutines();
        shopper.StopCoroutines();
        foreach (var one in (Shopper[])[first, shopper])
        {
            // Each leaves whatever line they are in before joining the till's, which puts the
            // first ahead of the shopper in a known order.
            one.Rescue.LineTill()?.Line.LetGo(one);
            shop.People.Till.Line.Join(one);
        }
        shopper.Bearing.PutDown(ShopLift.All[0].DoorStep(1));
        shop.Wait(0.1f);
        // The counter-check: standing in the same line without a ride, the shopper may be taken to
        // another one.
        Assert.True(shopper.Queue.MayQueueElsewhere);
        shopper.Run(shopper.Doors.Ride(1, 0, 0));
        Assert.True(shop.Until(() =>
        {
            // Asserted at each poll, not just at the end, so that one wrong moment during the ride
            // is enough to fail.
            Assert.False(shopper.Queue.MayQueueElsewhere);
            return ShopFloors.At(shopper.Node.Position.Y) == 0;
        }, 20));
    }

    [Fact]
    public void Who_finds_a_place_taken_does_not_stand_before_the_lift_instead()
    {
        using var shop = new SmallShop();
        AddLift();
        var step = ShopLift.All[0].DoorStep(0);
        // The other stands on the wanted place and the third one step further from the lift. The
        // next place on the near side would be only 0.5 m from the middle of the doorstep, which
        // is the least the result may keep.
        var want = step + new Vector3(0.5f + Shopper.TakenAside, 0, 0);
        var (who, other) = (new Node("Who").Add(new Walker()), new Node("Other") { Position = want });
        other.Add(new Walker());
        new Node("Third") { Position = want + new Vector3(Shopper.TakenAside, 0, 0) }.Add(new Walker());
        Assert.True(who.FindSpot(want, Shopper.TakenAside, out var spot));
        Assert.InRange(spot.X - step.X, 0.5f, 3);
        Assert.True(who.FindSpot(step, Shopper.TakenAside, out spot));    // whoever rides does
        Assert.Equal(step, spot);
        // Nobody may pick a place inside the car, not even when it is empty.
        Assert.False(who.FindSpot(ShopLift.All[0].Inside(0), Shopper.TakenAside, out _));
    }

    [Fact]
    public void Who_steps_out_into_a_crowd_does_not_stand_between_the_lifts_posts()
    {
        using var shop = new SmallShop();
        AddLift();
        var step = ShopLift.All[0].DoorStep(0);
        var who = new Node("Who").Add(new Walker());
        for (var i = 0; i < 10; i++)
            new Node("Other") { Position = step + new Vector3(0.45f * (i % 5 - 2), 0, -0.46f * (i / 5)) }.Add(new Walker());
        // The lift is towards greater Z, so the free place must be level with the step or up to 2
        // m further into the shop.
        Assert.InRange(who.FreeSpot(step, 0.45f).Z, step.Z - 2, step.Z);
    }

    [Fact]
    public void Who_stands_at_the_wall_beside_a_lift_walks_past_its_doors_not_through_the_car()
    {
        using var shop = new SmallShop();
        var (shopper, step) = PutNearLift(shop, new(2, 0, 0.7f));
        // Start and goal lie on either side of the lift, both 0.7 m deeper than its doorstep, so
        // the straight line between them leads through the car.
        shopper.Run(shopper.WalkTo(step + new Vector3(-2, 0, 0.7f)));
        Assert.True(shop.Until(() =>
        {
            var at = shopper.Node.Position;
            Assert.False(MathF.Abs(at.X - step.X) < 0.4f && at.Z > -0.7f, "in a shut lift");
            return at.X < step.X - 1.5f;
        }, 20));
    }

    [Fact]
    public void Whoever_is_sent_home_during_a_ride_steps_out_through_open_doors()
    {
        using var shop = new SmallShop(goods: ["pasta", "teddy"]);
        AddLift();
        var shopper = shop.Send("teddy");
        Assert.True(shop.Until(() => shopper.BasketCount == 1, 60), shopper.Rescue.Describe());
        // Riding alone is not enough: Z above -0.4 makes sure that the shopper is in the car when
        // they are sent home.
        Assert.True(shop.Until(() => shopper.Doors.Riding && shopper.Node.Position.Z > -0.4f, 60), shopper.Rescue.Describe());
        shopper.Rescue.SendHome("a test");
        Assert.True(shop.Until(() =>
        {
            // At each poll they must be riding, at the lift or already before its doors. Anything
            // else means that they were left in the car.
            Assert.True(shopper.Doors.Riding || shopper.Doors.AtLift || shopper.Node.Position.Z < -0.7f, "in a shut lift");
            return !shopper.Doors.Riding && !shopper.Doors.AtLift;
        }, 20));
        Assert.True(shop.Until(() => shop.People.Present == 0, 60));
    }

    [Fact]
    public void A_lifts_door_shuts_on_no_child()
    {
        using var shop = new SmallShop(goods: ["pasta", "teddy"]);
        AddLift();
        var shopper = shop.Send("teddy");
        shopper.Companion = new("Child");
        shopper.Companion.Add(new Tagalong()).Follow(shopper.Node);
        // Out, in again with the teddy, and out to pay.
        foreach (var (floor, inside) in ((int, bool)[])[(1, false), (1, true), (0, false)])
        {
            Assert.True(shop.Until(() => shopper.Doors.AtLift, 60), shopper.Rescue.Describe());
            Assert.True(shop.Until(() => !shopper.Doors.AtLift, 10), shopper.Rescue.Describe());
            var child = shopper.Companion.Position;
            // The child must be clearly in, beyond -0.5, or clearly out, before -0.65. Between the
            // two it would be in the doorway, where both tests are false and neither expected pair
            // fits.
            Assert.Equal((floor, inside, !inside), (ShopFloors.At(child.Y), child.Z > -0.5f, child.Z < -0.65f));
        }
    }

    [Fact]
    public void Full_hair_passes_between_a_lifts_posts_also_with_a_child_along()
    {
        const float hair = 0.29f;                                         // metres from the head's middle
        const float post = 0.335f;                                        // metres from the lift's middle to a post's side
        using var shop = new SmallShop(goods: ["pasta", "teddy"]);
        AddLift();
        var shopper = shop.Send("teddy");
        shopper.Companion = new("Child");
        shopper.Companion.Add(new Tagalong()).Follow(shopper.Node);
        var closest = float.PositiveInfinity;
        for (var rides = 0; rides < 3; rides++)
        {
            Assert.True(shop.Until(() => shopper.Doors.AtLift, 60), shopper.Rescue.Describe());
            // Passes() comes first, so it measures at each poll until the door is behind them. It
            // always returns true and has no say in when the wait ends.
            Assert.True(shop.Until(() => Passes() && !shopper.Doors.AtLift, 10), shopper.Rescue.Describe());
        }
        Assert.True(closest >= hair, $"{closest} metres");

        bool Passes()
        {
            var head = shopper.Node.Get<Animator>()!.Find(Bone.Head)!.Position;
            var aside = ShopLift.All[0].AwayFrom(ShopFloors.At(shopper.Node.Position.Y), head.X);
            // How far the head is before or behind the post, whose depth runs from -0.605 to
            // -0.555: 0 beside it, and -0.095 for a head at Z -0.7.
            var before = head.Z - Math.Clamp(head.Z, -0.605f, -0.555f);
            // The distance seen from above to the post's side. With the head in the middle and
            // level with the post it is 0.335, so hair of 0.29 leaves 0.045 m for swaying aside.
            closest = MathF.Min(closest, new Vector2(post - aside, before).Length());
            return true;
        }
    }

    // Somebody with an item in the basket and nothing to do, so far from the lift's doorstep.
    static (Shopper Shopper, Vector3 Step) PutNearLift(SmallShop shop, Vector3 away)
    {
        AddLift();
        var shopper = shop.Send("pasta");
        Assert.True(shop.Until(() => shopper.BasketCount == 1, 60), shopper.Rescue.Describe());
        // Without this the shopper would go on to the till with the pasta instead of staying where
        // the test puts them.
        shopper.StopCoroutines();
        var step = ShopLift.All[0].DoorStep(0);
        shopper.Bearing.PutDown(step + away);
        return (shopper, step);
    }

    static void AddLift()
    {
        // The node stays inactive until the lift has its holders, one for each of the two floors,
        // and is switched on only when it is complete.
        var lift = new Node("Lift") { Active = false };
        Node Holder(string name) => new(name, lift) { LocalPosition = new(-5.25f, 0, 0) };
        lift.Add(new ShopLift { Holders = [Holder("Floor1"), Holder("Floor2")] });
        lift.Active = true;
    }

    /// <summary>
    /// A counter that is open, never busy and never full. The order of Guests is the order of
    /// turns, and showing an order only remembers whose it is: a test has to set Served itself, or
    /// the guest waits in vain.
    /// </summary>
    sealed class Counter : ICafeCounter
    {
        public readonly List<Shopper> Guests = [];
        public Shopper? Order;
        public bool Open { get; set; } = true;
        public bool Brewing => false;
        public bool Full => false;
        public void Join(Shopper shopper) => Guests.Add(shopper);
        public void Leave(Shopper shopper) => Guests.Remove(shopper);
        /// <summary>
        /// Somebody who hasn't joined has the index -1 and so isn't first either.
        /// </summary>
        public bool IsFirst(Shopper shopper) => Guests.IndexOf(shopper) == 0;
        public Vector3 Spot { get; init; } = new(3, 0, -2);
        public void ShowOrder(Shopper shopper) => Order = shopper;
    }

    [Theory]
    [InlineData(true, 0, 5), InlineData(false, 1, 3)]
    public void A_drink_is_ordered_and_waited_for_but_not_for_ever(bool served, int missed, int stars)
    {
        using var shop = new SmallShop();
        var counter = new Counter();
        shop.People.Bar = counter;
        var shopper = shop.Send("pasta");
        shopper.Drink = shop.Catalog.Product("latte");
        Assert.True(shop.Until(() => counter.Order == shopper, 90), shopper.Rescue.Describe());
        Assert.True(shopper.Order.AtBar);
        shopper.Order.Served = served;
        var ordered = Time.Now;
        Assert.True(shop.Until(() => !shopper.Order.AtBar, 60));
        // 42 × 0.75 × 1.6 makes 50.4 s, which lies between the 50 and 52 allowed to whoever gets
        // nothing. Whoever is served leaves the bar within a second.
        Assert.InRange(Time.Now - ordered, served ? 0 : 50, served ? 1 : 52);         // 42 s of patience, by three quarters, by 1.6
        Assert.True(shop.Until(() => shop.People.Present == 0, 90));
        Assert.Equal((missed, stars), (shopper.Missed, shop.Left[0].Stars));
        if (!served) Assert.Equal(ReviewReasons.NoCoffee, shopper.Opinion.ReviewReason);
    }

    [Fact]
    public void Whoever_waits_behind_others_for_a_drink_stays_until_it_is_their_turn()
    {
        using var shop = new SmallShop();
        var counter = new Counter();
        shop.People.Bar = counter;
        foreach (var want in (string[])["pasta", "soda", "chips"]) shop.Send(want).Drink = shop.Catalog.Product("latte");
        Assert.True(shop.Until(() => counter.Guests.Count == 3, 90));
        // Last by arrival at the counter, which need not be the last one sent.
        var last = counter.Guests[2];
        // Nobody is served here, so the two ahead make way only when their patience ends, after
        // some 50 s each. That fits into the 150 s, and the last one must not have given up
        // meanwhile.
        Assert.True(shop.Until(() => counter.Order == last, 150), last.Rescue.Describe());
        Assert.Equal(0, last.Missed);
    }

    [Fact]
    public void Only_one_stands_at_the_cafe_counter_and_the_others_keep_apart_until_it_is_their_turn()
    {
        const float apart = 0.6f;                                         // metres
        using var shop = new SmallShop(apart: true);
        AddLift();
        var counter = new Counter { Spot = new(3, ShopFloors.Height, -0.98f) };
        shop.People.Bar = counter;
        foreach (var want in (string[])["pasta", "soda", "chips"]) shop.Send(want).Drink = shop.Catalog.Product("latte");
        Assert.True(shop.Until(() => counter.Guests.Count == 3 && counter.Guests.TrueForAll(Upstairs), 90));
        // Time for all three to settle in their places, since the distances are checked as soon as
        // the first is at the bar.
        shop.Wait(8);
        for (var left = 3; left > 0; left--)
        {
            var first = counter.Guests[0];
            Assert.True(shop.Until(() => first.Order.AtBar, 15), first.Rescue.Describe());
            Assert.InRange(Crowd.Flat(first.Node.Position - counter.Spot).Length(), 0, 0.2f);
            // Each of those who wait is compared with all guests, the one at the bar included, and
            // skips only themselves.
            foreach (var one in counter.Guests.Skip(1))
                foreach (var other in counter.Guests)
                    Assert.True(one == other || Crowd.Apart(one.Node.Position, other.Node.Position) > apart, one.Rescue.Describe());
            // Taken off the list by hand, so that Guests[0] is the next guest in the following
            // round, however long the served one takes to go.
            counter.Leave(first);
            first.Order.Served = true;
        }
        Assert.True(shop.Until(() => shop.People.Present == 0, 120));

        static bool Upstairs(Shopper shopper) => ShopFloors.At(shopper.Node.Position.Y) == 1 && !shopper.Doors.Riding;
    }

    [Fact]
    public void In_the_rain_an_umbrella_is_open_outside_left_at_the_door_and_taken_back()
    {
        using var shop = new SmallShop();
        shop.People.Wet.On = true;
        var shopper = shop.Send("pasta");
        shopper.Umbrella = new(shopper, shop.People, 9);
        Assert.Equal(2, shopper.Umbrella.Color);
        shop.Wait(1);
        Assert.True(shopper.Umbrella.Open);
        Assert.True(shop.Until(() => shopper.Umbrella.InStand, 40), shopper.Rescue.Describe());
        Assert.True(shop.Until(() => shopper.Paid, 60));
        Assert.True(shop.Until(() => shopper.Umbrella.Open, 30));
        Assert.True(shopper.Node.Position.Z > 0.7f);
        // The umbrella is in its owner's hand again, so the stand has nothing more to give back.
        Assert.False(shop.People.Wet.Stand!.GiveBack(shopper, quiet: true));
        // Back across the 0.7 m at which it was open just now, and nearer to the door. A step back
        // must not put the umbrella away again.
        shopper.Node.Position = shopper.Node.Position with { Z = 0.6f };   // makes room for somebody
        shop.Wait(0.1f);
        Assert.True(shopper.Umbrella.Open);
        Assert.True(shop.Until(() => shop.People.Present == 0, 60));
    }
}
