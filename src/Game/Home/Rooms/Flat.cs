namespace Pennyway;

/// <summary>The flat above the shop: its rooms, what the player owns for them and what stands where.
/// Rules only; nothing here is shown.</summary>
public sealed partial class Flat
{
    const float SellShare = 0.7f;                                         // of what the shop takes for it
    const int SettledPieces = 6;                                          // own pieces in a room of an older flat: all was unpacked
    const int StyleShare = 4;                                             // a coat costs a quarter of what the shop pays
    const int StyleStep = 50;                                             // cents from one price of a coat to the next
    const int LeastForStyle = 500;                                        // cents that a coat costs at least

    readonly HomeSave save;
    readonly ShopCatalog catalog;

    public Flat(HomeSave save, ShopCatalog catalog)
    {
        (this.save, this.catalog) = (save, catalog);
        Mend();
    }

    public HomeSave Save => save;
    public List<HomePlaced> Placed => save.placed;
    public int Step => save.expand;
    public bool Visited => save.visits > 0;

    public HomeRoom RoomAt(int room) => HomeRooms.At(room, save.expand);
    public HomeItem? Item(HomePlaced? placed) => catalog.Piece(placed?.id);

    public bool Open(int room) =>
        room == HomeRooms.Living || room > 0 && room < HomeRooms.Count && save.rooms.Contains(RoomAt(room).Id);

    public void OpenUp(int room)
    {
        if (!Open(room)) save.rooms.Add(RoomAt(room).Id);
    }

    /// <summary>Whether a piece may go into a room at all.</summary>
    public static bool Takes(int room, HomeItem item) => !item.OneRoom || Offers(room, item);

    public static bool Offers(int room, HomeItem item) => (item.OfferedIn >> room & 1) != 0;

    /// <summary>The room of a piece that goes into no other.</summary>
    public HomeRoom OwnRoom(HomeItem item) => RoomAt(System.Numerics.BitOperations.TrailingZeroCount(item.OfferedIn));

    public int Owned(HomeItem item) => Math.Max(save.Owned(item.Id), item.Given ? 1 : 0);

    /// <summary>How many pieces of a kind wait in the tray.</summary>
    public int Spare(HomeItem item) => Math.Max(0, Owned(item) - save.placed.Count(placed => placed.id == item.Id));

    public void Give(HomeItem item) => save.SetOwned(item.Id, Owned(item) + 1);

    public void Lose(HomeItem item)
    {
        save.SetOwned(item.Id, Owned(item) - 1);
        if (save.legacy.Find(row => row.id == item.Id) is { count: > 0 } old) old.count--;
    }

    /// <summary>What a piece brings when it is sold, in cents; 0 for what is never sold.</summary>
    public int SellPrice(HomeItem item) =>
        item.Price <= 0 ? 0 : Math.Max(1, 5 * Maths.Round(OldHome.Price(item, save) * SellShare / 5));

    public HomeRoomStyle Style(int room)
    {
        var homeRoom = RoomAt(room);
        if (save.styles.Find(row => row.room == homeRoom.Id) is { } style) return style;
        save.styles.Add(style = new() { room = homeRoom.Id, wall = homeRoom.WallStyle, floor = homeRoom.FloorStyle });
        return style;
    }

    public bool OwnsWall(int room, int wall) =>
        wall == 0 || wall == RoomAt(room).WallStyle || StylePrice(ShopStyle.WallsKeys[wall].Price) == 0 || save.walls.Contains(wall);

    public bool OwnsFloor(int room, int floor) =>
        floor == 0 || floor == RoomAt(room).FloorStyle || StylePrice(ShopStyle.FloorsKeys[floor].Price) == 0 || save.floors.Contains(floor);

    /// <summary>What a wallpaper or floor costs for a room of the flat, in cents, by what the shop pays;
    /// 0 for what everybody has.</summary>
    public static int StylePrice(int inShop) =>
        inShop < 1 ? 0 : Math.Max(LeastForStyle, inShop / (StyleShare * StyleStep) * StyleStep);

    bool LivedIn(int room) => save.placed.Count(placed => placed.room == RoomAt(room).Id && !Untouched(placed)) >= SettledPieces;

    // Makes a record whole that a stopped writer or another hand left broken. What finds no place goes to the tray.
    void Mend()
    {
        (save.rooms ??= []).RemoveAll(room => HomeRooms.Index(room) < 0);
        (save.placed ??= []).RemoveAll(row => row == null || string.IsNullOrEmpty(row.id) || HomeRooms.Index(row.room) < 0);
        (save.owned ??= []).RemoveAll(row => row == null || string.IsNullOrEmpty(row.id));
        (save.styles ??= []).RemoveAll(row => row == null || HomeRooms.Index(row.room) < 0);
        foreach (var style in save.styles)
        {
            style.wall = Math.Clamp(style.wall, 0, ShopStyle.WallsKeys.Length - 1);
            style.floor = Math.Clamp(style.floor, 0, ShopStyle.FloorsKeys.Length - 1);
        }
        (save.comfortSeen ??= []).RemoveAll(row => row == null);
        save.walls ??= [];
        save.floors ??= [];
        save.hints ??= [];
        (save.legacy ??= []).RemoveAll(row => row == null);
        save.expand = Math.Clamp(save.expand, 0, HomeRooms.LastGrowthStep);
        if (!Open(save.lastRoom)) save.lastRoom = HomeRooms.Living;
        save.friendCarry = Share(save.friendCarry);
        save.bondCarry = Share(save.bondCarry);
        save.gardenCarry = Share(save.gardenCarry);

        foreach (var placed in save.placed) (placed.turn, placed.tint) = (placed.turn & 3, Math.Max(0, placed.tint));
        foreach (var placed in save.placed) placed.on = Support(placed);
        for (int room = 0; room < HomeRooms.Count; room++) Settle(room);
        save.unpacked ??= [.. Enumerable.Range(0, HomeRooms.Count).Where(LivedIn).Select(room => RoomAt(room).Id)];

        static float Share(float value) => float.IsFinite(value) ? Math.Max(0, value) : 0;
    }
}
