namespace Pennyway;

// Korean particles: each has a form for words that end in a consonant and one for those that end in a vowel.
partial class Tr
{
    // In the order they are tried.
    static readonly (string Closed, string Open)[] particles =
        [("이에요", "예요"), ("이랑", "랑"), ("이야", "야"), ("으로", "로"), ("은", "는"), ("을", "를"), ("과", "와"), ("이", "가"), ("아", "야")];

    // How the names of the digits from 0 to 9 end.
    const string DigitEnds = "영일이삼사오육칠팔구";

    static (string Text, int Length)? KoreanEnding(string text, int at, string name)
    {
        if (ParticleAt(text, at) is not var (closed, open, length)) return null;
        bool ends = at + length == text.Length || !char.IsLetter(text[at + length]);
        return ends ? (Fitting(closed, open, name), length) : null;
    }

    static (string Closed, string Open, int Length)? ParticleAt(string text, int at)
    {
        foreach (var (closed, open) in particles)
        {
            if (StartsAt(text, at, closed)) return (closed, open, closed.Length);
            if (StartsAt(text, at, open)) return (closed, open, open.Length);
        }
        return null;
    }

    static string Fitting(string closed, string open, string word)
    {
        var (consonant, l) = End(word);
        return consonant && !(l && closed == "으로") ? closed : open;
    }

    // Does the word end in a consonant, and is it the l that "으로" ignores?
    static (bool Consonant, bool L) End(string word)
    {
        for (int i = word.Length - 1; i >= 0; i--)
        {
            char letter = char.IsAsciiDigit(word[i]) ? DigitEnds[word[i] - '0'] : char.ToLowerInvariant(word[i]);
            if (letter is >= '\uAC00' and <= '\uD7A3') return ((letter - 0xAC00) % 28 != 0, (letter - 0xAC00) % 28 == 8);
            if (char.IsAsciiLetter(letter)) return (letter is not ('a' or 'e' or 'i' or 'o' or 'u' or 'y'), letter == 'l');
            if (char.IsLetter(letter)) return (false, false);
        }
        return (false, false);
    }
}
