namespace Pennyway;

/// What the shop's advisors read of it. The director answers for the shop on screen; a test answers for one on paper.
public interface IShopView
{
    MarketCatalog Catalog { get; }
    MarketState State { get; }
    MarketProgress Progress { get; }

    /// Of every placed unit.
    IEnumerable<Compartment> Compartments { get; }

    /// Shoppers are in, after the first days: nobody thinks of buying and building now.
    bool AtWork { get; }

    /// What the player's own hands could do now.
    IEnumerable<Goal> HandGoals { get; }

    /// Small things that only make life there nicer: of each sort the next one.
    IEnumerable<Goal> Treats { get; }

    int OpenFloors { get; }
    int WallCellsUsed(int floor);
    /// A unit of this kind finds a free place on its storey.
    bool HasPlace(UnitKind unit);
    bool Stands(UnitKind unit);
    /// Unlocked, on an open storey, and not made by the coffee machine.
    bool ProductOpen(ProductDefinition product);
    /// The wholesaler delivers it now.
    bool Orderable(ProductDefinition product);
    /// In the storeroom, or on its way there.
    bool Coming(ProductDefinition product);
    /// Goods for its bare places lie in the storeroom, or there is room for more.
    bool MayFill(UnitKind unit);
    /// Somebody in the shop orders what sells out.
    bool OrdersItself { get; }
    /// Without tonight's wages and electricity.
    bool CanAfford(long cents);
    /// Cents that stay in the purse for the next goods.
    long ForGoods { get; }

    bool ScannerGunOwned { get; }
    bool SmartPos { get; }
    bool QuickTillOpen { get; }
    bool QuickTillDeclined { get; }

    Sprite? DecorPicture(string id);
    bool OwnsDecor(string id);
    bool OwnsProject(string id);
    bool Employs(StaffRole role);

    int RepStars { get; }
    int RepPoints { get; }
    IReadOnlyList<int> StarAt { get; }
    WeekSave Week { get; }
    string ChallengeLine(WeekSave week);

    QuestSave? ChipQuest { get; }
    bool QuestGoalMet(string goalId);
    string QuestTitle(QuestSave quest);
    string GiverName(QuestSave quest);
    Sprite? QuestPicture(QuestSave quest);
}
