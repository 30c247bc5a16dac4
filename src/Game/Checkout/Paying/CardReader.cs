/*
 * Takes a card payment in two steps: a swipe dragged along the reader, then an amount typed on the
 * keypad. Lay puts the card at the reader's start; BeginSwipe, Slide and EndSwipe follow the
 * finger, and a swipe that went far enough leads through OnSwiped to the keypad. There Type and
 * Erase change Typed until Confirm finds it equal to the sale's total and calls Pay, which ends
 * the sale. The current step is kept in till.Payment, and the keypad methods do nothing outside
 * the Keypad step.
 */
namespace Pennyway;

/// <summary>Paying by card: swipe it, type the amount, beep.</summary>
public sealed class CardReader(Checkout till)
{
    const float SwipedFrom = 0.7f;                                        // of the way along the reader
    public const float ApprovedAfter = 0.3f;                              // seconds
    const float ArcBelowFace = -0.08f;                                    // metres: its way to the reader bends down so far
    const int MostTyped = 9999;                                           // with more, five digits stand there already

    static readonly Color beepInk = new(0.3f, 0.66f, 0.5f);

    Node? card;
    /// <summary>
    /// Where the finger went down, on the screen. Slide measures from here, so the card does not
    /// jump when it is grabbed off its middle.
    /// </summary>
    Vector2 pressedAt;
    /// <summary>
    /// Share of the way along the reader, 0 to 1. It only grows during a swipe, and EndSwipe judges
    /// by it.
    /// </summary>
    float progress;

    public bool Swiping { get; private set; }
    public Node? Card => card.IfAlive;
    /// <summary>
    /// In cents, as it is compared directly with the sale's total.
    /// </summary>
    public int Typed { get; internal set; }
    public Vector3? SwipeEndPoint => till.Counter.SwipeEnd.IfAlive?.Position;

    public void Lay(Node? item)
    {
        card = item;
        till.ShopSounds.IfAlive?.Click();
        progress = 0;
        // Without a card or one of the reader's ends there is nothing to drag, so the payment goes
        // straight to the keypad.
        if (card.Alive && till.Counter.SwipeStart.Alive && till.Counter.SwipeEnd.Alive)
        {
            till.Hops.Start(card, till.Node, new(1.2f), till.Counter.SwipeStart.LocalPosition, Maths.Euler(-90, 0, 0), 0.3f, ArcBelowFace);
            till.Payment.SetStep(PayStep.Swipe);
        }
        else till.Payment.SetStep(PayStep.Keypad);
        till.Screens.ShowCardReader(null);
        till.Screens.ShowRegister(null);
    }

    /// <summary>Has the shopper hold the card to the terminal, where nobody takes it. Answers the seconds until it is there.</summary>
    public float HoldToTerminal(Shopper shopper, Node held)
    {
        const float handLeavesAfter = 0.55f;                              // seconds until the hand goes
        const float handLeavesFor = 0.5f;                                 // seconds that the hand takes
        Tween.After(handLeavesAfter, Reach, held);
        // 1.05 seconds, returned at once while the hand has yet to set off.
        return handLeavesAfter + handLeavesFor;

        void Reach()
        {
            // Asked when the hand leaves, not when it was planned: by then the shopper may be gone
            // or another one being served.
            if (!shopper.Alive || till.Serving != shopper || !till.Counter.Terminal.Alive) return;
            shopper.Arms.HandTo(till.Counter.TerminalPoint + new Vector3(0, 0.07f, 0.04f), 1, looks: 0.6f);
        }
    }

    /// <summary>Forgets what was typed, because the sale is over or its shopper gone.</summary>
    public void Clear()
    {
        // The card itself stays; RemoveCard takes that away.
        Typed = 0;
        Swiping = false;
    }

    public void RemoveCard()
    {
        Hops.Vanish(card);
        card = null;
    }

    public void BeginSwipe(Node held, Vector2 at)
    {
        // The flight begun in Lay may still be running and would pull the card away from where
        // Slide puts it.
        till.Hops.Stop(held, finish: true);
        held.StopTweens();
        (Swiping, pressedAt, progress) = (true, at, 0);
    }

