namespace Pennyway;

// How people pay.
partial class Tills
{
    const float StudentCash = 0.7f;                                       // chances
    const float FamilyCash = 0.7f;
    const float RetireeCash = 0.8f;
    const float AthleteCash = 0.5f;
    const float NightOwlCash = 0.55f;
    const float RegularCash = 0.65f;
    const float AnyoneCash = 0.6f;
    const float WithChildCash = 0.8f;

    /// <summary>The chance that a shopper pays in cash.</summary>
    public static float CashShare(Shopper? shopper)
    {
        if (!shopper.Alive) return AnyoneCash;
        if (shopper.Companion.Alive) return WithChildCash;
        return shopper.Archetype?.Kind switch
        {
            ArchetypeKind.Student => StudentCash,
            ArchetypeKind.Family => FamilyCash,
            ArchetypeKind.Retiree => RetireeCash,
            ArchetypeKind.Athlete => AthleteCash,
            ArchetypeKind.NightOwl => NightOwlCash,
            _ => shopper.Regular != null ? RegularCash : AnyoneCash,
        };
    }

    /// <summary>Hands over the change at the till at which the player stands: the give button does it.</summary>
    public void SubmitCash()
    {
        if (!Shop.Till.Alive) return;
        var (over, owed) = (Shop.Till.Cash.Tray - Shop.Till.Cash.Due, Shop.Till.Sale.Total);
        if (!Shop.Till.Cash.Submit()) return;
        Shop.Report(Deeds.GiveChange);
        if (over > 0) Shop.Kept.AddCount(ShopDaySave.ChangeLost, Math.Min(over, owed));
        // no sale costs more than it brings
        if (over > owed) Hud.Toast(Tr.Get("Para üstünün fazlası geri geldi. Bu alışveriş bizden olsun!"));
        else if (over > 0) Hud.Toast(Tr.F("Para üstünü {0} fazla verdin", Money.Format(over)));
    }
}
