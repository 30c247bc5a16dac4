/// <summary>`closings 5`, with `--grown`, or `--from saves/30.json` as it was kept:
/// how long the last shoppers take to leave while the player looks on, a line a day, and for how many seconds they did what, all together.
/// `closings 5 busy`: the player taps something every second; `alone`: works at the till, as in a shop without a cashier.</summary>
static class Closings
{
    const double LongestSeconds = 900;                                    // seconds that a closing may take
    const double TapsEvery = 1;                                           // seconds
    const double BriskTouchEvery = 0.4;                                   // seconds from one touch to the next
    const double SlowTouchEvery = 0.9;                                    // seconds from one touch to the next, of whoever works alone
    static readonly Vector2 floor = new(640, 120);                        // nothing happens there

    public static int Count(int days, int seed, GrownShop? grown, string from, bool busy = false, bool alone = false)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var hands = new Hands(host);
        var save = from.Length > 0 ? File.ReadAllText(from) : null;
        var robot = new ShopRobot(hands, grown, save) { HandsOff = !alone, Thinks = alone ? SlowTouchEvery : BriskTouchEvery };
        robot.Begin();
        var shop = robot.Shop;
        var (most, sum) = (0f, 0f);
        for (var day = 0; day < days; day++)
        {
            if (!robot.Until(() => shop.Day.Phase == DayPhase.Closing)) return 1;
            var (inside, real, now) = (shop.People.Present, Time.Real, Time.Now);
            var (spent, last) = (new SortedDictionary<string, float>(), "");
            hands.Looked = () =>
            {
                foreach (var shopper in shop.People.Shoppers)
                    if (shopper.Alive) spent[last = Does(shopper)] = spent.GetValueOrDefault(last) + Time.Delta;
            };
            if (alone) robot.Until(() => shop.Day.AfterHours, LongestSeconds);
            else LookOn(shop, hands, busy);
            hands.Looked = null;
            var took = Time.Real - real;
            (most, sum) = (MathF.Max(most, took), sum + took);
            var all = string.Join("  ", spent.Select(did => $"{did.Key} {did.Value:0}"));
            Console.WriteLine($"day {shop.State.Day,3}  {inside,2} inside  {took,4:0} s for the player  {Time.Now - now,4:0} s in the shop   {all}; the last one: {last}");
            robot.PlayDay();
        }
        Console.WriteLine($"{sum / days:0} s on average, {most:0} s at most");
        return 0;
    }

    static void LookOn(ShopDirector shop, Hands hands, bool busy)
    {
        var (began, tapped) = (Time.Real, 0f);
        while (!shop.Day.AfterHours && Time.Real - began < LongestSeconds)
        {
            shop.Hud.CloseModal(quiet: true);
            hands.Frames(1);
            if (!busy || Time.Real - tapped < TapsEvery) continue;
            tapped = Time.Real;
            hands.Tap(floor);
        }
    }

    static string Does(Shopper shopper)
    {
        if (shopper.ExitedShop) return "outside";
        if (shopper.Doors.Riding || shopper.Doors.AwaitsTurn) return "rides";
        if (shopper.Paid) return "leaves";
        if (shopper.AtTill) return "pays";
        if (shopper.Rescue.InAnyLine()) return "queues";
        if (shopper.Order.AtBar) return "orders";
        if (shopper.OnlyLooks) return "looks round";
        return shopper.AtMachine.Trip != null ? "at a machine" : "shops";
    }
}
