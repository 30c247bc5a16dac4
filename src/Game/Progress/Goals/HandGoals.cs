namespace Pennyway;

/// Something for the player's own hands: how far it is, what it brings, and the way to where it is done.
public sealed record HandGoal(Goal Goal, Action Go)
{
    public float Fill { get; init; }
    public string Value { get; init; } = "";
}

/// What the player's own hands could do for the shop at this moment, the dearest first: nobody on the staff takes it over, and none of it costs much.
public sealed class HandGoals(MarketDirector shop)
{
    const int ManyWaiting = 4, FewWaiting = 2;
    const float ShownFor = 6, Ride = 1.1f;                                // seconds; no way to the garden takes longer
    const int LeftPacked = 7;                                             // days

    static readonly Vector3 OverCat = new(0, 0.35f, 0);

    bool helping;                                                         // the line was long, and is no short one yet

    MarketState State => shop.State;

    public IEnumerable<HandGoal> Open()
    {
        if (shop.Guided || State.Day < 2) yield break;
        foreach (var (regular, product, count, have, due) in shop.PutAside.Lacking)
            if (shop.Storeroom.Used < shop.Storeroom.Capacity && shop.Purse.CanAfford(shop.Ordering.BoxPrice(product)))
                yield return Press(ByHand($"wish_{regular.Id}_{due}", $"{regular.Name} · {StockWords.Some(count, product)}", Tr.Get("Sipariş ver"), regular.Portrait, () => shop.Ordering.Sheet.ShowFor([product])) with
                {
                    Fill = have / (float)count, Value = $"{have} / {count}",
                });
        if (LongLine is { } line) yield return Press(line);
        if (!shop.Day.Closing && Bare(shop.Staff.Works(StaffRole.Stocker), product => State.Units(product) > 0) is { } stored)
            yield return Press(Fill(stored, Tr.Get("Boş raf"), () => shop.ShelfView.EnterShelf(stored)));
        if (!shop.Staff.Works(StaffRole.Stocker) && !shop.Day.AfterHours && Unfilled is { } unfilled) yield return Press(Fill(unfilled, Tr.Get("Boş raf"), () => shop.ShelfView.EnterShelf(unfilled)));
        if (shop.Day.Trading && Bare(shop.Buyers.OrdersItself, MayOrder) is { } gone) yield return Fill(gone, Tr.Get("Sipariş ver"), () => shop.Ordering.Sheet.ShowFor([.. SoldOut(gone).Where(MayOrder)]));
        if (Untouched is { } untouched && new Shelving(shop.NextGoal.Seen).GoodsFor(untouched.Definition) is { Count: > 0 } goods && shop.Purse.CanAfford(goods.Min(shop.Ordering.BoxPrice)))
            yield return Press(Fill(untouched, Tr.Get(WaitedFor(untouched.Definition) == null ? "Sipariş ver" : "Boş raf"), () => ToFill(untouched.Definition)));
        foreach (var task in shop.Quests.ByHandToday)
            if (WayTo(task.kind) is { } way) yield return ByHand($"task_{task.kind}", Quests.TaskLine(task), Tr.Get("Görevler"), shop.Quests.TaskPicture(task.kind, task.picture), way) with
            {
                Fill = task.progress / (float)task.target, Value = $"+{Money.Whole(task.reward)}",
            };
        if (shop.Garden.Ripe > 0 && shop.Quests.Asking(MissionKeys.Harvest) == null) yield return ByHand("garden_ripe", HarvestAll, "", Icon("flower"), () => Lead(HarvestAll, RipePot));
        if (shop.Cat is { Alive: true, AtHome: true } && !shop.CatCare.Bond.FedToday) yield return ByHand("cat_food", Tr.Get("Mama ver"), Tr.Get("Ruvev"), Icon("cat"), shop.CatCare.FeedFromCard);
        if (Friend is { } friend) yield return ByHand("hello_" + friend.Regular!.Id, Tr.F("{0} ile sohbet et", friend.Regular.Name), "", friend.Regular.Portrait, () => ToFriend(friend)) with { Value = Tr.F("+{0} itibar", 1) };
        if (shop.Home.Open && Unpacked is { } piece) yield return ByHand("home_" + piece.Id, piece.Name, Tr.Get("Evinde yer bekliyor"), piece.Icon, () => shop.Home.EnterToUnpack(piece));
    }

