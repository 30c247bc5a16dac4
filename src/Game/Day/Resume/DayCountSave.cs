namespace Pennyway;

/// <summary>A named count of the running day.</summary>
public sealed class DayCountSave
{
    public string? id;
    public int n;                                                         // how often
}
