namespace Pennyway;

/// <summary>The bunches in the basket at the counter's end, by plant.</summary>
public static class Sprigs
{
    public const int Most = 30;

    const string UnknownSeed = "mint";                                    // what a bunch counts as when nobody noted its plant

    /// <summary>Brings the list of bunches in line with their number:
    /// the save keeps both, and the number holds. Answers whether the list had to change.</summary>
    public static bool Settle(List<StockSave> sprigs, int count)
    {
        bool changed = sprigs.RemoveAll(entry => entry is not { units: > 0 } || Seed.Of(entry.product) == null) > 0;
        int listed = sprigs.Sum(entry => entry.units);
        if (listed == count) return changed;
        Add(sprigs, UnknownSeed, count - listed);
        for (; listed > count && Fullest(sprigs) is { } most; listed--) Take(sprigs, most);
        return true;
    }

    public static void Add(List<StockSave> sprigs, string seed, int count)
    {
        if (count < 1) return;
        if (sprigs.Find(entry => entry.product == seed) is { } known) known.units += count;
        else sprigs.Add(new() { product = seed, units = count });
    }

    public static StockSave? Fullest(List<StockSave> sprigs) => sprigs.MaxBy(entry => entry.units);

    public static void Take(List<StockSave> sprigs, StockSave from)
    {
        if (--from.units < 1) sprigs.Remove(from);
    }

    /// <summary>Picks which plants look out of a basket with so many places: an even sample of what lies in it.</summary>
    public static void Sample(List<StockSave> sprigs, Span<int> places, int perPlace)
    {
        int size = sprigs.Sum(entry => entry.units), filled = Math.Min(places.Length, (size + perPlace - 1) / perPlace);
        for (int i = 0; i < places.Length; i++) places[i] = i < filled ? At((size / 2 + size * i) / filled) : -1;

        int At(int bunch)
        {
            for (int seed = 0; seed < Seed.All.Length; seed++)
                foreach (var entry in sprigs) if (entry.product == Seed.All[seed].Id && (bunch -= entry.units) < 0) return seed;
            return Seed.All.Length - 1;
        }
    }
}
