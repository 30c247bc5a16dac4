namespace Pennyway;

// Finds a place for goods that have none of their own: an empty compartment under a fitting sign, beside their like and near the boxes.
partial class Errands
{
    const float SoldOutGrace = 90;                                        // seconds before the label of goods no longer sold may go
    const float RideMetres = 8;                                           // that another storey counts
    const int AnyFloor = -1;

    readonly HashSet<ProductDefinition> signBlocked = [];                 // free places stand only under other signs
    readonly List<Unit> near = [];

    Errand? NewGoods(Carrier carrier, ProductDefinition product, int here, int post)
    {
        var known = goods[product];
        if (IsPutAside(known) || Time.Now < known.HeldUntil || !Reachable(here, ShopFloors.Of(product))) return null;
        if (Unspoken(product, carrier) is not (> 0 and var stock)) return null;
        var stale = known.PlacedAt != Look || known.NewPlace != null && !IsFreeFor(known.NewPlace, product, reuse: false);
        if (stale) (known.NewPlace, known.PlacedAt) = (PlaceFor(product, AnyFloor, reuse: false), Look);
        var place = post < 0 || known.NewPlace?.Unit.Floor == post ? known.NewPlace : PlaceFor(product, post, reuse: false);
        if (place == null) return null;

        var slots = SlotPlan.SlotsFor(product, place.InnerSize);
        var fits = Math.Max(1, slots + Maths.Round(place.Unit.Boost * slots));
        var load = Math.Min(Math.Min(BoxOf(product), stock), fits);
        var seconds = Seconds(carrier, product, place) + carrier.PlaceSeconds * load;
        return new(place, product, ErrandKind.New, (1 + NewWorth) * load / Math.Max(1, seconds), load);
    }

    // The last resort: a place whose goods the shop no longer sells.
    Errand? Relabelled(Carrier carrier)
    {
        TrackSoldOut();
        var post = room.FloorOf(carrier.Data);
        foreach (var product in waiting)
        {
            var known = goods[product];
            if (!Theirs(carrier, product) || IsPutAside(known) || Time.Now < known.HeldUntil || Unspoken(product, carrier) < 1
                || !Reachable(ShopFloors.At(carrier.Node.Position.Y), ShopFloors.Of(product)))
                continue;
            if (PlaceFor(product, post, reuse: true) is { } place) return new(place, product, ErrandKind.Reuse, 0, BoxOf(product));
        }
        return null;
    }

    // The first goods that find no place; what a stocker complains about.
    ProductDefinition? Unplaced(int post)
    {
        foreach (var product in waiting)
            if (Time.Now >= goods[product].HeldUntil && (post < 0 || ShopFloors.Of(product) == post)) return product;
        return null;
    }

    /// <summary>Whether only units under another sign have a free place for it.</summary>
    public bool SignBlocks(ProductDefinition product) => signBlocked.Contains(product);

    /// <summary>Whether goods that have no place of their own would get one.</summary>
    public bool HasPlaceFor(ProductDefinition product)
    {
        var heldUntil = goods.GetValueOrDefault(product)?.HeldUntil ?? 0;
        return Time.Now >= heldUntil && PlaceFor(product, AnyFloor, reuse: false) != null;
    }

    Section? PlaceFor(ProductDefinition product, int post, bool reuse)
    {
        signBlocked.Remove(product);
        var (pileFloor, pile) = (ShopFloors.Of(product), room.PileAt(ShopFloors.Of(product)).X);
        near.Clear();
        for (var i = 0; i < Units.Count; i++)
        {
            var unit = Units[i];
            if (!unit.Alive || !unit.Kind.IsHomeOf(product) || post >= 0 && unit.Floor != post) continue;
            if (!PlayerAt(unit) && Reachable(pileFloor, unit.Floor)) near.Add(unit);
        }
        near.Sort((one, other) =>
        {
            var order = Away(one).CompareTo(Away(other));
            return order != 0 ? order : one.CenterX.CompareTo(other.CenterX);
        });

        foreach (var unit in near)
        {
            if (!ShelfSigns.Holds(ShelfSigns.CategoryOf(unit), product)) continue;
            if (PlaceIn(unit, product, reuse, beside: ShelfSigns.Of(product)) is { } place) return place;
        }
        var blocked = false;
        foreach (var unit in near)
        {
            if (PlaceIn(unit, product, reuse, beside: null) is not { } place) continue;
            if (ShelfSigns.CategoryOf(unit) == null) return place;
            blocked = true;
        }
        if (blocked) signBlocked.Add(product);
        return null;

        float Away(Unit unit) => MathF.Abs(unit.CenterX - pile) + (unit.Floor == pileFloor ? 0 : RideMetres);
    }

