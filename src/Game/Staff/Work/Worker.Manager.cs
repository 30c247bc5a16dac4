namespace Pennyway;

/// The manager: stands by a line that nobody serves, checks shelves and notes what runs low, looks after till and storeroom, greets who comes in, and has a last look round in the evening.
partial class Worker
{
    const int LongLine = 3, ShortLine = 2;                                // people
    const float MindsFor = 20, MindsAgain = 30, RemarkEvery = 30, WelcomeEvery = 20;     // seconds
    const float SameStorey = 1000;                                        // outweighs every line elsewhere
    const float SeesEnough = 1.5f, SeesTill = 1.9f;                       // seconds kept from getting closer, then from there, if it is so near in metres
    const int EveningLooks = 2;

    Func<bool>? called;
    Checkout? minded;
    float mindAgainAt, nextRemark, nextWelcome;

    IEnumerator Manage()
    {
        called ??= () => !Room.Director.DayRuns || LineAlone() != null;
        Func<bool> over = () => Room.Director.DayRuns || !Room.Stocking;
        var evening = -1;                                                 // the day whose evening has been seen to
        for (var round = 0; ; round++)
        {
            if (Night)
            {
                var today = Room.Director.State.Day;
                for (var last = 0; last < EveningLooks && evening != today && !Inside && !over(); last++) yield return CheckShelf(over, 1.3f);
                evening = today;
                yield return OffHours();
                continue;
            }
            yield return ComeOut();
            if (LineAlone() is { } alone)
            {
                yield return Mind(alone);
                continue;
            }
            var looks = Dice.Free.Range(1, 3) + (Dice.Free.Value() < (Math.Clamp(Data.care, 1, StaffRoles.MaxTrait) - 1) / 4f ? 1 : 0);
            for (; looks > 0 && !called(); looks--) yield return CheckShelf(called, 1.3f);
            if (!called()) yield return LookAtTill();
            if (round % 2 == 1 && !called()) yield return LookAtPile();
            if (!called()) yield return PauseInAisle();
        }
    }

    IEnumerator WalkUnless(Func<bool> called, Vector3 to)
    {
        TurnBack = called;
        yield return WalkTo(to);
        TurnBack = null;
    }

    /// Goes to a compartment, looks, and turns to the room to write down how it is.
    IEnumerator CheckShelf(Func<bool> called, float seconds)
    {
        if (Room.WorthALook(this) is not { } shelf)
        {
            yield return Wait.Seconds(0.5f);
            yield break;
        }
        (Doing, Target) = (Activity.AtShelf, shelf);
        yield return WalkUnless(called, FreeSpot(new(shelf.Node.Position.X, shelf.Fixture.FootY, Room.StockZ(shelf.Fixture)), 0.36f));
        if (!TurnedBack && shelf.Alive && shelf.Fixture.Alive && At(shelf))
        {
            yield return Face(shelf.Fixture.Facing);
            yield return Wait.Seconds(Dice.Free.Range(0.8f, 1.6f));
            yield return Face(Overlooking(shelf.Node.Position));
            Tools.Note(up: true, writing: true);
            if (Data.role == StaffRole.Manager && Time.Now >= nextRemark && Room.Director.Hiring.Noted(shelf.Product) is { } remark)
            {
                nextRemark = Time.Now + RemarkEvery;
                Room.People.Say(this, remark, 2.6f);
            }
            yield return Wait.Seconds(seconds);
            Tools.Note(up: false);
        }
        Target = null;
    }

    IEnumerator LookAtTill()
    {
        if (BusiestTill() is not { } till) yield break;
        Doing = Activity.AtLine;
        yield return GoRoundLine(till, () => called!() || HeldUp > SeesEnough);
        if (called!() || !till.Alive || Crowd.Flat(till.Node.Position - Node.Position).Length() > SeesTill) yield break;       // the line let nobody through
        yield return Face(Overlooking(till.Node.Position));
        yield return Watch(2);
        if (till != Room.Director.MainTill) yield break;
        Doing = Activity.InAisle;                                         // the way back may take long in a full shop
        TurnBack = called;
        for (var i = GroundFloor.RoundLine.Length - 1; i >= 0 && !called(); i--)
            if (Node.Position.X < GroundFloor.RoundLine[i].X) yield return WalkTo(GroundFloor.RoundLine[i], through: true);
        TurnBack = null;
    }

