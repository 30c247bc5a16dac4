namespace Pennyway.Robot;

// What the robot does at the till, at the shelves and at the wholesaler's sheet.
partial class ShopRobot
{
    const double HoldSeconds = 1.5;
    const float UnitMiddle = 0.6f;                                        // of its height: there a unit is touched
    const float UnitFront = -0.25f;                                       // metres from a unit's foot: there it is touched
    const float NearShare = 0.7f;                                         // what stands close to the eye moves further than the finger
    const int WorthATrip = 4;                                             // items that fit, with a box for them
    const int SpareCompartments = 2;                                      // free compartments wait for new goods; more take a second row
    const float OrderEvery = 40;                                          // seconds
    const double LeastAnswerSeconds = 0.7;                                // seconds: a quicker answer isn't taken for one
    const int NearlyEmpty = 20;
    const int PotTaps = 30;                                               // in a morning

    readonly Dictionary<Unit, int> visits = [];                           // a few are enough until goods go from the storeroom
    int lastPile;                                                         // items in the storeroom at the last visit
    float nextOrder;
    int orderDay;
    float lastOff;                                                        // pixels from the middle, before the view was dragged
    int rowPushes;                                                        // of the row of boxes, on the way to one that fits
    int tendDay;
    int tended;                                                           // taps on pots, that day
    bool ordered;                                                         // on the sheet that is open

    void Serve(Checkout till)
    {
        if (till.Line.Count == 0 && !till.Serving.Alive)
        {
            if (!Shop.Day.Trading || ShelfToFill(Shop) != null || OrderDue(Shop)) Tap("Back");
            return;
        }
        switch (till.Payment.Step)
        {
            case PayStep.Offer: Touch(till.Payment.HeldOut?.Position); break;
            case PayStep.Change when till.Cash.Tray < till.Cash.Due: Touch(till.Cash.NextCoinAt); break;
            case PayStep.Change when till.Cash.Tray > till.Cash.Due: Touch(till.Cash.DishAt); break;
            case PayStep.Change: Tap("Give"); break;
            case PayStep.Swipe when OnScreen(till.Payment.HeldOut?.Position) is { } card && OnScreen(till.Reader.SwipeEndPoint) is { } end:
                hands.Drag(card, end);
                break;
            case PayStep.Keypad: Tap(FirstDayGuide.NextKey(till.Sale.Total, till.Reader.Typed)); break;
            default: Touch(Shop.Sales.NextToScan()?.Position); break;
        }
    }

    bool LightUp(ShopDirector shop)
    {
        BehindTheTill(shop.Lamps.OnScreen);
        return true;
    }

    // Sows, waters and picks, pot by pot, until none wants anything.
    bool Tend(ShopDirector shop)
    {
        if (tendDay != shop.State.Day) (tendDay, tended) = (shop.State.Day, 0);
        for (var i = 0; i < Pots.OpenAt(shop.Progress.Level); i++)
        {
            var pot = shop.State.Data.garden[i];
            if (Pots.Stage(pot) is >= 0 and < Pots.RipeStage && !Pots.Thirsty(pot, shop.State.Day) || ++tended > PotTaps) continue;
            BehindTheTill(OnScreen(World.Find($"Pot{i}")?.Position + new Vector3(0, 0.1f, 0)));
            return true;
        }
        return false;
    }

    // What hangs there is tapped once the view has been drawn that far, clear of buttons.
    void BehindTheTill(Vector2? at)
    {
        if (at is { } place && place.X > 0.1f * Screen.Width && !Ui.Covers(place)) hands.Tap(place);
        else hands.Drag(new(0.3f * Screen.Width, 0.45f * Screen.Height), new(0.8f * Screen.Width, 0.45f * Screen.Height));
    }

    void Stock(ShelfFingers shelf)
    {
        if (Shop.State.HeldBox == null) TakeBox(shelf.Unit!);
        else if (Shop.State.HeldProduct is { } held && Room(shelf.Unit!, held) == 0) Tap("Back");         // enough rows of it
        else if (shelf.ScreenOf(shelf.PlaceHere()) is { } place) hands.Hold(place, HoldSeconds);
        else if (shelf.PlaceHere() is not { } hidden) Tap("Back");
        else if (!Tap(Shop.View.ToScreen(hidden.Node.Position).Y > Screen.Height / 2f ? "RowUp" : "RowDown")) Tap("Back");
    }

    // A full storeroom shows only some boxes: the row is pushed until one comes that fits.
    void TakeBox(Unit unit)
    {
        var fitting = Piles.Where(product => Room(unit, product) >= WorthCarrying(unit, product)).ToList();
        var seen = fitting.Select(product => Shop.ShelfView.Row?.ScreenOf(product)).FirstOrDefault(place => place != null);
        if (seen is { } at) hands.Tap(at);
        else if (fitting.Count > 0 && rowPushes++ < IdleTaps && Shop.ShelfView.Row?.ScreenOfFirst() is { } first)
        {
            hands.Swipe(first with { X = 0.85f * Screen.Width }, first with { X = 0.3f * Screen.Width });
            return;
        }
        else Tap("Back");
        rowPushes = 0;
    }

    void Order()
    {
        if (ordered)
        {
            if (Shop.Ordering.Cart.Count > 0)                                   // too much for the purse or the storeroom
            {
                Tap("EmptyCart");
                hands.Wait(LeastAnswerSeconds);
                Tap("EmptyCart");
            }
            Tap("Close");
            return;
        }
        (ordered, nextOrder, orderDay) = (true, Time.Real + OrderEvery, Shop.State.Day);
        TrySomethingNew();
        var fill = OnCard(Shop).Find(static button => button.Node.Name == "Fill");              // bars have a part of that name too
        if (fill != null) hands.Tap(CardKit.ScreenRect(fill.Rect).Center);
        hands.Wait(ThinkSeconds);
        Tap("Send");
    }

