namespace Pennyway;

/// What the shop counts, tells and writes down.
partial class MarketDirector
{
    const int DiaryPages = 80;

    public TodayNote TodayNote => field ??= new(this);

    public bool Guided => Guide.Tutorial is { Active: true };

    /// Everything that anybody does in the shop is told here, once, and reaches whoever keeps a tally: tasks, quests, the week.
    public void Report(string what, int amount = 1) => Features.Counted(what, amount);

    /// Says why something can't be done: at once, for it answers a tap, whatever else is being told.
    public void Refuse(string why)
    {
        Hud.ToastNow(why);
        Sounds.Error();
    }

    /// In the morning a line of the day's card, later a toast.
    public void TodayLine(string icon, string line)
    {
        if (!Prepping || Guided)
        {
            Hud.Toast(line);
            return;
        }
        TodayNote.Add(icon, line);
    }

    /// Writes into the shop's diary, once for each key, and answers the new page. A record may be rewritten, silently. `at`: whom or what it tells of, for the photograph.
    public DiaryEntry? Note(string key, string text, string icon, bool rewrite = false, PhotoSubject? at = null)
    {
        var diary = State.Data.diary ??= [];
        if (diary.Find(entry => entry.key == key) is { } known)
        {
            if (!rewrite) return null;
            (known.text, known.lang, known.day) = (text, Tr.Language, State.Day);
            State.MarkDirty();
            return null;
        }

        var page = new DiaryEntry { key = key, text = text, icon = icon, day = State.Day, lang = Tr.Language };
        diary.Add(page);
        if (diary.Count > DiaryPages) diary.RemoveRange(0, diary.Count - DiaryPages);
        State.MarkDirty();
        if (rewrite) return page;

        Notebook.News();
        Photos.Take(page, at);
        if (!Guided) Hud.ToastLater(Tr.Get("Günlüğe yazıldı: ") + FirstSentence(text));
        return page;
    }

    /// Without its marks. A dot beside a number belongs to it: "4." and "no. 4".
    public static string FirstSentence(string text)
    {
        for (var i = 1; i < text.Length; i++)
            if (text[i] is '!' or '！' or '。' || text[i] == '.' && !char.IsAsciiDigit(text[i - 1]) && text.AsSpan(i + 1).TrimStart() is not [>= '0' and <= '9', ..]) return text[..i].TrimStart('¡');
        return text;
    }

    public void Confetti() => World.First<ConfettiCannons>()?.Play();

    /// The save remembers that the player saw or did this; true the first time.
    public bool Once(string seen)
    {
        if (State.Data.seen.Contains(seen)) return false;
        State.Data.seen.Add(seen);
        State.MarkDirty();
        return true;
    }
}
