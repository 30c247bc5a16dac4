namespace Pennyway;

/// <summary>What the wholesaler offers in one week.
/// It is drawn from the goods that are open then, so it is kept until the week is over.</summary>
public sealed class WholesaleWeek
{
    public int week;
    /// <summary>The ids of the products that are on offer.</summary>
    public List<string> deals = [];
    public List<string> dear = [];
    /// <summary>The aisle of the week's theme; none while the shop has no aisle with one.</summary>
    public string? aisle;
}
