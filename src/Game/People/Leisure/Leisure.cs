namespace Pennyway;

/// <summary>The shopper's ways on which nobody waits for them: they may lead past the player, and are shorter where nobody looks.</summary>
public sealed class Leisure(Shopper shopper)
{
    const float LiftSeconds = 9;                                          // seconds from storey to storey
    const float LookSeconds = 6;                                          // seconds that a look round the shop takes
    const float MostSaved = 6;                                            // seconds that one gains beforehand where nobody looks
    const float LongestKept = 40;                                         // seconds that a visit may lose in all
    const float MostLate = 16;                                            // seconds that it may lose where the player looks
    const float GreetsChance = 0.3f;                                      // that somebody waves to the player
    const float BriskPace = 1.5f;                                         // metres a second at least, once the shop closes
    const float ClosingPauseShare = 0.6f;                                 // of a pause, once the shop closes
    const int MostLifts = 3;                                              // whoever was taken to another storey on the way rides again

    float late;                                                           // seconds that the visit has lost to the player's eyes
    bool called, stays;
    Func<bool>? staysHere;

    /// <summary>Where the shopper is going while nobody waits for them.</summary>
    public Vector3? Goal { get; private set; }

    /// <summary>Whether the shopper only stands about where the player looks, and makes up for it later.</summary>
    public bool PassesBy { get; private set; }

    /// <summary>When the shopper was last taken to where the player looks.</summary>
    public float BroughtAt { get; private set; } = -100;

    /// <summary>When the shopper was last in the player's picture, and on which storey.</summary>
    public (float At, int Floor) LastSeen { get; private set; } = (-100, 0);

    /// <summary>Goes somewhere without haste, while nobody waits for the shopper.</summary>
    public IEnumerator Stroll(Vector3 to, bool through = false)
    {
        var before = Goal;
        Goal = to;
        for (var more = MostLifts; more > 0; more--)
        {
            yield return shopper.WalkTo(to, through);
            if (ShopFloors.At(shopper.Node.Position.Y) == ShopFloors.At(to.Y)) break;
        }
        Goal = before;
    }

    /// <summary>Whether the shopper strolls with nobody waiting for them, or is `standing` about.</summary>
    public bool AtLeisure(bool standing)
    {
        if (shopper.Rescue.Recovering || Awaited || AtDoor || shopper.Rescue.InAnyLine()) return false;
        if (shopper.Around.Lingers) return standing;
        var strolls = Goal != null && (shopper.GaitSpeed > 0 || PassesBy);
        return strolls && !shopper.Vip && !shopper.Trolley.HasTrolley;
    }

    /// <summary>Whether the shopper is at a door or a lift, from where nobody is taken elsewhere.</summary>
    public bool AtDoor => shopper.Doors is { Riding: true } or { AtLift: true } or { AwaitsTurn: true };

    /// <summary>Notes that the player sees the shopper just now.</summary>
    public void NoteShown() => LastSeen = (Time.Now, ShopFloors.At(shopper.Node.Position.Y));

    /// <summary>Brings the shopper somewhere that nobody has seen it go. It may have a look round there, and goes on.</summary>
    public void Bring(Vector3 place, bool looksRound)
    {
        BroughtAt = Time.Now;
        stays = PassesBy;
        called = looksRound && !PassesBy && !shopper.Around.Lingers;
        if (shopper.Around.Lingers) shopper.Around.CallAway();
        else late += WaySeconds(place) - WaySeconds(shopper.Node.Position);
        Shift(place, shopper.People.FreeFloor.ToPlayer(place));
        shopper.Around.KeepPlace(place);
    }

    /// <summary>Lets the shopper stop on a way that only leads past the player, if there is time and room.</summary>
    public void LookRound()
    {
        var floor = shopper.People.FreeFloor;
        called |= MayStop && floor.PlaceFor(shopper, floor.Seen, shopper.Node.Position) != null;
    }

    /// <summary>Whether the shopper strolls, and has time to stop.</summary>
    public bool MayStop => AtLeisure(standing: false) && !PassesBy && SecondsLate < MostLate && !shopper.Around.Outstays;

    /// <summary>Whether the shopper has been kept from paying for so long that the player must look at somebody else.</summary>
    public bool KeptLong => SecondsLate > LongestKept;

    /// <summary>Calls the shopper to somebody who waits to be met.</summary>
    public void Join()
    {
        if (shopper.Around.Lingers) shopper.Around.CallAway();
        else called = true;
    }

