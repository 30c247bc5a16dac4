/*
 * Answers the advisors' questions about the shop on screen, so that MarketGoals can work through
 * IShopView without knowing the director. The answers are worked out at each read from the saved
 * state, the grid, the progress and the quest book, and nothing is stored here. Storeys are
 * indexed from 0, so OpenFloors is both the number of open ones and the index of the next. Without
 * a quest book there is no quest to show and no quest goal is met.
 */
namespace Pennyway;

/// What the advisors read of the shop: which goal comes next, what a level opens.
partial class MarketDirector : IShopView
{
    // Storeys and units
    public int OpenFloors => Math.Clamp(State.Data.floors, 1, Built.Storeys);

    /// <summary>
    /// One entry for each section, with a null product where none is assigned.
    /// </summary>
    public IEnumerable<(FixtureDefinition Unit, ProductDefinition? Product)> Compartments =>
        Grid.Fixtures.SelectMany(unit => unit.Sections.Select(section => (unit.Definition, section.Product)));

    /// <summary>
    /// A unit narrower than one cell still counts as one: widths 0, 2 and 3 use 6 cells.
    /// </summary>
    public int WallCellsUsed(int floor) => Grid.Units.Where(unit => unit.Floor == floor).Sum(unit => Math.Max(1, unit.Definition.Width));

    /// <summary>
    /// Storeys open in order: with two open, only index 2 can be ready, and the wall of storey 1
    /// must be full enough first.
    /// </summary>
    public bool FloorReady(int floor) =>
        floor == OpenFloors && floor < Built.Storeys && Progress.Level >= ShopFloors.AllKeys[floor].Level && WallCellsUsed(floor - 1) >= MarketGoals.WallCellsForNextFloor;

    /// <summary>
    /// Looks on the storey where the unit belongs, not the one in view; FirstFree is negative when
    /// nothing is free.
    /// </summary>
    public bool HasPlace(FixtureDefinition unit) => Built.Sells(unit) && Grid.FirstFree(unit, ShopFloors.Of(unit.Storage)) >= 0;
    public bool ProductOpen(ProductDefinition product) => Built.Sells(product) && Progress.IsUnlocked(product) && ShopFloors.Of(product) < OpenFloors && !CafeBar.IsDrink(product);

    /// The next storey shows itself a few levels before it can be bought.
    public bool FloorAllowed(int floor) =>
        floor >= 0 && (floor < OpenFloors || floor == OpenFloors && floor < Built.Storeys && Progress.Level >= ShopFloors.TeaseAt(floor));

    // What was bought
    public bool ScannerGunOwned => State.Activities.scannerGun;
    public bool SmartPos => State.Data.smartPos;
    public bool KioskOpen => State.Data.kiosk;
    /// <summary>
    /// Also true where Built has no quick till, so a till that can't be had counts as turned down.
    /// </summary>
    public bool KioskDeclined => State.Data.kioskRemoved || !Built.QuickTill;

    public bool OwnsProject(string id) => State.Data.projects.Contains(id);
    /// <summary>
    /// The first in the order of TownProject.All that the level has reached and that isn't owned,
    /// or null.
    /// </summary>
    public TownProject? NextProject => !Built.TownProjects ? null : Array.Find(TownProject.All, project => Progress.Level >= project.Level && !OwnsProject(project.Id));
    (string Id, string Icon, string Name, int Cost)? IShopView.NextProject => NextProject is { } next ? (next.Id, next.Icon, next.Name, next.Cost) : null;

    // Good name, week and neighbours
    public int RepStars => ShopStars.Of(State.Data.reputation);
    public IReadOnlyList<int> StarAt => ShopStars.Steps;

    string IShopView.ChallengeLine(WeekSave week) => LocalPaper.Challenge(week);

    /// The open quest that is closest to done.
    public QuestSave? ChipQuest => Quests.Book?.quests.Where(quest => !quest.claimed).MaxBy(quest => quest.progress / (float)Math.Max(1, quest.target));

    /// <summary>
    /// The start day is part of the id, so the same quest given on another day is a different goal.
    /// </summary>
    public bool QuestGoalMet(string goalId) => Quests.Book?.quests.Find(quest => $"quest_{quest.id}_{quest.startDay}" == goalId) is { Done: true };
    /// <summary>
    /// Falls back to the bare id when no definition is found for a saved quest.
    /// </summary>
    public string QuestTitle(QuestSave quest) => MarketQuests.Quest(quest.id)?.Title ?? quest.id;
    public string GiverName(QuestSave quest) => GiverOf(quest)?.Name ?? "";
    public Sprite? QuestPicture(QuestSave quest) => GiverOf(quest)?.Portrait ?? Catalog.Icon(MarketQuests.Task(quest.kind)?.Icon, "home");

    /// <summary>
    /// A saved quest holds only its id; the giver is looked up through the quest's definition.
    /// </summary>
    public RegularDefinition? GiverOf(QuestSave quest) => Regulars.Find(MarketQuests.Quest(quest.id)?.Giver);
}
