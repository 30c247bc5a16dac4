namespace Tarn;

/// <summary>Keeps an eye on adverts, so that the game never waits for one for ever.</summary>
public static partial class AdWatch
{
    const float LongestFrame = 0.1f;                              // seconds that one frame counts at most

    /// <summary>Waits for a task, but only as long as the game is in front and nothing happens. False: the wait was given up.</summary>
    public static async Task<bool> Within(Task task, float calmSeconds, float capSeconds, Func<bool>? abandon = null)
    {
        float calm = 0, running = 0;
        while (!task.IsCompleted)
        {
            await Main.NextFrame(Main.Exit);
            if (abandon != null && abandon()) return false;

            var frame = Math.Min(Time.RealDelta, LongestFrame);
            running += frame;
            calm = AppLifecycle.Away || AdTrail.FullScreen ? 0 : calm + frame;
            if (task.IsCompleted) return true;
            if (calmSeconds > 0 && calm >= calmSeconds || running >= capSeconds) return false;
        }
        return true;
    }
}
