using System.Runtime.Serialization;

namespace Pennyway;

/// <summary>What the shop is worth, counted anew for every write.
/// Of a damaged save all goes on that can be read, but never more money or goods than this.</summary>
sealed class SaveTally : ISummary
{
    public const string Key = "market_tally";

    (MarketSave Market, Dictionary<string, long> Purse)? shop;

    public long coins;
    public long units;
    /// <summary>The checksum of coins and units: the tally may be damaged itself.</summary>
    public long check;

    long Check => coins * 31 + units * 7 + 1;

    [OnSerializing]
    void Count(StreamingContext context)
    {
        if (shop is not var (market, purse)) return;
        market.writing?.Invoke();
        (coins, units) = (purse.GetValueOrDefault(MarketState.CoinKey), Count(market));
        check = Check;
    }

    static long Count(MarketSave market)
    {
        var shelved = Shelves(market).Sum(static section => Math.Min(section.count, (long)SaveHealer.MostOnShelf));
        return market.boxes.Sum(static box => (long)box.units) + market.held.units + shelved;
    }

    static IEnumerable<SectionSave> Shelves(MarketSave market) => market.fixtures.SelectMany(static unit => unit.sections);

    /// <summary>Counts these records from now on. After damage, what copied digits and rows brought in is taken out first.</summary>
    public void Follow(MarketSave market, Dictionary<string, long> purse, bool damaged)
    {
        if (damaged && check == Check) Bound(market, purse);
        shop = (market, purse);
    }

    void Bound(MarketSave market, Dictionary<string, long> purse)
    {
        if (purse.GetValueOrDefault(MarketState.CoinKey) > coins) purse[MarketState.CoinKey] = coins;
        var over = Count(market) - units;
        foreach (var box in Enumerable.Reverse(market.boxes)) Take(ref box.units);
        market.boxes.RemoveAll(static box => box.units == 0);
        foreach (var section in Shelves(market).Reverse()) Take(ref section.count);

        void Take(ref int from)
        {
            var less = (int)Math.Clamp(over, 0, from);
            from -= less;
            over -= less;
        }
    }
}
