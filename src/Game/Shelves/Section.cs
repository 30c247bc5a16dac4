namespace Pennyway;

/// One compartment of a unit, for one product at a time.
public partial class Section : Component
{
    public static Func<ProductDefinition, bool>? SoldOut { get; set; }

    public readonly List<Vector3> Slots = [];                             // front places, in the unit's space
    public readonly List<Node> Items = [];                                // what stands in them

    public Fixture Fixture { get; set; } = null!;
    public ProductDefinition? Product { get; set; }
    public int Reserve { get; set; }                                      // units behind
    public int Incoming { get; set; }                                     // on their way here

    public int Count => Items.Count + Reserve;
    public int Capacity => Slots.Count;
    public bool HasRoom => Product != null && Count + Incoming < Capacity;

    public bool Accepts(ProductDefinition product) => Fixture.Definition.Keeps(product) && (Product == null || Product == product || Count + Incoming == 0);

    /// Takes one unit out; null when none stands there.
    public Node? Take()
    {
        if (Items.Count == 0) return null;
        var item = Items[^1];
        Items.RemoveAt(Items.Count - 1);
        return item;
    }

    public void Relabel() => DrawLabel();

    partial void DrawLabel();
}
