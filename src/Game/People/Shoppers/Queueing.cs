namespace Pennyway;

/// Paying: which till, how long to wait for it, and what the shopper thinks of that.
public sealed class Queueing(Customer guest)
{
    public const float PatienceMeasure = 22;                              // the clock over the head is used up at this
    const float UnattendedWait = 10;                                      // seconds at a till where nobody works
    const float PlaceClearance = 0.58f, PlaceSqueeze = 0.42f;             // metres to the next, at first and after a while
    const float WaitApart = 0.62f;                                        // metres between two whose places aren't free yet: nobody's face at another's cheek
    const float OffPlace = 0.1f;
    const float LineHaste = 1.7f, HasteWithin = 6;                        // metres a second; metres: further off one walks as ever
    const float FarTill = 1.5f;                                           // seconds longer that one waits for each metre to another till
    const float GivesUp = 1.6f;                                           // of the patience, with a trolley that has no place yet
    const int LastPlace = 4;                                              // to which trolleys go
    const float StepsAsideEvery = 4;                                      // seconds
    const float Farewell = 1.6f;                                          // seconds
    const float FidgetShare = 0.2f, PlayerShare = 0.35f, TalksShare = 0.4f, AnswersShare = 0.7f, FoldShare = 0.35f;        // of what one does while waiting: up to here it shifts about, up to there it looks to the player; of looks to somebody, those with a word; of words, those that get one back; and how often the basket comes into both hands
    const float SteppedOnto = 12, NearEnough = 0.3f;                      // seconds until the first in line is put on a place that is so near

    public float Queued { get; private set; }                             // seconds in line

    public IEnumerator QueueAndPay(StoreLayout store)
    {
        Checkout? left = null;
        while (!guest.Paid && !GaveUp)
        {
            if (guest.Trolley.CartUser)
            {
                yield return QueueWithTrolley();
                continue;
            }
            var till = guest.Rescue.LineTill() ?? (left.Alive ? guest.People.Tills.Pick(guest, left, attendedOnly: true) ?? guest.People.Tills.Pick(guest, left) : guest.People.Tills.Pick(guest));
            left = null;
            if (till is null)
            {
                if (guest.CatNear(5, 0.3f) is { } cat) yield return guest.PetCat(cat, talks: false);
                else yield return guest.Around.AtShelves();
                continue;
            }
            if (!till.Line.Has(guest)) yield return LineUp(till);
            PaidAt = till;
            if (!InLine(till))
            {
                till.Line.Leave(guest);
                continue;
            }
            var line = new LineWait();
            yield return StandInLine(till, line);
            if (guest.Paid) break;
            if (line.Left) left = till;
            guest.AtTill = false;
            till.Line.Leave(guest);
        }
        guest.AtTill = false;
        guest.Clock.Show(-1);
        guest.Opinion.JudgeVisit();
        if (GaveUp) yield break;
        yield return guest.Paying.GiveThanks();
        guest.Bearing.LookBack(Farewell);
        if (!guest.Trolley.CartUser && PaidAt.Alive && PaidAt.Line.WayPast(store.Inside) is { } past) yield return Hurry(guest.WalkTo(past, true));      // the next one waits for the place
    }

    IEnumerator LineUp(Checkout till)
    {
        // Out of an aisle first, so that nobody cuts through the line.
        var x = guest.Node.Position.X;
        if (ShopFloors.At(guest.Node.Position.Y) == 0 && x > 0.6f && (till == guest.People.Till || till == guest.People.Tills.Kiosk))
        {
            yield return guest.Leisure.Stroll(guest.FreeSpot(new(x, 0, -1.3f), Customer.TakenAside), true);
            if (till == guest.People.Till) yield return guest.Leisure.Stroll(guest.FreeSpot(GroundFloor.AisleEnd, Customer.TakenAside), true);
        }
        till.Line.Join(guest);
        PaidAt = till;
        // Whose place isn't free yet waits behind it, not in everybody's way.
        if (Held(till, 0)) yield return guest.WalkTo(guest.FreeSpot(till.Line.Spot(till.Line.ComingPlace(guest) + 1), WaitApart));
        else if (Crowd.Flat(till.Line.Entry - guest.Node.Position).Length() < Crowd.Flat(till.Line.Spot(till.Line.ComingPlace(guest)) - guest.Node.Position).Length())
            yield return guest.WalkTo(till.Line.Entry, through: true);
    }

