namespace Pennyway.Robot;

/// At the till, at the shelves and at the wholesaler's sheet.
partial class ShopRobot
{
    const double HoldSeconds = 1.5, SwipeSeconds = 0.5;
    const float UnitMiddle = 1.1f, UnitFront = -0.25f;                    // metres from a unit's foot to where it is touched
    const int WorthATrip = 4;                                             // units that fit, with a carton for them

    int orderedOn;                                                        // the day of the last order
    float leaveUntil;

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
            if (Time.Real < leaveUntil || Fitting(shelf.Fixture) < WorthATrip || shelf.FirstCartonAt is not { } carton) Tap("Back");
            else hands.Tap(carton);
        }
        else if (shelf.WantedAt is { } place) hands.Hold(place, HoldSeconds);
        else
        {
            leaveUntil = Time.Real + 2;                                   // nothing here takes the rest of the carton
            Tap("Back");
        }
    }

    void Order()
    {
        if (orderedOn == Shop.State.Day)
        {
            Tap("Close");
            return;
        }
        orderedOn = Shop.State.Day;
        Tap("Fill");
        hands.Wait(ThinkSeconds);
        Tap("Send");
    }

    bool OrderDue(MarketDirector shop) => shop.Prepping && orderedOn != shop.State.Day;

    /// Goods in the storeroom that this unit has room for.
    int Fitting(Fixture? unit)
    {
        if (!unit.Alive) return 0;
        var units = 0;
        foreach (var section in unit.Sections)
        {
            if (section.Product is { } product) units += Math.Min(section.Capacity - section.Count, Shop.State.Units(product));
            else if (Shop.State.Pile.Exists(box => section.Accepts(Shop.Catalog.Product(box.product)))) units += WorthATrip;
        }
        return units;
    }

    Fixture? ShelfToFill(MarketDirector shop) => shop.Grid.Units.Where(unit => !unit.IsTill).MaxBy(Fitting) is { } best && Fitting(best) >= WorthATrip ? best : null;

    /// Brings the unit before the eyes, then taps it.
    void Visit(Fixture unit)
    {
        var at = OnScreen(unit.Node.Position + new Vector3(0, UnitMiddle, UnitFront));
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        var off = (at?.X ?? Screen.Width * 2) - middle.X;
        if (MathF.Abs(off) < CentreShare * Screen.Width) hands.Tap(at!.Value);
        else hands.Drag(middle, middle - new Vector2(Math.Clamp(off, -0.4f * Screen.Width, 0.4f * Screen.Width), 0));
    }

    void Touch(Vector3? place)
    {
        if (OnScreen(place) is { } at) hands.Tap(at);
    }

    Vector2? OnScreen(Vector3? place) => place is { } there && Shop.View.ToScreen(there) is { Z: > 0 } at ? new(at.X, at.Y) : null;
}
