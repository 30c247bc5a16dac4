namespace Pennyway;

/// One compartment of a unit. It holds units of one product: some stand in front, and on better shelves more wait behind them.
public sealed partial class Section : Component
{
    /// Whether nothing of a product is left in the whole shop.
    public static Func<ProductDefinition, bool>? SoldOut { get; set; }

    readonly List<Vector3> slots = [];                                    // in the order they fill, from the rear row
    readonly List<Quaternion> turns = [];
    readonly List<Node> items = [];                                       // each stands at the slot of its number
    Vector3 inner;
    float fit = 1;
    int backRow = 1;                                                      // slots of the rear row
    float stockingUntil;

    /// The product changed, or a unit came or went.
    public event Action<Section>? Changed;

    public Fixture Fixture { get; private set; } = null!;
    public int Row { get; private set; }
    public int Column { get; private set; }
    public ProductDefinition? Product { get; private set; }
    public int Back { get; private set; }                                 // units that wait behind, undrawn
    public int Incoming { get; set; }                                     // on their way here; they count as present
    public VendLane? Lane { get; private set; }

    public bool IsLane => Lane != null;
    public int Visible => items.Count;
    public int Count => items.Count + Back;
    public int Owned => Count + Incoming + Leaving;                       // what the shop loses with the compartment
    public int FrontSlots => slots.Count;
    public int BackRow => Math.Clamp(backRow, 1, Math.Max(slots.Count, 1));
    int ReserveCapacity => Product == null || !Fixture.Alive ? 0 : Lane?.Hidden ?? Maths.Round(Fixture.Boost * slots.Count);
    public int Capacity => slots.Count + ReserveCapacity;
    public bool HasRoom => Product != null && Count + Incoming < Capacity;
    public bool IsFull => Product != null && Count >= Capacity;
    public bool IsEmpty => Count == 0;
    bool Out => Product != null && (SoldOut == null || SoldOut(Product));
    public Vector3 Inner => inner;
    /// Of its goods, in the world.
    public Vector3 Middle => Node.Get<BoxCollider>() is { } box ? box.Bounds.Center : Node.Position + new Vector3(0, 0.15f, 0);
    public float FitNow => fit;
    float UnitScale => Product == null ? 1 : Product.Scale * fit;

    bool Settled => Count + Incoming > 0;                                 // goods keep the label where it is

    public void Setup(Fixture owner, int row, int column, Vector3 innerSize, WorldText? priceLabel)
    {
        (Fixture, Row, Column, inner, label) = (owner, row, column, innerSize, priceLabel);
        Lane = Vending.LaneOf(owner.Definition, row, column);
        SetFocused(false);
    }

    public bool Fits(ProductDefinition? product) => Lane != null ? Vending.Fits(Lane, product) && LanePlan.FitOf(product!, Lane, inner) >= SlotPlan.MinFit : SlotPlan.Fits(product, inner);

    public bool Accepts(ProductDefinition? product)
    {
        if (product == null || !Fixture.Alive || !Fixture.Definition.Keeps(product)) return false;
        return product == Product || (Product == null || !Settled) && Fits(product);
    }

    public void Assign(ProductDefinition? product)
    {
        if (product == Product || Settled) return;
        Unbatch();
        Product = product;
        if (product == null) Freshness = 100;
        PlanSlots();
        Relabel();
        Changed?.Invoke(this);
    }

    public void Unassign() => Assign(null);

    void PlanSlots()
    {
        slots.Clear();
        turns.Clear();
        (fit, backRow) = (1, 1);
        if (Product == null) return;
        if (Lane != null)
        {
            fit = LanePlan.Lay(Product, Lane, inner, slots, turns);
            return;
        }
        var plan = SlotPlan.For(Product, inner);
        (fit, backRow) = (plan.FitTo(Product, inner), plan.BackRow);
        plan.Lay(Product, inner, Row * 131 + Column * 17 + Fixture.Cell * 7, slots, turns);
    }

    /// Shoppers, thieves and staff keep their hands off while somebody fills it.
    public bool BeingStocked => Time.Real < stockingUntil;
    public void MarkStocking(float seconds) => stockingUntil = Time.Real + seconds;

    protected override void Step()
    {
        if (marksSeen != marksEpoch)
        {
            marksSeen = marksEpoch;
            ShowFloorMarks();
        }
        TickBatch();
        if (items.Count > 0 && IsFresh) Wilt();
    }

    protected override void OnDestroyed()
    {
        if (focused) CountFocus(-1);
        if (batchMesh.Alive) batchMesh.Destroy();
    }
}
