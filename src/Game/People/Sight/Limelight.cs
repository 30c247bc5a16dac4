namespace Pennyway;

/// <summary>Keeps people where the player looks. Nobody sees what happens elsewhere,
/// so whoever is at leisure there comes in by the picture's edge, or is there already when the view has only now come.</summary>
public sealed class Limelight(People shop)
{
    const float ComeEvery = 0.5f;                                         // seconds from one who comes in to the next
    const float SeenShare = 0.7f;                                         // of those in the shop are in the picture
    const int LeastSeen = 5;                                              // people in the picture at least
    const int MostSeen = 6;                                               // people in the picture at most
    const int TooMany = 2;                                                // people more than that: those at leisure go on
    const int NearlyFull = 2;                                             // people missing: from there on one comes after the other
    const int Afoot = 1;                                                  // people on their feet at a time: others stop for a look
    const int EnoughInLine = 3;                                           // at a till that the player comes to
    const float LeapLength = 0.5f;                                        // metres in a frame: the view has come somewhere else
    const float FastView = 2;                                             // metres a second: the view is on its way
    const float FarToGo = 1;                                              // metres still to go: from there on the view is on its way too
    const float LeastToGo = 0.01f;                                        // metres still to go: less is a finger that moves it, or nothing
    const float OverButtonsZ = -2.1f;                                     // z: nearer to the player the buttons lie on whoever comes in
    const float BeyondEdge = 2.6f;                                        // metres beside the picture where people come in
    const float ErrandChance = 0.2f;                                      // of those who have business there go on with it at once
    const float SecondsAhead = 0.5f;                                      // seconds that a moving view is looked ahead
    const float ComeInSeconds = 3;                                        // seconds from the edge into the picture
    const float ComesAgainAfter = 3;                                      // seconds until the same one comes again
    const float OtherStoreyWait = 8;                                      // seconds that somebody on another storey waits longer
    const float SwipeSeconds = 6;                                         // seconds: whoever was in the picture so lately isn't in the next one, too
    const float RememberSeconds = 10;                                     // seconds: seen there meanwhile, nobody is here all at once
    const float RideSeconds = 5;                                          // seconds from one storey to another, at least
    const float TwinWait = 3;                                             // seconds longer for each likeness to one who is there
    const float BodyWidth = 0.8f;                                         // metres from the middle of a body to a child at its hand
    const int Tries = 16;

    Picture last, now;
    int floor;
    float next;
    bool full, slides;

    // In a moment, when the view has got there.
    Picture Coming => shop.FreeFloor.Seen;

    /// <summary>Whether the player looks round the shop.</summary>
    public bool On { get; set; }

    /// <summary>The picture in which the view comes to rest by itself.</summary>
    public Picture Rest { get; set; }

    /// <summary>Whether the shopper would be missed in the picture: always, if the eye finds them first.</summary>
    public bool Keeps(Shopper shopper) => Seen(shopper) && (!full || FreeFloor.InFront(shopper.Node.Position));

    /// <summary>Notes what the player sees now, after the camera has moved.</summary>
    public void Step()
    {
        if (shop.View is not { Alive: true } view || Time.RealDelta <= 0) return;
        var (before, slid) = (floor, slides);
        See(view);
        var fresh = floor != before || (now.Eye - last.Eye).LengthSquared() > LeapLength * LeapLength;
        if (!Lit || !fresh && slides == slid && Time.Now < next) return;
        next = Time.Now + ComeEvery;
        var speed = fresh ? 0 : (now.Eye.X - last.Eye.X) / Time.RealDelta;
        var ahead = new Vector3(speed * SecondsAhead, 0, 0);
        shop.FreeFloor.Seen = MathF.Abs(Rest.Eye.X - now.Eye.X) > LeastToGo ? Rest : Rest with { Eye = Rest.Eye + ahead };
        shop.Meetings.EndUnseen(Coming);
        if (fresh && TillInPicture() is { } till) Queue(till);
        Fill(atOnce: fresh || slides || MathF.Abs(speed) > FastView);
    }

    bool Lit => On && floor <= shop.UpperFloors && shop is { Open: true, Closed: false } && shop.Till is not { Active: true };