    /// Has all it wants, and still looks round or waits behind others: it may as well do so in another line.
    public bool MayQueueElsewhere =>
        !guest.Paid && !guest.Rescue.Recovering && !guest.AtTill && !guest.Vip && !guest.Trolley.CartUser && guest.GaitSpeed == 0
            && (guest.Around.Lingers ? guest.Around.Done : guest.Rescue.LineTill() is { } till && !till.Line.IsFirst(guest));

    /// Stands there at once: nobody looks.
    public void QueueAt(Checkout till)
    {
        guest.Rescue.LineTill()?.Line.LetGo(guest);
        till.Line.Join(guest);
        guest.Leisure.Shift(till.Line.SpotOf(guest), LineFacing(till));
        till.Line.Arrived(guest);
        PaidAt = till;
    }

    /// At the main till only, as there is no room for it elsewhere.
    IEnumerator QueueWithTrolley()
    {
        yield return guest.Trolley.BringToLine();
        for (float waited = 0; !guest.People.Tills.Takes(guest.People.Till); waited += Time.Delta)
        {
            if (waited > GivesUp * guest.PatienceSeconds)
            {
                yield return GoWithout();
                yield break;
            }
            yield return null;
        }
        PaidAt = guest.People.Till;
        guest.People.Till.Line.Join(guest);
        yield return StandInLine(guest.People.Till, new());
        if (guest.Paid) yield break;
        guest.AtTill = false;
        guest.People.Till.Line.Leave(guest);
    }

    /// Its goods are back in the storeroom, and it leaves.
    public bool GaveUp { get; private set; }

    /// Behind a long line, or at a counter where nobody works; in the row itself one holds out.
    bool Despairs(Checkout till, LineWait line)
    {
        if (!guest.AtTill)
        {
            line.UnattendedSince = -1;
            return line.Waited > GivesUp * guest.PatienceSeconds && till.Line.PlaceOf(guest) > LastPlace;
        }
        if (TillChoice.Attended(till)) line.UnattendedSince = -1;
        else if (line.UnattendedSince < 0) line.UnattendedSince = Time.Now;
        return line.UnattendedSince >= 0 && Time.Now - line.UnattendedSince > guest.PatienceSeconds;
    }

    IEnumerator GoWithout()
    {
        GaveUp = true;
        Steam();
        guest.Play(Walker.AngryState);
        Device.Note($"[Trolleys] {guest.Name} gave up waiting for the till; {guest.Rescue.SendUnitsBack()} unit(s) back to the storeroom");
        yield return Wait.Seconds(0.9f);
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
        till.Line.Arrived(guest);
        if (guest.Node.Child("NameTag") is { } tag) tag.Active = false;
        while (!guest.Paid && InLine(till))
        {
            if (LooksElsewhere(till, line))
            {
                line.Left = true;
                yield break;
            }
            LosePatience(line);
            if (guest.Trolley.CartUser && Despairs(till, line) && till.Line.LetGo(guest))
            {
                yield return GoWithout();
                yield break;
            }

            var spot = till.Line.SpotOf(guest);
            if (Crowd.Flat(spot - guest.Node.Position).Length() > OffPlace && !OnPlace(spot))
            {
                guest.AtTill = false;
                if (guest.Trolley.CartUser && till.Line.PlaceOf(guest) > LastPlace)
                {
                    PassTheTime(line);                              // beside the line, until there is room for it
                    yield return null;
                    continue;
                }
                if (Held(till, Time.Now - line.BlockedSince))
                {
                    if (!guest.Trolley.CartUser && Time.Now >= line.NextStep && OnSomebodysPlace(till))
                    {
                        line.NextStep = Time.Now + StepsAsideEvery;
                        yield return guest.WalkTo(guest.FreeSpot(till.Line.Spot(till.Line.PlaceOf(guest) + 1), WaitApart));
                    }
                    yield return null;
                    continue;
                }
                var way = guest.Trolley.CartUser ? guest.Trolley.MoveUp(till) : guest.WalkTo(spot);
                yield return Crowd.Flat(spot - guest.Node.Position).Length() < HasteWithin ? Hurry(way) : way;
                line.BlockedSince = Time.Now;
                yield return guest.Face(LineFacing(till));
                if (guest.Paid || !till.Line.Has(guest)) continue;
            }
            else line.BlockedSince = Time.Now;

            var first = till.Line.IsFirst(guest);
            if (!first) line.FirstSince = -1;
            else if (line.FirstSince < 0) line.FirstSince = Time.Now;
            spot = till.Line.SpotOf(guest);
            if (first && !OnPlace(spot) && Time.Now - line.FirstSince > SteppedOnto && Crowd.Flat(spot - guest.Node.Position).Length() < NearEnough)
            {
                guest.Bearing.PutDown(FloorBlocks.Off(spot, 0.2f));
                yield return guest.Face(till.Line.FacingOf(guest));
            }
            guest.AtTill = first && OnPlace(spot);
            if (!guest.AtTill) PassTheTime(line);
            else if (!TillChoice.Attended(till) && Time.Now >= line.NextFidget)
            {
                yield return guest.Admired.LookAgain(overCounter: true);
                line.NextFidget = Time.Now + Dice.Free.Range(1f, 3f);
            }
            yield return null;
        }
    }

