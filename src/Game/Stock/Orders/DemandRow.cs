namespace Pennyway;

/// <summary>How well one product sells.</summary>
public sealed class DemandRow
{
    public string? id;
    /// <summary>How many goods sell in a day × 100, smoothed.</summary>
    public int rate100;
    public int days;
    /// <summary>The last day on which the product sold or was missed.</summary>
    public int last;
    /// <summary>How many goods sold on the last folded day.</summary>
    public int sold;
    public int missed;
}
