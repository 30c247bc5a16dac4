using static Pennyway.CardKit;
using static Pennyway.PaperKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// The card that gives an empty compartment its label.
public sealed partial class SignCard(Signs signs) : HudPart(signs.Shop)
{
    const float LabelTop = 160, TabbedTop = 232, LabelFoot = 150;         // of the grid, from the card's edges

    static readonly Color PlainSign = new(0.72f, 0.68f, 0.68f), DiscGround = new(1, 0.99f, 0.96f);
    static readonly Vector2 LabelCell = new(440, 150);

    /// `category`: the unit's sign narrows the choice; then there are tabs, and `inCategory` comes first.
    public void ShowLabels(Section? section, IReadOnlyList<ProductDefinition> every, ShelfSigns.Category? category, IReadOnlyList<ProductDefinition> inCategory)
    {
        if (!section.Alive) return;
        var card = Hud.OpenModal(new(1500, 900));
        Header(card, "shelf", Tr.Get("Bu bölmeye ne konsun?"), Palette.Mint);
        Hud.Close(card);

        ProductDefinition[] all = [.. every], mine = [.. inCategory], shown = category == null || mine.Length == 0 ? all : mine;
        var grid = LazyScrollGrid(card, LabelCell, 3, category == null ? LabelTop : TabbedTop, LabelFoot, (cell, i) => LabelCellFor(cell, section, shown[i]));
        grid.Reset(shown.Length);
        if (category != null) LabelTabs(card, category, shown == all, everything =>
        {
            shown = everything ? all : mine;
            grid.Reset(shown.Length);
        });

        if (section.Product != null)
        {
            var none = UIBuild.Button("Unlabel", card, Tr.Get("Etiketsiz bırak"), Palette.Cream, 34, () => Label(null));
            UIBuild.Anchor(none.Rect, default, new(40, 30), new(380, 96));
        }
        else
        {
            var hint = UIBuild.Text("Hint", card, Tr.Get("Etiketli bölmeyi raf görevlisi doldurur; elin boşken basınca da o ürünün kolisi açılır."), 26, Faded, Align.Left);
            hint.Wrap = Wrap.Normal;
            UIBuild.Anchor(hint.Rect, default, new(40, 40), new(930, 70));
        }
        UIBuild.Anchor(SignButton(card, section.Fixture, () => signs.OpenCategories(section.Fixture, null)).Rect, new(1, 0), new(-40, 30), new(460, 96));

        void Label(ProductDefinition? product)
        {
            Hud.CloseModal(quiet: true);
            signs.SetLabel(section, product);
        }
    }

    RectNode LabelCellFor(RectNode grid, Section section, ProductDefinition product)
    {
        var cell = Cell(grid, "Label_" + product.Id, section.Product == product ? PaleMint : null);
        var icon = Picture("Icon", cell.Node, product.Icon, new(0, 0.5f), new(72, 0), 116);
        if (!product.Icon.Alive) icon.Node.Active = false;
        Fitted("Name", product.DisplayName, 32, 22, new(142, -22), new(286, 48));
        int boxes = Shop.State.BoxesOf(product), units = Shop.State.Units(product);
        Fitted("Stock", section.Product == product ? Tr.Get("<color=#3FA874>Bu bölmenin etiketi</color>")
            : boxes < 1 ? Tr.Get("<color=#9A8F96>Depoda yok</color>")
            : Tr.F("Depoda <b>{0}</b> adet · {1} koli", units, boxes), 26, 16, new(142, -76), new(286, 40));
        Tappable(cell, () =>
        {
            Hud.CloseModal(quiet: true);
            signs.SetLabel(section, product);
        });
        return cell.Rect;

        void Fitted(string name, string text, float size, float least, Vector2 at, Vector2 box)
        {
            var label = UIBuild.Text(name, cell.Node, text, size, Palette.Ink, Align.Left);
            (label.Wrap, label.AutoSize, label.MinSize, label.MaxSize) = (Wrap.None, true, least, size);
            UIBuild.Anchor(label.Rect, new(0, 1), at, box);
        }
    }

    void LabelTabs(RectNode card, ShelfSigns.Category category, bool everything, Action<bool> show)
    {
        var strip = UIBuild.Anchor(UIBuild.Rect("SignTabs", card), new(0, 1), new(40, -138), new(1420, 78));
        var (x, tabs) = (0f, new Button[2]);
        foreach (var all in (ReadOnlySpan<bool>)[false, true])
        {
            var text = all ? Tr.Get("Tümü") : category.Name;
            var picture = all ? null : ShelfSigns.Picture(category, Catalog);
            var wide = Math.Clamp((picture.Alive ? 126 : 70) + 17 * text.Length, 190, 560);
            var tab = tabs[all ? 1 : 0] = UIKit.Tab(strip, text, all == everything, () => Pick(all));
            tab.Node.Name = all ? "SignTab_All" : "SignTab_Sign";
            UIBuild.Anchor(tab.Rect, new(0, 1), new(x, -4), new(wide, 70));
            FitLabel(tab, 20, 32);
            if (picture.Alive)
            {
                Disc(tab.Node, category.Colour, picture, new(39, 1), 50, 38);
                UIBuild.Stretch(tab.Node.Find<Label>()!.Rect, 72, 12, 2, 4);
            }
            x += wide + 14;
        }

        void Pick(bool all)
        {
            Shop.Sounds.Click();
            UIKit.SetTab(tabs[0], !all);
            UIKit.SetTab(tabs[1], all);
            show(all);
        }
    }

    /// A picture on a round of colour; `at` is its middle, from the parent's left edge.
    Image Disc(Node parent, Color colour, Sprite? picture, Vector2 at, float size, float pictureSize)
    {
        var disc = Picture("Disc", parent, Catalog.Disc, new(0, 0.5f), at, size);
        disc.Color = colour;
        if (picture.Alive) Picture("Icon", disc.Node, picture, Middle, default, pictureSize);
        return disc;
    }
}
