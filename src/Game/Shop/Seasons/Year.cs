namespace Pennyway;

public enum TimeOfYear { Spring, Summer, Autumn, Winter }

/// <summary>The shop's year: four weeks, one for each season, and a holiday in summer and in winter.</summary>
public static class Year
{
    const int FirstHoliday = 10;
    const int HolidayEvery = 14;
    const float InSeasonFactor = 1.4f;                                    // times the usual demand
    const float CravedFactor = 1.6f;                                      // times the usual demand
    const float SweetsFactor = 2;                                         // times the usual demand

    static readonly string[] names = ["İlkbahar", "Yaz", "Sonbahar", "Kış"];

    public static string Name(int day) => Tr.Get(names[(int)At(day)]);
    public static TimeOfYear At(int day) => (TimeOfYear)(Math.Max(day - 1, 0) / ShopCalendar.DaysInWeek % 4);
    public static bool Holiday(int day) => day >= FirstHoliday && (day - FirstHoliday) % HolidayEvery == 0;
    public static bool Begins(int day) => day > 1 && At(day) != At(day - 1);

    /// <summary>How much more people want a product on this day.</summary>
    public static float Appeal(ProductDefinition product, int day)
    {
        var wanted = At(day) switch
        {
            TimeOfYear.Spring => product.Storage == StorageKind.Fresh ? InSeasonFactor : 1,
            TimeOfYear.Summer => product.Storage == StorageKind.Frozen || product.Aisle == Aisles.Drinks ? CravedFactor : 1,
            TimeOfYear.Autumn => product.Storage == StorageKind.Bakery ? InSeasonFactor : 1,
            _ => product.Warms ? CravedFactor : 1,
        };
        return wanted * (Holiday(day) && product.Storage == StorageKind.Candy ? SweetsFactor : 1);
    }
}
