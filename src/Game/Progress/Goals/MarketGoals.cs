using System.Globalization;

namespace Pennyway;

/// <summary>Picks the next goal, as a wise friend would: what helps the shop now, from somebody to hire and empty shelves
/// down to the week's challenge.</summary>
public static partial class MarketGoals
{
    public const string UpgradePos = "upgrade_pos";
    public const string UpgradeQuickTill = "upgrade_kiosk";
    public const string UpgradeGun = "upgrade_gun";
    /// <summary>How many wall cells must be in use on the storey below before the next one is a goal.</summary>
    public const int WallCellsForNextFloor = 8;

    const int WagesAhead = 10;                                            // days that the purse could pay somebody new
    const int DeclinedDays = 2;                                           // until it is proposed again
    const float LongEnough = 60;                                          // seconds of the opening hours, for one who would take it up

    // The till's upgrades: id, level, price in cents, title, reason, picture.
    static readonly (string Id, int Level, int Price, string Title, string Reason, string Icon)[] upgrades =
    [
        (UpgradeGun, TillGear.ScannerGunLevel, TillGear.ScannerGunCost, "Barkod okuyucu al", "Parmağını kaydır, hepsi okunsun", "scanner"),
        (UpgradePos, TillGear.SmartPosLevel, TillGear.SmartPosCost, "Akıllı POS al", "Kart çekilir, tutarı kendi yazar", "till"),
        (UpgradeQuickTill, QuickTill.FromLevel, QuickTill.Cost, "Hızlı kasa al", "Az ürün alan kendi öder", "till"),
    ];

    static readonly Func<IShopView, Goal?>[] earned = [ForQuest, ForLevel, ForStar, ForWeek];

    /// <summary>The goal to show now. What can't wait goes first.
    /// Then what the purse allows at once without putting off something better,
    /// what hands can do, what is worth saving for, and what time brings.</summary>
    public static Goal Next(IShopView shop)
    {
        List<Goal> hands = [.. shop.HandGoals];
        if (hands.Find(hand => hand.Pressing && !SaidEnough(shop, hand)) is { Kind: not GoalKind.None } pressing) return pressing;
        if (shop.AtWork) return Pick(shop, hands) ?? Pick(shop, ToEarn(shop)) ?? Goal.None;

        var (day, wanted) = (shop.State.Day, Wanted(shop, shop.State.Day));
        return Pick(shop, Payable(shop, wanted, day))
            ?? Pick(shop, hands)
            ?? ToSaveFor(shop, wanted, day)
            ?? Pick(shop, ToEarn(shop))
            ?? Goal.None;
    }

    // The goals that the purse can pay now: whoever spends the last coin has nothing to sell.
    static IEnumerable<Goal> Payable(IShopView shop, List<Goal> wanted, int day) =>
        wanted.TakeWhile(goal => goal.IsDream || Payable(shop, goal)).Where(goal => goal.IsDream || !Declined(shop, goal, day));

    public static bool Payable(IShopView shop, Goal goal)
    {
        var goods = goal.IsDream ? 0 : shop.ForGoods;
        return goal.Cost < 1 || shop.CanAfford(goal.Cost + goods);
    }

    // What was shown last stays, unless it is outdone.
    static Goal? ToSaveFor(IShopView shop, List<Goal> wanted, int day)
    {
        var (open, told) = (wanted.FindAll(goal => !Declined(shop, goal, day)), shop.State.Data.advice);
        var best = open.Where(goal => !Outdone(open, goal, goal.Cost));
        return best.Cast<Goal?>().MaxBy(goal => told.FindIndex(one => one.goal == goal!.Value.Id));
    }

    // Whether another goal outdoes this one: it helps more and costs less.
    static bool Outdone(List<Goal> open, Goal goal, int cost) =>
        open.TakeWhile(other => other.Id != goal.Id).Any(other => other.Cost < cost);

    /// <summary>The goal that the evening looks forward to, as the morning will choose it.</summary>
    public static Goal Tomorrow(IShopView shop)
    {
        var (dream, day) = (Dream(shop), shop.State.Day + 1);
        var wanted = Wanted(shop, day);
        if (IsNear(shop, dream)) return FirstStep(shop, dream);
        return Pick(shop, Payable(shop, wanted, day), day)
            ?? ToSaveFor(shop, wanted, day)
            ?? Pick(shop, ToEarn(shop), day)
            ?? Goal.None;
    }

