namespace Pennyway.Tests.InProgress;

public class GoalTests
{
    // A shop as the advisor sees it, with what the test puts in.
    sealed class Shop(PaperShop paper) : IShopView
    {
        public readonly List<Compartment> Shelves = [];
        public long Cents;
        public int WallCells;

        public MarketCatalog Catalog => PaperShop.Catalog;
        public MarketState State => paper.State;
        public MarketProgress Progress => paper.Progress;
        public IEnumerable<Compartment> Compartments => Shelves;
        public bool AtWork { get; set; }
        public IEnumerable<Goal> HandGoals { get; set; } = [];
        public IEnumerable<Goal> Treats { get; set; } = [];
        public bool OrdersItself { get; set; }
        public readonly HashSet<string> Underway = [];
        public bool Coming(ProductDefinition product) => Underway.Contains(product.Id);
        public bool Orderable(ProductDefinition product) => ProductOpen(product);
        public bool StoreroomFull { get; set; }
        public bool MayFill(UnitKind unit) => !StoreroomFull;
        public int OpenFloors => paper.Data.floors;
        public int WallCellsUsed(int floor) => WallCells;
        public bool HasPlace(UnitKind unit) => true;
        public readonly HashSet<UnitKind> Tables = [];
        public bool Stands(UnitKind unit) => Tables.Contains(unit);
        public bool ProductOpen(ProductDefinition product) =>
            Progress.IsUnlocked(product) && ShopFloors.Of(product) < OpenFloors && !CafeBar.IsDrink(product);
        public bool CanAfford(long cents) => cents <= Cents;
        public long ForGoods { get; set; }
        public bool ScannerGunOwned { get; set; }
        public bool SmartPos { get; set; }
        public bool QuickTillOpen { get; set; }
        public bool QuickTillDeclined => false;
        public Sprite? DecorPicture(string id) => null;
        public bool OwnsDecor(string id) => paper.Data.decor.Contains(id);
        public bool OwnsProject(string id) => false;
        public bool Employs(StaffRole role) => paper.Data.staff.Exists(member => member.role == role);
        public int RepStars => 2;
        public int RepPoints => paper.Data.reputation;
        public IReadOnlyList<int> StarAt => [10, 20, 50];
        public WeekSave Week => paper.Data.week;
        public string ChallengeLine(WeekSave week) => "";
        public QuestSave? ChipQuest => null;
        public bool QuestGoalMet(string goalId) => false;
        public string QuestTitle(QuestSave quest) => "";
        public string GiverName(QuestSave quest) => "";
        public Sprite? QuestPicture(QuestSave quest) => null;

        public void Stock(string unit, params string?[] goods)
        {
            foreach (var good in goods) Shelves.Add(new(Catalog.Unit(unit)!, Catalog.Product(good), Empty: good == null));
        }

        /// <summary>Everything that is open stands on a shelf.</summary>
        public void StockAll()
        {
            foreach (var product in Catalog.Products.Where(ProductOpen)) Stock("wall_shelf", product.Id);
        }
    }

    [Fact]
    public void The_very_next_level_is_looked_forward_to_if_it_only_brings_other_goods()
    {
        using var paper = new PaperShop();
        Assert.Equal("Sırada: Seviye 2 · Lisans: Atıştırmalık", MarketUnlocks.Ahead(1, new Shop(paper))!.Value.Text);
    }

    [Theory]
    [InlineData(1, "", "Unvan|Lisans|duvar|zemin|boya")]
    [InlineData(3, "Pencere bahçesi|Krem boya", "Unvan")]
    [InlineData(6, "Raf görevlisi|Barkod okuyucu · $180", "2. raf görevlisi")]
    [InlineData(10, "Unvan: Sokağın gözdesi|Kasiyer|Raf yükseltmesi 1", "boya")]
    [InlineData(45, "Usta esnaf ★|Seviye hediyesi|9. raf görevlisi", "Lisans")]
    public void A_level_tells_all_that_it_brings(int level, string told, string not)
    {
        using var paper = new PaperShop();
        var lines = MarketUnlocks.Extras(level, new Shop(paper)).ConvertAll(line => line.Text);
        foreach (var part in told.Split('|'))
            Assert.True(part.Length == 0 || Tells(part), $"{part} is missing: {string.Join(", ", lines)}");
        Assert.DoesNotContain(not.Split('|'), Tells);

        bool Tells(string part) => lines.Exists(line => line.Contains(part, StringComparison.Ordinal));
    }

