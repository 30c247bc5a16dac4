namespace Engine;

/// <summary>Things whose destruction waits for its place in the frame.</summary>
static class Graveyard
{
    static readonly List<Thing> waiting = [];
    static readonly List<Node> settling = [];

    internal static void Add(Thing thing) => waiting.Add(thing);

    /// <summary>Keeps a dead tree for a while: somebody may still be going through it.</summary>
    internal static void Settle(Node tree) => settling.Add(tree);

    /// <summary>Buries all that waits; what a farewell destroys in turn goes too.</summary>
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
