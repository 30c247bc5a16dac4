namespace Pennyway.Robot;

// Upstairs it does whatever is marked, and works at the café's counter until there is a barista.
partial class ShopRobot
{
    const int TouchesADay = 60;
    const int ButtonsWidth = 160;                                         // pixels that the buttons take there

    int amusedDay, touches;

    bool Amuse(ShopDirector shop)
    {
        if (shop.ViewFloor == 0 || !shop.Day.Trading) return false;
        if (amusedDay != shop.State.Day) (amusedDay, touches) = (shop.State.Day, 0);
        foreach (var one in shop.Activities.DoableOn(shop.ViewFloor))
        {
            if (OnScreen(one.Spot) is not { } at || at.X < ButtonsWidth || at.X > 0.8f * Screen.Width || ++touches > TouchesADay) continue;
            hands.Tap(at);
            return true;
        }
        return false;
    }

    // Nobody likes a dirty table in view.
    bool ClearTable(ShopDirector shop)
    {
        if (CafeTable.All.FirstOrDefault(table => table.Unit.Floor == shop.ViewFloor && table.Count(SeatState.Dirty) > 0) is not { } dirty
            || Before(dirty.TopMiddle) is not { } at)
            return false;
        hands.Tap(at);
        return true;
    }

    // It goes up for a line, not for one guest, and keeps the oven at work while it is there.
    bool TendBar(ShopDirector shop)
    {
        if (!shop.Day.Trading || shop.Staff.Employs(StaffRole.Barista) || shop.Cafe.Bar is not { } bar) return false;
        if (shop.ViewFloor < Cafe.Floor) return bar.LineLength > 1 && Tap("FloorUp");
        Vector3 thing;
        if (bar is { Waiting: not null, Brewing: false }) thing = bar.MachineTop;
        else if (bar.Oven.Baking == null || bar.Oven.Ready && shop.Storeroom.Used < shop.Storeroom.Capacity) thing = bar.OvenTop;
        else return false;
        (stepsThere, comesDown) = (0, true);
        BehindTheTill(OnScreen(thing));
        return true;
    }

    // The pastry that the shop has least of goes into the oven.
    static Button? Dough(ShopDirector shop, List<Button> buttons) =>
        buttons.FindAll(button => button.Node.Name.StartsWith("Bake_", StringComparison.Ordinal))
            .MinBy(button => shop.Stock.Have(shop.Catalog.Product(button.Node.Name["Bake_".Length..])!));

    // One of the goods on offer, or the last word once there are enough.
    static Button? Choose(List<Button> buttons) =>
        buttons.Find(button => button is { Node.Name: "Confirm", Enabled: true }) ?? buttons.Find(button => button.Node.Name.StartsWith(World.Find("RoomCorner") != null ? "Goods_" : "Pick_", StringComparison.Ordinal));
}
