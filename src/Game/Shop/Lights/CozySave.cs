namespace Pennyway;

/// <summary>The cosy corners: light timer, garden basket, the main till's name.</summary>
public sealed class CozySave
{
    public int rev = 1;
    public bool lightTimer;
    public bool lightTimerOff;
    public int lightTimerOffers;
    public int lightTimerSaid;
    public List<StockSave> sprigs = [];
    public int gardenDay;
    public int gardenUnits;
    public int gardenCents;
    public string mainTillName = "";
}
