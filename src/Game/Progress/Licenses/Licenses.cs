/*
 * Holds the licences as a fixed table and answers which one covers a product, which a unit kind
 * needs and which can be bought next. Bind is where this state changes: it maps the products of a
 * catalogue to licences, narrows All to the licences in use and rebuilds the chains from those.
 * Until it runs, All and the chains stand for the full table. Chain, NextFor, Upcoming and
 * NeededFirst read the chains, whose order is that of the rows, so moving a row changes what has
 * to be bought first.
 */
namespace Pennyway;

/// <summary>The table of licences, what each covers, and the chains in which they are sold.</summary>
public static class Licenses
{
    public const string UpdateSuffix = "@1.6";
    /// <summary>The number of the vending machines' chain, after those of the storeys.</summary>
    public const int MachineChain = 4;
    /// <summary>
    /// Chains are numbered 0 to 4 and index the arrays of a ChainSet. The vending rows of the table
    /// write their 4 out, so MachineChain can't change without them.
    /// </summary>
    const int Chains = MachineChain + 1;

    // Id, name, aisle, level, cost in cents, picture. The goods stand under their licence in the products' table.
    // `old` marks the licences whose goods aisles once opened by level: shops of that time keep them. No new row is old.
    static readonly License[] table =
    [
        new("basic", "Temel Gıda", Aisles.Basics, 1, 0, "pasta", old: true),
        new("snacks", "Atıştırmalık", Aisles.Snacks, 2, 6000, "chips", old: true),
        new("drinks", "İçecekler", Aisles.Drinks, 3, 9000, "soda", old: true),
        new("pantry", "Bakliyat ve Yağ", Aisles.Basics, 3, 10000, "lentils", old: true),
        new("candy", "Şekerleme", Aisles.Candy, 4, 12000, "lollipop", old: true),
        new("breakfast", "Kahvaltılık", Aisles.Breakfast, 5, 18000, "jam", old: true),
        new("snacks2", "Kuruyemiş", Aisles.Snacks, 5, 20000, "nuts", old: true),
        new("dairy", "Süt Ürünleri", Aisles.Dairy, 6, 24000, "milk", old: true),
        new("canned", "Konserve", "", 6, 26000, "tuna", old: true),
        new("ready", "Hazır Yemek", Aisles.ReadyMeals, 7, 28000, "noodles", old: true),
        new("sauces", "Soslar", Aisles.Sauces, 7, 32000, "ketchup", old: true),
        new("candy2", "Lokum ve Akide", Aisles.Candy, 8, 35000, "lokum", old: true),
        new("produce", "Manav", Aisles.Produce, 8, 40000, "apple", old: true),
        new("dairy2", "Peynir ve İçecek", Aisles.Dairy, 9, 48000, "white_cheese", old: true),
        new("bakery", "Fırın", Aisles.Bread, 9, 60000, "bread", old: true),
        new("breakfast2", "Tahin Pekmez", Aisles.Breakfast, 10, 65000, "tahini", old: true),
        new("sauces2", "Salça ve Turşu", Aisles.Sauces, 10, 70000, "pickles", old: true),
        new("frozen", "Dondurulmuş", Aisles.Frozen, 10, 80000, "ice_cream", old: true),
        new("drinks2", "Soğuk İçecekler", Aisles.Drinks, 11, 90000, "soda_bottle", old: true),
        new("produce2", "Pazar Filesi", Aisles.Produce, 11, 95000, "strawberries", old: true),
        new("deli", "Şarküteri", Aisles.Deli, 11, 100000, "salami", old: true),
        new("sushi", "Suşi", Aisles.Sushi, 12, 150000, "sushi_nigiri", old: true),
        new("cleaning", "Temizlik", Aisles.Cleaning, 13, 160000, "dish_soap", old: true),
        new("care", "Kişisel Bakım", "", 13, 180000, "shampoo"),
        new("deli2", "Sucuk ve Balık", Aisles.Deli, 14, 200000, "sucuk", old: true),
        new("produce3", "Yaz Bereketi", Aisles.Produce, 15, 220000, "watermelon", old: true),
        new("sushi2", "Suşi Sofrası", Aisles.Sushi, 16, 250000, "sushi_maki", old: true),
        new("care2", "Ayna Karşısı", Aisles.Care, 17, 280000, "deodorant"),
        new("bakery2", "Dünya Ekmekleri", Aisles.Bread, 18, 300000, "baguette"),
        new("pets", "Evcil Hayvan", Aisles.Pets, 9, 50000, "cat_food", line: "pets"),
        new("pets2", "Minik Dostlar", Aisles.Pets, 14, 180000, "chew_bone", line: "pets"),
        new("toys", "Oyuncak", "", 14, 0, "teddy", floor: 1, withFloor: true, old: true),
        new("toys2", "Sokak Oyunları", "", 15, 120000, "toy_car", floor: 1, old: true),
        new("toys3", "Oyun Odası", "", 16, 180000, "robot", floor: 1, old: true),
        new("toys4", "Teneffüs", Aisles.Toys, 17, 240000, "toy_plane", floor: 1),
        new("toys5", "Küçük Kâşifler", "", 19, 300000, "toy_rocket", floor: 1),
        new("toys6", "Sihirli Kutu", "", 21, 360000, "toy_piano", floor: 1),
        new("stationery", "Kırtasiye|reyon", Aisles.Stationery, 15, 140000, "notebook", floor: 1, line: "stationery"),
        new("stationery2", "Resim Dersi", Aisles.Stationery, 17, 220000, "markers", floor: 1, line: "stationery"),
        new("home", "Ev ve mutfak", "", 18, 0, "mug", floor: 2, withFloor: true, old: true),
        new("home2", "Demlik ve Tava", "", 19, 200000, "teapot", floor: 2, old: true),
        new("home3", "Yuva Sıcağı", "", 20, 260000, "lamp", floor: 2, old: true),
        new("home4", "Çeyiz Sandığı", Aisles.Home, 21, 320000, "wall_clock", floor: 2),
        new("home5", "Yeni Evliler", "", 23, 380000, "toaster", floor: 2),
        new("home6", "Balkon Keyfi", "", 25, 440000, "mini_grill", floor: 2),
        new("cafe", "Kafe", "", 22, 0, "croissant", floor: 3, withFloor: true, old: true),
        new("cafe2", "Tatlı Kaçamak", "", 23, 280000, "donut", floor: 3, old: true),
        new("cafe3", "Bayram Tatlısı", "", 24, 340000, "baklava", floor: 3, old: true),
        new("cafe4", "Dünya Turu", Aisles.Pastries, 25, 400000, "tiramisu", floor: 3),
        new("vend_drinks", "Otomat İçecekleri", "Otomat İçecekleri", 6, 30000, "vend_cola", floor: 4),
        new("vend_snacks", "Otomat Atıştırmalıkları", "Otomat Atıştırmalıkları", 8, 45000, "vend_chips", floor: 4),
        new("vend_japanese", "Japon Ürünleri", "Japon Ürünleri", 12, 90000, "vend_ramune", floor: 4),
    ];

