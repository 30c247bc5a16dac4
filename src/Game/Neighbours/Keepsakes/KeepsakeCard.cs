using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// The keepsake cabinet from near: what every regular left last stands on its boards, with their face beside it. A tap opens the letters that came with it.
sealed class KeepsakeCard(MarketDirector shop) : HudPart(shop)
{
    const int Columns = 6;
    const float Left = 36, Top = 140, Inside = 1328, Pitch = 252;
    const float Stand = 152, TagHigh = 88, Face = 74;

    static readonly Color back = Color.Hex("F3DDBD"), unknown = new(0.45f, 0.3f, 0.2f, 0.22f);

    public void Show()
    {
        var regulars = Shop.Regulars;
        var card = Hud.OpenModal(new(1400, 960));
        Header(card, "book", Tr.F("Hatıralar · {0}/{1}", regulars.All.Sum(regular => Math.Min(Keepsakes.Read(regulars, regular), Keepsakes.Each)), Keepsakes.Total), Palette.Lilac);
        Hud.Close(card);
        var cabinet = Patch(card, "Cabinet", back, Left, Top, Inside, 3 * Pitch, 26);
        UIKit.Lift(cabinet.Get<Image>(), CounterWood, 7, 6, 0.2f);
        for (var row = 0; row < 3; row++) Board(cabinet, 6, row * Pitch + Stand, Inside - 12);
        for (var i = 0; i < regulars.All.Count; i++) Place(cabinet, regulars.All[i], 4 + i % Columns * (Inside - 8) / Columns, i / Columns * Pitch, (Inside - 8) / Columns);
        Fitted(Words(card, "About", Tr.Get("Her okunan mektup dükkâna bir hatıra bırakır: sol duvardaki dolaba bak."), 26, Faded, Align.Center, BottomMiddle, new(0, 12), new(1300, 44)));
    }

    void Place(RectNode cabinet, RegularDefinition regular, float x, float y, float wide)
    {
        var count = Math.Min(Keepsakes.Read(Shop.Regulars, regular), Keepsakes.Each);
        var place = Lay(UIBuild.Rect("Keepsake_" + regular.Id, cabinet), x, y, wide, Pitch - 6);
        if (count == 0)
        {
            var somebody = Picture(place, Catalog.Icon("staff"), wide / 2, Stand - KeepsakePicture.Size / 2, KeepsakePicture.Size);
            if (Shop.Regulars.Met(regular)) Photograph(somebody, regular, Color.White.With(0.45f));
            else somebody.Color = unknown;
            return;
        }
        place.Add(new Image { Color = Clear });
        place.Add(new Button { Tinted = false, Clicked = () => Shop.Notebook.Reread(regular, Show) });
        place.Add(new PressBounce());
        bool photo = Keepsakes.Picture(regular, count - 1) == Keepsakes.Photo;       // it shows the giver
        KeepsakePicture.Put(place, Catalog, regular, count - 1, wide / 2 + (photo ? 0 : 26), Stand);
        if (!photo) Photograph(Picture(place, Catalog.Icon("staff"), 46, Stand - Face / 2 + 2, Face), regular, Color.White);

        var tag = Patch(place, "Tag", PolaroidWhite, 8, Stand + 6, wide - 16, TagHigh, 12);
        UIKit.Lift(tag.Get<Image>(), Clear, 0, 4, 0.16f);
        Say(tag, Keepsakes.Name(regular, count - 1), 28, 8, 2, wide - 32, 62, null, Align.Center).Bold = true;
        for (var i = 0; i < Keepsakes.Each; i++) Picture(tag, Catalog.Heart, (wide - 16) / 2 + 26 * (i - 1), TagHigh - 14, 22).Color = i < count ? Color.White : StarOff;
    }
}
