namespace Pennyway;

/// <summary>Paying: which till, moving up in its line, and a look at the others while nobody works there.
/// How long a shopper waits stands in `Patience`. Nobody ever gives up, but for those with a trolley (`Queueing.Trolley.cs`).</summary>
public sealed partial class Queueing(Shopper shopper)
{
    const float LooksRoundEvery = 2;                                      // seconds
    const float StepsAsideEvery = 4;                                      // seconds
    const float NearEnough = 0.3f;                                        // metres: the first in line may be put on a place so near
    const float PutThereAfter = 12;                                       // seconds until the first in line is put there
    const float StandsWithin = 1.2f;                                      // metres from the place: one has come to the line
    const float LineHaste = 1.7f;                                         // metres a second, to close up
    const float StepUpHaste = 2;                                          // metres a second, to the player whose till is free
    const float HasteWithin = 6;                                          // metres; from further off one walks as ever
    const float FarewellSeconds = 1.6f;

    /// <summary>How many seconds the shopper has been in line.</summary>
    public float Queued { get; private set; }

    public Checkout? PaidAt { get; private set; }

    public IEnumerator QueueAndPay(ShopFront front)
    {
        Checkout? left = null;
        LineWait? before = null;                                          // at another till: patience runs on
        while (!shopper.Paid && !GaveUp)
        {
            if (shopper.Trolley.HasTrolley)
            {
                yield return QueueWithTrolley();
                continue;
            }
            var till = shopper.Rescue.LineTill() ?? NextTill(left);
            left = null;
            if (till is null)
            {
                yield return shopper.CatNear(5, 0.3f) is { } cat ? shopper.PetCat(cat, talks: false) : shopper.Around.AtShelves();
                continue;
            }
            if (!till.Line.Has(shopper)) yield return LineUp(till);
            PaidAt = till;
            if (InLine(till))
            {
                var wait = before = new LineWait { Waited = before?.Waited ?? 0, Grumbled = before is { Grumbled: true } };
                yield return StandInLine(till, wait);
                if (shopper.Paid) break;
                if (wait.GaveUp) left = till;
                shopper.AtTill = false;
                shopper.Clock.Hide();
            }
            till.Line.Leave(shopper);
        }
        shopper.AtTill = false;
        shopper.Clock.Hide();
        shopper.Opinion.JudgeVisit();
        if (!GaveUp) yield return MakeRoom(front);
    }

    // Anywhere but at the one just left, best where somebody works.
    Checkout? NextTill(Checkout? left)
    {
        var tills = shopper.People.Tills;
        return (left.Alive ? tills.Pick(shopper, left, attendedOnly: true) : null) ?? tills.Pick(shopper, left);
    }

    // The next one waits for the place.
    IEnumerator MakeRoom(ShopFront front)
    {
        yield return shopper.Paying.GiveThanks();
        shopper.Bearing.LookBack(FarewellSeconds);
        if (shopper.Trolley.HasTrolley || !PaidAt.Alive) yield break;
        if (PaidAt.Line.WayPast(front.Inside) is { } past) yield return Hurry(shopper.WalkTo(past, through: true));
    }

    // Into a line ------------------------------------------------------------------------------------------------

    IEnumerator LineUp(Checkout till)
    {
        yield return LeaveAisle(till);
        till.Line.Join(shopper);
        PaidAt = till;
        var place = till.Line.ComingPlace(shopper);
        if (PlaceTaken(till, 0)) yield return shopper.WalkTo(Behind(till, place));
        else if (MetresTo(till.Line.Entry) < MetresTo(till.Line.Spot(place))) yield return shopper.WalkTo(till.Line.Entry, through: true);
    }

    // Nobody cuts through the line that runs past the shelves.
    IEnumerator LeaveAisle(Checkout till)
    {
        const float firstAisleX = 0.6f;                                   // metres to the right
        const float crossingZ = -1.3f;                                    // metres into the shop, before the aisles
        var (here, main) = (shopper.Node.Position, till == shopper.People.Till);
        if (ShopFloors.At(here.Y) != 0 || here.X <= firstAisleX || !main && till != shopper.People.Tills.QuickTill) yield break;
        yield return shopper.Leisure.Stroll(shopper.FreeSpot(new(here.X, 0, crossingZ), Shopper.TakenAside), through: true);
        if (main) yield return shopper.Leisure.Stroll(shopper.FreeSpot(GroundFloor.AisleEnd, Shopper.TakenAside), through: true);
    }

    /// <summary>Whether the shopper may as well stand in another line: they have all they want, and look round or wait.
    /// Who only stopped on a way would walk it to its end first.</summary>
    public bool MayQueueElsewhere
    {
        get
        {
            if (shopper.Paid || shopper.Rescue.Recovering || shopper.AtTill || shopper.GaitSpeed != 0) return false;
            if (shopper.Vip || shopper.Trolley.HasTrolley || shopper.Leisure.AtDoor || shopper.Leisure.PassesBy) return false;
            return shopper.Around.Lingers ? shopper.Around.HasAll : shopper.Rescue.LineTill() is { } till && !till.Line.IsFirst(shopper);
        }
    }

