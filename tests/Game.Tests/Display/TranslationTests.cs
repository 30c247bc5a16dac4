using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Pennyway.Content;

namespace Pennyway.Tests.Texts;

/// The translation table as it ships: whole rows, and nothing that the code says is missing.
public partial class TranslationTests
{
    static readonly List<List<string>> Rows = [.. CsvReader.Read(Translations.Table()).Skip(1)];

    [Fact]
    public void Every_row_says_the_same_in_both_languages()
    {
        var faults = new List<string>();
        foreach (var row in Rows)
        {
            var key = row[0];
            var turkish = row[2].Length > 0 ? row[2] : key;
            if (key.StartsWith("\\n", StringComparison.Ordinal) || key.EndsWith("\\n", StringComparison.Ordinal)) faults.Add($"never found, as line breaks at the edge stay outside: {key}");
            if (row[1].Length == 0) faults.Add($"no English: {key}");
            if (row[2].Length == 0) faults.Add($"English in a Turkish game: {key}");
            if (Marks(turkish) != Marks(row[1])) faults.Add($"values or tags differ: {key} = {row[1]}");
        }
        faults.AddRange(Rows.GroupBy(row => row[0]).Where(same => same.Select(row => row[1]).Distinct().Count() > 1).Select(same => $"two translations: {same.Key}"));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    static IEnumerable<string> Code(string folder) => Directory.EnumerateFiles(Path.Combine(Root(), "src", folder), "*.cs", SearchOption.AllDirectories)
        .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal));

    /// Turkish letters give away a text wherever it stands: in a table, a choice, or a part of a longer one.
    [Fact]
    public void Every_turkish_text_of_the_game_is_in_the_table()
    {
        string[] namesInManyLanguages = ["PeopleNames.cs", "OldWords.cs", "Tr.Cat.cs"];
        var known = string.Join('\n', Rows.Select(row => row[0]));
        var missing = Code("Game").Where(file => !namesInManyLanguages.Contains(Path.GetFileName(file)))
            .SelectMany(file => Turkish().Matches(File.ReadAllText(file)).Select(said => (Text: EdgeBreaks().Replace(said.Groups[1].Value, "").Replace("\\\"", "\"", StringComparison.Ordinal), File: Path.GetFileName(file))))
            .Where(said => !known.Contains(said.Text, StringComparison.Ordinal))
            .Select(said => $"{said.File}: {said.Text}").Distinct().Order(StringComparer.Ordinal).ToList();
        Assert.True(missing.Count == 0, string.Join("\n", missing));
    }

    [Fact]
    public void Every_text_in_the_code_has_its_row()
    {
        var known = Rows.Select(row => row[0].Trim()).ToHashSet();
        var missing = Code("")
            .SelectMany(file => Said().Matches(File.ReadAllText(file)).Select(said => (Text: Regex.Unescape(said.Groups[1].Value).Trim().Replace("\n", "\\n", StringComparison.Ordinal), File: Path.GetFileName(file))))
            .Where(said => !known.Contains(said.Text) && said.Text.Any(char.IsLetter))
            .Select(said => $"{said.File}: {said.Text}").Distinct().Order(StringComparer.Ordinal).ToList();
        Assert.True(missing.Count == 0, string.Join("\n", missing));
    }

    /// Some of their texts have no Turkish letter that would give them away.
    [Fact]
    public void Every_task_and_quest_is_in_the_table()
    {
        var known = Rows.Select(row => row[0].Trim()).ToHashSet();
        Assert.All(MarketQuests.Tasks, task => Assert.Contains(task.Text, known));
        Assert.All(MarketQuests.Quests, quest => Assert.True(known.Contains(quest.TitleKey) && known.Contains(quest.LineKey), quest.Id));
    }

    /// Values and tags of a text, in any order: languages put them where they like.
    static string Marks(string text) => string.Join(' ', Mark().Matches(text).Select(mark => mark.Value).Order(StringComparer.Ordinal));

    static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", "..", ".."));

    [GeneratedRegex(@"\{\d[^}]*\}|</?[a-z][^>]*>")]
    private static partial Regex Mark();

    [GeneratedRegex("""\x22((?:[^\x22\\\n]|\\.)*[çğıöşüÇĞİÖŞÜ](?:[^\x22\\\n]|\\.)*)\x22""")]
    private static partial Regex Turkish();

    [GeneratedRegex(@"^(\\n)+|(\\n)+$")]
    private static partial Regex EdgeBreaks();

    [GeneratedRegex("""Tr\.(?:Get|F|Plain)\("((?:[^"\\]|\\.)*)"[,)]""")]
    private static partial Regex Said();
}