    // Goods for the compartments that nothing stands in yet.
    void TrySomethingNew()
    {
        var shop = Shop;
        List<Section> free = [.. shop.Grid.Units.SelectMany(unit => unit.Sections).Where(section => section.Product == null)];
        var money = shop.Purse.Coins / 2 - shop.Ordering.Cart.Cost;
        var room = shop.Storeroom.Capacity - shop.Storeroom.Used - shop.Ordering.Cart.Count;
        foreach (var product in shop.Catalog.Products.OrderByDescending(static product => product.Vended))      // an empty machine earns nothing
        {
            if (room < 1 || shop.Ordering.BoxPrice(product) > money || !shop.Ordering.Orderable(product) || shop.Stock.Have(product) > 0
                || shop.Orders.Pending(product) > 0 || free.Find(section => Suits(section, product)) is not { } place)
                continue;
            free.Remove(place);
            room--;
            money -= shop.Ordering.BoxPrice(product);
            shop.Ordering.Sheet.AddToCart(product, 1, toast: false);
        }
    }

    // The wholesaler comes every morning, and whenever the storeroom is nearly empty.
    bool OrderDue(ShopDirector shop)
    {
        if (Time.Real < nextOrder || shop.Orders.PendingBoxes > 0 || orderDay == shop.State.Day && Piled > NearlyEmpty) return false;
        ordered = false;
        return true;
    }

    // Goods in the storeroom that this unit has room for.
    int Fitting(Unit unit)
    {
        var all = 0;
        foreach (var product in Piles.Distinct())
        {
            var room = Room(unit, product);
            if (room >= WorthCarrying(unit, product)) all += room;
        }
        return all;
    }

    IEnumerable<ProductDefinition> Piles => Shop.State.Pile.Select(box => Shop.Catalog.Product(box.product)).OfType<ProductDefinition>();

    // Where it has sold out, the last one is.
    static int WorthCarrying(Unit unit, ProductDefinition product) =>
        unit.Sections.Any(section => section.Product == product && section.IsEmpty) ? 1 : WorthATrip;

    int Room(Unit unit, ProductDefinition product)
    {
        var room = 0;
        bool? newRow = null;
        foreach (var section in unit.Sections)
        {
            if (section.Product == product) room += section.Capacity - section.Count;
            else if (section.Product == null && MayStand(section, product) && (newRow ??= MayHaveNewRow(product))) room += WorthATrip;
        }
        return Math.Min(room, Shop.State.GoodsOf(product));
    }

    bool MayStand(Section section, ProductDefinition product) => Suits(section, product) || section.Accepts(product) && Homeless(product);

    // Its first one, or a second beside a full one while compartments are to spare.
    bool MayHaveNewRow(ProductDefinition product)
    {
        var (rows, free, full) = (0, 0, true);
        foreach (var unit in Shop.Grid.Units)
        {
            foreach (var section in unit.Sections)
            {
                if (section.Product == null) free++;
                if (section.Product != product) continue;
                rows++;
                full &= section.Capacity - section.Count < WorthATrip;
            }
        }
        return rows == 0 || rows == 1 && free > SpareCompartments && full;
    }

    // Lentils don't go under the sign for drinks.
    static bool Suits(Section section, ProductDefinition product) =>
        section.Accepts(product) && (ShelfSigns.CategoryOf(section.Unit) is not { } sign || ShelfSigns.Holds(sign, product));

    // But they do where no other place is left.
    bool Homeless(ProductDefinition product) =>
        !Shop.Grid.Units.SelectMany(unit => unit.Sections)
            .Any(section => section.Product == product || section.Product == null && Suits(section, product));

    Unit? ShelfToFill(ShopDirector shop)
    {
        var shelves = shop.Grid.Units.Where(unit => !unit.IsTill && unit.Floor == shop.ViewFloor && !InVain(unit));
        return shelves.MaxBy(Fitting) is { } best && Fitting(best) > 0 ? best : null;
    }

    bool InVain(Unit unit) => Piled == lastPile && visits.GetValueOrDefault(unit) >= IdleTaps;

    int Piled => Shop.State.Pile.Sum(box => box.units);

    void Visit(Unit unit)
    {
        if (Before(unit.Node.Position + new Vector3(0, UnitMiddle * unit.Kind.Height, UnitFront)) is not { } at) return;
        if (Piled != lastPile) visits.Clear();
        lastPile = Piled;
        visits[unit] = visits.GetValueOrDefault(unit) + 1;
        hands.Tap(at);
    }

    // Where a place shows near the middle of the screen, or as near as the room's end lets it;
    // null while the view is still being dragged there.
    Vector2? Before(Vector3 place)
    {
        var at = OnScreen(place);
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        var off = (at?.X ?? Screen.Width * 2) - middle.X;
        if (MathF.Abs(off) < CenterShare * Screen.Width || at != null && MathF.Abs(off - lastOff) < 1) return at;
        lastOff = off;
        hands.Drag(middle, middle - new Vector2(Math.Clamp(NearShare * off, -0.4f * Screen.Width, 0.4f * Screen.Width), 0));
        return null;
    }

    void Touch(Vector3? place)
    {
        if (OnScreen(place) is { } at) hands.Tap(at);
    }

    Vector2? OnScreen(Vector3? place) => place is { } there && Shop.View.ToScreen(there) is { Z: > 0 } at ? new(at.X, at.Y) : null;
}
