namespace Pennyway;

/// <summary>What was done on the upper storeys, today and ever.</summary>
public sealed class ActivitiesSave
{
    public int version = 1;
    public bool seeded;
    /// <summary>The first day of the toys' play; 0 = not yet, -1 = from the start.</summary>
    public int toyFrom;
    public int homeFrom;
    public int cafeFrom;
    public int day;
    public List<ActivityCount> today = [];
    public List<ActivityCount> ever = [];
    public int tipsToday;                                                 // cents
    public int tipsEver;
    public int demoDay;
    public string cafeSpecial = "";
    public int cafeSpecialDay;
    public List<string> homeCorner = [];
    /// <summary>The week in which the corner was last arranged: its ISO year × 100 + its number.</summary>
    public int homeCornerWeek;
    public int packsDone;
    public int packsTidy;
    public int packsQuick;
    public int giftsWrapped;
    /// <summary>Whether the shop has the scanner gun. It is the till's, but saves have always had it here.</summary>
    public bool scannerGun;
    public bool scannerGunOn;

    public int Today(string kind) => Find(today, kind)?.n ?? 0;

    public void Count(string kind)
    {
        Bump(today ??= [], kind);
        Bump(ever ??= [], kind);
    }

    public static ActivityCount? Find(List<ActivityCount>? list, string kind) => list?.Find(row => row != null && row.kind == kind);

    public static void Bump(List<ActivityCount> list, string kind)
    {
        var row = Find(list, kind);
        if (row == null) list.Add(row = new() { kind = kind });
        row.n++;
    }
}

/// <summary>How often an activity was done.</summary>
public sealed class ActivityCount
{
    public string? kind;
    public int n;
}
