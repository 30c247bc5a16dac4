/*
 * Puts friends into a live shop, ends their play with GoHome and watches how they leave: through
 * the shop's door, past a passer-by, apart from each other and clear of a lift. Where the way
 * itself is measured, the test looks up the WayOff in the world, as GoHome returns nothing that it
 * uses. Distances are gathered inside the conditions given to live.Until, so they are sampled
 * while the game runs. In these scenes the street lies at positive z and the shop at negative z.
 */
namespace Pennyway.Tests.InEvents;

/// <summary>How those go home who kept the player company.</summary>
public class WayOffTests
{
    [Fact]
    public void Whoever_waited_for_the_doors_to_open_has_the_doorway_first()
    {
        const float doorway = 0.7f;                                       // metres from its middle
        using var live = new LiveShop(LiveShop.SaveOf(6, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        Vector3 door = new(ShopDoor.DoorX, 0, 0), before = door with { Z = 1.7f };
        // The two must be there before the day opens; otherwise nobody would come in as the child
        // goes out.
        live.Until(() => shop.People.Shoppers.Count(Waits) == 2, 90, "two who wait");
        var child = Friend.Join(shop, new("Props", shop.Node), door + new Vector3(0.5f, 0, -1.1f), 180, child: true);
        live.Wait(1);
        shop.Day.Open();
        live.Wait(0.5f);
        child.GoHome();
        var nearest = float.MaxValue;
        live.Until(() =>
        {
            // Until a WayOff exists there is nothing to measure, so the wait goes on.
            if (World.First<WayOff>()?.Node.Position is not { } at) return false;
            // Gaps count just while the one who leaves is within 0.7 metres of the door's middle;
            // the wait ends once they are 0.7 metres out on the street.
            if (Crowd.Apart(at, door) < doorway)
                foreach (var one in shop.People.Shoppers) nearest = MathF.Min(nearest, Crowd.Apart(one.Node.Position, at));
            return at.Z > doorway;
        }, 40, "the way out");
        Assert.True(nearest > 0.6f, $"they squeeze past each other, {nearest} metres apart");

        bool Waits(Shopper one) => Crowd.Apart(one.Node.Position, before) < 0.9f;
    }

    [Fact]
    public void Whoever_comes_by_as_a_play_ends_is_let_past_at_once()
    {
        const float bodies = 0.34f;                                       // metres from one to the other
        using var live = new LiveShop(LiveShop.SaveOf(6, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        Vector3 stands = new(ShopDoor.DoorX + 3, 0, -1);
        var comes = new Node("Comes by", shop.Node) { Position = stands - new Vector3(2, 0, 0), Rotation = Maths.Euler(0, 90, 0) }.Add(new Walker());
        var child = Friend.Join(shop, new("Props", shop.Node), stands - new Vector3(0, 0, 2), 180, child: true);
        live.Wait(1);
        comes.Run(comes.WalkTo(stands + new Vector3(4, 0, 0)));
        live.Until(() => comes.GaitSpeed > 0.9f, 5, "a walk");
        // At 0.28 metres the two start closer than the 0.34 that counts as one in the other, so
        // the test measures how quickly they part, not whether they touch.
        child.Node.Position = comes.Node.Position + new Vector3(0.28f, 0, 0);
        live.Wait(0.02f);
        child.GoHome();
        var together = 0f;
        live.Until(() =>
        {
            if (World.First<WayOff>() is { } home && Crowd.Apart(Shown(home), Shown(comes)) < bodies) together += Time.Delta;
            return comes.Node.Position.X > stands.X + 3;
        }, 12, "the end of the way");
        Assert.True(together < 0.8f, $"one in the other for {together} seconds");

        // Bodies can be drawn aside from their node, so the offset is added to get what the player
        // sees.
        static Vector3 Shown(Walker who) => who.Node.Position + who.Bearing.ShownOffset;
    }

    /// <summary>While a play lasts, whoever comes too near isn't in the picture: both show at once as it ends.</summary>
    [Fact]
    public void Heads_are_apart_from_the_moment_in_which_a_play_ends()
    {
        using var live = new LiveShop(LiveShop.SaveOf(6, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        var props = new Node("Props", shop.Node);
        Friend[] both = [.. Geo.Sides.Select(side => Friend.Join(shop, props, new(ShopDoor.DoorX + 2 + 0.14f * side, 0, -1.4f), 180, child: false))];
        live.Wait(1);
        foreach (var one in both) one.GoHome();
        live.Wait(0.01f);                                                 // one frame
        var heads = new HeadWatch(shop);
        heads.Look();
        Assert.True(heads.Deepest < HeadWatch.DeepMeeting, $"one head is {heads.Deepest} metres in the other");
    }

    /// <summary>Upstairs a small play may be so near to the lift that its doors are back behind whoever looked on.</summary>
    [Fact]
    public void Nobody_lingers_in_a_lifts_door_as_a_play_ends()
    {
        using var live = new LiveShop(seed: 3);
        live.Play(new() { Floors = 3 });
        var shop = live.Director;
        var child = Friend.Join(shop, new("Props", shop.Node), ShopLift.Nearest(1, 0)!.DoorStep(1) with { Z = -0.6f }, 180, child: true);
        live.Wait(1);
        child.GoHome();
        child.Node.Destroy();
        var watch = new FloorWatch();
        // Five seconds in steps of a thirtieth give about 150 looks, so a short stay in the door
        // is caught as well.
        for (var ends = Time.Now + 5; Time.Now < ends;)
        {
            live.Wait(1 / 30f);
            watch.Look();
        }
        Assert.True(watch.Faults.Count == 0, string.Join("\n", watch.Faults));
    }
}
