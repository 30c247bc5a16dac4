namespace Pennyway;

/// What the shop usually reaches of one key in a day.
public sealed class RateSave
{
    public string key = "";
    public int today;
    public float avg;
    public int days;
}
