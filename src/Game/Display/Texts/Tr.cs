using System.Text;

namespace Pennyway;

/// <summary>Every text the player reads passes through here: the Turkish text in the code is the key of the translation table.</summary>
public static partial class Tr
{
    // Words in the names of goods and keepsakes that never lose their capitals.
    static readonly string[] proper =
        ["Türk", "Turkish", "Turki", "Japon", "Japanese", "Jepang", "Nhật", "Thổ", "Ý", "İznik", "Iznik", "d’Iznik", "Javel"];

    // Translated copies of static tables, by the table they were made from.
    static readonly Dictionary<object, (string Language, int Cat, Array Copy)> tables = new(ReferenceEqualityComparer.Instance);

    static Tr() => Host.Begins += ResetStatics;

    public static bool Turkish => !Loc.IsReady || Loc.Language == "tr";

    public static string Language => Turkish ? "tr" : Loc.Language;

    /// <summary>The text in the player's language, with the cat's name filled in.
    /// A note after "|" tells two uses of one text apart: "Masa|kafe".</summary>
    public static string Get(string text) => string.IsNullOrEmpty(text) ? text : Cat(Lookup(text));

    /// <summary>A text in the player's language, without the cat's name put in.</summary>
    public static string Plain(string text) => string.IsNullOrEmpty(text) ? text : Lookup(text);

    /// <summary>`Get` with numbered places filled in. A translation with broken places falls back to the Turkish text.
    /// A thing that is handed over itself, not by its name, stands there in lower case, unless a sentence begins with it.</summary>
    public static string F(string text, params object?[] values)
    {
        if (string.IsNullOrEmpty(text)) return text;
        var own = Cat(text);
        return Filled(Get(text), values) ?? Filled(own, values) ?? own;
    }

    public static string[]? All(string[]? texts) => Rows(texts, Get);

    public static IReadOnlyList<string>? All(IReadOnlyList<string>? texts)
    {
        if (texts == null) return null;
        if (Kept(texts) is string[] copy && copy.Length == texts.Count) return copy;

        copy = new string[texts.Count];
        for (int i = 0; i < copy.Length; i++) copy[i] = Get(texts[i]);
        return Keep(texts, copy);
    }

    /// <summary>A translated copy of a static table, made once per language and cat's name, so it may be asked for every frame.</summary>
    public static T[]? Rows<T>(T[]? rows, Func<T, T> translate)
    {
        if (rows == null) return null;
        return Kept(rows) as T[] ?? Keep(rows, Array.ConvertAll(rows, row => translate(row)));
    }

    /// <summary>Lower case for the middle of a sentence; German nouns and proper names keep their capitals.</summary>
    public static string Lowered(string text) => LoweredIn(text, Language);

    public static string LoweredIn(string text, string language)
    {
        if (string.IsNullOrEmpty(text) || language == "de") return text;

        Func<string, string> lowered = language == "tr" ? Alphabet.LowerTurkish : static word => word.ToLowerInvariant();
        return Array.Exists(proper, name => text.Contains(name, StringComparison.Ordinal))
            ? string.Join(' ', text.Split(' ').Select(word => proper.Contains(word) ? word : lowered(word)))
            : lowered(text);
    }

    public static string Uppered(string text)
    {
        if (string.IsNullOrEmpty(text)) return text;
        return Turkish ? Alphabet.UpperTurkish(text) : text.ToUpperInvariant().Replace("ß", "SS", StringComparison.Ordinal);
    }

    /// <summary>Names one after the other, as the language lists them.</summary>
    public static string Listed(IEnumerable<string> names) => string.Join(Language is "ja" or "zh" ? "、" : ", ", names);

    /// <summary>The first names, and how many more there are: "milk, bread +2".</summary>
    public static string Listed(IReadOnlyCollection<string> names, int most)
    {
        var first = Listed(names.Take(most));
        return names.Count > most ? $"{first} +{names.Count - most}" : first;
    }

    /// <summary>Puts everything back to how the process began.</summary>
    public static void ResetStatics()
    {
        ResetCat();
        tables.Clear();
    }

    static Array? Kept(object source) =>
        tables.TryGetValue(source, out var entry) && entry.Language == Language && entry.Cat == CatVersion ? entry.Copy : null;

