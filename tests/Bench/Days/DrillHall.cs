/// <summary>`drill`: provokes, one after the other, what F1 lists under "Drills" in a grown shop that its staff keep, with trolleys;
/// `drill crowd tidy` only these. 0 when all held.</summary>
static class DrillHall
{
    const double MostWaitSeconds = 700;                                   // seconds until a drill can begin
    const double MostDrillSeconds = 900;                                  // seconds that it may take

    public static int Run(string[] only, int seed, GrownShop grown)
    {
        ShopRobot.Trolleys = true;
        using var host = new HeadlessHost(seed, 1280, 720);
        var (hands, robot) = ShopRobot.KeptByStaff(host, grown);
        var (shop, wrong) = (robot.Shop, 0);
        foreach (var (word, make) in Drills.All)
        {
            if (only.Length > 0 && !only.Contains(word)) continue;
            var drill = make(shop);
            var ready = robot.Until(() => shop is { Mode: ShopMode.Roam, Hud.ModalOpen: false, Camera.Busy: false } && drill.Ready,
                MostWaitSeconds);
            if (ready) shop.Run(drill.Run());
            hands.Until(() =>
            {
                if (shop is { Mode: ShopMode.Roam, Hud.ModalOpen: true }) shop.Hud.CloseModal(quiet: true);
                return drill.Ended;
            }, ready ? MostDrillSeconds : 0);
            Console.WriteLine($"{drill.Name}{(drill.Ended ? "" : ": never came to an end WRONG")}");
            foreach (var line in drill.Lines) Console.WriteLine("  " + line);
            wrong += drill.Wrong + (drill.Ended ? 0 : 1);
        }
        host.Faults.Clear();                                              // one was provoked
        Console.WriteLine(wrong == 0 ? "all held" : $"{wrong} wrong");
        return wrong == 0 ? 0 : 1;
    }
}