    void See(Camera view)
    {
        var (high, storey) = (MathF.Tan(view.Fov * MathF.PI / 360), shop.FloorInView);
        if (storey != floor) foreach (var shopper in shop.Shoppers) if (Seen(shopper)) shopper.Leisure.NoteShown();
        last = storey == floor ? now : default;                           // through a ceiling nothing was seen
        now = new(view.Node.Position, view.Node.Rotation, high, high * view.Aspect);
        floor = storey;
        slides = MathF.Abs(Rest.Eye.X - now.Eye.X) > FarToGo;
    }

    // Will be seen whole once the view has got there.
    bool WillShow(Vector3 place) => OnStorey(place) && Coming.Shows(place, -BodyWidth);

    /// <summary>Whether the player has just looked there, be it on the way to another storey.</summary>
    public bool JustShown(Vector3 place) => last.Shows(place, BodyWidth) || now.Shows(place, BodyWidth);

    // `atOnce`: they are there already when the view comes.
    void Fill(bool atOnce)
    {
        var missing = Missing();
        full = missing < -TooMany;
        if (!shop.Meetings.Any(Coming) && (atOnce || !MeetThere(mayCome: missing >= 0)))
        {
            if (missing > 0 && MeetComing(atOnce)) missing -= 2;
            else if (!atOnce) ComeForward();
        }
        while (missing-- > 0 && Free(atOnce) is { } shopper && Bring(shopper, atOnce) && (atOnce || missing > NearlyFull)) { }
    }

    /// <summary>Whether more people are in the picture than there is room for: whoever comes in goes on to where nobody stands.</summary>
    public bool Full => On && full;

    /// <summary>Sorts a shopping list: what stands in the picture comes first, the nearest of it before the rest,
    /// so there is less walking to and fro. While the picture is full it is what stands elsewhere on that storey.</summary>
    public void Sort(List<ProductDefinition> wants, int from, List<Section> found, Vector3 near)
    {
        if (!On) return;
        var (next, least) = (from, float.MaxValue);
        for (var i = from; i < wants.Count; i++)
        {
            shop.Grid.GatherStocked(wants[i], found);
            foreach (var section in found)
            {
                var place = section.Node.Position;
                var far = MathF.Abs(place.X - near.X);
                if (far < least && ComesFirst(place, near)) (next, least) = (i, far);
            }
        }
        (wants[from], wants[next]) = (wants[next], wants[from]);
    }

    bool ComesFirst(Vector3 place, Vector3 near) =>
        full ? !WillShow(place) && ShopFloors.At(place.Y) == ShopFloors.At(near.Y) : WillShow(place);

    Checkout? TillInPicture()
    {
        foreach (var till in shop.Tills.Every())
        {
            if (till == shop.Tills.QuickTill || !TillChoice.Attended(till) || !shop.Tills.Takes(till)) continue;
            if (WillShow(till.Counter.FirstPlace)) return till;
        }
        return null;
    }

    // Puts shoppers who are about to pay into the till's line, where the player will see them.
    void Queue(Checkout till)
    {
        foreach (var shopper in shop.Shoppers)
        {
            if (till.Line.Count >= EnoughInLine) return;
            if (!shopper.Alive || till.Line.Has(shopper) || Seen(shopper) || Remembers(shopper)) continue;
            if (!shopper.Queue.MayQueueElsewhere) continue;
            var place = till.Line.Spot(till.Line.ComingPlace(shopper));
            if (last.Shows(place, BodyWidth)) return;
            if (!Crowd.Taken(place, shopper.Node, Shopper.TakenAside)) shopper.Queue.QueueAt(till);
        }
    }

    // How many more should be in the picture; meanwhile those elsewhere make up for what they have lost here.
    int Missing()
    {
        var (inside, there, afoot) = (0, 0, 0);
        for (var i = 0; i < shop.Shoppers.Count; i++)
        {
            var shopper = shop.Shoppers[i];
            if (!shopper.Alive || shopper.ExitedShop || shopper.Node.Position is { Y: < 0.5f, Z: > 0 }) continue;
            inside++;
            if (There(shopper))
            {
                there++;
                shopper.Leisure.NoteShown();
                if (shopper.GaitSpeed > 0) afoot++;
                if (!full && shopper.Leisure.Goal is { } ahead && (afoot > Afoot || !Coming.Shows(ahead, 0))) shopper.Leisure.LookRound();
            }
            else if (MayCatchUp(shopper)) shopper.Leisure.CatchUp();
        }
        return Math.Clamp((int)MathF.Round(SeenShare * inside), Math.Min(LeastSeen, inside), MostSeen) - there;
    }

