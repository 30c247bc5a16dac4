namespace Engine;

/// Things whose destruction waits for its place in the frame.
static class Graveyard
{
    static readonly List<Thing> waiting = [];
    static readonly List<Node> settling = [];

    internal static void Add(Thing thing) => waiting.Add(thing);

    /// It is dead, but somebody may still be going through its tree.
    internal static void Settle(Node tree) => settling.Add(tree);

    /// What a farewell destroys in turn goes too.
    internal static void Clear()
    {
        for (var i = 0; i < waiting.Count; i++) waiting[i].DestroyNow();
        waiting.Clear();
        foreach (var tree in settling) tree.LetGo();
        settling.Clear();
    }

    internal static void Reset()
    {
        waiting.Clear();
        settling.Clear();
    }
}
