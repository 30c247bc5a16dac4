/// `crowd 1`, with `--grown` and `--floors 4`: how many shoppers are where through a day that the robot, or the staff of a grown shop, keep; a line an hour.
static class Census
{
    const double Every = 3;                                               // seconds

    public static int Count(int days, int seed, GrownShop? grown)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var robot = new ShopRobot(new Hands(host), grown) { HandsOff = grown != null };
        robot.Begin();
        var shop = robot.Shop;
        for (var day = 0; day < days; day++)
        {
            var (next, hour, looks, most) = (0.0, -1, 0, 0);
            var on = new int[ShopFloors.Count + 3];                       // each storey, outside, in line, the ceiling
            robot.Until(() =>
            {
                if (!shop.Day.Trading) return shop.Day.AfterHours;
                var now = (int)DayClock.HourAt(shop.Day.Fraction);
                if (now != hour) Tell();
                hour = now;
                if (Time.Now < next) return false;
                next = Time.Now + Every;
                looks++;
                var inside = 0;
                foreach (var shopper in shop.People.Shoppers)
                {
                    var at = shopper.Node.Position;
                    var outside = at.Y < 0.5f && at.Z > 0;
                    on[outside ? ShopFloors.Count : ShopFloors.At(at.Y)]++;
                    if (!outside) inside++;
                }
                on[^2] += shop.Tills.All.Sum(till => till.Alive ? till.Line.Count : 0);
                on[^1] += shop.People.MostShoppers;
                most = Math.Max(most, inside);
                return false;
            }, 1500);
            Tell();
            robot.PlayDay();

            void Tell()
            {
                if (looks > 0) Console.WriteLine($"day {shop.State.Day,3} {hour:00}h  storeys {string.Join(' ', on.Take(ShopFloors.Count).Select(sum => $"{sum / (float)looks,4:0.0}"))}  outside {on[^3] / (float)looks:0.0}  in line {on[^2] / (float)looks:0.0}  inside at most {most} of {on[^1] / looks}  demand {shop.People.Demand * shop.People.Rush:0.0}");
                Array.Clear(on);
                (looks, most) = (0, 0);
            }
        }
        return 0;
    }
}
