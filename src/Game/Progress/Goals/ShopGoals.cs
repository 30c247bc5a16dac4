/*
 * Chooses the player's next goal and tells when one has been reached. Next walks the candidates in
 * order and returns the first goal that one of them makes, computed from the shop as it stands, so
 * no choice is remembered here. Each goal carries an id made of a prefix and a number or name, and
 * Met reads that id back to check the right thing. A change to an id's form must therefore be made
 * in both places.
 */
using System.Globalization;

namespace Pennyway;

/// <summary>Picks the next goal: the first that applies, from a shelf that stands bare down to the week's goal.</summary>
public static partial class ShopGoals
{
    /// <summary>How many wall cells must be in use on the storey below before the next one opens.</summary>
    public const int WallCellsForNextFloor = 8;

    const string QuickTillId = "upgrade_kiosk";

    /// <summary>
    /// Title and Reason are looked up with Tr.Get only when a goal is made, as the table is built
    /// once. Id goes into the goal, and Met finds the row again by it.
    /// </summary>
    readonly record struct Upgrade(string Id, int Level, int Price, string Title, string Reason, string Icon,
        Predicate<ShopDirector> Owned);

    // Of the till. Prices in cents.
    static readonly Upgrade[] upgrades =
    [
        new("upgrade_gun", TillGear.ScannerGunLevel, TillGear.ScannerGunCost, "Barkod okuyucu al", "Parmağını kaydır, hepsi okunsun", "scanner",
            static shop => shop.TillGear.ScannerGunOwned),
        new("upgrade_pos", TillGear.SmartPosLevel, TillGear.SmartPosCost, "Akıllı POS al", "Kart çekilir, tutarı kendi yazar", "till",
            static shop => shop.TillGear.SmartPos),
        new(QuickTillId, QuickTill.FromLevel, QuickTill.Cost, "Hızlı kasa al", "Sıra uzayınca az alan kendi öder", "till",
            static shop => shop.QuickTill.Bought),
    ];

    /// <summary>
    /// The order is the priority. ForLevel gives a goal as long as a licence or storey waits at a
    /// higher level, so quest, star and week get their turn only after that.
    /// </summary>
    static readonly Func<ShopDirector, Goal?>[] candidates =
    [
        ForBareShelf, ForWaitingGoods, ForLicense, ForUpgrade, ForFloor, ForProject, ForDecor, ForLevel, ForQuest, ForStar, ForWeek,
    ];

    public static Goal Next(ShopDirector shop)
    {
        shop.Progress.Ready();
        // Candidates after the first that applies are not asked.
        foreach (var candidate in candidates) if (candidate(shop) is { } goal) return goal;
        return Goal.None;
    }

    /// <summary>Whether a goal that was shown has been reached. A level goal never is: the pill simply changes.</summary>
    public static bool Met(ShopDirector shop, Goal goal) => goal.Kind switch
    {
        GoalKind.Unit when goal.Id.StartsWith("fill_", StringComparison.Ordinal) =>
            shop.Storeys.WallCellsUsed(NumberIn(goal) - 1) >= WallCellsForNextFloor,
        GoalKind.Unit => WaitingProducts(shop, goal.Unit!.Storage).Count == 0,
        GoalKind.Goods => shop.Grid.Shelves.Contains(goal.Shelf!) && !IsBare(goal.Shelf!),
        GoalKind.License => shop.State.OwnsLicense(goal.License!),
        GoalKind.Star => shop.Reputation.Stars >= NumberIn(goal),
        GoalKind.Week => shop.Paper.Week.done,
        GoalKind.Floor => NumberIn(goal) < shop.OpenFloors,
        GoalKind.Project => shop.State.Data.projects.Contains(goal.Id["project_".Length..]),
        GoalKind.Decor => shop.State.Data.decor.Contains(goal.Id["decor_".Length..]),
        GoalKind.Upgrade => Array.Find(upgrades, one => one.Id == goal.Id).Owned(shop),
        GoalKind.Quest => shop.Quests.Book?.quests.Find(quest => QuestId(quest) == goal.Id) is { Done: true },
        _ => false,
    };

