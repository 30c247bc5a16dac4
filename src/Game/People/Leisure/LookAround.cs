namespace Pennyway;

/// <summary>Lets a shopper take its time: it stops on the free floor,
/// looks round and greets, and stays among the shelves while the line is long.</summary>
public sealed class LookAround(Shopper shopper)
{
    const int LongLine = 4;                                               // people at the till

    // Stops before paying
    const int LonelyStops = 4;                                            // with nobody else in the shop
    const int QuietStops = 2;                                             // while others could come in
    const int BusyStops = 1;                                              // while it is full
    const int UpstairsStops = 5;                                          // before the lift

    const int MovesOnEvery = 2;                                           // every other stop is made somewhere else: nobody is furniture

    // Chances
    const float GreetsChance = 0.35f;                                     // of others than regulars
    const float ComesChance = 0.75f;                                      // that somebody who came in looks round first
    const float ReadsChance = 0.75f;                                      // looks at an item again
    const float BeamChance = 0.3f;                                        // and laughs at the player
    const float CornerChance = 0.7f;                                      // that somebody likes to stay at the flowers or the samovar
    const float OfferChance = 0.3f;
    const float CompanyChance = 0.6f;                                     // that one watches what happens near by

    // Seconds
    const float LongestStroll = 100;                                      // that a long line is put off
    const float ShortLook = 30;                                           // that a look at a new shop takes
    const float LongLook = 110;                                           // that a look at a new shop takes at most
    const float LongestStop = 20;                                         // from which on one is called nowhere else
    const float PauseSeconds = 1;                                         // where nobody looks
    const float ShortWait = 2;                                            // in a long line, from one place to the next, unseen
    const float LongWait = 5;                                             // in a long line, from one place to the next, unseen, at most

    const float LongEnough = 10;                                          // seconds that somebody stays in one place where the player looks

    const float OnPlaceWithin = 0.3f;                                     // metres: on the same place
    const float NearbyWithin = 2.5f;                                      // metres: still about it

    public StaffWord Word { get; } = new(shopper);

    People People => shopper.People;
    bool InTime => People is { Open: true, Closed: false, DayFraction: < People.LastCall };

    /// <summary>Whether the shopper has all they want, and looks round upstairs or lets a long line grow shorter.</summary>
    public bool Strolls { get; private set; }

    /// <summary>Whether the shopper has all they want, and takes a last look round.</summary>
    public bool HasAll { get; private set; }

    /// <summary>Whether the shopper stands and looks round.</summary>
    public bool Lingers { get; private set; }

    /// <summary>Whether the shopper stands and looks round, and would still go to stand or to talk somewhere else first.</summary>
    public bool HasTime => Lingers && Time.Now < goesOn && !shopper.Rescue.InAnyLine();

    /// <summary>A place in the picture where somebody is missed, to go to next.</summary>
    public Vector3? NextPlace { get; set; }

    /// <summary>Whether the shopper has been in one place for so long that the player would wonder:
    /// it is time to go on, or to stand somewhere else.</summary>
    public bool Outstays => Time.Now - cameAt > LongEnough && People.Limelight.Seen(shopper);

    bool putsOffLine;                                                     // the line is long
    float nextLook, goesOn;
    Vector3 chosen, spot;
    float cameAt;                                                         // to that spot
    bool greeted;                                                         // aloud
    bool called;

    /// <summary>Stops just inside, before the first shelf.</summary>
    public IEnumerator ComeIn()
    {
        if (!InTime || shopper.Leisure.Awaited || shopper.Vip || shopper.Trolley.HasTrolley) yield break;
        if (shopper.Regular == null && (KnowsTheWay || People.Limelight.Full || !People.Calm && Dice.Free.Value() >= ComesChance))
            yield break;
        yield return Word.Have();
        if (Word.Had) yield break;
        yield return Stop(greets: shopper.Regular != null || Dice.Free.Value() < GreetsChance);
    }

    /// <summary>Goes from place to place, with a word for whoever has time.</summary>
    public IEnumerator SeeTheShop()
    {
        var stops = 0;
        for (var until = Time.Now + Dice.Free.Range(ShortLook, LongLook); InTime && Time.Now < until;)
        {
            var likesCorner = !shopper.Companion.Alive && (!People.Curious.ComeToSee || Dice.Free.Value() < CornerChance);
            if (likesCorner && People.Curious.Corners?.PlaceFor(shopper) is var (place, sits))
            {
                People.Limelight.Lead(shopper, place);
                yield return shopper.Corner.At(place, sits);
            }
            var greets = Dice.Free.Value() < GreetsChance;
            var there = InTime && People.Limelight.Seen(shopper) ? PlaceFor(stops++) : null;
            if (Outstays && People.Meetings.Of(shopper) == null && (there == null || Vector3.Distance(there.Value, spot) < NearbyWithin))
                yield break;                                              // has seen all there is
            yield return InTime && People.Limelight.Seen(shopper) ? Stop(greets, there) : Unseen();
            if (InTime) yield return shopper.Chat.WithNeighbour(begins: true);
        }
    }

