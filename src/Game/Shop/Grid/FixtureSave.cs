namespace Pennyway;

/// One placed unit with what stands on it.
public sealed class FixtureSave
{
    public string? fixture;
    public int cell;
    public int paint;
    public int tier;
    public int floor;                                                     // storey, 0 = ground
    public bool atWall;
    public List<SectionSave> sections = [];
    public int till;                                                      // till number, 0 = no till
    public bool open;
    public string category = "";                                          // chosen by the player
    public string name = "";
}
