using System.Globalization;

namespace Pennyway;

/// Rounds cents, and turns them into what the player reads: dollars and points in every language.
public static class Money
{
    const long LongestExact = 9_999_999;                                  // cents; above it the short form

    static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    /// The framework's own screens write money the same way.
    public static void Hook() => NumberFormat.Money = Format;

    /// Cents in whole steps: nobody tips 37¢.
    public static int Rounded(float cents, int step) => step * (int)MathF.Round(cents / step);

    /// "$1,234.56"
    public static string Format(long cents)
    {
        if (cents < 0) return "-" + Format(-cents);
        return cents > LongestExact ? Compact(cents) : "$" + (cents / 100m).ToString("#,0.00", Invariant);
    }

    /// "$1,500" when no cents are left over.
    public static string Whole(long cents)
    {
        if (cents < 0) return "-" + Whole(-cents);
        if (cents > LongestExact) return Compact(cents);
        return cents % 100 != 0 ? Format(cents) : "$" + (cents / 100).ToString("#,0", Invariant);
    }

    /// "+$3.50"
    public static string Signed(long cents) => cents < 0 ? Format(cents) : "+" + Format(cents);

    /// The label of a coin or note: "25¢", "$5".
    public static string Denomination(int cents) => cents < 100 ? cents.ToString(Invariant) + "¢" : "$" + (cents / 100).ToString(Invariant);

    /// "$125K", "$1.3M"
    static string Compact(long cents)
    {
        var dollars = cents / 100m;
        return dollars >= 1_000_000
            ? "$" + (dollars / 1_000_000).ToString("0.#", Invariant) + "M"
            : "$" + (dollars / 1_000).ToString("0", Invariant) + "K";
    }
}
