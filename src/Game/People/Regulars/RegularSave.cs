namespace Pennyway;

/// <summary>What the shop has lived through with one regular.</summary>
public sealed class RegularSave
{
    public string? id;
    /// <summary>Points of friendship.</summary>
    public int points;
    public int visits;
    public int letters;
    public int unread;
    public int lastDay;
    /// <summary>The product that is to be kept for them.</summary>
    public string? request;
    public int requestCount;
    public int requestDay;
    /// <summary>How many of it lie ready.</summary>
    public int requestKept;
}
