using static Pennyway.CardKit;

namespace Pennyway;

/// Below the notes: the level bar, the closing bonus with the offer to triple it, and the button that ends the day.
partial class ReportCard
{
    void LevelAndClose(RectNode dim, DayReport report, Action closed)
    {
        LevelStrip(dim, report);
        var bonus = BonusLine(dim, report);
        bool offered = report.Bonus >= 1 && report.CanTriple?.Invoke() == true;

        var end = UIBuild.Button("EndDay", dim, Tr.Get("Günü bitir"), Palette.Coral, 52, () =>
        {
            Hud.CloseModal();
            closed();
        });
        Place(end, offered ? new(642, -390) : new(420, -390), offered ? 350 : 440, 0.3f);
        if (offered) TripleButton(dim, report, bonus);
    }

    void LevelStrip(RectNode dim, DayReport report)
    {
        var strip = UIBuild.Panel("Level", dim, Palette.Cream, raycast: false);
        UIBuild.Anchor(strip.Rect, Middle, new(420, -232), new(580, 88));
        if (UIKit.Skin(strip, "chip")) strip.Color = Color.White;

        var badge = UIBuild.Panel("Badge", strip.Node, Palette.Coral, raycast: false);
        UIBuild.Anchor(badge.Rect, new(0, 0.5f), new(10, 0), new(200, 70));
        if (!UIKit.Skin(badge, "bar_fill")) UIKit.Lift(badge, UIKit.Deep(Palette.Coral), 3, 0, 0);
        var level = UIBuild.Text("Text", badge.Node, Tr.F("Seviye {0}", report.LevelAfter), 34, Palette.Cream);
        UIBuild.Stretch(level.Rect, 10, 10, 4);
        UIKit.OnColour(level, Palette.Coral);

        var track = UIKit.Bar(strip.Node, Palette.Mint, out var fill);
        track.Name = "Track";
        UIBuild.Anchor(track, new(0, 0.5f), new(232, 0), new(322, 34));
        float from = report.LevelBefore < report.LevelAfter ? 0 : report.FillBefore;
        UIKit.SetBar(fill, from);
        Tween.Value(from, report.FillAfter, 0.9f, share => UIKit.SetBar(fill, share)).Ease(Ease.OutCubic).Delay(0.8f).Real().With(fill);
    }

    Label? BonusLine(RectNode dim, DayReport report)
    {
        if (report.Bonus < 1) return null;
        var line = UIBuild.Text("Bonus", dim, Tr.F("Kapanış bonusu {0}", Money.Whole(report.Bonus)), 30, Palette.Cream);
        line.Bold = true;
        UIBuild.Anchor(line.Rect, Middle, new(420, -298), new(580, 44));
        return line;
    }

    void TripleButton(RectNode dim, DayReport report, Label? line)
    {
        Button button = null!;
        button = UIBuild.Button("Twice", dim, Shop.Favours.Offer(Tr.Get("bonusu üçe katlar")), Palette.Mustard, 42, Ask);
        TwoLines(button, 84);
        Place(button, new(238, -390), 430, 0.35f);
        Tween.After(0.9f, Pulse, button.Node).Real();

        void Pulse()
        {
            if (report.BonusTimes == 1) button.Node.ScaleTo(1.05f, 0.7f).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real().With(button.Node);
        }

        void Ask()
        {
            if (!button.Interactable) return;
            button.Interactable = false;
            Tween.After(1.2f, AskAgain, button.Node).Real();
            report.Triple?.Invoke(Granted);
        }

        void AskAgain()
        {
            button.Interactable = report.BonusTimes == 1;
            Pulse();
        }

        void Granted()
        {
            if (!button.Alive) return;
            var won = Money.Whole((long)report.Bonus * report.BonusTimes);
            button.Node.StopTweens();
            button.Node.Scale = Vector3.One;
            button.Interactable = false;
            UIBuild.SetLabel(button, Tr.F("Bonus {0}!", won));
            if (line.Alive) line.Text = Tr.F("Kapanış bonusu {0}", won);
            Juice.PopIn(button.Node, 0.3f);
            Voice?.Medal();
        }
    }

    static void Place(Button button, Vector2 at, float width, float seconds)
    {
        UIBuild.Anchor(button.Rect, Middle, at, new(width, 124));
        Juice.PopIn(button.Node, seconds);
    }
}
