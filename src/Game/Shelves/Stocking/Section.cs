namespace Pennyway;

/// <summary>One compartment of a unit. It holds goods of one product:
/// some stand in front, and on better shelves more wait behind them.</summary>
public partial class Section : Component
{
    readonly FloorMarks marks;
    readonly ShelfTag tag;
    float stockingUntil;
    bool mine;

    /// <summary>The places of the goods in front, in the order in which they fill, from the rear row.</summary>
    protected readonly List<Vector3> slots = [];
    protected readonly List<Quaternion> turns = [];
    /// <summary>The goods in front; each stands at the slot of its number.</summary>
    protected readonly List<Node> items = [];
    protected Vector3 inner;
    protected float goodsScale = 1;
    int backRow = 1;                                                      // slots of the rear row

    public Section() => (marks, tag) = (new(this), new(this));

    /// <summary>Raised when the product changed, or an item came or went.</summary>
    public event Action<Section>? Changed;

    public Unit Unit { get; private set; } = null!;
    public int Row { get; private set; }
    public int Column { get; private set; }
    public ProductDefinition? Product { get; private set; }
    /// <summary>How many goods wait behind those in front, undrawn.</summary>
    public int Reserve { get; protected set; }
    /// <summary>How many goods are on their way here; they count as present.</summary>
    public int Incoming { get; set; }
    /// <summary>The lane, if the compartment is one of a vending machine.</summary>
    public virtual VendLane? Lane => null;

    public bool IsLane => Lane != null;
    public int Visible => items.Count;
    public int Count => items.Count + Reserve;
    public int Stocked => Count + Incoming;
    /// <summary>How many goods the shop loses with the compartment.</summary>
    public virtual int Owned => Stocked;
    public int VisibleSlots => slots.Count;
    public int RearRowSlots => Math.Clamp(backRow, 1, Math.Max(slots.Count, 1));
    protected virtual int ReserveRoom => Maths.Round(Unit.Boost * slots.Count);
    int ReserveCapacity => Product == null || !Unit.Alive ? 0 : ReserveRoom;
    public int Capacity => slots.Count + ReserveCapacity;
    public float Fullness => Count / (float)Math.Max(Capacity, 1);
    public bool HasRoom => Product != null && Stocked < Capacity;
    public bool IsFull => Product != null && Count >= Capacity;
    public bool IsEmpty => Count == 0;
    public bool SoldOutInShop => Product != null && ShopDirector.FindDirector()?.SoldOut?.Of(Product) != false;
    public Vector3 InnerSize => inner;
    /// <summary>The middle of its goods, in the world.</summary>
    public Vector3 Middle => Node.Get<BoxCollider>() is { } box ? box.Bounds.Center : Node.Position + new Vector3(0, 0.15f, 0);
    public float GoodsScale => goodsScale;
    protected float DrawnScale => Product == null ? 1 : Product.Scale * goodsScale;

    bool HasGoods => Stocked > 0;                                         // goods keep the label where it is

    /// <summary>What is written on the shelf's edge about the goods.</summary>
    public WorldText? Label { get; private set; }
    /// <summary>Whether the player stands before the compartment.</summary>
    public bool Focused { get; private set; }
    /// <summary>The price book, set only while the player looks at the compartment.</summary>
    public PriceBook? Prices { get; set; }

    public void Setup(Unit owner, int row, int column, Vector3 innerSize, WorldText? priceLabel)
    {
        (Unit, Row, Column, inner, Label) = (owner, row, column, innerSize, priceLabel);
        SetFocused(false);
    }

    public virtual bool Fits(ProductDefinition? product) => SlotPlan.Fits(product, inner);

    public bool Accepts(ProductDefinition? product)
    {
        if (product == null || !Unit.Alive || !Unit.Kind.Keeps(product)) return false;
        return product == Product || (Product == null || !HasGoods) && Fits(product);
    }

    public void Assign(ProductDefinition? product)
    {
        if (product == Product || HasGoods) return;
        Unbatch();
        Product = product;
        if (product == null) Freshness = 100;
        slots.Clear();
        turns.Clear();
        (goodsScale, backRow) = (1, 1);
        if (product != null) PlanSlots(product);
        Relabel();
        TellChanged();
    }

    public void Unassign() => Assign(null);

    protected virtual void PlanSlots(ProductDefinition product)
    {
        var plan = SlotPlan.For(product, inner);
        (goodsScale, backRow) = (plan.FitTo(product, inner), plan.RearRowSlots);
        plan.Lay(product, inner, Row * 131 + Column * 17 + Unit.Cell * 7, slots, turns);
    }

    protected void TellChanged() => Changed?.Invoke(this);

    /// <summary>Whether somebody is filling it right now: shoppers, thieves and staff keep their hands off.</summary>
    public bool BeingStocked => Time.Real < stockingUntil;
    public void MarkStocking(float seconds) => stockingUntil = Time.Real + seconds;

    /// <summary>Whether the player alone fills it; stockers leave it alone.</summary>
    public bool StockedByPlayer
    {
        get => mine;
        set
        {
            if (mine == value && (!value || marks.HasMine)) return;
            mine = value;
            marks.ShowMine();
        }
    }

    public virtual void SetFocused(bool on)
    {
        if (on != Focused) FloorMarks.CountFocus(on ? 1 : -1);
        Focused = on;
        if (Label.Alive) Label.Node.Active = on;
        Relabel();
    }

    /// <summary>Redraws everything that tells of the goods.</summary>
    public virtual void Relabel()
    {
        marks.ShowGoods();
        tag.Show();
        marks.ShowDressing();
    }

    /// <summary>Whether it shows what belongs there, because nothing of it is left.</summary>
    public bool ShowsGhost => marks.ShowsGhost;

    /// <summary>Lets the count jump when an item has landed.</summary>
    public void PopCount() => tag.PopCount();

    /// <summary>Whether a finger's ray meets the price, with a little room around it.</summary>
    public bool PriceHit(Ray ray) => tag.Hit(ray);

    /// <summary>Hangs the tags higher, for the last row of a stand that steps back.</summary>
    public void LiftTags(Vector3 by) => tag.Lift(by);

    /// <summary>Takes the tags off until the player stands close again.</summary>
    public void ForgetTags() => tag.Forget();

    /// <summary>The place where the price hangs, in the world.</summary>
    public Vector3 PriceAt => Label.Alive ? Label.Node.Position : Node.Position;

    protected override void Step()
    {
        marks.Follow();
        TickBatch();
        if (items.Count > 0 && IsFresh && ShoppersAbout) Wilt();
    }

    protected override void OnDestroyed()
    {
        if (Focused) FloorMarks.CountFocus(-1);
        if (batchMesh.Alive) batchMesh.Destroy();
    }
}
