/*
 * Answers what a level brings: the title the shop bears and the lines of the level-up card. Titles
 * and features are kept as keys and translated when they are asked for. Extras gathers its lines
 * from these tables, the catalogues and three partial methods, in the order in which they are
 * added. Levels above MarketQuests.ContentLevel also bring a gift of money, and a title line every
 * fifth level.
 */
namespace Pennyway;

/// The shop's title at each level, and everything a level brings.
public static partial class MarketUnlocks
{
    /// <summary>
    /// Levels must rise from row to row, because Rank takes the last row that isn't above the
    /// level: level 12 gives the title of level 10.
    /// </summary>
    public static readonly (int Level, string Title)[] RanksKeys =
    [
        (1, "Köşe bakkalı"), (5, "Mahalle marketi"), (10, "Sokağın gözdesi"), (15, "Semtin sevgilisi"), (20, "Şehrin incisi"), (25, "Ünlü market"),
        (30, "Efsane market"), (35, "Altın tabela"), (40, "Bright Lane efsanesi"),
    ];

    /// <summary>
    /// The second row follows the level of the produce licence and falls back to 5 if there is no
    /// such licence.
    /// </summary>
    public static readonly (int Level, string Icon, string Text)[] FeaturesKeys =
        [(3, "flower", "Pencere bahçesi"), (Licenses.Find("produce")?.Level ?? 5, "box", "Tartılı manav")];

    /// Level, text, price in cents.
    static readonly (int Level, string Text, int Price)[] Tills = [(6, "El tarayıcı · {0}", 18000), (7, "Akıllı POS · {0}", 25000), (10, "Hızlı kasa · {0}", 100000)];

    static readonly Color White = new(1, 1, 1);

    public static (int Level, string Title)[] Ranks => Tr.Rows(RanksKeys, row => (row.Level, Tr.Get(row.Title)))!;
    public static (int Level, string Icon, string Text)[] Features => Tr.Rows(FeaturesKeys, row => (row.Level, row.Icon, Tr.Get(row.Text)))!;

    public static string Rank(int level)
    {
        var stars = MarketQuests.MasterStars(level);
        // Up to three stars are written out, and from four on a number follows a single star, as
        // in ★4.
        if (stars > 0) return Tr.F("Usta tüccar {0}", stars <= 3 ? new string('★', stars) : $"★{stars}");
        // Below the first row nothing is found, and the default tuple has a null title, so the
        // first title steps in.
        return Array.FindLast(Ranks, row => row.Level <= level).Title ?? Ranks[0].Title;
    }

    /// The lines of the level-up card, each with its picture and the colour it names.
    public static List<(Sprite? Icon, string Text, Color Color)> Extras(int level, IShopView shop)
    {
        var lines = new List<(Sprite? Icon, string Text, Color Color)>();
        var catalog = shop.Catalog;

        // Level 1 is where the shop begins, so its title isn't announced as news.
        if (level >= 2) foreach (var (at, title) in Ranks) if (at == level) Add("ring", Tr.F("Ünvan: {0}", title), Palette.Mustard);
        if (level > MarketQuests.ContentLevel)
        {
            // Counted from ContentLevel: the 5th, 10th and 15th level above it get this line, with
            // the title that Rank gives.
            if ((level - MarketQuests.ContentLevel) % 5 == 0) Add("crown", Tr.F("Ünvan: {0}", Rank(level)));
            Add("cash_large", Tr.F("Seviye hediyesi +{0}", Money.Whole(MarketQuests.LevelGift(level, shop.State.Data.avgTakings))));
        }
        foreach (var (at, icon, text) in Features) if (at == level) Add(icon, text);
        AddStaff(level, shop, lines);
        // A licence is listed only if it opens at exactly this level, costs something, doesn't
        // come with a floor, belongs to a floor that is open, and isn't owned yet. Without a
        // product to picture it, the clipboard is shown.
        if (level >= 2)
            foreach (var license in Licenses.All)
                if (license.Level == level && !license.Free && !license.WithFloor && license.ShopFloor < shop.OpenFloors && !shop.State.OwnsLicense(license))
                    lines.Add((catalog.Product(license.Picture) is { } product ? product.Icon : catalog.Icon("clipboard"), Tr.F("Lisans: {0}", license.Name), White));
        // The price fills the {0} in the text, so a translation has to keep that place.
        foreach (var (at, text, price) in Tills) if (at == level) Add("till", Tr.F(text, Money.Whole(price)));
        AddUnitLooks(level, shop, lines);
        if (level >= 2) AddStyles(level, shop, lines);
        if (level >= 2)
        {
            // A decoration without a picture of its own gets the flower, so the card still has an
            // icon to ask for.
            foreach (var item in DecorCatalog.All) if (item.Level == level) lines.Add((shop.DecorPicture(item.Id) ?? catalog.Icon("flower"), item.Name, White));
            foreach (var regular in catalog.Regulars) if (regular.UnlockLevel == level) lines.Add((regular.Portrait, regular.Name, White));
        }
        return lines;

        void Add(string icon, string text, Color? tint = null) => lines.Add((catalog.Icon(icon), text, tint ?? White));
    }

    // Lines that other features know: roles and stocker places; shelf tiers and paints; walls, floors and lower walls.
    static partial void AddStaff(int level, IShopView shop, List<(Sprite? Icon, string Text, Color Color)> lines);
    /// <summary>
    /// A partial method without a body is dropped together with its calls, so the card simply lacks
    /// those lines.
    /// </summary>
    static partial void AddUnitLooks(int level, IShopView shop, List<(Sprite? Icon, string Text, Color Color)> lines);
    static partial void AddStyles(int level, IShopView shop, List<(Sprite? Icon, string Text, Color Color)> lines);
}