    [Fact]
    public void Empty_shelves_come_before_another_one_and_then_what_money_and_level_allow()
    {
        using var paper = new PaperShop();
        var shop = new Shop(paper);
        string Next() => MarketGoals.Next(shop).Id;

        Assert.Equal("unit_Dry_6", Next());
        shop.Stock("wall_shelf", "pasta", "rice", null, null);
        var fill = MarketGoals.Next(shop);
        Assert.Equal("stock_Dry", fill.Id);
        Assert.False(MarketGoals.Met(shop, fill));
        shop.StoreroomFull = true;                                        // nothing more can be ordered
        Assert.NotEqual("stock_Dry", Next());
        shop.StoreroomFull = false;
        shop.Underway.UnionWith(["flour", "sugar", "salt", "beans"]);     // ordered: nothing to do about it now
        Assert.NotEqual("stock_Dry", Next());
        Assert.NotEqual(GoalKind.Unit, MarketGoals.Next(shop).Kind);      // another shelf while two places are still bare
        shop.Shelves.RemoveAll(place => place.Empty);
        shop.Stock("wall_shelf", "flour", "sugar", "salt", "beans");
        Assert.True(MarketGoals.Met(shop, fill));

        shop.Cents = 17_400;
        Assert.Equal("level_2", Next());                                  // flowers would take most of the purse
        shop.Cents = 24_000;
        Assert.Equal("decor_window_flowers", Next());
        paper.Data.level = 2;
        Assert.Equal("shelf_snacks", Next());                             // where would its goods stand?
        shop.Stock("wall_shelf", null, null, null, null);
        Assert.Equal("license_snacks", Next());
        (shop.HandGoals, shop.Cents, shop.ForGoods) = ([new(GoalKind.Hands, "cat_food", "", "", 0, null)], 10_000, 9_000);
        Assert.Equal("cat_food", Next());                                 // it would leave nothing for tomorrow's goods
        shop.ForGoods = 1_000;
        Assert.Equal("license_snacks", Next());
        (shop.HandGoals, shop.Cents, shop.ForGoods) = ([], 0, 0);
        shop.AtWork = true;                                               // shoppers are in: nothing that is bought
        Assert.Equal(0, MarketGoals.Next(shop).Cost);
        shop.AtWork = false;

        paper.Data.level = 14;
        foreach (var license in Licenses.Every.Where(license => license.ShopFloor == 0)) paper.Data.licenses.Add(license.Id);
        shop.StockAll();
        shop.WallCells = 5;
        Assert.Equal("fill_1_5", Next());
        shop.Cents = 100_000;
        Assert.StartsWith("helper_", Next(), StringComparison.Ordinal);
    }

    // Also while the one before it waits to be bought.
    [Theory]
    [InlineData(2, "drinks")]
    [InlineData(5, "dairy")]
    public void A_level_is_looked_forward_to_for_the_nearest_licence(int level, string licence)
    {
        using var paper = new PaperShop();
        paper.Data.level = level;
        var shop = new Shop(paper) { AtWork = true };
        Assert.Equal(licence, MarketGoals.Next(shop).License?.Id);
    }

    [Fact]
    public void Sold_out_places_wait_for_the_player_only_where_nobody_orders()
    {
        using var paper = new PaperShop();
        var shop = new Shop(paper);
        shop.Stock("wall_shelf", "pasta", "rice", "flour", "sugar");
        for (var i = 0; i < 2; i++) shop.Shelves[i] = shop.Shelves[i] with { Empty = true };
        shop.Stock("wall_shelf", "salt", "beans");
        Assert.Equal("stock_Dry", MarketGoals.Next(shop).Id);
        Assert.Equal(["pasta", "rice"], new Shelving(shop).GoodsFor(shop.Shelves[0].Unit).Select(good => good.Id));
        shop.OrdersItself = true;
        Assert.NotEqual("stock_Dry", MarketGoals.Next(shop).Id);

        shop.OrdersItself = false;
        shop.Shelves.RemoveRange(3, 3);                                   // three goods wait for a shelf
        shop.Underway.UnionWith(["pasta", "rice"]);
        Assert.NotEqual(GoalKind.Unit, MarketGoals.Next(shop).Kind);      // but the one there is isn't full
    }

    [Fact]
    public void Goods_in_the_storeroom_fill_a_new_shelf_before_others_are_ordered_for_it()
    {
        using var paper = new PaperShop();
        var shop = new Shop(paper);
        shop.Stock("wall_shelf", null, null, null, null);
        shop.Underway.UnionWith(["pasta", "rice", "sugar"]);
        Assert.Single(new Shelving(shop).GoodsFor(shop.Shelves[0].Unit));
        shop.Underway.Add("salt");
        Assert.Equal(0, new Shelving(shop).Bare().Count);
    }

