namespace Pennyway;

/// <summary>The janitor: mops what has fallen, wipes the fronts that shoppers have just used, polishes the floor,
/// and keeps near the storey that the player looks at.</summary>
public sealed class Janitor(Worker worker) : Job(worker)
{
    const float FollowAfter = 20;                                         // seconds of looking at a storey until the janitor moves there
    const float WipeLeast = 3;                                            // seconds from one shelf's front to the next
    const float WipeMost = 6;                                             // seconds
    const float PolishLeast = 30;                                         // seconds from one stretch of floor to the next
    const float PolishMost = 45;                                          // seconds
    const float LongestMop = 30;                                          // seconds
    const float RubBase = 260;                                            // pixels a second
    const float RubSpeed = 90;                                            // pixels a second more for each point of speed
    const float FrontPuffEvery = 0.3f;                                    // seconds between two bubbles before a shelf
    const float FloorPuffEvery = 0.55f;                                   // seconds between two on the floor
    const float HurryPace = 1.15f;                                        // of the pace
    const float NearSpill = 0.4f;                                         // metres
    const float WaitsAtTable = 8;                                         // seconds, for guests who sit down or get up
    const float SlowestWipe = 3.2f;                                       // seconds at a café table
    const float WipeGain = 0.4f;                                          // seconds less for each point of speed
    const float WipeTurns = 1.5f;                                         // a second
    const float TablePuffEvery = 0.55f;                                   // seconds between two bubbles

    const float Near = 4.6f;                                              // metres from the boxes, where all others come and go
    const float Far = 12;                                                 // metres from them, in a long room
    const float PostZ = -2.1f;                                            // where in the depth of the room

    Spill? spill;
    int janitorFloor, viewed, stayFloor = -1;                             // −1: at the post
    float viewedSince;

    // Seconds that something lies there before it is noticed; less for each point of care.
    float NoticeAfter => 3 - 0.5f * (Care - 1);

    public override Vector3 Home(out Vector3 facing)
    {
        facing = -Vector3.UnitZ;
        var pile = Crew.PileAt(PostFloor).X;
        return new(pile + Math.Clamp((Crew.Director.Grid.RoomEndOn(PostFloor) - pile) / 2, Near, Far), ShopFloors.Base(PostFloor), PostZ);
    }

    public override IEnumerator Work()
    {
        var spills = Crew.Director.Spills;
        Func<bool> spilt = () => spills.NextFor(Self, NoticeAfter) != null;
        Func<bool> gone = () => spill is not { Alive: true, IsWiped: false } || Time.Now - spill.RubbedAt < 1;
        var (nextTable, nextWipe, nextPolish) = (0f, TimeAfter(WipeLeast, WipeMost), TimeAfter(PolishLeast, PolishMost));
        while (true)
        {
            if (Self.Night)
            {
                (janitorFloor, stayFloor) = (0, -1);
                yield return Self.OffHours();
                continue;
            }
            yield return Self.ComeOut();
            if (spills.NextFor(Self, NoticeAfter) is { } next)
            {
                (spill, next.Taken) = (next, Self);
                yield return MopUp(next, gone);
                LetGo();
                nextWipe = TimeAfter(2, 4);
                continue;
            }
            FollowTheView();
            Self.TurnBack = spilt;
            if (Time.Now >= nextTable && Crew.Director.Tables.NextToClear(Node.Position) is { } table)
            {
                yield return ClearTable(table);
                Self.TurnBack = null;
                if (table.Dirty) nextTable = TimeAfter(2, 4);             // nobody gets to it now
                continue;
            }
            if (Time.Now >= nextWipe)
            {
                nextWipe = TimeAfter(WipeLeast, WipeMost);
                if (Crew.UsedFront(Self) is { } front) yield return WipeFront(front);
                else if (Time.Now >= nextPolish)
                {
                    nextPolish = TimeAfter(PolishLeast, PolishMost);
                    yield return PolishFloor();
                }
            }
            Self.Doing = Worker.Activity.Idle;
            yield return Self.GoHome();
            Self.TurnBack = null;
            if (Dice.Free.Value() < 0.05f) Self.Fidget();
            yield return Wait.Seconds(0.25f);
        }
    }

