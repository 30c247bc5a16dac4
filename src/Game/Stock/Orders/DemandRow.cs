namespace Pennyway;

/// <summary>How well one product sells.</summary>
public sealed class DemandRow
{
    public string? id;
    /// <summary>Goods a day × 100, smoothed.</summary>
    public int rate100;
    public int days;
    /// <summary>Last day it sold or was missed.</summary>
    public int last;
    /// <summary>On the last folded day.</summary>
    public int sold;
    public int missed;
}
