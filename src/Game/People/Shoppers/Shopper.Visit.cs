/*
 * Takes a shopper through a whole visit: Life brings it in by lift, side entrance or main door,
 * lets it shop, pay and say goodbye, and leads it out. The steps are nested coroutines, each
 * finished before the next begins. The shop can close during any walk or wait, so the ways in by a
 * door ask again before setting LetIn; TurnAway sets turnedAway, which makes Life stop. WatchExit
 * works beside this sequence: it goes by position alone and reports the departure once goesHome or
 * a rescue allows it.
 */
namespace Pennyway;

// The visit, from the street to the street.
partial class Shopper
{
    const float BeforeDoor = 0.7f;                                        // metres in front of the door

    /// <summary>
    /// Index of the place held before the door, -1 for none. FreeWaitSpot gives it back.
    /// </summary>
    int waitSpot = -1;
    bool goesHome;

    public bool BeenInside { get; private set; }

    /// <summary>Whether the shopper was let in: then the shop may close meanwhile, and nobody turns away any more.</summary>
    public bool LetIn { get; private set; }

    /// <summary>Whether the shopper's departure has been told.</summary>
    public bool ExitedShop { get; private set; }

    IEnumerator Life()
    {
        var front = People.Layout;
        Node.Position = front.Outside;
        yield return People.Closed ? TurnAway(front) : Arrive(front);
        // TurnAway has already released the body, so Life must not steer it any further.
        if (turnedAway) yield break;
        Lent.GiveInside();
        // Whoever comes just for a machine or to look round skips shopping, till and goodbye.
        if (AtMachine.Trip is { } only) yield return AtMachine.OnlyToMachine(only);
        else if (OnlyLooks) yield return Around.SeeTheShop();
        else
        {
            yield return GoShopping();
            yield return Pay(front);
            yield return Part(front);
        }
        // Must come before GoOut: until it is set, WatchExit takes a step over the doorstep for a
        // detour and reports no exit.
        goesHome = true;
        yield return GoOut(front);
        if (AtMachine.Trip is { } trip) People.Machines!.EndTrip(trip);   // until now it took no shopper's place
        // Comes last, since the shopper is handed over to be dismissed here.
        Rescue.GoneOnce();
    }

    // All that is on the list, then something to drink, and whatever else the shop has to offer.
    IEnumerator GoShopping()
    {
        // The lamps come first; decorating gets a word only when they give no remark.
        var remark = People.Shop?.Lamps.Remark() ?? People.Shop?.Decorating.Compliment();
        if (Opinion.EnteredShop(remark) is { } words) People.Say(this, words, 2.4f);
        yield return Around.ComeIn();
        yield return WalkTheList();
        yield return Order.Have();
        if (!Trolley.HasTrolley && !People.Closed && People.Tables?.PlaceFor(this) is { } place) yield return Meal.Eat(place);
        var errand = Leisure.Awaited || People.Closed ? null : People.Machines?.ErrandOf(this);
        if (errand != null) yield return AtMachine.StopAtMachine(errand);
    }

    IEnumerator WalkTheList()
    {
        // One cat for each walk through the list, but the chance is drawn anew before every item:
        // with the cat in reach at three items, about 73% stop for it (1 - 0.65³).
        var petted = false;
        for (var i = 0; i < wants.Count; i++)
        {
            if (!petted && !People.Closed && CatNear(4, 0.35f) is { } cat)
            {
                petted = true;
                Opinion.NoteCat();
                yield return PetCat(cat, talks: true);
            }
            if (Trolley.HasTrolley) yield return Trolley.BringTo(wants[i]);
            else
            {
                if (i > 0) yield return Chat.WithNeighbour(begins: People.Calm);
                // Done before wants[i] is read below, so the shopper fetches whatever the sorting
                // puts at i. With a trolley the list isn't sorted here.
                People.Limelight.Sort(wants, i, Found, Node.Position);
            }
            yield return Picking.Fetch(wants[i]);
        }
    }

    IEnumerator Pay(ShopFront front)
    {
        // An empty basket needs no till.
        if (Carried.Count > 0 && !Paid)
        {
            if (!Trolley.HasTrolley) yield return Around.BeforePaying();
            yield return Queue.QueueAndPay(front);
        }
        // QueueAndPay judges the visit itself; this catches those who never got to a till,
        // provided they wanted or ordered something.
        if (!Opinion.Judged && (wants.Count > 0 || Order.Ordered)) Opinion.JudgeVisit();
    }

    // A word with a neighbour and a wave at closing time; an empty basket goes back.
    IEnumerator Part(ShopFront front)
    {
        Lent.BringBack();
        // GoOut sees to the trolley, by Trolley.Return.
        if (Trolley.HasTrolley) yield break;
        if (Paid) yield return Chat.WithNeighbour(begins: true);
        yield return Goodbye.Say(front);
    }

    /// <summary>Leads out of the shop. Trolleys and the shop's baskets go back by the main door.</summary>
    internal IEnumerator GoOut(ShopFront front) =>
        Trolley.HasTrolley ? Trolley.Return(front) : Doors.LeaveShop(front, byMainDoor: Lent.GoesBack);

