namespace Pennyway;

/// The end of a sale: money into the wallet, bag to the shopper, room for the next one.
partial class Checkout
{
    public const float AfterBeep = 0.3f;                                  // seconds
    const float BagFollows = 0.25f;                                       // seconds, when the player looks on

    /// `overpaid`: change given beyond what was owed.
    public void Finish(int overpaid)
    {
        var (shopper, earned, units, byCard) = (Serving.IfAlive, Math.Max(Total - overpaid, 0), lines, Paying == PayMethod.Card);
        ClearOffer();
        Cash.ShutSoon();
        ClearSale();
        if (shopper.Alive)
        {
            Line.Served(shopper);
            shopper.Paid = true;
            ServedToday++;
        }
        TakingsToday += earned;
        Safely(() => economy?.Add(economy.Soft, earned, "sale"));
        Ring(byCard);
        Haptics?.Play(HapticType.Success);
        if (shopper.Alive) LookAtThanks(shopper);
        HandBag(shopper);

        SetStep(PayStep.None);
        Raise(Sold, earned, units);
        if (shopper.Alive) Raise(Paid, shopper, earned);
        Screens.Thank();
        Line.Tell();
    }

    /// Card, terminal and till speak one after the other: all at once would be the loudest moment of the day.
    void Ring(bool byCard)
    {
        if (byCard) Tween.After(2 * AfterBeep, () => Sounds.IfAlive?.Register(), this).Real();
        else Sounds.IfAlive?.Register();
    }

    void ClearSale()
    {
        (Paying, Given, Cash.Tray, Total, Serving) = (PayMethod.None, 0, 0, 0, null);
        Reader.Clear();
        inFlight.Clear();
        Screens.ForgetLines();
    }

    void HandBag(Customer? shopper)
    {
        if (paperBag is { Alive: true } packed && shopper.Alive)
        {
            paperBag = null;
            if (Thanked) Tween.After(BagFollows, () => Safely(() => Give(packed, shopper)), packed).Real();
            else Safely(() => shopper.Goods.TakeBag(packed));
        }
        else foreach (var (_, item) in bagged) Vanish(item);
        bagged.Clear();
    }

    static void Give(Node bag, Customer shopper)
    {
        if (shopper.Alive) shopper.Goods.TakeBag(bag);
        else Vanish(bag);
    }

    public static void Vanish(Node? thing)
    {
        if (!thing.Alive) return;
        thing.StopTweens();
        thing.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(thing.Destroy);
    }

    public bool SaleBegun => Belt.Count > 0 || lines > 0 || inFlight.Count > 0 || Paying != PayMethod.None || PayStep != PayStep.None;

    public void DropSale()
    {
        unloading?.Stop();
        unloading = null;
        Serving = null;
        Total = 0;
        Discard.Drop(paperBag);
        paperBag = null;
        Screens.ShowSale(null);
    }

    /// Goods whose shopper vanished wait for the next one; after the last of the day they go back to the shop.
    public void ClearBelt()
    {
        foreach (var (product, item) in Belt)
        {
            Raise(Unpaid, product, false);
            Vanish(item);
        }
        Belt.Clear();
    }

    /// The shopper is gone without having paid: nothing of the payment may stay open.
    void AbandonSale()
    {
        unloading?.Stop();
        unloading = null;
        ClearOffer();
        Reader.Drop();
        Cash.DropNote();
        foreach (var (product, item) in bagged)
        {
            Raise(Unpaid, product, !inFlight.Contains(item));
            Vanish(item);
        }
        bagged.Clear();
        ClearSale();
        if (Cash.IsOpen) Cash.Close(animate: true);
        Vanish(paperBag);
        paperBag = null;
        lines = 0;
        SetStep(PayStep.None);
        Screens.ShowSale(null);
        Screens.ShowRegister(null);
        Screens.ShowPos(null);
    }
}
