namespace Pennyway;

/// Nobody hurries through the shop: a shopper stops on the free floor, looks round and greets, and stays among the shelves while the line is long.
public sealed class LookAround(Customer guest)
{
    const int LongLine = 4, Guided = 2;                                   // people at the till; in a shop that is still being explained
    const int LonelyStops = 4, QuietStops = 2, BusyStops = 1, UpstairsStops = 5;        // before paying: with nobody else in the shop, while others could come in, while it is full, and before the lift
    const float LongestStroll = 100;                                       // seconds that a long line is put off
    const float GreetsChance = 0.35f;                                     // of others than regulars
    const float ComesChance = 0.75f;                                      // that somebody who came in looks round first
    const float ReadsChance = 0.75f;                                      // looks at a good again
    const float BeamChance = 0.3f;                                        // and laughs at the player
    const float ShortLook = 30, LongLook = 110;                           // seconds that a look at a new shop takes
    const float LongestStop = 20;                                         // seconds from which on one is called nowhere else
    const float Pause = 1;                                                // seconds, where nobody looks
    const float CornerChance = 0.7f;                                      // that somebody likes to stay at the flowers or the samovar
    const float OfferChance = 0.3f;
    const float CompanyChance = 0.6f;                                     // that one watches what happens near by
    const float ShortWait = 2, LongWait = 5;                              // seconds from one place to the next, while the line is long and nobody looks
    const float Step = 0.3f;                                              // metres: on the same place

    public StaffWord Word { get; } = new(guest);

    CustomerDirector People => guest.People;
    bool InTime => People is { Open: true, Closed: false, DayFraction: < CustomerDirector.LastCall };

    /// Has all it wants, and looks round upstairs or lets a long line grow shorter.
    public bool Strolls { get; private set; }

    /// Has all it wants, and takes a last look round.
    public bool Done { get; private set; }

    /// Stands and looks round.
    public bool Lingers { get; private set; }

    /// Does so, and would still go to stand or to talk somewhere else first.
    public bool HasTime => Lingers && Time.Now < goesOn;

    /// Where somebody is missed.
    public Vector3? Next { get; set; }

    bool putsOff;                                                         // the line is long
    float nextLook, goesOn;
    Vector3 chosen;
    bool greeted;                                                         // aloud
    bool called;

    /// Just inside, before the first shelf.
    public IEnumerator ComeIn()
    {
        if (!InTime || guest.Leisure.Awaited || guest.Vip || guest.Trolley.CartUser || guest.Regular == null && !People.Calm && Dice.Free.Value() >= ComesChance) yield break;
        yield return Word.Have();
        if (Word.Had) yield break;
        yield return Stop(greets: guest.Regular != null || Dice.Free.Value() < GreetsChance);
    }

    /// From place to place, with a word for whoever has time.
    public IEnumerator SeeTheShop()
    {
        for (var until = Time.Now + Dice.Free.Range(ShortLook, LongLook); InTime && Time.Now < until;)
        {
            if (!guest.Companion.Alive && (!People.Curious.ComeToSee || Dice.Free.Value() < CornerChance) && People.Curious.Corners?.PlaceFor(guest) is var (place, sits))
            {
                People.Limelight.Lead(guest, place);
                yield return guest.Corner.At(place, sits);
            }
            yield return InTime && People.Limelight.Seen(guest) ? Stop(greets: Dice.Free.Value() < GreetsChance) : Wait.Seconds(Pause);
            if (InTime) yield return guest.Chat.WithNeighbour(begins: true);
        }
    }

