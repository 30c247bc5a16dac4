/*
 * Builds the card of the cat's corner anew at each Show: first how close the two are, with the
 * ways to her looks and her food, then a tile for each toy. The card itself only reads the state;
 * its buttons hand the tap to CatCare, which checks it and makes the change. Price buttons are
 * gathered while the tiles are built, then given to LightAffordable together with their prices.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>"Ruvev'in köşesi": how close the two are, and what she would like.</summary>
sealed class CatCornerCard(CatCare care) : HudPart(care.Shop)
{
    public void Show()
    {
        var face = Hud.OpenModal(new(1320, 960));
        Header(face, "cat", Tr.Get("Ruvev'in köşesi"), Palette.Lilac);
        Hud.AddCross(face);
        var body = Body(Column(face, 18));
        Bond(body, care.Bond);
        var toys = Filling(Row(body));
        List<(Button, int)> offers = [];
        foreach (var (i, toy) in CatToys.All.Index()) Toy(toys, i, toy, offers);
        LightAffordable(face, offers, quiet: !care.Bond.FedToday);        // food comes first
    }

    void Toy(RectNode row, int index, (string Id, string Name, string About, int Price, int Level) toy, List<(Button, int)> offers)
    {
        const float haloSize = 172;
        // Three cases: owned, open to buy, or locked until the bond reaches the toy's level. An
        // owned toy counts as open whatever the level is now: at level 1 a toy of level 2 is drawn
        // faint, unless she has it already.
        bool has = care.Toys.Contains(toy.Id), open = has || care.Bond.Level >= toy.Level;
        var tile = Filling(Cell(row, "Toy", has ? DoneMint : null, touch: false).Rect);
        var column = UIBuild.Stretch(Column(tile, 6), 20, 20, 20, 20);
        var halo = Patch(column, "Halo", Halo.With(open ? 1 : 0.45f), haloSize, haloSize, haloSize / 2);
        Picture("Piece", halo, Catalog.Icon("cat_" + toy.Id), Middle, default, 0.9f * haloSize).Alpha = open ? 1 : 0.45f;
        var name = Fitted(Line(column, toy.Name, 42, align: Align.Center));
        name.Bold = true;
        Filling(name.Rect, height: 52);                                   // as high on all cards, however long it is
        var about = Line(column, toy.About, 34, SoftInk, Align.Top);
        WrapText(about, 22, 34, -14);
        Filling(about.Rect, height: 80);
        Space(column);
        if (has) Tick(Space(column, 80, 80), 40, 40, 80);
        else if (!open) Needs(column, toy.Level);
        else
        {
            var give = Act(column, "Toy" + Number(index), Money.Whole(toy.Price), Palette.Coral, 300, 100, () => care.BuyToy(toy.Id), 42);
            // Only toys with a price button are listed; owned and locked ones have none to light.
            offers.Add((give, toy.Price));
        }
    }

    static void Needs(RectNode column, int level)
    {
        var closer = Line(column, Tr.F("Önce Ruvev'le aranız ısınsın: \"{0}\"", CatBond.Titles[level]), 32, SoftInk, Align.Center);
        closer.Bold = true;
        WrapText(closer, 22, 32, -14);
        Filling(closer.Rect, height: 80);
    }

    void Bond(RectNode body, CatBond bond)
    {
        var well = UIKit.Well(body);
        Filling(well.Rect, height: 276);
        var row = UIBuild.Stretch(Row(well.Node, 26), 26, 26, 16, 16);
        Answers(Picture(row, Catalog.Icon("cat"), 230), cat: true);
        var told = Filling(Column(row, 10, Align.Left));
        Line(told, Tr.F("Aranız: <b>{0}</b>", bond.Title), 44);
        Filling(UIKit.Bar(told, Palette.Coral, out var fill), height: 34);
        // The share of the present level, not of all points: 30 points lie between the steps 25
        // and 50 and fill a fifth.
        UIKit.SetBar(fill, bond.Fill);
        Line(told, Tr.Get(bond.FedToday ? "Bugün maması verildi, karnı tok." : "Mama bekliyor: kasanın solundaki kaba dokun."),
            34).Bold = !bond.FedToday;
        if (bond.FedToday) Line(told, Tr.Get("Okşadıkça, besledikçe, müşteriler sevdikçe aranız ısınır."), 34, SoftInk);

        var ways = Sized(Column(row, 14, Align.Center), 300, 0);
        Act(ways, "Look", Tr.Get("Adı ve rengi"), Palette.Cream, 300, 92, care.OpenLook, 34);
        // Left out once she has eaten, as a second meal on the same day is refused.
        if (!bond.FedToday) Main(Act(ways, "Feed", Tr.Get("Mama ver"), Palette.Coral, 300, 124, care.FeedFromCard, 46));
    }
}
