/*
 * Works out what a level brings from tables kept by other features, storing no progress of its
 * own. `Milestones` lists the great things with their levels; `Ahead` picks the nearest ones above
 * a level, and `Extras` takes those exactly at it, marks them `Great` and adds the smaller ones.
 * `Levels` asks for `Extras` when it celebrates and for `Ahead` when it hints at what follows.
 * Licences are filtered by the shop's present state, so the same level can give another answer
 * once one is bought or a storey opens.
 */
namespace Pennyway;

/// <summary>The shop's title at each level, and everything a level brings.</summary>
public static class LevelUnlocks
{
    const int NamedAhead = 2;                                             // things: more don't fit a line

    /// <summary>
    /// Must stay in ascending order of level, because `Rank` takes the last row that has been
    /// reached. The texts are keys for `Tr.Get`.
    /// </summary>
    static readonly (int Level, string Title)[] ranksKeys =
    [
        (1, "Köşe bakkalı"), (5, "Mahalle marketi"), (10, "Sokağın gözdesi"), (15, "Semtin sevgilisi"), (20, "Şehrin incisi"),
        (25, "Namlı dükkân"), (30, "Dillere destan"), (35, "Altın tabela"), (40, "Yaşayan efsane"),
    ];

    /// <summary>
    /// Levels are read from the features themselves, so a hint moves along with its feature; only
    /// the produce licence has a fallback, 5, for when it isn't found.
    /// </summary>
    static readonly (int Level, string Icon, string Text)[] featuresKeys =
    [
        (3, "flower", "Pencere bahçesi"),
        (Upstairs.OpensAtLevel, "home", "Evim"),
        (PhoneOrders.FromLevel, "phone", "Telefon siparişi"),
        (Licenses.Find("produce")?.Level ?? 5, "box", "Tartılı manav"),
        (VipDays.FirstLevel, "crown", "Hatırlı müşteri"),
        (DeliveryBird.FromLevel, "budgie", "Muhabbet kuşu"),
        (TownProject.All[0].Level, "town_fountain", "Mahalleye armağan"),
    ];

    // Level, text, price in cents.
    static readonly (int Level, string Text, int Price)[] tills =
    [
        (TillGear.ScannerGunLevel, "Barkod okuyucu · {0}", TillGear.ScannerGunCost),
        (TillGear.SmartPosLevel, "Akıllı POS · {0}", TillGear.SmartPosCost),
        (QuickTill.FromLevel, "Hızlı kasa · {0}", QuickTill.Cost),
    ];

    public static (int Level, string Title)[] Ranks => Tr.Rows(ranksKeys, row => (row.Level, Tr.Get(row.Title)))!;

    public static string Rank(int level)
    {
        // Stars win over the table: three give "★★★", four give "★4", which keeps the title short.
        var stars = TaskTable.MasterStars(level);
        if (stars > 0) return Tr.F("Usta esnaf {0}", stars <= 3 ? new string('★', stars) : $"★{stars}");
        // Level 12 finds the row of level 10. Below level 1 nothing matches and the default row
        // has a null title, so the first title steps in; `LevelCard` asks for level 0 when it
        // compares level 1 with the one before.
        return Array.FindLast(Ranks, row => row.Level <= level).Title ?? Ranks[0].Title;
    }

    // What is worth looking forward to: new things to do, somebody to hire, another storey, other goods.
    static IEnumerable<(int Level, Sprite? Icon, string Text)> Milestones(ShopDirector shop)
    {
        var catalog = shop.Catalog;
        foreach (var (level, icon, text) in featuresKeys) yield return (level, catalog.Icon(icon), Tr.Get(text));
        foreach (var role in StaffRoles.Offered) yield return (StaffRoles.UnlockLevel(role), catalog.Icon("staff"), StaffRoles.Name(role));
        for (var floor = 1; floor < ShopFloors.Count; floor++)
            yield return (ShopFloors.AllKeys[floor].Level, ShopGoals.FloorPicture(catalog, floor), ShopFloors.Name(floor));
        // A licence that is owned, or belongs to a storey not yet open, is not announced.
        foreach (var license in Licenses.All)
            if (ForSale(license, shop)) yield return (license.Level, PictureOf(license, catalog), Tr.F("Ruhsat: {0}", license.Name));
    }