    // Beside goods of its kind if there is such a place, else the first.
    Section? PlaceIn(Unit unit, ProductDefinition product, bool reuse, ShelfSigns.Category? beside)
    {
        Section? first = null;
        for (var i = 0; i < unit.Sections.Count; i++)
        {
            var section = unit.Sections[i];
            if (!IsFreeFor(section, product, reuse)) continue;
            if (beside == null || BesideItsKind(unit, section, beside)) return section;
            first ??= section;
        }
        return first;
    }

    static bool BesideItsKind(Unit unit, Section section, ShelfSigns.Category kind)
    {
        for (var i = 0; i < unit.Sections.Count; i++)
        {
            if (unit.Sections[i] is not { Product: not null } other) continue;
            var steps = Math.Abs(other.Row - section.Row) + Math.Abs(other.Column - section.Column);
            if (steps == 1 && ShelfSigns.Holds(kind, other.Product)) return true;
        }
        return false;
    }

    bool IsFreeFor(Section section, ProductDefinition product, bool reuse)
    {
        if (!section.Alive || section.StockedByPlayer || GoodsIn(section) > 0 || !section.Accepts(product)) return false;
        var shelf = shelves.GetValueOrDefault(section);
        if (shelf != null && Time.Now < Math.Max(shelf.HeldUntil, shelf.AsideUntil)) return false;
        if (section.Product == null) return true;
        if (!reuse || Shop.ProductOpen(section.Product)) return false;
        return shelf is { SoldOutSince: >= 0 } && Time.Now - shelf.SoldOutSince >= SoldOutGrace;
    }

    bool Label(Section section, ProductDefinition product, bool reuse)
    {
        if (PlayerAt(section.Unit) || !IsFreeFor(section, product, reuse) || goods[product].Labels > 0) return false;
        section.Assign(product);
        if (section.Product != product) return false;
        goods[product].Labels++;
        waiting.Remove(product);
        changed = true;
        return true;
    }

    // Since when places of goods that are no longer sold have stood empty.
    void TrackSoldOut()
    {
        for (var i = 0; i < Units.Count; i++)
            for (var j = 0; j < Units[i].Sections.Count; j++)
            {
                var section = Units[i].Sections[j];
                var dropped = section is { Product: { } product, StockedByPlayer: false }
                    && !Shop.ProductOpen(product) && Piled(product) == 0;
                var soldOut = dropped && GoodsIn(section) == 0;
                if (soldOut && Of(section) is { SoldOutSince: < 0 } shelf) shelf.SoldOutSince = Time.Now;
                else if (!soldOut && shelves.TryGetValue(section, out var sold)) sold.SoldOutSince = -1;
            }
    }

    // The player's own hand ----------------------------------------------------------------------------------------------

    /// <summary>Leaves a unit to the player, who has just cleared it to fill it anew;
    /// what it held gets no place elsewhere for a while.</summary>
    public void OnUnitCleared(Unit unit, IReadOnlyDictionary<ProductDefinition, int> sent, float seconds)
    {
        foreach (var product in sent.Keys) Of(product).HeldUntil = Time.Now + seconds;
        foreach (var section in unit.Sections) LeaveToPlayer(section, seconds);
        changed = true;
    }

    /// <summary>Leaves a compartment that was emptied by hand to the player, who gives it its next label;
    /// one that they set is filled at once.</summary>
    public void OnSectionEmptied(Section section, ProductDefinition product, float seconds)
    {
        Of(product).HeldUntil = Time.Now + seconds;
        LeaveToPlayer(section, seconds);
        changed = true;
    }

    void LeaveToPlayer(Section section, float seconds)
    {
        Of(section).HeldUntil = Time.Now + seconds;
        foreach (var colleague in room.Workers) if (colleague is { Alive: true, Job: Carrier other }) other.Trip.Leave(section);
    }
}
