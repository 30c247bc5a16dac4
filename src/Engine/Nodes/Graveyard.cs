namespace Engine;

/// Things whose destruction waits for its place in the frame.
static class Graveyard
{
    static readonly List<Thing> waiting = [];

    internal static void Add(Thing thing) => waiting.Add(thing);

    /// What a farewell destroys in turn goes too.
    internal static void Clear()
    {
        for (var i = 0; i < waiting.Count; i++) waiting[i].DestroyNow();
        waiting.Clear();
    }

    internal static void Reset() => waiting.Clear();
}
