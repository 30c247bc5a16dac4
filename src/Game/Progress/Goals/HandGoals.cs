namespace Pennyway;

/// <summary>Something for the player's own hands: how far it is, what it brings, and the way to where it is done.</summary>
public sealed record HandGoal(Goal Goal, Action Go)
{
    public float Fill { get; init; }
    public string Value { get; init; } = "";
}

/// <summary>What the player's own hands could do for the shop at this moment, the dearest first:
/// nobody on the staff takes it over, and none of it costs much.</summary>
public sealed partial class HandGoals(MarketDirector shop)
{
    const int FirstDay = 2;                                               // the shop's
    const int ManyWaiting = 4;                                            // people in line, from whom on a till wants help
    const int FewWaiting = 2;                                             // people in line: with fewer it no longer wants any
    const int LeftPackedDays = 7;

    readonly HashSet<ProductDefinition> shown = [];                       // on any shelf, when last looked; kept, for it is long
    bool helping;                                                         // the line was long, and is no short one yet

    MarketState State => shop.State;

    /// <summary>All that can be done by hand now, looked through only as far as somebody asks.</summary>
    public IEnumerable<HandGoal> OpenGoals()
    {
        if (shop.Guided || State.Day < FirstDay) return [];
        return Wishes().Concat(AtTill()).Concat(AtShelves()).Concat(Tasks()).Concat(ForOthers());
    }

    public HandGoal? Find(Goal goal) => OpenGoals().FirstOrDefault(hand => hand.Goal.Id == goal.Id);

    static HandGoal ByHand(string id, string title, string about, Sprite? picture, Action go) =>
        new(new(GoalKind.Hands, id, title, about, 0, picture), go);

    // Marks the goal as one that can't wait.
    static HandGoal Press(HandGoal hand) => hand with { Goal = hand.Goal with { Pressing = true } };

    Sprite? Icon(string name) => shop.Catalog.Icon(name);

    // What regulars asked for, and the tills ---------------------------------------------------------------------------

    IEnumerable<HandGoal> Wishes()
    {
        foreach (var (regular, product, count, have, due) in shop.PutAside.Lacking)
        {
            if (shop.Storeroom.Used >= shop.Storeroom.Capacity || !shop.Purse.CanAfford(shop.Ordering.BoxPrice(product))) continue;
            var what = $"{regular.Name} · {StockWords.Some(count, product)}";
            var wish = ByHand($"wish_{regular.Id}_{due}", what, Tr.Get("Sipariş ver"), regular.Portrait, Order);
            yield return Press(wish) with
            {
                Fill = have / (float)count,
                Value = $"{have} / {count}",
            };

            void Order() => shop.Ordering.Sheet.ShowFor([product]);
        }
    }

    // What can be done at the till: somebody takes money there, and more hands would help.
    IEnumerable<HandGoal> AtTill()
    {
        var waiting = shop.Tills.All.Max(till => till.Line.Waiting);
        helping = shop.Day.Trading && !shop.Workload.Alone && !shop.Rush.Met && waiting >= (helping ? FewWaiting : ManyWaiting);
        if (!helping) yield break;
        yield return Press(ByHand("help_till", Tr.Get("Kasada yardım et"), "", Icon("till"), shop.TillView.Enter) with
        {
            Value = shop.Rush.On ? shop.Rush.Score : CardKit.Number(waiting),
        });
    }

    // Shelves ----------------------------------------------------------------------------------------------------------

    IEnumerable<HandGoal> AtShelves()
    {
        var stocker = shop.Staff.Works(StaffRole.Stocker);
        if (!shop.Day.Closed && (Bare(stocker, product => State.Units(product) > 0) ?? NewMachine) is { } stored)
            yield return Press(ToShelf(stored));
        if (!stocker && !shop.Day.AfterHours && Unfilled is { } unfilled) yield return Press(ToShelf(unfilled));
        if (shop.Day.Trading && Bare(shop.Buyers.OrdersItself, MayOrder) is { } gone)
            yield return ToWholesaler(gone, () => OrderAnew(gone));
        if (Untouched is not { } untouched) yield break;

        var goods = new Shelving(shop.NextGoal.Seen).GoodsFor(untouched.Kind);
        if (WaitedFor(untouched.Kind) != null) yield return Press(ToShelf(untouched));
        else if (goods.Exists(MayPay)) yield return Press(ToWholesaler(untouched, () => shop.Ordering.Sheet.ShowFor(goods)));
    }

