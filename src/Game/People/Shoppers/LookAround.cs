namespace Pennyway;

/// Nobody hurries through the shop: a shopper stops on the free floor, looks round and greets,
/// and stays among the shelves while the line is long.
public sealed class LookAround(Customer guest)
{
    const int LongLine = 4;                                               // people at the till
    const int Guided = 2;                                                 // people that a shop takes which is still being explained

    // Stops before paying
    const int LonelyStops = 4;                                            // with nobody else in the shop
    const int QuietStops = 2;                                             // while others could come in
    const int BusyStops = 1;                                              // while it is full
    const int UpstairsStops = 5;                                          // before the lift

    // Chances
    const float GreetsChance = 0.35f;                                     // of others than regulars
    const float ComesChance = 0.75f;                                      // that somebody who came in looks round first
    const float ReadsChance = 0.75f;                                      // looks at a good again
    const float BeamChance = 0.3f;                                        // and laughs at the player
    const float CornerChance = 0.7f;                                      // that somebody likes to stay at the flowers or the samovar
    const float OfferChance = 0.3f;
    const float CompanyChance = 0.6f;                                     // that one watches what happens near by

    // Seconds
    const float LongestStroll = 100;                                      // that a long line is put off
    const float ShortLook = 30;                                           // that a look at a new shop takes…
    const float LongLook = 110;                                           // … at most
    const float LongestStop = 20;                                         // from which on one is called nowhere else
    const float Pause = 1;                                                // where nobody looks
    const float ShortWait = 2;                                            // in a long line, from one place to the next, unseen…
    const float LongWait = 5;                                             // … at most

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
        if (!InTime || guest.Leisure.Awaited || guest.Vip || guest.Trolley.CartUser) yield break;
        if (guest.Regular == null && !People.Calm && Dice.Free.Value() >= ComesChance) yield break;
        yield return Word.Have();
        if (Word.Had) yield break;
        yield return Stop(greets: guest.Regular != null || Dice.Free.Value() < GreetsChance);
    }

    /// From place to place, with a word for whoever has time.
    public IEnumerator SeeTheShop()
    {
        for (var until = Time.Now + Dice.Free.Range(ShortLook, LongLook); InTime && Time.Now < until;)
        {
            var likesCorner = !guest.Companion.Alive && (!People.Curious.ComeToSee || Dice.Free.Value() < CornerChance);
            if (likesCorner && People.Curious.Corners?.PlaceFor(guest) is var (place, sits))
            {
                People.Limelight.Lead(guest, place);
                yield return guest.Corner.At(place, sits);
            }
            yield return InTime && People.Limelight.Seen(guest) ? Stop(greets: Dice.Free.Value() < GreetsChance) : Wait.Seconds(Pause);
            if (InTime) yield return guest.Chat.WithNeighbour(begins: true);
        }
    }

    /// A last look round, more of them while the shop is quiet, and for who would be the fifth in line.
    public IEnumerator BeforePaying()
    {
        var until = Time.Now + LongestStroll;
        Done = true;
        for (var stops = guest.Leisure.SkipsLook() ? 1 : 0; Time.Now < until && MayStroll; stops++)
        {
            var (till, upstairs) = (People.Tills.Pick(guest), guest.Node.Position.Y > 1);
            var longLine = till is not { Line.Count: < LongLine };
            (Strolls, putsOff) = (upstairs || longLine, longLine);
            if (!longLine && (Awaits(till!) || stops >= StopsBeforePaying(upstairs) || People.MaxCustomers <= Guided)) break;
            yield return guest.Chat.WithNeighbour(begins: true);
            var movesOn = stops % 3 == 2 && (longLine || People.Limelight.Seen(guest));
            yield return Stop(greets: false, there: movesOn ? Elsewhere() ?? BeforeShelf() : null);
        }
        Strolls = Done = putsOff = false;
    }

    bool MayStroll => InTime && !guest.Vip && !guest.Trolley.CartUser && !guest.Rescue.InAnyLine();

    /// A player who stands at the till, or who has nobody to serve, isn't kept waiting.
    static bool Awaits(Checkout till) => till.Active || till is { AutoServe: false, Line.Count: 0 };

    int StopsBeforePaying(bool upstairs)
    {
        if (upstairs) return UpstairsStops;
        if (People.Crowd >= People.MaxCustomers) return BusyStops;
        return Alone ? LonelyStops : QuietStops;
    }

    /// On the free floor over against one of the shelves near by; `seen`: but not out of the picture.
    public Vector3? Elsewhere(bool seen = false)
    {
        if (NearShelf() is not { } unit) return null;
        var place = guest.Node.Position with { X = unit.CenterX };
        return seen && !People.Limelight.Shows(place) ? null : People.FreeFloor.PlaceFor(guest, People.FreeFloor.PictureAt(place), place);
    }

    /// No other customer would be left to look at.
    bool Alone
    {
        get
        {
            foreach (var other in People.Shoppers)
                if (other != guest && other is { Alive: true, Paid: false, OnlyLooks: false, Node.Position.Z: < 0 }) return false;
            return true;
        }
    }

    /// No till is open: back to the shelves for a moment.
    public IEnumerator AtShelves()
    {
        if (NearShelf() is { } unit)
        {
            yield return guest.WalkTo(Before(unit, Dice.Free.Range(-0.3f, 0.3f)));
            if (unit.Alive) yield return guest.Face(unit.Facing);
        }
        if (Dice.Free.Value() < 0.5f) guest.Fidget();
        yield return Wait.Seconds(Dice.Free.Range(2.5f, 4.5f));
    }

    Fixture? NearShelf() => People.Lists.NearShelf(guest.Node.Position, ShopFloors.At(guest.Node.Position.Y));

    Vector3? BeforeShelf() => NearShelf() is { } unit ? Before(unit) : null;

    Vector3 Before(Fixture unit, float aside = 0)
    {
        var place = new Vector3(unit.CenterX + aside, ShopFloors.Base(unit.Floor), unit.StandZ(People.Layout.CorridorZ));
        return guest.FreeSpot(place, Customer.TakenAside);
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
        else if (near is { } there) yield return guest.Leisure.Stroll(FreePlaceAt(there));
        else if (!StandsWell && floor.PlaceFor(guest, floor.PictureAt(guest.Node.Position), guest.Node.Position) is { } place)
        {
            yield return guest.Leisure.Stroll(place);
            Settle(guest.Node.Position);
        }
        else if (floor.InTheWay(guest) && BeforeShelf() is { } aside)
            yield return guest.Leisure.Stroll(aside);                     // all places are taken: rather there than in the doorway
        yield return guest.Face(floor.ToPlayer(guest.Node.Position));
    }

    Vector3 FreePlaceAt(Vector3 there)
    {
        var floor = People.FreeFloor;
        return floor.PlaceFor(guest, floor.Seen.From(there.X, ShopFloors.At(there.Y)), there) ?? guest.FreeSpot(there, Customer.TakenAside);
    }

    /// This place was chosen with care.
    public void Settle(Vector3 place) => chosen = place;

    bool StandsWell => Crowd.Apart(chosen, guest.Node.Position) < Step && People.FreeFloor.Suits(guest);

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
        for (var looks = Dice.Free.Range(1, guest.BasketCount > 0 ? 2 : 3); looks > 0 && HasTimeToLook; looks--)
        {
            if (!People.FreeFloor.Suits(guest))                           // the player looks elsewhere now, or somebody stands too near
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
        var goes = Time.Now + Dice.Free.Range(ShortWait, LongWait);
        while (Time.Now < goes && !called && InTime && guest.Leisure.Hurries) yield return null;
    }

    bool HasTimeToLook => !called && !guest.Leisure.Hurries && !guest.Leisure.Awaited;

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
    Vector3? Offer()
    {
        if (Dice.Free.Value() >= OfferChance || NearShelf() is not { } unit) return null;
        return new(unit.CenterX, unit.Node.Position.Y, unit.Node.Position.Z);
    }
}