    // Nobody looks: it only keeps out of everybody's way.
    IEnumerator Unseen()
    {
        if (InTime && People.FreeFloor.InTheWay(shopper)) yield return StandInSight();
        yield return Wait.Seconds(PauseSeconds);
    }

    /// <summary>Takes a last look round, more of them while the shop is quiet, and for whoever would be the fifth in line.</summary>
    public IEnumerator BeforePaying()
    {
        var until = Time.Now + LongestStroll;
        HasAll = true;
        for (var stops = shopper.Leisure.SkipsLook() ? 1 : 0; Time.Now < until && MayStroll; stops++)
        {
            var (till, upstairs) = (People.Tills.Pick(shopper), shopper.Node.Position.Y > 1);
            var longLine = till is not { Line.Count: < LongLine };
            var firstDay = People.MostShoppers <= ShopDemand.FirstDayCrowd;
            (Strolls, putsOffLine) = (upstairs || longLine, longLine);
            if (!longLine && (Awaits(till!) || stops >= StopsBeforePaying(upstairs) || firstDay)) break;
            yield return shopper.Chat.WithNeighbour(begins: true);
            var movesOn = Outstays || stops % MovesOnEvery == 1 && (longLine || People.Limelight.Seen(shopper));
            yield return Stop(greets: false, there: movesOn ? Elsewhere() ?? BeforeShelf() : null);
        }
        Strolls = HasAll = putsOffLine = false;
    }

    bool MayStroll => InTime && !shopper.Vip && !shopper.Trolley.HasTrolley && !shopper.Rescue.InAnyLine();

    // A player who stands at the till, or who has nobody to serve, isn't kept waiting.
    static bool Awaits(Checkout till) => till.Active || till is { AutoServe: false, Line.Count: 0 };

    // Whoever came for one thing alone.
    bool KnowsTheWay => shopper.Wants.Count == 1;

    int StopsBeforePaying(bool upstairs)
    {
        if (KnowsTheWay) return 0;
        if (upstairs) return UpstairsStops;
        if (People.Crowd >= People.MostShoppers) return BusyStops;
        return Alone ? LonelyStops : QuietStops;
    }

    /// <summary>Where the shopper stands for a stop of the stroll; null: where they are.</summary>
    public Vector3? PlaceFor(int stop) => Outstays || stop % MovesOnEvery == 1 ? Elsewhere(seen: true) : null;

    // On the free floor over against one of the shelves near by; `seen`: but not out of the picture.
    Vector3? Elsewhere(bool seen = false)
    {
        if (NearShelf() is not { } unit) return null;
        var place = shopper.Node.Position with { X = unit.CenterX };
        return seen && !People.Limelight.Shows(place) ? null : People.FreeFloor.PlaceFor(shopper, People.FreeFloor.PictureAt(place), place);
    }

    // No other shopper would be left to look at.
    bool Alone
    {
        get
        {
            foreach (var other in People.Shoppers)
                if (other != shopper && other is { Alive: true, Paid: false, OnlyLooks: false, Node.Position.Z: < 0 }) return false;
            return true;
        }
    }

    /// <summary>Goes back to the shelves for a moment, because no till is open.</summary>
    public IEnumerator AtShelves()
    {
        if (NearShelf() is { } unit)
        {
            yield return shopper.WalkTo(PlaceBefore(unit, Dice.Free.Range(-0.3f, 0.3f)));
            if (unit.Alive) yield return shopper.Face(unit.Facing);
        }
        if (Dice.Free.Value() < 0.5f) shopper.Fidget();
        yield return Wait.Seconds(Dice.Free.Range(2.5f, 4.5f));
    }

    Unit? NearShelf() => People.Lists.NearShelf(shopper.Node.Position, ShopFloors.At(shopper.Node.Position.Y));

    Vector3? BeforeShelf() => NearShelf() is { } unit ? PlaceBefore(unit) : null;

    Vector3 PlaceBefore(Unit unit, float aside = 0)
    {
        var place = new Vector3(unit.CenterX + aside, ShopFloors.Base(unit.Floor), unit.StandZ(People.Layout.CorridorZ));
        return shopper.FreeSpot(place, Shopper.TakenAside);
    }

    /// <summary>Stands with the face to the player, who sees it from head to foot;
    /// `near`: there, wherever the player looks, and on that storey.</summary>
    public IEnumerator StandInSight(Vector3? near = null)
    {
        var (floor, next) = (People.FreeFloor, NextPlace);
        NextPlace = null;
        if (next is { } missed && People.Limelight.Shows(missed) && floor.Free(missed, shopper))
        {
            yield return shopper.Leisure.Stroll(missed);
            KeepPlace(shopper.Node.Position);
        }
        else if (near is { } there) yield return shopper.Leisure.Stroll(FreePlaceAt(there));
        else if (!StandsWell && floor.PlaceFor(shopper, floor.PictureAt(shopper.Node.Position), shopper.Node.Position) is { } place)
        {
            yield return shopper.Leisure.Stroll(place);
            KeepPlace(shopper.Node.Position);
        }
        else if (floor.InTheWay(shopper) && BeforeShelf() is { } aside)
            yield return shopper.Leisure.Stroll(aside);                   // all places are taken: rather there than in the doorway
        yield return shopper.Face(floor.ToPlayer(shopper.Node.Position));
    }