    /// It can't wait.
    static HandGoal Press(HandGoal hand) => hand with { Goal = hand.Goal with { Pressing = true } };

    /// Somebody takes money, and more hands would help.
    HandGoal? LongLine
    {
        get
        {
            var waiting = shop.Tills.All.Max(till => till.Line.Waiting);
            helping = shop.Day.Trading && !shop.Pace.Alone && !shop.Rush.Met && waiting >= (helping ? FewWaiting : ManyWaiting);
            return !helping ? null : ByHand("help_till", Tr.Get("Kasada yardım et"), "", Icon("till"), shop.TillView.Enter) with { Value = shop.Rush.On ? shop.Rush.Score : CardKit.Number(waiting) };
        }
    }

    static HandGoal Fill(Fixture unit, string about, Action go) => ByHand("fill_" + unit.Definition.Id, Tr.F("Doldur: {0}", unit.Definition), about, unit.Definition.Icon, go);

    /// A shelf or a machine on the ground floor that has sold out of something. `helped`: the staff see to that, but for a machine of the player's own, which is spoken of once it stands empty.
    Fixture? Bare(bool helped, Predicate<ProductDefinition> mended) => shop.Grid.Units.FirstOrDefault(unit =>
        unit.Floor == 0 && (!helped || unit is { Mine: true, Vend: { Alive: true, Units: 0 } }) && unit.Sections.Any(section => IsSoldOut(section) && mended(section.Product!)));

    /// A shelf on the ground floor with room for goods that lie in the storeroom and stand nowhere yet, best one whose sign they suit.
    Fixture? Unfilled
    {
        get
        {
            var shown = shop.Grid.Units.SelectMany(unit => unit.Sections).Select(section => section.Product).OfType<ProductDefinition>().ToHashSet();
            var stored = shop.Catalog.Products.FindAll(product => State.Units(product) > 0 && !shown.Contains(product));
            if (stored.Count == 0) return null;
            var free = shop.Grid.Units.Where(static unit => unit.Floor == 0 && !Vending.IsVend(unit.Definition)).SelectMany(static unit => unit.Sections).Where(static section => section is { Product: null, Incoming: 0 }).ToList();
            return (free.Find(section => stored.Exists(new Compartment(section.Fixture.Definition, null, true, section).Takes)) ?? free.Find(section => stored.Exists(section.Accepts)))?.Fixture;
        }
    }

    /// Bought and never stocked, while people are in.
    Fixture? Untouched => !shop.Day.Trading ? null
        : shop.Grid.Units.FirstOrDefault(unit => !Vending.IsVend(unit.Definition) && unit.Sections.Count > 0 && unit.Sections.All(section => section is { Product: null, Incoming: 0 }));

    /// To the shelf while goods for it stand in the storeroom, else to the wholesaler.
    public void ToFill(FixtureDefinition kind)
    {
        if (WaitedFor(kind) is { } unit) shop.NextGoal.OnFloor(unit.Floor, () => shop.ShelfView.EnterShelf(unit));
        else shop.Ordering.Sheet.ShowFor(new Shelving(shop.NextGoal.Seen).GoodsFor(kind));
    }

    /// One of this kind with a bare place for something in the storeroom.
    Fixture? WaitedFor(FixtureDefinition kind) => shop.Grid.Units.FirstOrDefault(unit => unit.Definition == kind
        && unit.Sections.Any(section => section is { IsEmpty: true, Incoming: 0 } && shop.Catalog.Products.Exists(product => State.Units(product) > 0 && section.Accepts(product))));

    static IEnumerable<ProductDefinition> SoldOut(Fixture unit) => unit.Sections.Where(IsSoldOut).Select(section => section.Product!).Distinct();

    static bool IsSoldOut(Section section) => section is { Product: not null, IsEmpty: true, Incoming: 0 };

    bool MayOrder(ProductDefinition product) =>
        State.Units(product) == 0 && shop.Orders.Pending(product) == 0 && shop.Ordering.Orderable(product) && shop.Purse.CanAfford(shop.Ordering.BoxPrice(product));

    public HandGoal? Find(Goal goal) => Open().FirstOrDefault(hand => hand.Goal.Id == goal.Id);

    static HandGoal ByHand(string id, string title, string about, Sprite? picture, Action go) => new(new(GoalKind.Hands, id, title, about, 0, picture), go);

