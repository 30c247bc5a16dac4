/*
 * Passes events from raiser to handlers through one static list per event type. The plain class
 * forwards each call to the list of its type and empties the lists when the host begins, since
 * static handlers would otherwise stay. Handlers may subscribe, unsubscribe or raise again during
 * a raise.
 */
namespace Tarn;

/// <summary>Marks a record that travels on the bus.</summary>
public interface IEvent;

/// <summary>Tells everybody who asked that something happened. Main thread only.</summary>
public static class EventBus
{
    static readonly List<Action> clearers = [];

    static EventBus() => Host.Begins += ClearAll;

    public static void Subscribe<T>(Action<T>? handler) where T : struct, IEvent => EventBus<T>.Subscribe(handler);
    public static void Unsubscribe<T>(Action<T>? handler) where T : struct, IEvent => EventBus<T>.Unsubscribe(handler);
    public static void Raise<T>(T evt) where T : struct, IEvent => EventBus<T>.Raise(evt);

    public static void RegisterClearer(Action clear) => clearers.Add(clear);

    static void ClearAll()
    {
        foreach (var clear in clearers) clear();
    }
}

/// <summary>The handlers of one kind of event, in order of subscription.</summary>
public static class EventBus<T> where T : struct, IEvent
{
    static readonly List<Action<T>?> handlers = new(8);
    static int raiseDepth;
    static bool hasRemovedSlots;

    /// <summary>
    /// Runs on the first use of each event type, so ClearAll reaches just the lists that exist.
    /// </summary>
    static EventBus() => EventBus.RegisterClearer(Clear);

    public static int SubscriberCount => handlers.Count;

    public static void Subscribe(Action<T>? handler)
    {
        // A handler added twice is held once, so one Unsubscribe removes it.
        if (handler != null && !handlers.Contains(handler)) handlers.Add(handler);
    }

    public static void Unsubscribe(Action<T>? handler)
    {
        var at = handler == null ? -1 : handlers.IndexOf(handler);
        if (at < 0) return;

        if (raiseDepth < 1)
        {
            handlers.RemoveAt(at);
            return;
        }
        handlers[at] = null;                                      // places stay as they are for the raise in progress
        hasRemovedSlots = true;
    }

    public static void Raise(T evt)
    {
        raiseDepth++;
        try
        {
            // The count is taken beforehand, so a handler added during the raise waits for the
            // next one; the second check ends the loop if Clear empties the list.
            for (int i = 0, count = handlers.Count; i < count && i < handlers.Count; i++)
            {
                if (handlers[i] is not { } handler) continue;
                try { handler(evt); }
                catch (Exception error) { Device.Log($"A handler of {typeof(T).Name} failed", error); }
            }
        }
        finally
        {
            // Clear may have set the depth to 0 during this raise, hence the floor. Only the
            // outermost raise removes the empty slots, because inner ones would shift the places
            // under the outer loop.
            raiseDepth = Math.Max(0, raiseDepth - 1);
            if (raiseDepth == 0 && hasRemovedSlots)
            {
                handlers.RemoveAll(handler => handler == null);
                hasRemovedSlots = false;
            }
        }
    }

    public static void Clear()
    {
        handlers.Clear();
        raiseDepth = 0;
        hasRemovedSlots = false;
    }
}