    /// To the end of the counter where its clerk goes in, at the main till before it; nobody pushes through the line, or stands before it.
    IEnumerator GoRoundLine(Checkout till, Func<bool> called)
    {
        TurnBack = called;
        if (till == Room.Director.MainTill)
            foreach (var corner in GroundFloor.RoundLine)
                if (Node.Position.X > corner.X && !TurnedBack && !called()) yield return WalkTo(corner, through: true);
        if (!called()) yield return WalkTo(till == Room.Director.MainTill ? GroundFloor.ManagerPost : till.Counter.ClerkGate);
        TurnBack = null;
    }

    IEnumerator LookAtPile()
    {
        Doing = Activity.AtPile;
        var floor = ShopFloors.At(Node.Position.Y);
        var place = Room.PilePlace(floor, this);
        if (Room.Crowded(place.X, floor, this)) yield break;
        yield return WalkUnless(called!, place);
        if (TurnedBack) yield break;
        yield return Face(Overlooking(Room.PileAt(floor)));
        Tools.Note(up: true);
        yield return Wait.Seconds(1.1f);
        Tools.Note(up: true, writing: true);
        yield return Wait.Seconds(0.8f);
        Tools.Note(up: false);
    }

    /// Goes through the notes where the whole aisle is in sight.
    IEnumerator PauseInAisle()
    {
        Doing = Activity.InAisle;
        yield return WalkUnless(called!, Room.PauseSpot(this));
        if (TurnedBack) yield break;
        yield return Face(-Vector3.UnitZ);
        Tools.Note(up: true, writing: true);
        yield return Watch(Dice.Free.Range(2f, 3f));
        Tools.Note(up: false);
    }

    /// Beside it, not before it: the room sees the face of who looks on.
    Vector3 Overlooking(Vector3 place) => new(place.X < Node.Position.X ? -0.8f : 0.8f, 0, -0.6f);

    /// Stands there, and greets whoever comes in.
    IEnumerator Watch(float seconds)
    {
        for (var until = Time.Now + seconds; Time.Now < until && !called!();)
        {
            yield return Wait.Seconds(0.25f);
            if (Time.Now < nextWelcome || Room.Arriving(this) is not { } guest) continue;
            nextWelcome = Time.Now + WelcomeEvery;
            Tools.Note(up: false);
            LookTo(guest.Node.Position, 2);
            yield return Face(Overlooking(guest.Node.Position));
            Play(WaveState);
            Room.People.Say(this, Tr.Get("Hoş geldiniz!"), 2);
            yield return Wait.Seconds(1.3f);
        }
    }

    // A line at the till -------------------------------------------------------------------------------------------------

    bool Served(Checkout till) => till.AutoServe || Room.PlayerAt(till) || Room.Director.Tills.PostedWorking(till) != null;

    /// The longest line that nobody serves, on this storey before all others.
    Checkout? LineAlone()
    {
        var (alone, most) = (default(Checkout), 0f);
        var here = ShopFloors.At(Node.Position.Y);
        foreach (var till in Room.Director.Tills.All)
        {
            if (!till.Alive || till.Line.Count < LongLine || Served(till) || !Room.Director.Tills.Takes(till) || till == minded && Time.Now < mindAgainAt) continue;
            var floor = ShopFloors.At(till.Node.Position.Y);
            var need = till.Line.Count + (floor == here ? SameStorey : 0);
            if (need > most && Errands.Reachable(here, floor)) (alone, most) = (till, need);
        }
        return alone;
    }

    Checkout? BusiestTill()
    {
        var (busiest, most) = (default(Checkout), 1);
        var here = ShopFloors.At(Node.Position.Y);
        foreach (var till in Room.Director.Tills.All)
            if (till.Alive && till.Line.Count > most && ShopFloors.At(till.Node.Position.Y) == here) (busiest, most) = (till, till.Line.Count);
        return busiest;
    }

    /// Calls for somebody until the line is served or short.
    IEnumerator Mind(Checkout till)
    {
        Doing = Activity.Minding;
        bool Over() => !till.Alive || !Room.Director.DayRuns || !Room.Director.Tills.Takes(till) || Served(till) || till.Line.Count < ShortLine;
        yield return GoRoundLine(till, Over);
        if (TurnedBack || Over()) yield break;
        yield return Face(Overlooking(till.Node.Position));
        if (Time.Now >= nextRemark)
        {
            nextRemark = Time.Now + RemarkEvery;
            Play(WaveState);
            Room.People.Say(this, Tr.Get("Kasada sıra var!"), 2.6f);
        }
        var until = Time.Now + MindsFor;
        while (Time.Now < until && !Over())
        {
            yield return Face(Overlooking(till.Counter.FirstPlace), 160);
            yield return Wait.Seconds(0.25f);
        }
        (minded, mindAgainAt) = (till, Time.Now < until ? 0 : Time.Now + MindsAgain);
    }
}
