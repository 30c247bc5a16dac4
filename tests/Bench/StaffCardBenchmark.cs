/// The staff card of a full crew opens without a hitch: its people are photographed in quiet moments before. In the game as players get it, where nothing has to be compiled first.
sealed class StaffCardBenchmark : Benchmark
{
    public const string Word = "unfolds";

    const int Frames = 40;

    public override bool Long => true;

    public override IEnumerable<Line> Measure()
    {
        double[] longest = [.. Again.Tell(Again.HandedOut(Word)).Split(' ').Select(ms => double.Parse(ms, CultureInfo.InvariantCulture))];
        yield return Line.Time("The staff card opens for the first time: its longest frame", longest[0], 30);
        yield return Line.Time("The same once more", longest[1], 30);
    }

    public static int Run()
    {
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
        var first = Longest(host, shop);
        shop.Hud.CloseModal();
        for (var i = 0; i < 30; i++) host.Step(1 / 30.0);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{first:0.0} {Longest(host, shop):0.0}"));
        return 0;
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
