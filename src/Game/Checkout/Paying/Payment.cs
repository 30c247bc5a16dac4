namespace Pennyway;

/// <summary>How a shopper pays.</summary>
public enum PayMethod { None, Card, Cash }

/// <summary>What the till waits for while a shopper pays.</summary>
public enum PayStep { None, Offer, Change, Swipe, Keypad }

/// <summary>Paying, once all goods are in the bag: the shopper holds out a card or some cash, and the player takes it.</summary>
public sealed class Payment(Checkout till)
{
    const float OfferReach = 0.13f;                                       // of the screen's height, around what is held out
    const float CardReach = 0.13f * 1.4f;                                 // of it, around the card on the reader
    const float CardItself = 0.05f;                                       // of it, from the card's middle to its edge
    const float OverCounterFrom = 0.95f;                                  // metres
    const float HandOutSeconds = 0.5f;                                    // seconds until the hand is over the counter
    const float OfferedCardScale = 1.6f;                                  // times its size
    const float OfferedCashScale = 1.65f;                                 // times their size

    static readonly Vector3 offerSize = new(0.2f, 0.06f, 0.16f);

    Node? offered;

    public PayMethod Method { get; private set; }
    public PayStep Step { get; internal set; }
    /// <summary>Cents that the shopper hands over.</summary>
    public int Given { get; internal set; }

    /// <summary>How the next shopper pays, whatever the odds.</summary>
    public PayMethod Forced { get; set; }

    /// <summary>The card or cash that waits for a hand; later the card on the reader.</summary>
    public Node? HeldOut => offered.IfAlive ?? (Step == PayStep.Swipe ? till.Reader.Card : null);

    public void Clear() => (Method, Given) = (PayMethod.None, 0);

    public void Ask(Shopper shopper)
    {
        var cash = !till.CardOnly && (Forced == PayMethod.Cash || Forced == PayMethod.None && Dice.Free.Value() < Tills.CashShare(shopper));
        Forced = PayMethod.None;
        Method = cash ? PayMethod.Cash : PayMethod.Card;
        Given = cash ? NotesFor(till.Sale.Total) : till.Sale.Total;
        till.Cash.Tray = 0;
        till.Screens.ShowSale(null);
        till.Screens.ShowRegister(null);
        till.Screens.ShowCardReader(null);
        DropOffer();
        if (Checkout.Catalog is { } catalog)
        {
            var item = Method == PayMethod.Card ? TillProps.Card(catalog) : TillProps.Cash(catalog, Banknotes.Split(Given));
            HoldOut(shopper, item, Method == PayMethod.Card ? OfferedCardScale : OfferedCashScale);
            if (till.CardOnly) till.PauseFor(till.Reader.HoldToTerminal(shopper, item));
            else if (cash) till.PauseFor(HandOutSeconds);
        }
        SetStep(PayStep.Offer);
    }

    // Easy change while the player learns.
    int NotesFor(int total) => Banknotes.For(total, plain: till.Shop is { Day.Unhurried: true } or { Guided: true });

    // Out of the pocket, between two fingers, its face to the player.
    void HoldOut(Shopper shopper, Node item, float scale)
    {
        offered = item;
        item.Attach(till.Node);
        item.Position = shopper.HandPoint;
        item.Rotation = till.View.Alive ? Maths.Look(till.View.Node.Up, -till.View.Node.Forward) : Maths.Euler(-55, 0, 0);
        if (Method == PayMethod.Cash) item.Rotation *= Maths.Euler(0, -7, 0);
        item.Scale = default;
        item.ScaleTo(scale, 0.2f).Ease(Ease.OutBack).Delay(0.2f);
        item.Add(new BoxCollider { Size = offerSize, Trigger = true });
        shopper.Paying.HoldOut(item, Method == PayMethod.Card ? PayingHand.Card : PayingHand.Notes);
    }

    /// <summary>Where the shopper's hand is when it takes something.</summary>
    public Vector3 HandPoint => till.Serving.IfAlive?.Paying.TakingPoint ?? till.Counter.FirstPlace + new Vector3(0, 0.93f, 0);

