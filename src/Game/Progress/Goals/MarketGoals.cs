using System.Globalization;

namespace Pennyway;

/// Picks the next goal: the first that applies, from goods without a shelf down to the week's challenge.
public static class MarketGoals
{
    public const string UpgradePos = "upgrade_pos", UpgradeKiosk = "upgrade_kiosk", UpgradeGun = "upgrade_gun";
    public const int WallCellsForNextFloor = 8;

    /// The till's upgrades: id, level, price in cents, title, reason, picture.
    static readonly (string Id, int Level, int Price, string Title, string Reason, string Icon)[] Upgrades =
    [
        (UpgradeGun, TillGear.ScannerGunLevel, TillGear.ScannerGunCost, "El tarayıcı al", "Ürünleri kaydırarak okut", "scanner"),
        (UpgradePos, TillGear.SmartPosLevel, TillGear.SmartPosCost, "Akıllı POS al", "Kartla ödeme tek dokunuş", "till"),
        (UpgradeKiosk, QuickTill.FromLevel, QuickTill.Cost, "Hızlı kasa al", "Küçük sepetler kendi öder", "till"),
    ];

    static readonly Func<IShopView, Goal?>[] Candidates =
        [ForWaitingGoods, ForLicence, ForUpgrade, ForFloor, ForProject, ForDecor, ForLevel, ForQuest, ForStar, ForWeek];

    public static Goal Next(IShopView shop)
    {
        shop.Progress.Ready();
        foreach (var candidate in Candidates) if (candidate(shop) is { } goal) return goal;
        return Goal.None;
    }

    /// Whether a goal that was shown has been reached. A level goal never is: the card simply changes.
    public static bool Met(IShopView shop, Goal goal) => goal.Kind switch
    {
        GoalKind.Unit when goal.Id.StartsWith("fill_", StringComparison.Ordinal) => NumberIn(goal.Id) is { } floor && shop.WallCellsUsed(floor - 1) >= WallCellsForNextFloor,
        GoalKind.Unit => goal.Unit != null && Waiting(shop, goal.Unit.Storage) < 1,
        GoalKind.License => goal.License != null && shop.State.OwnsLicense(goal.License),
        GoalKind.Star => NumberIn(goal.Id) is { } star && shop.RepStars >= star,
        GoalKind.Week => shop.State.Data.week.done,
        GoalKind.Floor => NumberIn(goal.Id) is { } floor && floor < shop.OpenFloors,
        GoalKind.Project => shop.OwnsProject(goal.Id["project_".Length..]),
        GoalKind.Decor => shop.State.Data.decor.Contains(goal.Id["decor_".Length..]),
        GoalKind.Upgrade => OwnsUpgrade(shop, goal.Id),
        GoalKind.Quest => shop.QuestGoalMet(goal.Id),
        _ => false,
    };

