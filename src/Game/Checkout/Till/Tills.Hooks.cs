/*
 * Connects a till to the shop around it, and settles unpaid goods, the chance of cash and the
 * change handed over. Hook gives the till its services and callbacks, then subscribes to its
 * events; the display handlers compare the till with Shop.Till when the event fires, so other
 * tills stay silent there. It must run once per till, since a second call would subscribe the
 * handlers again.
 */
namespace Pennyway;

/// What the close-up and the display hear of a till while the player serves there.
partial class Tills
{
    const float StudentCash = 0.7f, FamilyCash = 0.7f, RetireeCash = 0.8f, AthleteCash = 0.5f, NightOwlCash = 0.55f;
    const float RegularCash = 0.65f, AnyoneCash = 0.6f, WithChildCash = 0.8f;

    void Hook(Checkout till)
    {
        till.Construct(Shop.Optional<IEconomyService>(), Haptics);
        till.Init(Sounds, View);
        till.Enabled = true;
        till.CashShare = CashShare;
        till.AsideCost = spot => Shop.TillView.AsideCost(till, spot);
        till.Impulse = () => Shop.Sales.ImpulseBuy(till);

        till.Unpaid += TakeBackUnpaid;
        till.StepChanged += step => { if (till == Shop.Till) Shop.TillView.OnPayStep(step); };
        // Needs till mode as well, unlike the payment steps above, which reach the view in
        // whatever mode.
        till.RunCounted += run => { if (till == Shop.Till && Shop.Mode == MarketMode.Till) Hud.Combo.ShowRun(run); };
        till.Praised += word => { if (till == Shop.Till && Shop.Mode == MarketMode.Till) Hud.Combo.ShowPraise(word); };
        till.TrayChanged += () => { if (till == Shop.Till) Hud.TillLayer.RefreshCash(); };
        till.TypedChanged += () => { if (till == Shop.Till) Hud.TillLayer.RefreshTyped(); };
        till.Fumbled += line => { if (till == Shop.Till && Shop.Mode == MarketMode.Till) Hud.TillLayer.Fumble(line); };
        till.TappedNothing += at => { if (till == Shop.Till) Shop.Free.TillTappedNothing(at); };
        if (till != Shop.MainTill) return;
        (CardReader.SmartPos, ScannerGun.On) = (Shop.TillGear.SmartPos, Shop.TillGear.ScannerGunOn);
    }

    /// Goods of a shopper who vanished before paying go to the stockroom and count as not sold.
    void TakeBackUnpaid(ProductDefinition product, bool scanned)
    {
        State.Add(product, 1);
        if (scanned && Shop.Book.Today != null && Shop.Book.Today.Sold.TryGetValue(product, out var sold)) Shop.Book.Today.Sold[product] = sold - 1;
        // The bonus is taken back only for scanned goods in the theme, and stops at zero.
        if (scanned && Shop.Book.Today != null && Shop.Prices.InTheme(product)) Shop.Book.Today.ThemeBonus = Math.Max(0, Shop.Book.Today.ThemeBonus - Sales.ThemeBonus);
    }

    /// The chance that a shopper pays in cash.
    static float CashShare(Customer? shopper)
    {
        if (!shopper.Alive) return AnyoneCash;
        // Comes before the kind: a student with a companion gives 0.8, not 0.7. Without an
        // archetype the last arm decides, 0.65 for a regular and 0.6 for anyone else.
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
        if (!Shop.Till.Alive) return;
        // Read before Submit, so the toast doesn't depend on what Submit does to the tray. A tray
        // of 700 against 500 due leaves 200 over.
        var over = Shop.Till.Cash.Tray - Shop.Till.Cash.Due;
        if (!Shop.Till.Cash.Submit()) return;
        Shop.Report(MissionKeys.Cash);
        if (over > 0) Hud.Toast(Tr.F("{0} fazla para üstü verdin", Money.Format(over)));
    }
}
