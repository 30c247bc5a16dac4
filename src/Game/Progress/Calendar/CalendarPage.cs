namespace Pennyway;

/// What the calendar panel shows: today, two weeks, and what comes next.
public sealed class CalendarPage
{
    public int Today;
    public bool Rainy;
    public string DayTitle = "", SeasonLine = "", WeatherLine = "", NextSpecial = "", NextSpecialIcon = "";
    public List<(string? Icon, Sprite? Picture, string Text)> TodayLines = [];
    public CalendarDay?[] Days = new CalendarDay?[ShopCalendar.Shown];
    public string ThisWeek = "", NextWeek = "", NextWeekNote = "";
    public Color ThisColour, NextColour;
    public string RealDate = "", MonthCard = "", Weekly = "", Explain = "";
}
