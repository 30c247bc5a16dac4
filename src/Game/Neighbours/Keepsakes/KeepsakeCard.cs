using static Pennyway.CardKit;

namespace Pennyway;

/// The card of the keepsake cabinet: every regular with what they left last.
sealed class KeepsakeCard(MarketDirector shop) : HudPart(shop)
{
    const int Columns = 6;

    public void Show()
    {
        var regulars = Shop.Regulars;
        var card = Hud.OpenModal(new(1300, 960));
        Header(card, "book", Tr.F("Hatıralar · {0}/{1}", regulars.All.Sum(regular => Math.Min(Keepsakes.Read(regulars, regular), Keepsakes.Each)), Keepsakes.Total), Palette.Lilac);
        for (var i = 0; i < regulars.All.Count; i++)
            Keepsake(card, regulars.All[i], new(40 + 206 * (i % Columns), -146 - 250 * (i / Columns)));
        Hud.Close(card);
        Fitted(Words(card, "About", Tr.Get("Her okunan mektup dükkâna bir hatıra bırakır: sol duvardaki dolaba bak."), 26, Faded, Align.Center, BottomMiddle, new(0, 22), new(1200, 44)));
    }

    void Keepsake(RectNode card, RegularDefinition regular, Vector2 at)
    {
        var friends = Shop.Regulars;
        var (count, met) = (Keepsakes.Read(friends, regular), friends.Met(regular));
        var cell = Cell(card, "Keepsake_" + regular.Id, count > 0 ? null : Later, touch: false).Rect;
        UIBuild.Anchor(cell, TopLeft, at, new(196, 238));
        if (met) Patch(cell, "Halo", Plate, 42, 10, 112, 112, 56);
        if (met && regular.Portrait.Alive) Picture("Portrait", cell, regular.Portrait, TopMiddle, new(0, -66), 112);
        if (!met)
        {
            Words(cell, "Unknown", "?", 90, Faded.With(0.35f), Align.Center, Middle, default, new(180, 120));
            return;
        }
        TextFit.Set(Words(cell, "Name", "", 23, Faded, Align.Center, TopMiddle, new(0, -124), new(184, 30)), regular.Name, 23, 18, 23);
        if (count == 0) return;
        var last = Words(cell, "Last", Keepsakes.Name(regular, Math.Min(count, Keepsakes.Each) - 1), 26, Palette.Ink, Align.Center, TopMiddle, new(0, -150), new(172, 56));
        Wrapped(last, 18, 25, -16);
        last.Bold = true;
        for (var i = 0; i < Keepsakes.Each; i++)
            UIBuild.Anchor(UIBuild.Panel("Dot" + Number(i), cell, i < count ? Palette.Coral : Palette.Disabled, raycast: false).Rect, BottomMiddle, new(30 * (i - 1), 9), new(20));
    }
}
