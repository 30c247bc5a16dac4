using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>The pinned note of the morning: what is special about today.</summary>
public sealed class TodayNote(ShopDirector shop) : HudPart(shop)
{
    const int TodayRows = 5;                                              // the rest stands in the calendar
    const float ShownAfter = 1.2f;                                        // seconds of the morning
    const float SettleSeconds = 4;                                        // seconds that the note stays, besides those for its lines
    const float SecondsPerLine = 3.5f;                                    // seconds that it stays for each line

    /// <summary>The picture of a line about money that came.</summary>
    public const string PaidIcon = "cash_medium";
    static readonly string[] overIcons = [PaidIcon, "hourglass"];         // nothing can be prepared for it any more
    static readonly string[] toldAnewIcons = ["book", "box", "crate", "moon", "staff"];      // by each morning, as the shop stands then

    readonly List<(string? Icon, string Line)> lines = [];
    RectNode? note;
    float readUntil;                                                      // real time

    /// <summary>Whether the note is still being read: nothing else speaks before it had its time.</summary>
    public bool Reading => Time.Real < readUntil;

    /// <summary>What the morning told, all day long: first what the day brings, last what is over.</summary>
    public IReadOnlyList<(string? Icon, string Line)> Lines => [.. lines.OrderBy(static row => overIcons.Contains(row.Icon))];

    /// <summary>Tells a line: in the morning on this note, later as a toast.</summary>
    public void Tell(string icon, string line)
    {
        if (!Shop.Day.Prepping || Shop.Guided) Hud.Toast(line);
        else Add(icon, line);
    }

    void Add(string icon, string line)
    {
        if (!lines.Contains((icon, line))) lines.Add((icon, line));
        ShowSoon();
    }

    void ShowSoon()
    {
        readUntil = MathF.Max(readUntil, Time.Real + ShownAfter + SettleSeconds);
        Shop.Later(ShownAfter, () => { if (Shop.Day.Prepping && lines.Count > 0) Show(Lines); });
    }

    /// <summary>Puts back what it had told before a restart, first. A morning that begins again has just told some of it anew:
    /// it may have changed since.</summary>
    public void Recall(IEnumerable<(string? Icon, string Line)> told)
    {
        var anew = Shop.Day.Prepping ? toldAnewIcons : [];
        (string?, string)[] both = [.. told.Where(row => !anew.Contains(row.Icon)).Union(lines)];
        lines.Clear();
        lines.AddRange(both);
        if (Shop.Day.Prepping && both.Length > 0) ShowSoon();
    }

    /// <summary>Lets the note slip away to the calendar once it was read; that keeps its lines.</summary>
    public void Step()
    {
        if (!note.Alive) return;
        note.Active = !Shop.Joy.Celebrating;
        if (!note.Active || Hud.ModalOpen || Shop.Mode != ShopMode.Roam) readUntil += Time.RealDelta;
        else if (!Reading) Hide();
    }

    public void Clear()
    {
        lines.Clear();
        Hide();
    }

    public void Show(IReadOnlyList<(string? Icon, string Line)> rows)
    {
        if (!Hud.Roam.Alive) return;
        bool shownBefore = note.Alive;
        if (shownBefore) note!.DestroyNow();
        note = null;
        int shown = Math.Min(rows.Count, TodayRows);
        if (shown == 0) return;

        readUntil = Time.Real + SettleSeconds + SecondsPerLine * shown;
        note = Note(Hud.Roam, "Today", Tr.Get("Bugün"), PaleMint, 640, -1.2f, corners: 24);
        note.SizeDelta = new(640, 0);
        Hud.Pegs.Hang(note, Peg.Note);
        note.Add(new SizeFitter { Height = true });
        for (int i = 0; i < shown; i++) AddText(note, Catalog.Icon(rows[i].Icon), 56, rows[i].Line, 33);
        if (rows.Count > shown) AddText(note, Catalog.Icon("calendar"), 56, Tr.F("Takvimde {0} haber daha", rows.Count - shown), 33);
        note.Add(new Button { Target = note.Child("Paper")!.Get<Image>(), Tinted = false, Clicked = Hide });
        if (!shownBefore) CardKit.Grow(note, 0.35f, 0);
    }

    public void Hide()
    {
        readUntil = 0;
        if (note.IfAlive is not { } paper) return;
        note = null;
        Hud.Pegs.GiveAway(paper);
        paper.StopTweens();
        paper.SlideTo(new(-Hud.Roam.Area.Width / 2, -DayBar.BarTop), 0.2f).Ease(Ease.InCubic).Real().With(paper);
        paper.ScaleTo(0, 0.2f).Ease(Ease.InBack).Real().With(paper).OnDone(paper.Destroy);
    }
}