    bool MayCatchUp(Shopper shopper) =>
        shopper.Leisure.AtLeisure(standing: false) && !Seen(shopper) && !Remembers(shopper)
        && shopper.Leisure.Goal is { } goal && !JustShown(goal) && (OnStorey(goal) || Time.Now - shopper.Leisure.LastSeen.At > RideSeconds);

    // In the picture, or just about to come in.
    bool There(Shopper shopper)
    {
        var place = shopper.Node.Position;
        if (!OnStorey(place)) return false;
        if (Coming.Shows(place, -BodyWidth / 2)) return true;
        return Time.Now - shopper.Leisure.BroughtAt < ComeInSeconds && MathF.Abs(place.X - Coming.Eye.X) < Coming.Half(0) + BeyondEdge;
    }

    // Whoever came least lately and has time. `talks`: and has met nobody yet.
    Shopper? Free(bool atOnce, bool talks = false, Shopper? but = null)
    {
        var (found, least) = (default(Shopper), float.MaxValue);
        for (var i = 0; i < shop.Shoppers.Count; i++)
        {
            var shopper = shop.Shoppers[i];
            var leisure = shopper.Leisure;
            if (!shopper.Alive || shopper == but || leisure.KeptLong || !atOnce && Time.Now - leisure.BroughtAt < ComesAgainAfter) continue;
            if (!leisure.AtLeisure(standing: true) || talks && !leisure.MayMeet || Seen(shopper) || There(shopper)) continue;
            if (Remembers(shopper) || atOnce && Time.Now - leisure.LastSeen.At < SwipeSeconds) continue;
            var ride = OnStorey(shopper.Node.Position) || atOnce ? 0 : OtherStoreyWait;
            var since = leisure.BroughtAt + MathF.Max(leisure.SecondsLate, 0) + ride + TwinWait * Alike(shopper);
            if (since < least) (found, least) = (shopper, since);
        }
        return found;
    }

    // The player has just seen the shopper on another storey, also if a lift has brought both here meanwhile.
    bool Remembers(Shopper shopper)
    {
        var (at, storey) = shopper.Leisure.LastSeen;
        return Time.Now - at < RememberSeconds && (storey != floor || !OnStorey(shopper.Node.Position));
    }

    // Likeness to whoever is in the picture.
    int Alike(Shopper shopper)
    {
        var most = 0;
        if (shopper.Node.Get<PoolBody>() is not { } body) return most;
        for (var i = 0; i < shop.Shoppers.Count; i++)
        {
            if (shop.Shoppers[i] is not { Alive: true } other || other == shopper || !There(other)) continue;
            if (other.Node.Get<PoolBody>() is { } seen) most = Math.Max(most, Lookalikes.Likeness(body, seen));
        }
        return most;
    }

    // Where the player sees it best; or else beside the picture, as near as can be to where it has business or will stand.
    // Where no place is left, fewer people are better than a heap. False: no more for the moment.
    bool Bring(Shopper shopper, bool atOnce)
    {
        var middle = Coming.Eye with { Y = ShopFloors.Base(floor) };
        var business = shopper.Leisure.Goal is { } goal && WillShow(goal);
        if (atOnce && shop.FreeFloor.PlaceFor(shopper, Coming, middle, unseen: last) is { } there)
        {
            shopper.Leisure.Bring(there, looksRound: !business || Dice.Free.Value() >= ErrandChance);
            return true;
        }
        var aim = business ? shopper.Leisure.Goal : shop.FreeFloor.PlaceFor(shopper, Coming, middle);
        if (aim is not { } ahead || Beside(shopper, ahead) is not { } edge) return false;
        shopper.Leisure.Bring(edge, looksRound: !business);
        return !atOnce;
    }

