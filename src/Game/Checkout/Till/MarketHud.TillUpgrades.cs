/*
 * Keeps the edit column's two till offers up to date. Each button is made on the first call, and
 * later calls only refresh it, so these methods can run whenever the state changes. The terminal's
 * offer goes away once bought, while the scanner's button stays as its switch.
 */
namespace Pennyway;

/// What can be bought for the till, in the edit layer's column: the card terminal that types the sum, and the hand scanner.
partial class MarketHud
{
    Button? posSide, gunSide;

    public void SmartPosButton(bool teaching)
    {
        posSide ??= director.Editing.Layer.SideButton("SmartPos", Palette.Sky, 34, () => director.TillGear.BuySmartPos());
        posSide.Node.Active = !teaching && !director.SmartPos;
        UIBuild.SetLabel(posSide, Offer("Akıllı POS · {0}", "Akıllı POS · Seviye {0}", TillGear.SmartPosLevel, TillGear.SmartPosCost));
    }

    public void ScannerButton(bool teaching)
    {
        gunSide ??= director.Editing.Layer.SideButton("ScannerGun", Palette.Mustard, 34, () => director.TillGear.BuyScannerGun());
        gunSide.Node.Active = !teaching;
        var (owned, on) = (director.ScannerGunOwned, director.TillGear.ScannerGunOn);
        UIBuild.SetLabel(gunSide, owned ? Tr.Get(on ? "El tarayıcı · Açık" : "El tarayıcı · Kapalı")
            : Offer("El tarayıcı · {0}", "El tarayıcı · Seviye {0}", TillGear.ScannerGunLevel, TillGear.ScannerGunCost));
        // The disabled colour means owned but off; a scanner not yet bought keeps the normal one.
        UIBuild.SetColour(gunSide, owned && !on ? Palette.Disabled : Palette.Mustard);
    }

    /// <summary>
    /// Only the level decides here; the price shows even when the money is short.
    /// </summary>
    string Offer(string price, string locked, int level, int cents) => director.Progress.Level >= level ? Tr.F(price, Money.Whole(cents)) : Tr.F(locked, level);
}
