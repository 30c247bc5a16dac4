/*
 * Drills that run against the live shop and report whether it behaves. Refuses names the first
 * thing that stands in the way, or null; Play then sets up a situation, lets the game run through
 * Until or a fixed wait, and gives Expect a condition with what was seen. Where Refuses and Play
 * both call the same search, Play relies on it still finding something. Staff pauses are lifted
 * again, but changes to shelves and storeroom stay after a drill, while the drill about ways only
 * measures routes.
 */
namespace Pennyway;

/// <summary>Checks breaks: everybody in turn is sent on one in the middle of something, and nothing may stay behind, and nobody.</summary>
sealed class BreakDrill(ShopDirector shop) : Drill(shop)
{
    const float Patience = 20;                                            // seconds, for something to come up
    const float LongestWay = 40;                                          // seconds, from the shop's far end to the staff room

    public override string Name => "breaks, one job after the other";
    protected override string? Refuses
    {
        get
        {
            if (!Shop.Day.Trading) return "the shop isn't open";
            if (Shop.Guided) return "the first day's guide is at work";
            if (Staff.Members.Count == 0) return "nobody works here";
            return null;
        }
    }

    Staff Staff => Shop.Staff;
    Crew Crew => Shop.Hiring.Crew!;

    protected override IEnumerator Play()
    {
        foreach (var role in StaffRoles.Offered)
            if (Staff.OfActive(role) is { } member && Crew.WorkerOf(member) is { } worker) yield return Rest(member, worker);
        // Only a member with a wage will do: at zero the saving would be zero too, and the check
        // would prove little.
        if (Staff.Members.Find(member => member.wage > 0 && !Staff.IsPaused(member)) is { } paid) DayOff(paid);
    }

    IEnumerator Rest(StaffSave member, Worker worker)
    {
        // Null for everybody but a cashier, and so is served below; Trouble has to ask Alive
        // before it touches either.
        var till = member.role == StaffRole.Cashier ? Shop.Tills.Posts.Till(member.till) : null;
        yield return Until(InTheMiddle, Patience);
        // Taken just before the break, so that Trouble can tell the customer and the spending of
        // that moment from later ones.
        var (served, spent) = (till?.Serving, Staff.ClerkSpentToday);
        Shop.Hiring.SetStaffPaused(member, true);
        yield return Until(() => Trouble() == null, LongestWay);
        // Trouble is asked afresh here, since the wait may also have ended because its time ran
        // out; its answer doubles as the reason shown.
        Expect($"a {member.role} leaves everything in order", Trouble() == null, Trouble() ?? "in the staff room");
        Shop.Hiring.SetStaffPaused(member, false);
        yield return Until(Back, LongestWay);
        Expect("and comes back when called", Back(), worker.Doing.ToString());

        // Cashiers and stockers must have something in hand or a customer at the till; for other
        // roles this holds at once, so their break starts without a wait.
        bool InTheMiddle() =>
            worker.Borne.Any || till is { Serving.Alive: true } || member.role is not (StaffRole.Cashier or StaffRole.Stocker);

        bool Back() => worker is { Alive: true, Inside: false, Doing: not Worker.Activity.Resting };

        string? Trouble()
        {
            if (worker.Borne.Any) return "still carries something";
            if (worker.Job is Carrier { Trip.UnderWay: true }) return "still has a compartment to themselves";
            // Compared with the customer from before the break: that one must be gone from the
            // counter, whoever else stands there.
            if (served.Alive && till!.Serving == served) return "left a customer at the counter";
            if (till.Alive && Crew.CashierAt(till) != null) return "still serves";
            if (member.role == StaffRole.Clerk && Staff.ClerkSpentToday != spent) return "orders from the staff room";
            if (member.role == StaffRole.Barista && Crew.BaristaShelves) return "still has the pastries to shelve";
            // Without a living staff door there is no room to go into, so being outside is no
            // trouble then.
            return worker.Inside || !Crew.Door.Alive ? null : $"isn't in the staff room ({worker.Doing})";
        }
    }

    // A whole day off isn't paid; whoever is called back is paid. Asked of tomorrow: today they have worked.
    void DayOff(StaffSave member)
    {
        var day = Shop.State.Day + 1;
        // Wages are read three times: at work, on a full day off, and called back. With 9000 cents
        // due and a wage of 4000, the readings should be 9000, 5000 and 9000. The last one is
        // taken with the full-day mark set but the pause lifted, which shows that the mark alone
        // doesn't cost anybody their pay.
        var due = Staff.WagesDue(day);
        Staff.SetPaused(member, true);
        Staff.MarkPausedFullDay(member, day);
        var resting = Staff.WagesDue(day);
        Staff.SetPaused(member, false);
        var (saved, dueAgain) = (due - resting, Staff.WagesDue(day));
        Expect("a day off saves the wage, and only that", saved == member.wage && dueAgain == due, $"{due}, {resting}, {dueAgain} cents due");
    }
}

