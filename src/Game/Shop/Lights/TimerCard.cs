using static Pennyway.CardKit;

namespace Pennyway;

/// The light timer's card: to buy it, or to switch it off and on.
sealed class TimerCard(Lamps lamps) : HudPart(lamps.Shop)
{
    public void Show()
    {
        var (owned, on) = (lamps.TimerOwned, lamps.TimerOn);
        var card = Hud.OpenModal(new(940, 760));
        Header(card, "timer", Tr.Get("Işık zamanlayıcısı"), Palette.Mustard);
        var day = Patch(card, "Day", NotePaper, 60, 150, 808, 150, 40);
        Patch(day, "Way", Palette.Mustard.With(0.5f), 130, 71, 548, 8, 4);
        foreach (var (icon, x) in ((string, float)[])[("sun", 104), ("timer", 404), ("moon", 704)]) Picture(day, Catalog.Icon(icon), x, 75, 124);
        Wrapped(Centred(card, "Body", Tr.Get("Akşam olunca lambalar kendiliğinden yanar, gün bitince söner. Şalter yine elinin altında."), 32, Palette.Ink, -316, new(800, 130)), 24, 32, 0);
        if (owned) Centred(card, "Note", Tr.Get(on ? "Takılı ve açık" : "Takılı ama kapalı: ışıklar yalnız şalterden"), 26, Faded, -446, new(800, 40));

        var ready = Shop.Progress.Level >= Lamps.TimerLevel;
        var main = owned
            ? UIBuild.Button("Timer", card, Tr.Get(on ? "Zamanlayıcı: Açık" : "Zamanlayıcı: Kapalı"), on ? Palette.Mint : Palette.Disabled, 44, () => lamps.SwitchTimer(!on))
            : UIBuild.Button("Buy", card, ready ? Tr.F("Tak · {0}", Money.Whole(Lamps.TimerCost)) : Tr.F("Seviye {0} gerekir", Lamps.TimerLevel), ready ? Palette.Coral : Palette.Disabled, 44, lamps.BuyTimer);
        UIBuild.Anchor(main.Rect, BottomMiddle, new(0, 124), new(540, 118));
        var close = UIBuild.Button("Close", card, Tr.Get(owned ? "Tamam" : "Vazgeç"), Palette.Cream, 36, Hud.CloseModal);
        UIBuild.Anchor(close.Rect, BottomMiddle, new(0, 16), new(280, 84));
    }
}
