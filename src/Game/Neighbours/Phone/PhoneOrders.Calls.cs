/*
 * Carries a call from the wait for it to its answer. Listen drives it: AwaitCall watches the
 * clock, Ring makes an offer, and RingOn counts down until Answer opens the card or Miss ends the
 * call. Accept turns the offer into the saved order, while Decline and Miss drop it. An offer with
 * Ringing off means that its card was opened; if the card closes without a decision, Listen lets
 * the phone ring again.
 */
namespace Pennyway;

// A neighbour rings: what they wish for, and what the player answers.
partial class PhoneOrders
{
    const float RingSeconds = 32;
    const float RingEvery = 3.4f;                                         // seconds
    const float RingEveryFarOff = 11;                                     // seconds: it doesn't nag whoever is busy elsewhere

    // Calls, in shares of the opening hours.
    const float FirstCallFrom = 0.1f;
    const float SoonestCall = 0.04f;
    const float LatestCall = 0.12f;
    const float CallsUntil = 0.8f;
    const float OnlineCallsUntil = 0.9f;
    const float AfterAnswer = 0.06f;
    const float AfterNoCaller = 0.08f;
    const float AfterMissed = 0.14f;
    const float AfterRefusal = 0.18f;
    const float AfterCallingOff = 0.2f;
    const float Pause = 0.06f;                                            // between two orders: up to twice that
    const float OnlinePause = 0.04f;

    const int UsualTip = 15;                                              // percent
    const string RangOnce = "phone";
    const string WhatFor = "Komşular artık telefonla sipariş verebiliyor";
    const string TookOnce = "phoneorder";

    PhoneOrderSave? offer;
    string says = "";                                                     // the key of what its caller says
    /// <summary>
    /// The first two are seconds; nextCall is on the scale of Clock, and below zero means not drawn
    /// yet.
    /// </summary>
    float ringLeft, ringAgain, nextCall = -1;

    PhoneCard OfferCard => field ??= new(this);
    PhoneCallers Callers => field ??= new(Shop);

    /// <summary>
    /// Ringing is tested again because RingOn can end the call. The test for an open card must come
    /// before LetRing, or the phone would ring while the player reads the offer.
    /// </summary>
    void Listen()
    {
        if (Ringing) RingOn();
        if (Ringing || Hud.ModalOpen) return;
        if (offer != null) LetRing();                                     // its card was put away without an answer
        else if (Order == null && !rider.Alive && !stool.Packed) AwaitCall();
    }

    /// <summary>
    /// With Clock at 0 the first call is drawn between 0.14 and 0.22; with Clock at 0.3, between
    /// 0.34 and 0.42. A call that falls due after the limit, or with the day's cap reached, doesn't
    /// ring.
    /// </summary>
    void AwaitCall()
    {
        if (nextCall < 0) nextCall = CallWithin(MathF.Max(Clock, FirstCallFrom), SoonestCall, LatestCall);
        var until = Shop.Bird.TakesOnline ? OnlineCallsUntil : CallsUntil;
        if (nextCall <= Clock && Clock < until && Book.Answered < Cap) Ring();
    }

    float CallWithin(float from, float soonest, float latest) =>
        CalmHour.Draw(Shop.Features, Dice.Free, from + soonest, from + latest);

    void RingOn()
    {
        OfferCard.Prepare(offer!);
        ringAgain -= Time.Delta;
        if (ringAgain <= 0)
        {
            ringAgain = Shop.Mode == ShopMode.Roam ? RingEvery : RingEveryFarOff;
            Sounds.PhoneRing();
        }
        // Takes the order without showing the card. The countdown below runs only while the player
        // roams, so in other modes the phone rings beyond RingSeconds.
        if (Shop.Tills.Auto) Accept(offer!);
        if (!Ringing || !Shop.Roaming) return;                            // it waits for the player
        ringLeft -= Time.Delta;
        if (ringLeft <= 0) Miss();
    }

    public void Ring()
    {
        if (offer != null || Order != null) return;
        offer = MakeOffer();
        if (offer == null)
        {
            nextCall = Clock + AfterNoCaller;
            return;
        }
        LetRing();
        Portrait(offer);                                                  // taken while it rings, so that the card opens at once
    }

