/// <summary>`crowd 1`, with `--grown` and `--floors 4`: how many shoppers are where through a day that the robot,
/// or the staff of a grown shop, keep;
/// a line an hour.</summary>
sealed class Census(ShopDirector shop)
{
    const double CountEvery = 3;                                          // seconds

    /// <summary>
    /// Sums, not means: `Tell` divides them by `looks`.
    /// </summary>
    readonly int[] on = new int[ShopFloors.Count];                        // each storey, in all looks together
    int looks, outside, inLine, ceiling;
    int most;                                                             // inside at once
    /// <summary>
    /// Starts at 0, so the first look of a day needn't wait.
    /// </summary>
    double next;
    int hour = -1;

    public static int Count(int days, int seed, GrownShop? grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var robot = new ShopRobot(new Hands(host), grown) { HandsOff = grown != null };
        robot.Begin();
        for (var day = 0; day < days; day++)
        {
            var census = new Census(robot.Shop);
            robot.Trade(census.Look);
            // `Look` tells an hour only when the next one begins, so the last hour of the day has
            // to be told here.
            census.Tell();
            robot.PlayDay();
        }
        return 0;
    }

    void Look()
    {
        var now = (int)DayClock.HourAt(shop.Day.Fraction);
        // Told before `hour` changes, so that the line bears the hour that has ended. On the first
        // look `hour` is -1 and nothing has been counted, so `Tell` prints nothing.
        if (now != hour) Tell();
        hour = now;
        if (Time.Now < next) return;
        next = Time.Now + CountEvery;
        looks++;
        var inside = 0;
        foreach (var shopper in shop.People.Shoppers)
        {
            var at = shopper.Node.Position;
            // Both must hold: someone upstairs with a positive Z is still inside, because the
            // height is 0.5 or more.
            if (at is { Y: < 0.5f, Z: > 0 })
            {
                outside++;
                continue;
            }
            on[ShopFloors.At(at.Y)]++;
            inside++;
        }
        inLine += shop.Tills.All.Sum(till => till.Alive ? till.Line.Count : 0);
        ceiling += shop.People.MostShoppers;
        most = Math.Max(most, inside);
    }

    void Tell()
    {
        // Also keeps the divisions by `looks` below from dividing by zero.
        if (looks == 0) return;
        var storeys = string.Join(' ', on.Select(sum => $"{Mean(sum),4:0.0}"));
        // The demand of this moment, unlike the means beside it.
        var demand = shop.People.Demand * shop.People.Rush;
        Console.WriteLine($"day {shop.State.Day,3} {hour:00}h  storeys {storeys}  outside {Mean(outside):0.0}  in line {Mean(inLine):0.0}  " +
            $"inside at most {most} of {ceiling / looks}  demand {demand:0.0}");
        // `next` stays as it is, so looks keep their distance across the hour.
        Array.Clear(on);
        (looks, outside, inLine, ceiling, most) = (0, 0, 0, 0, 0);

        // The cast keeps the fraction: 7 shoppers in 2 looks are 3.5.
        float Mean(int sum) => sum / (float)looks;
    }
}
