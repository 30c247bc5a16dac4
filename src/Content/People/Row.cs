using System.Globalization;

namespace Pennyway.Content.People;

/// <summary>One numbered piece, written as "7 milk tomato star long=.3": its number, its colours, and what sets it apart.</summary>
sealed class Row
{
    readonly List<string> colors = [], words = [];

    public Row(string text)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Number = parts[0];
        foreach (string part in parts.AsSpan(1))
            if (part.StartsWith('+') || part.Contains('=', StringComparison.Ordinal)) words.Add(part.TrimStart('+'));
            else colors.Add(part);
    }

    public string Number { get; }

    /// <summary>Where chance finds the piece among others: by its number, or by "place=2" in the row.</summary>
    public float Place => Get("place", float.Parse(Number, CultureInfo.InvariantCulture));

    /// <summary>The colours in order; a missing one is the last named.</summary>
    public Ink this[int index] => Ink.Cloth(colors[Math.Min(index, colors.Count - 1)]);
    public Ink Cloth => this[0];
    public Ink Trim => this[1];
    public Ink Buttons => this[2];
    public int Colors => colors.Count;
    public string Main => colors[0];
    public string[] Words => [.. words];
    public bool Has(string word) => words.Contains(word);

    public float Get(string name, float other) => Word(name) is { } number ? float.Parse(number, CultureInfo.InvariantCulture) : other;

    /// <summary>The value of a word of the form "print=star".</summary>
    public string? Word(string name)
    {
        foreach (string word in words)
            if (word.StartsWith(name + '=', StringComparison.Ordinal)) return word[(name.Length + 1)..];
        return null;
    }
}