/// <summary>Checks goods that are sold out everywhere while others wait for a place: their compartment keeps its label.</summary>
sealed class SoldOutDrill(ShopDirector shop) : Drill(shop)
{
    const float WatchSeconds = 25;

    public override string Name => "a sold-out compartment keeps its label";
    protected override string? Refuses
    {
        get
        {
            if (!Shop.Day.Trading) return "the shop isn't open";
            if (!Shop.Staff.Works(StaffRole.Stocker)) return "no stocker is at work";
            if (Find() == null) return "no two compartments of a kind hold the only ones of their goods";
            return null;
        }
    }

    // Two compartments of a kind, each the only one of its goods; and goods from a third that fit there too.
    (Section Place, Section Other, ProductDefinition Filler)? Find()
    {
        Section[] all = [.. Shop.Grid.Shelves.SelectMany(static unit => unit.Sections).Where(Stocked)];
        foreach (var kind in all.GroupBy(static section => section.Unit.Kind))
        {
            // Counted over all shelves, not just this kind, so emptying such a compartment leaves
            // no other shelf with its goods.
            Section[] alone = [.. kind.Where(section => all.Count(other => other.Product == section.Product) == 1)];
            foreach (var place in alone)
                foreach (var other in alone)
                    if (place != other && Third(kind.Key, place, other) is { } third) return (place, other, third.Product!);
        }
        return null;

        bool Stocked(Section section) => section is { StockedByPlayer: false, Product: { } product } && Shop.Ordering.Orderable(product);

        // May stand in a unit of another kind, as long as this kind keeps its goods. They differ
        // from both others' goods, because each of those has just one compartment.
        Section? Third(UnitKind kind, Section place, Section other) =>
            Array.Find(all, section => section != place && section != other && kind.Keeps(section.Product!));
    }

    protected override IEnumerator Play()
    {
        var (place, other, filler) = Find()!.Value;
        var (gone, waiting) = (place.Product!, other.Product!);
        // Say place holds A, other holds B, and C is the filler. C takes over B's only
        // compartment, A is emptied from shelf and storeroom, and a box of B is added. B now has
        // stock but no place, and A's empty compartment is the tempting one. No yield comes in
        // between, so the drill doesn't pause on a half-made state.
        other.Restore(filler, other.Capacity);
        place.Restore(gone, 0);
        while (Shop.State.TryTake(gone)) { }
        Shop.State.Add(waiting, Math.Max(1, waiting.BoxSize));
        // A fixed wait rather than Until: the label must survive the whole time, so there is no
        // event to end it early.
        yield return Wait.Seconds(WatchSeconds);
        Expect($"{gone.Id} keeps its place while {waiting.Id} waits", !place.Alive || place.Product == gone, place.Product?.Id ?? "nothing");
    }
}

/// <summary>Checks a shelf that is full when the box for it arrives.</summary>
sealed class FullShelfDrill(ShopDirector shop) : Drill(shop)
{
    const float Patience = 40;                                            // seconds

    public override string Name => "a box for a shelf that is full";
    protected override string? Refuses => Carrier == null ? "nobody carries a box to a shelf" : null;

    Worker? Carrier => Shop.Hiring.Crew?.Workers.Find(static worker =>
        worker is { Alive: true, Borne.Any: true, Doing: Worker.Activity.ToShelf, Target.Product: not null });

    protected override IEnumerator Play()
    {
        // Worker and target are kept here, because Carrier may find somebody else, or nobody, once
        // the box is on its way.
        var (worker, target) = (Carrier!, Carrier!.Target!);
        target.Restore(target.Product, target.Capacity);
        yield return Until(Gone, Patience);
        Expect($"{worker.Data.Shown} takes it elsewhere", Gone(), worker.Doing.ToString());

        // An empty hand, a new target or a worker who is gone all count; only still heading for
        // the full shelf with the box does not.
        bool Gone() => worker is not { Alive: true, Borne.Any: true } || worker.Target != target;
    }
}

/// <summary>Checks the ways round the main till for whoever works here: none leads through its counter.</summary>
sealed class WaysDrill(ShopDirector shop) : Drill(shop)
{
    readonly List<Vector3> corners = [];

    public override string Name => "ways round the main till";
    protected override string? Refuses => Shop.Hiring.Crew == null ? "nobody can work here yet" : null;

