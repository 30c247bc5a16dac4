using System.Globalization;
using System.Text;

namespace Pennyway;

/// The shop cat's name and the grammar around it: elision, possessive, suffixes and particles.
partial class Tr
{
    public const string DefaultCat = "Ruvev";
    const string Token = "{cat}", GenitiveToken = "{cat:gen}", AnyToken = "{cat";
    const int MaxCatName = 14, MostTokens = 64, MostCached = 1024;
    const string BackVowels = "aıouâû", FrontVowels = "eiöüîéèêëäô", VoicelessEnds = "fstkçşhpx";
    const string FrenchVowels = "aeiouyàâäéèêëîïôöûùüAEIOUYÀÂÄÉÈÊËÎÏÔÖÛÙÜ";

    static readonly string[] Elided = ["de ", "De ", "que ", "Que "];
    static readonly string[] TurkishDigits = ["sıfır", "bir", "iki", "üç", "dört", "beş", "altı", "yedi", "sekiz", "dokuz"];
    static readonly string[] ThinEnds = ["hal", "lal", "mal"];            // Nihal'in, Hilal'in, Kemal'in

    static readonly Dictionary<string, string> catCache = new(StringComparer.Ordinal);
    static string catName = DefaultCat;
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

    public static string CatShown(string language) => CatIsDefault ? DefaultIn(language) : catName;

    static string DefaultIn(string language) => language switch { "ru" => "Памук", "ja" => "パムク", "ko" => "파묵", "zh" => "帕穆克", _ => DefaultCat };

    public static void SetCat(string? name)
    {
        var clean = CleanCatName(name);
        if (clean != catName)
        {
            catName = clean;
            catVersion++;
            catCache.Clear();
        }
        NameCatInIds();
        CatChanged?.Invoke();
    }

    /// A usable name out of whatever was typed: no tag or placeholder signs, single blanks, at most 14 characters as people count them.
    public static string CleanCatName(string? raw)
    {
        var kept = new StringBuilder();
        bool blank = false;
        foreach (char c in raw ?? "")
        {
            if ("<>[\\]{|}".Contains(c, StringComparison.Ordinal)) continue;
            if (char.IsWhiteSpace(c) || char.IsControl(c))
            {
                blank = kept.Length > 0;
                continue;
            }
            if (blank) kept.Append(' ');
            blank = false;
            kept.Append(c);
        }
        var name = kept.ToString().Trim();
        var elements = new StringInfo(name);
        if (elements.LengthInTextElements > MaxCatName) name = elements.SubstringByTextElements(0, MaxCatName).TrimEnd();
        return name.Length == 0 || IsDefaultSomewhere(name) ? DefaultCat : name;
    }

