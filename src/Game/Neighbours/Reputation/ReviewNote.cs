namespace Pennyway;

/// One shopper's verdict.
public sealed class ReviewNote
{
    public int stars;
    public int reason;
    public string? product;
    public string? who;                                                   // "regular:" and the id; "vip:" or the kind of shopper, as in "Student:", and a name
    public int day;
    public string? worn;                                                  // their pieces, with spaces; null for regulars
}
