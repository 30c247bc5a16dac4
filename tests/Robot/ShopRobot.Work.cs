namespace Pennyway.Robot;

/// At the till, at the shelves and at the wholesaler's sheet.
partial class ShopRobot
{
    const string Shelf = "wall_shelf";
    const double HoldSeconds = 1.5, SwipeSeconds = 0.5;
    const float UnitMiddle = 1.1f, UnitFront = -0.25f;                    // metres from a unit's foot to where it is touched
    const int WorthATrip = 4;                                             // units that fit, with a carton for them

    const float OrderEvery = 40;                                          // seconds
    const int NewGoods = 4, NearlyEmpty = 20;
    const int Savings = 8000, MostShelves = 6;                            // cents that stay in the purse after a shelf is bought

    float nextOrder;
    bool ordered;                                                         // on the sheet that is open

    void Serve(Checkout till)
    {
        if (till.QueueCount == 0 && !till.Serving.Alive)
        {
            if (Shop.AfterHours || ShelfToFill(Shop) != null) Tap("Back");
            return;
        }
        switch (till.PayStep)
        {
            case PayStep.Offer: Touch(till.HeldOut?.Position); break;
            case PayStep.Change when till.Tray < till.ChangeDue: Touch(till.NextCoinAt); break;
            case PayStep.Change when till.Tray > till.ChangeDue: Touch(till.DishAt); break;
            case PayStep.Change: Tap("Give"); break;
            case PayStep.Swipe when OnScreen(till.HeldOut?.Position) is { } card && OnScreen(till.SwipeEndPoint) is { } end: hands.Drag(card, end); break;
            case PayStep.Keypad: Tap(MarketTutorial.NextKey(till.Total, till.Typed)); break;
            default: Touch(Shop.NextToScan()?.Position); break;
        }
    }

    void Stock(ShelfMode shelf)
    {
        if (Shop.State.Held == null)
        {
            var carton = Shop.State.Pile.Select(box => Shop.Catalog.Product(box.product)).FirstOrDefault(product => product != null && Room(shelf.Fixture!, product) >= WorthATrip);
            if (carton == null || Shop.Row?.ScreenOf(carton) is not { } at) Tap("Back");
            else hands.Tap(at);
        }
        else if (shelf.WantedAt is { } place) hands.Hold(place, HoldSeconds);
        else if (shelf.WantedSection() is not { } hidden) Tap("Back");
        else if (!Tap(Shop.View.ToScreen(hidden.Node.Position).Y > Screen.Height / 2f ? "RowUp" : "RowDown")) Tap("Back");
    }

    void Order()
    {
        if (ordered)
        {
            Tap("Close");
            return;
        }
        ordered = true;
        Tap("Fill");
        if (Shop.Hud.CartBoxes == 0) TrySomethingNew();
        hands.Wait(ThinkSeconds);
        Tap("Send");
    }

    /// Goods for the compartments that nothing stands in yet.
    void TrySomethingNew()
    {
        var free = Shop.Grid.Units.Sum(unit => unit.Sections.Count(section => section.Product == null));
        List<Button> steppers = [];
        Shop.Hud.OpenCard!.Gather(steppers, inactive: false);
        foreach (var plus in steppers.Where(button => button.Node.Name == "Plus").Take(Math.Min(free, NewGoods)))
            hands.Tap(MarketHud.ScreenRect((RectNode)plus.Node).Center);
    }

    /// The wholesaler comes once the storeroom is nearly empty.
    bool OrderDue(MarketDirector shop)
    {
        if (Time.Real < nextOrder || shop.Orders.PendingBoxes > 0 || shop.State.Pile.Sum(box => box.units) > NearlyEmpty) return false;
        nextOrder = Time.Real + OrderEvery;
        ordered = false;
        return true;
    }

    bool RichEnough(MarketDirector shop) =>
        shop.Catalog.Fixture(Shelf) is { } kind && shop.Coins >= kind.Price + Savings && shop.Grid.Units.Count < MostShelves && ((IGuideStage)shop).FirstFreeWall != null;

    /// One more shelf against the wall.
    void Furnish(MarketDirector shop)
    {
        if (!RichEnough(shop) || shop.Hud.ScreenOf("Fixture_" + Shelf) is not { } card) Tap("Done");
        else if (Before(((IGuideStage)shop).FirstFreeWall!.Value) is { } wall) hands.Drag(card, wall);
    }

    /// Goods in the storeroom that this unit has room for.
    int Fitting(Fixture unit) => Shop.State.Pile.Select(box => box.product).Distinct().Sum(id => Shop.Catalog.Product(id) is { } product && Room(unit, product) is >= WorthATrip and var room ? room : 0);

    int Room(Fixture unit, ProductDefinition product)
    {
        var room = 0;
        foreach (var section in unit.Sections)
        {
            if (section.Product == product) room += section.Capacity - section.Count;
            else if (section.Product == null && section.Accepts(product)) room += WorthATrip;
        }
        return Math.Min(room, Shop.State.Units(product));
    }

    Fixture? ShelfToFill(MarketDirector shop) => shop.Grid.Units.Where(unit => !unit.IsTill).MaxBy(Fitting) is { } best && Fitting(best) >= WorthATrip ? best : null;

    void Visit(Fixture unit)
    {
        if (Before(unit.Node.Position + new Vector3(0, UnitMiddle, UnitFront)) is { } at) hands.Tap(at);
    }

    /// Where a place shows near the middle of the screen; null while the view is still being dragged there.
    Vector2? Before(Vector3 place)
    {
        var at = OnScreen(place);
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        var off = (at?.X ?? Screen.Width * 2) - middle.X;
        if (MathF.Abs(off) < CentreShare * Screen.Width) return at;
        hands.Drag(middle, middle - new Vector2(Math.Clamp(off, -0.4f * Screen.Width, 0.4f * Screen.Width), 0));
        return null;
    }

    void Touch(Vector3? place)
    {
        if (OnScreen(place) is { } at) hands.Tap(at);
    }

    Vector2? OnScreen(Vector3? place) => place is { } there && Shop.View.ToScreen(there) is { Z: > 0 } at ? new(at.X, at.Y) : null;
}
