/// <summary>`frames 3`, with `--grown`: the same days at 60, 30, 20 and 10 frames a second, a line each.
/// What the shop takes and how long people wait may not depend on them.</summary>
static class SlowMachines
{
    static readonly int[] rates = [60, 30, 20, 10];                       // frames a second

    public static int Compare(int days, int seed, GrownShop? grown)
    {
        foreach (var rate in rates) Play(days, seed, grown, rate);
        return 0;
    }

    static void Play(int days, int seed, GrownShop? grown, int rate)
    {
        using var host = new HeadlessHost(seed, 1280, 720);
        var hands = new Hands(host) { Frame = 1.0 / rate };
        var robot = new ShopRobot(hands, grown) { HandsOff = grown != null };
        robot.Begin();
        var (shop, served, takings, last, lines, tills) = (robot.Shop, 0, 0, Time.Now, 0f, 0f);
        hands.Looked = () =>
        {
            foreach (var shopper in shop.People.Shoppers)
            {
                if (!shopper.Alive || shopper.Paid) continue;
                if (shopper.AtTill) tills += Time.Now - last;
                else if (shopper.Rescue.InAnyLine()) lines += Time.Now - last;
            }
            last = Time.Now;
        };
        for (var day = 0; day < days; day++)
        {
            using var ledger = new DayLedger(shop);
            robot.PlayDay();
            served += ledger.Served;
            takings += ledger.Takings;
        }
        host.Faults.Clear();
        Console.WriteLine($"{rate} frames a second: served {served}, takings {takings / 100.0:0.00}, {lines / served:0.0} s in line and {tills / served:0.00} s at the till");
    }
}
