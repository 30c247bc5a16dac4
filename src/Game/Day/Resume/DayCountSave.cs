namespace Pennyway;

/// A named count of the running day.
public sealed class DayCountSave
{
    public string? id;
    public int n;
}
