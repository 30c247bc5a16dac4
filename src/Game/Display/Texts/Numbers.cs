using System.Globalization;

namespace Pennyway;

/// <summary>Numbers as the player's language writes them: 1,234.5 in English, 1.234,5 in Turkish.
/// Saves and logs keep to the English way.</summary>
public static class Numbers
{
    static readonly CultureInfo english = CultureInfo.InvariantCulture;
    static readonly CultureInfo points = Written('.');
    static readonly CultureInfo blanks = Written('\u00A0');               // the blank that no line breaks at

    public static CultureInfo Culture => !Loc.IsReady ? english : Loc.Language switch
    {
        "en" or "ja" or "ko" or "zh" => english,
        "fr" or "ru" => blanks,
        _ => points,
    };

    /// <summary>A whole number in groups: 4,120.</summary>
    public static string Grouped(int value) => value.ToString("N0", Culture);

    /// <summary>A number with one decimal: 4.6.</summary>
    public static string Tenths(float value) => value.ToString("0.0", Culture);

    /// <summary>A number with one decimal at most: 2.4, or 2 when nothing is left over.</summary>
    public static string Short(float value) => value.ToString("0.##", Culture);

    static CultureInfo Written(char thousands)
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat.NumberGroupSeparator = thousands.ToString();
        culture.NumberFormat.NumberDecimalSeparator = ",";
        return culture;
    }
}
