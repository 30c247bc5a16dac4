namespace Pennyway;

// Takes the player to where a goal is done, at a tap on it.
partial class NextGoal
{
    const float FloorRideSeconds = 0.9f;
    const float HandSeconds = 30;
    const int MostNamed = 3;                                              // goods

    readonly List<string> lines = [];                                     // that are pointless once the unit stands
    UnitKind? unit;                                                       // being led to its place
    float until;
    int unitsBefore;                                                      // units

    /// <summary>The kind of unit for which the hand shows the player a place.</summary>
    public UnitKind? Leading => unit;

    void Follow()
    {
        var next = ShopGoals.Next(Shop);
        Sounds.Click();
        var due = next.Kind == GoalKind.License ? Progress.Price(next.License) : next.Cost;     // on the card: a shelf comes later
        var leavesLittle = next.Unit == null && Shop.Purse.CanAfford(due) && ShopGoals.Savings(Shop, next) < next.Cost;
        switch (next.Kind)
        {
            case GoalKind.Goods: FillBareShelf(); break;
            case GoalKind.Unit: LeadTo(next.Unit!, next.Id.StartsWith("unit_", StringComparison.Ordinal)); break;
            case GoalKind.License: Shop.Licensing.OpenLicense(next.License!); break;
            case GoalKind.Level when Progress.LevelWaits: Hud.ToastNow(Shop.Levels.About); break;
            case GoalKind.Level: Hud.ToastNow(Tr.F("{0}: {1}. Ustalık satışla gelir.", next.Title, next.Reason)); break;
            case GoalKind.Star or GoalKind.Week: Shop.Reputation.Open(); break;
            case GoalKind.Floor: FollowFloor(Shop.OpenFloors); break;
            case GoalKind.Project: Shop.Projects.OpenCard(); break;
            case GoalKind.Decor: Shop.Decorating.Open(DecorCatalog.Find(next.Id["decor_".Length..])); break;
            case GoalKind.Upgrade: Shop.TillGear.Card.Show(); break;
            case GoalKind.Quest: Shop.Quests.OpenQuests(); break;
        }
        if (leavesLittle) Hud.ToastNow(Tr.Get("Mala az para kalır"));     // over the card, before anything is paid
    }

    // To the shelf while goods for it lie in the storeroom, else to the wholesaler.
    void FillBareShelf()
    {
        if (ShopGoals.BareShelf(Shop) is not var (shelf, goods)) return;
        if (goods.Find(good => State.GoodsOf(good) > 0) is not { } stored)
        {
            Shop.Ordering.Sheet.ShowFirst(goods);
            return;
        }
        Shop.ShelfView.EnterShelf(shelf);
        Shop.ShelfView.TakeBox(stored);
    }

    /// <summary>Leads the player to where a unit can stand, or first to the licence that it needs. One that comes later stays where it is.</summary>
    public void LeadTo(UnitKind wanted, bool goodsWait = true)
    {
        if (!Reached(wanted.UnlockLevel)) return;
        if (Progress.MissingLicense(wanted) is { } license)
        {
            Shop.Licensing.OpenLicense(license);
            return;
        }
        Hud.CloseModal();
        var here = Shop.Mode == ShopMode.Build && ShopGrid.AllowedOn(wanted, Shop.ViewFloor);       // a till is at home on every storey
        var floor = here ? Shop.ViewFloor : ShopFloors.Of(wanted.Storage);
        if (floor == Shop.ViewFloor || floor >= Shop.OpenFloors)
        {
            LeadToPlace(wanted, goodsWait);
            return;
        }
        if (Shop.Mode is not (ShopMode.Roam or ShopMode.Build)) Shop.Modes.Leave();             // a close-up stays on its storey
        Shop.Editing.GoToFloor(floor);
        Shop.Later(FloorRideSeconds, () =>
        {
            if (Shop.ViewFloor == floor && Shop.Mode is ShopMode.Roam or ShopMode.Build) LeadToPlace(wanted, goodsWait);
        });
    }

    void LeadToPlace(UnitKind wanted, bool goodsWait)
    {
        Shop.Editing.EnterBuild();
        var waiting = ShopGoals.WaitingProducts(Shop, wanted.Storage);
        (unit, until, unitsBefore) = (wanted, Time.Real + HandSeconds, Grid.Units.Count);
        if (!Shop.Purse.CanAfford(wanted.Price)) Say(Tr.F("{0} için {1} lazım", wanted, Money.Whole(wanted.Price)));
        else if (ShopGoals.Savings(Shop, Goal.None with { Goods = waiting }) < wanted.Price) Say(Tr.Get("Mala az para kalır"));
        if (goodsWait) TellWaiting(waiting);
        if (FreeSpot(wanted) is { } spot) Camera.Roam(spot.X);
        Shop.Editing.Layer.ReachUnitCard(wanted);
    }

    void Say(string line)
    {
        lines.Add(line);
        Hud.Toast(line);
    }

    void TellWaiting(List<ProductDefinition> goods)
    {
        if (goods.Count == 0) return;
        Say(Tr.F("Raf bekliyor: {0}", Tr.Listed([.. Shop.Ordering.NewInTurn(goods).Select(good => good.DisplayName)], MostNamed)));
    }

    void FollowFloor(int floor)
    {
        if (Shop.ViewFloor == floor) Shop.Storeys.Offer(floor);
        else if (Shop.Storeys.Allowed(floor)) Camera.GoToFloor(floor);
    }

    /// <summary>Where the first free place for a unit of this kind is, on the storey in view.</summary>
    public Vector3? FreeSpot(UnitKind unit) =>
        Grid.FirstFree(unit, Grid.Floor) is >= 0 and var cell ? Grid.PositionOf(unit, cell) : null;

    // A hand shows where the unit goes, until one stands or the player does something else.
    void PointToPlace()
    {
        if (unit == null) return;
        var carrying = Shop.Editing.Build.Carrying;
        var stands = Grid.Units.Count > unitsBefore;
        if (stands || Shop.Mode != ShopMode.Build || Hud.ModalOpen || Shop.Guided || Time.Real > until && !carrying)
        {
            unit = null;
            foreach (var line in lines) Hud.Toasts.Unsay(line);
            lines.Clear();
            Hud.Point(null);
            return;
        }
        IGuideStage guide = Shop.Guide;
        var spot = FreeSpot(unit) is { } place ? guide.OnScreen(place + new Vector3(Guide.BesideShelf, Guide.HandHeight, 0)) : null;
        if (carrying) Hud.Point(spot);
        else Hud.Drag(guide.OnScreen("Unit_" + unit.Id), spot);
    }
}
