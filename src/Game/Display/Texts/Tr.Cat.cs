/*
 * Keeps the shop cat's name and writes it into texts, bending the words around it to the language.
 * Cat answers for looked-up texts from a cache and hands the rest to CatIn, which walks from token
 * to token and asks Elide, Genitive and Ending for the grammar. SetCat cleans a new name, raises
 * the version that marks older copies as stale, rewrites the id rows in Loc.Texts and only then
 * raises CatChanged. All this state is static, and ResetCat puts it back.
 */
using System.Globalization;
using System.Text;

namespace Pennyway;

// The shop cat's name and the grammar around it: elision, possessive, suffixes and particles.
partial class Tr
{
    public const string DefaultCat = "Ruvev";
    const string CatToken = "{cat}";
    const string GenitiveToken = "{cat:gen}";
    const string AnyToken = "{cat";
    const int MaxCatName = 14;                                            // letters
    const int MostTokens = 64;                                            // in one text
    const int MostCached = 1024;                                          // texts
    const string FrenchVowels = "aeiouyàâäéèêëîïôöûùüAEIOUYÀÂÄÉÈÊËÎÏÔÖÛÙÜ";

    static readonly string[] elided = ["de ", "De ", "que ", "Que "];

    static readonly Dictionary<string, string> catCache = new(StringComparer.Ordinal);
    static string catName = DefaultCat;
    /// <summary>
    /// The version grows with each real change of name; Kept compares it too, so table copies made
    /// under the old name are made again. A cacheVersion of -1 matches no version.
    /// </summary>
    static int catVersion, cacheVersion = -1;
    static string? cacheLanguage;

    // The table that last got the cat's name, and its rows as they were written.
    static Dictionary<string, string>? named;
    static KeyValuePair<string, string>[] withCat = [];

    public static event Action? CatChanged;

    public static string CatName => catName;
    public static int CatVersion => catVersion;
    public static bool CatIsDefault => catName == DefaultCat;
    public static string CatNow => CatShown(Language);

    /// <summary>
    /// Only the default name has a spelling per language; a chosen one stands unchanged in all of
    /// them.
    /// </summary>
    public static string CatShown(string language) => CatIsDefault ? DefaultIn(language) : catName;

    static string DefaultIn(string language) => language switch
    {
        "ru" => "Памук",
        "ja" => "パムク",
        "ko" => "파묵",
        "zh" => "帕穆克",
        _ => DefaultCat,
    };

    public static void SetCat(string? name)
    {
        var clean = CleanCatName(name);
        if (clean != catName)
        {
            catName = clean;
            catVersion++;
            catCache.Clear();
        }
        // These run even when the name stayed the same. Listeners come last, so that they find the
        // id rows already filled.
        NameCatInIds();
        CatChanged?.Invoke();
    }

    /// <summary>A usable name out of whatever was typed:
    /// no tag or placeholder signs, single blanks, at most 14 characters as people count them.</summary>
    public static string CleanCatName(string? raw)
    {
        var kept = new StringBuilder();
        bool blank = false;
        foreach (char c in raw ?? "")
        {
            if ("<>[\\]{|}".Contains(c, StringComparison.Ordinal)) continue;
            if (char.IsWhiteSpace(c) || char.IsControl(c))
            {
                // A run of blanks is only remembered here and written as one before the next kept
                // character: "  Kara  Kız " becomes "Kara Kız".
                blank = kept.Length > 0;
                continue;
            }
            if (blank) kept.Append(' ');
            blank = false;
            kept.Append(c);
        }
        var name = kept.ToString().Trim();
        var elements = new StringInfo(name);
        // Cutting by text elements keeps a letter and its combining accent together; the cut may
        // fall behind a blank, hence TrimEnd.
        if (elements.LengthInTextElements > MaxCatName) name = elements.SubstringByTextElements(0, MaxCatName).TrimEnd();
        // The default typed in any of its spellings, such as "памук", counts as no choice, so the
        // name still follows the language. The result is never empty.
        return name.Length == 0 || IsDefaultSomewhere(name) ? DefaultCat : name;
    }

