/// <summary>`trolleys 3 --seed 5`: the staff keep a grown shop that offers trolleys for so many days.
/// How long visits take with one, and with a basket and as long a list.
/// 0 when nobody was stuck and each evening all trolleys stood in their bays.</summary>
sealed class TrolleyDays(ShopDirector shop)
{
    const int LongList = 5;
    const double Stuck = 180;                                             // seconds that a visit may take
    const double EachItem = 20;                                           // seconds more for each item
    const float TellAgainAfter = 5;                                       // seconds until it is told once more

    enum Part { Coming, Shopping, InLine, AtTill, Leaving, BringingBack, Over }

    // When each part of a visit began, in seconds.
    sealed class Visit(int wants)
    {
        public readonly int Wants = wants;
        public readonly double[] Began = new double[(int)Part.Over + 1];
        public bool Trolley;

        public double Lasts => Began[(int)Part.BringingBack] - Began[0];
        public bool Paid => Began[(int)Part.Leaving] < Began[(int)Part.BringingBack];
        public double In(Part part) => Math.Max(0, Began[(int)part + 1] - Began[(int)part]);
    }

    readonly Dictionary<Shopper, Visit> under = [];
    readonly List<Visit> over = [];
    float toldStuck;
    int wrong;

    public static int Count(int days, int seed, GrownShop grown)
    {
        ShopRobot.Trolleys = true;
        using var host = new HeadlessHost(seed, 1280, 720);
        var (hands, robot) = ShopRobot.KeptByStaff(host, grown);
        var trolleys = new TrolleyDays(robot.Shop);
        hands.Looked = trolleys.Look;
        for (var day = 0; day < days; day++) trolleys.Play(robot);
        host.Faults.Clear();
        Console.WriteLine(trolleys.wrong == 0 ? "all trolleys back" : $"{trolleys.wrong} faults");
        return trolleys.wrong == 0 ? 0 : 1;
    }

    void Play(ShopRobot robot)
    {
        over.Clear();
        using var ledger = new DayLedger(shop);
        robot.PlayDay();
        Tell("trolley", over.FindAll(static visit => visit.Trolley));
        Tell("basket ", over.FindAll(static visit => !visit.Trolley));
        foreach (var fault in ledger.Check()) Fault(fault);
        if (shop.Trolleys is { User: null, Waiting: < 3 }) Fault("a trolley is missing");
        foreach (var visit in over)
            if (visit.Trolley && visit.Lasts > Stuck + EachItem * visit.Wants) Fault($"a visit with a trolley took {visit.Lasts:0} s");
    }

    void Fault(string what)
    {
        wrong++;
        Console.WriteLine("         " + what);
    }

    void Look()
    {
        if (Time.Now > toldStuck && shop.Trolleys.User is { Trolley: { HasTrolley: true, Moves: { Middle: { Z: < 0 } at } moves } } pusher
            && FloorBlocks.Blocked(at, 0.15f))
        {
            toldStuck = Time.Now + TellAgainAfter;
            Fault($"in something at {at}, facing {moves.Facing}, {pusher.Rescue.Describe()}");
        }
        foreach (var shopper in shop.People.Shoppers)
            if (shopper is { Alive: true, Wants.Count: >= LongList, AtMachine.Trip: null, ExitedShop: false, Paid: false })
                under.TryAdd(shopper, new(shopper.Wants.Count) { Began = { [0] = Time.Now } });
        foreach (var (shopper, visit) in under) Follow(shopper, visit);
    }

    void Follow(Shopper shopper, Visit visit)
    {
        if (shopper.Alive) visit.Trolley |= shopper.Trolley.HasTrolley;
        var part = PartOf(shopper);
        for (var i = 1; i <= (int)part; i++) if (visit.Began[i] == 0) visit.Began[i] = Time.Now;
        if (part < Part.Over) return;
        under.Remove(shopper);
        if (visit.Paid) over.Add(visit);                                  // whoever never paid went another way
    }

    static Part PartOf(Shopper shopper)
    {
        if (!shopper.Alive) return Part.Over;
        if (shopper.ExitedShop) return shopper.Trolley.HasTrolley ? Part.BringingBack : Part.Over;
        if (shopper.Paid) return Part.Leaving;
        if (shopper.AtTill) return Part.AtTill;
        if (shopper.Rescue.InAnyLine()) return Part.InLine;
        return shopper.Node.Position is { Z: < -0.5f } or { Y: > 1 } ? Part.Shopping : Part.Coming;
    }

    void Tell(string what, List<Visit> visits)
    {
        if (visits.Count == 0) return;
        var parts = Enumerable.Range(0, (int)Part.Over).Select(part => $"{(Part)part} {visits.Average(visit => visit.In((Part)part)):0}");
        Console.WriteLine($"day {shop.State.Day - 1,3}  {what}  {visits.Count,3} visits for {visits.Average(visit => visit.Wants):0.0} goods " +
            $"took {visits.Average(visit => visit.Lasts),4:0} s: {string.Join(", ", parts)}");
    }
}
