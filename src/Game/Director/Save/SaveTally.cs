using System.Runtime.Serialization;

namespace Pennyway;

/// <summary>What the shop is worth, counted anew for every write.
/// Of a damaged save all goes on that can be read, but never more money or goods than this.</summary>
sealed class SaveTally : ISummary
{
    public const string Key = "market_tally";

    (ShopSave Save, Dictionary<string, long> Purse)? shop;

    public long coins;
    public long units;
    /// <summary>The checksum of coins and items: the tally may be damaged itself.</summary>
    public long check;

    long Check => coins * 31 + units * 7 + 1;

    [OnSerializing]
    void Count(StreamingContext context)
    {
        if (shop is not var (save, purse)) return;
        save.writing?.Invoke();
        (coins, units) = (purse.GetValueOrDefault(ShopState.CoinKey), Count(save));
        check = Check;
    }

    static long Count(ShopSave shopSave)
    {
        var shelved = Shelves(shopSave).Sum(static section => Math.Min(section.count, (long)SaveHealer.MostOnShelf));
        return shopSave.boxes.Sum(static box => (long)box.units) + shopSave.held.units + shelved;
    }

    static IEnumerable<SectionSave> Shelves(ShopSave shopSave) => shopSave.fixtures.SelectMany(static unit => unit.sections);

    /// <summary>Counts these records from now on. After damage, what copied digits and rows brought in is taken out first.</summary>
    public void Follow(ShopSave shopSave, Dictionary<string, long> purse, bool damaged)
    {
        if (damaged && check == Check) Bound(shopSave, purse);
        shop = (shopSave, purse);
    }

    void Bound(ShopSave shopSave, Dictionary<string, long> purse)
    {
        if (purse.GetValueOrDefault(ShopState.CoinKey) > coins) purse[ShopState.CoinKey] = coins;
        var over = Count(shopSave) - units;
        foreach (var box in Enumerable.Reverse(shopSave.boxes)) Take(ref box.units);
        shopSave.boxes.RemoveAll(static box => box.units == 0);
        foreach (var section in Shelves(shopSave).Reverse()) Take(ref section.count);

        void Take(ref int from)
        {
            var less = (int)Math.Clamp(over, 0, from);
            from -= less;
            over -= less;
        }
    }
}
