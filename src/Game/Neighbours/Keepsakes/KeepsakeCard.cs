using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// The keepsake cabinet from near: what every regular left last stands on its boards, with their face beside it. A tap opens the letters that came with it.
sealed class KeepsakeCard(MarketDirector shop) : HudPart(shop)
{
    const int Columns = 6;
    const float Left = 36, Top = 140, Inside = 1328, Pitch = 252;
    const float Stand = 160, TagHigh = 76, Thing = 128, Face = 74;

    static readonly Color back = Color.Hex("F3DDBD"), unknown = new(0.45f, 0.3f, 0.2f, 0.22f);
    static readonly Color[] papers = [Color.White, Color.Hex("FFE3D6"), Color.Hex("DDF3E6"), Color.Hex("DCEBFB"), Color.Hex("FFEFB8")], skies = [Color.Hex("AFD8F2"), Color.Hex("F7C9B2"), Color.Hex("BFE5C8")];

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
            bool met = Shop.Regulars.Met(regular);
            Picture(place, met ? regular.Portrait : Catalog.Icon("staff"), wide / 2, Stand - Thing / 2, Thing, met ? 0.35f : 1).Color = met ? Color.White.With(0.45f) : unknown;
            return;
        }
        place.Add(new Image { Color = Clear });
        place.Add(new Button { Tinted = false, Clicked = () => Shop.Notebook.Reread(regular, Show) });
        place.Add(new PressBounce());
        bool photo = Keepsakes.Picture(regular, count - 1) == Keepsakes.Photo;       // it shows the giver
        Put(place, regular, count - 1, wide / 2 + (photo ? 0 : 26));
        if (!photo && regular.Portrait.Alive) Picture(place, regular.Portrait, 46, Stand - Face / 2 + 2, Face);

        var tag = Patch(place, "Tag", PolaroidWhite, 8, Stand + 6, wide - 16, TagHigh, 12);
        UIKit.Lift(tag.Get<Image>(), Clear, 0, 4, 0.16f);
        Say(tag, Keepsakes.Name(regular, count - 1), 25, 8, 2, wide - 32, 50, null, Align.Center).Bold = true;
        for (var i = 0; i < Keepsakes.Each; i++) Picture(tag, Catalog.Heart, (wide - 16) / 2 + 26 * (i - 1), TagHigh - 14, 22).Color = i < count ? Color.White : StarOff;
    }

    /// On its board: the thing itself, or a photograph of whoever gave it.
    void Put(RectNode place, RegularDefinition regular, int letter, float x)
    {
        var picture = Keepsakes.Picture(regular, letter);
        if (picture != Keepsakes.Photo)
        {
            var thing = Picture(place, Catalog.Product(picture)?.Icon ?? Catalog.Icon(picture), x, Stand - Thing / 2 + 4, Thing);
            if (picture != Keepsakes.Note) return;
            thing.Color = papers[regular.UnlockLevel % papers.Length];
            if (Keepsakes.Sticker(regular, letter) is { } sticker) Picture(place, Catalog.Product(sticker)?.Icon ?? Catalog.Icon(sticker), x + 30, Stand - 30, 62);
            return;
        }
        const float wide = 122, high = 148, rim = 9, sky = wide - 2 * rim;
        var photo = Lay(UIBuild.Rect("Photo", place), x - wide / 2, Stand - high + 3, wide, high);
        photo.LocalRotation = Maths.Euler(0, 0, 4 - regular.Id.Length * 5 % 9);
        Lay(Square("Shade", photo, PhotoShade).Rect, 4, 6, wide, high);
        Lay(Square("Card", photo, PolaroidWhite).Rect, 0, 0, wide, high);
        Lay(Square("Sky", photo, skies[letter % skies.Length]).Rect, rim, rim, sky, sky);
        Picture(photo, regular.Portrait, wide / 2, rim + sky / 2 + 1, sky);
        if (regular.Favourites is [var liked, ..]) Picture(place, liked.Icon, x + wide / 2 + 2, Stand - 30, 64);
    }
}
