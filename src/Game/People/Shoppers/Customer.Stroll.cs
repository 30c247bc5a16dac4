namespace Pennyway;

/// Ways on which nobody waits for the shopper: they may lead past the player, and are shorter for it where nobody looks.
partial class Customer
{
    const float Lift = 9, Look = 6;                                       // seconds: from storey to storey; round the shop
    const int LiftsAtMost = 3;                                            // whoever was taken to another storey on the way rides again

    float late;                                                           // seconds that the visit has lost to the player's eyes
    bool called, passesBy, stays;
    Func<bool>? staysHere;

    /// Where such a way leads.
    public Vector3? Goal { get; private set; }

    /// When the shopper was last taken to where the player looks.
    public float BroughtAt { get; private set; } = -100;

    public IEnumerator Stroll(Vector3 to, bool through = false)
    {
        var before = Goal;
        Goal = to;
        for (var more = LiftsAtMost; more > 0; more--)
        {
            yield return WalkTo(to, through);
            if (ShopFloors.At(Node.Position.Y) == ShopFloors.At(to.Y)) break;
        }
        Goal = before;
    }

    /// On such a way, or `standing` about.
    public bool AtLeisure(bool standing) => !Recovering && (Around.Lingers ? standing : Goal != null && (GaitSpeed > 0 || passesBy) && !Riding && !AtLiftDoor && !Vip && !Trolley.CartUser);

    /// Nobody has seen it go. Without business there the shopper has a look round, and goes on.
    public void Bring(Vector3 place, bool hasBusiness)
    {
        BroughtAt = Time.Now;
        stays = passesBy;
        called = !hasBusiness && !passesBy && !Around.Lingers;
        if (!Around.Lingers) late += Way(place) - Way(Node.Position);
        Shift(place, LookAround.ToRoom());
    }

    /// Has just been brought, and would talk to somebody.
    public bool MayMeet => called && Chat.Possible;

    /// Has looked round already, where the player was.
    public bool SkipsLook()
    {
        if (late < Look) return false;
        late -= Look;
        return true;
    }

    /// Makes up for lost time, unseen, and gains some for the next look round.
    public void CatchUp()
    {
        if (late <= -Look / 2 || Goal is not { } goal || Crowd.Taken(goal, Node, TakenAside)) return;
        late -= Way(Node.Position);
        Shift(goal, LookAround.ToRoom());
    }

    /// Seconds from there to the goal.
    float Way(Vector3 from) => Goal is { } to ? Crowd.Flat(to - from).Length() / pace + (ShopFloors.At(from.Y) == ShopFloors.At(to.Y) ? 0 : Lift) : 0;

    void Shift(Vector3 to, Vector3 facing)
    {
        if (Companion is { Alive: true } child) child.Position += to - Node.Position;
        PutElsewhere(to, facing);
    }

    protected override IEnumerator? OnTheWay() => called && !Recovering ? PassBy() : null;

    IEnumerator PassBy()
    {
        var (goal, since) = (Goal, Time.Now);
        (called, passesBy, stays, Goal) = (false, true, false, null);
        TurnBack = staysHere ??= () => stays;
        var first = Shop.Meetings.For(this) != null;
        if (first) yield return Chat.WithNeighbour(begins: true);
        yield return Around.Stop(greets: false);
        if (!first) yield return Chat.WithNeighbour(begins: true);
        late += Time.Now - since;
        (passesBy, Goal, TurnBack) = (false, goal, null);
    }
}
