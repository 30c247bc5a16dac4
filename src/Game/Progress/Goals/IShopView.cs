namespace Pennyway;

/// What the shop's advisors read of it. The director answers for the shop on screen; a test answers for one on paper.
public interface IShopView
{
    MarketCatalog Catalog { get; }
    MarketState State { get; }
    MarketProgress Progress { get; }

    /// Every compartment of every placed unit, with what it is assigned to.
    IEnumerable<(FixtureDefinition Unit, ProductDefinition? Product)> Compartments { get; }

    int OpenFloors { get; }
    int WallCellsUsed(int floor);
    /// The storey is the next one, and nothing but money stands in the way.
    bool FloorReady(int floor);
    /// A unit of this kind finds a free place on its storey.
    bool HasPlace(FixtureDefinition unit);
    /// Unlocked, on an open storey, and not made by the coffee machine.
    bool ProductOpen(ProductDefinition product);
    bool CanAfford(long cents);

    bool ScannerGunOwned { get; }
    bool SmartPos { get; }
    bool KioskOpen { get; }
    bool KioskDeclined { get; }

    Sprite? DecorPicture(string id);
    (string Id, string Icon, string Name, int Cost)? NextProject { get; }
    bool OwnsProject(string id);

    int RepStars { get; }
    IReadOnlyList<int> StarAt { get; }
    string ChallengeLine(WeekSave week);

    QuestSave? ChipQuest { get; }
    bool QuestGoalMet(string goalId);
    string QuestTitle(QuestSave quest);
    string GiverName(QuestSave quest);
    Sprite? QuestPicture(QuestSave quest);
}
