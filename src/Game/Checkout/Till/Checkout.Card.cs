/*
 * Takes a card payment from the card landing on the reader, through the swipe and the typed
 * amount, to the approval and the card's way back. LayOnReader starts at the Swipe step, or at
 * Keypad when the card or an end of the reader is missing; Swiped leads on to Keypad, where
 * Confirm compares Typed with Total and calls PayByCard. ShowPos draws the terminal from PayStep,
 * Typed and `approved`, so these are set before it is called. Flashed messages last for a while,
 * and RestorePos then brings the plain screen back.
 */
namespace Pennyway;

/// Paying by card: swipe it, type the amount, beep.
partial class Checkout
{
    const float SwipeEnough = 0.7f;                                       // of the way along the reader
    const int MostTyped = 9999;                                           // with more, five digits stand there already
    const float Flash = 0.9f, FlashIdle = 1.2f;                           // seconds
    const float LookAtApproval = 0.55f;                                   // seconds that the camera stays at the reader

    const string Approval = "<color=#2E8B57><b>ONAY</b></color>", WrongAmount = "<color=#D9534A><b>HATALI TUTAR</b></color>";

    static readonly Color BeepInk = new(0.3f, 0.66f, 0.5f);

    /// The terminal types the amount itself.
    public static bool SmartPos { get; set; }

    Node? card;
    Vector2 cardFrom;
    float cardProgress;
    bool swipingCard;
    string? approved;                                                     // stays readable while the sale is already over
    /// <summary>
    /// Both are moments on the Time.Real clock, not durations.
    /// </summary>
    float approvedUntil, lookUntil;

    public int Typed { get; protected set; }
    public Vector3? SwipeEndPoint => swipeEnd.IfAlive?.Position;

    void LayOnReader(Node? item)
    {
        card = item;
        sounds.IfAlive?.Click();
        cardProgress = 0;
        if (card.Alive && swipeStart.Alive && swipeEnd.Alive)
        {
            Hop(card, Node, new(1.2f), swipeStart.LocalPosition, Maths.Euler(-90, 0, 0), 0.3f, 0.12f);
            SetStep(PayStep.Swipe);
        }
        else SetStep(PayStep.Keypad);
        // Comes after SetStep, because ShowPos picks the swipe prompt or the typed amount by
        // PayStep.
        ShowPos(null);
    }

    void BeginSwipe(Node held, Vector2 at)
    {
        // The hop onto the reader may still be running; it is brought to its end and other tweens
        // are stopped, since SlideCard sets the position itself and a running tween would pull
        // against it.
        StopHop(held, finish: true);
        held.StopTweens();
        (swipingCard, cardFrom, cardProgress) = (true, at, 0);
    }

    /// The card follows the finger along the reader, and never back.
    void SlideCard(Vector2 at)
    {
        if (!card.Alive || !swipeStart.Alive || !swipeEnd.Alive || !view.Alive) return;
        Vector3 from = view.ToScreen(swipeStart.Position), to = view.ToScreen(swipeEnd.Position);
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        var length = MathF.Max(way.Length(), 1);
        // Only movement along the reader counts, measured from where the finger went down. With a
        // reader 200 pixels long on the screen, 150 pixels along it give 0.75, and sliding back to
        // 100 keeps 0.75. The length is at least 1, so a reader seen end-on doesn't divide by
        // zero.
        cardProgress = MathF.Max(cardProgress, Math.Clamp(Vector2.Dot(way / length, at - cardFrom) / length, 0, 1));
        card.Position = Vector3.Lerp(swipeStart.Position, swipeEnd.Position, cardProgress);
    }

    void EndSwipe()
    {
        swipingCard = false;
        if (!card.Alive || !swipeStart.Alive || !swipeEnd.Alive) return;
        // A swipe of 0.7 or more passes and the card glides the rest of the way; at 0.65 it
        // springs back and the next try starts from 0.
        if (cardProgress >= SwipeEnough)
        {
            card.MoveTo(swipeEnd.LocalPosition, 0.08f);
            Swiped();
            return;
        }
        card.MoveTo(swipeStart.LocalPosition, 0.2f).Ease(Ease.OutBack);
        cardProgress = 0;
        haptics?.Play(HapticType.Warning);
        Fumbled?.Invoke(Tr.Get("Kartı sonuna kadar kaydır"));
    }

    void Swiped()
    {
        sounds.IfAlive?.Swipe();
        haptics?.Play(HapticType.Medium);
        if (Terminal.Alive) WorldFx.Twinkle(TerminalPoint + new Vector3(0, 0.08f, 0), WorldFx.Mint, 2, 0.4f);
        // With SmartPos the full amount stands there at once, so Confirm passes without a key
        // being pressed; otherwise typing starts from 0.
        Typed = SmartPos ? Total : 0;
        SetStep(PayStep.Keypad);
        ShowPos(null);
        TypedChanged?.Invoke();
    }

    // The keypad ---------------------------------------------------------------------------------------------------------

    public void Type(int digit)
    {
        // Each digit is pushed in from the right: 12 and then 5 gives 125. As Typed may be at most
        // 9999 beforehand, the result never exceeds 99999.
        if (PayStep == PayStep.Keypad && Typed <= MostTyped) ShowTyped(Typed * 10 + Math.Clamp(digit, 0, 9));
    }