    /// <summary>The storey that the janitor keeps to.</summary>
    public int PostFloor => stayFloor < 0 ? janitorFloor : stayFloor;

    void FollowTheView()
    {
        var floor = Crew.Director.ViewFloor < Crew.Director.OpenFloors ? Crew.Director.ViewFloor : 0;
        if (floor != viewed) (viewed, viewedSince) = (floor, Time.Now);
        if (floor != janitorFloor && Time.Now - viewedSince >= FollowAfter && Errands.Reachable(janitorFloor, floor)) janitorFloor = floor;
        if (stayFloor == janitorFloor || stayFloor != floor && Time.Now - viewedSince >= FollowAfter) stayFloor = -1;
    }

    IEnumerator MopUp(Spill spill, Func<bool> gone)
    {
        var spills = Crew.Director.Spills;
        Self.Doing = Worker.Activity.ToSpill;
        Self.Hasten(HurryPace);
        Self.TurnBack = gone;
        yield return Self.WalkTo(spills.MopSpot(spill, Self));
        if (!Self.TurnedBack && spill.Alive)
        {
            var spot = spills.MopSpot(spill, Self);
            if (Self.Flat(spot) > NearSpill) yield return Self.WalkTo(spot);
        }
        Self.TurnBack = null;
        Self.Refresh();
        if (Self.TurnedBack || gone() || ShopFloors.At(Node.Position.Y) != spill.Floor) yield break;

        stayFloor = spill.Floor;                                          // there may be more, and the player may be looking on
        yield return Self.Face(spill.Center - Node.Position);
        Self.Doing = Worker.Activity.Mopping;
        Tools.Swab(spill.Center with { Y = ShopFloors.Base(spill.Floor) + 0.01f }, on: true);
        var rate = RubBase + RubSpeed * Speed;
        for (var left = LongestMop; left > 0 && !gone(); left -= Time.Delta)
        {
            if (!Self.Attention.Given) spills.Mop(spill, Time.Delta * rate, Tools.MopHead, Self);
            yield return null;
        }
        Tools.Swab(default, on: false);
        yield return Wait.Seconds(0.25f);
        if (!spill.IsWiped || spill.WipedBy != Self) yield break;
        Self.DidOneMore();
        if (Dice.Free.Value() < 0.4f) Self.Play(Walker.CheerState);
        if (Dice.Free.Value() < 0.3f) Crew.People.Say(Self, Tr.Get("Pırıl pırıl!"), 2.6f);
        yield return Wait.Seconds(0.6f);
    }

    // The front of a shelf that somebody has just used.
    IEnumerator WipeFront(Section front)
    {
        Self.Doing = Worker.Activity.Tidying;
        yield return Self.WalkTo(Self.SpotBefore(front));
        if (Self.TurnedBack || !front.Alive || !Self.At(front)) yield break;
        var foot = front.Node.Position with { Y = front.Unit.FootY, Z = Node.Position.Z + 0.4f };
        yield return Swipe(foot, 1.6f, FrontPuffEvery);
    }

    IEnumerator PolishFloor()
    {
        Self.Doing = Worker.Activity.Polishing;
        var at = Node.Position + new Vector3(Dice.Free.Range(-3f, 3f), 0, 0);
        yield return Self.WalkTo(Self.FreeSpot(FloorBlocks.PushOut(at, 0.3f), Worker.SideStepLength));
        if (!Self.TurnedBack) yield return Swipe(Node.Position + Node.Forward * 0.45f, 2.6f, FloorPuffEvery);
    }

    // Wipes the table with a cloth; then the dishes go into the tub.
    // While somebody still sits there only they are fetched, from one place after the other.
    IEnumerator ClearTable(CafeTable table)
    {
        for (var rounds = 2; rounds > 0 && table.Dirty; rounds--)         // guests come and go meanwhile
        {
            if (!table.Busy) yield return Clear(table, null);
            else foreach (var place in table.Places) if (place.State == SeatState.Dirty) yield return Clear(table, place);
        }
        Tools.Bus(false);
    }

