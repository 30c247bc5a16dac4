namespace Pennyway;

/// The guard: keeps an eye on the door, walks the aisle now and then, and takes a thief by the collar on his way out.
partial class Worker
{
    const float Distance = 2, Loosens = 0.3f, AtPost = 0.6f;              // metres that are kept to a thief who still fills his sack; more before going on; from the post
    const float SlowestNotice = 2.2f, NoticeGain = 0.45f;                 // seconds; less for each point of care
    const float Stroll = 0.8f, Rush = 1.2f, RushGain = 0.08f;             // of the pace; more for each point of speed

    readonly List<Vector3> beat = [];

    Thief? Intruder => Room.Director.Thieves.Current is { Noticed: true, Out: false } here ? here : null;

    IEnumerator Patrol()
    {
        Func<bool> called = () => !Room.Director.DayRuns || Intruder != null;
        var (next, xpAt) = (After(20, 30), Time.Now + 60);
        while (true)
        {
            if (Night)
            {
                yield return OffHours();
                continue;
            }
            yield return ComeOut();
            if (Intruder is { } thief)
            {
                yield return Shadow(thief);
                next = After(20, 30);
                continue;
            }
            if (Time.Now >= xpAt)
            {
                xpAt = Time.Now + 60;
                Room.Staff.AddXp(Data, 1);
            }
            if (Time.Now >= next && !Room.Director.Rush.On)               // then he is needed at the door
            {
                Room.Beat(beat);
                Doing = Activity.OnPatrol;
                for (var i = 0; i < beat.Count && !called(); i++)
                {
                    pace *= Stroll;
                    yield return WalkUnless(called, FreeSpot(beat[i], 0.36f));
                    Refresh();
                    if (TurnedBack) break;
                    yield return Face(new(beat[i].X < 3 ? 0.45f : -0.45f, 0, -0.9f));
                    yield return LookAbout(called, Dice.Free.Range(8f, 15f));
                }
                next = After(15, 30);
                continue;
            }
            Doing = Activity.OnWatch;
            TurnBack = called;
            yield return GoHome();
            TurnBack = null;
            if (!TurnedBack) yield return LookAbout(() => called() || Time.Now >= next && !Room.Director.Rush.On, 5);
        }
    }

    IEnumerator LookAbout(Func<bool> called, float seconds)
    {
        var facing = Node.Forward;
        var until = Time.Now + seconds;
        for (var look = After(2, 4); Time.Now < until && !called();)
        {
            yield return Wait.Seconds(0.25f);
            if (Time.Now < look) continue;
            look = After(3, 5);
            if (Dice.Free.Value() < 0.65f) yield return Glance(facing);
            else Fidget();
        }
    }

    /// From the post by the door, and never closer than a few steps while he steals; in his way as soon as he runs.
    IEnumerator Shadow(Thief thief)
    {
        bool Gone() => !thief.Alive || !thief.Here || thief.Out;
        bool Runs() => thief is { Fleeing: true, Caught: false, Loot: > 0 };
        Doing = Activity.WatchingThief;
        for (var notice = Time.Now + SlowestNotice - NoticeGain * (Math.Clamp(Data.care, 1, StaffRoles.MaxTrait) - 1); Time.Now < notice && !Gone();) yield return null;
        if (Gone()) yield break;
        Room.People.Say(this, Tr.Get("Gözüm üstünde!"), 2);
        while (!Gone())
        {
            var away = Flat(thief.Node.Position);
            if (Runs())
            {
                Doing = Activity.AtTheDoor;
                if (Room.Director.Thieves.CatchAtDoor(this)) break;
                pace *= Rush + RushGain * Math.Clamp(Data.speed, 1, StaffRoles.MaxTrait);
                yield return WalkUnless(() => Gone() || !Runs() || Room.Director.Thieves.CatchAtDoor(this), FloorBlocks.Off(Room.People.Layout.Inside + new Vector3(-0.42f, 0, -0.1f), 0.2f));
                Refresh();
            }
            else if (away > Distance + Loosens && Flat(GroundFloor.GuardPost) > AtPost) yield return WalkUnless(() => Gone() || Runs() || Flat(thief.Node.Position) < Distance, GroundFloor.GuardPost);
            else yield return Face(thief.Node.Position - Node.Position, 220);
            yield return null;
        }
        while (!Gone())
        {
            yield return Face(thief.Node.Position - Node.Position, 220);
            yield return null;
        }
        if (!thief.Alive || !thief.Caught) yield break;
        yield return Wait.Seconds(0.3f);
        Play(ClapState);
        yield return Wait.Seconds(1.4f);
    }
}
