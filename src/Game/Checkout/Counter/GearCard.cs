/*
 * Builds the card on which the player buys till and phone-order gear or switches it on and off.
 * Show opens a modal, lays out one piece per tool and hands the collected buy buttons with their
 * prices to LightAffordable. Each piece carries a single action, run through Buy while the tool
 * isn't owned and through Turn once it is and has a switch. Levels, money and ownership are kept
 * elsewhere; the card only reads them when it is drawn.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What makes paying and phone orders easier: each with what it does, and its price or its switch.</summary>
public sealed class GearCard(TillGear gear) : HudPart(gear.Shop)
{
    const float CardHeight = 712;                                         // canvas units, as all here
    const float PieceWidth = 372;
    const float PiecesApart = 18;
    const float HaloSize = 190;

    readonly List<(Button, int)> offers = [];

    public void Show()
    {
        var bird = Shop.Bird;
        // Three pieces make 3 * (372 + 18) + 54 = 1224 units of width; the announced bird's fourth
        // makes it 1614.
        var card = Hud.OpenModal(new((bird.Announced ? 4 : 3) * (PieceWidth + PiecesApart) + 54, CardHeight));
        Header(card, "scanner", Tr.Get("Aletler"), Palette.Sky);
        Hud.AddCross(card);
        // Turn runs Show again on the same object, so buttons of the card before must go first.
        offers.Clear();
        var row = Body(Row(card, PiecesApart));
        Piece(row, "ScannerGun", "scanner", "Barkod okuyucu", "Parmağını kaydır, hepsi okunsun",
            TillGear.ScannerGunLevel, TillGear.ScannerGunCost, gear.ScannerGunOwned, gear.ScannerGunOn, gear.BuyScannerGun);
        Piece(row, "SmartPos", "reader", "Akıllı POS", "Kart çekilir, tutarı kendi yazar",
            TillGear.SmartPosLevel, TillGear.SmartPosCost, gear.SmartPos, null, gear.BuySmartPos);
        Piece(row, "QuickTill", "till", "Hızlı kasa", "Sıra uzayınca az alan kendi öder",
            QuickTill.FromLevel, QuickTill.Cost, Shop.QuickTill.Bought, null, Shop.QuickTill.Buy);
        // One action serves both states, so it is picked here by ownership, at the moment of
        // drawing.
        if (bird.Announced)
            Piece(row, "Budgie", "budgie", "Muhabbet kuşu", "Telefon siparişlerini raflardan toplar",
                DeliveryBird.FromLevel, DeliveryBird.Cost, bird.Owned, bird.SwitchedOn, bird.Owned ? bird.Toggle : bird.Buy);
        LightAffordable(card, offers);
    }

    // `on`: null for what needs no switch.
    void Piece(RectNode row, string id, string icon, string title, string does,
        int level, int cents, bool owned, bool? on, Action press)
    {
        // Owned gear stays open even if the level is below the one asked for.
        var open = owned || Shop.Progress.Level >= level;
        var ground = open ? Color.White : Later;
        var tile = Filling(Cell(row, id, owned ? OwnedMint : ground, touch: false).Rect);
        var column = UIBuild.Stretch(Column(tile, 10), 22, 22, 24, 18);
        var stage = Sized(UIBuild.Rect("Stage", column), HaloSize, HaloSize);
        PatchAt(stage, "Halo", Halo.With(open ? 1 : 0.5f), 0, 0, HaloSize, HaloSize, HaloSize / 2);
        PictureAt(stage, Catalog.Icon(icon), HaloSize / 2, HaloSize / 2, 0.88f * HaloSize, open ? 1 : 0.55f);
        var name = Line(column, Tr.Get(title), PlainText, align: Align.Center);
        name.Bold = true;
        Filling(name.Rect, height: 48);
        Filling(Line(column, Tr.Get(does), SmallText, SoftInk, Align.Top).Rect, height: 76);
        Space(column);
        if (!open) Line(column, Tr.F("Ustalık {0} ister", level), SmallText, SoftInk, Align.Center).Bold = true;
        else if (!owned)
        {
            var text = Tr.F("Al · {0}", Money.Whole(cents));
            offers.Add((Act(column, "Buy", text, Palette.Coral, width: 300, height: 100, () => Buy(cents, press)), cents));
        }
        else if (on is { } works) Switch(Sized(UIBuild.Rect("Turn", column), 154, 84), works, () => Turn(press), 1.2f);
        else Tick(Space(column, 84, 84), 42, 42, 84);
    }

    // What is new shows in the shop.
    void Buy(int cents, Action press)
    {
        // Closes only when the money is there; otherwise the card stays, and the action still runs
        // and decides for itself.
        if (Shop.Purse.CanAfford(cents)) Hud.CloseModal();
        press();
    }

    void Turn(Action press)
    {
        // The action comes first, because Show reads the new state to draw the switch.
        press();
        Show();
    }
}
