namespace Pennyway;

/// <summary>Work that can wait: one piece a frame in the whole game, and everybody in turn.</summary>
public static class SpareFrame
{
    static readonly List<object> line = [];
    static readonly List<object> asked = [];
    static int frame = -1, last = -1;

    static SpareFrame() => Host.Begins += Reset;

    /// <summary>Asks for this frame's turn, each frame while there is something to do.
    /// True: do one piece of it now. `first`: the player sees that it is missing.</summary>
    public static bool TakeTurn(object who, bool first = false)
    {
        if (Time.Frame != frame)
        {
            frame = Time.Frame;
            line.RemoveAll(static one => !asked.Contains(one));           // done, or gone
            asked.Clear();
        }
        asked.Add(who);
        if (first) line.Remove(who);
        if (!line.Contains(who)) line.Insert(first ? 0 : line.Count, who);
        if (last >= frame || line[0] != who) return false;

        last = frame;
        if (!first) line.RemoveAt(0);                                     // whoever asked to be first stays there until all is done
        return true;
    }

    /// <summary>Whether a piece of an open card has asked and may still wait: what nobody looks at lets it go first.</summary>
    public static bool CardWaits => frame >= Time.Frame - 1 && asked.Exists(static one => one is InTurn);

    /// <summary>Uses up this frame's turn for something that somebody waits for.</summary>
    public static void Spend() => last = Time.Frame;

    /// <summary>Uses up this frame's turn and the next one's.</summary>
    public static void SpendTwo() => last = Time.Frame + 1;

    static void Reset()
    {
        line.Clear();
        asked.Clear();
        frame = last = -1;
    }
}

/// <summary>Does something once, when its turn comes: for pictures that take a while to make. Forgotten when its node goes first.</summary>
public sealed class InTurn : Component
{
    public required Action Do;

    protected override void Step()
    {
        if (!SpareFrame.TakeTurn(this)) return;
        Enabled = false;
        Do();
    }
}
