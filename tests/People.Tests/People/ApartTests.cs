/*
 * Checks the distances people keep, partly with bare Walkers and Shoppers in a HeadlessHost and
 * partly with animated bodies in a SmallShop. A proposed point or step is passed to HandsOff.Past,
 * Arm.GoRound or WayThrough.Step, and the answer is compared with where the neighbours stand.
 * Crowd.Taken decides whether a place is free for whoever asks. The two tests in the SmallShop
 * stop the grown-up's coroutines first, so that shopping doesn't move the pair while they are
 * measured.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>People who are close to each other: nobody's hand goes through somebody else, and all have the room they take.</summary>
public class ApartTests
{
    // Towards the middle of a neighbour, so high over the floor; where the hand stays, so far from it.
    [Theory]
    [InlineData(0.95f, 0.28f)]                                            // the head
    [InlineData(0.5f, 0.21f)]                                             // the trunk
    [InlineData(1.4f, 0)]                                                 // over the head there is room
    public void A_hand_goes_round_a_neighbour(float high, float stays)
    {
        using var host = new HeadlessHost(1);
        var who = new Node("Who").Add(new Walker());
        var other = new Node("Other") { Position = new(0.5f, 0, 0) }.Add(new Walker());
        for (var x = 0f; x <= 0.5f; x += 0.05f)
        {
            var hand = HandsOff.Past(who, new(x, high, 0.02f));
            Assert.True(Crowd.Apart(hand, other.Node.Position) > stays - 0.001f, $"from {x} to {hand}");
            Assert.True(hand.X < 0.52f, "behind their back");
            // A point that is already far enough away must come back unchanged: for the head, 0.2
            // is 0.3 metres off and stays, while 0.25 is within 0.28 and may be moved.
            if (0.5f - x > stays) Assert.Equal(new(x, high, 0.02f), hand);
        }
    }

    /// <summary>Somebody comes right up to a raised hand.</summary>
    [Fact]
    public void A_hand_that_gives_way_stays_before_the_own_back()
    {
        using var host = new HeadlessHost(1);
        var who = new Node("Who").Add(new Walker());
        var shoulder = new Node("UpperArmR", who.Node) { LocalPosition = new(0.1f, 0.68f, 0) };
        var elbow = new Node("LowerArmR", shoulder) { LocalPosition = new(0, -0.14f, 0) };
        new Node("HandR", elbow) { LocalPosition = new(0, 0, 0.14f) };
        // The hand starts at (0.1, 0.54, 0.14), so this neighbour stands about 5 centimetres from
        // it over the floor, and the arm has to give way.
        new Node("Other") { Position = new(0.05f, 0, 0.12f) }.Add(new Walker());
        var arm = new Arm(1);
        arm.Bind(who.Node.Add(new Animator()));
        arm.GoRound(who);
        Assert.True(arm.Fist is { Z: > 0 }, $"the hand is at {arm.Fist}");
    }

    [Fact]
    public void A_child_and_a_box_take_room_too()
    {
        using var host = new HeadlessHost(1);
        var asker = new Node("Asker");
        var carrier = new Node("Carrier").Add(new Walker());
        Vector3 near = new(0.5f, 0, 0);
        // The carrier alone leaves the place free; the box of 0.16 metres, added for it, takes it.
        Assert.False(Crowd.Taken(near, asker, 0.42f));
        Crowd.Add(carrier.Node, Walker.Radius + 0.16f, carrier);
        Assert.True(Crowd.Taken(near, asker, 0.42f));

        var parent = new Node("Parent") { Position = new(4, 0, 0) }.Add(new Shopper());
        parent.Companion = new("Child") { Position = new(3, 0, 0) };
        Assert.True(Crowd.Taken(new(2.8f, 0, 0), asker, 0.42f));
        // The same spot is free for the parent, whose own companion doesn't count as in the way.
        Assert.False(Crowd.Taken(new(2.8f, 0, 0), parent.Node, 0.42f));
    }

    // Straight on it would run into its grown-up or another child.
    [Theory]
    [InlineData(0, 0, 0.27f)]
    [InlineData(2, 0, 0.34f)]
    [InlineData(2.5f, 0, 0.33f)]
    [InlineData(2.5f, 0.1f, 0.43f)]                                       // with a long toy
    public void A_child_runs_round_whoever_is_in_its_way(float x, float takesMore, float stays)
    {
        const float step = 0.03f;                                         // metres
        using var host = new HeadlessHost(1);
        var parent = new Node("Parent").Add(new Shopper());
        var child = parent.Companion = new("Child") { Position = new(x + 0.02f, 0, 0.7f) };
        new Node("Other") { Position = new(2.5f, 0, 0) }.Add(new Shopper()).Companion = new("Friend") { Position = new(2, 0, 0) };
        // For x = 0 the parent stands at this point, for 2 the other child, for 2.5 the other
        // grown-up. The way leads straight over it, but for the 2 centimetres the child starts
        // aside.
        Vector3 goal = new(x, 0, -0.7f), there = new(x, 0, 0);
        for (var steps = 0; Crowd.Apart(child.Position, goal) > step; steps++)
        {
            // Straight on, 1.4 metres take about 47 steps, so 100 leave room for a detour but not
            // for being stuck.
            Assert.True(steps < 100, $"held up at {child.Position}");
            var next = child.Position + step * Vector3.Normalize(goal - child.Position);
            child.Position = WayThrough.Step(child, parent.Node, next, takesMore);
            Assert.True(Crowd.Apart(child.Position, there) > stays, $"{child.Position} is in it");
        }
    }

    /// <summary>Theirs come together and stay; neither follows the other once somebody has gone.</summary>
    [Fact]
    public void A_child_takes_a_hand_and_not_the_air_beside_it()
    {
        const float closer = 0.01f;                                       // metres a frame that two who come together still part, in step
        using var shop = new SmallShop();
        var parent = shop.Send("pasta");
        Assert.True(shop.Until(() => parent.BasketCount == 1, 60), parent.Rescue.Describe());
        parent.StopCoroutines();
        parent.Arms.LetGo();
        Assert.True(shop.Until(() => !parent.Arms.Right.Busy, 2), "the hand stays with the basket");
        var child = parent.Companion = shop.People.Body(shop.Catalog.Shoppers[1], "Child", dress: false, null, null);
        child.Scale = new(Grown.Scale * Tagalong.Size);
        child.Add(new Tagalong()).Follow(parent.Node);
        // Arm(1) binds to the bones of the right arm, so this is the child's left, which goes with
        // the parent's right fist.
        var (hands, arm) = (child.Get<HandInHand>()!, new Arm(-1));
        arm.Bind(child.Get<Animator>()!);
        Assert.True(shop.Until(() => hands.HoldShare > 0, 20), "they never take hands");
        // HoldShare runs from 0 to 1 while the hands come together. The gap may shrink as fast as
        // it likes but grow by less than a centimetre a frame, so a hand that jumps away is
        // caught.
        for (var last = Gap(); hands.HoldShare < 1; last = Gap())
        {
            shop.Wait(0.01f);
            Assert.True(Gap() < last + closer, $"{last} and then {Gap()} metres apart");
        }
        Assert.InRange(Gap(), 0, 0.05f);

        // The parent is a metre away at once; the child's fist must be back near its own body a
        // tenth of a second later.
        parent.Bearing.PutDown(parent.Node.Position + new Vector3(1, 0, 0));
        shop.Wait(0.1f);
        Assert.True(Crowd.Apart(arm.Fist!.Value, child.Position) < 0.25f, "it reaches after them");

        float Gap() => Vector3.Distance(arm.Fist!.Value, parent.Arms.RightFist);
    }

    /// <summary>Straight from a high shelf into its arms it would fall through the face.</summary>
    [Fact]
    public void A_toy_comes_down_before_a_childs_face()
    {
        using var shop = new SmallShop();
        var parent = shop.Send("pasta");
        parent.StopCoroutines();
        var child = parent.Companion = shop.People.Body(shop.Catalog.Shoppers[1], "Child", dress: true, null, null);
        child.Scale = new(Grown.Scale * Tagalong.Size);
        var little = child.Add(new Tagalong());
        little.Follow(parent.Node);
        shop.Wait(1);
        var teddy = shop.Catalog.Product("teddy")!;
        var toy = teddy.Spawn(parent.Node)!;
        toy.Position = little.Head.Middle!.Value + new Vector3(0, 0.5f, 0) + 0.1f * child.Forward;
        little.Expect(toy, teddy);
        Juice.HopTo(toy, child, new(0, 0.62f, 0.4f), HandLoad.HalfTurn, 0.42f, height: 0);
        var nearest = float.MaxValue;
        // Twelve frames of a thirtieth watch 0.4 seconds, just short of the 0.42 given to the hop.
        for (var frame = 0; frame < 12; frame++)
        {
            shop.Wait(1 / 30f);
            // Center is in metres of the scaled product, and ToWorld scales again, so it is
            // divided first.
            var middle = Vector3.Transform(teddy.Center / teddy.Scale, toy.ToWorld);
            nearest = MathF.Min(nearest, Vector3.Distance(middle, little.Head.Middle!.Value));
        }
        Assert.True(nearest > 0.2f, $"its middle comes as near as {nearest} metres to the head's");
    }
}
