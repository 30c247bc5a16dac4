namespace Pennyway;

/// At the counter: looks up and holds out card or cash, opens the hand for the change, thanks with the hand on the heart.
public sealed class PayingHand(Customer guest)
{
    const float LooksUp = 0.55f, LookSpeed = 3.5f;                        // of the way to the player's eyes; a second
    const float ToPocket = 0.24f, Pocketing = 0.4f;                       // seconds
    const float PlayerLooksUp = 1.15f, TakesAll = 0.35f;                  // seconds until thanks: from a player, whose eyes are still in the drawer; else

    static readonly Vector3 Pocket = new(0.17f, 0.57f, 0.04f), Giving = new(0.11f, 0.93f, 0.2f), Heart = new(0.01f, 0.765f, 0.13f);      // metres: right, up, ahead

    static readonly Vector3 Showing = new(0.05f, 0.895f, 0.2f);
    public static readonly Vector3 Pinched = new(-0.068f, 0.05f, -0.012f);      // from the palm to a card whose corner is behind the thumb
    static readonly Vector3 InGroove = new(-0.05f, -0.015f, -0.03f);     // from a card in the reader to the hand that pulls it

    Node? offer, guided;
    Vector3 offerAt;                                                      // from the palm
    float looksUp, handShut = -1;
    bool thanks;

    /// Where the hand is that gives or takes something over the counter.
    public Vector3 GivingPoint => guest.FromBody(Giving);

    bool Pays => guest.AtTill && guest.PaidAt is { Alive: true, PayStep: not PayStep.None } till && till.Serving == guest;

    /// The player stands there and scans.
    bool Watched => guest.AtTill && guest.PaidAt is { Alive: true, Active: true } till && till.Serving == guest;

    /// Takes card or cash out of the pocket and holds it out.
    public void HoldOut(Node item, Vector3 fromPalm)
    {
        (offer, offerAt, guided, handShut) = (item, fromPalm, null, -1);
        guest.HandBefore(Pocket, looks: 0.35f);
        Tween.After(ToPocket, () => { if (offer == item) guest.HandBefore(Giving, looks: 0); }, guest.Node);
    }

    /// The hand stays at the card while it is pulled through the reader.
    public void Guide(Node card)
    {
        offer = null;
        guest.HandTo(card.Position, 0, looks: 0.15f);
        guided = card;
    }

    /// The card was read: the hand comes up for it, holds it, and shows it to the player.
    public void Show()
    {
        guided = null;
        guest.HandBefore(Showing, looks: 0);
    }

    public Vector3 ShownPoint => guest.FromBody(Showing + Pinched);
    public void Hold(Node card) => (offer, offerAt) = (card, Pinched);

    /// Into the pocket with it. False: it isn't in the hand.
    public bool PutAway(Node card)
    {
        if (offer != card || !card.Alive) return false;
        guest.HandTo(guest.FromBody(Pocket), Pocketing, looks: 0);
        card.ScaleTo(0, 0.1f).Delay(ToPocket).OnDone(card.Destroy);
        return true;
    }

    /// Somebody took it.
    public void Handed()
    {
        offer = guided = null;
        guest.LetGo();
    }

    /// For so long, over the counter; what falls into it goes into the pocket.
    public void Open(float seconds)
    {
        offer = guided = null;
        guest.HandBefore(Giving, looks: 0);
        handShut = Time.Now + seconds;
    }

    /// Nods with shut eyes, the hand on the heart.
    public IEnumerator GiveThanks()
    {
        thanks = guest.PaidAt is { Alive: true, Active: true };           // the eyes stay with the player
        yield return Wait.Seconds(thanks ? PlayerLooksUp : TakesAll);
        (thanks, handShut) = (true, -1);
        guest.Shop.Thank(guest);
        guest.HandBefore(Heart, looks: 0);
        yield return Wait.Seconds(0.25f);
        guest.ShutEyes(0.5f);
        guest.Nod(1, 17);
        yield return Wait.Seconds(0.55f);
        thanks = false;
        guest.LetGo();
    }

    /// After the pose: what is held out goes with the hand, the eyes go to whoever takes it.
    public void Mind()
    {
        if (handShut > 0 && Time.Now >= handShut) Pocketed();
        looksUp = Maths.Towards(looksUp, Pays || thanks || Watched ? 1 : 0, LookSpeed * Time.Delta);
        if (looksUp > 0) guest.LookUp(LooksUp * Maths.Smooth(looksUp));
        if (guided.Alive) guest.RightArm.Reach(guided.Position + Vector3.Transform(InGroove, guest.Node.Rotation));
        if (offer.Alive) offer.Position = guest.RightFist + Vector3.Transform(offerAt, guest.Node.Rotation);
    }

    void Pocketed()
    {
        handShut = -1;
        guest.HandTo(guest.FromBody(Pocket), Pocketing, looks: 0);
    }

    /// The visit is cut short, or the body goes back.
    public void End() => (offer, guided, handShut, thanks) = (null, null, -1, false);
}
