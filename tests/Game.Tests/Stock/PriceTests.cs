/*
 * Checks the price book against a PaperShop: the player's own percentages, the bonus that medals
 * bring, the weekly deals and themes, and how a price ratio becomes a mood. Prices depend on the
 * album, the licences and the day in the shop's data, so the tests change those and read the price
 * again. The weekly test also restarts the shop, to show that a draw follows from the week and not
 * from what is in memory.
 */
namespace Pennyway.Tests.InStock;

public class PriceTests
{
    /// <summary>
    /// 110 % of 295 is 324.5, shown as 325, and 70 % is 206.5, shown as 205. 150 % of 1 would round
    /// to nothing, so 5 is the lowest price.
    /// </summary>
    [Theory]                                                              // market price, percent, shelf price
    [InlineData(295, 110, 325), InlineData(295, 70, 205), InlineData(295, 150, 440), InlineData(1, 150, 5)]
    public void A_shelf_price_is_a_share_of_the_market_price_in_steps_of_five(int market, int percent, int price)
    {
        using var shop = new PaperShop();
        var product = new ProductDefinition { Id = "thing", MarketPrice = market };
        shop.Prices.Set(product, percent);
        Assert.Equal(price, shop.Prices.Price(product));
        Assert.False(shop.Prices.IsAuto(product));
        // Back on automatic the percentage no longer counts, and the product's own price returns.
        shop.Prices.SetAuto(product);
        Assert.Equal(product.Price, shop.Prices.Price(product));
    }

    [Fact]
    public void Gold_earns_a_bonus_that_nobody_finds_dear()
    {
        using var shop = new PaperShop();
        var pasta = PaperShop.Good("pasta");
        var usual = (shop.Prices.Price(pasta), shop.Prices.Ratio(pasta));
        var (tiers, written) = (new List<int>(), 0);
        shop.Album.MedalWon += (_, tier) => tiers.Add(tier);
        // The handler reads the price while the event is running, so the bonus must be in the book
        // before Changed is raised. Otherwise a tag would keep the old price.
        shop.Prices.Changed += _ => written = shop.Prices.Price(pasta);   // as a price tag does
        // A thousand at once passes all three tiers, and each is still announced, in order.
        shop.Album.Record(pasta, 1000);
        Assert.Equal([1, 2, 3], tiers);
        Assert.Equal(usual.Item1 + 25, written);
        Assert.Equal((usual.Item1 + 25, usual.Item2), (shop.Prices.Price(pasta), shop.Prices.Ratio(pasta)));
    }

    [Fact]
    public void A_week_draws_its_deals_and_theme_and_keeps_them()
    {
        using var shop = new PaperShop();
        shop.Data.licenses.AddRange(["snacks", "drinks", "produce", "cafe"]);
        var seen = new HashSet<string>();
        for (var week = 0; week < 8; week++)
        {
            // Weeks count from 0 and begin on day 1, 8, 15 and so on. Adding 6 below reaches the
            // last day of the same week.
            shop.Data.day = week * 7 + 1;
            var deals = shop.Prices.Deals.ToArray();
            var theme = shop.Prices.Theme;
            Assert.Equal(3, deals.Length);
            Assert.InRange(shop.Prices.Dear.Count, 0, 2);
            Assert.All(deals.Concat(shop.Prices.Dear), product => Assert.True(Ordering.Wholesale(product)));
            Assert.DoesNotContain(shop.Prices.Dear, product => product.Aisle == theme.Aisle || deals.Contains(product));
            // A deal takes at least a quarter off; the 1 leaves room for rounding. A box of 1000
            // may cost 751 at most.
            Assert.All(deals, product => Assert.InRange(shop.Prices.BoxCost(product), 1, product.BoxCost * 3 / 4 + 1));
            Assert.Equal(theme, shop.Prices.ThemeFor(week));
            seen.Add(string.Join(' ', deals.Select(product => product.Id)) + theme.Title);

            shop.Data.day += 6;
            shop.Data.licenses.Add("bakery");                             // new goods make no new week
            shop.Restart();
            Assert.Equal(deals, shop.Prices.Deals);
            Assert.Equal(theme, shop.Prices.Theme);
            // The next week must draw from the same four licences again.
            shop.Data.licenses.Remove("bakery");
        }
        Assert.InRange(seen.Count, 7, 8);
        Assert.Equal("Meyve haftası", shop.Prices.ThemeFor(12).Title);    // fruit, snacks and drinks take turns
    }

    /// <summary>
    /// A ratio a little under 1 already has the mood of 1.2; the steps to 2 and 3 lie between 1.2
    /// and 1.3, and between 1.3 and 1.5.
    /// </summary>
    [Theory]
    [InlineData(0.9f, 0), InlineData(0.97f, 1), InlineData(1.2f, 1), InlineData(1.3f, 2), InlineData(1.5f, 3)]
    public void Moods(float ratio, int mood) => Assert.Equal(mood, PriceBook.Mood(ratio));
}
