namespace Pennyway;

/// <summary>What threw since the app started, in every shop.
/// The part that throws is left out for this frame, told once, and tried again on the next.</summary>
public static class ShopFaults
{
    static readonly SortedDictionary<string, int> counts = new(StringComparer.Ordinal);

    public static int CountIn(string part) => counts.GetValueOrDefault(part);

    public static void Forget(string part) => counts.Remove(part);

    static ShopFaults() => Host.Begins += counts.Clear;

    /// <summary>Notes that a feature, or a part of the frame, threw. Never throws itself.</summary>
    public static void Note(ShopDirector shop, string part, Exception fault)
    {
        counts[part] = CountIn(part) + 1;
        if (counts[part] > 1)
        {
            Faults.Keep(fault);
            return;
        }
        try
        {
            Device.Log($"[Guard] {part} threw (logged once this session; everything else and the day go on) · {Moment(shop)} · frame {Time.Frame}", fault);
        }
        catch (Exception)
        {
            // The shop goes on even if nobody can be told.
        }
    }

    /// <summary>Writes into the log what went wrong since the start, for developers.</summary>
    public static void Tell()
    {
        var told = string.Concat(counts.Select(row => $" {row.Key} {row.Value};"));
        Device.Log("[Guard] faults this session:" + (told.Length == 0 ? " none · OK" : $"{told} {counts.Values.Sum()} in all · WRONG (see the first [Guard] error of each)"));
    }

    static string Moment(ShopDirector shop)
    {
        if (shop.State == null) return "the shop not loaded";
        var shoppers = shop.People.Alive ? $"{shop.People.Present}/{shop.People.MostShoppers}" : "none";
        return $"day {shop.State.Day} hour {DayClock.HourAt(shop.Day.Fraction):0.0} mode {shop.Mode} {shop.Day.Phase} shoppers {shoppers} " +
            $"floor {shop.ViewFloor} level {shop.Progress?.Level ?? -1}";
    }
}
