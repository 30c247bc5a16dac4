using System.Diagnostics;

/// One line a measurement: the best of many rounds, because other programs run beside us.
static class Measure
{
    public static bool Failed { get; private set; }

    /// Fails at twice the target.
    public static void Time(string what, double targetMs, Action run, Action? prepare = null, int rounds = 60)
    {
        var best = double.MaxValue;
        for (var round = 0; round < rounds; round++)
        {
            prepare?.Invoke();
            var start = Stopwatch.GetTimestamp();
            run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Report(what, best, targetMs, "ms", best > 2 * targetMs);
    }

    /// Fails above the target.
    public static void Count(string what, long count, long target) => Report(what, count, target, "", count > target);

    static void Report(string what, double value, double target, string unit, bool failed)
    {
        Failed |= failed;
        Console.WriteLine(FormattableString.Invariant($"{(failed ? "FAIL" : "ok"),-5}{what,-62}{value,10:0.###} {unit} (target {target:0.###})"));
    }
}