    void LosePatience(LineWait line)
    {
        if (!guest.AtTill && !guest.People.PatienceHeld) line.Waited += Time.Now - line.Tick;
        line.Tick = Time.Now;
        Queued = line.Waited;
        guest.Clock.Show(guest.AtTill ? -1 : line.Waited * PatienceMeasure / guest.PatienceSeconds);
        if (line.Grumbled || guest.AtTill || line.Waited <= guest.PatienceSeconds) return;
        line.Grumbled = true;
        Steam();
        guest.Play(Walker.AngryState);
        guest.People.Say(guest, Tr.Get(Dice.Free.Value() < 0.5f ? "Sıra uzun..." : "Kasada kimse var mı?"), 2.2f);
    }

    /// A line closes up quickly.
    public IEnumerator Hurry(IEnumerator way)
    {
        var stroll = guest.Pace;
        guest.Pace = MathF.Max(guest.Pace, LineHaste);
        yield return way;
        guest.Pace = stroll;
    }

    float answersAt = -1;

    /// Somebody else who waits has a word for this one: a look, and one back.
    void Hear(Customer who)
    {
        const float Speaks = 1.6f, Listens = 4;                           // seconds
        if (guest.AtTill || guest.GaitSpeed > 0 || guest.Gestures || !guest.Rescue.InAnyLine()) return;
        guest.Bearing.Watch(who.Node, Listens);
        answersAt = Time.Now + Speaks;
    }

    void PassTheTime(LineWait line)
    {
        if (answersAt > 0 && Time.Now >= answersAt)
        {
            answersAt = -1;
            if (Dice.Free.Value() < AnswersShare) guest.Play(Dice.Free.Value() < 0.3f ? Walker.LaughState : Walker.TalkState);
            else guest.Head.Nod(2, 9);
        }
        if (Time.Now < line.NextFidget) return;
        line.NextFidget = Time.Now + Dice.Free.Range(3f, 6.5f);
        var (what, seconds) = (Dice.Free.Value(), Dice.Free.Range(1.8f, 3.2f));
        if (Dice.Free.Value() < FoldShare) guest.Hands.Fold();
        if (what < FidgetShare) guest.Fidget();
        else if (what < PlayerShare || Onlooker.Sight(guest) is not { } sight) guest.Bearing.LookTo(null, seconds);
        else
        {
            guest.Bearing.Watch(sight, seconds);
            if (line.Grumbled || sight.Get<Walker>() is not { Alive: true } other || Dice.Free.Value() >= TalksShare) return;
            guest.Play(Walker.TalkState);
            if (other is Customer neighbour) neighbour.Queue.Hear(guest);
        }
    }

    /// Whoever waits behind the first turns a little to the room, and so to the player: a line of faces, not of backs.
    Vector3 LineFacing(Checkout till)
    {
        var ahead = Crowd.Flat(till.Line.FacingOf(guest));
        return till.Line.IsFirst(guest) || ahead.LengthSquared() < 1e-4f ? ahead : Vector3.Normalize(ahead) + new Vector3(0, 0, -1.2f);
    }

    /// Nobody has worked this till for a while, another one is staffed, and this one lets the shopper go.
    bool LooksElsewhere(Checkout till, LineWait line)
    {
        if (guest.Trolley.CartUser) return false;
        if (TillChoice.Attended(till))
        {
            line.UnattendedSince = -1;
            return false;
        }
        if (line.UnattendedSince < 0) line.UnattendedSince = Time.Now;
        if (Time.Now - line.UnattendedSince <= UnattendedWait || Time.Now < line.NextLook) return false;
        line.NextLook = Time.Now + 2;
        if (guest.People.Tills.Pick(guest, till, attendedOnly: true) is not { } other) return false;
        var far = Crowd.Flat(other.Counter.FirstPlace - guest.Node.Position).Length();
        return Time.Now - line.UnattendedSince > UnattendedWait + FarTill * far && till.Line.LetGo(guest);
    }

