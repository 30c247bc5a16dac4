using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// Sticky notes beside the receipt: goods that were asked for in vain, tomorrow's plan, a word about the staff.
partial class ReportCard
{
    const int TomorrowRows = 3;
    const float NotesTop = 400, NoteGap = 24, MissedPitch = 112, TomorrowPitch = 70;

    static readonly Color stickyNote = Color.Hex("#FFEAA6");

    void ReportNotes(RectNode dim, DayReport report)
    {
        int planned = report.Tomorrow.Count;
        var wished = DayReport.Top(report.Wished, 1);
        var missed = DayReport.Top(report.Missed, 3 - Math.Min(planned, 2) - wished.Count);
        bool asked = missed.Count + wished.Count > 0;
        float high = missed.Count > 0 ? 120 + MissedPitch * (missed.Count + wished.Count) : asked ? 250 : 340;

        if (planned == 0 || asked) MissedNote(dim, high, missed, wished);
        if (planned > 0) TomorrowNote(dim, asked ? NotesTop - high - NoteGap : NotesTop, report.Tomorrow);
        else StaffNote(dim, report);
    }

    void MissedNote(RectNode dim, float high, List<(ProductDefinition Product, int Count)> missed, List<(ProductDefinition Product, int Count)> wished)
    {
        var paper = Note("Note", dim, stickyNote, new(420, NotesTop), high, -2, 0.35f);
        var tape = UIBuild.Anchor(Square("Tape", paper, Color.White.With(0.55f)).Rect, new(0.5f, 1), new(0, 22), new(180, 48));
        tape.LocalRotation = Maths.Euler(0, 0, 4);
        NoteHead(paper, Tr.Get("Aranıp bulunamayanlar"), -40);
        if (missed.Count + wished.Count == 0)
        {
            Picture("Star", paper, Catalog.Icon("star"), new(0.5f, 1), new(0, -160), 120);
            UIBuild.Anchor(UIBuild.Text("None", paper, Tr.Get("Herkes aradığını buldu!"), 32, Palette.Ink).Rect, new(0.5f, 1), new(0, -250), new(560, 50));
            return;
        }
        int row = 0;
        foreach (var (product, count) in missed)
            Missed(paper, "Icon", product, Tr.F("{0}\n<size=75%><color=#9A8890>{1} kez arandı</color></size>", $"<b>{product.DisplayName}</b>", count), row++);
        foreach (var (product, count) in wished)
            Missed(paper, "WishIcon", product, Tr.F("{0}\n<size=75%><color=#3F8A8A>{1} kez soruldu · {2}</color></size>", $"<b>{product.DisplayName}</b>", count, Licenses.Of(product)?.Name), row++);
    }

    static void Missed(RectNode paper, string icon, ProductDefinition product, string text, int row)
    {
        var picture = Picture(icon, paper, product.Icon, new(0, 1), new(76, -146 - MissedPitch * row), 92);
        picture.Node.Active = picture.Sprite.Alive;
        var label = UIBuild.Text("Line", paper, SubLine(text, 85), 30, Palette.Ink, Align.Left);
        UIBuild.Anchor(label.Rect, new(0, 1), new(136, -106 - MissedPitch * row), new(420, 80));
    }

    void TomorrowNote(RectNode dim, float top, List<(Sprite? Icon, string Text)> lines)
    {
        int shown = Math.Min(lines.Count, TomorrowRows);
        var paper = Note("Tomorrow", dim, PaleMint, new(430, top), shown * TomorrowPitch + 84, 1.5f, 0.6f);
        Pin(paper, 26);
        NoteHead(paper, Tr.Get("Yarın"), -16);
        for (int i = 0; i < shown; i++)
        {
            if (lines[i].Icon is { Alive: true } icon) Picture("Icon", paper, icon, new(0, 1), new(60, -108 - TomorrowPitch * i), 60);
            NoteLine(paper, lines[i].Text, 28, new(108, -76 - TomorrowPitch * i), new(470, 64));
        }
    }

    void StaffNote(RectNode dim, DayReport report)
    {
        string[] lines = [report.Wages > 0 ? Tr.F("Maaşlar ödendi: {0}", Money.Signed(-report.Wages)) : "", report.ManagerNote];
        var text = string.Join('\n', lines.Where(line => line != ""));
        if (text == "") return;
        var label = UIBuild.Text("Staff", dim, text, 28, Palette.Cream);
        label.Wrap = Wrap.Normal;
        UIBuild.Anchor(label.Rect, Middle, new(420, -128), new(640, 80));
    }
}