    /// A last look round, more of them while the shop is quiet, and for who would be the fifth in line. A player who waits at the till, or who has nobody to serve, isn't kept waiting.
    public IEnumerator BeforePaying()
    {
        var until = Time.Now + LongestStroll;
        Done = true;
        for (var stops = guest.Leisure.SkipsLook() ? 1 : 0; Time.Now < until && InTime && !guest.Vip && !guest.Trolley.CartUser && !guest.Rescue.InAnyLine(); stops++)
        {
            var (till, upstairs) = (People.Tills.Pick(guest), guest.Node.Position.Y > 1);
            var longLine = till is not { Line.Count: < LongLine };
            (Strolls, putsOff) = (upstairs || longLine, longLine);
            if (!longLine && (till!.Active || till is { AutoServe: false, Line.Count: 0 } || stops >= (upstairs ? UpstairsStops : People.Crowd >= People.MaxCustomers ? BusyStops : Alone ? LonelyStops : QuietStops) || People.MaxCustomers <= Guided)) break;
            yield return guest.Chat.WithNeighbour(begins: true);
            yield return Stop(greets: false, there: stops % 3 == 2 && (longLine || People.Limelight.Seen(guest)) ? Elsewhere() ?? BeforeShelf() : null);
        }
        Strolls = Done = putsOff = false;
    }

    /// On the free floor over against one of the shelves near by; `seen`: but not out of the picture.
    public Vector3? Elsewhere(bool seen = false)
    {
        if (People.Lists.NearShelf(guest.Node.Position, ShopFloors.At(guest.Node.Position.Y)) is not { } unit) return null;
        var place = guest.Node.Position with { X = unit.CenterX };
        return seen && !People.Limelight.Shows(place) ? null : People.FreeFloor.PlaceFor(guest, People.FreeFloor.PictureAt(place), place);
    }

    /// No other customer would be left to look at.
    bool Alone
    {
        get
        {
            foreach (var other in People.Shoppers) if (other != guest && other is { Alive: true, Paid: false, OnlyLooks: false, Node.Position.Z: < 0 }) return false;
            return true;
        }
    }

    /// No till is open: back to the shelves for a moment.
    public IEnumerator AtShelves()
    {
        var floor = ShopFloors.At(guest.Node.Position.Y);
        if (People.Lists.NearShelf(guest.Node.Position, floor) is { } unit)
        {
            yield return guest.WalkTo(guest.FreeSpot(new(unit.CenterX + Dice.Free.Range(-0.3f, 0.3f), ShopFloors.Base(floor), unit.StandZ(People.Layout.CorridorZ)), Customer.TakenAside));
            if (unit.Alive) yield return guest.Face(unit.Facing);
        }
        if (Dice.Free.Value() < 0.5f) guest.Fidget();
        yield return Wait.Seconds(Dice.Free.Range(2.5f, 4.5f));
    }

    /// With the face to the player, who sees it from head to foot; `near`: there, wherever the player looks, and on that storey.
    public IEnumerator Stand(Vector3? near = null)
    {
        var (floor, next) = (People.FreeFloor, Next);
        Next = null;
        if (next is { } missed && People.Limelight.Shows(missed) && floor.Free(missed, guest))
        {
            yield return guest.Leisure.Stroll(missed);
            Settle(guest.Node.Position);
        }
        else if (near is { } there) yield return guest.Leisure.Stroll(floor.PlaceFor(guest, floor.Seen.From(there.X, ShopFloors.At(there.Y)), there) ?? guest.FreeSpot(there, Customer.TakenAside));
        else if (!(Settled && floor.Suits(guest)) && floor.PlaceFor(guest, floor.PictureAt(guest.Node.Position), guest.Node.Position) is { } place)
        {
            yield return guest.Leisure.Stroll(place);
            Settle(guest.Node.Position);
        }
        else if (floor.InTheWay(guest) && BeforeShelf() is { } aside) yield return guest.Leisure.Stroll(aside);      // all places are taken: rather there than in the doorway
        yield return guest.Face(floor.ToPlayer(guest.Node.Position));
    }

    Vector3? BeforeShelf() => ShopFloors.At(guest.Node.Position.Y) is var floor && People.Lists.NearShelf(guest.Node.Position, floor) is { } unit
        ? guest.FreeSpot(new(unit.CenterX, ShopFloors.Base(floor), unit.StandZ(People.Layout.CorridorZ)), Customer.TakenAside) : null;

