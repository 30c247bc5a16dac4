namespace Pennyway.Tests;

/// <summary>How those go home who kept the player company.</summary>
public class WayOffTests
{
    [Fact]
    public void Whoever_waited_for_the_doors_to_open_has_the_doorway_first()
    {
        const float Doorway = 0.7f;                                       // metres from its middle
        using var live = new LiveShop(LiveShop.SaveOf(6, LiveShop.Shelves));
        live.Play();
        var shop = live.Director;
        Vector3 door = new(ShopDoor.DoorX, 0, 0), before = door with { Z = 1.7f };
        live.Until(() => shop.People.Shoppers.Count(Waits) == 2, 90, "two who wait");
        var child = Friend.Join(shop, new("Props", shop.Node), door + new Vector3(0.5f, 0, -1.1f), 180, child: true);
        live.Wait(1);
        shop.Day.Open();
        live.Wait(0.5f);
        child.GoHome();
        var nearest = float.MaxValue;
        live.Until(() =>
        {
            if (World.First<WayOff>()?.Node.Position is not { } at) return false;
            if (Crowd.Apart(at, door) < Doorway)
                foreach (var one in shop.People.Shoppers) nearest = MathF.Min(nearest, Crowd.Apart(one.Node.Position, at));
            return at.Z > Doorway;
        }, 40, "the way out");
        Assert.True(nearest > 0.6f, $"they squeeze past each other, {nearest} metres apart");

        bool Waits(Shopper one) => Crowd.Apart(one.Node.Position, before) < 0.6f;
    }
}