    IEnumerator Clear(CafeTable table, SeatPlace? left)
    {
        var (aisle, stand) = left == null ? (table.ClearerFrom, table.ClearerAt) : (left.Approach, left.Enter);
        Self.Doing = Worker.Activity.ToTable;
        Self.Hasten(HurryPace);
        yield return Self.TakeTurn(aisle, () => Due(table, left) && !Self.TurnBack!(), WaitsAtTable);
        Self.Refresh();
        if (Self.TurnedBack || !Due(table, left)) yield break;
        if (ShopFloors.At(Node.Position.Y) != table.Unit.Floor || !Self.HasTurn(aisle)) yield break;
        aisle = Node.Position;
        Tools.Bus(on: true, wipes: left == null);                         // a mop would stand in the table
        yield return Squeeze(stand);
        Self.Doing = Worker.Activity.AtTable;
        yield return Self.Face((left?.Plate ?? table.WipedAt(0)) - Node.Position);
        yield return Wipe(table, left);
        for (var until = Time.Now + WaitsAtTable; Time.Now < until && Crowd.Standing(aisle, Node, WayThrough.Touching, walkersOnly: true);)
            yield return null;
        yield return Squeeze(aisle);
    }

    // Nobody else has cleared it, and no guest has come meanwhile.
    static bool Due(CafeTable table, SeatPlace? left) =>
        table.Alive && (left == null ? table is { Dirty: true, Busy: false } : left.State == SeatState.Dirty);

    IEnumerator Wipe(CafeTable table, SeatPlace? left)
    {
        var lasts = left == null ? SlowestWipe - WipeGain * (Speed - 1) : 0;
        var (wiped, puff) = (0f, 0.3f);
        while (wiped < lasts && table is { Alive: true, Dirty: true } && !Self.TurnBack!())
        {
            if (!Self.Attention.Given) wiped += Time.Delta;
            var at = table.WipedAt(wiped * WipeTurns * MathF.Tau);
            Self.Arms.HandTo(at, 0.2f);
            if (wiped >= puff)
            {
                puff += TablePuffEvery;
                if (table.Unit.Floor == Crew.Director.ViewFloor) WorldFx.Bubbles(at, 1, 0.8f);
            }
            yield return null;
        }
        Self.Arms.LetGo();
        if (wiped >= lasts && table.Alive) yield return Wait.Seconds(SeatPlace.TakenIn * Crew.Director.Tables.Clear(table, Self, left));
    }

    // A step or two in between the seats, where nobody walks.
    IEnumerator Squeeze(Vector3 point)
    {
        const float mopSpeed = 1.1f;                                      // metres a second
        const float rightRound = -0.9f;                                   // cosine of the turn
        // to the left, as the tub is there: it leaves the table and isn't swept through it
        var way = Crowd.Flat(point - Node.Position);
        if (Vector3.Dot(Vector3.Normalize(way), Node.Forward) < rightRound) yield return Self.Face(-Node.Right - Node.Forward);
        yield return Self.Face(way);
        Self.Play(Walker.WalkState);
        var takes = way.Length() / mopSpeed;
        Node.MoveToWorld(point, takes).Ease(Ease.InOutSine).With(Node);
        yield return Wait.Seconds(takes);
        Self.Play(Walker.IdleState);
    }

    // `puffSeconds`: seconds between two bubbles.
    IEnumerator Swipe(Vector3 at, float seconds, float puffSeconds)
    {
        yield return Self.Face(at - Node.Position);
        Tools.Swab(at with { Y = ShopFloors.Base(ShopFloors.At(Node.Position.Y)) + 0.01f }, on: true);
        var spills = Crew.Director.Spills;
        for (var until = Time.Now + seconds; Time.Now < until && spills.NextFor(Self, NoticeAfter) == null;)
        {
            yield return Wait.Seconds(puffSeconds);
            if (!Self.Attention.Given) WorldFx.Bubbles(Tools.MopHead + new Vector3(0, 0.04f, 0), 1, 0.9f);
        }
        Tools.Swab(default, on: false);
    }

    public override void LetGo()
    {
        if (spill.Alive && spill.Taken == Self) spill.Taken = null;
        spill = null;
    }
}
