/// <summary>`cheeks 1`, with `--grown` and `--floors 4`: how long two heads, with hair, hats and beards,
/// are in each other while the player looks round, and what both do then.
/// `cheeks 1 out/` photographs the deepest; `cheeks title 120` looks at the title for so many seconds.
/// It also tells who stood on nothing or in a wall.</summary>
static class Cheeks
{
    const double StaySeconds = 9;                                         // seconds in one place
    const double PictureEvery = 2;                                        // seconds from picture to picture
    const double MostStartSeconds = 30;                                   // seconds at most

    public static int Count(int days, int seed, GrownShop? grown, string? folder = null)
    {
        using var host = Open(seed, folder);
        var hands = new Hands(host);
        var robot = new ShopRobot(hands, grown) { HandsOff = grown != null };
        robot.Begin();
        var (shop, dice, floor) = (robot.Shop, new Random(seed), new FloorWatch());
        var (heads, touches, children) = (new HeadWatch(shop), new TouchWatch(shop), new ChildWatch(shop));
        var (came, next, served) = (0.0, 0.0, 0);
        hands.Looked = () =>
        {
            floor.Look();
            if (!shop.Day.Trading || shop.Mode != ShopMode.Roam || Time.Delta <= 0) return;
            heads.Look();
            touches.Look();
            children.Look();
            if (heads.Deepest < HeadWatch.DeepMeeting || Time.Now < next || host is not PictureHost pictures) return;
            next = Time.Now + PictureEvery;
            Take(pictures, folder!, $"{Time.Now:0}", heads);
        };
        for (var day = 0; day < days; day++)
        {
            robot.Trade(() =>
            {
                if (shop.Mode != ShopMode.Roam || Time.Now < came + StaySeconds) return;
                came = Time.Now;
                Glances.Elsewhere(shop, dice);
            });
            served += shop.Sales.Served;
            robot.PlayDay();
        }
        Console.WriteLine($"served {served}; heads in heads in {heads.Met / (float)days:0} frames a day, deeply in {heads.MetDeeply / (float)days:0}");
        Tell(heads);
        Console.WriteLine($"hands and boxes in heads in {touches.Met / (float)days:0} frames a day");
        foreach (var line in touches.Lines) Console.WriteLine(line);
        Console.WriteLine("frames in which a child met …");
        foreach (var line in children.Lines) Console.WriteLine(line);
        foreach (var fault in floor.Faults) Console.WriteLine(fault);
        return 0;
    }

    public static int Title(int seconds, int seed, GrownShop? grown, string? folder)
    {
        using var host = Open(seed, folder);
        var hands = new Hands(host);
        _ = new ShopRobot(hands, grown);
        hands.Until(() => Probes.All.ContainsKey("menu") && Probes.All["menu"](), MostStartSeconds);
        var (heads, next) = (new HeadWatch(World.First<ShopDirector>()!), 0.0);
        hands.Looked = () =>
        {
            heads.Look();
            if (heads.Deepest <= 0 || Time.Real < next || host is not PictureHost pictures) return;
            next = Time.Real + PictureEvery;
            Take(pictures, folder!, $"title{Time.Real:0}", heads);
        };
        hands.Wait(seconds);
        Tell(heads);
        return 0;
    }

    // It draws only if pictures are wanted.
    static Host Open(int seed, string? folder)
    {
        Host host = folder == null ? new HeadlessHost(seed, 1280, 720) : new PictureHost(1280, 720, seed);
        DrawPhase.Unwatched = true;
        return host;
    }

    static void Take(PictureHost host, string folder, string name, HeadWatch heads)
    {
        DrawPhase.Unwatched = false;
        host.Take(folder, $"{name}-{heads.Deepest * 100:0}cm");
        DrawPhase.Unwatched = true;
    }

    static void Tell(HeadWatch heads)
    {
        Console.WriteLine(heads);
        foreach (var line in heads.Lines) Console.WriteLine(line);
    }
}
