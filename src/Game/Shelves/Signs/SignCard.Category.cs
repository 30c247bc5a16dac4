/*
 * Builds the button that tells what a unit's sign says, and the card on which the player picks
 * another category. A tap on the button in edit mode first ends painting, then looks the unit up
 * again before the categories open. ShowCategories draws a tile for each entry of ChoicesFor, with
 * Sign making the tile itself. A tapped tile passes its key to signs, where an empty key means
 * that the sign follows the goods.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

// The card that says what a unit's sign shows, and the button that leads there.
partial class SignCard
{
    Button SignButton(Node parent, Unit unit, Action tapped)
    {
        var category = unit.Sign.Category;
        // A typed name goes before the category, and without either the button says that the sign
        // follows the goods.
        var says = unit.Sign.Name.Length > 0 ? unit.Sign.Name : category?.Name ?? Tr.Get("Ürünlere göre");
        var button = UIBuild.Button("SignCategory", parent, Tr.F("Tabela: {0}", says), category?.Color ?? Palette.Sky, 34, tapped);
        FitLabel(button, 20, 34);
        // With no living picture the button is returned here, its label still where UIBuild put
        // it.
        if ((ShelfSigns.Picture(category, Catalog) ?? Catalog.Icon("shelf")) is not { Alive: true } picture) return button;
        var label = button.Node.Find<Label>()!;
        Disc(label.Node.Parent!, discGround, picture, new(45, 2), 66, 54);
        // The label gets new margins to make room for the round picture beside it.
        UIBuild.Stretch(label.Rect, 86, 12, 4, 4);
        return button;
    }

    /// <summary>The button for a unit's sign, on its card in the edit mode.</summary>
    public Button SignButton(Node stack, Unit unit)
    {
        return SignButton(stack, unit, Open);

        void Open()
        {
            Shop.Editing.Paint.End();                                     // which makes another unit at the same cell
            // The unit captured by the button may have been replaced when painting ended, so the
            // settled one is used from here on, for the way back too. If none matches, nothing
            // opens.
            if (Shop.Grid.Units.FirstOrDefault(Same) is { } settled)
                signs.OpenCategories(settled, () => Shop.Editing.Card.ShowUnitCard(settled));
        }

        // Compares place and kind instead of the reference, which would miss a replaced unit. The
        // floor is needed because a cell can recur on another storey.
        bool Same(Unit other) => other.Cell == unit.Cell && other.Floor == unit.Floor && other.Kind == unit.Kind;
    }

    public void ShowCategories(Unit? unit, Action? back)
    {
        if (!unit.Alive) return;
        var card = Hud.OpenModal(new(1500, 940));
        Header(card, "shelf", Tr.Get("Rafın tabelası"), unit.Sign.Category?.Color ?? Palette.Mint);
        Hud.AddCross(card, back);

        var grid = ScrollGrid(card, new(452, 146), 3, 160, 166);
        foreach (var choice in ChoicesFor(unit))
        {
            // Counts by main category, so goods signed with a closer word add to their aisle's
            // tile.
            var here = unit.Sections.Count(section => choice.Key.Length > 0 && ShelfSigns.Of(section.Product)?.Key == choice.Key);
            var (sign, _, goods, row) = Sign(grid, "Sign_" + choice.Name, choice.Color, choice.Picture);
            var words = Filling(Column(row, 0, Align.Left));
            UIKit.OnColor(Line(words, choice.Name, 38), choice.Color);
            // Only the choice that follows the goods can bring a note; the others tell how many
            // compartments match, or nothing at zero.
            var more = choice.Note ?? (here > 0 ? Tr.F("Bu rafta {0} bölme", here) : "");
            if (more.Length > 0) Line(words, more, SmallText, PolaroidWhite).Bold = true;
            if (choice.Key == ChosenFor(unit)) Tick(goods.Node, 74, 74, 56);
            Tappable(sign, () =>
            {
                // Closing comes before back, which may open the next card; closing afterwards
                // would shut that one instead.
                Hud.CloseModal(quiet: true);
                signs.SetCategory(unit, choice.Key);
                back?.Invoke();
            });
        }

        var foot = Foot(card, 110);
        Filling(Line(foot, Tr.Get("Aynı türden malı bir rafa diz: tabelası uzaktan okunur, müşteri aradığını kolay bulur."), 32, SoftInk).Rect);
        // The button for naming is left out while names are not open; the rest of the card is
        // complete by now.
        if (!signs.NamesOpen) return;
        var name = unit.Sign.Name.Length > 0 ? Tr.F("Ad: {0}", unit.Sign.Name) : Tr.Get("Rafa ad ver");
        Act(foot, "SignName", name, Palette.Cream, 460, 0, () =>
        {
            Hud.CloseModal(quiet: true);
            signs.OpenName(unit, back);
        }, 40);
    }

    // What a sign can show; an empty key lets it follow the goods, and its note tells what they are now.
    readonly record struct Choice(string Key, string Name, Color Color, Sprite? Picture, string Says, string? Note);

    /// <summary>
    /// Gives the empty key unless the player chose, which puts the tick on the tile that follows
    /// the goods.
    /// </summary>
    static string ChosenFor(Unit unit) => unit.Sign.CategoryChosen ? unit.Sign.CategoryKey : "";

    List<Choice> ChoicesFor(Unit unit)
    {
        var byGoods = new Choice("", Tr.Get("Ürünlere göre"), plainSign, Catalog.Icon("shelf"), "", null);
        // Suggest looks at the labels alone, so this tile shows what the goods would say even
        // while another category is chosen. A unit without categorised goods keeps the plain
        // colour and has no note.
        if (ShelfSigns.Suggest(unit) is { } now) byGoods = byGoods with
        {
            Color = now.Color, Picture = ShelfSigns.Picture(now, Catalog) ?? byGoods.Picture,
            Says = now.Name, Note = Tr.F("Şimdi: {0}", now.Name),
        };
        // The tiles keep the table's order: a unit on floor 1 gets this one and the four
        // categories of that floor.
        return [byGoods, .. ShelfSigns.ForFloor(unit.Floor).Select(Own)];

        Choice Own(ShelfSigns.Category one) => new(one.Key, one.Name, one.Color, ShelfSigns.Picture(one, Catalog), one.Name, null);
    }

    // A sign as it hangs in the shop, with its goods on a white round; answers the row for its words too.
    // A list or a stack gives it its place.
    (Image Sign, Image Wood, Image Goods, RectNode Row) Sign(Node parent, string name, Color color, Sprite? picture, float round = 104)
    {
        const float rim = 7;
        var sign = Rounder(UIBuild.Panel(name, parent, PolaroidWhite), 32);
        UIKit.Lift(sign, default, 0, 7, 0.25f);
        // The radius shrinks with the rim, 32 - 7 = 25, so that the white edge stays equally wide
        // round the corners. The panel takes no raycasts, which leaves taps to the sign beneath
        // it.
        var wood = Rounder(UIBuild.Panel("Wood", sign.Node, color, raycast: false), 32 - rim);
        UIBuild.Stretch(wood.Rect, rim, rim, rim, rim);
        var row = UIBuild.Stretch(Row(wood.Node, 18), 14, 16, 6, 6);
        var disc = Picture(row, Catalog.Disc, round);
        disc.Color = discGround;
        // The goods fill 0.82 of the round, about 85 of the usual 104, so white shows around them.
        return (sign, wood, Picture("Icon", disc.Node, picture, Middle, default, 0.82f * round), row);
    }
}
