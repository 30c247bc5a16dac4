namespace Pennyway;

/// <summary>The day's reviews, the latest notes, and the VIPs.</summary>
public sealed class ReviewsSave
{
    public int version = 1;
    public int day;
    /// <summary>How often each reason was praised today, by its number.</summary>
    public List<int> good = [];
    public List<int> bad = [];
    public int count;
    /// <summary>The sum of the stars that were given today.</summary>
    public int stars;
    /// <summary>The latest notes, the oldest first.</summary>
    public List<ReviewNote> recent = [];
    public int vipDay;
    public int vipsToday;
    public int vipRepDay;
    /// <summary>How many VIPs are planned for the day, and one more; 0 = it isn't planned yet.</summary>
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
    /// <summary>The pieces that the writer wore, with spaces; null for regulars.</summary>
    public string? worn;
}
