using System.Globalization;

namespace Pennyway;

/// <summary>Reads old diary pages in another language:
/// finds the text of the table that a stored sentence was made from, takes its values out,
/// and writes both anew in the player's language.</summary>
public static class TrReverse
{
    const int LongestFolded = 48;                                         // letters of a text that is found whatever its case
    const int MostShown = 1024;                                           // sentences

    static readonly Dictionary<(string Text, string To, string From), string> shown = [];

    // What was read for the diary so far: a text of each of these languages by key.
    static Dictionary<string, string[]> gathered = [];
    static string[] gatheredFrom = [];

    static IReadOnlyDictionary<string, string[]>? table;
    static IReadOnlyList<string> languages = [];
    static Dictionary<string, string> exact = [];                         // every text of the table, to its key
    static Dictionary<string, string>? folded;                            // the short texts of the table, whatever their case
    static List<ReverseTemplate> templates = [];
    static int turkish = -1, shownCat = -1;

    // The language of the request in progress.
    static int target = -1;
    static string targetLanguage = "";

    static TrReverse() => Host.Begins += ResetStatics;

    public static string? TextOf(DiaryEntry? entry) => entry == null ? null : Line(entry.text ?? "", entry.lang);

    static string Line(string text, string? from)
    {
        Gather(from);
        return Line(text, from, Tr.Language, gathered, gatheredFrom);
    }

    /// <summary>A stored sentence in the player's language; the text itself when nothing fits.</summary>
    public static string Line(string text, string? from, string to,
        IReadOnlyDictionary<string, string[]>? texts, IReadOnlyList<string>? columns)
    {
        if (string.IsNullOrEmpty(text) || texts == null || columns == null || texts.Count == 0) return text;

        if (!ReferenceEquals(texts, table) || !ReferenceEquals(columns, languages)) Build(texts, columns);
        if (shownCat != Tr.CatVersion)
        {
            shownCat = Tr.CatVersion;
            shown.Clear();
            foreach (var template in templates) template.ForgetCat();
        }
        var request = (text, to, from ?? "");
        if (shown.TryGetValue(request, out var ready)) return ready;

        (target, targetLanguage) = (Column(to), to);
        string answer = text;
        if (target >= 0)
        {
            try
            {
                answer = Translate(OldWords.Respelled(text), Column(from), 0) ?? text;
            }
            catch (Exception error)
            {
                Device.Log($"[Diary] A page stays as it was written: {error.Message}");
            }
        }
        if (shown.Count > MostShown) shown.Clear();
        return shown[request] = answer;
    }

    public static void ResetStatics()
    {
        (table, languages, exact, folded, templates) = (null, [], [], null, []);
        (turkish, shownCat) = (-1, -1);
        (gathered, gatheredFrom) = ([], []);
        shown.Clear();
    }

    // Reads the languages that a page needs beside those already met; all of them when it doesn't tell its own.
    static void Gather(string? from)
    {
        if (Loc.Languages.Count == 0) return;

        IEnumerable<string> needed = Loc.Languages;
        if (from != null && Loc.Languages.Contains(from)) needed = [Loc.Languages[0], Tr.Language, from];
        if (needed.All(gatheredFrom.Contains)) return;

        gatheredFrom = [.. gatheredFrom.Union(needed)];
        gathered = new(StringComparer.Ordinal);
        for (int i = 0; i < gatheredFrom.Length; i++)
        {
            foreach (var (key, text) in Loc.Read(gatheredFrom[i]))
            {
                if (!gathered.TryGetValue(key, out var row)) Array.Fill(gathered[key] = row = new string[gatheredFrom.Length], "");
                row[i] = text;
            }
        }
    }

    static void Build(IReadOnlyDictionary<string, string[]> texts, IReadOnlyList<string> columns)
    {
        (table, languages, folded, templates) = (texts, columns, null, []);
        exact = new(texts.Count * 8, StringComparer.Ordinal);
        shown.Clear();
        turkish = Column("tr");
        foreach (var (key, row) in texts)
        {
            for (int i = 0; i < row.Length && i < columns.Count; i++)
            {
                if (string.IsNullOrEmpty(row[i])) continue;
                if (row[i].Contains('{', StringComparison.Ordinal)) Learn(key, i, row[i]);
                Prefer(exact, row[i], key, row[i]);
            }
        }
        // A key is the wording that older Turkish pages hold.
        var older = texts.Select(static row => (row.Key, "tr", OldWords.Respelled(row.Key))).Concat(OldWords.Retired);
        foreach (var (key, language, text) in older)
        {
            if (!texts.TryGetValue(key, out var row) || row.Contains(text)) continue;
            Learn(key, Column(language), text);
            exact.TryAdd(text, key);
        }
    }

    static void Learn(string key, int column, string text)
    {
        bool korean = column >= 0 && languages[column] == "ko";
        if (ReverseTemplate.Of(key, column, text, korean) is { } template) templates.Add(template);
    }

