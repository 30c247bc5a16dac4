namespace Pennyway;

/// <summary>What the wholesaler offers in one week.
/// It is drawn from the goods that are open then, so it is kept until the week is over.</summary>
public sealed class WholesaleWeek
{
    public int week;
    public List<string> deals = [];                                       // product ids
    public List<string> dear = [];
    public string? aisle;                                                 // the theme's; none while the shop has no aisle with one
}
