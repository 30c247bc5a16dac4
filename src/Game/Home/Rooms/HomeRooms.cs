namespace Pennyway;

/// <summary>The flat's four rooms and what it takes to make all of them larger.</summary>
public static class HomeRooms
{
    public const int Living = 0;
    public const int Bedroom = 1;
    public const int Kitchen = 2;
    public const int Balcony = 3;
    public const int Count = 4;
    /// <summary>The last step in which a room grows.</summary>
    public const int LastGrowthStep = 10;

    static readonly HomeRoom[] first =
    [
        new("living", "Oturma odası", 12, 9) { WindowAt = 4, WindowCells = 4, FloorStyle = 1 },
        new("bedroom", "Yatak odası", 10, 8)
        {
            Price = 90000, DoorSide = HomeWall.Right, WindowAt = 6, WindowCells = 3, WallStyle = 3, FloorStyle = 1, TierScale = 0.85f,
        },
        new("kitchen", "Mutfak", 10, 8) { Price = 180000, WindowAt = 3, WindowCells = 4, WallStyle = 2, TierScale = 0.85f },
        new("balcony", "Balkon", 12, 5)
        {
            Price = 300000, BackHeight = HomeRoom.RailHeight, RightHeight = HomeRoom.RailHeight,
            WallStyle = 1, FloorStyle = 2, OpenAir = true, TierScale = 0.7f,
        },
    ];

    static readonly HomeRoom[,] grown = new HomeRoom[Count, LastGrowthStep + 1];

    /// <summary>What each growth step costs in cents, how many rooms must be open besides the living room, and the shop's level.</summary>
    public static readonly (int Price, int Rooms, int Level)[] Steps =
    [
        (250000, 1, 0), (400000, 1, 0), (600000, 2, 0), (800000, 2, 0), (1100000, 3, 0),
        (1450000, 3, 16), (1850000, 3, 19), (2300000, 3, 22), (2850000, 3, 26), (3500000, 3, 30),
    ];

    /// <summary>A room's number by its id, or -1. Asked for each piece on a wall in each frame: no closure.</summary>
    public static int Index(string? id)
    {
        for (var room = 0; room < first.Length; room++) if (first[room].Id == id) return room;
        return -1;
    }

    /// <summary>A room after so many steps of growth.</summary>
    public static HomeRoom At(int room, int step) => grown[room, step] ??= first[room].Grown(step);
}