    /// <summary>
    /// The part after the first underscore: 2 from "fill_2_3", 4 from "star_4". It throws if that
    /// part is no whole number, so only ids made with one may come here.
    /// </summary>
    static int NumberIn(Goal goal) => int.Parse(goal.Id.Split('_')[1], CultureInfo.InvariantCulture);

    // What else money buys -----------------------------------------------------------------------------------------------

    static Goal? ForLicense(ShopDirector shop)
    {
        // Cheapest first, so the search below finds the cheapest licence whose goods have
        // somewhere to go.
        List<License> onSale = [.. Licenses.Upcoming(shop.State, shop.OpenFloors).Where(shop.Progress.CanBuy).OrderBy(shop.Progress.Price)];
        if (onSale.Find(other => HasRoom(shop, other)) is not { } license) return null;

        var goods = shop.Progress.NewIn(license);
        var reason = goods.Count == 1 ? Tr.Get("1 yeni ürün") : Tr.F("{0} yeni ürün", goods.Count);
        var units = shop.ShelfPlaces.UnitsToBuy(shop.ShelfPlaces.Without(goods), license).Where(line => shop.ShelfPlaces.MayBuy(line.Unit, license));
        // The licence alone would leave its goods homeless, so the units that they still need are
        // added: a licence at 5,000 cents with two units at 3,000 makes 11,000. Units that may not
        // be bought are left out.
        var price = shop.Progress.Price(license) + units.Sum(static line => line.Count * line.Unit.Price);
        var picture = PackPicture(shop.Catalog, license);
        return new(GoalKind.License, "license_" + license.Id, Tr.F("{0} ruhsatı", license.Name), reason, price, picture, null, license, Goods: goods);
    }

    // Whether at least one of the licence's goods would find a place.
    static bool HasRoom(ShopDirector shop, License license)
    {
        var goods = shop.Progress.NewIn(license);
        var waiting = shop.ShelfPlaces.Without(goods);
        // Fewer waiting than new means that at least one already has a place. If all wait, a unit
        // that may be bought, counting this licence as owned, is enough.
        return waiting.Count < goods.Count || shop.ShelfPlaces.UnitToBuy(waiting, license) is { } unit && shop.ShelfPlaces.MayBuy(unit, license);
    }

    static Goal? ForUpgrade(ShopDirector shop)
    {
        foreach (var (id, level, price, title, reason, icon, owned) in upgrades)
        {
            // An upgrade is no goal to save for: it shows only once the purse covers it, and until
            // then the turn passes on. The purse counts in full here, without setting money aside
            // for goods.
            if (owned(shop) || shop.Progress.Level < level || !shop.Purse.CanAfford(price)) continue;
            // A quick till that the player turned down is not offered again while Declined holds.
            if (id == QuickTillId && shop.QuickTill.Declined) continue;
            return new(GoalKind.Upgrade, id, Tr.Get(title), Tr.Get(reason), price, shop.Catalog.Icon(icon, "till"));
        }
        return null;
    }

    static Goal? ForProject(ShopDirector shop)
    {
        if (shop.Projects.Next is not { } project) return null;
        var (why, picture) = (Tr.Get("Mahalleye armağan · müşteri getirir"), shop.Catalog.Icon(project.Icon));
        return new(GoalKind.Project, "project_" + project.Id, project.Name, why, project.Cost, picture);
    }

    static Goal? ForDecor(ShopDirector shop)
    {
        var open = DecorCatalog.All.Where(item => item.Level <= shop.Progress.Level && !shop.State.Data.decor.Contains(item.Id));
        // The cheapest decoration that the level allows and the shop lacks. MinBy gives null when
        // there is none.
        if (open.MinBy(static item => item.Price) is not { } next) return null;
        return new(GoalKind.Decor, "decor_" + next.Id, next.Name, Tr.Get("Süs · müşteri getirir"), next.Price, shop.Catalog.Icon("flower"));
    }

