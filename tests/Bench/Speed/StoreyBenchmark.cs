/// <summary>Four full storeys: whoever looks at one pays nothing for the others.</summary>
sealed class StoreyBenchmark : Benchmark
{
    const int Shoppers = 40;
    const int PeopleInPicture = 6;                                        // in the picture
    const int WallCells = 12;
    const int MiddleCells = 4;
    const int GoodsPerSection = 12;                                       // in a section
    const int Rounds = 4;                                                 // through all storeys
    const int FramesPerWay = 70;                                          // frames from one storey to the next
    const float HalfView = 4.5f;                                          // metres

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;
        using var host = new PictureHost(1280, 720);
        var shop = FullShop.Open(host, catalog => [.. Enumerable.Range(0, ShopFloors.Count).SelectMany(floor => Units(catalog, floor))],
            ShopFloors.Count);
        FullShop.Fill(host, shop, Shoppers);
        DrawPhase.Unwatched = true;

        double[] least = [.. Enumerable.Repeat(double.MaxValue, ShopFloors.Count)];
        for (var i = 0; i < 2 * least.Length; i++) least[i % least.Length] = Math.Min(least[i % least.Length], Look(i % least.Length));
        yield return Line.Told("Costliest upper storey of four full ones against the ground floor",
            Math.Round(least[1..].Max() / least[0], 2), 1.1, "x");

        // what is due in the shop meanwhile, a sale or a photograph, isn't the way's: it falls on another frame each time
        double[] frames = [.. Enumerable.Repeat(double.MaxValue, FramesPerWay * ShopFloors.Count)];
        for (var i = 0; i < Rounds * frames.Length; i++)
        {
            if (i % FramesPerWay == 0) shop.Camera.GoToFloor((i / FramesPerWay + 1) % ShopFloors.Count);
            frames[i % frames.Length] = Math.Min(frames[i % frames.Length], Once(Step));
        }
        yield return Line.Told("Going from storey to storey: the longest frame without its drawing", frames.Max(), 30);
        DrawPhase.Unwatched = false;
        shop.Demand.Standing = 0;

        void Step() => host.Step(1 / 60.0);

        // with as many people in sight on each, no card before them, and time at a standstill: what others do elsewhere isn't the storey's
        double Look(int floor)
        {
            shop.Camera.GoToFloor(floor, instant: true);
            shop.Camera.Roam(4, instant: true);
            Shopper[] seen = [];
            for (var i = 0; i < 1200 && (i < 30 || seen.Length < PeopleInPicture); i++)
            {
                shop.Hud.CloseModal(quiet: true);
                host.Step(1 / 30.0);
                seen = [.. shop.People.Shoppers.Where(one => ShopFloors.At(one.Node.Position.Y) == floor && MathF.Abs(one.Node.Position.X - shop.Camera.X) < HalfView)];
            }
            List<Renderer> spare = [];
            foreach (var one in seen.Skip(PeopleInPicture)) one.Node.Gather(spare);
            spare.RemoveAll(static part => part.Hidden);
            foreach (var part in spare) part.Hidden = true;
            (Time.Scale, DrawPhase.Unwatched) = (0, false);
            var work = Work(Step);
            (Time.Scale, DrawPhase.Unwatched) = (1, true);
            foreach (var part in spare) part.Hidden = false;
            return work;
        }
    }

    static IEnumerable<UnitSave> Units(ShopCatalog catalog, int floor) =>
        FullShop.Row(catalog, Lane.Wall, 1, WallCells, GoodsPerSection, floor)
            .Concat(FullShop.Row(catalog, Lane.Front, 0, MiddleCells, GoodsPerSection, floor));
}