    /// <summary>Moves the card with the finger along the reader, and never back.</summary>
    public void Slide(Vector2 at)
    {
        if (!card.Alive || !till.Counter.SwipeStart.Alive || !till.Counter.SwipeEnd.Alive || !till.View.Alive) return;
        // Both ends are taken to the screen because the finger moves there; depth plays no part.
        Vector3 from = till.View.ToScreen(till.Counter.SwipeStart.Position), to = till.View.ToScreen(till.Counter.SwipeEnd.Position);
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        // At least 1, so that two ends falling on the same point do not divide by zero.
        var length = MathF.Max(way.Length(), 1);
        // Only the part of the finger's movement along the reader counts. On a reader 200 long on
        // the screen, a finger 150 along and 40 aside gives 150 / 200 = 0.75. The larger of old
        // and new is kept, so going back changes nothing.
        progress = MathF.Max(progress, Math.Clamp(Vector2.Dot(way / length, at - pressedAt) / length, 0, 1));
        card.Position = Vector3.Lerp(till.Counter.SwipeStart.Position, till.Counter.SwipeEnd.Position, progress);
    }

    public void EndSwipe()
    {
        Swiping = false;
        if (!card.Alive || !till.Counter.SwipeStart.Alive || !till.Counter.SwipeEnd.Alive) return;
        // A swipe let go at 0.75 counts; one at 0.6 sends the card back to the start for another
        // try.
        if (progress >= SwipedFrom)
        {
            OnSwiped();
            TakeBack(card);
            return;
        }
        till.ShopSounds.IfAlive?.Click();
        // Before progress is reset, as ShowWay reads it.
        ShowWay(card);
        progress = 0;
        till.Haptics?.Play(HapticType.Warning);
        till.Layer?.Fumble(Tr.Get("Kartı sonuna kadar kaydır"));
    }

    // A card that was only touched slides a little ahead and back.
    void ShowWay(Node held)
    {
        const float swipedAtLeast = 0.45f;                                // of the way
        var (from, to) = (till.Counter.SwipeStart!.LocalPosition, till.Counter.SwipeEnd!.LocalPosition);
        var steps = new Sequence();
        steps.With(held);
        // A card barely touched runs on to 0.45 of the way to show the direction; one let go at
        // 0.6 stays there for this step and then returns.
        steps.Append(held.MoveTo(Vector3.Lerp(from, to, MathF.Max(progress, swipedAtLeast)), 0.16f).Ease(Ease.OutQuad));
        steps.Append(held.MoveTo(from, 0.24f).Ease(Ease.OutBack));
    }

    // Its owner holds it up until the amount is paid.
    void TakeBack(Node held)
    {
        const float flightSeconds = 0.28f;                                // seconds, beside the hand
        if (till.Serving.IfAlive is not { } owner) return;
        owner.Paying.Show();
        held.StopTweens();
        held.MoveTo(till.Counter.ToLocal(owner.Paying.ShownPoint), flightSeconds).Ease(Ease.InOutSine);
        if (till.View.Alive) held.Rotation = Maths.Look(till.View.Node.Up, -till.View.Node.Forward);
        // In the meantime the card may have been given back or removed, or its owner may have
        // left; then it must not be put in the hand.
        Tween.After(flightSeconds, () => { if (card == held && owner.Alive) owner.Paying.Hold(held); }, held);
    }

    void OnSwiped()
    {
        till.ShopSounds.IfAlive?.Swipe();
        till.Haptics?.Play(HapticType.Medium);
        if (till.Counter.Terminal.Alive) WorldFx.Twinkle(till.Counter.TerminalPoint + new Vector3(0, 0.08f, 0), WorldFx.Mint, 2, 0.4f);
        // With SmartPos the total is already filled in and only needs confirming; otherwise typing
        // starts from 0.
        Typed = till.Shop is { TillGear.SmartPos: true } ? till.Sale.Total : 0;
        till.Payment.SetStep(PayStep.Keypad);
        till.Screens.ShowCardReader(null);
        till.Layer?.RefreshTyped();
    }

