namespace Engine;

/// <summary>The frame's clocks: all stand still within a frame. Scaled time is the shop's, real time the player's.</summary>
public static class Time
{
    /// <summary>The most seconds that one frame counts for: a laptop that slept must not end the shop's day.</summary>
    internal const double LongestFrame = 0.33;
    const double LongestStep = 0.034;                                     // seconds: steps so short let whoever arrives go on at once
    const double LongestSwift = 0.1;                                      // of the shop's time when run fast: nobody walks through anybody

    internal static double ExactNow, ExactReal, ExactDelta, ExactRealDelta;

    public static float Now => (float)ExactNow;
    public static float Delta => (float)ExactDelta;
    public static float Real => (float)ExactReal;
    public static float RealDelta => (float)ExactRealDelta;

    /// <summary>The time in milliseconds, for budgets within a frame.</summary>
    public static double Ms => Host.Now?.ReadMs() ?? 0;
    public static int Frame { get; private set; }

    /// <summary>How fast the shop's time passes. 0 stops the shop, while UI, camera and input go on.</summary>
    public static float Scale { get; set; } = 1;
    public static int TargetFps { get; set; } = 60;
    public static Func<DateTime> Utc { get; set; } = () => DateTime.UtcNow;

    /// <summary>How many short steps the shop takes in a frame. While it stands still there is nothing to divide.</summary>
    internal static int StepsIn(double seconds)
    {
        if (Scale <= 0) return 1;
        return Math.Max(1, (int)Math.Ceiling(seconds / Math.Min(LongestStep, LongestSwift / Scale)));
    }

    internal static void Advance(double real, double shop)
    {
        Frame++;
        ExactRealDelta = Math.Max(real, 0);
        ExactReal += ExactRealDelta;
        ExactDelta = Math.Clamp(shop, 0, LongestFrame) * Math.Max(Scale, 0);
        ExactNow += ExactDelta;
    }

    internal static void Reset()
    {
        ExactNow = ExactReal = ExactDelta = ExactRealDelta = 0;
        Frame = 0;
        Scale = 1;
        TargetFps = 60;
        Utc = () => DateTime.UtcNow;
    }
}
