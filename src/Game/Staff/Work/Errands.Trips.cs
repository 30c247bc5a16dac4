namespace Pennyway;

// Who carries what: plans a stocker's stops and keeps what is spoken for out of the others' plans.
partial class Errands
{
    const float TwoAbreastWidth = 0.7f;                                   // metres of a compartment at which two can work
    const float LongWay = 4;                                              // metres that nobody walks for a single item
    const float NeighboursWithin = 4;                                     // metres that neighbours stand away at most
    const int BoxGoods = 32;                                              // of mixed goods

    /// <summary>How many items in the storeroom nobody else will fetch.</summary>
    public int Unspoken(ProductDefinition product, Carrier carrier)
    {
        var count = 0;
        foreach (var box in Shop.State.Pile)
            if (box.product == product.Id) count += Math.Max(0, box.units);
        foreach (var colleague in room.Workers)
            if (colleague is { Alive: true, Job: Carrier other } && other != carrier) count -= other.Trip.GoodsOf(product);
        return Math.Max(0, count);
    }

    // What this stocker may still put there. A wide compartment takes a second one when it is worth the way, never a third.
    int FreeRoom(Section section, Carrier carrier)
    {
        var free = RoomIn(section);
        if (section.Product == null || free < 1) return 0;
        var others = 0;
        foreach (var colleague in room.Workers)
        {
            if (colleague is not { Alive: true, Job: Carrier other } || other == carrier) continue;
            if (other.Trip.GoodsFor(section) is not (>= 0 and var count)) continue;
            others++;
            free -= count;
        }
        var fitsTwo = others == 1 && section.InnerSize.X >= TwoAbreastWidth && free >= Math.Max(2, WorthTheWay(section));
        if (others > 0 && carrier.Trip.GoodsFor(section) < 0 && !fitsTwo) return 0;
        return Math.Max(0, free);
    }

    static int WorthTheWay(Section section) => Math.Clamp((section.Capacity + 4) / 5, 1, 4);

    /// <summary>Begins an errand: labels the place if need be and plans the stops of one box. False: somebody else was faster.</summary>
    public bool Begin(Carrier carrier, in Errand errand)
    {
        var (section, product) = (errand.Section, errand.Product);
        var load = Math.Min(BoxOf(product), Unspoken(product, carrier));
        if (load < 1 || section.Product != product && !Label(section, product, errand.Kind == ErrandKind.Reuse)) return false;
        var first = Math.Min(load, FreeRoom(section, carrier));
        if (first < 1) return false;

        var trip = carrier.Trip;
        trip.Begin(errand, Look);
        trip.Add(section, product, first);
        load -= first;
        while (load > 0 && !trip.HasAllStops && FurtherStop(carrier, section, product, load, float.MaxValue) is { } next)
        {
            var count = Math.Min(load, FreeRoom(next, carrier));
            trip.Add(next, product, count);
            (load, section) = (load - count, next);
        }
        while (trip.Load < BoxGoods && !trip.HasAllStops)
        {
            var left = BoxGoods - trip.Load;
            if (FurtherStop(carrier, section, null, left, NeighboursWithin) is not { Product: { } other } next) break;
            var stock = Unspoken(other, carrier) - trip.GoodsOf(other);
            trip.Add(next, other, Math.Min(Math.Min(left, stock), FreeRoom(next, carrier)));
            section = next;
        }
        return true;
    }

    // The compartment on the same storey, of one product or of any, that takes most for the fewest steps.
    Section? FurtherStop(Carrier carrier, Section from, ProductDefinition? only, int count, float reach)
    {
        var (best, most) = (default(Section), 0f);
        foreach (var row in rows)
        {
            var (section, product, floor, _) = row;
            if (only != null && product != only || floor != from.Unit.Floor || section.Product != product) continue;
            if (carrier.Trip.GoodsFor(section) >= 0 || !Fillable(section)) continue;
            var away = MathF.Abs(section.Node.Position.X - from.Node.Position.X);
            if (away > reach || IsPutAside(goods[product])) continue;
            var takes = Math.Min(Math.Min(count, FreeRoom(section, carrier)), Unspoken(product, carrier) - carrier.Trip.GoodsOf(product));
            if (takes < 1 || takes == 1 && away > LongWay) continue;
            var value = takes / (away + 1);
            if (value > most) (best, most) = (section, value);
        }
        return best;
    }

    /// <summary>Shortens a trip to what is still there, before the box is packed: others may have taken some of it meanwhile.</summary>
    public void Pack(Carrier carrier)
    {
        for (var i = 0; carrier.Trip.ProductAt(i) is { } product; i++) carrier.Trip.Shrink(product, Unspoken(product, carrier));
    }
}
