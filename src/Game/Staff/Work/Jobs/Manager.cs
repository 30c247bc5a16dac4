namespace Pennyway;

/// <summary>The manager: stands by a line that nobody serves, checks shelves and notes what runs low, looks after till and storeroom,
/// greets whoever comes in, and has a last look round in the evening.</summary>
public sealed class Manager(Worker worker) : Overseer(worker)
{
    const int LongLine = 3;                                               // people who wait for somebody
    const int ShortLine = 2;                                              // people who no longer do
    const float MindSeconds = 20;                                         // seconds beside a line
    const float MindAgainAfter = 30;                                      // seconds until the same one is minded again
    const float RemarkEvery = 30;                                         // seconds
    const float WelcomeEvery = 20;                                        // seconds
    const float LowSeconds = 2.2f;
    const float WordSeconds = 9;                                          // seconds that a note is remembered
    const float PraiseChance = 0.3f;                                      // of a word about full shelves
    const float SameStoreyBonus = 1000;                                   // outweighs every line elsewhere
    const float SeesEnoughAfter = 1.5f;                                   // seconds without getting closer: then a look from there will do
    const float SeesTill = 1.9f;                                          // metres: the furthest from which a till is seen past its line
    const int EveningLooks = 2;

    Func<bool>? called;
    Checkout? minded;
    string? word;
    float mindAgainAt, nextRemark, nextWelcome, wordUntil;

    public override Vector3 Home(out Vector3 facing)
    {
        facing = Vector3.UnitX;
        return GroundFloor.ManagerPost;
    }

    public override IEnumerator Work()
    {
        called ??= () => !Crew.Director.Day.Working || LineAlone() != null;
        Func<bool> over = () => Crew.Director.Day.Working || !Crew.Stocking;
        var evening = -1;                                                 // the day whose evening has been seen to
        for (var round = 0; ; round++)
        {
            if (Self.Night)
            {
                var today = Crew.Director.State.Day;
                if (evening != today) yield return LastRound(over);
                evening = today;
                yield return Self.OffHours();
                continue;
            }
            yield return Self.ComeOut();
            if (LineAlone() is { } alone)
            {
                yield return Mind(alone);
                continue;
            }
            var looks = Dice.Free.Range(1, 3) + (Dice.Free.Value() < (Care - 1) / 4f ? 1 : 0);
            for (; looks > 0 && !called(); looks--) yield return CheckShelf(called, 1.3f);
            if (!called()) yield return LookAtTill();
            if (round % 2 == 1 && !called()) yield return LookAtPile();
            if (!called()) yield return PauseInAisle();
        }
    }

    IEnumerator LastRound(Func<bool> over)
    {
        for (var looks = 0; looks < EveningLooks && !Self.Inside && !over(); looks++) yield return CheckShelf(over, 1.3f);
    }

    /// <summary>The words for what they have just noted, for whoever asks; null: nothing lately.</summary>
    public string? Word => Time.Now < wordUntil ? word : null;

    /// <summary>Shows what runs low as a picture over their head: a sentence would cover the very shelf it is about.</summary>
    protected override void OnNoted(Section shelf)
    {
        if (Time.Now < nextRemark || shelf.Product is not { } product) return;
        var buyers = Crew.Director.Buyers;
        if (buyers.NotedLow(product))
        {
            (word, wordUntil) = (Tr.F("{0} azalıyor, akşam siparişine yazdım", product), Time.Now + WordSeconds);
            Crew.People.Signs.Bubble(Node, product.Icon, low: true, hold: LowSeconds);
        }
        else if (buyers.LooksFull(product) && Dice.Free.Value() < PraiseChance)
            Crew.People.Say(Self, Tr.Get("Raflar güzel görünüyor"), 2.6f);
        else return;
        nextRemark = Time.Now + RemarkEvery;
    }

    IEnumerator LookAtTill()
    {
        if (BusiestTill() is not { } till) yield break;
        Self.Doing = Worker.Activity.AtLine;
        yield return GoRoundLine(till, () => called!() || Self.HeldUp > SeesEnoughAfter);
        var heldOff = !till.Alive || Self.Flat(till.Node.Position) > SeesTill;  // the line let nobody through
        if (called!() || heldOff) yield break;
        yield return Self.Face(Overlooking(till.Node.Position));
        yield return Watch(2);
        if (till != Crew.Director.MainTill) yield break;
        Self.Doing = Worker.Activity.InAisle;                             // the way back may take long in a full shop
        Self.TurnBack = called;
        for (var i = GroundFloor.RoundLine.Length - 1; i >= 0 && !called(); i--)
            if (Node.Position.X < GroundFloor.RoundLine[i].X) yield return Self.WalkTo(GroundFloor.RoundLine[i], through: true);
        Self.TurnBack = null;
    }