    void OrderAnew(Unit unit) => shop.Ordering.Sheet.ShowFor([.. SoldOut(unit).Where(MayOrder)]);
    bool MayPay(ProductDefinition product) => shop.Purse.CanAfford(shop.Ordering.BoxPrice(product));

    HandGoal ToShelf(Unit unit) => Fill(unit, Tr.Get("Boş raf"), () => shop.ShelfView.EnterShelf(unit));
    static HandGoal ToWholesaler(Unit unit, Action order) => Fill(unit, Tr.Get("Sipariş ver"), order);

    static HandGoal Fill(Unit unit, string about, Action go) =>
        ByHand("fill_" + unit.Kind.Id, Tr.F("Doldur: {0}", unit.Kind), about, unit.Kind.Icon, go);

    // A shelf or a machine on the ground floor that has sold out of something.
    // `helped`: the staff see to that, but for a machine of the player's own, which is spoken of once it stands empty.
    Unit? Bare(bool helped, Predicate<ProductDefinition> mended) => shop.Grid.Units.FirstOrDefault(unit =>
        unit.Floor == 0
        && (!helped || unit is { Mine: true, Vend: { Alive: true, Goods: 0 } })
        && unit.Sections.Any(section => IsSoldOut(section) && mended(section.Product!)));

    // A machine that the player has never filled, while goods for it lie in the storeroom: no stocker touches it.
    Unit? NewMachine => shop.Grid.Units.FirstOrDefault(unit =>
        unit is { Floor: 0, Mine: true, Vend.Alive: true }
        && unit.Sections.All(static section => section.Product == null)
        && shop.Catalog.Products.Exists(product => State.Units(product) > 0 && unit.Sections.Any(section => section.Accepts(product))));

    // A shelf on the ground floor with room for goods that lie in the storeroom, stand nowhere yet and suit its sign.
    // The first of an aisle go wherever there is room.
    Unit? Unfilled
    {
        get
        {
            shown.Clear();
            foreach (var unit in shop.Grid.Units)
                foreach (var section in unit.Sections) if (section.Product != null) shown.Add(section.Product);
            var stored = shop.Catalog.Products.FindAll(product => State.Units(product) > 0 && !shown.Contains(product));
            if (stored.Count == 0) return null;
            var shelves = shop.Grid.Units.Where(static unit => unit.Floor == 0 && !Vending.IsVend(unit.Kind));
            var places = shelves.SelectMany(static unit => unit.Sections);
            var free = places.Where(static section => section is { Product: null, Incoming: 0 }).ToList();
            var first = stored.FindAll(product => !HasAisle(product));
            return (free.Find(section => Suits(section, stored)) ?? free.Find(section => first.Exists(section.Accepts)))?.Unit;
        }
    }

    // A unit that was bought and never stocked, while people are in.
    Unit? Untouched => !shop.Day.Trading ? null : shop.Grid.Units.FirstOrDefault(unit =>
        !Vending.IsVend(unit.Kind)
        && unit.Sections.Count > 0
        && unit.Sections.All(section => section is { Product: null, Incoming: 0 }));

    bool HasAisle(ProductDefinition product) =>
        shop.Grid.Units.Any(unit => ShelfSigns.Holds(ShelfSigns.CategoryOf(unit), product));

    /// <summary>Leads to where such a unit is filled:
    /// to the shelf while goods for it stand in the storeroom, else to the wholesaler.</summary>
    public void ToFill(UnitKind kind)
    {
        if (WaitedFor(kind) is { } unit) shop.NextGoal.OnFloor(unit.Floor, () => shop.ShelfView.EnterShelf(unit));
        else shop.Ordering.Sheet.ShowFor(new Shelving(shop.NextGoal.Seen).GoodsFor(kind));
    }

    public bool HasGoodsFor(UnitKind kind) => WaitedFor(kind) != null;

