/*
 * Sells the hand scanner and, once it is owned, makes the same call switch it on and off. The
 * flags in State.Activities are the source; Checkout.ScannerGun is a copy that has to be set again
 * after they change. A level that is too low leaves early, while the other branches meet at the
 * end, where copy and build column are refreshed.
 */
namespace Pennyway;

/// The hand scanner is bought once; from then on the same button switches it on and off.
partial class MarketDirector
{
    public const int ScannerGunLevel = 6, ScannerGunCost = 18000;         // cents

    public bool ScannerGunOn => State.Activities is { scannerGun: true, scannerGunOn: true };

    public void BuyScannerGun()
    {
        var owned = State.Activities;
        if (owned.scannerGun)
        {
            owned.scannerGunOn = !owned.scannerGunOn;
            State.MarkActivitiesDirty();
            Sounds.Click();
            Hud.Toast(Tr.Get(owned.scannerGunOn ? "El tarayıcı açık: parmağını ürünlerin üstünden kaydır" : "El tarayıcı kapalı: ürünlere tek tek dokun"));
        }
        else if (Progress.Level < ScannerGunLevel)
        {
            Hud.Toast(Tr.F("Seviye {0} gerekir", ScannerGunLevel));
            Sounds.Error();
            return;
        }
        else if (Spend(ScannerGunCost, "scanner_gun"))
        {
            owned.scannerGun = owned.scannerGunOn = true;
            State.MarkActivitiesDirty();
            State.SaveNow();
            if (MainTill.Alive && MainTill.ScanAt is { } glass) WorldFx.Ribbons(glass, 12);
            Sounds.Goal();
            Haptics?.Play(HapticType.Success);
            Hud.Toast(Tr.Get("El tarayıcı: kasada parmağını ürünlerin üstünden kaydır, hepsi okunur"));
        }
        // Also reached when Spend refuses; the flags haven't changed then, so the same value is
        // written again.
        Checkout.ScannerGun = ScannerGunOn;
        Editing.Layer.RefreshBuildColumn();
    }
}
