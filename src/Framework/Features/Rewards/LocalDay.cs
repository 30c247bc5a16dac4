using System.Globalization;

namespace Tarn;

/// <summary>The player's calendar day as the save writes it; a new one begins at local midnight.</summary>
static class LocalDay
{
    const string DayFormat = "yyyy-MM-dd";

    public static string Today(this ITimeService time) => Written(time.LocalNow);

    public static string Written(DateTime day) => day.ToString(DayFormat, CultureInfo.InvariantCulture);

    public static TimeSpan UntilMidnight(this ITimeService time) => time.LocalNow.Date.AddDays(1) - time.LocalNow;

    /// <summary>How many days ago a saved day was: below 0 when the clock was moved back, without end when there is no such day.</summary>
    public static int DaysSince(this ITimeService time, string? day)
    {
        bool known = DateTime.TryParseExact(day, DayFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date);
        return known ? (time.LocalNow.Date - date).Days : int.MaxValue;
    }
}
