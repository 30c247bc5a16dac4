using System.Diagnostics;

/// <summary>Something worth measuring. Every class derived from this one is found and run; it needs nothing else.</summary>
abstract class Benchmark
{
    public abstract IEnumerable<Line> Measure();

    /// <summary>Takes minutes: it runs when it is named, and in the strict run.</summary>
    public virtual bool TakesLong => false;

    /// <summary>Milliseconds of one call, the best of several stretches: what the machine does besides counts for nothing.</summary>
    protected static double Best(Action call, int calls = 50, int stretches = 15)
    {
        for (var i = 0; i < calls; i++) call();
        var best = double.MaxValue;
        for (var stretch = 0; stretch < stretches; stretch++)
        {
            var clock = Stopwatch.StartNew();
            for (var i = 0; i < calls; i++) call();
            best = Math.Min(best, clock.Elapsed.TotalMilliseconds / calls);
        }
        return best;
    }

    protected static double Once(Action call)
    {
        var clock = Stopwatch.StartNew();
        call();
        return clock.Elapsed.TotalMilliseconds;
    }

    /// <summary>Milliseconds of work on all cores together, the best of several stretches.
    /// Comparing two of them holds on a busy machine too.</summary>
    protected static double Work(Action call)
    {
        const int calls = 40, stretches = 5;
        using var process = Process.GetCurrentProcess();
        var best = double.MaxValue;
        for (var stretch = 0; stretch < stretches; stretch++)
        {
            process.Refresh();
            var before = process.TotalProcessorTime;
            for (var i = 0; i < calls; i++) call();
            process.Refresh();
            best = Math.Min(best, (process.TotalProcessorTime - before).TotalMilliseconds / calls);
        }
        return best;
    }

    /// <summary>Milliseconds that a frame takes longer than in an empty world.</summary>
    protected static double Frame(HeadlessHost host) => Math.Max(0, Best(() => host.Step(1 / 60.0)) - emptyFrame);

    /// <summary>Milliseconds of a frame and its picture.</summary>
    protected static double Picture(PictureHost host) => Best(() =>
    {
        host.Step(1 / 60.0);
        host.Finish();
    }, 10);

    static readonly double emptyFrame;

    // before any benchmark has a host of its own
    static Benchmark()
    {
        using var empty = new HeadlessHost();
        emptyFrame = Best(() => empty.Step(1 / 60.0));
    }

    /// <summary>Bytes that the frames allocate on the main thread, once everything is warm.</summary>
    protected static long Allocated(Host host, int frames = 600, int warm = 200)
    {
        for (var i = 0; i < warm; i++) host.Step(1 / 60.0);
        var least = long.MaxValue;
        for (var tries = 0; tries < 2 && least > 0; tries++)                  // the runtime's own work falls into one of them at most
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < frames; i++) host.Step(1 / 60.0);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
