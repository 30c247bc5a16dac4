namespace Pennyway;

/// <summary>Decides which till a shopper goes to.</summary>
public sealed class TillChoice(People people)
{
    const int MainLinePlaces = 8;                                         // places before the main till
    const int QuickTillPlaces = 4;                                        // places before the quick till, at least
    const int QuickTillItems = 5;                                         // things in a basket that is small enough for it
    const int BusyLine = 3;                                               // people at the best other till: more go to the quick till

    // What makes a line seem longer, in people
    const float OtherFloorCost = 1.5f;
    const float UnattendedCost = 1.5f;
    const float QuickTillExtra = 0.25f;
    const float MetresAsOneShopper = 10;

    readonly List<Checkout> every = [];

    /// <summary>All tills but the quick one, the main one among them; null until they are wired.</summary>
    public List<Checkout>? All { get; set; }
    public Checkout? QuickTill { get; set; }

    public static bool Attended(Checkout? till) => till is { Alive: true } && (till.Active || till.AutoServe);

    public bool Takes(Checkout? till)
    {
        if (till is not { Alive: true, Node.ActiveInTree: true }) return false;
        if (till == QuickTill) return true;
        if (people.Shop is { } shop) return shop.Tills.Takes(till);
        return All != null || till == people.Till;
    }

    int FloorOf(Checkout till) => people.Shop?.Tills.UnitOf(till)?.Floor ?? 0;

    /// <summary>All tills: the main one first, then the quick one, then the others.</summary>
    public List<Checkout> Every()
    {
        every.Clear();
        if (people.Till.Alive) every.Add(people.Till);
        if (QuickTill.Alive) every.Add(QuickTill);
        if (All != null)
            foreach (var till in All) if (till.Alive && till != people.Till && till != QuickTill) every.Add(till);
        return every;
    }

    public Checkout? Pick(Shopper shopper, Checkout? avoid = null, bool attendedOnly = false)
    {
        var at = shopper.Node.Position;
        var floor = ShopFloors.At(at.Y);
        var (best, least) = (default(Checkout), float.MaxValue);
        if (All is { Count: > 0 })
            foreach (var till in All) Weigh(till, till == people.Till ? MainLinePlaces : till.Line.Places, 0);
        else Weigh(people.Till, MainLinePlaces, 0);
        if (QuickTill is { Alive: true, Node.ActiveInTree: true } && shopper.BasketCount <= QuickTillItems && Busy(best))
            Weigh(QuickTill, Math.Max(QuickTill.Line.Places, QuickTillPlaces), QuickTillExtra);
        return best;

        static bool Busy(Checkout? till) => till is null || !Attended(till) || till.Line.Count >= BusyLine;

        void Weigh(Checkout? till, int places, float extra)
        {
            if (till is null || till == avoid || !Takes(till) || till.Line.Load >= places || attendedOnly && !Attended(till)) return;
            var tillFloor = FloorOf(till);
            if (people.Shop != null && tillFloor != floor && tillFloor != 0) return;

            var first = till.Counter.FirstPlace;
            var from = at.X;
            if (tillFloor != floor && ShopLift.Nearest(tillFloor, first.X) is { } lift) from = lift.AtOn(tillFloor);
            var score = (tillFloor != floor ? OtherFloorCost : 0)
                + till.Line.Count
                + extra
                + MathF.Abs(first.X - from) / MetresAsOneShopper
                + (Attended(till) ? 0 : UnattendedCost);
            if (score < least) (best, least) = (till, score);
        }
    }
}
