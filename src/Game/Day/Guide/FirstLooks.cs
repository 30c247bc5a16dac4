namespace Pennyway;

/// The second and third day bring much that is new. One thing after the other shows itself, each at a quiet moment.
public sealed class FirstLooks(MarketDirector shop) : Feature(shop)
{
    public const string Tasks = "look_tasks";
    public const string Cellar = "look_cellar";
    public const string Dream = "look_dream";

    const float Apart = 10;                                               // seconds from one to the next
    const float Longest = 25;                                             // seconds until it no longer waits for quiet

    static readonly string[] order = [Tasks, Cellar, Dream];

    float last;

    /// The player has seen it come, or has had it for long.
    public bool Came(string what) => State.Day > DayOf(what) || State.Seen(what);

    public override void Morning() => last = Time.Real;

    public override void Step()
    {
        if (Time.Real < last + Apart || !Shop.QuietFloor || Time.Real < last + Longest && Hud.Telling) return;
        foreach (var what in order)
        {
            if (State.Day != DayOf(what) || !State.Once(what)) continue;
            last = Time.Real;
            Sounds.Pickup();
            Shop.Quests.RefreshTasks();
            return;
        }
    }

    static int DayOf(string what) => what == Dream ? 3 : 2;
}
