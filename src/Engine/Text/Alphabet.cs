namespace Engine;

/// <summary>Capitals and the order of names, the same on every machine: the system's own tables may be missing.</summary>
public static class Alphabet
{
    const string TurkishOwn = "çğışöü";                                   // letters of their own there, each behind the one it looks like
    const char FirstTall = 'Ạ';
    const char LastTall = 'ỹ';

    static readonly string[] accented =
    [
        "aàáâãäåăā", "cçćč", "dđď", "eèéêëēěę", "gğ", "iìíîïĩıī", "lł", "nñńň", "oòóôõöơøōő", "rř", "sşśšș", "tţťț", "uùúûüũưūůű", "yýÿ", "zžźż", "её",
    ];

    // Vietnamese letters with two marks stand in a row, capital and small in turn.
    static readonly string tall = new string('a', 12) + new string('e', 8) + "ii" + new string('o', 12) + new string('u', 7) + "yyyy";

    public static string UpperTurkish(string text) => text.Replace('i', 'İ').Replace('ı', 'I').ToUpperInvariant();

    public static string LowerTurkish(string text) => text.Replace('I', 'ı').Replace('İ', 'i').ToLowerInvariant();

    /// <summary>Which of two names comes first in a list:
    /// marks and capitals only decide between words that are alike without them.</summary>
    public static int Compare(string one, string other, bool turkish)
    {
        for (int i = 0; i < Math.Min(one.Length, other.Length); i++)
            if (Rank(one[i], turkish).CompareTo(Rank(other[i], turkish)) is not 0 and var order) return order;
        return one.Length != other.Length ? one.Length.CompareTo(other.Length) : string.CompareOrdinal(one, other);
    }

    static int Rank(char letter, bool turkish)
    {
        letter = Lower(letter, turkish);
        if (letter < 128) return letter * 2;
        if (letter is >= FirstTall and <= LastTall) return tall[(letter - FirstTall) / 2] * 2;
        foreach (var alike in accented)
            if (alike.Contains(letter)) return alike[0] * 2 + (turkish ? FromTwin(letter) : 0);
        return letter * 2;
    }

    static char Lower(char letter, bool turkish) => letter switch
    {
        'I' when turkish => 'ı',
        'İ' => 'i',
        _ => char.ToLowerInvariant(letter),
    };

    // Where a letter of their own stands, seen from the one it looks like: behind it, but "ı" before "i".
    static int FromTwin(char letter)
    {
        if (letter == 'ı') return -1;
        return TurkishOwn.Contains(letter) ? 1 : 0;
    }
}
