using System.Globalization;

namespace Pennyway;

/// <summary>One line of a data file: cells between blanks, a name in Turkish | English at the end. "#" starts a remark.</summary>
readonly record struct DataLine(string File, int At, string Text)
{
    public static IEnumerable<DataLine> All(string file, string text)
    {
        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
            if (lines[i].Trim() is { Length: > 0 } line && line[0] != '#') yield return new(file, i + 1, line);
    }

    public FormatException Wrong(string why) => new($"{File}, line {At}: {why} (\"{Text}\")");

    /// <summary>Whether the line is a heading, "[id] and more"; gives both parts.</summary>
    public bool Heading(out string id, out string rest)
    {
        id = rest = "";
        if (Text[0] != '[') return false;
        var end = Text.IndexOf(']', StringComparison.Ordinal);
        if (end < 0) throw Wrong("the ] is missing");
        (id, rest) = (Text[1..end].Trim(), Text[(end + 1)..].Trim());
        return true;
    }

    /// <summary>The line's first cells, and what follows them.</summary>
    public string[] Cells(int count, out string rest)
    {
        var parts = Text.Split((char[]?)null, count + 1, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (parts.Length <= count) throw Wrong($"{count} cells and a text are needed");
        rest = parts[count];
        return parts[..count];
    }

    /// <summary>Takes the marks off the end of a text: they stand behind its second bar, with commas between.</summary>
    public static string[] Marks(ref string text)
    {
        if (text.Split(" | ") is not [var turkish, var english, var marks]) return [];
        text = $"{turkish} | {english}";
        return marks.Split(',', StringSplitOptions.TrimEntries);
    }

    /// <summary>Reads a name in two languages:
    /// notes the pair for the translation table and answers the Turkish text, which is its key.</summary>
    public string Name(string text, ICollection<(string Turkish, string English)> texts)
    {
        var parts = text.Split(" | ");
        if (parts.Length != 2) throw Wrong("a text needs its Turkish and English wording with \" | \" between");
        var turkish = parts[0].Trim().Replace("\\n", "\n", StringComparison.Ordinal);
        texts.Add((turkish, parts[1].Trim().Replace("\\n", "\n", StringComparison.Ordinal)));
        return turkish;
    }

    public int Number(string cell)
    {
        if (int.TryParse(cell, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) return number;
        throw Wrong($"\"{cell}\" should be a whole number");
    }

    public int[] Numbers(string cell, char between, int count)
    {
        var parts = cell.Split(between);
        if (parts.Length != count) throw Wrong($"\"{cell}\" should be {count} numbers with \"{between}\" between");
        return Array.ConvertAll(parts, Number);
    }

    public float Metres(string cell)
    {
        if (float.TryParse(cell, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var metres)) return metres;
        throw Wrong($"\"{cell}\" should be metres, as in 1.75");
    }

    public Color Paint(string cell)
    {
        if (cell.Length == 6 && cell.All(char.IsAsciiHexDigit)) return Color.Hex(cell);
        throw Wrong($"\"{cell}\" should be a colour, as in BFE3D1");
    }

    public T Enum<T>(string cell) where T : struct, System.Enum =>
        System.Enum.TryParse<T>(cell.Trim(), out var value) && System.Enum.IsDefined(value) ? value
            : throw Wrong($"\"{cell}\" should be one of {string.Join(", ", System.Enum.GetNames<T>())}");
}
