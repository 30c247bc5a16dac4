namespace Pennyway;

/// The storeroom's housekeeping: its piles, the van's watch, and cartons whose goods the catalogue no longer knows.
partial class MarketDirector
{
    const float GroundTagCeiling = 1.29f;                                 // metres: the window's sill
    const float VanWatchEvery = 1;                                        // seconds of real time

    readonly HashSet<string> safelyTold = [];
    public StockPile? pile;
    bool stockroomReady, cartonsSwept;
    int stockLoggedDay = -1;
    float nextVanWatch;
    Func<(int, int)>? pileRoom;
    Func<int, bool>? pileTag;
    Func<bool>? pileGrows;

    /// The ground floor's.
    public StockPile? Pile => pile;

    partial void InitPile()
    {
        pile = World.First<StockPile>();
        if (!pile.Alive) return;
        pile.TagCeiling = GroundTagCeiling;
        pile.Init(Catalog, State, Sounds);
        Stocking.PileAt = () => pile.IfAlive?.Node.Position;
        Stocking.PileSlot = (product, carton) => PileOf(product)?.SlotWorld(carton);
        if (Cat.Alive) Cat.PileTop = () => pile.IfAlive?.Top;
    }

    /// Where a product's cartons are piled; the ground floor's pile stands in for a storey without one.
    public StockPile? PileOf(ProductDefinition? product) => StockPile.On(ShopFloors.Of(product)) ?? pile.IfAlive;

    partial void StockroomTick()
    {
        if (!stockroomReady) ReadyStockroom();
        if (!cartonsSwept)
        {
            cartonsSwept = true;
            Safely("sweep", SweepUnknownCartons);
        }
        if (Time.Real < nextVanWatch) return;
        nextVanWatch = Time.Real + VanWatchEvery;
        Deliveries.Watch();
        Safely("steps", SyncStoreroomSteps);
        if (!open || State.Day == stockLoggedDay) return;
        stockLoggedDay = State.Day;
        LogStock();
    }

    void ReadyStockroom()
    {
        stockroomReady = true;
        StockPile.Room = pileRoom = () => (StoreroomUsed, StoreroomCapacity);
        StockPile.ShowTag = pileTag = PileTagShown;
        StockPile.CanGrow = pileGrows = () => StoreroomOpen;
        Safely("steps", SyncStoreroomSteps);
        Ordering.TradeApply();
    }

    /// What outlives the scene lets go of it, unless a newer shop has taken over.
    void EndStockroom()
    {
        if (StockPile.Room == pileRoom) StockPile.Room = null;
        if (StockPile.ShowTag == pileTag) StockPile.ShowTag = null;
        if (StockPile.CanGrow == pileGrows) StockPile.CanGrow = null;
    }

    /// From the second day, in the free view, while nothing covers the pile.
    bool PileTagShown(int floor) => mode == MarketMode.Roam && !Hud.ModalOpen && floor == ViewFloor && State.Day >= 2 && !Guided && !menuUp && !CatOnPile(floor);

    public bool CatOnPile(int floor)
    {
        if (!Cat.Alive || StockPile.On(floor) is not { } under) return false;
        var away = Cat.Node.Position - under.Node.Position;
        return away.Y is > 0.3f and < 3 && MathF.Abs(away.X) < 0.75f && MathF.Abs(away.Z) < 0.8f;
    }

    /// One broken step must not keep the others from running; it is told once.
    void Safely(string name, Action step)
    {
        try { step(); }
        catch (Exception fault)
        {
            if (safelyTold.Add(name)) Device.Log($"[Stock] {name} failed and was skipped: {fault.Message}", fault);
        }
    }

    /// Goods that are not sold any more leave the storeroom and are paid back at the middle cost of a unit.
    void SweepUnknownCartons()
    {
        var costs = Catalog.Products.Where(product => product.BoxSize > 0 && Ordering.Wholesale(product)).Select(Prices.UnitCost).Order().ToList();
        if (costs.Count == 0) return;
        var (boxes, units, empty) = (0, 0, 0);
        HashSet<string> unknown = [];
        State.Pile.RemoveAll(carton => Gone(carton));
        if (State.Held is { } held && Gone(held)) State.Data.held = new();
        if (boxes + empty == 0) return;

        State.MarkDirty();
        List<StockPile> piles = [];
        World.Gather(piles);
        foreach (var one in piles) one.Refresh(animate: false);
        var middle = costs[costs.Count / 2];
        var refund = Maths.Round(middle * units);
        Device.Log($"[Stock] Sweep: {boxes} carton(s), {units} unit(s) of {unknown.Count} product(s) the catalogue no longer knows ({string.Join(", ", unknown)})"
            + $" taken out and {refund} cents paid back ({middle:0} cents a unit); {empty} empty carton(s) dropped.");
        if (boxes == 0) return;
        Earn(refund, "stock_refund");
        Hud.Toast(Tr.F("Artık satılmayan {0} kutu depodan çıktı: {1} iade edildi", boxes, Money.Format(refund)));

        bool Gone(BoxSave? carton)
        {
            if (carton is not { units: > 0, product.Length: > 0 })
            {
                empty++;
                return true;
            }
            if (Catalog.Product(carton.product) != null) return false;
            boxes++;
            units += carton.units;
            unknown.Add(carton.product);
            return true;
        }
    }

    /// What the storeroom holds, product by product: the lowest storey first, then the largest lot.
    public void StockroomContents(List<(ProductDefinition Product, int Boxes, int Units)> into)
    {
        into.Clear();
        foreach (var carton in State.Pile) Add(carton);
        if (State.Held is { } held) Add(held);
        into.Sort(static (a, b) => ShopFloors.Of(a.Product).CompareTo(ShopFloors.Of(b.Product)) is not 0 and var floor ? floor
            : b.Boxes.CompareTo(a.Boxes) is not 0 and var boxes ? boxes : string.CompareOrdinal(a.Product.Id, b.Product.Id));

        void Add(BoxSave carton)
        {
            if (carton.units < 1 || Catalog.Product(carton.product) is not { } product) return;
            var at = into.FindIndex(row => row.Product == product);
            if (at < 0) into.Add((product, 1, carton.units));
            else into[at] = (product, into[at].Boxes + 1, into[at].Units + carton.units);
        }
    }

    /// A unit takes more of a product, or could be given it.
    public static bool HasRoomFor(Fixture unit, ProductDefinition product)
    {
        foreach (var section in unit.Sections)
            if (section.Accepts(product) && (section.Product != product || section.Count + section.Incoming < section.Capacity)) return true;
        return false;
    }

    void LogStock() => Device.Log($"[Stock] Day {State.Day}: capacity {StoreroomCapacity} (40 + 20x{State.Data.storeroom} old + 5x{State.Data.storeroomSteps} steps + 15x{OpenFloors - 1} floors), "
        + $"used {StoreroomUsed} = pile {State.Pile.Count} + hands {(State.Held == null ? 0 : 1)} + in transit {Orders.PendingBoxes}"
        + $" (van {(Deliveries.VanOnWay ? "on its way" : Deliveries.AtKerb ? "at the kerb" : "none")}); next step {Money.Whole(StoreroomPrice)}.");
}
