using System.Diagnostics;
using System.Runtime.InteropServices;

/// <summary>Tells when the machine stood still, or one of its processors, because its system moved memory about or somebody else had them:
/// then a thread of that processor which comes before all others wakes too late.
/// One is enough to hold up a picture, which all of them draw together.</summary>
static partial class Standstill
{
    public const int SettleSeconds = 3;

    const int NapMs = 1;                                                  // milliseconds
    const double LateMs = 3;                                              // milliseconds that any machine may take to wake somebody
    // Of the system: this process or thread, who comes first, and who comes before everybody.
    const int Own = 0, First = -20, InTurn = 1;
    const int Counts = 18, FromDisk = 9;                                  // numbers the system tells of a process, the first two in parts

    static readonly double[] missed = new double[Math.Min(Environment.ProcessorCount, 64)], before = new double[missed.Length];

    public static void Watch()
    {
        for (var i = 0; i < missed.Length; i++)
        {
            var processor = i;
            new Thread(() => Watch(processor)) { IsBackground = true, Name = "Standstill" }.Start();
        }
    }

    static void Watch(int processor)
    {
        if (OperatingSystem.IsLinux())
        {
            _ = SetProcessors(Own, sizeof(ulong), 1ul << processor);
            if (SetTurn(Own, InTurn, 1) != 0) _ = SetPriority(Own, Own, First);
        }
        for (var woke = Stopwatch.GetTimestamp(); ;)
        {
            Thread.Sleep(NapMs);
            var now = Stopwatch.GetTimestamp();
            var late = Stopwatch.GetElapsedTime(woke, now).TotalMilliseconds - NapMs;
            if (late > LateMs) Volatile.Write(ref missed[processor], missed[processor] + late);
            woke = now;
        }
    }

    public static void Mark() => missed.CopyTo(before);

    /// <summary>Milliseconds since the mark that one of the processors stood still at most;
    /// a standstill that has only just ended shows a few milliseconds later.</summary>
    public static double Missed
    {
        get
        {
            var most = 0.0;
            for (var i = 0; i < missed.Length; i++) most = Math.Max(most, Volatile.Read(ref missed[i]) - before[i]);
            return most;
        }
    }

    /// <summary>How often this process has waited for memory that lay on the disk.</summary>
    public static long Faults
    {
        get
        {
            Span<long> counts = stackalloc long[Counts];
            return OperatingSystem.IsLinux() && GetUsage(Own, counts) == 0 ? counts[FromDisk] : 0;
        }
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int whose, int priority);

    [LibraryImport("libc", EntryPoint = "sched_setscheduler")]
    private static partial int SetTurn(int whose, int kind, in int priority);

    [LibraryImport("libc", EntryPoint = "sched_setaffinity")]
    private static partial int SetProcessors(int whose, nint size, in ulong which);

    [LibraryImport("libc", EntryPoint = "getrusage")]
    private static partial int GetUsage(int whose, Span<long> counts);
}
