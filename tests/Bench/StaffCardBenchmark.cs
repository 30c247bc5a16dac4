/// The staff card of a full crew opens without a hitch: its people are photographed in quiet moments before.
sealed class StaffCardBenchmark : Benchmark
{
    const int Frames = 40;

    public override IEnumerable<Line> Measure()
    {
        using var cores = new AllCores();
        using var host = new PictureHost(1280, 720);
        DrawPhase.Unwatched = true;
        var robot = new ShopRobot(new(host), new());
        robot.Begin();
        var shop = robot.Shop;
        shop.Ordering.OpenOrders();                                             // another card, as in any game
        for (var i = 0; i < 60; i++) host.Step(1 / 30.0);
        shop.Hud.CloseModal();
        for (var i = 0; i < 300; i++)
        {
            host.Step(1 / 30.0);
            shop.Hud.CloseModal();
        }
        yield return Line.Time("The staff card opens for the first time: its longest frame", Longest(host, shop), 30);
        shop.Hud.CloseModal();
        for (var i = 0; i < 30; i++) host.Step(1 / 30.0);
        yield return Line.Time("The same once more", Longest(host, shop), 30);
    }

    static double Longest(PictureHost host, MarketDirector shop)
    {
        var longest = 0.0;
        for (var i = 0; i < Frames; i++)
        {
            var first = i == 0;
            longest = Math.Max(longest, Once(() =>
            {
                if (first) shop.Hiring.Open();
                host.Step(1 / 60.0);
            }));
        }
        return longest;
    }
}
