namespace Pennyway;

/// <summary>What the shop has lived through with one regular.</summary>
public sealed class RegularSave
{
    public string? id;
    /// <summary>Friendship.</summary>
    public int points;
    public int visits;
    public int letters;
    public int unread;
    public int lastDay;
    /// <summary>Product to be kept for them.</summary>
    public string? request;
    public int requestCount;
    public int requestDay;
    /// <summary>Units that lie ready.</summary>
    public int requestKept;
}
