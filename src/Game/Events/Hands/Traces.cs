namespace Pennyway;

/// <summary>What small plays leave to be seen until the day is over: a drawing on the wall, a heart on the pane.
/// Played twice, the new one takes the old one's place.</summary>
public sealed class Traces(ShopDirector shop) : Feature(shop)
{
    // By kind: the storey on which it shows, and how it is made; what it was about comes along.
    static readonly Dictionary<string, (int Floor, Func<ShopDirector, Node, string, bool> Make)> kinds = new(StringComparer.Ordinal)
    {
        [StoryPlay.Kind] = (1, StoryPlay.Drawing),
        [PrizePlay.Kind] = (1, PrizePlay.BearsHat),
        [WindowRoutine.Kind] = (0, PaneDrawing.Make),
        [GardenRoutine.Kind] = (0, GardenRoutine.Freshness),
        [BoxRoutine.Kind] = (0, CatHouse.Make),
        [TidyRoutine.Kind] = (0, TidyRoutine.Posy),
        [SignRoutine.Kind] = (0, SignRoutine.Flower),
        [TillRoutine.Kind] = (0, TillRoutine.FullBag),
        [EmptyBoxesRoutine.Kind] = (0, EmptyBoxesRoutine.Bundle),
        [MachineFriend.Kind] = (-1, MachineFriend.Heart),
    };

    readonly Dictionary<(string Kind, string About), Node> shown = [];
    KeptSection<TracesSave>? kept;

    List<TraceSave> Rows => kept!.Data.rows;

    public override void Start()
    {
        kept = new(Shop.Saves, "market_traces", "[Traces] What small plays left could not be read (the shop begins without)");
        (kept.Data.rows ??= []).RemoveAll(static row => row == null);
        Clear();
        foreach (var row in Rows) Show(row);
    }

    public override void Morning() => Clear();

    /// <summary>Leaves something to be seen in the shop. `extraDays`: how many more than today it lasts.</summary>
    public Node? Leave(string kind, string about = "", int extraDays = 0)
    {
        Rows.RemoveAll(row => row.kind == kind && row.about == about);
        var trace = new TraceSave { kind = kind, about = about, until = State.Day + extraDays };
        Rows.Add(trace);
        kept!.Mark();
        return Show(trace);
    }

    /// <summary>Takes away what was left of a kind before, whatever it was about.</summary>
    public void Clear(string kind)
    {
        Rows.RemoveAll(row => row.kind == kind);
        foreach (var trace in shown.Keys.Where(trace => trace.Kind == kind).ToArray())
            if (shown.Remove(trace, out var node)) node.Destroy();
    }

    public bool There(string kind) => Rows.Exists(row => row.kind == kind);

    public override void Step()
    {
        foreach (var ((kind, _), node) in shown)
        {
            if (!node.Alive || kinds[kind].Floor is not (>= 0 and var floor)) continue;
            var inTheWay = Shop.Joy.Posing && kind == BoxRoutine.Kind;          // the cat's house, of a photograph
            var seen = (Camera.Floor == floor || Camera.FloorMoving) && !inTheWay;
            if (node.Active != seen) node.Active = seen;
        }
    }

    public override bool Tap(Vector2 at)
    {
        if (Shop.Mode != ShopMode.Roam || !shown.TryGetValue((BoxRoutine.Kind, ""), out var house)) return false;
        return house is { Alive: true, ActiveInTree: true } && CatHouse.Call(Shop, house, at);
    }

    public override IEnumerable<Finding> Check()
    {
        foreach (var row in Rows) if (row.until < State.Day) yield return $"the {row.kind} of day {row.until} is still to be seen";
    }

    // Clears what was to be seen until yesterday.
    void Clear()
    {
        if (kept == null || Rows.RemoveAll(row => row.until < State.Day || !kinds.ContainsKey(row.kind)) == 0) return;
        kept.Mark();
        foreach (var (trace, node) in shown.ToArray())
        {
            if (Rows.Exists(row => (row.kind, row.about) == trace)) continue;
            node.Destroy();
            shown.Remove(trace);
        }
    }

    Node? Show(TraceSave trace)
    {
        if (shown.Remove((trace.kind, trace.about), out var before)) before.Destroy();
        var node = new Node("Trace_" + trace.kind, Shop.Node);
        if (kinds[trace.kind].Make(Shop, node, trace.about)) return shown[(trace.kind, trace.about)] = node;
        node.Destroy();
        return null;
    }
}

/// <summary>What small plays left to be seen.</summary>
public sealed class TracesSave
{
    public int version = 1;
    public List<TraceSave> rows = [];
}

/// <summary>One thing that was left to be seen, and until when.</summary>
public sealed class TraceSave
{
    public string kind = "", about = "";
    /// <summary>The last day on which the trace is seen.</summary>
    public int until;
}
