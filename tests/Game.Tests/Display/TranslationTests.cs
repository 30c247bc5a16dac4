/*
 * Compares the shipped translation tables with the Turkish one, and the Turkish one with the C#
 * sources and data under src. Some tests walk the tables language by language and look for gaps,
 * differing values or tags, stray punctuation and letters without a glyph. The others read the
 * sources from disk, pick out texts with the regular expressions at the end of the class, and
 * match them against knownSet in both directions: a text without a row, and a row without a use. A
 * key holds a line break as the two characters \n, so texts from elsewhere are brought into that
 * form before they are compared.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Pennyway.Tests.InDisplay;

/// <summary>The texts as they ship: all in every language, and nothing that the code says is missing.</summary>
public partial class TranslationTests
{
    static readonly List<(string Key, string Text)> turkish = [.. Translations.Tables.Read("tr")];
    /// <summary>
    /// Static fields are set in the order they are written, so this one has to stay below the list
    /// it reads.
    /// </summary>
    static readonly HashSet<string> knownSet = [.. turkish.Select(row => row.Key)];

    public static TheoryData<string> Languages => [.. Translations.Tables.Languages];

    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_text_is_there_and_says_the_same(string language)
    {
        // Faults are gathered and asserted once at the end, so that one run names them all for a
        // language.
        var faults = new List<string>();
        // ToDictionary throws on a repeated key. Keeping the first row lets the test go on to the
        // report of doubles below.
        var said = turkish.DistinctBy(row => row.Key).ToDictionary(row => row.Key, row => row.Text);
        var missing = knownSet.ToHashSet();
        foreach (var (key, text) in Translations.Tables.Read(language))
        {
            // A row with an empty text leaves its key in the set and is reported as not
            // translated.
            if (text.Length > 0) missing.Remove(key);
            // Order and repetition do not count: "{0} of {1}" and "{1}: {0}" both give "{0} {1}".
            // A format does, as "{0:N0}" is another mark than "{0}".
            if (!said.TryGetValue(key, out var turkish)) faults.Add($"no such Turkish text: {key}");
            else if (Marks(turkish) != Marks(text)) faults.Add($"values or tags differ: {key} = {text}");
            if (key.StartsWith("\\n", StringComparison.Ordinal) || key.EndsWith("\\n", StringComparison.Ordinal))
                faults.Add($"never found, as line breaks at the edge stay outside: {key}");
        }
        faults.AddRange(missing.Select(key => $"not translated: {key}"));
        var twice = Translations.Tables.Read(language).GroupBy(row => row.Key).Where(same => same.Count() > 1);
        faults.AddRange(twice.Select(same => $"stands twice: {same.Key}"));
        Assert.True(faults.Count == 0, $"{language}:\n{string.Join('\n', faults)}");
    }

    /// <summary>French sets a space before them, at which no line may break.</summary>
    [Fact]
    public void No_french_line_begins_with_a_mark() =>
        Assert.DoesNotContain(Translations.Tables.Read("fr"), row => BrokenOff().IsMatch(row.Text));

    // Quotation marks, apostrophes and dots are set with care, however they were typed.
    [Theory]
    [MemberData(nameof(Languages))]
    public void Marks_are_written_one_way(string language)
    {
        // Only the texts are held to this; the keys stay as the code types them.
        var texts = Translations.Tables.Read(language).Select(row => row.Text);
        Assert.DoesNotContain(texts, text => text.IndexOfAny(['\'', '"']) >= 0 || text.Contains("...", StringComparison.Ordinal));
    }

    // Each script in the shapes that its readers know, which are those of the language's own face.
    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_letter_can_be_drawn(string language)
    {
        var face = Faces.Inter();
        // A language with a far font of its own gets that font as its single fallback, so a letter
        // that only another language's font could draw counts as lost.
        if (Faces.Far().Find(font => font.Name == language) is { } own) face.Fallbacks = [own];
        var people = PeopleNames.Saved.Select(name => PeopleNames.LocalName(name, language));
        // Runes keep a character beyond the basic plane whole, where chars would look up its two
        // halves. Line breaks and other control characters need no glyph.
        var lost = Translations.Tables.Read(language).Select(row => row.Text).Concat(people).SelectMany(text => text.EnumerateRunes())
            .Where(letter => letter.Value >= ' ' && !face.Draws(letter.Value)).Distinct().ToList();
        Assert.True(lost.Count == 0, $"{language} lacks {string.Join(' ', lost)}: src/Content/Fonts/cut.py cuts the faces anew");
    }

    /// <summary>
    /// An empty folder name drops out of Path.Combine, so Code("") searches all of src.
    /// </summary>
    static IEnumerable<string> Code(string folder)
    {
        // With a separator on both sides only a folder called obj is left out, not a name that
        // merely contains those letters.
        var built = $"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}";
        return Directory.EnumerateFiles(Path.Combine(Root(), "src", folder), "*.cs", SearchOption.AllDirectories)
            .Where(file => !file.Contains(built, StringComparison.Ordinal));
    }

    // What a pattern's first group finds in a file.
    static IEnumerable<(string Text, string File)> Found(Regex pattern, string file) =>
        pattern.Matches(File.ReadAllText(file)).Select(said => (said.Groups[1].Value, Path.GetFileName(file)));

    /// <summary>Turkish letters give away a text wherever it stands: in a table, a choice, or a part of a longer one.</summary>
    [Fact]
    public void Every_turkish_text_of_the_game_is_in_the_table()
    {
        // Letters such as ö, ü and ç belong to other languages, too, and would flag names that are
        // not Turkish.
        string[] namesInManyLanguages = ["PeopleNames.cs", "OldWords.cs", "Tr.Cat.cs", "Tr.Turkish.cs"];
        // Searching one joined string lets a part of a key count as known: "Rafı" is found in
        // "Rafı doldur".
        var known = string.Join('\n', knownSet);
        var missing = Code("Game").Where(file => !namesInManyLanguages.Contains(Path.GetFileName(file)))
            .SelectMany(file => Found(TurkishSaid(), file)).Select(said => (Text: Plain(said.Text), said.File))
            .Where(said => !known.Contains(said.Text.Trim(), StringComparison.Ordinal))
            .Select(said => $"{said.File}: {said.Text}").Distinct().Order(StringComparer.Ordinal).ToList();
        Assert.True(missing.Count == 0, string.Join("\n", missing));

        static string Plain(string said) => EdgeBreaks().Replace(said, "").Replace("\\\"", "\"", StringComparison.Ordinal);
    }

    [Fact]
    public void Every_text_in_the_code_has_its_row()
    {
        // Here the whole text has to be a key. Texts without a letter, such as "{0}", need no row.
        var missing = Code("")
            .SelectMany(file => Found(Said(), file)).Select(said => (Text: Key(said.Text), said.File))
            .Where(said => !knownSet.Contains(said.Text) && said.Text.Any(char.IsLetter))
            .Select(said => $"{said.File}: {said.Text}").Distinct().Order(StringComparer.Ordinal).ToList();
        Assert.True(missing.Count == 0, string.Join("\n", missing));

        // Unescaping first lets Trim take real line breaks off the edges; those inside are then
        // written as \n again. "\nA\nB" in the source becomes the key "A\nB".
        static string Key(string said) => Regex.Unescape(said).Trim().Replace("\n", "\\n", StringComparison.Ordinal);
    }

    /// <summary>A text stands whole between two quotation marks.
    /// Names of goods and people stand in the data files, and the framework puts some of its keys together.</summary>
    [Fact]
    public void Nothing_in_the_table_is_left_over()
    {
        // Escaped quotation marks are hidden as U+0001 so that they do not split a text in two;
        // Core brings them back.
        var said = Code("").Where(file => Path.GetFileName(file) != "OldWords.cs")
            .SelectMany(file => File.ReadAllText(file).Replace("\\\"", "\u0001", StringComparison.Ordinal).Split('"'))
            .Select(Core).ToHashSet();
        // A key that is put together is known by what stands before its first brace: "menu.{name}"
        // gives "menu.", which covers "menu.open".
        var beginnings = said.Where(text => FrameworkKey().IsMatch(text)).Select(text => text.Split('{')[0]).ToHashSet();
        var data = CatalogBuilder.Texts.Select(text => text.Turkish.Replace("\n", "\\n", StringComparison.Ordinal)).ToHashSet();
        var furniture = File.ReadAllText(Path.Combine(Root(), "src", "Content", "Data", "furniture.txt"));
        var unused = knownSet.Where(key => !Used(Core(key))).Order(StringComparer.Ordinal).ToList();
        Assert.True(unused.Count == 0, string.Join("\n", unused));

        // Tries the plainest use first: the whole key, then a framework key by its beginning, then
        // text and note apart, then the pieces between tags.
        bool Used(string key)
        {
            if (said.Contains(key) || data.Contains(key) || furniture.Contains($" {key}\n", StringComparison.Ordinal)) return true;
            if (FrameworkKey().IsMatch(key)) return beginnings.Any(beginning => key.StartsWith(beginning, StringComparison.Ordinal));
            // For "A|b" the literals "A" and "|b" must both occur, though not together.
            if (key.Split('|') is [var text, var note]) return said.Contains(text) && said.Contains("|" + note);
            // The pattern has no capturing group, so Split drops the marks; a group would put them
            // among the words.
            var words = Mark().Split(key).Select(Core).Where(part => part.Any(char.IsLetter)).ToList();
            bool styled = key.Contains('<', StringComparison.Ordinal);    // its colours have names
            return styled && words.Count > 0 && words.TrueForAll(said.Contains);
        }

        // The second Trim takes the spaces that stood behind a written line break.
        static string Core(string text) => EdgeBreaks().Replace(text.Replace("\u0001", "\"", StringComparison.Ordinal).Trim(), "").Trim();
    }

    /// <summary>Some of their texts have no Turkish letter that would give them away.</summary>
    [Fact]
    public void Every_task_and_quest_is_in_the_table()
    {
        Assert.All(TaskTable.Tasks, task => Assert.Contains(task.Text, knownSet));
        Assert.All(TaskTable.Quests, quest => Assert.True(knownSet.Contains(quest.TitleKey) && knownSet.Contains(quest.LineKey), quest.Id));
    }

    // Values and tags of a text, in any order and number: languages put them where they like.
    static string Marks(string text) =>
        string.Join(' ', Mark().Matches(text).Select(mark => mark.Value).Distinct().Order(StringComparer.Ordinal));

    /// <summary>
    /// The compiler fills in the path of the calling source file. Three steps up lead from
    /// tests/Game.Tests/Display to the root, so moving this file to another depth breaks the
    /// search.
    /// </summary>
    static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", "..", ".."));

    [GeneratedRegex(@"\{\d[^}]*\}|</?[a-z][^>]*>")]
    private static partial Regex Mark();

    [GeneratedRegex(@"^[a-z_]+\.[a-z_{]")]
    private static partial Regex FrameworkKey();

    /// <summary>
    /// Only the ordinary space matches; a no-break space in the same place passes.
    /// </summary>
    [GeneratedRegex(" [!?;:%»]|« ")]
    private static partial Regex BrokenOff();

    /// <summary>
    /// A backslash and the character after it are taken as a pair, so an escaped quotation mark
    /// does not end the text. \x22 is the quotation mark.
    /// </summary>
    [GeneratedRegex("""\x22((?:[^\x22\\\n]|\\.)*[çğıöşüÇĞİÖŞÜ](?:[^\x22\\\n]|\\.)*)\x22""")]
    private static partial Regex TurkishSaid();

    [GeneratedRegex(@"^(\\n)+|(\\n)+$")]
    private static partial Regex EdgeBreaks();

    /// <summary>
    /// Sees only a literal that is the whole first argument. A variable or a sum of strings in that
    /// place is not found.
    /// </summary>
    [GeneratedRegex("""Tr\.(?:Get|F|Plain)\("((?:[^"\\]|\\.)*)"[,)]""")]
    private static partial Regex Said();
}
