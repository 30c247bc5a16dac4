namespace Pennyway;

/// <summary>What a day has come to so far. Amounts in cents.</summary>
public abstract class DayFiguresSave
{
    public int day;
    public int served;
    public int takings;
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
