/*
 * Handles the payments of the flat: furniture, rooms, growth and wall or floor styles, and the
 * sale of a piece. Each purchase first rules out what can't be had and spends last, so a refusal
 * leaves both purse and flat as they were. After the flat has changed, the methods end in
 * OnFlatChanged, which saves, recomputes the perks and redraws.
 */
namespace Pennyway;

// What costs money in the flat, or brings some back.
partial class Upstairs
{
    public bool Buy(HomeItem item)
    {
        if (item.Price < 1 || !Shop.Purse.Spend(item.Price, MoneyReason.Home)) return false;
        Flat.Give(item);
        Sounds.Purchase();
        OnFlatChanged();
        return true;
    }

    /// <summary>Sells the chosen piece.</summary>
    public void Sell()
    {
        // The item and its price are read while the piece is still in hand. A price of zero or
        // less ends the sale here, and so does a null from the hands on the next line, before any
        // money is earned.
        if (Stage.Hands.Item is not { } item || Flat.SellPrice(item) is not (> 0 and var price)) return;
        if (Stage.Hands.Sell() == null) return;
        Flat.Lose(item);
        Shop.Purse.Earn(price, MoneyReason.HomeSell);
        Sounds.Purchase();
        Hud.Toast(Tr.F("{0} satıldı: {1}", item, Money.Signed(price)));
        OnFlatChanged();
    }

    public bool OpenRoom(int room)
    {
        // An open room returns before the purse is touched, so it can't be paid for twice.
        if (Flat.Open(room) || !Shop.Purse.Spend(Flat.RoomAt(room).Price, MoneyReason.HomeRoom)) return false;
        Flat.OpenUp(room);
        Stage.EnterNew(room);
        Shop.Joy.Room(room);
        OnFlatChanged();
        return true;
    }

    /// <summary>Why the flat can't grow yet; empty: it is as large as it gets, null: it can.</summary>
    public string? GrowthLock
    {
        get
        {
            if (Flat.Step == HomeRooms.LastGrowthStep) return "";
            // The step reached now holds what the next growth asks for: rooms 1 to this count
            // open, then the level. The first closed room is named before the level is.
            var (_, rooms, level) = HomeRooms.Steps[Flat.Step];
            for (int room = 1; room <= rooms; room++) if (!Flat.Open(room)) return Tr.Get(OpenFirst(room));
            return Progress.Level < level ? Tr.F("Ustalık {0} olunca açılır", level) : null;
        }
    }

    static string OpenFirst(int room) => room switch
    {
        HomeRooms.Bedroom => "Önce yatak odası",
        HomeRooms.Kitchen => "Önce mutfak",
        _ => "Önce balkon",
    };

    public int GrowthPrice => Flat.Step < HomeRooms.LastGrowthStep ? HomeRooms.Steps[Flat.Step].Price : 0;

    public bool Grow()
    {
        // The empty text also counts as a lock, so the last step stops here and its price of 0 is
        // never spent.
        if (GrowthLock != null || !Shop.Purse.Spend(GrowthPrice, MoneyReason.HomeExpand)) return false;
        int lost = Flat.Grow();
        Sounds.Expansion();
        Haptics?.Play(HapticType.Success);
        Hud.Toast(lost == 0 ? Tr.Get("Evin genişledi: bütün odalar daha ferah!") : Tr.F("Evin genişledi! {0} eşya tepsiye kondu", lost));
        // The hands let go before the redraw, since growing may have put the piece they held back
        // on the tray.
        Stage.Hands.Forget();
        if (Stage.Overview) Stage.RedrawPlan();
        else Stage.ShowRoom(Stage.Room);
        OnFlatChanged();
        return true;
    }

    /// <summary>What a coat and a floor cost together for the room on show.</summary>
    public int StyleCost(int wall, int floor)
    {
        var (room, style) = (Stage.Room, Flat.Style(Stage.Room));
        // A coat costs nothing if the room wears it already or it is owned. Changing only to an
        // unowned floor therefore costs just the floor.
        bool wallPaid = wall == style.wall || Flat.OwnsWall(room, wall);
        bool floorPaid = floor == style.floor || Flat.OwnsFloor(room, floor);
        int cost = wallPaid ? 0 : Flat.StylePrice(ShopStyle.WallsKeys[wall].Price);
        return cost + (floorPaid ? 0 : Flat.StylePrice(ShopStyle.FloorsKeys[floor].Price));
    }

    public bool BuyStyle(int wall, int floor)
    {
        // The cost has to be taken before the style is overwritten, because it is measured against
        // what the room wears now.
        var (cost, style) = (StyleCost(wall, floor), Flat.Style(Stage.Room));
        if (cost > 0 && !Shop.Purse.Spend(cost, MoneyReason.HomeStyle)) return false;
        // Asking for ownership first keeps a coat that is already owned from being added again.
        if (!Flat.OwnsWall(Stage.Room, wall)) Flat.Save.walls.Add(wall);
        if (!Flat.OwnsFloor(Stage.Room, floor)) Flat.Save.floors.Add(floor);
        (style.wall, style.floor) = (wall, floor);
        if (cost > 0) Sounds.Purchase();
        else Sounds.Click();
        Stage.Restyle();
        OnFlatChanged();
        return true;
    }
}
