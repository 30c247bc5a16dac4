/*
 * Makes a Turkish ending agree with the name or number before it. Ending calls TurkishEnding with
 * the place just behind the name; Said turns the name into its spoken form, and Suffix builds the
 * ending from that form's last vowel and last letter. The answer is the new ending and the length
 * of the written one it replaces, or null to leave the text alone.
 */
namespace Pennyway;

// Turkish suffixes after a name or a number: Ayşe'ye, Mert'in, 3'ü, and the "da" that stands alone.
partial class Tr
{
    const string BackVowels = "aıouâû";
    const string FrontVowels = "eiöüîéèêëäô";
    const string VoicelessEnds = "fstkçşhpx";

    static readonly string[] digits = ["sıfır", "bir", "iki", "üç", "dört", "beş", "altı", "yedi", "sekiz", "dokuz"];
    static readonly string[] tens = ["", "on", "yirmi", "otuz", "kırk", "elli", "altmış", "yetmiş", "seksen", "doksan"];
    static readonly string[] thinEnds = ["hal", "lal", "mal"];            // Nihal'in, Hilal'in, Kemal'in

    static (string Text, int Length)? TurkishEnding(string text, int at, string name)
    {
        if (StartsAt(text, at, " da") || StartsAt(text, at, " de"))
        {
            // A letter right behind means another word, such as " daha", which must stay.
            if (at + 3 < text.Length && char.IsLetter(text[at + 3])) return null;
            return (Front(Said(name)) ? " de" : " da", 3);
        }
        if (at >= text.Length || text[at] is not ('\'' or '’')) return null;

        int end = at + 1;
        while (end < text.Length && char.IsLetter(text[end])) end++;
        // The apostrophe is kept as written and counted in the length; a suffix that Suffix does
        // not know stays untouched.
        return Suffix(Alphabet.LowerTurkish(text[(at + 1)..end]), Said(name)) is { } suffix ? (text[at] + suffix, end - at) : null;
    }

    // A name as Turkish readers say it, in small letters: "Lucky" ends in an i, "Minnoş 2" in "iki", 10 in "on".
    static string Said(string name)
    {
        var low = Alphabet.LowerTurkish(name);
        int end = low.Length;
        while (end > 0 && !char.IsLetterOrDigit(low[end - 1])) end--;
        // An amount is judged by its unit: "$12.50" ends in "sent", "$12" in "dolar".
        if (low.Contains('$', StringComparison.Ordinal)) return low is [.., '.', _, _] ? "sent" : "dolar";
        // The arms run from the most zeros to the fewest; were the single digit tried first, 10
        // would be read as "sıfır" instead of "on".
        return low[..end] switch
        {
            [.., >= '0' and <= '9', '0', '0', '0'] => "bin",
            [.., >= '1' and <= '9', '0', '0'] => "yüz",
            [.., >= '1' and <= '9' and var ten, '0'] => tens[ten - '0'],
            [.., >= '0' and <= '9' and var digit] => digits[digit - '0'],
            [.. var before, var sound, 'y'] when !IsVowel(sound) => before + sound + "i",
            var whole => whole,
        };
    }

    // The suffix as written names the case; the cat's name as it is said decides its vowels and consonants.
    static string? Suffix(string written, string said)
    {
        // A final vowel calls for a linking y or n, a voiceless final consonant turns d into t:
        // "in" after "ayşe" gives "nin", "de" after "mert" gives "te".
        bool vowel = said.Length > 0 && IsVowel(said[^1]);
        bool voiceless = said.Length > 0 && VoicelessEnds.Contains(said[^1], StringComparison.Ordinal);
        string a = Front(said) ? "e" : "a", i = FourWay(said);
        string t = voiceless ? "t" : "d";
        string y = vowel ? "y" : "", n = vowel ? "n" : "";
        return written switch
        {
            "nın" or "nin" or "nun" or "nün" or "ın" or "in" or "un" or "ün" => n + i + "n",
            "ı" or "i" or "u" or "ü" or "yı" or "yi" or "yu" or "yü" => y + i,
            "a" or "e" or "ya" or "ye" => y + a,
            "da" or "de" or "ta" or "te" => t + a,
            "dan" or "den" or "tan" or "ten" => t + a + "n",
            "la" or "le" or "yla" or "yle" => y + "l" + a,
            _ => null,
        };
    }

    /// <summary>
    /// Names with a thin ending count as having an e despite their a, and so does a name without
    /// vowels; both take front endings.
    /// </summary>
    static char LastVowel(string said)
    {
        if (Array.Exists(thinEnds, end => said.EndsWith(end, StringComparison.Ordinal))) return 'e';
        for (int i = said.Length - 1; i >= 0; i--)
            if (IsVowel(said[i])) return said[i];
        return 'e';
    }

    static bool IsVowel(char letter) =>
        BackVowels.Contains(letter, StringComparison.Ordinal) || FrontVowels.Contains(letter, StringComparison.Ordinal);

    static bool Front(string said) => FrontVowels.Contains(LastVowel(said), StringComparison.Ordinal);

    /// <summary>
    /// Picks the narrow vowel by the last one heard: 3 is "üç" and takes "ü", 10 is "on" and takes
    /// "u", 6 is "altı" and takes "yı".
    /// </summary>
    static string FourWay(string said) => LastVowel(said) switch
    {
        'a' or 'ı' or 'â' => "ı",
        'o' or 'u' or 'û' => "u",
        'ö' or 'ü' => "ü",
        _ => "i",
    };
}