    static int? NumberIn(string id) => int.TryParse(id.Split('_')[1], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;

    static bool OwnsUpgrade(IShopView shop, string id) => id switch
    {
        UpgradeGun => shop.ScannerGunOwned,
        UpgradePos => shop.SmartPos,
        _ => shop.KioskOpen,
    };

    /// By storage kind, how many open products no compartment shows or could take.
    static int[] WaitingByKind(IShopView shop)
    {
        var waiting = new int[Enum.GetValues<StorageKind>().Length];
        foreach (var product in Homeless(shop)) waiting[(int)product.Storage]++;
        return waiting;
    }

    static List<ProductDefinition> Homeless(IShopView shop)
    {
        var (shown, empty) = Shelves(shop);
        var homeless = shop.Catalog.Products.FindAll(product => !shown.Contains(product) && shop.ProductOpen(product) && !Take(empty, product, atHome: true));
        homeless.RemoveAll(product => Take(empty, product, atHome: false));
        return homeless;

        static bool Take(List<FixtureDefinition> from, ProductDefinition product, bool atHome)
        {
            for (var i = 0; i < from.Count; i++)
            {
                if (atHome ? !from[i].IsHomeOf(product) : !from[i].Keeps(product)) continue;
                from.RemoveAt(i);
                return true;
            }
            return false;
        }
    }

    public static int Waiting(IShopView shop, StorageKind kind) => WaitingByKind(shop)[(int)kind];

    /// The open products of a kind that no compartment shows.
    public static List<ProductDefinition> WaitingProducts(IShopView shop, StorageKind kind)
    {
        var (shown, _) = Shelves(shop);
        return shop.Catalog.Products.FindAll(product => product.Storage == kind && !shown.Contains(product) && shop.ProductOpen(product));
    }

    static (HashSet<ProductDefinition> Shown, List<FixtureDefinition> Empty) Shelves(IShopView shop)
    {
        var (shown, empty) = (new HashSet<ProductDefinition>(), new List<FixtureDefinition>());
        foreach (var (unit, product) in shop.Compartments)
        {
            if (product != null) shown.Add(product);
            else empty.Add(unit);
        }
        return (shown, empty);
    }

    static Goal? ForWaitingGoods(IShopView shop)
    {
        var (waiting, homeless) = (WaitingByKind(shop), Homeless(shop));
        for (var kind = 0; kind < waiting.Length; kind++)
        {
            if (waiting[kind] == 0) continue;
            var unit = Cheapest(shop, other => other.Storage == (StorageKind)kind && (!Vending.IsVend(other) || homeless.Exists(other.Keeps) && Earns(shop, other)));
            if (unit == null) continue;

            var count = Vending.IsVend(unit) ? 1 : Units(waiting[kind], unit.Width * unit.Rows);
            var reason = waiting[kind] == 1 ? Tr.Get("1 ürün raf bekliyor") : Tr.F("{0} ürün raf bekliyor", waiting[kind]);
            return new(GoalKind.Unit, $"unit_{(StorageKind)kind}_{count}", UnitTitle(unit, count), reason, unit.Price, unit.Icon, unit);
        }
        return null;
    }

    /// Another machine only earns once the ones there are full and there is money left to fill it.
    static bool Earns(IShopView shop, FixtureDefinition machine) =>
        !shop.Compartments.Any(lane => lane.Product == null && Vending.IsVend(lane.Unit)) && shop.CanAfford(machine.Price * 3L / 2);

    static int Units(int needed, int each) => Math.Max(1, (needed + Math.Max(1, each) - 1) / Math.Max(1, each));

    /// The cheapest kind of unit that can be bought and placed; on equal prices the first of the catalogue.
    static FixtureDefinition? Cheapest(IShopView shop, Predicate<FixtureDefinition> suits) =>
        shop.Catalog.Fixtures.Where(unit => suits(unit) && shop.Progress.IsUnlocked(unit) && Room(shop, unit)).MinBy(unit => unit.Price);

    static FixtureDefinition? CheapestUnit(IShopView shop, int floor, Lane lane) =>
        Cheapest(shop, unit => unit.Lane == lane && ShopFloors.Of(unit.Storage) == floor);

    static bool Room(IShopView shop, FixtureDefinition unit) => ShopFloors.Of(unit.Storage) < shop.OpenFloors && shop.HasPlace(unit);

    static string UnitTitle(FixtureDefinition unit, int count) =>
        count < 2 ? Tr.F("{0} al", unit) : Tr.F("{0} al ×{1}", unit, count);

    static Goal? ForLicence(IShopView shop)
    {
        var license = Licenses.Upcoming(shop.State, shop.OpenFloors)
            .Where(other => shop.Progress.CanBuy(other) && HasRoom(shop, other)).MinBy(shop.Progress.Price);
        if (license == null) return null;

        var goods = shop.Progress.NewIn(license).Count;
        var reason = goods == 1 ? Tr.Get("1 yeni ürün") : Tr.F("{0} yeni ürün", goods);
        return new(GoalKind.License, "license_" + license.Id, Tr.F("{0} lisansı", license.Name), reason, shop.Progress.Price(license), PackPicture(shop, license), null, license);
    }

    /// At least one of the licence's goods would find a place.
    static bool HasRoom(IShopView shop, License license)
    {
        var (_, empty) = Shelves(shop);
        return shop.Progress.NewIn(license).Exists(product =>
            CafeBar.IsDrink(product)
            || empty.Exists(unit => unit.Keeps(product))
            || shop.Catalog.Fixtures.Exists(unit => unit.Storage == product.Storage && unit.UnlockLevel <= shop.Progress.Level && Room(shop, unit)
                && (shop.Progress.MissingLicence(unit) is not { } missing || missing == license)));
    }

    static Goal? ForUpgrade(IShopView shop)
    {
        foreach (var (id, level, price, title, reason, icon) in Upgrades)
        {
            if (OwnsUpgrade(shop, id) || shop.Progress.Level < level || !shop.CanAfford(price) || id == UpgradeKiosk && shop.KioskDeclined) continue;
            return new(GoalKind.Upgrade, id, Tr.Get(title), Tr.Get(reason), price, shop.Catalog.Icon(icon, "till"));
        }
        return null;
    }

    /// The next storey opens once the wall below it is used.
    static Goal? ForFloor(IShopView shop)
    {
        var floor = shop.OpenFloors;
        if (floor >= ShopFloors.Count || shop.Progress.Level < ShopFloors.AllKeys[floor].Level) return null;

        var used = shop.WallCellsUsed(floor - 1);
        if (used >= WallCellsForNextFloor)
            return !shop.FloorReady(floor) ? null : new(GoalKind.Floor, $"floor_{floor}", Tr.F("{0} katını aç", new Storey(floor)),
                Tr.Get("Yeni bir kat: kendi ürünleri ve müşterileri"), ShopFloors.AllKeys[floor].Price, FloorPicture(shop, floor));

        if (CheapestUnit(shop, floor - 1, Lane.Wall) is not { } unit) return null;
        var count = Units(WallCellsForNextFloor - used, unit.Width);
        return new(GoalKind.Unit, $"fill_{floor}_{count}", UnitTitle(unit, count), Tr.F("{0} için {1}/{2} raf", new Storey(floor), used, WallCellsForNextFloor),
            unit.Price, unit.Icon, unit);
    }

    static Goal? ForProject(IShopView shop) => shop.NextProject is not { } project ? null
        : new(GoalKind.Project, "project_" + project.Id, project.Name, Tr.Get("Mahalle projesi · müşteri getirir"), project.Cost, shop.Catalog.Icon(project.Icon));

    static Goal? ForDecor(IShopView shop)
    {
        var item = DecorCatalog.All.Where(other => other.Level <= shop.Progress.Level && !shop.State.Data.decor.Contains(other.Id)).MinBy(other => other.Price);
        return item == null ? null : new(GoalKind.Decor, "decor_" + item.Id, item.Name, Tr.Get("Süs · müşteri getirir"), item.Price, shop.Catalog.Icon("flower"));
    }

    /// The level that opens the next licence or storey, whichever comes first.
    static Goal? ForLevel(IShopView shop)
    {
        var level = shop.Progress.Level;
        var license = Licenses.Upcoming(shop.State, shop.OpenFloors).Where(other => other.Level > level).MinBy(other => other.Level);
        var floor = shop.OpenFloors;
        var floorLevel = floor < ShopFloors.Count && level < ShopFloors.AllKeys[floor].Level ? ShopFloors.AllKeys[floor].Level : int.MaxValue;
        if (license != null && license.Level < floorLevel)
            return new(GoalKind.Level, $"level_{license.Level}", Tr.F("Seviye {0}", license.Level), Tr.F("{0} lisansı açılır", license.Name), 0,
                PackPicture(shop, license) ?? shop.Catalog.Icon("star"), null, license);
        return floorLevel == int.MaxValue ? null
            : new(GoalKind.Level, $"level_{floorLevel}", Tr.F("Seviye {0}", floorLevel), Tr.F("{0} katı açılır", new Storey(floor)), 0, FloorPicture(shop, floor));
    }

    static Goal? ForQuest(IShopView shop) => shop.ChipQuest is not { } quest ? null
        : new(GoalKind.Quest, QuestId(quest), shop.QuestTitle(quest), shop.GiverName(quest), 0, shop.QuestPicture(quest));

    public static string QuestId(QuestSave quest) => $"quest_{quest.id}_{quest.startDay}";

    static Goal? ForStar(IShopView shop)
    {
        var stars = shop.RepStars;
        return stars >= shop.StarAt.Count ? null : new(GoalKind.Star, $"star_{stars + 1}", Tr.F("{0}. itibar yıldızı", stars + 1),
            Tr.F("İtibar {0}/{1}", shop.State.Data.reputation, shop.StarAt[stars]), 0, shop.Catalog.Icon("star"));
    }

    static Goal? ForWeek(IShopView shop) => shop.State.Data.week is not { key: not 0, done: false, target: >= 1 } week ? null
        : new(GoalKind.Week, $"week_{week.key}", Tr.Get("Haftanın hedefi"), shop.ChallengeLine(week), 0, shop.Catalog.Icon("clipboard"));

    static Sprite? PackPicture(IShopView shop, License license)
    {
        if (shop.Catalog.Product(license.Picture)?.Icon is { Alive: true } own) return own;
        foreach (var product in Licenses.Products(license, shop.Catalog)) if (product.Icon is { Alive: true } icon) return icon;
        return null;
    }

    static Sprite? FloorPicture(IShopView shop, int floor) =>
        shop.Catalog.Products.Where(product => ShopFloors.Of(product) == floor && !CafeBar.IsDrink(product)).MinBy(product => product.UnlockLevel)?.Icon ?? shop.Catalog.Icon("star");

    /// Which unit to suggest for a product that has no shelf: one the player may buy now, then the product's own kind, then the lowest level and price.
    public static FixtureDefinition? UnitToBuy(ProductDefinition? product, MarketCatalog? catalog, MarketProgress? progress) =>
        catalog?.Fixtures.Where(kind => kind.Keeps(product)).OrderByDescending(kind => progress?.IsUnlocked(kind) == true)
            .ThenByDescending(kind => kind.IsHomeOf(product)).ThenBy(kind => kind.UnlockLevel).ThenBy(kind => kind.Price).FirstOrDefault();
}
