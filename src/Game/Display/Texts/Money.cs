using System.Globalization;

namespace Pennyway;

/// <summary>Rounds cents, and turns them into what the player reads: dollars, which look the same in every language.</summary>
public static class Money
{
    const long MostExact = 9_999_999;                                     // cents; above it the short form

    static readonly CultureInfo invariant = CultureInfo.InvariantCulture;

    /// <summary>Rounds cents to whole steps: nobody tips 37¢.</summary>
    public static int Rounded(float cents, int step) => step * (int)MathF.Round(cents / step);

    /// <summary>A sum of money: "$1,234.56".</summary>
    public static string Format(long cents)
    {
        if (cents < 0) return "-" + Format(-cents);
        return cents > MostExact ? Compact(cents) : "$" + (cents / 100m).ToString("#,0.00", invariant);
    }

    /// <summary>A sum of money without cents when none are left over: "$1,500".</summary>
    public static string Whole(long cents)
    {
        if (cents < 0) return "-" + Whole(-cents);
        if (cents > MostExact) return Compact(cents);
        return cents % 100 != 0 ? Format(cents) : "$" + (cents / 100).ToString("#,0", invariant);
    }

    /// <summary>A sum of money with its sign: "+$3.50".</summary>
    public static string Signed(long cents) => cents < 0 ? Format(cents) : "+" + Format(cents);

    /// <summary>The label of a coin or note: "25¢", "$5".</summary>
    public static string Denomination(int cents) => cents < 100 ? cents.ToString(invariant) + "¢" : "$" + (cents / 100).ToString(invariant);

    // "$125K", "$1.3M".
    static string Compact(long cents)
    {
        var dollars = cents / 100m;
        return dollars >= 1_000_000
            ? "$" + (dollars / 1_000_000).ToString("0.#", invariant) + "M"
            : "$" + (dollars / 1_000).ToString("0", invariant) + "K";
    }
}
