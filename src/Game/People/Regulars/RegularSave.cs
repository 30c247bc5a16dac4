namespace Pennyway;

/// <summary>What the shop has lived through with one regular.</summary>
public sealed class RegularSave
{
    public string? id;
    /// <summary>Friendship points with this regular.</summary>
    public int points;
    public int visits;
    public int letters;
    public int unread;
    public int lastDay;
    /// <summary>The product that the regular asked the shop to keep.</summary>
    public string? request;
    public int requestCount;
    public int requestDay;
    /// <summary>How many of it lay ready in an older save; 0 ever since.</summary>
    public int requestKept;
}
