namespace Pennyway;

/// Behind the loading bar, what play will draw is drawn once out of sight, so that no first rain, card or storey waits for the driver. What takes longer follows on the title.
public sealed class ShaderWarmup : IBootTask
{
    const double Most = 40;                                               // milliseconds

    public int BootOrder => BootStage.Notifications;

    public Task BootAsync(CancellationToken cancel)
    {
        var until = Time.Ms + Most;
        while (Time.Ms < until && Rehearsal.Next()) { }
        return Task.CompletedTask;
    }
}
