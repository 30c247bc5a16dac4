namespace Pennyway.Robot;

// What happens in the shop beside the trade.
partial class ShopRobot
{
    const int FavourEvery = 4;                                            // days
    int stroked, fedDay;

    static bool WantsFavour(ShopDirector shop) =>
        shop.Day.Prepping && shop.State.Day % FavourEvery == 0 && shop.FreeGifts is { InUse: true, CashReady: true }
        && shop.State.Data.favours == 0;

    // Has one tea break for the free cash, behind the mailbox.
    static Button? Favour(ShopDirector shop, List<Button> buttons) =>
        WantsFavour(shop) ? buttons.Named("Free", "Shop") : null;

    // Whether the badge offers the lamps' timer and its price can be spared.
    static bool WantsTimer(ShopDirector shop) => shop.Lamps.TimerCalls && shop.Purse.Coins > 2 * Lamps.TimerCost;

    // The button of a gift in the mailbox.
    static Button? Gift(ShopDirector shop, List<Button> buttons) =>
        shop.Mail.Gifts == 0 ? null : buttons.Named("Milestone", "Take");

    // Every second day it goes after the shoplifter; on the others it looks away.
    bool Chase(ShopDirector shop)
    {
        if (shop.State.Day % 2 != 0 || shop.Mode is ShopMode.Home or ShopMode.Build
            || shop.Thieves.Current is not { Entered: true, OutOfShop: false, Halted: false } thief)
            return false;
        if (!Tap("ThiefPointer")) Touch(thief.Node.Position + new Vector3(0, 0.7f, 0));
        return true;
    }

    int routineTries, routineDay, routinesBegun;

    // Those of the morning and of the evening.
    bool TakeRoutine(ShopDirector shop)
    {
        int day = 2 * shop.State.Day + (shop.Day.AfterHours ? 1 : 0);
        if (routineDay != day) (routineDay, routinesBegun) = (day, 0);
        if (shop.Routines.Offered.Count == 0 || shop.Routines.Offered[0] == RoutineIds.Sign || !shop.Day.Prepping && !shop.Day.AfterHours
            || routinesBegun++ > 3)
            return false;
        routineTries = 0;
        return Tap("Routine" + shop.Routines.Offered[0]);
    }

    // With the door's sign when that is today's routine, else with the button.
    bool OpenUp(ShopDirector shop)
    {
        if (!shop.Routines.Offered.Contains(RoutineIds.Sign) || routinesBegun++ > 5) return Tap("Close");
        routineTries = 0;
        return Tap("Routine" + RoutineIds.Sign);
    }

    // Does a task as the guide's hand shows it.
    void Do(ShopDirector shop)
    {
        if (shop.Handwork.HandWay is not var (from, to)) return;
        if (++routineTries > 60) Tap("Later");
        else if (Vector2.Distance(from, to) < 2) hands.Tap(from);
        else hands.Drag(from, to);
    }

    // Touches her bowl, once a day.
    bool FeedCat(ShopDirector shop)
    {
        if (fedDay == shop.State.Day || shop.ViewFloor > 0 || shop.Cat is not { Alive: true, AtHome: true } || shop.CatCare.Bond.FedToday) return false;
        if (Before(GroundFloor.Bowl + new Vector3(0, 0.1f, 0)) is not { } bowl) return true;
        fedDay = shop.State.Day;
        hands.Tap(bowl);
        return true;
    }

    // Each dog once.
    bool Stroke(ShopDirector shop)
    {
        if (shop.Mode != ShopMode.Roam || shop.Dogs.Led == null || stroked == shop.Dogs.Brought || World.Find("Dog") is not { } dog
            || dog.Position.Z > -2)
            return false;
        stroked = shop.Dogs.Brought;
        Touch(dog.Position + new Vector3(0, 0.25f, 0));
        return true;
    }
}
