namespace Pennyway;

/// <summary>Where the storeroom's boxes stand on the cellar's rack: bays of five, four in a column, the lowest one first.
/// Each product has bays of its own while there are enough; then the boxes close up, and what is left over stands loose.</summary>
public sealed class RackPlan
{
    public const int BoxesPerBay = 5;
    public const int Boards = 4;

    /// <summary>Boxes of one product in one bay. Only the first stack of a product tells what there is of it altogether.</summary>
    public readonly record struct Stack(ProductDefinition? Product, int Bay, int From, int Boxes, bool First);

    readonly List<(ProductDefinition? Product, string Id, int Boxes)> kinds = [];

    /// <summary>Whether several products share a bay.</summary>
    public bool ClosedUp { get; private set; }

    public List<Stack> Stacks { get; } = [];
    /// <summary>The products of the boxes that stand loose, one for each box.</summary>
    public List<ProductDefinition?> Loose { get; } = [];

    public void Lay(IReadOnlyList<BoxSave> pile, int bays, ShopCatalog catalog)
    {
        Stacks.Clear();
        Loose.Clear();
        Gather(pile, catalog);
        ClosedUp = kinds.Sum(kind => Bays(kind.Boxes)) > bays;
        if (ClosedUp) CloseUp(bays);
        else Spread();
    }

    // Lists the boxes in the order of the wholesaler's catalogue: storey, department, product.
    void Gather(IReadOnlyList<BoxSave> pile, ShopCatalog catalog)
    {
        kinds.Clear();
        foreach (var box in pile)
        {
            if (box.units < 1) continue;
            var id = box.product ?? "";
            var at = kinds.FindIndex(kind => kind.Id == id);
            if (at < 0) kinds.Add((catalog.Product(id), id, 1));
            else kinds[at] = kinds[at] with { Boxes = kinds[at].Boxes + 1 };
        }
        var order = kinds.OrderBy(kind => kind.Product == null)
            .ThenBy(kind => ShopFloors.Of(kind.Product)).ThenBy(kind => DepartmentRank(kind.Product))
            .ThenBy(kind => kind.Product == null ? 0 : catalog.Products.IndexOf(kind.Product))
            .ThenBy(kind => kind.Id, StringComparer.Ordinal).ToList();
        kinds.Clear();
        kinds.AddRange(order);
    }

    static int DepartmentRank(ProductDefinition? product)
    {
        if (Departments.DeptOf(product) is not { } name) return 0;
        var rank = 0;
        foreach (var department in Departments.Of(Departments.RailOf(product)))
        {
            if (department.Key == name) return rank;
            rank++;
        }
        return rank;
    }

    void Spread()
    {
        var bay = 0;
        foreach (var (product, _, boxes) in kinds)
            for (var left = boxes; left > 0; left -= BoxesPerBay, bay++)
                Stacks.Add(new(product, bay, 0, Math.Min(left, BoxesPerBay), left == boxes));
    }

    // No closer than the rack's length asks for. While there is room to spare, a department has bays of its own and fills them evenly.
    void CloseUp(int bays)
    {
        var total = kinds.Sum(kind => kind.Boxes);
        int each = Math.Clamp((total + bays - 1) / Math.Max(bays, 1), 1, BoxesPerBay), spare = bays * each - total, next = 0;
        foreach (var department in kinds.GroupBy(kind => DepartmentOf(kind.Product)))
        {
            int boxes = department.Sum(kind => kind.Boxes), needs = (boxes + each - 1) / each, most = each;
            int gap = (each - next % each) % each, unused = gap + needs * each - boxes;
            var own = unused <= spare;
            if (own) (next, spare) = (next + gap, spare - unused);
            foreach (var (product, _, all) in department)
                for (var left = all; left > 0;)
                {
                    if (next >= bays * each)
                    {
                        for (; left > 0; left--) Loose.Add(product);
                        break;
                    }
                    if (own && next % each == 0) most = (boxes + needs - 1) / needs--;
                    var here = Math.Min(left, most - next % each);
                    Stacks.Add(new(product, next / each, next % each, here, left == all));
                    (next, left, boxes) = (next + here, left - here, boxes - here);
                    if (next % each >= most) next += each - next % each;
                }
        }
    }

    /// <summary>The wholesaler's department, or the storey on one that has none.</summary>
    public static string DepartmentOf(ProductDefinition? product) =>
        product == null ? "" : Departments.DeptOf(product) ?? Departments.RailOf(product);

    static int Bays(int boxes) => (boxes + BoxesPerBay - 1) / BoxesPerBay;
}