    // The first row that has a text owns it, unless the text is itself a key.
    static void Prefer(Dictionary<string, string> map, string text, string key, string cell)
    {
        if (!map.TryGetValue(text, out var known) || known != cell && key == cell) map[text] = key;
    }

    static string? Translate(string text, int from, int depth)
    {
        if (exact.TryGetValue(text, out var whole)) return Filled(Cell(whole));
        if (Best(text, from) is not { } template) return null;

        var pattern = Filled(Cell(template.Key));
        var values = new string[Math.Max(template.HighestHole, HighestHole(pattern)) + 1];
        Array.Fill(values, "");
        var staff = OldWords.StaffLines.Contains(template.Key) ? LanguageOf(template) : null;
        foreach (var (hole, written) in template.Values(text))
        {
            var value = Value(written, from, depth, staff);
            values[hole] = OldWords.Lowered.Contains((template.Key, hole)) ? Lower(value) : value;
        }
        try
        {
            return string.Format(CultureInfo.InvariantCulture, pattern, values);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    static string LanguageOf(ReverseTemplate template) => template.Column >= 0 ? languages[template.Column] : "";

    // Of all templates that fit, the one with the most letters of its own; among equals one of the language it was written in.
    static ReverseTemplate? Best(string text, int from)
    {
        ReverseTemplate? best = null;
        foreach (var template in templates)
        {
            if (template.MinLength <= text.Length && Better(template, best, from) && template.Fits(text)) best = template;
        }
        return best;
    }

    static bool Better(ReverseTemplate one, ReverseTemplate? other, int from)
    {
        if (other == null || one.Letters > other.Letters) return true;
        return one.Letters == other.Letters && one.Column == from && other.Column != from;
    }

    static string Value(string value, int from, int depth, string? staff)
    {
        if (!HasLetter(value)) return value;
        if (staff != null && PeopleNames.FromAny(value, staff) is { } colleague) return colleague;
        if (OldWords.People.TryGetValue(value, out var regular)) return Filled(Cell(regular));
        if (exact.TryGetValue(value, out var key)) return Filled(Cell(key));
        if (PeopleNames.FromAny(value) is { } somebody) return somebody;
        if (value.Length <= LongestFolded && (folded ??= Folded()).TryGetValue(Fold(value), out var similar))
            return Lower(Filled(Cell(similar)));
        return depth == 0 ? Translate(value, from, 1) ?? value : value;
    }

    static Dictionary<string, string> Folded()
    {
        var map = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var (key, row) in table!)
            foreach (var text in row)
                if (Foldable(text)) Prefer(map, Fold(text), key, text);
        return map;
    }

    // What is written on a sign, in capitals, stands in no sentence.
    static bool Foldable(string? text) =>
        !string.IsNullOrEmpty(text) && text.Length <= LongestFolded && !text.Contains('{', StringComparison.Ordinal) && HasLetter(text)
        && !(text.Any(char.IsUpper) && !text.Any(char.IsLower));

    // Turkish has two kinds of i; for a comparison they are one.
    static string Fold(string text)
    {
        return string.Concat(text.Where(static letter => letter != '\u0307').Select(Folded));

        static char Folded(char letter) => letter is 'I' or 'İ' or 'ı' ? 'i' : char.ToLowerInvariant(letter);
    }

    static string Cell(string key)
    {
        if (!table!.TryGetValue(key, out var row)) return key;

        var text = target < row.Length ? row[target] : "";
        if (!string.IsNullOrEmpty(text)) return text;
        if (target != turkish) return row.Length > 0 && !string.IsNullOrEmpty(row[0]) ? row[0] : key;

        int note = key.IndexOf('|', StringComparison.Ordinal);
        return note > 0 ? key[..note] : key.Replace("\\n", "\n", StringComparison.Ordinal);
    }

    static string Filled(string text) =>
        text.Contains("{cat", StringComparison.Ordinal) ? Tr.CatIn(text, targetLanguage, Tr.CatShown(targetLanguage)) : text;

    static string Lower(string text) => Tr.LoweredIn(text, targetLanguage);

    static int HighestHole(string pattern)
    {
        int highest = -1;
        for (int i = 0; i + 1 < pattern.Length; i++)
        {
            if (pattern[i] != '{' || !char.IsAsciiDigit(pattern[i + 1]) || i > 0 && pattern[i - 1] == '{') continue;
            int number = 0;
            for (int j = i + 1; j < pattern.Length && j < i + 4 && char.IsAsciiDigit(pattern[j]); j++)
                number = number * 10 + pattern[j] - '0';
            highest = Math.Max(highest, number);
        }
        return highest;
    }

    static bool HasLetter(string text) => text.Any(char.IsLetter);

    static int Column(string? language)
    {
        for (int i = 0; i < languages.Count; i++)
            if (languages[i] == language) return i;
        return -1;
    }
}
