using System.Reflection;
using System.Text.RegularExpressions;

namespace Pennyway.Content;

/// <summary>Every text in every language, read from the Texts folder:
/// Turkish and English stand side by side in four tables and in the catalogue's data, each other language in a table of its own.
/// A Turkish text is its own key.</summary>
public static partial class Translations
{
    // English first: it helps out where another language lacks a text.
    static readonly string[] languages = ["en", "tr", "de", "es", "fr", "id", "it", "ja", "ko", "pt", "ru", "vi", "zh"];
    static readonly string[] together = ["framework", "screens", "services", "shop"];

    public static TextTables Tables { get; } = new(languages, Read);

    static IEnumerable<(string Key, string Text)> Read(string language) =>
        Written(language).Select(text => (text.Key, Set(text.Text, language)));

    // Typed in haste, set with care: curved apostrophes and Turkish quotation marks, one sign for three dots,
    // a number that stays beside its ×, and French marks that never begin a line.
    static string Set(string text, string language)
    {
        text = text.Replace('\'', '’')
            .Replace("...", "…", StringComparison.Ordinal)
            .Replace(" × ", "\u00A0×\u00A0", StringComparison.Ordinal);
        if (language == "tr") return Quotation().Replace(text, "“$1”");
        if (language != "fr") return text;
        foreach (var mark in "!?;:%»") text = text.Replace($" {mark}", $"\u00A0{mark}", StringComparison.Ordinal);
        return text.Replace("« ", "«\u00A0", StringComparison.Ordinal);
    }

    static IEnumerable<(string Key, string Text)> Written(string language)
    {
        if (language is not ("en" or "tr")) return Rows(language, "key,text", 1);

        bool english = language == "en";
        var texts = together.SelectMany(name => Rows(name, "key,en,tr", english ? 1 : 2));
        return texts.Concat(CatalogBuilder.Texts.Select(text => (Key(text.Turkish), english ? text.English : text.Turkish)));

        static string Key(string turkish) => turkish.Replace("\n", "\\n", StringComparison.Ordinal);
    }

    static IEnumerable<(string Key, string Text)> Rows(string name, string header, int column)
    {
        using var file = Assembly.GetExecutingAssembly().GetManifestResourceStream($"Texts/{name}.csv")
            ?? throw new FileNotFoundException($"Texts/{name}.csv is not embedded");
        using var reader = new StreamReader(file);
        if (reader.ReadLine() != header) throw new FormatException($"{name}.csv, line 1: should be \"{header}\"");
        foreach (var text in TextTables.Column(CsvReader.Read(reader), column)) yield return text;
    }

    [GeneratedRegex("\"([^\"]*)\"")]
    private static partial Regex Quotation();
}
