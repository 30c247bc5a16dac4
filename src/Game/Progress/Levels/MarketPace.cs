namespace Pennyway;

/// Experience counts for less the higher the level.
public static class MarketPace
{
    const float Step = 0.18f;                                             // a level
    const float Cap = 4;
    const float Least = 0.1f;

    /// A developer's lever on everything above 1.
    public static float Scale { get; set; } = 1;

    public static float Of(int level)
    {
        var raw = Math.Min(Cap, 1 + Step * Math.Max(0, level - 1));
        return Math.Max(Least, 1 + (raw - 1) * Math.Max(0, Scale));
    }

    /// Earned experience that a level really takes.
    public static int Effective(int level) => Maths.Round(MarketProgress.Need(level) * Of(level));
}