    /// <summary>Once it can nearly be paid it goes first, and nothing is bought that would put it off.</summary>
    [Fact]
    public void One_dream_is_always_in_sight_and_stays_until_it_comes_true()
    {
        using var paper = new PaperShop();
        var shop = new Shop(paper);
        paper.State.Upgrades.licencePacks = true;                         // no old save
        for (var level = 1; level <= 30; level++)
        {
            paper.Data.level = level;
            Assert.NotEqual(GoalKind.None, MarketGoals.Dream(shop).Kind);
        }
        paper.Data.level = 5;
        Assert.Equal("room_bedroom", paper.Data.dream = MarketGoals.Dream(shop).Id);
        paper.Data.licenses.AddRange(["snacks", "drinks", "pantry", "candy", "breakfast"]);
        shop.StockAll();
        shop.Stock("wall_shelf", (string?)null);
        Assert.Equal("license_snacks2", MarketGoals.Next(shop).Id);
        (shop.Cents, paper.Data.avgTakings) = (80_000, 25_000);
        Assert.Equal("room_bedroom", MarketGoals.Next(shop).Id);
        Assert.Equal("room_bedroom", MarketGoals.Tomorrow(shop).Id);
        shop.Cents = 200_000;
        paper.Data.advice.Add(new() { about = "Room", goal = "room_bedroom", day = paper.Data.day++, offered = true, inARow = 2 });
        Assert.Equal("license_snacks2", MarketGoals.Next(shop).Id);       // the player had other plans, and there is money for both

        paper.State.Flat.OpenUp(HomeRooms.Bedroom);
        Assert.Equal("helper_Cashier", MarketGoals.Dream(shop).Id);

        paper.Data.level = 13;
        paper.Data.dream = "floor_1";
        shop.Cents = 100_000;
        Assert.Equal("floor_1", MarketGoals.Dream(shop).Id);
        shop.Cents = 300_000;                                             // only the level is missing
        Assert.Equal("project_promenade_lights", MarketGoals.Dream(shop).Id);
    }

    /// <summary>The flat can wait, even while all else that money could buy needs a level.</summary>
    [Fact]
    public void Nobody_is_talked_into_a_larger_flat_while_its_rooms_have_space()
    {
        using var paper = new PaperShop();
        (paper.Data.level, paper.Data.floors, paper.Data.dream) = (16, 2, "grow_1");
        for (var room = HomeRooms.Bedroom; room < HomeRooms.Count; room++) paper.State.Flat.OpenUp(room);
        paper.Data.projects.AddRange(TownProject.All.Where(project => project.Level <= 16).Select(project => project.Id));
        var shop = new Shop(paper) { Cents = 5_000_000 };
        Assert.False(paper.State.Flat.Crowded);
        Assert.True(MarketGoals.Dream(shop).Kind is GoalKind.Floor or GoalKind.Project);
        while (paper.State.Flat.FindSpot(HomeRooms.Living, PaperShop.Catalog.Piece("chair_dining")!) is { } spot) paper.State.Flat.Placed.Add(spot);
        Assert.True(paper.State.Flat.Crowded);
    }

    [Fact]
    public void What_is_saved_for_stays_in_sight_until_it_can_be_had()
    {
        using var paper = new PaperShop();
        paper.Data.level = 2;
        var shop = new Shop(paper) { Cents = 1_000 };
        shop.StockAll();
        shop.Stock("wall_shelf", null, null, null, null);
        Assert.Equal("license_snacks", Told());
        shop.HandGoals = [new(GoalKind.Hands, "cat_food", "", "", 0, null)];
        Assert.Equal("cat_food", Told());
        shop.HandGoals = [];
        for (var day = 0; day < 4; day++, paper.Data.day++) Assert.Equal("license_snacks", Told());
        shop.Cents = 50_000;
        Assert.Equal("license_snacks", Told());                           // three days of waiting are no refusal
        paper.Data.day++;
        Assert.Equal("decor_window_flowers", Told());                     // but this was one

        string Told()
        {
            var next = MarketGoals.Next(shop);
            var before = paper.Data.advice.Find(one => one.about == next.About);
            paper.Data.advice.RemoveAll(one => one == before);
            paper.Data.advice.Add(new()
            {
                about = next.About,
                goal = next.Id,
                day = paper.Data.day,
                inARow = (before?.inARow ?? 0) + 1,
                offered = MarketGoals.Payable(shop, next),
            });
            return next.Id;
        }
    }

