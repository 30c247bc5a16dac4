using System.Diagnostics;

/// <summary>A process of its own in which a full shop is kept for two days, and tells how much memory it has then.
/// It grows no more after the first minutes.</summary>
static class LongPlay
{
    public const string Word = "memory";

    const int Shoppers = 14;
    const int Days = 2;
    const float OpenSeconds = 180;                                        // seconds of the game, on each
    const float MorningSeconds = 4;                                       // seconds in which nobody opens yet: then memory is given back

    /// <summary>The memory that the game takes as players get it, in megabytes.</summary>
    public static double Memory() => double.Parse(Again.Tell(Again.HandedOut(Word)), CultureInfo.InvariantCulture);

    public static int Run()
    {
        QuickStart.Begin();
        Screen.Samples = 1;                                               // as in a window that no GPU draws
        using var host = new PictureHost(1280, 720);
        var shop = FullShop.Open(host, goods: 12);
        while (SoundBank.Pump(1000)) { }                                  // as where somebody listens
        for (var day = 0; day < Days; day++)
        {
            if (day > 0) Sleep(host, shop);
            FullShop.Fill(host, shop, Shoppers);
            FullShop.Keep(host, shop, OpenSeconds);
        }
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"{process.WorkingSet64 / 1e6:0}");
        return 0;
    }

    // The day ends, and the next one begins.
    static void Sleep(PictureHost host, ShopDirector shop)
    {
        var day = shop.State.Day;
        shop.Demand.Standing = 0;
        shop.Day.Close();
        DrawPhase.Unwatched = true;
        var player = new Hands(host);
        player.Until(() => shop.Day.AfterHours, 600);
        for (var tries = 0; tries < 40 && !(shop is { Day.Prepping: true, Mode: ShopMode.Roam } && shop.State.Day > day); tries++)
        {
            if (shop.Hud.ScreenOf("EndDay") is { } end) player.Tap(end);
            else if (!shop.Day.Over) shop.Hud.CloseModal(quiet: true);
            if (shop.Day.AfterHours && shop.Hud.ScreenOf("Close") is { } close) player.Tap(close);
            player.Wait(3);
        }
        DrawPhase.Unwatched = false;
        player.Wait(MorningSeconds);
        if (shop.State.Day == day) throw new InvalidOperationException($"The day did not end: {shop.FlowState()}");
    }
}
