/*
 * Plays one automatic trading day from a stocked save and checks that goods, sales and coins
 * agree. Trade does the work for a seed: it notes the state before opening, waits for the evening,
 * balances the books and returns the day as a record. The test then compares such records between
 * seeds.
 */
namespace Pennyway.Tests.InDirector;

/// <summary>A day with shoppers, while the main till serves by itself.</summary>
public class TradingTests
{
    /// <summary>
    /// Records compare member by member, so the lists are kept as text; dictionaries would compare
    /// by reference and never match between two runs.
    /// </summary>
    sealed record Day(int Served, int Takings, string Sold, int GoodsBefore, int GoodsAfter, long CoinsBefore,
        long CoinsAfter, string Earned);

    static Day Trade(int seed)
    {
        using var shop = new LiveShop(LiveShop.SaveOf(2, LiveShop.Shelves), seed);              // nobody steals yet
        shop.Play();
        var (director, earned) = (shop.Director, new SortedDictionary<string, long>(StringComparer.Ordinal));
        // Subscribed before the doors open, so that the sums by source explain the whole change of
        // the purse.
        shop.Service<IEconomyService>().Changed += change => earned[change.Source] = earned.GetValueOrDefault(change.Source) + change.Delta;
        var (goods, coins) = (Goods(director), director.Purse.Coins);
        director.Tills.Auto = true;
        shop.Tap("Close");                                                // the day's button: in the morning it opens the doors
        shop.Until(() => director.Day.AfterHours, 400, "the evening");
        Assert.Equal(0, director.People.Present);
        // Sorted by ordinal Id, so the text doesn't depend on the dictionary's order or the
        // culture.
        var sold = string.Join(' ', director.Book.Today!.Sold.OrderBy(row => row.Key.Id, StringComparer.Ordinal).Select(row => $"{row.Key.Id} {row.Value}"));
        Assert.Equal(goods - Goods(director), director.Book.Today.Sold.Values.Sum());
        Assert.Equal(director.Features.TotalTakings, earned.GetValueOrDefault("sale"));
        Assert.Equal(coins + earned.Values.Sum(), director.Purse.Coins);
        return new(director.Sales.ServedNow, director.Features.TotalTakings, sold, goods, Goods(director), coins, director.Purse.Coins,
            string.Join(' ', earned));
    }

    static int Goods(ShopDirector director) => director.Grid.Units.Sum(unit => unit.Sections.Sum(section => section.Count));

    [Fact]
    public void Everything_that_leaves_a_shelf_is_paid_for_and_the_same_dice_bring_the_same_day()
    {
        var first = Trade(7);
        Assert.InRange(first.Served, 10, 40);
        // Seed 7 twice must give equal days. Seed 8 must differ, which shows that the seed has an
        // effect.
        Assert.Equal(first, Trade(7));
        Assert.NotEqual(first, Trade(8));
    }
}
