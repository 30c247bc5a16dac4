using Newtonsoft.Json;

namespace Pennyway;

/// <summary>One piece of furniture where it stands or hangs in the flat.</summary>
public sealed class HomePlaced
{
    public string id = "";
    public string room = "";
    /// <summary>Its first cell from the left.</summary>
    public int x;
    /// <summary>Its first cell from the front; on a wall, the hang step.</summary>
    public int z;
    /// <summary>How it is turned, in quarter turns.</summary>
    public int turn;
    public int tint;
    public bool onWall;
    /// <summary>The wall it hangs on: 0 back, 1 left, 2 right.</summary>
    public int wallSide;
    /// <summary>The first cell along the wall that a hanging piece takes.</summary>
    public int offset;

    /// <summary>The piece this one stands on. Not written: its place tells.</summary>
    [JsonIgnore] public HomePlaced? on;

    public HomePlaced Copy() => (HomePlaced)MemberwiseClone();

    public void CopyFrom(HomePlaced from)
    {
        (id, room, x, z, turn, tint) = (from.id, from.room, from.x, from.z, from.turn, from.tint);
        (onWall, wallSide, offset, on) = (from.onWall, from.wallSide, from.offset, from.on);
    }
}
