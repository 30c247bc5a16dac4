namespace Pennyway;

/// All goods are in the bag: the shopper holds out a card or some cash, and the player takes it.
partial class Checkout
{
    const float AskAfter = 0.2f;                                          // seconds after the last scan
    const float EasyReach = 0.13f, CardReach = 0.13f * 1.4f;              // of the screen's height, around what is held out
    const float OfferedCard = 1.6f, OfferedCash = 1.65f;                   // scales

    static readonly Vector3 OfferSize = new(0.2f, 0.06f, 0.16f);

    public const float ThanksSeen = 2;                                          // seconds

    Node? offered;
    float thankedUntil;
    Customer? thanks;                                                     // who gives them

    public PayMethod Paying { get; protected set; }
    public PayStep PayStep { get; protected set; }
    public int Given { get; protected set; }                              // cents that the shopper hands over

    /// How the next one pays, whatever the odds.
    public PayMethod Next { get; set; }

    /// The card or cash that waits for a hand; later the card on the reader.
    public Node? HeldOut => offered.IfAlive ?? (PayStep == PayStep.Swipe ? Reader.Card : null);

    void CheckDone()
    {
        if (SaleComplete) Tween.After(AskAfter, AskPayment, this).Real();
    }

    bool SaleComplete => Serving is { Alive: true, BasketCount: 0 } && Paying == PayMethod.None && unloading is not { Running: true } && Belt.Count == 0 && inFlight.Count == 0 && lines > 0;

    void AskPayment()
    {
        if (!Serving.Alive || Paying != PayMethod.None || inFlight.Count > 0 || Belt.Count > 0) return;
        var shopper = Serving;
        var cash = !CardOnly && (Next == PayMethod.Cash || Next == PayMethod.None && Dice.Free.Value() < Tills.CashShare(shopper));
        Next = PayMethod.None;
        (Paying, Given, Cash.Tray) = cash ? (PayMethod.Cash, Banknotes.For(Total, plain: Shop is { FirstDayCalm: true } or { Guided: true }), 0) : (PayMethod.Card, Total, 0);
        Screens.ShowSale(null);
        Screens.ShowRegister(null);
        Screens.ShowPos(null);
        Offer();
    }

    void Offer()
    {
        if (!Serving.Alive) return;
        ClearOffer();
        if (Catalog is { } catalog)
        {
            var item = Paying == PayMethod.Card ? TillProps.Card(catalog) : TillProps.Cash(catalog, Banknotes.Split(Given));
            HoldOut(Serving, item, Paying == PayMethod.Card ? OfferedCard : OfferedCash);
            if (CardOnly) nextAuto = Time.Now + Reader.Touch(Serving, item);
        }
        SetStep(PayStep.Offer);
    }

    /// Out of the pocket, between two fingers, its face to the player.
    void HoldOut(Customer shopper, Node item, float scale)
    {
        offered = item;
        item.Attach(Node);
        item.Position = shopper.HandPoint;
        item.Rotation = View.Alive ? Maths.Look(View.Node.Up, -View.Node.Forward) : Maths.Euler(-55, 0, 0);
        if (Paying == PayMethod.Cash) item.Rotation *= Maths.Euler(0, -7, 0);
        item.Scale = default;
        item.ScaleTo(scale, 0.2f).Ease(Ease.OutBack).Delay(0.2f);
        item.Add(new BoxCollider { Size = OfferSize, Trigger = true });
        shopper.Paying.HoldOut(item, Paying == PayMethod.Card ? PayingHand.Card : PayingHand.Notes);
    }

    /// Where the shopper's hand is when it takes something.
    public Vector3 OfferPoint => Serving.IfAlive?.Paying.TakingPoint ?? Counter.FirstPlace + new Vector3(0, 0.93f, 0);

    void ClearOffer()
    {
        if (offered.Alive)
        {
            offered.StopTweens();
            offered.Destroy();
            Serving.IfAlive?.Paying.Handed();
        }
        offered = null;
    }

    /// The player, or a till that serves itself, takes what is held out.
    void TakeOffer()
    {
        if (PayStep != PayStep.Offer) return;
        var item = offered.IfAlive;
        offered = null;
        if (item.Alive)
        {
            StopHop(item, finish: false);
            item.StopTweens();
            DropCollider(item);
        }
        Haptics?.Play(HapticType.Light);
        if (Paying == PayMethod.Card)
        {
            if (item.Alive) Serving.IfAlive?.Paying.Guide(item);
            Reader.Lay(item);
            return;
        }
        Serving.IfAlive?.Paying.Handed();
        Cash.TakeNote(item);
    }

    /// A press while somebody pays; `hits` nearest first. True when it was for the payment.
    bool PressPayment(Vector2 at, List<RayHit> hits)
    {
        if (Paying == PayMethod.None || AutoServe) return false;
        switch (PayStep)
        {
            case PayStep.Offer when offered.Alive:
                if (!Near(offered, at, EasyReach) && !hits.Exists(hit => Under(hit.Box.Node, offered))) return false;
                TakeOffer();
                return true;
            case PayStep.Swipe when Reader.Card is { } laid:
                if (!Near(laid, at, CardReach)) return false;
                Reader.BeginSwipe(laid, at);
                return true;
            case PayStep.Change when Cash.IsOpen:
                return Cash.Press(hits);
            default:
                return false;
        }
    }

    bool Near(Node thing, Vector2 at, float reach)
    {
        if (!View.Alive) return false;
        var point = View.ToScreen(thing.Position);
        return point.Z > 0 && (new Vector2(point.X, point.Y) - at).Length() <= reach * View.PixelHeight;
    }

    public static bool Under(Node? node, Node? root)
    {
        if (!root.Alive) return false;
        for (; node.Alive; node = node.Parent) if (node == root) return true;
        return false;
    }

    public void SetStep(PayStep step)
    {
        PayStep = step;
        TellStep();
    }

    /// Camera and display follow the payment.
    void TellStep()
    {
        if (AtHand) Safely(() => Shop!.TillView.OnPayStep(PayStep));
    }

    /// The camera looks over the open drawer.
    public bool OverDrawer => PayStep == PayStep.Change && Cash.IsOpen;

    /// Who has just paid the player is looked at, until the next one's turn.
    public bool Thanked => Time.Real + 0.01f < thankedUntil;

    /// Whom the player looks at over the counter.
    public Customer? Guest => Serving.IfAlive ?? (Thanked ? thanks.IfAlive : null);

    void LookAtThanks(Customer shopper)
    {
        if (!Active || AutoServe) return;
        thanks = shopper;
        thankedUntil = Time.Real + ThanksSeen;
        Tween.After(ThanksSeen, TellStep, this).Real();
    }

    void EndThanks()
    {
        if (!Thanked) return;
        thankedUntil = 0;
        TellStep();
    }

    /// How the camera looks at this step; null: like at the rest of the sale.
    public (Vector3 Position, Quaternion Rotation)? StepPose => OverDrawer ? DrawerDip : PayStep is PayStep.Swipe or PayStep.Keypad ? CardDip : Thanked ? ThanksDip : null;
}