    /// <summary>
    /// Zero in ringAgain makes the next RingOn sound at once. A card put away gets the full ringing
    /// time again.
    /// </summary>
    void LetRing() => (Ringing, ringLeft, ringAgain) = (true, RingSeconds, 0);

    public override bool Hint() => Ringing && counterPhone.Alive && Shop.ViewFloor == 0
        && Shop.Hints.Once(RangOnce, WhatFor, () => Shop.ScreenPoint(counterPhone.Middle));

    /// <summary>
    /// Adds up the sections of a product, so 2 and 3 on two shelves count as 5. Prices are fixed
    /// here, and Deliver pays them even if the shop's prices change meanwhile. Without lines it
    /// returns before a caller is chosen.
    /// </summary>
    PhoneOrderSave? MakeOffer()
    {
        Dictionary<ProductDefinition, int> onShelves = [];
        foreach (var section in Shelves()) onShelves[section.Product!] = onShelves.GetValueOrDefault(section.Product!) + section.Count;
        PhoneOffer.Goods[] goods = [.. onShelves.Select(row => new PhoneOffer.Goods(row.Key, row.Value, State.GoodsOf(row.Key)))];
        var lines = PhoneOffer.Lines(goods, Progress.Level, Dice.Free);
        if (lines.Count == 0) return null;
        foreach (var line in lines) line.price = Shop.Prices.Price(Catalog.Product(line.product));

        (var regular, string name, says) = Callers.ChooseCaller();
        return new() { caller = regular?.Id ?? "", name = name, tip = UsualTip + Shop.Regulars.TipPercent(regular), lines = lines };
    }

    /// <summary>
    /// The offer stays set until the card is answered. The words are noted only here, so those of a
    /// missed call are not.
    /// </summary>
    public void Answer()
    {
        if (!Ringing || offer is not { } call) return;
        (Ringing, nextCall) = (false, Clock + AfterAnswer);
        Sounds.Click();
        Hud.CloseModal(quiet: true);
        OfferCard.Show(call, Tr.Get(says));
        Shop.Sayings.NoteTold(says);
    }

    /// <summary>
    /// Ignores a call that is no longer the offer. Roll must come before both counts: on a new day
    /// it resets answeredToday, and may take it from phoneToday. From zero this gives 1; with
    /// CountCall first it could give 2.
    /// </summary>
    public void Accept(PhoneOrderSave call)
    {
        if (offer != call) return;
        Book.Roll();
        Book.Data.answeredToday++;
        Book.Data.packed = Book.Data.tidy = false;
        Book.Mark();
        call.day = State.Day;
        State.Data.phoneOrder = call;
        CountCall();
        Forget();
        Hud.CloseModal(quiet: true);
        Sounds.Till.Approved();
        Hud.Toast(State.Once(TookOnce) ? Tr.Get("Rafta sandık işaretini gördün mü dokun: siparişe girer") : Tr.F("Başım üstüne, {0}!", Caller(call)));
        Shop.Bird.Wake();
        marks.ShowFirst(call);
    }

    /// <summary>
    /// Replaces the shorter wait set by Answer: refused at 0.31, the next call is due at 0.49.
    /// </summary>
    public void Decline(PhoneOrderSave call)
    {
        if (offer != call) return;
        CountCall();
        Hush();
        Hud.CloseModal(quiet: true);
        Hud.Toast(Tr.F("{0}: Olsun, başka zaman!", Caller(call)));
        nextCall = Clock + AfterRefusal;
    }

    /// <summary>
    /// The toast needs the offer, so it comes before Hush clears it.
    /// </summary>
    void Miss()
    {
        Hud.Toast(Tr.F("{0} aradı, yetişemedin", Caller(offer!)));
        CountCall();
        Hush();
        nextCall = Clock + AfterMissed;
    }

    /// <summary>
    /// Counts accepted, declined and missed calls alike.
    /// </summary>
    void CountCall()
    {
        State.Data.phoneToday++;
        State.MarkDirty();
    }

    /// <summary>
    /// Both go together: with the offer left, Listen would let it ring again.
    /// </summary>
    void Hush() => (Ringing, offer) = (false, null);
}
