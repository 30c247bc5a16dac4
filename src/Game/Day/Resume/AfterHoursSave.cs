namespace Pennyway;

/// The closed day's tallies, kept for the evening and its report.
public sealed class AfterHoursSave
{
    public int day;
    public int takings;                                                   // cents
    public int served;
    public int purchases;
    public int themeBonus;
    public int stockStart;
    public int levelBefore;
    public float fillBefore;
    public List<StockSave> sold = [];
    public List<StockSave> missed = [];
    public List<StockSave> wished = [];
    public List<StockSave> tooDear = [];
}
