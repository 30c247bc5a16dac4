/*
 * Checks how shoppers spend their time between the door and the till, and how children take places
 * at a play table. Most tests send shoppers into a SmallShop or let a LiveShop run, and wait for a
 * condition within a time limit; the table is tried alone, on bare nodes. The limits are part of
 * what is tested, since they say how soon something has to happen.
 */
namespace Pennyway.Tests.InPeople;

/// <summary>Shoppers who take their time, and children who find something to play.</summary>
public class LookAroundTests
{
    [Fact]
    public void Late_comers_stroll_while_the_line_is_long_and_all_pay_in_the_end()
    {
        // With no cashier at work nobody is served, so the line can only grow while seven shoppers
        // arrive 6 s apart.
        using var shop = new SmallShop { CashierWorks = false };
        shop.People.Phase = DayPhase.Trading;
        var shoppers = new Shopper[7];
        for (var i = 0; i < shoppers.Length; i++)
        {
            shoppers[i] = shop.Send("pasta");
            shop.Wait(6);
        }
        Assert.True(shop.Until(() => shoppers.Any(shopper => shopper.Around.Strolls), 40), SmallShop.Describe(shoppers));
        // At most six of the seven may be in line, so at least one is still elsewhere while the
        // line is long.
        Assert.InRange(shop.Till.Line.Count, 4, 6);                          // two may set out for it at the same moment

        shop.CashierWorks = true;
        Assert.True(shop.Until(() => shoppers.All(shopper => shopper.Paid), 300), SmallShop.Describe(shoppers));
        Assert.Equal(0, shop.People.FaultsCaught);
    }

    // The others have time for a chat; the player has nothing to do until somebody pays.
    [Theory]
    [InlineData(2), InlineData(5), InlineData(9)]
    public void Somebody_comes_to_the_till_soon_after_the_shop_has_opened(int day)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(day, ""","fixtures":[{"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{"product":"pasta","count":10},{"product":"rice","count":10},{"product":"flour","count":10},{"product":"sugar","count":10}]}]"""), seed: day);
        shop.Play();
        shop.Until(() => shop.Director.People.Shoppers.Any(static one => one.Node.Position.X > -3), 40, "somebody before the door");
        shop.Director.Day.Open();
        // There is no Assert here: the verdict lies in this wait, which gives the first customer
        // 32 to reach the till and be served.
        shop.Until(() => shop.Director.Till.Serving.Alive, 32, "the first sale");
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_comes_for_one_thing_goes_straight_to_it_but_a_friend_greets_first(bool friend)
    {
        using var shop = new SmallShop();
        shop.People.Phase = DayPhase.Trading;
        var shopper = shop.Send("pasta");
        if (friend) shopper.Regular = shop.Catalog.Regulars[0];
        var stopped = false;
        // Lingering may be over before anything is in the basket, so each check adds to stopped
        // instead of looking once at the end.
        Assert.True(shop.Until(() =>
        {
            stopped |= shopper.Around.Lingers;
            return shopper.BasketCount > 0;
        }, 60));
        Assert.Equal(friend, stopped);
    }

    [Fact]
    public void Whoever_has_left_the_shop_makes_room_for_the_next()
    {
        using var shop = new SmallShop();
        var shopper = shop.Send("pasta");
        Assert.Equal(1, shop.People.Crowd);
        Assert.True(shop.Until(() => shopper.ExitedShop, 90), shopper.Rescue.Describe());
        // Leaving the shop lowers Crowd at once, while the shopper still counts as Present on the
        // way home.
        Assert.Equal((1, 0), (shop.People.Present, shop.People.Crowd));
    }

    [Fact]
    public void Two_children_play_at_a_table_while_their_grown_ups_are_near()
    {
        using var host = new HeadlessHost(1);
        var table = new Node("Table").Add(new PlayTable()).Node;
        Tagalong[] children = [new Node("One").Add(new Tagalong()), new Node("Two").Add(new Tagalong()),
            new Node("Three").Add(new Tagalong())];
        Vector3 near = new(1, 0, 2), far = new(9, 0, 2);

        // The order of these calls matters, as each one can take or free a place. The first two
        // children fill the table, so the third gets none. Asking from far away gives up the first
        // child's place, and the third is then handed that very one.
        var (one, two) = (PlayTable.PlaceFor(children[0], near), PlayTable.PlaceFor(children[1], near));
        Assert.True(one is { Z: > 0 } && two is { Z: > 0 } && one != two);
        Assert.Null(PlayTable.PlaceFor(children[2], near));
        Assert.Null(PlayTable.PlaceFor(children[0], far));
        Assert.Equal(one, PlayTable.PlaceFor(children[2], near));
        children[2].Expect(new("Toy"), new());                              // would be in the table
        Assert.Null(PlayTable.PlaceFor(children[2], near));
        // A table that is switched off has no place even for the child who held one.
        table.Active = false;
        Assert.Null(PlayTable.PlaceFor(children[1], near));
    }

    [Fact]
    public void While_the_player_serves_one_the_next_comes_to_pay()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(3, LiveShop.Shelves), seed: 3);
        shop.Play();
        var (people, till) = (shop.Director.People, shop.Director.MainTill);
        shop.Director.Day.Open();
        shop.Director.TillView.Enter();
        shop.Until(() => till.Serving.Alive, 150, "the first sale");
        // The limit is only 1, so the next customer must be there already when the first sale
        // begins. The line includes the one being served, hence more than one; somebody else who
        // is awaited will do as well.
        shop.Until(() => till.Line.Count > 1 || people.Awaited is { } next && next != till.Serving, 1, "the next one");
    }
}