    [Fact]
    public void A_new_cafe_wants_tables_as_they_come_to_be_had()
    {
        using var paper = new PaperShop();
        (paper.Data.level, paper.Data.floors) = (22, ShopFloors.Count);
        paper.Data.licenses.AddRange(Licenses.Every.Where(license => license.Level <= 22).Select(license => license.Id));
        var shop = new Shop(paper) { Cents = 60_000 };
        shop.StockAll();
        foreach (var role in StaffRoles.Offered) paper.Data.staff.Add(new() { role = role });
        var table = MarketGoals.Next(shop);
        Assert.Equal("cafe_bistro", table.Id);
        Assert.False(MarketGoals.Met(shop, table));
        shop.Tables.Add(table.Unit!);
        Assert.True(MarketGoals.Met(shop, table));
        Assert.NotEqual(GoalKind.Unit, MarketGoals.Next(shop).Kind);
        paper.Data.level = 23;
        Assert.Equal("cafe_table4", MarketGoals.Next(shop).Id);
    }

    /// <summary>A storey opens above a full wall: until then its shelves are the goal, also when there is money enough.</summary>
    [Fact]
    public void A_storey_that_lacks_shelves_below_leads_to_a_shelf()
    {
        using var paper = new PaperShop();
        (paper.Data.level, paper.Data.dream) = (14, "floor_1");
        foreach (var license in Licenses.Every.Where(license => license.ShopFloor == 0)) paper.Data.licenses.Add(license.Id);
        var shop = new Shop(paper) { Cents = 5_000_000, WallCells = 6 };
        shop.StockAll();
        Assert.Equal("fill_1_6", MarketGoals.FirstStep(shop, MarketGoals.Dream(shop)).Id);
        shop.WallCells = MarketGoals.WallCellsForNextFloor;
        Assert.Equal("floor_1", MarketGoals.FirstStep(shop, MarketGoals.Dream(shop)).Id);
    }

    [Fact]
    public void Something_nice_is_proposed_once_a_day_and_not_again_to_who_has_other_plans()
    {
        using var paper = new PaperShop();
        var shop = new Shop(paper) { Cents = 5_000_000 };
        shop.StockAll();
        paper.Data.decor.AddRange(DecorCatalog.All.Select(item => item.Id));
        List<Goal> treats = [new(GoalKind.Treat, "cat_bow", "", "", 12_000, null), new(GoalKind.Treat, "piece_pouf", "", "", 20_000, null)];
        shop.Treats = treats;
        paper.Data.day = 4;
        Assert.Equal("cat_bow", MarketGoals.Next(shop).Id);
        paper.Data.advice.Add(new() { about = "Treat", goal = "cat_bow", day = 4, offered = true });
        Assert.Equal("cat_bow", MarketGoals.Next(shop).Id);
        treats.RemoveAt(0);                                               // bought
        Assert.NotEqual(GoalKind.Treat, MarketGoals.Next(shop).Kind);
        paper.Data.day = 5;
        Assert.Equal("piece_pouf", MarketGoals.Next(shop).Id);
        paper.Data.advice[0] = new() { about = "Treat", goal = "piece_pouf", day = 5, offered = true };
        treats.Add(new(GoalKind.Treat, "uniform_denim", "", "", 20_000, null));
        paper.Data.day = 6;
        Assert.NotEqual(GoalKind.Treat, MarketGoals.Next(shop).Kind);
    }

    [Theory]
    [InlineData(0), InlineData(12_000), InlineData(40_000)]
    public void The_evening_promises_what_the_morning_begins_with(int cents)
    {
        using var paper = new PaperShop();
        var shop = new Shop(paper) { Cents = cents };
        shop.Stock("wall_shelf", "pasta", "rice", "flour", "sugar");
        for (var day = 0; day < 4; day++, paper.Data.day++)
        {
            var today = MarketGoals.Next(shop);
            paper.Data.advice.RemoveAll(one => one.about == today.About);
            paper.Data.advice.Add(new() { about = today.About, goal = today.Id, day = paper.Data.day });
            var promised = MarketGoals.Tomorrow(shop).Id;
            paper.Data.day++;
            Assert.Equal(promised, MarketGoals.Next(shop).Id);
            paper.Data.day--;
        }
    }

