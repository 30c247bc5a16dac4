/*
 * Runs whole shopping trips in a SmallShop and checks what is left when they are over: who paid,
 * who went out, and where the goods are. Every test builds its own shop, sends shoppers in by name
 * of goods or lets demand bring them, and then advances simulated time with Until or Wait. A
 * condition handed to Until is asked again and again on the way, so it can also gather
 * measurements, as Served does.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Whole visits, from the street to the street.</summary>
public class VisitTests
{
    [Fact]
    public void A_shopper_takes_what_is_on_the_list_pays_and_leaves_by_the_door()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta", "candy_bar");
        var exited = false;
        shop.People.Exited += _ => exited = true;

        // Two goods on the list, so two in the basket; the three waits follow the order of a
        // visit, and whichever fails names the stage where the shopper got stuck.
        Assert.True(shop.Until(() => shopper.BasketCount >= 2, 60), "nothing in the basket: " + shopper.Rescue.Describe());
        Assert.True(shop.Until(() => shopper.Paid, 60), "didn't pay: " + shopper.Rescue.Describe());
        Assert.True(shop.Until(() => shop.People.Present == 0, 60), "didn't leave: " + shopper.Rescue.Describe());
        Assert.Equal([(5, true)], shop.Left);
        Assert.True(exited);
        // Nothing is lost or doubled: what was stocked is either still on a shelf or sold.
        Assert.Equal(shop.Stocked, shop.OnShelves + shop.Sold);
    }

    [Fact]
    public void More_shoppers_than_places_before_a_shelf_take_turns_and_all_get_their_goods()
    {
        using var shop = new SmallShop(goods: ["pasta"]);
        var shoppers = new Shopper[8];
        for (var i = 0; i < shoppers.Length; i++)
        {
            shoppers[i] = shop.Send("pasta");
            shop.Wait(0.3f);
        }
        var shared = 0;
        bool Served()
        {
            // Looks at each pair once, since k stays below i. Every look adds one for each pair
            // too close, so two such pairs seen in ten looks make 20 and fail.
            for (var i = 0; i < shoppers.Length; i++)
                for (var k = 0; k < i; k++)
                    if (Standing(shoppers[i]) && Standing(shoppers[k]) && Apart(shoppers[i], shoppers[k]) < 0.25f) shared++;
            // Paid counts as served too, whatever the basket holds by then.
            return shoppers.All(shopper => shopper.BasketCount > 0 || shopper.Paid);
        }
        static bool Standing(Shopper shopper) => shopper is { Alive: true, GaitSpeed: 0 } && shopper.Node.Position.Z < 0;
        static float Apart(Shopper one, Shopper other) => (one.Node.Position - other.Node.Position).Length();

        Assert.True(shop.Until(Served, 40), SmallShop.Describe(shoppers));
        Assert.InRange(shared, 0, 15);                                    // half a second: somebody let past
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8)]
    public void A_busy_day_ends_with_everybody_home_and_every_item_accounted_for(int seed)
    {
        using var shop = new SmallShop(seed, ["pasta", "soda", "chips", "candy_bar", "juice", "jam", "cereal", "cookies"]);
        (shop.People.MostShoppers, shop.People.Demand, shop.People.Phase, shop.People.Paused) = (12, 4, DayPhase.Trading, false);
        (shop.People.DropChance, shop.People.TwoOf) = (0.2f, 0.3f);
        shop.Wait(150);
        Assert.InRange(shop.Left.Count, 6, 100);                          // mostly a dozen

        // Closing comes before the count, because goods still in somebody's basket would be on
        // neither side of the sum below.
        shop.People.Phase = DayPhase.Closing;
        Assert.True(shop.Until(() => shop.People.Present == 0, 120), SmallShop.Describe(shop.People.Shoppers));
        Assert.Equal(shop.Stocked, shop.OnShelves + shop.Sold + shop.Returned.Values.Sum());
        Assert.Equal(0, shop.People.FaultsCaught);
        Assert.Equal(0, shop.Till.Line.Count);
    }
}