    /// Somebody else is still on the place; after half a minute only those count who are further ahead, as they will move on.
    bool Held(Checkout till, float since) => since switch
    {
        < 6 when !guest.People.Closed => Occupied(till, PlaceClearance, claims: true) || SomebodyLeaves(till.Line.Spot(till.Line.ComingPlace(guest))),
        < 30 => Occupied(till, PlaceSqueeze, claims: false),
        _ => Occupied(till, PlaceSqueeze, claims: false, lineOnly: true),
    };

    /// Whoever stands further back makes room, so they don't count.
    bool Occupied(Checkout till, float clearance, bool claims, bool lineOnly = false)
    {
        var place = till.Line.ComingPlace(guest);
        var spot = till.Line.Spot(place);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } other || other == guest) continue;
            var inLine = other is Customer shopper ? till.Line.PlaceOf(shopper) : -1;
            if (inLine > place || inLine < 0 && lineOnly) continue;
            if (Close(other.Node.Position) || (claims || inLine >= 0) && other.Claim is { } claim && Close(claim)) return true;
        }
        return false;

        bool Close(Vector3 at) => MathF.Abs(at.Y - spot.Y) < 1 && Crowd.Flat(at - spot).LengthSquared() < clearance * clearance;
    }

    /// Waits where somebody further ahead belongs or has to come past, or where everybody passes.
    bool OnSomebodysPlace(Checkout till)
    {
        var here = guest.Node.Position;
        if (till.Line.PlaceOf(guest) > 0 && Crowd.Flat(till.Line.Entry - here).LengthSquared() < Customer.TakenAside * Customer.TakenAside) return true;
        for (var place = till.Line.PlaceOf(guest) - 1; place >= 0; place--)
        {
            var spot = till.Line.Spot(place);
            if (Crowd.Flat(spot - here).LengthSquared() < Customer.TakenAside * Customer.TakenAside) return true;
            if (till.Line.Shoppers[place] is { Alive: true } ahead && !ahead.Queue.OnPlace(spot) && Beside(ahead.Node.Position, spot, here) < WayWide) return true;
        }
        return false;
    }

    /// Metres between somebody and the way from here to there.
    static float Beside(Vector3 from, Vector3 to, Vector3 who)
    {
        Vector3 way = Crowd.Flat(to - from), off = Crowd.Flat(who - from);
        return way.LengthSquared() < 1e-4f ? off.Length() : (off - way * Math.Clamp(Vector3.Dot(off, way) / way.LengthSquared(), 0, 1)).Length();
    }

    /// Somebody who has paid is still on the way out between here and there: nobody squeezes past each other before the counter.
    bool SomebodyLeaves(Vector3 spot)
    {
        var here = guest.Node.Position;
        if (Crowd.Flat(spot - here).Length() < 0.01f) return false;
        foreach (var other in guest.People.Shoppers)
        {
            if (!other.Alive || other == guest || !other.Paid || other.Chat.On || other.ExitedShop) continue;
            if (Beside(here, spot, other.Node.Position) < (other.Trolley.CartUser ? TrolleyWide : WayWide)) return true;
        }
        return false;
    }

    const float WayWide = 0.56f, TrolleyWide = 1.8f;                      // metres: two heads and a basket; a trolley that is turned round

    public bool OnPlace(Vector3 spot) =>
        Crowd.Flat(spot - guest.Node.Position).LengthSquared() <= 0.01f || Crowd.Flat(FloorBlocks.Off(spot, 0.2f) - guest.Node.Position).LengthSquared() <= 0.01f;

    bool InLine(Checkout? till) => till.Alive && till.Line.Has(guest) && (guest.AtTill || till.Serving == guest || guest.People.Tills.Takes(till));

    void Steam()
    {
        if (!guest.People.Catalog.Puff.Alive) return;
        foreach (var side in Ears)
            WorldFx.Burst(guest.Node.Position + new Vector3(0, 1.75f, 0) + guest.Node.Right * side, guest.People.Catalog.Puff, new(1, 1, 1, 0.85f), 4, 0.25f, 0.09f, 0.7f);
    }

    static readonly float[] Ears = [-0.16f, 0.16f];
}