    Sprite? Icon(string name) => shop.Catalog.Icon(name);

    /// Would like a word: the first chat of the day does the shop's name good.
    public Customer? Friend => State.Data.chatDay == State.Day && State.Data.chatRewards > 0 ? null
        : shop.Customers.Shoppers.FirstOrDefault(one => one is { Alive: true, Regular: not null, BeenInside: true, Paid: false, AtTill: false } && ShopFloors.At(one.Node.Position.Y) == 0);

    /// It still lies in the flat's tray, and there is a place for it. Whoever left the last one there that was spoken of hears no more of it for some days.
    HomeItem? Unpacked => shop.Day.CustomersIn || State.Data.advice.Exists(told => told.about == "home" && told.day < State.Day && told.day > State.Day - LeftPacked && Waits(told.goal)) ? null
        : shop.Catalog.Furniture.Find(piece => State.Flat.Spare(piece) > 0 && State.Flat.RoomFor(piece) != null);

    bool Waits(string goal) => shop.Catalog.Furniture.Exists(piece => goal == "home_" + piece.Id && State.Flat.Spare(piece) > 0);

    /// To where a task is done by hand. Null: there is nothing of it to do just now.
    public Action? WayTo(string task) => task switch
    {
        MissionKeys.Cat when shop.Cat is { Alive: true, AtHome: true } cat => () => ToTask(task, () => cat is { Alive: true, AtHome: true } ? cat.Node.Position + OverCat : null),
        MissionKeys.Water when shop.Garden.Thirsty.Any() => () => ToTask(task, () => shop.Garden.Thirsty.Any() ? shop.Garden.PotTop(shop.Garden.Thirsty.First()) : null),
        MissionKeys.Harvest when shop.Garden.Ripe > 0 => () => ToTask(task, RipePot),
        MissionKeys.Spill when shop.Spills.Field.Spills is [var spill, ..] => () => GoTo(spill.Center),
        MissionKeys.Activity when Upstairs is { } spot => () => GoTo(spot),
        MissionKeys.Routine when shop.Routines.Offered is [var first, ..] && (first != RoutineIds.Sign || shop.Orders.PendingBoxes == 0) => () => shop.Routines.Begin(first),      // nobody opens the shop while the van is on its way
        MissionKeys.Pack when shop.Phone is { Working: true, Order: not null } => shop.Phone.Open,
        MissionKeys.Combo when shop.Day.Trading && shop.MainTill.Line.Waiting > 0 => shop.TillView.Enter,
        _ => null,
    };

    Vector3? Upstairs => Enumerable.Range(1, ShopFloors.Count - 1).SelectMany(shop.Activities.Open).FirstOrDefault()?.Spot;

    /// Whoever stands there already is shown what is meant, in the task's own words.
    void ToTask(string task, Func<Vector3?> place)
    {
        if (shop.Quests.Asking(task) is { } asked) Lead(Quests.TaskLine(asked), place);
    }

    void Lead(string words, Func<Vector3?> place)
    {
        if (place() is not { } at) return;
        GoTo(at);
        PointOut(words, place);
    }

    string HarvestAll => Tr.F("Bahçeden {0} saksı topla", shop.Garden.Ripe);

    Vector3? RipePot() => shop.Garden.Ripe > 0 ? shop.Garden.PotTop(shop.Garden.FirstRipe) : null;

    /// Names alone tell a newcomer nothing, and the friend walks on.
    void ToFriend(Customer friend) =>
        Lead(Tr.F("{0} ile sohbet et", friend.Regular!.Name), () => Friend != null && friend is { Alive: true, AtTill: false } ? friend.Node.Position + HeadSigns.AboveHead : null);

    Vector2? Seen(Vector3? place) => shop is { ViewFloor: 0, Camera: { Busy: false, FloorMoving: false } } && place is { } at ? shop.ScreenPoint(at) : null;

    /// Whoever stands there is shown what is meant.
    void PointOut(string words, Func<Vector3?> place) => shop.Later(Seen(place()) == null ? Ride : 0, () =>
    {
        if (place() != null) shop.Hud.ShowHint(words, () => Seen(place()), ShownFor, 10);
    });

    void GoTo(Vector3 place)
    {
        if (ShopFloors.At(place.Y) is var floor && floor != shop.ViewFloor) shop.Camera.GoToFloor(floor, at: place.X);
        else shop.Camera.Roam(place.X);
    }
}