    /// <summary>Puts the shopper into that till's line at once, while nobody looks.</summary>
    public void QueueAt(Checkout till)
    {
        shopper.Rescue.LineTill()?.Line.LetGo(shopper);
        till.Line.Join(shopper);
        till.Line.OnArrived(shopper);
        till.Line.Stands(shopper);
        shopper.Leisure.Shift(till.Line.SpotOf(shopper), LineFacing(till));
        PaidAt = till;
    }

    // In line ----------------------------------------------------------------------------------------------------

    // Times are in seconds of the game; -1 where one is not running.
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
        public bool GaveUp;
    }

    bool InLine(Checkout till) =>
        till.Alive && till.Line.Has(shopper) && (shopper.AtTill || till.Serving == shopper || shopper.People.Tills.Takes(till));

    IEnumerator StandInLine(Checkout till, LineWait wait)
    {
        till.Line.OnArrived(shopper);
        if (shopper.Node.Child("NameTag") is { } tag) tag.Active = false;
        while (!shopper.Paid && InLine(till))
        {
            if (LooksElsewhere(till, wait))
            {
                wait.GaveUp = true;
                yield break;
            }
            CountSeconds(wait);
            if (GivesUpWithTrolley(till, wait))
            {
                yield return GoWithout();
                yield break;
            }

            if (MetresTo(till.Line.SpotOf(shopper)) < StandsWithin) till.Line.Stands(shopper);
            if (OnPlace(till.Line.SpotOf(shopper))) wait.HeldSince = Time.Now;
            else
            {
                shopper.AtTill = false;
                if (CantMoveUp(till, wait))
                {
                    if (InTheWay(till, wait)) yield return shopper.WalkTo(Behind(till, till.Line.PlaceOf(shopper)));
                    yield return null;
                    continue;
                }
                yield return MoveUp(till, wait);
                if (shopper.Paid || !till.Line.Has(shopper)) continue;
            }

            if (AlmostThere(till, wait)) yield return StepOnPlace(till);
            shopper.AtTill = till.Line.IsFirst(shopper) && OnPlace(till.Line.SpotOf(shopper));
            if (!shopper.AtTill) PassTheTime(wait);
            else if (!TillChoice.Attended(till) && Time.Now >= wait.NextFidget) yield return LookOverCounter(wait);
            yield return null;
        }
    }

    // Somebody is still in the way, or with a trolley one waits beside a long line.
    bool CantMoveUp(Checkout till, LineWait wait)
    {
        if (!BesideLineWithTrolley(till)) return PlaceTaken(till, Time.Now - wait.HeldSince);
        PassTheTime(wait);
        return true;
    }

    IEnumerator MoveUp(Checkout till, LineWait wait)
    {
        var spot = till.Line.SpotOf(shopper);
        var way = shopper.Trolley.HasTrolley ? shopper.Trolley.MoveUp(till) : shopper.WalkTo(spot);
        yield return MetresTo(spot) < HasteWithin ? Hurry(way, till.Active && till.Line.IsFirst(shopper) ? StepUpHaste : LineHaste) : way;
        wait.HeldSince = Time.Now;
        yield return shopper.Face(LineFacing(till));
    }

    IEnumerator StepOnPlace(Checkout till)
    {
        shopper.Bearing.PutDown(FloorBlocks.PushOut(till.Line.SpotOf(shopper), 0.2f));
        yield return shopper.Face(till.Line.FacingOf(shopper));
    }

    IEnumerator LookOverCounter(LineWait wait)
    {
        yield return shopper.Admired.LookAgain(overCounter: true);
        wait.NextFidget = Time.Now + Dice.Free.Range(1f, 3f);
    }

    /// <summary>Goes a way more briskly than the shopper walks else.</summary>
    public IEnumerator Hurry(IEnumerator way, float haste = LineHaste)
    {
        var stroll = shopper.Pace;
        shopper.Pace = MathF.Max(shopper.Pace, haste);
        yield return way;
        shopper.Pace = stroll;
    }

    // The first in line can't get onto the last few centimetres.
    bool AlmostThere(Checkout till, LineWait wait)
    {
        var spot = till.Line.SpotOf(shopper);
        return Lasting(ref wait.FirstSince, till.Line.IsFirst(shopper)) > PutThereAfter && !OnPlace(spot) && MetresTo(spot) < NearEnough;
    }

    // Nobody has worked this till for a while, another one is staffed, and this one lets the shopper go.
    bool LooksElsewhere(Checkout till, LineWait wait)
    {
        if (shopper.Trolley.HasTrolley) return false;
        var unattended = Lasting(ref wait.UnattendedSince, !TillChoice.Attended(till));
        if (unattended <= Patience.WithoutCashier || Time.Now < wait.NextLook) return false;
        wait.NextLook = Time.Now + LooksRoundEvery;
        return shopper.People.Tills.Pick(shopper, till, attendedOnly: true) != null && till.Line.LetGo(shopper);
    }

    // For how many seconds something has been so.
    static float Lasting(ref float since, bool so)
    {
        if (!so) since = -1;
        else if (since < 0) since = Time.Now;
        return so ? Time.Now - since : 0;
    }
}
