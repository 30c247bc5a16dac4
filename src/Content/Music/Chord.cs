namespace Pennyway.Content;

/// <summary>A chord by its usual name: "Am7", "Bb", "F#m", "Dm9", "A7sus" (the fourth in place of the third).</summary>
readonly record struct Chord(int Root, int Third, int Fifth, int Top)
{
    static readonly int[] letterPitches = [9, 11, 0, 2, 4, 5, 7]; // A to G, over C

    /// <summary>Reads a chord by its name. Notes count from the C below; the bass lies under the other hands.</summary>
    public static Chord Read(string name)
    {
        var root = letterPitches[name[0] - 'A'];
        var rest = name[1..];
        if (rest.StartsWith('#')) (root, rest) = (root + 1, rest[1..]);
        else if (rest.StartsWith('b')) (root, rest) = (root - 1, rest[1..]);
        var sus = rest.EndsWith("sus", StringComparison.Ordinal);
        if (sus) rest = rest[..^3];
        var minor = rest.StartsWith('m') && !rest.StartsWith("maj", StringComparison.Ordinal);
        // A ninth beside the third would rub: the band leaves it to the tune.
        var top = rest.TrimStart('m') switch { "7" or "9" => 10, "maj7" or "aj7" => 11, "6" => 9, _ => 12 };
        int third = minor ? 3 : 4;
        return new(root, root + (sus ? 5 : third), root + 7, root + top);
    }
}
