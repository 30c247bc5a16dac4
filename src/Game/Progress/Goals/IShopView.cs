namespace Pennyway;

/// <summary>What the shop's advisors read of it. The director answers for the shop on screen; a test answers for one on paper.</summary>
public interface IShopView
{
    MarketCatalog Catalog { get; }
    MarketState State { get; }
    MarketProgress Progress { get; }

    /// <summary>Compartments of every placed unit.</summary>
    IEnumerable<Compartment> Compartments { get; }

    /// <summary>Whether shoppers are in, after the first days: nobody thinks of buying and building now.</summary>
    bool AtWork { get; }

    /// <summary>What the player's own hands could do now.</summary>
    IEnumerable<Goal> HandGoals { get; }

    /// <summary>Small things that only make life there nicer: of each sort the next one.</summary>
    IEnumerable<Goal> Treats { get; }

    int OpenFloors { get; }
    int WallCellsUsed(int floor);
    /// <summary>Whether a unit of this kind finds a free place on its storey.</summary>
    bool HasPlace(UnitKind unit);
    bool Stands(UnitKind unit);
    /// <summary>Whether the product can stand on a shelf: it is unlocked, on an open storey, and not made by the coffee machine.</summary>
    bool ProductOpen(ProductDefinition product);
    /// <summary>Whether the wholesaler delivers the product now.</summary>
    bool Orderable(ProductDefinition product);
    /// <summary>Whether the product is in the storeroom, or on its way there.</summary>
    bool Coming(ProductDefinition product);
    /// <summary>Whether such a unit can be filled: goods for its bare places lie in the storeroom, or there is room for more.</summary>
    bool MayFill(UnitKind unit);
    /// <summary>Whether somebody in the shop orders what sells out.</summary>
    bool OrdersItself { get; }
    /// <summary>Whether there is so much in the purse, without tonight's wages and electricity.</summary>
    bool CanAfford(long cents);
    /// <summary>How many cents stay in the purse for the next goods.</summary>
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
    /// <summary>The week, once the player knows that it has a goal.</summary>
    WeekSave? Week { get; }
    string ChallengeLine(WeekSave week);

    QuestSave? ChipQuest { get; }
    bool QuestGoalMet(string goalId);
    string QuestTitle(QuestSave quest);
    string GiverName(QuestSave quest);
    Sprite? QuestPicture(QuestSave quest);
}
