/*
 * Pins a slightly tilted note to roam and takes it away when tapped. ShowToday builds it anew on
 * each call, and HideToday shrinks it; they share todayNote, which is null while no note is up.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The pinned note of the morning: what is special about today.
partial class MarketHud
{
    const int TodayRows = 5;
    const float TodayPitch = 74;

    RectNode? todayNote;

    public void ShowToday(IReadOnlyList<(string? Icon, string Line)> lines)
    {
        if (!roam.Alive) return;
        bool shownBefore = todayNote.Alive;
        if (shownBefore) todayNote!.DestroyNow();
        todayNote = null;
        // Rows past the fifth are dropped; an empty list only takes the old note away.
        int shown = Math.Min(lines.Count, TodayRows);
        if (shown == 0) return;

        // Grows with its rows: three make 3 * 74 + 78 = 300.
        todayNote = UIBuild.Anchor(UIBuild.Rect("Today", roam), Vector2.One, new(-210, -150), new(600, shown * TodayPitch + 78));
        todayNote.LocalRotation = Maths.Euler(0, 0, -1.2f);
        UIBuild.Stretch(Rounder(UIBuild.Panel("Shadow", todayNote, NoteShade.With(0.2f), raycast: false), 24).Rect, 8, -8, -10, 10);
        var paper = Rounder(UIBuild.Panel("Paper", todayNote, PaleMint), 24);
        UIBuild.Stretch(paper.Rect);
        Pin(todayNote, 24);
        var head = UIBuild.Text("Head", paper.Node, Tr.Get("Bugün"), 34, Palette.Ink);
        head.Bold = true;
        UIBuild.Anchor(head.Rect, new(0.5f, 1), new(0, -12), new(560, 46));
        for (int i = 0; i < shown; i++)
        {
            float y = -64 - TodayPitch * i;
            if (Catalog.Icon(lines[i].Icon) is { } icon) Picture("Icon", paper.Node, icon, new(0, 1), new(46, y - 35), 52);
            NoteLine(paper.Rect, lines[i].Line, 26, new(86, y), new(500, 70));
        }
        todayNote.Add(new Button { Target = paper, Tinted = false, Clicked = HideToday });
        // A note that replaces another stands there at once.
        if (!shownBefore) CardKit.Grow(todayNote, 0.35f, 0);
    }

    public void HideToday()
    {
        if (todayNote.IfAlive is not { } note) return;
        // Let go before it shrinks: a second tap then finds nothing to hide, and ShowToday can
        // already pin a new one.
        todayNote = null;
        note.StopTweens();
        note.ScaleTo(0, 0.2f).Ease(Ease.InBack).Real().With(note).OnDone(note.Destroy);
    }
}
