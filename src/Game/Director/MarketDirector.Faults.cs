using System.Globalization;

namespace Pennyway;

/// Keeps the shop running: a group that throws is left out for this frame, told once, and tried again on the next.
partial class MarketDirector
{
    public static readonly string[] FrameGroups =
    [
        "goal and guide", "after hours", "van", "demand", "day clock", "clock face", "edit mode", "till levels", "stock", "badges",
        "veil", "view and menu", "flow net", "music", "till staff", "hud and mix", "cards", "day report",
    ];

    /// Since the app started, for every director.
    static readonly int[] frameFaults = new int[FrameGroups.Length];

    public static int FaultsOf(FrameGroup group) => frameFaults[(int)group];
    public static void ResetFrameFaults()
    {
        Array.Clear(frameFaults);
        featureFaults.Clear();
    }

    void Guarded(FrameGroup group, Action<MarketDirector> run)
    {
        try { run(this); }
        catch (Exception fault) { FrameFault(group, fault); }
    }

    /// Never throws.
    public void FrameFault(FrameGroup group, Exception fault)
    {
        if (++frameFaults[(int)group] > 1) return;
        try
        {
            Device.Log($"[Guard] {FrameGroups[(int)group]} threw in the frame step (logged once this session; the other steps and the day go on) · {DaySnapshot()} · frame {Time.Frame}", fault);
        }
        catch (Exception)
        {
            // The shop goes on even if nobody can be told.
        }
    }

    /// For developers: what threw since the app started.
    public static void DevFaults()
    {
        var told = string.Concat(Enum.GetValues<FrameGroup>().Where(group => FaultsOf(group) > 0).Select(group => $" {FrameGroups[(int)group]} {FaultsOf(group)};"))
            + string.Concat(featureFaults.Select(row => $" {row.Key} {row.Value};"));
        Device.Log("[Guard] faults this session:" + (told.Length == 0 ? " none · OK" : $"{told} {frameFaults.Sum() + featureFaults.Values.Sum()} in all · WRONG (see the first [Guard] error of each)"));
    }

    string DaySnapshot()
    {
        if (State == null) return "the shop not loaded";
        var hour = DayLength > 0 ? DayClock.Opens + (DayClock.Closes - DayClock.Opens) * dayTime / DayLength : DayClock.Opens;
        return string.Create(CultureInfo.InvariantCulture,
            $"day {State.Day} hour {hour:0.0} mode {mode} open {open} prepping {prepping} closing {closing} after hours {afterHours} over {dayOver} shoppers {(Customers.Alive ? Customers.Present : -1)}/{(Customers.Alive ? Customers.MaxCustomers : -1)} floor {ViewFloor} level {Progress?.Level ?? -1}");
    }
}
