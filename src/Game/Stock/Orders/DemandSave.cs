namespace Pennyway;

/// <summary>The demand book's record.</summary>
public sealed class DemandSave
{
    public int version = 1;
    public int day;                                                       // last closed day
    public List<DemandRow> rows = [];
    public int pickDay;
    public List<StockSave> picks = [];                                    // goods picked for phone orders on pickDay
}
