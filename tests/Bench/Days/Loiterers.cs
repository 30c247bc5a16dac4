/*
 * Measures how long people stay on one spot and prints a line when that lasts too long without a
 * reason. Each look passes the living walkers at Z of 0 or less, one by one, to a second Look,
 * which compares them with their entry in `stands` and either starts a new stand or lets the clock
 * run on. HasReason and the step limits decide on a new start, Talks holds the clock, and
 * StrollsUnseen grants the longer limit. The entries outlive a day, as one Loiterers serves the
 * whole run.
 */
using static Pennyway.Worker.Activity;

/// <summary>`loiter 10`, with `--grown` or `--from saves/30.json`:
/// tells of everybody who stands on one spot for long without a reason, and of the people near them.
/// A line, a seat, a counter and a post are reasons.
/// A chat between two stops the clock; whatever else one does there, it runs on.</summary>
sealed class Loiterers(ShopRobot robot)
{
    const float LongSeconds = 20;                                         // seconds
    const float LeisurelySeconds = 40;                                    // seconds, for people who look round where nobody sees it
    const float LeastStep = 0.25f;                                        // metres: whoever goes less far stands
    const float SeenStep = 1;                                             // metres: the same for people in sight, who may shift their feet
    const float NearDistance = 0.9f;                                      // metres

    /// <summary>
    /// Staff have a reason to stand in every activity but these, so a new activity counts as a
    /// reason until it is listed here.
    /// </summary>
    static readonly Worker.Activity[] onTheWay = [Arriving, ToTill, ToPile, ToShelf, BoxBack, ToSpill, ToTable, Leaving];

    /// <summary>
    /// Seconds leaves out chats, so it can be less than the time since the stand began.
    /// </summary>
    readonly record struct Stand(Vector3 At, float Seconds, float Last, bool Told);

    readonly Dictionary<Walker, Stand> stands = [];
    int told;

    public static int Watch(int days, int seed, GrownShop? grown, string from)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown, from.Length > 0 ? File.ReadAllText(from) : null) { HandsOff = grown != null };
        robot.Begin();
        var loiterers = new Loiterers(robot);
        hands.Looked = loiterers.Look;
        for (var day = 0; day < days; day++) robot.PlayDay();
        Console.WriteLine($"{loiterers.told} times in {days} days");
        return 0;
    }

    void Look()
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } who && who.Node.Position.Z <= 0) stands[who] = Look(who);
    }

    Stand Look(Walker who)
    {
        var fresh = new Stand(who.Node.Position, Seconds: 0, Time.Now, Told: false);
        var stand = stands.GetValueOrDefault(who, fresh);
        // Measured from where the stand began, not from the last look, so small steps in one
        // direction add up and end it once they pass the limit.
        if (Vector3.Distance(fresh.At, stand.At) > (Seen(who) ? SeenStep : LeastStep) || HasReason(who))
        {
            if (stand.Told) Console.WriteLine($"    {who.Node.Name} went on after {stand.Seconds:0} s");
            return fresh;
        }
        // Last moves on during a chat as well, so its time is lost to the clock: 15 s alone, 10 s
        // of chat and then a little over 5 s bring the report.
        var since = Talks(who) ? 0 : Time.Now - stand.Last;
        stand = stand with { Seconds = stand.Seconds + since, Last = Time.Now };
        // Told keeps one stand from being reported again; it goes back to false only with a fresh
        // stand.
        if (stand.Told || stand.Seconds <= (StrollsUnseen(who) ? LeisurelySeconds : LongSeconds)) return stand;
        Tell(who);
        return stand with { Told = true };
    }

    void Tell(Walker who)
    {
        told++;
        var at = who.Node.Position;
        var others = Crowd.Bodies.ToArray().Select(body => body.Walker)
            .Where(other => other is { Alive: true } && other != who && Vector3.Distance(other.Node.Position, at) < NearDistance)
            .Select(other => " near " + Name(other!));
        var hour = DayClock.HourAt(robot.Shop.Day.Fraction);
        Console.WriteLine($"day {robot.Shop.State.Day} {hour:0.0}h  {Name(who)} at {at.X:0.0} {at.Y:0} {at.Z:0.0}{string.Concat(others)}");
    }

    static bool Talks(Walker who) => who is Shopper shopper && shopper.People.Meetings.Of(shopper) is { Clock: > 0 };

    /// <summary>
    /// False for staff, who thus get the smaller step limit.
    /// </summary>
    static bool Seen(Walker who) => who is Shopper shopper && shopper.People.Limelight.Seen(shopper);

    static bool StrollsUnseen(Walker who) =>
        who is Shopper shopper && !Seen(who)
            && (shopper.Around.HasAll || shopper.Around.Lingers || shopper.Chat.Chatting || shopper.Leisure.PassesBy);

    /// <summary>
    /// Whoever is neither shopper nor worker has a reason by default and is never told of.
    /// </summary>
    static bool HasReason(Walker who) => who switch
    {
        Shopper shopper => shopper.Rescue.InAnyLine() || shopper.Meal.Seat != null || shopper.Corner.Stays || shopper.Order.AtBar
            || shopper.Doors.Riding || AwaitsDrink(shopper) || PicksUp(shopper),
        Worker worker => !onTheWay.Contains(worker.Doing),
        _ => true,
    };

    /// <summary>
    /// Goes by the name found in Rescue.Doing; through nameof, renaming the class changes the text
    /// searched for, too.
    /// </summary>
    static bool AwaitsDrink(Shopper shopper) =>
        shopper.Order.Ordered && shopper.Rescue.Doing.Contains(nameof(DrinkOrder), StringComparison.Ordinal);

    // What fell out of the basket.
    static bool PicksUp(Shopper shopper) => shopper.Rescue.Doing.Contains(nameof(ShoppersGoods.DropBasket), StringComparison.Ordinal);

    static string Name(Walker who) => who switch
    {
        Worker worker => $"{worker.Data.role} ({worker.Doing})",
        Shopper shopper => $"{shopper.Node.Name} ({string.Join(", ", About(shopper))}): {shopper.Rescue.Doing}",
        _ => who.GetType().Name,
    };

    /// <summary>
    /// Several notes may apply at once; the basket count always comes, so the list is never empty.
    /// </summary>
    static IEnumerable<string> About(Shopper shopper)
    {
        if (!shopper.People.Limelight.Seen(shopper)) yield return "unseen";
        if (shopper.Paid) yield return "paid";
        if (shopper.OnlyLooks) yield return "only looks";
        if (shopper.AtMachine.Trip != null) yield return "for a machine";
        if (shopper.Around.Lingers) yield return "looks round";
        if (shopper.Chat.Chatting) yield return "chats";
        if (shopper.Leisure.PassesBy) yield return "passes by";
        if (shopper.Doors.AwaitsTurn) yield return "awaits the lift";
        if (shopper.HeldUp > 1) yield return $"held up for {shopper.HeldUp:0} s";
        if (shopper.Leisure.Goal is { } goal) yield return $"on the way to {goal.X:0.0} {goal.Y:0} {goal.Z:0.0}";
        yield return $"{shopper.Carried.Count} in the basket";
    }
}
