/*
 * One coroutine on a kept node waits for the end of each frame and calls the listeners in the
 * order they were added. The first Add creates that node. Removing the last listener destroys it,
 * as does the reset at Host.Begins.
 */
namespace Pennyway;

/// <summary>Calls its listeners once at the very end of every frame, after everything has moved and was drawn.
/// Costs nothing while nobody listens.</summary>
public static class FrameEnd
{
    static readonly List<Action> listeners = [];
    static readonly List<Action> running = [];
    static Node? clock;

    static FrameEnd() => Host.Begins += Reset;

    public static void Add(Action? listener)
    {
        // A listener added twice is held once, so a single Remove is enough.
        if (listener == null || listeners.Contains(listener)) return;
        listeners.Add(listener);
        if (clock.Alive) return;

        clock = new Node("FrameEnd");
        clock.Keep();
        clock.Add(new Clock());
    }

    public static void Remove(Action? listener)
    {
        if (listener != null && listeners.Remove(listener)) StopWhenAlone();
    }

    static void Reset()
    {
        listeners.Clear();
        StopWhenAlone();
    }

    static void StopWhenAlone()
    {
        if (listeners.Count > 0) return;
        if (clock.Alive) clock.Destroy();
        clock = null;
    }

    static void Run()
    {
        // Loops over a copy, because a listener may add or remove during the pass: one removed
        // meanwhile is still called this time, one added is not.
        running.Clear();
        running.AddRange(listeners);
        foreach (var listener in running)
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                Device.Log("[FrameEnd] a listener failed and is dropped", error);
                Remove(listener);
            }
        }
    }

    sealed class Clock : Component
    {
        protected override void OnEnabled() => Run(Tick());

        static IEnumerator Tick()
        {
            while (true)
            {
                yield return Wait.EndOfFrame;
                // Needs the class name, as a bare Run here means the component's own, which takes
                // a coroutine.
                FrameEnd.Run();
            }
        }
    }
}
