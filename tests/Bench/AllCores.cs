using System.Diagnostics;

/// Lets a benchmark of pictures use every core, as a player's machine does; the others stay on one.
sealed class AllCores : IDisposable
{
    readonly Process process = Process.GetCurrentProcess();
    readonly nint one;

    public AllCores()
    {
        if (!OperatingSystem.IsLinux() && !OperatingSystem.IsWindows()) return;
        one = process.ProcessorAffinity;
        process.ProcessorAffinity = (1 << Environment.ProcessorCount) - 1;
    }

    public void Dispose()
    {
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) process.ProcessorAffinity = one;
    }
}
