/*
 * Adds a second tab to the tray, with a card for each stored unit whose kind is still known.
 * RefreshStoredTray is the way in after a change: it builds the tabs when first needed, chooses
 * which tray shows and lays the cards anew. The flag storedShown says which tab is open, and
 * whoever changes it has to refresh afterwards. Dragging a card hands its saved row to
 * BeginStored, and its sell button leads to a card that asks first.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// The second tab of the edit layer's tray: units in storage, which come back for free.
partial class EditLayer
{
    RectNode? storedTabs, storedArea, storedRow;
    ScrollView? storedScroll;
    Button? shopTab, storedTab;
    bool storedShown;

    /// <summary>
    /// A missing row or list counts as 0, and so does a section without a product or with a count
    /// below zero. Sections of 5 and -2, and one of 3 without a product, give 5.
    /// </summary>
    public static int StoredGoods(UnitSave? row)
    {
        var goods = 0;
        foreach (var section in row?.sections ?? []) if (!string.IsNullOrEmpty(section.product)) goods += Math.Max(0, section.count);
        return goods;
    }

    void MakeStoredTray()
    {
        storedTabs = UIBuild.Anchor(UIBuild.Rect("StoredTabs", layer), default, new(34, DockTop + 6), new(760, 76));
        shopTab = Tab("ShopTab", Tr.Get("Raflar"), Palette.Mint, 0, 240, stored: false);
        storedTab = Tab("StoredTab", "", Palette.Cream, 254, 470, stored: true);
        (storedArea, storedScroll, storedRow) = CardRow("StoredRow", layer!);
        storedArea.Active = false;
    }

    Button Tab(string name, string text, Color color, float x, float width, bool stored)
    {
        var tab = UIBuild.Button(name, storedTabs, text, color, 34, () => ShowStoredTab(stored));
        UIBuild.Anchor(tab.Rect, default, new(x, 0), new(width, 76));
        var label = tab.Node.Find<Label>()!;
        (label.AutoSize, label.MinSize, label.MaxSize) = (true, 26, 34);
        return tab;
    }

    public void RefreshStoredTray(bool justStored)
    {
        if (!layer.Alive) return;
        var known = Shop.Grid.Stored.Known;
        // As long as nothing has been stored, no tabs are built and the shop's tray stays as it
        // is.
        if (known == 0 && !storedTabs.Alive) return;
        if (!storedTabs.Alive) MakeStoredTray();

        // When the last stored unit leaves, the tray falls back to the shop's tab, which would
        // otherwise be hidden with nothing in its place.
        storedShown &= known > 0;
        storedTabs!.Active = known > 0;
        UIBuild.SetLabel(storedTab, Tr.F("Depodaki raflar · {0}", known));
        UIBuild.SetColor(storedTab, storedShown ? Palette.Mint : Palette.Cream);
        UIBuild.SetColor(shopTab, storedShown ? Palette.Cream : Palette.Mint);
        unitTray!.Active = !storedShown;
        storedArea!.Active = storedShown;
        LayStoredCards();
        if (justStored && storedTab!.Node.ActiveInTree) Juice.Squash(storedTab.Node, 0.16f, 0.4f);
    }

    void ShowStoredTab(bool stored)
    {
        // Changing tabs lays the cards anew and would switch off the one whose drag is still going
        // on.
        if (editing.Build.Carrying) return;
        Shop.Sounds.Click();
        storedShown = stored && Shop.Grid.Stored.Known > 0;
        RefreshStoredTray(false);
    }

    public void ShowStoredFirst()
    {
        storedShown = Shop.Grid.Stored.Known > 0;
        RefreshStoredTray(true);
        // The cards were just laid from the start of the row; a scroll still under way would carry
        // them off again.
        storedScroll?.Stop();
    }

    void LayStoredCards()
    {
        foreach (var old in storedRow!.Children)
        {
            old.Active = false;
            Tween.After(0.6f, old.Destroy, old).Real();                   // a card may be under the finger that moved it
        }
        // Cards exist only while their tab is open; opening it lays them afresh.
        if (!storedShown) return;

        var x = FirstCardLeft;
        var grid = Shop.Grid;
        // First the units that may stand on this storey, then the others, each group from the end
        // of the list. Of a, b and c with b not allowed here, the row reads c, a, b at 20, 310 and
        // 600, and is 900 wide.
        foreach (var allowed in (ReadOnlySpan<bool>)[true, false])
            for (var i = grid.Stored.All.Count - 1; i >= 0; i--)
            {
                if (grid.KindOf(grid.Stored.All[i]) is not { } kind || ShopGrid.AllowedOn(kind, grid.Floor) != allowed) continue;
                StoredCard(grid.Stored.All[i], kind, x, allowed);
                x += CardStep;
            }
        storedRow.SizeDelta = storedRow.SizeDelta with { X = x + 10 };
        storedRow.Anchored = storedRow.Anchored with { X = 0 };
    }

    void StoredCard(UnitSave row, UnitKind kind, float x, bool allowed)
    {
        var (card, face) = TrayCard("Stored_" + kind.Id, storedRow!, new(x, 10), cardSize, Color.White, 30);
        Picture("Picture", face.Node, kind.Icon, new(0.5f, 1), new(0, -54), 104).Enabled = kind.Icon.Alive;
        // Saved numbers may lie outside what the game knows, so the paint is clamped here and the
        // stars below stop at the top tier.
        PaintDot(face.Node, Unit.PaintOf(kind, Math.Clamp(row.paint, 0, Unit.SwatchCount)));
        for (var i = 0; i < Math.Min(row.tier, Unit.TopTier); i++)
        {
            var star = Picture($"Tier_{i}", face.Node, Catalog.Icon("star"), Vector2.One, default, 38);
            // The stars run leftward from the right corner, at -10, -44, -78 and so on.
            UIBuild.Anchor(star.Rect, Vector2.One, new(-10 - 34 * i, -10), new(38));
        }
        if (StoredGoods(row) is > 0 and var goods)
            Badge(face.Node, "Goods", Palette.Mustard, Tr.F("{0} ürün", goods), 33, Palette.Ink, new(0, 1), new(8, -54), new(150, 42));
        var name = ShelfSigns.CleanName(row.name);
        NameOn(face.Node, name.Length > 0 ? name : kind.DisplayName, -118);
        Badge(face.Node, "Free", Palette.Mint, Tr.Get("Bedava"), 33, Palette.Cream, new(0.5f, 1), new(0, -78), new(190, 42));

        SellButton(face.Node, row, kind);
        // The veil takes no touches, so the card beneath can still be dragged; it only names the
        // storey where the unit belongs.
        if (!allowed)
        {
            var veil = UIBuild.Panel("Lock", card.Node, PaleVeil, raycast: false);
            UIBuild.Stretch(veil.Rect);
            var storey = ShopFloors.Number(ShopFloors.Of(kind.Storage));
            CardTag(veil.Node, storey > 0 ? Tr.F("{0}. katta", storey) : Tr.Get("Zemin katta"));
        }
        Draggable(card.Node, storedScroll, at =>
        {
            // The row itself is captured, not its index, so the card still means the same unit
            // after the list has changed. BeginStored may decline, and then no picture follows the
            // finger.
            editing.Build.BeginStored(row, at);
            if (editing.Build.Carrying) ShowDrag(kind, at);
        });
    }

    void PaintDot(Node face, Color color)
    {
        var paint = UIBuild.Rect("Paint", face).Add(new Image { Sprite = Catalog.Disc, Color = color, TakesTouches = false });
        UIBuild.Anchor(paint.Rect, new(0, 1), new(12, -12), new(40));
        UIKit.Lift(paint, Color.White, 3, 3, 0.2f);
    }

    void SellButton(Node face, UnitSave row, UnitKind kind)
    {
        // The refund follows from the kind alone; paint, tier and goods of the saved unit don't
        // enter into it.
        var price = Tr.F("Sat · {0}", Money.Signed(Parting.StoredRefund(kind)));
        var sell = UIBuild.Button("Sell", face, price, PartingGrey, 33, () =>
        {
            // Not while a unit is in the finger, as a second touch could land here during a drag.
            if (!editing.Build.Carrying) editing.Card.ShowSellStored(row);
        });
        UIBuild.Anchor(sell.Rect, new(0.5f, 0), new(0, 1), new(258, 54));
        var label = sell.Node.Find<Label>()!;
        (label.AutoSize, label.MinSize, label.MaxSize) = (true, 26, 33);
    }

    /// <summary>
    /// False while the tab is closed. For a stored unit this stands in for OverTray, which looks
    /// only at the height; here the finger must be within the row itself.
    /// </summary>
    public bool IsOverStored(Vector2 at) => IsOver(storedArea, at);

    static void Badge(Node on, string name, Color color, string text, float size, Color ink, Vector2 anchor, Vector2 at, Vector2 box)
    {
        var badge = UIBuild.Panel(name, on, color, raycast: false);
        UIBuild.Anchor(badge.Rect, anchor, at, box);
        var label = UIBuild.Text("Text", badge.Node, text, size, ink);
        UIBuild.Stretch(label.Rect, 6, 6);
    }
}