    /// <summary>Leads a shopper, unseen so far, to a place that the player sees: it isn't far any more.</summary>
    public void Lead(Shopper shopper, Vector3 to)
    {
        if (Seen(shopper) || Remembers(shopper) || !Shows(to)) return;
        if (Beside(shopper, to) is { } place) shopper.Leisure.Bring(place, looksRound: false);
    }

    // A free place that the player doesn't see,
    // as near to the player as the one ahead: nobody crosses the picture before or behind others.
    Vector3? Beside(Shopper shopper, Vector3 ahead)
    {
        var half = now.Half(0);
        var z = Math.Clamp(ahead.Z, OverButtonsZ, shop.Layout.CorridorZ);
        var (found, least) = (default(Vector3?), float.MaxValue);
        for (var i = 0; i < Tries; i++)
        {
            var place = new Vector3(now.Eye.X + Dice.Free.Range(-half - BeyondEdge, half + BeyondEdge), ahead.Y, z);
            var far = MathF.Abs(place.X - ahead.X);
            if (far < least && !JustShown(place) && shop.FreeFloor.Free(place, shopper)) (found, least) = (place, far);
        }
        return found;
    }

    // Somebody who stands about in the picture anyhow runs into another there in the foreground, or into one who comes by.
    bool MeetThere(bool mayCome)
    {
        if (Idle(null) is not { } host) return false;
        var near = Idle(host);
        var comes = near == null && mayCome ? Free(atOnce: false, talks: true, but: host) : null;
        if ((near ?? comes) is not { } shopper) return false;
        if (shop.Meetings.PlaceFor(host, shopper, host.Node.Position, now, null) is not { } middle) return false;
        var from = near == null ? Beside(shopper, middle) : null;
        if (near == null && from == null) return false;
        if (middle.X > host.Node.Position.X) shop.Meetings.Arrange(middle, host, shopper);
        else shop.Meetings.Arrange(middle, shopper, host);                // who stands there already stays on that side
        host.Leisure.Join();
        if (from is { } edge) shopper.Leisure.Bring(edge, looksRound: true);
        else shopper.Leisure.Join();
        return true;
    }

    // Nobody stands in front: somebody further back does, so that the eye finds a face there.
    void ComeForward()
    {
        if (Idle(null, talks: false) is { } shopper && shop.FreeFloor.FrontPlace(shopper, now) is { } place) shopper.Leisure.StandAt(place);
    }

    // Has two shoppers come to where the player looks, and talk there.
    bool MeetComing(bool atOnce)
    {
        if (Free(atOnce, talks: true) is not { } host || Free(atOnce, talks: true, but: host) is not { } shopper) return false;
        var here = Coming.Eye with { Y = ShopFloors.Base(floor) };
        if (shop.Meetings.PlaceFor(host, shopper, here, Coming, atOnce ? last : null) is not { } middle) return false;
        var meeting = shop.Meetings.Arrange(middle, host, shopper);
        foreach (var who in (ReadOnlySpan<Shopper>)[host, shopper])
        {
            if ((atOnce ? meeting.PlaceOf(who) : Beside(who, middle)) is { } place) who.Leisure.Bring(place, looksRound: true);
            else meeting.End();
        }
        return true;
    }

    // Stands about in the picture or only walks through. `talks`: and would do so to somebody.
    Shopper? Idle(Shopper? but, bool talks = true)
    {
        foreach (var shopper in shop.Shoppers)
        {
            if (!shopper.Alive || shopper == but || talks && !shopper.Leisure.MayMeet) continue;
            if ((shopper.Around.HasTime || shopper.Leisure.MayStop) && Shows(shopper.Node.Position)) return shopper;
        }
        return null;
    }

    /// <summary>Whether the player looks at a place.</summary>
    public bool Shows(Vector3 place) => OnStorey(place) && now.Shows(place, 0);

    bool OnStorey(Vector3 place) => ShopFloors.At(place.Y) == floor;

    public bool Seen(Shopper shopper)
    {
        if (!shop.View.Alive || now.Shows(shopper.Node.Position, BodyWidth)) return true;
        if (shopper.Companion is { Alive: true } child && now.Shows(child.Position, BodyWidth)) return true;
        return shop.Shop?.Dogs.AtHeelOf(shopper) is { } dog && now.Shows(dog.Position, BodyWidth);
    }
}
