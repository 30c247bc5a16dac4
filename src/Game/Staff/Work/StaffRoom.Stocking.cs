using System.Runtime.InteropServices;

namespace Pennyway;

/// Which compartment a stocker fills next. A claim keeps two from carrying the same goods to the same place.
partial class StaffRoom
{
    const float EmptyBonus = 1.5f, LowBonus = 0.6f, LowShare = 0.25f;
    const float WorthShare = 0.25f;                                       // of a compartment; smaller gaps wait until there is nothing else
    const int LeastWorth = 2;                                             // units
    const float PatienceMost = 24, PatienceCare = 4;                      // seconds; less for each point of care
    const float PileSeconds = 1.5f;                                       // of picking a carton up and turning round
    const float AsideFirst = 30, AsideMost = 240;       // seconds

    static readonly Vector3[] pileSteps = [new(0.6f, 0, -1), new(0.15f, 0, -0.85f), new(1.7f, 0, -1), new(1.3f, 0, -0.75f), new(0.2f, 0, -1.35f), new(0.95f, 0, -1.25f)];

    readonly List<(Worker Worker, Section Section, ProductDefinition Product, int Units)> claims = [];
    readonly Dictionary<Section, float> handsOffUntil = [];
    readonly Dictionary<Section, int> missed = [];                        // walks in a row that did not get there
    readonly Dictionary<string, int> piled = [];                          // units in the storeroom, by product

    /// Shelves are filled from the morning until the player ends the day.
    public bool Stocking => (director.IsOpen || director.AfterHours) && director.Mode != MarketMode.Build;

    /// Claims what it answers.
    public (Section Section, ProductDefinition Product, int Units)? NextJob(Worker worker)
    {
        if (Best(worker) is not { } job) return null;
        claims.Add((worker, job.Section, job.Product, job.Units));
        return job;
    }

    /// Another compartment for what is left in the carton, on the same storey.
    public Section? NextStop(Worker worker, ProductDefinition product, int units)
    {
        LetGo(worker);
        var floor = ShopFloors.At(worker.Node.Position.Y);
        var (best, nearest, room) = (default(Section), float.MaxValue, 0);
        foreach (var unit in director.Grid.Units)
        {
            if (unit.Floor != floor) continue;
            foreach (var section in unit.Sections)
            {
                if (section.Product != product || !MayFill(section) || Room(section, worker) is not (> 0 and var free)) continue;
                var away = MathF.Abs(section.Node.Position.X - worker.Node.Position.X);
                if (away < nearest) (best, nearest, room) = (section, away, free);
            }
        }
        if (best != null) claims.Add((worker, best, product, Math.Min(room, units)));
        return best;
    }

    public void LetGo(Worker worker)
    {
        for (var i = claims.Count - 1; i >= 0; i--) if (claims[i].Worker == worker || !claims[i].Worker.Alive) claims.RemoveAt(i);
    }

    public void Placed(Worker worker)
    {
        foreach (ref var claim in CollectionsMarshal.AsSpan(claims)) if (claim.Worker == worker) claim.Units--;
    }

    /// The player has the first word: marked shelves, the one in front of them, and what they have just emptied.
    public bool MayFill(Section section) =>
        section is { Alive: true, Fixture.Alive: true, Product: not null, Mine: false, HasRoom: true, BeingStocked: false }
        && !(director.Mode == MarketMode.Shelf && director.Stocking.Shelf?.Fixture == section.Fixture) && Time.Now >= handsOffUntil.GetValueOrDefault(section);

    public void HandsOff(Section section, float seconds) => handsOffUntil[section] = Time.Now + seconds;

    /// Each walk in vain makes the next try wait longer.
    public void OutOfReach(Section section)
    {
        var times = missed[section] = missed.GetValueOrDefault(section) + 1;
        HandsOff(section, Math.Min(AsideFirst * (1 << Math.Min(times, 4) - 1), AsideMost));
    }

