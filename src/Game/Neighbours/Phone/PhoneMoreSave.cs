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
    public int onlineDay;                                                 // day of the two counts below
    public int answeredToday;
    public int deliveredToday;
    public string look = "";
    public bool packed;                                                   // the last order taken, on its card
    public bool tidy;                                                     // nothing of it had to be put in twice

    public void Heal()
    {
        birdName ??= "";
        look ??= "";
        birdTrips = Math.Max(0, birdTrips);
        answeredToday = Math.Max(0, answeredToday);
        deliveredToday = Math.Max(0, deliveredToday);
    }
}
