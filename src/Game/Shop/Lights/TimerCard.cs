/*
 * Draws the timer's card afresh from what Lamps says at that moment, with a switch for an owner
 * and an offer for anybody else. Its buttons only call back into Lamps, which changes the state
 * and shows the card again after a switch.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The light timer's card: to buy it, or to switch it off and on.</summary>
sealed class TimerCard(Lamps lamps) : HudPart(lamps.Shop)
{
    public void Show()
    {
        var (owned, on) = (lamps.TimerOwned, lamps.TimerOn);
        var card = Hud.OpenModal(new(1040, owned ? 800 : 740));
        Header(card, "timer", Tr.Get("Işık saati"), Palette.Mustard);
        Hud.AddCross(card);
        var rows = Body(Column(card, 20));
        var day = Patch(rows, "Day", NotePaper, 0, 190, 40);
        // The bar runs from 160 to 796, so its middle, 478, falls on the clock between sun and
        // moon.
        PatchAt(day, "Way", Palette.Mustard.With(0.5f), 160, 91, 636, 8, 4);
        foreach (var (icon, x) in ((string, float)[])[("sun", 140), ("timer", 478), ("moon", 816)])
            PictureAt(day, Catalog.Icon(icon), x, 95, 158);
        var told = Tr.Get("Akşamları ve yağışlı günlerde lambalar kendiliğinden yanar, gün bitince söner. Şalter yine elinin altında.");
        Filling(Line(rows, told, 42, null, Align.Center).Rect);
        if (owned) Line(rows, Tr.Get(on ? "Takılı ve açık" : "Takılı ama kapalı: lambalar yalnız şalterden"), 32, SoftInk, Align.Center);

        if (owned)
        {
            var (state, color) = on ? (Tr.Get("Işık saati açık"), Palette.Mint) : (Tr.Get("Işık saati kapalı"), Palette.Disabled);
            // Asks for the opposite of what the card shows; the redraw that follows brings the
            // next press its new value.
            Act(rows, "Timer", state, color, 640, 124, () => lamps.SwitchTimer(!on), 46);
            return;
        }
        // Only the look depends on the level here: the grey button still calls BuyTimer, which
        // checks level and purse itself.
        var (offer, face) = Shop.Progress.Level >= Lamps.TimerLevel
            ? (Tr.F("Tak · {0}", Money.Whole(Lamps.TimerCost)), Palette.Coral)
            : (Tr.F("Ustalık {0} ister", Lamps.TimerLevel), Palette.Disabled);
        Main(Act(rows, "Buy", offer, face, 640, 124, lamps.BuyTimer, 46));
    }
}