    public void Reached(Section section) => missed.Remove(section);

    (Section Section, ProductDefinition Product, int Units)? Best(Worker worker)
    {
        CountPile();
        if (piled.Count == 0) return null;
        var here = ShopFloors.At(worker.Node.Position.Y);
        var patient = !director.AfterHours && worker.IdleSeconds < PatienceMost - PatienceCare * worker.Data.care;
        (Section, ProductDefinition, int)? best = null;
        var bestScore = 0f;
        foreach (var unit in director.Grid.Units)
            foreach (var section in unit.Sections)
            {
                if (section.Product is not { } product || !MayFill(section)) continue;
                var stock = Math.Min(piled.GetValueOrDefault(product.Id) - Claimed(worker, product), Math.Max(product.BoxSize, 1));
                var units = Math.Min(Room(section, worker), stock);
                if (units < 1 || !Reachable(here, ShopFloors.Of(product)) || !Reachable(here, unit.Floor)) continue;

                var fill = section.Count + section.Incoming;
                var low = fill < LowShare * section.Capacity;
                if (patient && !low && units < Math.Max(LeastWorth, WorthShare * section.Capacity)) continue;
                var bonus = fill == 0 ? EmptyBonus : low ? LowBonus : 0;
                var score = (1 + bonus) * units / Math.Max(1, Seconds(worker, product, section) + worker.PlaceSeconds * units);
                if (score > bestScore) (best, bestScore) = ((section, product, units), score);
            }
        return best;
    }

    /// The compartment of a storey that needs a look the most.
    public Section? EmptiestShelf(int floor)
    {
        var (emptiest, least) = (default(Section), 1f);
        foreach (var unit in director.Grid.Units)
        {
            if (unit.Floor != floor) continue;
            foreach (var section in unit.Sections)
            {
                if (section.Product == null || section.Mine || section.Capacity < 1) continue;
                var fill = (section.Count + section.Incoming) / (float)section.Capacity;
                if (fill < least) (emptiest, least) = (section, fill);
            }
        }
        return emptiest;
    }

    static bool Reachable(int from, int to) => from == to || ShopLift.CanRide(from, to);

    float Seconds(Worker worker, ProductDefinition product, Section section)
    {
        var pile = PileAt(ShopFloors.Of(product));
        var way = Crowd.Flat(pile - worker.Node.Position).Length() + Crowd.Flat(section.Node.Position - pile).Length();
        return PileSeconds + way / Math.Max(worker.Pace, 0.5f);
    }

    void CountPile()
    {
        piled.Clear();
        foreach (var box in director.State.Pile)
            if (box.units > 0 && !string.IsNullOrEmpty(box.product)) CollectionsMarshal.GetValueRefOrAddDefault(piled, box.product, out _) += box.units;
    }

    /// Units that others will fetch.
    int Claimed(Worker except, ProductDefinition product)
    {
        var units = 0;
        foreach (var claim in claims) if (claim.Worker != except && claim.Product == product) units += Math.Max(0, claim.Units);
        return units;
    }

    int Room(Section section, Worker except)
    {
        var room = section.Capacity - section.Count - section.Incoming;
        foreach (var claim in claims) if (claim.Worker != except && claim.Section == section) room -= Math.Max(0, claim.Units);
        return room;
    }

    // The cartons --------------------------------------------------------------------------------------------------------

    public Vector3 PileAt(int floor) => floor < 1 && director.Pile is { Alive: true } pile ? pile.Node.Position : StockPile.On(floor)?.Node.Position ?? new(-2.75f, ShopFloors.Base(floor), -0.7f);

    /// The first free place beside the cartons.
    public Vector3 PilePlace(int floor, Worker worker)
    {
        foreach (var step in pileSteps) if (!Crowd.Taken(PileAt(floor) + step, worker.Node, 0.3f, walkersOnly: true)) return PileAt(floor) + step;
        return PileAt(floor) + pileSteps[0];
    }
}
