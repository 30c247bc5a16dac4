namespace Pennyway;

/// <summary>The end of trading, when the last shoppers pay and go. A number tells how many will still pay,
/// and while nobody needs the player the evening goes by faster, but for whoever waves goodbye.</summary>
public sealed class SeeingOff(ShopDirector shop) : Feature(shop)
{
    const float SwiftPace = 4;                                            // times the usual pace, while the player looks on
    const float BriskPace = 2;                                            // times the usual pace, while the player's hands are busy
    const float HurryRate = 5;                                            // of the usual pace that it grows in a second
    const float CalmRate = 20;                                            // of the usual pace that it falls in a second
    const float LooksOnAfter = 2;                                         // seconds without a touch

    float touched, pace = 1;

    bool Closing => Shop.Day.Phase == DayPhase.Closing;

    bool Needed => Elsewhere || Shop.Thieves.Here || CounterBusy;

    // Something else than shelves and counters has the player's attention.
    bool Elsewhere => !Shop.Quiet && (Hud.ModalOpen || Shop.Mode is not (ShopMode.Till or ShopMode.Shelf));

    // Somebody stands at a counter without a cashier, or has just paid there.
    bool CounterBusy
    {
        get
        {
            foreach (var till in Shop.Tills.All) if (till is { Alive: true, AutoServe: false, Thanks.Shopper: not null }) return true;
            return false;
        }
    }

    public override void Step()
    {
        if (Pointer.Down || !Closing) touched = Time.Real;
        Hud.Bar.SetInside(Closing ? People.StillToPay : 0);
        if (Time.Scale <= 0 || !Closing && pace <= 1) return;
        var wanted = 1f;
        if (Closing && !Needed && People.Leaving == null) wanted = Time.Real - touched > LooksOnAfter ? SwiftPace : BriskPace;
        pace = Maths.Towards(pace, wanted, (wanted > pace ? HurryRate : CalmRate) * Time.RealDelta);
        Time.Scale = MathF.Max(1, pace);
    }

    public override void End()
    {
        if (pace > 1 && Time.Scale > 0) Time.Scale = 1;
    }
}
