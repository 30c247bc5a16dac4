namespace Pennyway;

/// <summary>The delivery bird and the online orders.</summary>
public sealed class PhoneMoreSave
{
    public const string Key = "market_phone_more";

    public int version = 1;
    public bool bird;
    public bool birdOn = true;
    public string birdName = "";
    public int birdTrips;
    public bool onlineOn;
    /// <summary>The day to which answeredToday and deliveredToday belong.</summary>
    public int onlineDay;
    public int answeredToday;
    public int deliveredToday;
    public string look = "";
    /// <summary>Whether the last order taken is packed, as its card tells.</summary>
    public bool packed;
    /// <summary>Whether that order was packed without putting anything in twice.</summary>
    public bool tidy;

    public void Heal()
    {
        birdName ??= "";
        look ??= "";
        birdTrips = Math.Max(0, birdTrips);
        answeredToday = Math.Max(0, answeredToday);
        deliveredToday = Math.Max(0, deliveredToday);
    }
}
