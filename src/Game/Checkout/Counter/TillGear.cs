/*
 * Sells the scanner gun and the card terminal and keeps what is owned in the saved state, from
 * which the properties read it anew each time. Both purchases check ownership, then level, then
 * spend, and change nothing if a check or the payment fails.
 */
namespace Pennyway;

/// <summary>What the till can still get: a card terminal that types the sum,
/// and a hand scanner, which the same button then switches on and off.</summary>
public sealed class TillGear(ShopDirector shop) : Feature(shop)
{
    public const int ScannerGunLevel = 6;
    public const int ScannerGunCost = 18000;                              // cents
    public const int SmartPosCost = 25000;                                // cents
    public const int SmartPosLevel = 7;

    /// <summary>
    /// Made on first use and then kept, so the same card is shown again.
    /// </summary>
    public GearCard Card => field ??= new(this);
    public bool SmartPos => State.Data.smartPos;
    public bool ScannerGunOwned => State.Activities.scannerGun;
    /// <summary>
    /// Needs both flags: a switch left on counts for nothing without the gun.
    /// </summary>
    public bool ScannerGunOn => State.Activities is { scannerGun: true, scannerGunOn: true };

    public void BuyScannerGun()
    {
        var owned = State.Activities;
        // Comes before level and price, so that switching an owned gun costs nothing and needs no
        // level.
        if (owned.scannerGun)
        {
            owned.scannerGunOn = !owned.scannerGunOn;
            State.MarkActivitiesDirty();
            Sounds.Click();
            Hud.ToastNow(Tr.Get(owned.scannerGunOn ? "Barkod okuyucu açık: parmağını ürünlerin üstünden kaydır" : "Barkod okuyucu kapalı: ürünlere tek tek dokun"));
        }
        else if (!Reached(ScannerGunLevel)) return;
        else if (Shop.Purse.Spend(ScannerGunCost, MoneyReason.ScannerGun))
        {
            // A new gun starts switched on; the next call of this method turns it off.
            owned.scannerGun = owned.scannerGunOn = true;
            State.MarkActivitiesDirty();
            State.SaveNow();
            if (Shop.MainTill.Alive && Shop.MainTill.Counter.ScanAt is { } glass) WorldFx.Ribbons(glass, 12);
            Sounds.Goal();
            Haptics?.Play(HapticType.Success);
            Hud.Toast(Tr.Get("Barkod okuyucu: kasada parmağını ürünlerin üstünden kaydır, hepsini okusun"));
        }
    }

    public void BuySmartPos()
    {
        // There is no switch here, so a second call ends before any money is spent.
        if (SmartPos) return;
        if (!Reached(SmartPosLevel)) return;
        if (!Shop.Purse.Spend(SmartPosCost, MoneyReason.SmartPos)) return;
        State.Data.smartPos = true;
        State.MarkDirty();
        if (Shop.Till.Alive) WorldFx.Ribbons(Shop.Till.Counter.TerminalPoint + new Vector3(0, 0.2f, 0), 12);
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(Tr.Get("Akıllı POS: kart çekince tutar kendiliğinden yazılır, Onay yeter"));
    }
}
