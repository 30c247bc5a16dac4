namespace Engine;

/// The words of a language that is written without blanks, so that no line ends inside one.
public sealed class WordList(Func<string> blankSeparated)
{
    public const int Longest = 4;                                         // letters

    readonly Lazy<HashSet<string>.AlternateLookup<ReadOnlySpan<char>>> words = new(() => blankSeparated().Split(' ').ToHashSet().GetAlternateLookup<ReadOnlySpan<char>>());

    /// Letters of the longest word that begins the text; one when it begins with none.
    public int Begins(ReadOnlySpan<char> text)
    {
        var length = Math.Min(text.Length, Longest);
        while (length > 1 && !words.Value.Contains(text[..length])) length--;
        return length;
    }
}
