/// Four full storeys: whoever looks at one pays nothing for the others.
sealed class StoreyBenchmark : Benchmark
{
    const int Shoppers = 40, InView = 16, WallCells = 12, MiddleCells = 4, Goods = 12, Switches = 3;

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        var shop = FullShop.Open(host, catalog => [.. Enumerable.Range(0, ShopFloors.Count).SelectMany(floor => Units(catalog, floor))], ShopFloors.Count);
        FullShop.Fill(host, shop, Shoppers);
        DrawPhase.Unwatched = true;

        // `Look` waits until this many shoppers are on its floor. The ground floor is asked for
        // `InView`; the number that is really there afterwards becomes the goal for the upper
        // storeys, so that all are compared with like crowds.
        var people = InView;
        var ground = Look(0);
        people = Inside(0);                                               // the ground floor may have stayed below
        var costliest = Enumerable.Range(1, ShopFloors.Count - 1).Max(Look);
        yield return Line.Told("Costliest upper storey of four full ones against the ground floor", Math.Round(costliest / ground, 2), 1.1, "x");

        var longest = 0d;
        // The first round visits each storey without counting, so what is slow only once stays out
        // of the result. With four storeys each round goes 1, 2, 3, 0.
        for (var i = 0; i < Switches; i++)
            for (var floor = 1; floor <= ShopFloors.Count; floor++)
            {
                shop.Camera.GoToFloor(floor % ShopFloors.Count);
                // `is var ms` matches anything, so the frame is stepped in the first round too;
                // only its time is dropped.
                for (var frame = 0; frame < 70; frame++) if (Once(Step) is var ms && i > 0) longest = Math.Max(longest, ms);
            }
        yield return Line.Told("Going from storey to storey: the longest frame without its drawing", longest, 30);
        DrawPhase.Unwatched = false;
        ShopDemand.Standing = 0;

        void Step() => host.Step(1 / 60.0);

        int Inside(int floor) => shop.Customers.Shoppers.Count(one => ShopFloors.At(one.Node.Position.Y) == floor);

        // with as many people on each
        double Look(int floor)
        {
            shop.Camera.GoToFloor(floor, instant: true);
            shop.Camera.Roam(4, instant: true);
            // At least 30 steps, one second, let the view settle; after 1200, 40 seconds, it
            // measures with whoever is there.
            for (var i = 0; i < 1200 && (i < 30 || Inside(floor) != people); i++) host.Step(1 / 30.0);
            // The drawing is watched only while `Work` measures, and not while waiting or changing
            // storeys.
            DrawPhase.Unwatched = false;
            var work = Work(Step);
            DrawPhase.Unwatched = true;
            return work;
        }
    }

    static IEnumerable<FixtureSave> Units(MarketCatalog catalog, int floor) =>
        FullShop.Row(catalog, Lane.Wall, 1, WallCells, Goods, floor).Concat(FullShop.Row(catalog, Lane.Front, 0, MiddleCells, Goods, floor));
}
