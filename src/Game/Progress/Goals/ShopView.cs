/*
 * Answers the questions of IShopView from the running shop, so that advisors such as Shelving need
 * not know the director. It holds nothing but the director and works out each answer when asked,
 * so two reads may differ if the shop changed in between. A caller that needs one steady picture
 * copies what it reads, as Shelving does with Compartments.
 */
namespace Pennyway;

/// <summary>What the advisors read of the shop on screen: which goal comes next, what a level opens.</summary>
public sealed class ShopView(MarketDirector shop) : IShopView
{
    const int FirstDays = 2;
    const float SoldInDay = 0.5f;                                         // of the goods on the shelves want a new carton by tomorrow

    public MarketCatalog Catalog => shop.Catalog;
    public MarketState State => shop.State;
    public MarketProgress Progress => shop.Progress;

    /// <summary>
    /// False on days 1 and 2 whatever happens, and from day 3 on true only while shoppers are in.
    /// </summary>
    public bool AtWork => shop.Day.ShoppersIn && State.Day > FirstDays;

    public IEnumerable<Goal> HandGoals => shop.NextGoal.Hands.OpenGoals().Select(hand => hand.Goal);

    public IEnumerable<Goal> Treats => shop.NextGoal.Treats.OpenGoals().Select(treat => treat.Goal);

    // Storeys and units
    public int OpenFloors => shop.OpenFloors;

    /// <summary>
    /// Built anew at each pass, shelf by shelf in the grid's order, which is also the order in
    /// which Shelving finds its first bare unit.
    /// </summary>
    public IEnumerable<Compartment> Compartments =>
        shop.Grid.Shelves.SelectMany(unit => unit.Sections.Select(section =>
            new Compartment(unit.Kind, section.Product, section.IsEmpty, section)));

    public int WallCellsUsed(int floor) => shop.Storeys.WallCellsUsed(floor);
    /// <summary>
    /// Looks on the storey where the unit's storage belongs, not on the one in view.
    /// </summary>
    public bool HasPlace(UnitKind unit) => shop.Grid.FirstFree(unit, ShopFloors.Of(unit.Storage)) >= 0;
    public bool Stands(UnitKind unit) => shop.Grid.Units.Any(one => one.Kind == unit);

    // Goods and money
    public bool ProductOpen(ProductDefinition product) => shop.ProductOpen(product);
    public bool Orderable(ProductDefinition product) => shop.Ordering.Orderable(product);
    /// <summary>
    /// Units the shop already has count as well as those on order, so Shelving does not ask for
    /// goods that only need putting out.
    /// </summary>
    public bool Coming(ProductDefinition product) => State.Units(product) > 0 || shop.Orders.Pending(product) > 0;
    /// <summary>
    /// With a full storeroom, only a unit for which goods are already at hand may be filled.
    /// </summary>
    public bool MayFill(UnitKind unit) => shop.Storeroom.Used < shop.Storeroom.Capacity || shop.NextGoal.Hands.HasGoodsFor(unit);
    public bool OrdersItself => shop.Buyers.OrdersItself;
    public bool CanAfford(long cents) => shop.Stock.CanSpare(cents);

    /// <summary>
    /// Where the shop orders by itself, its plans tell the cost. Else it is at least half a carton
    /// round: with plans of 3,000 cents and cartons worth 9,000, the larger of 3,000 and 4,500 is
    /// kept.
    /// </summary>
    public long ForGoods => OrdersItself ? shop.Stock.PlansCost : Math.Max(shop.Stock.PlansCost, (long)(SoldInDay * CartonOfEach));

    // Cents for one carton of all that the shelves are labelled with.
    int CartonOfEach
    {
        get
        {
            // A product on several compartments counts once, and OfType drops the compartments
            // without a label.
            var goods = Compartments.Select(static place => place.Product).OfType<ProductDefinition>().Distinct();
            return goods.Where(Orderable).Sum(shop.Ordering.BoxPrice);
        }
    }

    // What was bought
    public bool ScannerGunOwned => shop.TillGear.ScannerGunOwned;
    public bool SmartPos => shop.TillGear.SmartPos;
    public bool QuickTillOpen => shop.QuickTill.Bought;
    public bool QuickTillDeclined => shop.QuickTill.Declined;
    public Sprite? DecorPicture(string id) => shop.Decor.IfAlive?.Picture(id);
    public bool OwnsDecor(string id) => State.Data.decor.Contains(id);
    public bool OwnsProject(string id) => State.Data.projects.Contains(id);
    public bool Employs(StaffRole role) => shop.Staff.Employs(role);

    // Good name, week and neighbours
    public int RepStars => shop.Reputation.Stars;
    public int RepPoints => shop.Reputation.Points;
    public IReadOnlyList<int> StarAt => ShopStars.Steps;
    public WeekSave? Week => shop.Paper.Week;
    public string ChallengeLine(WeekSave week) => LocalPaper.Challenge(week);

    public QuestSave? ChipQuest => shop.Quests.Closest;
    /// <summary>
    /// False when there is no quest book or the quest has left it. The id must come from the same
    /// QuestId, as the text is compared whole.
    /// </summary>
    public bool QuestGoalMet(string goalId) =>
        shop.Quests.Book?.quests.Find(quest => MarketGoals.QuestId(quest) == goalId) is { Done: true };
    public string QuestTitle(QuestSave quest) => Quests.TitleOf(quest);
    public string GiverName(QuestSave quest) => shop.Quests.GiverName(quest);
    /// <summary>
    /// The giver's portrait, or the icon of the task when there is no giver or portrait.
    /// </summary>
    public Sprite? QuestPicture(QuestSave quest) =>
        shop.Quests.QuestGiver(quest)?.Portrait ?? Catalog.Icon(TaskTable.Task(quest.kind)?.Icon, "home");
}
