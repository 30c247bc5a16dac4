namespace Engine;

/// What no line ends inside in a language that is written without blanks: its words, or whole phrases.
public sealed class WordList(Func<string> lines, bool phrases = false)
{
    public const int Longest = 12;                                        // letters

    readonly Lazy<(HashSet<string>.AlternateLookup<ReadOnlySpan<char>> All, int Longest)> words = new(() =>
    {
        var all = lines().Split('\n').ToHashSet();
        return (all.GetAlternateLookup<ReadOnlySpan<char>>(), all.Max(static word => word.Length));
    });

    /// A phrase may be torn where the next is too far away.
    public bool Phrases => phrases;

    /// Letters of the longest word that begins the text; one when it begins with none.
    public int Begins(ReadOnlySpan<char> text)
    {
        var length = Math.Min(text.Length, words.Value.Longest);
        while (length > 1 && !words.Value.All.Contains(text[..length])) length--;
        return length;
    }
}