    // A dream that can nearly be paid comes after a full shop and before all that would put it off.
    // If the player has other plans, small things are spoken of again.
    static List<Goal> Wanted(IShopView shop, int day)
    {
        shop.Progress.Ready();
        var (shelves, dream) = (new Shelving(shop), Dream(shop));
        Goal?[] bought =
        [
            ForHelper(shop), ForBarePlaces(shop, shelves), ForTable(shop), ForStoreyBelow(shop), ForWaitingGoods(shop, shelves, day),
            ForLicense(shop, shelves), ForUpgrade(shop), ForDecor(shop), ForTreat(shop, day),
        ];
        List<Goal> wanted = [.. bought.OfType<Goal>()];
        if (!IsNear(shop, dream)) return wanted;
        var leads = !Declined(shop, dream, day);
        var small = leads ? 0 : dream.Cost / SmallShare;
        wanted.RemoveAll(goal => goal.Cost > small && !shop.CanAfford((long)dream.Cost + goal.Cost));
        if (!leads) return wanted;
        var step = FirstStep(shop, dream);
        wanted.Remove(step);
        wanted.Insert(wanted.FindLastIndex(goal => goal.Kind is GoalKind.Helper or GoalKind.Stock) + 1, step);
        return wanted;
    }

    static IEnumerable<Goal> ToEarn(IShopView shop) => earned.Select(way => way(shop)).OfType<Goal>();

    // Whether the goal could have been had for days and wasn't taken up: the player has other plans.
    static bool Declined(IShopView shop, Goal goal, int day) => goal.Kind != GoalKind.Stock && shop.State.Data.advice.Exists(one =>
        one.goal == goal.Id && one.offered && one.inARow >= DaysInARow
        && one.day < day && one.day >= day - DeclinedDays);

    static bool SaidEnough(IShopView shop, Goal goal) =>
        shop.State.Data.advice.Exists(one => one.goal == goal.Id && one.day == shop.State.Day && one.said >= LongEnough);

    // The one that the player was led to today, or for which they save, whatever came between; else the first that
    // wasn't spoken of lately, else the one whose turn was longest ago.
    static Goal? Pick(IShopView shop, IEnumerable<Goal> goals) => Pick(shop, goals, shop.State.Day);

    static Goal? Pick(IShopView shop, IEnumerable<Goal> goals, int day)
    {
        var (told, open) = (shop.State.Data.advice, goals.ToList());
        var begun = told.FindLastIndex(one => one.day == day && open.Exists(goal => goal.Id == one.goal));
        return First(Stays) ?? First(Fresh) ?? open.Cast<Goal?>().MinBy(goal => LastTold(goal!.Value));

        Goal? First(Predicate<Goal> wanted) => open.Cast<Goal?>().FirstOrDefault(goal => wanted(goal!.Value));

        int LastTold(Goal goal) => told.FindIndex(one => one.about == goal.About);

        // Whether the goal wasn't spoken of lately; bare shelves are others each day.
        bool Fresh(Goal goal) => goal.Kind == GoalKind.Stock || !told.Exists(one => one.about == goal.About && one.day >= day - 1);

        bool Stays(Goal goal)
        {
            if (Fresh(goal)) return false;
            var at = LastTold(goal);
            if (told[at].goal != goal.Id) return false;
            return IsBought(goal) ? !Outdone(open, goal, CostNow(goal, told[at])) : at == begun && !SaidEnough(shop, goal);
        }

        // What was named this morning only gives way to what is free.
        int CostNow(Goal goal, AdviceSave last) => last.day == day ? Math.Min(goal.Cost, 1) : goal.Cost;

        static bool IsBought(Goal goal) => goal is { Cost: > 0 } or { Kind: GoalKind.Helper };
    }

    /// <summary>Whether a goal that was shown has been reached. A level goal never is: the card simply changes.</summary>
    public static bool Met(IShopView shop, Goal goal) => goal.Kind switch
    {
        GoalKind.Unit when goal.License is { } license => HasFreePlace(shop, license),
        GoalKind.Unit when IsForStorey(goal) => NumberIn(goal.Id) is { } floor && WallIsFull(shop, floor - 1),
        GoalKind.Unit when goal.Unit is { IsSeating: true } table => shop.Stands(table),
        GoalKind.Unit => goal.Unit != null && Waiting(shop, goal.Unit.Storage) < 1,
        GoalKind.Stock => goal.Unit != null && new Shelving(shop).Bare(goal.Unit.Storage, coming: true).Count == 0,
        GoalKind.License => goal.License != null && shop.State.OwnsLicense(goal.License),
        GoalKind.Star => NumberIn(goal.Id) is { } star && shop.RepStars >= star,
        GoalKind.Week => shop.Week is { done: true },
        GoalKind.Floor => NumberIn(goal.Id) is { } floor && floor < shop.OpenFloors,
        GoalKind.Room => NextRoom(shop)?.Goal.Id != goal.Id,
        GoalKind.Project => shop.OwnsProject(goal.Id["project_".Length..]),
        GoalKind.Decor => shop.OwnsDecor(goal.Id["decor_".Length..]),
        GoalKind.Upgrade => OwnsUpgrade(shop, goal.Id),
        GoalKind.Quest => shop.QuestGoalMet(goal.Id),
        GoalKind.Treat => !shop.Treats.Any(treat => treat.Id == goal.Id),
        GoalKind.Helper => StaffRoles.Offered.Any(role => goal.Id == HelperId(role) && shop.Employs(role)),
        _ => false,
    };

