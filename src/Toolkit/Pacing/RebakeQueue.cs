namespace Pennyway;

/// <summary>Spreads the rebuilding of combined goods over frames: 2 ms a frame, what the player looks at first.</summary>
public static class RebakeQueue
{
    const float BudgetMs = 2;

    static readonly List<IRebake> waiting = [];
    static readonly HashSet<IRebake> queued = [];
    static readonly Plane[] planes = new Plane[6];
    static readonly List<List<MeshPiece>> used = [];
    static int pumpedFrame = -1;

    static RebakeQueue() => Host.Begins += Reset;

    /// <summary>The storey the player looks at; the director sets it.</summary>
    public static Func<int>? Viewing;

    public static int Waiting => waiting.Count;

    public static void Add(IRebake? item)
    {
        if (item != null && queued.Add(item)) waiting.Add(item);
    }

    /// <summary>Rebuilds what is due in this frame. Every owner calls this each frame; the first call works.</summary>
    public static void Pump()
    {
        if (Time.Frame == pumpedFrame) return;
        pumpedFrame = Time.Frame;
        if (waiting.Count > 0) Run();
    }

    /// <summary>Builds one mesh with one submesh for each of the first `count` groups.</summary>
    public static void Combine(Mesh target, List<List<MeshPiece>> groups, int count)
    {
        used.Clear();
        for (int i = 0; i < count; i++) used.Add(groups[i]);
        Mesh.Combine(target, used);
        used.Clear();
    }

    static void Reset()
    {
        waiting.Clear();
        queued.Clear();
        pumpedFrame = -1;
        Viewing = null;
    }

    static void Run()
    {
        double start = Time.Ms;
        var camera = Camera.Main;
        bool seen = camera.Alive;
        if (seen) camera!.Planes(planes);
        int floor = Viewing?.Invoke() ?? -1;
        while (waiting.Count > 0)
        {
            int next = seen ? FirstInView(floor) : 0;
            var item = waiting[next];
            waiting.RemoveAt(next);
            queued.Remove(item);
            if (IsGone(item)) continue;

            try
            {
                item.Rebake();
            }
            catch (Exception error)
            {
                Device.Log("[Rebake] one batch failed, the others go on", error);
            }
            if (Time.Ms - start >= BudgetMs) break;
        }
    }

    static int FirstInView(int floor)
    {
        for (int i = 0; i < waiting.Count; i++) if (IsGone(waiting[i]) || waiting[i].InView(planes, floor)) return i;
        return 0;
    }

    static bool IsGone(IRebake item) => item is Thing thing && !thing.Alive;
}

/// <summary>Something that draws many small goods as one mesh, to be rebuilt when the goods change.</summary>
public interface IRebake
{
    /// <summary>Whether it lies inside the six camera planes and on that storey; -1 means any.</summary>
    bool InView(Plane[] planes, int floor);

    void Rebake();
}
