namespace Pennyway;

// The timer under the switch: lamps on at dusk or in the rain, off when the day ends. What the player puts out by hand stays out.
partial class Lamps
{
    public const int TimerCost = 12000;                                   // cents
    public const int TimerLevel = 5;
    const int MostOffers = 3;                                             // in a player's life
    const int MostTellings = 2;                                           // in a player's life
    const float BadgeSeconds = 5;                                         // seconds after the switch was used

    TimerCard? card;
    bool heldAfterDusk, heldInRain;
    float badgeUntil;                                                     // real time

    public bool TimerOwned => State.Cozy.lightTimer;
    public bool TimerOn => TimerOwned && !State.Cozy.lightTimerOff;

    bool TimerInReach => !TimerOwned && Progress.Level >= TimerLevel && Shop.Stock.CanSpare(TimerCost);

    /// <summary>Whether the lamps' timer should be offered: it is getting dark, the lamps are out, and the purse holds one.</summary>
    public bool TimerCalls => Gloom > 0 && TimerInReach;

    // Under the switch, until a timer is on or when the switch was just used.
    Vector2? BadgePlace => BadgeShows && Shop.Roaming && !Shop.Guided ? OnScreen : null;
    bool BadgeShows => Progress.Level >= TimerLevel && Shop.Day.Working && (!TimerOn || Time.Real < badgeUntil);

    // Both holds in one number, as the day's save keeps them.
    int Held
    {
        get => (heldAfterDusk ? 1 : 0) + (heldInRain ? 2 : 0);
        set => (heldAfterDusk, heldInRain) = ((value & 1) != 0, (value & 2) != 0);
    }

    void RestTimer() => Held = 0;

    void HoldTimer()
    {
        if (!TimerOn || !Shop.Day.Trading) return;
        if (Dusk > 0) heldAfterDusk = true;
        else if (Shop.Rain.Falls) heldInRain = true;
    }

    bool TimerLights()
    {
        if (!TimerOn || heldAfterDusk || Dusk <= 0 && (heldInRain || !Shop.Rain.Falls)) return false;
        Put(on: true, animate: true);
        hinted |= Dusk > 0;                                               // a player who puts the lamps out again means it
        if (State.Cozy.lightTimerSaid >= MostTellings) return true;
        State.Cozy.lightTimerSaid++;
        State.MarkCozyDirty();
        Hud.Toast(Tr.Get("Işık saati lambaları yaktı"));
        return true;
    }

    bool OfferTimer()
    {
        if (!TimerInReach || State.Cozy.lightTimerOffers >= MostOffers) return false;
        State.Cozy.lightTimerOffers++;
        State.MarkCozyDirty();
        if (OnScreen != null) Hud.ShowHint(Tr.Get("Hava kararıyor: ışıkları aç"), () => OnScreen, 6, 60);
        Hud.Toast(Tr.F("Işık saati {0}: şalterin yanındaki yerine dokun, lambalar akşam kendiliğinden yansın", Money.Whole(TimerCost)));
        return true;
    }

    public void OpenTimer()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        wall.Nudge();
        (card ??= new(this)).Show();
    }

    public void BuyTimer()
    {
        if (TimerOwned) return;
        if (!Reached(TimerLevel)) return;
        if (!Shop.Purse.Spend(TimerCost, MoneyReason.LightTimer)) return;
        (State.Cozy.lightTimer, State.Cozy.lightTimerOff) = (true, false);
        State.MarkCozyDirty();
        RestTimer();
        Hud.CloseModal();
        wall.SetTimer(owned: true, active: true, animate: true);
        WorldFx.Ribbons(GroundFloor.Switch + new Vector3(0, 0.25f, 0), 8);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.Get("Işık saati takıldı: lambalar akşamları ve yağışta kendiliğinden yanar"));
    }

    public void SwitchTimer(bool on)
    {
        if (!TimerOwned) return;
        State.Cozy.lightTimerOff = !on;
        State.MarkCozyDirty();
        if (on) RestTimer();
        wall.SetTimer(owned: true, on, animate: true);
        card?.Show();
        Hud.ToastNow(Tr.Get(on
            ? "Işık saati açık: lambalar akşamları ve yağışta kendiliğinden yanar"
            : "Işık saati kapalı: lambalar yine şalterden"));
    }
}
