namespace Pennyway.Robot;

/// Goes up to the flat once a morning, opens a room when the purse allows, and buys a few pieces that it doesn't have yet.
partial class ShopRobot
{
    const int PiecesADay = 2, HomeTouches = 16, RoomShare = 3;            // a room may cost a third of the purse

    int homeDay, bought, homeTouches;

    void GoUp(MarketDirector shop)
    {
        (homeDay, bought, homeTouches) = (shop.State.Day, 0, 0);
        Tap("Home");
    }

    /// The first new piece in sight that the purse allows; its second tap buys and places it. Without one the tray is searched.
    void Dwell(MarketDirector shop)
    {
        var flat = shop.Home.Flat;
        if (++homeTouches > HomeTouches || bought >= PiecesADay)
        {
            Tap("HomeBack");
            return;
        }
        for (int room = 1; room < HomeRooms.Count; room++)
            if (!flat.Open(room) && RoomShare * (long)flat.Room(room).Price <= shop.Coins && Tap("HomeRoom_" + flat.Room(room).Id)) return;

        var wanted = shop.Catalog.Furniture.Find(item => item.Price > 0 && item.Price + Savings <= shop.Coins && !Has(item) && InSight("HomeItem_" + item.Id));
        if (wanted != null && Tap("HomeBuy")) bought++;
        else if (wanted != null) Tap("HomeItem_" + wanted.Id);
        else if (homeTouches % 4 == 1) Tap(homeTouches % 8 == 1 ? "HomeShelf_all" : "HomeShelf_" + flat.Room(shop.State.Day % HomeRooms.Count).Id);
        else if (World.Find("HomeTiles") is RectNode tiles && CardKit.ScreenRect(tiles).Center is var at) hands.Drag(at with { X = 0.8f * Screen.Width }, at with { X = 0.2f * Screen.Width });
        else Tap("HomeBack");

        bool Has(HomeItem item) => flat.Spare(item) > 0 || flat.Placed.Any(piece => piece.id == item.Id);
    }

    static bool InSight(string control) => World.Find(control) is RectNode { ActiveInTree: true } card && CardKit.ScreenRect(card) is var at && at.Min.X > 0 && at.Max.X < Screen.Width;
}
