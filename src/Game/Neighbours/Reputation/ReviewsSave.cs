namespace Pennyway;

/// <summary>The day's reviews, the latest notes, and the VIPs.</summary>
public sealed class ReviewsSave
{
    public int version = 1;
    public int day;
    public List<int> good = [];                                           // counts by reason number
    public List<int> bad = [];
    public int count;
    public int stars;                                                     // their sum
    public List<ReviewNote> recent = [];                                  // oldest first
    public int vipDay;
    public int vipsToday;
    public int vipRepDay;
    public int vipPlanned;                                                // one more than planned; 0 = not yet
    public int vipServed;
    public int vipBest;                                                   // cents
}

/// <summary>One shopper's verdict.</summary>
public sealed class ReviewNote
{
    public int stars;
    public int reason;
    public string? product;
    /// <summary>Who wrote it: "regular:" and the id; "vip:" or the kind of shopper, as in "Student:", and a name.</summary>
    public string? who;
    public int day;
    public string? worn;                                                  // their pieces, with spaces; null for regulars
}