    [Fact]
    public void After_a_shelf_was_bought_the_evening_promises_the_next_one()
    {
        using var paper = new PaperShop();
        paper.Data.level = 2;
        paper.Data.decor.AddRange(DecorCatalog.All.Select(item => item.Id));
        var shop = new Shop(paper) { Cents = 100_000 };
        paper.Data.advice.Add(new() { about = "wall_shelf", goal = "unit_Dry_6", day = paper.Data.day });
        shop.Stock("wall_shelf", "pasta");
        Assert.Equal("unit_Dry_5", MarketGoals.Tomorrow(shop).Id);
        paper.Data.day++;
        Assert.Equal("unit_Dry_5", MarketGoals.Next(shop).Id);
    }

    [Fact]
    public void A_new_storey_gets_its_first_shelf_before_the_full_ones_get_more()
    {
        using var paper = new PaperShop();
        (paper.Data.level, paper.Data.floors) = (14, 2);
        paper.Data.staff.AddRange(StaffRoles.Offered.Select(role => new StaffSave { role = role }));
        var shop = new Shop(paper) { Cents = 25_000 };
        shop.Stock("wall_shelf", "pasta");
        Assert.Equal("unit_Toys_5", MarketGoals.Next(shop).Id);
        shop.Stock("toy_shelf", "teddy", "duck", "ball", "blocks");
        Assert.StartsWith("unit_Dry", MarketGoals.Next(shop).Id, StringComparison.Ordinal);
    }

    [Fact]
    public void What_the_morning_names_stays_beside_something_cheaper()
    {
        using var paper = new PaperShop();
        var shop = new Shop(paper) { Cents = 1_000_000, Treats = [new(GoalKind.Treat, "finish_cream", "", "", 10_000, null)] };
        paper.Data.decor.AddRange(DecorCatalog.All.Select(item => item.Id));
        shop.Stock("wall_shelf", "pasta");
        paper.Data.advice.Add(new() { about = "wall_shelf", goal = "unit_Dry_6", day = paper.Data.day++ });
        Assert.Equal("finish_cream", MarketGoals.Next(shop).Id);          // a shelf was bought yesterday
        paper.Data.advice.Add(new() { about = "Treat", goal = "finish_cream", day = paper.Data.day });
        Assert.Equal("finish_cream", MarketGoals.Next(shop).Id);
    }

    [Fact]
    public void A_drink_that_may_stand_in_the_cooler_does_not_wait()
    {
        using var paper = new PaperShop();
        paper.Data.licenses.Add("drinks");
        var shop = new Shop(paper);
        shop.Stock("wall_shelf", "pasta", "rice", "flour", "sugar", "salt", "beans");
        shop.Stock("fridge", null, null, null);
        Assert.Equal(1, MarketGoals.Waiting(shop, StorageKind.Dry));
    }

    [Fact]
    public void Who_heard_of_a_shelf_yesterday_hears_of_something_else_today()
    {
        using var paper = new PaperShop();
        paper.Data.level = 2;
        var shop = new Shop(paper) { Cents = 100_000 };
        string Next() => MarketGoals.Next(shop).Id;

        Assert.Equal("unit_Dry_6", Next());
        paper.Data.advice.Add(new() { about = "wall_shelf", goal = "unit_Dry_6", day = paper.Data.day });
        Assert.Equal("unit_Dry_6", Next());                               // until it is bought
        shop.Stock("wall_shelf", "pasta");
        Assert.Equal("decor_window_flowers", Next());                     // and then not the next one
        paper.Data.day++;
        Assert.Equal("decor_window_flowers", Next());
        paper.Data.advice.Add(new() { about = "Decor", goal = "decor_rug", day = paper.Data.day });
        Assert.Equal("unit_Dry_5", Next());                               // nothing fresher
        paper.Data.advice[0].inARow = 2;
        Assert.Equal("shelf_snacks", Next());                             // but not on three days, unless a licence needs it

        paper.Data.advice.RemoveAt(1);
        var cat = new Goal(GoalKind.Hands, "cat_food", "", "", 0, null);
        var line = new Goal(GoalKind.Hands, "help_till", "", "", 0, null, Pressing: true);
        shop.HandGoals = [cat];
        Assert.Equal("decor_window_flowers", Next());
        (shop.Cents, paper.Data.advice) = (0, []);
        Assert.Equal("cat_food", Next());                                 // nothing can be bought: hands are wanted
        shop.HandGoals = [cat, line];
        Assert.Equal("help_till", Next());                                // and that can't wait
        Assert.StartsWith("unit_Dry", MarketGoals.Tomorrow(shop).Id, StringComparison.Ordinal);
    }
}
