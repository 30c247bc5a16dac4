using System.Diagnostics;
using System.Runtime;

/// `smooth 10`, or `smooth 10 --grown`: the robot plays that many minutes with a picture of every frame, and each frame that holds it up is told: when, how long, how much of it the game worked, in which mode, and what the collector did.
/// Wants a machine that does nothing else.
static class SmoothPlay
{
    public const string Word = "smooth";
    public const double Held = 40;                                        // milliseconds

    const int FramesInMinute = 1800;

    sealed class TimeIsUp : Exception;

    /// How many frames took too long, in the game as players get it.
    public static int LongFrames(int minutes, bool grown)
    {
        string[] words = [Word, minutes.ToString(CultureInfo.InvariantCulture)];
        return int.Parse(Again.Tell(Again.HandedOut(grown ? [.. words, "--grown"] : words)), CultureInfo.InvariantCulture);
    }

    public static int Run(int minutes, int seed, GrownShop? shop)
    {
        QuickStart.Begin();
        Screen.Samples = 1;                                               // as in a window that no GPU draws
        using var host = new PictureHost(1280, 720, seed) { Repeats = false };
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, shop);
        robot.Begin();

        var (frame, held, began, compiled, collected, worked) = (0, 0, 0L, 0.0, default(TimeSpan), default(TimeSpan));
        hands.Begins = () => (began, compiled, collected, worked) = (Stopwatch.GetTimestamp(), JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetTotalPauseDuration(), Environment.CpuUsage.TotalTime);
        hands.Looked = () =>
        {
            var ms = Stopwatch.GetElapsedTime(began).TotalMilliseconds - (JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds - compiled);
            if (ms > Held)
            {
                held++;
                var pause = (GC.GetTotalPauseDuration() - collected).TotalMilliseconds;
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{frame / (double)FramesInMinute,5:0.00} min  {ms,4:0} ms, {(Environment.CpuUsage.TotalTime - worked).TotalMilliseconds:0} of the processors'  day {robot.Shop.State.Day}, {robot.Shop.Mode}{(pause >= 1 ? $", {pause:0} ms to collect memory" : "")}"));
            }
            if (++frame > minutes * FramesInMinute) throw new TimeIsUp();
        };
        try
        {
            while (true) robot.PlayDay();
        }
        catch (TimeIsUp) { }
        Console.WriteLine(held);
        return 0;
    }
}
