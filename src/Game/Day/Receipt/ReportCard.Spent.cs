/*
 * Gathers the day's money into labelled amounts and shows them on a note. Spent lists what went
 * out as positive cents; Purse and SpendNote turn the sign, and Purse puts the income before it.
 * Both lists go through MoneyNote to Amounts, which colours by sign and adds the total. The purse
 * also keeps a watcher on its list, which gathers the lines anew and redraws them while the card
 * is open.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// Cards that tell of the day's money: "where did it go?" with a line for each way out, and the purse with both ways.
partial class ReportCard
{
    /// <summary>Opens the card of a tap on the coins: what came in today and what went out.</summary>
    public void ShowPurse()
    {
        var lines = Purse();
        // The day is checked first, so that no dim is opened without one. This dim was opened for
        // the purse alone, so closing the note closes the modal, whereas SpendNote only takes its
        // veil off the receipt.
        if (book.Today == null || MoneyNote(Hud.OpenDim(Clear), Tr.Get("Bugün"), lines, "", _ => Hud.CloseModal()) is not { } list) return;
        list.Add(FigureWatch.Purse(Shop, () =>
        {
            var now = Purse();
            // Amounts writes labels as well as figures, so equal counts are enough even if one
            // line has gone and another has come.
            if (now.Count == lines.Count) Amounts(list, now);
            else ShowPurse();                                             // a line more: a higher card
        }));
    }

    List<(string Label, int Cents)> Purse()
    {
        if (book.Today is not { } report) return [];
        var kept = Shop.Kept;
        // Gifts takes in all income that is neither sales nor earned on the shop's floor, so what
        // has a line of its own comes off it below. Gifts of 900 with tasks of 500 and chores of
        // 100 leave 300.
        int tasks = kept.Count(ShopDaySave.Tasks), chores = kept.Count(ShopDaySave.Chores), garden = kept.Count(ShopDaySave.Garden);
        int orders = kept.Count(ShopDaySave.Orders);
        List<(string Label, int Cents)> lines =
        [
            (Tr.Get("Ciro"), Shop.Features.TotalTakings),
            (Tr.Get("Siparişler"), orders),
            (Tr.Get("Bahşişler ve ödüller"), kept.Count(ShopDaySave.Extras) - orders),
            (Tr.Get("Görev ödülleri"), tasks),
            (Tr.Get("Günlük işler"), chores),
            (Tr.Get("Bahçe"), garden),
            (Tr.Get("Hediye ve iade"), kept.Count(ShopDaySave.Gifts) - tasks - chores - garden),
        ];
        foreach (var (label, cents) in Spent(report)) lines.Add((label, -cents));
        // Only exact zeros go; what went out is negative here and has to stay.
        lines.RemoveAll(line => line.Cents == 0);
        return lines;
    }

    void SpendNote(RectNode parent, DayReport report) =>
        MoneyNote(parent, Tr.Get("Para nereye gitti?"), Spent(report).ConvertAll(static line => (line.Label, -line.Cents)),
            Shop.Staff.Employs(StaffRole.Cashier) ? Tr.Get("Kasiyerler kasadan para almaz: her satış kasaya girer.") : "", CloseNote);

    // Answers the list of amounts.
    RectNode? MoneyNote(RectNode parent, string title, List<(string Label, int Cents)> lines, string remark, Action<RectNode> close)
    {
        if (NoteCard(parent, 840, close) is not { } card) return null;
        NoteTitle(card, title);
        var list = FullWidth(Column(card, 6));
        Amounts(list, lines);
        if (remark != "") Line(card, remark, 30, StaffStatusInk, Align.Center);
        NoteOk(card);
        return list;
    }

    static void Amounts(RectNode list, List<(string Label, int Cents)> lines)
    {
        // From the last to the first, as each removal shortens the list. DestroyNow rather than
        // Destroy, or the old rows would still be there beside the new ones until the frame's end.
        for (var i = list.Children.Count - 1; i >= 0; i--) list.Children[i].DestroyNow();
        for (var i = 0; i < lines.Count; i++)
        {
            Rule(0.14f, 3);
            var cents = lines[i].Cents;
            Amount("What" + Number(i), lines[i].Label, Money.Signed(cents), 34, cents > 0 ? MoneyIn : StampRed);
        }
        if (lines.Count == 0) Line(list, Tr.Get("Bugün kasadan para çıkmadı"), 34, Faded, Align.Center);
        // A total below a single line would only repeat it.
        if (lines.Count < 2) return;
        Rule(0.5f, 4);
        Amount("Total", "", Tr.F("Toplam <b>{0}</b>", Money.Signed(lines.Sum(line => line.Cents))), 40, Palette.Ink);

        void Rule(float alpha, float thick) => Filling(Square("Rule", list, Palette.Ink.With(alpha)).Rect, thick);

        void Amount(string name, string what, string amount, float size, Color color)
        {
            var row = FullWidth(Row(list, 20));
            var label = Line(row, what, size);
            label.Node.Name = name;
            Space(row);
            // The total brings its own bold tags around the figure, so its label stays plain.
            UIBuild.Text("Amount", row, amount, size, color, Align.Right).Bold = name != "Total";
        }
    }

    /// <summary>What the day's money went out for, line by line.
    /// The staff's orders are part of the day's purchases, the barista's trays part of the oven's ingredients.</summary>
    public List<(string Label, int Cents)> Spent(DayReport report)
    {
        // Purchases are shared out in order: clerk, manager, then the player with the rest. Of
        // 1000 with 300 and 200 the player has 500. Of 400 the manager's line is cut to 100, and
        // the player's -100 is dropped at the end, so the lines still add up to 400.
        int clerk = Shop.Staff.ClerkSpentToday, manager = Math.Max(0, Shop.Kept.Count(Buyers.ManagerSpent));
        int licenses = Shop.Kept.Count(ShopDaySave.Licenses);
        // Ingredients must not be negative before the clamp, as Math.Clamp throws when its upper
        // bound lies below the lower. Trays of 250 out of 600 leave the player 350.
        int ingredients = Math.Max(0, OvenCents), barista = Math.Clamp(Shop.Kept.Count(Bakery.BaristaSpent), 0, ingredients);
        (string Key, int Cents)[] rows =
        [
            ("Yevmiyeler: akşam ekibe verdiğin", report.Wages),
            ("Depocunun siparişleri", Math.Min(clerk, report.Purchases)),
            ("Müdürün akşam siparişi", Math.Min(manager, Math.Max(0, report.Purchases - clerk))),
            ("Senin alımların", report.Purchases - clerk - manager),
            ("Baristanın fırın tepsileri", barista),
            ("Senin fırın tepsilerin", ingredients - barista),
            ("Ruhsatlar", licenses),
            ("Elektrik", report.Electricity),
            ("Dükkâna ve eve aldıkların", Shop.Kept.Count(ShopDaySave.Invested) - licenses),
        ];
        return [.. rows.Where(row => row.Cents > 0).Select(row => (Tr.Get(row.Key), row.Cents))];
    }
}
