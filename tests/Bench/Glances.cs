/// `glances 1`, with `--grown` and `--floors 4`: the player comes to one place after the other, and counts who is there at once, soon and after a while; a line an hour.
static class Glances
{
    const double Every = 20;                                              // seconds
    /// <summary>
    /// Seconds after an arrival, ascending, because the looks are taken in this order.
    /// </summary>
    static readonly double[] after = [0.5, 2, 8];

    public static int Count(int days, int seed, GrownShop? grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var robot = new ShopRobot(new Hands(host), grown) { HandsOff = grown != null };
        robot.Begin();
        var (shop, dice) = (robot.Shop, new Random(seed));
        for (var day = 0; day < days; day++)
        {
            // `look` starts past the last look, so the day begins with a move instead of counting
            // at a place nobody came to.
            var (came, look, hour, times, present) = (0.0, after.Length, -1, 0, 0);
            var seen = new int[after.Length];
            // The condition does all the work while the robot polls it, and is true only once
            // trading has ended and it is after hours.
            robot.Until(() =>
            {
                if (!shop.Trading) return shop.AfterHours;
                if (shop.Mode != MarketMode.Roam) return false;
                var now = (int)DayClock.HourAt(shop.DayFraction);
                // Told before `hour` changes, so the line carries the hour in which its numbers
                // were gathered.
                if (now != hour) Tell();
                hour = now;
                if (look < after.Length)
                {
                    // One look per passing moment: after an arrival at 100 they fall due at 100.5,
                    // 102 and 108, and the next move at 120.
                    if (Time.Now < came + after[look]) return false;
                    seen[look++] += shop.Customers.Shoppers.Count(shopper => shop.Customers.InSight(shopper.Node, inShop: true));
                    // `look` has already moved on, so 1 means the first look, half a second after
                    // the arrival.
                    if (look == 1) Why(shop);
                    return false;
                }
                if (Time.Now < came + Every) return false;
                (came, look, times) = (Time.Now, 0, times + 1);
                present += shop.Customers.Shoppers.Count(shopper => !shopper.ExitedShop);
                shop.Camera.GoToFloor(dice.Next(shop.State.Data.floors), instant: true);
                // The place is drawn evenly between the camera's two ends. The dice are seeded, so
                // the same seed gives the same series of draws.
                shop.Camera.Roam(shop.Camera.MinX + dice.NextSingle() * (shop.Camera.MaxX - shop.Camera.MinX), instant: true);
                return false;
            }, 1500);
            // No further change of hour follows, so the last hour is told here.
            Tell();
            robot.PlayDay();

            void Tell()
            {
                // Sums become averages per arrival: 12 people seen over 3 arrivals read 4.0. With
                // no arrival nothing is printed, which also avoids dividing by zero.
                if (times > 0) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"day {shop.State.Day,3} {hour:00}h  in view {string.Join(' ', seen.Select((sum, i) => $"after {after[i]:0.0} s {sum / (float)times:0.0}  "))} of {present / (float)times:0.0}"));
                Array.Clear(seen);
                (times, present) = (0, 0);
            }
        }
        foreach (var (what, count) in why.OrderByDescending(pair => pair.Value)) Console.WriteLine($"{count,5} {what}");
        return 0;
    }

    /// <summary>
    /// Gathered over all days and printed once at the end, the most frequent first.
    /// </summary>
    static readonly Dictionary<string, int> why = [];
    static void Why(MarketDirector shop)
    {
        foreach (var s in shop.Customers.Shoppers)
        {
            if (s.ExitedShop || shop.Customers.InSight(s.Node, inShop: true)) continue;
            var at = s.Node.Position;
            // The first match wins, so a shopper outside who is also in a line counts as outside.
            // Whoever matches nothing "shops".
            var w = at.Y < 0.5f && at.Z > 0 ? "outside" : s.InAnyLine() ? "line" : s.Meal.Seat != null ? "meal" : s.AtBar || s.Ordered && !s.Served ? "bar" : s.Chat.On ? "chat" : s.AtMachine.Trip != null ? "machine" : s.Riding ? "riding" : s.Paid ? "paid" : s.Around.Strolls ? "strolls" : "shops";
            // From here on marks are appended, not chosen between, so each combination is counted
            // on its own, such as "shops FREE walking".
            w += s.AtLeisure(true) ? " FREE" : "";
            w += s.BroughtAt > Time.Now - 15 ? " BROUGHT" : "";
            w += ShopFloors.At(s.Node.Position.Y) != shop.ViewFloor ? " elsewhere" : "";
            if (s.Claim is {} c && c.Z > -1 && c.Z < -0.5f) w += " to lift";
            w += s.GaitSpeed > 0 ? " walking" : " still";
            why[w] = why.GetValueOrDefault(w) + 1;
        }
    }
}
