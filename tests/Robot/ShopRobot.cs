namespace Pennyway.Robot;

/// <summary>Plays as a person would, by taps, holds and drags: does what the guide's hand shows, then runs the shop on its own.</summary>
public sealed partial class ShopRobot
{
    const double ThinkSeconds = 0.4;
    const double LaunchSeconds = 20;
    const double DaySeconds = 1500;                                       // that a day may take the player
    const float CenterShare = 0.2f;                                       // of the screen's width that a unit may stand off its middle

    const int LastPresses = 12;
    const int OrderFrom = 20;                                             // items left
    const float ReadyAtMost = 0.8f;                                       // of the storeroom
    const float Closer = 0.5f;                                            // metres: from there on it takes a step back

    readonly Hands hands;
    readonly bool takenOver;
    readonly Queue<string> pressedLast = [];                              // on cards
    string? cardLast;                                                     // the title of the card that was pressed on last

    /// <summary>Whether the robot only opens the door and ends the day, and the staff do the rest.</summary>
    public bool HandsOff { get; init; }

    /// <summary>Seconds from one touch to the next.</summary>
    public double Thinks { get; init; } = ThinkSeconds;

    /// <summary>Shops that come without trolleys get them.</summary>
    public static bool Trolleys { get; set; }

    /// <summary>Makes a robot that takes over a grown shop, or the one of a save; otherwise it opens its own.</summary>
    public ShopRobot(Hands hands, GrownShop? grown = null, string? save = null)
    {
        (this.hands, takenOver) = (hands, grown != null && save == null);
        Content.Contents.Register();
        grown?.Save();
        if (save != null) Files.WriteText("save.json", save);
        World.Load(AppReboot.FirstScene, alone: true);
    }

