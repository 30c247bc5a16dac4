namespace Pennyway;

/// <summary>The shopper's hands at the counter:
/// they hold out card or cash, open for the change, and thank with the hand on the heart.</summary>
public sealed class PayingHand(Shopper shopper)
{
    const float LookUpShare = 0.55f;                                      // of the way to the player's eyes
    const float LookSpeed = 3.5f;                                         // a second
    const float StretchSpeed = 4;                                         // a second
    const float ToPocketSeconds = 0.24f;
    const float PutAwaySeconds = 0.45f;                                   // seconds until the card is in it
    const float SlipInSeconds = 0.1f;                                     // seconds, the last of them
    const float PocketingSeconds = 0.4f;
    const float TakeAllSeconds = 0.35f;                                   // seconds until thanks at a till that serves itself
    const float BagSeconds = 0.8f;                                        // seconds until a bag from the player is there, at least
    const float BagTakenAfter = 0.45f;                                    // seconds after the change
    const float ClosesAfter = 0.1f;                                       // seconds after the last coin
    const float JoyTime = 1.25f;                                          // seconds that it is held up
    const float BriefJoy = 0.5f;                                          // of the time that it is held up, while others wait
    const int GladStars = 4;                                              // who gives fewer only nods
    const float OfferSeconds = 8;                                         // seconds of a friendly face, if nobody takes card or cash

    const float BeltTop = 0.85f;                                          // metres: what still comes out of the basket is no reason to bow
    const float BusyShare = 0.45f;                                        // how far the face stays with the player
    const float TurnShare = 0.2f;                                         // how far the face turns to the thing
    const float SettleSpeed = 3;                                          // a second
    const float HomingSpeed = 8;                                          // of what the fingers miss, a second
    const float MostBeyond = 0.08f;                                       // metres that the fingers aim too far at most: arms are short

    // Places for the hand, in metres: right, up, ahead
    static readonly Vector3 pocketAt = new(0.17f, 0.57f, 0.04f);
    static readonly Vector3 giving = new(0.07f, 0.87f, 0.22f);
    static readonly Vector3 taking = new(-0.03f, 0.89f, 0.2f);
    static readonly Vector3 showing = new(0.06f, 0.87f, 0.22f);
    public static readonly Vector3 Heart = new(0.01f, 0.765f, 0.13f);
    static readonly Vector3 onHeart = new(0.02f, 0.91f, 0.16f);           // of a shopper on the step at the counter
    /// <summary>The place of a hand that holds up its bag for joy: beside the face, not over the counter.</summary>
    public static readonly Vector3 BagUp = new(-0.28f, 1.15f, -0.01f);
    static readonly Vector3 onCounter = new(0.07f, 0.02f, 0.28f);         // over the belt's height

    static readonly Quaternion upright = Maths.Euler(-90, 0, 0);          // of a card

    // Where the fingers have hold of things, in metres
    static readonly Vector2 underThumb = new(0.022f, 0.018f);             // of a corner: aside and up
    static readonly Vector3 toMiddle = new(-0.037f, 0.023f, 0);           // from the thumb to the middle of a card shown
    static readonly Vector3 toItem = new(-0.05f, 0.01f, 0);               // from the thumb to the middle of goods
    static readonly Vector3 upperEdge = new(-0.012f, 0.036f, 0);          // from the middle of a card in the reader

    // Half the size of what is held out by a corner
    public static readonly Vector2 Card = new(0.046f, 0.03f);
    public static readonly Vector2 Notes = new(0.078f, 0.033f);

    Node? offer, guided;
    Vector3 pocketsFrom;                                                  // of the body: from where the card goes into the pocket
    float pocketsSince = -1;                                              // since when the card goes into the pocket
    Vector3 missing;                                                      // how far beyond the card the hand aims to be at it
    Vector2? halfSize;                                                    // half the size of a flat offer
    float thickness;                                                      // of a pile of notes: the thumb lies on the first
    float looksUp, rests, filled, handShut = -1, joyUntil;
    bool thanks;

    /// <summary>Where the hand takes something over the counter.</summary>
    public Vector3 TakingPoint => shopper.FromBody(taking);

    /// <summary>Seconds until the open right hand has all that it waits for.</summary>
    public float Awaits => handShut > 0 ? MathF.Max(0, filled - Time.Now) : 0;

    bool Pays => shopper.AtTill && shopper.Queue.PaidAt is { Alive: true, Payment.Step: not PayStep.None } till && till.Serving == shopper;

    // The player stands there and scans.
    bool Watched => shopper.AtTill && shopper.Queue.PaidAt is { Alive: true, Active: true } till && till.Serving == shopper;

    /// <summary>Where a hand goes towards a place on the counter, but never across the chest:
    /// from there on things glide by themselves.</summary>
    public Vector3 HandPlaceBefore(Vector3 place)
    {
        var from = InBody(place);
        return shopper.FromBody(new(Math.Clamp(from.X, 0.1f, 0.34f), from.Y + 0.04f, MathF.Min(from.Z, 0.36f)));
    }

    Vector3 InBody(Vector3 place) => Vector3.Transform(place - shopper.Node.Position, Quaternion.Conjugate(shopper.Node.Rotation));

