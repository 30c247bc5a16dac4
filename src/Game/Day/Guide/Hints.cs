namespace Pennyway;

/// <summary>Tells now and then, while nothing else speaks, one thing that the player should know.
/// In a rush only the line at the till is spoken of, and nobody is taught two things at once.
/// Whoever waits behind the counter hears only what the shelves lack, and what is lovely to do meanwhile.</summary>
public sealed class Hints(ShopDirector shop) : Feature(shop)
{
    const float LookEvery = 1.5f;                                         // seconds of real time
    const float HintSeconds = 5;                                          // seconds of real time
    const float ButtonGap = 110;                                          // canvas units from a button up to the bubble
    const float PlaceGap = 26;                                            // canvas units from a place in the shop
    const int ManyWaiting = 3;
    const float CallAgainAfter = 45;                                      // seconds
    const float FreshRest = 50;                                           // seconds from one word about a new product to the next
    const int AdviceRestDays = 3;                                         // days until the same is said about it again
    const float TillIdleAfter = 5;                                        // seconds without anybody at the player's till
    const float AwayFromTill = 12;                                        // seconds after which whoever stepped back from a till may be sent there

    /// <summary>The marks of hints that are settled: whoever found the card or the way without being told needs no telling.</summary>
    public const string FloorsTold = "floorarrows";
    public const string LicensesTold = "licenses";
    public const string NotebookTold = "notebook";
    public const string CalendarTold = "calendarhint";
    const string StaffTold = "staff";

    // Told once in a shop's life, the first that is due. `After` is the day's time in seconds.
    static readonly (string Key, string Button, string Text, float After, Func<ShopDirector, bool> When)[] firstHints =
    [
        ("pocket", "More", "Görevler, posta ve evin artık bu düğmede", 0, shop => shop.Hud.Pocket.Shut),
        (FloorsTold, "FloorUp", "Kat değiştirmek için sağdaki oklara dokun", 0, shop => shop.Camera.Raised && (shop.OpenFloors > 1 || shop.Storeys.Allowed(1))),
        (StaffTold, "Staff", "Artık yardımcı tutabilirsin: Ekip'e bir bak", 0, shop => StaffRoles.Unlocked(StaffRole.Stocker, shop.Progress.Level) && shop.Staff.Members.Count == 0),
        (LicensesTold, "Order", "Yeni ürünler: Toptancı'da <b>Ruhsatlar</b>'a bak", 0, shop => shop.State.Day > 1),
        (NotebookTold, "Notebook", "Defter: albüm de müdavimler de içinde", 40, shop => shop.State.Day > 1),
        ("projecthint", "Town", "Artık mahalleye park, fıskiye, fener armağan edebilirsin", 0, shop => shop.Projects.Next != null),
        (CalendarTold, "Clock", "Takvim için saate dokun", 25, shop => shop.State.Day > 2),
    ];

    const float LessonEvery = 40;                                         // seconds from one lesson to the next while shoppers are in
    const float AfterOpening = 8;                                         // seconds until the first

    readonly Dictionary<string, float> again = [];                        // real time from which a hint may come again
    readonly Dictionary<string, int> advised = [];                        // days on which advice was given, by its text
    float next, nextLesson, tillBusy;
    float lastAtTill = float.NegativeInfinity;                            // real time
    int calledOn;

    // Nobody has come to the player behind the counter for a while.
    bool AtIdleTill => Shop.Mode == ShopMode.Till && !Hud.ModalOpen && Time.Real - tillBusy > TillIdleAfter;

