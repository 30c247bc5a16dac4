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

    /// <summary>Goes where the pill leads. Under a hand that was on its way it may have changed: then the goal before is meant,
    /// or nothing if that is over.</summary>
    public void Follow()
    {
        if (surprised && former.Kind != GoalKind.None)
        {
            if (!IsDone(former) && !MarketGoals.Met(Seen, former)) Lead(former);
            return;
        }
        if (shown.Kind == GoalKind.None || IsDone(shown)) Choose();
        else Lead(shown);
    }

    void Lead(Goal goal)
    {
        if (goal.IsDream) FollowDream();
        else Follow(goal);
    }

    /// <summary>Shows the player what the shop saves for; what a level brings only says which.</summary>
    public void FollowDream()
    {
        var dream = MarketGoals.Dream(Seen);
        if (Progress.Level >= dream.Level)
        {
            Follow(MarketGoals.FirstStep(Seen, dream));
            return;
        }
        Sounds.Click();
        var price = dream.Cost < 1 ? "" : " · " + Money.Whole(dream.Cost);
        Hud.ToastNow($"{dream.Title} · {Tr.F("Seviye {0}", dream.Level)}{price}");
    }

    void Follow(Goal next)
    {
        Sounds.Click();
        switch (next.Kind)
        {
            case GoalKind.Unit when next.Unit != null: FollowUnit(next, next.Unit); break;
            case GoalKind.License when next.License != null: Shop.Licensing.OpenLicense(next.License); break;
            case GoalKind.Level when Progress.LevelWaits: Hud.ToastNow(Shop.Levels.About); break;
            case GoalKind.Level: Hud.ToastNow(Tr.F("{0}: {1}. Satış yaptıkça seviye dolar.", next.Title, next.Reason)); break;
            case GoalKind.Star or GoalKind.Week: Shop.Reputation.Open(); break;
            case GoalKind.Floor: FollowFloor(Shop.OpenFloors); break;
            case GoalKind.Project: Shop.Projects.OpenCard(); break;
            case GoalKind.Decor: Shop.Decorating.Open(DecorCatalog.Find(next.Id["decor_".Length..])); break;
            case GoalKind.Upgrade: Shop.TillGear.Card.Show(); break;
            case GoalKind.Quest: Shop.Quests.OpenQuests(); break;
            case GoalKind.Stock when next.Unit != null: Hands.ToFill(next.Unit); break;
            case GoalKind.Helper: Shop.Hiring.Open(job: Wanted(next)); break;
            case GoalKind.Hands: Hands.Find(next)?.Go(); break;
            case GoalKind.Room: Shop.Home.EnterForMore(); break;
            case GoalKind.Treat: Treats.OpenGoals().FirstOrDefault(treat => treat.Goal.Id == next.Id).Go?.Invoke(); break;
        }
    }

    static StaffRole Wanted(Goal helper) => StaffRoles.Offered.First(role => helper.Id == MarketGoals.HelperId(role));

    /// <summary>Leads the player to a unit that goods wait for.</summary>
    public void LeadTo(UnitKind wanted)
    {
        var goal = new Goal(GoalKind.Unit, $"unit_{wanted.Storage}", wanted.DisplayName, "", wanted.Price, wanted.Icon, wanted);
        FollowUnit(goal, wanted);
    }

    /// <summary>Does something once the player stands on that storey, if it is open.</summary>
    public void OnFloor(int floor, Action then)
    {
        if (floor == Shop.ViewFloor || floor >= Shop.OpenFloors)
        {
            then();
            return;
        }
        Camera.GoToFloor(floor);
        Shop.Later(FloorRideSeconds, () =>
        {
            if (Shop.ViewFloor == floor && Shop.Mode == MarketMode.Roam) then();
        });
    }

    void FollowUnit(Goal goal, UnitKind wanted) => OnFloor(ShopFloors.Of(wanted.Storage), () => LeadToPlace(goal, wanted));

    void LeadToPlace(Goal goal, UnitKind wanted)
    {
        Shop.Editing.EnterBuild();
        (unit, until, unitsBefore) = (wanted, Time.Real + HandSeconds, Grid.Units.Count);
        if (!Shop.Purse.CanAfford(goal.Cost)) Say(Tr.F("{0} için {1} gerekiyor", wanted, Money.Whole(goal.Cost)));
        if (goal.Id.StartsWith("unit_", StringComparison.Ordinal)) TellWaiting(MarketGoals.WaitingProducts(Seen, wanted.Storage));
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
        Say(Tr.F("Raf bekliyor: {0}", Tr.Listed([.. goods.Select(good => good.DisplayName)], MostNamed)));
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
        if (stands || Shop.Mode != MarketMode.Build || Hud.ModalOpen || Shop.Guided || Time.Real > until && !carrying)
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
