using System.Text;
using System.Text.RegularExpressions;

namespace Pennyway;

/// <summary>A text of the table with places in it, turned round: it tells which values a finished sentence was filled with.</summary>
sealed class ReverseTemplate
{
    const int FewestLetters = 4;                                          // less would fit any sentence
    const int CatHole = 1000;                                             // behind the highest numbered place
    const string CatToken = "{cat}";
    const string CatGenitive = "{cat:gen}";
    static readonly TimeSpan patience = TimeSpan.FromMilliseconds(40);    // for one sentence; a longer search would hold the frame

    readonly List<string> literals;
    readonly List<int> holes;
    readonly string longest;
    readonly bool cat;
    Regex? pattern;

    ReverseTemplate(string key, int column, List<string> literals, List<int> holes)
    {
        (Key, Column, this.literals, this.holes) = (key, column, literals, holes);
        longest = literals.MaxBy(literal => literal.Length)!;
        MinLength = literals.Sum(literal => literal.Length);
        Letters = literals.Sum(literal => literal.Count(char.IsLetter));
        cat = holes.Contains(CatHole);
        HighestHole = holes.Where(hole => hole != CatHole).DefaultIfEmpty(-1).Max();
    }

    public string Key { get; }
    /// <summary>The language column it comes from, or -1.</summary>
    public int Column { get; }
    /// <summary>Letters outside its places: how much it says by itself.</summary>
    public int Letters { get; }
    public int MinLength { get; }
    public int HighestHole { get; }

    /// <summary>Turns a text round; null for one that cannot be told from others, or whose braces are broken.</summary>
    public static ReverseTemplate? Of(string key, int column, string text, bool korean)
    {
        var (literals, holes, literal) = (new List<string>(), new List<int>(), new StringBuilder());
        for (int i = 0; i < text.Length;)
        {
            char c = text[i];
            if (c is '{' or '}' && i + 1 < text.Length && text[i + 1] == c)
            {
                literal.Append(c);
                i += 2;
                continue;
            }
            if (c == '}') return null;
            if (c != '{')
            {
                literal.Append(c);
                i++;
                continue;
            }

            literals.Add(literal.ToString());
            literal.Clear();
            int token = CatTokenAt(text, i);
            if (token > 0)
            {
                holes.Add(CatHole);
                i = AfterSuffix(text, i + token, korean);
                continue;
            }
            int end = text.IndexOf('}', i), digits = i + 1;
            while (digits < text.Length && digits < i + 4 && char.IsAsciiDigit(text[digits])) digits++;
            if (end < 0 || digits == i + 1 || text[digits] is not ('}' or ',' or ':')) return null;
            holes.Add(int.Parse(text.AsSpan(i + 1, digits - i - 1), System.Globalization.CultureInfo.InvariantCulture));
            i = end + 1;
        }
        literals.Add(literal.ToString());
        if (holes.Count == 0) return null;
        var template = new ReverseTemplate(key, column, literals, holes);
        return template.Letters < FewestLetters ? null : template;
    }

    public bool Fits(string text) =>
        text.StartsWith(literals[0], StringComparison.Ordinal)
        && text.EndsWith(literals[^1], StringComparison.Ordinal)
        && text.Contains(longest, StringComparison.Ordinal)
        && Match(text) is { Success: true };

    /// <summary>What stands in each numbered place of a text that fits.</summary>
    public IEnumerable<(int Hole, string Value)> Values(string text)
    {
        if (Match(text) is not { Success: true } match) yield break;
        foreach (int hole in holes.Distinct())
            if (hole != CatHole) yield return (hole, match.Groups["h" + hole].Value);
    }

    /// <summary>Forgets the pattern that lists the cat's names, because she was renamed.</summary>
    public void ForgetCat()
    {
        if (cat) pattern = null;
    }

    Match? Match(string text)
    {
        try
        {
            return (pattern ??= Compile()).Match(text);
        }
        catch (RegexMatchTimeoutException)
        {
            return null;
        }
    }

    Regex Compile()
    {
        var source = new StringBuilder("^");
        var met = new HashSet<int>();
        for (int i = 0; i < holes.Count; i++)
        {
            source.Append(Regex.Escape(literals[i]));
            if (holes[i] == CatHole) source.Append("(?:").Append(CatNames()).Append(@"|.+?)(?:['’]\p{L}+|[\uAC00-\uD7A3]*)");
            else source.Append(met.Add(holes[i]) ? $"(?<h{holes[i]}>.*?)" : $@"\k<h{holes[i]}>");
        }
        source.Append(Regex.Escape(literals[^1])).Append('$');
        return new(source.ToString(), RegexOptions.Singleline | RegexOptions.CultureInvariant, patience);
    }

    // All names the cat ever had here and has now, the longest first.
    static string CatNames()
    {
        string[] now = [.. ((string[])["tr", "ru", "ja", "ko", "zh"]).Select(Tr.CatShown)];
        return string.Join('|', OldWords.CatNames.Union(now).OrderByDescending(name => name.Length).Select(Regex.Escape));
    }

    // A case ending belongs to the name, not to the sentence.
    static int AfterSuffix(string text, int at, bool korean)
    {
        if (at < text.Length && text[at] is '\'' or '’')
        {
            at++;
            while (at < text.Length && char.IsLetter(text[at])) at++;
            return at;
        }
        while (korean && at < text.Length && text[at] is >= '\uAC00' and <= '\uD7A3') at++;
        return at;
    }

    // How long the cat's token there is; 0 when there is none.
    static int CatTokenAt(string text, int at)
    {
        if (At(text, at, CatToken)) return CatToken.Length;
        return At(text, at, CatGenitive) ? CatGenitive.Length : 0;
    }

    static bool At(string text, int at, string word) => string.CompareOrdinal(text, at, word, 0, word.Length) == 0;
}
