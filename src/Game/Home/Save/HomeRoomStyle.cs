namespace Pennyway;

/// The wall and floor chosen for a room of the flat.
public sealed class HomeRoomStyle
{
    public string room = "";
    public int wall;
    public int floor;
}
