namespace Pennyway;

// Looks once a second whether the shopper still gets on; whoever is stuck after closing is sent home.
partial class Rescue
{
    const float HomeAtMost = 60;                                          // seconds
    const float DeadAfter = 5;                                            // seconds without a step
    const float StuckLineAfter = 120;                                     // seconds in a line that nobody serves
    const float LeastProgress = 0.25f;                                    // metres that count

    Vector3 lastPlace;
    float lastProgressAt, unservedFrom;                                   // in a line that nobody serves
    int carriedThen;
    bool paidThen;

    bool RoutineAlive => Steps(lifeGuard) || Steps(homeGuard);

    static bool Steps(CoroutineGuard guard) => guard.Running && Time.Now - guard.LastStep < DeadAfter;

    /// <summary>Helps a stuck shopper on. `closedFor`:
    /// seconds since the shop began to close, negative while it is open. Says what it did, if anything.</summary>
    public string? HelpIfStuck(float closedFor, float patience)
    {
        var moved = (shopper.Node.Position - lastPlace).LengthSquared() > LeastProgress * LeastProgress;
        if (moved || shopper.Carried.Count != carriedThen || shopper.Paid != paidThen)
            (lastPlace, lastProgressAt, carriedThen, paidThen) = (shopper.Node.Position, Time.Now, shopper.Carried.Count, shopper.Paid);

        if (Recovering)
        {
            if (Time.Now - homeAt <= HomeAtMost) return null;
            Abandon($"its way home took over {HomeAtMost:0} s");
            return "way home too long";
        }
        if (!RoutineAlive && Time.Now - begunAt > DeadAfter)
        {
            Abandon("its visit had stopped (no step for over 5 s)");
            return "routine stopped";
        }
        var till = LineTill();
        if (till is null || till.Serving.Alive && TillChoice.Attended(till)) unservedFrom = Time.Now;
        var still = Time.Now - lastProgressAt;
        if (closedFor < patience || still < patience || shopper.Order.AtBar) return null;
        if (till is not null && Time.Now - unservedFrom < StuckLineAfter) return null; // moving up isn't being served
        var where = till is null ? "" : " in a line nobody is served at";
        return SendHome($"no progress for {still:0} s{where}, {closedFor:0} s after closing") ? "sent home" : null;
    }
}
