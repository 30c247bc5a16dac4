namespace Tarn;

/// <summary>Waits on real time and on tweens, and work that nobody waits for.</summary>
public static class TaskExtensions
{
    /// <summary>Lets a task run on without anybody waiting for it; a failure is logged, a cancellation is not.</summary>
    public static async void Forget(this Task? task)
    {
        try
        {
            await (task ?? throw new ArgumentNullException(nameof(task)));
        }
        catch (OperationCanceledException) { }
        catch (Exception error)
        {
            Device.Log("A task failed", error);
        }
    }

    /// <summary>A task that is done when the tween has ended in any way. Takes the place of the tween's own end callback.</summary>
    public static Task AsTask(this Tween? tween)
    {
        if (tween is not { Running: true }) return Task.CompletedTask;
        var ended = new TaskCompletionSource<bool>();
        tween.OnKill(() => ended.TrySetResult(true));
        return ended.Task;
    }

    /// <summary>Waits so many real seconds. Cancelling ends the wait; it does not fail.</summary>
    public static Task DelayRealtime(float seconds, CancellationToken cancel = default)
    {
        if (seconds <= 0) return Task.CompletedTask;
        var wait = Tween.After(seconds, static () => { }).Real();
        if (cancel.CanBeCanceled) cancel.Register(wait.Kill);
        return wait.AsTask();
    }
}
