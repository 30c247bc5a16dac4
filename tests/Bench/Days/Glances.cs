/// <summary>`glances 1`, with `--grown` and `--floors 4`: the player comes to one place after the other,
/// and counts who is there at once, soon and after a while, a line an hour;
/// at the end it tells for each storey whose faces were seen.</summary>
sealed class Glances(ShopDirector shop, Random dice, Faces[] faces)
{
    const double LookSeconds = 20;                                        // seconds
    const int LooksToSettle = 2;                                          // looks until faces are counted
    static readonly double[] after = [0.5, 2, 6, 14];                     // seconds

    readonly int[] seen = new int[after.Length];
    int places, present;
    double came;
    int look = after.Length;                                              // of those at this place
    int hour = -1;

    public static int Count(int days, int seed, GrownShop? grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var robot = new ShopRobot(new Hands(host), grown) { HandsOff = grown != null };
        robot.Begin();
        var (shop, dice) = (robot.Shop, new Random(seed));
        Faces[] faces = [.. Enumerable.Range(0, shop.State.Data.floors).Select(_ => new Faces(shop))];
        for (var day = 0; day < days; day++)
        {
            var glances = new Glances(shop, dice, faces);
            robot.Trade(glances.Look);
            glances.Tell();
            robot.PlayDay();
        }
        for (var floor = 0; floor < faces.Length; floor++) Console.WriteLine($"storey {floor + 1}: {faces[floor]}");
        return 0;
    }

    void Look()
    {
        if (shop.Mode != ShopMode.Roam) return;
        var now = (int)DayClock.HourAt(shop.Day.Fraction);
        if (now != hour) Tell();
        hour = now;
        if (look < after.Length)
        {
            if (Time.Now < came + after[look]) return;
            seen[look++] += shop.People.Shoppers.Count(shopper => shop.People.Sight.Sees(shopper.Node, inShop: true));
            if (look > LooksToSettle) faces[shop.Camera.Floor].Look();
        }
        else if (Time.Now >= came + LookSeconds) GoOn();
    }

    void GoOn()
    {
        (came, look, places) = (Time.Now, 0, places + 1);
        present += shop.People.Shoppers.Count(shopper => !shopper.ExitedShop);
        Elsewhere(shop, dice);
    }

    /// <summary>The player looks at any place of any storey.</summary>
    public static void Elsewhere(ShopDirector shop, Random dice)
    {
        shop.Camera.GoToFloor(dice.Next(shop.State.Data.floors));
        shop.Camera.Roam(shop.Camera.MinX + dice.NextSingle() * (shop.Camera.MaxX - shop.Camera.MinX));
    }

    void Tell()
    {
        if (places == 0) return;
        var looks = seen.Select((sum, i) => $"after {after[i]:0.0} s {sum / (float)places:0.0}  ");
        Console.WriteLine($"day {shop.State.Day,3} {hour:00}h  in view {string.Join(' ', looks)} of {present / (float)places:0.0}");
        Array.Clear(seen);
        (places, present) = (0, 0);
    }
}
