/*
 * Builds the modal card for one quick till over a dimmed view: a header, a picture beside a line
 * of text, two figures for today and two buttons. Show lays it out from top to bottom, and its
 * local functions add tiles to `today` and buttons to `choices`, so each row has to exist before
 * they are called. The figures and the refund on the button are read once, while the card is
 * built.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>What the quick till is for, how many paid there today, and the ways to move it or give it back.</summary>
sealed class QuickTillCard(QuickTill till) : HudPart(till.Shop)
{
    const string Works = "Kasada sıra uzayınca az alan burada kendi öder";
    const string Closed = "Hızlı kasanın önü kapandı. Orta sırada yer açıp taşı ya da kaldır, paran tam geri gelsin.";

    /// <summary>Shows the card. `parked`: the till has lost its place.</summary>
    public void Show(bool parked)
    {
        var card = Hud.CardAt(Hud.OpenDim(LightDim), RightMiddle, new(-66, -10), new(780, 800));      // till and line stay in sight
        Header(card, "till", Tr.Get("Hızlı kasa"), parked ? Palette.Coral : Palette.Sky);
        Hud.AddCross(card);
        var rows = Body(Column(card, 14));
        var about = Filling(Row(rows, 26));
        var halo = Patch(about, "Halo", parked ? Palette.Coral.With(0.2f) : Halo, 200, 200, 100);
        Picture("Scanner", halo, Catalog.Icon("scanner"), Middle, default, 178).Alpha = parked ? 0.5f : 1;
        Filling(Line(about, Tr.Get(parked ? Closed : Works), 40, parked ? UIKit.DeepShade(Palette.Coral) : SoftInk).Rect);

        var heading = Line(rows, Tr.Get("Bugün"), 34, SoftInk, Align.Center);
        heading.Bold = true;
        Filling(heading.Rect, height: 46);
        var today = Filling(Row(rows, 20), height: 124);
        Figure("basket", Number(till.Served));
        Figure("cash_small", Money.Whole(till.Takings));
        Space(rows, 0, 8);
        var choices = Filling(Row(rows, 24), height: 118);
        Choice("Remove", Tr.F("Kaldır · {0}", "+" + Money.Whole(till.Refund)), Palette.Cream, Remove);
        Main(Choice("Move", Tr.Get("Taşı"), Palette.Coral, till.Move));

        void Remove()
        {
            till.Sell();
            SpentPlace.CoverFinger(Hud.Root);
        }

        void Figure(string icon, string value)
        {
            var tile = UIBuild.Stretch(Row(Filling(Cell(today, "Today", touch: false).Rect), 16), 20, 16, 12, 8);
            Picture(tile, Catalog.Icon(icon), 92);
            var count = Line(tile, value, BigText);
            count.Bold = true;
            Filling(count.Rect, height: 80);
        }

        Button Choice(string name, string text, Color color, Action act)
        {
            // The colour doubles as the switch for the width: Coral, passed only for Move, gives
            // 290 and Remove gets 0, so recolouring a button changes its size as well.
            var buttonWidth = color == Palette.Coral ? 290 : 0;
            return Act(choices, name, text, color, buttonWidth, height: 0, Press, size: 42);

            void Press()
            {
                // The card closes before the act runs; the other way round, CloseModal could close
                // something that the act had just opened.
                Hud.CloseModal();
                act();
            }
        }
    }
}
