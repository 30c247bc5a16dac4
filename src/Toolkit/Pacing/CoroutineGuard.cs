namespace Pennyway;

/// <summary>Runs a person's whole tree of nested coroutines as one:
/// a fault ends it in order, a loop without a wait cannot freeze the shop.</summary>
public sealed class CoroutineGuard
{
    const int SpinSteps = 400;                                            // steps between two waits before a forced break
    const int SpinFrames = 60;                                            // forced breaks in a row that end the run

    readonly Stack<IEnumerator> stack = new(8);
    IEnumerator? interjected;

    public Exception? Error { get; private set; }
    public bool Running { get; private set; }

    /// <summary>Game time of the last step; -1 before the first.</summary>
    public float LastStep { get; private set; } = -1;

    public int SpinBreaks { get; private set; }
    public bool Failed => Error != null;
    public bool Spun => Error is SpinException;

    /// <summary>Wraps a person's coroutine: start what this returns on the owner.
    /// There is no clean-up block here on purpose: a run stopped from outside is cleaned by the next one.</summary>
    public IEnumerator Run(IEnumerator? root, Action<Exception>? failed = null)
    {
        Drop();
        Error = null;
        interjected = null;
        if (root == null) yield break;

        stack.Push(root);
        Running = true;
        int spins = 0, spinFrames = 0;
        while (stack.Count > 0)
        {
            if (interjected != null) stack.Push(interjected);
            interjected = null;
            var top = stack.Peek();
            bool produced = Advance(top);
            LastStep = Time.Now;
            if (Error != null)
            {
                stack.Pop();                                              // it ended by throwing: nothing left to dispose
                break;
            }
            if (!produced) stack.Pop();
            else if (top.Current is IEnumerator child) stack.Push(child);
            else
            {
                spins = spinFrames = 0;
                yield return top.Current;
                continue;
            }
            if (++spins <= SpinSteps) continue;

            SpinBreaks++;
            spins = 0;
            if (++spinFrames < SpinFrames)
            {
                yield return null;
                continue;
            }
            Error = new SpinException(SpinSteps, SpinFrames);
            break;
        }
        if (Error == null)
        {
            Running = false;
            yield break;
        }
        Drop();
        Running = false;
        failed?.Invoke(Error);
    }

    /// <summary>Lets an extra coroutine run to its end before the tree goes on.</summary>
    public void Interject(IEnumerator extra) => interjected = extra;

    // Disposes the whole tree, innermost first.
    void Drop()
    {
        while (stack.TryPop(out var coroutine))
        {
            try
            {
                (coroutine as IDisposable)?.Dispose();
            }
            catch (Exception)
            {
                // The tree is being given up: the next one still wants its clean-up.
            }
        }
    }

    /// <summary>The coroutines that wait for each other, outermost first, for the log and for tools.</summary>
    public string Steps => string.Join(" > ", stack.Reverse().Select(NameOf));

    // The compiler calls a coroutine's class after its method.
    static string NameOf(IEnumerator coroutine)
    {
        var kind = coroutine.GetType();
        return kind.Name.Split('<', '>') is [_, { Length: > 0 } method, ..] ? $"{kind.DeclaringType?.Name}.{method}" : kind.Name;
    }

    /// <summary>One line for the log: what happened and where in the game's own code.</summary>
    public static string Describe(Exception? error)
    {
        if (error == null) return "no error";
        if (error is SpinException) return error.Message;

        var text = error.GetType().Name + ": " + error.Message;
        foreach (var line in (error.StackTrace ?? "").Split('\n'))
            if (line.Contains("Pennyway.", StringComparison.Ordinal)) return text + " (" + line.Trim() + ")";
        return text;
    }

    bool Advance(IEnumerator coroutine)
    {
        try
        {
            return coroutine.MoveNext();
        }
        catch (Exception error)
        {
            Error = error;
            return false;
        }
    }
}

/// <summary>A coroutine went round and round without ever waiting.</summary>
public sealed class SpinException(int steps, int frames)
    : Exception($"spin: over {steps} steps a frame without yielding, {frames} frames in a row");