    static bool IsForStorey(Goal shelf) => shelf.Id.StartsWith("fill_", StringComparison.Ordinal);
    static bool WallIsFull(IShopView shop, int floor) => shop.WallCellsUsed(floor) >= WallCellsForNextFloor;

    static int? NumberIn(string id) =>
        int.TryParse(id.Split('_')[1], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;

    static bool OwnsUpgrade(IShopView shop, string id) => id switch
    {
        UpgradeGun => shop.ScannerGunOwned,
        UpgradePos => shop.SmartPos,
        _ => shop.QuickTillOpen,
    };

    // Somebody to hire, licences, things for till and shop ---------------------------------------------------------------

    static Goal? ForHelper(IShopView shop)
    {
        foreach (var role in StaffRoles.Offered)
        {
            if (!StaffRoles.Unlocked(role, shop.Progress.Level) || shop.Employs(role) || !HasWork(shop, role)) continue;
            if (shop.CanAfford(WagesAhead * StaffRoles.BaseWage(role))) return ToHire(shop, role) with { Title = Tr.F("{0} bul", role) };
        }
        return null;
    }

    static bool HasWork(IShopView shop, StaffRole role) => role != StaffRole.Barista || shop.OpenFloors > ShopFloors.Of(StorageKind.Cafe);
    public static string HelperId(StaffRole role) => $"helper_{role}";

    static Goal ToHire(IShopView shop, StaffRole role)
    {
        var (name, picture) = (StaffRoles.Name(role), shop.Catalog.Icon("staff"));
        return new(GoalKind.Helper, HelperId(role), name, Tr.Get("İşe al"), 0, picture, Level: StaffRoles.UnlockLevel(role));
    }

    static Goal? ForLicense(IShopView shop, Shelving shelves)
    {
        var license = Licenses.Upcoming(shop.State, shop.OpenFloors)
            .Where(other => shop.Progress.CanBuy(other) && HasRoom(shop, other)).MinBy(shop.Progress.Price);
        if (license == null) return null;
        if (!HasFreePlace(shop, license) && UnitFor(shop, license) is { } unit)
        {
            if (shelves.Bare(unit.Storage, coming: true).Count > 0) return null;
            var why = Tr.F("{0} için boş raf yok", license.Name);
            return new(GoalKind.Unit, "shelf_" + license.Id, ToBuy(shop, unit), why, unit.Price, unit.Icon, unit, license);
        }

        var goods = shop.Progress.NewIn(license).Count;
        var reason = goods == 1 ? Tr.Get("1 yeni ürün") : Tr.F("{0} yeni ürün", goods);
        var (title, price) = (Tr.F("{0} lisansı", license.Name), shop.Progress.Price(license));
        return new(GoalKind.License, "license_" + license.Id, title, reason, price, PackPicture(shop, license), null, license);
    }

    // Whether at least one of the licence's goods would find a place.
    static bool HasRoom(IShopView shop, License license)
    {
        return HasFreePlace(shop, license) || shop.Progress.NewIn(license).Exists(HasUnit);

        bool HasUnit(ProductDefinition product) =>
            shop.Catalog.Units.Exists(unit => unit.Storage == product.Storage && MayStand(unit));

        bool MayStand(UnitKind unit) =>
            unit.UnlockLevel <= shop.Progress.Level && HasPlace(shop, unit)
            && (shop.Progress.MissingLicense(unit) is not { } missing || missing == license);
    }

    static bool HasFreePlace(IShopView shop, License license)
    {
        var empty = shop.Compartments.Where(place => place.Product == null).Select(place => place.Unit).Distinct().ToList();
        return shop.Progress.NewIn(license).Exists(product => CafeBar.IsDrink(product) || empty.Exists(unit => unit.Keeps(product)));
    }

    // The unit to buy before the licence; none that only the licence brings.
    static UnitKind? UnitFor(IShopView shop, License license) =>
        Cheapest(shop, unit => shop.Progress.NewIn(license).Exists(unit.IsHomeOf));

    static Goal? ForUpgrade(IShopView shop)
    {
        foreach (var (id, level, price, title, reason, icon) in upgrades)
        {
            if (OwnsUpgrade(shop, id) || shop.Progress.Level < level || !shop.CanAfford(price)) continue;
            if (id == UpgradeQuickTill && !WantsQuickTill(shop)) continue;
            return new(GoalKind.Upgrade, id, Tr.Get(title), Tr.Get(reason), price, shop.Catalog.Icon(icon, "till"));
        }
        return null;
    }

    // Whether the quick till is worth buying: as long as the first till has nobody, a cashier there helps more.
    static bool WantsQuickTill(IShopView shop) => !shop.QuickTillDeclined && shop.Employs(StaffRole.Cashier);

    // Suggests a decoration, but never for most of a purse that goods have to be bought from.
    static Goal? ForDecor(IShopView shop)
    {
        var open = DecorCatalog.All.Where(item => item.Level <= shop.Progress.Level && !shop.OwnsDecor(item.Id));
        if (open.MinBy(item => item.Price) is not { } next || !shop.CanAfford(2L * next.Price)) return null;
        return new(GoalKind.Decor, "decor_" + next.Id, next.Name, Tr.Get("Süs · müşteri getirir"), next.Price, shop.Catalog.Icon("flower"));
    }

    // Suggests one treat a day, of another sort each day; a player who had other plans yesterday is left alone today.
    static Goal? ForTreat(IShopView shop, int day)
    {
        List<Goal> treats = [.. shop.Treats];
        if (shop.State.Data.advice.Find(one => one.about == nameof(GoalKind.Treat)) is { } told)
        {
            var waits = treats.FindIndex(treat => treat.Id == told.goal);
            if (waits >= 0 && (told.day == day || !told.offered)) return treats[waits];
            if (told.day == day || waits >= 0 && told.day == day - 1) return null;
        }
        treats.RemoveAll(treat => !shop.CanAfford((long)SmallShare * treat.Cost));
        return treats.Count == 0 ? null : treats[day % treats.Count];
    }

    // What no money buys ---------------------------------------------------------------------------------------------------

    static Goal? ForQuest(IShopView shop) => shop.ChipQuest is not { } quest ? null
        : new(GoalKind.Quest, QuestId(quest), shop.QuestTitle(quest), shop.GiverName(quest), 0, shop.QuestPicture(quest));

    public static string QuestId(QuestSave quest) => $"quest_{quest.id}_{quest.startDay}";

    // The level that opens the next licence or storey, whichever comes first.
    static Goal? ForLevel(IShopView shop)
    {
        var level = shop.Progress.Level;
        var license = Licenses.All.Where(other => other.Level > level && MarketUnlocks.ForSale(other, shop)).MinBy(other => other.Level);
        var floor = shop.OpenFloors;
        var floorLevel = floor < ShopFloors.Count ? ShopFloors.AllKeys[floor].Level : int.MaxValue;
        if (floorLevel <= level) floorLevel = int.MaxValue;
        if (license != null && license.Level < floorLevel)
        {
            var picture = PackPicture(shop, license) ?? shop.Catalog.Icon("star");
            return OpensAt(license.Level, Tr.F("{0} lisansı", license.Name), picture) with { License = license };
        }
        return floorLevel == int.MaxValue ? null : OpensAt(floorLevel, ShopFloors.Name(floor), FloorPicture(shop, floor));
    }

    static Goal OpensAt(int level, string what, Sprite? picture) =>
        new(GoalKind.Level, $"level_{level}", what, Tr.F("{0}. seviyede açılır", level), 0, picture);

    // The first one comes by itself, and its paper tells what a star is.
    static Goal? ForStar(IShopView shop)
    {
        var stars = shop.RepStars;
        if (stars == 0 || stars >= shop.StarAt.Count) return null;
        var (next, way) = (stars + 1, Tr.F("İtibar {0}/{1}", shop.RepPoints, shop.StarAt[stars]));
        return new(GoalKind.Star, $"star_{next}", Tr.F("{0}. itibar yıldızı", next), way, 0, shop.Catalog.Icon("star"));
    }

    static Goal? ForWeek(IShopView shop) => shop.Week is not { key: not 0, done: false, target: >= 1 } week ? null
        : new(GoalKind.Week, $"week_{week.key}", Tr.Get("Haftanın hedefi"), shop.ChallengeLine(week), 0, shop.Catalog.Icon("clipboard"));

    // Pictures -----------------------------------------------------------------------------------------------------------

    static Sprite? PackPicture(IShopView shop, License license)
    {
        if (shop.Catalog.Product(license.Picture)?.Icon is { Alive: true } own) return own;
        foreach (var product in Licenses.Products(license, shop.Catalog))
            if (product.Icon is { Alive: true } icon) return icon;
        return null;
    }

    public static Sprite? FloorPicture(IShopView shop, int floor)
    {
        var goods = shop.Catalog.Products.Where(product => ShopFloors.Of(product) == floor && !CafeBar.IsDrink(product));
        return goods.MinBy(product => product.UnlockLevel)?.Icon ?? shop.Catalog.Icon("star");
    }
}