    // What no money buys ---------------------------------------------------------------------------------------------------

    // The level that opens the next licence or storey, whichever comes first.
    static Goal? ForLevel(ShopDirector shop)
    {
        var (level, next, catalog) = (shop.Progress.Level, shop.OpenFloors, shop.Catalog);
        var license = Licenses.Upcoming(shop.State, next).Where(other => other.Level > level).MinBy(static other => other.Level);
        // 0 stands for no storey left to open, which can never exceed the level.
        var floorLevel = next < ShopFloors.Count ? ShopFloors.AllKeys[next].Level : 0;
        var opensFloor = floorLevel > level;
        // At a tie the storey wins: at level 4, with both due at 6, the goal names the storey,
        // while a licence due at 5 goes first.
        if (license != null && (!opensFloor || license.Level < floorLevel))
        {
            var picture = PackPicture(catalog, license) ?? catalog.Icon("star");
            return ToReach(license.Level, Tr.F("{0} ruhsatı açılır", license.Name), picture) with { License = license };
        }
        if (!opensFloor) return null;
        return ToReach(floorLevel, Tr.F("{0} katı açılır", new Storey(next)), FloorPicture(catalog, next));
    }

    static Goal ToReach(int level, string brings, Sprite? picture) =>
        new(GoalKind.Level, $"level_{level}", Tr.F("Ustalık {0}", level), brings, 0, picture);

    static Goal? ForQuest(ShopDirector shop)
    {
        if (shop.Quests.Closest is not { } quest) return null;
        var picture = shop.Quests.QuestGiver(quest)?.Portrait ?? shop.Catalog.Icon(TaskTable.Task(quest.kind)?.Icon, "home");
        return new(GoalKind.Quest, QuestId(quest), Quests.TitleOf(quest), shop.Quests.GiverName(quest), 0, picture);
    }

    /// <summary>
    /// The start day keeps the same quest, given again on another day, from passing for the goal
    /// that was shown before.
    /// </summary>
    static string QuestId(QuestSave quest) => $"quest_{quest.id}_{quest.startDay}";

    static Goal? ForStar(ShopDirector shop)
    {
        var (stars, steps) = (shop.Reputation.Stars, ShopStars.Steps);
        // With every star earned there is no next step to read. With 2 stars the goal is "star_3",
        // measured against steps[2], and Met wants 3 stars.
        if (stars >= steps.Length) return null;
        var way = Tr.F("İtibar {0}/{1}", shop.Reputation.Points, steps[stars]);
        return new(GoalKind.Star, $"star_{stars + 1}", Tr.F("{0}. itibar yıldızı", stars + 1), way, 0, shop.Catalog.Icon("star"));
    }

    static Goal? ForWeek(ShopDirector shop)
    {
        // No goal without a week, with a key of 0, when it is done already, or with a target below
        // 1, which could show no progress.
        if (shop.Paper.Week is not { key: not 0, done: false, target: >= 1 } week) return null;
        var picture = shop.Catalog.Icon("clipboard");
        return new(GoalKind.Week, $"week_{week.key}", Tr.Get("Haftanın hedefi"), LocalPaper.Challenge(week), 0, picture);
    }

    // Pictures -----------------------------------------------------------------------------------------------------------

    static Sprite? PackPicture(ShopCatalog catalog, License license)
    {
        // The licence's own picture comes first, then the first of its products with a live icon.
        // Null is possible, and ForLevel puts a star in its place.
        if (catalog.Product(license.Picture)?.Icon is { Alive: true } own) return own;
        return Licenses.Products(license, catalog).Find(static product => product.Icon.Alive)?.Icon;
    }

    public static Sprite? FloorPicture(ShopCatalog catalog, int floor)
    {
        // Brewed products are passed over. Of the rest the one that unlocks earliest stands for
        // the storey, and a star does when there are none.
        var goods = catalog.Products.Where(product => ShopFloors.Of(product) == floor && !product.Brewed);
        return goods.MinBy(static product => product.UnlockLevel)?.Icon ?? catalog.Icon("star");
    }
}
