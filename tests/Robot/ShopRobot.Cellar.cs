namespace Pennyway.Robot;

// A look into the cellar every few mornings, and one bay more while the rack is nearly full.
partial class ShopRobot
{
    const int CellarEvery = 5;                                            // days
    const int DeepPurse = 10;                                             // prices of a bay
    const int MostTries = 12;                                             // touches of one visit
    const float NearlyFull = 0.8f;                                        // of the storeroom
    const float EdgeShare = 0.95f;                                        // of the screen's width

    int cellarDay, cellarTries;

    bool GoDown(ShopDirector shop)
    {
        if (!shop.Cellar.InUse || shop.State.Day < cellarDay || !Tap(FloorSwitch.DownButton)) return false;
        (cellarDay, cellarTries) = (shop.State.Day + CellarEvery, 0);
        return true;
    }

    bool WantsBay(ShopDirector shop) =>
        shop.Storeroom is { MayGrow: true } room && room.Used > NearlyFull * room.Capacity
        && shop.Purse.Coins > DeepPurse * (long)room.Price;

    void LookRound(ShopDirector shop)
    {
        if (!WantsBay(shop) || ++cellarTries > MostTries)
        {
            Tap("CellarBack");
            return;
        }
        var room = World.First<CellarStore>()!;
        var at = shop.View.ToScreen(room.NextBay);
        if (at.X > EdgeShare * Screen.Width) hands.Drag(new(0.8f * Screen.Width, at.Y), new(0.3f * Screen.Width, at.Y));
        else hands.Tap(new Vector2(at.X, at.Y));
    }
}
