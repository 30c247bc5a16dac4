namespace Pennyway;

/// <summary>The storeroom's housekeeping: its piles, the van's watch, and boxes whose goods the catalogue no longer knows.</summary>
public sealed partial class Storeroom(ShopDirector shop) : Feature(shop)
{
    const float TagHalfWidth = 0.4f;                                      // metres, with the plus beside it
    const float GroundTagCeiling = 1.29f;                                 // metres: the window's sill
    const float LookEvery = 1;                                            // seconds of real time

    readonly HashSet<string> safelyTold = [];
    StoreroomCards? cards;
    bool swept;
    int loggedDay = -1;
    float nextLook;
    readonly List<StockPile> piles = [];

    StoreroomCards Cards => cards ??= new(this);

    /// <summary>The pile of the ground floor's boxes.</summary>
    public StockPile? Pile { get; private set; }

    public override void Start()
    {
        Pile = World.First<StockPile>();
        if (!Pile.Alive) return;
        Pile.TagCeiling = GroundTagCeiling;
        Add(Pile);
        if (Shop.Cat.Alive) Shop.Cat.Walks.Pile = Pile;
    }

    /// <summary>Takes in a storey's boxes.</summary>
    public void Add(StockPile pile)
    {
        pile.Init(this);
        piles.Add(pile);
    }

    public StockPile? PileOn(int floor)
    {
        foreach (var pile in piles) if (pile.Alive && pile.Floor == floor) return pile;
        return null;
    }

    /// <summary>Where a box of the pile stands, or the pile itself.</summary>
    public Vector3? PlaceOf(ProductDefinition product, int box) => PileOf(product)?.SlotWorld(box) ?? Pile.IfAlive?.Node.Position;

    /// <summary>The pile of a product's boxes; the ground floor's stands in for a storey without one.</summary>
    public StockPile? PileOf(ProductDefinition? product) => PileOn(ShopFloors.Of(product)) ?? Pile.IfAlive;

    public override void Step()
    {
        cards?.Follow();
        if (!swept)
        {
            swept = true;
            Safely("steps", SyncSteps);
            Shop.Ordering.TellDiscount();
            Safely("sweep", SweepUnknown);
        }
        if (Time.Real < nextLook) return;
        nextLook = Time.Real + LookEvery;
        Shop.Deliveries.Watch();
        Safely("steps", SyncSteps);
        if (!Shop.Day.Underway || State.Day == loggedDay) return;
        loggedDay = State.Day;
        Log();
    }

    /// <summary>Whether the tag shows over a pile: from the second day, in the free view, while nothing covers it.</summary>
    public bool TagShown(int floor)
    {
        if (!Shop.Roaming || floor != Shop.ViewFloor || State.Day < 2 || Shop.Guided || Shop.InMenu) return false;
        return !CatOnPile(floor) && !AtEdge(floor);
    }

    bool AtEdge(int floor) => PileOn(floor) is { } pile && RoomTag.Cut(View, pile.Node.Position, TagHalfWidth);

    public bool CatOnPile(int floor)
    {
        if (!Shop.Cat.Alive || PileOn(floor) is not { } under) return false;
        var away = Shop.Cat.Node.Position - under.Node.Position;
        return away.Y is > 0.3f and < 3 && MathF.Abs(away.X) < 0.75f && MathF.Abs(away.Z) < 0.8f;
    }

    // One broken step must not keep the others from running; it is told once.
    void Safely(string name, Action step)
    {
        try { step(); }
        catch (Exception fault)
        {
            if (safelyTold.Add(name)) Device.Log($"[Stock] {name} failed and was skipped: {fault.Message}", fault);
        }
    }

    // Goods that are not sold any more leave the storeroom and are paid back at the middle cost of an item.
    void SweepUnknown()
    {
        var goods = Catalog.Products.Where(static product => product.BoxSize > 0 && Ordering.Wholesale(product));
        var costs = goods.Select(Shop.Prices.ItemCost).Order().ToList();
        if (costs.Count == 0) return;
        var (boxes, lost, empty) = (0, 0, 0);
        HashSet<string> unknown = [];
        State.Pile.RemoveAll(box => Gone(box));
        if (State.HeldBox is { } held && Gone(held)) State.Data.held = new();
        if (boxes + empty == 0) return;

        State.MarkDirty();
        foreach (var one in piles) if (one.Alive) one.Refresh(animate: false);
        var middle = costs[costs.Count / 2];
        var refund = Maths.Round(middle * lost);
        Device.Log($"[Stock] Sweep: {boxes} box(es), {lost} item(s) of {unknown.Count} product(s) the catalogue no longer knows ({string.Join(", ", unknown)})"
            + $" taken out and {refund} cents paid back ({middle:0} cents an item); {empty} empty box(es) dropped.");
        if (boxes == 0) return;
        Shop.Purse.Give(refund, MoneyReason.StockRefund);
        Hud.Toast(Tr.F("Artık satılmayan {0} koliyi geri verdik: {1} geldi", boxes, Money.Format(refund)));

        bool Gone(BoxSave? box)
        {
            if (box is not { units: > 0, product.Length: > 0 })
            {
                empty++;
                return true;
            }
            if (Catalog.Product(box.product) != null) return false;
            boxes++;
            lost += box.units;
            unknown.Add(box.product);
            return true;
        }
    }

    /// <summary>Whether a unit takes more of a product, or could be given it.</summary>
    public static bool HasRoomFor(Unit unit, ProductDefinition product)
    {
        foreach (var section in unit.Sections)
            if (section.Accepts(product) && (section.Product != product || section.Stocked < section.Capacity)) return true;
        return false;
    }

    void Log() => Device.Note($"[Stock] Day {State.Day}: capacity {Capacity} ({FirstBoxes} + {BoxesAStep}x{Steps} steps + {BoxesAStorey}x{Shop.OpenFloors - 1} floors), "
        + $"used {Used} = pile {State.Pile.Count} + hands {(State.HeldBox == null ? 0 : 1)} + in transit {Shop.Orders.PendingBoxes}"
        + $" (van {(Shop.Deliveries.VanOnWay ? "on its way" : Shop.Deliveries.AtKerb ? "at the kerb" : "none")}); next step {Money.Whole(Price)}.");
}