    // Units that are sold only with a licence.
    static readonly Dictionary<string, string> unitNeeds = new()
    {
        ["candy_stand"] = "candy",
        ["fridge"] = "dairy",
        ["produce_stand"] = "produce",
        ["bread_rack"] = "bakery",
        ["bread_wide"] = "bakery",
        ["freezer"] = "frozen",
        ["freezer_wide"] = "frozen",
        ["freezer_big"] = "frozen",
        ["deli_case"] = "deli",
        ["sushi_case"] = "sushi",
        ["drinks_cooler"] = "drinks2",
        ["drinks_big"] = "drinks2",
        ["vend_drink_mini"] = "vend_drinks",
        ["vend_drink"] = "vend_drinks",
        ["vend_snack_mini"] = "vend_snacks",
        ["vend_snack"] = "vend_snacks",
        ["vend_japan_mini"] = "vend_japanese",
        ["vend_japan"] = "vend_japanese",
    };

    /// <summary>The aisles as levels opened them before there were licences.</summary>
    public static readonly (string Id, string Aisle, int Level)[] Legacy =
    [
        ("basic", "Temel Gıda", 1), ("snacks", "Atıştırmalık", 2), ("drinks", "İçecekler", 3), ("candy", "Şekerleme", 4), ("breakfast", "Kahvaltılık", 5),
        ("dairy", "Süt Ürünleri", 6), ("ready", "Hazır Yemek", 7), ("sauces", "Soslar", 7), ("produce", "Manav", 8), ("bakery", "Fırın", 9),
        ("frozen", "Dondurulmuş", 10), ("deli", "Şarküteri", 11), ("sushi", "Suşi", 12), ("cleaning", "Temizlik", 13),
    ];

