namespace Pennyway;

/// Paying: which till, moving up in its line, and a look at the others while nobody works there.
/// How long a shopper waits stands in `Patience`. Nobody ever gives up, but for those with a trolley (`Queueing.Trolley.cs`).
public sealed partial class Queueing(Customer guest)
{
    const float LooksRoundEvery = 2;                                      // seconds
    const float StepsAsideEvery = 4;                                      // seconds
    const float NearEnough = 0.3f;                                        // metres: the first in line is put on a place so near…
    const float PutThereAfter = 12;                                       // … after so many seconds
    const float LineHaste = 1.7f;                                         // metres a second, to close up
    const float HasteWithin = 6;                                          // metres; from further off one walks as ever
    const float Farewell = 1.6f;                                          // seconds

    /// Seconds in line.
    public float Queued { get; private set; }

    public Checkout? PaidAt { get; private set; }

    public IEnumerator QueueAndPay(StoreLayout store)
    {
        Checkout? left = null;
        LineWait? before = null;                                          // at another till: patience runs on
        while (!guest.Paid && !GaveUp)
        {
            if (guest.Trolley.CartUser)
            {
                yield return QueueWithTrolley();
                continue;
            }
            var till = guest.Rescue.LineTill() ?? NextTill(left);
            left = null;
            if (till is null)
            {
                yield return guest.CatNear(5, 0.3f) is { } cat ? guest.PetCat(cat, talks: false) : guest.Around.AtShelves();
                continue;
            }
            if (!till.Line.Has(guest)) yield return LineUp(till);
            PaidAt = till;
            if (InLine(till))
            {
                var wait = before = new LineWait { Waited = before?.Waited ?? 0, Grumbled = before is { Grumbled: true } };
                yield return StandInLine(till, wait);
                if (guest.Paid) break;
                if (wait.Left) left = till;
                guest.AtTill = false;
                guest.Clock.Hide();
            }
            till.Line.Leave(guest);
        }
        guest.AtTill = false;
        guest.Clock.Hide();
        guest.Opinion.JudgeVisit();
        if (!GaveUp) yield return MakeRoom(store);
    }

    /// Anywhere but at the one just left, best where somebody works.
    Checkout? NextTill(Checkout? left)
    {
        var tills = guest.People.Tills;
        return (left.Alive ? tills.Pick(guest, left, attendedOnly: true) : null) ?? tills.Pick(guest, left);
    }

    /// The next one waits for the place.
    IEnumerator MakeRoom(StoreLayout store)
    {
        yield return guest.Paying.GiveThanks();
        guest.Bearing.LookBack(Farewell);
        if (guest.Trolley.CartUser || !PaidAt.Alive) yield break;
        if (PaidAt.Line.WayPast(store.Inside) is { } past) yield return Hurry(guest.WalkTo(past, through: true));
    }

    // Into a line ------------------------------------------------------------------------------------------------

    IEnumerator LineUp(Checkout till)
    {
        yield return LeaveAisle(till);
        till.Line.Join(guest);
        PaidAt = till;
        var place = till.Line.ComingPlace(guest);
        if (Held(till, 0)) yield return guest.WalkTo(Behind(till, place));
        else if (Away(till.Line.Entry) < Away(till.Line.Spot(place))) yield return guest.WalkTo(till.Line.Entry, through: true);
    }

    /// Nobody cuts through the line that runs past the shelves.
    IEnumerator LeaveAisle(Checkout till)
    {
        const float firstAisle = 0.6f;                                    // metres to the right
        const float crossing = -1.3f;                                     // metres into the shop, before the aisles
        var (here, main) = (guest.Node.Position, till == guest.People.Till);
        if (ShopFloors.At(here.Y) != 0 || here.X <= firstAisle || !main && till != guest.People.Tills.Kiosk) yield break;
        yield return guest.Leisure.Stroll(guest.FreeSpot(new(here.X, 0, crossing), Customer.TakenAside), true);
        if (main) yield return guest.Leisure.Stroll(guest.FreeSpot(GroundFloor.AisleEnd, Customer.TakenAside), true);
    }

    /// Has all it wants, and still looks round or waits behind others: it may as well do so in another line.
    public bool MayQueueElsewhere
    {
        get
        {
            if (guest.Paid || guest.Rescue.Recovering || guest.AtTill || guest.GaitSpeed != 0) return false;
            if (guest.Vip || guest.Trolley.CartUser) return false;
            return guest.Around.Lingers ? guest.Around.Done : guest.Rescue.LineTill() is { } till && !till.Line.IsFirst(guest);
        }
    }