    /// This place was chosen with care.
    public void Settle(Vector3 place) => chosen = place;

    bool Settled => Crowd.Flat(chosen - guest.Node.Position).Length() < Step;

    /// In each frame of a wait.
    public void PassTheTime()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + Dice.Free.Range(2f, 4.5f);
        if (Dice.Free.Value() < 0.4f) guest.Fidget();
        else LookUp();
    }

    /// Whoever is called away meanwhile goes on elsewhere.
    public IEnumerator Stop(bool greets, Vector3? there = null)
    {
        if (there is { } place)
        {
            yield return guest.Leisure.Stroll(place);
            Settle(place);
        }
        goesOn = Time.Now + LongestStop;
        do
        {
            (Lingers, called) = (false, false);
            if (People.Meetings.Of(guest) != null) yield return guest.Chat.WithNeighbour(begins: true);
            yield return Stand();
            Lingers = true;
            yield return Look(greets);
        }
        while (called);
        Lingers = false;
    }

    /// Somewhere else, to stand there or to meet somebody.
    public void Called() => called = true;

    IEnumerator Look(bool greets)
    {
        if (People.FreeFloor.InTheWay(guest))                             // all places are taken
        {
            yield return Wait.Seconds(Pause);
            yield break;
        }
        if (greets)
        {
            yield return Wait.Seconds(Dice.Free.Range(0, 0.5f));          // two who come at the same time don't wave as one
            guest.Bearing.LookTo(null, 2);
            guest.Head.Smile(1.8f);
            guest.Play(Walker.WaveState);
            if (!greeted && guest.Regular is { } regular) greeted = People.Say(guest, Tr.Get(regular.HelloKey), 2.1f);
            yield return Wait.Seconds(Dice.Free.Range(1.5f, 2));
            yield break;
        }
        if (Dice.Free.Value() < ReadsChance && !guest.Leisure.Hurries) yield return guest.Admired.LookAgain();
        for (var looks = Dice.Free.Range(1, guest.BasketCount > 0 ? 2 : 3); looks > 0 && !called && !guest.Leisure.Hurries && !guest.Leisure.Awaited; looks--)
        {
            if (!People.FreeFloor.Suits(guest))                             // the player has looked elsewhere meanwhile, or somebody stands too near
            {
                yield return Stand();
                if (!People.FreeFloor.Suits(guest)) yield break;            // all places are taken
            }
            LookUp();
            if (Dice.Free.Value() < 0.5f) guest.Fidget();
            else guest.Hands.Fold();
            for (var until = Time.Now + Dice.Free.Range(1.7f, 2.6f); Time.Now < until && !called;) yield return null;
        }
        if (!putsOff) yield break;
        for (var until = Time.Now + Dice.Free.Range(ShortWait, LongWait); Time.Now < until && !called && InTime && guest.Leisure.Hurries;) yield return null;
    }

    /// To somebody near, or with a smile to the player.
    void LookUp()
    {
        var seconds = Dice.Free.Range(1.4f, 2);
        if (Dice.Free.Value() < CompanyChance && Onlooker.Sight(guest) is { } sight)
        {
            guest.Bearing.Watch(sight, seconds);
            return;
        }
        var at = Offer();
        guest.Bearing.LookTo(at, seconds);
        if (at != null || !People.Limelight.Seen(guest)) return;
        if (Dice.Free.Value() < BeamChance) guest.Head.Beam(seconds);
        else guest.Head.Smile(seconds);
    }

    /// What stands on a shelf near by, now and then.
    Vector3? Offer() =>
        Dice.Free.Value() < OfferChance && People.Lists.NearShelf(guest.Node.Position, ShopFloors.At(guest.Node.Position.Y)) is { } unit
            ? new(unit.CenterX, unit.Node.Position.Y, unit.Node.Position.Z)
            : null;
}