    Vector3 FreePlaceAt(Vector3 there)
    {
        var floor = People.FreeFloor;
        var seen = floor.Seen.From(there.X, ShopFloors.At(there.Y));
        return floor.PlaceFor(shopper, seen, there) ?? shopper.FreeSpot(there, Shopper.TakenAside);
    }

    /// <summary>Takes a place that was chosen with care, and keeps to it.</summary>
    public void KeepPlace(Vector3 place) => chosen = place;

    bool StandsWell => Crowd.Apart(chosen, shopper.Node.Position) < OnPlaceWithin && People.FreeFloor.Suits(shopper);

    /// <summary>Notes in each frame of the visit whether the shopper is still in the same place.</summary>
    public void Mind()
    {
        if (Vector3.Distance(spot, shopper.Node.Position) > NearbyWithin) (spot, cameAt) = (shopper.Node.Position, Time.Now);
    }

    /// <summary>Looks about, in each frame of a wait.</summary>
    public void PassTheTime()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + Dice.Free.Range(2f, 4.5f);
        if (Dice.Free.Value() < 0.4f) shopper.Fidget();
        else LookUp();
    }

    /// <summary>Stops and looks round; whoever is called away meanwhile goes on elsewhere.</summary>
    public IEnumerator Stop(bool greets, Vector3? there = null)
    {
        if (there is { } place)
        {
            yield return shopper.Leisure.Stroll(place);
            KeepPlace(place);
        }
        goesOn = Time.Now + LongestStop;
        do
        {
            (Lingers, called) = (false, false);
            if (People.Meetings.Of(shopper) != null) yield return shopper.Chat.WithNeighbour(begins: true);
            yield return StandInSight();
            Lingers = true;
            yield return Look(greets);
        }
        while (called && !shopper.Rescue.InAnyLine());
        Lingers = false;
    }

    /// <summary>Calls the shopper somewhere else, to stand there or to meet somebody.</summary>
    public void CallAway() => called = true;

    IEnumerator Look(bool greets)
    {
        if (Outstays || People.FreeFloor.InTheWay(shopper))               // it was long enough, or all places are taken
        {
            yield return Wait.Seconds(PauseSeconds);
            yield break;
        }
        if (greets)
        {
            yield return Wait.Seconds(Dice.Free.Range(0, 0.5f));          // two who come at the same time don't wave as one
            shopper.Bearing.LookTo(null, 2);
            shopper.Head.Smile(1.8f);
            shopper.Play(Walker.WaveState);
            if (!greeted && shopper.Regular is { } regular) greeted = People.Say(shopper, Tr.Get(regular.HelloKey), 2.1f);
            yield return Wait.Seconds(Dice.Free.Range(1.5f, 2));
            yield break;
        }
        if (Dice.Free.Value() < ReadsChance && !shopper.Leisure.Hurries) yield return shopper.Admired.LookAgain();
        for (var looks = Dice.Free.Range(1, shopper.BasketCount > 0 ? 2 : 3); looks > 0 && HasTimeToLook; looks--)
        {
            if (!People.FreeFloor.Suits(shopper))                         // the player looks elsewhere now, or somebody stands too near
            {
                yield return StandInSight();
                if (!People.FreeFloor.Suits(shopper)) yield break;          // all places are taken
            }
            LookUp();
            if (Dice.Free.Value() < 0.5f) shopper.Fidget();
            else shopper.Hands.Fold();
            for (var until = Time.Now + Dice.Free.Range(1.7f, 2.6f); Time.Now < until && !called;) yield return null;
        }
        if (!putsOffLine || shopper.Rescue.InAnyLine()) yield break;
        var goes = Time.Now + Dice.Free.Range(ShortWait, LongWait);
        while (Time.Now < goes && !called && InTime && shopper.Leisure.Hurries) yield return null;
    }

    // Whoever was put into a till's line meanwhile holds up all behind them.
    bool HasTimeToLook => !called && !Outstays && !shopper.Leisure.Hurries && !shopper.Leisure.Awaited && !shopper.Rescue.InAnyLine();

    // To somebody near, or with a smile to the player.
    void LookUp()
    {
        var seconds = Dice.Free.Range(1.4f, 2);
        if (Dice.Free.Value() < CompanyChance && Onlooker.Sight(shopper) is { } sight)
        {
            shopper.Bearing.Watch(sight, seconds);
            return;
        }
        var at = Offer();
        shopper.Bearing.LookTo(at, seconds);
        if (at != null || !People.Limelight.Seen(shopper)) return;
        if (Dice.Free.Value() < BeamChance) shopper.Head.Beam(seconds);
        else shopper.Head.Smile(seconds);
    }

    // What stands on a shelf near by, now and then.
    Vector3? Offer()
    {
        if (Dice.Free.Value() >= OfferChance || NearShelf() is not { } unit) return null;
        return new(unit.CenterX, unit.Node.Position.Y, unit.Node.Position.Z);
    }
}
