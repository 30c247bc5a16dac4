namespace Pennyway.Robot;

/// Goes up to the flat once a morning, opens a room when the purse allows, and buys a few pieces that it doesn't have yet.
partial class ShopRobot
{
    const int PiecesADay = 2, HomeTouches = 30, RoomShare = 3, PieceShare = 5; // a room may cost a third of the purse, a piece a fifth

    int homeDay, bought, homeTouches;
    HomeItem? wanted;
    readonly HashSet<string> givenUp = new(StringComparer.Ordinal);

    void GoUp(MarketDirector shop)
    {
        (homeDay, bought, homeTouches) = (shop.State.Day, 0, 0);
        Tap("Home");
    }

    /// The first new piece in sight that the purse allows; its second tap buys and places it. Without one the tray is searched.
    void Dwell(MarketDirector shop)
    {
        if (Tap("HomeTryCancel")) return;                                 // somebody left a colour on trial
        var flat = shop.Home.Flat;
        if (++homeTouches > HomeTouches || bought >= PiecesADay)
        {
            if (bought == 0 && wanted != null) givenUp.Add(wanted.Id);    // the next morning it wants something else
            wanted = null;
            Tap("HomeBack");
            return;
        }
        for (int room = 1; room < HomeRooms.Count; room++)
            if (!flat.Open(room) && RoomShare * (long)flat.Room(room).Price <= shop.Coins && Tap("HomeRoom_" + flat.Room(room).Id)) return;

        wanted = wanted != null && !Has(wanted) ? wanted
            : shop.Catalog.Furniture.Where(item => item.Price > 0 && PieceShare * (long)item.Price + Savings <= shop.Coins && RoomOf(item) >= 0 && !Has(item) && !givenUp.Contains(item.Id)).MaxBy(item => item.Price);
        if (wanted == null)
        {
            givenUp.Clear();                                              // they get another chance
            Tap("HomeBack");
        }
        else if (InSight("HomeItem_" + wanted.Id))
        {
            if (Tap("HomeBuy")) bought++;
            else Tap("HomeItem_" + wanted.Id);
        }
        else if (homeTouches % 8 == 1) Tap("HomeShelf_" + flat.Room(RoomOf(wanted)).Id);
        else if (homeTouches % 8 == 2) Tap("HomeKind_" + wanted.Kind);
        else if (World.Find("HomeTiles") is RectNode tiles && CardKit.ScreenRect(tiles).Center is var at) hands.Drag(at with { X = 0.8f * Screen.Width }, at with { X = 0.2f * Screen.Width });
        else Tap("HomeBack");

        int RoomOf(HomeItem item) => Enumerable.Range(0, HomeRooms.Count).FirstOrDefault(room => flat.Open(room) && (item.Shelves >> room & 1) == 1, -1);
        bool Has(HomeItem item) => flat.Spare(item) > 0 || flat.Placed.Any(piece => piece.id == item.Id);
    }

    static bool InSight(string control) => World.Find(control) is RectNode { ActiveInTree: true } card && CardKit.ScreenRect(card) is var at && at.Min.X > 0 && at.Max.X < Screen.Width;
}
