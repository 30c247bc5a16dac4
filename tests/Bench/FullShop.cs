/// <summary>The ground floor with every licence, full of goods and people: the most that a player has before them at once.</summary>
static class FullShop
{
    public const int SpringDay = 30;

    const int WallCells = 24;
    const int MiddleCells = 14;

    public static ShopDirector Open(PictureHost host, int goods, int floors = 1, int day = SpringDay) =>
        Open(host, catalog => [.. Row(catalog, Lane.Wall, 0, WallCells, goods), .. Row(catalog, Lane.Front, 0, MiddleCells, goods)], floors,
            day);

    /// <summary>A shop with every licence that stands ready in the morning, furnished with these units.</summary>
    public static ShopDirector Open(PictureHost host, Func<ShopCatalog, List<UnitSave>> units, int floors = 1, int day = SpringDay)
    {
        Contents.Register();
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        var market = new ShopSave
        {
            seeded = true, licensed = true, dollars = true, day = day, level = 30, tutorial = -1, shopName = "Lale",
            roomCells = WallCells + 4, floors = floors,
            licenses = [.. Licenses.Every.Select(license => license.Id)], fixtures = units(catalog),
        };
        Files.WriteText("save.json", """{"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{"economy":{"balances":{"coin":50000},"started":["coin"]},"market":""" + SaveJson.Write(market) + "}}");
        World.Load(AppReboot.FirstScene, alone: true);
        DrawPhase.Unwatched = true;
        foreach (var product in catalog.Products) _ = product.Icon;       // a photograph is taken once, by whoever asks first
        // the first tap closes the card with the daily gift
        if (host.Run("until menu 30  wait 1  tap PlayButton  wait 1  tap PlayButton  until roam 15  wait 3  drag 1000 420 300 420 0.4  wait 2", "") != 0)
            throw new InvalidOperationException("The shop did not open.");
        DrawPhase.Unwatched = false;
        var shop = World.First<ShopDirector>()!;
        shop.CatCare.Leave();                                             // else a card would soon ask for her name
        host.Step(1 / 60.0);
        return shop;
    }

    /// <summary>Opens the shop and waits until so many people are in it.</summary>
    public static void Fill(PictureHost host, ShopDirector shop, int shoppers)
    {
        shop.Tills.Auto = true;
        shop.Demand.Standing = shoppers;
        shop.Day.Open();
        DrawPhase.Unwatched = true;
        for (var i = 0; i < 6000 && shop.People.Shoppers.Count < shoppers; i++)
        {
            shop.Hud.CloseModal(quiet: true);                             // the day waits behind every card
            shop.People.Demand = 20;
            host.Step(1 / 30.0);
        }
        DrawPhase.Unwatched = false;
        for (var i = 0; i < 60; i++)
        {
            shop.Hud.CloseModal(quiet: true);
            host.Step(1 / 60.0);
        }
        if (shop.People.Shoppers.Count < shoppers - 2)
            throw new InvalidOperationException($"Only {shop.People.Shoppers.Count} shoppers came: {shop.FlowState()}");
    }

    /// <summary>The clock stands still before closing time, and the shelves stay full.
    /// A picture now and then, because drawing lets go of what has left.</summary>
    public static void Keep(PictureHost host, ShopDirector shop, float seconds)
    {
        for (var frame = 0; frame < seconds * 30; frame++)
        {
            DrawPhase.Unwatched = frame % 60 != 0;
            shop.Hud.CloseModal(quiet: true);                             // the day waits behind every card
            if (frame % 900 == 0)
            {
                shop.Day.GoOn(0.4f * shop.Day.Length, shop.Sales.Served, 0);
                foreach (var section in shop.Grid.Units.SelectMany(unit => unit.Sections).Where(section => section.Product != null))
                    section.Restore(section.Product, int.MaxValue);
            }
            host.Step(1 / 30.0);
        }
        DrawPhase.Unwatched = false;
    }

    /// <summary>One unit of each kind after the other, from a cell on until the row is full.</summary>
    public static IEnumerable<UnitSave> Row(ShopCatalog catalog, Lane lane, int cell, int end, int goods, int floor = 0)
    {
        var kinds = catalog.Units.Where(kind => kind.Lane == lane && !kind.IsTill && !kind.IsSeating && !kind.IsMachine && ShopFloors.Of(kind.Storage) == floor).ToArray();
        for (var next = 0; cell < end && kinds.Length > 0; next++)
        {
            var kind = kinds[next % kinds.Length];
            var sold = catalog.Products.Where(kind.IsHomeOf).ToArray();
            if (sold.Length > 0)
                yield return new()
                {
                    fixture = kind.Id, cell = cell, floor = floor, atWall = lane == Lane.Wall,
                    sections = [.. Enumerable.Range(0, 12).Select(i => new SectionSave { product = sold[(next + i) % sold.Length].Id, count = goods })],
                };
            cell += Math.Max(1, kind.Width);
        }
    }

    public static UnitSave Machine(ShopCatalog catalog, VendMachineSpec spec, int cell) => new()
    {
        fixture = spec.Id, cell = cell, atWall = true,
        sections = [.. spec.Lanes.Select(lane => new SectionSave { product = catalog.Products.First(good => good.Storage == spec.Kind && Vending.Fits(lane, good)).Id, count = lane.Capacity })],
    };
}