    /// <summary>
    /// Returned for a storey or line that isn't there, so that callers can search the result
    /// without testing for null.
    /// </summary>
    static readonly License[] noPacks = [];
    /// <summary>
    /// Product id to licence, filled by Bind. A product that stays free gets no entry.
    /// </summary>
    static readonly Dictionary<string, License> byProduct = [];
    /// <summary>
    /// Static fields are set in the order they are written: this one and the chains read the table,
    /// so they have to stay below it.
    /// </summary>
    static License[] all = table;
    static ChainSet chains = BuildChains(table);
    static ShopCatalog? bound;

    /// <summary>
    /// Keeps the full table whatever is bound, while All loses the licences without goods.
    /// </summary>
    public static IReadOnlyList<License> Every => table;
    /// <summary>The licences that cover at least one product of the bound catalogue.</summary>
    public static License[] All => all;

    /// <summary>The licence that covers a product; null for one that is always open.</summary>
    public static License? Of(ProductDefinition? product)
    {
        if (product == null) return null;
        // Bound products are answered from the map, adopted ones included. Others, such as those
        // asked about before Bind, go through the table, where the first row that covers the
        // product wins.
        if (byProduct.TryGetValue(product.Id, out var license)) return license;
        foreach (var other in table)
            if (other.Covers(product)) return other;
        return null;
    }

    /// <summary>
    /// A null or unknown id matches no row and gives null.
    /// </summary>
    public static License? Find(string? id) => Array.Find(table, license => license.Id == id);

    /// <summary>The licence a unit kind needs, or none.</summary>
    public static License? For(UnitKind? unit) =>
        unit != null && unitNeeds.TryGetValue(unit.Id, out var id) ? Find(id) : null;

    /// <summary>The catalogue's products of a licence: the listed ones in order, then the adopted.</summary>
    public static List<ProductDefinition> Products(License? license, ShopCatalog? catalog)
    {
        var products = new List<ProductDefinition>();
        if (license == null || catalog == null) return products;

        // Listed ids that the catalogue doesn't have are passed over.
        foreach (var id in license.Ids)
            if (catalog.Product(id) is { } product) products.Add(product);
        // Picks up covered products that the licence doesn't list; the Contains test keeps those
        // of the first pass from standing twice.
        foreach (var product in catalog.Products)
            if (license.Covers(product) && !products.Contains(product)) products.Add(product);
        return products;
    }

    /// <summary>Everything sold on a storey: the main chain, then its side lines.</summary>
    public static License[] Chain(int floor) => floor is >= 0 and < Chains ? chains.Whole[floor] : noPacks;
    /// <summary>
    /// Null, or a floor outside 0 to 4, counts as chain 0, so the result can index the chains
    /// without a check.
    /// </summary>
    public static int ChainOf(License? license) => license is { Floor: >= 0 and < Chains } ? license.Floor : 0;

    /// <summary>
    /// The first licence not yet owned in the whole chain. Side lines stand behind the main chain
    /// there, so on floor 1 "stationery" comes up only when "toys" to "toys6" are owned. Unlike
    /// Upcoming, this also returns licences that come with their floor.
    /// </summary>
    public static License? NextFor(ShopState? state, int floor = 0) =>
        state == null ? null : Array.Find(Chain(floor), license => !state.OwnsLicense(license));

    /// <summary>The next licence of every chain and side line that is open to the shop.</summary>
    public static List<License> Upcoming(ShopState? state, int openFloors)
    {
        var upcoming = new List<License>();
        // Without an open storey nothing is offered, not even the machines' licences.
        if (state == null || openFloors <= 0) return upcoming;

        // openFloors is a count: 2 looks at storeys 0 and 1. The machines' chain follows once,
        // however many storeys are open.
        for (var floor = 0; floor < Math.Min(openFloors, ShopFloors.Count); floor++) AddNext(state, floor, upcoming);
        AddNext(state, MachineChain, upcoming);
        return upcoming;
    }

    static void AddNext(ShopState state, int floor, List<License> into)
    {
        // Each line gives at most its first licence not owned, the main chain before the side
        // lines. If that one comes with its floor, the line offers nothing, and the licences
        // behind it aren't looked at: without "toys" there is no "toys2", but "stationery" is
        // still offered.
        foreach (var line in chains.Lines[floor].Prepend(chains.Main[floor]))
            if (Array.Find(line, license => !state.OwnsLicense(license)) is { WithFloor: false } next) into.Add(next);
    }