    /// <summary>Sends the shopper to a place, to look round there.</summary>
    public void StandAt(Vector3 place)
    {
        shopper.Around.NextPlace = place;
        Join();
    }

    /// <summary>Whether the shopper is on a stroll, and would talk to somebody.</summary>
    public bool MayMeet => (shopper.Around.Lingers || !PassesBy) && !shopper.Around.Outstays && shopper.Chat.PossibleAgain;

    /// <summary>Whether the shopper needs no look round any more, after one where the player was.</summary>
    public bool SkipsLook()
    {
        if (late < LookSeconds) return false;
        late -= LookSeconds;
        return true;
    }

    /// <summary>Whether the player has nobody else to serve.</summary>
    public bool Awaited => shopper.People.Awaited == shopper;

    /// <summary>How many seconds the visit has lost, but for the way ahead, which nobody may see.</summary>
    public float SecondsLate => late - WaySeconds(shopper.Node.Position);

    /// <summary>Whether the shopper hurries: the shop closes, or nobody looks and time is lost or will be.</summary>
    public bool Hurries => shopper.People.Closed || Unseen;
    bool Unseen => late > -MostSaved && !shopper.People.Limelight.Seen(shopper);

    /// <summary>Makes the shopper walk briskly, at closing time.</summary>
    public void StepOut() => shopper.Pace = MathF.Max(shopper.Pace, BriskPace);

    /// <summary>Makes up for so many seconds, because what would have taken them is done at once.</summary>
    public void Gain(float seconds) => late -= seconds;

    /// <summary>Counts so many seconds for which others have held the shopper up.</summary>
    public void Lose(float seconds) => late += seconds;

    /// <summary>Waits for so many seconds, but not while the shopper hurries.</summary>
    public IEnumerator Pause(float seconds)
    {
        if (Unseen) (late, seconds) = (late - seconds, 0);
        else if (shopper.People.Closed) seconds *= ClosingPauseShare;
        yield return seconds > 0 ? Wait.Seconds(seconds) : null;
    }

    /// <summary>How many seconds the shopper may spend where the player looks, if the visit can spare them.</summary>
    public float TimeToBeSeen(float seconds)
    {
        if (SecondsLate >= MostLate || !shopper.People.Limelight.On || !shopper.People.Limelight.Seen(shopper)) return 0;
        late += seconds;
        return seconds;
    }

    /// <summary>Makes up for lost time, unseen, and gains some for the next look round.</summary>
    public void CatchUp()
    {
        if (late <= -MostSaved || Goal is not { } goal || Crowd.Taken(goal, shopper.Node, Shopper.TakenAside)) return;
        late -= WaySeconds(shopper.Node.Position);
        Shift(goal, shopper.People.FreeFloor.ToPlayer(goal));
    }

    // Seconds from there to the goal.
    float WaySeconds(Vector3 from)
    {
        if (Goal is not { } to) return 0;
        var lift = ShopFloors.At(from.Y) == ShopFloors.At(to.Y) ? 0 : LiftSeconds;
        return Crowd.Apart(to, from) / shopper.Pace + lift;
    }

    /// <summary>Puts the shopper elsewhere, as far off what stands there as a walk would have ended.</summary>
    public void Shift(Vector3 to, Vector3 facing)
    {
        to = FloorBlocks.PushOut(to, Walker.Radius);
        var by = to - shopper.Node.Position;
        if (shopper.Companion is { Alive: true } child) child.Position += by;
        if (shopper.People.Shop?.Dogs.AtHeelOf(shopper) is { } dog) dog.Position += by;
        shopper.PutElsewhere(to, facing);
    }

    /// <summary>Stops where the player looks, but not before a lift or in the doorway; null: goes on.</summary>
    public IEnumerator? Stop() => called && AtLeisure(standing: false) && !shopper.People.FreeFloor.InTheWay(shopper) ? PassBy() : null;

    IEnumerator PassBy()
    {
        var (goal, since, lost) = (Goal, Time.Now, SecondsLate);
        (called, PassesBy, stays, Goal) = (false, true, false, null);
        shopper.TurnBack = staysHere ??= () => stays;
        var stops = 0;
        do
        {
            var greets = Dice.Free.Value() < GreetsChance;
            yield return shopper.Around.Stop(greets, there: shopper.Around.PlaceFor(stops++));
        }
        while (!shopper.Around.Outstays && shopper.People.Limelight.Keeps(shopper) && !shopper.People.FreeFloor.Covered(shopper)
            && lost + Time.Now - since < MostLate);
        late += Time.Now - since;
        (PassesBy, Goal, shopper.TurnBack) = (false, goal, null);
    }
}
