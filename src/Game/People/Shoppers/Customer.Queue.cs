namespace Pennyway;

/// Paying: which till, how long to wait for it, and what the shopper thinks of that.
partial class Customer
{
    const float PatienceMeasure = 22;                                     // the clock over the head is used up at this
    const float UnattendedWait = 10;                                      // seconds at a till where nobody works
    const float PlaceClearance = 0.58f, PlaceSqueeze = 0.42f;             // metres to the next, at first and after a while
    const float WaitApart = 0.62f;                                        // metres between two whose places aren't free yet: nobody's face at another's cheek
    const float OffPlace = 0.1f;
    const float LineHaste = 1.7f;                                         // metres a second
    const float StepsAsideEvery = 4;                                      // seconds
    const float Farewell = 1.6f;                                          // seconds
    const float SteppedOnto = 12, NearEnough = 0.3f;                      // seconds until the first in line is put on a place that is so near

    public float Queued { get; private set; }                             // seconds in line

    IEnumerator QueueAndPay(StoreLayout store)
    {
        Checkout? left = null;
        while (!Paid)
        {
            if (Trolley.CartUser)
            {
                yield return QueueWithTrolley();
                continue;
            }
            var till = LineTill() ?? (left.Alive ? People.PickTill(this, left, attendedOnly: true) ?? People.PickTill(this, left) : People.PickTill(this));
            left = null;
            if (till is null)
            {
                if (CatNear(5, 0.3f) is { } cat) yield return PetCat(cat, talks: false);
                else yield return Around.AtShelves();
                continue;
            }
            if (!till.Line.Has(this)) yield return LineUp(till);
            PaidAt = till;
            if (!InLine(till))
            {
                till.Line.Leave(this);
                continue;
            }
            var line = new LineWait();
            yield return StandInLine(till, line);
            if (Paid) break;
            if (line.Left) left = till;
            AtTill = false;
            till.Line.Leave(this);
        }
        AtTill = false;
        ShowPatience(-1);
        Opinion.JudgeVisit();
        yield return Paying.GiveThanks();
        LookBack(Farewell);
        if (!Trolley.CartUser && PaidAt.Alive && PaidAt.Line.WayPast(store.Inside) is { } past) yield return WalkTo(past, true);
    }

    IEnumerator LineUp(Checkout till)
    {
        // Out of an aisle first, so that nobody cuts through the line.
        var x = Node.Position.X;
        if (ShopFloors.At(Node.Position.Y) == 0 && x > 0.6f && (till == People.Till || till == People.Kiosk))
        {
            yield return Stroll(FreeSpot(new(x, 0, -1.3f), TakenAside), true);
            if (till == People.Till) yield return Stroll(FreeSpot(new(0.5f, 0, -1.3f), TakenAside), true);
        }
        till.Line.Join(this);
        PaidAt = till;
        // Whose place isn't free yet waits behind it, not in everybody's way.
        if (Held(till, 0)) yield return WalkTo(FreeSpot(till.Line.Spot(till.Line.ComingPlace(this) + 1), WaitApart));
        else if (Crowd.Flat(till.Line.Entry - Node.Position).Length() < Crowd.Flat(till.Line.Spot(till.Line.ComingPlace(this)) - Node.Position).Length()) yield return WalkTo(till.Line.Entry, through: true);
    }

    /// Has all it wants, and still looks round or waits behind others: it may as well do so in another line.
    public bool MayQueueElsewhere => !Paid && !Recovering && !AtTill && !Vip && !Trolley.CartUser && GaitSpeed == 0 && (Around.Lingers ? Around.Done : LineTill() is { } till && !till.Line.IsFirst(this));

    /// Stands there at once: nobody looks.
    public void QueueAt(Checkout till)
    {
        LineTill()?.Line.LetGo(this);
        till.Line.Join(this);
        Shift(till.Line.SpotOf(this), LineFacing(till));
        till.Line.Arrived(this);
        PaidAt = till;
    }

    /// At the main till only, as there is no room for it elsewhere.
    IEnumerator QueueWithTrolley()
    {
        yield return Trolley.BringToLine();
        while (!People.TillTakes(People.Till)) yield return null;
        PaidAt = People.Till;
        People.Till.Line.Join(this);
        yield return StandInLine(People.Till, new());
        if (Paid) yield break;
        AtTill = false;
        People.Till.Line.Leave(this);
    }

