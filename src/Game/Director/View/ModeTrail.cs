namespace Pennyway;

/// <summary>The latest changes of where the player is, for the log.</summary>
sealed class ModeTrail
{
    const int MostSteps = 8;

    readonly Queue<string> steps = [];

    /// <summary>When the last change was, in seconds of real time.</summary>
    public float Since { get; private set; }

    public void Note(ShopMode from, ShopMode to, string scene)
    {
        Since = Time.Real;
        if (to == from) return;
        while (steps.Count >= MostSteps) steps.Dequeue();
        steps.Enqueue($"{Time.Real:0.00}s {from}>{to} ({scene})");
    }

    public override string ToString() => steps.Count > 0 ? string.Join(" | ", steps) : "none";
}
