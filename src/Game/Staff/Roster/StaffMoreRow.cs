namespace Pennyway;

/// A break or an outfit of one member of staff, who is known by role, name and look.
public sealed class StaffMoreRow
{
    public int role;
    public string? name;
    public int look;
    public bool paused;
    public int pausedFullDay;                                             // shop day off, 0 = none
    public OutfitSave? outfit;

    public bool Holds() => paused || pausedFullDay != 0 || outfit != null;
}
