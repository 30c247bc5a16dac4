namespace Pennyway;

/// <summary>The guard: keeps an eye on the door, walks the aisle now and then, and takes a thief by the collar on his way out.</summary>
public sealed class Guard(Worker worker) : Job(worker)
{
    const float FromThief = 2;                                            // metres that are kept to a thief who still fills his sack
    const float Leeway = 0.3f;                                            // more before going on
    const float AtPost = 0.6f;                                            // metres from the post
    const float InWay = 0.1f;                                             // metres from the place before the door
    const float ArmsLength = 0.52f;                                       // metres to the thief who is held
    const float GripWithin = 0.3f;                                        // metres from fist to collar
    const float OutOfReach = 0.06f;                                       // metres from the place beside him
    const int MostSteps = 3;                                              // up to him
    const float SlowestNotice = 2.2f;                                     // seconds
    const float NoticeGain = 0.45f;                                       // seconds less for each point of care
    const float StrollPace = 0.8f;                                        // of the pace
    const float RushPace = 1.2f;                                          // of the pace
    const float RushGain = 0.08f;                                         // more for each point of speed

    static readonly Vector3 besideDoor = new(-0.42f, 0, -0.1f);

    // From who is held to where a hand gets to the collar.
    static readonly Vector3[] around =
        [new(1, 0, 0), new(-1, 0, 0), new(0.55f, 0, 0.84f), new(-0.55f, 0, 0.84f), new(0.55f, 0, -0.84f), new(-0.55f, 0, -0.84f)];

    readonly List<Vector3> beat = [];

    Thief? Intruder => Crew.Director.Thieves.Current is { Entered: true, OutOfShop: false } here ? here : null;

    public override Vector3 Home(out Vector3 facing)
    {
        facing = Vector3.Normalize(new(0.94f, 0, -0.34f));
        return GroundFloor.GuardPost;
    }

    public override IEnumerator Work()
    {
        Func<bool> called = () => !Crew.Director.Day.Working || Intruder != null;
        var (next, steps, xpAt) = (TimeAfter(20, 30), TimeAfter(25, 45), Time.Now + 60);
        while (true)
        {
            if (Self.Night)
            {
                yield return Self.OffHours();
                continue;
            }
            yield return Self.ComeOut();
            if (Intruder is { } thief)
            {
                yield return Shadow(thief);
                next = TimeAfter(20, 30);
                continue;
            }
            if (Time.Now >= xpAt)
            {
                xpAt = Time.Now + 60;
                if (Crew.Director.Day.ShoppersIn) Crew.Staff.AddXp(Data, 1);
            }
            if (Time.Now >= next && !Crew.Director.Rush.On)
            {
                yield return Patrol(() => called() || Crew.Director.Rush.On);
                next = TimeAfter(15, 30);
                continue;
            }
            Self.Doing = Worker.Activity.OnWatch;
            Self.TurnBack = called;
            yield return Self.GoHome();
            Self.TurnBack = null;
            if (!Self.TurnedBack && Time.Now >= steps)
            {
                steps = TimeAfter(30, 50);
                yield return FewSteps(called);
            }
            if (!Self.TurnedBack) yield return LookAbout(() => called() || Time.Now >= next && !Crew.Director.Rush.On, 5);
        }
    }

    // Along the aisle with a look about at each stop; in a rush he is needed at the door.
    IEnumerator Patrol(Func<bool> back)
    {
        Crew.Beat(beat);
        Self.Doing = Worker.Activity.OnPatrol;
        for (var i = 0; i < beat.Count && !back(); i++)
        {
            Self.Hasten(StrollPace);
            yield return Self.WalkUnless(back, Self.FreeSpot(beat[i], Worker.SideStepLength));
            Self.Refresh();
            if (Self.TurnedBack) yield break;
            yield return Self.Face(new(beat[i].X < 3 ? 0.45f : -0.45f, 0, -0.9f));
            yield return LookAbout(back, Dice.Free.Range(8f, 15f));
        }
    }

    // To and fro, for whoever stands there all day.
    IEnumerator FewSteps(Func<bool> called)
    {
        const float besidePost = 0.32f;                                   // metres
        var (post, facing) = (Node.Position, Node.Forward);
        var spot = post + new Vector3(Dice.Free.Value() < 0.5f ? -besidePost : besidePost, 0, 0);
        if (Crowd.Taken(spot, Node, Worker.SideStepLength) || FloorBlocks.Blocked(spot, 0.2f)) yield break;
        yield return Self.WalkUnless(called, spot);
        if (!Self.TurnedBack) yield return Self.Glance(facing);
        yield return Self.WalkUnless(called, post);
        if (!Self.TurnedBack) yield return Self.Face(facing);
    }

