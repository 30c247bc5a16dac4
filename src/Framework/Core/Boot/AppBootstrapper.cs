namespace Tarn;

/// <summary>How far the start has come.</summary>
public interface IAppState
{
    bool IsReady { get; }
    float BootProgress { get; }                                   // 0 to 1
    Task WhenReady { get; }
}

/// <summary>Runs every boot task in its order, each under its time-out, and then says that the app is ready.</summary>
public sealed class AppBootstrapper(IEnumerable<IBootTask> tasks, GameConfig config) : IAppState, IStartAsync
{
    const float ShortestTimeout = 0.5f;                           // seconds

    readonly TaskCompletionSource<bool> ready = new();

    public bool IsReady { get; private set; }
    public float BootProgress { get; private set; }
    public Task WhenReady => ready.Task;

    public async Task StartAsync(CancellationToken cancel)
    {
        Time.TargetFps = config.TargetFrameRate;                  // the display's own rhythm stays on, so that no picture tears

        var inOrder = tasks.OrderBy(task => task.BootOrder).ToArray();
        for (var i = 0; i < inOrder.Length; i++)
        {
            BootProgress = (float)i / inOrder.Length;
            try { await Run(inOrder[i], cancel); }
            catch (OperationCanceledException) when (cancel.IsCancellationRequested) { return; }
            catch (Exception error) { Device.Log($"{inOrder[i].GetType().Name} failed while booting", error); }
        }

        BootProgress = 1;
        IsReady = true;
        ready.TrySetResult(true);
    }

    // A task that takes too long is left behind and goes on by itself.
    async Task Run(IBootTask task, CancellationToken cancel)
    {
        var began = Time.Ms;
        var work = task.BootAsync(cancel);
        if (!work.IsCompleted)
        {
            var seconds = task is IBootTaskTimeout own ? own.TimeoutSeconds : Math.Max(ShortestTimeout, config.BootTaskTimeout);
            await Task.WhenAny(work, TaskExtensions.DelayRealtime(seconds, cancel));
        }
        if (!work.IsCompleted)
        {
            TarnLog.Warn("Boot", $"{task.GetType().Name} takes longer than its time-out and was left behind");
            return;
        }
        await work;
        TarnLog.Info("Boot", $"{task.GetType().Name} took {Time.Ms - began:0} ms");
    }
}
