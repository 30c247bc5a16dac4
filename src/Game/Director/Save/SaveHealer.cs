/*
 * Repairs save records in place after they were read, so that lists exist and numbers stay in
 * range. Each Heal overload takes one kind of record, changes it and hands back the same instance;
 * the record itself must not be null, only its members may be. They share the helpers at the end:
 * Rows and Texts mend lists, Goods and People also bound the numbers in their rows. Lists are made
 * whole before anything walks them, so the order of steps within a method matters.
 */
namespace Pennyway;

/// <summary>Makes records whole after reading: no missing lists, no empty rows, no numbers that no shop could have.</summary>
static class SaveHealer
{
    const int MostLevel = 999;
    const int MostDay = 99_999;
    /// <summary>The most goods of one kind that a save may hold in one place: shelves that are filled by the save say so many.</summary>
    public const int MostGoods = 999;
    /// <summary>The most goods that a save may hold in a compartment: more than the roomiest takes.</summary>
    public const int MostOnShelf = 60;
    const int MostWage = 100_000;                                         // cents a day

    public static ShopSave Heal(ShopSave save)
    {
        // SaveTally.Count reads held.units without a null check, so a missing record becomes an
        // empty one here.
        save.held ??= new();
        save.week ??= new();
        save.cat ??= new();
        save.phoneOrder ??= new();
        save.afterHours ??= new();
        save.shopName = ShelfSigns.CleanName(save.shopName, ShopNaming.LongestName);

        Goods(ref save.stock);
        // LeastFull in ShopState never picks a box without a product or units, so such a row would
        // only lie in the pile.
        Rows(ref save.boxes).RemoveAll(box => string.IsNullOrEmpty(box.product) || box.units < 1);
        Rows(ref save.asks);
        Rows(ref save.fixtures).RemoveAll(unit => string.IsNullOrEmpty(unit.fixture));
        var places = new HashSet<(string?, int, int, bool)>();
        // Of units with the same fixture, cell, floor and wall side, the first stays and a later
        // one goes if it holds goods, which keeps copied rows from doubling the stock. A later one
        // without goods stays. Sections aren't healed yet at this point, so HoldsGoods has to cope
        // with null ones.
        save.fixtures.RemoveAll(unit => !places.Add((unit.fixture, unit.cell, unit.floor, unit.atWall)) && HoldsGoods(unit));
        foreach (var unit in save.fixtures) Heal(unit);
        Goods(ref save.orders);
        Rows(ref save.ordersPaid);
        Rows(ref save.sold);
        Rows(ref save.regulars);
        People(ref save.staff);
        People(ref save.candidates);
        Rows(ref save.prices);
        // Only the photo is dropped when IsPhoto refuses it; the diary page stays.
        foreach (var page in Rows(ref save.diary)) if (!DiaryEntry.IsPhoto(page.photo)) page.photo = null;
        Rows(ref save.garden);
        Goods(ref save.thiefSack);
        Texts(ref save.licenses);
        Texts(ref save.decor);
        Texts(ref save.clippings);
        Texts(ref save.catToys);
        Texts(ref save.seen);
        Texts(ref save.projects);
        Texts(ref save.uniforms);
        Texts(ref save.letterOrder);
        Styles(ref save.wall, ref save.storeyWalls, ShopStyle.WallsKeys.Length);
        Styles(ref save.floor, ref save.storeyFloors, ShopStyle.FloorsKeys.Length);
        Styles(ref save.lower, ref save.storeyLowers, ShopStyle.LowersKeys.Length);
        save.wreaths ??= [];
        save.phoneOrder.Heal();

        save.day = Math.Clamp(save.day, 1, MostDay);
        save.level = Math.Clamp(save.level, 1, MostLevel);
        save.xp = Math.Max(0, save.xp);
        save.starsShown = Math.Max(0, save.starsShown);
        save.floors = Math.Clamp(save.floors, 1, ShopFloors.Count);
        save.lastOpenDate = Today(save.lastOpenDate);
        // A rating out of range goes back to the starting value and not to the nearest bound: 7
        // becomes 3.5, not 5. NaN has to be asked for by itself, since it fails both comparisons.
        if (!float.IsFinite(save.rating) || save.rating is < 0 or > 5) save.rating = 3.5f;
        if (!float.IsFinite(save.ovenLeft)) save.ovenLeft = 0;
        // -1 means that no shoplifter comes today, so an unreadable time cancels the visit.
        if (!float.IsFinite(save.thiefAt)) save.thiefAt = -1;
        if (!float.IsFinite(save.kioskX)) save.kioskX = 0;
        return save;
    }

