/*
 * Follows neighbours who come just to look through a whole visit: they enter, one sits down, and
 * closing the shop sends them all home with nothing sold.
 */
namespace Pennyway.Tests;

/// Neighbours who come in to see a new shop.
public class CuriousTests
{
    [Fact]
    public void They_have_a_glass_of_tea_are_nobodys_customers_and_have_gone_when_the_shop_closes()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2));                // its shelves are empty: nobody comes to buy
        shop.Play();
        var (director, people) = (shop.Director, shop.Director.People);
        director.Day.Open();
        shop.Until(() => people.Shoppers.Count(one => one.Node.Position.Z < 0) > 1, 60, "two neighbours in the shop");
        Assert.All(people.Shoppers, one => Assert.True(one.OnlyLooks));
        // They are in Shoppers but must not count in Crowd.
        Assert.Equal(0, people.Crowd);

        shop.Until(() => Sitting() != null, 200, "somebody on the bench");
        // Keeps the node itself, since the shopper will have left the list by the time its pose is
        // checked.
        var body = Sitting()!.Node;
        shop.Wait(3);
        director.Day.Close();
        shop.Until(() => people.Present == 0, 120, "an empty shop");
        Assert.Null(body.Get<SeatPose>());
        Assert.Equal(0, director.Sales.Served);

        Shopper? Sitting() => people.Shoppers.FirstOrDefault(one => one.Node.Get<SeatPose>() != null);
    }
}