    static T[] Keep<T>(object source, T[] copy)
    {
        tables[source] = (Language, CatVersion, copy);
        return copy;
    }

    static string? Filled(string pattern, object?[] values)
    {
        if (Array.Exists(values, value => Thing(value) != null)) values = Worded(pattern, values);
        if (pattern.Contains('[', StringComparison.Ordinal)) pattern = WithCounts(pattern, values);
        if (Language is "tr" or "ko") pattern = WithEndings(pattern, values);
        try
        {
            return string.Format(Numbers.Culture, pattern, values);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    static object?[] Worded(string pattern, object?[] values) =>
        [.. values.Select((value, place) => Thing(value) is { } name ? InSentence(pattern, place, name) : value)];

    // The pattern with the suffixes and particles that its values ask for.
    static string WithEndings(string pattern, object?[] values)
    {
        StringBuilder? bent = null;
        int done = 0;
        for (int end = pattern.IndexOf('}', StringComparison.Ordinal); end >= 0; end = pattern.IndexOf('}', end + 1))
        {
            if (end < 2 || pattern[end - 2] != '{' || !char.IsAsciiDigit(pattern[end - 1])) continue;
            int place = pattern[end - 1] - '0';
            if (place >= values.Length) continue;

            int at = end + 1;
            while (at < pattern.Length && (pattern[at] is '”' or '」' or '"' || pattern[at] == '’' && !Turkish)) at++;
            if (StartsAt(pattern, at, "</b>")) at += 4;
            var value = $"{values[place]}";
            if (Ending(pattern, at, value, Language) is not var (ending, written)) continue;

            bent = (bent ?? new()).Append(pattern, done, at - done).Append(ending);
            done = at + written;
        }
        return bent == null ? pattern : bent.Append(pattern, done, pattern.Length - done).ToString();
    }

    // How the ending at that place reads after a name, and how long it is as written.
    static (string Text, int Length)? Ending(string text, int at, string name, string language) => language switch
    {
        "tr" => TurkishEnding(text, at, name),
        "ko" => KoreanEnding(text, at, name),
        _ => null,
    };

    static bool StartsAt(string text, int at, string word) => string.CompareOrdinal(text, at, word, 0, word.Length) == 0;

    static string? Thing(object? value) => value switch
    {
        ProductDefinition product => product.DisplayName,
        UnitKind unit => unit.DisplayName,
        HomeRoom room => room.Name,
        HomeItem piece => piece.Name,
        DecorItem decoration => decoration.Name,
        Seed plant => plant.Name,
        Storey storey => ShopFloors.Name(storey.Floor),
        StaffRole role => StaffRoles.Name(role),
        _ => null,
    };

    static string InSentence(string pattern, int place, string name)
    {
        var before = pattern.AsSpan(0, Math.Max(pattern.IndexOf($"{{{place}}}", StringComparison.Ordinal), 0));
        if (before.EndsWith("<b>", StringComparison.Ordinal)) before = before[..^3];
        before = before.TrimEnd(" ¿¡\"“„«");
        bool begins = before.IsEmpty || before[^1] is '.' or '!' or '?';
        return begins || pattern.Contains($"«{{{place}}}»", StringComparison.Ordinal) ? name : Lowered(name);
    }

    static string Lookup(string text)
    {
        int note = text.IndexOf('|', StringComparison.Ordinal);
        if (note <= 0) return Cell(text) ?? text;

        var noted = Loc.Get(text);
        return noted == text ? text[..note] : noted;
    }

    // One look into the table; blanks and line breaks around the text stay around its translation.
    static string? Cell(string text)
    {
        var core = text.Trim();
        if (core.Length == 0) return null;

        var key = core.Replace("\n", "\\n", StringComparison.Ordinal);
        var found = Loc.Get(key);
        if (found == key) return null;
        if (core.Length == text.Length) return found;

        int start = text.Length - text.TrimStart().Length;
        found = found.Trim();
        var after = text.AsSpan(start + core.Length);
        if (found is [.., '：' or '，' or '。']) after = after.TrimStart(' ');      // these marks are as wide as a blank more
        return string.Concat(text.AsSpan(0, start), found, after);
    }
}
