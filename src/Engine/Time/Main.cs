namespace Engine;

/// <summary>The way back to the main thread, from any other. Awaits there resume by themselves.</summary>
public static class Main
{
    static readonly Lock gate = new();
    static List<Action> posted = [], running = [];
    static List<(TaskCompletionSource Task, CancellationToken Cancel)> waiting = [], ending = [];
    static CancellationTokenSource exit = new();

    /// <summary>Fires when the game closes.</summary>
    public static CancellationToken Exit => exit.Token;

    /// <summary>Makes a call on the main thread, at the start of the next frame.</summary>
    public static void Post(Action call)
    {
        lock (gate) posted.Add(call);
    }

    /// <summary>Does on another thread what would hold up a frame.
    /// Where no frames come, or where each must repeat, it is done at once.</summary>
    public static Task<T> Aside<T>(Func<T> work)
    {
        if (!Host.Now.Paused && !Host.Now.Repeats) return Task.Run(work);
        try { return Task.FromResult(work()); }
        catch (Exception error) { return Task.FromException<T>(error); }
    }

    public static Task Aside(Action work) => Aside(() =>
    {
        work();
        return true;
    });

    /// <summary>Does on another thread what nobody may ever wait for, not even where no frames come: what follows it then waits until
    /// they do. Where each must repeat, it is done at once.</summary>
    public static Task<T> Beside<T>(Func<Task<T>> work) => Host.Now.Repeats ? work() : Task.Run(work);

    /// <summary>Waits for the start of the next frame. Main thread only.</summary>
    public static Task NextFrame(CancellationToken cancel = default)
    {
        if (cancel.IsCancellationRequested) return Task.FromCanceled(cancel);
        var task = new TaskCompletionSource();
        waiting.Add((task, cancel));
        return task.Task;
    }

    internal static void RunPosted()
    {
        lock (gate) (posted, running) = (running, posted);
        (waiting, ending) = (ending, waiting);                            // a wait that begins in one of these calls ends in the next frame
        foreach (var call in running)
        {
            try { call(); }
            catch (Exception error) { Faults.Report(error, "Main.Post"); }
        }
        running.Clear();

        foreach (var (task, cancel) in ending)
        {
            if (cancel.IsCancellationRequested) task.TrySetCanceled(cancel);
            else task.TrySetResult();
        }
        ending.Clear();
    }

    internal static void Quit()
    {
        try { exit.Cancel(); }
        catch (AggregateException error) { Faults.Report(error, "Main.Exit"); }
    }

    internal static void Reset()
    {
        lock (gate) posted.Clear();
        waiting.Clear();
        exit = new();
    }
}

/// <summary>Brings what comes after an `await` back to the main thread.</summary>
sealed class MainContext : SynchronizationContext
{
    public override void Post(SendOrPostCallback call, object? state) => Main.Post(() => call(state));

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (Current == this) call(state);
        else
        {
            using var done = new ManualResetEventSlim();
            Main.Post(() => { try { call(state); } finally { done.Set(); } });
            done.Wait();
        }
    }

    public override SynchronizationContext CreateCopy() => this;
}
