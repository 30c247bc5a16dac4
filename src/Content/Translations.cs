using System.Text;

namespace Pennyway.Content;

/// Puts the translation table together: every CSV of the Texts folder, then the names and letters of the catalogue.
public static class Translations
{
    public const string Header = "key,en,tr";

    /// Turkish texts are their own keys, and still need their Turkish cell: an empty one is read in English.
    public static string Table()
    {
        var table = new StringBuilder(Header).Append('\n');
        foreach (var name in typeof(Translations).Assembly.GetManifestResourceNames().Where(name => name.StartsWith("Texts/", StringComparison.Ordinal)).Order(StringComparer.Ordinal))
        {
            using var reader = new StreamReader(typeof(Translations).Assembly.GetManifestResourceStream(name)!);
            if (reader.ReadLine()?.Trim() != Header) throw new FormatException($"{name}, line 1: should be \"{Header}\"");
            table.Append(reader.ReadToEnd().TrimEnd()).Append('\n');
        }
        foreach (var (turkish, english) in Catalogue.Texts) table.Append(Cell(turkish)).Append(',').Append(Cell(english)).Append(',').Append(Cell(turkish)).Append('\n');
        return table.ToString();
    }

    static string Cell(string text) => $"\"{text.Replace("\"", "\"\"", StringComparison.Ordinal)}\"";
}
