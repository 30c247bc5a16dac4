/// <summary>The ground floor full of goods and people.</summary>
sealed class BusyShopBenchmark : Benchmark
{
    const int Shoppers = 20;
    const int Minute = 3600;                                              // frames
    const int Minutes = 4;
    const int SeldomFrames = 60;                                          // frames
    const int WarmUpMinutes = 2;                                          // minutes in which sounds, pictures and a scooter are first made

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        Screen.Samples = 1;

        int half, full;
        using (var host = new PictureHost(1280, 720)) half = DrawsOfGoods(FullShop.Open(host, goods: 6));
        using (var host = new PictureHost(1280, 720))
        {
            var shop = FullShop.Open(host, goods: 12);
            full = DrawsOfGoods(shop);
            // a side that a fuller shelf turns to the view
            yield return Line.Count("Full ground floor: draws added by twice the goods", Math.Max(0, full - half), 2);

            FullShop.Fill(host, shop, Shoppers);

            var draws = shop.Camera.View.Draws();
            yield return Line.Count("Full ground floor, 20 shoppers, street: draws of the world", draws.Length, 300);
            yield return Line.Count("The same: triangles", draws.Sum(Drawn.Triangles), 80_000);
            yield return Line.Count("The same: draws of the interface", UiDrawList.Now.Batches.Count, 30);
            yield return Line.Told("The same: a frame of 1280 × 720", Picture(host), 12);

            host.Resize(1920, 1080);
            host.Step(1 / 60.0);
            yield return Line.Told("The same: a frame of 1920 × 1080", Picture(host), 20);
            host.Resize(1280, 720);

            shop.Demand.Standing = 0;                                      // no more than usual come after them
            long before = 0;
            for (var i = -WarmUpMinutes * Minute; i < Minutes * Minute; i++)
            {
                if (i == 0) before = GC.GetAllocatedBytesForCurrentThread();
                if (i % Minute == 0) shop.Day.GoOn(0.4f * shop.Day.Length, shop.Sales.Served, 0);      // long before closing time
                DrawPhase.Unwatched = i % SeldomFrames != 0;               // drawing lets go of what the device has
                host.Step(1 / 60.0);
            }
            yield return Line.Told("The same: allocated a frame", (GC.GetAllocatedBytesForCurrentThread() - before) / Minutes / Minute,
                1024, "bytes");
            DrawPhase.Unwatched = false;
        }
    }

    static int DrawsOfGoods(ShopDirector shop) => shop.Camera.View.Draws().Count(call => call.Material?.Name == "Goods");
}
