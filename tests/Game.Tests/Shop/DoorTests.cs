namespace Pennyway.Tests;

public class DoorTests
{
    [Fact]
    public void A_side_entrance_shuts_behind_the_last_walker()
    {
        using var host = new HeadlessHost();
        var catalog = new MarketCatalog { Toon = new("Toon", Look.Toon) };
        var shop = new Node("Shop");
        var walker = shop.Add(new Sways());
        var right = ShopEntrance.Create(shop, catalog, 27.45f);
        var left = ShopEntrance.Create(shop, catalog, 14.85f);
        Assert.Equal([left, right], ShopEntrance.All);
        Assert.Equal(left, ShopEntrance.Nearest(20));

        var glimpse = left.Node.Child("InGlow")!;
        float Gap() => left.Node.Child("LeafR")!.LocalPosition.X;
        walker.Run(left.Open());
        host.Until(() => false, 0.5f);
        Assert.Equal(0.475f, Gap(), 3);
        var second = walker.Run(left.Open());
        host.Until(() => false, 0.2f);
        Assert.False(second!.Running);                                    // already open: only a moment
        left.Close();
        host.Until(() => false, 0.6f);
        Assert.Equal(0.475f, Gap(), 3);
        left.Close();
        host.Until(() => false, 0.2f);
        walker.Run(left.Open());                                          // somebody comes while it shuts
        host.Until(() => false, 0.8f);
        Assert.True(glimpse.Active && Gap() > 0.47f);
        left.Close();
        host.Until(() => false, 0.6f);
        Assert.Equal((false, 0.165f), (glimpse.Active, MathF.Round(Gap(), 3)));

        right.Node.DestroyNow();
        Assert.Equal([left], ShopEntrance.All);
    }

    [Fact]
    public void The_front_door_stays_open_a_second_longer_than_it_is_held()
    {
        using var host = new HeadlessHost();
        Node leaf = new("Left"), lamp = new("Green");
        var door = new Node("Door").Add(new ShopDoor { Left = leaf, LedOn = lamp });
        Assert.False(lamp.Active);
        door.HoldOpen(0.6f);
        host.Until(() => false, 0.5f);
        Assert.True(lamp.Active && door.Openness > 0.7f && leaf.LocalPosition.X < -0.5f);
        host.Until(() => false, 0.9f);
        Assert.True(lamp.Active);
        host.Until(() => false, 0.5f);
        Assert.False(lamp.Active);
        host.Until(() => false, 2);
        Assert.InRange(leaf.LocalPosition.X, -0.01f, 0);
    }

    [Fact]
    public void A_decoration_on_trial_goes_unless_it_is_bought()
    {
        using var host = new HeadlessHost();
        Node rug = new("Rug") { Active = false }, bench = new("Bench") { Active = false };
        var decor = new Node("Decor").Add(new ShopDecor { Pieces = [new("rug", rug, null), new("bench", bench, null)] });
        int lost = 0;
        bool looking = true;
        decor.Try("rug", () => looking, () => lost++);
        Assert.Equal(("rug", true), (decor.Trying, rug.Active));
        decor.Reveal("rug");
        looking = false;
        host.Until(() => false, 1);
        Assert.Equal((0, true, 1f), (lost, rug.Active, MathF.Round(rug.Scale.X, 2)));

        decor.Try("bench", () => looking, () => lost++);
        host.Until(() => false, 0.2f);
        Assert.Equal((1, false, null), (lost, bench.Active, decor.Trying));
        decor.Try("bench", null, () => lost++);
        decor.Apply(["rug"]);
        Assert.Equal((2, false, true), (lost, bench.Active, rug.Active));
    }
}