    // One of this kind with a bare place for something in the storeroom: for what it has sold out of, or what stands nowhere yet.
    Unit? WaitedFor(UnitKind kind)
    {
        var fresh = new Shelving(shop.NextGoal.Seen).Unshown().FindAll(product => State.Units(product) > 0);
        return shop.Grid.Units.FirstOrDefault(unit => unit.Kind == kind && unit.Sections.Any(Waits));

        bool Waits(Section section) =>
            section is { IsEmpty: true, Incoming: 0 } && (section.Product is { } sold ? State.Units(sold) > 0 : Suits(section, fresh));
    }

    // Whether some of the goods belong there, or fit and are welcome under the shelf's sign.
    static bool Suits(Section section, List<ProductDefinition> goods)
    {
        var place = new Compartment(section.Unit.Kind, section.Product, section.IsEmpty, section);
        return goods.Exists(place.Takes);
    }

    static IEnumerable<ProductDefinition> SoldOut(Unit unit) =>
        unit.Sections.Where(IsSoldOut).Select(section => section.Product!).Distinct();

    static bool IsSoldOut(Section section) => section is { Product: not null, IsEmpty: true, Incoming: 0 };

    bool MayOrder(ProductDefinition product) =>
        State.Units(product) == 0
        && shop.Orders.Pending(product) == 0
        && shop.Ordering.Orderable(product)
        && MayPay(product);

    // Today's tasks, and whoever else would be glad ----------------------------------------------------------------------

    IEnumerable<HandGoal> Tasks()
    {
        foreach (var task in shop.Quests.ByHandToday)
        {
            if (WayTo(task.kind) is not { } way) continue;
            var picture = shop.Quests.TaskPicture(task.kind, task.picture);
            yield return ByHand($"task_{task.kind}", Quests.TaskLine(task), Tr.Get("Görevler"), picture, way) with
            {
                Fill = task.progress / (float)task.target,
                Value = $"+{Money.Whole(task.reward)}",
            };
        }
    }

    IEnumerable<HandGoal> ForOthers()
    {
        if (shop.Garden.Ripe > 0 && shop.Quests.Asking(Deeds.Harvest) == null)
            yield return ByHand("garden_ripe", HarvestAll, "", Icon("flower"), ToRipePots);
        if (CatComesToEat && !shop.CatCare.Bond.FedToday)
            yield return ByHand("cat_food", Tr.Get("Kediye mama ver"), Tr.Get("Ruvev"), Icon("cat"), shop.CatCare.FeedFromCard);
        if (Friend is { Regular: { } regular } friend)
        {
            var title = Tr.F("{0} ile sohbet et", regular.Name);
            var chat = ByHand("hello_" + regular.Id, title, "", regular.Portrait, () => ToFriend(friend));
            yield return chat with { Value = Tr.F("+{0} itibar", 1) };
        }
        if (shop.Home.Open && State.Flat.Visited && Unpacked is { } piece)
        {
            var waits = Tr.Get("Evinde yer bekliyor");
            yield return ByHand("home_" + piece.Id, piece.Name, waits, piece.Icon, () => shop.Home.EnterToUnpack(piece));
        }
    }

    // By day from wherever she is: advice that came and went with her walks couldn't be followed. At night she isn't woken.
    bool CatComesToEat => shop.Cat.Alive && (shop.Cat.AtHome || !shop.Day.AfterHours);

    /// <summary>Somebody who would like a word: the first chat of the day does the shop's name good.</summary>
    public Shopper? Friend => ChattedToday ? null : shop.People.Shoppers.FirstOrDefault(one =>
        one is { Alive: true, Regular: not null, BeenInside: true, Paid: false, AtTill: false }
        && ShopFloors.At(one.Node.Position.Y) == 0);

    bool ChattedToday => State.Data.chatDay == State.Day && State.Data.chatRewards > 0;

    // A piece that still lies in the flat's tray, though there is a place for it.
    HomeItem? Unpacked => shop.Day.ShoppersIn || LeavesItPacked ? null
        : shop.Catalog.Furniture.Find(piece => State.Flat.Spare(piece) > 0 && State.Flat.RoomFor(piece) != null);

    // Whether the player leaves furniture packed: once it was spoken of in vain, nothing is said of it for some days.
    bool LeavesItPacked => State.Data.advice.Exists(told =>
        told.about == "home"
        && told.day < State.Day
        && told.day > State.Day - LeftPackedDays
        && shop.Catalog.Furniture.Exists(piece => told.goal == "home_" + piece.Id && State.Flat.Spare(piece) > 0));
}