    public override void Step()
    {
        if (Shop.Mode != ShopMode.Till || Shop.TillView.Attending || Shop.Till.Line.Count > 0) tillBusy = Time.Real;
        if (Shop.Mode == ShopMode.Till) lastAtTill = Time.Real;
        if (Time.Real < next) return;
        next = Time.Real + LookEvery;
        if (!Shop.Day.Underway || Shop.Guided || !Hud.Root.ActiveInTree) return;
        if (!Shop.Roaming && !AtIdleTill || Hud.Telling || Hud.Coaching || Shop.Garden.Telling) return;
        if (AtIdleTill)
        {
            if (!Shop.TillView.HintHeight() && !Shop.ShelfView.Hint()) Shop.QuietMoment.Hint();
            return;
        }
        if (Shop.Levels.Waiting > 0) return;                              // what is to be celebrated comes first
        if (Shop.Day.Closed && LastQueueHint() || Shop.Day.Trading && OwnHint() || LevelHint()) return;
        if (!Shop.Rush.On && Shop.Day.Working) Shop.Features.Hint();
    }

    // What can't wait, then a lesson.
    bool OwnHint()
    {
        if (!Shop.Rush.On && Shop.CatCare.AskForFood() || QueueHint()) return true;
        return MayTeach && (FirstHint() || FreshHint());
    }

    // What came with a level is named on that very evening, or on a morning without another new place.
    // While shoppers are in it takes its turn among the lessons.
    bool LevelHint()
    {
        if (Shop.Day.ShoppersIn || Shop.Day.Prepping && Shop.FirstLooks.Teaches) return false;
        return FirstHint(StaffTold) || Shop.Home.Hint();
    }

    // Whether a lesson may be given: one for a quiet moment, for busy players read nothing. What is wrong now is said at once.
    bool MayTeach => Time.Real >= nextLesson && Shop.Day.Seconds >= AfterOpening
        && !Shop.Rush.On && !Shop.Workload.HandsFull && Shop.Tills.WaitingForPlayer(arrived: true) < ManyWaiting;

    /// <summary>Notes that the player was just taught something, so that the next lesson waits.</summary>
    public void Taught() => nextLesson = Time.Real + LessonEvery;

    /// <summary>Whether a hint may show again by now.</summary>
    public bool Due(string key) => Time.Real >= again.GetValueOrDefault(key);

    /// <summary>Shows a hint over a button, or over a place in the shop; the latter goes when the player leaves
    /// the storey or the place slips under the buttons. False: just now there is no room for it.</summary>
    public bool Tell(string key, float cooldown, string text, Func<Vector2?> anchor, bool button)
    {
        int floor = Shop.ViewFloor;
        return Noted(key, cooldown,
            button ? Hud.ShowHint(text, anchor, HintSeconds, ButtonGap) : Hud.ShowHint(text, InView, HintSeconds, PlaceGap));

        Vector2? InView() => Shop.ViewFloor == floor && anchor() is { } at && !Hud.Covers(at) ? at : null;
    }

    /// <summary>Shows a hint beside a button, which nods.</summary>
    public bool TellAt(string key, float cooldown, string text, string button) =>
        Noted(key, cooldown, Hud.ShowHint(text, () => Hud.ScreenOf(button), HintSeconds, ButtonGap, nods: button));

    bool Noted(string key, float cooldown, bool told)
    {
        if (!told) return false;
        again[key] = Time.Real + cooldown;
        if (!Shop.Day.Prepping) Taught();
        return true;
    }

    /// <summary>Tells a hint once in a shop's life, when what it is about can be seen.</summary>
    public bool Once(string key, string text, Func<Vector2?> place)
    {
        if (!Shop.Day.Trading || !MayTeach || State.Seen(key) || place() is not { } at || !InSight(at)) return false;
        return Tell(key, 60, Tr.Get(text), place, button: false) && State.Once(key);
    }

    // Whether a bubble finds room above the place.
    static bool InSight(Vector2 at) => at.X > 0.2f * Screen.Width && at.X < 0.8f * Screen.Width;

    bool FirstHint(string? only = null)
    {
        foreach (var (key, button, text, after, when) in firstHints)
        {
            if (only != null && key != only || State.Seen(key)) continue;
            if (Shop.Day.Seconds < after || !when(Shop) || Hud.ScreenOf(button) == null) continue;
            if (TellAt(key, 60, Tr.Get(text), button)) return State.Once(key);
        }
        return false;
    }

