namespace Pennyway;

/// <summary>Who goes to the vending machines: how often somebody comes in for one,
/// which machine and what it is to be, and whose turn it is there.</summary>
public sealed class MachineVisitors(People crowd)
{
    const float LookEvery = 0.5f;                                         // seconds
    const float SoonestShopper = 5;                                       // seconds between two shoppers
    const float LatestShopper = 10;                                       // seconds
    const float TimesAsRare = 1.9f;                                       // times as rare
    const float ShareBase = 0.1f;                                         // of as many as there are shoppers
    const float ShareEach = 0.05f;                                        // for each stocked machine
    const float ShareMost = 0.3f;                                         // of them at most
    const float ErrandEach = 0.08f;                                       // chance that a shopper stops at one, for each stocked machine
    const float ErrandMost = 0.25f;                                       // chance at most
    const int MostAtOnce = 3;
    const float LostAfter = 30;                                           // seconds in which nobody came for a trip
    const float Loss = 0.125f;                                            // how much less a machine draws, a metre from the door

    readonly List<MachineTrip> trips = [];
    readonly List<(Unit Machine, float Weight)> machines = [];
    readonly List<(ProductDefinition Product, float Weight)> goods = [];
    readonly List<ProductDefinition> nothing = [];
    float nextLook, due = -1;                                             // game time; -1: nobody is due

    /// <summary>How many bodies to keep ready for the machines' visitors.</summary>
    public int Spare { get; private set; }

    /// <summary>Whether the machines sell now.</summary>
    public bool Open { get; set; }

    /// <summary>Raised when an item has come out, paid for: the buyer, the machine and what it was.</summary>
    public event Action<Shopper?, Unit, ProductDefinition>? Sold;
    public event Action? CameIn;

    public static float Share(int stocked) => Math.Min(ShareBase + ShareEach * stocked, ShareMost);
    public static int AtOnce(int stocked) => Math.Min(stocked + 1, MostAtOnce);
    public static float ErrandChance(int stocked) => Math.Min(ErrandEach * stocked, ErrandMost);

    /// <summary>How many came for a machine alone: they take no shopper's place.</summary>
    public int Present
    {
        get
        {
            var count = 0;
            foreach (var trip in trips) if (!trip.ByShopper) count++;
            return count;
        }
    }

    // Machines with something in them. Upstairs nobody sees them from the street.
    int Stocked
    {
        get
        {
            var count = 0;
            var units = crowd.Grid.Shelves;
            for (var i = 0; i < units.Count; i++) if (StockedLanes(units[i]) > 0) count++;
            return count;
        }
    }

    static int StockedLanes(Unit unit)
    {
        if (!unit.Vend.Alive || unit.Floor != 0) return 0;
        var lanes = 0;
        foreach (var section in unit.Sections) if (section is { Product: not null, Count: > 0 }) lanes++;
        return lanes;
    }

    // When somebody comes ----------------------------------------------------------------------------------------

