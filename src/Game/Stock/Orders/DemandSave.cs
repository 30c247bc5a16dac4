namespace Pennyway;

/// <summary>The demand book's record.</summary>
public sealed class DemandSave
{
    public int version = 1;
    /// <summary>The last day that the book has closed.</summary>
    public int day;
    public List<DemandRow> rows = [];
    public int pickDay;
    /// <summary>Goods picked for phone orders on pickDay.</summary>
    public List<StockSave> picks = [];
}
