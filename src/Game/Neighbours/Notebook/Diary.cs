namespace Pennyway;

/// <summary>The shop's diary: what it will remember of its days, a page for each.</summary>
public sealed class Diary(ShopDirector shop) : Feature(shop)
{
    const int MostPages = 80;

    // Before the key of a page that had to make room: a first sale comes once in a shop's life.
    const string Torn = "page_";

    public IReadOnlyList<DiaryEntry> Pages => State.Data.diary;
    /// <summary>Whether a page was written, also one that has made room for others since.</summary>
    public bool Tells(string key) => State.Data.diary.Exists(page => page.key == key) || State.Seen(Torn + key);

    /// <summary>Writes a page, once for each key, and answers the new one. A record may be rewritten, silently.
    /// `at`: whom or what it tells of, for the photograph. `told`: the player hears of it otherwise,
    /// by a toast, a card, a photograph for which everybody poses or the morning's note.</summary>
    public DiaryEntry? Write(string key, string text, string icon, bool rewrite = false, PhotoSubject? at = null, bool told = false)
    {
        var diary = State.Data.diary;
        if (diary.Find(entry => entry.key == key) is { } known)
        {
            if (!rewrite) return null;
            (known.text, known.lang, known.day) = (text, Tr.Language, State.Day);
            State.MarkDirty();
            return null;
        }

        if (!rewrite && State.Seen(Torn + key)) return null;
        var page = new DiaryEntry { key = key, text = text, icon = icon, day = State.Day, lang = Tr.Language };
        diary.Add(page);
        foreach (var old in diary.Take(diary.Count - MostPages)) State.Once(Torn + old.key);
        if (diary.Count > MostPages) diary.RemoveRange(0, diary.Count - MostPages);
        State.MarkDirty();
        if (rewrite) return page;

        page.unread = true;
        Shop.Notebook.News();
        if (!Shop.Photos.TakeSoon(page, at) && !told && !Shop.Guided) Hud.ToastLater(Tr.Get("Günlüğe yazıldı: ") + FirstSentence(text));
        return page;
    }

    /// <summary>Whether there are pages that nobody has looked at.</summary>
    public bool Unread => State.Data.diary.Exists(static page => page.unread);

    public void MarkRead()
    {
        foreach (var page in Pages) page.unread = false;
        State.MarkDirty();
    }

    /// <summary>A text's first sentence without its marks. A dot beside a number belongs to it: "4." and "no. 4".</summary>
    public static string FirstSentence(string text)
    {
        for (var i = 1; i < text.Length; i++)
            if (text[i] is '!' or '！' or '。' || text[i] == '.' && !InNumber(text, i)) return text[..i].TrimStart('¡');
        return text;
    }

    static bool InNumber(string text, int dot) =>
        char.IsAsciiDigit(text[dot - 1]) || text.AsSpan(dot + 1).TrimStart() is [>= '0' and <= '9', ..];
}

/// <summary>One line of the shop diary.</summary>
public sealed class DiaryEntry
{
    public string? key;
    public string? text;
    public string? icon;
    public int day;
    /// <summary>The photo's file name in the photo folder.</summary>
    public string? photo;
    /// <summary>The language the text was written in.</summary>
    public string? lang;
    public bool unread;

    /// <summary>Whether a name is one of the diary's photographs: "p", digits, ".jpg".
    /// Saves also come from outside: any other name could lead out of the photo folder.</summary>
    public static bool IsPhoto(string? name) =>
        name is ['p', .. { Length: > 0 } number, '.', 'j', 'p', 'g'] && !number.AsSpan().ContainsAnyExceptInRange('0', '9');
}
