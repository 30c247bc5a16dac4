/*
 * Turns a tap on the goal into the place or panel where it is pursued, and for a unit leads the
 * player's hand to a free spot. FollowGoal asks MarketGoals.Next afresh and branches on the kind.
 * For a unit, FollowUnit first rides to the right storey if need be, then enters build mode and
 * sets guideUnit, guideUntil and guideCount. GuideGoal reads these on each call, draws the hand,
 * and clears them with the spoken lines once the guidance is over.
 */
namespace Pennyway;

/// A tap on the goal takes the player to where it is done.
partial class MarketDirector
{
    const float FloorRide = 0.9f, HandFor = 10;                           // seconds
    const int NamedWaiting = 3;

    readonly List<string> guideLines = [];                                // that are pointless once the unit stands
    /// The hand shows the player where a unit goes.
    public bool Leading => guideUnit != null;

    FixtureDefinition? guideUnit;                                         // being led to its place
    float guideUntil;
    /// <summary>
    /// Units standing when the guidance began; a higher count means that something was placed,
    /// which ends it.
    /// </summary>
    int guideCount;

    public void FollowGoal()
    {
        var next = MarketGoals.Next(this);
        Sounds.Click();
        switch (next.Kind)
        {
            case GoalKind.Unit when next.Unit != null: FollowUnit(next, next.Unit); break;
            case GoalKind.License when next.License != null: Licences.OpenLicence(next.License); break;
            case GoalKind.Level: Hud.Toast(Tr.F("{0}: {1}. Satış yaptıkça seviye dolar.", next.Title, next.Reason)); break;
            case GoalKind.Star or GoalKind.Week: OpenNeighbourhood(); break;
            case GoalKind.Floor: FollowFloor(OpenFloors); break;
            case GoalKind.Decor: Decorating.Open(); break;
            case GoalKind.Upgrade: OpenUpgrade(next.Id); break;
            case GoalKind.Quest: Quests.OpenQuests(); break;
        }
    }
    partial void OpenUpgrade(string goalId);

    void FollowUnit(Goal goal, FixtureDefinition unit)
    {
        var floor = ShopFloors.Of(unit.Storage);
        // A storey that isn't open yet is not ridden to; build mode then opens on the storey in
        // view.
        if (floor != ViewFloor && floor < OpenFloors)
        {
            Camera.GoToFloor(floor);
            // The goal is chosen anew after the ride, and the tap is dropped if the player has
            // meanwhile left that storey or roaming. On arrival the storeys match, so the ride
            // isn't repeated.
            Later(FloorRide, () => { if (ViewFloor == floor && mode == MarketMode.Roam) FollowGoal(); });
            return;
        }
        Editing.EnterBuild();
        GuideSay(CanAfford(goal.Cost) ? Tr.F("{0} kartını duvara sürükle", unit.DisplayName) : Tr.F("{0} için {1} gerekiyor", unit.DisplayName, Money.Whole(goal.Cost)));
        if (goal.Id.StartsWith("unit_", StringComparison.Ordinal)) TellWaiting(MarketGoals.WaitingProducts(this, unit.Storage));
        // With no free place the camera stays where it is.
        if (FreeSpot(unit) is { } spot) Camera.Roam(spot.X);
        Editing.Layer.ReachUnitCard(unit);
        (guideUnit, guideUntil, guideCount) = (unit, Time.Real + HandFor, Grid.Units.Count);
    }

    void GuideSay(string line)
    {
        guideLines.Add(line);
        Hud.Toast(line);
    }

    void TellWaiting(List<ProductDefinition> goods)
    {
        if (goods.Count == 0) return;
        var names = string.Join(", ", goods.Take(NamedWaiting).Select(good => good.DisplayName));
        // Names three at most: five waiting products give three names and "+2".
        GuideSay(Tr.F("Raf bekliyor: {0}", goods.Count > NamedWaiting ? $"{names} +{goods.Count - NamedWaiting}" : names));
    }

    void FollowFloor(int floor)
    {
        // Storeys count from 0, so the OpenFloors passed in is the index of the first one still
        // closed; FloorAllowed lets it be viewed once it is teased.
        if (ViewFloor != floor && FloorAllowed(floor)) Camera.GoToFloor(floor);
    }

    /// Where the first free place for a unit of this kind is, on the storey in view.
    public Vector3? FreeSpot(FixtureDefinition unit) => Grid.FirstFree(unit, Grid.Floor) is >= 0 and var cell ? Grid.PositionOf(unit, cell) : null;

    /// A hand shows where the unit goes, until one stands or the player does something else.
    partial void GuideGoal()
    {
        if (guideUnit == null) return;
        var carrying = Editing.Build.Carrying;
        // The time limit doesn't count while a unit is being carried, but the other conditions end
        // the guidance even then.
        if (Time.Real > guideUntil && !carrying || mode != MarketMode.Build || Hud.ModalOpen || Grid.Units.Count > guideCount || Guided)
        {
            guideUnit = null;
            foreach (var line in guideLines) Hud.Toasts.Unsay(line);
            guideLines.Clear();
            Hud.Point(null);
            return;
        }
        var spot = FreeSpot(guideUnit) is { } place ? ((IGuideStage)Guide).OnScreen(place + new Vector3(0, 0.9f, 0)) : null;
        // While carrying, the hand points at the spot; before that it shows the drag from the
        // unit's card to it.
        if (carrying) Hud.Point(spot);
        else Hud.Drag(Hud.ScreenOf("Fixture_" + guideUnit.Id), spot);
    }
}
