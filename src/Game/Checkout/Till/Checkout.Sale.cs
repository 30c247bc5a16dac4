namespace Pennyway;

/// The end of a sale: money into the wallet, bag to the shopper, room for the next one.
partial class Checkout
{
    const float ThanksSeconds = 1.6f, AfterBeep = 0.3f;

    /// `overpaid`: change given beyond what was owed.
    void Finish(int overpaid)
    {
        var (shopper, earned, units, byCard) = (Serving.IfAlive, Math.Max(Total - overpaid, 0), lines, Paying == PayMethod.Card);
        ClearOffer();
        ShutSoon();
        ClearSale();
        if (shopper.Alive)
        {
            Line.Served(shopper);
            shopper.Paid = true;
            CountServed(units);
        }
        TakingsToday += earned;
        Safely(() => economy?.Add(economy.Soft, earned, "sale"));
        Ring(byCard);
        haptics?.Play(HapticType.Success);
        HandBag(shopper);

        SetStep(PayStep.None);
        Raise(Sold, earned, units);
        if (shopper.Alive) Raise(Paid, shopper, earned);
        Thank();
        Line.Changed?.Invoke();
    }

    /// Card, terminal and till speak one after the other: all at once would be the loudest moment of the day.
    void Ring(bool byCard)
    {
        if (byCard) Tween.After(2 * AfterBeep, () => Sounds.IfAlive?.Register(), this).Real();
        else Sounds.IfAlive?.Register();
    }

    void ClearSale()
    {
        (Paying, Given, Tray, Total, Typed, Serving) = (PayMethod.None, 0, 0, 0, 0, null);
        swipingCard = false;
        inFlight.Clear();
        (lineBefore, lastLine) = (null, null);
    }

    public void CountServed(int units)
    {
        ServedToday++;
        if (units <= SmallSale) SmallServedToday++;
    }

    void HandBag(Customer? shopper)
    {
        if (paperBag is { Alive: true } packed && shopper.Alive)
        {
            paperBag = null;
            Safely(() => shopper.TakeBag(packed));
        }
        else foreach (var (_, item) in bagged) Vanish(item);
        bagged.Clear();
    }

    static void Vanish(Node? thing)
    {
        if (!thing.Alive) return;
        thing.StopTweens();
        thing.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(thing.Destroy);
    }

    void Thank()
    {
        Show(null);
        ShowRegister(Tr.Get("<align=center><size=120%>Teşekkürler!</size></align>"));
        ShowPos(null);
        var version = registerVersion;
        Tween.After(ThanksSeconds, () =>
        {
            if (version == registerVersion) ShowRegister(null);
        }, this).Real();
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
        Show(null);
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
        Vanish(card);
        Vanish(note);
        (card, note) = (null, null);
        foreach (var (product, item) in bagged)
        {
            Raise(Unpaid, product, !inFlight.Contains(item));
            Vanish(item);
        }
        bagged.Clear();
        ClearSale();
        if (drawer.Alive) CloseDrawer(animate: true);
        Vanish(paperBag);
        paperBag = null;
        lines = 0;
        SetStep(PayStep.None);
        Show(null);
        ShowRegister(null);
        ShowPos(null);
    }
}