    static bool HoldsGoods(UnitSave unit) => unit.sections?.Exists(static section => section?.count > 0) == true;

    public static UnitSave Heal(UnitSave unit)
    {
        unit.category ??= "";
        unit.name ??= "";
        unit.sections ??= [];
        for (var i = 0; i < unit.sections.Count; i++)
        {
            var section = unit.sections[i] ??= new();                     // keeps its place, so that the goods behind it don't shift
            // For example -4 becomes 0 and 5000 becomes 999. SaveTally still counts no more than
            // MostOnShelf of them.
            section.count = Math.Clamp(section.count, 0, MostGoods);
        }
        return unit;
    }

    public static CrewSave Heal(CrewSave crew)
    {
        People(ref crew.members);
        People(ref crew.candidates);
        return crew;
    }

    public static SettledSave Heal(SettledSave upgrades)
    {
        Texts(ref upgrades.setsWon);
        Texts(ref upgrades.keptProducts);
        return upgrades;
    }

    public static CozySave Heal(CozySave cozy)
    {
        Rows(ref cozy.sprigs);
        return cozy;
    }

    public static StoredSave Heal(StoredSave stored)
    {
        Rows(ref stored.units).RemoveAll(unit => string.IsNullOrEmpty(unit.fixture));
        foreach (var unit in stored.units) Heal(unit);
        return stored;
    }

    public static WardrobeSave Heal(WardrobeSave wardrobe)
    {
        Texts(ref wardrobe.owned);
        Rows(ref wardrobe.outfits);
        return wardrobe;
    }

    public static ActivitiesSave Heal(ActivitiesSave activities)
    {
        Rows(ref activities.today);
        Rows(ref activities.ever);
        Texts(ref activities.homeCorner);
        activities.cafeSpecial ??= "";
        return activities;
    }

    // Puts back styles that are not in their tables: they would leave the walls bare.
    static void Styles(ref int ground, ref List<int> storeys, int count)
    {
        // The count must be at least 1, or Math.Clamp throws because its upper bound falls below
        // the lower. With 8 styles, 12 becomes 7 and -1 becomes 0.
        ground = Math.Clamp(ground, 0, count - 1);
        storeys ??= [];
        for (var i = 0; i < storeys.Count; i++) storeys[i] = Math.Clamp(storeys[i], 0, count - 1);
    }

    public static List<StockSave> Goods(ref List<StockSave> list)
    {
        foreach (var row in Rows(ref list)) row.units = Math.Min(row.units, MostGoods);
        return list;
    }

    static void People(ref List<StaffSave> list)
    {
        foreach (var person in Rows(ref list))
        {
            // Comes before the cap below, so the role's base wage is held to MostWage too.
            if (person.wage < 1) person.wage = StaffRoles.BaseWage(person.role);      // nobody works for nothing
            person.wage = Math.Min(person.wage, MostWage);
            person.level = Math.Clamp(person.level, 1, MostLevel);
            person.speed = Math.Clamp(person.speed, 1, StaffRoles.MostSkill);
            person.care = Math.Clamp(person.care, 1, StaffRoles.MostSkill);
            person.smile = Math.Clamp(person.smile, 1, StaffRoles.MostSkill);
            // Needs the level already clamped above, because the upper bound of the experience
            // depends on it.
            person.xp = Math.Clamp(person.xp, 0, StaffRoles.XpToNext(person.level));
        }
    }

    // A day that lies ahead was written while the clock was wrong: it counts as today, so that the next real day counts again.
    static string Today(string? date)
    {
        var today = $"{Time.Utc().ToLocalTime():yyyy-MM-dd}";
        // Ordinal comparison is enough, as year, month and day stand in falling weight and are
        // padded with zeros. A missing date sorts before today and becomes an empty string.
        return string.CompareOrdinal(date, today) > 0 ? today : date ?? "";
    }

    /// <summary>
    /// The list comes by reference so that a new one lands in the record's own field. The same list
    /// is returned, which lets callers chain a further RemoveAll or loop over it.
    /// </summary>
    static List<T> Rows<T>(ref List<T> list) where T : class
    {
        (list ??= []).RemoveAll(row => row == null);
        return list;
    }

    static void Texts(ref List<string> list) => (list ??= []).RemoveAll(string.IsNullOrEmpty);
}
