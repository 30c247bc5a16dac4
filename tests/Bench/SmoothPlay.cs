using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

/// `smooth 10`, or `smooth 10 --grown`: the robot plays that many minutes with a picture of every frame, and each frame that holds it up is told: when, how long, in which mode, and what the collector did.
/// What others on the machine take away doesn't count: a frame is as long as its own work takes four cores that have nothing else to do.
static class SmoothPlay
{
    public const string Word = "smooth";
    public const double Held = 40;                                        // milliseconds

    const int FramesInMinute = 1800, Cores = 4;

    sealed class TimeIsUp : Exception;

    /// How many frames took too long, in the game as players get it.
    public static int LongFrames(int minutes, bool grown)
    {
        string[] words = [Word, minutes.ToString(CultureInfo.InvariantCulture)];
        return int.Parse(Again.Tell(Again.HandedOut(grown ? [.. words, "--grown"] : words)), CultureInfo.InvariantCulture);
    }

    public static int Run(int minutes, int seed, GrownShop? shop)
    {
        Screen.Samples = 1;                                               // as in a window that no GPU draws
        using var host = new PictureHost(1280, 720, seed) { Repeats = false };
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, shop);
        robot.Begin();

        var (frame, held, began, compiled, collected, worked) = (0, 0, 0L, 0.0, 0, 0.0);
        hands.Looked = () =>
        {
            var ms = Math.Min(Stopwatch.GetElapsedTime(began).TotalMilliseconds, Worked() - worked) - (JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds - compiled);
            if (began != 0 && ms > Held)
            {
                held++;
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{frame / (double)FramesInMinute,5:0.00} min  {ms,4:0} ms  day {robot.Shop.State.Day}, {robot.Shop.Mode}{(GC.CollectionCount(2) > collected ? ", memory collected" : "")}"));
            }
            if (++frame > minutes * FramesInMinute) throw new TimeIsUp();
            Main.Post(() => (began, compiled, collected, worked) = (Stopwatch.GetTimestamp(), JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.CollectionCount(2), Worked()));      // with the frame, after the robot has thought
        };
        try
        {
            while (true) robot.PlayDay();
        }
        catch (TimeIsUp) { }
        Console.WriteLine(held);
        return 0;
    }

    /// Milliseconds of the processor: this thread's, and a share of those that draw beside it.
    static double Worked()
    {
        if (!OperatingSystem.IsLinux()) return Environment.TickCount64;
        var own = Processor(OfThread);
        return own + (Processor(OfProcess) - own) / Cores;
    }

    const int OfProcess = 2, OfThread = 3;                                // clocks of the C library

    static unsafe double Processor(int clock)
    {
        var time = stackalloc long[2];
        _ = Read(clock, time);
        return time[0] * 1e3 + time[1] / 1e6;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern unsafe int Read(int clock, long* time);
}
