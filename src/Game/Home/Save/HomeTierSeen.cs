namespace Pennyway;

/// The comfort tier of a room that was already celebrated.
public sealed class HomeTierSeen
{
    public string room = "";
    public int tier;
}