    /// <summary>The next great things, told before they come; null when there are none left.</summary>
    public static (Sprite? Icon, string Text)? Ahead(int level, ShopDirector shop)
    {
        var coming = Milestones(shop).Where(thing => thing.Level > level).ToList();
        if (coming.Count == 0) return null;
        // With things at 7, 7, 7 and 9, only those at 7 count: the first two are named in the
        // order of `Milestones`, and the picture is the first one's.
        var next = coming.Min(thing => thing.Level);
        var things = coming.FindAll(thing => thing.Level == next);
        return (things[0].Icon, Tr.F("Ustalık {0} olunca · {1}", next, Tr.Listed(things.Take(NamedAhead).Select(thing => thing.Text))));
    }

    /// <summary>What else a level brings, those that change most first.</summary>
    public static List<Unlock> Extras(int level, ShopDirector shop)
    {
        // The order matters: `LevelCard` shows a limited number and folds the end of the list into
        // a "+n" tag.
        List<Unlock> lines = [];
        var catalog = shop.Catalog;

        foreach (var thing in Milestones(shop))
            if (thing.Level == level) lines.Add(new(thing.Icon, thing.Text, Color.White, Great: true));
        // The title held from level 1 is no news.
        foreach (var rank in Ranks)
            if (rank.Level == level && level >= 2) Add("ring", Tr.F("Yeni unvanın: {0}", rank.Title), Palette.Mustard);
        if (level > TaskTable.ContentLevel)
        {
            // Beyond the content levels the gift comes at every level, a title only at every
            // fifth.
            if ((level - TaskTable.ContentLevel) % 5 == 0) Add("crown", Tr.F("Yeni unvanın: {0}", Rank(level)));
            Add("cash_large", Tr.F("Ustalık hediyesi +{0}", Money.Whole(TaskTable.LevelGift(level, shop.State.UsualTakings))));
        }
        // Entry 0 is passed over; entry 1 reads "2. reyoncu".
        for (var i = 1; i < StaffRoles.StockerLevels.Length; i++)
            if (StaffRoles.StockerLevels[i] == level) Add("staff", Tr.F("{0}. reyoncu", i + 1));
        foreach (var till in tills)
            if (till.Level == level) Add("till", Tr.F(till.Text, Money.Whole(till.Price)));
        for (var i = 0; i < Unit.TierLevels.Length; i++)
            if (Unit.TierLevels[i] == level) Add("star", Tr.F("Raf yenileme {0}", i + 1));
        foreach (var (name, color, at) in Unit.Swatches)
            if (at == level) Paint("{0} boya", name, color);
        // Walls, floors, decor and neighbours that are there from level 1 are not told as new.
        if (level < 2) return lines;
        foreach (var wall in ShopStyle.Walls)
            if (wall.Level == level) Paint("{0} duvar", wall.Name, wall.Color);
        foreach (var floor in ShopStyle.Floors)
            if (floor.Level == level) Paint("{0} zemin", floor.Name, floor.First);
        foreach (var lower in ShopStyle.Lowers)
            if (lower.Level == level) Paint("{0} alt duvar", lower.Name, lower.First);
        foreach (var item in DecorCatalog.All)
            if (item.Level == level) lines.Add(new(shop.Decor.IfAlive?.Picture(item.Id) ?? catalog.Icon("flower"), item.Name, Color.White));
        // The text must be the bare name, since `LevelCard` compares it with the regulars' names
        // to add its "new neighbour" line.
        foreach (var regular in catalog.Regulars)
            if (regular.UnlockLevel == level) lines.Add(new(regular.Portrait, regular.Name, Color.White));
        return lines;

        void Add(string icon, string text, Color? tint = null) => lines.Add(new(catalog.Icon(icon), text, tint ?? Color.White));
        // `LevelCard` recognises a paint by this very disc, and gives it a brush and, for pale
        // colours, a darker plate.
        void Paint(string text, string name, Color color) => lines.Add(new(catalog.Disc, Tr.F(text, name), color));
    }

    /// <summary>Whether the licence can be bought: it is for a storey that the shop has, whatever its level.</summary>
    public static bool ForSale(License license, ShopDirector shop) =>
        !license.CostsNothing && !license.WithFloor && license.ShopFloor < shop.OpenFloors && !shop.State.OwnsLicense(license);

    /// <summary>
    /// The clipboard stands in only when the product isn't found; a product without an icon gives
    /// null.
    /// </summary>
    static Sprite? PictureOf(License license, ShopCatalog catalog) =>
        catalog.Product(license.Picture) is { } product ? product.Icon : catalog.Icon("clipboard");
}

/// <summary>Something that a level brings, with its picture and the colour it names. Great: it changes how the shop is kept.</summary>
public readonly record struct Unlock(Sprite? Icon, string Text, Color Color, bool Great = false);
