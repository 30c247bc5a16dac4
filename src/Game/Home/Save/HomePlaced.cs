using Newtonsoft.Json;

namespace Pennyway;

/// <summary>One piece of furniture where it stands or hangs in the flat.</summary>
public sealed class HomePlaced
{
    public string id = "";
    public string room = "";
    public int x;                                                         // first cell from the left
    public int z;                                                         // first cell from the front; on a wall, the hang step
    public int turn;                                                      // quarter turns
    public int tint;
    public bool onWall;
    public int wallSide;                                                  // 0 back, 1 left, 2 right
    public int offset;                                                    // on a wall, the first cell along it

    /// <summary>The piece this one stands on. Not written: its place tells.</summary>
    [JsonIgnore] public HomePlaced? on;

    public HomePlaced Copy() => (HomePlaced)MemberwiseClone();

    public void Take(HomePlaced from)
    {
        (id, room, x, z, turn, tint) = (from.id, from.room, from.x, from.z, from.turn, from.tint);
        (onWall, wallSide, offset, on) = (from.onWall, from.wallSide, from.offset, from.on);
    }
}