    public void Step()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + LookEvery;
        Heal();
        var stocked = Stocked;
        if (stocked > 0) Spare = Math.Max(Spare, AtOnce(stocked));
        if (stocked == 0 || !MayCome)
        {
            due = -1;
            return;
        }
        if (due < 0) due = Time.Now + Interval(stocked);
        if (Time.Now < due || !crowd.Arrivals.MayCome) return;
        due = Time.Now + Interval(stocked);
        if (Present < AtOnce(stocked)) Send();
    }

    bool MayCome =>
        Open && crowd is { Open: true, Closed: false, Paused: false, Gathering: false, DayFraction: < People.LastCall };

    float Interval(int stocked)
    {
        var seconds = Dice.Free.Range(SoonestShopper, LatestShopper) * TimesAsRare;
        return seconds / Math.Max(crowd.Demand * crowd.Rush, 0.1f) / Share(stocked);
    }

    /// <summary>Sends somebody in from the street who wants something from a machine.
    /// False: there is nothing to be had, or nobody.</summary>
    public bool Send()
    {
        var kind = Archetype.Draw(crowd.DayFraction);
        if (Plan(kind) is not { } trip || !crowd.Arrivals.SendForMachine(trip, nothing, kind)) return false;
        trips.Add(trip);
        return true;
    }

    // Whoever vanished or never came leaves no trip behind.
    void Heal()
    {
        for (var i = trips.Count - 1; i >= 0; i--)
        {
            var trip = trips[i];
            if (Lost(trip)) trips.RemoveAt(i);
            else if (trip.Buyer is { Rescue.Recovering: true }) trip.AtMachine = MachineTrip.Stage.None;
        }

        bool Lost(MachineTrip trip)
        {
            if (trip.Buyer is not { } buyer) return Time.Now - trip.SentAt > LostAfter;
            return !buyer.Alive || !crowd.Shoppers.Contains(buyer);
        }
    }

    /// <summary>An errand for a shopper with everything in the basket, who may stop at a machine before the till; null: none.</summary>
    public MachineTrip? ErrandOf(Shopper shopper)
    {
        if (!Open || shopper.Vip || shopper.Trolley.HasTrolley || shopper.Drink != null || shopper.Wants.Count == 0) return null;
        if (ShopFloors.At(shopper.Node.Position.Y) != 0) return null;
        foreach (var want in shopper.Wants)
            if (ShopFloors.Of(want) != 0) return null;
        if (Stocked is not (> 0 and var stocked) || Dice.Free.Value() >= ErrandChance(stocked)) return null;
        if (Plan(shopper.Archetype, byShopper: true) is not { } trip) return null;
        trip.Buyer = shopper;
        trips.Add(trip);
        return trip;
    }

    public void EndTrip(MachineTrip trip)
    {
        trip.AtMachine = MachineTrip.Stage.None;
        trips.Remove(trip);
    }

    // Which machine, and what ------------------------------------------------------------------------------------

    // Near the door and well stocked draws most.
    MachineTrip? Plan(Archetype? kind, bool byShopper = false)
    {
        if (Draw(null, null) is not { } machine || ProductOf(machine, kind, null) is not { } product) return null;
        return new(machine, product) { ByShopper = byShopper };
    }

    Unit? Draw(ProductDefinition? holding, Unit? other)
    {
        machines.Clear();
        foreach (var unit in crowd.Grid.Shelves)
        {
            if (unit == other || StockedLanes(unit) is not (> 0 and var lanes)) continue;
            if (holding == null || unit.Vend!.LaneWith(holding) != null) machines.Add((unit, lanes / (1 + Loss * FromDoor(unit.CenterX))));
        }
        return Pick(machines);
    }

    float FromDoor(float x)
    {
        var far = MathF.Abs(x - crowd.Layout.Door.X);
        return ShopEntrance.Nearest(x) is { Alive: true } aside ? Math.Min(far, MathF.Abs(x - aside.X)) : far;
    }

    /// <summary>The product that somebody likes best of what the machine has.</summary>
    public ProductDefinition? ProductOf(Unit machine, Archetype? kind, ProductDefinition? except)
    {
        goods.Clear();
        foreach (var section in machine.Sections)
            if (section is { Product: { } product, Count: > 0 } && product != except) goods.Add((product, Appeal(product, kind)));
        return Pick(goods);
    }

    float Appeal(ProductDefinition product, Archetype? kind) =>
        Math.Max(product.Popularity, 0.01f) * Liking(product, kind?.Kind) * (crowd.Shop?.Prices.Appeal(product) ?? 1);

    static float Liking(ProductDefinition product, ArchetypeKind? kind) => kind switch
    {
        ArchetypeKind.Student or ArchetypeKind.NightOwl when product.Storage is StorageKind.VendSnack or StorageKind.VendJapan => 2,
        ArchetypeKind.Family when product.Id.Contains("juice") || product.Id.Contains("cookie") => 1.5f,
        ArchetypeKind.Retiree when product.Id.Contains("tea") => 1.5f,
        ArchetypeKind.Athlete when product.Id.Contains("water") => 2,
        _ => 1,
    };

    static T? Pick<T>(List<(T Thing, float Weight)> from) where T : class =>
        Dice.Free.Draw(from, static row => row.Weight) is >= 0 and var drawn ? from[drawn].Thing : null;

    // Turns ------------------------------------------------------------------------------------------------------

    /// <summary>Claims a place at the machine. One buys and one waits behind;
    /// a third finds another machine with the same goods, or goes without: false.</summary>
    public bool Claim(MachineTrip trip)
    {
        trip.AtMachine = StageAt(trip);
        if (trip.AtMachine == MachineTrip.Stage.None && !trip.ByShopper && Draw(trip.Product, trip.Machine) is { } other)
        {
            trip.Machine = other;
            trip.AtMachine = StageAt(trip);
        }
        return trip.AtMachine != MachineTrip.Stage.None;
    }

    MachineTrip.Stage StageAt(MachineTrip trip)
    {
        var (buys, waits) = (false, false);
        foreach (var other in trips)
        {
            if (other == trip || other.Machine != trip.Machine) continue;
            buys |= other.AtMachine == MachineTrip.Stage.Buys;
            waits |= other.AtMachine == MachineTrip.Stage.Waits;
        }
        if (waits && buys) return MachineTrip.Stage.None;
        return waits || buys ? MachineTrip.Stage.Waits : MachineTrip.Stage.Buys;
    }

    /// <summary>Whether it is somebody's turn: the one who waits moves up once nobody buys.</summary>
    public bool MyTurn(MachineTrip trip)
    {
        if (trip.AtMachine != MachineTrip.Stage.Waits) return trip.AtMachine == MachineTrip.Stage.Buys;
        foreach (var other in trips)
            if (other != trip && other.Machine == trip.Machine && other.AtMachine == MachineTrip.Stage.Buys) return false;
        trip.AtMachine = MachineTrip.Stage.Buys;
        return true;
    }

    public IEnumerable<Finding> Check()
    {
        foreach (var machine in trips.Where(static trip => trip.AtMachine == MachineTrip.Stage.Buys).GroupBy(static trip => trip.Machine))
            if (machine.Count() > 1)
                yield return new($"{machine.Count()} people buy at one {machine.Key.Kind.Id}", machine.Key.IfAlive?.Node.Position);
    }

    // What happened ----------------------------------------------------------------------------------------------

    internal void RaiseSold(Shopper? buyer, Unit machine, ProductDefinition product) => Sold?.Invoke(buyer, machine, product);
    internal void RaiseCameIn() => CameIn?.Invoke();
}