    /// Stands there at once: nobody looks.
    public void QueueAt(Checkout till)
    {
        guest.Rescue.LineTill()?.Line.LetGo(guest);
        till.Line.Join(guest);
        till.Line.Arrived(guest);
        guest.Leisure.Shift(till.Line.SpotOf(guest), LineFacing(till));
        PaidAt = till;
    }

    // In line ----------------------------------------------------------------------------------------------------

    /// Times are in seconds of the game; -1 where one is not running.
    sealed class LineWait
    {
        public float Waited;
        public float CountedUntil = Time.Now;
        public float NextFidget = Time.Now + Dice.Free.Range(3f, 7f);
        public float NextLook;
        public float NextStepAside;
        public float HeldSince = Time.Now;
        public float FirstSince = -1;
        public float UnattendedSince = -1;
        public bool Grumbled;
        public bool Left;
    }

    bool InLine(Checkout till) =>
        till.Alive && till.Line.Has(guest) && (guest.AtTill || till.Serving == guest || guest.People.Tills.Takes(till));

    IEnumerator StandInLine(Checkout till, LineWait wait)
    {
        till.Line.Arrived(guest);
        if (guest.Node.Child("NameTag") is { } tag) tag.Active = false;
        while (!guest.Paid && InLine(till))
        {
            if (LooksElsewhere(till, wait))
            {
                wait.Left = true;
                yield break;
            }
            CountSeconds(wait);
            if (GivesUpWithTrolley(till, wait))
            {
                yield return GoWithout();
                yield break;
            }

            if (OnPlace(till.Line.SpotOf(guest))) wait.HeldSince = Time.Now;
            else
            {
                guest.AtTill = false;
                var besideLine = BesideLineWithTrolley(till);
                if (besideLine) PassTheTime(wait);
                if (besideLine || Held(till, Time.Now - wait.HeldSince))
                {
                    if (InTheWay(till, wait)) yield return guest.WalkTo(Behind(till, till.Line.PlaceOf(guest)));
                    yield return null;
                    continue;
                }
                yield return MoveUp(till);
                wait.HeldSince = Time.Now;
                yield return guest.Face(LineFacing(till));
                if (guest.Paid || !till.Line.Has(guest)) continue;
            }

            if (AlmostThere(till, wait))
            {
                guest.Bearing.PutDown(FloorBlocks.Off(till.Line.SpotOf(guest), 0.2f));
                yield return guest.Face(till.Line.FacingOf(guest));
            }
            guest.AtTill = till.Line.IsFirst(guest) && OnPlace(till.Line.SpotOf(guest));
            if (!guest.AtTill) PassTheTime(wait);
            else if (!TillChoice.Attended(till) && Time.Now >= wait.NextFidget)
            {
                yield return guest.Admired.LookAgain(overCounter: true);
                wait.NextFidget = Time.Now + Dice.Free.Range(1f, 3f);
            }
            yield return null;
        }
    }

    IEnumerator MoveUp(Checkout till)
    {
        var spot = till.Line.SpotOf(guest);
        var way = guest.Trolley.CartUser ? guest.Trolley.MoveUp(till) : guest.WalkTo(spot);
        return Away(spot) < HasteWithin ? Hurry(way) : way;
    }

    public IEnumerator Hurry(IEnumerator way)
    {
        var stroll = guest.Pace;
        guest.Pace = MathF.Max(guest.Pace, LineHaste);
        yield return way;
        guest.Pace = stroll;
    }

    /// The first in line can't get onto the last few centimetres.
    bool AlmostThere(Checkout till, LineWait wait)
    {
        var spot = till.Line.SpotOf(guest);
        return Lasting(ref wait.FirstSince, till.Line.IsFirst(guest)) > PutThereAfter && !OnPlace(spot) && Away(spot) < NearEnough;
    }

    /// Nobody has worked this till for a while, another one is staffed, and this one lets the shopper go.
    bool LooksElsewhere(Checkout till, LineWait wait)
    {
        if (guest.Trolley.CartUser) return false;
        var unattended = Lasting(ref wait.UnattendedSince, !TillChoice.Attended(till));
        if (unattended <= Patience.WithoutClerk || Time.Now < wait.NextLook) return false;
        wait.NextLook = Time.Now + LooksRoundEvery;
        if (guest.People.Tills.Pick(guest, till, attendedOnly: true) is not { } other) return false;
        return unattended > Patience.WithoutClerk + Patience.EachMetre * Away(other.Counter.FirstPlace) && till.Line.LetGo(guest);
    }

    /// For how many seconds something has been so.
    static float Lasting(ref float since, bool so)
    {
        if (!so) since = -1;
        else if (since < 0) since = Time.Now;
        return so ? Time.Now - since : 0;
    }
}
