/*
 * Builds the lower part of the column beside the receipt and handles the offer on the bonus.
 * BonusAndClose draws the bonus line and hands its label to TripleButton, which rewrites it once
 * the offer is granted. The state they share is report.BonusTimes: 1 means the offer is still
 * open, and whoever runs the `triple` callback must have raised it before calling Granted, which
 * reads the new sum from it.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// Below the notes: the level, the closing bonus with the offer to triple it, and the button that ends the day.
partial class ReportCard
{
    void LevelStrip(RectNode side, DayReport report)
    {
        var strip = UIKit.Piece("Level", side, "chip", Color.White);
        Sized(strip.Rect, 620, 92);
        var row = UIBuild.Stretch(Row(strip.Node, 18), 22, 34, 10, 4);
        LevelStar(row, report.LevelAfter, 84);
        Filling(UIKit.Bar(row, Palette.Mint, out var fill), 36);
        // After a new level the bar starts empty, as the old fill belonged to the level before:
        // from 0.8 to 0.2 it would otherwise run backwards.
        float from = report.LevelBefore < report.LevelAfter ? 0 : report.FillBefore;
        UIKit.SetBar(fill, from);
        Tween.Value(from, report.FillAfter, 0.9f, share => UIKit.SetBar(fill, share)).Ease(Ease.OutCubic).Delay(0.8f).Real().With(fill);
    }

    void BonusAndClose(RectNode side, DayReport report, Action closed, Action<Action>? triple)
    {
        Label? bonus = null;
        if (report.Bonus >= 1)
        {
            var strip = UIKit.Piece("BonusStrip", side, "chip", Color.White);
            Sized(strip.Rect, 620, 78);
            var words = UIBuild.Stretch(Row(strip.Node, 14, Align.Center), 26, 26, 8, 4);
            Picture(words, Catalog.Icon("coin"), 54);
            bonus = OneLine(words, Tr.F("Günün bereketi {0}", Money.Whole((long)report.Bonus * report.BonusTimes)), 38);
            (bonus.Node.Name, bonus.Bold) = ("Bonus", true);
        }
        var row = Filling(Row(side, 18, Align.Center), 132);
        if (report.Bonus >= 1 && triple != null) TripleButton(row, report, bonus, triple);
        // Children is counted before this button joins the row, so it tells whether the offer
        // stands there. With it, 442 + 18 + 380 fills the column's 840 exactly.
        Juice.PopIn(Act(row, "EndDay", Tr.Get("Günü bitir"), Palette.Coral, row.Children.Count > 0 ? 380 : 460, 0, () =>
        {
            Hud.CloseModal();
            closed();
        }, 52).Node, 0.3f);
    }

    void TripleButton(RectNode row, DayReport report, Label? line, Action<Action> triple)
    {
        // Ask captures the variable while Act is still making the button, so it needs a value
        // first; a tap comes only later.
        Button button = null!;
        button = Act(row, "Twice", Shop.Favours.Offer(Tr.Get("bereketi üçe katlar")), Palette.Mustard, 442, 0, Ask, 35);
        TwoLines(button, 84);
        Juice.PopIn(button.Node, 0.35f);
        Tween.After(0.9f, Pulse, button.Node).Real();

        void Pulse()
        {
            if (report.BonusTimes == 1) button.Node.ScaleTo(1.05f, 0.7f).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real().With(button.Node);
        }

        void Ask()
        {
            if (!button.Interactable) return;
            button.Interactable = false;
            // If no grant has come by then, the button wakes up and can be tapped again; after a
            // grant BonusTimes is no longer 1 and it stays off.
            Tween.After(1.2f, AskAgain, button.Node).Real();
            triple(Granted);
        }

        void AskAgain()
        {
            button.Interactable = report.BonusTimes == 1;
            Pulse();
        }

        void Granted()
        {
            // The answer may come when the card is already closed.
            if (!button.Alive) return;
            var won = Money.Whole((long)report.Bonus * report.BonusTimes);
            // Ends the endless pulse, which may stop in mid-swell; hence the scale is set back to
            // one.
            button.Node.StopTweens();
            button.Node.Scale = Vector3.One;
            button.Interactable = false;
            UIBuild.SetLabel(button, Tr.F("+{0} bereket!", won));
            if (line.Alive) line.Text = Tr.F("Günün bereketi {0}", won);
            Juice.PopIn(button.Node, 0.3f);
            Voice?.Medal();
        }
    }
}