    /// <summary>Takes card or cash out of the pocket and holds it out.</summary>
    public void HoldOut(Node item, Vector2 half)
    {
        (offer, halfSize, guided, handShut, pocketsSince) = (item, half, null, -1, -1);
        thickness = item.Children.Max(note => note.LocalPosition.Y);
        shopper.Arms.HandBefore(pocketAt, looks: 0.35f);
        Tween.After(ToPocketSeconds, () =>
        {
            if (offer != item) return;
            shopper.Arms.HandBefore(giving, looks: 0);
            if (Watched) shopper.Head.Smile(OfferSeconds);
        }, shopper.Node);
    }

    /// <summary>Keeps the hand at the card while it is pulled through the reader.</summary>
    public void Guide(Node card)
    {
        offer = null;
        shopper.Head.Smile(0);
        shopper.Arms.HandTo(card.Position, 0, looks: 0.15f);
        (guided, missing) = (card, default);
    }

    /// <summary>Takes the card back after it was read: the hand comes up for it, holds it, and shows it to the player.</summary>
    public void Show()
    {
        guided = null;
        shopper.Arms.HandBefore(showing, looks: 0);
    }

    public Vector3 ShownPoint => shopper.FromBody(showing + toMiddle);
    public void Hold(Node card) => (offer, halfSize, thickness) = (card, Card, 0);

    /// <summary>Puts the card into the pocket, slowly enough to be seen. Where no player serves, the hand has the bag to take:
    /// there the card slips in by itself. False: it isn't in the hand.</summary>
    public bool PutAway(Node card)
    {
        if (offer != card || !card.Alive) return false;
        card.StopTweens();
        if (Watched) (pocketsFrom, pocketsSince) = (InBody(shopper.Arms.ReachPoint), Time.Now);
        else
        {
            offer = null;
            var pocket = Vector3.Transform(shopper.FromBody(pocketAt), shopper.Node.ToLocal);
            Juice.HopTo(card, shopper.Node, pocket, upright, PutAwaySeconds, height: 0);
        }
        card.ScaleTo(0, SlipInSeconds).Delay(PutAwaySeconds - SlipInSeconds).OnDone(card.Destroy);
        return true;
    }

    /// <summary>Holds out one more thing that the shopper would like.</summary>
    public void ShowMore(Node thing)
    {
        (offer, halfSize) = (thing, null);
        shopper.Arms.HandBefore(giving, looks: 0);
    }

    /// <summary>Lets go of what the hand held out, because somebody took it.</summary>
    public void ReleaseOffer()
    {
        offer = guided = null;
        shopper.Head.Smile(0);
        shopper.Arms.LetGo();
    }

    /// <summary>Opens the hand over the counter, for what falls into it within so many seconds and goes into the pocket.</summary>
    public void OpenHand(float seconds)
    {
        offer = guided = null;
        shopper.Arms.HandBefore(taking, looks: 0);
        filled = Time.Now + seconds;
        handShut = filled + ClosesAfter;
    }

    /// <summary>Nods with shut eyes, the hand on the heart;
    /// before the player with joy, the bag held up, if the visit was a good one.</summary>
    public IEnumerator GiveThanks()
    {
        if (shopper.Queue.PaidAt is { Alive: true, Active: true })
        {
            thanks = true;                                                // the eyes stay with the player
            joyUntil = MathF.Max(joyUntil, Time.Now + BagSeconds + (shopper.Queue.PaidAt.Line.Count > 0 ? JoyTime * BriefJoy : JoyTime));
            yield return Wait.Seconds(MathF.Max(BagSeconds, Awaits + BagTakenAfter));
            yield return Rejoice();
            yield break;
        }
        var change = Awaits;
        var late = MathF.Max(0, change - TakeAllSeconds);
        yield return Wait.Seconds(TakeAllSeconds + late);
        (thanks, handShut) = (change <= 0, -1);
        shopper.People.Signs.Thank(shopper);
        if (shopper.People.Closed)
        {   // others want to go home as well: a nod on the way
            thanks = false;
            if (change <= 0) shopper.Arms.LetGo();
            shopper.Head.Nod();
            yield break;
        }
        if (change <= 0) shopper.Arms.HandBefore(Heart, looks: 0);        // otherwise the hand only now fetches the bag
        yield return Wait.Seconds(0.25f);
        shopper.Head.ShutEyes(0.5f);
        shopper.Head.Nod(1, 17);
        yield return Wait.Seconds(0.55f - late);
        thanks = false;
        shopper.Arms.LetGo();
    }

    /// <summary>Keeps the shopper for a while, as there is something to celebrate.</summary>
    public void Stay(float seconds) => joyUntil = Time.Now + seconds;

    /// <summary>Ends the joy, as the player has no more time for thanks.</summary>
    public void TakeLeave() => joyUntil = 0;