    protected override IEnumerator Play()
    {
        var (till, crew) = (Shop.MainTill.Counter, Shop.Hiring.Crew!);
        // The boxes' spot takes the pile's place along the wall but the staff door's depth.
        var (door, boxes, desk) = (StaffDoor.BeforeDoor, crew.PileAt(0) with { Z = StaffDoor.BeforeDoor.Z }, Clerk.DeskIn(crew));
        Follow("from the staff door to the boxes", door, boxes);
        Follow("from the staff door to the clerk's desk", door, desk);
        Follow("from the customers' side to the staff door", till.FirstPlace, door);
        Follow("from the boxes to the staff door", boxes, door);
        Follow("from the staff door to the cashier's place", door, till.CashierSpot);
        // Nothing here needs game time; this line just makes the method an iterator, as Play
        // demands.
        yield break;
    }

    void Follow(string what, Vector3 from, Vector3 to)
    {
        FloorBlocks.Route(from, to, corners);
        Vector3[] way = [from, .. corners, to];
        // Two corners make four points and so three legs to check; with no corners the straight
        // line is the one leg.
        var through = Enumerable.Range(1, way.Length - 1).Any(leg => Cuts(way[leg - 1], way[leg]));
        Expect(what, !through, through ? "through the counter" : Told());

        string Told()
        {
            if (corners.Count == 0) return "straight";
            return "round " + string.Join(", ", corners.Select(static at => $"({at.X:0.0}, {at.Z:0.0})"));
        }
    }

    // Whether a way cuts over the counter's ground.
    bool Cuts(Vector3 from, Vector3 to)
    {
        // Looks at 101 points, both ends included, so a leg of 10 units is probed every 0.1.
        const int looks = 100;
        var counter = Shop.MainTill.Counter.Bounds;
        for (var i = 0; i <= looks; i++)
        {
            var away = Vector3.Abs(Vector3.Lerp(from, to, i / (float)looks) - counter.Center);
            // Height is left out, and touching the edge isn't cutting: with a counter 2 wide, 0.9
            // from its centre is inside and 1.0 is not.
            if (away.X < counter.Size.X / 2 && away.Z < counter.Size.Z / 2) return true;
        }
        return false;
    }
}

/// <summary>Checks goods that could not be carried: they wait, and are fetched as soon as more of them arrive.</summary>
sealed class AsideDrill(ShopDirector shop) : Drill(shop)
{
    /// <summary>
    /// Must outlast WatchSeconds, or the goods could be fetched during the watch simply because
    /// their time aside was over.
    /// </summary>
    const float AsideSeconds = 45;
    const float WatchSeconds = 15;
    const float Patience = 60;                                            // seconds

    public override string Name => "goods set aside until more arrive";
    protected override string? Refuses
    {
        get
        {
            if (!Shop.Day.Trading) return "the shop isn't open";
            if (!Shop.Staff.Works(StaffRole.Stocker)) return "no stocker is at work";
            if (Find() == null) return "no goods on the shelves lie in the storeroom too";
            return null;
        }
    }

    /// <summary>
    /// Nobody may be bringing the product already, neither to this compartment nor to another, or a
    /// delivery under way would look like a fetch.
    /// </summary>
    Section? Find() => Shop.Grid.Shelves.SelectMany(static unit => unit.Sections).FirstOrDefault(section =>
        section is { StockedByPlayer: false, Incoming: 0, Product: { } product, Unit.Floor: 0 } && Shop.State.BoxesOf(product) > 0
        && Shop.Hiring.Crew!.Workers.TrueForAll(worker => worker.Target?.Product != product));

    protected override IEnumerator Play()
    {
        var section = Find()!;
        var (product, errands) = (section.Product!, Shop.Hiring.Crew!.Errands);
        // Set aside before the compartment is emptied, so that the gap never shows while the goods
        // may still be fetched.
        errands.SetAside(product, AsideSeconds);
        section.Restore(product, 0);
        // Here running out of time is the good outcome: boxes lie in the storeroom, yet nothing
        // should come.
        yield return Until(Comes, WatchSeconds);
        Expect($"{product.Id} waits", !Comes(), $"{section.Count} there, {section.Incoming} on their way");
        // At least one piece, even for a product whose box size is zero.
        Shop.State.Add(product, Math.Max(1, product.BoxSize));
        yield return Until(Comes, Patience);
        Expect("a new box of it is fetched at once", Comes(), $"{section.Count} there, {section.Incoming} on their way");

        // A compartment that is gone also ends the wait, instead of holding the drill up until its
        // limit.
        bool Comes() => !section.Alive || section.Stocked > 0;
    }
}
