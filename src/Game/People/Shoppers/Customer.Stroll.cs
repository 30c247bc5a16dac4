namespace Pennyway;

/// Ways on which nobody waits for the shopper: they may lead past the player, and are shorter for it where nobody looks.
partial class Customer
{
    const float Lift = 9, Look = 6, Saves = 6;                            // seconds: from storey to storey; round the shop; that one gains beforehand where nobody looks
    const float LongestKept = 40;                                         // seconds that a visit may lose in all
    const float MostLate = 16, GreetsChance = 0.3f;                       // seconds that a visit may lose where the player looks, but for ways that can be made up for; that somebody waves to the player
    const int LiftsAtMost = 3;                                            // whoever was taken to another storey on the way rides again

    float late;                                                           // seconds that the visit has lost to the player's eyes
    bool called, stays;
    Func<bool>? staysHere;

    /// Where such a way leads.
    public Vector3? Goal { get; private set; }

    /// Only stands about where the player looks, and makes up for it later.
    public bool PassesBy { get; private set; }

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
    public bool AtLeisure(bool standing) => !Recovering && !Awaited && (Around.Lingers ? standing : Goal != null && (GaitSpeed > 0 || PassesBy) && !Riding && !AtLiftDoor && !Vip && !Trolley.CartUser);

    /// Nobody has seen it go. The shopper may have a look round there, and goes on.
    public void Bring(Vector3 place, bool looksRound)
    {
        BroughtAt = Time.Now;
        stays = PassesBy;
        called = looksRound && !PassesBy && !Around.Lingers;
        if (Around.Lingers) Around.Called();
        else late += Way(place) - Way(Node.Position);
        Shift(place, People.FreeFloor.ToPlayer(place));
        Around.Settle(place);
    }

    /// Stops on a way that only leads past the player, if there is time and room.
    public void LookRound() => called |= MayStop && People.FreeFloor.PlaceFor(this, People.FreeFloor.Seen, Node.Position) != null;

    /// On such a way, with time to spare.
    public bool MayStop => AtLeisure(standing: false) && !PassesBy && Late < MostLate;

    /// Has been kept from paying for so long that the player must look at somebody else.
    public bool KeptLong => Late > LongestKept;

    /// Somebody waits to be met.
    public void Join()
    {
        if (Around.Lingers) Around.Called();
        else called = true;
    }

    /// Comes there and looks round.
    public void StandAt(Vector3 place)
    {
        Around.Next = place;
        Join();
    }

    /// On the way, and would talk to somebody.
    public bool MayMeet => (Around.Lingers || !PassesBy) && Chat.PossibleAgain;

    /// Has looked round already, where the player was.
    public bool SkipsLook()
    {
        if (late < Look) return false;
        late -= Look;
        return true;
    }

    /// The player has nobody else to serve.
    public bool Awaited => People.Awaited == this;

    /// Seconds that the visit has lost, but for the way ahead, which nobody may see.
    public float Late => late - Way(Node.Position);

    /// Nobody looks, and time is lost or will be.
    public bool Hurries => late > -Saves && !People.Limelight.Seen(this);

    /// Takes its time, but not while it hurries.
    IEnumerator Pause(float seconds)
    {
        if (Hurries) (late, seconds) = (late - seconds, 0);
        yield return seconds > 0 ? Wait.Seconds(seconds) : null;
    }

    /// So many seconds are lost where the player looks, if the visit can spare them.
    public float TimeToBeSeen(float seconds)
    {
        if (Late >= MostLate || !People.Limelight.On || !People.Limelight.Seen(this)) return 0;
        late += seconds;
        return seconds;
    }

    /// Makes up for lost time, unseen, and gains some for the next look round.
    public void CatchUp()
    {
        if (late <= -Saves || Goal is not { } goal || Crowd.Taken(goal, Node, TakenAside)) return;
        late -= Way(Node.Position);
        Shift(goal, People.FreeFloor.ToPlayer(goal));
    }

    /// Seconds from there to the goal.
    float Way(Vector3 from) => Goal is { } to ? Crowd.Flat(to - from).Length() / pace + (ShopFloors.At(from.Y) == ShopFloors.At(to.Y) ? 0 : Lift) : 0;

    void Shift(Vector3 to, Vector3 facing)
    {
        if (Companion is { Alive: true } child) child.Position += to - Node.Position;
        PutElsewhere(to, facing);
    }

    /// Nobody stops in a lift's door, whoever called.
    protected override IEnumerator? OnTheWay() => called && AtLeisure(standing: false) ? PassBy() : null;

    IEnumerator PassBy()
    {
        var (goal, since, lost) = (Goal, Time.Now, Late);
        (called, PassesBy, stays, Goal) = (false, true, false, null);
        TurnBack = staysHere ??= () => stays;
        do yield return Around.Stop(greets: Dice.Free.Value() < GreetsChance);
        while (People.Limelight.Keeps(this) && !People.FreeFloor.Covered(this) && lost + Time.Now - since < MostLate);
        late += Time.Now - since;
        (PassesBy, Goal, TurnBack) = (false, goal, null);
    }
}
