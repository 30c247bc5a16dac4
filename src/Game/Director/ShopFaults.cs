using System.Globalization;

namespace Pennyway;

/// What threw since the app started, in every shop. The part that throws is left out for this frame, told once, and tried again on the next.
public static class ShopFaults
{
    static readonly string[] Groups =                             // by FrameGroup
    [
        "goal and guide", "after hours", "van", "demand", "day clock", "clock face", "edit mode", "till levels", "stock", "badges",
        "veil", "view and menu", "flow net", "music", "till staff", "hud and mix", "cards", "day report",
    ];

    static readonly int[] byGroup = new int[Groups.Length];
    static readonly SortedDictionary<string, int> byFeature = new(StringComparer.Ordinal);

    static int Of(FrameGroup group) => byGroup[(int)group];
    public static int Of(string feature) => byFeature.GetValueOrDefault(feature);

    public static void Forget(string feature) => byFeature.Remove(feature);

    public static void Reset()
    {
        Array.Clear(byGroup);
        byFeature.Clear();
    }

    /// Never throws.
    public static void Note(MarketDirector shop, FrameGroup group, Exception fault)
    {
        if (++byGroup[(int)group] > 1) return;
        try
        {
            Device.Log($"[Guard] {Groups[(int)group]} threw in the frame step (logged once this session; the other steps and the day go on) · {Moment(shop)} · frame {Time.Frame}", fault);
        }
        catch (Exception)
        {
            // The shop goes on even if nobody can be told.
        }
    }

    public static void Note(MarketDirector shop, Feature feature, Exception fault)
    {
        var name = feature.GetType().Name;
        byFeature[name] = byFeature.GetValueOrDefault(name) + 1;
        if (byFeature[name] == 1) Device.Log($"[Guard] {name} threw (logged once this session; the other features and the day go on) · {Moment(shop)} · frame {Time.Frame}", fault);
    }

    /// For developers.
    public static void Tell()
    {
        var told = string.Concat(Enum.GetValues<FrameGroup>().Where(group => Of(group) > 0).Select(group => $" {Groups[(int)group]} {Of(group)};"))
            + string.Concat(byFeature.Select(row => $" {row.Key} {row.Value};"));
        Device.Log("[Guard] faults this session:" + (told.Length == 0 ? " none · OK" : $"{told} {byGroup.Sum() + byFeature.Values.Sum()} in all · WRONG (see the first [Guard] error of each)"));
    }

    static string Moment(MarketDirector shop)
    {
        if (shop.State == null) return "the shop not loaded";
        var hour = shop.DayLength > 0 ? DayClock.Opens + (DayClock.Closes - DayClock.Opens) * shop.DayTime / shop.DayLength : DayClock.Opens;
        return string.Create(CultureInfo.InvariantCulture,
            $"day {shop.State.Day} hour {hour:0.0} mode {shop.Mode} open {shop.Underway} prepping {shop.Prepping} closing {shop.Closing} after hours {shop.AfterHours} over {shop.DayOver} shoppers {(shop.Customers.Alive ? shop.Customers.Present : -1)}/{(shop.Customers.Alive ? shop.Customers.MaxCustomers : -1)} floor {shop.ViewFloor} level {shop.Progress?.Level ?? -1}");
    }
}