    /// <summary>Takes back what was held out, because nobody waits for it any more: a card goes into its pocket.</summary>
    public void DropOffer()
    {
        if (offered.Alive && (Method != PayMethod.Card || till.Serving.IfAlive?.Paying.PutAway(offered) != true))
        {
            offered.StopTweens();
            offered.Destroy();
            till.Serving.IfAlive?.Paying.ReleaseOffer();
        }
        offered = null;
    }

    /// <summary>Takes what is held out, for the player or for a till that serves itself.</summary>
    public void TakeOffer()
    {
        if (Step != PayStep.Offer) return;
        var item = offered.IfAlive;
        offered = null;
        if (item.Alive)
        {
            till.Hops.Stop(item, finish: false);
            item.StopTweens();
            item.Get<BoxCollider>()?.DestroyNow();
        }
        till.Haptics?.Play(HapticType.Light);
        if (Method == PayMethod.Card)
        {
            if (item.Alive) till.Serving.IfAlive?.Paying.Guide(item);
            till.Reader.Lay(item);
            return;
        }
        till.Serving.IfAlive?.Paying.ReleaseOffer();
        till.Cash.TakeNote(item);
    }

    /// <summary>Answers a press while somebody pays; `hits` nearest first. True when it was for the payment.</summary>
    public bool Press(Vector2 at, List<RayHit> hits)
    {
        if (Method == PayMethod.None || till.AutoServe) return false;
        switch (Step)
        {
            case PayStep.Offer when offered.Alive:
                if (!IsHit(offered, hits) && (OnTerminal(hits) || !Near(offered, at, OfferReach) && !OnShopper(at))) return false;
                TakeOffer();
                return true;
            case PayStep.Swipe when till.Reader.Card is { } laid:
                if (!Near(laid, at, CardReach)) return false;
                till.Reader.BeginSwipe(laid, at);
                return true;
            case PayStep.Change when till.Cash.IsOpen:
                if (till.Cash.Press(hits)) return true;
                if (till is not { Active: true, Shop: { } shop } || !OnShopper(at)) return false;
                shop.Tills.SubmitCash();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Whether what the sale waits for lies under the finger: before the payment, goods on the belt.</summary>
    public bool Wants(Vector2 at, List<RayHit> hits) => Step switch
    {
        PayStep.Offer => offered.Alive && (IsHit(offered, hits) || OnTerminal(hits)),
        PayStep.Swipe => till.Reader.Card is { } laid && Near(laid, at, CardReach) || OnTerminal(hits),
        PayStep.Keypad => OnTerminal(hits),
        PayStep.Change => till.Cash.Wants(hits),
        _ => hits.Exists(hit => till.Belt.IndexOf(hit.Box.Node) >= 0),
    };

    /// <summary>Whether a finger is on the reader, and not on the card that stands in it.</summary>
    public bool OnReader(Vector2 at, List<RayHit> hits) =>
        OnTerminal(hits) && !(till.Reader.Card is { } laid && Near(laid, at, CardItself));

    bool OnTerminal(List<RayHit> hits) =>
        Method == PayMethod.Card && till.Counter.Terminal is { Alive: true } terminal && IsHit(terminal, hits);

    static bool IsHit(Node thing, List<RayHit> hits) => hits.Exists(hit => TillFingers.Under(hit.Box.Node, thing));

    // Whoever pays, as far as they show over the counter.
    bool OnShopper(Vector2 at)
    {
        if (till is not { View: { Alive: true } view, Serving: { Alive: true } shopper }) return false;
        var ray = view.RayAt(at);
        return shopper.Meets(ray, out var away) && (ray.From + ray.Along * away).Y > till.Node.Position.Y + OverCounterFrom;
    }

    bool Near(Node thing, Vector2 at, float reach) =>
        till.View is { Alive: true } view && view.OnScreen(thing.Position) is { } point
        && Vector2.Distance(point, at) <= reach * view.PixelHeight;

    public void SetStep(PayStep step)
    {
        Step = step;
        TellStep();
    }

    /// <summary>Tells camera and display which step the payment has come to.</summary>
    public void TellStep()
    {
        if (till is { Active: true, Shop: { } shop }) Unfailing.Do(till, () => shop.TillView.OnPayStep(Step));
    }
}
