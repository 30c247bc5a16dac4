/*
 * Lets the player label one compartment from a grid of products, with tabs if the unit's sign
 * narrows the choice. Signs.OpenLabels gathers the products and opens the card; a tap closes the
 * modal and hands the product, or null for no label, to Signs.SetLabel, which checks and assigns.
 * The grid's cells read from whichever of two arrays is shown, and a tab swaps the array and
 * resets the grid.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>The card that gives an empty compartment its label.</summary>
public sealed partial class SignCard(Signs signs) : HudPart(signs.Shop)
{
    const float LabelTop = 160;                                           // of the grid, from the card's upper edge
    /// <summary>
    /// The 76 more than LabelTop make room for the tab strip, which is 70 high.
    /// </summary>
    const float TabbedTop = 236;                                          // the same below tabs
    const float LabelFoot = 166;                                          // from its lower edge

    static readonly Color plainSign = new(0.72f, 0.68f, 0.68f), discGround = new(1, 0.99f, 0.96f);
    /// <summary>
    /// Three stand side by side and take 1356 of the card's 1500.
    /// </summary>
    static readonly Vector2 labelCell = new(452, 150);

    /// <summary>Shows the labels that a compartment may get. `category`: the unit's sign narrows the choice;
    /// then there are tabs, and `inCategory` comes first.</summary>
    public void ShowLabels(Section? section, IReadOnlyList<ProductDefinition> every, ShelfSigns.Category? category,
        IReadOnlyList<ProductDefinition> inCategory)
    {
        if (!section.Alive) return;
        var card = Hud.OpenModal(new(1500, 940));
        Header(card, "shelf", Tr.Get("Bu bölmeye ne konsun?"), Palette.Mint);
        Hud.AddCross(card);

        // Copies, because Signs clears and refills its lists for a later opening. When no product
        // suits the category, the card starts with all of them.
        ProductDefinition[] all = [.. every], mine = [.. inCategory], shown = category == null || mine.Length == 0 ? all : mine;
        var top = category == null ? LabelTop : TabbedTop;
        // The closure reads `shown` when a cell is built, not now, so a tab needs only to swap the
        // array.
        var grid = LazyScrollGrid(card, labelCell, 3, top, LabelFoot, (cell, i) => LabelCellFor(cell, section, shown[i]));
        grid.Reset(shown.Length);
        // `shown == all` compares references, so it tells the two arrays apart even when they hold
        // the same products.
        if (category != null) LabelTabs(card, category, shown == all, everything =>
        {
            // Swapped before the reset, so that the new count and the cells built for it come from
            // the same array.
            shown = everything ? all : mine;
            grid.Reset(shown.Length);
        });

        var foot = Foot(card, 110);
        if (section.Product != null)
        {
            Act(foot, "Unlabel", Tr.Get("Etiketsiz bırak"), Palette.Cream, 460, 0, () => Label(null), 40);
            Space(foot);
        }
        else Filling(Line(foot, Tr.Get("Etiketli bölmeyi reyoncu doldurur. Elin boşken basarsan o ürünün kolisi açılır."), 32, SoftInk).Rect);
        Sized(SignButton(foot, section.Unit, () => signs.OpenCategories(section.Unit, null)).Rect, 520, 0);

        void Label(ProductDefinition? product)
        {
            // Closed whatever follows: SetLabel may still refuse, as it does while goods stand in
            // the compartment.
            Hud.CloseModal(quiet: true);
            signs.SetLabel(section, product);
        }
    }

    RectNode LabelCellFor(RectNode grid, Section section, ProductDefinition product)
    {
        // The present label is marked twice, by this ground and by the tick at the row's end.
        var cell = Cell(grid, "Label_" + product.Id, section.Product == product ? PaleMint : null);
        var row = UIBuild.Stretch(Row(cell.Node, 14), 16, 14, 2, 4);
        Picture(row, product.Icon, 124);
        var told = Filling(Column(row, 2, Align.Left));
        Line(told, product.DisplayName, PlainText).Bold = true;
        var stored = Row(told, 8);
        StockWords.ShowStored(Picture(stored, Catalog.Icon("box"), 44), Line(stored, "", 34), Shop.State.GoodsOf(product));
        if (section.Product == product) Tick(Space(row, 66, 66), 33, 33, 66);
        // Each cell keeps its own product, so a tap doesn't depend on which array is shown by
        // then.
        Tappable(cell, () =>
        {
            Hud.CloseModal(quiet: true);
            signs.SetLabel(section, product);
        });
        return cell.Rect;
    }

    void LabelTabs(RectNode card, ShelfSigns.Category category, bool everything, Action<bool> show)
    {
        var strip = UIBuild.Anchor(Row(card, 14), TopLeft, new(40, -142), new(1400, 70));
        var tabs = new Button[2];
        // False comes first, so the category's tab stands left at index 0 and the tab for
        // everything at index 1. Pick relies on these places.
        foreach (var all in (ReadOnlySpan<bool>)[false, true])
        {
            var tab = tabs[all ? 1 : 0] = UIKit.Tab(strip, all ? Tr.Get("Hepsi") : category.Name, all == everything, () => Pick(all));
            tab.Node.Name = all ? "SignTab_All" : "SignTab_Sign";
            // With its middle at 39 and a size of 50, the disc reaches from 14 to 64 from the
            // tab's left edge.
            if (!all) Disc(tab.Node, category.Color, ShelfSigns.Picture(category, Catalog), new(39, 1), 50, 38);
            AsWide(tab, all ? 0 : 60);
        }

        void Pick(bool all)
        {
            Shop.Sounds.Click();
            // Both tabs are set at each pick, so just one is on.
            UIKit.SetTab(tabs[0], !all);
            UIKit.SetTab(tabs[1], all);
            show(all);
        }
    }

    // A picture on a round of colour; `at` is its middle, from the parent's left edge.
    Image Disc(Node parent, Color color, Sprite? picture, Vector2 at, float size, float pictureSize)
    {
        var disc = Picture("Disc", parent, Catalog.Disc, new(0, 0.5f), at, size);
        disc.Color = color;
        // Without a picture the plain round of colour stays.
        if (picture.Alive) Picture("Icon", disc.Node, picture, Middle, default, pictureSize);
        return disc;
    }
}
