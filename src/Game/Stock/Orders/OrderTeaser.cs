/*
 * Fills one tappable row from a licence, or hides it for null. Show sends a licence that the shop
 * owns through Update and any other through Offer; both return the same four values, so Show alone
 * writes them to the nodes. It also keeps the licence in `shown`, which Open reads when the row is
 * tapped.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The licence on an order's card that would bring more. A tap leads to it.</summary>
sealed class OrderTeaser : HudPart
{
    static readonly Color buyInk = Color.Hex("E86255");

    readonly RectNode root;
    readonly Image picture;
    readonly Label title, line;
    License? shown;

    public OrderTeaser(ShopDirector shop, RectNode card, Vector2 size) : base(shop)
    {
        root = UIBuild.Stretch(UIBuild.Rect("Teaser", card));
        // The clear image gives the button a target of its own, apart from the picture and the
        // words.
        root.Add(new Button { Target = root.Add(new Image { Color = Clear }), Clicked = Open });
        picture = Picture("Icon", root, null, new(0, 0.5f), new(84, 6), 128);
        // Both texts start at 166, right of the picture, and the 186 taken off the width leaves 20
        // free at the right edge.
        title = Caption(root, "", 32, new(166, -22), new(size.X - 186, 120), UIKit.DeepShade(Palette.Lilac));
        line = Caption(root, "", 28, new(166, 104 - size.Y), new(size.X - 186, 70));
    }

    public void Show(License? license)
    {
        shown = license;
        root.Active = license != null;
        if (license == null) return;

        var (icon, heading, way, ink) = Shop.State.OwnsLicense(license) ? Update(license) : Offer(license);
        (picture.Sprite, picture.Node.Active, line.Color) = (icon, icon.Alive, ink);
        TextFit.Set(title, heading, 32, 22, 32);
        TextFit.Set(line, way + "\u00A0\u00A0›", 28, 19, 28);
    }

    (Sprite? Icon, string Heading, string Way, Color Ink) Update(License license)
    {
        // IfAlive turns a sprite that is gone into null, so that ?? falls back to the licence's
        // picture, as it does when no update is listed.
        var fresh = Shop.Progress.UpdateIn(license).FirstOrDefault()?.Icon;
        var icon = fresh.IfAlive ?? Shop.Licensing.Card.LicensePicture(license);
        return (icon, Tr.F("{0} ruhsatına yeni ürünler geldi", license.Name),
            Tr.F("Yenile · {0}", Money.Whole(Shop.Progress.UpdatePrice(license))), buyInk);
    }

    (Sprite? Icon, string Heading, string Way, Color Ink) Offer(License license)
    {
        // Null means that nothing stands in the way: the price shows in the buying colour.
        // Otherwise the blocker's words replace the price, in plain ink.
        var blocker = Shop.Progress.Blocker(license);
        return (Shop.Licensing.Card.LicensePicture(license), Tr.F("Ruhsatla gelir: {0}", license.Name),
            blocker ?? Tr.F("Al · {0}", Money.Whole(Shop.Progress.Price(license))), blocker == null ? buyInk : Palette.Ink);
    }

    void Open()
    {
        if (shown is not { } license) return;
        Voice?.Click();
        Shop.Licensing.Card.ShowFromOrders(license);
    }
}
