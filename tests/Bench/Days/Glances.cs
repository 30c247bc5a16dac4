/// `glances 1`, with `--grown` and `--floors 4`: the player comes to one place after the other, and counts who is there at once, soon and after a while, a line an hour; at the end it tells for each storey whose faces were seen.
static class Glances
{
    const double Every = 20;                                              // seconds
    static readonly double[] after = [0.5, 2, 6, 14];

    public static int Count(int days, int seed, GrownShop? grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var robot = new ShopRobot(new Hands(host), grown) { HandsOff = grown != null };
        robot.Begin();
        var (shop, dice) = (robot.Shop, new Random(seed));
        var faces = Enumerable.Range(0, shop.State.Data.floors).Select(_ => new Faces(shop)).ToArray();
        for (var day = 0; day < days; day++)
        {
            var (came, look, hour, times, present) = (0.0, after.Length, -1, 0, 0);
            var seen = new int[after.Length];
            robot.Until(() =>
            {
                if (!shop.Day.Trading) return shop.Day.AfterHours;
                if (shop.Mode != MarketMode.Roam) return false;
                var now = (int)DayClock.HourAt(shop.Day.Fraction);
                if (now != hour) Tell();
                hour = now;
                if (look < after.Length)
                {
                    if (Time.Now < came + after[look]) return false;
                    seen[look++] += shop.People.Shoppers.Count(shopper => shop.People.Sight.Sees(shopper.Node, inShop: true));
                    if (look > 2) faces[shop.Camera.Floor].Look();
                    return false;
                }
                if (Time.Now < came + Every) return false;
                (came, look, times) = (Time.Now, 0, times + 1);
                present += shop.People.Shoppers.Count(shopper => !shopper.ExitedShop);
                shop.Camera.GoToFloor(dice.Next(shop.State.Data.floors));
                shop.Camera.Roam(shop.Camera.MinX + dice.NextSingle() * (shop.Camera.MaxX - shop.Camera.MinX));
                return false;
            }, 1500);
            Tell();
            robot.PlayDay();

            void Tell()
            {
                if (times > 0) Console.WriteLine($"day {shop.State.Day,3} {hour:00}h  in view {string.Join(' ', seen.Select((sum, i) => $"after {after[i]:0.0} s {sum / (float)times:0.0}  "))} of {present / (float)times:0.0}");
                Array.Clear(seen);
                (times, present) = (0, 0);
            }
        }
        for (var floor = 0; floor < faces.Length; floor++) Console.WriteLine($"storey {floor + 1}: {faces[floor]}");
        return 0;
    }
}
