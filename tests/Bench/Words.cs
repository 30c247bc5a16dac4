/// <summary>The words that the program was started with. Who understands one takes it out.</summary>
sealed class Words(string[] all)
{
    readonly List<string> left = [.. all];

    public string[] Unread => [.. left];

    public bool Take(string word) => left.Remove(word);

    /// <summary>What stands after a word.</summary>
    public string Take(string word, string other)
    {
        var at = left.IndexOf(word);
        if (at < 0) return other;
        var value = at + 1 < left.Count ? left[at + 1] : throw new ArgumentException($"{word} needs a value");
        left.RemoveRange(at, 2);
        return value;
    }

    public int Take(string word, int other) => Number(Take(word, $"{other}"));

    /// <summary>The words that are numbers.</summary>
    public static float[] Numbers(string[] words) =>
        [.. words.Select(word => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : float.NaN).Where(float.IsFinite)];

    public static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
