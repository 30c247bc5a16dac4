/*
 * Spoils a running shop's data on purpose and expects the checks to name the fault. One test asks
 * the robot's ledger after a whole day, the others ask Features.Check at once. Both are asked
 * first while the shop is sound, so a later finding can come only from what was spoilt.
 */
namespace Pennyway.Tests.InStock;

/// <summary>Faults put in by hand are found, and a sound shop has none.</summary>
public class StockCheckTests
{
    /// <summary>Asks as the robot does each evening, with its ledger of the day.</summary>
    [Fact]
    public void A_box_that_is_counted_twice_is_found_on_the_same_evening()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, ""","level":5,"fixtures":[{"fixture":"wall_shelf","atWall":true,"sections":[{"product":"pasta","count":4}]}],"boxes":[{"product":"rice","units":10}]"""));
        shop.Play();
        var director = shop.Director;
        // Made before the shop opens, so that it follows the whole day.
        using var ledger = new Pennyway.Robot.DayLedger(director);
        director.Day.Open();
        shop.Wait(2);
        Assert.Empty(ledger.Check());
        // Adds the same box object a second time, not a copy. Its units are then in the pile
        // twice, though there is one box.
        director.State.Pile.Add(director.State.Pile[0]);
        shop.CloseDay(60);
        Assert.Contains(ledger.Check(), line => line.Contains("rice is counted twice", StringComparison.Ordinal));
    }

    [Fact]
    public void An_aisle_stands_on_units_of_its_own_once_its_storey_is_open()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, ""","level":20"""));
        shop.Play();
        shop.Wait(1);
        var director = shop.Director;
        // This aisle is refused with the word closed, while the next one is built in full, all 12
        // of 12.
        Assert.Contains("closed", AisleShow.Build(director, "Kırtasiye|reyon"), StringComparison.Ordinal);
        Assert.StartsWith("12 of 12", AisleShow.Build(director, "Evcil Hayvan"), StringComparison.Ordinal);
        // More than one box of each product, so the shelves and the stock behind them can both be
        // shown.
        Assert.All(director.Catalog.Products.Where(static product => product.Aisle == "Evcil Hayvan"),
            product => Assert.True(director.Stock.Have(product) > product.BoxSize));
        Assert.Empty(director.Features.Check());
    }

    [Fact]
    public void The_shop_finds_goods_and_prices_that_cant_be()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(6, ""","level":5,"fixtures":[{"fixture":"wall_shelf","atWall":true,"sections":[{"product":"pasta","count":4}]}],"boxes":[{"product":"rice","units":10}]"""));
        shop.Play();
        shop.Wait(1);
        var director = shop.Director;
        Assert.Empty(director.Features.Check());

        // The save fills one section, with pasta, and one box, with rice. The faults below use
        // exactly these, so the index 1 that a mend removes is the doubled box, and 10 is the
        // box's true content.
        var section = director.Grid.Units.SelectMany(unit => unit.Sections).First(section => section.Product != null);
        (string Found, Action Break, Action Mend)[] faults =
        [
            ("counted twice", () => director.State.Pile.Add(director.State.Pile[0]), () => director.State.Pile.RemoveAt(1)),
            ("in a box for", () => director.State.Pile[0].units = 99, () => director.State.Pile[0].units = 10),
            ("on their way into", () => section.Incoming = -2, () => section.Incoming = 0),
            ("stands at 500 %", () => director.State.Data.prices.Add(new() { product = "pasta", percent = 500 }), () => director.State.Data.prices.Clear()),
            ("on order", () => director.State.Data.orders.Add(new() { product = "pasta", units = 0 }), () => director.State.Data.orders.Clear()),
        ];
        // Each fault is mended before the next is put in, so none hides behind another. The empty
        // check at the end shows that the mends left nothing behind.
        foreach (var (found, spoil, mend) in faults)
        {
            spoil();
            Assert.Contains(director.Features.Check(), finding => finding.What.Contains(found, StringComparison.Ordinal));
            mend();
        }
        Assert.Empty(director.Features.Check());
    }
}
