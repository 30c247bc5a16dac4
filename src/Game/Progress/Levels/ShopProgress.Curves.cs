namespace Pennyway;

// How the shop's day grows with the level.
partial class ShopProgress
{
    const float TwoStarsFrom = 0.6f;                                      // share of the goal

    /// <summary>How many shoppers want to come, against the first level.</summary>
    public static float Demand(int level) => Math.Min(1.8f, 1 + 0.05f * (level - 1));
    public static float BasketBonus(int level) => Math.Min(0.6f, 0.04f * (level - 1));
    public static float TwoOf(int level) => Math.Min(0.3f, 0.02f * (level - 1));
    /// <summary>How many shoppers the ground floor has room for at once.</summary>
    public static int Crowd(int level) => Math.Min(8, 4 + (level - 1) / 3);

    /// <summary>How many shoppers to serve for three stars; the first day is gentle.</summary>
    public static int DayGoal(int level, int day) => day < 2 ? 8 : Maths.Round(Demand(level) * 12 + 3);

    public static int StarsFor(int served, int goal)
    {
        if (served >= goal) return 3;
        return served >= (int)MathF.Ceiling(goal * TwoStarsFrom) ? 2 : 1;
    }

    /// <summary>How much of a crowd there is over the opening hours, 0 to 1: breakfast, lunch and the way home.</summary>
    public static float Rush(float t)
    {
        return 0.72f + 0.6f * (Peak(0.12f, 0.06f) + Peak(0.43f, 0.07f) + Peak(0.8f, 0.08f));

        float Peak(float at, float width) => MathF.Exp(-(t - at) * (t - at) / (2 * width * width));
    }
}

/// <summary>The pace at which experience counts: less the higher the level.</summary>
public static class LevelPace
{
    const float MoreEachLevel = 0.18f;                                    // more for each level
    const float MostFactor = 4;                                           // the most

    public static float Of(int level) => Math.Min(MostFactor, 1 + MoreEachLevel * Math.Max(0, level - 1));
}
