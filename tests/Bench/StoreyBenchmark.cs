using System.Diagnostics;

/// Four full storeys: whoever looks at one pays nothing for the others.
sealed class StoreyBenchmark : Benchmark
{
    const int Shoppers = 40, InView = 16, WallCells = 12, MiddleCells = 4, Goods = 12, Switches = 3;

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        var shop = BusyShopBenchmark.Open(host, catalog => [.. Enumerable.Range(0, ShopFloors.Count).SelectMany(floor => Units(catalog, floor))], ShopFloors.Count);
        BusyShopBenchmark.Fill(host, shop, Shoppers);
        DrawPhase.Unwatched = true;

        var ground = Look(0);
        var costliest = Enumerable.Range(1, ShopFloors.Count - 1).Max(Look);
        yield return Line.Count("Costliest upper storey of four full ones against the ground floor", Math.Round(costliest / ground, 2), 1.1, "x");

        var longest = 0d;
        for (var i = 0; i < Switches; i++)
            for (var floor = 1; floor <= ShopFloors.Count; floor++)
            {
                shop.Camera.GoToFloor(floor % ShopFloors.Count);
                for (var frame = 0; frame < 70; frame++) if (Own(Step) is var ms && i > 0) longest = Math.Max(longest, ms);
            }
        yield return Line.Told("Going from storey to storey: the longest frame without its drawing", longest, 30);
        DrawPhase.Unwatched = false;
        ShopDemand.Standing = 0;
        Launch.ResetForTests();

        void Step() => host.Step(1 / 60.0);

        double Look(int floor)
        {
            shop.Camera.GoToFloor(floor, instant: true);
            shop.Camera.Roam(4, instant: true);
            for (var i = 0; i < 1200 && (i < 30 || shop.Customers.Shoppers.Count(one => ShopFloors.At(one.Node.Position.Y) == floor) < InView); i++) host.Step(1 / 30.0);
            DrawPhase.Unwatched = false;
            var work = Work(Step);
            DrawPhase.Unwatched = true;
            return work;
        }
    }

    /// Milliseconds of the main thread alone, whatever else the machine does.
    static double Own(Action call)
    {
        var clock = Stopwatch.StartNew();
        call();
        return clock.Elapsed.TotalMilliseconds;
    }

    static IEnumerable<FixtureSave> Units(MarketCatalog catalog, int floor)
    {
        foreach (var (lane, cells) in ((Lane, int)[])[(Lane.Wall, WallCells), (Lane.Front, MiddleCells)])
        {
            var kinds = catalog.Fixtures.Where(kind => kind.Lane == lane && !kind.IsTill && !kind.IsSeating && !Vending.IsVend(kind) && ShopFloors.Of(kind.Storage) == floor).ToArray();
            for (int cell = lane == Lane.Wall ? 1 : 0, next = 0; cell < cells && kinds.Length > 0; next++)
            {
                var kind = kinds[next % kinds.Length];
                var sold = catalog.Products.Where(kind.IsHomeOf).ToArray();
                if (sold.Length > 0)
                    yield return new() { fixture = kind.Id, cell = cell, floor = floor, atWall = lane == Lane.Wall, sections = [.. Enumerable.Range(0, 12).Select(i => new SectionSave { product = sold[(next + i) % sold.Length].Id, count = Goods })] };
                cell += Math.Max(1, kind.Width);
            }
        }
    }
}
