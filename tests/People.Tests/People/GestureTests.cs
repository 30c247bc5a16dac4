/*
 * Plays a small stocked shop in simulated time and checks that chats come to an end and that goods
 * in a shopper's hand return to stock. Both live tests open the day, wait in steps until the
 * wanted moment turns up, and only then check what follows from it. The third needs no customers:
 * it raises the low memory signal and reads how many places are cut.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>What people do besides shopping: they must never lose an item or stand about for ever.</summary>
public class GestureTests
{
    /// <summary>
    /// Begins with a comma because it continues a list of JSON members. The two shelves together
    /// hold 40 of each product.
    /// </summary>
    const string Goods = """
        ,"level":9,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[{"product":"pasta","count":20},{"product":"rice","count":20},{"product":"flour","count":20},{"product":"sugar","count":20}]},
        {"fixture":"wall_shelf","cell":3,"atWall":true,"sections":[{"product":"pasta","count":20},{"product":"rice","count":20},{"product":"flour","count":20},{"product":"sugar","count":20}]}]
        """;

    [Fact]
    public void Two_neighbours_meet_talk_and_part()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, Goods));
        shop.Play();
        var director = shop.Director;
        director.People.Meetings.Chance = 1;
        director.Tills.Auto = true;
        director.Day.Open();
        Meeting? meeting = null;
        for (int i = 0; i < 240 && meeting == null; i++)
        {
            shop.Wait(1);
            // A clock of 0 or more marks a meeting under way, for which a guest is expected too.
            meeting = director.People.Meetings.All.FirstOrDefault(one => one is { Clock: >= 0, Over: false });
        }
        Assert.NotNull(meeting);
        var (host, shopper) = (meeting.Host, meeting.Guest!);
        Assert.True(host.Chat.Chatting && shopper.Chat.Chatting);
        Assert.InRange(Vector3.Distance(host.Node.Position, shopper.Node.Position), 0.5f, 0.9f);
        shop.Wait(12);
        Assert.True(meeting.Over);
        // Somebody who has left the shop counts as parted, so only the living are asked.
        Assert.False(host is { Alive: true, Chat.Chatting: true } || shopper is { Alive: true, Chat.Chatting: true });
    }

    [Fact]
    public void An_item_that_is_being_admired_is_the_shoppers_and_comes_back_with_the_rest()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, Goods));
        shop.Play();
        var director = shop.Director;
        director.Day.Open();
        Shopper? who = null;
        // Steps of 0.05 seconds, up to 120 seconds in all, so that the short time an item is in
        // the hand is not skipped.
        for (int i = 0; i < 2400 && who == null; i++)
        {
            shop.Wait(0.05f);
            who = director.People.Shoppers.FirstOrDefault(one => one.Admired.InHand);
        }
        Assert.NotNull(who);
        List<ProductDefinition> goods = [];
        who.Goods.BasketProducts(goods);
        // Stock is noted before the shopper is sent home. With pasta, pasta and rice in the
        // basket, pasta must rise by 2 and rice by 1.
        var had = goods.Distinct().ToDictionary(product => product, director.State.GoodsOf);
        who.Rescue.SendHome("a test");
        shop.Wait(1);
        foreach (var product in had.Keys) Assert.Equal(had[product] + goods.Count(one => one == product), director.State.GoodsOf(product));
    }

    [Fact]
    public void A_device_short_of_memory_gets_fewer_people()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, Goods));
        shop.Play();
        var memory = new ShortMemory(shop.Director);
        Assert.Equal(0, memory.Places(20));
        memory.Start();
        // Start has to come first: without a handler the delegate would be null and the call would
        // throw.
        Device.LowMemory!();
        Assert.Equal([-6, -2, 0], new[] { 20, 10, 6 }.Select(memory.Places));
        memory.End();
    }
}
