/*
 * Builds a modal card that shows, for each regular, the keepsake of the last letter read, with a
 * count of them all in the header. Show cuts the regulars into shelves of six and hands each one
 * to Place, which asks Keepsakes.Read for a number from 0 to 3 and draws either a faint figure or
 * the keepsake with its name, hearts and a button. Nothing is kept between openings: Show lays
 * everything out from the letters read at that moment, also when it runs again as the way back
 * from the letters.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>The keepsake cabinet from near: what every regular left last stands on its boards, with their face beside it.
/// A tap opens the letters that came with it.</summary>
sealed class KeepsakeCard(ShopDirector shop) : HudPart(shop)
{
    const int Columns = 6;                                                // regulars on a board
    const float InsideWidth = 1428;                                       // canvas units between the cabinet's sides
    const float ShelfHeight = 148;                                        // canvas units from a board to the one above
    const float FaceSize = 110;                                           // canvas units

    static readonly Color back = Color.Hex("F3DDBD");
    static readonly Color unknown = new(0.45f, 0.3f, 0.2f, 0.22f);

    public void Show()
    {
        var card = Hud.OpenModal(new(1520, 960));
        int read = Shop.Regulars.All.Sum(regular => Keepsakes.Read(Shop.Regulars, regular));
        int all = Keepsakes.KeepsakesEach * Shop.Regulars.All.Count;
        Header(card, "book", Tr.F("Hatıralar · {0}/{1}", read, all), Palette.Lilac);
        Hud.AddCross(card);
        var body = UIBuild.Stretch(Column(card, 8), 36, 36, 22, 140);
        var cabinet = Patch(body, "Cabinet", back, 0, 0, 26);
        UIKit.Lift(cabinet.Get<Image>(), CounterWood, 7, 6, 0.2f);
        var boards = UIBuild.Stretch(Column(cabinet, 4), 4, 4, 0, 6);
        // Chunk keeps the regulars' order and leaves the rest for the last shelf: 14 regulars
        // would stand as 6, 6 and 2.
        foreach (var regulars in Shop.Regulars.All.Chunk(Columns))
        {
            var shelf = Filling(UIBuild.Rect("Shelf", boards));
            Board(shelf, 0, ShelfHeight, InsideWidth);
            var row = UIBuild.Stretch(Row(shelf, 0));
            foreach (var regular in regulars) Place(row, regular);
        }
        Line(body, Tr.Get("Okuduğun her mektup dükkâna bir hatıra bırakır: sol duvardaki dolaba bak."), 30, SoftInk, Align.Center);
    }

    void Place(RectNode row, RegularDefinition regular)
    {
        // 1428 / 6 = 238 canvas units, so a full row fills the inside exactly.
        const float width = InsideWidth / Columns;
        var count = Keepsakes.Read(Shop.Regulars, regular);
        var place = Sized(UIBuild.Rect("Keepsake_" + regular.Id, row), width, 0);
        if (count == 0)
        {
            var somebody = PictureAt(place, Catalog.Icon("staff"), width / 2, ShelfHeight - KeepsakePicture.Size / 2, KeepsakePicture.Size);
            if (Shop.Regulars.Met(regular)) Photograph(somebody, regular, Color.White.With(0.45f));
            else somebody.Color = unknown;
            // Leaves before the button is added, so a regular without a keepsake can't be tapped.
            return;
        }
        place.Add(new Image { Color = Clear });
        place.Add(new Button { Tinted = false, Clicked = () => Shop.Notebook.Reread(regular, Show) });
        place.Add(new PressBounce());
        // Keepsakes are numbered from 0: after two read letters this is number 1. The early return
        // above keeps the index from becoming -1.
        var keepsake = regular.Keepsakes[count - 1];
        bool photo = keepsake.Picture == Keepsake.Photo;                  // it shows the giver
        // A photograph stands in the middle, at 119; anything else moves to 153 and leaves room
        // for the giver's face at 50.
        KeepsakePicture.Put(place, Catalog, regular, count - 1, width / 2 + (photo ? 0 : 34), ShelfHeight);
        if (!photo) Photograph(PictureAt(place, Catalog.Icon("staff"), 50, ShelfHeight - FaceSize / 2 + 2, FaceSize), regular, Color.White);

        var tag = UIBuild.Stretch(Patch(place, "Tag", PolaroidWhite, 0, 0, 12), 4, 4, 0, ShelfHeight + 6);
        UIKit.Lift(tag.Get<Image>(), Clear, 0, 4, 0.16f);
        var told = UIBuild.Stretch(Column(tag, 0, Align.Center), 2, 2, 2, 0);
        var name = Line(told, keepsake.Name, SmallText, align: Align.Center);
        (name.Bold, name.LineSpacing) = (true, -28);
        Filling(name.Rect);
        var hearts = Row(told, 4);
        // Two read letters give two hearts in full colour and one in StarOff.
        for (var i = 0; i < Keepsakes.KeepsakesEach; i++) Picture(hearts, Catalog.Heart, 24).Color = i < count ? Color.White : StarOff;
    }
}