    /// Of one line; -1 where a time is not running.
    sealed class LineWait
    {
        public float Waited, Tick = Time.Now, NextFidget = Time.Now + Dice.Free.Range(3f, 7f), NextLook, NextStep, BlockedSince = Time.Now, FirstSince = -1, UnattendedSince = -1;
        public bool Grumbled, Left;
    }

    public Checkout? PaidAt { get; private set; }

    IEnumerator StandInLine(Checkout till, LineWait line)
    {
        till.Line.Arrived(this);
        if (Node.Child("NameTag") is { } tag) tag.Active = false;
        while (!Paid && InLine(till))
        {
            if (LooksElsewhere(till, line))
            {
                line.Left = true;
                yield break;
            }
            LosePatience(line);

            var spot = till.Line.SpotOf(this);
            if (Crowd.Flat(spot - Node.Position).Length() > OffPlace && !OnPlace(spot))
            {
                AtTill = false;
                if (Held(till, Time.Now - line.BlockedSince))
                {
                    if (!Trolley.CartUser && Time.Now >= line.NextStep && OnSomebodysPlace(till))
                    {
                        line.NextStep = Time.Now + StepsAsideEvery;
                        yield return WalkTo(FreeSpot(till.Line.Spot(till.Line.PlaceOf(this) + 1), WaitApart));
                    }
                    yield return null;
                    continue;
                }
                yield return Hurry(Trolley.CartUser ? Trolley.MoveUp(till) : WalkTo(spot));
                line.BlockedSince = Time.Now;
                yield return Face(LineFacing(till));
                if (Paid || !till.Line.Has(this)) continue;
            }
            else line.BlockedSince = Time.Now;

            var first = till.Line.IsFirst(this);
            if (!first) line.FirstSince = -1;
            else if (line.FirstSince < 0) line.FirstSince = Time.Now;
            spot = till.Line.SpotOf(this);
            if (first && !OnPlace(spot) && Time.Now - line.FirstSince > SteppedOnto && Crowd.Flat(spot - Node.Position).Length() < NearEnough)
            {
                PutDown(FloorBlocks.Off(spot, 0.2f));
                yield return Face(till.Line.FacingOf(this));
            }
            AtTill = first && OnPlace(spot);
            if (!AtTill) PassTheTime(till, line);
            else if (!CustomerDirector.Attended(till) && Time.Now >= line.NextFidget)
            {
                yield return Admired.LookAgain(overCounter: true);
                line.NextFidget = Time.Now + Dice.Free.Range(1f, 3f);
            }
            yield return null;
        }
    }

    void LosePatience(LineWait line)
    {
        if (!AtTill && !PatienceHeld) line.Waited += Time.Now - line.Tick;
        line.Tick = Time.Now;
        Queued = line.Waited;
        ShowPatience(AtTill ? -1 : line.Waited * PatienceMeasure / PatienceSeconds);
        if (line.Grumbled || AtTill || line.Waited <= PatienceSeconds) return;
        line.Grumbled = true;
        Steam();
        Play(AngryState);
        People.Say(this, Tr.Get(Dice.Free.Value() < 0.5f ? "Sıra uzun..." : "Kasada kimse var mı?"), 2.2f);
    }

    /// A line closes up quickly.
    IEnumerator Hurry(IEnumerator way)
    {
        var stroll = pace;
        pace = MathF.Max(pace, LineHaste);
        yield return way;
        pace = stroll;
    }

    void PassTheTime(Checkout till, LineWait line)
    {
        if (line.Grumbled || Time.Now < line.NextFidget) return;
        line.NextFidget = Time.Now + Dice.Free.Range(4f, 9f);
        if (Dice.Free.Value() < 0.3f) Fidget();
        else
        {
            LookTo(Company(till), Dice.Free.Range(1.8f, 3.5f));
            if (Dice.Free.Value() < 0.4f) Play(TalkState);
        }
    }

    /// Whom to look at while waiting: the cat, somebody else in the line, or (null) the player.
    Vector3? Company(Checkout till)
    {
        if (Dice.Free.Value() < 0.2f) return null;
        if (CatNear(4, 0.3f) is { } cat) return cat;
        var other = till.Line.Shoppers[Dice.Free.Range(0, till.Line.Count)];
        return other == this ? null : other.Node.Position;
    }

