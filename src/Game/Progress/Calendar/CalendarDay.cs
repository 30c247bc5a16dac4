namespace Pennyway;

/// One day on the calendar panel, with its notes in the order they were added.
public sealed class CalendarDay
{
    public int Day;
    public bool Today, Past, Rainy, Holiday, WeekStart, Anniversary, CatBirthday, Diary;
    public ShopEvent Event;
    public Sprite? Regular;                                               // portrait of the first regular expected, or what they come for
    public List<(string? Icon, Sprite? Picture, string Text)> Lines = [];
}
