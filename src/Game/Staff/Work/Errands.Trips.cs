namespace Pennyway;

/// Who carries what: plans a stocker's stops and keeps what is spoken for out of the others' plans.
partial class Errands
{
    const float TwoAbreast = 0.7f;                                        // metres of a compartment at which two can work
    const float LongWay = 4;                                              // metres that nobody walks for a single unit

    /// Units in the storeroom that nobody else will fetch.
    public int Unspoken(ProductDefinition product, Worker worker)
    {
        var units = 0;
        foreach (var box in Shop.State.Pile) if (box.product == product.Id) units += Math.Max(0, box.units);
        foreach (var other in room.Workers) if (other.Alive && other != worker && other.Trip.Product == product) units -= other.Trip.Load;
        return Math.Max(0, units);
    }

    /// What this stocker may still put there. A wide compartment takes a second one when it is worth the way, never a third.
    public int FreeRoom(Section section, Worker worker)
    {
        var free = section.Capacity - section.Count - section.Incoming;
        if (section.Product == null || free < 1) return 0;
        var others = 0;
        foreach (var other in room.Workers)
        {
            if (!other.Alive || other == worker || other.Trip.UnitsFor(section) is not (>= 0 and var units)) continue;
            others++;
            free -= units;
        }
        if (others > 0 && worker.Trip.UnitsFor(section) < 0 && (others > 1 || section.Inner.X < TwoAbreast || free < Math.Max(2, WorthTheWay(section)))) return 0;
        return Math.Max(0, free);
    }

    static int WorthTheWay(Section section) => Math.Clamp((section.Capacity + 4) / 5, 1, 4);

    /// Labels the place if need be and plans the stops of one carton. False: somebody else was faster.
    public bool Begin(Worker worker, in Errand errand)
    {
        var (section, product) = (errand.Section, errand.Product);
        var load = Math.Min(Math.Max(product.BoxSize, 1), Unspoken(product, worker));
        if (load < 1 || section.Product != product && !Label(section, product, errand.Kind == ErrandKind.Reuse)) return false;
        var first = Math.Min(load, FreeRoom(section, worker));
        if (first < 1) return false;

        var trip = worker.Trip;
        trip.Begin(errand, load, Look);
        trip.Add(section, first);
        var (left, from) = (load - first, section);
        while (left > 0 && !trip.Full && FurtherStop(worker, product, from, left) is { } next)
        {
            var units = Math.Min(left, FreeRoom(next, worker));
            trip.Add(next, units);
            (left, from) = (left - units, next);
        }
        trip.Shrink(load - left);
        return true;
    }

    /// The compartment on the same storey that takes most for the fewest steps.
    Section? FurtherStop(Worker worker, ProductDefinition product, Section from, int units)
    {
        var (best, most) = (default(Section), 0f);
        foreach (var row in rows)
        {
            if (row.Product != product || row.Floor != from.Fixture.Floor || worker.Trip.UnitsFor(row.Section) >= 0 || !Fillable(row.Section)) continue;
            var takes = Math.Min(units, FreeRoom(row.Section, worker));
            var away = MathF.Abs(row.Section.Node.Position.X - from.Node.Position.X);
            if (takes < 1 || takes == 1 && away > LongWay) continue;
            var value = takes / (away + 1);
            if (value > most) (best, most) = (row.Section, value);
        }
        return best;
    }

    /// Where the carton goes next: the planned stops first, then whatever has room on this storey.
    public Section? NextStop(Worker worker)
    {
        var trip = worker.Trip;
        if (trip.Product is not { } product) return null;
        var floor = ShopFloors.At(worker.Node.Position.Y);
        if (trip.Next(stop => stop.Product == product && stop.Fixture.Floor == floor && Fillable(stop) && FreeRoom(stop, worker) > 0) is { } planned) return planned;

        var (best, nearest) = (default(Section), float.MaxValue);
        foreach (var row in rows)
        {
            if (row.Product != product || row.Floor != floor || row.Section.Product != product || !Fillable(row.Section) || FreeRoom(row.Section, worker) < 1) continue;
            var away = MathF.Abs(row.Section.Node.Position.X - worker.Node.Position.X);
            if (away < nearest) (best, nearest) = (row.Section, away);
        }
        if (best != null) trip.Add(best, Math.Min(trip.Load, FreeRoom(best, worker)));
        return best;
    }
}
