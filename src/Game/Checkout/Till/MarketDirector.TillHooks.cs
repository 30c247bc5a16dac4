/*
 * Gives a till its services and callbacks, and holds the cash rules behind them. HookTill runs as
 * the last part of WireTill. Its display handlers compare the till with Till, the one the player
 * serves at, at the moment the event fires, so the other tills don't touch the display. Unpaid
 * goods go back to stock whichever till they come from.
 */
namespace Pennyway;

/// What the close-up and the display hear of a till while the player serves there.
partial class MarketDirector
{
    const float StudentCash = 0.7f, FamilyCash = 0.7f, RetireeCash = 0.8f, AthleteCash = 0.5f, NightOwlCash = 0.55f;
    const float RegularCash = 0.65f, AnyoneCash = 0.6f, WithChildCash = 0.8f;

    partial void HookTill(Checkout till)
    {
        till.Construct(economy, Haptics);
        till.Init(Sounds, View);
        till.Enabled = true;
        till.CashShare = CashShare;
        till.AsideCost = spot => AsideCost(till, spot);
        till.Impulse = () => ImpulseBuy(till);

        till.Unpaid += TakeBackUnpaid;
        till.StepChanged += step => { if (till == Till) OnPayStep(step); };
        till.RunCounted += run => { if (till == Till && mode == MarketMode.Till) Hud.ShowRun(run); };
        till.Praised += word => { if (till == Till && mode == MarketMode.Till) Hud.ShowPraise(word); };
        till.TrayChanged += () => { if (till == Till) Hud.RefreshCash(); };
        till.TypedChanged += () => { if (till == Till) Hud.RefreshTyped(); };
        till.Fumbled += line => { if (till == Till && mode == MarketMode.Till) Hud.Fumble(line); };
        till.TappedNothing += at => { if (till == Till) Free.TillTappedNothing(at); };
        // What follows belongs to the whole shop and not to one till, so only the main till sets
        // it.
        if (till != MainTill) return;
        SwitchedOn = other => UnitOf(other) is { TillOpen: true };
        Editing.Build.FreeCashier = FreeCashier;
        (Checkout.SmartPos, Checkout.ScannerGun) = (SmartPos, State.Activities is { scannerGun: true, scannerGunOn: true });
    }

    /// Goods of a shopper who vanished before paying go to the stockroom and count as not sold.
    void TakeBackUnpaid(ProductDefinition product, bool scanned)
    {
        // The stock grows by one either way; the day's figures are corrected only for a scanned
        // product, and only while there is a book for today.
        State.Add(product, 1);
        if (scanned && Book.Today != null && Book.Today.Sold.TryGetValue(product, out var sold)) Book.Today.Sold[product] = sold - 1;
        if (scanned && Book.Today != null && Prices.InTheme(product)) Book.Today.ThemeBonus = Math.Max(0, Book.Today.ThemeBonus - ThemeBonus);
    }

    /// The chance that a shopper pays in cash.
    public static float CashShare(Customer? shopper)
    {
        // The order decides: a companion outweighs the archetype, and being a regular counts only
        // where no listed archetype matches. A student with a companion gives 0.8, not 0.7.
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

    /// The give button: for the till at which the player stands.
    public void SubmitCash()
    {
        if (!Till.Alive) return;
        // Read before SubmitCash, which may change the tray. With 750 on the tray and 700 due, the
        // toast names 50 too much; a refused submit reports nothing.
        var over = Till.Tray - Till.ChangeDue;
        if (!Till.SubmitCash()) return;
        Report(MissionKeys.Cash);
        if (over > 0) Hud.Toast(Tr.F("{0} fazla para üstü verdin", Money.Format(over)));
    }
}
