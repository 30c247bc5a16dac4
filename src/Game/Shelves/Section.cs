/*
 * Keeps the stock of one compartment: the units in front are nodes, those behind are only the
 * number Back, and units under way are counted in Incoming. Setup has to run first, since
 * capacity, acceptance and layout read the fixture and the inner size. Assign then picks the
 * product and lays out its slots, Restore fills them, and Take hands units out one by one. Product
 * changes and takings raise Changed and redraw the label.
 */
namespace Pennyway;

/// One compartment of a unit: it holds units of one product in front, and on better shelves some more behind them.
public sealed partial class Section : Component
{
    const float Decay = 0.2f;                                             // freshness a second

    /// Whether nothing of a product is left in the whole shop.
    public static Func<ProductDefinition, bool>? SoldOut { get; set; }

    /// <summary>
    /// Runs parallel to turns: one index gives the place and the rotation of the same front slot.
    /// </summary>
    readonly List<Vector3> slots = [];
    readonly List<Quaternion> turns = [];
    readonly List<Node> items = [];
    Vector3 inner;
    float fit = 1;

    public event Action<Section>? Changed;

    public Fixture Fixture { get; private set; } = null!;
    public WorldText? PriceLabel { get; private set; }
    public int Row { get; private set; }
    public int Column { get; private set; }
    public ProductDefinition? Product { get; private set; }
    public int Back { get; private set; }                                 // units behind the front row
    /// <summary>
    /// HasRoom, Accepts and Assign count these like stock, but Count and IsFull do not. With a
    /// capacity of 9, 7 units here and 2 coming, HasRoom and IsFull are both false.
    /// </summary>
    public int Incoming { get; set; }                                     // on their way here
    public float Freshness { get; set; } = 100;
    public bool Mine { get; set; }                                        // the player stocks it
    public VendLane? Lane { get; private set; }

    public bool IsLane => Lane != null;
    public int Visible => items.Count;
    public int Count => items.Count + Back;
    public int FrontSlots => slots.Count;
    public int ReserveCapacity => Product == null ? 0 : Lane?.Hidden ?? Maths.Round(Fixture.Boost * slots.Count);
    public int Capacity => slots.Count + ReserveCapacity;
    public bool HasRoom => Product != null && Count + Incoming < Capacity;
    public bool IsFull => Product != null && Count >= Capacity;
    public bool IsEmpty => Count == 0;
    public bool IsFresh => Product is { Storage: StorageKind.Fresh };
    public Vector3 Inner => inner;
    public float UnitScale => Product == null ? 1 : Product.Scale * fit;

    public void Setup(Fixture owner, int row, int column, Vector3 innerSize, WorldText? label)
    {
        (Fixture, Row, Column, inner, PriceLabel) = (owner, row, column, innerSize, label);
        Lane = Vending.LaneOf(owner.Definition, row, column);
    }

    /// <summary>
    /// The product already assigned is accepted even when no room is left, so ask HasRoom as well.
    /// Another one needs a compartment with nothing in it and nothing coming.
    /// </summary>
    public bool Accepts(ProductDefinition? product) =>
        product != null && Fixture.Definition.Keeps(product) && (product == Product || Count + Incoming == 0 && (Lane != null ? Vending.Fits(Lane, product) : SlotPlan.Fits(product, inner)));

    public void Assign(ProductDefinition? product)
    {
        // A change is silently refused while units are here or on their way, because the slots are
        // laid out for the old product.
        if (product == Product || Count + Incoming > 0) return;
        Product = product;
        slots.Clear();
        turns.Clear();
        fit = 1;
        if (product == null) Freshness = 100;
        else
        {
            var plan = SlotPlan.For(product, inner);
            fit = plan.FitTo(product, inner);
            // The seed hangs on product, row and column alone: row 2, column 3 adds 62 + 21 = 83
            // to the hash.
            plan.Lay(product, inner, Maths.Hash(product.Id) + 31 * Row + 7 * Column, slots, turns);
        }
        Relabel();
        Changed?.Invoke(this);
    }

    public void Unassign() => Assign(null);

    /// Takes the front unit out.
    public Node? Take()
    {
        if (items.Count == 0) return null;
        // Taking from the end keeps the rest matched to slots 0, 1, 2 and so on.
        var item = items[^1];
        items.RemoveAt(items.Count - 1);
        // Once detached, the unit is the caller's; Clear no longer destroys it.
        item.Attach(null, keepWorld: true);
        Relabel();
        Changed?.Invoke(this);
        return item;
    }

    public void Restore(ProductDefinition? product, int count)
    {
        Clear();
        if (product == null) return;
        Assign(product);
        // With 6 slots and a reserve of 3, a count of 8 puts 6 in front and 2 behind; of 12, only
        // 9 are kept.
        Back = Math.Clamp(count - slots.Count, 0, ReserveCapacity);
        for (var i = 0; i < Math.Min(count, slots.Count); i++)
        {
            // A bare node stands in when nothing is spawned, so that Visible and Count still come
            // out right.
            var item = product.Spawn(Node) ?? new Node(product.Id, Node);
            (item.LocalPosition, item.LocalRotation, item.Scale) = (slots[i], turns[i], new(UnitScale));
            items.Add(item);
        }
        Relabel();
    }

    public void Clear()
    {
        // Product, slots and Incoming stay as they are, and Changed is not raised.
        foreach (var item in items) item.Destroy();
        items.Clear();
        Back = 0;
        Relabel();
    }

    /// A spray of water does fresh goods good.
    public void Refresh(float amount)
    {
        if (IsFresh) Freshness = Math.Min(100, Freshness + amount);
    }

    protected override void Step()
    {
        // Only goods in front age: from 100 to 0 takes 500 seconds.
        if (items.Count > 0 && IsFresh) Freshness = Math.Max(0, Freshness - Decay * Time.Delta);
    }

    public void SetFocused(bool on) => Focus(on);
    public void LiftTags(Vector3 by) => Lift(by);
    public void Relabel() => DrawLabel();

    partial void Focus(bool on);
    partial void Lift(Vector3 by);
    partial void DrawLabel();
}
