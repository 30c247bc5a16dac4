using System.Globalization;

namespace Tarn;

/// <summary>Short texts for amounts and countdowns, the same in every culture.</summary>
public static class NumberFormat
{
    static readonly string[] suffixes = ["", "K", "M", "B", "T", "Qa", "Qi"];   // powers of a thousand

    /// <summary>The game's own way of writing money, used in place of the framework's.</summary>
    public static Func<long, string>? Money;

    public static string Cash(long value) => Money != null ? Money(value) : Currency(value);

    public static string Currency(long value) =>
        value is > -100_000 and < 100_000 ? $"{value:N0}" : Short(value);

    public static string Short(long value)
    {
        if (value < 0) return "-" + Shorten((ulong)-(value + 1) + 1);   // the smallest value has no positive twin
        return Shorten((ulong)value);
    }

    /// <summary>A countdown: 4:05, or 25:01:01 from an hour on.</summary>
    public static string Duration(double seconds)
    {
        var whole = (long)Math.Ceiling(Math.Max(0, seconds));
        return whole < 3600
            ? $"{whole / 60}:{whole % 60:00}"
            : $"{whole / 3600}:{whole / 60 % 60:00}:{whole % 60:00}";
    }

    static string Shorten(ulong value)
    {
        if (value < 1000) return value.ToString();

        double amount = value;
        var power = 0;
        do
        {
            power++;
            amount /= 1000;
        }
        while (amount >= 1000 && power < suffixes.Length - 1);

        var (pattern, factor) = amount switch
        {
            >= 100 => ("0", 1),
            >= 10 => ("0.#", 10),
            _ => ("0.##", 100),
        };
        amount = Math.Floor(amount * factor) / factor;            // cut off, never rounded up: nobody is promised more than there is
        return amount.ToString(pattern, CultureInfo.InvariantCulture) + suffixes[power];
    }
}
