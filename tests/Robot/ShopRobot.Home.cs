namespace Pennyway.Robot;

// Goes up to the flat once a morning, unpacks what lies in the tray,
// opens a room or has all of them enlarged when the purse allows,
// and buys a piece that it doesn't have yet.
partial class ShopRobot
{
    const int HomeTouches = 40;
    const int SavingShare = 5;                                            // a fifth of the purse may go while the shop saves for something
    const int FreeShare = 2;                                              // half of it may go while it doesn't

    int homeDay, homeTouches, searched;                                   // searched: touches for the piece it wants
    bool bought;
    HomeItem? wanted;
    readonly HashSet<string> givenUp = new(StringComparer.Ordinal);

    void GoUp(ShopDirector shop)
    {
        (homeDay, bought, homeTouches, wish) = (shop.State.Day, false, 0, Goal.None);
        Tap("Home");
        if (shop.Mode == ShopMode.Home) return;
        hands.Wait(1);                                                    // the morning was still coming in
        Tap("Home");
    }

    // The dearest new piece that the purse allows; its second tap buys and places it.
    void Dwell(ShopDirector shop)
    {
        if (Tap("HomeTryCancel")) return;                                 // somebody left a colour on trial
        if (shop.Home.Stage.Gliding) return;                              // only then the rooms have their chips
        var flat = shop.Home.Flat;
        if (++homeTouches > HomeTouches || bought)
        {
            if (!bought && wanted != null) givenUp.Add(wanted.Id);        // the next morning it wants something else
            wanted = null;
            Tap("HomeBack");
            return;
        }
        if (Unpack(shop)) return;
        var free = shop.Purse.Coins - KeptCents;
        var spare = free / (ShopGoals.Next(shop).Cost > 0 ? SavingShare : FreeShare);
        for (int room = 1; room < HomeRooms.Count; room++)
            // they stand on the plan
            if (!flat.Open(room) && flat.RoomAt(room).Price <= free / FreeShare
                && (Tap("HomeChip_" + flat.RoomAt(room).Id) || Tap("HomeRoom_all")))
                return;
        if (shop.Home.GrowthLock == null && shop.Home.GrowthPrice <= free / FreeShare && Tap("HomeExpand")) return;

        if (wanted == null || Has(wanted))
        {
            wanted = shop.Catalog.Furniture.Where(item => item.Price > 0 && item.Price <= spare && RoomOf(item) >= 0 && flat.RoomFor(item) != null && !Has(item) && !givenUp.Contains(item.Id)).MaxBy(item => item.Price);
            searched = 0;
        }
        if (wanted == null)
        {
            givenUp.Clear();                                              // they get another chance
            Tap("HomeBack");
        }
        else if (World.Find("HomeTiles") is not { ActiveInTree: true }) Tap("HomeShelf_all");      // the tray is folded
        else if (++searched == 1) Tap("HomeRoom_" + flat.RoomAt(RoomOf(wanted)).Id);
        else if (searched == 2 && World.Find("HomeKind_" + wanted.Kind) != null)
        {
            if (!Reach("HomeKind_" + wanted.Kind, "HomeKinds")) searched--;
        }
        else if (World.Find("HomeBuy") != null)
        {
            hands.Wait(LeastAnswerSeconds);
            bought = Reach("HomeBuy", "HomeTiles");
        }
        else Reach("HomeItem_" + wanted.Id, "HomeTiles");

        int RoomOf(HomeItem item) =>
            Enumerable.Range(0, HomeRooms.Count).FirstOrDefault(room => flat.Open(room) && (item.OfferedIn >> room & 1) == 1, -1);
        bool Has(HomeItem item) => flat.Spare(item) > 0 || flat.Placed.Any(piece => piece.id == item.Id);
    }

    // A tap on its card puts a piece into the room in view.
    bool Unpack(ShopDirector shop)
    {
        var flat = shop.Home.Flat;
        if (shop.Catalog.Furniture.Find(item => flat.Spare(item) > 0 && flat.RoomFor(item) != null) is not { } piece) return false;
        if (shop.Home.Stage.Room != flat.RoomFor(piece)) return Tap("HomeRoom_" + flat.RoomAt(flat.RoomFor(piece)!.Value).Id);
        if (World.Find("HomeTiles") is not { ActiveInTree: true }) return Tap("HomeShelf_mine");      // the tray is folded
        Reach("HomeItem_" + piece.Id, "HomeTiles");
        return true;
    }

    bool Reach(string control, string row)
    {
        if (Find(control, row) is not { } at) return false;
        hands.Tap(at);
        return true;
    }

    // Where a card lies in a sideways row; null while the row is still being pushed there.
    Vector2? Find(string card, string row)
    {
        if (World.Find(row) is not RectNode { ActiveInTree: true } band) return null;
        var (shown, at) = (CardKit.ScreenRect(band),
            World.Find(card) is RectNode face ? CardKit.ScreenRect(face).Center : null as Vector2?);
        if (at is { } there && shown.Contains(there)) return at;
        Vector2 left = shown.Center with { X = float.Lerp(shown.Min.X, shown.Max.X, 0.15f) },
            right = shown.Center with { X = float.Lerp(shown.Min.X, shown.Max.X, 0.85f) };
        if (at?.X < left.X) hands.Swipe(left, right);
        else hands.Swipe(right, left);
        return null;
    }
}
