namespace Pennyway.Robot;

/// <summary>A shop that has been kept for two months:
/// level 24, an aisle for every kind of goods, a full crew and money in the purse.</summary>
public sealed record GrownShop
{
    const int Level = 24;
    const int FullCompartment = 12;                                       // items in a compartment; what it can't hold goes to storage
    const int FullUpstairs = 6;                                           // the same in an upper storey
    const int UpperCells = 12;                                            // of a wall
    const int UpperFront = 4;                                             // cells of the middle row
    const int TableRoom = 5;                                              // cells between two counters of the café
    const int Reputation = 400;
    const int Friendship = 60;                                            // points

    static readonly int[] tableCells = [2, 4, 10, 13];                    // nobody sits back to back
    static readonly StaffRole[] crew = [StaffRole.Cashier, StaffRole.Stocker, StaffRole.Stocker, StaffRole.Clerk, StaffRole.Manager];

    static readonly (string Seed, int Days)[] pots =
        [("mint", 1), ("strawberry", 3), ("basil", 2), ("tomato", 4), ("parsley", 1), ("strawberry", 3)];

    static readonly string[] names = ["Selim", "Esra", "Umut", "Seda", "Burak", "Ece", "Okan"];

    // What is told once in a shop's life.
    static readonly string[] told =
    [
        "rise_done", "floorarrows", "licenses", "notebook", "staff", "season", "shopwindow", "projecthint", "calendarhint",
        "phone", "phoneorder", "spill", "acts", "mail", "postman", "bowl", "rack_16", "radio", "window",
        "cellar_hint", "cellar_way", "cellar_way2", "cellar_in", "bird_offer_16", "timer_tip", "rain_light_tip",
        "label", "sign_category", "sign_name", "gardenbasket", "garden_moved_16", "edit_longpress_16", "sow",
    ];

    static readonly (string Key, string Text, string Icon, int Day)[] pages =
    [
        ("opened", "Dükkânın ilk sabahı. Raflar boş, kalbim dolu.", "cat", 1),
        ("first_sale", "İlk satış! Kasanın sesi kulağıma pek hoş geldi.", "till", 1),
        ("first_task", "İlk görevimizi bitirdik. Ben de yattığım yerden destek oldum.", "book", 2),
        ("first_expand", "Dükkân büyüdü! Duvar gitti, toz kalktı, ben hapşırdım.", "hammer", 6),
        ("first_feed", "İlk kez kendi kabımdan yedim. Teşekkür niyetine bir göz kırptım.", "cat", 3),
        ("postman", "Postacı Rıza ilk kez uğradı. Elinde mektup, gözü bendeydi.", "book", 4),
        ("opening_week", "Dükkânın ilk haftası doldu: kurdeleyi kestik, balonları astık. Bana balon yasak.", "star", 7),
        ("rush_first", "İlk kalabalığı atlattık. Kasa hiç susmadı, öğle uykum kaçtı.", "star", 8),
        ("spill_first", "İlk lekeyi sildik. Yanındaki pati izleri benim değildi.", "role_janitor", 9),
        ("first_regular", "Ayşe Teyze ilk müdavimimiz oldu.", "staff", 10),
        ("vip_first", "İlk hatırlı müşterimiz geldi! Önce beni sevdi, belli ki zevkli biri.", "crown", 12),
        ("first_tray", "Fırından ilk tepsi çıktı: Kruvasan! Bütün kat mis gibi kokuyor.", "star", 39),
        ("cafe_first_clear", "İlk masayı topladık. Kırıntılar benim payıma düştü.", "dishes", 40),
        ("cafe_first_guest", "İlk misafir kafede oturdu, keyifle yedi. Her lokmayı ben saydım.", "role_barista", 40),
    ];

    /// <summary>A shop's name with as many letters as the game takes, most of them wide.</summary>
    public const string LongestName = "Mahalle Marketi & Kafe";

    public string Name { get; init; } = "Lale";

    /// <summary>The day on which the shop is taken over; it decides the season.</summary>
    public int Day { get; init; } = 60;
    public int Purse { get; init; } = 1_500_000;                          // cents
    public int Floors { get; init; } = 1;
    public int Projects { get; init; }
    public int Coat { get; init; }                                        // the cat's