    // Coming in --------------------------------------------------------------------------------------------------

    // Out of a lift for whoever shops only upstairs, by a side entrance near the goods, or through the door.
    IEnumerator Arrive(ShopFront front)
    {
        // Above 0 only if the whole list lies upstairs. If none of it is in stock on that floor,
        // the lift is looked for from X 0.45.
        var floor = UpstairsOnly();
        var lift = floor > 0 && People.DoorsOpen ? ShopLift.Nearest(floor, FirstShelfX(floor) ?? 0.45f) : null;
        if (lift.Alive) yield return Doors.StepOut(lift, floor);
        else yield return DoorAlong(front) is { } aside ? ComeAlong(front, aside) : ComeIn(front);
    }

    IEnumerator ComeIn(ShopFront front)
    {
        if (!People.DoorsOpen) yield return AwaitOpening(front);
        yield return Trolley.Fetch();
        if (Trolley.HasTrolley)
        {
            // Closed while the trolley was being fetched: it goes back before the shopper turns
            // away.
            if (!People.Closed) yield break;
            yield return Trolley.PutBack();
            yield return TurnAway(front);
            yield break;
        }
        yield return WalkTo(front.Door + new Vector3(0, 0, BeforeDoor));
        // The last look before LetIn, as the shop may have closed during the wait or the walk.
        if (People.Closed)
        {
            yield return TurnAway(front);
            yield break;
        }
        LetIn = true;
        yield return WalkTo(front.Door);
        yield return Lent.TakeFromRack();
        yield return WalkTo(front.Inside, through: true);
    }

    // Early birds stand about before the door.
    IEnumerator AwaitOpening(ShopFront front)
    {
        waitSpot = People.TakeWaitSpot(out var place);
        yield return WalkTo(place);
        // Aims a metre behind the door, so the direction still points into the shop from a place
        // close to it.
        var toDoor = front.Door + new Vector3(0, 0, -1) - place;
        yield return Face(toDoor);
        var nextGesture = Time.Now + Dice.Free.Range(4f, 9f);
        while (!People.DoorsOpen)
        {
            if (Time.Now >= nextGesture)
            {
                nextGesture = Time.Now + Dice.Free.Range(5f, 10f);
                // One draw shared out by the order of the tests: 25% wave, 30% fidget, 15% putter,
                // 30% glance. A draw of 0.6 gives PutterState.
                var draw = Dice.Free.Value();
                if (draw < 0.25f) Play(WaveState);
                else if (draw < 0.55f) Fidget();
                else if (draw < 0.7f) Play(PutterState);
                else yield return Glance(toDoor);
            }
            yield return null;
        }
        // Of random length, so that those waiting don't all cheer at the same moment.
        yield return Wait.Seconds(Dice.Free.Range(0.1f, 0.4f));
        Play(CheerState);                                                 // at last
        Hearts(1, 0.09f);
        yield return Wait.Seconds(Dice.Free.Range(0.8f, 1.1f));
        while (!People.MayGoIn(waitSpot)) yield return null;
        yield return WalkTo(front.Door + new Vector3(0, 0, BeforeDoor));
        // Kept until the shopper stands at the door, as MayGoIn goes by this index and freeing it
        // sets -1.
        FreeWaitSpot();
    }

    public void FreeWaitSpot()
    {
        // The rescue calls this too, whether or not a place is held; a second call finds -1 and
        // does nothing.
        if (waitSpot < 0 || People is null) return;
        People.LeaveWaitSpot(waitSpot);
        waitSpot = -1;
    }

    // By a side entrance near the goods.
    IEnumerator ComeAlong(ShopFront front, ShopEntrance aside)
    {
        // Starts up to 5 m to either side of the entrance instead of at front.Outside, where Life
        // had put the shopper.
        Node.Position = FreeSpot(new(aside.X + Dice.Free.Range(-5f, 5f), 0, 1.15f), SecondRow);
        yield return Doors.ComeTo(aside, inwards: true);
        if (!People.Closed)
        {
            LetIn = true;
            yield return Doors.EnterBy(aside);
            yield break;
        }
        ShopEntrance.EndTurns(Node);
        yield return TurnAway(front);
    }

    /// <summary>A side entrance much nearer to the first shelf than the main door.</summary>
    public ShopEntrance? DoorAlong(ShopFront front)
    {
        if (!People.DoorsOpen || People.Closed || FirstShelfX(0) is not { } x) return null;
        var aside = ShopEntrance.Nearest(x);
        // The side entrance must save more than 4 m along X. With the shelf at 10 and the entrance
        // at 8, a main door at 3 loses (2 + 4 < 7), one at 5 is kept (6 is not below 5).
        return aside.Alive && MathF.Abs(aside.X - x) + 4 < MathF.Abs(front.Door.X - x) ? aside : null;
    }

    /// <summary>The lowest storey of a list that lives upstairs; 0 for any other.</summary>
    public int UpstairsOnly()
    {
        // int.MaxValue gives way to the first product. Storeys 1 and 2 give 1; a single product on
        // the ground floor makes it 0.
        var lowest = wants.Count == 0 ? 0 : int.MaxValue;
        foreach (var product in wants) lowest = Math.Min(lowest, ShopFloors.Of(product));
        return lowest;
    }

