namespace Pennyway;

/// <summary>The flat above the shop: rooms, furniture and styles.</summary>
public sealed class HomeSave
{
    public int version = 1;
    public List<string> rooms = [];
    public List<HomePlaced> placed = [];
    /// <summary>How far the flat has grown, in steps from 0 to 10.</summary>
    public int expand;
    public List<HomeOwned> owned = [];
    public List<HomeRoomStyle> styles = [];
    public List<int> walls = [];
    public List<int> floors = [];
    public List<HomeTierSeen> comfortSeen = [];
    public List<string> hints = [];
    public int lastRoom;
    /// <summary>Fractions of perks not yet paid out.</summary>
    public float friendCarry;
    public float bondCarry;
    public float gardenCarry;
    public int visits;
    /// <summary>Furniture that was bought at the first, lower prices.</summary>
    public List<HomeOwned> legacy = [];
    /// <summary>Heaps that made way to furniture; a room's name alone means all of its.</summary>
    public List<string>? unpacked;

    public int Owned(string? id) => Math.Max(0, owned?.Find(row => row != null && row.id == id)?.count ?? 0);

    public void SetOwned(string id, int count)
    {
        var row = (owned ??= []).Find(other => other != null && other.id == id);
        if (row == null) owned.Add(row = new() { id = id });
        row.count = Math.Max(0, count);
    }

    public bool Hinted(string key) => hints?.Contains(key) == true;

    /// <summary>Notes that a hint was shown; true when it wasn't before.</summary>
    public bool Hint(string key)
    {
        if (Hinted(key)) return false;
        (hints ??= []).Add(key);
        return true;
    }

    public int TierSeen(string room) => comfortSeen?.Find(row => row != null && row.room == room)?.tier ?? 0;

    public void SetTierSeen(string room, int tier)
    {
        var row = (comfortSeen ??= []).Find(other => other != null && other.room == room);
        if (row == null) comfortSeen.Add(row = new() { room = room });
        row.tier = tier;
    }
}

/// <summary>How many pieces of a kind the player owns for the flat.</summary>
public sealed class HomeOwned
{
    public string id = "";
    public int count;
}

/// <summary>The wall and floor chosen for a room of the flat.</summary>
public sealed class HomeRoomStyle
{
    public string room = "";
    public int wall;
    public int floor;
}

/// <summary>The comfort tier of a room that was already celebrated.</summary>
public sealed class HomeTierSeen
{
    public string room = "";
    public int tier;
}
