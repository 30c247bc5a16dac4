using static Pennyway.CardKit;

namespace Pennyway;

/// Cards that tell of the day's money: "where did it go?" with a line for each way out, and the purse with both ways.
partial class ReportCard
{
    const float SpendPitch = 58;

    /// What a tap on the coins shows: what came in today and what went out.
    public void ShowPurse()
    {
        var lines = Purse();
        if (book.Today == null || MoneyNote(Hud.OpenDim(Clear), Tr.Get("Bugün"), lines, "", _ => Hud.CloseModal()) is not { } well) return;
        well.Add(new PurseWatch(Shop, () =>
        {
            var now = Purse();
            if (now.Count == lines.Count) Amounts(well, now);
            else ShowPurse();                                             // a line more: a higher card
        }));
    }

    List<(string Label, int Cents)> Purse()
    {
        if (book.Today is not { } report) return [];
        List<(string Label, int Cents)> lines = [(Tr.Get("Ciro"), Shop.Features.Takings), (Tr.Get("Bahşiş ve ödül"), Shop.Kept.Count(ShopDaySave.Extras)), (Tr.Get("Diğer"), Shop.Kept.Count(ShopDaySave.Gifts))];
        foreach (var (label, cents) in Spent(report)) lines.Add((label, -cents));
        lines.Add((Tr.Get("Dükkâna aldıkların"), -Shop.Kept.Count(ShopDaySave.Invested)));
        lines.RemoveAll(line => line.Cents == 0);
        return lines;
    }

    void SpendNote(RectNode parent, DayReport report) =>
        MoneyNote(parent, Tr.Get("Para nereye gitti?"), Spent(report).ConvertAll(line => (line.Label, -line.Cents)), Tr.Get("Kasiyerler kasadan para almaz: her satış kasaya girer."), CloseNote);

    RectNode? MoneyNote(RectNode parent, string title, List<(string Label, int Cents)> lines, string remark, Action<RectNode> close)
    {
        const float wide = 840;
        float high = (Math.Max(lines.Count, 1) + (lines.Count > 1 ? 1 : 0)) * SpendPitch + 16, foot = remark == "" ? 116 : 184;
        if (NoteCard(parent, new(wide, high + 104 + foot), close) is not { } card) return null;

        NoteTitle(card, title, 46, new(0, -24), new(wide - 80, 64));
        var list = UIBuild.Anchor(UIBuild.Rect("List", card), TopMiddle, new(0, -104), new(wide - 80, high));
        Amounts(list, lines);
        if (lines.Count == 0) UIBuild.Stretch(UIBuild.Text("None", list, Tr.Get("Bugün para çıkışı yok"), 30, Faded).Rect, 20, 20, 4, 4);
        if (remark != "")
        {
            var calm = UIBuild.Text("Calm", card, remark, 30, StaffStatusInk);
            calm.Wrap = Wrap.Normal;
            UIBuild.Anchor(calm.Rect, new(0.5f, 0), new(0, 94), new(wide - 80, 60));
        }
        NoteOk(card, 18);
        return list;
    }

    static void Amounts(RectNode well, List<(string Label, int Cents)> lines)
    {
        if (well.Child("Rows") is { Alive: true } old) old.DestroyNow();
        var rows = UIBuild.Stretch(UIBuild.Rect("Rows", well));
        for (int i = 0; i < lines.Count; i++)
        {
            float y = -8 - SpendPitch * i;
            UIBuild.Anchor(Square("Rule", rows, Palette.Ink.With(0.14f)).Rect, TopMiddle, new(0, y + 1), new(rows.Area.Width, 3));
            UIBuild.Anchor(Fitted(UIBuild.Text("What" + Number(i), rows, lines[i].Label, 32, Palette.Ink, Align.Left)).Rect, new(0, 1), new(12, y), new(520, SpendPitch));
            var amount = UIBuild.Text("Amount" + Number(i), rows, Money.Signed(lines[i].Cents), 32, lines[i].Cents > 0 ? MoneyIn : StampRed, Align.Right);
            amount.Bold = true;
            UIBuild.Anchor(amount.Rect, Vector2.One, new(-12, y), new(220, SpendPitch));
        }
        if (lines.Count < 2) return;
        var below = -8 - SpendPitch * lines.Count;
        UIBuild.Anchor(Square("Rule", rows, Palette.Ink.With(0.5f)).Rect, TopMiddle, new(0, below + 1), new(rows.Area.Width, 4));
        var total = UIBuild.Text("Total", rows, Tr.F("Toplam <b>{0}</b>{1}", Money.Signed(lines.Sum(line => line.Cents)), ""), 38, Palette.Ink, Align.Right);
        UIBuild.Anchor(total.Rect, Vector2.One, new(-12, below), new(640, SpendPitch));
    }

    /// The staff's orders are part of the day's purchases, the barista's trays part of the oven's ingredients.
    public List<(string Label, int Cents)> Spent(DayReport report)
    {
        int clerk = Shop.Staff.ClerkSpentToday, manager = Math.Max(0, Shop.Kept.Count(Buyers.ManagerSpent));
        int ingredients = Math.Max(0, OvenCents), barista = Math.Clamp(Shop.Kept.Count(Bakery.BaristaSpent), 0, ingredients);
        (string Key, int Cents)[] rows =
        [
            ("Maaşlar: gün sonunda personelin ücreti", report.Wages),
            ("Depo görevlisinin siparişleri", Math.Min(clerk, report.Purchases)),
            ("Müdürün akşam siparişi", Math.Min(manager, Math.Max(0, report.Purchases - clerk))),
            ("Senin alımların", report.Purchases - clerk - manager),
            ("Baristanın fırın tepsileri", barista),
            ("Senin fırın tepsilerin", ingredients - barista),
            ("Elektrik", report.Electricity)
        ];
        return [.. rows.Where(row => row.Cents > 0).Select(row => (Tr.Get(row.Key), row.Cents))];
    }
}
