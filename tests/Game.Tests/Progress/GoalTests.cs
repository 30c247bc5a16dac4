namespace Pennyway.Tests;

public class GoalTests
{
    /// A shop as the advisor sees it, with what the test puts in.
    sealed class Shop(PaperShop paper) : IShopView
    {
        public readonly List<(FixtureDefinition Unit, ProductDefinition? Product)> Shelves = [];
        public long Cents;
        public int WallCells;

        public MarketCatalog Catalog => PaperShop.Catalog;
        public MarketState State => paper.State;
        public MarketProgress Progress => paper.Progress;
        public IEnumerable<(FixtureDefinition, ProductDefinition?)> Compartments => Shelves;
        public int OpenFloors => paper.Data.floors;
        public int WallCellsUsed(int floor) => WallCells;
        public bool FloorReady(int floor) => WallCells >= 8;
        public bool HasPlace(FixtureDefinition unit) => true;
        public bool ProductOpen(ProductDefinition product) => Progress.IsUnlocked(product) && ShopFloors.Of(product) < OpenFloors && !CafeBar.IsDrink(product);
        public bool CanAfford(long cents) => cents <= Cents;
        public bool ScannerGunOwned { get; set; }
        public bool SmartPos { get; set; }
        public bool KioskOpen { get; set; }
        public bool KioskDeclined => false;
        public Sprite? DecorPicture(string id) => null;
        public (string, string, string, int)? NextProject => null;
        public bool OwnsProject(string id) => false;
        public int RepStars => 2;
        public IReadOnlyList<int> StarAt => [10, 20, 50];
        public string ChallengeLine(WeekSave week) => "";
        public QuestSave? ChipQuest => null;
        public bool QuestGoalMet(string goalId) => false;
        public string QuestTitle(QuestSave quest) => "";
        public string GiverName(QuestSave quest) => "";
        public Sprite? QuestPicture(QuestSave quest) => null;

        public void Stock(string unit, params string?[] goods)
        {
            foreach (var good in goods) Shelves.Add((Catalog.Fixture(unit)!, Catalog.Product(good)));
        }
    }

    [Theory]
    [InlineData(1, "", "Unvan|Lisans|duvar|zemin|boya")]
    [InlineData(3, "Pencere bahçesi|Krem boya", "Unvan")]
    [InlineData(6, "Raf görevlisi|El tarayıcı · $180", "2. raf görevlisi")]
    [InlineData(10, "Unvan: Sokağın gözdesi|Kasiyer|Raf yükseltmesi 1", "boya")]
    [InlineData(45, "Usta tüccar ★|Seviye hediyesi|9. raf görevlisi", "Lisans")]
    public void A_level_tells_all_that_it_brings(int level, string told, string not)
    {
        using var paper = new PaperShop();
        var lines = MarketUnlocks.Extras(level, new Shop(paper)).ConvertAll(line => line.Text);
        Assert.All(told.Split('|'), part => Assert.True(part.Length == 0 || lines.Exists(line => line.Contains(part, StringComparison.Ordinal)), $"{part} is missing: {string.Join(", ", lines)}"));
        Assert.DoesNotContain(lines, line => not.Split('|').Any(part => line.Contains(part, StringComparison.Ordinal)));
    }

    [Fact]
    public void Goods_without_a_shelf_come_first_then_what_money_and_level_allow()
    {
        using var paper = new PaperShop();
        var shop = new Shop(paper);
        string Next() => MarketGoals.Next(shop).Id;

        Assert.Equal("unit_Dry_2", Next());                               // six goods, four compartments a shelf
        var goal = MarketGoals.Next(shop);
        Assert.Equal("Ahşap raf al ×2", goal.Title);
        shop.Stock("wall_shelf", "pasta", "rice", "flour", null);
        Assert.Equal(2, MarketGoals.Waiting(shop, StorageKind.Dry));      // three are without, one finds the free compartment
        shop.Stock("wall_shelf", null, null);
        Assert.True(MarketGoals.Met(shop, goal));

        Assert.Equal("decor_window_flowers", Next());
        paper.Data.level = 2;
        Assert.Equal("license_snacks", Next());
        paper.State.GrantLicense(Licenses.Find("snacks")!);
        shop.Stock("wall_shelf", "chips", "cookies", "crackers", "cereal");
        paper.Data.level = 7;
        foreach (var license in Licenses.Every.Where(license => license.Level <= 7)) paper.Data.licenses.Add(license.Id);
        foreach (var product in PaperShop.Catalog.Products.Where(shop.ProductOpen)) shop.Stock("wall_shelf", product.Id);
        shop.Cents = 20000;
        Assert.Equal(MarketGoals.UpgradeGun, Next());
        shop.ScannerGunOwned = true;
        paper.Data.decor.AddRange(DecorCatalog.All.Select(item => item.Id));
        Assert.Equal("level_8", Next());

        paper.Data.level = 14;
        foreach (var license in Licenses.Every.Where(license => license.ShopFloor == 0)) paper.Data.licenses.Add(license.Id);
        foreach (var product in PaperShop.Catalog.Products.Where(shop.ProductOpen)) shop.Stock("wall_shelf", product.Id);
        shop.WallCells = 5;
        Assert.Equal("fill_1_3", Next());
        shop.WallCells = 8;
        Assert.Equal("floor_1", Next());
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
}
