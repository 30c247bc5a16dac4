/*
 * Runs the shop's two kinds of door in a headless host and reads leaves, lamp and glow after set
 * waits. A side entrance keeps count of its walkers: each Open needs its own Close, and the leaves
 * shut only at the last one. The front door runs on time instead, through HoldOpen.
 */
namespace Pennyway.Tests.InShop;

public class DoorTests
{
    [Fact]
    public void A_side_entrance_shuts_behind_the_last_walker()
    {
        using var host = new HeadlessHost();
        var catalog = new ShopCatalog { Toon = new("Toon", Look.Toon) };
        var shop = new Node("Shop");
        var walker = shop.Add(new Sways());
        var right = ShopEntrance.Create(shop, catalog, 27.45f);
        var left = ShopEntrance.Create(shop, catalog, 14.85f);
        // The right one was created first, yet the list goes by position. From 20 the left one is
        // nearer, 5.15 against 7.45.
        Assert.Equal([left, right], ShopEntrance.All);
        Assert.Equal(left, ShopEntrance.Nearest(20));

        var glimpse = left.Node.Child("InGlow")!;
        float Gap() => left.Node.Child("LeafR")!.LocalPosition.X;
        walker.Run(left.Open());
        host.Wait(0.5f);
        Assert.Equal(0.475f, Gap(), 3);
        var second = walker.Run(left.Open());
        host.Wait(0.2f);
        Assert.False(second!.Running);                                    // already open: only a moment
        // Two have opened and one closes, so another walker still keeps the leaves apart.
        left.Close();
        host.Wait(0.6f);
        Assert.Equal(0.475f, Gap(), 3);
        left.Close();
        host.Wait(0.2f);
        walker.Run(left.Open());                                          // somebody comes while it shuts
        host.Wait(0.8f);
        Assert.True(glimpse.Active && Gap() > 0.47f);
        left.Close();
        host.Wait(0.6f);
        Assert.Equal((false, 0.165f), (glimpse.Active, MathF.Round(Gap(), 3)));

        right.Node.DestroyNow();
        Assert.Equal([left], ShopEntrance.All);
    }

    [Fact]
    public void The_front_door_stays_open_a_second_longer_than_it_is_held()
    {
        using var host = new HeadlessHost();
        Node leaf = new("Left"), lamp = new("Green");
        var door = new Node("Door").Add(new ShopDoor { LeftLeaf = leaf, LedOn = lamp });
        Assert.False(lamp.Active);
        // Held for 0.6 plus a second, it closes at about 1.6; the lamp is read at 0.5, 1.4 and
        // 1.9.
        door.HoldOpen(0.6f);
        host.Wait(0.5f);
        Assert.True(lamp.Active && door.Openness > 0.7f && leaf.LocalPosition.X < -0.5f);
        host.Wait(0.9f);
        Assert.True(lamp.Active);
        host.Wait(0.5f);
        Assert.False(lamp.Active);
        host.Wait(2);
        Assert.InRange(leaf.LocalPosition.X, -0.01f, 0);
    }
}