    IEnumerator Rejoice()
    {
        handShut = -1;
        shopper.Head.Nod(1, 8);
        shopper.Arms.LetGo();
        if (shopper.Stars >= GladStars)
        {
            shopper.People.Signs.Thank(shopper, closeBy: true);
            shopper.Head.Beam(joyUntil - Time.Now);
            if (!shopper.Hands.Right.Thing.Alive) shopper.Arms.HandBefore(onHeart, looks: 0);
            shopper.Arms.ReachLeft(shopper.FromBody(BagUp));
        }
        while (Time.Now < joyUntil) yield return null;
        thanks = false;
        shopper.Arms.LetGo();
    }

    /// <summary>What the eyes are on: the goods as they pass, then whatever the payment is about; null: the player.</summary>
    public Vector3? Minds
    {
        get
        {
            if (!Watched || shopper.Queue.PaidAt is not { } till) return null;
            return till.Payment.Step switch
            {
                PayStep.None => till.Belt.First is { } first && first.Position.Y > till.Node.Position.Y + BeltTop ? first.Position : null,
                PayStep.Swipe => till.Counter.TerminalPoint,
                PayStep.Change => till.Cash.DishAt,
                _ => null,
            };
        }
    }

    /// <summary>Moves what is held out with the hand, after the pose; the eyes go to whoever takes it.</summary>
    public void Mind()
    {
        if (handShut > 0 && Time.Now >= handShut) OnPocketed();
        if (pocketsSince >= 0) GoToPocket((Time.Now - pocketsSince) / PutAwaySeconds);
        var minds = Minds;
        looksUp = Maths.Towards(looksUp, LooksToPlayer(busy: minds != null), LookSpeed * Time.Delta);
        if (looksUp > 0) shopper.Head.LookUp(LookUpShare * Maths.Smooth(looksUp));
        if (minds is { } thing) shopper.Head.LookOver(thing, TurnShare);
        if (thanks && !shopper.Hands.Right.Thing.Alive) shopper.Arms.Right.Lay(shopper.Node);
        shopper.Arms.Stretches = Maths.Towards(shopper.Arms.Stretches, guided.Alive ? 1 : 0, StretchSpeed * Time.Delta);
        if (handShut > 0) shopper.Arms.Right.HoldOpen(shopper.Node);
        Rest();
        if (guided.Alive) Pull(guided);
        if (offer.Alive) offer.Position = Offered(offer);
    }

    float LooksToPlayer(bool busy)
    {
        if (busy) return BusyShare;
        return Pays || thanks || Watched ? 1 : 0;
    }

    // While the player scans, the free hand lies on the counter.
    void Rest()
    {
        var scanned = Watched && shopper.Queue.PaidAt is { Payment.Step: PayStep.None };
        var idle = !shopper.Arms.Right.Busy && !shopper.Hands.Right.Thing.Alive;
        rests = Maths.Towards(rests, scanned && idle ? 1 : 0, SettleSpeed * Time.Delta);
        if (rests <= 0 || shopper.Queue.PaidAt is not { Alive: true, Counter.BeltFront: { Alive: true } belt }) return;
        shopper.Arms.Right.Put(shopper.Node, shopper.FromBody(onCounter) with { Y = belt.Position.Y + onCounter.Y }, Maths.Smooth(rests));
        if (!shopper.Arms.Right.Busy) shopper.Arms.Right.Lean(shopper.Node);
    }

    // The hand goes along behind the reader.
    void Pull(Node card)
    {
        var edge = card.Position + Vector3.Transform(upperEdge, shopper.Node.Rotation);
        if (shopper.Arms.Right.Hook(shopper.Node) is { } held && shopper.Arms.Right.There)
            missing += (edge - held) * MathF.Min(HomingSpeed * Time.Delta, 1);
        missing *= MostBeyond / MathF.Max(missing.Length(), MostBeyond);
        shopper.Arms.Right.Reach(edge + missing);
    }

    // The middle of what is held out.
    Vector3 Offered(Node thing)
    {
        var body = shopper.Node;
        if (halfSize is not { } half) return Pinched(body.Up - 0.3f * body.Right, body.Forward) + Vector3.Transform(toItem, body.Rotation);
        Vector3 up = thing.Forward, aside = Vector3.Normalize(-body.Right + up * Vector3.Dot(body.Right, up));
        var size = Vector2.Max(half * thing.WorldScale.X - underThumb, default);
        return Pinched(up + 0.8f * aside, thing.Up) + aside * size.X + up * size.Y - thing.Up * (thickness * thing.WorldScale.X);
    }

    Vector3 Pinched(Vector3 along, Vector3 face) => shopper.Arms.Right.Pinch(along, face) ?? shopper.Arms.RightFist;

    void GoToPocket(float share)
    {
        shopper.Arms.HandBefore(Vector3.Lerp(pocketsFrom, pocketAt, Maths.Smooth(MathF.Min(share, 1))), looks: 0);
        if (share < 1) return;
        pocketsSince = -1;
        shopper.Arms.LetGo();
    }

    void OnPocketed()
    {
        handShut = -1;
        shopper.Arms.HandTo(shopper.FromBody(pocketAt), PocketingSeconds, looks: 0);
    }

    /// <summary>Ends it all, because the visit is cut short or the body goes back.</summary>
    public void End() => (offer, guided, handShut, pocketsSince, thanks) = (null, null, -1, -1, false);
}
