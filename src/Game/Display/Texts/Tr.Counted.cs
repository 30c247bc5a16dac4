using System.Globalization;

namespace Pennyway;

// Words that bend with a number: "{0} [box|boxes]".
// They go by the number inside the brackets, else by the one before them, else by the one after.
partial class Tr
{
    static string WithCounts(string pattern, object?[] values)
    {
        for (int open = pattern.IndexOf('[', StringComparison.Ordinal); open >= 0; open = pattern.IndexOf('[', open))
        {
            int close = pattern.IndexOf(']', open);
            if (close < 0) break;

            var forms = pattern[(open + 1)..close].Split('|');
            var form = forms[Math.Min(Form(Count(pattern, open, close, values)), forms.Length - 1)];
            pattern = string.Concat(pattern.AsSpan(0, open), form, pattern.AsSpan(close + 1));
        }
        return pattern;
    }

    static long Count(string pattern, int open, int close, object?[] values)
    {
        int place = pattern.IndexOf('{', open, close - open);
        if (place < 0) place = pattern.LastIndexOf('{', open);
        if (place < 0) place = pattern.IndexOf('{', close);
        if (place < 0 || pattern[place + 1] - '0' is not (>= 0 and var value) || value >= values.Length) return 0;

        var written = $"{values[value]}";
        var digits = written.Where(char.IsAsciiDigit);                    // of "1,250"
        return long.TryParse(string.Concat(digits), CultureInfo.InvariantCulture, out var count) ? count : 0;
    }

    // Which of a word's forms a number takes: one, more, and in Russian many.
    static int Form(long count) => Language switch
    {
        "fr" => count < 2 ? 0 : 1,
        "ru" when count % 100 is >= 11 and <= 14 => 2,
        "ru" => (count % 10) switch { 1 => 0, 2 or 3 or 4 => 1, _ => 2 },
        _ => count == 1 ? 0 : 1,
    };
}