    static bool IsDefaultSomewhere(string name)
    {
        foreach (var language in (ReadOnlySpan<string>)["tr", "ru", "ja", "ko", "zh"])
            if (name.Equals(DefaultIn(language), StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    /// Fills the cat's name into a looked-up text.
    static string Cat(string text)
    {
        if (string.IsNullOrEmpty(text)) return text;
        var language = Language;
        bool named = language == "tr" && !CatIsDefault && text.Contains(DefaultCat, StringComparison.Ordinal);
        if (!named && !text.Contains(AnyToken, StringComparison.Ordinal)) return text;

        if (cacheLanguage != language || cacheVersion != catVersion)
        {
            catCache.Clear();
            (cacheLanguage, cacheVersion) = (language, catVersion);
        }
        if (catCache.TryGetValue(text, out var ready)) return ready;

        if (catCache.Count > MostCached) catCache.Clear();
        return catCache[text] = CatIn(text, language, CatShown(language));
    }

    /// Fills a name into every cat token with the grammar of that language.
    public static string CatIn(string text, string language, string? name)
    {
        if (string.IsNullOrEmpty(text)) return text;
        if (string.IsNullOrEmpty(name)) name = DefaultCat;

        StringBuilder? filled = null;
        int at = 0;
        for (int i = 0; i < MostTokens && at < text.Length; i++)
        {
            var (start, length, possessive) = NextToken(text, at, language == "tr");
            if (start < 0) break;

            filled ??= new(text.Length + 24);
            filled.Append(text, at, start - at);
            if (language == "fr") Elide(filled, name);
            filled.Append(possessive ? Genitive(name, language) : name);
            at = start + length;
            if (language == "tr") TurkishSuffix(text, ref at, name, filled);
            else if (language == "ko") KoreanParticle(text, ref at, name, filled);
        }
        return filled == null ? text : filled.Append(text, at, text.Length - at).ToString();
    }

    static (int Start, int Length, bool Possessive) NextToken(string text, int from, bool turkish)
    {
        int brace = text.IndexOf(AnyToken, from, StringComparison.Ordinal), length = 0;
        while (brace >= 0)
        {
            if (string.CompareOrdinal(text, brace, Token, 0, Token.Length) == 0) length = Token.Length;
            else if (string.CompareOrdinal(text, brace, GenitiveToken, 0, GenitiveToken.Length) == 0) length = GenitiveToken.Length;
            if (length > 0) break;
            brace = text.IndexOf(AnyToken, brace + AnyToken.Length, StringComparison.Ordinal);
        }
        if (turkish)
        {
            int word = text.IndexOf(DefaultCat, from, StringComparison.Ordinal);
            while (word >= 0 && !Alone(text, word, DefaultCat.Length)) word = text.IndexOf(DefaultCat, word + 1, StringComparison.Ordinal);
            if (word >= 0 && (brace < 0 || word < brace)) return (word, DefaultCat.Length, false);
        }
        return (brace, length, length == GenitiveToken.Length);
    }

    static bool Alone(string text, int start, int length) =>
        (start == 0 || !char.IsLetter(text[start - 1])) && (start + length == text.Length || !char.IsLetter(text[start + length]));

    static void Elide(StringBuilder buffer, string name)
    {
        if (!FrenchVowels.Contains(name[0], StringComparison.Ordinal)) return;
        foreach (var word in Elided)
        {
            int start = buffer.Length - word.Length;
            if (start < 0 || buffer.ToString(start, word.Length) != word || start > 0 && char.IsLetter(buffer[start - 1])) continue;
            buffer.Length -= 2;
            buffer.Append('’');
            return;
        }
    }

    static string Genitive(string name, string language) => language switch
    {
        "de" => name + (LastLetter(name) is 's' or 'x' or 'z' or 'ß' ? "’" : "s"),
        "en" => name + "’s",
        _ => name,
    };

    static void TurkishSuffix(string text, ref int at, string name, StringBuilder filled)
    {
        if (at >= text.Length) return;
        if (text[at] == ' ' && at + 2 < text.Length && text[at + 1] == 'd' && text[at + 2] is 'a' or 'e' && (at + 3 == text.Length || !char.IsLetter(text[at + 3])))
        {
            filled.Append(Front(Said(name)) ? " de" : " da");
            at += 3;
            return;
        }
        if (text[at] is not ('\'' or '’')) return;

        int end = at + 1;
        while (end < text.Length && char.IsLetter(text[end])) end++;
        if (Suffix(Alphabet.LowerTurkish(text[(at + 1)..end]), Said(name)) is not { } suffix) return;
        filled.Append(text[at]).Append(suffix);
        at = end;
    }

    /// A name as Turkish readers say it, in small letters: "Lucky" ends in an i, "Minnoş 2" in "iki".
    static string Said(string name)
    {
        var low = Alphabet.LowerTurkish(name);
        int end = low.Length;
        while (end > 0 && !char.IsLetterOrDigit(low[end - 1])) end--;
        return low[..end] switch
        {
            [.. var before, >= '0' and <= '9' and var digit] => before + TurkishDigits[digit - '0'],
            [.. var before, var sound, 'y'] when !IsVowel(sound) => before + sound + "i",
            var whole => whole,
        };
    }

    // The suffix as written names the case; the cat's name as it is said decides its vowels and consonants.
    static string? Suffix(string written, string said)
    {
        bool vowel = said.Length > 0 && IsVowel(said[^1]);
        string a = Front(said) ? "e" : "a", i = FourWay(said), t = said.Length > 0 && VoicelessEnds.Contains(said[^1], StringComparison.Ordinal) ? "t" : "d";
        string y = vowel ? "y" : "", n = vowel ? "n" : "";
        return written switch
        {
            "nın" or "nin" or "nun" or "nün" or "ın" or "in" or "un" or "ün" => n + i + "n",
            "ı" or "i" or "u" or "ü" or "yı" or "yi" or "yu" or "yü" => y + i,
            "a" or "e" or "ya" or "ye" => y + a,
            "da" or "de" or "ta" or "te" => t + a,
            "dan" or "den" or "tan" or "ten" => t + a + "n",
            "la" or "le" or "yla" or "yle" => y + "l" + a,
            _ => null,
        };
    }

    static char? LastLetter(string name)
    {
        for (int i = name.Length - 1; i >= 0; i--) if (char.IsLetterOrDigit(name[i])) return Alphabet.LowerTurkish(name[i].ToString())[0];
        return null;
    }

    static char LastVowel(string said)
    {
        if (Array.Exists(ThinEnds, end => said.EndsWith(end, StringComparison.Ordinal))) return 'e';
        for (int i = said.Length - 1; i >= 0; i--) if (IsVowel(said[i])) return said[i];
        return 'e';
    }

    static bool IsVowel(char letter) => BackVowels.Contains(letter, StringComparison.Ordinal) || FrontVowels.Contains(letter, StringComparison.Ordinal);

    static bool Front(string said) => FrontVowels.Contains(LastVowel(said), StringComparison.Ordinal);

    static string FourWay(string said) => LastVowel(said) switch { 'a' or 'ı' or 'â' => "ı", 'o' or 'u' or 'û' => "u", 'ö' or 'ü' => "ü", _ => "i" };

    static bool StartsAt(string text, int at, string word) => string.CompareOrdinal(text, at, word, 0, word.Length) == 0;

    /// The framework reads its own texts by id and never comes through here, so the name is written into them.
    public static void NameCatInIds()
    {
        if (Loc.Texts is not { } texts) return;

        if (!ReferenceEquals(texts, named)) (named, withCat) = (texts, [.. texts.Where(row => IdKey(row.Key) && row.Value.Contains(AnyToken, StringComparison.Ordinal))]);
        foreach (var (key, text) in withCat) texts[key] = CatIn(text, Language, CatNow);
    }

    static bool IdKey(string key)
    {
        foreach (char c in key) if (!char.IsAsciiLetterLower(c) && !char.IsAsciiDigit(c) && c is not ('.' or '_')) return false;
        return key.Contains('.', StringComparison.Ordinal);
    }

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
