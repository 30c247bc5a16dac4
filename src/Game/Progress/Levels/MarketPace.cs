namespace Pennyway;

/// Experience counts for less the higher the level.
public static class MarketPace
{
    const float Step = 0.18f;                                             // more for each level
    const float Cap = 4;                                                  // the most

    public static float Of(int level) => Math.Min(Cap, 1 + Step * Math.Max(0, level - 1));
}
