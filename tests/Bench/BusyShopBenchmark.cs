/// The ground floor full of goods and people: the most that a player has before them at once.
sealed class BusyShopBenchmark : Benchmark
{
    /// <summary>
    /// `Minute` is a number of frames, 60 seconds of 60 steps each; `Minutes` times `Minute` makes
    /// the 14,400 frames over which allocation is measured.
    /// </summary>
    const int WallCells = 24, MiddleCells = 14, Shoppers = 20, Minute = 3600, Minutes = 4;

    /// <summary>
    /// The lines come lazily: the shop goes on only when the caller asks for the next one, and each
    /// measurement starts from the state that the one before has left, so their order matters.
    /// </summary>
    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;

        int half, full;
        // The host with half the goods is gone before the next one opens, because `Open` resets
        // the game and writes the save anew.
        using (var host = new PictureHost(1280, 720)) half = DrawsOfGoods(Open(host, goods: 6));
        using (var host = new PictureHost(1280, 720))
        {
            var shop = Open(host, goods: 12);
            full = DrawsOfGoods(shop);
            // Both shops have the same units and differ only in goods per section, 6 against 12,
            // so a difference means that draws grow with the goods. Fewer draws count as none.
            yield return Line.Count("Full ground floor: draws added by twice the goods", Math.Max(0, full - half), 0);

            Fill(host, shop, Shoppers);

            yield return Line.Count("Full ground floor, 20 shoppers, street: draws of the world", Draws(shop.Camera.View, out var triangles), 300);
            yield return Line.Count("The same: triangles", triangles, 80_000);
            yield return Line.Count("The same: draws of the interface", UiDrawList.Now.Batches.Count, 30);
            yield return Line.Told("The same: a frame of 1280 × 720", Best(() =>
            {
                host.Step(1 / 60.0);
                host.Finish();
            }, 10), 12);

            host.Resize(1920, 1080);
            // One step at the new size goes ahead of the timing, so that what the change of size
            // sets off isn't measured with the frames.
            host.Step(1 / 60.0);
            yield return Line.Told("The same: a frame of 1920 × 1080", Best(() =>
            {
                host.Step(1 / 60.0);
                host.Finish();
            }, 10), 20);
            host.Resize(1280, 720);

            ShopDemand.Standing = 0;                                      // no more than usual come after them
            DrawPhase.Unwatched = true;
            // These are 50 seconds of the shop's time, stepped before the first byte is counted.
            for (var i = 0; i < 1500; i++) host.Step(1 / 30.0);           // sounds and pictures are made when first needed
            // The counter knows this thread only; what other threads allocate doesn't show in the
            // result.
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Minutes * Minute; i++)
            {
                // Runs at frames 0, 3600, 7200 and 10800.
                if (i % Minute == 0) shop.GoOn(0.4f * shop.DayLength, shop.Sales.Served, 0);      // long before closing time
                host.Step(1 / 60.0);
            }
            // Whole-number division by 14,400 frames rounds down: 20,000 bytes in all are told as
            // 1 a frame, 10,000 as 0.
            yield return Line.Told("The same: allocated a frame", (GC.GetAllocatedBytesForCurrentThread() - before) / Minutes / Minute, 1024, "bytes");
            DrawPhase.Unwatched = false;
        }
        Launch.ResetForTests();
    }

    /// Opens the shop and waits until so many people are in it.
    internal static void Fill(PictureHost host, MarketDirector shop, int shoppers)
    {
        shop.Tills.Auto = true;
        ShopDemand.Standing = shoppers;
        shop.OpenShop();
        DrawPhase.Unwatched = true;
        // Gives up after 200 seconds of the shop's time; the check at the end then tells a shop
        // that stayed too empty.
        for (var i = 0; i < 6000 && shop.Customers.Shoppers.Count < shoppers; i++)
        {
            shop.Hud.CloseModal(quiet: true);                             // the day waits behind every card
            // Set again before each step, so that the demand stays at 20 whatever a step makes of
            // it.
            shop.Customers.Demand = 20;
            host.Step(1 / 30.0);
        }
        DrawPhase.Unwatched = false;
        for (var i = 0; i < 10; i++) host.Step(1 / 60.0);
        // Two may be missing, since shoppers can leave during the last ten steps: of 20 wanted, 18
        // will do.
        if (shop.Customers.Shoppers.Count < shoppers - 2) throw new InvalidOperationException($"Only {shop.Customers.Shoppers.Count} shoppers came: {shop.FlowState()}");
    }

    static int DrawsOfGoods(MarketDirector shop)
    {
        var list = new DrawList();
        Stage.Gather(shop.Camera.View, list);
        var count = 0;
        // `CallCount` bounds the span, because only that many entries of `Calls` belong to this
        // gathering.
        foreach (var call in list.Calls.AsSpan(0, list.CallCount)) if (call.Material?.Name == "Goods") count++;
        return count;
    }

    internal static int Draws(Camera camera, out int triangles)
    {
        var list = new DrawList();
        Stage.Gather(camera, list);
        triangles = 0;
        // A call without a mesh counts two triangles for each of its `Count`. With a mesh, three
        // make a triangle, times the instances: a count of 36 drawn 10 times gives 12 × 10 = 120.
        foreach (var call in list.Calls.AsSpan(0, list.CallCount)) triangles += call.Mesh == null ? call.Count * 2 : call.Count / 3 * call.Instances;
        return list.CallCount;
    }

    internal static MarketDirector Open(PictureHost host, int goods) => Open(host, catalog => [.. Row(catalog, Lane.Wall, WallCells, goods), .. Row(catalog, Lane.Front, MiddleCells, goods)]);

    /// A shop with every licence that stands ready in the morning, furnished with these units.
    internal static MarketDirector Open(PictureHost host, Func<MarketCatalog, List<FixtureSave>> units, int floors = 1)
    {
        // The order matters: the reset comes first, the catalog is needed for the units in the
        // save, and the save must be written before the first scene loads.
        Launch.ResetForTests();
        Contents.Register();
        var catalog = Assets.Get<MarketCatalog>("MarketCatalog")!;
        var market = new MarketSave
        {
            seeded = true, licensed = true, dollars = true, day = 30, level = 30, tutorial = -1, shopName = "Lale", roomCells = WallCells + 4, floors = floors,
            licenses = [.. Licenses.Every.Select(license => license.Id)], fixtures = units(catalog),
        };
        Files.WriteText("save.json", """{"version":1,"savedAt":"2026-12-18T09:01:45Z","sections":{"economy":{"balances":{"coin":50000},"started":["coin"]},"market":""" + SaveJson.Write(market) + "}}");
        World.Load(AppReboot.FirstScene, alone: true);
        DrawPhase.Unwatched = true;
        // Asking for each icon here keeps the taking of these pictures out of the later
        // measurements.
        foreach (var product in catalog.Products) _ = product.Icon;       // a photograph is taken once, by whoever asks first
        // the first tap closes the card with the daily gift
        if (host.Run("until menu 30  wait 1  tap PlayButton  wait 1  tap PlayButton  until roam 15  wait 3  drag 1000 420 300 420 0.4  wait 2", "") != 0) throw new InvalidOperationException("The shop did not open.");
        DrawPhase.Unwatched = false;
        host.Step(1 / 60.0);
        return World.First<MarketDirector>()!;
    }

    /// One unit of each kind after the other, until the row is full.
    static IEnumerable<FixtureSave> Row(MarketCatalog catalog, Lane lane, int cells, int goods)
    {
        var kinds = catalog.Fixtures.Where(kind => kind.Lane == lane && !kind.IsTill && !kind.IsSeating && !Vending.IsVend(kind) && ShopFloors.Of(kind.Storage) == 0).ToArray();
        // `cell` moves on by the width of each unit and `next` by one: widths of 2, 3 and 2 put
        // units at cells 0, 2 and 5.
        for (int cell = 0, next = 0; cell < cells; next++)
        {
            var kind = kinds[next % kinds.Length];
            // A kind that is home to no product gets no unit, yet its width is still left free in
            // the row.
            var sold = catalog.Products.Where(kind.IsHomeOf).ToArray();
            if (sold.Length > 0)
                yield return new() { fixture = kind.Id, cell = cell, atWall = lane == Lane.Wall, sections = [.. Enumerable.Range(0, 12).Select(i => new SectionSave { product = sold[(next + i) % sold.Length].Id, count = goods })] };
            // At least one cell forward, or a kind of width 0 would keep the loop going for ever.
            cell += Math.Max(1, kind.Width);
        }
    }
}
