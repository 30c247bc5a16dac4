/// <summary>A shop that stays open for half an hour, full of people: whoever leaves leaves nothing behind.</summary>
sealed class SoakBenchmark : Benchmark
{
    const int Shoppers = 14;
    const float SettleSeconds = 360;                                      // seconds of the game
    const float WatchSeconds = 900;                                       // seconds of the game

    public override bool TakesLong => true;

    public override IEnumerable<Line> Measure()
    {
        // The host ends with this block, so the shop is gone before the memory of the whole game
        // is taken below.
        using (var host = new PictureHost(320, 180))
        {
            var shop = FullShop.Open(host, goods: 12);
            shop.Tills.Auto = true;
            shop.Demand.Standing = Shoppers;
            shop.Day.Open();
            FullShop.Keep(host, shop, SettleSeconds);
            Empty(host, shop);
            // The baseline comes after six minutes of trade and an emptied shop, so that whatever
            // is made once and kept isn't taken for a leak. Memory is read after a forced
            // collection, without garbage.
            var (parts, memory, served) = (Parts(), GC.GetTotalMemory(forceFullCollection: true), shop.Sales.Served);
            FullShop.Keep(host, shop, WatchSeconds);
            Empty(host, shop);
            // A shop that hardly served anybody would leave nothing behind either, so such a run
            // breaks instead of passing.
            if (shop.Sales.Served - served < 20)
                throw new InvalidOperationException($"Only {shop.Sales.Served - served} shoppers were served.");
            yield return Line.Count("A quarter of an hour of shoppers: parts of the scene more", Math.Max(0, Parts() - parts), 400);
            // Shrinking counts as 0. Bytes are divided as whole numbers, so 1,500 more bytes show
            // as 1 KB, and the target of 2048 KB is 2 MB.
            yield return Line.Count("The same: memory more",
                Math.Max(0, GC.GetTotalMemory(forceFullCollection: true) - memory) / 1024, 2048, "KB");
            shop.Demand.Standing = 0;
        }
        yield return Line.Told("A full shop: memory of the whole game", LongPlay.Memory(), 390, "MB");
    }

    // Some clothes take more memory than others, so both looks are taken without anybody inside.
    static void Empty(PictureHost host, ShopDirector shop)
    {
        // Looks again every 10 seconds until nobody is left. With people still inside after 300
        // seconds it looks once more, then throws at 310.
        const float patience = 300;                                       // seconds
        const float look = 10;                                            // seconds
        for (float waited = 0; shop.People.Shoppers.Count > 0; waited += look)
        {
            if (waited > patience)
                throw new InvalidOperationException($"{shop.People.Shoppers.Count} shoppers never left: {shop.FlowState()}");
            // The hold is twice as long as a look and is renewed at each one, so it doesn't run
            // out in between and let new shoppers in.
            shop.People.HoldSpawns(2 * look);
            FullShop.Keep(host, shop, look);
        }
    }

    /// <summary>
    /// Counts components, not nodes: a node that gains a component shows here even when the number
    /// of nodes stays the same.
    /// </summary>
    static int Parts()
    {
        List<Component> all = [];
        World.Gather(all);
        return all.Count;
    }
}
