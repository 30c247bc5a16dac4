/// <summary>`title out/`: from the loading picture to the title, and the title on four screens, by day and at night;
/// `--grown` for a shop of its own name. `title out/ tuxedo calico`: with these cats on the logo.</summary>
static class TitleViews
{
    const double Starts = 6;                                              // seconds
    const double Every = 0.2;                                             // seconds

    static readonly (int Width, int Height)[] screens = [(960, 540), (1920, 1080), (1024, 768), (1280, 720)];
    static readonly (float Hour, string Name)[] hours = [(12.5f, "noon"), (20.6f, "night")];

    public static int Photograph(string folder, int seed, string language, GrownShop? grown, string[] coats)
    {
        if (coats.Length == 0) Title(folder, seed, language, grown, "classic");
        foreach (var (i, coat) in CatCoats.All.Index())
            if (coats.Contains(coat.Id)) Title(folder, seed, language, (grown ?? new()) with { Coat = i }, coat.Id);
        return 0;
    }

    static void Title(string folder, int seed, string language, GrownShop? grown, string coat)
    {
        using var host = new PictureHost(Days.Size.Width, Days.Size.Height, seed);
        (Device.Language, DrawPhase.Unwatched) = (language, true);
        var hands = new Hands(host);
        _ = new ShopRobot(hands, grown);
        for (var at = 0.0; at < Starts; at += Every)
        {
            hands.Wait(Every);
            host.Take(folder, $"{coat}-start-{at:0.0}");
        }
        GameLifetimeScope.Current!.Resolve<IUIService>()!.CloseAllPopups(instant: true);      // today's gift can wait; a new shop has none
        var shop = World.First<ShopDirector>()!;
        foreach (var (hour, time) in hours)
        {
            shop.Light.IfAlive?.GoTo(hour, 0);
            foreach (var (width, height) in screens)
            {
                host.Resize(width, height);
                hands.Wait(1);
                host.Take(folder, $"{coat}-{time}-{width}x{height}");
            }
        }
    }
}