    /// <summary>Steps by which the storeroom has grown.</summary>
    public int StoreroomSteps { get; init; } = 12;

    /// <summary>How long the shop is, in wall cells.</summary>
    public int Cells { get; init; } = 26;

    /// <summary>Further tills: where they stand in the middle row, and on which storey.</summary>
    public (int Cell, int Floor)[] Tills { get; init; } = [];

    /// <summary>Writes the save that the next start of the game finds.</summary>
    public void Save()
    {
        var economy = $$"""{"balances":{"coin":{{Purse}}},"started":["coin"]}""";
        var home = """{"version":1,"hints":["button","button_again","drag"]}""";
        var (market, reviews) = (SaveJson.Write(Market()), SaveJson.Write(Yesterday()));
        var sections = $$"""{"economy":{{economy}},"market":{{market}},"market_reviews":{{reviews}},"market_home":{{home}}}""";
        Files.WriteText("save.json", $$"""{"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{{sections}}}""");
    }

    ShopSave Market()
    {
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        return new()
        {
            seeded = true, licensed = true, dollars = true, tutorial = -1, seen = [.. told],
            shopName = Name, day = Day, level = Level, roomCells = Cells, floors = Floors, storeroomSteps = StoreroomSteps,
            reputation = Reputation, starsShown = 5, rating = 4.6f, servedEver = 1500, bestTakings = 120_000, avgTakings = 90_000,
            openDays = 15, openClaimed = 2, openArch = true,
            licenses = [.. Licenses.Every.Where(license => license.Level <= Level).Select(license => license.Id)],
            decor = [.. DecorCatalog.All.Select(piece => piece.Id)],
            projects = [.. TownProject.All.Take(Projects).Select(project => project.Id)],
            regulars = [.. catalog.Regulars.Select(Befriended)],
            garden = [.. pots.Select(pot => new PotSave { seed = pot.Seed, grown = pot.Days })], basket = 14,
            sold = [.. Sellable(catalog).Select((product, i) => new StockSave { product = product.Id, units = 60 + i % 5 * 80 })],
            cat = new() { coat = Coat, met = true, points = Friendship, name = "Minnoş" },
            catToys = [CatToys.Post, CatToys.Box, CatToys.Bow],
            clippings = ["Lale 60 gündür açık", "Mahallenin yeni gözdesi", "Simitler öğlene kalmıyor"],
            diary = [.. pages.Select(Written)],
            staff = [.. Crew().Select(Hired)],
            fixtures =
            [
                .. Units(catalog, Lane.Wall, Cells, floor: 0), .. Units(catalog, Lane.Front, Math.Max(0, Cells - 12), floor: 0),
                .. Enumerable.Range(1, Math.Max(0, Floors - 1)).SelectMany(floor => Upstairs(catalog, floor)), .. Tables(),
                .. Tills.Select(Till),
            ],
        };
    }

    static IEnumerable<ProductDefinition> Sellable(ShopCatalog catalog) =>
        catalog.Products.Where(product => product.UnlockLevel <= Level);

    // Every third one a close friend.
    RegularSave Befriended(RegularDefinition someone, int i) =>
        new() { id = someone.Id, points = i % 3 == 0 ? 5 * Friendship : Friendship, visits = 12, lastDay = Day - 1, letters = 1 };

    static DiaryEntry Written((string Key, string Text, string Icon, int Day) page) =>
        new() { key = page.Key, text = page.Text, icon = page.Icon, day = page.Day, lang = "tr" };

    static UnitSave Till((int Cell, int Floor) place, int i) =>
        new() { fixture = UnitKind.TillId, cell = place.Cell, floor = place.Floor, till = i + 1, open = true };

    IEnumerable<StaffRole> Crew() => Floors > ShopFloors.Of(StorageKind.Cafe) ? [.. crew, StaffRole.Barista, StaffRole.Janitor] : crew;

