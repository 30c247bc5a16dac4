using System.Diagnostics;

/// <summary>A process of its own that opens the staff card of a grown shop twice, and tells the longest frame of each time.</summary>
static class FirstOpening
{
    public const string Word = "unfolds";

    const int Frames = 40;

    /// <summary>The longest frame, in milliseconds, while the staff card opened for the first and for the second time.
    /// It is measured in the game as players get it, where nothing has to be compiled first.</summary>
    public static (double First, double Second) Longest()
    {
        var told = Again.Tell(Again.HandedOut(Word)).Split(' ');
        return (double.Parse(told[0], CultureInfo.InvariantCulture), double.Parse(told[1], CultureInfo.InvariantCulture));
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
        var first = Open(host, shop);
        shop.Hud.CloseModal();
        for (var i = 0; i < 30; i++) host.Step(1 / 30.0);
        Console.WriteLine($"{first:0.0} {Open(host, shop):0.0}");
        return 0;
    }

    static double Open(PictureHost host, ShopDirector shop)
    {
        var longest = 0.0;
        for (var i = 0; i < Frames; i++)
        {
            var clock = Stopwatch.StartNew();
            if (i == 0) shop.Hiring.Open();
            host.Step(1 / 60.0);
            longest = Math.Max(longest, clock.Elapsed.TotalMilliseconds);
        }
        if (!shop.Hud.ModalOpen) throw new InvalidOperationException($"The card did not open: {shop.FlowState()}");
        return longest;
    }
}
