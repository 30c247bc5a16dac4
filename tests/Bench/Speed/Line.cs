using System.Diagnostics;

/// <summary>One line of the table. Counts must hold exactly.
/// Times have some air, and more of it on a slower machine, unless `strict`: neither a busy nor a small one is a fault.</summary>
readonly record struct Line(string Name, double Value, double Target, string Unit)
{
    const double Tolerance = 2;                                           // times the target that pass
    const double UsualMs = 2.7;                                           // of the loop below, on the machine that the targets were set on
    const double MostAir = 8;                                             // times the target on any machine

    static readonly double slower = Math.Clamp(Loop() / UsualMs, 1, MostAir / Tolerance);

    public static Line Time(string name, double ms, double target) => new(name, ms, target, "ms");
    /// <summary>Depends on the graphics driver and every other core as much as on the game: told, never a failure.</summary>
    public static Line Told(string name, double value, double target, string unit = "ms") =>
        new(name, value, target, unit) { ToldOnly = true };
    public static Line Count(string name, double count, double target, string unit = "") => new(name, count, target, unit);

    public bool Holds => Value <= Target;
    public bool Fails => !ToldOnly && Value > (Unit == "ms" ? Target * Tolerance * slower : Target);
    bool ToldOnly { get; init; }

    public override string ToString() => $"{Name,-62} {Number(Value),10} {Unit,-6} ≤ {Number(Target),-9} {(Holds ? "ok" : "MISS")}";

    // Milliseconds of plain work, the best of many.
    static double Loop()
    {
        var (best, sum, values) = (double.MaxValue, 0f, new float[4096]);
        for (var round = 0; round < 20; round++)
        {
            var clock = Stopwatch.StartNew();
            for (var i = 0; i < 4_000_000; i++) sum += values[i & 4095] = values[i * 7 & 4095] * 0.5f + i;
            best = Math.Min(best, clock.Elapsed.TotalMilliseconds);
        }
        return sum == 0.5f ? 0 : best;                                    // the sum is used, so that the work is done
    }

    static string Number(double value) => value.ToString(value == Math.Floor(value) ? "0" : "0.0000", CultureInfo.InvariantCulture);
}
