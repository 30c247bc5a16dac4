/*
 * Lays the day's figures out as pairs of name and value on a modal card, with one button that
 * leads on. Costs are negated before formatting, so they stand as minus amounts beside the
 * takings.
 */
namespace Pennyway;

/// The closing receipt: the day in figures, and the way into the next one.
partial class MarketHud
{
    public void ShowReport(DayReport report, Action closed)
    {
        var card = OpenModal(new(720, 620));
        (string Name, string Value)[] rows =
        [
            (Tr.F("Gün {0}  ·  Kasa fişi", report.Day), new string('★', report.Stars)),
            (Tr.Get("Müşteri"), $"{report.Served}"),
            (Tr.Get("Ciro"), Money.Format(report.Takings)),
            (Tr.Get("Maaşlar"), Money.Format(-report.Wages)),
            (Tr.Get("Elektrik"), Money.Format(-report.Electricity)),
            (Tr.F("Kapanış bonusu {0}", Money.Format(report.Bonus * report.BonusTimes)), ""),
        ];
        for (var i = 0; i < rows.Length; i++)
        {
            Row(rows[i].Name, Align.Left, i);
            Row(rows[i].Value, Align.Right, i);
        }
        var end = UIBuild.Button("EndDay", card, Tr.Get("Günü bitir"), Palette.Mint, 38, () =>
        {
            // Closed before the callback runs, so that whatever it opens isn't closed along with
            // the receipt.
            CloseModal();
            closed();
        });
        UIBuild.Anchor(end.Rect, new(0.5f, 0), new(0, 36), new(340, 108));

        // Name and value share the same box, 600 wide, and are told apart by alignment alone. Row
        // 0 lies at -40 and row 5 at -370; 66 a step leaves 6 between boxes 60 high.
        void Row(string text, Align align, int row)
        {
            var label = UIBuild.Text("Row", card, text, 36, Palette.Ink, align);
            UIBuild.Anchor(label.Rect, new(0.5f, 1), new(0, -40 - 66 * row), new(600, 60));
        }
    }
}