    ReviewsSave Yesterday() => new()
    {
        day = Day - 1, count = 16, stars = 68, good = [0, 0, 0, 0, 0, 0, 0, 6, 2, 1, 3, 1, 0], bad = [0, 3],
        recent =
        [
            new()
            {
                stars = 5, reason = ReviewReasons.Cat, who = "Family:Sibel", day = Day - 1,
                worn = "Body_2 Face_B3 Hair_53 Top_71 Bottom_5 Shoes_22",
            },
            new()
            {
                stars = 3, reason = ReviewReasons.Missing, product = "olives", who = "Student:Emre", day = Day - 1,
                worn = "Body_2 Face_A1 Hair_3 Top_14 Bottom_30 Shoes_45 Eyewear_1",
            },
            new() { stars = 5, reason = ReviewReasons.Favourite, product = "black_tea", who = "regular:ayse", day = Day - 1 },
            new()
            {
                stars = 4, reason = ReviewReasons.FoundAll, who = "Retiree:Hakan", day = Day - 1,
                worn = "Body_2 Face_A3 Hair_41 Top_1 Bottom_31 Shoes_7 Eyewear_7",
            },
        ],
    };

    static StaffSave Hired(StaffRole role, int i) =>
        new()
        {
            role = role, name = names[i], look = i, speed = 4, care = 3, smile = 4,
            wage = StaffRoles.BaseWage(role) + 8 * StaffRoles.WagePerPoint(role),
        };

    // The café's, one of each kind and another for two, between its counters.
    IEnumerable<UnitSave> Tables()
    {
        var cafe = ShopFloors.Of(StorageKind.Cafe);
        if (cafe >= Floors) return [];
        return UnitKind.Seating.Append(UnitKind.Seating[0])
            .Zip(tableCells, (table, cell) => new UnitSave { fixture = table.Id, cell = cell, floor = cafe, tier = 1 });
    }

    // Along the wall, and counters; in the café there is room for tables between them.
    static IEnumerable<UnitSave> Upstairs(ShopCatalog catalog, int floor)
    {
        var room = floor == ShopFloors.Of(StorageKind.Cafe) ? TableRoom : 0;
        return [.. Units(catalog, Lane.Wall, UpperCells, floor), .. Units(catalog, Lane.Front, UpperFront + room, floor, apart: room)];
    }

    // Aisle after aisle, each in the widest unit that keeps its goods, until the row is full. `apart`: cells between two units.
    static IEnumerable<UnitSave> Units(ShopCatalog catalog, Lane lane, int cells, int floor, int apart = 0)
    {
        var kinds = catalog.Units.Where(kind => kind.Lane == lane && Stands(kind, floor)).OrderByDescending(kind => kind.Width).ToArray();
        var aisles = Sellable(catalog).Where(product => !product.Brewed)
            .GroupBy(product => (product.Storage, product.Aisle)).ToArray();
        int cell = 0, round = 0;                                          // of the aisles; each further unit goes on with their goods
        while (true)
        {
            int before = cell;
            foreach (var aisle in aisles)
            {
                var goods = aisle.ToArray();
                if (Array.Find(kinds, kind => kind.IsHomeOf(goods[0]) && cell + kind.Width <= cells) is not { } unit) continue;
                yield return new()
                {
                    fixture = unit.Id, cell = cell, floor = floor, atWall = lane == Lane.Wall, sections = Filled(unit, goods, round, floor),
                };
                cell += unit.Width + apart;
            }
            if (cell == before) yield break;
            round++;
        }
    }

    static bool Stands(UnitKind kind, int floor) =>
        kind is { IsTill: false, IsSeating: false, UnlockLevel: <= Level } && ShopFloors.Of(kind.Storage) == floor;

    static List<SectionSave> Filled(UnitKind unit, ProductDefinition[] goods, int round, int floor)
    {
        var places = unit.Rows * unit.Width;
        var count = floor > 0 ? FullUpstairs : FullCompartment;
        return [.. Enumerable.Range(round * places, places)
            .Select(i => new SectionSave { product = Fitting(unit, goods, i).Id, count = count, mine = unit.IsMachine })];
    }

    // Takes the goods in turn, but for a machine's lanes: each takes only packs of its shape.
    static ProductDefinition Fitting(UnitKind unit, ProductDefinition[] goods, int i)
    {
        if (Vending.Spec(unit) is { } spec)
            goods = Array.FindAll(goods, product => Vending.Fits(spec.Lanes[i % spec.Lanes.Length], product));
        return goods[i % goods.Length];
    }
}