    // To the end of the counter where its clerk goes in, at the main till before it; nobody pushes through the line, or stands before it.
    IEnumerator GoRoundLine(Checkout till, Func<bool> called)
    {
        Self.TurnBack = called;
        var main = till == Crew.Director.MainTill;
        if (main)
            foreach (var corner in GroundFloor.RoundLine)
                if (Node.Position.X > corner.X && !Self.TurnedBack && !called()) yield return Self.WalkTo(corner, through: true);
        if (!called()) yield return Self.WalkTo(main ? GroundFloor.ManagerPost : till.Counter.CashierGate);
        Self.TurnBack = null;
    }

    IEnumerator LookAtPile()
    {
        Self.Doing = Worker.Activity.AtPile;
        var floor = ShopFloors.At(Node.Position.Y);
        var place = Crew.PilePlace(floor, Self);
        if (Crew.Crowded(place.X, floor, Self)) yield break;
        yield return Self.WalkUnless(called!, place);
        if (Self.TurnedBack) yield break;
        yield return Self.Face(Overlooking(Crew.PileAt(floor)));
        Tools.Note(up: true);
        yield return Wait.Seconds(1.1f);
        Tools.Note(up: true, writing: true);
        yield return Wait.Seconds(0.8f);
        Tools.Note(up: false);
    }

    // Goes through the notes where the whole aisle is in sight.
    IEnumerator PauseInAisle()
    {
        Self.Doing = Worker.Activity.InAisle;
        yield return Self.WalkUnless(called!, Crew.PauseSpot(Self));
        if (Self.TurnedBack) yield break;
        yield return Self.Face(-Vector3.UnitZ);
        Tools.Note(up: true, writing: true);
        yield return Watch(Dice.Free.Range(2f, 3f));
        Tools.Note(up: false);
    }

    // Stands there, and greets whoever comes in.
    IEnumerator Watch(float seconds)
    {
        for (var until = Time.Now + seconds; Time.Now < until && !called!();)
        {
            yield return Wait.Seconds(0.25f);
            if (Time.Now < nextWelcome || Crew.Arriving(Self) is not { } shopper) continue;
            nextWelcome = Time.Now + WelcomeEvery;
            Tools.Note(up: false);
            Self.Bearing.LookTo(shopper.Node.Position, 2);
            yield return Self.Face(Overlooking(shopper.Node.Position));
            Self.Play(Walker.WaveState);
            Crew.People.Say(Self, Tr.Get("Hoş geldiniz!"), 2);
            yield return Wait.Seconds(1.3f);
        }
    }

    // A line at the till -------------------------------------------------------------------------------------------------

    bool Served(Checkout till) => till.AutoServe || till.Active || Crew.Director.Tills.Posts.Working(till) != null;

    // The longest line that nobody serves, on this storey before all others.
    Checkout? LineAlone()
    {
        var (alone, most) = (default(Checkout), 0f);
        var here = ShopFloors.At(Node.Position.Y);
        foreach (var till in Crew.Director.Tills.All)
        {
            if (!till.Alive || till.Line.Count < LongLine || Served(till) || !Crew.Director.Tills.Takes(till)) continue;
            if (till == minded && Time.Now < mindAgainAt) continue;
            var floor = ShopFloors.At(till.Node.Position.Y);
            var need = till.Line.Count + (floor == here ? SameStoreyBonus : 0);
            if (need > most && Errands.Reachable(here, floor)) (alone, most) = (till, need);
        }
        return alone;
    }

    Checkout? BusiestTill()
    {
        var (busiest, most) = (default(Checkout), 1);
        var here = ShopFloors.At(Node.Position.Y);
        foreach (var till in Crew.Director.Tills.All)
        {
            if (!till.Alive || ShopFloors.At(till.Node.Position.Y) != here) continue;
            if (till.Line.Count > most) (busiest, most) = (till, till.Line.Count);
        }
        return busiest;
    }

    // Calls for somebody until the line is served or short.
    IEnumerator Mind(Checkout till)
    {
        Self.Doing = Worker.Activity.Minding;
        bool Over() =>
            !till.Alive || !Crew.Director.Day.Working || !Crew.Director.Tills.Takes(till) || Served(till) || till.Line.Count < ShortLine;
        yield return GoRoundLine(till, Over);
        if (Self.TurnedBack || Over()) yield break;
        yield return Self.Face(Overlooking(till.Node.Position));
        if (Time.Now >= nextRemark)
        {
            nextRemark = Time.Now + RemarkEvery;
            Self.Play(Walker.WaveState);
            Crew.People.Say(Self, Tr.Get("Kasada sıra var!"), 2.6f);
        }
        var until = Time.Now + MindSeconds;
        while (Time.Now < until && !Over())
        {
            yield return Self.Face(Overlooking(till.Counter.FirstPlace), 160);
            yield return Wait.Seconds(0.25f);
        }
        (minded, mindAgainAt) = (till, Time.Now < until ? 0 : Time.Now + MindAgainAfter);
    }
}
