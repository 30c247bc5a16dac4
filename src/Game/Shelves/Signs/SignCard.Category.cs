using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// The card that says what a unit's sign shows, and the button that leads there.
partial class SignCard
{
    Button SignButton(Node parent, Fixture unit, Action tapped)
    {
        var category = unit.Sign.Category;
        var says = unit.Sign.Name.Length > 0 ? unit.Sign.Name : category?.Name ?? Tr.Get("Ürünlere göre");
        var button = UIBuild.Button("SignCategory", parent, Tr.F("Tabela: {0}", says), category?.Colour ?? Palette.Sky, 30, tapped);
        FitLabel(button, 20, 30);
        if ((ShelfSigns.Picture(category, Catalog) ?? Catalog.Icon("shelf")) is not { Alive: true } picture) return button;
        var label = button.Node.Find<Label>()!;
        Disc(label.Node.Parent!, DiscGround, picture, new(45, 2), 66, 54);
        UIBuild.Stretch(label.Rect, 86, 12, 4, 4);
        return button;
    }

    /// On a unit's card in the edit mode.
    public void SignButton(RectNode card, Fixture unit) => UIBuild.Anchor(SignButton(card, unit, () =>
    {
        Shop.Editing.Paint.End();
        if (Shop.Grid.Units.FirstOrDefault(other => other.Cell == unit.Cell && other.Floor == unit.Floor && other.Definition == unit.Definition) is { } settled)
            signs.OpenCategories(settled, () => Shop.Editing.Card.ShowFixtureCard(settled));
    }).Rect, Vector2.One, new(-130, -14), new(430, 80));

    public void ShowCategories(Fixture? unit, IReadOnlyList<ShelfSigns.Category> options, Action? back)
    {
        if (!unit.Alive) return;
        var card = Hud.OpenModal(new(1500, 900));
        Header(card, "shelf", Tr.Get("Rafın tabelası"), unit.Sign.Category?.Colour ?? Palette.Mint);
        Hud.CloseThen(card, back);

        var grid = ScrollGrid(card, new(440, 132), 3, 160, 120);
        var suggested = ShelfSigns.Suggest(unit);
        Tile(grid, Tr.Get("Ürünlere göre"), suggested != null ? Tr.F("Şimdi: {0}", suggested.Name) : Tr.Get("Raf boşken rafın adı"),
            suggested?.Colour ?? PlainSign, ShelfSigns.Picture(suggested, Catalog) ?? Catalog.Icon("shelf"), !unit.Sign.CategoryChosen, () => Choose(""));
        foreach (var category in options)
        {
            var on = unit.Sign.CategoryChosen && unit.Sign.Category == category;
            var here = unit.Sections.Count(section => ShelfSigns.Of(section.Product) == category);
            var sub = on ? Tr.Get("<color=#3FA874>Tabelada</color>") : here > 0 ? Tr.F("Bu rafta {0} bölme", here) : "";
            Tile(grid, category.Name, sub, category.Colour, ShelfSigns.Picture(category, Catalog), on, () => Choose(category.Key));
        }

        var hint = UIBuild.Text("Hint", card, Tr.Get("Rafları türlerine göre grupla: tabela uzaktan okunur, müşteriler aradığını kolay bulur."), 26, Faded);
        (hint.Wrap, hint.AutoSize, hint.MinSize, hint.MaxSize) = (Wrap.Normal, true, 20, 26);
        if (!signs.NamesOpen)
        {
            UIBuild.Anchor(hint.Rect, new(0.5f, 0), new(0, 34), new(1360, 64));
            return;
        }
        hint.Align = Align.Left;
        UIBuild.Anchor(hint.Rect, default, new(40, 26), new(940, 84));
        var name = UIBuild.Button("SignName", card, unit.Sign.Name.Length > 0 ? Tr.F("Ad: {0}", unit.Sign.Name) : Tr.Get("Rafa ad ver"), Palette.Cream, 32, () =>
        {
            Hud.CloseModal(quiet: true);
            signs.OpenName(unit, back);
        });
        FitLabel(name, 20, 32);
        UIBuild.Anchor(name.Rect, new(1, 0), new(-40, 22), new(460, 92));

        void Choose(string key)
        {
            Hud.CloseModal(quiet: true);
            signs.SetCategory(unit, key);
            back?.Invoke();
        }
    }

    void Tile(RectNode grid, string name, string sub, Color colour, Sprite? picture, bool on, Action tapped)
    {
        var tile = Cell(grid, "Sign_" + name, on ? Color.Lerp(colour, Color.White, 0.7f) : null);
        var disc = Disc(tile.Node, colour, null, new(66, 0), 104, 0);
        if (picture.Alive)
        {
            Picture("Ground", disc.Node, Catalog.Disc, Middle, default, 86).Color = DiscGround;
            Picture("Icon", disc.Node, picture, Middle, default, 74);
        }
        var title = UIBuild.Text("Name", tile.Node, name, 32, Palette.Ink, Align.Left);
        (title.Wrap, title.AutoSize, title.MinSize, title.MaxSize) = (Wrap.None, true, 22, 32);
        UIBuild.Anchor(title.Rect, new(0, 0.5f), new(134, sub.Length > 0 ? 18 : 0), new(290, 50));
        if (sub.Length > 0) UIBuild.Anchor(UIBuild.Text("Sub", tile.Node, sub, 27, Faded, Align.Left).Rect, new(0, 0.5f), new(134, -26), new(290, 38));
        if (on) tile.Node.Add(new Outline { Color = colour, Distance = new(4, -4) });
        Tappable(tile, tapped);
    }
}
