namespace Engine;

/// <summary>What no line ends inside in a language that is written without blanks: its words, or whole phrases.</summary>
public sealed class WordList(Func<string> lines, bool phrases = false)
{
    public const int Longest = 12;                                        // letters

    readonly Lazy<(HashSet<string>.AlternateLookup<ReadOnlySpan<char>> All, int Longest)> words = new(() =>
    {
        var all = lines().Split('\n').ToHashSet();
        return (all.GetAlternateLookup<ReadOnlySpan<char>>(), all.Max(static word => word.Length));
    });

    /// <summary>Whether it holds phrases rather than words: one may be torn where the next is too far away.</summary>
    public bool Phrases => phrases;

    /// <summary>How many letters the longest word has that the text begins with; one when it begins with none.</summary>
    public int Begins(ReadOnlySpan<char> text)
    {
        var length = Math.Min(text.Length, words.Value.Longest);
        while (length > 1 && !words.Value.All.Contains(text[..length])) length--;
        return length;
    }
}
