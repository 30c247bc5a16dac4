namespace Pennyway;

/// <summary>Platforms that show a few of a storey's many kinds of boxes, once there is a cellar:
/// only six, which come up through the floor, those that its shelves want most.</summary>
sealed class BoxPlatforms(Cellar cellar)
{
    const int MostShown = 6;
    const float RestSeconds = 20;                                         // seconds of real time after the last change
    const float LookEvery = 1;                                            // seconds from one look to the next

    readonly record struct Candidate(ProductDefinition Product, int State, float Fill, int Sold, int Place);

    readonly bool[] due = new bool[ShopFloors.Count], atOnce = new bool[ShopFloors.Count];
    readonly float[] changedAt = new float[ShopFloors.Count];
    readonly List<Candidate> candidates = [];
    readonly List<string> picked = [];
    (int Deliveries, int Day, bool Open) seen;
    ShopMode modeSeen;
    int floorSeen;
    bool ready;
    float nextLook;

    ShopDirector Shop => cellar.Shop;

    public void Restage() => Array.Fill(due, true);

    public void Step()
    {
        var (now, first) = ((Shop.Deliveries.Came, Shop.State.Day, cellar.InUse), !ready);
        if (first || now != seen)
        {
            Restage();
            Array.Fill(atOnce, !first);
        }
        if (modeSeen != Shop.Mode && modeSeen == ShopMode.Shelf) Restage();
        var comes = floorSeen != Shop.ViewFloor;                          // whoever comes finds it ready
        if (comes) due[Math.Clamp(Shop.ViewFloor, 0, due.Length - 1)] = true;
        (seen, modeSeen, floorSeen, ready) = (now, Shop.Mode, Shop.ViewFloor, true);

        var look = Time.Real >= nextLook;
        if (look) nextLook = Time.Real + LookEvery;
        for (var floor = 0; floor < due.Length; floor++)
        {
            if (Shop.Storeroom.PileOn(floor) is not { Alive: true, Staging: false } pile) continue;
            if (look && pile.StageEmpty && HasBoxes(floor)) due[floor] = true;
            if (due[floor] && (first || MayChange(pile, floor))) Stage(pile, floor, animate: !first && !comes && InView(floor));
        }
    }

    bool InView(int floor) => Shop.Mode == ShopMode.Roam && Shop.ViewFloor == floor && !Shop.InMenu;

    // Whether a platform may change its boxes: not under a finger or a cat, and not all the time.
    bool MayChange(StockPile pile, int floor)
    {
        if (InView(floor) && Pointer.Down || Shop.Storeroom.CatOnPile(floor)) return false;
        return pile.StageEmpty || atOnce[floor] || !pile.Showcasing || Time.Real >= changedAt[floor] + RestSeconds;
    }

    void Stage(StockPile pile, int floor, bool animate)
    {
        (due[floor], atOnce[floor]) = (false, false);
        var (kinds, before) = (Pick(floor), pile.Showcasing);
        pile.Stage(picked, kinds > MostShown && cellar.InUse, animate);
        if (pile.Staging || pile.Showcasing != before) changedAt[floor] = Time.Real;
    }

    bool HasBoxes(int floor)
    {
        foreach (var box in Shop.State.Pile) if (GoodsOn(floor, box) != null) return true;
        return false;
    }

    ProductDefinition? GoodsOn(int floor, BoxSave box) =>
        box.units > 0 && Shop.Catalog.Product(box.product) is { } product && ShopFloors.Of(product) == floor ? product : null;

    // What no shelf holds yet comes first, then what has an empty compartment, then by how little is left.
    // Answers how many kinds there are.
    int Pick(int floor)
    {
        candidates.Clear();
        picked.Clear();
        Shop.Stock.Read(now: true);
        foreach (var box in Shop.State.Pile)
        {
            if (GoodsOn(floor, box) is not { } product || candidates.Exists(other => other.Product == product)) continue;
            var stock = Shop.Stock.Of(product);
            var (state, fill) = (stock.HasGap ? 1 : 2, stock.OnShelf / (float)Math.Max(1, stock.ShelfRoom));
            if (stock.ShelfRoom < 1) (state, fill) = (0, 0);
            candidates.Add(new(product, state, fill, stock.SoldToday, Shop.Stock.CatalogIndex(product)));
        }
        candidates.Sort(ByNeed);
        foreach (var candidate in candidates) if (picked.Count < MostShown) picked.Add(candidate.Product.Id);
        return candidates.Count;
    }

    static int ByNeed(Candidate a, Candidate b)
    {
        if (a.State != b.State) return a.State.CompareTo(b.State);
        if (!Maths.Near(a.Fill, b.Fill)) return a.Fill.CompareTo(b.Fill);
        return a.Sold != b.Sold ? b.Sold.CompareTo(a.Sold) : a.Place.CompareTo(b.Place);
    }
}
