/// <summary>Nodes that stand still cost nothing; those that move cost what they are.</summary>
sealed class NodeBenchmark : Benchmark
{
    public override IEnumerable<Line> Measure()
    {
        using (var host = new HeadlessHost())
        {
            for (var i = 0; i < 50_000; i++) _ = new Node("Still");
            // A step before the timing, so that what 50,000 new nodes cost at first isn't taken
            // for the price of standing still.
            host.Step(1 / 60.0);
            var time = Frame(host);
            host.Step(1 / 60.0);
            yield return Line.Count("50,000 still nodes: moved", host.Counts.NodesMoved, 0);
            yield return Line.Time("50,000 still nodes: a frame", time, 0.005);
        }
        var once = Move(1000);
        yield return Line.Time("1,000 nodes with 10 children each move and are read", once, 0.6);
        // Work that grows evenly gives about 2, work that grows with the square about 4; 2.5 lies
        // between and leaves room for noise.
        yield return Line.Count("Twice as many: times as long", Math.Round(Move(2000) / once, 1), 2.5, "x");
    }

    /// <summary>
    /// Builds the tree before the timing starts, so that only the moves and reads count: 1,000
    /// parents make 10,000 children.
    /// </summary>
    static double Move(int count)
    {
        using var host = new HeadlessHost();
        var parents = new Node[count];
        var all = new List<Node>();
        for (var i = 0; i < count; i++)
        {
            parents[i] = new("P");
            for (var child = 0; child < 10; child++) all.Add(new("C", parents[i]) { LocalPosition = new(child, 0, 0) });
        }
        var at = 0f;
        return Best(() =>
        {
            // Every round needs a new place, for setting the old one again might leave nothing to
            // work out.
            at++;
            foreach (var parent in parents) parent.LocalPosition = new(at, 0, 0);
            // Only parents are moved but children are read, so each move has to reach the matrices
            // below it.
            foreach (var node in all) _ = node.WorldMatrix().M41;
        });
    }
}
