namespace Pennyway;

/// <summary>What the shop earned while the player was away, and a favour whose tea was not drunk yet. Amounts in cents.</summary>
public sealed class AwaySave
{
    public const string Key = "market_ads";

    public int version = 1;
    public int awayOwed;
    public int awayWelcome;
    public float awayHours;
    public bool awayDoubled;
    public string favourKind = "";
    /// <summary>When the favour was asked for, in UTC ticks.</summary>
    public long favourAt;
    public int favourDay;
    public bool favourRewarded;
    /// <summary>The local date on which a ticket last made up for a lost favour, as yyyymmdd.</summary>
    public int lostTicketDate;
    public bool awayByCat;

    public void ClearAway()
    {
        awayByCat = awayDoubled = false;
        awayOwed = awayWelcome = 0;
        awayHours = 0;
    }

    public void ClearFavour()
    {
        favourKind = "";
        favourAt = 0;
        favourDay = 0;
        favourRewarded = false;
    }

    public void Heal()
    {
        version = Math.Max(1, version);
        favourKind ??= "";
        awayOwed = Math.Max(0, awayOwed);
        awayWelcome = Math.Max(0, awayWelcome);
        if (!float.IsFinite(awayHours) || awayHours < 0) awayHours = 0;
        if (favourAt < 0 || favourAt > DateTime.MaxValue.Ticks) favourAt = 0;
        if (awayOwed == 0) awayDoubled = false;
    }
}
