namespace Engine;

/// <summary>Sets when a component type steps within its phase: lower ranks first, 0 unless said.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute : Attribute
{
    public int Step { get; set; }
    public int Late { get; set; }
}

/// <summary>Components that step at the same place in the frame, in order of enabling.</summary>
sealed class Rank
{
    // Replaced, never changed: a new rank may appear while these are walked.
    static Rank[] steps = [], lates = [];

    readonly int order;
    readonly Roster<StepPlace> stepping = new();
    readonly Roster<LatePlace> late = new();
    readonly List<Component> starting = [];
    int started, end;

    Rank(int order) => this.order = order;

    internal static Rank Step(int order) => In(ref steps, order);
    internal static Rank Late(int order) => In(ref lates, order);

    static Rank In(ref Rank[] ranks, int order)
    {
        var at = 0;
        while (at < ranks.Length && ranks[at].order < order) at++;
        if (at == ranks.Length || ranks[at].order != order) ranks = [.. ranks[..at], new(order), .. ranks[at..]];
        return ranks[at];
    }

    internal static void Join(Component component, Kind kind)
    {
        if (kind.Starts && !component.Started) kind.Rank.starting.Add(component);
        if (kind.Steps) kind.Rank.stepping.Add(component);
        if (kind.LateSteps) kind.LateRank.late.Add(component);
    }

    internal static void Leave(Component component, Kind kind)
    {
        if (kind.Steps) kind.Rank.stepping.Remove(component);
        if (kind.LateSteps) kind.LateRank.late.Remove(component);
    }

    /// <summary>Starts all who are new. What starts may make others that start too; all do before anybody steps.</summary>
    internal static void StartAll()
    {
        for (var i = 0; i < steps.Length; i++)
            if (steps[i].Start()) i = -1;
    }

    bool Start()
    {
        if (started == starting.Count) return false;
        while (started < starting.Count) starting[started++].CallStart();
        starting.Clear();
        started = 0;
        return true;
    }

    /// <summary>Lets everybody here step. Who joins during the pass waits for the next one.</summary>
    internal static void StepAll()
    {
        var ranks = steps;
        foreach (var rank in ranks) { rank.stepping.Close(); rank.end = rank.stepping.Count; }
        foreach (var rank in ranks) rank.StepThis();
    }

    internal static void LateStepAll()
    {
        var ranks = lates;
        foreach (var rank in ranks) { rank.late.Close(); rank.end = rank.late.Count; }
        foreach (var rank in ranks) rank.LateStepThis();
    }

    void StepThis()
    {
        for (var i = 0; i < end; i++)
        {
            try
            {
                for (; i < end; i++)
                {
                    if (stepping.Items[i] is not { } component) continue;
                    Tally.Steps++;
                    component.CallStep();
                }
            }
            catch (Exception error) { Faults.Report(error, stepping.Items[i]?.Name ?? "Step"); }
        }
    }

    void LateStepThis()
    {
        for (var i = 0; i < end; i++)
        {
            try
            {
                for (; i < end; i++)
                {
                    if (late.Items[i] is not { } component) continue;
                    Tally.Steps++;
                    component.CallLateStep();
                }
            }
            catch (Exception error) { Faults.Report(error, late.Items[i]?.Name ?? "LateStep"); }
        }
    }

    internal static void Reset()
    {
        foreach (var rank in steps.Concat(lates))
        {
            rank.stepping.Clear();
            rank.late.Clear();
            rank.starting.Clear();
            rank.started = 0;
        }
    }
}
