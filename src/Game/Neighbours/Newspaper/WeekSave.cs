namespace Pennyway;

/// What the weekly paper tells about a week.
public sealed class WeekSave
{
    public int key;
    public int takings;                                                   // cents
    public int served;
    public int units;
    public int threeStarDays;
    public int newFriends;
    public string bestSeller = "";
    public int bestUnits;
    public string challenge = "";
    public int target;
    public int progress;
    public bool done;
}
