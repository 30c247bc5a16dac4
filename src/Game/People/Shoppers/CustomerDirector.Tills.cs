/*
 * Chooses a till by score, the lowest winning. PickTill weighs the ordinary tills first and the
 * kiosk only if it suits the basket and the best so far is missing, unattended or crowded;
 * TillTakes says which tills are open at all.
 */
namespace Pennyway;

/// Which till a shopper goes to.
partial class CustomerDirector
{
    const int MainLine = 8;                                               // places before the main till
    const int KioskItems = 5, KioskBusyLine = 3;                          // a small basket; a line that sends it to the kiosk
    const float OtherFloor = 1.5f, Unattended = 1.5f, KioskExtra = 0.25f, InView = 1, MetresAsOneShopper = 10;

    /// <summary>
    /// Refilled by each EveryTill call, so a caller must not keep the result.
    /// </summary>
    readonly List<Checkout> every = [];

    /// All tills, the main one among them.
    public List<Checkout>? Tills { get; set; }
    public Func<Checkout, bool>? TillOpen { get; set; }
    public Func<Checkout, int>? TillFloor { get; set; }
    public Checkout? Kiosk { get; set; }

    public static bool Attended(Checkout? till) => till is { Alive: true } && (till.Active || till.AutoServe);

    public bool TillTakes(Checkout? till)
    {
        if (till is not { Alive: true, Node.ActiveInTree: true }) return false;
        // The kiosk needs no opening; without TillOpen only the main till takes shoppers.
        return till == Kiosk || (TillOpen?.Invoke(till) ?? till == Till);
    }

    bool AtTheTill(Customer shopper)
    {
        if (Till.Alive && Till.Line.Has(shopper)) return true;
        if (Tills != null)
            foreach (var till in Tills) if (till.Alive && till.Line.Has(shopper)) return true;
        return false;
    }

    /// The main till first, then the kiosk, then the others.
    internal List<Checkout> EveryTill()
    {
        every.Clear();
        if (Till.Alive) every.Add(Till);
        if (Kiosk.Alive) every.Add(Kiosk);
        if (Tills != null)
            foreach (var till in Tills) if (till.Alive && till != Till && till != Kiosk) every.Add(till);
        return every;
    }

    /// <summary>
    /// Null if no till will do.
    /// </summary>
    public Checkout? PickTill(Customer shopper, Checkout? avoid = null, bool attendedOnly = false)
    {
        var at = shopper.Node.Position;
        var floor = ShopFloors.At(at.Y);
        var (best, least) = (default(Checkout), float.MaxValue);
        if (Tills is { Count: > 0 })
            foreach (var till in Tills) Weigh(till, till == Till ? MainLine : till.Line.Places, 0);
        else Weigh(Till, MainLine, 0);
        if (Kiosk is { Alive: true, Node.ActiveInTree: true } && shopper.BasketCount <= KioskItems && (best is null || !Attended(best) || best.Line.Count >= KioskBusyLine))
            Weigh(Kiosk, Math.Max(Kiosk.Line.Places, 4), KioskExtra);
        return best;

        void Weigh(Checkout? till, int places, float extra)
        {
            if (till is null || till == avoid || !TillTakes(till) || till.Line.Load >= places || attendedOnly && !Attended(till)) return;
            var tillFloor = TillFloor?.Invoke(till) ?? 0;
            // From another floor only tills on floor 0 are considered.
            if (TillFloor != null && tillFloor != floor && tillFloor != 0) return;

            var first = till.Counter.FirstPlace;
            var from = at.X;
            // The walk counts from where the lift lets out on the till's floor.
            if (tillFloor != floor && ShopLift.Nearest(tillFloor, first.X) is { } lift) from = lift.AtOn(tillFloor);
            // Everything is measured in shoppers waiting. An attended till with two in line, 5 m
            // off, scores 2.5; an empty unattended one at the same distance scores 2 and wins.
            var score = (tillFloor != floor ? OtherFloor : 0) + till.Line.Count + extra + MathF.Abs(first.X - from) / MetresAsOneShopper + (Attended(till) ? 0 : Unattended) - (Limelight.Shows(first) ? InView : 0);
            // On a tie the till weighed earlier stays.
            if (score < least) (best, least) = (till, score);
        }
    }
}
