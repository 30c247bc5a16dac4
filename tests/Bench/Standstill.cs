using System.Diagnostics;
using System.Runtime.InteropServices;

/// Tells when the whole machine stood still, because its system moved memory about or somebody else had its processors: then a thread that comes before all others wakes too late.
static partial class Standstill
{
    public const int Settles = 3;

    const int Nap = 1, Own = 0, First = -20;                              // milliseconds; of the system: this process or thread, and who comes first
    const double Late = 3;                                                // milliseconds that any machine may take to wake somebody
    const int Counts = 18, FromDisk = 9;                                  // numbers that the system tells of a process, the first two in two parts

    static double missed;

    public static void Watch() => new Thread(() =>
    {
        if (OperatingSystem.IsLinux()) _ = SetPriority(Own, Own, First);
        for (var before = Stopwatch.GetTimestamp(); ;)
        {
            Thread.Sleep(Nap);
            var now = Stopwatch.GetTimestamp();
            var late = Stopwatch.GetElapsedTime(before, now).TotalMilliseconds - Nap;
            if (late > Late) Volatile.Write(ref missed, missed + late);
            before = now;
        }
    }) { IsBackground = true, Name = "Standstill" }.Start();

    /// Milliseconds since `Watch`; what has only just ended shows after `Settles` of them.
    public static double Missed => Volatile.Read(ref missed);

    /// How often this process has waited for memory that lay on the disk.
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

    [LibraryImport("libc", EntryPoint = "getrusage")]
    private static partial int GetUsage(int whose, Span<long> counts);
}
