/// `trolleys 3 --seed 5`: the staff keep a grown shop that offers trolleys for so many days. How long visits take with one, and with a basket and as long a list. 0 when nobody was stuck and each evening all trolleys stood in their bays.
static class TrolleyDays
{
    const int LongList = 5;
    const double Stuck = 180, EachGood = 20;                              // seconds that are too long, and more for each good

    /// When each part of a visit began, in seconds of its day.
    sealed class Visit(int wants)
    {
        public readonly int Wants = wants;
        public readonly double[] At = new double[parts.Length + 1];
        public bool Trolley;
        public double Lasts => At[^2] - At[0];
    }

    static readonly string[] parts = ["coming", "shopping", "in line", "at the till", "leaving", "bringing it back"];

    public static int Count(int days, int seed, GrownShop grown)
    {
        ShopRobot.Trolleys = true;
        using var host = new HeadlessHost(seed, 1280, 720);
        var (hands, robot) = ShopRobot.KeptByStaff(host, grown);
        var (shop, wrong) = (robot.Shop, 0);
        Dictionary<Shopper, Visit> under = [];
        List<Visit> over = [];
        var stuck = 0f;
        hands.Looked = () =>
        {
            if (shop.Trolleys.User is { Trolley: { CartUser: true, Moves.Middle: { Z: < 0 } at } } pusher && FloorBlocks.Blocked(at, 0.15f) && Time.Now > stuck)
            {
                stuck = Time.Now + 5;
                Console.WriteLine($"         in something at {at}, facing {pusher.Trolley.Moves.Facing}, {pusher.Rescue.Describe()}");
                wrong++;
            }
            foreach (var shopper in shop.People.Shoppers)
                if (shopper.Alive && !under.ContainsKey(shopper) && shopper is { Wants.Count: >= LongList, AtMachine.Trip: null, ExitedShop: false, Paid: false })
                    under[shopper] = new(shopper.Wants.Count) { At = { [0] = Time.Now } };
            foreach (var (shopper, visit) in under)
            {
                if (shopper.Alive) visit.Trolley |= shopper.Trolley.CartUser;
                var part = !shopper.Alive || shopper.ExitedShop && !shopper.Trolley.CartUser ? 6 : shopper.ExitedShop ? 5 : shopper.Paid ? 4 : shopper.AtTill ? 3 : shopper.Rescue.InAnyLine() ? 2 : shopper.Node.Position.Z < -0.5f || shopper.Node.Position.Y > 1 ? 1 : 0;
                for (var i = 1; i <= part; i++) if (visit.At[i] == 0) visit.At[i] = Time.Now;
                if (part < 6) continue;
                under.Remove(shopper);
                if (visit.At[4] < visit.At[5]) over.Add(visit);            // whoever never paid went another way
            }
        };
        for (var day = 0; day < days; day++)
        {
            over.Clear();
            using var ledger = new DayLedger(shop);
            robot.PlayDay();
            Tell("trolley", over.FindAll(static visit => visit.Trolley));
            Tell("basket ", over.FindAll(static visit => !visit.Trolley));
            List<string> faults = [.. ledger.Check()];
            if (shop.Trolleys is { User: null, Waiting: < 3 }) faults.Add("a trolley is missing");
            foreach (var visit in over) if (visit.Trolley && visit.Lasts > Stuck + EachGood * visit.Wants) faults.Add($"a visit with a trolley took {visit.Lasts:0} s");
            foreach (var line in faults) Console.WriteLine("         " + line);
            wrong += faults.Count;

            void Tell(string what, List<Visit> visits)
            {
                if (visits.Count == 0) return;
                var shares = parts.Select((part, i) => $"{part} {visits.Average(visit => Math.Max(0, visit.At[i + 1] - visit.At[i])):0}");
                Console.WriteLine($"day {shop.State.Day - 1,3}  {what}  {visits.Count,3} visits for {visits.Average(visit => visit.Wants):0.0} goods took {visits.Average(visit => visit.Lasts),4:0} s: {string.Join(", ", shares)}");
            }
        }
        host.Faults.Clear();
        Console.WriteLine(wrong == 0 ? "all trolleys back" : $"{wrong} faults");
        return wrong == 0 ? 0 : 1;
    }
}
