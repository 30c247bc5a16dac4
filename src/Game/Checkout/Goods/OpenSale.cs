namespace Pennyway;

/// <summary>The sale under way: what was scanned, what it comes to in cents, and how it ends.</summary>
public sealed class OpenSale(Checkout till)
{
    const float StuckAfter = 2;                                           // seconds without progress in a sale that is complete
    const float AskAfter = 0.1f;                                          // seconds after the last scan

    readonly HashSet<Node> underWay = [];                                 // off the belt, not counted yet
    readonly List<ProductDefinition> rung = [];                           // scanned, and not paid for yet
    readonly List<int> prices = [];                                       // what each item that was scanned costs, in cents
    float lastProgress;

    public int Total { get; internal set; }
    public int Goods => rung.Count;
    public IReadOnlyList<ProductDefinition> Rung => rung;

    public event Action<ProductDefinition>? Scanned;
    /// <summary>Raised for each item that is paid for, one after the other, with its price in cents.</summary>
    public event Action<ProductDefinition, int>? Bought;
    /// <summary>Raised when a sale is paid for, with its cents and its items.</summary>
    public event Action<int, int>? Sold;
    public event Action<Shopper, int>? Paid;                              // cents
    /// <summary>Raised for each item whose shopper vanished without paying.</summary>
    public event Action<ProductDefinition>? Unpaid;

    /// <summary>Whether the sale has begun, so that nobody can leave it any more.</summary>
    public bool Begun => till.Belt.Count > 0 || Goods > 0 || underWay.Count > 0
        || till.Payment.Method != PayMethod.None || till.Payment.Step != PayStep.None;

    bool Complete => Goods > 0 && till is
    {
        Serving: { Alive: true, BasketCount: 0 },
        Belt: { Unloading: false, Count: 0 },
        Payment.Method: PayMethod.None,
    };

    public void Begin() => Clear();

    void Clear()
    {
        underWay.Clear();
        rung.Clear();
        prices.Clear();
        Total = 0;
    }

    // Goods on their way over the glass ----------------------------------------------------------------------------------

    /// <summary>Notes that the sale goes on, so that nobody takes it for stuck.</summary>
    public void NoteProgress() => lastProgress = Time.Now;

    /// <summary>Notes an item that is on its way from the belt to the glass.</summary>
    public void Taken(Node item)
    {
        underWay.Add(item);
        NoteProgress();
    }

    /// <summary>Adds an item that has reached the glass to the sale.</summary>
    public void Count(ProductDefinition product, Node item)
    {
        underWay.Remove(item);
        NoteProgress();
        Unfailing.Do(till, () =>
        {
            var price = till.PriceOf(product);
            Total += price;
            rung.Add(product);
            prices.Add(price);
            Unfailing.Tell(till, Scanned, product);
            till.Glass.Beep(product, price);
        });
        CheckDone();
    }

    public int DropGone() => underWay.Count > 0 ? underWay.RemoveWhere(static item => !item.Alive) : 0;

    /// <summary>Lists the goods between belt and glass, for whoever counts what shoppers still carry.</summary>
    public void ListUnderWay(List<Node> into)
    {
        into.Clear();
        foreach (var item in underWay) if (item.Alive) into.Add(item);
    }

    // Its end ------------------------------------------------------------------------------------------------------------

    public void CheckDone()
    {
        if (Complete && underWay.Count == 0) Tween.After(AskAfter, AskPayment, till).Real();
    }

    void AskPayment()
    {
        if (underWay.Count > 0 || till is not { Payment.Method: PayMethod.None, Belt.Count: 0 }) return;
        if (till.Serving is { Alive: true } shopper) till.Payment.Ask(shopper);
    }

    /// <summary>Asks for the payment of a sale that is complete but stuck.</summary>
    public void Watch()
    {
        if (!Complete)
        {
            NoteProgress();
            return;
        }
        if (Time.Now - lastProgress < StuckAfter) return;
        NoteProgress();
        if (underWay.Count > 0) Device.Log($"[Checkout] {till.Node.Name}: {underWay.Count} item(s) never reached the glass; asking for the payment");
        underWay.Clear();
        AskPayment();
    }

    /// <summary>Ends the sale: money into the wallet, bag to the shopper, room for the next one.
    /// `overpaid`: change given beyond what was owed.</summary>
    public void Finish(int overpaid)
    {
        var (shopper, byCard) = (till.Serving.IfAlive, till.Payment.Method == PayMethod.Card);
        var (earned, goods) = (Math.Max(Total - overpaid, 0), rung.Zip(prices).ToArray());
        till.Payment.DropOffer();
        till.Cash.ShutSoon();
        Close();
        if (shopper.Alive)
        {
            till.Line.OnServed(shopper);
            shopper.Paid = true;
            till.ServedToday++;
        }
        till.TakingsToday += earned;
        Unfailing.Do(till, () => till.Economy?.Add(till.Economy.Soft, earned, MoneyReason.Sale.ToString()));
        Ring(byCard);
        till.Haptics?.Play(HapticType.Success);
        if (shopper.Alive) till.Thanks.Begin(shopper);
        till.Bag.HandTo(shopper);

        till.Payment.SetStep(PayStep.None);
        foreach (var (product, price) in goods) Unfailing.Tell(till, Bought, product, price);
        Unfailing.Tell(till, Sold, earned, goods.Length);
        if (shopper.Alive) Unfailing.Tell(till, Paid, shopper, earned);
        till.Screens.Thank();
        till.Line.Tell();
    }

    // Card, terminal and till speak one after the other: all at once would be the loudest moment of the day.
    void Ring(bool byCard)
    {
        if (byCard) Tween.After(2 * CardReader.ApprovedAfter, () => till.OwnSounds?.Register(), till).Real();
        else till.OwnSounds?.Register();
    }

    // Nobody is served any more, and nothing is owed.
    void Close()
    {
        till.Payment.Clear();
        till.Cash.Tray = 0;
        till.Dismiss();
        till.Reader.Clear();
        Clear();
        till.Screens.ForgetLines();
    }

    /// <summary>Ends the sale, as the shopper steps back from the counter before anything was laid down.</summary>
    public void CallOff()
    {
        till.Belt.StopUnloading();
        till.Dismiss();
        Total = 0;
        till.Bag.Remove();
        till.Screens.ShowSale(null);
    }

    /// <summary>Ends the sale of a shopper who is gone without having paid: nothing of the payment may stay open.</summary>
    public void Abandon()
    {
        till.Belt.StopUnloading();
        till.Payment.DropOffer();
        till.Reader.RemoveCard();
        till.Cash.DropNote();
        till.Bag.Empty();
        Close();
        if (till.Cash.IsOpen) till.Cash.Close(animate: true);
        till.Bag.Vanish();
        till.Payment.SetStep(PayStep.None);
        till.Screens.ShowSale(null);
        till.Screens.ShowRegister(null);
        till.Screens.ShowCardReader(null);
    }

    /// <summary>Gives goods that nobody pays back to the shop.</summary>
    public void TakeBack(ProductDefinition product) => Unfailing.Tell(till, Unpaid, product);
}
