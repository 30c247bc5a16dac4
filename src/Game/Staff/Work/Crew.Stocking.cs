namespace Pennyway;

// Where the stockers work: the boxes, the shelves, and the units they tidy while there is nothing to carry.
partial class Crew
{
    const float TidyReach = 6;                                            // metres: how far a unit may be
    const float TidyStep = 0.2f;                                          // metres: how far the next one to the right is at least
    const float HandLow = 0.45f;                                          // metres above the floor from which goods are tidied standing up
    const float HandHigh = 1.25f;                                         // metres above the floor up to which goods are tidied standing up

    // At the boxes' near corner, out of the way of a lift beside them, then before them: never further than hands reach.
    static readonly Vector3[] pileSteps = [new(0.66f, 0, -0.52f), new(-0.05f, 0, -0.85f), new(0.55f, 0, -1.15f)];

    const float FrontsKeptSeconds = 60;                                   // seconds after which a used front is forgotten
    const int FrontsKept = 24;

    readonly Queue<(Section Front, float At)> used = [];
    readonly List<Section> fronts = [];

    public Errands Errands => field ??= new(this);

    /// <summary>Whether baked goods are left to the barista.</summary>
    public bool BaristaShelves
    {
        get
        {
            for (var i = 0; i < workers.Count; i++)
                if (workers[i] is { Alive: true, Job: Barista { ShelvesPastry: true } }) return true;
            return false;
        }
    }

    /// <summary>Whether anybody who isn't on a break brings baked goods to the shelves.</summary>
    public bool PastryHands => workers.Exists(worker => worker.Alive && !Staff.IsPaused(worker.Data) && ShelvesPastry(worker));

    bool ShelvesPastry(Worker worker)
    {
        if (worker.Data.role != StaffRole.Stocker) return worker.Job is Barista { ShelvesPastry: true };
        var post = FloorOf(worker.Data);
        return post < 0 || post == Cafe.Floor;
    }

    /// <summary>Whether shelves are filled now: they are from the morning until the player ends the day.</summary>
    public bool Stocking => director.Day.Underway && director.Mode != ShopMode.Build;

    /// <summary>The only storey that a stocker works on; −1: all.</summary>
    public int FloorOf(StaffSave member)
    {
        var bound = member is { role: StaffRole.Stocker, floor: > 0 } && member.floor <= director.OpenFloors;
        return bound ? member.floor - 1 : -1;
    }

    /// <summary>A compartment of the storey for somebody to look at, one of the three that need it the most:
    /// what must be ordered comes first, then what is emptiest.</summary>
    public Section? WorthALook(Worker worker)
    {
        const int chooseAmong = 3;
        const float dueWeight = 2, perMetre = 0.01f, elbowsWeight = 3;
        var (at, clerk) = (worker.Node.Position, worker.Data.role == StaffRole.Clerk);
        var floor = ShopFloors.At(at.Y);
        worthALook.Clear();
        foreach (var unit in director.Grid.Units)
        {
            if (unit.Floor != floor || SomebodyAt(unit, but: worker)) continue;
            var elbowsCost = Covers(unit, worker) ? elbowsWeight : 0;
            foreach (var section in unit.Sections)
            {
                if (section is not { Product: { } product, StockedByPlayer: false, IsLane: false, Capacity: > 0 }) continue;
                var plan = director.Stock.PlanOf(product);
                var dueWorth = clerk ? plan.DueClerk : plan.DueEvening;
                var full = section.Stocked / (float)section.Capacity;
                var way = perMetre * MathF.Abs(section.Node.Position.X - at.X);
                worthALook.Add((section, full - (dueWorth ? dueWeight : 0) + elbowsCost + way, dueWorth));
            }
        }
        if (worthALook.Count == 0) return null;
        worthALook.Sort(static (one, other) => one.Need.CompareTo(other.Need));
        var alike = 1;
        while (alike < Math.Min(chooseAmong, worthALook.Count) && worthALook[alike].Due == worthALook[0].Due) alike++;
        return worthALook[Dice.Free.Range(0, alike)].Section;
    }

    bool SomebodyAt(Unit unit, Worker but) =>
        workers.Exists(other => other.Alive && other != but && other.Target is { Alive: true } target && target.Unit == unit);

    readonly List<(Section Section, float Need, bool Due)> worthALook = [];

    /// <summary>A shopper who has just come in and is near; null: nobody has.</summary>
    public Shopper? Arriving(Worker worker)
    {
        const float fromDoor = 1.3f;                                      // metres
        const float fromHere = 4;                                         // metres
        var here = worker.Node.Position;
        if (!director.Day.Trading || ShopFloors.At(here.Y) != 0) return null;
        foreach (var shopper in People.Shoppers)
        {
            if (shopper is not { Alive: true, Paid: false, AtTill: false } || shopper.Node.Forward.Z >= -0.3f) continue;
            var at = shopper.Node.Position;
            if (Crowd.Flat(at - People.Layout.Inside).Length() < fromDoor && Crowd.Flat(at - here).Length() < fromHere) return shopper;
        }
        return null;
    }

