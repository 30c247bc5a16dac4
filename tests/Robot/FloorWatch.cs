namespace Pennyway.Robot;

/// Watches who stands where on the shop's floors: nobody may stay in somebody else or in the furniture for longer than a moment.
public sealed class FloorWatch
{
    const float Shoulders = 0.34f, Into = 0.04f;                          // metres from body to body; into a piece of furniture
    const float Moment = 1, LookEvery = 0.15f;                            // seconds

    readonly Dictionary<(Walker, object), (float Since, bool Told)> touching = [];
    readonly HashSet<(Walker, object)> now = [];
    readonly List<Walker> people = [];
    readonly List<(Area Area, float FloorY, Thing Owner)> blocks = [];
    float next, inAir;                                                    // seconds

    /// A line for each couple that stayed like that.
    public List<string> Faults { get; } = [];

    /// To be called after each frame.
    public void Look()
    {
        if (Time.Now < next) return;
        next = Time.Now + LookEvery;
        people.Clear();
        now.Clear();
        FloorBlocks.Areas(blocks);
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } walker and not Worker { Inside: true } && walker.Node.Position.Z < 0.2f) people.Add(walker);
        for (var i = 0; i < people.Count; i++)
        {
            for (var k = 0; k < i; k++)
                if (Vector3.Distance(At(people[i]), At(people[k])) < Shoulders) Touch(people[i], people[k]);
            if (people[i].Node.Get<SeatPose>() == null && people[i] is not Worker { Doing: Worker.Activity.AtTable } && Under(At(people[i])) is { } thing) Touch(people[i], thing);      // who clears a table stands between its chairs
        }
        Mind(World.First<MarketDirector>()?.Cat);
        foreach (var pair in touching.Keys.Where(pair => !now.Contains(pair)).ToArray()) touching.Remove(pair);
    }

    /// On her way over a counter she has one below her.
    void Mind(MarketCat? cat)
    {
        if (cat is not { Alive: true } || !cat.Coming && !cat.Visiting || Under(cat.Node.Position) != null) inAir = 0;
        else if (inAir < Moment && (inAir += LookEvery) >= Moment) Faults.Add(string.Create(CultureInfo.InvariantCulture, $"cat in the air at {cat.Node.Position.X:0.00} {cat.Node.Position.Z:0.00}"));
    }

    /// Where the body shows: people who pass turn a shoulder to each other.
    static Vector3 At(Walker walker) => walker.Node.Child(Garment.Stature)?.Position ?? walker.Node.Position;

    Thing? Under(Vector3 at)
    {
        foreach (var (area, floor, owner) in blocks)
            if (MathF.Abs(floor - at.Y) < 1 && at.X > area.X + Into && at.X < area.X + area.Width - Into && at.Z > area.Y + Into && at.Z < area.Y + area.Height - Into) return owner;
        return null;
    }

    void Touch(Walker one, object other)
    {
        now.Add((one, other));
        var (since, told) = touching.GetValueOrDefault((one, other), (Time.Now, false));
        var tooLong = !told && Time.Now - since > Moment;
        touching[(one, other)] = (since, told || tooLong);
        if (tooLong) Faults.Add(string.Create(CultureInfo.InvariantCulture, $"{Name(one)} in {Name(other)} at {At(one).X:0.00} {At(one).Z:0.00}"));
    }

    static string Name(object who) => who switch
    {
        Worker worker => $"{worker.Data.role} ({worker.Doing})",
        Customer shopper => shopper.AtTill ? "shopper at the till" : shopper.GaitSpeed > 0 ? "shopper on the way" : shopper.Arms.Reaching ? "shopper at a shelf" : "shopper who stands",
        Fixture unit => unit.Definition.Id,
        _ => who.GetType().Name,
    };
}
