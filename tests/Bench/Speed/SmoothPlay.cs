using System.Diagnostics;
using System.Runtime;

/// <summary>`smooth 10`, or `smooth 10 --grown`: the robot plays that many minutes with a picture of every frame,
/// and each frame that holds it up is told: when, how long, how much the game worked, in which mode,
/// what the collector did and how often memory came back from the disk.
/// While a processor of the machine stands still no frame is held up by the game, so that doesn't count.
/// Wants a machine that does nothing else.</summary>
static class SmoothPlay
{
    public const string Word = "smooth";
    public const double MostHeldMs = 33;                                  // milliseconds that a picture may stand
    public const double MostUnseenMs = 150;                               // milliseconds that it may stand while one colour covers it

    const int FramesInMinute = 1800;
    const float FillSeconds = 0.5f;                                       // seconds until goods stand: no player fills all shelves at once
    const float LookSeconds = 3;                                          // seconds until a player touches anything

    sealed class TimeIsUp : Exception;

    /// <summary>How many frames took too long, in the game as players get it.</summary>
    public static int LongFrames(int minutes, bool grown)
    {
        string[] words = [Word, $"{minutes}"];
        return int.Parse(Again.Tell(Again.HandedOut(grown ? [.. words, "--grown"] : words)), CultureInfo.InvariantCulture);
    }

    public static int Run(int minutes, int seed, GrownShop? shop)
    {
        QuickStart.Begin();
        Standstill.Watch();
        Screen.Samples = 1;                                               // as in a window that no GPU draws
        using var host = new PictureHost(1280, 720, seed) { Repeats = false };
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, shop);
        robot.Begin();
        hands.Wait(FillSeconds);

        var (frame, held, began, compiled, faults, collected, worked) = (0, 0, 0L, 0.0, 0L, default(TimeSpan), default(TimeSpan));
        hands.Begins = () =>
        {
            Standstill.Mark();
            (compiled, faults) = (JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, Standstill.Faults);
            (collected, worked, began) = (GC.GetTotalPauseDuration(), Environment.CpuUsage.TotalTime, Stopwatch.GetTimestamp());
        };
        hands.Looked = () =>
        {
            var ms = Stopwatch.GetElapsedTime(began).TotalMilliseconds - (JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds - compiled);
            var most = robot.Shop.View.Covered ? MostUnseenMs : MostHeldMs;
            if (ms > most) Tell(ms, most);
            if (++frame > minutes * FramesInMinute) throw new TimeIsUp();
        };
        void Tell(double ms, double most)
        {
            var (work, pause) = ((Environment.CpuUsage.TotalTime - worked).TotalMilliseconds,
                (GC.GetTotalPauseDuration() - collected).TotalMilliseconds);
            Thread.Sleep(Standstill.SettleSeconds);
            var still = Math.Max(0, Standstill.Missed - pause);           // the collector stops the watcher too
            if (ms - still > most) held++;
            Console.Error.WriteLine($"{frame / (double)FramesInMinute,5:0.00} min  {ms,4:0} ms, {work:0} of the processors'  day {robot.Shop.State.Day}, {robot.Shop.Mode}{Also(pause, "ms to collect memory")}{Also(Standstill.Faults - faults, "pages from the disk")}{Also(still, "ms in which a processor stood still")}{(ms - still > most ? "" : ": not the game's")}");

            static string Also(double much, string what) => much >= 1 ? $", {much:0} {what}" : "";
        }

        try
        {
            hands.Wait(LookSeconds);
            while (true) robot.PlayDay();
        }
        catch (TimeIsUp) { }
        Console.WriteLine(held);
        return 0;
    }
}
