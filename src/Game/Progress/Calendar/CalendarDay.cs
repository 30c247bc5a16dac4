namespace Pennyway;

/// One day on the calendar: its weather, and what it brings, the most important first.
public sealed class CalendarDay
{
    public required int Day { get; init; }
    public required bool Today { get; init; }
    public required bool Past { get; init; }

    public List<(Sprite? Picture, string Text)> Lines { get; } = [];

    /// What makes the day special; none on a quiet one.
    public Sprite? Special { get; set; }
}
