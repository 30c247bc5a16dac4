namespace Pennyway;

/// Starts the frame budget early in the start-up, right after the device's quality is known.
public sealed class FrameBudgetBoot : IBootTask
{
    public int BootOrder => -90;

    public Task BootAsync(CancellationToken cancel)
    {
        FrameBudget.Begin();
        return Task.CompletedTask;
    }
}