    IEnumerator LookAbout(Func<bool> called, float seconds)
    {
        var facing = Node.Forward;
        var until = Time.Now + seconds;
        for (var look = TimeAfter(2, 4); Time.Now < until && !called();)
        {
            yield return Wait.Seconds(0.25f);
            if (Time.Now < look) continue;
            look = TimeAfter(3, 5);
            if (Dice.Free.Value() < 0.65f) yield return Self.Glance(facing);
            else Self.Fidget();
        }
    }

    // From before the door, and never closer than a few steps while he steals; in his way as soon as he runs.
    IEnumerator Shadow(Thief thief)
    {
        bool Gone() => !thief.Alive || !thief.Here || thief.OutOfShop;
        bool Runs() => thief is { Fleeing: true, Caught: false, Loot: > 0 };
        bool Catches() => Runs() && Crew.Director.Thieves.CatchAtDoor(Self);
        Self.Doing = Worker.Activity.WatchingThief;
        for (var notice = Time.Now + SlowestNotice - NoticeGain * (Care - 1); Time.Now < notice && !Gone();) yield return null;
        if (Gone()) yield break;
        Crew.People.Say(Self, Tr.Get("Gözüm üstünde!"), 2);
        while (!Gone() && !thief.Caught)
        {
            var runs = Runs();
            bool Changed() => Gone() || Runs() != runs || Catches();
            var post = runs ? FloorBlocks.PushOut(Crew.People.Layout.Inside + besideDoor, 0.2f) : GroundFloor.ThiefWatch;
            if (runs)
            {
                Self.Doing = Worker.Activity.AtTheDoor;
                Self.Hasten(RushPace + RushGain * Speed);
            }
            if (Self.Flat(post) > (runs ? InWay : AtPost) && (runs || Self.Flat(thief.Node.Position) > FromThief + Leeway))
                yield return Self.WalkUnless(() => Changed() || !runs && Self.Flat(thief.Node.Position) < FromThief, post);
            else
            {
                var turn = Self.Face(thief.Node.Position - Node.Position, 220);
                while (!Changed() && turn.MoveNext()) yield return turn.Current;
            }
            Self.Refresh();
            yield return null;
        }
        if (thief.Caught) yield return Hold(thief);
        while (!Gone())
        {
            yield return Self.Face(thief.Node.Position - Node.Position, 220);
            yield return null;
        }
        if (!thief.Alive || !thief.Caught) yield break;
        yield return Wait.Seconds(0.3f);
        Self.Play(Walker.ClapState);
        yield return Wait.Seconds(1.4f);
    }

    // Steps up beside him, out of his way to the door, and keeps a hand on his collar until he has nothing left and is sorry.
    IEnumerator Hold(Thief thief)
    {
        bool Over() => !thief.Alive || !thief.HeldByGuard;
        Self.Holds = thief;
        for (var steps = 0; steps < MostSteps && !Over() && Self.Flat(Beside(thief)) > OutOfReach; steps++)  // he staggers on
            yield return Self.WalkUnless(Over, Beside(thief));
        for (; !Over(); Self.Arms.ReachFor(thief.Collar))
        {
            thief.Grabbed |= Vector3.Distance(Self.Arms.RightFist, thief.Collar) < GripWithin;
            var towards = Vector3.Normalize(Crowd.Flat(thief.Node.Position - Node.Position));
            Node.Rotation = Self.Bearing.Turned(Maths.Look(towards, Vector3.UnitY), 220);
            yield return null;
        }
        Self.Arms.LetGo();
        Self.Holds = null;
    }

    // The nearest place at arm's length from him that neither somebody nor something takes.
    Vector3 Beside(Thief thief)
    {
        var (place, least) = (thief.Node.Position + ArmsLength * around[0], float.MaxValue);
        foreach (var way in around)
        {
            var spot = thief.Node.Position + ArmsLength * way;
            if (Self.Flat(spot) >= least || FloorBlocks.Blocked(spot, Walker.Radius)) continue;
            if (!Crowd.Standing(spot, Node, WayThrough.Touching, walkersOnly: true)) (place, least) = (spot, Self.Flat(spot));
        }
        return place;
    }
}
