namespace Pennyway;

/// <summary>How well one product sells.</summary>
public sealed class DemandRow
{
    public string? id;
    public int rate100;                                                   // goods a day × 100, smoothed
    public int days;
    public int last;                                                      // last day it sold or was missed
    public int sold;                                                      // on the last folded day
    public int missed;
}
