using System.Diagnostics;

/// <summary>Lets a benchmark of pictures use every core, as a player's machine does; the others stay on one.</summary>
sealed class AllCores : IDisposable
{
    const int MostCores = 62;                                             // that fit into the system's mask

    readonly nint before = Used;

    public AllCores() => Used = ((nint)1 << Math.Min(Environment.ProcessorCount, MostCores)) - 1;

    public void Dispose() => Used = before;

    public static void StayOnOne() => Used = (nint)1 << Math.Min(Environment.ProcessorCount / 2, MostCores);

    static nint Used
    {
        get => OperatingSystem.IsLinux() || OperatingSystem.IsWindows() ? Process.GetCurrentProcess().ProcessorAffinity : 0;
        set
        {
            if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) Process.GetCurrentProcess().ProcessorAffinity = value;
        }
    }
}
