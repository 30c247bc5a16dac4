namespace Pennyway;

/// <summary>What the shop has lived through with one regular.</summary>
public sealed class RegularSave
{
    public string? id;
    public int points;                                                    // friendship
    public int visits;
    public int letters;
    public int unread;
    public int lastDay;
    public string? request;                                               // product to be kept for them
    public int requestCount;
    public int requestDay;
    public int requestKept;                                               // units that lie ready
}
