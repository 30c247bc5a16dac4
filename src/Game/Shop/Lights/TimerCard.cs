using static Pennyway.CardKit;

namespace Pennyway;

/// The light timer's card: to buy it, or to switch it off and on.
sealed class TimerCard(Lamps lamps) : HudPart(lamps.Shop)
{
    public void Show()
    {
        var (owned, on) = (lamps.TimerOwned, lamps.TimerOn);
        var card = Hud.OpenModal(new(880, 600));
        SoftHeader(card, "timer", Tr.Get("Işık zamanlayıcı"), Palette.Mustard);
        Wrapped(Centred(card, "Body", Tr.Get("Akşam olunca lambalar kendiliğinden yanar, gün bitince söner. Şalter yine elinin altında."), 32, Palette.Ink, -150, new(780, 140)), 24, 32, 0);
        if (owned) Centred(card, "Note", Tr.Get(on ? "Takılı ve açık" : "Takılı ama kapalı: ışıklar yalnız şalterden"), 26, Faded, -298, new(780, 40));

        var ready = Shop.Progress.Level >= Lamps.TimerLevel;
        var main = owned
            ? UIBuild.Button("Timer", card, Tr.Get(on ? "Zamanlayıcı: Açık" : "Zamanlayıcı: Kapalı"), on ? Palette.Mint : Palette.Disabled, 44, () => lamps.SwitchTimer(!on))
            : UIBuild.Button("Buy", card, ready ? Tr.F("Tak · {0}", Money.Whole(Lamps.TimerCost)) : Tr.F("Seviye {0} gerekir", Lamps.TimerLevel), ready ? Palette.Coral : Palette.Disabled, 44, lamps.BuyTimer);
        UIBuild.Anchor(main.Rect, BottomMiddle, new(0, 124), new(540, 118));
        var close = UIBuild.Button("Close", card, Tr.Get(owned ? "Tamam" : "Vazgeç"), Palette.Cream, 36, Hud.CloseModal);
        UIBuild.Anchor(close.Rect, BottomMiddle, new(0, 16), new(280, 84));
    }
}
