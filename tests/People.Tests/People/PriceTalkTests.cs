/*
 * Asks one shopper the same question a hundred times at a fixed price and compares the number of
 * yeses with a range. Agree also leaves traces, bargains on the shopper and refusals in the day's
 * book, so the test reads both.
 */
namespace Pennyway.Tests.InPeople;

public class PriceTalkTests
{
    // How often one shopper at a shelf, asked a hundred times, takes the product.
    [Theory]
    [InlineData(PriceBook.MinPercent, 100, 100, 100)]
    [InlineData(PriceBook.AutoPercent, 100, 100, 0)]
    [InlineData(PriceBook.AutoPercent + 20, 30, 70, 0)]
    [InlineData(PriceBook.MaxPercent, 0, 0, 0)]
    public void A_price_decides_who_buys(int percent, int fewest, int most, int bargains)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(5, ",\"level\":4,\"seen\":[\"rise_done\"]"));
        shop.Play();
        var director = shop.Director;
        var pasta = director.Catalog.Product("pasta")!;
        director.Prices.Set(pasta, percent);
        director.Day.Open();
        var who = new Node("Somebody", director.Node).Add(new Shopper());
        var buy = Enumerable.Range(0, 100).Count(_ => director.PriceTalk.Agree(who, pasta));
        Assert.InRange(buy, fewest, most);
        // Each no must be booked once: 40 yeses leave 60 refusals. With no refusal there is no
        // entry, which reads as 0.
        Assert.Equal((bargains, 100 - buy), (who.Bargains, director.Book.Today!.TooDear.GetValueOrDefault(pasta)));
    }
}
