namespace Engine;

/// <summary>Work of a component that stretches over frames. It ends with its component or when the node is switched off.</summary>
public class Coroutine
{
    static Coroutine?[] all = new Coroutine?[64];
    static readonly List<Coroutine> frameEnd = [];
    static int count, gaps;

    readonly Component owner;
    IEnumerator[] stack = new IEnumerator[4];
    int depth, place, frame;
    PauseKind pause;
    double due;
    object? awaited;
    bool stepping;
    Coroutine? next, before;   // of the same component

    Coroutine(Component owner) => this.owner = owner;

    public bool Running { get; private set; } = true;

    /// <summary>Ends it. Called from within its own step too: that stretch finishes, nothing after it runs.</summary>
    public void Stop()
    {
        if (!Running) return;
        Running = false;
        Forget();
        if (!stepping) DisposeAll();
    }

    internal static Coroutine? Start(Component owner, IEnumerator steps)
    {
        var coroutine = new Coroutine(owner) { frame = Time.Frame };
        coroutine.stack[coroutine.depth++] = steps;
        if (count == all.Length) Array.Resize(ref all, count * 2);
        coroutine.place = count;
        all[count++] = coroutine;

        coroutine.next = owner.Coroutines;
        if (owner.Coroutines is { } first) first.before = coroutine;
        owner.Coroutines = coroutine;

        coroutine.Advance();
        return coroutine.Running ? coroutine : null;
    }

    internal static void StopAllOf(Component owner)
    {
        for (var coroutine = owner.Coroutines; coroutine is not null;)
        {
            var next = coroutine.next;
            coroutine.Stop();
            coroutine = next;
        }
    }

    /// <summary>Runs whoever is due, in order of starting, in phase 4 of the frame. Who starts now has had its first stretch.</summary>
    internal static void StepAll()
    {
        Close();
        for (int i = 0, end = count; i < end; i++)
            if (all[i] is { } coroutine && coroutine.Due()) coroutine.Advance();
    }

    /// <summary>Runs whoever waits for the frame's end, in phase 11. Who waits for it again has to wait for the next one's.</summary>
    internal static void EndFrame()
    {
        var end = frameEnd.Count;
        for (var i = 0; i < end; i++)
            if (frameEnd[i].Running) frameEnd[i].Advance();
        frameEnd.RemoveRange(0, end);
    }

    bool Due() => pause switch
    {
        PauseKind.NextFrame => frame != Time.Frame,
        PauseKind.Game => Time.ExactNow >= due && frame != Time.Frame,
        PauseKind.Real => Time.ExactReal >= due && frame != Time.Frame,
        PauseKind.Tween => !((Tween)awaited!).Running && frame != Time.Frame,
        PauseKind.Task => ((Task)awaited!).IsCompleted && frame != Time.Frame,
        _ => false,
    };

    void Advance()
    {
        frame = Time.Frame;
        awaited = null;
        stepping = true;
        var waits = false;
        try { waits = ToNextWait(); }
        catch (Exception error) { Faults.Report(error, $"Coroutine of {owner.Name}"); }
        stepping = false;
        if (waits) return;
        Stop();
        DisposeAll();
    }

    // False when it has ended or was stopped on the way.
    bool ToNextWait()
    {
        while (depth > 0)
        {
            var top = stack[depth - 1];
            var more = top.MoveNext();
            if (!Running) return false;
            if (more)
            {
                if (Waits(top.Current)) return true;
                continue;
            }
            stack[--depth] = null!;
            (top as IDisposable)?.Dispose();
        }
        return false;
    }

    // False: what was yielded is itself a coroutine and starts at once.
    bool Waits(object? yielded)
    {
        switch (yielded)
        {
            case null:
                pause = PauseKind.NextFrame;
                return true;
            case IEnumerator inner:
                if (depth == stack.Length) Array.Resize(ref stack, depth * 2);
                stack[depth++] = inner;
                return false;
            case Pause wait:
                pause = wait.Kind;
                due = wait.Seconds - 1e-6 + (wait.Kind == PauseKind.Real ? Time.ExactReal : Time.ExactNow);
                if (wait.Kind == PauseKind.FrameEnd) frameEnd.Add(this);
                return true;
            case Tween:
                pause = PauseKind.Tween;
                awaited = yielded;
                return true;
            case Task:
                pause = PauseKind.Task;
                awaited = yielded;
                return true;
            default:
                pause = PauseKind.NextFrame;
                return true;
        }
    }

    void DisposeAll()
    {
        while (depth > 0)
        {
            var top = stack[--depth];
            stack[depth] = null!;
            try { (top as IDisposable)?.Dispose(); }
            catch (Exception error) { Faults.Report(error, $"Coroutine of {owner.Name}"); }
        }
    }

    void Forget()
    {
        all[place] = null;
        if (before is null) owner.Coroutines = next; else before.next = next;
        if (next is not null) next.before = before;
        gaps++;
    }

    static void Close()
    {
        if (gaps == 0) return;
        var to = 0;
        for (var i = 0; i < count; i++)
        {
            if (all[i] is not { } coroutine) continue;
            coroutine.place = to;
            all[to++] = coroutine;
        }
        Array.Clear(all, to, count - to);
        count = to;
        gaps = 0;
    }

    internal static void Reset()
    {
        Array.Clear(all);
        frameEnd.Clear();
        count = gaps = 0;
    }
}
