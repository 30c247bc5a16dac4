namespace Pennyway;

/// <summary>The day's reviews, the latest notes, and the VIPs.</summary>
public sealed class ReviewsSave
{
    public int version = 1;
    public int day;
    /// <summary>Counts by reason number.</summary>
    public List<int> good = [];
    public List<int> bad = [];
    public int count;
    /// <summary>Their sum.</summary>
    public int stars;
    /// <summary>Oldest first.</summary>
    public List<ReviewNote> recent = [];
    public int vipDay;
    public int vipsToday;
    public int vipRepDay;
    /// <summary>One more than planned; 0 = not yet.</summary>
    public int vipPlanned;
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
    /// <summary>Their pieces, with spaces; null for regulars.</summary>
    public string? worn;
}
