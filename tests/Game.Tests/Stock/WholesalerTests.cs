namespace Pennyway.Tests.InStock;

public class WholesalerTests
{
    // Whoever spends the last coin on the wrong thing finds something to sell next morning.
    [Theory]
    // Sweets that no shelf of the shop keeps.
    [InlineData("""[{"fixture":"wall_shelf","atWall":true,"sections":[]}]""", """[{"product":"bubblegum","units":20}]""", 400)]
    [InlineData("[]", "[]", 8000)]                                                                                                        // no shelf, and less than one costs
    public void A_shop_that_can_sell_nothing_is_helped(string units, string boxes, int coins)
    {
        var save = LiveShop.SaveOf(6, $",\"level\":4,\"fixtures\":{units},\"boxes\":{boxes}")
            .Replace("\"coin\":50000", $"\"coin\":{coins}", StringComparison.Ordinal);
        using var shop = new LiveShop(save);
        shop.Play();
        shop.Wait(1);
        var director = shop.Director;
        var kinds = director.Grid.Units.Select(unit => unit.Kind)
            .Concat(director.Grid.Stored.All.Select(row => director.Catalog.Unit(row.fixture)!)).ToArray();
        Assert.Contains(director.Catalog.Products,
            product => director.Ordering.Orderable(product) && kinds.Any(kind => kind.Keeps(product))
            && (director.State.GoodsOf(product) > 0 || director.Purse.CanAfford(director.Ordering.BoxPrice(product))));
    }
}