    /// Whoever waits behind the first turns a little to the room, and so to the player: a line of faces, not of backs.
    Vector3 LineFacing(Checkout till)
    {
        var ahead = Crowd.Flat(till.Line.FacingOf(this));
        return till.Line.IsFirst(this) || ahead.LengthSquared() < 1e-4f ? ahead : Vector3.Normalize(ahead) + new Vector3(0, 0, -1.2f);
    }

    /// Nobody has worked this till for a while, another one is staffed, and this one lets the shopper go.
    bool LooksElsewhere(Checkout till, LineWait line)
    {
        if (CustomerDirector.Attended(till) || Trolley.CartUser)
        {
            line.UnattendedSince = -1;
            return false;
        }
        if (line.UnattendedSince < 0) line.UnattendedSince = Time.Now;
        if (Time.Now - line.UnattendedSince <= UnattendedWait || Time.Now < line.NextLook) return false;
        line.NextLook = Time.Now + 2;
        return People.PickTill(this, till, attendedOnly: true) is not null && till.Line.LetGo(this);
    }

    /// Somebody else is still on the place; after half a minute only those count who are further ahead, as they will move on.
    bool Held(Checkout till, float since) => since switch
    {
        < 6 => Occupied(till, PlaceClearance, claims: true) || SomebodyLeaves(till.Line.Spot(till.Line.ComingPlace(this))),
        < 30 => Occupied(till, PlaceSqueeze, claims: false),
        _ => Occupied(till, PlaceSqueeze, claims: false, lineOnly: true),
    };

    /// Whoever stands further back makes room, so they don't count.
    bool Occupied(Checkout till, float clearance, bool claims, bool lineOnly = false)
    {
        var place = till.Line.ComingPlace(this);
        var spot = till.Line.Spot(place);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == this) continue;
            var inLine = other is Customer shopper ? till.Line.PlaceOf(shopper) : -1;
            if (inLine > place || inLine < 0 && lineOnly) continue;
            if (Close(other.Node.Position) || (claims || inLine >= 0) && other.Claim is { } claim && Close(claim)) return true;
        }
        return false;

        bool Close(Vector3 at) => MathF.Abs(at.Y - spot.Y) < 1 && Crowd.Flat(at - spot).LengthSquared() < clearance * clearance;
    }

    /// Waits where somebody further ahead belongs, or where everybody passes.
    bool OnSomebodysPlace(Checkout till)
    {
        if (till.Line.PlaceOf(this) > 0 && Crowd.Flat(till.Line.Entry - Node.Position).LengthSquared() < TakenAside * TakenAside) return true;
        for (var place = till.Line.PlaceOf(this) - 1; place >= 0; place--) if (Crowd.Flat(till.Line.Spot(place) - Node.Position).LengthSquared() < TakenAside * TakenAside) return true;
        return false;
    }

    /// Somebody who has paid is still on the way out between here and there: nobody squeezes past each other before the counter.
    bool SomebodyLeaves(Vector3 spot)
    {
        Vector3 here = Node.Position, way = Crowd.Flat(spot - here);
        var length = way.Length();
        if (length < 0.01f) return false;
        way /= length;
        foreach (var other in People.Shoppers)
        {
            if (!other.Alive || other == this || !other.Paid || other.Chat.On || other.ExitedShop) continue;
            var off = Crowd.Flat(other.Node.Position - here);
            if ((off - way * Math.Clamp(Vector3.Dot(off, way), 0, length)).Length() < (other.Trolley.CartUser ? TrolleyWide : WayWide)) return true;
        }
        return false;
    }

    const float WayWide = 0.56f, TrolleyWide = 1.8f;                      // metres: two heads and a basket; a trolley that is turned round

    bool OnPlace(Vector3 spot) =>
        Crowd.Flat(spot - Node.Position).LengthSquared() <= 0.01f || Crowd.Flat(FloorBlocks.Off(spot, 0.2f) - Node.Position).LengthSquared() <= 0.01f;

    bool InLine(Checkout? till) => till.Alive && till.Line.Has(this) && (AtTill || till.Serving == this || People.TillTakes(till));

    void Steam()
    {
        if (!People.Catalog.Puff.Alive) return;
        foreach (var side in Ears)
            WorldFx.Burst(Node.Position + new Vector3(0, 1.75f, 0) + Node.Right * side, People.Catalog.Puff, new(1, 1, 1, 0.85f), 4, 0.25f, 0.09f, 0.7f);
    }

    static readonly float[] Ears = [-0.16f, 0.16f];
}
