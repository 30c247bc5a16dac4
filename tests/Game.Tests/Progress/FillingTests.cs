/*
 * Tests what the game proposes for shelves with room on them: goods from the storeroom, goods to
 * order, or a carton for the cart from the basket beside a shelf. Each test loads shelves with set
 * counts. The first two replace the storeroom's pile after Play, because their answer depends on
 * what lies there.
 */
namespace Pennyway.Tests.InProgress;

/// <summary>Where the goal to fill a shelf leads: to the shelf, or first to the wholesaler.</summary>
public class FillingTests
{
    [Theory]
    [InlineData("salt", true)]                                            // is sold out there
    [InlineData("sugar", true)]                                           // stands nowhere yet
    [InlineData("rice", false)]                                           // stands there already, with enough of it
    public void A_shelf_is_filled_from_the_storeroom_with_what_it_lacks(string stored, bool fills)
    {
        const string shelf = """
            ,"level":5,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[
            {"product":"pasta","count":99},{"product":"rice","count":99},{"product":"salt","count":0},{"product":"","count":0}]}]
            """;
        using var shop = new LiveShop(LiveShop.SaveOf(3, shelf));
        shop.Play();
        var director = shop.Director;
        // Emptied first, so that only the carton added next can decide the answer.
        director.State.Pile.Clear();
        director.State.Pile.Add(new() { product = stored, units = 8 });
        // Salt has a place with a count of 0 and sugar can take the empty one; rice already stands
        // there with 99.
        Assert.Equal(fills, director.NextGoal.Hands.HasGoodsFor(director.Grid.Shelves.First().Kind));
    }

    // All staples stand on a full shelf, and sugar in the storeroom will take the one place left among the snacks.
    [Theory]
    [InlineData("sugar", false)]
    [InlineData(null, true)]
    public void No_goods_are_ordered_for_a_place_that_cartons_will_take(string? stored, bool orders)
    {
        const string shelves = """
            ,"level":5,"licenses":["snacks"],"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[
            {"product":"pasta","count":9},{"product":"rice","count":9},{"product":"salt","count":9},{"product":"flour","count":9}]},
            {"fixture":"wall_shelf","cell":1,"atWall":true,"sections":[
            {"product":"chips","count":9},{"product":"cookies","count":9},{"product":"cereal","count":6},{"product":"","count":0}]}]
            """;
        using var shop = new LiveShop(LiveShop.SaveOf(3, shelves));
        shop.Play();
        var director = shop.Director;
        director.State.Pile.Clear();
        if (stored != null) director.State.Pile.Add(new() { product = stored, units = 10 });
        var goods = new Shelving(director.NextGoal.Seen).GoodsFor(director.Catalog.Unit("wall_shelf")!);
        // Seven goods leave one place free. Sugar from the storeroom gets it, so nothing is
        // ordered; with an empty pile the place goes to crackers.
        Assert.Equal(orders ? ["crackers"] : [], goods.Select(static good => good.Id));
    }

    [Fact]
    public void The_basket_at_a_shelf_orders_a_carton_of_what_it_has_least_of()
    {
        // Pasta is at 0 while rice and flour have 9. Neither the free place nor the bare second
        // shelf may add to the cart.
        const string shelves = """
            ,"level":5,"fixtures":[{"fixture":"wall_shelf","cell":0,"atWall":true,"sections":[
            {"product":"pasta","count":0},{"product":"rice","count":9},{"product":"flour","count":9},{"product":"","count":0}]},
            {"fixture":"wall_shelf","cell":2,"atWall":true,"sections":[{},{},{},{}]}]
            """;
        using var shop = new LiveShop(LiveShop.SaveOf(3, shelves));
        shop.Play();
        var director = shop.Director;
        // OrderFromShelf is given no shelf: it works on the one that was entered.
        director.ShelfView.EnterShelf(director.Grid.Shelves[0]);
        shop.Wait(1);
        director.Ordering.OrderFromShelf();
        // Count is for the whole cart, so 1 rules out a second product.
        Assert.Equal(("pasta", 1), (director.Ordering.Cart.Lines.First().Key.Id, director.Ordering.Cart.Count));
    }
}
