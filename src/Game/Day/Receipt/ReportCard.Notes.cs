/*
 * Fills the column beside the receipt and decides which notes a day gets. AddNotes shares out the
 * room between goods missed, goods wished for and tomorrow's plan, then leaves the level and the
 * closing buttons to their own methods. The notes start at scale zero and pop up one after the
 * other, each by its own delay.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

// Beside the receipt, from the top down:
// notes with goods that were asked for in vain and tomorrow's plan, the level, the closing bonus,
// and the way into the next day.
partial class ReportCard
{
    const int TomorrowRows = 3;
    const float SideWidth = 840;
    const float SideHeight = 912;

    static readonly Vector2 sideAt = new(454, -38);                       // below the purse
    static readonly Color stickyNote = Color.Hex("#FFEAA6");

    void AddNotes(RectNode dim, DayReport report, Action closed, Action<Action>? triple)
    {
        var side = UIBuild.Anchor(Column(dim, 18), Middle, sideAt, new(SideWidth, SideHeight));
        int planned = report.Tomorrow.Count;
        var wished = DayReport.MostCounted(report.Wished, 1);
        // Wished goods and up to two lines of the plan take places from the three there are. With
        // no plan and one wish, two missed goods are shown; with two planned lines and one wish,
        // none.
        var missed = DayReport.MostCounted(report.Missed, 3 - Math.Min(planned, 2) - wished.Count);
        // Only says that a note is due even with empty lists; MissedNote itself looks at the lists
        // before it writes its praise. A day without customers or with a plan gets no praise.
        var allFound = planned == 0 && report.Served > 0;
        if (allFound || missed.Count + wished.Count > 0) MissedNote(side, missed, wished);
        if (planned > 0) TomorrowNote(side, report.Tomorrow);
        else StaffNote(side, report);
        // Takes up the height left over, so that level and buttons sit at the bottom however many
        // notes there are.
        Space(side);
        LevelStrip(side, report);
        BonusAndClose(side, report, closed, triple);
    }

    void MissedNote(RectNode side, List<(ProductDefinition Product, int Count)> missed, List<(ProductDefinition Product, int Count)> wished)
    {
        var paper = Note(side, "Note", Tr.Get("Soran oldu, yoktu"), stickyNote, -2, 0.35f);
        foreach (var (product, count) in missed)
            AddText(paper, product.Icon, 92, SubLine(Tr.F("{0}\n<size=75%><color=#9A8890>{1} kez arandı</color></size>", $"<b>{product.DisplayName}</b>", count), 85));
        foreach (var (product, count) in wished)
        {
            var asked = Tr.F("{0}\n<size=75%><color=#3F8A8A>{1} kez soruldu · {2}</color></size>", $"<b>{product.DisplayName}</b>", count,
                Licenses.Of(product)?.Name);
            AddText(paper, product.Icon, 92, SubLine(asked, 85));
        }
        if (missed.Count + wished.Count == 0) AddText(paper, Catalog.Icon("star"), 120, Tr.Get("Kimse eli boş dönmedi!"));
    }

    void TomorrowNote(RectNode side, List<(Sprite? Icon, string Text)> lines)
    {
        var paper = Note(side, "Tomorrow", Tr.Get("Yarın"), PaleMint, 1.5f, 0.6f);
        foreach (var (icon, text) in lines.Take(TomorrowRows)) AddText(paper, icon, 66, text);
    }

    static RectNode Note(RectNode side, string name, string title, Color color, float tilt, float after)
    {
        // The class name is needed: a bare Note would find this method, which hides the imported
        // one.
        var note = PaperKit.Note(side, name, title, color, 680, tilt);
        note.Scale = default;
        note.ScaleTo(1, 0.4f).Ease(Ease.OutBack).Delay(after).Real().With(note);
        return note;
    }

    void StaffNote(RectNode side, DayReport report)
    {
        string[] lines = [report.Wages > 0 ? Tr.F("Yevmiyeler ödendi: {0}", Money.Signed(-report.Wages)) : "", report.ManagerNote];
        // Empty parts are left out before joining, so that one missing part leaves no blank line,
        // and two leave no text at all.
        var text = string.Join('\n', lines.Where(line => line != ""));
        if (text != "") Line(side, text, 30, Palette.Cream, Align.Center);
    }
}
