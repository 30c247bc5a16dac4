using System.Globalization;

namespace Pennyway;

/// <summary>Rounds cents, and turns them into what the player reads: dollars in every language, with the marks of its own.</summary>
public static class Money
{
    const long MostExact = 9_999_999;                                     // cents; above it the short form

    const string MinusSign = "−";                                         // a hyphen would be shorter than the plus of other sums

    static readonly CultureInfo invariant = CultureInfo.InvariantCulture;

    /// <summary>Rounds cents to whole steps: nobody tips 37¢.</summary>
    public static int Rounded(float cents, int step) => step * (int)MathF.Round(cents / step);

    /// <summary>A sum of money in the player's language: "$1,234.56".</summary>
    public static string Format(long cents) => Exact(cents, Numbers.Culture);

    /// <summary>A sum of money for the log, the same in every language: "$1,234.56".</summary>
    public static string Logged(long cents) => Exact(cents, invariant);

    /// <summary>A sum of money without cents when none are left over: "$1,500".</summary>
    public static string Whole(long cents)
    {
        if (cents < 0) return MinusSign + Whole(-cents);
        if (cents > MostExact) return Compact(cents, Numbers.Culture);
        return cents % 100 != 0 ? Format(cents) : "$" + (cents / 100).ToString("#,0", Numbers.Culture);
    }

    /// <summary>A sum of money with its sign: "+$3.50".</summary>
    public static string Signed(long cents) => cents < 0 ? Format(cents) : "+" + Format(cents);

    /// <summary>A sum that was written in any language, in the marks of today's: "$1,234.56" becomes "$1.234,56".
    /// Null when it is no sum.</summary>
    public static string? Rewritten(string text)
    {
        int sign = text.IndexOf('$', StringComparison.Ordinal), last = text.LastIndexOfAny(['.', ',']);
        if (sign is not (0 or 1)) return null;
        var digits = string.Concat(text.Skip(sign + 1).Where(static letter => letter is not ('.' or ',' or '\u00A0')));
        if (!long.TryParse(digits, NumberStyles.None, invariant, out long amount)) return null;
        return text[..sign] + (last == text.Length - 3 ? Format(amount) : Whole(amount * 100));
    }

    /// <summary>The label of a coin or note: "25¢", "$5".</summary>
    public static string Denomination(int cents) => cents < 100 ? cents.ToString(invariant) + "¢" : "$" + (cents / 100).ToString(invariant);

    static string Exact(long cents, CultureInfo marks)
    {
        if (cents < 0) return MinusSign + Exact(-cents, marks);
        return cents > MostExact ? Compact(cents, marks) : "$" + (cents / 100m).ToString("#,0.00", marks);
    }

    // "$125K", "$1.3M": never more than there is.
    static string Compact(long cents, CultureInfo marks)
    {
        var thousands = cents / 100_000;
        return thousands >= 1_000
            ? "$" + (thousands / 100 / 10m).ToString("0.#", marks) + "M"
            : "$" + thousands.ToString(marks) + "K";
    }
}
