namespace Pennyway;

/// <summary>Rebuilds the shop's rooms piece by piece: one step a frame in the whole game, the most urgent first.</summary>
public static class RoomWork
{
    // Lower runs first: what the player sees now comes before what lies elsewhere.
    public const int TailInside = 0;
    public const int ShellAway = 1;
    public const int TailOutside = 2;

    sealed class Job(Thing owner, int slot, int order, int notBefore)
    {
        public readonly Thing Owner = owner;
        public readonly int Slot = slot;
        public readonly int Order = order;
        /// <summary>The frame before which the work doesn't begin.</summary>
        public readonly int NotBefore = notBefore;
        public int Priority;
        public Func<bool> Step = null!;
        /// <summary>Whether it was scheduled anew, perhaps by its own step.</summary>
        public bool Renewed;

        public bool Before(Job other) => (Priority, Order).CompareTo((other.Priority, other.Order)) < 0;
    }

    static readonly List<Job> jobs = [];
    static int pumpedFrame = -1, ordered;

    static RoomWork() => Host.Begins += Reset;

    public static int Waiting => jobs.Count;

    /// <summary>Puts work into the line. `step` does one piece and tells whether more remains.
    /// The same owner and slot again: the work is replaced and keeps its place in line.</summary>
    public static void Schedule(Thing owner, int slot, int priority, Func<bool> step)
    {
        var job = jobs.Find(job => job.Owner == owner && job.Slot == slot);
        if (job == null) jobs.Add(job = new(owner, slot, ordered++, Time.Frame + 1) { Priority = priority });
        job.Priority = Math.Min(job.Priority, priority);
        (job.Step, job.Renewed) = (step, true);
    }

    public static void Cancel(Thing owner, int slot) => jobs.RemoveAll(job => job.Owner == owner && job.Slot == slot);

    /// <summary>Does this frame's piece of work. Every owner calls this each frame; the first call works.</summary>
    public static void Pump()
    {
        if (Time.Frame == pumpedFrame) return;
        pumpedFrame = Time.Frame;

        Job? next = null;
        for (int i = jobs.Count - 1; i >= 0; i--)
        {
            var job = jobs[i];
            if (!job.Owner.Alive) jobs.RemoveAt(i);
            else if (job.NotBefore <= pumpedFrame && (next == null || job.Before(next))) next = job;
        }
        if (next != null && !More(next)) jobs.Remove(next);
    }

    static void Reset()
    {
        jobs.Clear();
        pumpedFrame = -1;
    }

    static bool More(Job job)
    {
        job.Renewed = false;
        try
        {
            return job.Step() || job.Renewed;
        }
        catch (Exception error)
        {
            Device.Log("[RoomWork] a step failed and its work is dropped", error);
            return false;
        }
    }
}
