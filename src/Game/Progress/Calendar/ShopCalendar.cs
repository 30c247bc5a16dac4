namespace Pennyway;

/// <summary>The shop's own calendar: seven days a week, twenty-eight a year, and the days worth a candle.</summary>
public static class ShopCalendar
{
    const int DaysInYear = 28;                                            // days of a shop year
    const int CatBirthdayFirst = 15;                                      // day
    /// <summary>Days on a calendar page.</summary>
    public const int DaysShown = 14;
    public const int DaysInWeek = 7;

    public static bool Anniversary(int day) => day > DaysInYear && day % DaysInYear == 1;
    public static int Years(int day) => Math.Max(0, (day - 1) / DaysInYear);
    public static bool CatBirthday(int day) => day >= CatBirthdayFirst && (day - CatBirthdayFirst) % DaysInYear == 0;
    public static int CatAge(int day) => day < CatBirthdayFirst ? 0 : (day - CatBirthdayFirst) / DaysInYear + 1;
    public static int WeekStart(int day) => Math.Max(0, day - 1) / DaysInWeek * DaysInWeek + 1;
    public static bool WeekBegins(int day) => WeekStart(day) == day;

    /// <summary>The next anniversary or cat birthday, today included.</summary>
    public static int Next(int from, bool anniversary)
    {
        var day = Math.Max(1, from);
        while (!(anniversary ? Anniversary(day) : CatBirthday(day))) day++;
        return day;
    }
}