    float? FirstShelfX(int floor)
    {
        // On a trip to a machine neither list nor floor matters.
        if (AtMachine.Trip != null) return AtMachine.Trip.Machine.CenterX;
        foreach (var product in wants)
        {
            if (ShopFloors.Of(product) != floor) continue;
            // Products without a stocked shelf are passed over, so the first one in list order
            // that can be had decides.
            People.Grid.GatherStocked(product, Found);
            if (Found.Count > 0) return Found[0].Node.Position.X;
        }
        return null;
    }

    bool turnedAway;

    IEnumerator TurnAway(ShopFront front)
    {
        turnedAway = true;
        People.RemoveTurnedAway(this);
        yield return Face(front.Door + new Vector3(0, 0, -1) - Node.Position);
        yield return ShakeHead();
        if (Dice.Free.Value() < 0.6f)
        {
            People.Say(this, Tr.Get(Dice.Free.Value() < 0.5f ? "Kapanmış, yarın gelirim." : "Eyvah, kapalı!"), 1.8f);
            yield return Wait.Seconds(0.5f);
        }
        yield return WalkTo(Dice.Free.Value() < 0.5f ? front.OutsideRight + new Vector3(2, 0, 0) : front.Outside - new Vector3(2, 0, 0));
        // Released without GoneOnce, as no visit took place.
        People.Release(this);
    }

    // Moods ------------------------------------------------------------------------------------------------------

    public IEnumerator Disappointed()
    {
        if (Dice.Free.Value() >= 0.5f)
        {
            yield return ShakeHead();
            yield break;
        }
        Play(SighState);
        yield return Wait.Seconds(1.3f);
        Play(IdleState);
    }

    IEnumerator ShakeHead()
    {
        Head.SayNo();
        yield return Wait.Seconds(0.8f);
    }

    /// <summary>Where the shop's cat rests, if the shopper feels like going there.</summary>
    public Vector3? CatNear(float reach, float chance)
    {
        // No chance is drawn without a cat. Shoppers a metre or more above the ground floor don't
        // go.
        if (People.CatSpot is not { } cat || Dice.Free.Value() >= chance || Node.Position.Y >= 1) return null;
        return Crowd.Flat(cat - Node.Position).Length() < reach ? cat : null;
    }

    public IEnumerator PetCat(Vector3 cat, bool talks)
    {
        var toMe = Crowd.Flat(Node.Position - cat);
        // Standing right on the cat leaves no direction to normalise, so a fixed one is used.
        toMe = toMe.LengthSquared() < 1e-4f ? -Vector3.UnitZ : Vector3.Normalize(toMe);
        // Half a metre from the cat on the shopper's own side, and on the floor even if the cat
        // lies higher: cat at (2, 0.8, 5), shopper at (2, 0, 9) gives (2, 0, 5.5).
        yield return WalkTo(FreeSpot((cat + toMe * 0.5f) with { Y = 0 }, TakenAside));
        yield return Face(cat - Node.Position);
        Play(WaveState);
        yield return Wait.Seconds(0.4f);
        People.Shop?.Cat?.OnPetted(2);
        if (talks && Dice.Free.Value() < 0.5f)
        {
            var says = Dice.Free.Value() < 0.5f ? "Pisi pisi!" : "Şu bıyıklara bak!";
            People.Say(this, Tr.Get(says), 1.6f);
        }
        yield return Wait.Seconds(1.6f);
    }

    // The door ---------------------------------------------------------------------------------------------------

    /// <summary>Whether a target is walked through: nobody stops on the doorstep of an open shop.</summary>
    protected override bool PassesThrough(Vector3 target)
    {
        if (People is null || People.Closed || Rescue.Recovering) return false;
        var door = People.Layout.Door;
        // Only on the way in; from inside, the door is a target like any other.
        if (Node.Position.Z <= door.Z + 0.05f) return false;
        // The two targets ComeIn walks to, door and the point before it; the centimetre allows for
        // rounding.
        return Crowd.Flat(target - door).Length() < 0.01f || Crowd.Flat(target - door - new Vector3(0, 0, BeforeDoor)).Length() < 0.01f;
    }

    // Whoever only goes round a crowd over a doorstep is still shopping.
    void WatchExit()
    {
        if (ExitedShop || People is null) return;
        var at = Node.Position;
        // Between Z -0.2 and 0.3 nothing changes, so shuffling on the doorstep doesn't count.
        // BeenInside keeps newcomers, who start on the street, from being reported as leaving.
        if (at.Y > 0.5f || at.Z < -0.2f) BeenInside = true;
        else if (BeenInside && at.Z > 0.3f && (goesHome || Rescue.Recovering)) ExitNow();
    }

    internal void ExitNow()
    {
        if (ExitedShop) return;
        // Set before the call, so that coming back here from within it does nothing.
        ExitedShop = true;
        People.OnShopperExited(this);
    }
}