    /// <summary>A grown shop under way that the staff keep.</summary>
    public static (Hands Hands, ShopRobot Robot) KeptByStaff(HeadlessHost host, GrownShop grown)
    {
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown) { HandsOff = true };
        robot.Begin();
        return (hands, robot);
    }

    public ShopDirector Shop => World.First<ShopDirector>()!;

    /// <summary>Goes from the title into the shop.</summary>
    public void Begin()
    {
        Need(hands.Until(() => Probe("menu"), LaunchSeconds), "the title");
        hands.Wait(1);
        if (GameLifetimeScope.Current!.Resolve<IUIService>()!.IsAnyPopupOpen)
        {
            hands.Press(Key.Escape);                                      // today's gift can wait
            hands.Wait(1);
        }
        Need(Tap("PlayButton"), "the play button");
        Need(hands.Until(() => Shop is { Alive: true, Mode: ShopMode.Roam }, LaunchSeconds), "the shop");
        if (Trolleys) Shop.Trolleys.Offered = true;
        if (takenOver) FillShelves();
        if (HandsOff) LeaveToStaff();
    }

    // Fills the shelves as whoever kept the shop until now would have left them.
    void FillShelves()
    {
        foreach (var section in Shop.Grid.Units.SelectMany(unit => unit.Sections))
            if (section.Product != null) section.Restore(section.Product, int.MaxValue);
        Shop.Grid.Commit();
    }

    // The staff are told to keep the shelves full, and find a box of everything to begin with, as far as the storeroom has room:
    // in a full one the oven rests.
    void LeaveToStaff()
    {
        Shop.Stock.OrderRules.SetThreshold(OrderFrom);
        Shop.Staff.ClerkBudget = Shop.Staff.ClerkBudgetStep(1);
        foreach (var product in Shop.Grid.Units.SelectMany(unit => unit.Sections).Select(section => section.Product).OfType<ProductDefinition>().Distinct())
            if (Shop.Ordering.Orderable(product) && Shop.State.BoxesOf(product) == 0
                && Shop.Storeroom.Used < ReadyAtMost * Shop.Storeroom.Capacity)
                Shop.State.Add(product, product.BoxSize);
    }

    /// <summary>Plays until the shop stands in the next morning.</summary>
    public void PlayDay()
    {
        var day = Shop.State.Day;
        Need(Until(() => Shop.State.Day > day && Shop is { Day.Working: true, Mode: ShopMode.Roam }), $"the end of day {day}");
    }

    /// <summary>Goes on playing until something has come true, for a day at most.</summary>
    public bool Until(Func<bool> done, double seconds = DaySeconds)
    {
        for (var end = Time.ExactReal + seconds; !done();)
        {
            if (Time.ExactReal > end) return false;
            Act();
            hands.Wait(Thinks);
        }
        return true;
    }

    /// <summary>Plays until the last shopper has left, and calls after each touch while the doors are open.</summary>
    public void Trade(Action look) => Until(() =>
    {
        if (Shop.Day.Trading) look();
        return Shop.Day.AfterHours;
    });

    static bool Probe(string name) => Probes.All[name]();

    // False: the control doesn't show.
    bool Tap(string control)
    {
        var at = Shop.Hud.ScreenOf(control);
        if (at == null && World.Find(control) is RectNode { ActiveInTree: true } other) at = CardKit.ScreenRect(other).Center;
        if (at == null) return false;
        hands.Tap(at.Value);
        return true;
    }

    void Need(bool happened, string what)
    {
        if (!happened) throw new InvalidOperationException($"The robot waited in vain for {what}: {Situation}");
    }

    public string Situation => Shop is not { Alive: true } shop ? "no shop" : string.Join(", ",
        $"day {shop.State.Day}", shop.Mode, $"guide {shop.Guide.FirstDay?.Step}", $"hand {shop.Hud.HandShows}", $"wish {wish.Id}",
        $"card {Card(shop)}", $"last pressed {string.Join(' ', pressedLast)} on {cardLast}", AtTill(shop.Till), AtShelf(shop),
        Inside(shop), shop.FlowState());

    static string Inside(ShopDirector shop) =>
        "inside: " + string.Join("; ", shop.People.Shoppers.Where(static shopper => shopper is { Alive: true, ExitedShop: false }).Select(static shopper => shopper.Rescue.Describe()));

    static string AtTill(Checkout till) => $"{till.Payment.Step} of {till.Sale.Total} with {till.Line.Count} in line, {(till.Serving is { Alive: true } shopper ? $"{shopper.Node.Name} served at {shopper.Node.Position}" : "nobody served")}, tray {till.Cash.Tray} of {till.Cash.Due}";

    static string AtShelf(ShopDirector shop) => $"holds {shop.State.HeldBox?.product ?? "nothing"}{(shop is { Mode: ShopMode.Shelf, ShelfView.Fingers: { } shelf } ? $", wanted at {shelf.WantedAt} of {shelf.Unit?.Node.Name}" : "")}";

    public void LeaveAdvert() => Tap("Continue");

    static string Card(ShopDirector shop) => string.Join(" ", OnCard(shop).Select(button => button.Node.Name));

    static List<Button> OnCard(ShopDirector shop)
    {
        List<Button> buttons = [];
        shop.Hud.OpenCard?.Gather(buttons, inactive: false);
        return buttons;
    }

    void Act()
    {
        var shop = Shop;
        if (!shop.Alive || shop.InMenu || shop.Joy.Posing || shop.Camera is { Alive: true, Busy: true }) return;
        if (AdTrail.FullScreen)
        {
            LeaveAdvert();
            return;
        }
        if (shop.UI?.IsAnyPopupOpen == true)
        {
            hands.Press(Key.Escape);                                      // a shelf's goods can lie under the pause button
            return;
        }
        if (HandsOff && !shop.Hud.ModalOpen)
        {
            if (shop.Mode != ShopMode.Roam) Tap("Back");
            else if (shop.Day.Prepping || shop.Day.AfterHours) Tap("Close");
            return;
        }
        if (shop.Guide.FirstDay is { Active: true } && Follow(shop)) return;
        if (shop.Hud.ModalOpen) Answer(shop);
        else if (Chase(shop) || Stroke(shop)) return;
        else if (shop.Mode == ShopMode.Routine) Do(shop);
        else if (shop.Mode == ShopMode.Till && shop.Lamps.Gloom > 0.1f && Tap("LightUp")) return;
        else if (shop.Mode == ShopMode.Till && shop.Phone.Ringing && !shop.Till.Serving.Alive && !Busy(shop)) Tap("Back");
        else if (shop.Mode == ShopMode.Till) Serve(shop.Till);
        else if (shop.Mode == ShopMode.Shelf) Stock(shop.ShelfView.Fingers!);
        else if (shop.Mode == ShopMode.Build) Furnish(shop);
        else if (shop.Mode == ShopMode.Home) Dwell(shop);
        else if (shop.Mode == ShopMode.Window) Gaze(shop);
        else if (shop.Mode == ShopMode.Cellar) LookRound(shop);
        else if (shop.Mode == ShopMode.Roam) Run(shop);
        else Tap("Back");
    }

    // The guide's hand says where to touch.
    bool Follow(ShopDirector shop)
    {
        if (Tap("CatOk") || Tap("NameOk")) return true;
        if (shop.Hud.HandShows is not var (from, to)) return !shop.Hud.ModalOpen || shop.Ordering.Sheet.IsOpen;
        if (Vector2.Distance(from, to) > 1) hands.Drag(from, to);
        else if (shop is { Guide.FirstDay.Step: GuideStep.Stock, State.HeldBox: not null }) hands.Hold(to, HoldSeconds);
        else hands.Tap(from);
        return true;
    }

    // A card is open: order, or say yes to the receipt or the good news, or close it, or press what it has.
    void Answer(ShopDirector shop)
    {
        if (shop.Ordering.Sheet.IsOpen)
        {
            Order();
            return;
        }
        if (shop.Mode == ShopMode.Cellar && WantsBay(shop) && Tap("Buy")) return;
        var buttons = OnCard(shop);
        if (FillBox(shop, buttons)) return;
        var press = (WantsTimer(shop) ? buttons.Named("Buy") : null) ?? Choose(buttons) ?? Dough(shop, buttons)
            ?? Clothes(shop, buttons) ?? Fund(buttons)
            ?? Order(shop, buttons) ?? Wish(buttons) ?? Favour(shop, buttons) ?? Gift(shop, buttons) ?? Luxurious(shop, buttons)
            ?? Present(buttons) ?? BackToWork(buttons) ?? Untried(buttons)
            ?? buttons.Find(button => button.Node.Name == "All" || button.Node.Name is "HomeRoomBuy" or "HomeExpandBuy" && pressedLast.LastOrDefault() != button.Node.Name)
            ?? buttons.Named("EndDay", "Ok", "Collect", "Close") ?? buttons.LastOrDefault();
        if (press == null) return;
        if (pressedLast.Count == LastPresses) pressedLast.Dequeue();
        pressedLast.Enqueue(press.Node.Name);
        cardLast = shop.Hud.OpenCard?.Find<Label>()?.Text;
        var at = CardKit.ScreenRect((RectNode)press.Node).Center;
        if (press.Node.Above<ClipMask>() is { } row && CardKit.ScreenRect((RectNode)row.Node) is var seen
            && (at.X < seen.X || at.X > seen.Max.X))
        {
            Vector2 left = new(seen.X + 0.2f * seen.Width, at.Y), right = new(seen.X + 0.7f * seen.Width, at.Y);
            if (at.X < seen.X) hands.Drag(left, right);                   // the card remembers how far it was pushed
            else hands.Drag(right, left);
        }
        else if (press.Node.Above<ClipMask>() is { } column && CardKit.ScreenRect((RectNode)column.Node) is var shown
            && (at.Y < shown.Y || at.Y > shown.Max.Y))
        {
            Vector2 low = new(shown.Center.X, shown.Y + 0.25f * shown.Height), high = new(shown.Center.X, shown.Y + 0.75f * shown.Height);
            if (at.Y < shown.Y) hands.Drag(low, high);
            else hands.Drag(high, low);
        }
        else hands.Tap(at);
    }

    // In the free view: people first, then shelves, then orders. The first that finds something to do does it.
    void Run(ShopDirector shop)
    {
        if (shop.TodayNote.Reading && Tap("Today")) return;
        // so near, buttons lie over what hangs behind the till
        if (shop.View.Node.Position.Z > Closer - shop.Camera.Distance) hands.Wheel(new(0.5f * Screen.Width, 0.3f * Screen.Height), -1);
        if (TakeRoutine(shop)) wish = Goal.None;                          // something else came between
        else if (shop.Day.AfterHours) Tap("Close");
        else if (!shop.Day.Prepping && shop.Till.Line.Count > MayWait(shop) && !shop.Staff.Employs(StaffRole.Cashier)) Tap("Till");
        else if (Phone(shop) || WantsTimer(shop) && Tap("LightTimer") || shop.Lamps.Gloom > 0.1f && LightUp(shop)) return;
        else if (Mop(shop) || FeedCat(shop) || ClearTable(shop) || TendBar(shop) || Amuse(shop) || LookOut(shop)) return;
        else if (shop.Day.Prepping && Prepare(shop)) return;
        else if (WantsFavour(shop) && Tap("Mail") || shop.State.Data.expressTickets > 0 && Tap("Hurry")) return;
        else if (ShelfToFill(shop) is { } unit) Visit(unit);
        else if (OrderDue(shop)) Tap("Order");
        else if (shop.Day.Prepping && shop.Orders.PendingBoxes == 0) OpenUp(shop);
    }

    // Before the doors open, goods first: what is left may grow the shop.
    bool Prepare(ShopDirector shop)
    {
        if (OrderDue(shop)) Tap("Order");
        else if (WantsBird(shop) || !SavesForBird(shop) && Grow(shop) || WantsOrders(shop) && Tap("Staff") || GoDressing(shop)
            || Tend(shop) || Indulge(shop) || Spoil(shop) || GoDown(shop))
            return true;
        else if (shop.Home.Open && homeDay != shop.State.Day && shop.Hud.ScreenOf("Home") != null) GoUp(shop);
        else return shop.SeasonStamps.Waiting > 0 && Tap("Season") || shop.Mail.Gifts > 0 && Tap("Mail") || LookInto(shop);
        return true;
    }
}
