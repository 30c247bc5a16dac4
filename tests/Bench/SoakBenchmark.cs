/// A shop that stays open for half an hour, full of people: whoever leaves leaves nothing behind.
sealed class SoakBenchmark : Benchmark
{
    const int Shoppers = 14;
    const float Settle = 360, Watch = 900;                                // seconds of the game

    public override bool Long => true;

    public override IEnumerable<Line> Measure()
    {
        using (var host = new PictureHost(320, 180))
        {
            var shop = BusyShopBenchmark.Open(host, goods: 12);
            shop.Tills.Auto = true;
            ShopDemand.Standing = Shoppers;
            shop.OpenShop();
            Keep(host, shop, Settle);
            var (parts, memory, served) = (Parts(), GC.GetTotalMemory(forceFullCollection: true), shop.Sales.Served);
            Keep(host, shop, Watch);
            if (shop.Sales.Served - served < 20) throw new InvalidOperationException($"Only {shop.Sales.Served - served} shoppers were served.");
            yield return Line.Count("A quarter of an hour of shoppers: parts of the scene more", Math.Max(0, Parts() - parts), 400);
            yield return Line.Count("The same: memory more", Math.Max(0, GC.GetTotalMemory(forceFullCollection: true) - memory) / 1024, 2048, "KB");
            ShopDemand.Standing = 0;
        }
        yield return Line.Told("A full shop: memory of the whole game", LongPlay.Memory(), 400, "MB");
        Launch.ResetForTests();
    }

    /// The clock stands still before closing time, and the shelves stay full. A picture now and then, because drawing lets go of what has left.
    internal static void Keep(PictureHost host, MarketDirector shop, float seconds)
    {
        for (var frame = 0; frame < seconds * 30; frame++)
        {
            DrawPhase.Unwatched = frame % 60 != 0;
            shop.Hud.CloseModal(quiet: true);                             // the day waits behind every card
            if (frame % 900 == 0)
            {
                shop.GoOn(0.4f * shop.DayLength, shop.Sales.Served, 0);
                foreach (var section in shop.Grid.Units.SelectMany(unit => unit.Sections).Where(section => section.Product != null)) section.Restore(section.Product, int.MaxValue);
            }
            host.Step(1 / 30.0);
        }
        DrawPhase.Unwatched = false;
    }

    static int Parts()
    {
        List<Component> all = [];
        World.Gather(all);
        return all.Count;
    }
}