    /// <summary>The next unit to the right whose front can be straightened, then from the left again.
    /// Each has one of the staff at most.</summary>
    public Section? NextTidy(Stocker stocker)
    {
        var (at, floor) = (stocker.Node.Position, ShopFloors.At(stocker.Node.Position.Y));
        if (FloorOf(stocker.Data) is >= 0 and var post && post != floor) return null;
        var (next, first) = (default(Unit), default(Unit));
        foreach (var unit in director.Grid.Shelves)
        {
            if (unit.Floor != floor || unit.Kind.IsMachine || MathF.Abs(unit.CenterX - at.X) > TidyReach
                || Errands.PlayerAt(unit) || !unit.HoldsGoods || Tidied(unit, stocker) || Covers(unit, stocker.Self))
                continue;
            if (first == null || unit.CenterX < first.CenterX) first = unit;
            if (unit.CenterX > stocker.TidiedX + TidyStep && (next == null || unit.CenterX < next.CenterX)) next = unit;
        }
        if ((next ?? first) is not { } pick) return null;

        fronts.Clear();
        foreach (var section in pick.Sections)
            if (section.Count > 0 && section.Node.Position.Y - ShopFloors.Base(floor) is > HandLow and < HandHigh) fronts.Add(section);
        if (fronts.Count == 0) foreach (var section in pick.Sections) if (section.Count > 0) fronts.Add(section);
        return fronts[Dice.Free.Range(0, fronts.Count)];
    }

    // Before that unit the worker would hide somebody, or be hidden.
    bool Covers(Unit unit, Worker worker) =>
        Crowded(unit.CenterX, unit.Floor, worker) || People.FreeFloor.Mingles(new(unit.CenterX, unit.FootY, StockZ(unit)), worker);

    /// <summary>Whether a colleague stands or goes there, if only at the shelf across the aisle: two caps would hide each other.</summary>
    public bool Crowded(float x, int floor, Worker except)
    {
        const float besideWithin = 0.9f;                                  // metres
        foreach (var other in workers)
            if (other is { Alive: true, Inside: false } && other != except && ShopFloors.At(other.Node.Position.Y) == floor
                && MathF.Abs((other.Claim ?? other.Node.Position).X - x) < besideWithin)
                return true;
        return false;
    }

    /// <summary>A front near the janitor from which shoppers have just taken something.</summary>
    public Section? UsedFront(Worker janitor)
    {
        while (used.Count > 0 && (!used.Peek().Front.Alive || Time.Now - used.Peek().At > FrontsKeptSeconds)) used.Dequeue();
        for (var i = used.Count; i > 0; i--)
        {
            var (front, when) = used.Dequeue();
            if (MayWipe(front, janitor)) return front;
            used.Enqueue((front, when));
        }
        return null;
    }

    bool MayWipe(Section front, Worker janitor)
    {
        var at = janitor.Node.Position;
        if (!front.Alive || front.Unit is not { Alive: true } unit || unit.Floor != ShopFloors.At(at.Y)) return false;
        var x = front.Node.Position.X;
        return MathF.Abs(x - at.X) < TidyReach && !Errands.PlayerAt(unit) && !ShopperAt(front) && !Crowded(x, unit.Floor, janitor);
    }

    /// <summary>Notes that a shopper has taken something from a front.</summary>
    public void NoteTaken(Section front)
    {
        if (used.Count < FrontsKept) used.Enqueue((front, Time.Now));
    }

    bool Tidied(Unit unit, Stocker except)
    {
        foreach (var other in workers)
            if (other is { Alive: true, Job: Stocker stocker } && stocker != except && stocker.Tidying == unit) return true;
        return false;
    }

    /// <summary>Whether a shopper is taking something from there.</summary>
    public bool ShopperAt(Section section)
    {
        const float nearSquared = 0.16f;                                  // metres, squared
        var at = section.Node.Position;
        foreach (var shopper in People.Shoppers)
            if (shopper.Alive && shopper.Arms.Reaching && Vector3.DistanceSquared(shopper.Arms.ReachPoint, at) < nearSquared) return true;
        return false;
    }

    // The boxes --------------------------------------------------------------------------------------------------------

    public StockPile? PileOn(int floor) => director.Storeroom.PileOn(floor);
    public Vector3 PileAt(int floor) =>
        floor < 1 && director.Storeroom.Pile is { Alive: true } pile
            ? pile.Node.Position
            : director.Storeroom.PileOn(floor)?.Node.Position ?? new(-2.75f, ShopFloors.Base(floor), -0.7f);

    /// <summary>The first place beside the boxes with room to lift one past everybody; else one where at least a body has room.</summary>
    public Vector3 PilePlace(int floor, Worker worker)
    {
        var pile = PileAt(floor);
        foreach (var room in (ReadOnlySpan<float>)[Worker.RoomForBox, WayThrough.Touching])
            foreach (var step in pileSteps)
                if (!Crowd.Taken(pile + step, worker.Node, room, walkersOnly: true)) return pile + step;
        return pile + pileSteps[0];
    }
}