    // Whoever steps back from a till knows who waits there.
    bool JustAtTill => Time.Real - lastAtTill < AwayFromTill;

    // A player who takes the money alone is called to the till first.
    // What would help for good is told when the line grows once more, and then not for days.
    bool QueueHint()
    {
        int waiting = Shop.Tills.WaitingForPlayer(arrived: true);
        if (waiting < ManyWaiting || JustAtTill || !Due("queue")) return false;
        bool alone = !Shop.MainTill.AutoServe;
        var heardCall = !alone || calledOn == State.Day;
        if (heardCall && Due("queueadvice") && !Shop.Rush.On && QueueAdvice(waiting) is var (text, button) && Rested(button))
        {
            TellAt("queueadvice", 400, text, button);
            again["queue"] = Time.Real + CallAgainAfter;
            return true;
        }
        if (!alone) return false;
        calledOn = State.Day;
        TellAt("queue", CallAgainAfter, Tr.F("Kasada {0} kişi bekliyor: <b>Kasa</b>'ya geç", waiting), "Till");
        return true;
    }

    // The day can't end while somebody still waits for the player.
    bool LastQueueHint()
    {
        int waiting = Shop.Tills.WaitingForPlayer(arrived: true);
        if (waiting == 0 || JustAtTill || Shop.MainTill.AutoServe || !Due("lastqueue")) return false;
        TellAt("lastqueue", CallAgainAfter, Tr.F("Kasada {0} kişi bekliyor: <b>Kasa</b>'ya geç", waiting), "Till");
        return true;
    }

    // Only what the shop can have today.
    (string Text, string Button)? QueueAdvice(int waiting)
    {
        if (Shop.Hiring.RestingCashierAdvice(waiting) is { } resting) return resting;
        if (!Shop.Staff.Employs(StaffRole.Cashier) && StaffRoles.Unlocked(StaffRole.Cashier, Progress.Level))
            return (Tr.F("Kasada {0} kişi bekliyor: <b>Kasiyer</b> işe al", waiting), "Staff");
        if (!Shop.MainTill.AutoServe && !Shop.TillGear.SmartPos && MayBuy(TillGear.SmartPosLevel, TillGear.SmartPosCost))
            return (Tr.F("Kasada {0} kişi bekliyor: <b>Akıllı POS</b> kartla ödemeyi hızlandırır", waiting), "Edit");
        if (!Shop.QuickTill.Bought && !Shop.QuickTill.Declined && MayBuy(QuickTill.FromLevel, QuickTill.Cost))
            return (Tr.F("Kasada {0} kişi bekliyor: <b>Hızlı kasa</b> kur", waiting), "Edit");
        return Shop.Hiring.MoreTillsAdvice(waiting);

        bool MayBuy(int level, int cents) => Progress.Level >= level && Shop.Stock.CanSpare(cents);
    }

