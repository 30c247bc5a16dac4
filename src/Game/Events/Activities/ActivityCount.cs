namespace Pennyway;

/// How often an activity was done.
public sealed class ActivityCount
{
    public string? kind;
    public int n;
}
