/*
 * Sells three till upgrades through side buttons of the edit layer. Show makes each button on its
 * first call and afterwards only refreshes whether it is seen, its text and its colour. A tap on
 * something not yet owned goes through Sure: too low a level is refused, the first tap asks, the
 * second buys. The pending question is one shared pair of fields, so asking about one offer drops
 * the question about another.
 */
namespace Pennyway;

/// What can be bought for paying, in the edit layer's column: the quick till, the card terminal that types the sum, and the hand scanner.
public sealed class TillOffers(TillGear gear) : HudPart(gear.Shop)
{
    const float Size = 30, AskedFor = 4;                                  // seconds in which the second tap counts

    Button? quick, pos, gun;
    string asked = "";
    float askedUntil;

    public void Show(bool teaching)
    {
        quick ??= Side("QuickTill", "till", () => Sure("Hızlı kasa · {0}", "Az ürün alan burada kendi öder: kasada sıra kısalır", QuickTill.FromLevel, QuickTill.Cost, () => Shop.QuickTill.Buy()));
        quick.Node.Active = !teaching && !Shop.QuickTill.Bought;
        EditLayer.SetSide(quick, Offer("Hızlı kasa · {0}", "Hızlı kasa · Seviye {0}", QuickTill.FromLevel, QuickTill.Cost));
        UIBuild.SetColour(quick, Open(QuickTill.FromLevel));

        pos ??= Side("SmartPos", "reader", () => Sure("Akıllı POS · {0}", "Akıllı POS: kart çekince tutar kendiliğinden yazılır, Onay yeter", TillGear.SmartPosLevel, TillGear.SmartPosCost, gear.BuySmartPos));
        pos.Node.Active = !teaching && !gear.SmartPos;
        EditLayer.SetSide(pos, Offer("Akıllı POS · {0}", "Akıllı POS · Seviye {0}", TillGear.SmartPosLevel, TillGear.SmartPosCost));
        UIBuild.SetColour(pos, Open(TillGear.SmartPosLevel));

        gun ??= Side("ScannerGun", "scanner", () =>
        {
            // An owned scanner skips the level check and the question: the tap goes straight to
            // BuyScannerGun.
            if (gear.ScannerGunOwned) gear.BuyScannerGun();
            else Sure("El tarayıcı · {0}", "El tarayıcı: kasada parmağını ürünlerin üstünden kaydır, hepsi okunur", TillGear.ScannerGunLevel, TillGear.ScannerGunCost, gear.BuyScannerGun);
        });
        // Stays visible after the purchase, unlike the other two, because the button then shows
        // whether the scanner is on.
        gun.Node.Active = !teaching;
        var (owned, on) = (gear.ScannerGunOwned, gear.ScannerGunOn);
        EditLayer.SetSide(gun, owned ? Tr.Get(on ? "El tarayıcı · Açık" : "El tarayıcı · Kapalı")
            : Offer("El tarayıcı · {0}", "El tarayıcı · Seviye {0}", TillGear.ScannerGunLevel, TillGear.ScannerGunCost));
        UIBuild.SetColour(gun, owned ? on ? Palette.Mint : Palette.Disabled : Open(TillGear.ScannerGunLevel));
    }

    /// So much money goes with the second tap only; the first tells what it is for.
    void Sure(string what, string use, int level, int cents, Action buy)
    {
        if (Shop.Progress.Level < level)
        {
            Hud.Refuse(Tr.F(what, Tr.F("Seviye {0} gerekir", level)));
            return;
        }
        // The question is put only if the purse can pay; otherwise buy runs at once and meets the
        // empty purse itself. A tap at 10 s keeps the offer open until 14 s: a tap on the same one
        // at 13 s buys, at 15 s it asks again.
        if (Shop.Purse.CanAfford(cents) && (asked != what || Time.Real > askedUntil))
        {
            (asked, askedUntil) = (what, Time.Real + AskedFor);
            Voice?.Click();
            Hud.ToastNow(Tr.Get(use) + "\n" + Tr.F("{0} ödeyip almak için bir daha dokun", Money.Whole(cents)));
            return;
        }
        // Cleared before buying, so a further tap has to ask again.
        asked = "";
        buy();
    }

    /// Grey until the shop has the level.
    Color Open(int level) => Shop.Progress.Level >= level ? Palette.Cream : Palette.Disabled;

    Button Side(string name, string icon, Action buy) => Shop.Editing.Layer.SideButton(name, icon, Palette.Cream, Size, buy);

    string Offer(string price, string locked, int level, int cents) => Shop.Progress.Level >= level ? Tr.F(price, Money.Whole(cents)) : Tr.F(locked, level);
}