    // The way of a product that was never sold: a unit for it, an order, the shelf. True also when it is already on its way.
    bool FreshHint()
    {
        if (State.Day < 2 || !Due("fresh") || Shop.Tills.WaitingForPlayer(arrived: false) >= ManyWaiting) return false;
        if (NextUnsold() is not { } product) return false;
        var name = product.DisplayName;
        int floor = ShopFloors.Of(product);
        if (Shop.Storeroom.HomeUnit(product) is { } unit && Storeroom.HasRoomFor(unit, product))
        {
            var elsewhere = unit.Floor != Shop.ViewFloor;
            if (State.GoodsOf(product) > 0)
                return TellFresh(Tr.F("<b>{0}</b> depoda: rafa dokun, diz", name), () => UnitPoint(unit), button: elsewhere);
            if (product.Baked) return TellToBake(name);                   // nobody delivers it
            if (Shop.Orders.Pending(product) > 0) return true;
            return Shop.ShelfPlaces.HasPlaceFor(product)                  // if none is left, other goods come first
                && Shop.Purse.CanAfford(Shop.Ordering.BoxPrice(product))
                && TellFresh(Tr.F("Yeni ürün <b>{0}</b>: toptancıdan ısmarla", name), () => Hud.ScreenOf("Order"), button: true);
        }
        var buy = Shop.ShelfPlaces.UnitToBuy([product]);
        var full = Shop.Storeroom.HomeUnit(product) != null;
        if (full && !MayStand(buy)) return false;
        var unitName = Tr.Lowered(buy!.DisplayName);
        var lacks = full ? Tr.F("Yeni ürün <b>{0}</b>: yer kalmadı, bir {1} daha kur", name, unitName) : UnitFirst(name, unitName, floor);
        return TellFresh(lacks, Place, button: true);

        bool MayStand(UnitKind? another) =>
            another != null && Shop.Purse.CanAfford(another.Price) && Shop.Grid.FirstFree(another, floor) >= 0;

        Vector2? Place() => Hud.ScreenOf(floor == Shop.ViewFloor ? "Edit" : TowardsFloor(floor));
    }

    string UnitFirst(string name, string unit, int floor)
    {
        if (floor == Shop.ViewFloor) return Tr.F("Yeni ürün <b>{0}</b>: önce bir {1} kur", name, unit);
        var number = ShopFloors.Number(floor);
        if (number < 1) return Tr.F("Yeni ürün <b>{0}</b>: zemin katta bir {1} kur", name, unit);
        return Tr.F("Yeni ürün <b>{0}</b>: {1}. katta bir {2} kur", name, number, unit);
    }

    // False: what it is about is out of sight, or the player has heard it lately.
    bool TellFresh(string text, Func<Vector2?> anchor, bool button)
    {
        if (anchor() == null) return false;
        again["fresh"] = Time.Real + FreshRest;
        if (!Rested(text)) return false;
        Tell("fresh", FreshRest, text, anchor, button);
        return true;
    }

    /// <summary>Whether a piece of advice has rested long enough: true once, then not for so many days.</summary>
    public bool Rested(string text, int days = AdviceRestDays)
    {
        if (advised.TryGetValue(text, out int day) && State.Day - day < days) return false;
        advised[text] = State.Day;
        return true;
    }

    bool TellToBake(string name)
    {
        if (Shop.Bakery.Oven is not { Baking: null }) return false;
        var text = Tr.F("Yeni ürün <b>{0}</b>: kafedeki fırında pişir", name);
        if (Shop.ViewFloor == Cafe.Floor) return TellFresh(text, () => Shop.Cafe.OvenOnScreen, button: false);
        return TellFresh(text, () => Hud.ScreenOf(TowardsFloor(Cafe.Floor)), button: true);
    }

    // The one that a filled cart would bring first. What only a later unit can hold isn't spoken of yet.
    ProductDefinition? NextUnsold()
    {
        var unsold = Catalog.Products.Where(product =>
            Shop.ProductOpen(product) && !Shop.Album.Known(product) && Shop.Stock.Of(product).OnShelf < 1);
        return Shop.Ordering.NewInTurn(unsold).FirstOrDefault(product =>
            Shop.Storeroom.HomeUnit(product) != null || Shop.ShelfPlaces.UnitToBuy([product]) is { } unit && Progress.IsUnlocked(unit));
    }

    Vector2? UnitPoint(Unit unit)
    {
        if (!unit.Alive) return null;
        if (unit.Floor != Shop.ViewFloor) return Hud.ScreenOf(TowardsFloor(unit.Floor));
        return Shop.ScreenPoint(unit.Node.Position + new Vector3(0, unit.Kind.Height + 0.1f, -unit.Kind.Depth));
    }

    string TowardsFloor(int floor) => floor > Shop.ViewFloor ? "FloorUp" : "FloorDown";
}