    // The keypad ---------------------------------------------------------------------------------------------------------

    /// <summary>Types a digit.</summary>
    public void Type(int digit)
    {
        // At 9999 one more digit is still taken, giving 99999 at most; from 10000 on digits are
        // ignored, so the number cannot overflow.
        if (till.Payment.Step != PayStep.Keypad || Typed > MostTyped) return;
        ShowTyped(Typed * 10 + Math.Clamp(digit, 0, 9));
    }

    public void Erase()
    {
        // Whole division drops the last digit: 1234 becomes 123, and 0 stays 0.
        if (till.Payment.Step == PayStep.Keypad) ShowTyped(Typed / 10);
    }

    void ShowTyped(int amount)
    {
        Typed = amount;
        till.OwnSounds?.Key();
        till.Screens.ShowCardReader(null);
        till.Layer?.RefreshTyped();
    }

    /// <summary>
    /// The amount must match to the cent; too much is refused like too little. A refusal empties
    /// the entry but leaves the step at Keypad, so the shopper's payment can be typed again.
    /// </summary>
    public bool Confirm()
    {
        if (till.Payment.Step != PayStep.Keypad) return false;
        if (Typed == till.Sale.Total)
        {
            Pay();
            return true;
        }
        till.ShopSounds.IfAlive?.Error();
        till.Haptics?.Play(HapticType.Warning);
        Typed = 0;
        till.Layer?.RefreshTyped();
        till.Screens.Refuse();
        till.Layer?.Fumble(Tr.F("Tutar {0} olacaktı", Money.Format(till.Sale.Total)));
        return false;
    }

    /// <summary>Ends the payment at whatever step, as the card only touched the terminal.</summary>
    public void Pay()
    {
        if (till.Payment.Method != PayMethod.Card) return;
        till.OwnSounds?.Card();
        // Before the sale is finished, as it reads the payment's step and the shopper being
        // served.
        TapTerminal();
        till.Sale.Finish(0);
    }

    void TapTerminal()
    {
        if (till.Counter.Terminal.Alive && Checkout.Catalog is { } catalog)
        {
            var at = till.Counter.TerminalPoint + new Vector3(0, 0.06f, 0);
            WorldFx.Twinkle(at, WorldFx.Mint, 3, 0.45f);
            var size = till.Payment.Step == PayStep.Offer ? 0.8f : 0.45f;  // later the camera is close
            WorldFx.Float(Tr.Get("Bip!"), at + new Vector3(0, 0.12f, 0), beepInk, catalog.Font, size);
            Tween.After(ApprovedAfter, () => till.OwnSounds?.Approved(), till).Real();
        }
        till.Screens.Approve();
        if (card.Alive) GiveBack(card);
        // From here the card belongs to its own animation, which destroys it. Forgetting it also
        // keeps a delayed Hold from TakeBack from picking it up again.
        card = null;
    }

    void GiveBack(Node held)
    {
        // When the shopper puts the card away, nothing is left to animate here; otherwise it dips
        // to the terminal, then shrinks on its way to the hand.
        if (till.Serving.IfAlive?.Paying.PutAway(held) == true) return;
        var hand = till.Payment.HandPoint;
        till.Serving.IfAlive?.Paying.OpenHand(0.5f);
        // Finished rather than cut off, because the resting place is read from the card's position
        // just below.
        till.Hops.Stop(held, finish: true);
        held.StopTweens();
        var rest = held.LocalPosition;
        var steps = new Sequence();
        steps.With(held);
        steps.Append(held.MoveTo(rest - new Vector3(0, 0.06f, 0), 0.08f).Ease(Ease.InQuad));
        steps.Append(held.MoveTo(rest, 0.12f).Ease(Ease.OutQuad));
        steps.Append(held.JumpTo(till.Counter.ToLocal(hand), 0.12f, 1, 0.3f));
        steps.Join(held.ScaleTo(0, 0.3f).Ease(Ease.InCubic));
        steps.OnDone(held.Destroy);
    }
}