    public void Erase()
    {
        // Whole-number division drops the last digit: 125 becomes 12, 7 becomes 0, and 0 stays 0.
        if (PayStep == PayStep.Keypad) ShowTyped(Typed / 10);
    }

    void ShowTyped(int amount)
    {
        Typed = amount;
        sounds.IfAlive?.Till.Key();
        ShowPos(null);
        TypedChanged?.Invoke();
    }

    public bool Confirm()
    {
        if (PayStep != PayStep.Keypad) return false;
        if (Typed == Total)
        {
            PayByCard();
            return true;
        }
        sounds.IfAlive?.Error();
        haptics?.Play(HapticType.Warning);
        Typed = 0;
        TypedChanged?.Invoke();
        var wrong = Tr.Get(WrongAmount);
        // Typed is already 0 here, so the plain screen that follows the flash starts afresh. A key
        // pressed during the flash replaces it at once through ShowTyped.
        ShowPos($"<size={Fit(pos, wrong, 100)}%>{wrong}</size>");
        Fumbled?.Invoke(Tr.F("Tutar {0} olmalı", Money.Format(Total)));
        return false;
    }

    /// Done, at whatever step: the card only touched the terminal.
    public void PayByCard()
    {
        if (Paying != PayMethod.Card) return;
        sounds.IfAlive?.Till.Card();
        // TapCard reads PayStep and Total of the running sale, so it has to come before Finish.
        TapCard();
        Finish(0);
    }

    void TapCard()
    {
        if (Terminal.Alive && Catalog is { } catalog)
        {
            var at = TerminalPoint + new Vector3(0, 0.06f, 0);
            WorldFx.Twinkle(at, WorldFx.Mint, 3, 0.45f);
            WorldFx.Float(Tr.Get("Bip!"), at + new Vector3(0, 0.12f, 0), BeepInk, catalog.Font, PayStep == PayStep.Offer ? 0.8f : 0.45f);     // the camera is close
            Tween.After(AfterBeep, () => sounds.IfAlive?.Till.Approved(), this).Real();
        }
        (approved, approvedUntil) = (PosText(Tr.Get(Approval)), Time.Real + Flash);
        if (PayStep is PayStep.Swipe or PayStep.Keypad)
        {
            lookUntil = Time.Real + LookAtApproval;
            // PayStep is read when the timer fires, not now, so listeners hear of the step that
            // holds at that moment.
            Tween.After(LookAtApproval, () => Raise(StepChanged, PayStep), this).Real();
        }
        if (card.Alive) GiveCardBack(card);
        // From here GiveCardBack's animation owns the node and destroys it at its end; with the
        // field empty, SlideCard and EndSwipe return early.
        card = null;
    }

    void GiveCardBack(Node held)
    {
        var hand = OfferPoint;
        Serving.IfAlive?.Paying.Open(0.55f);
        StopHop(held, finish: true);
        held.StopTweens();
        // Read only once the hop is finished. The card dips 0.06 and returns to this place, so a
        // place read in mid-hop would leave it hanging in the air.
        var rest = held.LocalPosition;
        var steps = new Sequence();
        steps.With(held);
        steps.Append(held.MoveTo(rest - new Vector3(0, 0.06f, 0), 0.08f).Ease(Ease.InQuad));
        steps.Append(held.MoveTo(rest, 0.12f).Ease(Ease.OutQuad));
        steps.Append(held.JumpTo(ToLocal(hand), 0.12f, 1, 0.3f));
        steps.Join(held.ScaleTo(0, 0.3f).Ease(Ease.InCubic));
        steps.OnDone(held.Destroy);
    }

    // The terminal's screen ----------------------------------------------------------------------------------------------

    void ShowPos(string? flash)
    {
        GuardScreens();
        if (!pos.Alive) return;
        if (Paying == PayMethod.Card && Serving.Alive)
        {
            // While a card sale is running its own line goes first, and an earlier approval is
            // dropped even if its time isn't up.
            approved = null;
            pos.Text = PosText(flash ?? (PayStep == PayStep.Keypad ? TypedLine : Tr.Get("<size=50%>Kartı kaydırın</size>")));
            if (flash != null) RestorePos(Flash);
            return;
        }
        // With no card sale running, the approval stays for what is left of its time: redrawn 0.3
        // seconds after the beep, it has 0.6 of its 0.9 seconds to go.
        var left = approvedUntil - Time.Real;
        pos.Text = flash ?? (approved != null && left > 0 ? approved : "");
        if (flash != null) RestorePos(FlashIdle);
        else if (pos.Text.Length > 0) RestorePos(left);
    }

    string TypedLine => $"<size=70%><color={(Typed == Total ? "#2E8B57" : "#56635C")}>{Money.Format(Typed)}</color></size>";

    string PosText(string line) => Tr.F("<size=48%>TUTAR</size>\n<b>{0}</b>\n{1}", Money.Format(Total), line);

    /// Back to the plain screen, if nothing newer shows by then.
    void RestorePos(float seconds)
    {
        // The text serves as the mark of what was shown: if a key or another message has changed
        // it by then, this timer does nothing.
        var shown = pos!.Text;
        Tween.After(seconds, () =>
        {
            if (pos.Alive && pos.Text == shown) ShowPos(null);
        }, this).Real();
    }
}
