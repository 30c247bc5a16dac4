namespace Tarn;

/// <summary>The languages of a game, the first of which helps out where another lacks a text, and how all texts of one are read.</summary>
public sealed record TextTables(IReadOnlyList<string> Languages, Func<string, IEnumerable<(string Key, string Text)>> Read)
{
    /// <summary>The languages and texts of one table: a key column, then one column a language.</summary>
    public static TextTables Of(string? csv)
    {
        var rows = CsvReader.Read(csv).ToList();
        if (rows.Count == 0) return new([], static _ => []);

        List<string> languages = [.. rows[0].Skip(1).Select(code => code.Trim().ToLowerInvariant())];
        return new(languages, language => Column(rows.Skip(1), languages.IndexOf(language) + 1));
    }

    /// <summary>The texts of one column. A key that begins with # is a remark, and an empty text is none.</summary>
    public static IEnumerable<(string Key, string Text)> Column(IEnumerable<List<string>> rows, int column)
    {
        foreach (var row in rows)
        {
            var key = row[0].Trim();
            if (key.Length == 0 || key[0] == '#') continue;
            yield return (key, column < row.Count ? row[column].Replace("\\n", "\n", StringComparison.Ordinal) : "");
        }
    }
}