    static bool IsDefaultSomewhere(string name)
    {
        foreach (var language in (ReadOnlySpan<string>)["tr", "ru", "ja", "ko", "zh"])
            if (name.Equals(DefaultIn(language), StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    // Fills the cat's name into a looked-up text.
    static string Cat(string text)
    {
        if (string.IsNullOrEmpty(text)) return text;
        var language = Language;
        // Turkish texts may spell the default name outright, which needs a search only once she
        // has another name.
        bool named = language == "tr" && !CatIsDefault && text.Contains(DefaultCat, StringComparison.Ordinal);
        if (!named && !text.Contains(AnyToken, StringComparison.Ordinal)) return text;

        // The cache is keyed by the text alone, so it holds for just one language and one name.
        if (cacheLanguage != language || cacheVersion != catVersion)
        {
            catCache.Clear();
            (cacheLanguage, cacheVersion) = (language, catVersion);
        }
        if (catCache.TryGetValue(text, out var ready)) return ready;

        if (catCache.Count > MostCached) catCache.Clear();
        return catCache[text] = CatIn(text, language, CatShown(language));
    }

    /// <summary>Fills a name into every cat token with the grammar of that language.</summary>
    public static string CatIn(string text, string language, string? name)
    {
        if (string.IsNullOrEmpty(text)) return text;
        if (string.IsNullOrEmpty(name)) name = DefaultCat;

        StringBuilder? filled = null;
        int at = 0;
        // Tokens beyond the limit stay as written, since the remainder is copied unchanged after
        // the loop.
        for (int i = 0; i < MostTokens && at < text.Length; i++)
        {
            var (start, length, possessive) = NextToken(text, at, language == "tr");
            if (start < 0) break;

            filled ??= new(text.Length + 24);
            filled.Append(text, at, start - at);
            // Elision changes the end of what is already written, so it must come before the name
            // is appended.
            if (language == "fr") Elide(filled, name);
            filled.Append(possessive ? Genitive(name, language) : name);
            at = start + length;
            // An ending written behind the token is replaced by the fitting one and skipped: for
            // "Mia", "{cat}'in" gives "Mia'nın" and skips three characters.
            if (Ending(text, at, name, language) is not var (ending, written)) continue;
            filled.Append(ending);
            at += written;
        }
        return filled == null ? text : filled.Append(text, at, text.Length - at).ToString();
    }

    /// <summary>
    /// Finds the nearest token at or after a position, with Start -1 when there is none. Other text
    /// that begins with "{cat" is passed over; in Turkish the bare default name counts too, if it
    /// comes first.
    /// </summary>
    static (int Start, int Length, bool Possessive) NextToken(string text, int from, bool turkish)
    {
        int brace = text.IndexOf(AnyToken, from, StringComparison.Ordinal), length = 0;
        while (brace >= 0)
        {
            if (string.CompareOrdinal(text, brace, CatToken, 0, CatToken.Length) == 0) length = CatToken.Length;
            else if (string.CompareOrdinal(text, brace, GenitiveToken, 0, GenitiveToken.Length) == 0) length = GenitiveToken.Length;
            if (length > 0) break;
            brace = text.IndexOf(AnyToken, brace + AnyToken.Length, StringComparison.Ordinal);
        }
        if (turkish)
        {
            int word = text.IndexOf(DefaultCat, from, StringComparison.Ordinal);
            while (word >= 0 && !Alone(text, word, DefaultCat.Length))
                word = text.IndexOf(DefaultCat, word + 1, StringComparison.Ordinal);
            if (word >= 0 && (brace < 0 || word < brace)) return (word, DefaultCat.Length, false);
        }
        return (brace, length, length == GenitiveToken.Length);
    }

    /// <summary>
    /// No letter may touch the word on either side; an apostrophe may, so a name with a suffix is
    /// still found.
    /// </summary>
    static bool Alone(string text, int start, int length) =>
        (start == 0 || !char.IsLetter(text[start - 1])) && (start + length == text.Length || !char.IsLetter(text[start + length]));

    /// <summary>
    /// Before a vowel, "de " loses its last two characters and gains an apostrophe: "bol de " and
    /// "Olive" give "bol d’Olive". The letter check keeps "grande " whole. The name must not be
    /// empty.
    /// </summary>
    static void Elide(StringBuilder buffer, string name)
    {
        if (!FrenchVowels.Contains(name[0], StringComparison.Ordinal)) return;
        foreach (var word in elided)
        {
            int start = buffer.Length - word.Length;
            if (start < 0 || buffer.ToString(start, word.Length) != word || start > 0 && char.IsLetter(buffer[start - 1])) continue;
            buffer.Length -= 2;
            buffer.Append('’');
            return;
        }
    }

    /// <summary>
    /// German adds a bare apostrophe after an s sound, "Max’" but "Mias"; other languages without a
    /// rule here get the plain name.
    /// </summary>
    static string Genitive(string name, string language) => language switch
    {
        "de" => name + (LastLetter(name) is 's' or 'x' or 'z' or 'ß' ? "’" : "s"),
        "en" => name + "’s",
        _ => name,
    };

    /// <summary>
    /// Passes over closing marks, so "Max!" is judged by its x; null when the name has neither
    /// letter nor digit.
    /// </summary>
    static char? LastLetter(string name)
    {
        for (int i = name.Length - 1; i >= 0; i--)
            if (char.IsLetterOrDigit(name[i])) return Alphabet.LowerTurkish(name[i].ToString())[0];
        return null;
    }

    /// <summary>Writes the cat's name into the texts that the framework reads by id, for those never come through here.</summary>
    public static void NameCatInIds()
    {
        if (Loc.Texts is not { } texts) return;

        if (!ReferenceEquals(texts, named))
        {
            named = texts;
            withCat = [.. texts.Where(row => IdKey(row.Key) && row.Value.Contains(AnyToken, StringComparison.Ordinal))];
        }
        // Filling starts from the kept rows, because the table itself loses its tokens the first
        // time and a later name would find nothing to replace.
        foreach (var (key, text) in withCat) texts[key] = CatIn(text, Language, CatNow);
    }

    /// <summary>
    /// An id has only small ASCII letters, digits, dots and underscores, and at least one dot:
    /// "menu.start" passes, a sentence with blanks does not.
    /// </summary>
    static bool IdKey(string key)
    {
        foreach (char c in key)
            if (!char.IsAsciiLetterLower(c) && !char.IsAsciiDigit(c) && c is not ('.' or '_')) return false;
        return key.Contains('.', StringComparison.Ordinal);
    }

    /// <summary>
    /// ResetStatics clears the table copies together with this; as the version restarts at 0, an
    /// old copy could otherwise pass as current.
    /// </summary>
    static void ResetCat()
    {
        catName = DefaultCat;
        catVersion = 0;
        catCache.Clear();
        cacheLanguage = null;
        cacheVersion = -1;
        (named, withCat) = (null, []);
        CatChanged = null;
    }
}