    /// <summary>The licence that has to be bought first.</summary>
    public static License? NeededFirst(License? license)
    {
        if (license == null) return null;
        var floor = ChainOf(license);
        // Groups are never empty, so line[0] exists. A licence of the main chain has an empty Line
        // and finds no side line here.
        var side = Array.Find(chains.Lines[floor], line => line[0].Line == license.Line);
        var own = license.Line.Length == 0 ? chains.Main[floor] : side ?? noPacks;
        // The licence just before this one in its own line: "toys2" needs "toys" and "stationery2"
        // needs "stationery", while "basic" and "pets" come first and need none. A licence that
        // Bind dropped for want of goods isn't found (-1) and gives null; for its followers the
        // one before it counts.
        var at = Array.IndexOf(own, license);
        return at > 0 ? own[at - 1] : null;
    }

    /// <summary>
    /// Array.Find gives a default row when no aisle matches, and the Id of that is null.
    /// </summary>
    public static string? LegacyOf(string? aisle) => Array.Find(Legacy, row => row.Aisle == aisle).Id;

    /// <summary>Gives every product of the catalogue its licence. All goods of the products' table stand under theirs;
    /// what another catalogue brings goes by aisle, then to the last licence of its storey; on the ground floor it stays free.</summary>
    public static void Bind(ShopCatalog? catalog)
    {
        // Binding the same catalogue again costs nothing; a null one leaves the last binding in
        // place.
        if (catalog == null || catalog == bound) return;

        bound = catalog;
        // Entries of the catalogue before must go, or its products would keep their licences.
        byProduct.Clear();
        var used = new HashSet<License>();
        foreach (var product in catalog.Products)
        {
            // A row that covers the product itself goes before adoption, and the first such row in
            // the table wins.
            var license = Array.Find(table, other => other.Covers(product)) ?? Adopted(product);
            if (license == null) continue;
            byProduct[product.Id] = license;
            used.Add(license);
        }
        // FindAll keeps the order of the table, which the chains rely on.
        all = Array.FindAll(table, used.Contains);
        // Built from the licences in use, so that no chain stops at one that would bring the shop
        // nothing.
        chains = BuildChains(all);
    }

    /// <summary>
    /// Finds a licence for a product that no row covers and enters the product there. Null leaves
    /// it free.
    /// </summary>
    static License? Adopted(ProductDefinition product)
    {
        var floor = product.Vended ? MachineChain : ShopFloors.Of(product);
        // The last row of the storey with the same aisle takes it, so an unlisted product of
        // Aisles.Toys on floor 1 goes to "toys4". Rows with an empty aisle are left out, or a
        // product without an aisle would match them.
        var license = Array.FindLast(table, other => other.Floor == floor && other.Aisle.Length > 0 && other.Aisle == product.Aisle);
        // Above the ground floor any product finds a place: with an unmatched aisle it goes to the
        // storey's last row, which is "stationery2" on floor 1 and "vend_japanese" for the
        // machines.
        if (floor > 0) license ??= Array.FindLast(table, other => other.Floor == floor);
        license?.Adopt(product.Id);
        return license;
    }

    /// <summary>
    /// Sorts licences into chains without changing their order. Floor 1 gets "toys" to "toys6" as
    /// its main chain and one side line with "stationery" and "stationery2".
    /// </summary>
    static ChainSet BuildChains(License[] from)
    {
        var main = new License[Chains][];
        var whole = new License[Chains][];
        var lines = new License[Chains][][];
        for (var floor = 0; floor < Chains; floor++)
        {
            var here = Array.FindAll(from, license => ChainOf(license) == floor);
            main[floor] = Array.FindAll(here, license => license.Line.Length == 0);
            // GroupBy returns the lines in the order in which their first licence appears.
            var sides = here.Where(license => license.Line.Length > 0).GroupBy(license => license.Line);
            lines[floor] = [.. sides.Select(line => line.ToArray())];
            // The main chain has to come first, since NextFor takes the first licence not owned.
            whole[floor] = [.. main[floor], .. lines[floor].SelectMany(line => line)];
        }
        return new(main, whole, lines);
    }

    /// <summary>
    /// The first index is the chain's number in all three; in Lines the second is the side line and
    /// the third the step in it.
    /// </summary>
    sealed record ChainSet(License[][] Main, License[][] Whole, License[][][] Lines);
}
